#pragma once

#include <string>

#include "Games/Target/RandomTable.h"
#include "Games/Target/Target.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Play/BaseProcess.h"
#include "Library/Base/Play/Range.h"

/// The ways of playing.
enum TARGETTYPE : int {
    TARGETTYPE_TIME = 0,         ///< 60 seconds.
    TARGETTYPE_SURVIVAL = 1,     ///< Up to the third miss.
    TARGETTYPE_CRAZY = 2,        ///< 30 seconds with the best and the worst targets only.
    TARGETTYPE_NEVERENDING = 3,  ///< 60 seconds, and one more for every five fresh hits in a row.
};

enum TARGETLEVEL : int { TARGETLEVEL_EASY = 0, TARGETLEVEL_NORMAL = 1, TARGETLEVEL_HARD = 2 };

/// What an update answers.
enum TARGETUPDATE : int {
    TARGETUPDATE_IDLE = 1,
    TARGETUPDATE_START = 2,  ///< The start delay ended.
    TARGETUPDATE_STEP = 4,
    TARGETUPDATE_END = 8,
};

/// The bits that a touch answers; 0 when no round is under way.
enum TARGETTOUCH : int {
    TARGETTOUCH_HIT = 1,
    TARGETTOUCH_MISS = 2,
    TARGETTOUCH_END = 8,  ///< That ended the round.
};

struct tagTargetList;

/// The rules of the target game: targets rise from nine holes and are hit by touches. The list that it is holds the
/// targets that are up, by the index of their hole.
///
///     process.SetTargetType(TARGETTYPE_TIME);
///     process.CreateRandomTable(TARGETLEVEL_EASY);
///     process.Play(0);
///     while (process.Update(step) != TARGETUPDATE_END) ...
///
/// The main clock runs to the next appearance. A finished round is recorded at once; one that is stopped is not.
class CTargetProcess : public CTPairPVector<int, CTarget>, public CBaseProcess {
public:
    static constexpr int kLives = 3;

    CTargetProcess() { InitTargetProcess(); }
    ~CTargetProcess() override { FreeTargetProcess(); }

    void InitTargetProcess();
    void FreeTargetProcess();

    void SetTargetType(int type) { m_nTargetType = type; }
    void SetTargetLevel(int level) { m_nTargetLevel = level; }

    /// Lays out the holes, and stops and clears the play.
    void CreateRandomTable(int level);
    /// Fills the tables for the present mode and level. Another level than the three leaves them empty.
    void ChangeTable();
    /// Sets all back to the easy level. There is no text to load.
    void LoadRandomTable(std::string const& text);

    // The play. `Pause` and `Resume` are the base's.

    /// Counters only.
    void Clear() override;
    /// Starts in that mode after the start delay.
    int PlayDelay(int type) override;
    int Play(int event) override;
    int Stop(int event) override;
    /// Tests for the end, and records the round then. With `hold` the time stands still.
    int End(double dt, bool hold, int event) override;
    bool IsPlay() const override;

    using CBaseProcess::Update;
    /// One step; answers a TARGETUPDATE.
    int Update(double dt);
    int OnUpdate(double dt, double scaledDt, tagHyperInt* out) override;

    // Touches, of any number of fingers

    /// Answers TARGETTOUCH bits. Writes the points and the hole of the target that was hit.
    int TouchDown(CFPoint point, int& gained, int& hole);
    int TouchUp();
    /// `out` receives points and hole.
    int OnTouch(int phase, CFPoint point, double time, double time2, tagHyperInt* out) override;
    int OnTouch(int id, int phase, CFPoint point, double time, double time2, tagHyperInt* out) override;
    /// Did the last hit raise the bonus?
    bool IsComboType() const { return m_nPrevBonus < m_nBonus; }

    // Targets

    /// A free hole, or -1.
    int MakePos() const;
    bool BeginTarget(int& hole, CTarget** target) { return VectorBegin(hole, target); }
    bool NextTarget(int& hole, CTarget** target) { return VectorNext(hole, target); }
    /// Deletes the present one, which must have finished, and gives the next.
    bool DelNextTarget(int& hole, CTarget** target) { return VectorDelNext(hole, target); }
    void DelTarget();

    // Best scores. The present list is that of the mode and level, which these limit to the three levels.

    void Record();
    /// The score at a position of the present list; 0 and false when there is none.
    bool GetRecord(int index, int& score);
    /// The best score, and for the never-ending mode how many seconds it took; 0 without one.
    int GetRecordMax(int& seconds);
    /// Does the total reach the best score?
    bool IsRecordMax();
    /// The number of the host's leaderboard for the present list.
    int GetLeaderboard() const;

    // What the best scores have opened.
    bool IsTimeNormal() const { return IsGood(m_cTimeEasy); }
    bool IsTimeHard() const { return IsGood(m_cTimeNormal); }
    bool IsSurvivalNormal() const { return IsGood(m_cSurvivalEasy); }
    bool IsSurvivalHard() const { return IsGood(m_cSurvivalNormal); }
    /// These two ask for the present mode.
    bool IsNormal() const;
    bool IsHard() const;
    bool IsCrazy() const;
    bool IsNeverEnding() const { return IsCrazy(); }

    using CBaseProcess::StringFromRecord;
    using CBaseProcess::StringToRecord;
    /// False for a text with none of the lists, which changes nothing.
    int StringToRecord(std::string text) override;
    /// The best three of each list. Answers the length.
    int StringFromRecord(std::string& text) override;
    /// Whether "/sdcard/" has a file of that name.
    bool IsRecord(std::string const& name) const override;

    // For sorting: without a list or an entry the value is 0.
    static long long GetVectorInt(CTVector<int>* list, int index);
    static void SwapVectorInt(CTVector<int>* list, int a, int b);
    static long long GetPairVectorInt(CTPairVector<int, int>* list, int index);
    static void SwapPairVectorInt(CTPairVector<int, int>* list, int a, int b);

    CRandomTable m_cRandomTable;      ///< Draws a position in `m_cKinds`.
    CTPairVector<int, int> m_cKinds;  ///< (kind, points)
    CMaxMin m_cAppearTable;           ///< From one appearance to the next.
    CRangeMaxMin m_cMoveTable;        ///< Rise and fall; its two extra numbers are the hold and the time after a hit.
    double m_dAppear;                 ///< This and the next two were drawn last.
    double m_dRise;
    double m_dFall;
    CTVProcess<CTarget> m_cPhases;
    CTVector<tagTargetPos> m_cHoles;  ///< Three lines of three.
    tagProcess m_tGame;               ///< The round. Its progress picks from the tables.
    int m_nTargetType;
    int m_nTargetLevel;
    int m_nCombo;  ///< Hits in a row.
    int m_nPrevBonus;
    int m_nBonus;  ///< For each hit.
    int m_nTotal;  ///< The score, never below 0.
    int m_nMiss;
    int m_nFirstHits;  ///< Fresh hits in a row, without a good target that escaped.

    // The best score stands first.
    CTVector<int> m_cTimeEasy, m_cTimeNormal, m_cTimeHard;
    CTVector<int> m_cSurvivalEasy, m_cSurvivalNormal, m_cSurvivalHard;
    CTPairVector<int, int> m_cNeverEnding;  ///< (seconds, score)
    CTVector<int> m_cCrazy;

private:
    /// Has it any of the lists?
    bool IsIntact(std::string const& text) override;
    static bool IsGood(CTVector<int> const& list);

    double Progress() const { return m_tGame.IsProcessTimer() ? 0 : m_tGame.Rate(); }
    void StepTargets(double dt);
    void AddTarget(int hole);
    int HitTarget(CTarget const& target, bool fresh);

    tagTargetList const* PresentList();
    bool GetEntry(tagTargetList const& list, int index, int& seconds, int& score) const;
    void SortList(tagTargetList const& list);
    std::string ListToText(tagTargetList const& list) const;
    void TextToList(tagTargetList const& list, std::string const& text);
};
