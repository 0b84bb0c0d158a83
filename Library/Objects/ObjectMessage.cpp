/*
 * Joins three buttons to a box: a bit set decides which of them are its children, and a click on
 * one comes back as a message of the box and closes it. Whatever creates or places a button goes
 * through SetButtonType first, so the button is a child before it changes. The MoveType calls
 * choose the closing animation, and some measure the box as they are called, so the box has to be
 * in place before them.
 */
#include "Library/Objects/ObjectMessage.h"

#include "Library/Base/LRTB.h"

void CObject_Message::FreeObject_Message() {
    FreeBox();
    for (CObject_Button& button : m_cButtons) button.FreeObject_Button();
    // ForEachButton adds to these bits, so any left here would bring old buttons back along with
    // the next new one.
    m_nButtons = 0;
}

void CObject_Message::OnDestory() {
    CObject_Pass const pass;
    // Comes first, while the children are still in the box: the call after it takes them out.
    CObject_Manager::OnDestory();
    FreeObject_Message();
}

// Buttons

bool CObject_Message::AddButtons(int buttons) {
    SetButtonType(buttons);
    return true;
}

int CObject_Message::SetButtonType(int buttons) {
    m_nButtons = buttons;
    int answer = 0;
    // Later children lie in front, so the first button goes in last. The order counts among
    // buttons added by the same call, as one that is here already keeps its place.
    for (int const index : {1, 2, 0}) {  // The first one in front.
        CObject_Button* const button = &m_cButtons[index];
        // With 5, the buttons at 2 and 0 go in and the one at 1 comes out. The answer that remains
        // is that of index 0.
        answer = buttons & 1 << index ? AddObject_Manager(OBJECT_INFO_TOPLEVEL, button, this, nullptr)
                                      : DelObject_Manager(button);
    }
    return answer;
}

void CObject_Message::ForEachButton(int buttons, auto call) {
    // Buttons already in the box stay: with 1 there and 4 asked for, this passes 5, and `call`
    // gets index 2 alone.
    SetButtonType(m_nButtons | buttons);
    for (int index = 0; index < 3; ++index) {
        if (buttons & 1 << index) call(m_cButtons[index]);
    }
}

void CObject_Message::CreateButtonAll(int buttons, int texture, CFPoint pos, CFRect source, CFPoint pressed,
                                      CFPoint hover, CFPoint disabled, float width, float height) {
    ForEachButton(buttons, [&](CObject_Button& button) {
        button.CreateButtonAll(texture, pos, source, pressed, hover, disabled, width, height);
    });
}

void CObject_Message::CreateButtonAll(int buttons, int texture, CFRect area, CFRect source, CFRect pressed,
                                      CFRect hover, CFRect disabled, float width, float height) {
    ForEachButton(buttons, [&](CObject_Button& button) {
        button.CreateButtonAll(texture, area, source, pressed, hover, disabled, width, height);
    });
}

void CObject_Message::SetButtonArea(int buttons, int col, int row, int cols, int rows) {
    ForEachButton(buttons, [&](CObject_Button& button) {
        // The button keeps its own size, so it needs its area before this.
        CFPoint const size = button.GetObjectArea().Size();
        button.OnMove(GetObjectArea().SeperateCenterPos(col, row, cols, rows, size.x, size.y), true, nullptr);
    });
}

int CObject_Message::OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    if (!IsEnable()) return 0;
    for (int index = 0; index < 3; ++index) {
        if (!IsObjectID(receiver) || !m_cButtons[index].IsObjectID(object)) continue;
        CObject_Pass const pass;
        bool const isClick = code == OBJECT_MESSAGE_UP && value & TOUCHEVENT_IN;
        // Only the first button closes the box by a slide, and that sends no button message.
        bool const isSlid = index == 0 && code == OBJECT_MESSAGE_MOVEEND && value == PROCESS_END;
        // Index 2 gives _BUTTON3, so the three codes must be consecutive. This goes out before the
        // box is disabled and hidden.
        if (isClick) Report(OBJECT_MESSAGE_BUTTON1 + index, 0);
        if (isClick || isSlid) EnableShow(/*enable=*/false, /*show=*/false, /*send=*/true, 0);
        // Other messages from these buttons, such as a release outside, end here too and don't
        // reach the base class.
        return OBJECT_ANSWER_TAKEN;
    }
    return CObject_Manager::OnUserMessage(receiver, object, code, value);
}

// Place

void CObject_Message::SetCenterArea(CFRect area) {
    m_rcDrag = area;
    CFRect centred = GetObjectArea();
    centred.CenterArea(area);
    // While it plays it isn't where it rests.
    tagMoveInfo const* const first = KeyAt(0);
    // The step is measured from the first key: with that at x 10, the box now at 30 and the
    // centred corner at 50, it is 40 and not 20.
    OnMove(centred.TopLeft() - (first ? first->GetPos() : GetObjectArea().TopLeft()), false, nullptr);
}

// Closing animations

void CObject_Message::MoveType1() {
    CFPoint const corner = GetObjectArea().EdgePoint(LRTB_LEFT | LRTB_TOP, true);
    SetClosing(2, {{.time = 0.2f, .alpha = 255, .scale = CFPoint(1.1f)},
                   {.time = 0.2f, .alpha = 150, .scale = CFPoint(1)},
                   Spin(corner)});
}

void CObject_Message::MoveType2(int sides) {
    CFPoint const way = WayTo(sides);
    // The first slide gets a quarter of the way: (400, 0) gives (100, 0), then (400, 0).
    SetClosing(2, {{0.1f, 255}, {0.1f, 150}, Slide(120, way / 4), Slide(70, way)});
}

void CObject_Message::MoveType3(int edge) {
    SetClosing(2, {{0.1f, 255}, {0.1f, 150}, Shrink(CFPoint(0.1f), GetObjectArea().EdgePoint(edge, true))});
}

void CObject_Message::MoveType4(CFRect target) { SetFlight(target); }
void CObject_Message::MoveType5(float scaleX, float scaleY) { SetShrinking({scaleX, scaleY}); }
