/*
 * Checks the way from records to sprites on the screen. A list of views is brought in line with a
 * group of records by MakeObjectTIViews, which creates, updates and ends sprites as the records
 * demand. The first test compares pixels at several window sizes; the others cover the fit to
 * window and parent, the choice of image names, messages to a delegate, the lifetime of views and
 * allocations. Types count from one, so type 1 takes the first name in the list.
 */
#include "Library/View/VSprite.h"

#include <algorithm>
#include <string>
#include <vector>

#include "Engine/Layer.h"
#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::Color;

constexpr Color kRed{255, 0, 0}, kBlue{0, 0, 255}, kBack{0, 60, 0};
enum { kPair = 1, kWhite = 2 };

/// Shows its records in every frame, as a game's scene does.
struct RecordLayer : engine::ColorLayer {
    RecordLayer() : ColorLayer(kBack, 255) {
        sprites.AddString("pair.png");
        sprites.AddString("white.png");
        groups.CreateObjectViewMgrs(1);
        startUpdates();
    }
    void update(float) override { sprites.MakeObjectTIViews(0, this, &groups, CTVSprites::kGroupOrder); }

    CObjectViewMgr& Group() { return *groups[0].second; }
    // Returns the record itself, so that a test can change one field before the next frame builds
    // the view.
    tagObjectView& Add(int type, CFPoint topLeft) {
        return Group()[Group().AddVector(0, RecordOf(type, {topLeft, 1, 1}))].second;
    }
    // Weak, so that a test can see whether the list has really let go of the view.
    engine::Weak<CTVSprite> View(int index) { return sprites.at(index).second.get(); }

    // Declared before the sprites and so destroyed after them.
    CObjectViewMgrs groups;
    CTVSprites sprites;
};

class VSpritesInWindow : public testing::TestWithParam<std::pair<int, int>> {};

TEST_P(VSpritesInWindow, ShowRecordsAtTheRightPixels) {
    auto const [width, height] = GetParam();
    SamplePackage const package;
    DesignFit const fit(width, height);
    Stage stage(width, height);
    RecordLayer& layer = *stage.Show(engine::make<RecordLayer>());

    layer.Add(kPair, {0, 0});
    layer.Add(kPair, {880, 600});
    // Becomes 160 x 120 and reaches to (360, 220), so the probes at 364 and 224 lie just outside.
    layer.Add(kPair, {200, 100}).m_ptScale = {2, 3};
    // Turns about its centre (540, 120) and then covers 520 to 560 by 80 to 160. Red, on the left
    // before, comes out on top, and (510, 120) is no longer covered.
    layer.Add(kPair, {500, 100}).m_fRotate = 90;
    layer.Add(kPair, {700, 100}).m_nFlip = VIEWFLIP_X;
    layer.Add(kWhite, {100, 400}).m_nColor = 0xFFFF8000;
    // The alpha comes first in the number. 128 of 255 over the green of 60 gives about 128 + 30 =
    // 158, while red and blue come to 128.
    layer.Add(kWhite, {200, 400}).m_nColor = 0x80FFFFFF;
    // Adds to the ground instead of covering it: red 255 with the ground's green of 60.
    layer.Add(kPair, {300, 400}).m_nBlend = 1;
    layer.Add(kWhite, {400, 400}).m_bVisible = 0;
    stage.Step();

    struct {
        CFPoint design;
        Color colour;
        char const* what;
    } const probes[] = {
        {{4, 4}, kRed, "top-left corner"},
        {{76, 36}, kBlue, "its far corner"},
        {{84, 20}, kBack, "right of it"},
        {{20, 44}, kBack, "below it"},
        {{956, 620}, kBlue, "bottom-right corner"},
        {{884, 636}, kRed, "its near corner"},
        {{876, 620}, kBack, "left of it"},
        {{204, 104}, kRed, "scaled"},
        {{354, 216}, kBlue, "scaled"},
        {{364, 216}, kBack, "scaled"},
        {{354, 224}, kBack, "scaled"},
        {{540, 86}, kRed, "turned clockwise"},
        {{540, 154}, kBlue, "turned clockwise"},
        {{510, 120}, kBack, "turned"},
        {{720, 120}, kBlue, "flipped"},
        {{760, 120}, kRed, "flipped"},
        {{130, 420}, {255, 128, 0}, "coloured"},
        {{230, 420}, {128, 158, 128}, "faded"},
        {{320, 420}, {255, 60, 0}, "added"},
        {{430, 420}, kBack, "hidden"},
    };
    // The smaller ratio keeps the whole design area visible. In a window of 480 x 800 it is 0.5,
    // so a probe 4 units from an edge is still two pixels away from it.
    float const scale = std::min(width / 960.f, height / 640.f);
    // The design area is centred, so distances from (480, 320) are scaled and set off from the
    // window's middle, with y turned round. Width and height are structured bindings, which a
    // C++17 lambda cannot capture by name, hence the new names.
    auto const onWindow = [&, w = width, h = height](CFPoint design) {
        return engine::Point(w / 2.f + (design.x - 480) * scale, h / 2.f - (design.y - 320) * scale);
    };
    auto const picture = stage.Picture();
    for (auto const& probe : probes) {
        EXPECT_PRED3(IsNear, picture.at(onWindow(probe.design)), probe.colour, 2) << probe.what << probe.design;
    }

    // The first and the last of the nine records, taken before the group is emptied. One step
    // later their views must be gone, and the ground must show at each probe.
    auto const first = layer.View(0), last = layer.View(8);
    layer.Group().DelVector();
    stage.Step();
    EXPECT_FALSE(first.get() || last.get());
    auto const emptied = stage.Picture();
    for (auto const& probe : probes) EXPECT_EQ(emptied.at(onWindow(probe.design)), kBack) << probe.what;
}

INSTANTIATE_TEST_SUITE_P(Sizes, VSpritesInWindow,
                         testing::Values(std::pair(960, 640), std::pair(1280, 720), std::pair(2400, 1080),
                                         std::pair(480, 800)));

TEST(VSprites, FollowTheFitAndTheirParentFromFrameToFrame) {
    struct {
        int windowWidth, windowHeight;
        engine::Size parent;
        engine::Point position;
        float scale;
    } const frames[] = {
        {960, 640, {960, 640}, {180, 420}, 2},
        {2000, 1280, {2000, 1280}, {400, 840}, 4},  // doubled, behind a margin of 40
        {2000, 1280, {500, 300}, {180, 80}, 2},     // a small parent is not fitted
    };
    SamplePackage const package;
    // One layer serves all the frames, so a view that already exists has to follow the new fit and
    // not just a fresh one.
    RecordLayer layer;
    layer.Add(kPair, {100, 200}).m_ptScale = {2, 1};
    for (auto const& frame : frames) {
        DesignFit const fit(frame.windowWidth, frame.windowHeight);
        layer.setSize(frame.parent);
        // The record covers 160 x 40, so its centre is 180 across and 640 - 220 = 420 up. At twice
        // the size with a margin of 40 that is 360 + 40 = 400 and 840. In the small parent it is
        // 180 and 300 - 220 = 80.
        layer.update(0);
        CTVSprite const& view = *layer.sprites[0].second;
        EXPECT_EQ(ToFPoint(view.position()), ToFPoint(frame.position));
        EXPECT_EQ(view.scaleX(), frame.scale);
    }
}

TEST(VSprites, TakeTheNameThatIsListedAtThatMomentAndReportToTheirDelegate) {
    // A plain list has a path of its own, which must do as that of a derived one.
    struct Derived : CTVSprites {};
    // Changes the list of names from within the update message, while the list is still going
    // through its records. This shows that a name is looked up for each record in its turn and not
    // kept from before.
    struct Renamer : CBase {
        int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) override {
            EXPECT_TRUE(IsBaseID(receiver) && list->IsBaseID(sender) && code == VIEWMESSAGE_UPDATE);
            updated.push_back(list->FindTIViews(payload.GetInt(1), nullptr));
            list->DelString();
            // The first two reports leave one new name in the list. The third leaves it empty, so
            // the fourth record finds no name.
            if (updated.size() < 3) list->AddString("green.png");
            return 0;
        }
        CTVSprites* list = nullptr;
        std::vector<int> updated;
    };
    SamplePackage const package;
    engine::Node parent;
    CTVSprites plain;
    Derived derived;
    for (CTVSprites* const list : std::initializer_list<CTVSprites*>{&plain, &derived}) {
        CObjectViewMgr& group = *list->GetObjectViewMgr();
        list->AddString("pair.png");
        FillGroup(group, {1, 1, 9, 1});
        list->MakeObjectTIViews(5, &parent, CTVSprites::kGroupOrder);
        EXPECT_EQ(list->at(0).second->z(), 5);

        Renamer renamer;
        renamer.list = list;
        list->SetBase(&renamer);
        list->m_cVString[0] = "white.png";
        // Record 0 takes the new white and record 1, unmarked, keeps its pair. Record 2 gets the
        // green put there meanwhile, although its type 9 is past the end of the list. Record 3 is
        // marked, but with no name left it keeps its pair.
        for (int const i : {0, 2, 3}) group[i].second.m_bImageChange = 1;
        list->MakeObjectTIViews(5, &parent, CTVSprites::kGroupOrder);
        // The list lives on after this turn of the loop while the renamer does not, so the link is
        // cut here.
        list->SetDBaseIDPtr(nullptr);

        std::vector<std::string> images;
        for (auto const& [id, view] : *list) images.push_back(view->GetImageName());
        EXPECT_EQ(images, (std::vector<std::string>{"white.png", "pair.png", "green.png", "pair.png"}));
        EXPECT_EQ(renamer.updated, (std::vector{0, 1, 2, 3}));
    }
}

TEST(VSprites, LetADerivedListChooseTheImage) {
    // An override hides the base's other overloads of the same name; the using declaration keeps
    // them reachable.
    struct AllWhite : CTVSprites {
        using CTVSprites::TypeToString;
        bool TypeToString(tagType, std::string& name) override {
            name = "white.png";
            return true;
        }
    };
    SamplePackage const package;
    engine::Node parent;
    AllWhite sprites;
    sprites.AddString("pair.png");
    FillGroup(*sprites.GetObjectViewMgr(), {1});
    sprites.MakeObjectTIViews(0, &parent, 0);
    EXPECT_EQ(sprites[0].second->GetImageName(), "white.png");
}

TEST(VSprites, EndTheirViewsInWhateverOrderASceneIsTakenApart) {
    SamplePackage const package;
    // Either the children go first, while the list still holds its views, or the layer goes at
    // once. In that case its member list is destroyed before the base class with its children.
    for (bool const childrenFirst : {false, true}) {
        auto* const layer = new RecordLayer;
        layer->Add(kPair, {});
        layer->update(0);
        auto const view = layer->View(0);
        if (childrenFirst) layer->removeChildren();
        layer->release();
        EXPECT_FALSE(view.get()) << childrenFirst;
    }
}

TEST(VSprites, KeepAViewAliveWhileItsDeletionIsReported) {
    struct Watcher : CTVSprites {
        int BaseMessage(unsigned, unsigned, unsigned code, int, tagHyperUInt payload) override {
            CTVSprite* view = nullptr;
            // The type is stored only if the view is still found in the list and has already left
            // its parent. The 7 expected below thus proves that the message comes between those
            // two steps of the deletion.
            if (code == VIEWMESSAGE_DELETE && FindTIViews(payload.GetInt(0), &view) >= 0 && !view->parent())
                type = view->Type();
            return 0;
        }
        int type = 0;
    } sprites;
    engine::Node parent;
    FillGroup(*sprites.GetObjectViewMgr(), {7});
    sprites.MakeObjectTIViews(0, &parent, 0);
    engine::Weak<CTVSprite> const view = sprites[0].second.get();
    sprites.FindDelTIViews(sprites[0].first);
    EXPECT_EQ(sprites.type, 7);
    EXPECT_FALSE(view.get());
}

TEST(VSprites, AllocateNothingWhileThePicturesStayTheSame) {
    SamplePackage const package;
    RecordLayer layer;
    // Too long for a string's inner buffer, so any copy of it made in the counted frame would
    // allocate.
    layer.sprites.AddString("a name that is too long to fit into a string itself");
    for (int i = 0; i < 30; ++i) layer.Add(1 + i % 3, {i, i}).m_bImageChange = 1;
    // Creates the views, which may allocate, and so stays outside the count.
    layer.update(0);

    AllocationCounter const allocations;
    layer.update(0);
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
