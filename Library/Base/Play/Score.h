#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/HyperInt.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/Timer.h"

struct tagNumberView;

/// How the score ends a play. Of several bits the lowest counts; without any it never does.
enum {
    SCORE_TIME = 1,      ///< Never: the play clock does.
    SCORE_SURVIVAL = 2,  ///< When the misses reach the survival limit.
    SCORE_ENDSCORE = 4,  ///< When the total reaches the target of the level.
};

/// The score of a game: total, misses, the rule that ends a play, and a queue of additions that are shown one after
/// another, each for its own time, before they count.
class CScore {
public:
    /// The 16-bit parts of a pending addition's key: the halves of its view's type, and the points.
    enum { kAddTypeLow = 0, kAddTypeHigh = 2, kAddAmount = 3 };
    /// The target of a level that has none in `m_cLevelScore`.
    static constexpr int kDefaultTarget = 300;

    CScore() { InitScore(); }
    virtual ~CScore() { FreeScore(); }

    void InitScore() { m_nScoreType = m_nScore = m_nSurvival = m_nMiss = m_nLevel = 0; }
    void FreeScore() {}

    virtual bool IsTime() const { return m_nScoreType & SCORE_TIME; }
    virtual bool IsSurvival() const { return m_nScoreType & SCORE_SURVIVAL; }
    virtual bool IsEndScore() const { return m_nScoreType & SCORE_ENDSCORE; }
    virtual void SetScoreType(int bits) { m_nScoreType = bits; }
    /// Total and misses. Pending additions stay.
    virtual void ClearScore() { m_nScore = m_nMiss = 0; }
    virtual void SetSurvival(int limit) { m_nSurvival = limit; }
    virtual void AddScore(int points);
    virtual void AddMiss(int misses);
    /// Whether the rule ends the play.
    virtual bool IsEndPlay() const;
    /// Steps the first pending addition, and pays it when its time is over.
    virtual void UpdateScore(double dt);

    /// Fills the view of a pending addition, centred in `area`. Answers that area, or an empty one without an addition.
    CFRect GetNumberView_AddScore(int index, CFRect area, tagNumberView* view) const;

    int m_nScoreType;
    int m_nScore;
    int m_nSurvival;
    int m_nMiss;
    int m_nLevel;                     ///< An index into the targets.
    CTVector<int> m_cLevelScore;      ///< The target of each level.
    CTTime<tagHyperInt> m_cAddScore;  ///< The pending additions.
};
