/*
 * Enters the picture and sheet names of the fly game into the shared resource tables, and loads or
 * unloads its one sheet. The names stand in constant tables of runs, each a single name or a
 * pattern with its first and last number. FlyPictures is the index into the picture table, and
 * CGameFly fetches the names by it.
 */
#include "Games/Motion/Fly/FlyResources.h"

#include "Used/NameTable.h"
#include "Used/ResourceID.h"

namespace {

constexpr NameRun kBack[] = {"back_00.png"};
constexpr NameRun kBackFront[] = {{"back_object_%02d.png", 1, 5}};
constexpr NameRun kBosses[] = {{"boss_%02d.png", 1, 3}};
constexpr NameRun kBoss1Wings[] = {{"boss_01_wing_%02d.png", 1, 4}};
constexpr NameRun kBoss3Wings[] = {{"boss_03_wing_%02d.png", 1, 5}};
constexpr NameRun kBullet[] = {"bullet.png"};
constexpr NameRun kCoin[] = {"coin.png"};
constexpr NameRun kFeverFaces[] = {{"main_fever_%02d.png", 1, 4}};
constexpr NameRun kFeverWings[] = {{"main_feverl_wing_%02d.png", 1, 7}};
constexpr NameRun kFaces[] = {{"main_normal_%02d.png", 1, 4}};
constexpr NameRun kWings[] = {{"main_normal_wing_%02d.png", 1, 7}};
// The kinds follow one another, so picture 5 is mon_2_01.png. CTVSpritesCSObjects relies on these
// 15 pictures in lines of five.
constexpr NameRun kMonsters[] = {{"mon_1_%02d.png", 1, 5}, {"mon_2_%02d.png", 1, 5}, {"mon_3_%02d.png", 1, 5}};
constexpr NameRun kMonster1Wings[] = {{"mon_1_wing_%02d.png", 1, 5}};
constexpr NameRun kMonster3Wings[] = {{"mon_3_wing_%02d.png", 1, 5}};
// The digits take indexes 0 to 9, which puts no_11.png at 10 and no_mm.png at 11, where CGameFly
// expects its separator and unit.
constexpr NameRun kDigits[] = {{"no_%02d.png", 0, 9}, "no_11.png", "no_mm.png"};
constexpr NameRun kPresents[] = {{"present_%02d.png", 1, 3}};

/// In the order of `FlyPictures`.
constexpr NameGroup kPictureTable[] = {
    {"", kBack},          {"", kBackFront},     {"", kBosses}, {"", kBoss1Wings},
    {"", kBoss3Wings},    {"", kBullet},        {"", kCoin},   {"", kFeverFaces},
    {"", kFeverWings},    {"", kFaces},         {"", kWings},  {"", kMonsters},
    {"", kMonster1Wings}, {"", kMonster3Wings}, {"", kDigits}, {"", kPresents},
};
// Catches a missing or surplus row, but not two rows in the wrong order.
static_assert(std::size(kPictureTable) == FLYPICTURES_PRESENTS + 1);

constexpr NameRun kSheets[] = {"fly01.plist"};
constexpr NameGroup kSheetTable[] = {{"", kSheets}};

constexpr SheetEntry kOnlySheet[] = {{0, 0}};

}  // namespace

int CResourceID::LoadFly() {
    FillNames(m_cResourceMgr_pList, kSheetTable, EntryKey::Group);
    FillNames(m_cResourceMgr_Image, kPictureTable, EntryKey::Group);
    return 0;
}

int CResourceID::LoadPListFly() {
    LoadSheets(kOnlySheet);
    return 0;
}

int CResourceID::UnLoadPListFly() {
    UnloadSheets(kOnlySheet);
    return 0;
}
