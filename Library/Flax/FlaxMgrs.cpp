/*
 * Keeps an ordered set of animations and works on it as one: a loop over the entries passes each
 * call on, while the frame (area, piece size, edge) decides where layouts put new pieces. Layouts
 * first empty the set and then append to it. A scrolled row lives from repeated updates: each
 * shifts the move positions, then `CheckOverArea` turns the shifts into areas, drops pieces that
 * have left and appends new ones. The selection is a plain index into the set, checked at each
 * use. Publishing writes one view record for each animation, in list order or reversed.
 */
#include "Library/Flax/FlaxMgrs.h"

#include <algorithm>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Time/Sweep.h"
#include "Library/Motion/Areas/AreaBounds.h"
#include "Library/Motion/Areas/AreaRow.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/PublishViews.h"
#include "Library/Motion/UnusedTypes.h"
#include "Library/View/Records/ObjectView.h"

namespace {

CFRect RectOf(CFlaxMgr const& flax) { return flax.Area(); }

/// Puts the areas where they are seen, without the move position.
void SettleMove(CFlaxMgr& flax) {
    flax.SetRect(flax.Area());
    flax.m_rcTransArea = flax.TransArea();
    // Cleared last, because `Area()` above must still include the move; cleared first, the
    // distance scrolled so far would be lost.
    flax.SetMovePos(CFPoint());
}

}  // namespace

void CFlaxMgrs::InitFlaxMgrs() {
    m_vSelect.DelVector();
    m_bPlaying = false;
    m_nSelect = -1;
    m_rcArea.Clear();
    m_ptSize.Clear();
    m_nEdge = 0;
}

// The list

int CFlaxMgrs::AddFlaxMgrsID(CFlaxMgr** out) {
    // On failure `out` stays untouched. On success the new animation is the last one, hence the
    // index below.
    CFlaxMgr* const flax = AddKeyedByID(*this);
    if (!flax) return -1;
    if (out) *out = flax;
    return TotalVector() - 1;
}

bool CFlaxMgrs::AddOverFlaxMgrsID(int index, CFlaxMgr** out) {
    CFlaxMgr* flax = nullptr;
    // The key starts as 0, because the id can be asked for only once the animation exists;
    // `ChangeIDFlaxMgrs` then puts it in. If that last step fails, the result is false although
    // `out` is already set.
    if (!AddOverFlaxMgrs(index, 0, &flax)) return false;
    if (out) *out = flax;
    return ChangeIDFlaxMgrs(index, flax->GetBaseID());
}

int CFlaxMgrs::AddFrontFlaxMgrsID(CFlaxMgr** out) {
    if (AddFlaxMgrsID(out) < 0) return -1;
    // Every other animation moves up one index, and `m_nSelect` isn't moved along with them.
    MoveBeginVector(TotalVector() - 1);
    return TotalVector();
}

void CFlaxMgrs::SetFlaxMgrs(CFlaxMgrs const* source) {
    CopySet(source, [source](CFlaxMgr& flax, int i) { flax.SetFlaxMgr(source->FlaxAt(i)); });
}

void CFlaxMgrs::SetFlaxMgrs(int flip, CFlaxMgrs const* source) {
    // `CopySet` ignores a set copied onto itself, so this case has to mirror in place instead.
    if (source == this) return SetFlaxMgrs(flip);
    // `m_rcArea` is read when the copy runs. By then `CopySet` has taken over the frame of the
    // source, so the mirroring happens inside the source's area and not the old one.
    CopySet(source, [&](CFlaxMgr& flax, int i) { flax.SetFlaxMgr(flip, m_rcArea, source->FlaxAt(i)); });
}

void CFlaxMgrs::SetFlaxMgrs(int flip) {
    for (auto& [key, flax] : *this) flax->SetFlaxMgr(flip, m_rcArea);
}

template <class Copy>
void CFlaxMgrs::CopySet(CFlaxMgrs const* source, Copy copy) {
    // Copying onto itself would delete the source before it is read. With a null source the set
    // stays as it was.
    if (!source || source == this) return;
    m_rcArea = source->GetArea();
    m_ptSize = source->GetSize();
    m_nEdge = source->GetEdge();
    // The old animations go only after the frame is taken over. Selection and playing flag aren't
    // copied, and the copies are keyed by their own ids.
    DelFlaxMgrs();
    for (int i = 0; i < source->TotalFlaxMgrs(); ++i) {
        if (CFlaxMgr* const flax = AddKeyedByID(*this)) copy(*flax, i);
    }
}

// Selection, state and types

int CFlaxMgrs::GetSelectID() const {
    CFlaxMgr const* const flax = FlaxAt(m_nSelect);
    return flax ? flax->ID() : 0;
}

void CFlaxMgrs::SetNonEnable(int index, bool on) {
    if (CFlaxMgr* const flax = FlaxAt(index)) flax->SetNonEnable(on);
}

void CFlaxMgrs::SetNonShow(int index, bool on) {
    if (CFlaxMgr* const flax = FlaxAt(index)) flax->SetNonShow(on);
}

// As 0 marks an untyped animation, a search for 0 finds the first of those.
int CFlaxMgrs::FindType(int type) const {
    auto const found = std::ranges::find_if(*this, [type](auto const& entry) { return entry.second->Type() == type; });
    return found == end() ? -1 : static_cast<int>(found - begin());
}

void CFlaxMgrs::MakeType(int wanted, int kinds, int keep, CTVector<int> const* except) {
    constexpr int kNone = -1;
    UnusedTypes unused(kinds);
    unused.Exclude(except);
    // When another animation already has the wanted type, nobody gets it and all types are drawn.
    // Passing -1 has the same effect, since it equals `kNone`.
    if (unused.ExcludeHeld(*this, wanted, keep)) wanted = kNone;

    for (auto& [key, flax] : *this) {
        if (flax->Type() != 0) continue;
        flax->Type(wanted == kNone ? unused.Draw() : wanted);
        // Used up by the first untyped animation. With types 2, 0, 0 and 3 wanted, the second
        // animation gets 3 and the third a drawn type.
        wanted = kNone;
    }
}

// Works in two passes, because a held type may sit behind an untyped animation and must be known
// before anything is handed out. With types 0, 2, 0 and a list of 2, 5, the first pass leaves 5;
// the first animation gets it and the third draws. The caller's list is used up on the way.
void CFlaxMgrs::MakeType(CTVector<int>* wanted, int kinds) {
    if (!wanted) return;
    UnusedTypes unused(kinds);
    for (auto const& [key, flax] : *this) {
        unused.Exclude(flax->Type());
        wanted->FindBeginDelVector(flax->Type());
    }

    for (auto& [key, flax] : *this) {
        if (flax->Type() != 0) continue;
        int type = 0;
        if (wanted->GetBeginVector(type)) {
            wanted->DelBeginVector();
            // Keeps later draws from repeating a type that came from the list.
            unused.Exclude(type);
        } else {
            type = unused.Draw();
        }
        flax->Type(type);
    }
}

// Transforms and moves

void CFlaxMgrs::SetMatrix(CMatrix const* parent) {
    for (auto& [key, flax] : *this) flax->MakeMatrixVertex(parent);
}

void CFlaxMgrs::SetAffine(CAffine const* parent) {
    for (auto& [key, flax] : *this) flax->MakeAffineVertex(parent);
}

void CFlaxMgrs::SetBaseFlaxMgr(CFlaxMgr const* parent) {
    SetMatrix(parent ? &parent->m_cMatrix : nullptr);
    SetAffine(parent ? &parent->m_cAffine : nullptr);
}

void CFlaxMgrs::FlaxResetVec() {
    for (auto& [key, flax] : *this) flax->FlaxResetVec();
}

void CFlaxMgrs::AddMovePos(CFPoint way) {
    for (auto& [key, flax] : *this) flax->AddMovePos(way);
}

// Touches

template <class Test>
int CFlaxMgrs::SelectWhere(Test isHit) {
    // Reset before the search, so a touch that hits nothing also drops the earlier selection.
    m_nSelect = -1;
    m_vSelect.DelVector();
    for (int i = 0; i < TotalVector(); ++i) {
        CFlaxMgr const& flax = *FlaxAt(i);
        if (flax.IsNonEnable() || !isHit(flax)) continue;
        m_vSelect.AddVector(i);
        // `SetSelect` is virtual, so the result is read back from `m_nSelect` and not taken from
        // `i`. Where animations overlap, the lower index wins.
        SetSelect(i);
        break;
    }
    return m_nSelect;
}

int CFlaxMgrs::Touch(CFPoint point) {
    return SelectWhere([point](CFlaxMgr const& flax) { return flax.Touch(point); });
}

int CFlaxMgrs::TouchVec(CFPoint point) {
    return SelectWhere([point](CFlaxMgr const& flax) { return flax.TouchVec(point); });
}

bool CFlaxMgrs::TouchSelect(CFPoint point) const {
    CFlaxMgr const* const flax = FlaxAt(m_nSelect);
    return flax && flax->Touch(point);
}

bool CFlaxMgrs::TouchSelectVec(CFPoint point) const {
    CFlaxMgr const* const flax = FlaxAt(m_nSelect);
    return flax && flax->TouchVec(point);
}

// Playing

template <class Start>
bool CFlaxMgrs::StartAll(Start start) {
    bool any = false;
    // `|=` and not `||`, which would skip the remaining animations after the first that starts.
    for (auto& [key, flax] : *this) any |= start(*flax);
    return any;
}

bool CFlaxMgrs::Play(double time, int mode, int moveAct) {
    return StartAll([=](CFlaxMgr& flax) { return flax.Play(time, mode, moveAct); });
}

bool CFlaxMgrs::PlayFrame(bool inverse, bool loop) {
    return StartAll([=](CFlaxMgr& flax) { return flax.PlayFrame(inverse, loop); });
}

bool CFlaxMgrs::PlayRate(bool inverse, bool loop) {
    return StartAll([=](CFlaxMgr& flax) { return flax.PlayRate(inverse, loop); });
}

bool CFlaxMgrs::PlayFactor(bool inverse, bool loop) {
    return StartAll([=](CFlaxMgr& flax) { return flax.PlayFactor(inverse, loop); });
}

void CFlaxMgrs::Stop() {
    for (auto& [key, flax] : *this) flax->Stop();
}

bool CFlaxMgrs::Update(double dt) {
    m_bPlaying = false;
    // The test itself does the stepping, so it must run once for each animation. `IsPlay` is read
    // inside it, while the animation still exists.
    SweepEnded(*this, /*remove=*/true, [&](int index) {
        CFlaxMgr& flax = *FlaxAt(index);
        int const status = flax.Update(dt, /*loop=*/false);
        if (flax.IsPlay()) m_bPlaying = true;
        return (status & MOVEEND_DELETE) != 0;
    });
    return m_bPlaying;
}

int CFlaxMgrs::UpdateSelect(double dt) {
    CFlaxMgr* const flax = FlaxAt(m_nSelect);
    if (!flax) return 0;
    int const status = flax->Update(dt, /*loop=*/false);
    // The status of the very step that ends the play is therefore not passed on. `m_bPlaying`
    // isn't touched here.
    return flax->IsPlay() ? status : 0;
}

// Counts afresh and stores the answer, because starts and stops don't touch the flag themselves.
bool CFlaxMgrs::IsFlaxMgr() { return m_bPlaying = TotalFlaxMgr() > 0; }

int CFlaxMgrs::TotalFlaxMgr() const {
    return static_cast<int>(std::ranges::count_if(*this, [](auto const& entry) { return entry.second->IsPlay(); }));
}

void CFlaxMgrs::ClearFlaxMgr() {
    for (auto& [key, flax] : *this) flax->ClearFlaxMgr();
    // Only the flag goes down here; the next `Update` or `IsFlaxMgr` works it out again from the
    // players.
    m_bPlaying = false;
}

double CFlaxMgrs::MaxRunFlaxTime() const {
    double longest = 0;
    for (auto const& [key, flax] : *this) longest = std::max(longest, flax->RestRunFlaxTime());
    return longest;
}

// The row

CFlaxMgr* CFlaxMgrs::AppendToRow(CFPoint corner) {
    CFlaxMgr* const flax = AddKeyedByID(*this);
    // `corner` is the top left: a corner of (10, 20) and a size of 30 by 40 give an area from (10,
    // 20) to (40, 60). A null result tells the row that no piece was added.
    if (flax) flax->SetArea(corner, m_ptSize, LRTB_LEFT | LRTB_TOP);
    return flax;
}

void CFlaxMgrs::MakeArea(CFPoint entry, CFPoint gap) {
    DelFlaxMgrs();
    tagAreaRow const row(m_rcArea, m_ptSize, entry, m_nEdge);
    row.Lay(row.Step(m_ptSize, gap), [this](CFPoint corner) { return AppendToRow(corner) != nullptr; });
}

void CFlaxMgrs::MakeArea(CFRect area, CFPoint size, int edge, CFPoint entry, CFPoint gap) {
    // The frame has to be stored first, since the call below builds its row from these fields.
    m_rcArea = area;
    m_ptSize = size;
    m_nEdge = edge;
    MakeArea(entry, gap);
}

CFPoint CFlaxMgrs::Update(double dt, CFPoint velocity) {
    if (dt == 0 || velocity.IsClear() || !m_rcArea.IsUsable()) return {};
    CFPoint const step = CFPosInfo::VelocityFromEdge(velocity, m_nEdge) * dt;
    // Only the move positions change; the stored areas stay behind until `CheckOverArea` settles
    // them. A speed of 100 over 0.5 seconds makes a step of 50.
    AddMovePos(step);
    return step;
}

CFPoint CFlaxMgrs::Update(double dt, CFPoint velocity, CFPoint gap) {
    CFPoint const step = Update(dt, velocity);
    // Runs after a zero step too, so a resting row is still cleared and filled up.
    CheckOverArea(gap);
    return step;
}

bool CFlaxMgrs::CheckOverArea(CFPoint gap) {
    if (!m_rcArea.IsUsable()) return false;
    // Must come first: the tests below read the stored areas, which don't yet contain the scrolled
    // distance.
    for (auto& [key, flax] : *this) SettleMove(*flax);

    // Read before the deleting: the row goes on from its last piece even when that has left too.
    tagAreaRow const row(m_rcArea, m_ptSize, {}, m_nEdge);
    CFPoint const step = row.Step(m_ptSize, gap);
    CFPoint const last = empty() ? row.start : back().second->TopLeft();
    SweepEnded(*this, /*remove=*/true,
               [&](int index) { return row.HasLeft(m_rcArea, *FlaxAt(index)->GetRect(), step); });
    return row.Refill(last, step, [this](CFPoint corner) { return AppendToRow(corner) != nullptr; }) > 0;
}

// Other layouts

void CFlaxMgrs::MakeArea(int /*unused*/, int count, CFPoint origin, CFPoint step, CFPoint scale) {
    DelFlaxMgrs();
    for (int i = 0; i < count; ++i) {
        CFlaxMgr* flax = nullptr;
        if (AddFlaxMgrs(&flax) < 0) continue;
        // With an origin of (10, 0) and a step of (50, 0), the animation at index 2 starts at
        // (110, 0). These animations keep the key 0, and a count of 0 or less leaves the set
        // empty.
        flax->SetArea(CFRect(origin + step * i, m_ptSize));
        flax->SetScale(scale);
    }
}

void CFlaxMgrs::ResetPosArea(double time, CFPoint origin, CFPoint step, bool play) {
    for (int i = 0; i < TotalVector(); ++i) {
        CFlaxMgr& flax = *FlaxAt(i);
        CFPoint const target = origin + step * i;
        // Drops the earlier keys, so that the new move isn't added to an unfinished one.
        flax.ClearFlaxMgr();
        if (time == 0) {
            flax.MoveFlax(target, /*absolute=*/true);
            continue;
        }
        // The key holds a way, not a place: from (60, 0) to (110, 0) it is (50, 0). An animation
        // already in place gets no key and isn't started.
        CFPoint const way = target - flax.Area().TopLeft();
        if (way.IsClear()) continue;
        flax.AddFlaxMgrPos(time, way);
        if (play) flax.Play(0, 0, 0);
    }
}

/// A part of a frame: its column, its row (0 for the whole of the area) and the size of its picture.
struct CFlaxMgrs::Piece {
    // Both hold LRTB bits, and 0 takes the whole width here just as it takes the whole height for
    // the row.
    int column;
    int row;
    CFPoint picture;
};

bool CFlaxMgrs::MakePieces(CFRect area, CFPoint end, CFPoint box, std::initializer_list<Piece> pieces) {
    m_rcArea = area;
    DelFlaxMgrs();
    for (Piece const& piece : pieces) {
        CFlaxMgr* const flax = AddKeyedByID(*this);
        if (!flax) continue;
        CFRect const column = area.ThreePiece(piece.column, end);
        CFRect const row = area.ThreePiece(piece.row, end);
        // The piece is where its column and its row cross: left and right come from the one, top
        // and bottom from the other.
        CFRect const rect(column.left, row.top, column.right, row.bottom);
        flax->SetArea(rect.Center(), box, LRTB_CENTER);
        // The scale is the target size over the picture's size, so 80 by 10 from a picture of 20
        // by 10 gives 4 and 1. Neither side of a picture may be 0. The anchor in the middle lets
        // the piece grow evenly around the centre set above.
        flax->SetFlaxAlpha(CFPoint(), rect.Size() / piece.picture, 0, kOpaqueAlpha, {0.5f, 0.5f}, CFPoint(), 0);
    }
    return true;
}

namespace {

// The centre bit together with a bit of the axis asks for the part between the two ends.
constexpr int kMiddleColumn = LRTB_LEFT | LRTB_CENTER;
constexpr int kMiddleRow = LRTB_TOP | LRTB_CENTER;

}  // namespace

// Row 0 gives all three pieces the full height, so the ends are stretched upright as well when the
// area is taller than their picture.
bool CFlaxMgrs::MakeThreePieceLR(CFRect area, CFPoint endPicture, CFPoint middlePicture) {
    return MakePieces(area, endPicture, middlePicture,
                      {{kMiddleColumn, 0, middlePicture}, {LRTB_LEFT, 0, endPicture}, {LRTB_RIGHT, 0, endPicture}});
}

bool CFlaxMgrs::MakeThreePieceTB(CFRect area, CFPoint endPicture, CFPoint middlePicture) {
    return MakePieces(area, endPicture, middlePicture,
                      {{0, kMiddleRow, middlePicture}, {0, LRTB_TOP, endPicture}, {0, LRTB_BOTTOM, endPicture}});
}

bool CFlaxMgrs::MakeNinePiece(CFRect area, CFPoint cornerPicture, CFPoint topBottomPicture, CFPoint leftRightPicture,
                              CFPoint centrePicture) {
    // The corner picture also sets the thickness of the borders, its width for the side columns
    // and its height for the top and bottom rows.
    return MakePieces(area, cornerPicture, centrePicture,
                      {{kMiddleColumn, kMiddleRow, centrePicture},
                       {LRTB_LEFT, kMiddleRow, leftRightPicture},
                       {LRTB_RIGHT, kMiddleRow, leftRightPicture},
                       {kMiddleColumn, LRTB_TOP, topBottomPicture},
                       {kMiddleColumn, LRTB_BOTTOM, topBottomPicture},
                       {LRTB_LEFT, LRTB_TOP, cornerPicture},
                       {LRTB_LEFT, LRTB_BOTTOM, cornerPicture},
                       {LRTB_RIGHT, LRTB_TOP, cornerPicture},
                       {LRTB_RIGHT, LRTB_BOTTOM, cornerPicture}});
}

// The result is stored, so later rows and mirrorings work inside these bounds.
CFRect CFlaxMgrs::Areas() { return m_rcArea = BoundsOf(*this, RectOf); }

void CFlaxMgrs::GetAreas(CTVector<CFRect>* list) const { AppendUsable(*this, RectOf, list); }

// View records

CFRect CFlaxMgrs::GetObjectView(int index, tagObjectView* view, tagVector3* vertices) const {
    CFlaxMgr* const flax = FlaxAt(index);
    return flax ? flax->GetObjectView(view, vertices) : CFRect();
}

int CFlaxMgrs::MakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const {
    return PublishViews(*this, group, Publish::Replace, reverse);
}

int CFlaxMgrs::AddMakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const {
    return PublishViews(*this, group, Publish::Append, reverse);
}

int CFlaxMgrs::AddMakeObjectViewMgr(int at, CObjectViewMgr* group, bool reverse) const {
    if (!group || at < 0) return AddMakeObjectViewMgr(group, reverse);
    tagObjectView* last = nullptr;
    // Asking for the last record needed appends all that are missing before it: with `at` 2 and
    // three animations that is index 4, and records 2 to 4 get filled.
    group->AddOverObjectViewMgr(at + TotalVector() - 1, &last);
    return FillViews(*this, *group, at, reverse);
}

int CFlaxMgrs::MakeObjectViewMgr(CObjectViewMgr* still, CObjectViewMgr* playing) const {
    return PublishByPlay(*this, still, playing);
}

bool CFlaxMgrs::AddSelectMakeObjectViewMgr(CObjectViewMgr* group) const {
    // The index one past the end makes `AddOverObjectViewMgr` append exactly one record.
    return group && AddSelectMakeObjectViewMgr(group->TotalObjectViewMgr(), group);
}

bool CFlaxMgrs::AddSelectMakeObjectViewMgr(int at, CObjectViewMgr* group) const {
    // The two forms call each other, but the other one passes a count, which is never -1, so this
    // ends after one turn.
    if (at == -1) return AddSelectMakeObjectViewMgr(group);
    tagObjectView* view = nullptr;
    if (!group || !group->AddOverObjectViewMgr(at, &view)) return false;
    // Without a selection this leaves the record as it is, and the result is still true.
    GetObjectView(m_nSelect, view, nullptr);
    return true;
}
