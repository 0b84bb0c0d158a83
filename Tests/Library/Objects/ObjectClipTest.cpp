/*
 * Checks that nested scrolling windows cut their contents correctly. A row with its own window and
 * a strip with a fixed one lie in a column that scrolls the other way. The tests move column and
 * row, draw the column, and compare the rectangles that remain of each kind of picture. Seen()
 * tells the kinds apart by texture number, for which the enum values are used.
 */
#include "Library/Base/LRTB.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/Objects/ObjectMgr.h"
#include "Library/Objects/PlainDrawables.h"
#include "Library/Objects/StripDrawable.h"
#include "Tests/Library/Objects/ButtonStage.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Pictures of 20 x 20 in a row with a window 50 wide, which is the first line of a column with a window 50 high. Below
/// are a strip with a window 50 wide and two more pictures.
class ObjectClipTest : public ButtonStage {
protected:
    enum { kRow = 1, kStrip, kColumn };

    ObjectClipTest() {
        for (CObject_Mgr* const list : {&m_row, &m_column}) list->SetObjectInfo(OBJECT_INFO_DRAW);
        for (int i = 0; i < 3; ++i) {
            Place(m_line[i], kRow, CFPoint(20.0F * i, 0));
            m_row.AddObject_Mgr(&m_line[i]);
        }
        // The three pictures need 60, so the window of 50 cuts the last one to half its width.
        SetUp(m_row, POSINFO_HORIZONTAL, 50, 20);
        m_column.AddObject_Mgr(&m_row);
        m_strip.AddDrawImageVecTexInfo(kStrip, CFRect(0, 20, 100, 40), CFRect(0, 0, 100, 20), 100, 20);
        m_strip.SetClipArea(CFRect(0, 20, 50, 40), OBJECT_CLIP_WINDOW);
        m_column.AddObject_Mgr(&m_strip);
        for (int i = 0; i < 2; ++i) {
            Place(m_rest[i], kColumn, CFPoint(0, 40.0F + 20 * i));
            m_column.AddObject_Mgr(&m_rest[i]);
        }
        SetUp(m_column, POSINFO_VERTICAL, 100, 50);
    }
    // The lists hold pointers to members of this fixture. m_strip is declared last and so
    // destroyed first, at a time when m_column would still list it.
    ~ObjectClipTest() override { m_column.DelObject_Mgr(); }

    static void Place(CObject_Draw& picture, int texture, CFPoint pos) {
        picture.SetDrawImageVecTexInfo(texture, pos, 20, 20, 0);
    }
    static void SetUp(CObject_Mgr& list, int axis, float width, float height) {
        list.SetPlayPosInfo(OBJECT_SCROLL_FREE, {}, {}, LRTB_LEFT | LRTB_TOP, POSINFO_BEGIN | axis, width, height);
    }
    std::vector<CFRect> Seen(int texture) {
        std::vector<CFRect> seen;
        for (auto const& quad : Drawn(m_column)) {
            if (quad.m_nTexture == texture) seen.push_back(quad.m_rcResizeDst);
        }
        return seen;
    }

    CObject_Draw m_line[3], m_rest[2];
    CObject_Mgr m_row, m_column;
    CObject_MoveDrawProcess m_strip;
};

TEST_F(ObjectClipTest, AWindowInAWindowKeepsItsEdges) {
    EXPECT_THAT(Seen(kRow), ElementsAre(CFRect(0, 0, 20, 20), CFRect(20, 0, 40, 20), CFRect(40, 0, 50, 20)));
    EXPECT_THAT(Seen(kStrip), ElementsAre(CFRect(0, 20, 50, 40)));
    // The row now lies from -5 to 15 in height and, after its own move, begins at -10 in width.
    // Its first picture is therefore cut at the top by the column and at the left by the row,
    // which leaves 10 x 15.
    m_column.OnMoveProcess({0, -5}, false, nullptr);
    m_row.OnMoveProcess({-10, 0}, false, nullptr);
    EXPECT_THAT(Seen(kRow), ElementsAre(CFRect(0, 0, 10, 15), CFRect(10, 0, 30, 15), CFRect(30, 0, 50, 15)));
    EXPECT_THAT(Seen(kStrip), ElementsAre(CFRect(0, 15, 50, 35)));
    // In all the column has moved by -25: the row, from -25 to -5, is gone, and the strip from -5
    // to 15 keeps its lower 15.
    m_column.OnMoveProcess({0, -20}, false, nullptr);
    EXPECT_THAT(Seen(kRow), IsEmpty());
    EXPECT_THAT(Seen(kStrip), ElementsAre(CFRect(0, 0, 50, 15)));
    // Back at the start the full heights must return, while the row keeps its own shift of -10 and
    // the strip its width of 50, although the column's window is 100 wide.
    m_column.OnMoveProcess({0, 25}, false, nullptr);
    EXPECT_THAT(Seen(kRow), ElementsAre(CFRect(0, 0, 10, 20), CFRect(10, 0, 30, 20), CFRect(30, 0, 50, 20)));
    EXPECT_THAT(Seen(kStrip), ElementsAre(CFRect(0, 20, 50, 40)));
}

}  // namespace
