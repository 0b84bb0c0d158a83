/*
 * Runs the block game through time and messages, and publishes its board as groups of drawing
 * records. Update_Ing moves the held piece, the belt, the sparks and the flashes. When a flight
 * ends, its message reaches BaseMessage, and OnBlockLanded settles the piece and starts the result
 * timer if the step is solved. MakeObjectViewMgrs only reads the state that the other methods
 * leave behind.
 */
#include "Games/Block/BlockProcess.h"

#include "Library/Base/Alpha.h"
#include "Library/View/Records/ObjectView.h"

namespace {

/// The child sees the solved board for this long before the result covers it.
constexpr double kResultDelay = 1.3;
/// How the test drawing shows the pieces.
constexpr int kDrawMode = DRAWMODE_FILL | DRAWMODE_VERTEX;

/// One record for each of the pieces.
template <class Piece>
void Publish(CObjectViewMgr& group, Piece* pieces, int count) {
    // The group gets its size first, so that there is a record for each piece to write into.
    group.MakeObjectViewMgr(count);
    for (int i = 0; i < count; ++i) pieces[i].GetObjectView(&group[i].second, nullptr);
}

/// The picture of a line falls from left to right.
void FlipRisingLines(CObjectViewMgr& lines) {
    for (auto& [key, line] : lines) {
        // The floats are the start and the end of the line, and y grows downward. A line from
        // (100, 400) to (300, 200) goes right and up, so its picture is mirrored top to bottom.
        CFPoint const start(line.GetUserFloat(0), line.GetUserFloat(1));
        CFPoint const end(line.GetUserFloat(2), line.GetUserFloat(3));
        if (start.DirectPos(end) == (LRTB_RIGHT | LRTB_TOP)) line.m_nFlip = VIEWFLIP_Y;
    }
}

}  // namespace

void CBlockProcess::InitBlockProcess() {
    m_nBlockType = BLOCKTYPE_BLOCK;
    m_nBlockLevel = 0;
    m_nBlockStep = 0;
    m_bFail = false;

    // The parts get this process as their base. OnBlockLanded depends on it, as it runs on a
    // message sent by m_cBlockTouch.
    m_cOutlines.SetBase(this);
    m_cBlocks.SetBase(this);
    m_cBlockTouch.SetBase(this);

    // No start delay: its message has the code of BLOCKMESSAGE_PLACE.
    CBaseProcess::SetDelay(0);
    CBaseProcess::SetProcess(PROCESSTIME_ENDLESS);
    SetRecords(RECORDS_STRINGSS);
}

void CBlockProcess::PlayStart() {
    // ClearBoard leaves sparks and flashes running, so a play that starts over has to remove them
    // here.
    for (CPMotionMgr& sparks : m_cEffect) sparks.Clear();
    for (CMoveArea& flash : m_cSpin) {
        if (flash.IsPlay()) flash.Stop();
        flash.ClearMoveArea();
    }
    PlayMgr();
}

int CBlockProcess::PlayPoints(int type, int /*pack*/) const {
    // The type changes at once, but the pieces on the board stay those of the old type until
    // ChangeLevel runs.
    m_nBlockType = type;
    return 0;
}

// A step of time

int CBlockProcess::Update_Ing(double dt, double scaledDt) {
    if (CGameProcess::Update_Ing(dt, scaledDt) == 0) return 0;

    // Nothing runs on `scaledDt`: the hub lowers its speed factor with every BLOCKMESSAGE_PICK.
    m_cBlockTouch.Update(dt);
    // The belt stands still while m_cBlockTouch has a piece.
    if (IsScroll() && !m_cBlockTouch.IsTouchArea()) RunBelt(dt);
    for (CPMotionMgr& sparks : m_cEffect) sparks.UpdateAppear(dt);
    for (CMoveArea& flash : m_cSpin) {
        // Update answers a set of flags, hence the bit test. A finished flash is cleared because
        // MakeObjectViewMgrs publishes all of m_cSpin, whether playing or not.
        if (flash.Update(dt) & PROCESS_END) flash.ClearMoveArea();
    }
    return UPDATE_ING;
}

// Messages

int CBlockProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int /*value*/,
                               tagHyperUInt /*payload*/) {
    if (!IsBaseID(receiver)) return 0;

    if (m_cBlockTouch.IsBaseID(sender) && code == BPROCESSMESSAGE_END) OnBlockLanded();
    // The timer comes here only in the hub's test show, which has no play scene to take it.
    if (IsBaseID(sender) && code == kBlockStepTimer) NextStep();
    return 0;
}

void CBlockProcess::OnBlockLanded() {
    CMoveArea* piece = nullptr;
    if (m_cBlockTouch.IsMoveAct(CBlockTouch::kOntoOutline)) {
        if (m_cOutlines.GetSelectMoveArea(&piece)) {
            // The event is set before the report, which carries it in its payload.
            piece->Event(BLOCKEVENT_FILLED);
            ReportPiece(BLOCKMESSAGE_FILLED, 0, *piece);
        }
    } else if (m_cBlocks.GetSelectMoveArea(&piece)) {
        if (IsScroll()) {
            // The belt's block has kept its place in the row, so it only needs to be seen again. A
            // block of the tray instead takes over the area where the flight ended.
            piece->SetNonShow(false);
        } else {
            piece->SetMoveArea(m_cBlockTouch.GetType(), m_cBlockTouch.Area(), 1, 1, 0, kOpaqueAlpha);
        }
    }
    // Cleared only now, because the lines above still read the flight's act, type and area.
    m_cBlockTouch.ClearBlockTouch();
    FinishStepIfSolved();
}

void CBlockProcess::FinishStepIfSolved() {
    // A step is solved when m_cPlaced has as many entries as there are outlines: one for the belt,
    // which has a single outline, and three for the line game.
    if (IsStepSolved()) SetTimer(kBlockStepTimer, kResultDelay);
}

void CBlockProcess::ReportPiece(unsigned code, int value, tagType const& piece) {
    SendDBaseMessage(code, value, tagHyperUInt(piece.Type(), piece.Event()));
}

// What is to be drawn

int CBlockProcess::MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) {
    if (!groups) return 0;
    if (clear) groups->DelObjectViewMgrs();
    if (!groups->CreateObjectViewMgrs(BLOCKGROUP_TOTAL)) return 0;
    // A group gets the draw mode when it is fetched. Those that the current mode doesn't fetch,
    // such as the belt's in the tray game, stay as they were created.
    auto const group = [groups](BlockGroup index) -> CObjectViewMgr& {
        CObjectViewMgr& records = *(*groups)[index].second;
        records.SetReserved(kDrawMode);
        return records;
    };

    // The sparks of all the outlines are added to one group, where the other groups are filled
    // from a single source.
    for (CPMotionMgr& sparks : m_cEffect) sparks.AddMakeObjectViewMgr(&group(BLOCKGROUP_SPARKS), /*reverse=*/true);
    Publish(group(BLOCKGROUP_FLASHES), m_cSpin.data(), m_cSpin.size());
    m_cOutlines.MakeObjectViewMgr(&group(BLOCKGROUP_OUTLINES), false);
    m_cBlocks.MakeObjectViewMgr(&group(BLOCKGROUP_BLOCKS), false);
    // This sorts the records alone. The order of m_cBlocks, which gives the slots of the belt,
    // stays as it is.
    group(BLOCKGROUP_BLOCKS).SortEdge(LRTB_LEFT);

    if (CurrentMode() == Mode::Belt) {
        Publish(group(BLOCKGROUP_WHEELS), m_cWheel.data(), m_cWheel.size());
        Publish(group(BLOCKGROUP_BELT), &m_cBelt, 1);
        m_cBeltSlats.MakeObjectViewMgr(&group(BLOCKGROUP_SLATS), false);
    }
    // Not an else of the belt's test: the belt game needs its own groups and, from the else below,
    // the held piece and its shadow as well.
    if (CurrentMode() == Mode::Line) {
        m_cTopDots.MakeObjectViewMgr(&group(BLOCKGROUP_TOPDOTS), false);
        m_cBottomDots.MakeObjectViewMgr(&group(BLOCKGROUP_BOTTOMDOTS), false);
        m_cDotMarks.MakeObjectViewMgr(&group(BLOCKGROUP_DOTMARKS), false);
        m_cLines.MakeObjectViewMgr(&group(BLOCKGROUP_LINES), false);
        // The flips are kept in the records, so they are set again after each filling of the
        // group.
        FlipRisingLines(group(BLOCKGROUP_LINES));
        Publish(group(BLOCKGROUP_LINETOUCH), &m_cLineTouch, 1);
    } else {
        Publish(group(BLOCKGROUP_SHADOW), &m_cBlockTouch.m_cShadow, 1);
        Publish(group(BLOCKGROUP_HELD), &m_cBlockTouch, 1);
    }
    return BLOCKGROUP_TOTAL;
}

// The record

int CBlockProcess::StringToRecord(RecordLines* lines) {
    if (!lines) return 0;
    CBaseProcess::StringToRecord(lines);
    return lines->TotalVector();
}

int CBlockProcess::StringFromRecord(RecordLines* lines) {
    if (!lines) return 0;
    CBaseProcess::StringFromRecord(lines);
    return lines->TotalVector();
}
