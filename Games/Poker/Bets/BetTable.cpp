/*
 * Chooses a bet at random for a seat, from rows of weights. `LoadTable` fills one table with the
 * built-in weights and sets the raise rates, so it has to run before the table can be used; until
 * then the fallback weights serve. `MakeBetTable` fetches a row, and `MakeBet` draws a choice from
 * it, sets the raise rate and has `KindFor` turn the choice into a kind of bet that is open to the
 * seat.
 */
#include "Games/Poker/Bets/BetTable.h"

#include <algorithm>
#include <array>
#include <initializer_list>

#include "Games/Poker/Bets/BetMoney.h"
#include "Library/Base/ToRandom.h"

namespace {

constexpr int kWeightUnit = 1000;
constexpr int kRows = 8;
constexpr int kChoices = 7;
using Weights = std::array<std::array<int, kChoices>, kRows>;

// Each row holds the weights of the seven choices, and the weight of folding grows from 0 in the
// first rows to 70 in the last. They aren't percentages: the first row adds up to 115, the fourth
// to 110.
constexpr Weights kWeights = {{
    {0, 10, 20, 20, 30, 25, 10},
    {0, 10, 20, 30, 30, 20, 8},
    {0, 20, 20, 50, 15, 10, 5},
    {10, 30, 20, 20, 15, 10, 5},
    {30, 40, 20, 15, 15, 5, 5},
    {50, 20, 20, 15, 10, 5, 0},
    {60, 20, 20, 10, 5, 5, 0},
    {70, 20, 20, 5, 5, 0, 0},
}};

/// For rows that no table has.
constexpr Weights kFallbackWeights = [] {
    Weights weights = kWeights;
    weights[0][3] = weights[2][3] = 30;
    return weights;
}();

/// A choice counts from 1. The first two are to fold, and to check or call.
constexpr int kFold = 1;
constexpr int kFirstRaise = 3;
// One rate for each raise, so choice 3 has 0.1 and choice 7 has 1.0.
constexpr std::array kRates = {0.1, 0.25, 0.5, 0.75, 1.0};
/// Between these percentages lies a raise without a rate of its own.
constexpr std::array<std::array<double, 2>, 5> kPercentages = {{{0, 10}, {10, 25}, {25, 50}, {50, 75}, {100, 100}}};

/// The kinds that carry out a choice, the best first. Zeros fill up.
using Wishes = std::array<std::array<int, 5>, kChoices>;

// The empty row makes `KindFor` run through to its fold. Each raise ends in check and call, so a
// seat that can't raise stays in if it may.
constexpr Wishes kPotWishes = {{
    {},
    {BET_CHECK, BET_CALL},
    {BET_BBING, BET_DOUBLE, BET_CHECK, BET_CALL},
    {BET_QUARTER, BET_HALF, BET_CHECK, BET_CALL},
    {BET_HALF, BET_FULL, BET_ALLIN, BET_CHECK, BET_CALL},
    {BET_HALF, BET_FULL, BET_ALLIN, BET_CHECK, BET_CALL},
    {BET_FULL, BET_ALLIN, BET_HALF, BET_CHECK, BET_CALL},
}};

constexpr std::array<int, 5> kSmallBigRaise = {BET_SB_RANGE, BET_SB_RERAISE, BET_SB_RAISE, BET_SB_CALL, BET_SB_CHECK};
constexpr Wishes kSmallBigWishes = {{
    {},
    {BET_SB_CHECK, BET_SB_CALL},
    kSmallBigRaise,
    kSmallBigRaise,
    kSmallBigRaise,
    kSmallBigRaise,
    kSmallBigRaise,
}};

int KindFor(int choice, int betType, int open) {
    bool const isSmallBig = CBetMoney::IsSmallBigType(betType);
    if (isSmallBig) {
        // A blind that is open goes before the choice, even before a fold, because the seat posts
        // it without choosing.
        for (int const blind : {BET_SB_SMALL, BET_SB_BIG}) {
            if (open & blind) return blind;
        }
    }
    if (choice < 1 || choice > kChoices) return kFold;
    // Choice 4 with only BET_HALF and BET_CALL open passes over BET_QUARTER and gives BET_HALF.
    // The zeros that fill up a row match nothing.
    for (int const kind : (isSmallBig ? kSmallBigWishes : kPotWishes)[choice - 1]) {
        if (open & kind) return kind;
    }
    return kFold;
}

}  // namespace

void CBetTableMgr::LoadTable(std::string const& /*name*/) {
    FreeBetTableMgr();
    // No second table is added to the weights until this is set to a valid index.
    nAddTable = -1;
    CBetTable* table = nullptr;
    if (CreateBetTableMgr(1) && GetBetTableMgr(0, &table)) {
        table->CreateVector(kRows, kChoices, 0);
        for (int row = 0; row < kRows; ++row) {
            for (int i = 0; i < kChoices; ++i) table->ChangeVector(row, i, kWeights[row][i] * kWeightUnit);
        }
    }
    vRate.assign(kRates.begin(), kRates.end());
}

bool CBetTableMgr::ProbabilityBetTable(int table, int row, int unused, CTVector<int>* weights) const {
    if (!weights) return false;
    CBetTable* from = nullptr;
    if (!GetBetTableMgr(table, &from) || !from->GetVectorLine(row, weights)) {
        return NonProbabilityBetTable(table, row, unused, weights);
    }
    std::vector<int> more;
    if (GetBetTableMgr(nAddTable, &from) && from->GetVectorLine(row, &more)) {
        // Only columns that both rows have are added up; further ones in the second table are
        // ignored.
        int const count = std::min(weights->TotalVector(), static_cast<int>(more.size()));
        for (int i = 0; i < count; ++i) (*weights)[i] += more[i];
    }
    return true;
}

bool CBetTableMgr::NonProbabilityBetTable(int /*table*/, int row, int /*unused*/, CTVector<int>* weights) const {
    if (!weights) return false;
    // A row out of range takes the nearest one: -3 becomes 0 and 12 becomes 7. The weights are
    // appended, so the caller's list has to be empty.
    for (int const weight : kFallbackWeights[std::clamp(row, 0, kRows - 1)]) weights->AddVector(weight * kWeightUnit);
    return true;
}

int CBetTableMgr::MakeBetTable(int betType, int open, double base, int table, int row, int unused, double& rate) const {
    CTVector<int> weights;
    ProbabilityBetTable(table, row, unused, &weights);
    return MakeBet(betType, open, base, &weights, &vRate, rate);
}

int CBetTableMgr::MakeBet(int betType, int open, double base, CTVector<int> const* weights,
                          CTVector<double> const* rates, double& rate) {
    // Folds without touching `rate`.
    if (!weights || weights->IsEmpty()) return kFold;
    // Without seeding: seats that act within one second would all draw the same, and the next deck would follow from
    // it.
    int const choice = ToRandom::PersentMakeRandomValue32(weights, false) + 1;
    // Folding and calling give -2 and -1, which are no raises. Choice 5 gives 2: the rate 0.5 from
    // the loaded rates, or without rates a random 25 to 50 percent of `base`.
    int const raise = choice - kFirstRaise;
    if (rates && !rates->IsEmpty()) {
        rates->GetVector(raise, rate);
    } else if (raise >= 0 && raise < static_cast<int>(kPercentages.size())) {
        auto const [low, high] = kPercentages[raise];
        rate = ToRandom::RandomRangeD(low, high) * base / 100;
    } else {
        rate = 0;
    }
    // The rate is settled before the kind, so a raise that ends as a call can still come with a
    // raise rate.
    return KindFor(choice, betType, open);
}
