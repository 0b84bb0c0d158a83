#pragma once

#include <array>

#include "Library/Objects/ObjectBox.h"
#include "Library/Objects/ObjectButton.h"

/// The buttons of a message box.
enum { MESSAGEBUTTON_1 = 0x1, MESSAGEBUTTON_2 = 0x2, MESSAGEBUTTON_3 = 0x4 };

/// A message box. A click on one of its buttons sends OBJECT_MESSAGE_BUTTON1 to _BUTTON3, and then closes it; so does
/// the end of a slide of the first button. Whoever hears that may delete it.
class CObject_Message : public CObject_Box {
public:
    ~CObject_Message() override { FreeObject_Message(); }
    /// Removes children, pictures and animation.
    void FreeObject_Message();

    // `time` is how long the animation holds its first key, `events` are OBJECT_EVENT_ and `buttons` MESSAGEBUTTON_
    // bits.

    bool CreateMessage(int texture, CFPoint pos, float width, float height, double time, unsigned events, int buttons) {
        return CreateBox(events, texture, pos, width, height, time) && AddButtons(buttons);
    }
    bool CreateMessage(int texture, CFPoint pos, CFRect source, float width, float height, double time, unsigned events,
                       int buttons) {
        return CreateBox(events, texture, pos, source, width, height, time) && AddButtons(buttons);
    }
    bool CreateMessage(int texture, CFRect area, CFRect source, float width, float height, double time, unsigned events,
                       int buttons) {
        return CreateBox(events, texture, area, source, width, height, time) && AddButtons(buttons);
    }

    // Buttons that aren't in the box yet are added.

    /// All in the same place.
    void CreateButtonAll(int buttons, int texture, CFPoint pos, CFRect source, CFPoint pressed, CFPoint hover,
                         CFPoint disabled, float width, float height);
    void CreateButtonAll(int buttons, int texture, CFRect area, CFRect source, CFRect pressed, CFRect hover,
                         CFRect disabled, float width, float height);
    /// Centres them in a cell of a grid over the box.
    void SetButtonArea(int buttons, int col, int row, int cols, int rows);
    /// Exactly these are in the box.
    int SetButtonType(int buttons);
    /// The area in which it can be dragged. It goes to its centre.
    void SetCenterArea(CFRect area);

    // Closing animations, from how the box looks now. `sides`, `edge`: LRTB flags, the last of several sides.

    /// Spins into its corner.
    void MoveType1();
    /// Slides off.
    void MoveType2(int sides);
    /// Shrinks into an edge or corner.
    void MoveType3(int edge);
    /// Flies into an area.
    void MoveType4(CFRect target);
    /// Shrinks to that scale.
    void MoveType5(float scaleX, float scaleY);

    std::array<CObject_Button, 3> m_cButtons;

    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override;
    void OnDestory() override;

protected:
    CFRect DragArea() const override { return m_rcDrag; }
    unsigned MoveAnswer() const override { return GetObjectEvent(); }

private:
    bool AddButtons(int buttons);
    void ForEachButton(int buttons, auto call);

    int m_nButtons = 0;
    CFRect m_rcDrag;
};
