#pragma once

#include "Library/Objects/ButtonFace.h"

/// An image button that doesn't move. It has pictures that are seen while it is pressed, others that are seen while it
/// is selected, and a tap on its back image counts too.
class CObject_TButton : public CTObject_ButtonFace<CObject_Base, 4> {
public:
    ~CObject_TButton() override { FreeObject_TButton(); }
    /// Removes the pictures, but for back image, mark and click image.
    void FreeObject_TButton();

    // Creating. Always true.

    bool CreateTButton(int texture, CFPoint pos, float width, float height) {
        return Create(Picture(texture, pos, width, height));
    }
    bool CreateTButton(int texture, CFPoint pos, CFRect source, float width, float height) {
        return CreateTButton(texture, CFRect(pos, source), source, width, height);
    }
    bool CreateTButton(int texture, CFRect area, CFRect source, float width, float height) {
        return Create(Picture(texture, area, source, width, height));
    }

    // With click image and disabled face. A point of (-1, -1) and an area that isn't usable stand for `source`.

    bool CreateTButtonAll(int texture, CFPoint pos, CFRect source, CFPoint click, CFPoint disabled, float width,
                          float height);
    bool CreateTButtonAll(int texture, CFRect area, CFRect source, CFRect click, CFRect disabled, float width,
                          float height);

    // Seen while it is pressed.

    void SetTButtonImageClick(int texture, CFPoint pos, float width, float height) {
        m_cClick.SetPicture(Picture(texture, pos, width, height));
    }
    void SetTButtonImageClick(int texture, CFPoint pos, CFRect source, float width, float height) {
        SetTButtonImageClick(texture, CFRect(pos, source), source, width, height);
    }
    void SetTButtonImageClick(int texture, CFRect area, CFRect source, float width, float height) {
        m_cClick.SetPicture(Picture(texture, area, source, width, height));
    }

    void SetTButtonImageBack(int texture, CFPoint pos, float width, float height) {
        CreateBack(Picture(texture, pos, width, height));
    }
    void SetTButtonImageBack(int texture, CFPoint pos, CFRect source, float width, float height) {
        SetTButtonImageBack(texture, CFRect(pos, source), source, width, height);
    }
    void SetTButtonImageBack(int texture, CFRect area, CFRect source, float width, float height) {
        CreateBack(Picture(texture, area, source, width, height));
    }

    // The mark of a selected button. It isn't selected any more, so they return false.

    bool SetTButtonImageSelect(int texture, CFPoint pos, float width, float height) {
        return CreateSelect(Picture(texture, pos, width, height));
    }
    bool SetTButtonImageSelect(int texture, CFPoint pos, CFRect source, float width, float height) {
        return SetTButtonImageSelect(texture, CFRect(pos, source), source, width, height);
    }
    bool SetTButtonImageSelect(int texture, CFRect area, CFRect source, float width, float height) {
        return CreateSelect(Picture(texture, area, source, width, height));
    }

    /// BUTTONFACE_NORMAL to _DISABLED. False for others.
    bool AddTButtonImage(int index, int texture, CFRect source, float width, float height) {
        return AddPicture(BUTTONFACE_NORMAL, BUTTONFACE_DISABLED, index, texture, source, width, height);
    }
    /// BUTTONFACE_BACK and _BACKDISABLED. False for others.
    bool AddTBackImage(int index, int texture, CFRect source, float width, float height) {
        return AddPicture(BUTTONFACE_BACK, BUTTONFACE_BACKDISABLED, index, texture, source, width, height);
    }
    /// Shows BUTTONFACE_NORMAL to _DISABLED; nothing happens for others. Returns whether the back image is drawn.
    bool SetTButtonImage(int state);

    CVDrawImageVecTexInfo m_cClicks;    ///< Seen while it is pressed.
    CVDrawImageVecTexInfo m_cSelected;  ///< Seen while it is selected, behind face and mark.

    void Enable(bool on, bool send, int value) override;
    void OnDestory() override { FreeObject_TButton(); }
    int OnDraw(int flags) override;
    int OnTouch(int phase, CFPoint point, double time, double time2) override;
    int OnTouchClear() override;

protected:
    CFollowers Followers() override {
        return {m_cUnder, m_cSelected, m_cSelect, m_cFront, m_cClicks, m_cClick, m_cOver};
    }

private:
    bool Create(tagPicture const& face) {
        CreateFace(face);
        return true;
    }
    int Release(int event);

    tagDrawImageVecTexInfo m_cClick;
};
