/*
 * Checks what groups of sprites show on a stage when they are asked for numbers, rows of pictures,
 * texts, short-lived flights and a scrolling sky. A test calls one method, lets stage time pass
 * where something moves or fades, and reads positions, opacity and picture cells back from the
 * sprites in m_cObjects. Rectangles from Seen are compared by top left corner, with y growing
 * downwards. Sprites in a list are often reused and hidden instead of removed, so the checks look
 * at visibility as well as at the size of the list.
 */
#include "Library/Sprites/Sprites.h"

#include <algorithm>

#include "Library/Sprites/SpriteObject.h"
#include "Library/Sprites/SpriteScroll.h"
#include "Library/Sprites/SpriteTable.h"
#include "Tests/Library/Sprites/SpriteFixtures.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Soak.h"

namespace {

using engine::Point;
using engine::Rect;

/// The digits of "digits.png" that are seen, from left to right, with cells of 30 x 40.
std::string Digits(CSprites const& group) {
    // Reads the number from the picture, not from the group's own record. Visible sprites are
    // sorted by x because the list may run from the last digit to the first; the row within the
    // sheet is then the digit, so a cell starting at y 280 gives 280 / 40 = 7.
    std::vector<CSprite*> shown;
    for (CSprite* const sprite : group.m_cObjects) {
        if (sprite->isVisible()) shown.push_back(sprite);
    }
    std::ranges::sort(shown, {}, [](CSprite* sprite) { return sprite->position().x; });
    std::string text;
    for (CSprite* const sprite : shown) text += static_cast<char>('0' + sprite->frame()->rect().origin.y / 40);
    return text;
}

class Numbers : public SpriteScene {
protected:
    // One column of ten cells is registered under index 0, then four sprites are made. Four is
    // thus the longest number a test here can show.
    Numbers() {
        group->CreateSprites(0, "digits.png", 1, 10);
        group->CreateTotal(4);
    }

    // Declared after the constructor, yet set before its body runs, since member initializers come
    // first. The body relies on that.
    CSprites* group = Add<CSprites>();
};

TEST_F(Numbers, AScoreEndsAtItsPoint) {
    // Three digits of 30 take 90, so a number ending at 98 starts at 98 - 90 = 8, which is the
    // point returned. Sprite 0 holds the last digit here, at 68; with SetSpritesFront it holds the
    // first one, at 98, and the end of the number, 188, is returned.
    EXPECT_EQ(group->SetSpritesBack(0, 120, {98, 43}), Point(8, 43));
    EXPECT_EQ(Digits(*group), "120");
    EXPECT_TRUE(IsNear(Seen(*group->m_cObjects[0]), {68, 43, 30, 40}));
    EXPECT_EQ(group->SetSpritesFront(0, 120, {98, 43}), Point(188, 43));
    EXPECT_TRUE(IsNear(Seen(*group->m_cObjects[0]), {98, 43, 30, 40}));

    struct {
        int value;
        char const* front;
        // The sign is dropped. When digits outnumber the four sprites, writing from the front
        // keeps the leading ones and writing from the back the trailing ones: 12345 gives 1234 or
        // 2345.
        char const* back;
    } const cases[] = {{0, "0", "0"}, {-12, "12", "12"}, {-9, "9", "9"}, {12345, "1234", "2345"}, {7, "7", "7"}};
    for (auto const& c : cases) {
        group->SetSpritesFront(0, c.value, {98, 43});
        EXPECT_EQ(Digits(*group), c.front);
        group->SetSpritesBack(0, c.value, {98, 43});
        EXPECT_EQ(Digits(*group), c.back);
    }
    // No picture was registered under index 2, so the point comes back unmoved and the 7 of the
    // last case stays on show.
    EXPECT_EQ(group->SetSpritesBack(2, 5, {98, 43}), Point(98, 43));
    EXPECT_EQ(Digits(*group), "7");
    group->ClearSprites(0, 3, 3, {0, 0});
    EXPECT_EQ(Digits(*group), "");
    EXPECT_EQ(group->GetLastValue(), 3);
}

TEST_F(Numbers, ARowOfPicturesShowsAsManyAsCounted) {
    // The point returned is that of the last picture, start + (count - 1) * step: 87 - 2 * 38 =
    // 11. A count of 0 follows the same sum and lands one step before the start, 87 + 38 = 125.
    EXPECT_EQ(group->SetSprites("other.png", 3, {87, 45}, {-38, 0}), Point(11, 45));
    EXPECT_TRUE(IsNear(Seen(*group->m_cObjects[2]), {11, 45, 40, 40}));
    EXPECT_FALSE(group->m_cObjects[3]->isVisible());
    EXPECT_EQ(group->SetSprites("other.png", 0, {87, 45}, {-38, 0}), Point(125, 45));
    EXPECT_FALSE(group->m_cObjects[0]->isVisible());
}

TEST_F(Numbers, AComboGrowsBesideItsDigitsAndGoes) {
    // The fixture's four sprites have to go first, because the checks below count and index the
    // list from 0.
    group->DelSprites();
    // The returned x is the width laid out, negative as it grows to the left: a picture of 80 and
    // two digits of 30 make -140. The picture comes first in the list and ends at 364, so it
    // starts at 284, with the digits at 254 and 224.
    EXPECT_EQ(group->AddSpritesBack(0, 12, "combo.png", {364, 134}, {364, 134}, 0.7f, 1, 0, 0, 100, 255, 0.3f, 0.4f),
              Point(-140, 0));
    ASSERT_EQ(group->TotalTObjectLMgr(), 3);
    EXPECT_EQ(group->m_cObjects[0]->opacity(), 100);
    stage.Run(0.35f);
    EXPECT_TRUE(IsNear(Seen(*group->m_cObjects[0]), {284, 134, 80, 40}));
    EXPECT_TRUE(IsNear(Seen(*group->m_cObjects[1]), {254, 134, 30, 40}));
    EXPECT_TRUE(IsNear(Seen(*group->m_cObjects[2]), {224, 134, 30, 40}));
    EXPECT_EQ(group->m_cObjects[2]->opacity(), 255);
    // The two runs add up to 0.75 s, just past the flight's 0.7 s, after which the sprites have
    // left the list by themselves.
    stage.Run(0.4f);
    EXPECT_EQ(group->TotalTObjectLMgr(), 0);

    EXPECT_EQ(group->AddSpritesFront(0, 7, "combo.png", {0, 0}, {100, 0}, 0.5f, FADETYPE_OUT, 0), Point(110, 0));
    EXPECT_EQ(group->AddSprites("combo.png", {0, 0}, {100, 0}, 0.5f, FADETYPE_IN, 0), Point(100, 0));
    // Stops shortly before the end at 0.5 s, while the sprites still exist. Sprite 1 is the digit
    // of the fading-out call, sprite 2 the picture of the fading-in one.
    stage.Run(0.48f);
    EXPECT_LT(group->m_cObjects[1]->opacity(), 30);
    EXPECT_GT(group->m_cObjects[2]->opacity(), 225);
    stage.Run(0.1f);
    EXPECT_EQ(group->TotalTObjectLMgr(), 0);
}

TEST_F(SpriteScene, ATargetSendsUpItsPointsAndAStar) {
    auto* const target = Add<CSpriteObject>();
    target->CreateObject({30, 237}, 1, 0);
    // The return type is a plain auto, so the list is copied. A result kept from before a run
    // doesn't notice sprites that leave, which is why emptiness is asked with a new call.
    auto const flights = [&](int group) { return static_cast<CSprites*>(target->children()[group])->m_cObjects; };
    struct {
        int amount;
        float width;
        // Rows of the digit sheet, not digits. Amounts above zero use cells 20 wide, where 3 is in
        // row 2; zero and below use cells 24 wide, where 0 is in row 0 and -2 in row 2.
        std::vector<int> cells;
    } const cases[] = {{3, 20, {2}}, {-2, 24, {2}}, {0, 24, {0}}, {12, 20, {1, 1}}};
    for (auto const& c : cases) {
        target->AddNumber(c.amount);
        auto const digits = flights(2);
        ASSERT_EQ(digits.size(), c.cells.size());
        for (std::size_t i = 0; i < digits.size(); ++i) {
            EXPECT_EQ(digits[i]->frame()->rect().origin.y, c.cells[i] * 30) << c.amount;
        }
        EXPECT_TRUE(IsNear(Seen(*digits[0]), {80 - c.width / 2, 267, c.width, 30}));
        stage.Run(0.49f);
        // Up from 267 to 177 in about half a second. The tolerance of 5 covers the bit of way left
        // at 0.49 s.
        EXPECT_TRUE(IsNear(Seen(*digits[0]), {80 - c.width / 2, 177, c.width, 30}, 5));
        stage.Run(0.1f);
        EXPECT_TRUE(flights(2).empty());
    }
    target->SetVisible(false);
    target->AddEffect();
    // The star shows though its target is hidden. It starts centred on (80, 282) and ends centred
    // on (80, 262), half as large again: 132.8 * 1.5 = 199.2.
    EXPECT_TRUE(IsNear(Seen(*flights(1)[0]), {80 - 66.4f, 282 - 49.6f, 132.8f, 99.2f}));
    stage.Run(0.52f);
    EXPECT_TRUE(IsNear(Seen(*flights(1)[0]), {80 - 99.6f, 262 - 74.4f, 199.2f, 148.8f}));
    target->CreateObject("other.png", {0, 0}, 1, 0);
    target->AddNumber(1);
    target->AddEffect();
    // An object made from a named picture keeps a single child, so neither of the two calls adds a
    // flight to it.
    EXPECT_EQ(target->children().size(), 1u);
}

TEST_F(SpriteScene, ASkyScrollsForMinutesWithoutAGapOrAHeapOfSprites) {
    auto* const sky = Add<CSpriteScroll>();
    EXPECT_LT(sky->CreateSpriteScroll("", {0, 0, 480, 100}), 0);
    sky->CreateSpriteScroll("sky.png", {0, 0, 480, 100});
    stage.Run(1);
    // The speed is the diagonal of a 480 x 800 screen in six seconds, about 933 / 6 = 155 per
    // second.
    EXPECT_NEAR(Seen(*sky->m_cObjects[0]).origin.x, -std::hypot(480, 800) / 6, 3);
    // 12,000 frames of 0.05 s are ten minutes, long enough for copies to be replaced many times
    // and for rounding to add up.
    for (int i = 0; i < 12'000; ++i) {
        stage.Step(1, 0.05f);
        std::vector<Rect> copies;
        for (CSprite* const copy : sky->m_cObjects) copies.push_back(Seen(*copy));
        std::ranges::sort(copies, {}, [](Rect const& copy) { return copy.origin.x; });
        ASSERT_LE(copies.size(), 3u);
        float covered = 0;
        for (Rect const& copy : copies) {
            // Sweeps from the left: a copy extends the covered stretch if it starts no more than
            // 0.1 beyond it. A gap stops the growth, and covered then stays short of 480.
            if (copy.origin.x <= covered + 0.1f) covered = std::max(covered, copy.maxX());
        }
        ASSERT_GE(covered, 479.9f) << "in frame " << i;
    }
}

TEST_F(SpriteScene, TextsAreLaidOutFromOrToTheirPoint) {
    auto* const table = Add<CSpriteTable>();
    table->m_cStringTable.AddVector('a', "card.png");
    table->m_cStringTable.AddVector('b', "other.png");
    auto const seen = [&](int index) { return Seen(*table->m_cObjects[index]); };

    // The letter x has no picture. It still uses up sprite 1, which is hidden, but takes neither
    // width nor gap, so b starts at 10 + 100 + 3 = 113.
    table->SetSpriteStringFront("axb", {10, 20}, {3, 5}, 1, 0, 255, 0);
    EXPECT_TRUE(IsNear(seen(0), {10, 20, 100, 50}));
    EXPECT_FALSE(table->m_cObjects[1]->isVisible());
    EXPECT_TRUE(IsNear(seen(2), {113, 20, 40, 40}));
    table->SetSpriteStringFront("ab", {10, 20}, {3, 5}, 1, 0, 255, CSpriteTable::kColumn);
    EXPECT_TRUE(IsNear(seen(1), {10, 75, 40, 40}));
    EXPECT_FALSE(table->m_cObjects[2]->isVisible());
    // Sprites keep reading order even when the text ends at the point: b starts at 200 - 40 = 160,
    // and a at 160 - 3 - 100 = 57.
    table->SetSpriteStringBack("ab", {200, 20}, {3, 5}, 1, 0, 255, 0);
    EXPECT_TRUE(IsNear(seen(0), {57, 20, 100, 50}));
    EXPECT_TRUE(IsNear(seen(1), {160, 20, 40, 40}));

    table->CreateSpriteStringTotal(2, false);
    // Two sprites were made, so the third letter has nowhere to go and is left out.
    table->SetSpriteString("bab");
    EXPECT_EQ(stage.SpriteNames(), (std::vector<std::string>{"other.png", "card.png"}));

    PortraitFit const halved(720, 1280, 0.5f);
    table->SetSpritesAreaTableH("01234567890123456789", "sky.png");
    EXPECT_EQ(table->m_cAreaTable[3].second, Rect(3 * 48, 300, 48, 100));
    table->SetSpritesAreaTableV("0123456789", "digits.png");
    table->SetSpriteToArea("7");
    EXPECT_EQ(table->m_cObjects[0]->frame()->rect(), Rect(0, 280, 30, 40));
    table->SetSpritesAreaTableV("", "digits.png");
    EXPECT_TRUE(table->m_cAreaTable.IsEmpty());
}

TEST_F(Numbers, WritingTheSameAgainAllocatesNothing) {
    auto* const table = Add<CSpriteTable>();
    // Longer than the buffer common string types keep inside themselves, so a copy of the name
    // during a write would show up as an allocation.
    std::string const longName = "a_picture_with_quite_a_long_name.png";
    WritePicture(package.folder.Path(longName), 30, 40, {0xFFFFFFFF});
    table->m_cStringTable.AddVector('1', longName);
    table->m_cStringTable.AddVector('2', "other.png");
    table->SetSpritesAreaTableV("0123456789", "digits.png");
    std::string const text = "1221";
    auto const write = [&] {
        group->SetSpritesBack(0, -1234, {98, 43});
        table->SetSpriteStringFront(text, {10, 20}, {}, 1, 0, 255, 0);
        table->SetSpriteString(text);
    };
    // The first write may allocate while sprites and pictures are set up; the counter starts after
    // it and sees just the repeat. The text is built outside the lambda for the same reason.
    write();
    AllocationCounter const allocations;
    write();
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
