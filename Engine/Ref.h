#pragma once

#include <memory>
#include <utility>

namespace engine {

/// Base of everything that is shared by counted references. `new` gives the first reference; the object dies with the
/// last. `delete` is legal as long as there is only one.
class Ref {
public:
    Ref() = default;
    Ref(Ref const&) = delete;
    Ref& operator=(Ref const&) = delete;
    virtual ~Ref();

    void retain() { ++m_references; }
    void release() {
        if (--m_references == 0) destroy();
    }
    /// Gives one reference up at the end of the frame.
    void releaseLater();
    int references() const { return m_references; }

    /// Carries out the waiting `releaseLater` calls. The director does so after every frame.
    static void releaseDeferred();

private:
    template <class T>
    friend class Weak;

    void destroy();
    std::shared_ptr<bool const> aliveFlag();

    int m_references = 1;
    std::shared_ptr<bool> m_alive;  ///< Made for the first `Weak`.
};

/// A new object that lives to the end of the frame, unless it is added to a parent, held or retained by then.
template <class T, class... Args>
T* make(Args&&... args) {
    T* const object = new T(std::forward<Args>(args)...);
    object->releaseLater();
    return object;
}

/// A pointer that holds a reference of its own: `Held<Sprite> light = make<Sprite>();`.
template <class T>
class Held {
public:
    Held() = default;
    Held(T* object) : m_object(object) {
        if (m_object) m_object->retain();
    }
    Held(Held const& other) : Held(other.m_object) {}
    Held(Held&& other) noexcept : m_object(std::exchange(other.m_object, nullptr)) {}
    Held& operator=(Held other) noexcept {
        std::swap(m_object, other.m_object);
        return *this;
    }
    ~Held() {
        if (m_object) m_object->release();
    }

    /// Takes over the reference that `new` gave.
    static Held adopt(T* object) {
        Held held;
        held.m_object = object;
        return held;
    }

    T* get() const { return m_object; }
    T* operator->() const { return m_object; }
    operator T*() const { return m_object; }

private:
    T* m_object = nullptr;
};

/// A new object whose only reference is the one returned.
template <class T, class... Args>
Held<T> makeHeld(Args&&... args) {
    return Held<T>::adopt(new T(std::forward<Args>(args)...));
}

/// A pointer that keeps nothing alive, and turns null when its object dies.
template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* object) : m_object(object), m_alive(object ? object->aliveFlag() : nullptr) {}

    T* get() const { return m_alive && *m_alive ? m_object : nullptr; }

private:
    T* m_object = nullptr;
    std::shared_ptr<bool const> m_alive;
};

}  // namespace engine
