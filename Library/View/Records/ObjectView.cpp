/*
 * Keeps the records that describe what is to be shown, in groups and lists of groups. Views are
 * matched to these by index, so resizing works at the end of a list and leaves earlier entries in
 * place. Asking for the count that a list already has takes the create path instead. Sorting goes
 * through integer keys made from the centres of the records' areas.
 */
#include "Library/View/Records/ObjectView.h"

#include <bit>
#include <limits>

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Saturate.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// Deletes or appends at the end of a list of records or of groups. True when it then has `count` entries.
template <class Element, class List>
bool Resize(List& list, int count) {
    // From 5 entries to 3, this deletes indices 3 and 4. From 3 to 5, asking for index 4 below
    // appends the two that are lacking.
    if (count < list.TotalVector()) return list.DelVector(count, list.TotalVector() - 1);
    Element* last = nullptr;
    return count > 0 && list.AddOverVector(count - 1, &last);
}

// The factor keeps three decimals in the whole-number key: 12.5 becomes 12500. Centres at or below
// 0 all tie at 0, and the negated test sends NaN there too. Too large a value is capped, as
// converting it would be undefined.
unsigned long long SortKey(float centre) {
    constexpr auto kLargest = std::numeric_limits<unsigned long long>::max();
    float const key = centre * 1000;
    if (!(key > 0)) return 0;
    return key < static_cast<float>(kLargest) ? static_cast<unsigned long long>(key) : kLargest;
}

CFRect AreaAt(CTPairVector<unsigned int, tagObjectView>* records, int index) {
    tagObjectView* record = nullptr;
    return records && records->GetVectorPtr(index, &record) ? record->m_rcArea : CFRect();
}

}  // namespace

void tagView::Clear() { *this = tagView(); }

void tagObjectView::ClearObjectView() {
    tagObjectView cleared;
    cleared.m_rcArea = m_rcArea;
    cleared.m_ptSkew = m_ptSkew;
    *this = cleared;
}

// Takes over everything but the skew and the blend, which stay this record's own.
void tagObjectView::SetObjectView(tagObjectView const& source) {
    CFPoint const skew = m_ptSkew;
    int const blend = m_nBlend;
    *this = source;
    m_ptSkew = skew;
    m_nBlend = blend;
}

CFRect tagObjectView::GetTransformView(tagVector3* corners) const {
    CFPoint scale;
    CFPoint const pos = gtResizeInfo.Transform(scale, m_rcArea, CFPoint(), CFPoint(), false);
    // Computed before the loop, which overwrites `scale`. The four corners, if given, are
    // converted in place.
    CFRect const shown(pos, m_rcArea.Size() * scale);
    for (int i = 0; corners && i < 4; ++i) {
        CFPoint const corner = gtResizeInfo.Transform(scale, CFPoint(corners[i].x, corners[i].y), CFPoint(), false);
        corners[i] = {corner.x, corner.y, 0};
    }
    return shown;
}

// Stores the bits, not the value: 1.0f reads as 1065353216 through the integer. The index isn't
// checked.
float tagObjectView::GetUserFloat(int index) const { return std::bit_cast<float>(m_nUser[index]); }

void tagObjectView::SetUserFloat(int index, float value) { m_nUser[index] = std::bit_cast<int>(value); }

void tagNumberView::Clear() {
    ClearObjectView();
    m_nNumber = 0;
    m_dRate = 0;
}

void tagSlideView::Clear() { *this = tagSlideView(); }

void tagSlideView::SetSlide(int value, int diff, int end, double rate) {
    m_nSlideValue = value;
    m_nSlideDiff = diff;
    m_nSlideEnd = end;
    m_dSlideRate = rate;
}

// From 30 to an end of 100 the difference is 70; without an end it is 0. The rate stays.
void tagSlideView::SetSlide(int value, int end) {
    SetSlide(value, end == kNoEnd ? 0 : SaturatedDifference(end, value), end, m_dSlideRate);
}

bool CObjectViewMgr::CreateObjectViewMgr(int count) { return CreateVector(count); }

bool CObjectViewMgr::MakeObjectViewMgr(int count) {
    return count == TotalVector() ? CreateObjectViewMgr(count) : Resize<tagObjectView>(*this, count);
}

bool CObjectViewMgr::AddMakeObjectViewMgr(int count) {
    return count > 0 && Resize<tagObjectView>(*this, TotalVector() + count);
}

// Only the first matching edge counts, in the order tested here. Records are compared by their
// centres, not by their edges.
void CObjectViewMgr::SortEdge(int edge) {
    // The list's "Descend" puts the smallest key first, its "Ascend" the largest.
    if (edge & LRTB_LEFT) {
        Sort_VectorDescend(GetObjectViewMgrX);
    } else if (edge & LRTB_RIGHT) {
        Sort_VectorAscend(GetObjectViewMgrX);
    } else if (edge & LRTB_TOP) {
        Sort_VectorDescend(GetObjectViewMgrY);
    } else if (edge & LRTB_BOTTOM) {
        Sort_VectorAscend(GetObjectViewMgrY);
    }
}

unsigned long long CObjectViewMgr::GetObjectViewMgrX(CTPairVector* records, int index) {
    return SortKey(AreaAt(records, index).CenterX());
}

unsigned long long CObjectViewMgr::GetObjectViewMgrY(CTPairVector* records, int index) {
    return SortKey(AreaAt(records, index).CenterY());
}

// Reuses the groups that exist, but empties each and resets its key to 0. A count below 1 fails
// and changes nothing.
bool CObjectViewMgrs::CreateObjectViewMgrs(int count) {
    if (count < 1 || !Resize<CObjectViewMgr>(*this, count)) return false;
    for (auto& [key, group] : *this) {
        key = 0;
        group->DelVector();
        group->InitObjectViewMgr();
    }
    return true;
}

bool CObjectViewMgrs::MakeObjectViewMgrs(int count) {
    return count == TotalVector() ? CreateObjectViewMgrs(count) : Resize<CObjectViewMgr>(*this, count);
}
