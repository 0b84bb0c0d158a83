/*
 * Carries a rectangle along with a gliding point and writes its state into view records. Each
 * value that arrives through `SetValue` rebuilds the rectangle from the stored size and anchor,
 * and both `GetObjectView` overloads end in `FillView`.
 */
#include "Library/Motion/Areas/Moves.h"

#include "Library/Base/Alpha.h"
#include "Library/View/Records/ObjectView.h"

CMoves& CMoves::operator=(CMoves const& other) {
    SetType(other.GetType());
    return *this;
}

CMoves& CMoves::operator=(tagType const& word) {
    SetType(word.GetType());
    return *this;
}

void CMoves::CreateMoves(double delay, double seconds, CFPoint from, CFPoint to, CFPoint size, int anchor) {
    // Anchor and size are stored before the glide is set up, because `SetValue` builds the
    // rectangle from them.
    m_nAnchor = anchor;
    m_ptSize = size;
    SetDelay(delay);
    SetValueProcess(seconds, from, to);
}

void CMoves::SetValue(CFPoint value) {
    CTValueProcess::SetValue(value);
    m_rcArea = CFRect(value, m_ptSize, m_nAnchor);
}

CFRect CMoves::GetObjectView(tagObjectView* view) const {
    if (!view) return {};
    view->m_bVisible = true;
    return FillView(*view, m_rcArea);
}

CFRect CMoves::GetObjectView(tagObjectView* view, CFPoint size, int anchor) const {
    return view ? FillView(*view, CFRect(TCur(), size, anchor)) : CFRect();
}

CFRect CMoves::FillView(tagObjectView& view, CFRect area) const {
    view.SetType(GetType());
    view.m_bImageChange = IsDiffPrevType();
    view.m_ptPos = area.TopLeft();
    view.m_nState = IsPlay();
    // Comes after the caller's own choice of visibility, so type 0 hides the record in either
    // overload.
    if (Type() == 0) view.m_bVisible = false;
    if (IsDelay()) {
        tagViewColor color = view.GetColor();
        // Only a running delay touches the alpha: at a rate of 0.5 it is half of `kOpaqueAlpha`,
        // rounded down.
        color.alpha = static_cast<std::uint8_t>(RateDelay() * kOpaqueAlpha);
        view.SetColor(color);
    }
    return area;
}
