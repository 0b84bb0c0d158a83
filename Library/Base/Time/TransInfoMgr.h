#pragma once

#include "Library/Base/Time/KeyProcess.h"
#include "Library/Base/Time/MoveAct.h"
#include "Library/Base/Time/TransInfo.h"

/// Animates the transform of one object: it is the live transform, a track of key frames and their player.
///
///     mgr.AddTransInfoMgrScale(0.1, 1.2f, 1.2f);
///     mgr.AddTransInfoMgrPos(0.5, {30, 0});
///     mgr.Play(0, 0, MOVEACT_CLEARKEYS);  // and then Update(dt) once a step
///
/// It moves nothing itself: a derived class overrides `TransInfoUpdate`, adds the change of the position to its own
/// placement, and reads scale, rotation and alpha from the live transform.
class CTransInfoMgr : public tagTransInfo, public CPVTransInfo, public CBProcess {
public:
    ~CTransInfoMgr() override;

    void InitTransInfoMgr() { m_dTotalRunTime = 0; }
    void FreeTransInfoMgr() {}
    /// Deletes the keys, puts the live position back to (0, 0) and takes whole turns off the live rotation.
    void ClearTransInfoMgr();

    // Append a key that is reached `time` seconds after the last, and return its index. What is not given is as in the
    // last key, but for the bright word, which is off. An empty track first gets a very short start key with the live
    // transform, so that the animation sets out from where the object is.

    int AddTransInfoMgr(double time, CFPoint pos, float scaleX, float scaleY, float rotate, unsigned char alpha,
                        int reserved);
    /// A start key gets this reserved value too.
    int AddTransInfoMgr(double time, int reserved);
    int AddTransInfoMgrPos(double time, CFPoint pos);
    int AddTransInfoMgrScale(double time, float scaleX, float scaleY);
    int AddTransInfoMgrRotate(double time, float rotate);
    int AddTransInfoMgrAlpha(double time, unsigned char alpha);
    int AddTransInfoMgrBright(double time, bool bright);

    // Insert a key at `index`, which may be the count, and never a start key. What is not given is as in the key before
    // it; at the front it is the default, with the live reserved value.

    bool InsertTransInfoMgr(int index, double time, CFPoint pos, float scaleX, float scaleY, float rotate,
                            unsigned char alpha, int reserved);
    /// At the front this one repeats the live transform.
    bool InsertTransInfoMgr(int index, double time, int reserved);
    bool InsertTransInfoMgrPos(int index, double time, CFPoint pos);
    bool InsertTransInfoMgrScale(int index, double time, float scaleX, float scaleY);
    bool InsertTransInfoMgrRotate(int index, double time, float rotate);
    bool InsertTransInfoMgrAlpha(int index, double time, unsigned char alpha);

    // Seconds: of the whole track, played so far, still to play.
    double RunTransInfoTime() const { return TimeBeforeKey(TotalPVTransInfo()); }
    double CurRunTransInfoTime() const { return TimeBeforeKey(m_nIndex) + m_dCurTime; }
    double RestRunTransInfoTime() const { return RunTransInfoTime() - CurRunTransInfoTime(); }

    double UpdateTime(int index) override;
    int TotalProcess() override;
    /// Overriders call this first.
    int StartUpdate() override;
    /// Answers MOVEEND_ bits.
    int EndUpdate() override;
    /// A jump to a key leaves the live bright word as it is.
    bool SetUpdate(int index) override;
    /// A missing key counts as the default transform.
    bool SetUpdate(int from, int to, double rate) override;
    /// Gets the change of the live transform in every step: see `DiffTranInfo`.
    virtual void TransInfoUpdate(tagTransInfo change);

    tagTransInfo m_tPrevTransInfo;  ///< The live transform before the latest step.

    // As of the start of the play.
    tagTransInfo m_tEndTransInfo;  ///< The last key.
    CFPoint m_ptStartPos;          ///< The live position.
    double m_dTotalRunTime = 0;

private:
    /// `fallback` when there is no such key.
    tagTransInfo* TransKeyAt(int index, tagTransInfo* fallback = nullptr);
    double TimeBeforeKey(int index) const;
    /// Adds the start key if it is due, and returns the index for the next key.
    int BeginTransKey(double time);
    /// Inserts a key that carries on from the one before it; null for a bad index.
    tagTransInfo* InsertFollowingKey(int index, double time);
};
