/*
 * Moves bodies through a grid of pegs and lets them collide with pegs, obstacles, one another and
 * the bounds. The public overloads only choose the obstacle type, while the work is done by
 * `ClashOne` for a single body and by `UpdateMany` and `ClashMany` for lists. Everything is
 * stepped before anything is tested, and the bounds come last, after the other contacts.
 * `FindLineClash` repeats such steps in one call until a body touches a chosen side of the bounds.
 */
#include "Library/Motion/Bodies/LCVMotion.h"

#include "Library/Motion/Bodies/Meetings.h"

namespace {

// For callers that want the collision but have nothing to add to it.
void Ignore(CVMotion const& /*obstacle*/) {}

// Cells may be without a peg, and those are skipped here, so visitors get a reference.
template <class Visit>
void ForEachPeg(CLCVMotion const& grid, Visit visit) {
    grid.ForEachCell([&visit](CVMotion* peg, tagLineCol cell) {
        if (peg) visit(*peg, cell);
    });
}

/// The cell of the last peg met.
tagLineCol MeetPegs(CLCVMotion const& grid, CVMotion& body) {
    tagLineCol last;
    ForEachPeg(grid, [&](CVMotion& peg, tagLineCol cell) {
        // The search goes on after a hit, so a body between two pegs meets both, and the later one
        // in the grid's order names the cell.
        if (bodies::Meet(&body, &peg)) last = cell;
    });
    return last;
}

void MeetBounds(CVMotion& body, tagVector4 const* bounds, float elasticity, float mass) {
    // Null bounds mean an open field.
    if (bounds) CVMotionClash::AreaClash(&body, *bounds, elasticity, mass);
}

template <class Obstacle>
tagLineCol ClashOne(CLCVMotion const& grid, CVMotion* body, TBodies<Obstacle> const* obstacles,
                    tagVector4 const* bounds, float elasticity, float mass) {
    // A body at rest is left out altogether, even from the bounds. In a list it only skips the
    // pegs.
    if (!body || !body->IsVelocity()) return kNoCell;
    tagLineCol const cell = MeetPegs(grid, *body);
    bodies::MeetAll(*body, obstacles, Ignore);
    MeetBounds(*body, bounds, elasticity, mass);
    return cell;
}

template <class Obstacle>
void ClashMany(CLCVMotion const& grid, TBodies<CVMotion>* list, TBodies<Obstacle> const* obstacles,
               tagVector4 const* bounds, float elasticity, float mass) {
    if (!list) return;
    bodies::ForEach(list, [&](CVMotion& body) {
        if (body.IsVelocity()) MeetPegs(grid, body);
    });
    bodies::ForEach(list, [&](CVMotion& body) {
        // Partners are sought before the bodies meet one another, and used in the loop below.
        bodies::ForEach(obstacles, [&](Obstacle& obstacle) { bodies::FindPartner(&body, &obstacle); });
    });
    CLCVMotion::Clash(list);

    // Advances only when the entry stays. If the second of three goes, the third moves to index 1
    // and is looked at next.
    for (int i = 0; i < list->TotalVector();) {
        CVMotion* const body = (*list)[i].second;
        bool isGone = false;
        if (body && obstacles) {
            // One obstacle that deletes on contact is enough, however many others were met.
            auto const met = [&](Obstacle const& obstacle) { isGone |= obstacle.IsContactDelete(); };
            // The full search is only for bodies whose partner wasn't met.
            if (!bodies::MeetPartner<Obstacle>(*body, met)) bodies::MeetAll(*body, obstacles, met);
            // Both sides have to agree: a body without the contact flag survives any obstacle.
            isGone = isGone && body->IsContactDelete();
        }
        if (isGone) {
            // The list doesn't own its bodies, so the body is marked for its owner and only the
            // entry goes.
            body->SetDelete(0, true);
            list->DelVector(i);
        } else {
            ++i;
        }
    }
    // Runs after the removals, so bodies that are gone no longer touch the bounds.
    bodies::ForEach(list, [&](CVMotion& body) { MeetBounds(body, bounds, elasticity, mass); });
}

template <class Obstacle>
int UpdateMany(CLCVMotion& grid, float dt, TBodies<CVMotion>* list, TBodies<Obstacle>* obstacles,
               tagVector4 const* bounds, float elasticity, float mass) {
    // Without both lists not even the grid is stepped. With obstacles alone, they and the pegs
    // move but nothing collides.
    if (!list && !obstacles) return 0;
    int result = 0;
    bodies::ForEach(list, [&](CVMotion& body) {
        // Only the bodies of the list count for the answer, not obstacles or pegs.
        if (body.Update(dt)) result = VMOTIONUPDATE_MOVED;
    });
    bodies::ForEach(obstacles, [&](Obstacle& obstacle) { obstacle.Update(dt); });
    grid.Update(dt);
    ClashMany(grid, list, obstacles, bounds, elasticity, mass);
    return result;
}

/// Calls `advance` for every step that fits into `time`, until it gives true.
template <class Advance>
void RunAhead(float step, float time, Advance advance) {
    while (time >= step && time - step < time && !advance()) time -= step;
}

// Typed, because the templates can't deduce their obstacle from a bare `nullptr`.
TBodies<CVMotionArea>* const kNoObstacles = nullptr;

}  // namespace

void CLCVMotion::InitLCVMotion() {
    m_vPos = m_vSpace = {};
    m_fRadius = 1;
}

bool CLCVMotion::CreateLCVMotion(int lines, int cols) { return CreateLineCol(lines, cols); }

void CLCVMotion::SetLCVMotionPos(tagVector3 pos, tagVector3 space, float radius) {
    m_vPos = pos;
    m_vSpace = space;
    m_fRadius = radius;
    // Reaches only the pegs that are in the grid now. Those put in later need another call.
    ForEachPeg(*this, [&](CVMotion& peg, tagLineCol cell) {
        peg.SetPos(m_vPos + tagVector3(cell.line * m_vSpace.x, cell.col * m_vSpace.y));
        peg.Radius(m_fRadius);
    });
}

int CLCVMotion::Update(float dt) {
    int result = 0;
    ForEachPeg(*this, [&](CVMotion& peg, tagLineCol) {
        if (peg.Update(dt)) result = VMOTIONUPDATE_MOVED;
    });
    return result;
}

tagLineCol CLCVMotion::UpdateClash(float dt, CVMotion* body, tagVector4 const* bounds, float elasticity, float mass) {
    return UpdateClash(dt, body, kNoObstacles, bounds, elasticity, mass);
}
tagLineCol CLCVMotion::UpdateClash(float dt, CVMotion* body, TBodies<CVMotionArea>* areas, tagVector4 const* bounds,
                                   float elasticity, float mass) {
    // Without a body the pegs aren't stepped either.
    if (!body) return kNoCell;
    // Body and pegs are stepped here, but the areas aren't, unlike in the list forms. The caller
    // has to step areas that move.
    body->Update(dt);
    Update(dt);
    return Clash(body, areas, bounds, elasticity, mass);
}
int CLCVMotion::UpdateClash(float dt, TBodies<CVMotion>* list, tagVector4 const* bounds, float elasticity, float mass) {
    return UpdateMany(*this, dt, list, kNoObstacles, bounds, elasticity, mass);
}
int CLCVMotion::UpdateClash(float dt, TBodies<CVMotion>* list, TBodies<CVMotionArea>* areas, tagVector4 const* bounds,
                            float elasticity, float mass) {
    return UpdateMany(*this, dt, list, areas, bounds, elasticity, mass);
}
int CLCVMotion::UpdateClash(float dt, TBodies<CVMotion>* list, TBodies<CVMotionVec>* quads, tagVector4 const* bounds,
                            float elasticity, float mass) {
    return UpdateMany(*this, dt, list, quads, bounds, elasticity, mass);
}

// Tests the present positions without stepping anything, so it suits callers that have moved the
// body themselves.
tagLineCol CLCVMotion::Clash(CVMotion* body, tagVector4 const* bounds, float elasticity, float mass) {
    return ClashOne(*this, body, kNoObstacles, bounds, elasticity, mass);
}
tagLineCol CLCVMotion::Clash(CVMotion* body, TBodies<CVMotionArea>* areas, tagVector4 const* bounds, float elasticity,
                             float mass) {
    return ClashOne(*this, body, areas, bounds, elasticity, mass);
}
tagLineCol CLCVMotion::Clash(CVMotion* body, TBodies<CVMotionVec>* quads, tagVector4 const* bounds, float elasticity,
                             float mass) {
    return ClashOne(*this, body, quads, bounds, elasticity, mass);
}
// May shorten the list only in the forms with obstacles, so indexes into it may not be kept across
// those calls.
void CLCVMotion::Clash(TBodies<CVMotion>* list, tagVector4 const* bounds, float elasticity, float mass) {
    ClashMany(*this, list, kNoObstacles, bounds, elasticity, mass);
}
void CLCVMotion::Clash(TBodies<CVMotion>* list, TBodies<CVMotionArea>* areas, tagVector4 const* bounds,
                       float elasticity, float mass) {
    ClashMany(*this, list, areas, bounds, elasticity, mass);
}
void CLCVMotion::Clash(TBodies<CVMotion>* list, TBodies<CVMotionVec>* quads, tagVector4 const* bounds, float elasticity,
                       float mass) {
    ClashMany(*this, list, quads, bounds, elasticity, mass);
}

void CLCVMotion::Clash(TBodies<CVMotion>* list) {
    if (list) bodies::MeetEachOther(*list, [](CVMotion&, CVMotion&) {});
}
void CLCVMotion::Clash(CVMotion* body, TBodies<CVMotion>* list) {
    // Unlike the forms with bounds, this one doesn't ask for a velocity, so a resting body is
    // tested as well.
    if (body) bodies::MeetAll(*body, list, Ignore);
}
void CLCVMotion::Clash(CVMotion* body, TBodies<CVMotionArea>* areas) {
    if (body) bodies::MeetAll(*body, areas, Ignore);
}
void CLCVMotion::Clash(CVMotion* body, TBodies<CVMotionVec>* quads) {
    if (body) bodies::MeetAll(*body, quads, Ignore);
}

// Steps the real body and the real pegs, which stay where the run ended. Callers that only want a
// forecast must pass a copy or put them back.
tagVector3 CLCVMotion::FindLineClash(int mask, CVMotion* body, tagVector4 bounds, float elasticity, float mass,
                                     float step, float time) {
    tagVector3 found;
    if (!body) return found;
    // With a step of 0.25 and a time of 0.9 there are three steps, and the remaining 0.15 is
    // dropped. A step of 0 or less gives none, instead of an endless loop.
    RunAhead(step, time, [&] {
        body->Update(step);
        Update(step);
        MeetPegs(*this, *body);
        // Contacts outside the mask still act on the body, and the run goes on.
        if (!(CVMotionClash::AreaClash(body, bounds, elasticity, mass) & mask)) return false;
        found = body->Pos();
        return true;
    });
    return found;
}

// `index` is the place in the list, not a base id. An index that the list doesn't have lets the
// run use up its time.
tagVector3 CLCVMotion::FindLineClash(int mask, int index, TBodies<CVMotion>* list, tagVector4 bounds, float elasticity,
                                     float mass, float step, float time) {
    tagVector3 found;
    if (!list) return found;
    RunAhead(step, time, [&] {
        Update(step);
        bodies::ForEach(list, [&](CVMotion& body) { body.Update(step); });
        // This form takes no body out of the list, so `index` means the same body in each step.
        Clash(list);
        bodies::ForEach(list, [&](CVMotion& body) { MeetPegs(*this, body); });
        for (int i = 0; i < list->TotalVector(); ++i) {
            CVMotion* const body = (*list)[i].second;
            // All bodies meet the bounds, since they can still push the wanted one later. On a hit
            // the run ends at once, and the bodies behind it skip their test in that step.
            int const result = CVMotionClash::AreaClash(body, bounds, elasticity, mass);
            if (i != index || !(result & mask)) continue;
            found = body->Pos();
            return true;
        }
        return false;
    });
    return found;
}
