#pragma once

#include <array>
#include <string>

#include "Games/Sandbox/CollisionFiltering.h"
#include "Games/Sandbox/TempMotionMgr.h"
#include "Library/Base/Geometry/Seperator.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/BaseProcess.h"
#include "Library/Flax/FlaxMgrs.h"
#include "Library/Motion/Areas/FixedArea.h"
#include "Library/Motion/Areas/MoveToArea.h"
#include "Library/Motion/Bodies/LCVMotion.h"
#include "Library/Motion/Bodies/VMotionVecArcs.h"
#include "Library/Motion/Shapes/PMotionMgr.h"
#include "Library/Motion/Tiles/TileFloorMgr.h"
#include "Library/Motion/Touch/TouchMove.h"
#include "Library/Motion/Touch/TouchToPos.h"
#include "Library/View/Records/ResizeInfo.h"

/// The sandbox: a bench with one specimen of most parts of the framework. All of them move at once, and all get every
/// touch. There are no rules, and the play never ends.
///
/// It tests nothing itself: its test drawing shows how the specimens do, and the test commands poke some of them.
class CTempProcess : public CBaseProcess {
public:
    CTempProcess() { InitTempProcess(); }

    void InitTempProcess();
    void FreeTempProcess() {}

    /// Sets every specimen up. May be called again, and then starts them all anew but for the physics world. `area`
    /// bounds the bodies; the rest describes their grid. Answers 1.
    int CreateVMotion(CFRect area, int lines, int cols, CFPoint origin, CFPoint spacing, float radius);

    // Extra bodies. Adding answers the new one's index, or a negative one when there is none.

    /// Falls.
    int AddVMotion(CFPoint pos);
    /// Flies straight on.
    int AddVMotionNonAcc(CFPoint pos);
    void DelVMotion();

    /// The first animation player reads motion XML.
    void LoadXml(std::string const& path) { m_cFlaxMgr[0].LoadFlashXml(path); }

    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CBaseProcess::TouchUp;
    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchUp(CFPoint point, double time, double time2) override;
    // One finger at a time reaches the specimens.
    int TouchDown(int id, CFPoint point, double time, double time2) override;
    int TouchMove(int id, CFPoint point, double time, double time2) override;
    int TouchUp(int id, CFPoint point, double time, double time2) override;

    /// Ends a touch whose up never came.
    void PlayStart() override;
    int Update_Ing(double dt, double scaledDt) override;

    tagResizeInfo m_tResizeInfo;  ///< A fit of its own, for whoever wants one.

    // Bodies

    tagVector4 m_tArea;                          ///< Their bounds.
    std::array<CVMotion, 3> m_cVMotion;          ///< The first one isn't stepped.
    CTVector<CFPoint> m_cTouchUpPos;             ///< Where fingers were lifted, all since the start.
    CLCVMotion m_cLCVMotion;                     ///< The grid.
    CTDLineCol<CVMotion> m_cVMotionLineCol;      ///< Its bodies.
    TOwnedBodies<CVMotion> m_cPVMotion;          ///< The extra ones.
    TBodies<CVMotion> m_cVMotionPtrs;            ///< The same for the clash step.
    CVMotionArea m_cVMotionArea;                 ///< Goes to and fro along the upper edge.
    TOwnedBodies<CVMotionArea> m_cPVMotionArea;  ///< A row that scrolls once it has a first area.
    TBodies<CVMotionArea> m_cVMotionAreaPtrs;
    TOwnedBodies<CVMotionVec> m_cPVMotionVec;
    TBodies<CVMotionVec> m_cVMotionVecPtrs;

    // What the other parts show

    CTDLineCol<int> m_cNumberLineCol;  ///< Filled and turned by test commands.
    CTempMotionMgr m_cTempMotionMgr;
    CVMotionVecArcs m_cVMotionVecArcs;
    TOwnedBodies<CVMotion> m_cPVMotionArcs;  ///< Its arcs.
    CTileFloorMgr m_cTileFloorMgr;
    CMoveToArea m_cMoveToArea;
    CollisionFiltering m_cCollisionFiltering;
    CPMotionMgr m_cPMotionMgr;
    CFixedArea m_cFixedArea;
    std::array<CFlax, 4> m_cFlax;  ///< The second and the third follow the first.
    CTouchToPos m_cTouchToPos;
    CSeperatorToInfo m_cSeperatorToInfo;
    CTouchMove m_cTouchMove;
    std::array<CFlaxMgr, 4> m_cFlaxMgr;    ///< The others play the keys of the first, mirrored.
    std::array<CFlaxMgrs, 4> m_cFlaxMgrs;  ///< The motions of the package; again the others are mirrored.

private:
    // The area that goes to and fro.
    static constexpr float kPatrolSpeed = 10;
    static constexpr tagVector3 kPatrolSize{40, 20};
    static constexpr int kPatrolEdge = LRTB_TOP | EDGE_OUTSIDE;

    int AddBody(CFPoint pos, tagVector3 distance, float accelerate, tagVector3 gravity);

    void MakeGrid(CFRect area, int lines, int cols, CFPoint origin, CFPoint spacing, float radius);
    void MakeShapes();
    void MakeQuadWithArcs();
    void MakeFloor();
    void MakeCarousel();
    void MakeTransforms();
    void MakeSplitter();
    void MakeKnob();
    void MakePlayers();
    void MakeMotions();

    void DropBody(CFPoint point);

    int PassDown(int taken, CFPoint point, double time, double time2);
    int PassMove(int taken, CFPoint point, double time, double time2);
    int PassUp(int taken, CFPoint point, double time, double time2);
};
