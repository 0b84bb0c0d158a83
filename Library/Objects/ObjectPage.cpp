/*
 * Describes the closing motions of a page as short lists of keys or as a target, which it hands to
 * the box beneath, and adapts how a page is enabled, answers messages and is torn down.
 */
#include "Library/Objects/ObjectPage.h"

void CObject_Page::OnDestory() {
    // A handler may delete the page during the next call. The pass puts that off, so
    // FreeObject_Page() still has an object to work on.
    CObject_Pass const pass;
    CObject_Manager::OnDestory();
    FreeObject_Page();
}

void CObject_Page::Enable(bool on, bool send, int value) {
    // The children don't get `send`.
    CObject_Box::Enable(on, on && send && !IsEmptyMoveInfo(), value);
}

int CObject_Page::OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    if (!IsEnable()) return 0;
    if (IsObjectID(receiver) && IsObjectID(object)) return OBJECT_ANSWER_TAKEN;
    return CObject_Manager::OnUserMessage(receiver, object, code, value);
}

// Closing animations

void CObject_Page::MoveType1() {
    SetClosing(2, {{.time = 0.1f, .alpha = 255, .scale = CFPoint(1.1f)},
                   {.time = 0.2f, .alpha = 150, .scale = CFPoint(1)},
                   Spin({})});
}

void CObject_Page::MoveType3(int edge) {
    SetClosing(2, {{0.1f, 255}, {0.1f, 250}, Shrink(CFPoint(0.1f), GetObjectArea().EdgePoint(edge, true))});
}

void CObject_Page::MoveType4(float scaleX, float scaleY) { SetShrinking({scaleX, scaleY}); }

void CObject_Page::MoveType5(int sides, double extra) {
    tagClosingKey first = Slide(150, WayTo(sides) / 2), second = Slide(70, WayTo(sides) / 2);
    // Both halves take `extra` more, so the whole slide grows by twice that: 0.5 makes it one
    // second longer.
    first.time += extra;
    second.time += extra;
    SetClosing(0.125, {{0.1f, 255}, {0.1f, 250}, first, second});
}

void CObject_Page::MoveType6(CFRect target) { SetFlight(target); }
