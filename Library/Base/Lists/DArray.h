#pragma once

#include <algorithm>
#include <concepts>
#include <memory>
#include <new>
#include <span>
#include <utility>

/// An array that is created at a size and then read and written by index. It never grows, so the address of an
/// element holds until the next creation or deletion. A bad index gives false or 0 and changes nothing.
template <class T>
class CTDArray {
public:
    CTDArray() = default;
    CTDArray(CTDArray const& other) { CreateDArray(&other); }
    CTDArray(CTDArray&& other) noexcept { *this = std::move(other); }
    virtual ~CTDArray() = default;

    CTDArray& operator=(CTDArray const& other) {
        CreateDArray(&other);
        return *this;
    }
    CTDArray& operator=(CTDArray&& other) noexcept {
        m_count = std::exchange(other.m_count, 0);
        m_elements = std::move(other.m_elements);
        return *this;
    }

    void InitTDArray() { DelArray(); }
    void FreeTDArray() { DelArray(); }

    void DelArray() {
        m_elements.reset();
        m_count = 0;
    }

    /// Replaces the elements by `count` value-initialised ones. False for a count below 1.
    bool CreateArray(int count) {
        DelArray();
        m_count = count;
        if (count > 0) m_elements.reset(new (std::nothrow) T[count]());
        return m_elements != nullptr;
    }
    bool CreateArray(int count, T value) {
        if (!CreateArray(count)) return false;
        std::fill_n(m_elements.get(), count, value);
        return true;
    }
    /// Becomes a copy of `other`.
    bool CreateDArray(CTDArray const* other) {
        if (other == this) return m_elements != nullptr;
        if (!other || !CreateArray(other->m_count)) return false;
        SetTType(other);
        return true;
    }

    /// The count last asked for, also when that creation failed: an array is empty at 0 *or less*.
    int GetArray() const { return m_count; }
    bool IsArray(int count) const { return m_count == count; }
    bool IsUsableArray(int index) const { return m_elements && index >= 0 && index < m_count; }

    /// All elements; none without a buffer.
    std::span<T> Elements() { return {m_elements.get(), Size()}; }
    std::span<T const> Elements() const { return {m_elements.get(), Size()}; }

    bool GetTType(int index, T& out) const {
        if (!IsUsableArray(index)) return false;
        out = m_elements[index];
        return true;
    }
    bool GetTTypePtr(int index, T** out) {
        if (!out || !IsUsableArray(index)) return false;
        *out = &m_elements[index];
        return true;
    }

    bool SetTType(int index, T value) {
        if (!IsUsableArray(index)) return false;
        m_elements[index] = value;
        return true;
    }
    /// Sets every element.
    void SetTType(T value) { std::fill_n(m_elements.get(), Size(), value); }
    /// Copies as many elements as both arrays have. A template, so that a literal 0 stays a value.
    template <std::convertible_to<CTDArray const*> Pointer>
    void SetTType(Pointer source) {
        CTDArray const* other = source;
        if (!other || other == this) return;
        std::copy_n(other->m_elements.get(), std::min(Size(), other->Size()), m_elements.get());
    }

    /// Both return the new value.
    T IncreaseTType(int index, T delta) { return IsUsableArray(index) ? m_elements[index] += delta : T(); }
    T DecreaseTType(int index, T delta) { return IsUsableArray(index) ? m_elements[index] -= delta : T(); }

    T SumTType() const {
        T sum = T();
        for (T const& element : Elements()) sum += element;
        return sum;
    }

    /// Rotates the elements toward the front: a b c d e by 2 is c d e a b. Nothing for `places` outside 0 to count.
    void ShiftFrontTType(int places) {
        if (!IsUsableArray(places)) return;
        T* const first = m_elements.get();
        std::rotate(first, first + places, first + m_count);
    }

private:
    std::size_t Size() const { return m_elements ? m_count : 0; }

    int m_count = 0;
    std::unique_ptr<T[]> m_elements;
};
