#pragma once

#include "Library/Base/Time/TrackPlayer.h"
#include "Library/Base/Time/TransInfo.h"

/// Animates the transform of one object: it is the live transform, a track of key frames and their player.
///
///     mgr.AddTransInfoMgrScale(0.1, 1.2f, 1.2f);
///     mgr.AddTransInfoMgrPos(0.5, {30, 0});
///     mgr.Play(0, 0, MOVEACT_CLEARKEYS);  // and then Update(dt) once a step
///
/// It moves nothing itself: a derived class overrides `TransInfoUpdate`, adds the change of the position to its own
/// placement, and reads scale, rotation and alpha from the live transform.
class CTransInfoMgr : public tagTransInfo, public CTTrackPlayer<CPVTransInfo, CBProcess> {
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
    double RunTransInfoTime() const { return TrackTime(); }
    double CurRunTransInfoTime() const { return PlayedTrackTime(); }
    double RestRunTransInfoTime() const { return RestTrackTime(); }

    /// Overriders call this first.
    int StartUpdate() override;
    /// Gets the change of the live transform in every step: see `DiffTranInfo`.
    virtual void TransInfoUpdate(tagTransInfo change);

    // As of the start of the play.
    tagTransInfo m_tEndTransInfo;  ///< The last key.
    CFPoint m_ptStartPos;          ///< The live position.
    double m_dTotalRunTime = 0;

protected:
    tagTransInfo& LiveKey() override { return *this; }
    void LiveKeyChanged() override { TransInfoUpdate(DiffTranInfo(&m_tPrevKey)); }
    void ClearTrack() override { ClearTransInfoMgr(); }

private:
    /// Inserts a key that carries on from the one before it; null for a bad index.
    tagTransInfo* InsertFollowingKey(int index, double time);
};
