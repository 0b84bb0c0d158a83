/*
 * Lists the card table's pictures and sprite sheets as runs of numbered names, and fills the
 * resource tables from them. Entries are found by position, not by name, so the constants in
 * pokerres and the pairs in kSheets depend on the order of these lists. A name put in or taken out
 * shifts all that follow it in its group.
 */
#include "Games/Poker/PokerResources.h"

#include "Used/ResourceID.h"

namespace {

// Runs include both ends: place 0 is the back, 1 to 52 are the cards, 53 to 68 the first chip run,
// and 69, which is pokerres::kChips, starts the second.
constexpr NameRun kCommonPictures[] = {
    "backcard.png",
    {"clover_%02d.png", 1, 13},
    {"diamond_%02d.png", 1, 13},
    {"heart_%02d.png", 1, 13},
    {"spade_%02d.png", 1, 13},
    {"n%04d.png", 0, 15},
    {"s_n%04d.png", 0, 15},
};
// clang-format off
constexpr NameRun kInGamePictures[] = {
    "allin.png", {"allin_%02d.png", 1, 2},
    {"at_%02d.png", 1, 7}, "at_01.png", "at_09.png", "avata_box.png",
    {"back_%02d.png", 1, 2}, "bg.png", "busted.png",
    "call.png", {"call_%02d.png", 1, 2}, "call_box.png", {"call_green_%02d.png", 1, 2},
    {"callany_%02d.png", 1, 2}, "callany_box.png", {"callany_green_%02d.png", 1, 2},
    {"chat_%02d.png", 1, 2},
    "check.png", {"check_%02d.png", 1, 2}, "check_box.png",
    {"check_fold_%02d.png", 1, 2}, "check_fold_box.png", {"check_fold_green_%02d.png", 1, 2},
    {"check_green_%02d.png", 1, 2},
    "fold.png", {"fold_%02d.png", 1, 2}, "fold_box.png", {"fold_green_%02d.png", 1, 2},
    {"itemshop_%02d.png", 1, 2}, "money_b_box.png", "money_box.png",
    {"r10_%02d.png", 1, 2}, {"r25_%02d.png", 1, 2}, {"r50_%02d.png", 1, 2}, {"r75_%02d.png", 1, 2},
    "ralse.png", "sit.png", "sliderbar.png", "spaece_button.png", {"start_%02d.png", 1, 10}, "timeline.png",
};
// clang-format on
constexpr NameGroup kPictureTable[] = {{"common", kCommonPictures}, {"ingame", kInGamePictures}};

constexpr NameRun kCommonSheets[] = {"common.plist"};
constexpr NameRun kInGameSheets[] = {{"ingame%02d.plist", 1, 2}, "card.plist", {"card%d.plist", 1, 4}};
constexpr NameGroup kSheetTable[] = {{"common", kCommonSheets}, {"ingame", kInGameSheets}};

// Pairs of group and place in kSheetTable: {1, 2} is "card.plist" and {1, 3} is "card1.plist". A
// sheet added above needs its pair here too.
constexpr SheetEntry kSheets[] = {{0, 0}, {1, 0}, {1, 1}, {1, 2}, {1, 3}, {1, 4}, {1, 5}, {1, 6}};

}  // namespace

int CResourceID::LoadPoker() {
    FillNames(m_cResourceMgr_pList, kSheetTable, EntryKey::Index);
    FillNames(m_cResourceMgr_Image, kPictureTable, EntryKey::Index);
    return 0;
}

int CResourceID::LoadPListPoker() {
    // kSheets holds positions only, which mean something through the names that LoadPoker fills
    // in.
    LoadSheets(kSheets);
    return 0;
}

int CResourceID::UnLoadPListPoker() {
    // Uses the same list as loading, so the two stay matched.
    UnloadSheets(kSheets);
    return 0;
}
