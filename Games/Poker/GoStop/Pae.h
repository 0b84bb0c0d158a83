#pragma once

// The flower cards of go-stop. A card is an int, its *id*: month * 4 + type, with months from 0 and types from 0 to 3.

enum {
    PAE_BONUS_3 = 48,  ///< Worth three junk,
    PAE_BONUS_2 = 49,  ///< and two.
    PAE_BOMB = 50,
    PAE_BACK = 51,  ///< Stands for a hidden card.
    PAE_TOTAL,
};

inline constexpr int kPaeDeck = PAE_BOMB;  ///< The cards below are dealt.
inline constexpr int kPaeMonths = 12;
inline constexpr int kPaeLines = kPaeMonths + 1;  ///< The last one is for the special cards.
inline constexpr int kPaeTypes = 4;

/// The kinds of a card: bits of its value.
enum {
    PAEVALUE_PE_1 = 0x1,  ///< Junk,
    PAEVALUE_PE_2 = 0x2,  ///< double,
    PAEVALUE_PE_3 = 0x4,  ///< and triple.
    PAEVALUE_PE = 0x7,
    PAEVALUE_5 = 0x8,       ///< A ribbon.
    PAEVALUE_10 = 0x10,     ///< An animal.
    PAEVALUE_GHANG = 0x20,  ///< A bright.
    PAEVALUE_BONUS = 0x40,
    PAEVALUE_BE_GHANG = 0x80,  ///< The rain cards: bright, ribbon and animal.
    PAEVALUE_BE_5 = 0x2000,
    PAEVALUE_BE_10 = 0x8000,
    PAEVALUE_BE = 0xA080,
    PAEVALUE_BOMB = 0x100,
    PAEVALUE_BACK = 0x200,
    PAEVALUE_HONG = 0x400,   ///< A red ribbon,
    PAEVALUE_CHUNG = 0x800,  ///< a blue one,
    PAEVALUE_CHO = 0x1000,   ///< and one of grass.
    PAEVALUE_BIRD = 0x4000,
    PAEVALUE_9 = 0x10000,  ///< The animal of September, which may count as double junk.
};

struct tagPae {
    int type = 0;
    int number = 0;  ///< The month.
    int value = 0;

    static tagPae Of(int id);
    void Clear() { *this = {}; }
    /// What lies beyond the cards reads as a back; below 0 is no card, and of no month.
    void SetPae(int id);
    /// Works the value out from month and type.
    void MakeValue();
    static constexpr int GetPae(int month, int type) { return month * kPaeTypes + type % kPaeTypes; }

    static bool IsPe(int value) { return value & PAEVALUE_PE; }
    static bool Is5(int value) { return value & PAEVALUE_5; }
    static bool Is10(int value) { return value & PAEVALUE_10; }
    static bool IsGhang(int value) { return value & PAEVALUE_GHANG; }
    static bool IsBonus(int value) { return value & PAEVALUE_BONUS; }
    static bool IsBe(int value) { return value & PAEVALUE_BE; }
    static bool IsBomb(int value) { return value & PAEVALUE_BOMB; }
    static bool IsBack(int value) { return value & PAEVALUE_BACK; }
    static bool IsHong(int value) { return value & PAEVALUE_HONG; }
    static bool IsChung(int value) { return value & PAEVALUE_CHUNG; }
    static bool IsCho(int value) { return value & PAEVALUE_CHO; }
    static bool IsBird(int value) { return value & PAEVALUE_BIRD; }
    bool IsPe() const { return IsPe(value); }
    bool Is5() const { return Is5(value); }
    bool Is10() const { return Is10(value); }
    bool IsGhang() const { return IsGhang(value); }
    bool IsBonus() const { return IsBonus(value); }
    bool IsBe() const { return IsBe(value); }
    bool IsBomb() const { return IsBomb(value); }
    bool IsBack() const { return IsBack(value); }
    bool IsHong() const { return IsHong(value); }
    bool IsChung() const { return IsChung(value); }
    bool IsCho() const { return IsCho(value); }
    bool IsBird() const { return IsBird(value); }

    bool IsAnd(int bits) const { return (value & bits) == bits; }
    bool IsNum(int month) const { return number == month; }
    /// How many junk cards it counts for.
    int PeValue() const;
    void Remove9() { value &= ~PAEVALUE_9; }
};

/// The most cards of one month by `countOf(month)`, and the first such month. `month` stays when there are none.
template <class CountOf>
int MostPaeOfMonth(CountOf countOf, int& month) {
    int most = 0;
    for (int i = 0; i < kPaeMonths; ++i) {
        int const count = countOf(i);
        if (count <= most) continue;
        most = count;
        month = i;
    }
    return most;
}
