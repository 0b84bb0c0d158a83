#pragma once

#include <string>

#include "Library/Base/Base.h"
#include "Library/Base/Time/TrackPlayer.h"
#include "Library/Flax/Flax.h"
#include "Library/Flax/FlaxKey.h"

class CFileManage;
class CObjectViewMgr;

/// A Flax animation: a placed thing, the track of its keys, and their player.
///
///     mgr.SetArea(CFRect(100, 100, 140, 120));
///     mgr.AddFlaxMgrPos(0.2, {30, 0});
///     mgr.AddFlaxMgrScale(0.1, {1.2f, 1.2f});
///     mgr.Play(0, 0, MOVEACT_CLEARKEYS);  // and then Update(dt) once a step
///
/// The area follows the changes of the live position from wherever it stands. It sends no messages.
class CFlaxMgr : public CBase, public CFlax, public CTTrackPlayer<CPVFlax, CProcess> {
public:
    using tagFlax::GetID;

    void InitFlaxMgr() {}
    void FreeFlaxMgr() {}
    /// Deletes the keys, puts the live position back to (0, 0) and takes whole turns off the live rotation.
    void ClearFlaxMgr();

    // Append a key that is reached `time` seconds after the last, and return its index. What is not given is as in the
    // last key, but for id and name, which are empty. A given alpha comes with white. An empty track first gets a very
    // short start key with the live state, so that the animation sets out from where the object is.

    int AddFlaxMgr(double time, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor,
                   CFPoint skew, int reserved);
    int AddFlaxMgr(double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color,
                   CFPoint anchor, CFPoint skew, int reserved);
    int AddFlaxMgrAlpha(double time, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha, CFPoint anchor,
                        CFPoint skew, int reserved);
    int AddFlaxMgrAlpha(double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha,
                        CFPoint anchor, CFPoint skew, int reserved);
    int AddFlaxMgr(double time, int reserved) { return AddKey(time, {.reserved = reserved}); }
    int AddFlaxMgrID(double time, int id) { return AddKey(time, {.label = id}); }
    int AddFlaxMgrSFlax(double time, char const* name) { return AddKey(time, {.label = name}); }

    int AddFlaxMgrPos(double time, CFPoint pos) { return AddKey(time, {.pos = pos}); }
    int AddFlaxMgrPos(double time, tagFlaxLabel label, CFPoint pos) {
        return AddKey(time, {.label = label, .pos = pos});
    }
    int AddFlaxMgrScale(double time, CFPoint scale) { return AddKey(time, {.scale = scale}); }
    int AddFlaxMgrScale(double time, tagFlaxLabel label, CFPoint scale) {
        return AddKey(time, {.label = label, .scale = scale});
    }
    int AddFlaxMgrSkew(double time, CFPoint skew) { return AddKey(time, {.skew = skew}); }
    int AddFlaxMgrSkew(double time, tagFlaxLabel label, CFPoint skew) {
        return AddKey(time, {.label = label, .skew = skew});
    }
    int AddFlaxMgrRotate(double time, float rotate) { return AddKey(time, {.rotate = rotate}); }
    int AddFlaxMgrRotate(double time, tagFlaxLabel label, float rotate) {
        return AddKey(time, {.label = label, .rotate = rotate});
    }
    int AddFlaxMgrAlpha(double time, unsigned char alpha) { return AddKey(time, {.color = White(alpha)}); }
    int AddFlaxMgrAlpha(double time, tagFlaxLabel label, unsigned char alpha) {
        return AddKey(time, {.label = label, .color = White(alpha)});
    }
    int AddFlaxMgrColor(double time, std::uint32_t color) { return AddKey(time, {.color = color}); }
    int AddFlaxMgrColor(double time, tagFlaxLabel label, std::uint32_t color) {
        return AddKey(time, {.label = label, .color = color});
    }
    /// Adds the start key if it is due.
    void MakeEmpty(double time) { BeginTrack(time); }

    // Insert a key at `index`, which may be the count, and never a start key. What is not given is as in the key before
    // it; at the front it is the default, with the live code.

    bool InsertFlaxMgr(int index, double time, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color,
                       CFPoint anchor, CFPoint skew, int reserved) {
        return InsertPVFlax(index, time, pos, scale, rotate, color, anchor, skew, reserved);
    }
    bool InsertFlaxMgr(int index, double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate,
                       std::uint32_t color, CFPoint anchor, CFPoint skew, int reserved) {
        return InsertPVFlax(index, time, label, pos, scale, rotate, color, anchor, skew, reserved);
    }
    bool InsertFlaxMgrAlpha(int index, double time, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha,
                            CFPoint anchor, CFPoint skew, int reserved) {
        return InsertPVFlaxAlpha(index, time, pos, scale, rotate, alpha, anchor, skew, reserved);
    }
    bool InsertFlaxMgrAlpha(int index, double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate,
                            unsigned char alpha, CFPoint anchor, CFPoint skew, int reserved) {
        return InsertPVFlaxAlpha(index, time, label, pos, scale, rotate, alpha, anchor, skew, reserved);
    }
    /// At the front this one repeats the live state.
    bool InsertFlaxMgr(int index, double time, int reserved);
    bool InsertFlaxMgrID(int index, double time, int id) { return InsertKey(index, time, {.label = id}); }
    bool InsertFlaxMgrSFlax(int index, double time, char const* name) {
        return InsertKey(index, time, {.label = name});
    }

    bool InsertFlaxMgrPos(int index, double time, CFPoint pos) { return InsertKey(index, time, {.pos = pos}); }
    bool InsertFlaxMgrPos(int index, double time, tagFlaxLabel label, CFPoint pos) {
        return InsertKey(index, time, {.label = label, .pos = pos});
    }
    bool InsertFlaxMgrScale(int index, double time, CFPoint scale) { return InsertKey(index, time, {.scale = scale}); }
    bool InsertFlaxMgrScale(int index, double time, tagFlaxLabel label, CFPoint scale) {
        return InsertKey(index, time, {.label = label, .scale = scale});
    }
    bool InsertFlaxMgrSkew(int index, double time, CFPoint skew) { return InsertKey(index, time, {.skew = skew}); }
    bool InsertFlaxMgrSkew(int index, double time, tagFlaxLabel label, CFPoint skew) {
        return InsertKey(index, time, {.label = label, .skew = skew});
    }
    bool InsertFlaxMgrRotate(int index, double time, float rotate) {
        return InsertKey(index, time, {.rotate = rotate});
    }
    bool InsertFlaxMgrRotate(int index, double time, tagFlaxLabel label, float rotate) {
        return InsertKey(index, time, {.label = label, .rotate = rotate});
    }
    bool InsertFlaxMgrAlpha(int index, double time, unsigned char alpha) {
        return InsertKey(index, time, {.color = White(alpha)});
    }
    bool InsertFlaxMgrAlpha(int index, double time, tagFlaxLabel label, unsigned char alpha) {
        return InsertKey(index, time, {.label = label, .color = White(alpha)});
    }
    bool InsertFlaxMgrColor(int index, double time, std::uint32_t color) {
        return InsertKey(index, time, {.color = color});
    }
    bool InsertFlaxMgrColor(int index, double time, tagFlaxLabel label, std::uint32_t color) {
        return InsertKey(index, time, {.label = label, .color = color});
    }

    // Copies of the live state, the area and the track. `flip` holds VIEWFLIP_ bits, which all keys get; see
    // `CFlax::SetFlax` and `tagFlax::SettFlax`.

    void SetFlaxMgr(CFlaxMgr const* source);
    /// Mirrors in place.
    void SetFlaxMgr(int flip, CFRect bounds);
    void SetFlaxMgr(int flip, CFRect bounds, CFlaxMgr const* source);

    // Seconds: of the whole track, played so far, still to play.
    double RunFlaxTime() const { return TrackTime(); }
    double CurRunFlaxTime() const { return PlayedTrackTime(); }
    double RestRunFlaxTime() const { return RestTrackTime(); }

    /// 0 for a key of negative time, and for an empty track; otherwise the clock's length where there is no key.
    double UpdateTime(int index) override;
    int StartUpdate() override;
    /// Carries out all MOVEACT_ bits but MOVEACT_DELETE, and answers MOVEEND_ bits. Here MOVEACT_CLEARAREA hides the
    /// animation and MOVEACT_ENDMARK shows it.
    int EndUpdate() override;
    /// Brings the vertices up to date.
    virtual void FlaxResetVec() { MakeVertex(); }
    /// Gets the change of the live state in every step. Its code is that of the key being approached, which sets the
    /// id's event byte: -1 hides the animation until a key with 0 comes, which leaves any other event; -2 sets 0.
    /// Answers the event byte.
    virtual int FlaxUpdate(tagFlax const& change);

    /// Moves the area by `point`, or its top-left corner there (absolute), and returns the step taken. The live
    /// position stays.
    virtual CFPoint MoveFlax(CFPoint point, bool absolute);
    virtual CFPoint MoveFlax(CFPoint point, CFPoint scale, bool absolute);

    /// Makes `parent` the delegate and follows its transforms. Null lets go of these, but not of the delegate.
    void SetBaseFlaxMgr(CFlaxMgr* parent);
    bool IsBaseFlaxMgr() const { return IsDBaseID() && m_pParentAffine; }

    /// A set passes over an animation that isn't enabled when it looks for the one under a finger.
    void SetNonEnable(bool on) { InsertRemoveState(kNonEnable, on); }
    bool IsNonEnable() const { return IsAndState(kNonEnable); }
    void SetNonShow(bool on) { InsertRemoveState(kNonShow, on); }
    bool IsNonShow() const { return IsAndState(kNonShow); }

    /// As `CFlax::GetObjectView`, with the id as the record's type. Asked for vertices, it first brings them up to
    /// date. They scale about the area's centre, as touches do, but a sprite of the record from its corner: give the
    /// record the area `Area().ScaleCenter(m_ptScale)` for that.
    CFRect GetObjectView(tagObjectView* view, tagVector3* vertices) override;
    /// Appends a record to the group.
    bool AddMakeObjectViewMgr(CObjectViewMgr* group);
    /// Fills the record at `index`, appending others until there is one; -1 appends.
    bool AddMakeObjectViewMgr(int index, CObjectViewMgr* group);

    // Files. False leaves the animation, or the file, as it was.

    /// Reads the key frames of one symbol from motion XML. Their codes are the frame numbers. The clock gets no length,
    /// so that the track plays by factor, but not by rate.
    bool LoadFlashXml(std::string const& path);
    /// The same with one key for each frame, and a clock of the whole length. Frames between two key frames are
    /// blended; those after the last have the code -1.
    bool LoadFlashXml_Frame(std::string const& path);
    bool SaveFlash(std::string const& path) const;
    bool LoadFlash(std::string const& path);
    /// One record of a set's file, from the file's present position on.
    bool SaveFlash(CFileManage* file) const;
    bool LoadFlash(CFileManage* file);

protected:
    tagFlax& LiveKey() override { return *this; }
    void LiveKeyChanged() override;
    void ClearTrack() override { ClearFlaxMgr(); }
    tagFlax StartKey() override;

private:
    enum StateBit { kNonEnable = 1, kNonShow = 2 };

    int AddKey(double time, tagFlaxEdit const& edit);
    bool InsertKey(int index, double time, tagFlaxEdit const& edit);
    template <class CopyKey>
    void CopyTrack(CFlaxMgr const& source, CopyKey copyKey);
    /// What was read from a file, all at once.
    void TakeOver(tagFlax const& live, CFRect area, CPVFlax&& keys);
    void MoveTransArea(CFPoint step);
};
