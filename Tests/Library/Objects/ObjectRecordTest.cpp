/*
 * Checks that a hidden picture takes its moves: it draws nothing while it is moved by 100, and
 * then appears at 110 to 130 instead of 10 to 30.
 */
#include "Library/Objects/ObjectRecord.h"

#include "Tests/Library/Objects/ButtonStage.h"

namespace {

using ObjectRecordTest = ButtonStage;

TEST_F(ObjectRecordTest, MovedWhileHiddenItIsShownInItsNewPlace) {
    CTObject_Record<tagDrawImageVecTexInfo> picture;
    picture.SetDrawImageVecTexInfo(1, CFPoint(10, 10), 20.f, 20.f, 0);
    picture.Show(false, false, 0);
    picture.OnMove({100, 0}, false, nullptr);
    EXPECT_TRUE(Drawn(picture).empty());

    picture.Show(true, false, 0);
    auto const drawn = Drawn(picture);
    ASSERT_EQ(drawn.size(), 1U);
    EXPECT_EQ(drawn[0].m_rcResizeDst, CFRect(110, 10, 130, 30));
}

}  // namespace
