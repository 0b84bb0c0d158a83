#pragma once

#include <utility>

#include "Library/Base/Lists/PairPVector.h"

/// The widgets that a set or a row has made and owns, keyed by their base ids. Calls may remove members meanwhile.
template <class Member>
class CTWidgetMembers : public CTPairPVector<unsigned, Member> {
public:
    /// Makes one under `parent`. Its index, or -1; `out` may be null.
    template <class Parent>
    int AddUnder(Parent* parent, Member** out) {
        Member* member = nullptr;
        int const index = this->AddVector(&member);
        if (index < 0) return index;
        member->SetParent(parent);
        this->ChangeID(index, member->GetBaseID());
        if (out) *out = member;
        return index;
    }

    /// Null for a bad index.
    Member* At(int index) const { return this->IsUsableArray(index) ? (*this)[index].second.get() : nullptr; }
    template <class Call>
    void Each(Call call) const {
        for (int i = 0; Member* const member = At(i); ++i) call(*member);
    }
    template <class Question>
    bool Any(Question question) const {
        for (int i = 0; Member* const member = At(i); ++i) {
            if (question(*member)) return true;
        }
        return false;
    }

    /// Empties the list. `leave` takes each member off the screen, which ends those that are nodes with a parent. The
    /// others are deleted, or else left to whoever holds them.
    template <class Leave>
    void RemoveAll(bool deletes, Leave leave) {
        for (auto& [id, member] : std::exchange(*this, {})) {
            bool ends = false;
            if constexpr (requires { member->parent(); }) ends = member->parent() != nullptr;
            leave(*member);
            if (ends || !deletes) static_cast<void>(member.release());
        }
    }
};
