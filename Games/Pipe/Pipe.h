#pragma once

#include "Library/Motion/Boards/DLineCol.h"
#include "Library/Motion/Boards/Part.h"

/// The kinds of pieces. In brackets the sides that they open at angle 0.
enum PIPETYPE : int {
    PIPETYPE_EMPTY = 0,
    PIPETYPE_END = 1,       ///< (left)
    PIPETYPE_CORNER = 2,    ///< (left, top)
    PIPETYPE_STRAIGHT = 3,  ///< (left, right)
    PIPETYPE_TEE = 4,       ///< (left, top, right)
    PIPETYPE_CROSS = 5,
};

/// A piece of pipe. What it opens is a mask of LRTB sides, which a quarter turn clockwise moves on by one side; its
/// opening grid, for drawing, has a 1 in each ninth of the cell through which the pipe goes.
///
/// The angle is 0, 90, 180 or 270 degrees, clockwise, and 0 for an empty piece. Where `grid` may be null, the angle
/// says what is open.
class CPipe : public CPart {
public:
    /// The neighbour value of a cell to which any open side fits.
    static constexpr int kAnyPipe = 0x100;

    CPipe() { InitPipe(); }
    CPipe(CPipe const&) = default;

    void InitPipe() { m_fAngle = 0; }
    void FreePipe() {}

    /// As a `CPart`: the content arrives here from the other piece's cell.
    using CPart::operator=;
    CPipe& operator=(CPipe const& other);

    /// A fresh piece at angle 0, or at a random one. A type above the cross is drawn as one.
    void SetPipe(int type, bool counterClockwise, bool randomTurn);
    /// Takes over what another piece is, but not how its turn is shown. Null changes nothing.
    void SetPipe(CPipe const* other);
    /// What a path needs that comes from a neighbour and goes on to another, or ends here for `kNoCell`. Joins what the
    /// piece opens already.
    void SetPipe(tagLineCol previous, tagLineCol cell, tagLineCol next);
    void SetPipe(int type, float angle, CTDLineCol<int> const* grid);
    void SetPipeEvent(int bits) { InsertEvent(bits); }

    /// A quarter turn, shown within that time.
    void RotatePipe(double seconds, bool counterClockwise);
    using CPart::SetRotate;
    /// Turns at once. An angle that quarter turns don't reach leaves the piece as it is.
    void SetRotate(float angle);
    float GetRotate() const { return m_fAngle; }

    /// The open sides.
    int CheckerPipe() const { return m_nOpen; }
    bool IsPipeLeft() const { return IsPipeEdge(LRTB_LEFT); }
    bool IsPipeTop() const { return IsPipeEdge(LRTB_TOP); }
    bool IsPipeRight() const { return IsPipeEdge(LRTB_RIGHT); }
    bool IsPipeBottom() const { return IsPipeEdge(LRTB_BOTTOM); }
    /// Whether it opens on any of the sides; with a neighbour value, so that the neighbour opens there too.
    bool IsPipeEdge(int sides) const { return (m_nOpen & sides) != 0; }
    bool IsPipeEdge(int sides, int neighbour) const;
    /// Writes the opening grid. Null does nothing.
    void GetOpening(CTDLineCol<int>* grid) const { FillOpening(grid, m_nOpen); }

    /// Writes the opening grid of a type. Each quarter turn that has begun counts.
    static void PipeValue(int type, CTDLineCol<int>* grid, float angle);
    /// The open sides of a type, 0 for one that there isn't. Any angle but 90, 180 and 270 is 0.
    static int MakeDirect(int type, float angle);
    /// The type that opens these sides, and its angle, which stays when there are none.
    static int FindDirect(int sides, float& angle);

    // As a piece of a board.

    /// With a flag of 1 the piece is turned at random.
    void SetPartType(int type, int flag) override {
        SetPipe(type, /*counterClockwise=*/false, /*randomTurn=*/flag == 1);
    }
    /// After a type and a shown rotation have arrived.
    void Make() override;
    void SetEmpty() override;

private:
    static void FillOpening(CTDLineCol<int>* grid, int sides);
    void ShowAngle() { CPart::SetRotate(m_fAngle, false); }

    int m_nOpen = 0;
    float m_fAngle;
};

/// A cell of the second grid, which a test view shows beside the board.
struct CPipePrev : tagType {
    CPipePrev() = default;
    CPipePrev(CPipePrev const& other) : CPipePrev() { *this = other; }
    CPipePrev& operator=(CPipePrev const& other);

    void InitPipePrev() {}
    void FreePipePrev() {}

    CTDLineCol<int> m_cOpening;
    int m_nValue = 0;
};
