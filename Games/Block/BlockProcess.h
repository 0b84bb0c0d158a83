#pragma once

#include <array>

#include "Games/Block/BlockCodes.h"
#include "Games/Block/BlockTouch.h"
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/Play/GameProcess.h"
#include "Library/Base/Play/Random.h"
#include "Library/Motion/Areas/MoveAreas.h"
#include "Library/Motion/Areas/PosToArea.h"
#include "Library/Motion/Shapes/PMotionMgr.h"
#include "Library/Motion/Touch/TouchToPos.h"

struct TouchInput;

/// The settings of a pack.
struct tagBlock {
    int m_nPrice = 0;        ///< In play points. It is shown, but never charged.
    int m_nFirstCount = 0;   ///< Outlines a step in the first half of the pack,
    int m_nSecondCount = 0;  ///< and in the second.
    int m_nStepTotal = 0;
    int m_nKindCount = 0;  ///< Different pictures.
};

/// The rules of the block game. It knows no picture and no sound: it takes touches and time, and gives out
/// BLOCKMESSAGE_ codes and the groups of `BlockGroup`.
///
/// A play is one *pack* (here also "level"), in one of the three BLOCKTYPE_ ways. A pack is a few *steps*, each a board
/// of pieces whose Type byte is their *kind*, counted from 1. When a step is solved the process asks the hub for
/// kBlockStepTimer, and waits until the scene calls `NextLevel`.
///
/// Positions are design units on a board of 960 x 640. BlockProcessBoard.cpp lays out the steps, BlockProcessTouch.cpp
/// follows the finger, and BlockProcess.cpp runs the play and publishes it.
class CBlockProcess : public CGameProcess {
public:
    static constexpr int kMostOutlines = 3;

    CBlockProcess() { InitBlockProcess(); }

    void InitBlockProcess();
    void FreeBlockProcess() {}
    /// Lays the game out, once, and builds the first step. `lower` is for the bottom row of the line game; `spare` is
    /// not used.
    void CreateBlock(int type, int pack, CFPoint blockSize, CFPoint cellSize, CFRect tray, CFRect lower, CFRect spare);

    // Where the child is. Packs and steps count from 0. The setters only store; the next play builds the board.

    virtual int GetBlockType() const { return m_nBlockType; }
    virtual void SetBlockType(int type) { m_nBlockType = type; }
    virtual int GetBlockLevel() const { return m_nBlockLevel; }
    virtual void SetBlockLevel(int pack) { m_nBlockLevel = pack; }
    virtual int GetBlockStep() const { return m_nBlockStep; }
    virtual void SetBlockStep(int step) { m_nBlockStep = step; }
    /// Whether anything went wrong in this step.
    virtual bool IsFail() const { return m_bFail; }
    virtual void SetFail(bool fail) { m_bFail = fail; }
    bool IsBlock() const { return m_nBlockType == BLOCKTYPE_BLOCK; }
    bool IsScroll() const { return (m_nBlockType & BLOCKTYPE_SCROLL) != 0; }
    bool IsLine() const { return (m_nBlockType & BLOCKTYPE_LINE) != 0; }

    // Packs and steps

    /// `number` counts from 1. False, with `pack` left alone, when there is none.
    bool GetSelectBlock(int number, tagBlock** pack) { return m_cBlockPacks.GetVectorPtr(number - 1, pack); }
    /// Builds that step. An unknown pack has endless steps of three out of ten kinds.
    void ChangeLevel(int pack, int step);
    /// Builds the next step and answers 1, or answers 0 when the pack is finished.
    int NextLevel();
    /// Draws a kind that this step doesn't have yet. `reset` marks the first draw of a step.
    int MakeBlockType(int kindCount, bool reset);
    // What the framework calls a step is a PACK here. After the last comes the first.
    int GetPrevStep() const;
    int GetNextStep() const;
    bool PrevStep() override;
    bool NextStep() override;

    // The play

    /// Starts the current pack over.
    void PlayMgr() { ChangeLevel(m_nBlockLevel, 0); }
    /// The same, without the sparks and flashes of the play before.
    void PlayStart() override;
    int PlayPoints() const override { return 0; }
    int PlayPoints(int /*pack*/) const override { return 0; }
    /// Asking for the price of a way of playing also chooses it.
    int PlayPoints(int type, int pack) const override;
    bool AutoPrev() override { return true; }

    int Update_Start(double dt, double scaledDt) override { return CBaseProcess::Update_Start(dt, scaledDt); }
    int Update_Ing(double dt, double scaledDt) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    int MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) override;

    // One finger plays at a time. These answer TOUCHRESULT_ codes, and 0 for a touch on nothing.

    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CBaseProcess::TouchUp;
    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchUp(CFPoint point, double time, double time2) override;
    int TouchDown(int id, CFPoint point, double time, double time2) override;
    int TouchMove(int id, CFPoint point, double time, double time2) override;
    int TouchUp(int id, CFPoint point, double time, double time2) override;

    // The record is that of every game: pack and step aren't kept. The line forms answer the number of lines.

    using CBaseProcess::StringFromRecord;
    using CBaseProcess::StringToRecord;
    int StringToRecord(RecordLines* lines) override;
    int StringFromRecord(RecordLines* lines) override;

    // The board, open for others to read and draw.

    CMoveAreas m_cOutlines;  ///< In the line game the top pictures.
    CMoveAreas m_cBlocks;    ///< In the tray or on the belt; in the line game the bottom pictures.
    CBlockTouch m_cBlockTouch;
    std::array<CPMotionMgr, kMostOutlines> m_cEffect;  ///< The sparks of each outline,
    std::array<CMoveArea, kMostOutlines> m_cSpin;      ///< and its turning flash.

    CMoveArea m_cBelt;
    CMoveAreas m_cBeltSlats;
    std::array<CMoveArea, 2> m_cWheel;

    CMoveAreas m_cTopDots;
    CMoveAreas m_cBottomDots;
    CMoveAreas m_cDotMarks;  ///< Those of the top dots first.
    CPosToAreas m_cLines;
    /// The line under the finger. Its Type, Event and State bytes are the kind, the row and the index of its dot.
    CTouchToPos m_cLineTouch;

    CTPairVector<int, tagBlock> m_cBlockPacks;  ///< Keyed by their numbers.

private:
    enum class Mode { Tray, Belt, Line };
    enum RowCode { kTopRow = 1, kBottomRow = 2 };
    /// A row of the line game.
    struct Row {
        CMoveAreas& pictures;
        CMoveAreas& dots;
        int firstMark;
    };

    Mode CurrentMode() const { return IsScroll() ? Mode::Belt : IsLine() ? Mode::Line : Mode::Tray; }
    bool IsStepSolved() const { return m_cPlaced.TotalVector() >= m_cOutlines.TotalMoveAreas(); }

    // The board
    tagBlock CurrentPack() const;
    int LookAlikeOf(int kind) const;
    void LayOutRow(CFPosInfo& row, CFRect area, float pictureTop) const;
    void ClearBoard();
    void BuildTray(int count, int kindCount);
    void BuildBelt(int kindCount);
    void BuildLineRows(int kindCount);
    void AddToRow(Row row, int kind, CFPoint picturePos, CFRect dot);
    Row RowOf(int code);
    CTVector<CFRect> TrayObstacles() const;
    CFPoint NearestFreeCell(CFPoint from) const;
    void RunBelt(double dt);

    // The finger
    int Press(TouchInput const& touch);
    int Drag(TouchInput const& touch);
    int Release(TouchInput const& touch);
    int TouchNearestBlock(CFPoint point);
    int PickBlock(TouchInput const& touch);
    int DropBlock(TouchInput const& touch);
    void FlyToOutline(int index, CMoveArea const& outline);
    void FlyBack();
    void Celebrate(int index, CMoveArea const& outline);
    int BeginLine(TouchInput const& touch);
    int EndLine(TouchInput const& touch);
    bool JoinLine(CFPoint end);

    // The play
    void OnBlockLanded();
    void FinishStepIfSolved();
    void ReportPiece(unsigned code, int value, tagType const& piece);

    mutable int m_nBlockType;  ///< See `PlayPoints`.
    int m_nBlockLevel;
    int m_nBlockStep;
    bool m_bFail;
    CTVector<int> m_cPlaced;  ///< Indexes of what is done: blocks of the tray, else outlines or top pictures.

    CRandom m_cRandom;           ///< Draws the kinds of a step, less 1.
    CTVector<int> m_cStepKinds;  ///< What it has drawn.

    CFPoint m_cBlockSize;   ///< Of a picture, much of which is margin.
    CFPoint m_cCellSize;    ///< Of a cell of the tray, and of the part of a picture that counts in a drop.
    CFPosInfo m_cTrayPos;   ///< The tray. Its points are the top pictures of the line game,
    CFPosInfo m_cLowerPos;  ///< and these the bottom ones.
    CTVector<CFRect> m_cTopDotAreas;
    CTVector<CFRect> m_cBottomDotAreas;
};
