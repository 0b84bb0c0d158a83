/*
 * Loads animations from motion XML and from binary records, saves them again, and compares keys,
 * raw bytes or the records of a whole play. The fixture keeps one temporary file whose path serves
 * for input and output, so each write replaces what was there and the order of writes and loads
 * matters. Most loads start from an animation with known odd values, which shows whether a refused
 * file changed anything and what an accepted one leaves alone. The last test feeds damaged and
 * shortened files to all loaders.
 */
#include <cmath>
#include <cstring>
#include <random>
#include <string>
#include <vector>

#include "Library/Base/Files/FileManage.h"
#include "Library/Flax/FlaxMgrs.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FullDisk.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

constexpr int kRecordSize = 180;
// Size of one key with its time: the time lies at byte 8 and the key's own data starts at byte 16.
constexpr int kPartSize = 144;

constexpr char kMotion[] = R"(<?xml version="1.0" encoding="UTF-8"?>
<Motion duration="26">
  <source>
    <Source frameRate="25" x="100" y="50" scaleX="2" rotation="30" elementType="movie clip">
      <dimensions><geom:Rectangle left="-10" top="0" width="100" height="40"/></dimensions>
      <transformationPoint><geom:Point x="0.25"/></transformationPoint>
    </Source>
  </source>
  <Keyframe index="0" x="1" skewX="100"><color><Color/></color></Keyframe>
  <Unknown index="3"/>
  <Keyframe index="10" y="20"><tweens><SimpleEase ease="1"/></tweens></Keyframe>
  <Keyframe index="25" x="31" rotation="60"/>
</Motion>)";

class FlaxFiles : public testing::Test {
protected:
    // Returns the path so that a load can be wrapped around the call. Any earlier file of the test
    // is overwritten.
    std::string Write(std::string const& bytes) {
        WriteFile(path, bytes);
        return path;
    }

    /// An animation unlike what any file holds.
    static CFlaxMgr Untouched() {
        CFlaxMgr flax;
        flax.SetArea(3, CFRect(1, 2, 3, 4));
        flax.AddFlaxMgrPos(7, {8, 9});
        flax.SetProcess(5);
        return flax;
    }

    static void ExpectUntouched(CFlaxMgr const& flax) {
        EXPECT_EQ(flax.Area(), CFRect(1, 2, 3, 4));
        // The one position added at 7 makes a track of two keys.
        EXPECT_EQ(flax.TotalPVFlax(), 2);
        EXPECT_EQ(flax.EndProcess(), 5);
        EXPECT_TRUE(flax.IsClearFlax());
    }

    // A failed ASSERT leaves only this helper, not the test that called it, so callers in a loop
    // have to ask HasFailure themselves.
    static void ExpectFinite(CFlaxMgr const& flax) {
        for (auto const& [time, key] : static_cast<CPVFlax const&>(flax)) {
            ASSERT_TRUE(std::isfinite(time));
            ASSERT_TRUE(std::isfinite(key.m_ptPos.x) && std::isfinite(key.m_fRotate) && std::isfinite(key.m_ptSkew.y));
        }
    }

    static void AddCodedAnimations(CFlaxMgrs& set) {
        for (int i = 1; i <= 3; ++i) {
            CFlaxMgr* flax = nullptr;
            set.AddFlaxMgrsID(&flax);
            flax->SetArea(i, CFRect(CFPoint(10 * i, 20), CFPoint(30, 30)));
            flax->SetMovePos({5, 0});
            flax->AddFlaxMgrPos(0.25, {30, 0});
            flax->AddFlaxMgrAlpha(0.25, i + 4, {0, 0}, {1, 1}, 0, 255, {0.5f, 0.5f}, {}, 0);  // A clear key.
            flax->AddFlaxMgrSkew(0.25, "lean", {100, 20});
            flax->AddFlaxMgr(0.25, -1);
            flax->AddFlaxMgrColor(0.25, 0x80102030);
        }
    }

    /// All records of a play, frame by frame.
    static std::vector<tagObjectView> Played(CFlaxMgrs& set) {
        std::vector<tagObjectView> views;
        set.PlayFactor(false, true);
        // A hundred steps of 0.033 cover 3.3 seconds, well past the one second that kMotion lasts.
        // Records are taken before each update, so the state at time zero is compared too.
        for (int frame = 0; frame < 100; ++frame) {
            CObjectViewMgr group;
            set.MakeObjectViewMgr(&group, false);
            for (auto const& [key, view] : group) views.push_back(view);
            set.Update(0.033);
        }
        return views;
    }

    // The sizes are asserted first because the loop indexes both lists by the length of one.
    // Floats are compared exactly: a saved animation must play with the very same values, not with
    // close ones.
    static void ExpectSame(std::vector<tagObjectView> const& a, std::vector<tagObjectView> const& b) {
        ASSERT_EQ(a.size(), b.size());
        for (std::size_t i = 0; i < a.size(); ++i) {
            ASSERT_EQ(a[i].GetType(), b[i].GetType()) << i;
            ASSERT_EQ(a[i].m_rcArea, b[i].m_rcArea) << i;
            ASSERT_EQ(a[i].m_ptScale, b[i].m_ptScale) << i;
            ASSERT_EQ(a[i].m_ptSkew, b[i].m_ptSkew) << i;
            ASSERT_EQ(a[i].m_fRotate, b[i].m_fRotate) << i;
            ASSERT_EQ(a[i].m_nColor, b[i].m_nColor) << i;
            ASSERT_EQ(a[i].m_nFlip, b[i].m_nFlip) << i;
            ASSERT_EQ(a[i].m_bVisible, b[i].m_bVisible) << i;
            ASSERT_EQ(a[i].m_nUser, b[i].m_nUser) << i;
        }
    }

    // Must stay above the path, which is built from it.
    TempFolder folder;
    std::string path = folder.Path("file");
};

TEST_F(FlaxFiles, ReadsKeyFrames) {
    CFlaxMgr flax = Untouched();
    ASSERT_TRUE(flax.LoadFlashXml(Write(kMotion)));
    ASSERT_EQ(flax.TotalPVFlax(), 3);
    // Times count from the key before: frames 0, 10 and 25 at 25 a second give 0, 0.4 and 0.6.
    // What a key frame leaves out carries on, so the second keeps x at 1 and the third keeps y at
    // 20. The rotation of 30 comes from the source until the third key sets 60.
    struct {
        double time;
        CFPoint pos;
        float rotate;
        int frame;
    } const keys[] = {{0, {1, 0}, 30, 0}, {0.4, {1, 20}, 30, 10}, {0.6, {31, 20}, 60, 25}};
    for (int i = 0; i < 3; ++i) {
        auto const& [time, key] = flax[i];
        EXPECT_NEAR(time, keys[i].time, 1e-12);
        EXPECT_EQ(key.m_ptPos, keys[i].pos);
        EXPECT_EQ(key.m_fRotate, keys[i].rotate);
        EXPECT_EQ(key.m_nReserved, keys[i].frame);
        EXPECT_EQ(key.m_ptScale, CFPoint(2, 1));
        EXPECT_EQ(key.m_ptSkew, CFPoint(100, 0));
        EXPECT_EQ(key.m_nFlip, FLAXFLIP_SKEW_Y);
        EXPECT_EQ(key.m_ptAnchor, CFPoint(0.5f, 0.5f));
    }
    // The area is centred on the source's x and y: 100 by 40 around (100, 50) starts at (50, 30).
    // Neither the scale nor the rectangle's left edge shifts it.
    EXPECT_EQ(flax.Area(), CFRect(50, 30, 150, 70));
    EXPECT_EQ(flax.m_ptAnchor, CFPoint(0.25f, 0.5f));
    EXPECT_EQ(flax.m_ptPos, CFPoint());
    EXPECT_EQ(flax.GetID(), 3);
}

TEST_F(FlaxFiles, ReadsAKeyForEachFrame) {
    CFlaxMgr flax = Untouched();
    ASSERT_TRUE(flax.LoadFlashXml_Frame(Write(kMotion)));
    ASSERT_EQ(flax.TotalPVFlax(), 26);
    EXPECT_NEAR(flax.EndProcess(), 26.0 / 25, 1e-12);
    // Frame 5 is halfway from key frame 0 to 10, so y is 10 of 20. Frame 13 is 3 of 15 frames on,
    // which gives x = 1 + 0.2 * 30 = 7 and a rotation of 36.
    EXPECT_EQ(flax[5].second.m_ptPos, CFPoint(1, 10));
    EXPECT_EQ(flax[5].second.m_nReserved, 5);
    EXPECT_EQ(flax[10].second.m_ptPos, CFPoint(1, 20));
    EXPECT_NEAR(flax[13].second.m_ptPos.x, 7, 1e-5);
    EXPECT_NEAR(flax[13].second.m_fRotate, 36, 1e-5);

    std::string longer = kMotion;
    longer.replace(longer.find("26"), 2, "30");
    ASSERT_TRUE(flax.LoadFlashXml_Frame(Write(longer)));
    // Frames after the last key frame, 25, are filled with default keys marked by -1.
    EXPECT_EQ(flax[29].second.m_nReserved, -1);
    EXPECT_EQ(flax[29].second.m_ptPos, CFPoint());
}

TEST_F(FlaxFiles, RefusesMotionThatIsNoMotion) {
    // The two flags are the results expected from the loader by key and the loader by frame. Only
    // the latter depends on the duration and needs each index to lie within it, so the last five
    // cases differ.
    struct {
        char const *from, *to;
        bool key, frame;
    } const cases[] = {
        {"</Motion>", "", false, false},
        {"frameRate=\"25\"", "", false, false},
        {"frameRate=\"25\"", "frameRate=\"-1\"", false, false},
        {"x=\"31\"", "x=\"nan\"", false, false},
        {"width=\"100\"", "width=\"1e999\"", false, false},
        {"duration=\"26\"", "duration=\"65537\"", true, false},
        {"duration=\"26\"", "duration=\"0\"", true, false},
        {"duration=\"26\"", "duration=\"25\"", true, false},  // The last key frame has no key.
        {"index=\"10\"", "index=\"-1\"", true, false},
    };
    for (auto const& c : cases) {
        std::string text = kMotion;
        text.replace(text.find(c.from), std::strlen(c.from), c.to);
        Write(text);
        CFlaxMgr byKey = Untouched(), byFrame = Untouched();
        EXPECT_EQ(byKey.LoadFlashXml(path), c.key) << c.to;
        EXPECT_EQ(byFrame.LoadFlashXml_Frame(path), c.frame) << c.to;
        if (!c.key) ExpectUntouched(byKey);
        if (!c.frame) ExpectUntouched(byFrame);
    }
    CFlaxMgrs set;
    EXPECT_FALSE(set.LoadFlashXmls(folder.Path("missing")));
    // The failed load still leaves one animation in the set.
    EXPECT_EQ(set.TotalFlaxMgrs(), 1);
    CFlaxMgr flax = Untouched();
    EXPECT_TRUE(flax.LoadFlashXml(Write("<Motion/>")));
    EXPECT_TRUE(flax.IsEmptyPVFlax());
}

TEST_F(FlaxFiles, WritesTheFramesOnlySoOften) {
    std::string const source = "<source><Source frameRate='25'/></source>";
    // Filling 65,536 frames for each of 5000 repeats would take some 328 million writes, so the
    // loader has to give up early, whether sources or key frames repeat.
    for (std::string const& again : {source, std::string("<Keyframe index='0'/><Keyframe index='65535'/>")}) {
        std::string text = "<Motion duration='65536'>" + source;
        for (int i = 0; i < 5000; ++i) text += again;
        CFlaxMgr flax = Untouched();
        EXPECT_FALSE(flax.LoadFlashXml_Frame(Write(text + "</Motion>")));  // And not after minutes.
        ExpectUntouched(flax);
    }
}

TEST_F(FlaxFiles, SavedSetsPlayAsBefore) {
    CFlaxMgrs set, loaded;
    AddCodedAnimations(set);
    ASSERT_TRUE(set.LoadFlashXmls(Write(kMotion)));
    ASSERT_TRUE(set.SaveFlashs(path));
    // The set is not empty before the load, so this also shows that the old animation is replaced
    // rather than kept.
    loaded.AddFlaxMgrsID(nullptr);
    ASSERT_TRUE(loaded.LoadFlashs(path));
    EXPECT_EQ(loaded[2].first, loaded[2].second->GetBaseID());
    EXPECT_EQ(loaded.GetArea(), set.Areas());
    ExpectSame(Played(loaded), Played(set));

    CFlaxMgrs alone, one;
    alone.SetFlaxMgrs(&set);
    // Cuts the set down to its first animation, so that its play can be compared with that of a
    // single loaded one.
    alone.DelVector(1, 3);
    ASSERT_TRUE(alone[0].second->SaveFlash(path));
    CFlaxMgr* flax = nullptr;
    one.AddFlaxMgrsID(&flax);
    ASSERT_TRUE(flax->LoadFlash(path));
    // The move is copied by hand, so the comparison does not rely on the single file for it.
    flax->SetMovePos(alone[0].second->m_ptMove);
    ExpectSame(Played(one), Played(alone));
}

TEST_F(FlaxFiles, RecordsLieWhereOthersLookForThem) {
    CFlaxMgrs set;
    CFlaxMgr* flax = nullptr;
    set.AddFlaxMgrsID(&flax);
    set.AddFlaxMgrsID(&flax);
    flax->SetArea(9, CFRect(1, 2, 3, 4));
    flax->AddPVFlax(0.5, 6, {7, 8}, {1, 1}, 0, 0x11223344, {0.5f, 0.5f}, {}, 5);
    flax->AddPVFlax(0.25, {}, {1, 1}, 0, tagFlax::kOpaqueWhite, {0.5f, 0.5f}, {}, 0);
    flax->SetProcess(2);
    ASSERT_TRUE(set.SaveFlashs(path));
    std::string const bytes = ReadFile(path);
    // The second argument only picks the type to read: 0 an int, 0.0 a double, 0.0f a float.
    // Copying the bytes works at any alignment, but nothing checks the range, hence the size is
    // asserted before the first read.
    auto const read = [&]<class Value>(int at, Value) {
        Value value;
        std::memcpy(&value, bytes.data() + at, sizeof value);
        return value;
    };
    // Eight bytes with the count and the file size come first, then the records, each followed by
    // its keys. The first animation has none, so the second record starts at 188 and the file ends
    // at 188 + 180 + 2 * 144 = 656. Each record starts with its key count, its own offset and the
    // offset of its end.
    int const second = 8 + kRecordSize;
    int const end = second + kRecordSize + 2 * kPartSize;
    ASSERT_EQ(bytes.size(), static_cast<std::size_t>(end));
    struct {
        int at, value;
    } const words[] = {
        {0, 2},          {4, end}, {8, 0}, {12, 8}, {16, second}, {second, 2}, {second + 4, second}, {second + 8, end},
        {second + 56, 9}};
    for (auto const& word : words) EXPECT_EQ(read(word.at, 0), word.value) << word.at;
    EXPECT_EQ(read(second + 12, 0.0), 2);
    EXPECT_EQ(read(second + 12 + 36, 0.0f), 4);
    int const part = second + kRecordSize;
    EXPECT_EQ(read(part + 8, 0.0), 0.5);
    EXPECT_EQ(read(part + 16 + 72, 0.0f), 8);
    EXPECT_EQ(read(part + 16 + 120, 0u), 0x11223344u);
    EXPECT_EQ(read(part + kPartSize, 0), 1);
    EXPECT_EQ(read(part + kPartSize + 16 + 4, 0), 6);  // A key without an id carries on the last one.
}

TEST_F(FlaxFiles, WithoutKeysTheTrackStays) {
    CFlaxMgr empty, flax = Untouched();
    empty.SetProcess(3);
    ASSERT_TRUE(empty.SaveFlash(path));
    EXPECT_EQ(ReadFile(path).size(), static_cast<std::size_t>(kRecordSize));
    ASSERT_TRUE(flax.LoadFlash(path));
    // A file without keys replaces the end time but leaves the existing track and id as they were.
    EXPECT_EQ(flax.TotalPVFlax(), 2);
    EXPECT_EQ(flax.EndProcess(), 3);
    EXPECT_EQ(flax.GetID(), 3);
    EXPECT_FALSE(flax.LoadFlash(static_cast<CFileManage*>(nullptr)));
}

TEST_F(FlaxFiles, AFullDiskLeavesTheOldFile) {
    CFlaxMgrs set;
    AddCodedAnimations(set);
    Write("old");
    bool whole, single;
    {
        // The disk counts as full until the closing brace. Results are kept and checked after it,
        // when files can be read and written normally again.
        FullDisk const full(100);
        whole = set.SaveFlashs(path);
        single = set[0].second->SaveFlash(path);
    }
    EXPECT_FALSE(whole);
    EXPECT_FALSE(single);
    EXPECT_EQ(ReadFile(path), "old");
}

TEST_F(FlaxFiles, AnyDamageIsRefusedOrGivesSoundAnimations) {
    CFlaxMgrs set;
    AddCodedAnimations(set);
    set.SaveFlashs(path);
    std::string const whole = ReadFile(path);
    std::string const motion = kMotion;
    set[0].second->SaveFlash(path);
    std::string const single = ReadFile(path);

    // Loads one damaged text in each form. A load may succeed or fail, but success must give
    // finite keys and failure must leave the target as it was.
    auto const tryAll = [&](std::string const& flaxes, std::string const& flax, std::string const& xml) {
        CFlaxMgrs loaded;
        loaded.AddFlaxMgrsID(nullptr);
        bool const isLoaded = loaded.LoadFlashs(Write(flaxes));
        EXPECT_TRUE(isLoaded || loaded.TotalFlaxMgrs() == 1);
        for (auto const& [key, each] : loaded) ExpectFinite(*each);

        CFlaxMgr alone = Untouched(), byKey = Untouched(), byFrame = Untouched();
        if (!alone.LoadFlash(Write(flax))) ExpectUntouched(alone);
        ExpectFinite(alone);
        if (!byKey.LoadFlashXml(Write(xml))) ExpectUntouched(byKey);
        ExpectFinite(byKey);
        // The file still holds the XML written for the loader by key.
        if (!byFrame.LoadFlashXml_Frame(path)) ExpectUntouched(byFrame);
        ExpectFinite(byFrame);
        byKey.PlayFactor(false, true);
        for (int i = 0; i < 10; ++i) byKey.Update(0.1);
    };
    std::mt19937 random(SoakSeed());
    for (int i = SoakCount(5000); i > 0; --i) {
        tryAll(DamagedText(whole, random), DamagedText(single, random), DamagedText(motion, random));
        if (HasFailure()) return;
    }
    int const step = 100 / SoakCount(100);
    for (std::size_t length = 0; length < whole.size(); length += step) {
        tryAll(whole.substr(0, length), single.substr(0, length), motion.substr(0, length));
        // A single animation has to be complete, so each shorter piece is refused. Past its full
        // length substr returns the whole text, which does load.
        if (length < single.size()) {
            CFlaxMgr cut;
            EXPECT_FALSE(cut.LoadFlash(Write(single.substr(0, length))));
        }
        if (HasFailure()) return;
    }
}

}  // namespace
