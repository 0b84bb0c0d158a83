// What the finger does: it drags a block, or draws a line.

#include <algorithm>
#include <limits>

#include "Games/Block/BlockProcess.h"
#include "Library/Base/Alpha.h"
#include "Library/Motion/Touch/TouchInput.h"

namespace {

constexpr float kHeldScale = 1.2f;
/// How much of its outline a block has to cover. Small fingers aren't exact.
constexpr float kCoverToLand = 0.4f;

constexpr int kFlashType = 1;
constexpr CFRect kFlashOnOutline(30, 33, CFPoint(253, 239));
constexpr double kFlashDelay = 0.1;
constexpr double kFlashTurnTime = 0.4;
constexpr int kFlashTurns = 3;
// Reserved words of a key that hide and show a move area.
constexpr int kKeyHidden = -1;
constexpr int kKeyShown = 0;

/// Calls the form of a touch handler that fits: with the finger's id, or without.
int Feed(TouchInput const& touch, auto handler) {
    return touch.id ? handler(*touch.id, touch.point, touch.time, touch.time2)
                    : handler(touch.point, touch.time, touch.time2);
}

}  // namespace

int CBlockProcess::TouchDown(CFPoint point, double time, double time2) {
    CBaseProcess::TouchDown(point, time, time2);
    return Press({std::nullopt, point, time, time2});
}

int CBlockProcess::TouchMove(CFPoint point, double time, double time2) {
    CBaseProcess::TouchMove(point, time, time2);
    return Drag({std::nullopt, point, time, time2});
}

int CBlockProcess::TouchUp(CFPoint point, double time, double time2) {
    CBaseProcess::TouchUp(point, time, time2);
    int const result = Release({std::nullopt, point, time, time2});
    TouchClear();
    // The tray takes every release of a lone finger, also an empty one.
    return CurrentMode() == Mode::Tray ? TOUCHRESULT_UP : result;
}

int CBlockProcess::TouchDown(int id, CFPoint point, double time, double time2) {
    if (CurrentMode() == Mode::Line ? m_cLineTouch.IsTouching(id) : m_cBlockTouch.IsTouching(id)) return 0;
    CBaseProcess::TouchDown(id, point, time, time2);
    return Press({id, point, time, time2});
}

int CBlockProcess::TouchMove(int id, CFPoint point, double time, double time2) {
    CBaseProcess::TouchMove(id, point, time, time2);
    return Drag({id, point, time, time2});
}

int CBlockProcess::TouchUp(int id, CFPoint point, double time, double time2) {
    CBaseProcess::TouchUp(id, point, time, time2);
    int const result = Release({id, point, time, time2});
    if (result == TOUCHRESULT_UP) TouchClear();
    return result;
}

int CBlockProcess::Press(TouchInput const& touch) {
    if (m_cBlockTouch.IsPlay() || m_cBlockTouch.IsTouch() || IsStepSolved()) return 0;
    return CurrentMode() == Mode::Line ? BeginLine(touch) : PickBlock(touch);
}

int CBlockProcess::Drag(TouchInput const& touch) {
    if (CurrentMode() == Mode::Line) return Feed(touch, [this](auto... at) { return m_cLineTouch.TouchMove(at...); });
    return Feed(touch, [this](auto... at) { return m_cBlockTouch.TouchDiffMove(at...); });
}

int CBlockProcess::Release(TouchInput const& touch) {
    return CurrentMode() == Mode::Line ? EndLine(touch) : DropBlock(touch);
}

// Blocks. From the pick to the landing, the selection of `m_cBlocks` is the block that was picked.

/// Selects the nearest block of the tray whose picture is under the finger: the margins of neighbours overlap.
int CBlockProcess::TouchNearestBlock(CFPoint point) {
    if (m_cBlocks.Touch(point) < 0) return -1;
    auto const distance = [point](auto const& block) {
        return block.second->Touch(point) ? point.LengthSquared(block.second->Center())
                                          : std::numeric_limits<float>::infinity();
    };
    m_cBlocks.SetSelect(static_cast<int>(std::ranges::min_element(m_cBlocks, {}, distance) - m_cBlocks.begin()));
    return m_cBlocks.GetSelect();
}

int CBlockProcess::PickBlock(TouchInput const& touch) {
    bool const onBelt = CurrentMode() == Mode::Belt;
    int const index = onBelt ? m_cBlocks.Contacts(touch.point) : TouchNearestBlock(touch.point);
    CMoveArea* block = nullptr;
    if (!m_cBlocks.GetMoveAreasPtr(index, &block)) return 0;
    if (!onBelt && m_cPlaced.FindBeginVector(index) >= 0) return 0;

    m_cBlockTouch.CreateBlockTouch(block->GetType(), block->Area(), block->m_fScaleX * kHeldScale,
                                   block->m_fScaleY * kHeldScale, block->m_fRotate);
    m_cBlockTouch.SetContact(block->GetContactSize());
    Feed(touch, [this](auto... at) { return m_cBlockTouch.TouchDiffDown(at...); });

    // The belt keeps the block's place, while its cell in the tray becomes free.
    if (onBelt) {
        block->SetNonShow(true);
    } else {
        block->ClearMoveArea();
    }
    ReportPiece(BLOCKMESSAGE_PICK, index, *block);
    return TOUCHRESULT_DOWN;
}

int CBlockProcess::DropBlock(TouchInput const& touch) {
    if (Feed(touch, [this](auto... at) { return m_cBlockTouch.TouchDiffUp(at...); }) == 0) return 0;
    m_cBlockTouch.ClearTouch(true);

    int const index = m_cOutlines.Clash(m_cBlockTouch.Type(), m_cBlockTouch.Contact(), kCoverToLand);
    CMoveArea* outline = nullptr;
    if (m_cOutlines.GetMoveAreasPtr(index, &outline)) {
        FlyToOutline(index, *outline);
    } else {
        FlyBack();
    }
    return TOUCHRESULT_UP;
}

void CBlockProcess::FlyToOutline(int index, CMoveArea const& outline) {
    m_cBlockTouch.MakeTransInfo(outline.Center(), /*ontoOutline=*/true);
    m_cPlaced.AddVector(CurrentMode() == Mode::Belt ? index : m_cBlocks.GetSelect());
    Celebrate(index, outline);
    ReportPiece(BLOCKMESSAGE_PLACE, index, outline);
}

void CBlockProcess::FlyBack() {
    CFPoint target = m_cBlockTouch.Pos();
    if (CurrentMode() == Mode::Tray) {
        target = NearestFreeCell(target);
    } else if (CMoveArea* place = nullptr; m_cBlocks.GetSelectMoveArea(&place)) {
        target = place->Center();  // Its own place: the belt may carry a second block of its kind.
    }
    m_cBlockTouch.MakeTransInfo(target, /*ontoOutline=*/false);
    m_bFail = true;
    SendDBaseMessage(BLOCKMESSAGE_MISS, 0);
}

void CBlockProcess::Celebrate(int index, CMoveArea const& outline) {
    if (index >= kMostOutlines) return;

    CPMotionMgr& sparks = m_cEffect[index];
    sparks.SetAppearPos(outline.Center() + kFlashOnOutline.TopLeft().Half());
    sparks.Play(0, 0);

    CMoveArea& flash = m_cSpin[index];
    flash.ClearMoveArea();
    flash.SetMoveArea(kFlashType, kFlashOnOutline + outline.TopLeft(), 1, 1, 0, kOpaqueAlpha);
    flash.AddTransInfoMgr(kFlashDelay, kKeyHidden);
    for (int turn = 1; turn <= kFlashTurns; ++turn) {
        flash.ChangePVTransInfoReserved(flash.AddTransInfoMgrRotate(kFlashTurnTime, -360 * turn), kKeyShown);
    }
    flash.Play(0, 0, 0);
}

// Lines. Pictures and dots that are joined are disabled, so no search finds them again.

int CBlockProcess::BeginLine(TouchInput const& touch) {
    for (int code : {kTopRow, kBottomRow}) {
        Row const row = RowOf(code);
        int index = row.pictures.Touch(touch.point);
        if (index < 0) index = row.dots.Touch(touch.point);
        CMoveArea* dot = nullptr;
        if (!row.dots.GetMoveAreasPtr(index, &dot)) continue;

        row.dots.SetSelect(index);
        TouchInput const onDot{touch.id, dot->Center(), touch.time, touch.time2};
        Feed(onDot, [this](auto... at) { return m_cLineTouch.TouchDown(at...); });
        m_cLineTouch.Type(dot->Type());
        m_cLineTouch.Event(code);
        m_cLineTouch.State(index);
        ReportPiece(BLOCKMESSAGE_PICK, index, *dot);
        return TOUCHRESULT_DOWN;
    }
    return 0;
}

int CBlockProcess::EndLine(TouchInput const& touch) {
    if (!(touch.id ? m_cLineTouch.IsTouch(*touch.id) : m_cLineTouch.IsTouch())) return 0;

    if (JoinLine(touch.point)) {
        FinishStepIfSolved();
    } else {
        m_bFail = true;
    }
    Feed(touch, [this](auto... at) { return m_cLineTouch.TouchUp(at...); });
    m_cLineTouch.ClearTouchToPos();
    return TOUCHRESULT_UP;
}

/// Keeps the line if it ends on the like picture of the other row, or has crossed that picture's dot.
bool CBlockProcess::JoinLine(CFPoint end) {
    bool const downwards = m_cLineTouch.Event() == kTopRow;
    Row const fromRow = RowOf(downwards ? kTopRow : kBottomRow);
    Row const toRow = RowOf(downwards ? kBottomRow : kTopRow);
    CFPoint const start = m_cLineTouch.DownPoint();

    int const from = m_cLineTouch.State();
    int to = toRow.pictures.Touch(end);
    if (to < 0) to = toRow.dots.CrossLine(start, end);
    CMoveArea* dot = nullptr;
    if (!toRow.dots.GetMoveAreasPtr(to, &dot) || dot->Type() != m_cLineTouch.Type()) return false;

    auto const retire = [this](Row const& row, int index) {
        row.pictures.SetNonEnable(index, true);
        row.dots.SetNonEnable(index, true);
        CMoveArea* mark = nullptr;
        if (m_cDotMarks.GetMoveAreasPtr(row.firstMark + index, &mark)) mark->SetType(DOTMARK_JOINED);
    };
    retire(fromRow, from);
    retire(toRow, to);
    m_cLines.AddPosToAreaEdge(start, dot->Center(), m_cLineTouch.GetSScaleY(), LRTB_LEFT);
    m_cPlaced.AddVector(downwards ? from : to);
    ReportPiece(BLOCKMESSAGE_PLACE, to, *dot);
    return true;
}
