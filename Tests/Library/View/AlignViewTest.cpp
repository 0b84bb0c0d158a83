/*
 * Checks how CAlignView places a list of boxes in a row, a column or a diagonal, and how it
 * measures such a list. The Box type reports a size that depends on the scale and remembers the
 * corner it was given, so a layout can be read back without any real view. The first test compares
 * corners case by case; the second covers missing and empty lists, total size and finding the box
 * under a point.
 */
#include "Library/View/AlignView.h"

#include <vector>

#include "Tests/Support/Plane.h"

namespace {

// Marks a box that was never placed. No expected corner has this value.
constexpr CFPoint kUnplaced(-1, -1);

struct Box {
    CFPoint OnAreaView(float scaleX, float scaleY) const { return {5 * scaleX, 5 * scaleY}; }
    void SetView(void*, CFPoint topLeft, float, float) { corner = topLeft; }

    CFPoint corner = kUnplaced;
};
using Align = CAlignView<void, Box>;

TEST(AlignView, LaysRowsOut) {
    constexpr int kX = ALIGN_AXIS_X, kY = ALIGN_AXIS_Y;
    // Each box takes 10 x 20, with gaps of (2, 4), about the point (100, 50).
    struct {
        // Indices from 0, both ends included. A last of 0 means the whole list, whatever first
        // says; otherwise the range is cut to the list, so -2 to 1 places two boxes and 2 to 1
        // none.
        int flags, first, last;
        std::vector<CFPoint> corners;
        // Index of an entry without a box. It takes up neither room nor gap, so ending at 100 with
        // two boxes left starts at 100 - 22 = 78.
        int missing = -1;
    } const cases[] = {
        {ALIGN_BEGIN | kX, 0, 0, {{100, 50}, {112, 50}, {124, 50}}},
        {ALIGN_END | kX, 0, 0, {{66, 50}, {78, 50}, {90, 50}}},
        {ALIGN_CENTER | kX, 0, 0, {{83, 50}, {95, 50}, {107, 50}}},
        {ALIGN_CENTER | kX, 0, 0, {{89, 50}, {101, 50}}},  // the middle falls into the gap
        {ALIGN_CENTER | kY, 0, 0, {{100, 28}, {100, 52}}},
        {ALIGN_CENTER, 0, 0, {{89, 28}, {101, 52}}},
        {0, 0, 0, {{100, 50}, {112, 74}}},
        {ALIGN_BEGIN | ALIGN_CENTER | ALIGN_END | kX | kY, 0, 0, {{100, 50}, {112, 50}}},
        {ALIGN_CENTER | ALIGN_END | kY, 0, 0, {{100, 6}, {100, 30}}},
        {kX, 3, 0, {{100, 50}, {112, 50}}},
        {kX, -2, 1, {{100, 50}, {112, 50}, kUnplaced}},
        {ALIGN_CENTER | kX, 1, 9, {kUnplaced, {89, 50}, {101, 50}}},
        {ALIGN_CENTER | kX, 2, 1, {kUnplaced, kUnplaced, kUnplaced}},
        {kX, 0, 0, {{100, 50}, kUnplaced, {112, 50}}, 1},
        {ALIGN_END | kX, 0, 0, {{78, 50}, kUnplaced, {90, 50}}, 1},
    };
    for (auto const& c : cases) {
        Align::List list;
        list.CreateVector(static_cast<int>(c.corners.size()));
        if (c.missing >= 0) list[c.missing].second.reset();
        Align::SetPos(nullptr, &list, {100, 50}, {2, 4}, 2, 4, c.flags, c.first, c.last);

        std::vector<CFPoint> corners;
        for (auto const& [key, box] : list) corners.push_back(box ? box->corner : kUnplaced);
        EXPECT_EQ(corners, c.corners) << "case " << &c - cases;
    }
}

TEST(AlignView, MeasuresRows) {
    Align::List list;
    CFPoint offset(7, 7);
    Align::SetPos(nullptr, nullptr, {}, {}, 1, 1, ALIGN_CENTER, 0, 0);
    EXPECT_EQ(Align::GetSize(nullptr, {2, 2}, 1, 1, 0, 0), CFPoint());
    EXPECT_EQ(Align::FindSize(offset, &list, {1, 1}, {}, 1, 1, 0, 0, 0), 0);
    EXPECT_EQ(offset, CFPoint(7, 7));

    list.CreateVector(3);
    // Both directions are measured at once: 3 * 10 + 2 * 2 = 34 and 3 * 20 + 2 * 4 = 68.
    EXPECT_EQ(Align::GetSize(&list, {2, 4}, 2, 4, 0, 0), CFPoint(34, 68));
    // A box and its gap take 12, so 17 falls into box 1, 5 from its start.
    EXPECT_EQ(Align::FindSize(offset, &list, {17, 34}, {2, 4}, 2, 4, ALIGN_AXIS_X, 0, 0), 1);
    EXPECT_EQ(offset, CFPoint(5, 0));
    // On a diagonal y counts too. 99 is beyond the height of 68, and the result is the number of
    // boxes, one past the last index.
    EXPECT_EQ(Align::FindSize(offset, &list, {17, 99}, {2, 4}, 2, 4, 0, 0, 0), 3);
}

}  // namespace
