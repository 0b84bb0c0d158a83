#pragma once

#include <functional>
#include <type_traits>

#include "Engine/Ref.h"

namespace engine {

/// What the engine calls back: nothing, any function, or a member function as `{this, &Popup::Close}`.
///
/// A target with counted references is not kept alive, so no ring arises. It is held while the call runs, and once it
/// has died the call is left out.
template <class... Args>
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <class Function>
    requires(!std::is_same_v<Function, Callback> && std::is_invocable_v<Function&, Args...>) Callback(Function function)
        : m_function(std::move(function)) {}

    template <class Target, class Method>
    requires std::is_invocable_v<Method, Target*, Args...> Callback(Target* target, Method method) {
        if (!target) return;
        m_function = [target, method](Args... args) { std::invoke(method, target, args...); };
        if constexpr (std::is_base_of_v<Ref, Target>) {
            m_target = target;
            m_hasTarget = true;
        }
    }

    /// The living target with counted references, if there is one.
    Ref* target() const { return m_target.get(); }

    /// Is there anything left to call?
    explicit operator bool() const { return m_function && (!m_hasTarget || target()); }

    void operator()(Args... args) const {
        if (!*this) return;
        Held<Ref> const held = target();
        auto const function = m_function;  // The call may replace or destroy this very callback.
        function(args...);
    }

private:
    std::function<void(Args...)> m_function;
    Weak<Ref> m_target;
    bool m_hasTarget = false;
};

}  // namespace engine
