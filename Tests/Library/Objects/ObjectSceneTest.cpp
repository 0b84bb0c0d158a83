/*
 * Plays the whole scene through the engine: fingers at design points go in, pixels and reports
 * come out. Seen and SeenInRow turn pixels into fields, HeardFrom and PlayUntil fetch reports, and
 * Pressed lists what is held down. Fetching reports empties the scene's list, so the order of
 * these calls matters. The points in the tests follow from the areas in ObjectScene, and have to
 * change with them.
 */
#include "Tests/Library/Objects/ObjectScene.h"

#include <set>

namespace {

using testing::AnyOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using Pictures = ScenePictures;
using Scene = ObjectScene;

/// The scene played in a window of a size: larger than the design, so that it is fitted, and as large.
class ObjectSceneTest : public ShownObjects, public testing::TestWithParam<std::pair<int, int>> {
protected:
    ObjectSceneTest() : ShownObjects(GetParam().first, GetParam().second) {
        Window().Run(1.5f);  // The cards go to their places.
        // Drops what was reported on the way, so that each test begins with an empty list.
        Scene().Heard();
    }

    /// What is seen at a design point.
    int Seen(CFPoint point) { return Pictures::FieldOf(Window().Pixel(At(point))); }
    /// Where it is seen, from a point on to the right: an x there.
    std::string SeenInRow(Pictures::Field field, CFPoint first, float step, int count) {
        // One picture serves all points, so they belong to the same frame. From (122, 22) with a
        // step of 50, three points are at 122, 172 and 222.
        auto const picture = Window().Picture();
        std::string seen;
        for (int i = 0; i < count; ++i) {
            seen += Pictures::FieldOf(picture.at(At(first + CFPoint(step * i, 0)))) == field ? 'x' : '.';
        }
        return seen;
    }
    /// Plays until that is reported. Returns all that was.
    std::vector<std::string> PlayUntil(std::string const& report) {
        // Reports are gathered here because Heard forgets them. One that was left unfetched before
        // the call ends the wait at once, so tests clear the list first where that matters.
        std::vector<std::string> heard;
        bool const came = Window().RunUntil([&] {
            std::ranges::copy(Scene().Heard(), std::back_inserter(heard));
            return std::ranges::count(heard, report) > 0;
        });
        EXPECT_TRUE(came) << report;
        return heard;
    }
    /// What is reported by one part.
    std::vector<std::string> HeardFrom(std::string const& name) {
        auto heard = Scene().Heard();
        // Compares the beginning only: "page" also lets "page button" through. The lines of other
        // parts are lost, as Heard has handed them out.
        std::erase_if(heard, [&](std::string const& line) { return !line.starts_with(name); });
        return heard;
    }
    /// The names of what is pressed.
    std::string Pressed() {
        std::string pressed;
        // The names are joined, so comparing with a single name also rules out that something else
        // is pressed.
        auto const look = [&](CObject_Base const& object, char const* name) {
            if (object.IsObjectState(OBJECT_STATE_TOUCH)) pressed += name;
        };
        for (int part = 0; part < Scene::kParts; ++part) {
            look(*Scene().Find(static_cast<Scene::Part>(part)), Scene::kNames[part]);
        }
        // In sets, cards and box it is the single button or card that has the state, so these are
        // looked at one by one.
        for (auto const part : {Scene::kToggles, Scene::kRadio, Scene::kList}) {
            for (auto const& [key, button] : Scene().Get<CObject_TButtonMgr>(part)) look(*button, Scene::kNames[part]);
        }
        for (auto const& [key, card] : Scene().Get<CObject_MoveDrawMgr>(Scene::kCards)) look(*card, "cards");
        for (auto const& button : Scene().Get<CObject_Message>(Scene::kBox).m_cButtons) look(button, "box button");
        return pressed;
    }
};

TEST_P(ObjectSceneTest, WhatIsTouchedIsWhatIsSeen) {
    // What a touch has to press, by the field seen there. Ground, ticker and track press nothing.
    // No part is named "-", so a pressed or disabled look would fail wherever it turned up.
    constexpr std::array<char const*, Pictures::kFields> kPressed = {
        "",     "button", "-",    "-",     "toggles", "radio",       "",    "",
        "knob", "list",   "list", "cards", "page",    "page button", "box", "box button",
    };
    Scene().Find(Scene::kBox)->EnableShow(true, true, false, 0);
    // Now the box covers 150 to 310 across and 120 to 260 down, over parts of cards and page, so
    // the probes also tell which of two is in front.
    Scene().Find(Scene::kBox)->OnMove({-40, -40}, false, nullptr);
    // Otherwise lifting the finger outside would throw the card away.
    Scene().Get<CObject_MoveDrawMgr>(Scene::kCards).m_bThrow = false;
    auto const [width, height] = GetParam();
    for (float const part : {0.6f, 1.f}) {
        SCOPED_TRACE(part);
        CObject_Main::SetSize(width * part, height * part);  // From the window's top-left corner on.
        // Taken once before all touches, since a press changes the colours.
        auto const picture = Window().Picture();
        std::array<int, Pictures::kFields> probes{};
        for (int y = 0; y < picture.height; y += 7) {
            for (int x = 0; x < picture.width; x += 5) {
                engine::Point const at(x + 0.5f, y + 0.5f);
                int const field = Pictures::FieldOf(picture.at(at));
                // A blended pixel at an edge belongs to no field.
                if (field < 0) continue;
                ++probes[field];
                Window().Down(at);
                ASSERT_EQ(Pressed(), kPressed[field]) << x << ' ' << y;
                // Lifted outside the window, so that the press doesn't count as a tap and change
                // what the next probes meet.
                Window().Up({-10, -10});
            }
        }
        for (int field = 0; field < Pictures::kFields; ++field) {
            bool const isThere = field != Pictures::kPressed && field != Pictures::kDisabled;
            // Without this the loop would also pass if a field were never met.
            EXPECT_EQ(probes[field] > 0, isThere) << field;
        }
    }
}

TEST_P(ObjectSceneTest, ButtonsShowTheirState) {
    CFPoint const button(50, 30);
    Window().Down(At(button));
    EXPECT_EQ(Seen(button), Pictures::kPressed);
    Window().Up(At(button));
    EXPECT_EQ(Seen(button), Pictures::kButton);
    EXPECT_THAT(HeardFrom("button"), ElementsAre("button 1 32", "button 2 160"));
    // Disabling the container has to reach the button in it.
    Scene().Find(Scene::kPanel)->Enable(false, false, 0);
    EXPECT_EQ(Seen(button), Pictures::kDisabled);
    Tap(button);
    EXPECT_THAT(HeardFrom("button"), IsEmpty());
    Scene().Find(Scene::kPanel)->Enable(true, false, 0);
    EXPECT_EQ(Seen(button), Pictures::kButton);

    // The middle toggle is tapped twice and ends up off. The second radio button takes the mark
    // from the first.
    for (float const x : {120, 220, 170, 170, 280, 330}) Tap({x, 40});
    EXPECT_EQ(SeenInRow(Pictures::kMark, {122, 22}, 50, 3), "x.x");
    EXPECT_EQ(SeenInRow(Pictures::kMark, {282, 22}, 50, 3), ".x.");
    EXPECT_THAT(HeardFrom("radio"), ElementsAre("radio 2 0", "radio 2 1"));
}

TEST_P(ObjectSceneTest, APressEndsWhereverTheFingerIsLifted) {
    for (int y = 10; y < 320; y += 20) {
        for (int x = 10; x < 480; x += 20) {
            // A button, the page's button, a radio button and the knob, each let go at 16 * 24
            // points all over the screen.
            for (CFPoint const& button : {CFPoint(50, 30), CFPoint(50, 190), CFPoint(290, 30), CFPoint(30, 74)}) {
                Drag(button, CFPoint(x, y), 1);
                ASSERT_EQ(Pressed(), "") << x << ' ' << y;
            }
        }
    }
}

TEST_P(ObjectSceneTest, TheKnobComesToRestAtAStop) {
    auto const place = [&] {
        // Gives the knob time to reach its stop. The samples run from 15 to 165, and its width of
        // 40 covers four of them.
        Window().Run(0.5f);
        return SeenInRow(Pictures::kKnob, {15, 74}, 10, 16);
    };
    EXPECT_EQ(place(), "xxxx............");
    // 53 to the right of 10 is 63, and the nearest stop is 70: the samples from 75 to 105.
    Drag({20, 74}, {73, 74});
    EXPECT_EQ(place(), "......xxxx......");
    EXPECT_THAT(HeardFrom("knob"), Contains("knob 51 0"));
    // A tap on the track brings the knob there, here as far as its last stop at 130.
    Tap({165, 74});
    EXPECT_EQ(place(), "............xxxx");
    Tap({45, 74});
    EXPECT_EQ(place(), "...xxxx.........");
}

TEST_P(ObjectSceneTest, AListIsFlungAndComesToRest) {
    auto& list = Scene().Get<CObject_TButtonMgr>(Scene::kList);
    auto const top = [&] { return list[0].second->GetObjectArea().top; };
    Drag({420, 210}, {420, 130}, 2);
    PlayUntil("list 51 64");
    // The finger takes the list 80 along. More than 10 beyond that can only come from the fling.
    EXPECT_LT(top(), 70 - 80 - 10);
    float const rest = top();
    Window().Run(1);
    EXPECT_EQ(top(), rest);

    // Taps find the rows where they are now, and only inside the area.
    for (int i = 0; i < list.TotalVector(); ++i) {
        CFRect const row = list[i].second->GetObjectArea();
        Scene().Heard();
        // At 430 the probe is to the right of the mark, which a tapped row may show from 386 to
        // 398.
        CFPoint const middle(430, row.Center().y);
        Tap(middle);
        bool const isSeen = 70 <= middle.y && middle.y <= 224;
        // One report for a row that is seen and none for the others: the bool counts as 1 or 0.
        EXPECT_EQ(std::ranges::count(Scene().Heard(), "list 2 " + std::to_string(i)), isSeen) << i;
        if (!isSeen) continue;
        EXPECT_EQ(Seen(middle), i % 2 ? Pictures::kRowB : Pictures::kRowA);
    }
    // Just above and below the area no row may be drawn.
    EXPECT_EQ(Seen({430, 66}), Pictures::kGround);
    EXPECT_EQ(Seen({430, 228}), Pictures::kGround);

    // Its end is a wall.
    for (int i = 0; i < 5; ++i) {
        // Twelve rows are 310 high and the area 154, so 156 is the whole way. Five drags of 130
        // are far more.
        Drag({420, 210}, {420, 80}, 5);
        Window().Run(1);
    }
    EXPECT_NEAR(list.back().second->GetObjectArea().bottom, 224, 0.1);
}

TEST_P(ObjectSceneTest, ABoxOpensIsDraggedAndCloses) {
    auto& box = Scene().Get<CObject_Message>(Scene::kBox);
    // Any report of the button opens the box, unless it is open already.
    Scene().m_react = [&](CObject_Base& from) {
        if (&from == Scene().Find(Scene::kButton) && !box.IsShow()) box.EnableShow(true, true, true, 0);
    };
    CFPoint const corner(195, 165), way(-60, -50);
    EXPECT_EQ(Seen(corner), Pictures::kGround);
    Tap({50, 30});
    PlayUntil("box 51 64");
    EXPECT_EQ(Seen(corner), Pictures::kBox);
    Drag(corner, corner + way);
    EXPECT_EQ(Seen(corner + way), Pictures::kBox);
    // This was inside the box before the drag.
    EXPECT_EQ(Seen({345, 295}), Pictures::kGround);

    // Asked for after the drag, as the buttons have moved along with the box.
    CFPoint const second = box.m_cButtons[1].GetObjectArea().Center();
    EXPECT_EQ(Seen(second), Pictures::kBoxButton);
    Scene().Heard();
    Tap(second);
    EXPECT_THAT(PlayUntil("box 51 64"), Contains("box 44 0"));
    EXPECT_EQ(Seen(second), Pictures::kGround);

    Tap({50, 30});
    // It opens where it was dragged to, so the same point finds the button again.
    PlayUntil("box 51 64");
    EXPECT_EQ(Seen(second), Pictures::kBoxButton);
    // From here on the box closes by itself after half a second: at 0.4 it is still there.
    box.m_cDisplayProcess.PlayFor(0.5);
    Window().Run(0.4f);
    EXPECT_EQ(Seen(second), Pictures::kBoxButton);
    EXPECT_THAT(PlayUntil("box 51 64"), Contains("box 73 64"));
    EXPECT_EQ(Seen(second), Pictures::kGround);
}

TEST_P(ObjectSceneTest, APageTakesItsButtonAlong) {
    CObject_Base& page = *Scene().Find(Scene::kPage);
    CFPoint const button(50, 190);
    page.EnableShow(false, false, true, 0);
    Window().Run(0.2f);
    // Already on its way out to the left with the page; at rest its left edge is at 30.
    EXPECT_LT(Scene().Find(Scene::kPageButton)->GetObjectArea().left, 30);
    PlayUntil("page 51 64");
    EXPECT_EQ(Seen(button), Pictures::kGround);
    page.EnableShow(true, true, true, 0);
    PlayUntil("page 51 64");
    EXPECT_EQ(Seen(button), Pictures::kPageButton);
    Tap(button);
    EXPECT_THAT(HeardFrom("page button"), ElementsAre("page button 1 32", "page button 2 160"));
}

TEST_P(ObjectSceneTest, APageOpensAndClosesWithAllThatIsInIt) {
    auto& page = Scene().Get<CObject_Page>(Scene::kPage);
    for (auto const part : {Scene::kList, Scene::kTicker, Scene::kCards}) {
        // They are put into the page, and the scene goes on hearing them.
        page.AddObject_Manager(OBJECT_INFO_TOPLEVEL, Scene().Find(part), &Scene(), nullptr);
    }
    auto const& list = Scene().Get<CObject_TButtonMgr>(Scene::kList);
    auto const& card = *Scene().Get<CObject_MoveDrawMgr>(Scene::kCards)[0].second;
    auto const look = [](tagDrawInfo const& quad) { return std::pair(quad.m_ptScale.x, quad.GetAlpha()); };
    page.MoveType4(0.2f, 0.2f);
    for (bool const opens : {false, true}) {
        page.EnableShow(opens, opens, true, 0);
        for (int frames = 0; page.IsMove(-1); ++frames) {
            // Ends the test should the page never come to rest.
            ASSERT_LT(frames, 100);
            // Six of them, and what of its look they share.
            EXPECT_EQ(std::ranges::count_if(list, [](auto const& row) { return row.second->IsShow(); }), 6);
            // Scale and alpha have to agree in each frame of closing and opening, not just at the
            // end.
            EXPECT_EQ(look(card), look(page));
            Window().Step();
        }
    }
}

TEST_P(ObjectSceneTest, ATickerRunsInItsWindow) {
    std::set<std::string> pictures;
    for (int i = 0; i < 30; ++i) {
        Window().Run(0.1f);
        auto const picture = Window().Picture();
        std::string line;
        // Samples beyond both sides of the clip area, 200 to 300, at a height that crosses the
        // digits' top squares. Nothing white may turn up outside.
        for (int x = 180; x < 320; x += 2) {
            bool const isSet = Pictures::FieldOf(picture.at(At({x + 0.5f, 66}))) == Pictures::kMark;
            line += isSet ? 'x' : '.';
            EXPECT_TRUE(!isSet || (200 <= x && x < 300)) << x;
        }
        pictures.insert(line);
    }
    // A line that stood still would give one picture thirty times.
    EXPECT_GT(pictures.size(), 15);
}

TEST_P(ObjectSceneTest, ACardIsThrownAwayAndTheOthersCloseTheGap) {
    auto const cards = [&] { return SeenInRow(Pictures::kCard, {30, 120}, 45, 6); };
    EXPECT_EQ(cards(), "xxxxx.");
    // Takes the second card, which covers 55 to 95, and lets it go below the row. Its gap is still
    // open after 0.05 seconds and closed a second later.
    Drag({75, 120}, {115, 220});
    Window().Run(0.05f);
    EXPECT_EQ(cards(), "x.xxx.");
    Window().Run(1);
    EXPECT_EQ(cards(), "xxxx..");
    // The thrown card is deleted from the set, not just out of sight.
    EXPECT_EQ(Scene().Get<CObject_MoveDrawMgr>(Scene::kCards).TotalVector(), 4);
}

TEST_P(ObjectSceneTest, TimersAndMessagesReachIt) {
    unsigned const root = CObject_Main::m_cObject_Mgr.GetObjectID(), id = Scene().GetObjectID();
    CObject_Base::SetTimer(0.5, &Scene(), 7);
    CObject_Main::SetTimer(id, 8, 0.5);
    Window().Run(0.4f);
    EXPECT_THAT(HeardFrom("scene"), IsEmpty());
    Window().Run(0.6f);
    // Both run out between 0.4 and 1.0, once each, the one that was set later first.
    EXPECT_THAT(HeardFrom("scene"), ElementsAre("scene timer 8", "scene timer 7"));

    CObject_Base::SetMessage(root, id, 5, 6);
    Window().Run(0.2f);
    // The message comes again and again until it is removed.
    EXPECT_GT(HeardFrom("scene 5 6").size(), 5);
    CObject_Base::RemoveMessage(root, id, 5);
    Window().Run(0.2f);
    EXPECT_THAT(HeardFrom("scene"), IsEmpty());
}

// Each test runs in both windows. In the first, width and height are 2.5 and 2.1875 times the
// design's, so a mix-up of pixels and design units shows; in the second, both are 1.
INSTANTIATE_TEST_SUITE_P(Windows, ObjectSceneTest, testing::Values(std::pair(1200, 700), std::pair(480, 320)));

}  // namespace
