/*
 * Turns touches and program calls into places for a knob inside `m_rcMove`, and draws the button.
 * `OnTouch` sorts events into press, drag and release. The end of a touch or a call from the
 * program first stores a place in `m_ptTarget`; `MoveButton` then uses it up and starts a slide,
 * whose end `OnProcess` reports to the base object. Places are worked out one axis at a time with
 * `Lane`. Two kinds of moves must stay apart: `OnMove` and `OnMoveInfo` shift the button together
 * with its area, `OnMoveProcess` and `OnMoveInfoProcess` shift the knob inside it.
 */
#include "Library/Objects/ObjectButton.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Library/Base/Geometry/Axis.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// Where an area and a knob are along an axis.
struct Lane {
    Lane(Axis const& axis, CFRect area, CFRect knob)
        : area(axis.Of(area)),
          knob(axis.Of(knob)),
          toLow(std::abs(this->area.low - this->knob.low)),
          toHigh(std::abs(this->area.high - this->knob.high)) {}

    // The knob's corner when its far edge touches the area's: 80 for a knob of 20 in an area from
    // 0 to 100.
    float AtHigh() const { return area.high - knob.Size(); }

    // These must stay declared before the distances, which the constructor works out from them:
    // members are initialised in the order of declaration.
    Span area, knob;
    float toLow, toHigh;
};

}  // namespace

// Creating

bool CObject_Button::Create(tagPicture const& face) {
    CreateFace(face);
    PutKnobInArea();
    return true;
}

void CObject_Button::PutKnobInArea() {
    // This asks for the area alone, not for a mode, so a button that doesn't move is put into the
    // corner as well.
    if (m_rcMove.IsUsable()) OnMoveProcess(m_rcMove.TopLeft(), true, nullptr);
}

bool CObject_Button::CreateButtonAll(int texture, CFPoint pos, CFRect source, CFPoint pressed, CFPoint hover,
                                     CFPoint disabled, float width, float height) {
    return CreateButtonAll(texture, CFRect(pos, source), source, PieceAt(pressed, source), PieceAt(hover, source),
                           PieceAt(disabled, source), width, height);
}

bool CObject_Button::CreateButtonAll(int texture, CFRect area, CFRect source, CFRect pressed, CFRect hover,
                                     CFRect disabled, float width, float height) {
    CreateFace(Picture(texture, area, source, width, height));
    auto const add = [&](int index, CFRect piece) {
        AddButtonImage(index, texture, piece.IsUsable() ? piece : source, width, height);
    };
    add(BUTTONFACE_PRESSED, pressed);
    add(BUTTONFACE_HOVER, hover);
    add(BUTTONFACE_DISABLED, disabled);
    ShowState();
    PutKnobInArea();
    return true;
}

void CObject_Button::SetButtonImageBack(int texture, CFPoint pos, float width, float height, bool asArea) {
    CreateBack(Picture(texture, pos, width, height));
    // The mode stays as it is: while it is 0, `IsKnob` is false and the area alone moves nothing.
    if (asArea) m_rcMove = m_cBack.GetDstArea();
}

void CObject_Button::SetButtonImageBack(int texture, CFRect area, CFRect source, float width, float height,
                                        bool asArea) {
    CreateBack(Picture(texture, area, source, width, height));
    if (!asArea) return;
    m_rcMove = m_cBack.GetDstArea();
    // Replaces the whole mode, so bits such as BUTTONMOVE_NOAREATAP have to be set after this
    // call.
    m_nMoveMode = BUTTONMOVE_TWOEND;
}

// The knob's places

bool CObject_Button::MovesAlong(Axis const& axis) const {
    // X wins if both bits are set. With neither, the last line is true for both axes.
    bool const isX = axis.lowFlag == kAxisX.lowFlag;
    if (m_nMoveAxis & MOVEAXIS_X) return isX;
    return !(m_nMoveAxis & MOVEAXIS_Y) || !isX;
}

// An axis that the knob doesn't move along counts as 0, so an offset across its way doesn't
// matter. The comparison is exact: a knob that is a fraction of a pixel away isn't in front.
bool CObject_Button::IsFront() const {
    return m_rcMove.IsUsable() && PointByAxis([&](Axis const& axis) {
                                      Lane const lane(axis, m_rcMove, m_rcDst);
                                      return MovesAlong(axis) ? lane.toLow : 0;
                                  }).IsClear();
}

CFPoint CObject_Button::EndPos(bool nearer) const {
    return PointByAxis([&](Axis const& axis) {
        Lane const lane(axis, m_rcMove, m_rcDst);
        // Halfway there is no nearer end, and the knob stays. In an area from 0 to 100 a knob of
        // 20 at 30 is 30 and 50 away from the ends: the nearer place is 0, the other one 80. At 40
        // both distances are 40.
        if (!MovesAlong(axis) || lane.toLow == lane.toHigh) return lane.knob.low;
        return (lane.toLow < lane.toHigh) == nearer ? lane.area.low : lane.AtHigh();
    });
}

int CObject_Button::FindStop(CFPoint pos) const {
    CFRect area = m_rcMove;
    CFPoint knob = m_rcDst.Size();
    for (Axis const& axis : {kAxisX, kAxisY}) {
        // Stops lie along the knob's way alone, however large the area is across it.
        if (MovesAlong(axis)) continue;
        // Area and knob shrink to nothing across the way, which leaves no room for stops there.
        axis.Set(area, {axis.Of(area).low, axis.Of(area).low});
        knob.*axis.coordinate = 0;
    }
    return area.SeperateCur(m_nStops, pos, knob);
}

CFPoint CObject_Button::StopPos(int index) const {
    if (m_nStops < 0) return m_rcMove.TopLeft();
    return m_rcMove.SeperatePos(m_nStops, index, m_rcDst.Size());
}

CFPoint CObject_Button::MakeMovePoint(CFPoint step) const {
    if (!IsKnob()) return {};
    return PointByAxis([&](Axis const& axis) {
        Lane const lane(axis, m_rcMove, m_rcDst);
        float const way = axis.Of(step);
        // A step is taken whole or not at all. With an area from 0 to 100, a knob from 75 to 95
        // takes a step of 5 but none of 10, and then stays 5 short of the edge. The axes are
        // judged apart, so a slanting drag can still glide along an edge.
        bool const fits = lane.knob.low + way >= lane.area.low && lane.knob.high + way <= lane.area.high;
        return MovesAlong(axis) && fits ? way : 0;
    });
}

// Its ways

void CObject_Button::SetMoveArea(CFRect area, int mode, int count, int axis) {
    Leave();  // A slide in the old area.
    m_rcMove = area;
    m_nMoveMode = mode;
    m_nStops = count;
    m_nMoveAxis = axis;
    SetMoveCur();
    if (IsKnob()) PutKnobInArea();
}

void CObject_Button::SetMoveCur() {
    m_ptPressed = m_rcDst.TopLeft();
    m_ptTarget.reset();
}

void CObject_Button::SetWayToStop(int index) {
    CFPoint const corner = m_rcDst.TopLeft(), stop = StopPos(index);
    // Across its way the knob keeps its own coordinate, even if it lies off the line of the stops.
    m_ptTarget = PointByAxis([&](Axis const& axis) { return axis.Of(MovesAlong(axis) ? stop : corner); });
}

void CObject_Button::SetScrollPos(int index) {
    // A count of -1 fails here for any index, so that `StopPos` is asked for existing stops alone.
    if (!(m_nMoveMode & BUTTONMOVE_DIVIDE) || index < 0 || index >= m_nStops) return;
    SetWayToStop(index);
    MoveButton();
}

void CObject_Button::SetHalfPos(bool front) {
    if (!(m_nMoveMode & BUTTONMOVE_TWOEND)) return;
    m_ptTarget = PointByAxis([&](Axis const& axis) {
        Lane const lane(axis, m_rcMove, m_rcDst);
        if (front) return lane.area.low;
        return MovesAlong(axis) ? lane.AtHigh() : lane.knob.low;
    });
    MoveButton();
}

void CObject_Button::MakeMoveCurEnd() {
    if (!IsKnob()) return;
    if (m_nMoveMode & BUTTONMOVE_EDGE) {
        m_ptTarget = PointByAxis([&](Axis const& axis) {
            Lane const lane(axis, m_rcMove, m_rcDst);
            // Half the knob's size is the reach of an edge. A knob of 20 in an area from 0 to 100
            // goes from 8 to 0 and from 72 to 80, but from 50 back to where it was pressed.
            // Exactly 10 away is already too far.
            float const near = lane.knob.Size() / 2;
            if (!MovesAlong(axis)) return lane.knob.low;
            if (lane.toLow < near) return lane.area.low;
            return lane.toHigh < near ? lane.AtHigh() : axis.Of(m_ptPressed);
        });
    } else if (m_nMoveMode & BUTTONMOVE_TWOEND) {
        m_ptTarget = EndPos(/*nearer=*/true);
    } else if (m_nMoveMode & BUTTONMOVE_DIVIDE) {
        SetWayToStop(FindStop(m_rcDst.TopLeft()));
    } else {
        // Without a docking mode an older target must go, or the next `MoveButton` would slide
        // there.
        m_ptTarget.reset();
    }
}

void CObject_Button::MakeMoveTouch(CFPoint point, bool onKnob) {
    if (!IsKnob()) return;
    if (!(m_nMoveMode & BUTTONMOVE_DIVIDE)) {
        bool const isIdle = m_nMoveMode & (onKnob ? BUTTONMOVE_NOKNOBTAP : BUTTONMOVE_NOAREATAP);
        // With two ends, a tap thus sends the knob over to the other one, wherever in the area it
        // falls.
        if (!isIdle) m_ptTarget = EndPos(/*nearer=*/false);
        return;
    }
    if (m_nMoveMode & BUTTONMOVE_NOAREATAP) return;

    // Stays false for a tap on the knob itself, which is neither before nor after it on either
    // axis; `m_ptTarget` is then left alone.
    bool isBeside = false;
    CFPoint const target = PointByAxis([&](Axis const& axis) {
        Lane const lane(axis, m_rcMove, m_rcDst);
        float const at = axis.Of(point);
        bool const before = lane.area.low <= at && at < lane.knob.low;
        bool const after = lane.knob.high < at && at <= lane.area.high;
        if (!MovesAlong(axis) || (!before && !after)) return lane.knob.low;
        isBeside = true;
        int stop = 0;
        if (m_nMoveMode & BUTTONMOVE_STEP) {
            // Counted from the stop at the knob's present place, not from the tapped point: from
            // stop 2, a tap anywhere behind the knob leads to stop 3.
            stop = FindStop(m_rcDst.TopLeft()) + (before ? -1 : 1);
        } else {
            CFPoint corner = point;
            // Behind the knob it is the far edge that should come to the finger, while `FindStop`
            // takes a corner. For a knob of 20, a tap at 95 asks for the stop at 75.
            if (after) corner.*axis.coordinate -= lane.knob.Size();
            stop = FindStop(corner);
        }
        // Either may lead beyond the last stop. A single one is at both ends.
        return axis.Of(StopPos(std::clamp(stop, 0, std::max(m_nStops - 1, 1))));
    });
    if (isBeside) m_ptTarget = target;
}

void CObject_Button::MoveButton() {
    if (!IsKnob() || !m_ptTarget) return;
    // Taking the target out makes it good for one slide; a second call without a new one does
    // nothing.
    CFPoint const start = m_rcDst.TopLeft(), target = *std::exchange(m_ptTarget, std::nullopt);
    if (start == target) {
        if (m_tEnd.m_ptPos != target) Leave();  // A slide to another place.
        return;
    }
    // The duration depends on the way along the permitted axes alone.
    CFPoint const way = PointByAxis([&](Axis const& axis) { return MovesAlong(axis) ? axis.Of(target - start) : 0; });
    tagProcess::SetPow(0.5);
    SetObject_MoveProcess(0, gtResizeInfo.MoveTime(way), start, target, nullptr, /*play=*/true);
}

// Moves

CFPoint CObject_Button::OnMove(CFPoint point, bool to, CFRect const* limit) {
    // The base may cut the step short by `limit`, so the area follows the step that was really
    // made, not the one asked for.
    CFPoint const step = CTObject_ButtonFace::OnMove(point, to, limit);
    MoveTrack(step);
    return step;
}

CFPoint CObject_Button::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                   CFRect const* limit) {
    if (!key) return {};
    // Kept here rather than in `applied`, which may be null, as `MoveTrack` needs the step in
    // either case.
    tagMoveInfo step;
    CFPoint const placed = CTObject_ButtonFace::OnMoveInfo(key, &step, centre, limit);
    MoveTrack(step.m_ptPos);
    if (applied) applied->SetMoveInfo(&step);
    return placed;
}

/// A slide and a drag go on in the place where the button is now.
void CObject_Button::MoveTrack(CFPoint step) {
    // Area and knob shift alike, so the distances in `Lane` stay the same. If the area moved by 50
    // and the end of a slide didn't, the knob would come to rest 50 away from its place.
    m_rcMove.MoveArea(step, false);
    for (CFPoint* const corner : {&m_ptPressed, &m_tStart.m_ptPos, &m_tEnd.m_ptPos}) *corner += step;
    if (m_ptTarget) *m_ptTarget += step;
}

CFPoint CObject_Button::OnMoveProcess(CFPoint point, bool to, CFRect const* limit) {
    // As a step, a clear point means no move; as a place it is the origin and has to be carried
    // out.
    if (!to && point.IsClear()) return {};
    CFPoint const step = Face().SetMove(point, to, limit, true);
    // Mark, front images and `m_cOver` get the step that the face has made. The back image isn't
    // among them and stays.
    KnobFollowers().SetMove(step);
    ClipAgain();
    return step;
}

CFPoint CObject_Button::OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                          CFRect const* limit) {
    if (!key) return {};
    tagMoveInfo step;
    CFPoint const placed = Face().SetMove(centre, key, &step, limit, true);
    KnobFollowers().SetMove(Face(), step);
    ClipAgain();
    if (applied) applied->SetMoveInfo(&step);
    return placed;
}

int CObject_Button::OnProcess(double dt) {
    CObject_Pass const pass;
    // The slide ends before the click's flash is looked at, so the base object hears of it first.
    if (CTObject_ButtonFace::OnProcess(dt) & 1) SendBaseMessage(OBJECT_MESSAGE_MOVEEND, 0);
    if (m_cClickProcess.IsProcess() && m_cClickProcess.IsUpdateToEnd(dt)) ShowFace(RestingFace());
    return 0;
}

// Touches

int CObject_Button::OnTouch(int phase, CFPoint point, double time, double time2) {
    if (!IsEnable() || !IsShow()) return 0;
    CObject_Pass const pass;
    // While a slide runs, nothing is tracked, and a new press can't catch the knob on its way.
    if (IsMove(-1)) {
        // A press that the program has overtaken ends all the same.
        if (phase == TOUCH_UP) m_cTouchEvent.ClearTouchEvent(this);
        return 0;
    }
    int event = Track(m_rcMove, phase, point, time, time2);
    if (event & TOUCHEVENT_DOWN) {
        if (event & TOUCHEVENT_IN) {
            SetMoveCur();
            // Otherwise the flash of the last click could run out during this press, and
            // `OnProcess` would show the resting face under the finger.
            m_cClickProcess.Pause();
            return event | Press();
        }
        event |= ShowFace(BUTTONFACE_NORMAL);
        return event & TOUCHEVENT_INAREA ? event | TOUCHEVENT_TAKEN : event;
    }
    if (event & TOUCHEVENT_MOVE) return event | Drag(event);
    if (event & TOUCHEVENT_UP) return event | Release(event);
    return event;
}

int CObject_Button::Drag(int event) {
    // A finger that wasn't pressed on the knob changes the face but doesn't take the touch.
    if (!(event & TOUCHEVENT_OWN)) return ShowFace(event & TOUCHEVENT_IN ? BUTTONFACE_HOVER : BUTTONFACE_NORMAL);
    OnMoveProcess(MakeMovePoint(m_cTouchEvent.CurToPrevPoint()), false, nullptr);
    return ShowFace(BUTTONFACE_PRESSED) | TOUCHEVENT_TAKEN;
}

int CObject_Button::Release(int event) {
    int answer = ShowFace(BUTTONFACE_NORMAL);
    if (event & TOUCHEVENT_OWN) {
        int const value = m_cTouchEvent.ReleaseBits();
        if (value & TOUCHEVENT_IN) {
            // The selection turns before the message goes out, because a receiver such as
            // `CTObject_ButtonMgr` reads it from the button.
            SetSelect(!IsSelect());
            answer |= FinishClick();
        } else {
            MakeMoveCurEnd();
            MoveButton();
        }
        answer |= TOUCHEVENT_TAKEN;
        SendBaseMessage(OBJECT_MESSAGE_UP, value);
    } else if (event & TOUCHEVENT_INAREA) {
        // A tap beside the knob moves it but leaves the selection as it was.
        MakeMoveTouch(m_cTouchEvent.CurPoint(), false);
        MoveButton();
        answer |= TOUCHEVENT_TAKEN;
        SendBaseMessage(OBJECT_MESSAGE_UP, TOUCHEVENT_INAREA);
    }
    m_cTouchEvent.ClearTouchEvent(this);
    return answer;
}

int CObject_Button::FinishClick() {
    // A drag may also end with the finger on the knob, since the knob follows it. It then docks
    // like any other drag instead of being sent off as by a tap.
    if (IsTap()) {
        MakeMoveTouch(m_cTouchEvent.CurPoint(), true);
    } else {
        MakeMoveCurEnd();
    }
    MoveButton();
    // `Play` fails while the click has no length, and the resting face comes at once. Otherwise
    // `OnProcess` brings it when the time is over.
    return ShowFace(m_cClickProcess.Play(0) ? +BUTTONFACE_DISABLED : RestingFace());
}

int CObject_Button::OnTouchClear() {
    CObject_Pass const pass;
    int answer = ShowFace(RestingFace());
    // A touch that is cut off still has its effect on knob and selection, but no OBJECT_MESSAGE_UP
    // is sent from here.
    if (m_cTouchEvent.IsTouchEventOwn(TOUCHEVENT_IN)) {
        if (IsTap()) SetSelect(!IsSelect());
        answer |= FinishClick();
    } else if (m_cTouchEvent.IsTouchEventOwn(0)) {
        MakeMoveCurEnd();
        // Without this the knob would be left wherever the drag was broken off.
        MoveButton();
    } else if ((m_cTouchEvent.m_nEvent & (TOUCHEVENT_INAREA | TOUCHEVENT_UP)) == TOUCHEVENT_INAREA) {
        // The UP bit has to be missing: a tap that was released has had its answer in `Release`.
        MakeMoveTouch(m_cTouchEvent.CurPoint(), false);
        MoveButton();
    }
    CObject_Base::OnTouchClear();
    return answer;
}

int CObject_Button::OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    int const isOwn = CTObject_ButtonFace::OnUserMessage(receiver, object, code, value);
    if (isOwn && code == OBJECT_MESSAGE_RESETIMAGE) ShowFace(BUTTONFACE_NORMAL);
    return isOwn;
}

int CObject_Button::OnDraw(int /*flags*/) {
    if (!IsShow()) return 0;
    DrawBack();
    DrawFace();
    // With two ends, the second set of front images stands for any place away from the front, also
    // during a slide: state 2 draws image 6 there, and image 2 at the front.
    DrawFront(CImageInfoMgr::m_nIndex + (m_nMoveMode & BUTTONMOVE_TWOEND && !IsFront() ? 4 : 0));
    DrawImage(&m_cOver);
    return 0;
}
