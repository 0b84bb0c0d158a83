#pragma once

#include "Library/Base/Time/Factor.h"
#include "Library/Base/Time/TrackPlayer.h"

/// Plays a track of factors: the light sibling of `CTransInfoMgr`. A derived class overrides `FactorUpdate` and adds
/// each change to what it moves, so a track that ends on the factor it began with leaves the object where it was.
class CFactorMgr : public CTTrackPlayer<CPVFactor, CBProcess> {
public:
    ~CFactorMgr() override;

    void InitFactorMgr() {}
    void FreeFactorMgr() {}

    // Append a key that is reached `time` seconds after the last, and return its index. What is not given is as in the
    // last key. An empty track first gets a start key with the live factor and a tenth of the time.

    int AddFactorMgr(double time, CFPoint pos, float scale, float rotate);
    int AddFactorMgrPos(double time, CFPoint pos);
    int AddFactorMgrScale(double time, float scale);
    int AddFactorMgrRotate(double time, float rotate);

    using CTTrackPlayer::SetUpdate;
    /// With one key missing the other is shown.
    bool SetUpdate(int from, int to, double rate) override;
    /// Gets the change of the live factor in every step.
    virtual void FactorUpdate(tagFactor change);

    tagFactor m_tLiveFactor;

protected:
    tagFactor& LiveKey() override { return m_tLiveFactor; }
    void LiveKeyChanged() override { FactorUpdate(m_tLiveFactor.DiffFactor(&m_tPrevKey)); }

private:
    /// Appends a copy of the last key, after the start key if that is due.
    int AddFollowingKey(double time);
};
