#pragma once

#include <optional>

#include "Library/Objects/ButtonFace.h"

struct Axis;

/// How the knob of a `CObject_Button` moves. Of the first three, the first that is set says where it comes to rest
/// after a drag; without any it stays where it is let go.
enum {
    BUTTONMOVE_EDGE = 0x1,         ///< At an edge that is nearer than half its size, or where it was pressed.
    BUTTONMOVE_TWOEND = 0x2,       ///< At the nearer end. Front images 4 to 7 are for any place but the front end.
    BUTTONMOVE_DIVIDE = 0x4,       ///< At the nearest of a number of stops.
    BUTTONMOVE_STEP = 0x100,       ///< With stops: a tap beside the knob moves it by one, not to the tapped one.
    BUTTONMOVE_NOAREATAP = 0x200,  ///< A tap beside the knob moves nothing.
    BUTTONMOVE_NOKNOBTAP = 0x400,  ///< A tap on it moves nothing. With stops it never does.
};

/// Along which axis it moves; 0 is along both. These are the axis bits of POSINFO_.
enum { MOVEAXIS_X = 0x8, MOVEAXIS_Y = 0x10 };

/// An image button, and with a move area also a knob: the face, with mark, front images and `m_cOver`, is dragged, sent
/// by taps or moved by the program inside that area. It slides to its place, and is deaf meanwhile. Then it sends
/// OBJECT_MESSAGE_MOVEEND with PROCESS_END, as all that moves does, and with 0.
///
/// `Play`, `Stop` and the like are ambiguous between the slide (`CObject_MoveProcess`) and the pictures.
class CObject_Button : public CTObject_ButtonFace<CObject_MoveProcess, 8> {
public:
    ~CObject_Button() override { FreeObject_Button(); }
    /// Removes the pictures, but for back image and mark.
    void FreeObject_Button() { FreeButtonFace(); }

    // Creating. The knob goes to the corner of its area. Always true.

    bool CreateButton(int texture, CFPoint pos, float width, float height) {
        return Create(Picture(texture, pos, width, height));
    }
    bool CreateButton(int texture, CFPoint pos, CFRect source, float width, float height) {
        return CreateButton(texture, CFRect(pos, source), source, width, height);
    }
    bool CreateButton(int texture, CFRect area, CFRect source, float width, float height) {
        return Create(Picture(texture, area, source, width, height));
    }

    // With the pictures of all states, in the size of `source`. Points of (-1, -1) and areas that aren't usable stand
    // for `source`.

    bool CreateButtonAll(int texture, CFPoint pos, CFRect source, CFPoint pressed, CFPoint disabled, float width,
                         float height) {
        return CreateButtonAll(texture, pos, source, pressed, CFPoint(-1, -1), disabled, width, height);
    }
    bool CreateButtonAll(int texture, CFPoint pos, CFRect source, CFPoint pressed, CFPoint hover, CFPoint disabled,
                         float width, float height);
    bool CreateButtonAll(int texture, CFRect area, CFRect source, CFRect pressed, CFRect disabled, float width,
                         float height) {
        return CreateButtonAll(texture, area, source, pressed, source, disabled, width, height);
    }
    bool CreateButtonAll(int texture, CFRect area, CFRect source, CFRect pressed, CFRect hover, CFRect disabled,
                         float width, float height);

    // With `asArea` the knob moves inside the back image; but for the first one in the mode BUTTONMOVE_TWOEND.

    void SetButtonImageBack(int texture, CFPoint pos, float width, float height, bool asArea);
    void SetButtonImageBack(int texture, CFPoint pos, CFRect source, float width, float height, bool asArea) {
        SetButtonImageBack(texture, CFRect(pos, source), source, width, height, asArea);
    }
    void SetButtonImageBack(int texture, CFRect area, CFRect source, float width, float height, bool asArea);

    // The mark of a selected button. It isn't selected any more, so they return false.

    bool SetButtonImageSelect(int texture, CFPoint pos, float width, float height) {
        return CreateSelect(Picture(texture, pos, width, height));
    }
    bool SetButtonImageSelect(int texture, CFPoint pos, CFRect source, float width, float height) {
        return SetButtonImageSelect(texture, CFRect(pos, source), source, width, height);
    }
    bool SetButtonImageSelect(int texture, CFRect area, CFRect source, float width, float height) {
        return CreateSelect(Picture(texture, area, source, width, height));
    }

    /// BUTTONFACE_NORMAL to _DISABLED. False for others.
    bool AddButtonImage(int index, int texture, CFRect source, float width, float height) {
        return AddPicture(BUTTONFACE_NORMAL, BUTTONFACE_DISABLED, index, texture, source, width, height);
    }
    /// BUTTONFACE_BACK and _BACKDISABLED. False for others.
    bool AddBackImage(int index, int texture, CFRect source, float width, float height) {
        return AddPicture(BUTTONFACE_BACK, BUTTONFACE_BACKDISABLED, index, texture, source, width, height);
    }

    // The knob. Nothing moves without a mode and a usable area.

    /// `mode`: BUTTONMOVE_ bits, 0 for a button that doesn't move. `count` is the number of stops, which lie evenly
    /// from the area's top-left corner to its other end; -1 for that corner alone.
    void SetMoveArea(CFRect area, int mode, int count, int axis);
    /// Forgets where it was to go. A drag that docks nowhere leads back here.
    void SetMoveCur();
    /// Slides to a stop. Nothing happens without such a stop.
    void SetScrollPos(int index);
    /// BUTTONMOVE_TWOEND: slides to that end.
    void SetHalfPos(bool front);
    /// Whether it is exactly at the front end.
    bool IsFront() const;

    // What touches come to. The first two find the way that the third goes, if there is one. A slide that runs ends
    // then.

    /// For a release after a drag.
    void MakeMoveCurEnd();
    void MakeMoveTouch(CFPoint point, bool onKnob);
    void MoveButton();
    /// What a drag may take of a step: nothing along an axis on which that leads out of the area.
    CFPoint MakeMovePoint(CFPoint step) const;

    /// For how long a click flashes the disabled face. It has no length.
    tagProcess m_cClickProcess;

    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override;
    void OnDestory() override { FreeObject_Button(); }
    int OnDraw(int flags) override;
    int OnProcess(double dt) override;
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    int OnTouchClear() override;
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;
    /// Moves the knob alone, as the next one does.
    CFPoint OnMoveProcess(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                              CFRect const* limit) override;

protected:
    CFollowers Followers() override { return {m_cUnder, m_cSelect, m_cOver, m_cFront}; }

private:
    CFollowers KnobFollowers() { return {m_cSelect, m_cOver, m_cFront}; }
    bool Create(tagPicture const& face);
    void PutKnobInArea();

    bool IsKnob() const { return m_nMoveMode != 0 && m_rcMove.IsUsable(); }
    bool MovesAlong(Axis const& axis) const;
    CFPoint EndPos(bool nearer) const;
    int FindStop(CFPoint pos) const;
    CFPoint StopPos(int index) const;
    void SetWayToStop(int index);
    void MoveTrack(CFPoint step);

    int Drag(int event);
    int Release(int event);
    int FinishClick();

    CFRect m_rcMove;
    // Places of the knob's corner.
    std::optional<CFPoint> m_ptTarget;  ///< Where `MoveButton` leads.
    CFPoint m_ptPressed;
    int m_nMoveMode = 0;
    int m_nStops = 0;
    int m_nMoveAxis = 0;
};
