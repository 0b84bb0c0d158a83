#pragma once

#include <cstdint>

/// What `tagType` and `tagID` share: a 32-bit word that is also two signed halves and four unsigned bytes, lowest
/// first, and its operators. `Self` is the class that gives the parts their names.
///
/// The operand's kind picks the part: an int or another word means the whole word, a short the low half, a char the
/// lowest byte. Chars count as unsigned on every platform. Arithmetic wraps within the part, and a divisor of 0
/// changes nothing.
template <class Self>
class TFlagWord {
public:
    virtual ~TFlagWord() = default;

    virtual bool operator==(int n) const { return m_word == n; }
    virtual bool operator!=(int n) const { return m_word != n; }
    virtual bool operator<=(int n) const { return m_word <= n; }
    virtual bool operator<(int n) const { return m_word < n; }
    virtual bool operator>=(int n) const { return m_word >= n; }
    virtual bool operator>(int n) const { return m_word > n; }

    virtual bool operator==(short n) const { return Half(kLowHalf) == n; }
    virtual bool operator!=(short n) const { return Half(kLowHalf) != n; }
    virtual bool operator<=(short n) const { return Half(kLowHalf) <= n; }
    virtual bool operator<(short n) const { return Half(kLowHalf) < n; }
    virtual bool operator>=(short n) const { return Half(kLowHalf) >= n; }
    virtual bool operator>(short n) const { return Half(kLowHalf) > n; }

    virtual bool operator==(char n) const { return Byte(kByte1) == Unsigned(n); }
    virtual bool operator!=(char n) const { return Byte(kByte1) != Unsigned(n); }
    virtual bool operator<=(char n) const { return Byte(kByte1) <= Unsigned(n); }
    virtual bool operator<(char n) const { return Byte(kByte1) < Unsigned(n); }
    virtual bool operator>=(char n) const { return Byte(kByte1) >= Unsigned(n); }
    virtual bool operator>(char n) const { return Byte(kByte1) > Unsigned(n); }

    virtual bool operator==(Self const& other) const { return m_word == other.m_word; }
    virtual bool operator!=(Self const& other) const { return m_word != other.m_word; }
    virtual bool operator<=(Self const& other) const { return m_word <= other.m_word; }
    virtual bool operator<(Self const& other) const { return m_word < other.m_word; }
    virtual bool operator>=(Self const& other) const { return m_word >= other.m_word; }
    virtual bool operator>(Self const& other) const { return m_word > other.m_word; }

    virtual Self& operator+=(int n) { return Store(kWord, Wide() + n); }
    virtual Self& operator-=(int n) { return Store(kWord, Wide() - n); }
    virtual Self& operator*=(int n) { return Store(kWord, Wide() * n); }
    virtual Self& operator/=(int n) { return Divide(kWord, Wide(), n); }

    virtual Self& operator+=(short n) { return Store(kLowHalf, Half(kLowHalf) + n); }
    virtual Self& operator-=(short n) { return Store(kLowHalf, Half(kLowHalf) - n); }
    virtual Self& operator*=(short n) { return Store(kLowHalf, Half(kLowHalf) * n); }
    virtual Self& operator/=(short n) { return Divide(kLowHalf, Half(kLowHalf), n); }

    virtual Self& operator+=(char n) { return Store(kByte1, Byte(kByte1) + Unsigned(n)); }
    virtual Self& operator-=(char n) { return Store(kByte1, Byte(kByte1) - Unsigned(n)); }
    virtual Self& operator*=(char n) { return Store(kByte1, Byte(kByte1) * Unsigned(n)); }
    virtual Self& operator/=(char n) { return Divide(kByte1, Byte(kByte1), Unsigned(n)); }

    virtual Self& operator+=(Self const& other) { return Store(kWord, Wide() + other.m_word); }
    virtual Self& operator-=(Self const& other) { return Store(kWord, Wide() - other.m_word); }
    virtual Self& operator*=(Self const& other) { return Store(kWord, Wide() * other.m_word); }
    virtual Self& operator/=(Self const& other) { return Divide(kWord, Wide(), other.m_word); }

    virtual Self operator+(int n) const { return Self(static_cast<int>(Wide() + n)); }
    virtual Self operator-(int n) const { return Self(static_cast<int>(Wide() - n)); }
    virtual Self operator*(int n) const { return Self(static_cast<int>(Wide() * n)); }
    virtual Self operator/(int n) const { return Self(n == 0 ? m_word : static_cast<int>(Wide() / n)); }

    virtual int operator|(int bits) const { return m_word | bits; }
    virtual Self operator|(Self const& other) const { return Self(m_word | other.m_word); }

    /// The word without the operand's bits: and-not, not an exclusive or.
    virtual int operator^(int bits) const { return m_word & ~bits; }
    virtual Self operator^(Self const& other) const { return Self(m_word & ~other.m_word); }

protected:
    /// A part of the word, as the mask of its bits.
    enum Part : std::uint32_t {
        kWord = 0xFFFFFFFF,
        kLowHalf = 0x0000FFFF,
        kHighHalf = 0xFFFF0000,
        kByte1 = 0x000000FF,
        kByte2 = 0x0000FF00,
        kByte3 = 0x00FF0000,
        kByte4 = 0xFF000000,
    };

    constexpr explicit TFlagWord(int word) : m_word(word) {}
    TFlagWord(TFlagWord const&) = default;
    TFlagWord& operator=(TFlagWord const&) = default;

    /// Runs before a part is assigned or computed, also when it keeps its value.
    virtual void BeforeChange(Part) {}
    /// Takes the word that arithmetic on a part gave. It counts as a change of the whole word.
    virtual void StoreComputed(Part, int word) { Assign(kWord, word); }

    static constexpr int Unsigned(char n) { return static_cast<unsigned char>(n); }
    static constexpr int LowByte(int n) { return n & 0xFF; }
    static constexpr int Pack(short low, short high) { return Placed(kLowHalf, low) | Placed(kHighHalf, high); }
    static constexpr int Pack(char b1, char b2, char b3, char b4) {
        return Placed(kByte1, b1) | Placed(kByte2, b2) | Placed(kByte3, b3) | Placed(kByte4, b4);
    }

    int Byte(Part part) const { return static_cast<int>((m_word & part) >> Shift(part)); }
    int Half(Part part) const { return static_cast<short>(Byte(part)); }
    bool HasAll(Part part, int bits) const { return (m_word & Placed(part, bits)) == Placed(part, bits); }
    bool HasAny(Part part, int bits) const { return (m_word & Placed(part, bits)) != 0; }

    // Changes that `BeforeChange` does not hear of.
    void Insert(Part part, int bits) { m_word |= Placed(part, bits); }
    void Remove(Part part, int bits) { m_word &= ~Placed(part, bits); }
    void InsertRemove(Part part, int bits, bool insert) { insert ? Insert(part, bits) : Remove(part, bits); }

    // Changes that it hears of.
    void Assign(Part part, int value) {
        BeforeChange(part);
        m_word = With(part, value);
    }
    void AssignInserted(Part part, int bits) { Assign(part, Byte(part) | bits); }
    void AssignRemoved(Part part, int bits) { Assign(part, Byte(part) & ~bits); }

    int m_word;

private:
    static constexpr int Shift(Part part) { return __builtin_ctz(part); }

    /// The low bits of `value`, moved to where the part lies.
    static constexpr int Placed(Part part, int value) {
        return static_cast<int>((static_cast<std::uint32_t>(value) << Shift(part)) & part);
    }

    int With(Part part, int value) const { return static_cast<int>(m_word & ~part) | Placed(part, value); }

    /// In 64 bits nothing overflows, not even the smallest int divided by -1.
    std::int64_t Wide() const { return m_word; }

    Self& Store(Part part, std::int64_t result) {
        StoreComputed(part, With(part, static_cast<int>(result)));
        return static_cast<Self&>(*this);
    }
    Self& Divide(Part part, std::int64_t dividend, int divisor) {
        return divisor == 0 ? static_cast<Self&>(*this) : Store(part, dividend / divisor);
    }
};
