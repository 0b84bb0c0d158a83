// The wall: its board, and the bodies that follow it.
#include <algorithm>

#include "Games/Balls/Brick/ArkanoidProcess.h"
#include "Library/Motion/KeyedByID.h"

namespace {

// Null when the id isn't found. Callers test for that, since ids are kept in cells and bricks
// apart from the bodies themselves.
template <class Body>
Body* Find(TOwnedBodies<Body> const& list, unsigned id) {
    Body* body = nullptr;
    list.FindBeginVector(id, &body);
    return body;
}

}  // namespace

/// `visit(cell, line, col)` row by row, the lowest first.
template <class Visit>
void CArkanoidProcess::ForEachCell(Visit visit) {
    // Here `line` counts across and `col` counts downwards, so a row is all cells of one `col`.
    // MoveLineCol depends on the lowest row coming first.
    for (int col = m_cBoard.GetCol() - 1; col >= 0; --col) {
        for (int line = 0; line < m_cBoard.GetLine(); ++line) visit(m_cBoard.GetTType(line, col), line, col);
    }
}

tagVector3 CArkanoidProcess::CellCenter(int line, int col) {
    return ToVector(m_cBoard.GetLineCol(line, col, nullptr).Center());
}

float CArkanoidProcess::CellRadius() { return m_cBoard.GetLineCol(0, 0, nullptr).HalfXSize(); }

CVMotionObject* CArkanoidProcess::FindBrick(unsigned id) const { return Find(m_vBrick, id); }
CVMotionVecObject* CArkanoidProcess::FindJoint(unsigned id) const { return Find(m_vLink, id); }

void CArkanoidProcess::MakeLineCol(int colors, int across, int down) {
    // Cells are square: a field 400 wide with 10 across gives a side of 40 and bricks of radius
    // 20. Zero across gives 0 instead of a division by zero.
    float const side = across > 0 ? m_vArea.Width() / across : 0;
    if (m_cBoard.CreateLineCol(colors, m_vArea.TL3().ToFPoint(), CFPoint(side), CFPoint(), across, down)) {
        m_cBoard.ChangeType(0, 0);
    }
    MakeLineCol();
}

void CArkanoidProcess::ClearWall() {
    // The world's lists refer to bodies that m_vLink and m_vBrick own, so each is emptied before
    // its owner.
    m_Vec.DelVector();
    m_vLink.DelVector();
    DelVector();
    m_vBrick.DelVector();
    m_bRebuild = false;
}

void CArkanoidProcess::MakeLineCol() {
    ClearWall();
    ForEachCell([&](CBaseLC& cell, int line, int col) {
        cell.ClearLC();
        CVMotionObject* const brick = cell.Type() != 0 ? AddBrick(CellCenter(line, col), CellRadius()) : nullptr;
        if (!brick) return;
        // Comes before the joints, which read the brick's cell and colour.
        LinkBrick(cell, *brick, {line, col});
        // Right and above are enough: left and below are covered when the neighbour has its turn,
        // so no pair is joined twice.
        AddJoint(*brick, BRICKJOINT_RIGHT);
        AddJoint(*brick, BRICKJOINT_ABOVE);
    });
}

CVMotionObject* CArkanoidProcess::AddBrick(tagVector3 center, float radius) {
    CVMotionObject* const brick = AddKeyedByID(m_vBrick);
    if (!brick) return nullptr;
    brick->SetVMotion(center, radius, /*contactDelete=*/false);
    // The same id in both lists lets DelBrick find the brick in each.
    AddVector(brick->GetBaseID(), brick);
    return brick;
}

CVMotionVecObject* CArkanoidProcess::AddQuad(tagVector3 center, tagVector3 size) {
    CVMotionVecObject* const quad = AddKeyedByID(m_vLink);
    if (!quad) return nullptr;
    quad->SetVMotionVec(center, size, /*contactDelete=*/false);
    m_Vec.AddVector(quad->GetBaseID(), quad);
    return quad;
}

void CArkanoidProcess::LinkBrick(CBaseLC& cell, CVMotionObject& brick, tagLineCol at) {
    cell.SetDBaseID(brick.GetBaseID());
    brick.SetObjectInfo(cell.GetType());
    brick.m_tLineCol = at;
}

CVMotionVecObject* CArkanoidProcess::AddJoint(CVMotionObject& brick, BRICKJOINT side) {
    if (!(m_nMode & ARKANOIDMODE_JOINTS)) return nullptr;
    bool const isRight = side == BRICKJOINT_RIGHT;
    tagLineCol const cell = brick.m_tLineCol;
    tagLineCol const neighbour = isRight ? cell.LineCol_Right() : cell.LineCol_Top();
    // Asks only the board, so the neighbour's body needn't exist yet. Going upwards from the
    // lowest row, the one above usually doesn't.
    if (!m_cBoard.IsSame(cell.line, cell.col, neighbour.line, neighbour.col)) return nullptr;

    tagVector4 const area = brick.Area();
    // As large as the brick and centred on its edge, so it covers half of each neighbour. A brick
    // of radius 20 at (100, 100) gets its right joint at (120, 100), from x 100 to 140.
    CVMotionVecObject* const joint = AddQuad(isRight ? area.RC3() : area.TC3(), area.SizeLRTB());
    if (!joint) return nullptr;
    joint->SetObjectInfo(brick.GetObjectInfo());
    joint->SetDBaseIDPtr(&brick);
    brick.m_vLinkID.AddVector(side, joint->GetBaseID());
    return joint;
}

// Takes the brick and the joints it owns, but not a joint that a neighbour has towards it. An id
// that is already gone does nothing, so DelFixedVec may pass one twice.
void CArkanoidProcess::DelBrick(unsigned id) {
    CVMotionObject const* const brick = FindBrick(id);
    if (!brick) return;
    for (auto const& [side, joint] : brick->m_vLinkID) {
        m_Vec.FindBeginDelVector(joint);
        m_vLink.FindBeginDelVector(joint);
    }
    FindBeginDelVector(id);
    m_vBrick.FindBeginDelVector(id);
}

void CArkanoidProcess::ChangeAlive(tagLineCol cell, float alive) {
    CBaseLineCol::Cells group;
    m_cBoard.FindSame(cell, &group);
    for (tagLineCol const& at : group) {
        CVMotionObject* const brick = FindBrick(m_cBoard.GetTType(at.line, at.col).GetDBaseID());
        // A cell of the group may have no brick at the moment.
        if (!brick) continue;
        brick->m_fAlive = alive;
        for (auto const& [side, id] : brick->m_vLinkID) {
            if (CVMotionVecObject* const joint = FindJoint(id)) joint->m_fAlive = alive;
        }
    }
}

/// Whether a brick or joint waits for `DelFixedVec`: until then it still stands on the board.
bool CArkanoidProcess::IsHitBrickLeft() const {
    auto const isHit = [](auto const& entry) { return entry.second->IsDelete(); };
    return std::ranges::any_of(m_vBrick, isHit) || std::ranges::any_of(m_vLink, isHit);
}

void CArkanoidProcess::DelFixedVec() {
    if (!IsHitBrickLeft()) return;
    for (auto const& [id, joint] : m_vLink) {
        CVMotionObject* const owner = joint->IsDelete() ? joint->GetVMotionObject() : nullptr;
        // A joint isn't on the board, so its hit is passed to the brick that owns it, and the loop
        // below handles both alike.
        if (owner) owner->SetDelete(0, true);
    }
    // Bricks are only collected here, as deleting them would change the list that the loop runs
    // through.
    std::vector<unsigned> gone;
    for (auto const& [id, brick] : m_vBrick) {
        if (!brick->IsDelete()) continue;
        gone.push_back(id);
        tagLineCol const cell = brick->m_tLineCol;
        // Colour 0 is an empty cell: an earlier brick of the group has cleared it.
        if (m_cBoard.IsSame(0, cell.line, cell.col)) continue;  // With another one of its group.
        CBaseLineCol::Cells group;
        m_cBoard.FindSame(cell, &group);
        // The ids must be read before ClearSame, after which the group can't be found by its
        // colour any more.
        for (tagLineCol const& at : group) gone.push_back(m_cBoard.GetTType(at.line, at.col).GetDBaseID());
        m_cBoard.ClearSame(cell, nullptr);
    }
    for (unsigned const id : gone) DelBrick(id);
    // What is left has no brick: see `MakeVec`.
    for (int i = m_vLink.TotalVector() - 1; i >= 0; --i) {
        if (m_vLink[i].second->IsDelete()) m_vLink.DelVector(i);
    }
    ShiftFixedVec();
}

void CArkanoidProcess::ShiftFixedVec() {
    tagLineCol freed;
    // This shifts the board alone; MoveLineCol makes the bodies follow.
    if (m_cBoard.ShiftBase(LRTB_BOTTOM, nullptr, &freed, /*apply=*/true)) MoveLineCol(freed.GetColC() + 1);
}

void CArkanoidProcess::MoveLineCol(int rows) {
    // One second for each row, so the wall slides at the same speed however many rows have closed.
    auto const time = static_cast<float>(rows);
    tagVector3 lag;  // How far the last brick is behind the place from which it comes.
    ForEachCell([&](CBaseLC& cell, int line, int col) {
        cell.ClearLC();
        if (cell.Type() == 0) return;
        // Where the cell's content was before the rows closed. For the topmost rows this lies
        // above the field, from where new bricks come in.
        tagVector3 const before = CellCenter(line, col - rows);
        CVMotionObject* brick = FindBrick(cell.GetDBaseID());
        if (brick) {
            // Not zero when an earlier slide is still under way. If the old place is at y 100 and
            // the brick only at 90, the lag is 10, and a new brick due at -60 starts at -70, in
            // step with the others.
            lag = before - brick->Pos();
        } else {
            brick = AddBrick(before - lag, CellRadius());
        }
        if (!brick) return;
        LinkBrick(cell, *brick, {line, col});
        // Measured from where the brick really is, so a lag is made up within the same time.
        tagVector3 const way = CellCenter(line, col) - brick->Pos();
        brick->AddVMovePos(way, time);
        m_bRebuild = true;

        bool const hasJoints = !brick->m_vLinkID.IsEmpty();
        for (auto const& [side, id] : brick->m_vLinkID) {
            if (CVMotionVecObject* const joint = FindJoint(id)) joint->AddVMovePos(way, time);
        }
        auto const join = [&](BRICKJOINT side) {
            // The new joint is made at the brick's present place, so it needs the same move to
            // stay with it.
            if (CVMotionVecObject* const joint = AddJoint(*brick, side)) joint->AddVMovePos(way, time);
        };
        if (!hasJoints) join(BRICKJOINT_RIGHT);
        // A row that has just come in may bring a neighbour of the same colour above a brick that
        // had none.
        if (brick->IsMoveProcess() && brick->m_vLinkID.FindBeginVector(BRICKJOINT_ABOVE) < 0) join(BRICKJOINT_ABOVE);
    });
}

void CArkanoidProcess::MoveVec(float seconds) {
    tagVector3 way;
    for (auto const& [id, joint] : m_vLink) {
        way.y = joint->Area().Height();
        joint->AddVMovePos(way, seconds);
    }
    // All bricks sink by the height of the last joint; without joints they stay where they are.
    for (auto const& [id, brick] : m_vBrick) brick->AddVMovePos(way, seconds);
}

void CArkanoidProcess::MakeVec(float height) {
    ClearWall();
    // Needs a board that has been created, since its counts are the divisors.
    tagVector3 const cell(m_vArea.Width() / m_cBoard.GetLine(), height / m_cBoard.GetCol());
    ForEachCell([&](CBaseLC&, int line, int col) {
        tagVector3 const center = m_vArea.TL3() + cell * tagVector3(line + 0.5f, col + 0.5f);
        // The two aren't linked with each other or with the board. With 10 by 5 cells, a field 400
        // wide and a height of 200, each quad is 40 by 40 and its brick has radius 20.
        if (AddQuad(center, cell)) AddBrick(center, cell.y / 2);
    });
}
