#include "Library/Motion/Bodies/VMotionClash.h"

#include <gtest/gtest.h>

#include "Tests/Support/VectorChecks.h"

TEST(VMotionClash, ACircleStopsAtASegment) {
    struct Case {
        char const* what;
        tagVector3 previous;
        tagVector3 position;
        bool hit;
        tagVector3 move;
        tagVector3 contact;
    };
    Case const cases[] = {
        {"near", {50, 20}, {50, 5}, true, {0, 5}, {50, 0}},
        {"crossed", {50, 20}, {50, -4}, true, {0, 14}, {50, 0}},
        {"on it", {50, 20}, {50, 0}, true, {0, 10}, {50, 0}},
        {"from below", {40, -20}, {45, -5}, true, {0, -5}, {45, 0}},
        {"at rest", {50, 5}, {50, 5}, false, {}, {50, 0}},
        {"too far", {50, 20}, {50, 11}, false, {}, {50, 0}},
        {"beyond the end", {150, 20}, {150, 5}, false, {}, {150, 0}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.what);
        tagVector3 move;
        tagVector3 contact;
        EXPECT_EQ(CVMotionClash::IsLinesClash(move, contact, {0, 0}, {100, 0}, c.position, c.previous, 10, {}), c.hit);
        EXPECT_TRUE(IsAbout(move, c.move));
        EXPECT_TRUE(IsAbout(contact, c.contact));
    }
}
