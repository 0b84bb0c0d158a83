// CMotionMgr: scrolling strips, still rows and wrap-around.
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/MotionMgr.h"

namespace {

// Lays cells in scrolling strips or still rows, keeps a strip filled while it moves, and brings
// motions that have left the area back in from the opposite side. MakeArea empties the manager and
// the list, then adds cells that are entered in both under the same ID. CheckOverArea keeps a
// strip going: it takes out the cells that have left and refills from the last corner it saw, with
// the start and the progress held in m_cStrip. Cells of a still row get no pace.
struct Row {
    CFPoint first;  ///< Top-left corner.
    CFPoint step;
};

/// The row of `count` cells that ends at `edge`. Without exactly one side all cells lie at the origin.
Row RowTowards(int edge, int count, CFRect area, CFPoint size, CFPoint gap) {
    CFPoint last = area.TopLeft();
    switch (edge) {
        case LRTB_LEFT:
        case LRTB_TOP: break;
        case LRTB_RIGHT: last.x = area.right - size.x; break;
        case LRTB_BOTTOM: last.y = area.bottom - size.y; break;
        default: return {};
    }
    // The step points at the edge, so the first cell is the farthest from it. With the right side
    // at 100, cells 10 wide, a gap of 2 and a count of 3, the corners are 66, 78 and 90.
    CFPoint const step = (size + gap) * CFPoint().EdgeDirect(edge);
    return {last - step * (count - 1.0f), step};
}

}  // namespace

// Cells

void CMotionMgr::PlaceCell(CMotion& cell, CFPoint center) {
    cell.SetPos(center);
    cell.Area(m_ptSize, LRTB_CENTER);
    SetMotionMgr_Eigen(&cell, 0);
}

void CMotionMgr::PaceStripCell(CMotion& cell) {
    cell.SetPace(CFPosInfo::VelocityFromEdge(m_cVelocity.Velocity(), m_nEdge), m_cVelocity.Friction(),
                 m_cVelocity.Gravity());
}

// The list holds the cell through a smart pointer and the manager only its raw pointer. That is
// why MakeArea and CheckOverArea take a cell out of the manager before its list entry goes.
CMotion* CMotionMgr::AddCell(AreaList& list, CFPoint center) {
    CMotion* const cell = AddKeyedByID(list);
    if (!cell) return nullptr;
    AddVector(cell->GetBaseID(), cell);
    cell->Type(MakePType());
    PlaceCell(*cell, center);
    return cell;
}

bool CMotionMgr::AddStripCell(AreaList& list, CFPoint corner) {
    CMotion* const cell = AddCell(list, corner + m_ptSize.Half());
    if (cell) PaceStripCell(*cell);
    return cell != nullptr;
}

int CMotionMgr::AddArea(CFPoint center, AreaList* list) {
    return list && AddCell(*list, center) ? TotalVector() - 1 : -1;
}

// Laying

void CMotionMgr::MakeArea(AreaList* list, CFPoint gap) { MakeArea(CFPoint(), list, gap); }

void CMotionMgr::MakeArea(CFPoint offset, AreaList* list, CFPoint gap) {
    if (!list) return;
    DelMotionMgr();
    list->DelVector();
    m_cStrip = {tagAreaRow(m_rtArea, m_ptSize, offset, m_nEdge), CFPoint(), CFPoint()};
    m_cStrip.Lay(m_cStrip.Step(m_ptSize, gap), [&](CFPoint corner) { return AddStripCell(*list, corner); });
}

void CMotionMgr::MakeArea(int edge, int count, AreaList* list, CFPoint gap) {
    if (!list) return;
    DelMotionMgr();
    list->DelVector();
    Row const row = RowTowards(edge, count, m_rtArea, m_ptSize, gap);
    for (int i = 0; i < count; ++i) {
        if (!AddCell(*list, row.first + row.step * i + m_ptSize.Half())) return;
    }
}

// Keeping a strip

/// The change is measured once a run, so that it doesn't jump when the next cell becomes the front.
void CMotionMgr::NoteStripProgress(CFPoint frontCorner, CFPoint step, bool firstOfRun) {
    CFPoint const progress = (frontCorner - m_cStrip.start) / -step;
    // With a step of 12, a front corner 12.6 before the start gives a progress of 1.05; after 0.9
    // in the last run the change is 0.15. Once that cell is removed, the next one sets the
    // progress to 0.05 and the change stays 0.15.
    if (firstOfRun) m_cStrip.progressChange = progress - m_cStrip.progress;
    m_cStrip.progress = progress;
}

bool CMotionMgr::CheckOverArea(AreaList* list, CFPoint gap) {
    if (!list || list->IsEmpty()) return false;
    CFPoint const step = m_cStrip.Step(m_ptSize, gap);
    unsigned int const firstKey = list->front().first;
    CFPoint corner = m_cStrip.start;
    bool removed = false;

    CMotionArea* cell = nullptr;
    for (int index = 0; list->GetVectorPtr(index, &cell);) {
        CFRect const area = cell->Area();
        // Kept even for a cell that is removed below, so that the refill can go on from the last
        // cell when the whole strip has left.
        corner = area.TopLeft();
        if (index == 0) NoteStripProgress(corner, step, !removed);
        if (!m_cStrip.HasLeft(m_rtArea, area, step)) {
            ++index;
            continue;
        }
        // Copied before the report, because the owner may destroy the cell or alter the list in
        // answer. For the same reason the entry is deleted only if it still holds this cell.
        unsigned int const id = cell->GetBaseID();
        SendDBBaseMessage(MOTIONMESSAGE_OVERAREA, index, {firstKey, id});
        DelMotionMgrID(id);
        if (list->IsUsableArray(index) && (*list)[index].second.get() == cell) list->DelVector(index);
        removed = true;
    }

    m_cStrip.Refill(corner, step, [&](CFPoint next) { return AddStripCell(*list, next); });
    return removed;
}

bool CMotionMgr::CheckOverArea(CFPoint gap) {
    CFPoint const step = m_cStrip.Step(m_ptSize, gap);
    auto const add = [&](CFPoint corner) {
        CMotion* const cell = MemberAt(AddUMotionMgr()).motion;
        if (!cell) return false;
        PlaceCell(*cell, corner + m_ptSize.Half());
        PaceStripCell(*cell);
        return true;
    };
    if (IsEmptyMotionMgr()) {
        m_cStrip.FillFrom(m_cStrip.start + step, step, add);
        return false;
    }

    CFPoint corner = m_cStrip.start;
    bool atFront = true;
    bool removed = false;
    Walk([&](Member const& member) {
        CFRect const area = member.motion->Area();
        corner = area.TopLeft();
        if (atFront) NoteStripProgress(corner, step, !removed);
        if (!m_cStrip.HasLeft(m_rtArea, area, step)) {
            atFront = false;
            return false;
        }
        Remove(MOTIONMESSAGE_REMOVE, member);
        removed = true;
        return true;
    });
    m_cStrip.Refill(corner, step, add);
    return removed;
}

// Wrap-around

/// `areaOf(motion, center)` is the rectangle that a motion is taken to have: about its position for the test, and about
/// the middle of its shape for the move.
template <class AreaOf>
bool CMotionMgr::WrapAround(AreaOf areaOf) {
    bool moved = false;
    for (auto const& [key, motion] : *this) {
        if (!motion || !m_rtArea.OutSideRect(areaOf(*motion, motion->Pos()))) continue;
        // The sides opposite to the travel: a motion that went out on the right is set down beyond
        // the left side and moves in from there.
        int const entrySides = motion->Direct().OppDirectPos();
        motion->Area(m_rtArea.EdgeOutArea(areaOf(*motion, motion->Center()), entrySides).Center());
        moved = true;
    }
    return moved;
}

bool CMotionMgr::ResetArea() {
    return WrapAround([](CMotion& motion, CFPoint) { return motion.Area(); });
}

bool CMotionMgr::ResetArea(CFPoint size) {
    return WrapAround([size](CMotion&, CFPoint center) { return CFRect(center, size, LRTB_CENTER); });
}
