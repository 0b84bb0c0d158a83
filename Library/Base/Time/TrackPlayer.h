#pragma once

#include "Library/Base/Time/KeyProcess.h"
#include "Library/Base/Time/MoveAct.h"

/// What the players of all kinds of key frames share: a track of keys that is played on a live key.
///
/// `Track` is a `CTPairVector` of times and keys: a key is reached its time after the key before it. `Player` is a
/// `CProcess`, or a `CBProcess` for one that reports. A key type has a `SetLerp(from, to, rate)`, which copies when
/// both are the same key, and changes nothing when both are null.
///
/// A derived class holds the live key and is told of each change:
///
///     class CFactorMgr : public CTTrackPlayer<CPVFactor, CBProcess> {
///         tagFactor& LiveKey() override { return m_tLiveFactor; }
///         void LiveKeyChanged() override { FactorUpdate(m_tLiveFactor.DiffFactor(&m_tPrevKey)); }
template <class Track, class Player>
class CTTrackPlayer : public Track, public Player {
public:
    using Key = typename Track::value_type::second_type;

    /// Seconds of the step that ends at the key; without such a key the clock's length.
    double UpdateTime(int index) override {
        double time = 0;
        return this->GetID(index, time) ? time : this->EndProcess();
    }
    int TotalProcess() override { return this->TotalVector(); }
    int StartUpdate() override {
        RememberLiveKey();
        return 0;
    }
    /// Answers MOVEEND_ bits.
    int EndUpdate() override {
        RememberLiveKey();
        if (this->IsMoveAct(MOVEACT_CLEARKEYS)) ClearTrack();
        return MoveActToEnd(this->m_nMoveAct);
    }
    /// Without such a key the live one stays.
    bool SetUpdate(int index) override {
        Key* const key = KeyAt(index);
        return ShowBlend(key, key, 1);
    }
    /// A missing key counts as the default one.
    bool SetUpdate(int from, int to, double rate) override {
        Key missing;
        return ShowBlend(KeyAt(from, &missing), KeyAt(to, &missing), rate);
    }

    // Seconds: of the whole track, played so far, still to play.
    double TrackTime() const { return TimeBeforeKey(this->TotalVector()); }
    double PlayedTrackTime() const { return TimeBeforeKey(this->m_nIndex) + this->m_dCurTime; }
    double RestTrackTime() const { return TrackTime() - PlayedTrackTime(); }

    Key m_tPrevKey;  ///< The live key before the latest step.

protected:
    virtual Key& LiveKey() = 0;
    /// Called after each step, also when nothing is different.
    virtual void LiveKeyChanged() = 0;
    /// For MOVEACT_CLEARKEYS.
    virtual void ClearTrack() { this->DelVector(); }
    /// The key that an animation sets out from.
    virtual Key StartKey() {
        Key start;
        start.SetLerp(&LiveKey(), &LiveKey(), 1);
        return start;
    }

    /// `fallback` when there is no such key.
    Key* KeyAt(int index, Key* fallback = nullptr) {
        Key* key = nullptr;
        return this->GetVectorPtr(index, &key) ? key : fallback;
    }
    double TimeBeforeKey(int index) const {
        double sum = 0;
        double time = 0;
        for (int i = 0; i < index && this->GetID(i, time); ++i) sum += time;
        return sum;
    }
    /// Gives an empty track its start key, so that the first requested key, `time` seconds long, animates from where
    /// the object is. The start key takes that time's `divisor`-th part. Answers the index for the next key.
    int BeginTrack(double time, double divisor = 1000) {
        if (this->empty()) this->AddVector(time / divisor, StartKey());
        return this->TotalVector();
    }
    bool ShowBlend(Key* from, Key* to, double rate) {
        RememberLiveKey();
        LiveKey().SetLerp(from, to, rate);
        LiveKeyChanged();
        return true;
    }

private:
    void RememberLiveKey() { m_tPrevKey.SetLerp(&LiveKey(), &LiveKey(), 1); }
};
