// What appears how often and how fast, by mode and level, and the nine holes.

#include "Games/Target/TargetProcess.h"

namespace {

struct tagKind {
    int kind;
    int points;
};

struct tagSpan {
    double min;
    double max;
};

/// How a round goes on. Its progress picks from the first two.
struct tagPace {
    std::span<tagSpan const> appear;
    std::span<tagRangeMaxMin const> moves;
    std::span<int const> weights;  ///< One for each kind.
};

// A mode without a pace of its own takes that of the level, which has six weights, so it must have
// all six kinds.
struct tagMode {
    double seconds;
    std::span<tagKind const> kinds;
    tagPace const* pace;  ///< Null: that of the level.
};

// The position is the kind, which the two selections below rely on: they take kinds 0 and 5, and
// everything but kind 0, the one that costs points.
constexpr tagKind kKinds[] = {{0, -3}, {1, 1}, {2, 1}, {3, 3}, {4, 3}, {5, 5}};
constexpr tagKind kBestAndWorst[] = {kKinds[0], kKinds[5]};
constexpr std::span<tagKind const> kGoodKinds = std::span(kKinds).subspan(1);

constexpr tagSpan kEasyAppear[] = {{0.7, 1},    {0.66, 0.95}, {0.62, 0.9}, {0.6, 0.85},
                                   {0.56, 0.8}, {0.52, 0.75}, {0.52, 0.75}};
constexpr tagSpan kNormalAppear[] = {{0.5, 0.8},  {0.46, 0.75}, {0.42, 0.6}, {0.3, 0.55},
                                     {0.26, 0.5}, {0.22, 0.45}, {0.22, 0.45}};
constexpr tagSpan kHardAppear[] = {{0.3, 0.6},  {0.26, 0.55}, {0.22, 0.5}, {0.2, 0.45},
                                   {0.16, 0.4}, {0.12, 0.35}, {0.12, 0.35}};
// Starts as the normal level does, for six steps, and ends with the last three of the hard level.
constexpr tagSpan kNeverEndingAppear[] = {{0.5, 0.8},   {0.46, 0.75}, {0.42, 0.6},  {0.3, 0.55}, {0.26, 0.5},
                                          {0.22, 0.45}, {0.16, 0.4},  {0.12, 0.35}, {0.12, 0.35}};

constexpr tagRangeMaxMin kEasyMoves[] = {
    {0.6, 0.7, 0.9, 1}, {0.5, 0.6, 0.8, 0.9}, {0.4, 0.5, 0.7, 0.8}, {0.3, 0.4, 0.6, 0.7}};
constexpr tagRangeMaxMin kNormalMoves[] = {
    {0.4, 0.5, 0.7, 0.8}, {0.3, 0.4, 0.6, 0.7}, {0.2, 0.3, 0.5, 0.6}, {0.1, 0.2, 0.4, 0.5}};
constexpr tagRangeMaxMin kHardMoves[] = {
    {0.4, 0.5, 0.5, 0.6}, {0.3, 0.4, 0.4, 0.5}, {0.2, 0.3, 0.3, 0.4}, {0.1, 0.2, 0.2, 0.3}};

// These go by position with the mode's kinds. Kind 0 has 2000 of 13000 here and 2500 of 12500, one
// in five, in the hard row.
constexpr int kWeights[] = {2000, 3000, 3000, 2000, 2000, 1000};
constexpr int kHardWeights[] = {2500, 2500, 2500, 2000, 2000, 1000};
constexpr int kCrazyWeights[] = {2500, 2500};
// Five, as kGoodKinds leaves out kind 0.
constexpr int kNeverEndingWeights[] = {3000, 3000, 2000, 2000, 1000};

/// By level.
constexpr tagPace kPaces[] = {
    {kEasyAppear, kEasyMoves, kWeights},
    {kNormalAppear, kNormalMoves, kWeights},
    {kHardAppear, kHardMoves, kHardWeights},
};
constexpr tagPace kCrazyPace = {kHardAppear, kHardMoves, kCrazyWeights};
constexpr tagPace kNeverEndingPace = {kNeverEndingAppear, kNormalMoves, kNeverEndingWeights};

/// By TARGETTYPE.
constexpr tagMode kModes[] = {
    {60, kKinds, nullptr},
    {PROCESSTIME_ENDLESS, kKinds, nullptr},
    {30, kBestAndWorst, &kCrazyPace},
    {60, kGoodKinds, &kNeverEndingPace},
};

constexpr double kHoldSeconds = 0.1;
constexpr double kHitSeconds = 0.3;

constexpr int kHoleLines = 3;
constexpr int kHolesInLine = 3;
constexpr CFPoint kFirstRim(34, 367);
constexpr CFPoint kHoleStep(150, 140);
constexpr CFPoint kTargetSize(116, 146);
constexpr CFPoint kRise(0, 130);

}  // namespace

// Sets up the kinds, length and pace of the present mode and level. All four tables are emptied
// first, so nothing of the last mode is left in them, even on the early return.
void CTargetProcess::ChangeTable() {
    m_cRandomTable.ClearRandomTable();
    m_cAppearTable.DelVector();
    m_cMoveTable.DelVector();
    m_cKinds.DelVector();

    // The type is an index into kModes, so it has to be in range before it is used.
    m_nTargetType = std::clamp<int>(m_nTargetType, TARGETTYPE_TIME, TARGETTYPE_NEVERENDING);
    tagMode const& mode = kModes[m_nTargetType];
    for (auto const& [kind, points] : mode.kinds) m_cKinds.AddVector(kind, points);
    m_tGame.SetProcess(mode.seconds);

    // The level is checked, not clamped: an unknown one leaves the pace tables empty, unless the
    // mode has its own pace.
    bool const known = m_nTargetLevel >= TARGETLEVEL_EASY && m_nTargetLevel <= TARGETLEVEL_HARD;
    tagPace const* const pace = mode.pace ? mode.pace : known ? &kPaces[m_nTargetLevel] : nullptr;
    if (!pace) return;

    m_cMoveTable.SetRangeMaxMin(kHoldSeconds, kHitSeconds);
    for (auto const& [min, max] : pace->appear) m_cAppearTable.AddVector(min, max);
    for (tagRangeMaxMin const& move : pace->moves) m_cMoveTable.AddVector(move);
    // Added in the order of m_cKinds above, so that equal positions belong to the same kind.
    for (int const weight : pace->weights) m_cRandomTable.AddVector(weight);
    m_cRandomTable.MakeRandom();
}

void CTargetProcess::CreateRandomTable(int level) {
    // Must be set first, as ChangeTable reads it.
    m_nTargetLevel = level;
    ChangeTable();
    m_cHoles.DelVector();
    for (int line = 0; line < kHoleLines; ++line) {
        for (int column = 0; column < kHolesInLine; ++column) {
            CFPoint const rim = kFirstRim + kHoleStep * CFPoint(column, line);
            m_cHoles.AddVector(tagTargetPos{rim, rim - kRise, kTargetSize, rim});
        }
    }
    Stop(0);
    Clear();
}

// The argument isn't used. The type stays, but the length becomes that of the time mode, and Stop
// is called again after that change.
void CTargetProcess::LoadRandomTable(std::string const&) {
    CreateRandomTable(TARGETLEVEL_EASY);
    m_tGame.SetProcess(kModes[TARGETTYPE_TIME].seconds);
    Stop(0);
}
