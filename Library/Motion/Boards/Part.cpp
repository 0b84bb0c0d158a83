/*
 * Places a board piece on the screen, tests touches against it, animates its turning and moving,
 * and fills the view record it is drawn from. Geometry for a resting piece comes from
 * `tagPieceCells`, built from origin, size, gap, line and column, while `CPart` passes the same
 * cells to `tagPartMove` for a piece on its way. Setters store the type, cell, move and rotation;
 * `Update` then advances the animations by `dt` and answers with PARTUPDATE flags, and
 * `GetObjectView` reads the resulting state. The short overloads only fill in a zero origin or a
 * zero gap and forward.
 */
#include "Library/Motion/Boards/Part.h"

#include <cmath>

#include "Library/View/Records/ObjectView.h"

void tagPart::ClearPart() {
    ClearPrevType();
    NonLineCol();
}

CFPoint tagPart::GetPos(CFPoint size, CFPoint gap, int line, int col) const {
    return tagPart::GetPos(CFPoint(), size, gap, line, col);
}

CFRect tagPart::GetArea(CFPoint size, CFPoint gap, int line, int col) const {
    return tagPart::GetArea(CFPoint(), size, gap, line, col);
}

CFPoint tagPart::GetPos(CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const {
    return tagPieceCells{{origin, size, gap}, line, col}.PosOf(*this);
}

CFRect tagPart::GetArea(CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const {
    return tagPieceCells{{origin, size, gap}, line, col}.AreaOf(*this);
}

// Records the touch code only on a hit, so a miss leaves the code of an earlier touch in
// `m_nTouch`.
bool tagPart::KeepTouch(bool hit, int code) {
    if (hit) m_nTouch = code;
    return hit;
}

bool tagPart::Touch(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const {
    return GetArea(origin, size, gap, line, col).PtInRect(p);
}

bool tagPart::TouchDown(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) {
    return KeepTouch(tagPart::Touch(p, origin, size, gap, line, col), PARTTOUCH_DOWN);
}

bool tagPart::TouchUp(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) {
    return KeepTouch(tagPart::Touch(p, origin, size, gap, line, col), PARTTOUCH_UP);
}

// Counts the gap as part of the cell by adding it to the size: a size of 40 with a gap of 4 is
// tested as a size of 44 with no gap, which keeps the same pitch.
bool tagPart::Touch_DiffIn(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const {
    return tagPart::Touch(p, origin, size + gap, CFPoint(), line, col);
}

bool tagPart::TouchDown_DiffIn(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) {
    return tagPart::TouchDown(p, origin, size + gap, CFPoint(), line, col);
}

bool tagPart::TouchUp_DiffIn(CFPoint p, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) {
    return tagPart::TouchUp(p, origin, size + gap, CFPoint(), line, col);
}

namespace {

// The first is the type of `m_cRotate` while its angle is in use; with type 0 the angle is neither
// stepped nor drawn. The second is an event flag that asks for the rotation to be dropped once it
// ends.
enum { ROTATETYPE_ACTIVE = 1, ROTATEEVENT_CLEAR = 2 };

}  // namespace

void CPart::InitPart() {
    ClearPart();
    // `ClearPart` leaves the rotation alone, so it has to be reset here.
    m_cRotate.SetValueProcess(0);
    m_cRotate.ClearPrevType();
}

void CPart::ClearPart() {
    tagPart::ClearPart();
    ClearMovePos();
    ClearPos();
}

// Takes the type first, and the movement only for a piece that isn't empty; type 0 empties the
// move list instead. Of the rotation only the current angle is taken, not its type or a running
// turn, so a turning piece hands over a still angle.
CPart& CPart::operator=(CPart const& other) {
    SetPart(other.GetType());
    if (GetType() != 0) TakeMoveFrom(other, other);
    m_cRotate.SetValue(other.m_cRotate.TCur());
    return *this;
}

// Changes the type alone; cell and rotation stay as they are.
CPart& CPart::operator=(tagType const& word) {
    SetPart(word.GetType());
    return *this;
}

// Copies type, cell and move list, but unlike the assignment neither the angle nor a move through
// `TakeMoveFrom`. Null and the piece itself are ignored.
void CPart::SetPart(CPart const* other) {
    if (!other || other == this) return;
    SetPart(other->GetType(), *other);
    m_cvMoveList = other->m_cvMoveList;
}

void CPart::SetPart(int word, int line, int col) { SetPart(word, tagLineCol(line, col)); }

void CPart::SetPart(int word, tagLineCol cell) {
    SetPart(word);
    SetLineCol(cell);
}

// An empty piece has nothing left to move, so type 0 also drops the queued moves. The other
// overloads come through here and share this rule.
void CPart::SetPart(int word) {
    SetType(word);
    if (word == 0) m_cvMoveList.DelVector();
}

void CPart::SetPartType(int word, int) { SetPart(word); }

void CPart::SetEmpty() {
    SetType(0);
    ClearPos();
}

// Sets a fixed angle. With `off` the angle is still stored, but type 0 keeps it from being stepped
// or drawn.
void CPart::SetRotate(float angle, bool off) {
    m_cRotate.SetType(off ? 0 : ROTATETYPE_ACTIVE);
    m_cRotate.SetValueProcess(angle);
}

void CPart::SetRotate(double seconds, float from, float to, bool clearAtEnd) {
    m_cRotate.SetType(ROTATETYPE_ACTIVE);
    if (clearAtEnd) m_cRotate.Event(ROTATEEVENT_CLEAR);
    if (m_cRotate.SetValueProcess(seconds, from, to)) {
        m_cRotate.Play(0);
    } else if (clearAtEnd) {
        // No turn was started, so `StepRotate` would have no end to report and the clear event
        // would never be acted on; the type is therefore reset at once.
        m_cRotate.Type(0);
    }
}

void CPart::ClearRotate() {
    m_cRotate.Type(0);
    m_cRotate.Stop();
}

// Answers 0 when the rotation is inactive or its process reports nothing. The last step gives
// PARTUPDATE_ROTATE_END in place of PARTUPDATE_ROTATE, not both.
int CPart::StepRotate(double dt) {
    if (m_cRotate.Type() != ROTATETYPE_ACTIVE) return 0;
    int const turned = m_cRotate.Update(dt);
    if (turned == 0) return 0;
    if (!(turned & PROCESS_END)) return PARTUPDATE_ROTATE;
    if (m_cRotate.IsAndEvent(ROTATEEVENT_CLEAR)) ClearRotate();
    return PARTUPDATE_ROTATE_END;
}

CFPoint CPart::GetMovePos(CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const {
    return tagPartMove::GetMovePos(*this, {{origin, size, gap}, line, col}, *this);
}

CFRect CPart::GetMoveArea(CFPoint origin, CFPoint size, CFPoint gap, int line, int col) const {
    return tagPartMove::GetMoveArea(*this, {{origin, size, gap}, line, col}, *this);
}

bool CPart::SetDelay(double seconds, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) {
    return tagPartMove::SetDelay(*this, seconds, {{origin, size, gap}, line, col}, *this);
}

bool CPart::MakeSetMove(double seconds, float speed, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) {
    return tagPartMove::MakeSetMove(*this, seconds, speed, {{origin, size, gap}, line, col}, *this);
}

bool CPart::MakeSetDiffMove(double seconds, float speed, CFPoint offset, CFPoint origin, CFPoint size, CFPoint gap,
                            int line, int col) {
    return tagPartMove::MakeSetDiffMove(*this, seconds, speed, offset, {{origin, size, gap}, line, col}, *this);
}

bool CPart::MakeSetListMove(double seconds, float speed, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) {
    return tagPartMove::MakeSetListMove(*this, seconds, speed, {{origin, size, gap}, line, col}, *this);
}

int CPart::Update(double dt, double seconds, float speed, CFPoint origin, CFPoint size, CFPoint gap, int line,
                  int col) {
    // Stepped in a statement of its own, because the operands of `|` have no fixed order. The
    // answer can combine rotation and move flags, so callers should test bits rather than compare
    // the whole value.
    int const turned = StepRotate(dt);
    return turned | StepMove(*this, dt, seconds, speed, {{origin, size, gap}, line, col}, *this);
}

// Runs a delay instead of a move but reports it with the move flags: start, running, end. A call
// that finds no delay tries to start one, and the rotation isn't stepped here.
int CPart::UpdateDelay(double dt, double seconds, CFPoint origin, CFPoint size, CFPoint gap, int line, int col) {
    int const moved = CMovePos::Update(dt, false);
    // The end is tested before the running flag, so it wins if both are set.
    if (moved & MOVEPOS_DELAY_END) {
        ClearMovePos();
        return PARTUPDATE_MOVE_END;
    }
    if (moved & MOVEPOS_DELAY) return PARTUPDATE_MOVE;
    return SetDelay(seconds, origin, size, gap, line, col) ? PARTUPDATE_MOVE_START : 0;
}

// Fills the view for both `GetObjectView` variants and returns the area used, at the animated
// place if `moving` is set and at the resting one otherwise. `fades` matters only for an empty
// piece.
CFRect CPart::FillObjectView(tagObjectView& view, tagPieceCells const& cells, bool moving, bool fades) const {
    view.SetType(GetType());
    view.m_bImageChange = IsDiffPrevType();
    CFRect const area = moving ? tagPartMove::GetMoveArea(*this, cells, *this) : cells.AreaOf(*this);
    if (m_cRotate.Type() == ROTATETYPE_ACTIVE) {
        float const angle = m_cRotate.TCur();
        // Angles from 360 up are wrapped, so 450 becomes 90; smaller ones, negative ones included,
        // pass unchanged.
        view.m_fRotate = angle < 360 ? angle : std::fmod(angle, 360.0f);
    }
    view.m_ptPos = area.TopLeft();
    view.m_nState = IsMove();

    float alpha = 1;
    if (Type() == 0) {
        if (fades) {
            // An empty piece fades out as its delay advances: a rate of 0.25 leaves an alpha of
            // 0.75. The rate has to stay within 0 and 1, or the product below may not fit its
            // byte.
            alpha = 1 - DelayRate();
        } else {
            view.m_bVisible = 0;
        }
    }
    // Any event darkens the piece to about half brightness, 128 of 255.
    std::uint8_t const light = Event() != 0 ? 128 : 255;
    view.SetColor({light, light, light, static_cast<std::uint8_t>(alpha * kOpaqueAlpha)});
    return area;
}

CFRect CPart::GetObjectView(tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap, int line, int col,
                            bool moving) {
    // Here an empty piece fades only during a delay; the variant with a clip lets it fade during
    // any move.
    return view ? FillObjectView(*view, {{origin, size, gap}, line, col}, moving, IsDelay()) : CFRect();
}

CFRect CPart::GetObjectView(CFRect clip, tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap, int line,
                            int col, bool moving) {
    if (!view) return {};
    CFRect const area = FillObjectView(*view, {{origin, size, gap}, line, col}, moving, IsMove());
    // Set after the fill, since the clip test needs the area that the fill returns.
    view->m_bVisible = !clip.OutSideRect(area);
    return area;
}

// With a pitch in place of size and gap.

CFPoint CPart::GetMovePos(CFPoint origin, CFPoint pitch, int line, int col) const {
    // The pitch goes in as the size and the gap is zero, so a pitch of 44 does for a size of 40
    // and a gap of 4. The same holds for the overloads below.
    return GetMovePos(origin, pitch, CFPoint(), line, col);
}

CFRect CPart::GetMoveArea(CFPoint origin, CFPoint pitch, int line, int col) const {
    return GetMoveArea(origin, pitch, CFPoint(), line, col);
}

bool CPart::SetDelay(double seconds, CFPoint origin, CFPoint pitch, int line, int col) {
    return SetDelay(seconds, origin, pitch, CFPoint(), line, col);
}

bool CPart::MakeSetMove(double seconds, float speed, CFPoint origin, CFPoint pitch, int line, int col) {
    return MakeSetMove(seconds, speed, origin, pitch, CFPoint(), line, col);
}

bool CPart::MakeSetDiffMove(double seconds, float speed, CFPoint offset, CFPoint origin, CFPoint pitch, int line,
                            int col) {
    return MakeSetDiffMove(seconds, speed, offset, origin, pitch, CFPoint(), line, col);
}

bool CPart::MakeSetListMove(double seconds, float speed, CFPoint origin, CFPoint pitch, int line, int col) {
    return MakeSetListMove(seconds, speed, origin, pitch, CFPoint(), line, col);
}

int CPart::Update(double dt, double seconds, float speed, CFPoint origin, CFPoint pitch, int line, int col) {
    return Update(dt, seconds, speed, origin, pitch, CFPoint(), line, col);
}

int CPart::UpdateDelay(double dt, double seconds, CFPoint origin, CFPoint pitch, int line, int col) {
    return UpdateDelay(dt, seconds, origin, pitch, CFPoint(), line, col);
}

CFRect CPart::GetObjectView(tagObjectView* view, CFPoint origin, CFPoint pitch, int line, int col, bool moving) {
    return GetObjectView(view, origin, pitch, CFPoint(), line, col, moving);
}

CFRect CPart::GetObjectView(CFRect clip, tagObjectView* view, CFPoint origin, CFPoint pitch, int line, int col,
                            bool moving) {
    // The clip test therefore works with an area based on the full pitch, gap included.
    return GetObjectView(clip, view, origin, pitch, CFPoint(), line, col, moving);
}
