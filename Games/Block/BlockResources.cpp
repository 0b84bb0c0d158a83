/*
 * Fills the block game's tables of pictures, sounds, sheets and pieces, and loads or drops the
 * sheets that hold the frames. LoadBlock comes first: sound paths and pack sheets are looked up in
 * the tables it fills. The lasting sheets and the sheets of one pack are loaded and unloaded
 * separately, each pair of calls working from the same list or loop. The constants of
 * BlockResources.h point into these tables by group and place, so the two must change together.
 */
#include "Games/Block/BlockResources.h"

#include <vector>

#include "App/Hub/Selection.h"
#include "Library/Base/Texts/ToString.h"
#include "Used/ResourceID.h"
#include "Used/ResourceManager.h"

using namespace blockres;

namespace {

// Entries are read by their place, so the spare ones, which no screen shows, must stay.
// clang-format off
constexpr NameRun kCommonPictures[] = {
    "egg.png", {"funny_%02d.png", 1, 2}, {"num_%02d.png", 0, 9}, "num_un.png", {"particle_%02d.png", 1, 7}, "X.png",
    {"music_particle_%02d.png", 1, 3}, {"new_particle_%02d.png", 1, 4}, {"sea_particle_%02d.png", 1, 3},
};
// The run of pack names covers 31 to 39 with nine packs, and everything after it moves when
// BLOCKPACK_TOTAL changes. The header therefore counts those places from `kPeg`, which is 31 + 9 =
// 40, the first `point_%02d.png`.
constexpr NameRun kInGamePictures[] = {
    "belt.png", "belt_shadow.png", "block_bg.png", "ef.png", "game_top.png", {"game1_title_%02d.png", 1, 2},
    {"game2_title_%02d.png", 1, 2}, "gear.png", "good.png", "great.png", {"home_%02d.png", 1, 3}, "line.png",
    {"line_%02d.png", 1, 2}, {"num5_%02d.png", 1, 5}, {"num8_%02d.png", 1, 8}, {"packname_%02d.png", 1, BLOCKPACK_TOTAL},
    {"point_%02d.png", 1, 3}, "start.png", "result_box.png", "belt_tunnel.png",
    {"spare_ingame_%d.png", 46, 47},
    "result_home_01.png", "result_home_03.png", "result_next_01.png", "result_next_03.png", "result_replay_01.png",
    "result_replay_03.png",
};
// Three title sets in a row: the default one from 0, the wide one from 19, the Android one from
// 29.
constexpr NameRun kMainPictures[] = {
    "tumble.png", "bg_down.png", "bg_ef.png", "bg_up.png", "block.png", "block_000.png", {"cloud_%02d.png", 1, 5},
    "footer.png", "logo.png", {"main_particle_%02d.png", 1, 5}, "tab.png",
    "tumble_5G.png", {"bg_down_5G_%02d.png", 1, 2}, {"block_000_5G_%02d.png", 1, 2}, "block_5G.png", "footer_5G.png",
    "tab_5G.png", {"logo_5G_%02d.png", 1, 2},
    "tumble_android.png", "bg_down_android.png", "bg_ef_android.png", "bg_up_android.png", "block_000_android.png",
    "block_android.png",
};
// A spare's number is its own place in the group, which makes a shifted entry easy to spot:
// `gift_01.png` follows spare 10 and is entry 11.
constexpr NameRun kPopupPictures[] = {
    "box.png",
    {"spare_popup_%d.png", 1, 10},
    {"gift_%02d.png", 1, 3}, "join_con.png", {"no_%02d.png", 1, 3},
    {"spare_popup_%d.png", 18, 52},
    {"write_%02d.png", 1, 3}, "write_con.png",
    {"spare_popup_%d.png", 57, 72},
};
constexpr NameRun kSelectPictures[] = {
    {"arrow_%02d.png", 1, 3}, "bg.png", "downbar.png", "downlogo.png", "downlogo_s.png", {"game1_%02d.png", 1, 3},
    {"game2_%02d.png", 1, 3}, {"pack_01_%02d.png", 1, 2},
    {"pack_02_%02d.png", 1, 2}, "pack_02_02_S.png", "pack_02_S.png",
    {"pack_03_%02d.png", 1, 2}, "pack_03_02_S.png", "pack_03_S.png",
    {"pack_04_%02d.png", 1, 2}, "pack_04_02_S.png", "pack_04_S.png",
    "pack_ef.png", "pack_egg.png",
    {"spare_select_%d.png", 29, 31},
    "title.png", "topbar.png",
    {"spare_select_%d.png", 34, 40},
    {"pack_05_%02d.png", 1, 2}, {"pack_06_%02d.png", 1, 2},
};
// The order of the groups is that of `enum Group`, whose values serve as indices here and in the
// sheet table.
constexpr NameGroup kPictureTable[] = {
    {"common", kCommonPictures}, {"ingame", kInGamePictures}, {"main", kMainPictures}, {"popup", kPopupPictures},
    {"select", kSelectPictures},
};

constexpr NameRun kCommonSoundNames[] = {
    {"bg%d.mp3", 1, 5}, {"block_ok%d.mp3", 1, 2}, {"btn%d.mp3", 1, 2}, "good.mp3", "great.mp3", "page1.mp3",
    {"select_block%d.mp3", 1, 2}, "tada.mp3",
};
constexpr NameRun kAnimalNames[] = {
    "bear.mp3", "rabbit.mp3", "cats.mp3", "lion.mp3", "fox.mp3", "panda.mp3", "sheep.mp3", "dog.mp3", "chicken.mp3",
    "cow.mp3", "elephant.mp3", "frog.mp3", "monkey.mp3", "mouse.mp3", "pig.mp3", "tiger.mp3", "wolf.mp3",
};
constexpr NameRun kFruitNames[] = {
    "apple.mp3", "pear.mp3", "banana.mp3", "lemon.mp3", "verry.mp3", "peach.mp3", "watermelon.mp3", "orange.mp3",
};
constexpr NameRun kNumberNames[] = {{"%d.mp3", 0, 9}};
// The last name stands twice because a piece's sound is found at `kind - 1`: kinds 7 and 8 share
// one recording, and without the second entry kind 8 would have none.
constexpr NameRun kFishNames[] = {
    "seahorse.mp3", "starfish.mp3", "octopus.mp3", "crab.mp3", "shark.mp3", "whale.mp3", "tropical_fish.mp3",
    "tropical_fish.mp3",
};
constexpr NameRun kInstrumentNames[] = {
    "cymbals.mp3", "xylophone.mp3", "drum.mp3", "trumpet.mp3", "piano.mp3", "guitar.mp3", "violin.mp3",
};
// Same order as `enum SoundGroup`.
constexpr NameGroup kSoundTable[] = {
    {"common", kCommonSoundNames}, {"animal", kAnimalNames}, {"fruit", kFruitNames}, {"numbers", kNumberNames},
    {"fish", kFishNames}, {"instrument", kInstrumentNames},
};

constexpr char kPackFolder[] = "ingame/block_%02d";
constexpr NameRun kCommonSheets[] = {"common.plist"};
constexpr NameRun kInGameSheets[] = {{"ingame%02d.plist", 1, 3}};
constexpr NameRun kMainSheets[] = {{"main%02d.plist", 1, 8}};
constexpr NameRun kPopupSheets[] = {{"popup%02d.plist", 1, 6}};
constexpr NameRun kSelectSheets[] = {{"select%02d.plist", 1, 3}};
constexpr NameRun kPackSheets[] = {"block_%%02d.plist"};  // The entry is a format itself, as its folder is.
constexpr NameGroup kSheetTable[] = {
    {"common", kCommonSheets}, {"ingame", kInGameSheets}, {"main", kMainSheets}, {"popup", kPopupSheets},
    {"select", kSelectSheets}, {kPackFolder, kPackSheets},
};
// clang-format on

/// As `PACKS` in Art/pieces/ has them.
constexpr int kPackSheetCounts[] = {3, 3, 3, 2, 2, 2, 2, 3, 2};
// A new pack needs its own count here, or ForEachPackSheet would read past the end of the array.
static_assert(std::size(kPackSheetCounts) == BLOCKPACK_TOTAL);

// The place of a picture is (kind - 1) * kPicturesPerPiece + picture. Index 7, for example, gives
// kind 7 / 5 + 1 = 2 and picture 7 % 5 = 2, hence "002_02.png". Packs count from 0 in the table
// but from 1 in the folder names.
void FillPieces(CResourceMgr& table) {
    for (int pack = 0; pack < BLOCKPACK_TOTAL; ++pack) {
        table.CreateResourceMgr(pack, ToString::Format(kPackFolder, pack + 1));
        for (int index = 0; index < kPackKinds[pack] * kPicturesPerPiece; ++index) {
            table.AddResourceMgr(pack, pack, index,
                                 PieceName(index / kPicturesPerPiece + 1, index % kPicturesPerPiece));
        }
    }
}

// Indices count from 0 and file names from 1, so Android's {0, 6, 7} means main01, main07 and
// main08. Sheet 0 belongs to every set.
std::vector<int> TitleSheetIndices() {
    switch (DeviceTitleSet()) {
        case TitleSet::kWide: return {0, 1, 2, 3, 4, 5};
        case TitleSet::kAndroid: return {0, 6, 7};
        default: return {0, 1, 2};
    }
}

/// In the order of loading. The common sheet comes once more at the end, so that no other takes its frames' names.
std::vector<SheetEntry> LastingSheets() {
    struct {
        Group group;
        std::vector<int> indices;
    } const order[] = {
        {kMainGroup, TitleSheetIndices()}, {kCommonGroup, {0}},       {kPopupGroup, {0, 2, 4, 5}},
        {kInGameGroup, {0, 1, 2}},         {kSelectGroup, {0, 1, 2}}, {kCommonGroup, {0}},
    };
    std::vector<SheetEntry> sheets;
    // Flattens the groups without sorting or removing repeats, since the second common entry has
    // to stay last. The default title set gives 3 + 1 + 4 + 3 + 3 + 1 = 15 entries.
    for (auto const& [group, indices] : order) {
        for (int const index : indices) sheets.push_back({group, index});
    }
    return sheets;
}

/// `use(folder, name)` for each sheet of a pack.
void ForEachPackSheet(int pack, auto use) {
    // A pack out of range has no sheets, so `use` is never called; the check also guards the index
    // into kPackSheetCounts.
    if (pack < 0 || pack >= BLOCKPACK_TOTAL) return;
    std::string folder;
    std::string name;
    CResourceID::m_cResourceMgr_pList.GetResourceMgr(kPackSheetGroup, 0, folder, name);
    // Both the folder and the name come out of the table as formats. Pack 3 becomes
    // "ingame/block_04", with sheets numbered 1 and 2.
    folder = ToString::Format(folder.c_str(), pack + 1);
    for (int number = 1; number <= kPackSheetCounts[pack]; ++number) {
        use(folder, ToString::Format(name.c_str(), number));
    }
}

}  // namespace

// Needs LoadBlock to have run, as it only looks the entry up.
std::string Sound::Path() const {
    std::string path;
    CResourceID::m_cResourceMgr_Sound.GetSResourceMgr(group, index, path);
    return path;
}

// Kind 12 and picture 3 give "012_03.png". The pack is not part of the name, so the same kind has
// the same frame names in different packs.
std::string blockres::PieceName(int kind, int picture) { return ToString::Format("%03d_%02d.png", kind, picture); }

TitleSet blockres::DeviceTitleSet() {
    // The wide pictures are shown unscaled, so they suit this very window only.
    constexpr CFPoint kWideWindow(1136, 640);
    // The size is tested before the platform: an Android device with exactly this window gets the
    // wide set.
    if (gcSelection.WinSize() == kWideWindow) return TitleSet::kWide;
    return gcSelection.IsAndroid() ? TitleSet::kAndroid : TitleSet::kDefault;
}

int CResourceID::LoadBlock() {
    FillNames(m_cResourceMgr_pList, kSheetTable, EntryKey::Index);
    FillNames(m_cResourceMgr_Image, kPictureTable, EntryKey::Index);
    FillNames(m_cResourceMgr_Sound, kSoundTable, EntryKey::Index);
    FillPieces(m_cResourceMgr_File);
    return 0;
}

int CResourceID::LoadPListBlock() {
    LoadSheets(LastingSheets());
    return 0;
}

// Builds the list afresh instead of remembering what was loaded. It matches only while
// DeviceTitleSet gives the same answer as at loading.
int CResourceID::UnLoadPListBlock() {
    UnloadSheets(LastingSheets());
    return 0;
}

// `pack` counts from 0. The result is 0 even for a pack out of range, for which nothing is loaded.
int CResourceID::LoadPListPartBlock(int pack) {
    ForEachPackSheet(pack, [](auto const& folder, auto const& name) { gcResourceManager.Set_PlistFile(folder, name); });
    return 0;
}

// Takes the same pack number as the loading call, since no record is kept here of which pack is
// loaded.
int CResourceID::UnLoadPListPartBlock(int pack) {
    ForEachPackSheet(pack,
                     [](auto const& folder, auto const& name) { gcResourceManager.Remove_PlistFile(folder, name); });
    return 0;
}
