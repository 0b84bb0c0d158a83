#pragma once

#include <cstddef>
#include <functional>
#include <type_traits>
#include <vector>

class CObject_Base;

/// A pass over objects. Handlers that run in one may do what they like with any object: what they delete by
/// `CObject_Base::DeleteObject` leaves its container at once, but dies only when the outermost pass is over.
///
/// All walks over lists of objects are passes:
///
///     CObject_Pass::Forward(*this, [&](CObject_Base& child) { child.OnStart(); });
///     return CObject_Pass::AskBackward(m_keys, [&](CObject_Base& child) { return child.OnKey(a, b); });
///
/// An object on its own is a pass in any function that still needs something after it has sent a message or called a
/// handler:
///
///     CObject_Pass const pass;
///     SendBaseMessage(OBJECT_MESSAGE_UP, value);
///     m_cTouchEvent.ClearTouchEvent(this);
class CObject_Pass {
public:
    CObject_Pass() : CObject_Pass(nullptr) {}
    ~CObject_Pass();
    CObject_Pass(CObject_Pass const&) = delete;
    CObject_Pass& operator=(CObject_Pass const&) = delete;

    // Call `call(object)` for each object that is in the keyed list now, and still is when its turn comes. A call that
    // answers true ends the walk; they answer whether one did. The list may change and be walked meanwhile; no list
    // cursor moves, and nothing is allocated once the longest walk has been made.

    template <class List, class Call>
    static bool Forward(List const& list, Call call) {
        return Walk(list, false, call);
    }
    template <class List, class Call>
    static bool Backward(List const& list, Call call) {
        return Walk(list, true, call);
    }

    // The same until one answers with bit 1. They return that answer, or 0.

    template <class List, class Question>
    static int AskForward(List const& list, Question question) {
        return Ask(list, false, question);
    }
    template <class List, class Question>
    static int AskBackward(List const& list, Question question) {
        return Ask(list, true, question);
    }

    /// Takes an object out of the running walks over a list, or over any for null.
    static void Skip(CObject_Base const* object, void const* list);

private:
    friend CObject_Base;
    explicit CObject_Pass(void const* list);
    /// Deletes it, or has the outermost pass do so.
    static void Delete(CObject_Base* object);

    template <class List, class Question>
    static int Ask(List const& list, bool backward, Question& question) {
        int answer = 0;
        auto const ask = [&](auto& object) { return ((answer = question(object)) & 1) != 0; };
        return Walk(list, backward, ask) ? answer : 0;
    }

    template <class List, class Call>
    static bool Walk(List const& list, bool backward, Call& call) {
        using Object = std::remove_reference_t<decltype(*list.front().second)>;
        CObject_Pass const pass(&list);
        for (auto const& entry : list) pass.m_row.push_back(&*entry.second);
        std::size_t const count = pass.m_row.size() - pass.m_first;
        for (std::size_t i = 0; i < count; ++i) {
            CObject_Base* const object = pass.m_row[pass.m_first + (backward ? count - 1 - i : i)];
            if (!object) continue;
            if constexpr (std::is_void_v<std::invoke_result_t<Call&, Object&>>) {
                std::invoke(call, static_cast<Object&>(*object));
            } else if (std::invoke(call, static_cast<Object&>(*object))) {
                return true;
            }
        }
        return false;
    }

    std::vector<CObject_Base*>& m_row;  ///< The objects of all running walks, one walk after another.
    std::size_t const m_first;          ///< Where this one's begin.
    void const* const m_list;
    CObject_Pass* const m_outer;
};
