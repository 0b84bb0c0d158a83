// CTempProcess: how the specimens are set up. All values are in design units, degrees and seconds.

#include "Engine/Files.h"
#include "Games/Sandbox/TempProcess.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Records/ObjectView.h"

namespace {

constexpr CFPoint kNone(0, 0);
constexpr CFPoint kTrueSize(1, 1);

/// How the second, third and fourth player and set are mirrored.
constexpr int kFlips[] = {VIEWFLIP_X, VIEWFLIP_Y, VIEWFLIP_X | VIEWFLIP_Y};

}  // namespace

// The transforms are made before the motions, because the first motion set is given the affine of
// the first transform. Each part clears or stops what an earlier call left, which is what allows a
// second call.
int CTempProcess::CreateVMotion(CFRect area, int lines, int cols, CFPoint origin, CFPoint spacing, float radius) {
    MakeGrid(area, lines, cols, origin, spacing, radius);
    MakeShapes();
    MakeQuadWithArcs();
    MakeFloor();
    // The view is smaller than the whole in both directions, which leaves 1024 - 480 = 544 units
    // to move across and 1024 - 800 = 224 down.
    m_cMoveToArea.SetMoveToArea(CFRect(0, 0, 1024, 1024), CFRect(0, 0, 480, 800),
                                MOVETOAREA_HORIZONTAL | MOVETOAREA_VERTICAL);
    m_cPMotionMgr.ExampleSetting(0);
    m_cPMotionMgr.Play(0, 0);
    MakeCarousel();
    MakeTransforms();
    m_cTouchToPos.ClearTouchToPos();
    m_cTouchToPos.SetSize({10, 20});
    MakeSplitter();
    MakeKnob();
    MakePlayers();
    MakeMotions();
    return 1;
}

void CTempProcess::MakeGrid(CFRect area, int lines, int cols, CFPoint origin, CFPoint spacing, float radius) {
    m_tArea = {area.left, area.top, area.right, area.bottom};
    // The table holds the bodies themselves and the grid only pointers to them. Once the table is
    // made anew, every cell of the grid has to be set again.
    m_cVMotionLineCol.CreateLineCol(lines, cols);
    m_cLCVMotion.CreateLCVMotion(lines, cols);
    for (int line = 0; line < lines; ++line) {
        for (int col = 0; col < cols; ++col) {
            CVMotion* body = nullptr;
            if (m_cVMotionLineCol.GetTTypePtr(line, col, &body)) m_cLCVMotion.SetTType(line, col, body);
        }
    }
    // Comes after the loop, since there are no bodies to place before the cells are filled.
    m_cLCVMotion.SetLCVMotionPos({origin.x, origin.y}, {spacing.x, spacing.y}, radius);

    // Speed, size and edge are the same constants that Update_Ing passes to CheckOverArea, so the
    // area starts under the same terms as it later turns back.
    CLCVMotion::MakeArea(&m_cVMotionArea, kPatrolSpeed, 0, {}, m_tArea, kPatrolSize, kPatrolEdge,
                         /*contactDelete=*/false);
}

void CTempProcess::MakeShapes() {
    m_cTempMotionMgr.ExampleSetting();
    m_cTempMotionMgr.m_cFactor.SetPosX(0, 0);
    m_cTempMotionMgr.m_cFactor.SetPosY(10, 50);
    m_cTempMotionMgr.m_cAppearTime.assign({{1, 2}, {0, 1}});
    m_cTempMotionMgr.Play(2, 0);
    m_cTempMotionMgr.SetArea({0, 0, 800, 150});
}

void CTempProcess::MakeQuadWithArcs() {
    m_cVMotionVecArcs.SetVMotionVec({500, 500}, {100, 20}, /*contactDelete=*/false);
    // The quad forgets its arcs before the list that owns them deletes them; the other way round
    // it would hold pointers to nothing for a moment.
    m_cVMotionVecArcs.DelVMotionArcs();
    m_cPVMotionArcs.DelVector();
    for (int const side : {LRTB_LEFT, LRTB_RIGHT}) {
        CVMotion* arc = nullptr;
        // The pointer is set only when the list could add an arc, so the answer is checked before
        // it is used.
        if (m_cPVMotionArcs.AddVector(&arc) >= 0) m_cVMotionVecArcs.AddVMotionArcs(arc, side, {}, 0, /*noArea=*/false);
    }
}

void CTempProcess::MakeFloor() {
    // Emptied first, or a second call would add another floor behind the old one.
    m_cTileFloorMgr.DelVector();
    m_cTileFloorMgr.MakeTileTable(TILEFLOOR_CEILING, {0, 0, 480, 500}, 2, 300, {20, 20}, LRTB_LEFT);
    constexpr struct {
        int shape;
        int count;
    } kPieces[] = {{0, 5}, {1, 2}, {2, 2}, {3, 1}, {4, 1}, {2, 2}, {1, 2}, {5, 2}, {6, 2}};
    // The pieces are laid in the order of the list, so a shape may come more than once, as 1 and 2
    // do. The counts add up to 19.
    for (auto const& [shape, count] : kPieces) m_cTileFloorMgr.AddTileFromTable(shape, count, /*ramps=*/true);
}

void CTempProcess::MakeCarousel() {
    // Left, top, right and bottom. The middle slot is 120 by 140 and the others 100 by 100; all
    // stand on the same lower edge at 200, with gaps of 10.
    constexpr CFRect kSlots[] = {
        {0, 100, 100, 200}, {110, 100, 210, 200}, {220, 60, 340, 200}, {350, 100, 450, 200}, {460, 100, 560, 200}};
    // Both the moving areas and the slots are cleared, since AddMakeArea adds to what is there and
    // a second call would end with ten slots.
    m_cFixedArea.DelMoveAreas();
    m_cFixedArea.DelMakeArea();
    for (CFRect const& slot : kSlots) m_cFixedArea.AddMakeArea(slot);
    m_cFixedArea.CreateFixedArea(10, {100, 100}, 0.2);
    m_cFixedArea.SetFixedType(2, 1);
}

void CTempProcess::MakeTransforms() {
    auto& [parent, byMatrix, byAffine, turned] = m_cFlax;
    for (CFlax& flax : m_cFlax) flax.SetArea(CFRect(CFPoint(500, 500), CFPoint(100, 100)));
    turned.SetScale({2, 2});
    turned.SetRotate(45);

    // The parent has to be made first, because two of the others are built from its matrix and its
    // affine. The turned one gets no parent, only the scale and rotation set above.
    parent.MakeVertex();
    turned.MakeMatrixVertex(nullptr);
    byMatrix.MakeMatrixVertex(&parent.m_cMatrix);
    byAffine.MakeAffineVertex(&parent.m_cAffine);
    byAffine.AffineToMatrix();
}

void CTempProcess::MakeSplitter() {
    m_cSeperatorToInfo.FreeSeperator();
    m_cSeperatorToInfo.ClearFPosInfo();
    m_cSeperatorToInfo.SetSeperatorToInfo({100, 500, 400, 700}, {0, -10}, {20, 10});
    m_cSeperatorToInfo.MakeSeperator(123456789);
}

void CTempProcess::MakeKnob() {
    m_cTouchMove.SetType(1);
    m_cTouchMove.CreateTouchMove(kNone, {50, 50}, LRTB_CENTER);
    // Left and right are both 100, so the range has no width and the knob can only go up and down,
    // over 100 units.
    m_cTouchMove.SetMoveArea({100, 100, 100, 200});
    m_cTouchMove.SetMoveAreaPosVertical(0);
}

void CTempProcess::MakePlayers() {
    constexpr double kKeyTime = 5;
    constexpr unsigned char kOpaque = 255;
    constexpr struct {
        CFPoint scale;
        float rotate;
        CFPoint skew;
        int code;
    } kKeys[] = {
        {{0.6f, 1}, -210, kNone, 0},
        {{1, 1}, 0, kNone, 0},
        {{0.2f, 1}, 0, {30, 30}, 0},
        {{1, 1}, 0, kNone, 1},
    };
    // One that plays wouldn't start anew.
    for (CFlaxMgr& player : m_cFlaxMgr) player.Stop();

    CFlaxMgr& first = m_cFlaxMgr[0];
    first.SetArea(CFRect(200, 200, 300, 300));
    first.SetFlaxAlpha(kNone, {0.3f, 0.3f}, -225, kOpaque, kNone, kNone, 0);
    // The old keys are removed first, or those added below would follow them and make the loop
    // longer with each call.
    first.DelPVFlax();
    for (auto const& [scale, rotate, skew, code] : kKeys) {
        first.AddFlaxMgrAlpha(kKeyTime, {10, 10}, scale, rotate, kOpaque, kNone, skew, code);
    }
    first.PlayFactor(/*inverse=*/false, /*loop=*/true);
    // Has to come after the keys are in place, as these players are tied to the first one. The
    // index is shifted by one because the first player has no entry in the table: player 1 is
    // mirrored along x, 2 along y and 3 along both.
    for (int i = 1; i < 4; ++i) {
        m_cFlaxMgr[i].SetFlaxMgr(kFlips[i - 1], {100, 100, 300, 300}, &first);
        m_cFlaxMgr[i].PlayFactor(/*inverse=*/false, /*loop=*/true);
    }
}

void CTempProcess::MakeMotions() {
    constexpr int kMotions = 14;
    constexpr CFPoint kWays[] = {{200, 500}, {500, 200}, {200, 200}};
    std::string const file = engine::writablePath() + "ani.fls";

    CFlaxMgrs& first = m_cFlaxMgrs[0];
    first.DelFlaxMgrs();
    // Counts down, so ani14.xml is read first and ani01.xml last.
    for (int number = kMotions; number > 0; --number) {
        first.LoadFlashXmls(engine::packagePath(ToString::Format("fernquill/ani%02d.xml", number)));
    }
    // Written before anything reads it: the first set loads it back at once, and the mirrored ones
    // below get their motions from it alone. All four therefore play what has gone through the
    // same file.
    first.SaveFlashs(file);
    first.LoadFlashs(file);
    first.PlayFactor(/*inverse=*/false, /*loop=*/true);
    first.SetAffine(&m_cFlax[0].m_cAffine);

    for (int i = 1; i < 4; ++i) {
        CFlaxMgrs& mirrored = m_cFlaxMgrs[i];
        mirrored.LoadFlashs(file);
        mirrored.SetFlaxMgrs(kFlips[i - 1]);
        mirrored.PlayFactor(/*inverse=*/false, /*loop=*/true);
        // Moves each mirrored set by its own way, so that the four don't lie on top of each other.
        mirrored.AddMovePos(kWays[i - 1]);
    }
}
