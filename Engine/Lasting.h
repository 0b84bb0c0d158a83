#pragma once

namespace engine {

/// The one `T` of the process, made on first use and never destroyed: static objects of the library may call the engine
/// before `main` and after it, in any order. The type is the key: whoever wants an object of its own gives it a type of
/// its own.
template <class T>
T& lasting() {
    static T* const object = new T;
    return *object;
}

}  // namespace engine
