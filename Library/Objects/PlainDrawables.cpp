/*
 * Handles touches, clipping and movement for areas, texts and pictures. Areas and pictures compute
 * the event bits anew for each touch and pass them to ReportTap, while the draggable picture keeps
 * a touch event between calls to know whether it holds the finger. Whatever lies beside a record,
 * such as a touch margin or the centre of a scaling, is moved along by the step that the record
 * really took.
 */
#include "Library/Objects/PlainDrawables.h"

#include <utility>

#include "Library/Draw/Texts/2DFont.h"
#include "Library/View/Records/ResizeInfo.h"

// `CObject_Area` is touched where it is seen: its record knows that in window coordinates.

bool CObject_Area::IsObjectArea(CFPoint point) const { return IsInDrawArea(gtResizeInfo.TouchWinPos(point)); }

int CObject_Area::SetClipArea(CFRect clip, int /*mode*/) { return tagAreaInfo::SetClipArea(clip, true); }

int CObject_Area::OnTouch(int phase, CFPoint point, double /*time*/, double /*time2*/) {
    int const event = CTouchEvent::OnTouchEvent(GetDstResizeArea(), phase, gtResizeInfo.TouchWinPos(point));
    return ReportTap(event, event);
}

// Compares the point as it comes with the object's area, without the conversion to window
// coordinates that CObject_Area makes.
int CObject_AreaInMouse::OnTouch(int phase, CFPoint point, double /*time*/, double /*time2*/) {
    int const event = CTouchEvent::OnTouchEvent(GetObjectArea(), phase, point);
    return ReportTap(event, event);
}

void CObject_Text::FreeObject_Text() {
    tagTextInfo::Clear();
    m_ptKeyScale = {1, 1};
}

int CObject_Text::SetClipText(CFRect clip, int /*mode*/) { return tagTextInfo::SetClipArea(clip, true); }

int CObject_Text::SetClipArea(CFRect clip, int /*mode*/) {
    m_cClip.Set(*this, clip);
    return clip.IsUsable();  // Its size is the font's affair, and so is what is left of it.
}

int CObject_Text::OnDraw(int /*flags*/) {
    if (!IsShow()) return 0;
    // The key scales the distance from its centre as well as the text. With the centre at x = 100,
    // the text at 120, a key scale of 2 and an own scale of 1.5, it is drawn at 140 with scale 3.
    CFPoint const pos = m_ptKeyCentre + (GetPos() - m_ptKeyCentre) * m_ptKeyScale, scale = m_ptScale * m_ptKeyScale;
    CFRect const* const clip = m_cClip.Of(*this);
    // A clip held in m_cClip goes before the record's own. The font gets it for this one text, and
    // it is reset below so that it doesn't cut later ones.
    C2DFont::m_rcClip = clip ? *clip : GetClipArea();
    DrawText(m_strText.c_str(), pos, {}, scale.x, scale.y, GetColor());
    C2DFont::m_rcClip = {};
    return 0;
}

CFPoint CObject_Text::OnMove(CFPoint point, bool to, CFRect const* limit) {
    CFPoint const step = CTObject_Record::OnMove(point, to, limit);
    // Follows the step that was left by the limit, so the distance between text and centre stays
    // the same.
    m_ptKeyCentre += step;
    return step;
}

CFPoint CObject_Text::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                 CFRect const* limit) {
    if (!key) return {};
    CFPoint const own = m_ptScale;
    CTObject_Record::OnMoveInfo(key, applied, centre, limit);
    // The base call leaves its scale in m_ptScale. That value moves to m_ptKeyScale and the own
    // scale returns, so keys don't pile up in it.
    m_ptKeyScale = std::exchange(m_ptScale, own);
    // Without a centre the text's position serves, read after the move; the distance is then zero
    // and scaling doesn't shift the text.
    m_ptKeyCentre = centre ? *centre : GetPos();
    return {};
}

// Pictures

int CObject_Draw::OnTouch(int phase, CFPoint point, double /*time*/, double /*time2*/) {
    if (!IsEnable()) return 0;
    // A usable margin is handed over as the area to touch; otherwise the record alone decides.
    int const event = m_rcMargin.IsUsable() ? CTouchEvent::OnTouchEvent(RecordPtr(), m_rcMargin, phase, point)
                                            : CTouchEvent::OnTouchEvent(RecordPtr(), phase, point);
    return ReportTap(event, event);
}

CFPoint CObject_Draw::OnMove(CFPoint point, bool to, CFRect const* limit) {
    CFPoint const step = CTObject_Record::OnMove(point, to, limit);
    m_rcMargin.MoveArea(step, false);
    return step;
}

CFPoint CObject_Draw::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                 CFRect const* limit) {
    CFPoint const corner = GetObjectArea().TopLeft();
    CFPoint const placed = CTObject_Record::OnMoveInfo(key, applied, centre, limit);
    // The margin follows the corner: if that goes from (10, 20) to (15, 20), the margin moves by
    // (5, 0). Its size stays.
    m_rcMargin.MoveArea(GetObjectArea().TopLeft() - corner, false);
    return placed;
}

bool CObject_MouseMoveDraw::IsEnable() const {
    // While the picture holds a touch, only the base's switch counts, not what CObject_Draw makes
    // of it.
    return m_cTouchEvent.IsTouchEventOwn(0) ? CObject_Base::IsEnable() : CObject_Draw::IsEnable();
}

int CObject_MouseMoveDraw::OnTouch(int phase, CFPoint point, double time, double time2) {
    if (!IsEnable()) return 0;
    CObject_Pass const pass;
    int event = m_cTouchEvent.OnTouchEvent(this, phase, point, time, time2);
    bool const isOwn = event & TOUCHEVENT_OWN;
    // Moves by the finger's step since the previous event, without a limit.
    if (isOwn && event & TOUCHEVENT_MOVE) OnMove(m_cTouchEvent.CurToPrevPoint(), false, nullptr);
    if (event & TOUCHEVENT_UP) {
        if (isOwn) {
            event |= TOUCHEVENT_TAKEN;
            SendBaseMessage(OBJECT_MESSAGE_UP, m_cTouchEvent.ReleaseBits());
        }
        // Any release ends the touch, own or not, but only after ReleaseBits has been read for the
        // message.
        m_cTouchEvent.ClearTouchEvent(this);
    }
    return event;
}

int CObject_MouseMoveDraw::OnTouchClear() {
    m_cTouchEvent.ClearTouchEvent(this);
    return CObject_Draw::OnTouchClear();
}
