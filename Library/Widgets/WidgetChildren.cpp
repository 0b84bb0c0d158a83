/*
 * Files each child in one list of all and in a list for every role its info bits name, so that a
 * pass over the children visits just those concerned. Adding, removing and reordering must keep
 * these lists in step. Touches run through the layers from the last to the first, against the
 * order of drawing, and front children are asked before the others. A child that answers with the
 * hover bit moves to the end of its lists, and so is drawn later and asked sooner.
 */
#include "Library/Widgets/WidgetChildren.h"

#include <utility>

namespace {

struct tagRole {
    int info;
    bool isLayered;  ///< By the order given; all others have one line.
};

/// By `CWidgetChildren::Role`.
constexpr tagRole kRoleTable[] = {{OBJECTINFO_DRAW, true},     {OBJECTINFO_TOUCH, true},  {OBJECTINFO_FRONT, false},
                                  {OBJECTINFO_PROCESS, false}, {OBJECTINFO_TIMER, false}, {OBJECTINFO_KEY, false}};

}  // namespace

int CWidgetChildren::Add(int order, CWidget* child) {
    if (m_all.FindBeginVector(child->GetBaseID()) >= 0) return -1;
    for (int role = 0; role < kRoles; ++role) {
        auto const [info, isLayered] = kRoleTable[role];
        if (child->IsObjectInfo(info)) m_roles[role].AddOverVector(isLayered ? order : 0, child);
    }
    return m_all.AddVector(child->GetBaseID(), child);
}

void CWidgetChildren::RemoveRoles(int info, CWidget* child) {
    for (int role = 0; role < kRoles; ++role) {
        if (info & kRoleTable[role].info) m_roles[role].FindBeginDelVector(child);
    }
    // Otherwise the capture would keep pointing at a child that has left the front.
    if (info & OBJECTINFO_FRONT && m_front.Captured() == child) m_front.Release();
}

// Leaves the role lists alone: `RemoveRoles` has to clear those, or they keep the pointer.
int CWidgetChildren::Forget(CWidget* child) {
    int const index = IndexOf(child);
    m_all.DelVector(index);
    return index;
}

CWidgetChildren::List CWidgetChildren::TakeAll() {
    m_front.Release();
    for (Lines& lines : m_roles) lines.DelVector();
    // The caller gets the children while this object is already empty.
    return std::exchange(m_all, {});
}

bool CWidgetChildren::MoveBegin(CWidget* child) {
    for (Lines& lines : m_roles) {
        auto const at = lines.FindBeginVector(child);
        lines.MoveBeginVector(at.line, at.col);
    }
    return m_all.MoveBeginVector(IndexOf(child));
}

bool CWidgetChildren::MoveEnd(CWidget* child) {
    for (Lines& lines : m_roles) {
        auto const at = lines.FindBeginVector(child);
        lines.MoveEndVector(at.line, at.col);
    }
    return m_all.MoveEndVector(IndexOf(child));
}

bool CWidgetChildren::Swap(CWidget* a, CWidget* b) {
    for (Lines& lines : m_roles) {
        // Both places are looked up before the swap changes them.
        auto const atA = lines.FindBeginVector(a), atB = lines.FindBeginVector(b);
        lines.SwapVector(atA.line, atA.col, atB.line, atB.col);
    }
    return m_all.SwapVector(IndexOf(a), IndexOf(b));
}

bool CWidgetChildren::Move(CWidget* to, CWidget* moved) {
    for (Lines& lines : m_roles) {
        auto const target = lines.FindBeginVector(to), from = lines.FindBeginVector(moved);
        lines.MoveVector(target.line, target.col, from.line, from.col);
    }
    return m_all.MoveVector(IndexOf(to), IndexOf(moved));
}

bool CWidgetChildren::IsMove(int kind) const {
    CWidget* child = nullptr;
    for (int i = 0; m_all.GetVector(i, child); ++i) {
        if (child->IsMove(kind)) return true;
    }
    return false;
}

void CWidgetChildren::Enable(bool on) {
    if (!on) m_front.Release();  // It may not hear of the finger's end.
    Each([on](CWidget& child) {
        if (!child.IsObjectInfo(OBJECTINFO_OWNENABLE)) child.Enable(on);
    });
}

void CWidgetChildren::Show(bool on) {
    Each([on](CWidget& child) {
        if (!child.IsObjectInfo(OBJECTINFO_OWNSHOW)) child.Show(on);
    });
}

CWidgetChildren::Answer CWidgetChildren::GiveTouch(tagWidgetTouch const& touch) {
    // A child that was asked may be gone, so from there on it is only a value to look for.
    CWidget* child = nullptr;
    bool isModal = false;
    for (int i = CountIn(kFront, 0); i-- > 0;) {
        // The list may shrink while a child acts, so the index is checked again at each step.
        if (!m_roles[kFront].GetVector(0, i, child) || !child->IsEnable()) continue;
        if (m_front.BeginCapture(child, touch) & TOUCHEVENT_HOVER) {
            int const event = touch.WithoutID().GiveTo(*child);
            MoveEnd(child);
            return {event | TOUCHEVENT_TAKEN, true};
        }
        // One enabled front child is enough: a press that misses it is answered as taken, and the
        // children behind aren't asked.
        isModal = true;
    }
    if (!m_roles[kFront].IsEmpty() && m_front.EndCapture(touch) != 0 && m_front.Captured()) MoveEnd(m_front.Captured());
    if (isModal) return {TOUCHEVENT_TAKEN, true};

    int event = 0;
    for (int order = m_roles[kTouch].TotalVector(); order-- > 0;) {
        for (int i = CountIn(kTouch, order); i-- > 0;) {
            if (!m_roles[kTouch].GetVector(order, i, child) || !child->IsEnable()) continue;
            event = touch.GiveTo(*child);
            if (event & TOUCHEVENT_HOVER) {
                MoveEnd(child);
                return {event | TOUCHEVENT_TAKEN, true};
            }
            // Taken without hovering ends the search too, but leaves the order as it was.
            if (event & TOUCHEVENT_TAKEN) return {event, false};
        }
    }
    // Nobody took it: these are the bits of the child asked last, or 0 if none was.
    return {event, false};
}

int CWidgetChildren::Process(double dt) {
    int result = 0;
    CWidget* child = nullptr;
    for (int i = 0; m_roles[kProcess].GetVector(0, i, child); ++i) {
        if (child->IsShow()) result = child->OnProcess(dt);
    }
    return result;
}

int CWidgetChildren::Draw(CFRect clip) {
    CTVector<CWidget*> last;
    int result = 0;
    CWidget* child = nullptr;
    for (int order = 0; order < m_roles[kDraw].TotalVector(); ++order) {
        for (int i = 0; m_roles[kDraw].GetVector(order, i, child); ++i) {
            // Read at each pass, so a child can stop drawing without leaving its list.
            bool const draws = child->IsObjectInfo(OBJECTINFO_DRAW) && !child->IsObjectInfo(OBJECTINFO_NODRAW);
            if (!draws || !child->IsShow()) continue;
            // A moving child with this bit waits, to be drawn over all layers.
            if (child->IsObjectInfo(OBJECTINFO_DRAWLAST) && child->IsMove(-1)) {
                last.AddVector(child);
                continue;
            }
            result = child->OnDraw(clip);
            // Ends the whole pass, the waiting children included.
            if (result & TOUCHEVENT_TAKEN) return result;
        }
    }
    for (CWidget* const moving : last) moving->OnDraw(clip);
    return result;
}
