/*
 * Changes the content of a board cell and drives its motion. A type word goes through
 * `SetPuzzle(int)`, which derives the type bit and resets the id, so whoever needs the id must
 * save or set it afterwards. `CPuzzle` adds the motion state and passes it, with origin and pitch
 * packed by `Cells`, to `tagPartMove`.
 */
#include "Games/Puzzle/Puzzle.h"

namespace {

constexpr int kTypeBits = 32;

// Kind 1 gives bit 0 and kind 32 the sign bit, hence the unsigned shift.
int TypeBit(int kind) { return kind >= 1 && kind <= kTypeBits ? static_cast<int>(1u << (kind - 1)) : 0; }

tagPieceCells Cells(CFPoint origin, CFPoint pitch) { return {{origin, pitch, {}}}; }

}  // namespace

void tagPuzzle::ClearPuzzle() {
    ClearPart();
    m_nState = m_nTypeBit = m_nEvent = m_nID = 0;
    ClearPos();
}

void tagPuzzle::SetEmpty() {
    SetType(0);
    m_nState = m_nTypeBit = m_nEvent = m_nID = 0;
    m_cvMoveList.DelVector();
}

void tagPuzzle::ClearPos() {
    tagPartMove::ClearPos();
    m_dLineColTime = 0;
}

// The event comes by value, so a caller may pass the cell's own `m_nEvent`, which is reset here.
// With no bits waiting, the next clearing empties the cell.
void tagPuzzle::SetEventID(int event, int id) {
    Event(event);
    m_nID = id;
    m_nEvent = 0;
}

void tagPuzzle::SetPuzzle(int word) {
    SetType(word);
    m_nTypeBit = TypeBit(Type());
    m_nID = 0;
    if (word != 0) return;
    m_nEvent = 0;
    m_cvMoveList.DelVector();
}

void tagPuzzle::SetPuzzle(int word, tagLineCol cell) {
    SetPuzzle(word);
    SetLineCol(cell);
}

void tagPuzzle::SetPuzzle(tagPuzzle const* other) {
    if (!other || other == this) return;
    SetPuzzle(other->GetType(), *other);
    m_cvMoveList = other->m_cvMoveList;
}

void tagPuzzle::AddPuzzleLineCol(double time, int line, int col) {
    m_dLineColTime = time;
    AddMoveFrom(time, {line, col});
}

tagPuzzle& tagPuzzle::operator=(tagPuzzle const& other) {
    // Saved first, because `SetPuzzle` resets the id, even that of `other` in a self-assignment.
    // `m_nState` and the waiting events aren't taken over.
    int const id = other.m_nID;
    SetPuzzle(other.GetType());
    m_nID = id;
    if (GetType() == 0) return *this;
    m_dLineColTime = 0;
    TakeMoveFrom(other, other);
    return *this;
}

tagPuzzle& tagPuzzle::operator=(tagType const& word) {
    SetPuzzle(word.GetType());
    return *this;
}

CPuzzle& CPuzzle::operator=(CPuzzle const& other) {
    tagPuzzle::operator=(other);
    m_cMovePos = other.m_cMovePos;
    return *this;
}

CFPoint CPuzzle::GetMovePos(CFPoint origin, CFPoint pitch) const {
    return tagPartMove::GetMovePos(m_cMovePos, Cells(origin, pitch), *this);
}

CFRect CPuzzle::GetMoveArea(CFPoint origin, CFPoint pitch) const {
    return tagPartMove::GetMoveArea(m_cMovePos, Cells(origin, pitch), *this);
}

bool CPuzzle::SetDelay(double seconds, CFPoint origin, CFPoint pitch) {
    return tagPartMove::SetDelay(m_cMovePos, seconds, Cells(origin, pitch), *this);
}

bool CPuzzle::MakeSetMove(double seconds, float speed, CFPoint origin, CFPoint pitch) {
    if (IsClearType()) ClearPos();
    return tagPartMove::MakeSetMove(m_cMovePos, seconds, speed, Cells(origin, pitch), *this);
}

bool CPuzzle::MakeSetListMove(double seconds, float speed, CFPoint origin, CFPoint pitch) {
    return tagPartMove::MakeSetListMove(m_cMovePos, seconds, speed, Cells(origin, pitch), *this);
}

int CPuzzle::Update(double dt, double seconds, float speed, CFPoint origin, CFPoint pitch) {
    if (IsClearType()) ClearPos();
    return StepMove(m_cMovePos, dt, seconds, speed, Cells(origin, pitch), *this);
}
