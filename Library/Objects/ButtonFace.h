#pragma once

#include "Library/Draw/Players/ImageInfoMgr.h"
#include "Library/Draw/Quads/Picture.h"
#include "Library/Objects/Followers.h"
#include "Library/Objects/ObjectClip.h"
#include "Library/Objects/ObjectMove.h"
#include "Library/Objects/TouchEvent.h"

/// The pictures of a button, by which its list has them. The current index is its state. A missing one leaves what is
/// shown.
enum {
    BUTTONFACE_NORMAL = 0,
    BUTTONFACE_PRESSED = 1,
    BUTTONFACE_HOVER = 2,  ///< While a touch that began elsewhere moves over it.
    BUTTONFACE_DISABLED = 3,
    BUTTONFACE_BACK = 4,  ///< On the back image, behind the first three.
    BUTTONFACE_BACKDISABLED = 5,
};

/// What both image buttons have in common: a face whose picture shows the state, a back image behind it, a mark that is
/// seen while the button is selected, and further pictures. The face is what is touched, and a back image is the
/// outline.
///
/// A click turns the selection over. The button reports to its base object alone: OBJECT_MESSAGE_DOWN with
/// TOUCHEVENT_IN, and OBJECT_MESSAGE_UP with `CTouchEvent::ReleaseBits`, or with TOUCHEVENT_INAREA when a touch that
/// began elsewhere ends beside the face, but in its area. A list that is scrolled by a button clicks it too, with
/// TOUCHEVENT_MOVE in the value.
///
/// Creating takes a texture, a point or an area, the piece of the texture, and the size of the whole texture: 0 takes
/// the piece's.
template <class Object, int kFronts>
class CTObject_ButtonFace : public Object, public CImageInfoMgr {
public:
    bool IsSelect() const { return m_bSelect; }
    /// Nobody hears of it. Returns `select`.
    bool SetSelect(bool select);
    /// Whether there is a back image.
    bool IsDrawBack() const { return m_cBack.IsDrawArea(); }

    // An overlay for each state, which is seen in that state alone. False for an index that isn't below `kFronts`.

    bool AddFrontImage(int index, int texture, CFPoint pos, CFRect source, float width, float height) {
        return AddFrontImage(index, texture, CFRect(pos, source), source, width, height);
    }
    bool AddFrontImage(int index, int texture, CFRect area, CFRect source, float width, float height);

    CVDrawImageVecTexInfo m_cUnder;  ///< Drawn right after the back image.
    CVDrawImageVecTexInfo m_cOver;   ///< Drawn last.

    bool IsShow() const override;
    void Enable(bool on, bool send, int value) override;
    void Show(bool on, bool send, int value) override;
    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override;
    CTouchEvent* GetTouchEventPtr() override { return &m_cTouchEvent; }
    bool IsObjectArea(CFPoint point) const override { return CImageInfoMgr::IsInDrawArea(point); }
    CFPoint GetCenter() const override { return GetObjectArea().Center(); }
    CFRect GetObjectArea() const override { return (IsDrawBack() ? m_cBack : Face()).GetDstArea(); }
    int SetClipArea(CFRect clip, int mode) override;
    /// Back image and mark stay hidden afterwards, until they are moved, clipped or selected.
    void NoObject(bool hide) override;
    void OnSize() override;
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;

protected:
    virtual CFollowers Followers() = 0;
    tagDrawImageVecTexInfo& Face() { return *this; }
    tagDrawImageVecTexInfo const& Face() const { return *this; }

    // Creating

    static tagPicture Picture(int texture, CFPoint pos, float width, float height) {
        return tagPicture::Whole(texture, width, height, 0).At(CFRect(pos, width, height));
    }
    static tagPicture Picture(int texture, CFRect area, CFRect source, float width, float height) {
        return {texture, source, {width, height}, 0, area};
    }
    /// The piece at `point` in the size of `source`, or that for (-1, -1).
    static CFRect PieceAt(CFPoint point, CFRect source) { return point.IsValue(-1) ? source : CFRect(point, source); }
    void CreateFace(tagPicture const& picture);
    void CreateBack(tagPicture const& picture);
    /// Returns false: it isn't selected.
    bool CreateSelect(tagPicture const& picture);
    /// False for an index that isn't from `first` to `last`.
    bool AddPicture(int first, int last, int index, int texture, CFRect source, float width, float height);
    void FreeButtonFace();

    // State

    /// What it shows when nothing touches it.
    int RestingFace() const { return this->IsEnable() ? BUTTONFACE_NORMAL : BUTTONFACE_DISABLED; }
    /// With the back picture that goes with it. Returns TOUCHEVENT_IMAGE if there is such a picture.
    int ShowFace(int face);
    /// Ends a press, and shows the state.
    void ShowState();
    /// Clips it as its container did last: a picture that changes or moves is whole again.
    void ClipAgain();

    // Touches

    /// An area that isn't usable doesn't count.
    int Track(CFRect area, int phase, CFPoint point, double time, double time2);
    bool IsTap() const { return m_cTouchEvent.CurToDownPoint().IsClear(); }
    /// For a touch that went down on it. Returns what to add to the answer.
    int Press();

    // Drawing, back to front

    void DrawBack() const;
    /// Face and mark: the mark is in front, but behind the face if there is a back image.
    void DrawFace() const;
    void DrawFront(int index) const;

    tagDrawImageVecTexInfo m_cBack;
    tagDrawImageVecTexInfo m_cSelect;  ///< The mark.
    CVDrawImageVecTexInfo m_cFront;
    CTouchEvent m_cTouchEvent;

private:
    tagDrawImageVecTexInfo& Outline() { return IsDrawBack() ? m_cBack : Face(); }
    void SetPicture(int index, tagImageInfo const& image);

    bool m_bSelect = false;
    CObject_Clip m_cClip;
};
