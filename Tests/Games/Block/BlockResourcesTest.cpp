/*
 * Compares the resource tables of the block game with the files in the package. The fixture fills
 * the tables once per test; the tests then load sheets for a device or a pack, look up the listed
 * names as frames, unload, and check that no texture memory is held. Missing or needless pictures
 * are gathered in faults, so that one run names them all instead of stopping at the first. The
 * tables are static members of CResourceID, which is why they are emptied before and after each
 * test.
 */
#include "Games/Block/BlockResources.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <map>
#include <regex>
#include <set>

#include "App/Hub/Selection.h"
#include "Engine/Files.h"
#include "Engine/Pictures.h"
#include "Library/Base/Time/VString.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Stage.h"
#include "Used/ResourceID.h"
#include "Used/ResourceManager.h"

namespace {

using namespace blockres;
using engine::pictures::frame;
using std::string;
using testing::ElementsAre;
using testing::IsEmpty;
namespace fs = std::filesystem;

constexpr char kNeverShown[] = "spare_.*|(home|arrow|game1|game2|gift|no|write)_02|line|logo|downlogo_s";
constexpr char kNeverHeard[] = "bg[124]|page1|chicken|cow|elephant|frog|monkey|mouse|pig|tiger|wolf|orange";
constexpr char kDefaultTitle[] = "tumble|block|block_000|bg_(up|ef|down)";
// The lookahead leaves out names that begin with logo, so logo_5G_01.png is expected on each
// device.
constexpr char kWideTitle[] = "(?!logo).*_5G.*";
constexpr char kAndroidTitle[] = ".*_android";

// Compiling a regex is slow and the same few patterns are asked for with each name, so they are
// kept by their text and compiled only at first use.
bool Matches(string const& fileName, string const& pattern) {
    static std::map<string, std::regex> compiled;
    return std::regex_match(fs::path(fileName).stem().string(), compiled.try_emplace(pattern, pattern).first->second);
}

std::vector<string> Names(CResourceMgr const& table, int group) {
    CVString names;
    table.GetResourceMgr(group, &names);
    return names;
}

std::vector<int> GroupSizes(CResourceMgr const& table) {
    std::vector<int> sizes;
    for (auto const& [key, group] : table) sizes.push_back(group->TotalResString());
    return sizes;
}

/// Holds the tables against the real package.
class BlockResources : public testing::Test {
protected:
    BlockResources() {
        ClearTables();
        // The path must be set before the tables are filled and the sheets are loaded.
        gcResourceManager.SetAbsolutePath("block");
        CResourceID::LoadBlock();
    }
    ~BlockResources() override { ClearTables(); }

    void ClearTables() {
        for (CResourceMgr* table : {&pictures, &pieces, &sheets, &sounds}) table->DelVector();
    }

    // The choice of sheets depends on both device and window shape, so these are set before
    // loading. The height stays at 640, so a width of 1280 means a ratio of 2 and 960 one of 1.5.
    void LoadSheets(int equipment, float windowWidth) {
        gcSelection.SetEquipmentType(equipment);
        gtResizeInfo.SetTransInfo(960, 640, windowWidth, 640, LRTB_CENTER);
        CResourceID::LoadPListBlock();
    }

    void CheckFrame(string const& name) {
        if (!frame(name)) faults.push_back(name + " is missing");
    }

    Stage stage;
    CResourceMgr& pictures = CResourceID::m_cResourceMgr_Image;
    CResourceMgr& pieces = CResourceID::m_cResourceMgr_File;
    CResourceMgr& sheets = CResourceID::m_cResourceMgr_pList;
    CResourceMgr& sounds = CResourceID::m_cResourceMgr_Sound;
    std::vector<string> faults;
};

}  // namespace

TEST_F(BlockResources, EveryEntryHasItsPlace) {
    // The constants below address entries by their position, so one inserted or removed entry
    // shifts those after it. A changed size gives that away.
    EXPECT_THAT(GroupSizes(sheets), ElementsAre(1, 3, 8, 6, 3, 1));
    EXPECT_THAT(GroupSizes(pictures), ElementsAre(32, 54, 35, 73, 45));
    EXPECT_THAT(GroupSizes(sounds), ElementsAre(15, 17, 8, 10, 8, 7));
    EXPECT_THAT(GroupSizes(pieces), ElementsAre(50, 40, 40, 35, 35, 50, 50, 40, 35));

    std::pair<Picture, char const*> const cases[] = {
        {kDigits + 7, "num_07.png"},
        {kTimes, "X.png"},
        {kSeaSparks + 2, "sea_particle_03.png"},
        {kHomeButton.pressed, "home_03.png"},
        {kPackNames + 8, "packname_09.png"},
        {kResultHomeButton.normal, "result_home_01.png"},
        {kLogo, "logo_5G_01.png"},
        {kAndroidTitleRight, "block_android.png"},
        {kWelcomeText, "join_con.png"},
        {kReviewText, "write_con.png"},
        {kTalkingNumberBadge, "pack_04_S.png"},
        {kSelectTitle, "title.png"},
        {kInstrumentPicture, "pack_06_02.png"},
        {kInstrumentPicture + 1, ""},
    };
    // Offsets count from 0 but file names do not always: kDigits + 7 is num_07.png, while
    // kSeaSparks + 2 is sea_particle_03.png.
    for (auto const& [picture, name] : cases) EXPECT_EQ(picture.Name(), name);
    EXPECT_EQ(kScrollAndLineMusic.Path(), "common/bg5.mp3");
    EXPECT_EQ(kFanfareSound.Path(), "common/tada.mp3");
    EXPECT_EQ((Sound{kFishSounds, 7}.Path()), "fish/tropical_fish.mp3");

    string path;
    // Index 34 is the last of the 35 entries in group 4, whose folder is numbered from 1 and so is
    // block_05.
    EXPECT_EQ(pieces.FindSResourceMgr(4, 34, path), 34);
    EXPECT_EQ(path, "ingame/block_05/007_04.png");

    std::set<string> distinct;
    for (int group = 0; group < pictures.TotalVector(); ++group) {
        // Frames are looked up by name alone, without a group, so a name used twice could not tell
        // two pictures apart.
        for (string const& name : Names(pictures, group)) EXPECT_TRUE(distinct.insert(name).second) << name;
    }
}

TEST_F(BlockResources, EachDeviceGetsAllItsPicturesAndNoneOfAnother) {
    struct {
        int equipment;
        float width;
        string notLoaded;
    } const devices[] = {
        {EQUIPMENTTYPE_DEFAULT, 960, string(kWideTitle) + "|" + kAndroidTitle},
        {EQUIPMENTTYPE_ANDROID, 1280, string(kWideTitle) + "|" + kDefaultTitle},
        {EQUIPMENTTYPE_ANDROID, 1136, kAndroidTitle},
    };
    for (auto const& device : devices) {
        LoadSheets(device.equipment, device.width);
        for (int group = 0; group < pictures.TotalVector(); ++group) {
            for (string const& name : Names(pictures, group)) {
                // Three outcomes: a picture of another device must not be loaded, one that is
                // never shown may be either way, and the rest must be there.
                if (Matches(name, device.notLoaded)) {
                    if (frame(name)) faults.push_back(name + " is loaded in vain");
                } else if (!Matches(name, kNeverShown)) {
                    CheckFrame(name);
                }
            }
        }
        // The exchange empties the list, so that faults of one device are not reported again for
        // the next.
        EXPECT_THAT(std::exchange(faults, {}), IsEmpty()) << "in a window of width " << device.width;

        CResourceID::UnLoadPListBlock();
        // Pictures left behind would also let the next device pass its checks without having
        // loaded them.
        EXPECT_EQ(engine::Texture::bytesHeld(), 0u);
    }
}

TEST_F(BlockResources, EachPackBringsAllItsPiecesAndTakesThemAlong) {
    for (int pack = 0; pack < BLOCKPACK_TOTAL; ++pack) {
        CResourceID::LoadPListPartBlock(pack);
        for (string const& name : Names(pieces, pack)) CheckFrame(name);
        EXPECT_THAT(std::exchange(faults, {}), IsEmpty()) << "in pack " << pack;

        CResourceID::UnLoadPListPartBlock(pack);
        // No other sheets are loaded in this test, so the count must return to exactly 0 after
        // each pack.
        EXPECT_EQ(engine::Texture::bytesHeld(), 0u) << "after pack " << pack;
    }
    // Pack numbers just below and just above the range must load nothing.
    for (int noPack : {-1, int{BLOCKPACK_TOTAL}}) CResourceID::LoadPListPartBlock(noPack);
    EXPECT_EQ(frame(PieceName(1, 0)), nullptr);
}

TEST_F(BlockResources, EverySoundThatIsHeardExists) {
    for (int group = 0; group < sounds.TotalVector(); ++group) {
        string path;
        // The loop ends when the table has no entry at the index, so the groups may differ in
        // length.
        for (int index = 0; sounds.GetSResourceMgr(group, index, path); ++index) {
            fs::path const file = engine::packagePath("block/sound/" + path);
            // An empty file counts as missing, as it has nothing to play. Names that are never
            // heard need no file.
            if (Matches(path, kNeverHeard) || (fs::is_regular_file(file) && !fs::is_empty(file))) continue;
            faults.push_back(path + " is missing");
        }
    }
    EXPECT_THAT(faults, IsEmpty());
}
