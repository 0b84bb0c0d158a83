/*
 * Keeps the sticker calendar's positions as three constant tables and picks one by the equipment
 * type in the global selection. It also turns a sticker id into the name of its picture, and puts
 * a sprite where the held sticker belongs, taking the sticker from the calendar's current event
 * and the place from its touch. Failure shows in the answer: a null table, an empty name or false.
 */
#include "Games/Calendar/Stickers/StickerLayout.h"

#include "App/Hub/Selection.h"
#include "Games/Calendar/Calendar.h"
#include "Library/Base/Texts/ToString.h"

namespace {

constexpr tagStickerLayout kAndroid{
    .page = {480, 676},
    .strip = {0, 571.5f},
    .logo = {375, 11},
    .banner = {0, 676},
    .today = {103, 573},
    .todayStep = 20,
    .clock = {{{CLOCK_YEAR, {45, 639}},
               {CLOCK_DOT, {145, 639}},
               {CLOCK_MONTH, {155, 639}},
               {CLOCK_DOT, {205, 639}},
               {CLOCK_DAY, {215, 639}},
               {CLOCK_MARKER, {267, 654}},
               {CLOCK_HOUR, {309, 639}},
               {CLOCK_COLON, {359, 639}},
               {CLOCK_MINUTE, {372, 639}}}},
    .hasDots = false,
    .open = {14, 623},
    .closed = {436, 623},
    .icon = {63, 635},
    .iconStep = 49,
    .arrow = {27, 644},
};

constexpr tagStickerLayout kPhone{
    .page = {320, 418},
    .strip = {0, 371},
    .logo = {267, 4},
    .banner = {0, 417},
    .today = {92, 359},
    .todayStep = 10,
    .clock = {{{CLOCK_YEAR, {28, 395}},
               {CLOCK_DOT, {88, 395}},
               {CLOCK_MONTH, {95, 395}},
               {CLOCK_DOT, {125, 395}},
               {CLOCK_DAY, {131, 395}},
               {CLOCK_MARKER, {184, 405}},
               {CLOCK_HOUR, {210, 395}},
               {CLOCK_COLON, {240, 395}},
               {CLOCK_MINUTE, {248, 395}}}},
    .hasDots = false,
    .open = {0, 387},
    .closed = {289, 387},
    .icon = {34, 395},
    .iconStep = 35,
    .arrow = {9, 401},
};

constexpr tagStickerLayout kTablet{
    .page = {1024, 644},
    .strip = {0, 511.5f},
    .logo = {913, 17},
    .banner = {0, 643},
    .today = {375, 513},
    .todayStep = 20,
    .clock = {{{CLOCK_YEAR, {197, 587}},
               {CLOCK_DOT, {349, 587}},
               {CLOCK_MONTH, {365, 587}},
               {CLOCK_DOT, {441, 587}},
               {CLOCK_DAY, {457, 587}},
               {CLOCK_MARKER, {590, 611}},
               {CLOCK_HOUR, {655, 587}},
               {CLOCK_COLON, {731, 587}},
               {CLOCK_MINUTE, {751, 587}}}},
    .hasDots = true,
    .open = {193, 568},
    .closed = {962, 568},
    .icon = {262, 584},
    .iconStep = 70,
    .arrow = {211, 596},
};

}  // namespace

// The caller doesn't own the table: it is a constant with static storage, so the pointer stays
// valid and must not be deleted.
tagStickerLayout const* StickerLayout() {
    switch (gcSelection.m_nEquipmentType) {
        // Equipment of the default type shares the Android table, and both kinds of phone share
        // one.
        case EQUIPMENTTYPE_DEFAULT:
        case EQUIPMENTTYPE_ANDROID: return &kAndroid;
        case EQUIPMENTTYPE_PHONE:
        case EQUIPMENTTYPE_PHONE_HD: return &kPhone;
        case EQUIPMENTTYPE_TABLET: return &kTablet;
        default: return nullptr;
    }
}

// Pads the id to two digits, so sticker 7 gives "tabmenu_icon_07.png". AddStickers relies on the
// empty answer to pass over ids that are no stickers.
std::string GetEventName(int id) { return IsSticker(id) ? ToString::Format("tabmenu_icon_%02d.png", id) : ""; }

bool ShowHeldSticker(CSprite& picture, float lift, float scale) {
    CCalendar& calendar = gcSelection.m_cCalendar;
    tagCalendarEvent* slot = nullptr;
    // Leaves the sprite as it was, its visibility included, so hiding it is up to the caller.
    if (!calendar.m_cEvent.GetEvent(&slot)) return false;
    picture.CreateSprite(GetEventName(slot->m_nID));
    // Taking `lift` off y moves the picture up before the conversion to engine points: a touch at
    // (200, 300) with a lift of 40 centres it on (200, 260).
    CFPoint const centre = calendar.m_cTouch.CurPoint() - CFPoint(0, lift);
    picture.SetSpriteCenterPos(ToEnginePoint(centre), scale, 0, engine::kOpaque, 0);
    picture.setVisible(true);
    return true;
}
