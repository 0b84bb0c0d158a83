/*
 * Builds a strip of text or number quads, cuts it to a window and slides it through. The creations
 * keep the alignment, from which `SetScrollMoveDrawMgr` takes the axis of the run, so they come
 * first. `OnMove` and `OnMoveInfo` carry window, strip and the ends of the run together, while
 * `OnMoveProcess` and `OnMoveInfoProcess` shift the strip alone. With a window set, each of the
 * four ends in `ClipAgain`, which cuts the quads anew.
 */
#include "Library/Objects/StripDrawable.h"

#include "Library/Base/Texts/ToString.h"
#include "Library/Draw/Texts/2DFont.h"
#include "Library/Draw/Texts/EdgeAlignVector.h"
#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/Objects/TouchEvent.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// In the font that is there.
void AddText(CAnyQuads quads, char const* text, auto place, CFPoint gap, float scaleX, float scaleY, int anchor,
             int align, std::uint32_t color) {
    if (CFontCoord::IsUsed()) {
        CEdgeAlignVector::SetUTFString(quads, text, place, gap, scaleX, scaleY, anchor, align, color);
    } else {
        C2DFont::SetUTFString(quads, text, place, gap, scaleX, scaleY, anchor, align, color);
    }
}

// Only the size goes to the writers, and the sign is put in front: -1234567 in groups of three
// gives "1,234,567" and then "-1,234,567".
std::string NumberText(long long value, int groupSize) {
    // The writers take a value as unsigned, so that of the smallest one is right too.
    auto const size = static_cast<long long>(value < 0 ? 0ull - value : value);
    std::string const digits =
        groupSize == 4 ? ToString::ValueToWonStr(size, false) : ToString::ValueToStr(size, ",", false);
    return value < 0 ? "-" + digits : digits;
}

}  // namespace

// The strip

void CObject_MoveDrawProcess::FreeObject_MoveDrawProcess() {
    DelDrawImageVecTexInfo();
    DelImageInfo();
}

CFRect CObject_MoveDrawProcess::CreateMoveDrawMgr(char const* text, CFPoint pos, CFPoint gap, float scaleX,
                                                  float scaleY, int anchor, int align, std::uint32_t color) {
    m_nAlign = align;
    AddText(this, text, pos, gap, scaleX, scaleY, anchor, align, color);
    return GetObjectArea();
}

CFRect CObject_MoveDrawProcess::CreateMoveDrawMgr(char const* text, CFRect area, CFPoint gap, float scaleX,
                                                  float scaleY, int anchor, int align, std::uint32_t color) {
    m_nAlign = align;
    AddText(this, text, area, gap, scaleX, scaleY, anchor, align, color);
    return GetObjectArea();
}

CFRect CObject_MoveDrawProcess::CreateMoveDrawMgr(long long value, CFPoint pos, int groupSize, int mostGroups,
                                                  bool skipZeros, CFPoint gap, float scaleX, float scaleY, int anchor,
                                                  int align, std::uint32_t color) {
    // Without images `mostGroups` and `skipZeros` have no effect, and the text form keeps the
    // alignment.
    if (IsEmptyImageInfo()) {
        return CreateMoveDrawMgr(NumberText(value, groupSize).c_str(), pos, gap, scaleX, scaleY, anchor, align, color);
    }
    m_nAlign = align;
    SetValue(this, value, groupSize, mostGroups, skipZeros, pos, gap, scaleX, scaleY, anchor, align, color);
    return GetObjectArea();
}

// Its run

void CObject_MoveDrawProcess::SetScrollMoveDrawMgr(int direct, int runs, double time) {
    CFPoint const size = GetObjectArea().Size();
    // A window of its own counts in full, not just the part that a container leaves of it, so that
    // the length of the run doesn't depend on the container.
    CFRect const window = m_rcWindow.IsUsable() ? m_rcWindow : Window();
    // Leaves before anything is set, so that a run under way goes on.
    if (!window.IsUsable() || size.IsClear() || !(direct & (LRTB_LEFT | LRTB_RIGHT))) return;

    bool const isColumn = (m_nAlign & (POSINFO_HORIZONTAL | POSINFO_VERTICAL)) == POSINFO_VERTICAL;
    // The strip starts just beyond one edge and ends just beyond the other. With a window from x
    // 100 to 300 and a strip 80 wide, its left edge runs from 300 to 20; LRTB_RIGHT swaps these.
    CFPoint start = isColumn ? window.BottomLeft() : window.TopRight();
    CFPoint end = window.TopLeft() - (isColumn ? CFPoint(0, size.y) : CFPoint(size.x, 0));
    if (direct & LRTB_RIGHT) std::swap(start, end);

    // Anything below -1 becomes 0, since `OnProcess` repeats on each value that isn't 0.
    m_nRuns = runs < -1 ? 0 : runs;
    SetObject_MoveProcess(0, time == 0 ? gtResizeInfo.MoveSetTime(end - start) : time, start, end, nullptr,
                          m_nRuns != 0);
}

int CObject_MoveDrawProcess::OnProcess(double dt) {
    CObject_Pass const pass;
    if (!(CObject_MoveProcess::OnProcess(dt) & 1)) return 0;
    // For 3 runs the ends count down to 2, 1 and 0, and the first two of them start it again; -1
    // is never counted down.
    if (m_nRuns > 0) --m_nRuns;
    if (m_nRuns != 0) Play(0, 0);
    return 0;
}

/// A run goes on in the place where the window is now.
void CObject_MoveDrawProcess::MoveTrack(CFPoint step) {
    // Both ends shift alike, so that length and direction of the run stay: 300 to 20, moved by 5,
    // becomes 305 to 25.
    m_tStart.m_ptPos += step;
    m_tEnd.m_ptPos += step;
    ClipAgain();
}

// In the tree

int CObject_MoveDrawProcess::SetClipArea(CFRect clip, int mode) {
    if (!clip.IsUsable()) return 0;
    if (mode == OBJECT_CLIP_OUTER) {
        m_cOuter.Set(*this, clip);
    } else {
        m_rcWindow = clip;
    }
    return ClipAgain();
}

void CObject_MoveDrawProcess::NoObject(bool hide) {
    CTObject_Record::NoObject(hide);
    if (!hide) ClipAgain();
}

void CObject_MoveDrawProcess::OnSize() {
    CTObject_Record::OnSize();
    ClipAgain();
}

int CObject_MoveDrawProcess::OnDraw(int flags) {
    CObject_MoveProcess::OnDraw(flags);
    return CTObject_Record::OnDraw(flags);
}

int CObject_MoveDrawProcess::OnTouch(int phase, CFPoint point, double /*time*/, double /*time2*/) {
    // Judged by the visible window, so that a touch between the letters counts as inside.
    int const event = CTouchEvent::OnTouchEvent(Window(), phase, point);
    return ReportTap(event, event);
}

CFPoint CObject_MoveDrawProcess::OnMove(CFPoint point, bool to, CFRect const* limit) {
    CFPoint step;
    if (m_rcWindow.IsUsable()) {
        // The window decides the real step, with the limit applied. The strip follows by that step
        // without a limit, or the two could drift apart.
        step = m_rcWindow.MoveArea(point, to, limit);
        CTObject_Record::OnMove(step, false, nullptr);
    } else {
        step = CTObject_Record::OnMove(point, to, limit);
    }
    MoveTrack(step);
    return step;
}

CFPoint CObject_MoveDrawProcess::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                            CFRect const* limit) {
    if (!key || !m_rcWindow.IsUsable()) return CTObject_Record::OnMoveInfo(key, applied, centre, limit);
    // A copy, in which the window's step replaces the position, so that the caller's key stays as
    // it is and the strip keeps its place in the window.
    tagMoveInfo step = *key;
    step.tagMoveInfo::SetMoveInfo(m_rcWindow.MoveArea(key->m_ptPos, key->m_bToPos, limit), false);
    CFPoint const placed = CTObject_Record::OnMoveInfo(&step, applied, centre, nullptr);
    m_cOuter.Scale(m_rcWindow, step, centre);
    MoveTrack(step.m_ptPos);
    return placed;
}

// Goes past the class's own `OnMove`, which would take the window and the ends of the run along.
CFPoint CObject_MoveDrawProcess::OnMoveProcess(CFPoint point, bool to, CFRect const* limit) {
    // The strip's corner, which needn't be that of its first picture.
    CFPoint const step = CTObject_Record::OnMove(to ? point - GetObjectArea().TopLeft() : point, false, limit);
    ClipAgain();
    return step;
}

CFPoint CObject_MoveDrawProcess::OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                                   CFRect const* limit) {
    CFPoint const placed = CTObject_Record::OnMoveInfo(key, applied, centre, limit);
    ClipAgain();
    return placed;
}
