#pragma once

/// A counting generator: each call returns the next value, from `start` on.
template <class T>
struct tagGen {
    T value;

    explicit tagGen(T start) : value(start) {}
    T operator()() { return value++; }
};
