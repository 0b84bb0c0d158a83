// The layouts of fixed circles and quads.
#include "Library/Base/ToRandom.h"
#include "Library/Motion/Bodies/LCVMotion.h"
#include "Library/Motion/Bodies/LCVMotionClash.h"
#include "Library/Motion/KeyedByID.h"

namespace {

/// Makes the bodies of a layout, which join the world and their owner's lists. They tell whether they could.
struct Builder {
    // The builder holds references to the world and both lists, so it must not outlive the call
    // that makes it.
    CLCVMotion_Clash& world;
    TOwnedBodies<CVMotion>& arcs;
    TOwnedBodies<CVMotionVec>& vecs;
    float radius;
    tagVector3 size;

    // The body is made in the game's list, which hands out the id, and the world then lists it
    // under the same one. When the list gives no body, the world stays as it was.
    bool MakeArc(tagVector3 position) const {
        CVMotion* const arc = AddKeyedByID(arcs);
        if (!arc) return false;
        world.AddVector(arc->GetBaseID(), arc);
        arc->SetVMotion(position, radius, false);
        return true;
    }
    bool MakeVec(tagVector3 position) const {
        CVMotionVec* const vec = AddKeyedByID(vecs);
        if (!vec) return false;
        world.m_Vec.AddVector(vec->GetBaseID(), vec);
        vec->SetVMotionVec(position, size, false);
        return true;
    }
    bool Make(bool isVec, tagVector3 position) const { return isVec ? MakeVec(position) : MakeArc(position); }
    // A circle that can't be made costs the pair its quad too, so no quad stands alone. A circle
    // whose quad fails does stay.
    void MakePair(tagVector3 position) const {
        if (MakeArc(position)) MakeVec(position);
    }
};

// `col` may be a fraction, which is how rows get shifted: with a step of 20, column 1.5 lies 30
// right of the start.
tagVector3 GridPos(tagVector3 start, tagVector3 space, float col, float row) {
    return start + tagVector3(col * space.x, row * space.y);
}

// Only 0 becomes 1. A negative count passes through, and the loops over it then place nothing.
int AtLeastOne(int count) { return count == 0 ? 1 : count; }

/// Fills one staggered row, where `at(i)` is the place of its slot i. See `SetLCVMotion_ClashPosVec`.
template <class At>
void FillStaggered(Builder const& builder, int type, bool isOdd, int slots, At at) {
    // A negative column count ends up here as 0 or less. Type 5 would otherwise still place its
    // two end quads.
    if (slots <= 0) return;
    int const last = slots - 1;
    switch (type) {
        case 0:
        case 1:
        case 2:
        case 3:
            // Types 0 and 1 ignore the row. Type 2 has its quads in the odd rows and circles in
            // the even ones, type 3 the other way round.
            for (int i = 0; i < slots; ++i) builder.Make(type < 2 ? type == 1 : (type == 2) == isOdd, at(i));
            break;
        case 4:
            for (int i = 0; i < slots; ++i) builder.Make(i % 2 == 0, at(i));
            break;
        case 5:
            // The ends come first, and if either quad can't be made the row gets no circles.
            if (!builder.MakeVec(at(0)) || !builder.MakeVec(at(last))) break;
            for (int i = 1; i < last; ++i) builder.MakeArc(at(i));
            break;
        case 6:
            // Each half counts from its own end, so the row is symmetric: five slots give quad,
            // circle, quad, circle, quad, and four give quad, circle, circle, quad.
            for (int i = 0; i < slots / 2; ++i) builder.Make(i % 2 == 0, at(i));
            for (int i = last; i >= slots / 2; --i) builder.Make((last - i) % 2 == 0, at(i));
            break;
        default: break;
    }
}

/// The places of a pattern for pairs: see `MakePosVec`.
class Pattern {
public:
    // Neither count can be 0 here, since `At` divides the bounds by them. The margin is half the
    // diagonal of a quad.
    Pattern(int type, tagVector4 bounds, int cols, int rows, tagVector3 start, tagVector3 space, tagVector3 size)
        : m_type(type),
          m_bounds(bounds),
          m_cols(AtLeastOne(cols)),
          m_rows(AtLeastOne(rows)),
          m_start(start),
          m_space(space),
          m_margin((size / 2).Length()) {}

    // An unknown type has no rows, so the loops of the callers end at once.
    int Rows() const { return m_type >= 0 && m_type <= 9 ? m_rows : 0; }
    // Can be 0 or less in a pyramid with more rows than columns; callers have to cope with that.
    int Count(int row) const { return m_cols - Missing(row); }

    /// Draws a random place anew, x first.
    tagVector3 At(int row, int col) const {
        // Every row is centred on a full one.
        float const shift = Missing(row) / 2.0f;
        if (m_type % 2 == 0) return GridPos(m_start, m_space, col + shift, row);

        // The odd types cut the bounds into cells and use `start` and `space.y` not at all;
        // `space.x` only shifts staggered rows. With bounds 400 wide and 4 columns, a cell is 100
        // wide, and a pyramid row that lacks one place begins 50 further right.
        float const width = m_bounds.Width() / m_cols;
        float const height = m_bounds.Height() / m_rows;
        float const left = m_bounds.left + col * width + shift * (IsStaggered() ? m_space.x : width);
        float const top = m_bounds.top + row * height;
        float const x = ToRandom::RandomRangeF(left + m_margin, left + width - m_margin);
        float const y = ToRandom::RandomRangeF(top + m_margin, top + height - m_margin);
        return {x, y};
    }

private:
    bool IsStaggered() const { return m_type < 4; }

    /// How many places a row has less than a full one.
    int Missing(int row) const {
        // Halving the type puts each random pattern with its regular one. A negative result means
        // an extra place: in type 0 an odd row has -1, which shifts it half a step to the left.
        switch (m_type / 2) {
            case 0: return -(row % 2);
            case 1: return row % 2;
            // The last row is full and each one above lacks one more: of 4 rows, row 0 lacks 3.
            case 3: return m_rows - row - 1;
            // Row 1 is the full one, as row 0 isn't used by these types.
            case 4: return row - 1;
            default: return 0;
        }
    }

    int m_type;
    tagVector4 m_bounds;
    int m_cols;
    int m_rows;
    tagVector3 m_start;
    tagVector3 m_space;
    float m_margin;  ///< Between a random place and the edges of its cell.
};

}  // namespace

// The world's fixed circles and quads are forgotten as a whole, including those that came from
// other lists.
void CLCVMotion_Clash::DelLCVMotion_ClashPosVec(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs) {
    if (!arcs || !vecs) return;
    arcs->DelVector();
    vecs->DelVector();
    DelVector();
    m_Vec.DelVector();
}

void CLCVMotion_Clash::SetLCVMotion_ClashPosVec(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs, int cols,
                                                int rows, tagVector3 start, tagVector3 space, float radius,
                                                tagVector3 size, int type) {
    if (!arcs || !vecs || type < 0 || type > 1) return;
    Builder const builder{*this, *arcs, *vecs, radius, size};
    // Unlike in the staggered layout, a count of 0 places nothing here.
    for (int row = 0; row < rows; ++row) {
        for (int col = 0; col < cols; ++col) builder.Make(type == 1, GridPos(start, space, col, row));
    }
}

void CLCVMotion_Clash::SetLCVMotion_ClashPosVec(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs,
                                                tagVector4, int cols, int rows, tagVector3 start, tagVector3 space,
                                                float radius, tagVector3 size, int type) {
    // Remembered even when a list is missing and nothing gets built.
    m_vPosVecStart = start;
    m_vPosVecSpace = space;
    if (!arcs || !vecs) return;
    Builder const builder{*this, *arcs, *vecs, radius, size};
    for (int row = 0; row < AtLeastOne(rows); ++row) {
        bool const isOdd = row % 2 == 1;
        // With 3 columns, start 100 and step 20, even rows stand at 100, 120, 140 and odd ones at
        // 90, 110, 130, 150.
        FillStaggered(builder, type, isOdd, AtLeastOne(cols) + isOdd,
                      [&](int slot) { return GridPos(start, space, isOdd ? slot - 0.5f : slot, row); });
    }
}

void CLCVMotion_Clash::SetLCVMotion_ClashPosVecSamePos(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs,
                                                       tagVector4 bounds, int cols, int rows, tagVector3 start,
                                                       tagVector3 space, float radius, tagVector3 size, int type) {
    m_vPosVecStart = start;
    m_vPosVecSpace = space;
    if (!arcs || !vecs) return;
    Builder const builder{*this, *arcs, *vecs, radius, size};
    Pattern const pattern(type, bounds, cols, rows, start, space, size);
    // For types other than 6 a single row is row 0, so nothing is placed.
    for (int row = type == 6 ? 0 : 1; row < pattern.Rows(); ++row) {
        for (int col = 0; col < pattern.Count(row); ++col) builder.MakePair(pattern.At(row, col));
    }
}

void CLCVMotion_Clash::SetLCVMotion_ClashPosVec(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs,
                                                tagVector3 position, float radius, tagVector3 size) {
    if (arcs && vecs) Builder{*this, *arcs, *vecs, radius, size}.MakePair(position);
}

void CLCVMotion_Clash::MakeVec(TOwnedBodies<CVMotionVec>* list, tagVector3 start, tagVector3 size, tagVector3 gap,
                               int cols, int rows, bool contactDelete) {
    // This fills the game's list; the world's quads are then made the same as that list, so the
    // order matters.
    CLCVMotion::MakeVec(list, start, size, gap, cols, rows, contactDelete);
    MakeVec(list);
}

tagVector3 CLCVMotion_Clash::MakePosVec(int type, tagVector4 bounds, int cols, int rows, int index, tagVector3 start,
                                        tagVector3 space, tagVector3 size) {
    Pattern const pattern(type, bounds, cols, rows, start, space, size);
    // Takes whole rows off the index until it falls within one. Type 0 with 3 columns and index 5:
    // row 1 has 4 places, which leaves 1, so the place is column 1 of row 2.
    for (int row = type == 6 || type == 7 ? 0 : 1; row < pattern.Rows() && index >= 0; ++row) {
        int const count = pattern.Count(row);
        if (index < count) return pattern.At(row, index);
        // A count below 0 must not be subtracted, since that would raise the index.
        if (count > 0) index -= count;
    }
    return {};
}
