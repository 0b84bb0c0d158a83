/*
 * Sets missions for a go-stop round and scores the state that the moves have built up: the hands,
 * the captured piles, the floor and the captures noted in m_vUsed. MakeMission fills m_vMission,
 * which JudgeMission, JudgeMissionPae and JudgeHandPae then read. JudgeMission, JudgeGodori5 and
 * JudgeGhang also keep flags in the player's hand to tell a first answer from a repeated one, so
 * asking twice isn't the same as asking once. The const judgements keep no such memory.
 */
#include <algorithm>
#include <array>
#include <span>

#include "Games/Poker/GoStop/PaePlay.h"
#include "Library/Base/Texts/UnicodeTo.h"

namespace {

// MakeMission skips the -1, so a pair yields a list of two cards and JudgeMission then waits for
// two bits, not three.
struct Mission {
    std::array<int, 3> cards;  ///< Filled up with -1.
    char const* text;
};

// The row number is the `kind` that callers pass, so inserting a row renumbers those behind it.
// Four ids make a month, counted from 0: 28 / 4 = 7 is the eighth month and 28 % 4 = 0 its first
// card. A name recurs where several pairs of cards earn it.
constexpr Mission kPairs[] = {
    {{8, 28, -1}, "3,8 광땡"},    {{0, 8, -1}, "1,3 광땡"},       {{0, 28, -1}, "1,8 광땡"},
    {{0, 4, -1}, "1,2 알리"},     {{0, 5, -1}, "1,2 알리"},       {{1, 4, -1}, "1,2 알리"},
    {{1, 5, -1}, "1,2 알리"},     {{0, 12, -1}, "1,4 독사"},      {{0, 13, -1}, "1,4 독사"},
    {{1, 12, -1}, "1,4 독사"},    {{1, 13, -1}, "1,4 독사"},      {{0, 32, -1}, "1,9 구삥"},
    {{0, 33, -1}, "1,9 구삥"},    {{1, 32, -1}, "1,9 구삥"},      {{1, 33, -1}, "1,9 구삥"},
    {{0, 36, -1}, "1,10 장삥"},   {{0, 37, -1}, "1,10 장삥"},     {{1, 36, -1}, "1,10 장삥"},
    {{1, 37, -1}, "1,10 장삥"},   {{36, 12, -1}, "10,4 장사"},    {{37, 13, -1}, "10,4 장사"},
    {{36, 13, -1}, "10,4 장사"},  {{37, 12, -1}, "10,4 장사"},    {{12, 20, -1}, "4,6 세륙"},
    {{13, 21, -1}, "4,6 세륙"},   {{12, 21, -1}, "4,6 세륙"},     {{13, 20, -1}, "4,6 세륙"},
    {{33, 13, -1}, "9,4 구사"},   {{32, 13, -1}, "9,4 구사"},     {{33, 12, -1}, "9,4 구사"},
    {{32, 12, -1}, "9,4 멍구사"}, {{12, 24, -1}, "4,7 암행어사"}, {{8, 24, -1}, "3,7 땡잡이"},
};

constexpr Mission kSets[] = {
    {{4, 12, 29}, "고도리"},      {{21, 33, 37}, "청단"},      {{1, 5, 9}, "홍단"},
    {{13, 17, 25}, "초단"},       {{0, 8, 28}, "1,3,8월 광"},  {{0, 40, 44}, "1,11,12월 광"},
    {{8, 28, 44}, "3,8,12월 광"}, {{0, 8, 40}, "1,3,11월 광"}, {{28, 40, 44}, "8,11,12월 광"},
};

constexpr char const* kMonths[kPaeMonths] = {
    "1월(솔)",     "2월(매화)", "3월(벚꽃)", "4월(흑싸리)", "5월(난초)",  "6월(목단)",
    "7월(홍싸리)", "8월(공산)", "9월(국진)", "10월(단풍)",  "11월(오동)", "12월(비)",
};

// The order fixes the numbers 0 to 3 that MakeMission takes as `type`.
enum MissionType { kPairMission, kSetMission, kMonthMission, kEventMission };

// Events count from 1, unlike the rows of the tables, and the last is the one with a text; 1 and 2
// leave the name empty.
constexpr int kLastEvent = 3;

/// The player's hand and the other one. False unless both are there.
bool GetBoth(CPaePlay const& play, int player, CPaeHand** hand, CPaeHand** opponent) {
    // Any player but 0 faces player 0.
    return play.GetPaeHand(player, hand) && play.GetPaeHand(player == 0 ? 1 : 0, opponent);
}

// `captured` is the player's own count, while `isHalfOut` covers both players: with one captured
// here, the opponent has the other. One captured and one on the floor give 32, but 8 in that case.
// The order of the tests matters: two here and two on the floor answer 2 before `isHalfOut` is
// looked at.
int CodeOf(int captured, int onFloor, bool isHalfOut) {
    if (captured == 3) return onFloor > 0 ? 1 : 4;
    if (captured == 2) {
        if (onFloor >= 2) return 2;
        if (isHalfOut) return 16;
        return onFloor == 1 ? 32 : 0;
    }
    if (onFloor == 0) return 0;
    return onFloor == 3 || isHalfOut ? 8 : 32;
}

}  // namespace

// The old mission goes first, so a kind out of range leaves none: no cards, no name and the state
// -1. The value is stored even then.
std::string CPaePlay::MakeMission(int type, int kind, int value) {
    m_vMission.DelVector();
    m_strMission.clear();
    m_nMissionState = -1;
    m_nMissionValue = value;
    if (kind < 0) return m_strMission;

    char const* text = "";
    if (type == kPairMission || type == kSetMission) {
        // The tables differ in length, and a span carries it along for the range check below.
        std::span<Mission const> const missions = type == kPairMission ? std::span<Mission const>(kPairs) : kSets;
        if (kind >= static_cast<int>(missions.size())) return m_strMission;
        for (int const id : missions[kind].cards) {
            if (id >= 0) m_vMission.AddVector(id);
        }
        text = missions[kind].text;
    } else if (type == kMonthMission && kind < kPaeMonths) {
        // The list was emptied above, so it holds just the month's four cards, and the mission is
        // complete with the bits 15.
        MakePaeNum(kind, &m_vMission);
        text = kMonths[kind];
    } else if (type == kEventMission && kind >= 1 && kind <= kLastEvent) {
        m_nMissionState = kind;
        if (kind == kLastEvent) text = "2번뻑!";
    }
    return m_strMission = UnicodeTo::UTF8ToAscii(text);
}

int CPaePlay::JudgeMissionPae(int id) const { return m_vMission.FindBeginVector(id) >= 0 ? 64 : 0; }

int CPaePlay::JudgeMission(int player) {
    CPaeHand* hand = nullptr;
    if (!GetPaeHand(player, &hand)) return 0;
    int captured = 0;
    int const total = m_vMission.TotalVector();
    // Bit i stands for the card at position i of the mission, in whatever order the cards were
    // captured.
    for (int i = 0; i < total; ++i) captured |= (hand->FindPaeHave(m_vMission[i]) >= 0) << i;
    // Three places up, the card bits leave room for the flags 1 and 4. A pair captured whole gives
    // 3 << 3 = 24, so 25 the first time and 29 from then on.
    int const answer = captured << 3;
    // Without a mission the mask (1 << 0) - 1 is 0 and equals `captured`, so an empty list has to
    // be ruled out or it would count as complete.
    if (total == 0 || captured != (1 << total) - 1) return answer;
    hand->m_nMissionFlags = hand->m_nMissionFlags & 1 ? 5 : 1;
    return answer + hand->m_nMissionFlags;
}

int CPaePlay::JudgeHandPae(int player, int id) const {
    CPaeHand* hand = nullptr;
    tagPae const pae = tagPae::Of(id);
    if (!GetPaeHand(player, &hand) || pae.IsBack() || pae.IsBomb() || pae.IsBonus()) return 0;
    int const captured = hand->CntSameNumPaeHave(pae.number);
    if (captured == 0) return 0;
    int const onFloor = FindPaeBonus_PanNum(id);
    // m_vUsed notes the captures of both players, so this means two cards of the month gone,
    // whoever has them.
    bool const isHalfOut = CountCards(m_vUsed, pae.number, kPaeTypes) == 2;
    int const code = CodeOf(captured, onFloor, isHalfOut);
    if (!JudgeMissionPae(id)) return code;
    // The mission part adds to any code, even 0. With three captured and none on the floor, 4
    // becomes 132.
    return code + (onFloor > 0 ? 64 : 128);
}

int CPaePlay::SelectPaeHand(int player, int id, CTVector<int>* ids) const {
    // By the captured cards of the month, from one on, and those on the floor.
    constexpr int kChoices[3][4] = {{1, 2, 3, 4}, {1, 2, 6, 0}, {1, 5, 0, 0}};
    CTVector<int> captured;
    // The row read below is the count less one, so this relies on the call failing when no card of
    // the month is captured. Nothing is appended on this way out.
    if (!GetPaeHand(player, id, &captured) || captured.TotalVector() > 3) return 0;
    int const onFloor = FindPaeBonus_PanNum(id);
    // Two captured and two on the floor read kChoices[1][2] = 6. The floor is checked first
    // because a row has just four cells.
    int const choice = onFloor > 3 ? 0 : kChoices[captured.TotalVector() - 1][onFloor];
    // A null list asks for the choice alone.
    if (!ids) return choice;
    // 5 stands for three captured and one on the floor, 6 for two and two.
    if (choice >= 5) {
        ids->AddVector(&captured);
    } else {
        ids->AddVector(id);
    }
    return choice;
}

// The answer replaces m_nSetFlags, which the next call compares with. Three red ribbons answer
// 0x20 at first and 0x220 after that; an answer without them in between starts over at 0x20.
int CPaePlay::JudgeGodori5(int player) {
    // The place in this list gives the bit: birds 0x1, then 0x2, 0x4 and 0x8. Reordering it
    // changes the meaning of the answers.
    constexpr int (CPaeHand::*kCounts[])(int&) const = {
        &CPaeHand::PointPaeHave_Godori,
        &CPaeHand::PointPaeHave_Hong,
        &CPaeHand::PointPaeHave_Chung,
        &CPaeHand::PointPaeHave_Cho,
    };
    CPaeHand* hand = nullptr;
    CPaeHand* opponent = nullptr;
    if (!GetBoth(*this, player, &hand, &opponent)) return 0;
    int flags = 0;
    int two = 1;
    for (auto const count : kCounts) {
        int own = 0;
        int others = 0;
        (hand->*count)(own);
        (opponent->*count)(others);
        int const three = two << 4;
        // Exactly two: a third card sets the bit of `three` instead of this one, not beside it.
        if (others == 0 && own == 2) flags |= two;
        if (others == 0 && own == 3) flags |= hand->m_nSetFlags & three ? three | three << 4 : three;
        two <<= 1;
    }
    return hand->m_nSetFlags = flags;
}

int CPaePlay::JudgeBak(int player) const {
    CPaeHand* hand = nullptr;
    CPaeHand* opponent = nullptr;
    if (!GetBoth(*this, player, &hand, &opponent)) return 0;
    // The calls below write here, but just the values they return are compared.
    int count = 0;
    int const junk = hand->PointPaeHave_Pe(count);
    bool const noBrights = opponent->m_vGhang.TotalVector() > 2 && hand->m_vGhang.IsEmpty();
    bool const noAnimals = opponent->PointPaeHave_10(count) > 0 && hand->m_v10.IsEmpty();
    // Having no junk at all doesn't count: against 10 of the opponent, 7 are too little, while 8
    // and 0 set nothing.
    bool const littleJunk = opponent->PointPaeHave_Pe(count) > 9 && junk >= 1 && junk <= 7;
    return noBrights * 1 + noAnimals * 2 + littleJunk * 4;
}

int CPaePlay::JudgeGhang(int player) {
    CPaeHand* hand = nullptr;
    CPaeHand* opponent = nullptr;
    if (!GetBoth(*this, player, &hand, &opponent)) return 0;
    int count = 0;
    bool rain = false;
    hand->PointPaeHave_Ghang(count, rain);
    int flags = 0;
    int again = 0;
    // A single bright with the opponent voids the answer, and the 0 saved then makes the next set
    // a first one again.
    if (opponent->m_vGhang.IsEmpty() && count >= 3) {
        flags = count == 3 ? (rain ? 0x1000 : 0x2000) : count == 4 ? 0x4000 : 0x8000;
        again = count == 3 ? 0x10000 : count == 4 ? 0x20000 : 0x40000;
    }
    // The old flags are read before they are replaced. `flags` has one bit at most here, so four
    // brights after three give 0x4000 alone, and 0x24000 the next time.
    if (hand->m_nGhangFlags & flags) flags |= again;
    return hand->m_nGhangFlags = flags;
}

int CPaePlay::JudgeStartPan() const { return 0; }
int CPaePlay::JudgePanPae(int /*player*/, int /*id*/) const { return 0; }
int CPaePlay::PaeHave_Pan(int /*player*/, int /*id*/, CTVector<int>* /*ids*/) const { return 0; }

int CPaePlay::WarningCheck(int player) const {
    // The rows are tried in order and the first that fits gives the answer, so their order is the
    // priority.
    constexpr struct {
        int kind;
        int opponents;
        int ownAtMost;
        int warning;
    } kWarnings[] = {
        {PAEVALUE_GHANG, 4, 0, 5}, {PAEVALUE_BIRD, 2, 0, 6},   {PAEVALUE_GHANG, 3, 0, 7}, {PAEVALUE_GHANG, 2, 1, 9},
        {PAEVALUE_HONG, 2, 0, 10}, {PAEVALUE_CHUNG, 2, 0, 11}, {PAEVALUE_CHO, 2, 0, 12},
    };
    CPaeHand* hand = nullptr;
    CPaeHand* opponent = nullptr;
    if (!GetBoth(*this, player, &hand, &opponent)) return 0;
    if (opponent->m_nCounter > 0) return 3;
    // The player's own bonus cards count double, so a single one already passes; without any, the
    // opponent needs two to avoid the 4.
    if (2 * hand->CntSameValuePaeHand(PAEVALUE_BONUS) + opponent->CntSameValuePaeHand(PAEVALUE_BONUS) <= 1) return 4;
    for (auto const& warning : kWarnings) {
        // The opponent's count must match exactly. Three brights against one of the player's fit
        // neither the row for 7 nor the one for 9.
        if (opponent->CntSameValuePaeHand(warning.kind) == warning.opponents &&
            hand->CntSameValuePaeHand(warning.kind) <= warning.ownAtMost) {
            return warning.warning;
        }
    }
    return 0;
}
