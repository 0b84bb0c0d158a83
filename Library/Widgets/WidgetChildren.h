#pragma once

#include <array>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/VVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Widgets/Widget.h"

/// The children of a container, filed by the OBJECTINFO_ bits that they had when they were added. It doesn't own them.
///
/// Later children lie in front of earlier ones of the same order, and those of a higher order in front of all below. A
/// touch meets the front-most first, so does a key; drawing and steps go the other way. Any of them may add or remove
/// children meanwhile.
class CWidgetChildren {
public:
    using List = CTPairVector<unsigned, CWidget*>;

    /// `front` is the container's tracker for modal children.
    explicit CWidgetChildren(CWidgetTouch& front) : m_front(front) {}

    /// The child's index, or -1 when it is here already. The order counts for drawing and touches only.
    int Add(int order, CWidget* child);
    /// Takes it out of the roles in `info`, and lets go of its capture if it isn't modal any more.
    void RemoveRoles(int info, CWidget* child);
    /// Its former index, or -1.
    int Forget(CWidget* child);
    /// Forgets all, and hands them over in the order of adding.
    List TakeAll();
    int IndexOf(CWidget* child) const { return m_all.FindTypeBeginVector(child); }

    // Each changes places in every role, and among all. False for one that isn't here.

    bool MoveBegin(CWidget* child);
    bool MoveEnd(CWidget* child);
    bool Swap(CWidget* a, CWidget* b);
    /// To the place of `to`.
    bool Move(CWidget* to, CWidget* moved);

    template <class Call>
    void Each(Call call) const {
        CWidget* child = nullptr;
        for (int i = 0; m_all.GetVector(i, child); ++i) call(*child);
    }
    bool IsMove(int kind) const;
    void Enable(bool on);
    void Show(bool on);

    struct Answer {
        int event = 0;         ///< Of the last child asked.
        bool isFinal = false;  ///< A modal child had it: the container itself sees nothing of the touch.
    };
    Answer GiveTouch(tagWidgetTouch const& touch);
    /// The last child's result; 0 when none is shown.
    int Process(double dt);
    /// The same, but a child that answers TOUCHEVENT_TAKEN ends the drawing.
    int Draw(CFRect clip);

    enum Role { kDraw, kTouch, kFront, kProcess, kTimer, kKey, kRoles };
    /// Asks the enabled children in a role for which only one order counts, until one says yes.
    template <class Question>
    bool AskBackToFront(Role role, Question question) const {
        CWidget* child = nullptr;
        for (int i = 0; m_roles[role].GetVector(0, i, child); ++i) {
            if (child->IsEnable() && question(*child)) return true;
        }
        return false;
    }
    template <class Question>
    bool AskFrontToBack(Role role, Question question) const {
        CWidget* child = nullptr;
        for (int i = CountIn(role, 0); i-- > 0;) {
            if (m_roles[role].GetVector(0, i, child) && child->IsEnable() && question(*child)) return true;
        }
        return false;
    }

private:
    using Lines = CTVVector<CWidget*>;

    int CountIn(Role role, int order) const {
        int count = 0;
        m_roles[role].TotalVector(order, count);
        return count;
    }

    CWidgetTouch& m_front;
    List m_all;
    std::array<Lines, kRoles> m_roles;
};
