// The packs, and where the pieces of a step lie.

#include <algorithm>

#include "Games/Block/BlockProcess.h"
#include "Games/Block/Sparks.h"
#include "Library/Base/Alpha.h"

namespace {

/// Price, outlines in the first and the second half, steps.
constexpr tagBlock kPacks[] = {
    {5, 2, 3, 5},   // shapes
    {10, 3, 3, 8},  // animals
    {15, 3, 3, 8},  // talking animals
    {10, 3, 3, 8},  // fruit
    {15, 3, 3, 8},  // talking fruit
    {10, 3, 3, 8},  // numbers
    {15, 3, 3, 8},  // talking numbers
    {15, 3, 3, 8},  // sea
    {15, 3, 3, 8},  // instruments
};
// CreateBlock reads this table and kPackKinds with the same index, so a new pack needs an entry in
// both.
static_assert(std::size(kPacks) == BLOCKPACK_TOTAL);
// The number of steps stays 0, which ChangeLevel takes as the second half. Both halves have 3
// outlines, so that makes no difference.
constexpr tagBlock kUnknownPack{.m_nFirstCount = 3, .m_nSecondCount = 3, .m_nKindCount = 10};

// Kinds count from 1, which leaves 0 free for this.
constexpr int kNoKind = 0;
// These two are look-alikes in the animal packs: LookAlikeOf gives one for the other.
constexpr int kBear = 1;
constexpr int kPanda = 6;
/// The type of the pieces that have one picture only.
constexpr int kScenery = 1;

constexpr tagSparks kDropSparks{
    .area = {0, 0, 960, 640},
    .origin = {480, 260},
    .duration = 0.9,
    .interval = {0.05, 0.1},
    .leastInRing = 5,
    .mostInRing = 7,
    .kinds = 3,
    .size = {57, 56},
    .scale = {0.3, 0.4},
    .speed = {260, 280},
    .growth = {0.3, 0.4},
    .leastSpin = 60,
    .moveTime = {0.4, 0.45},
    .lifeTime = {0.25, 0.35},
};

// The tray
constexpr CFRect kHomeButtonCell(720, 0, 960, 210);

// The belt
constexpr CFPoint kBeltOutlinePos(323, 74);
// A point as the last argument is a size: 337 + 303 = 640, the bottom of the board. Four numbers,
// as in kSlatLane, are the edges.
constexpr CFRect kBeltBody(0, 337, CFPoint(960, 303));
constexpr CFRect kWheels[] = {{0, 329, CFPoint(198, 196)}, {762, 329, CFPoint(198, 196)}};
constexpr double kWheelTurnTime = 5;
// The lane reaches 100 units past the left edge of the board and 200 past the right. A slat is 54
// wide, so it can come and go out of sight.
constexpr CFRect kSlatLane(-100, 360, 1160, 640);
constexpr CFPoint kSlatSize(54, 280);
constexpr CFRect kBlockLane(0, 357, 960, 640);
constexpr CFPoint kBeltBlockSize(309, 288);
constexpr CFPoint kBlockEntry(13, 357);  ///< The leftmost block starts with 13 units showing.
constexpr CFPoint kFirstBlockGap(1, 0);
constexpr CFPoint kNoGap;
// Leftward. At this speed a block needs 9.6 seconds for the 960 units of the board.
constexpr CFPoint kBeltVelocity(-100, 0);
/// This block of the belt is on its way out, too late for a child to take.
constexpr int kLeavingSlot = 0;

// The line game. Corners are those of what is seen, at its scale.
constexpr float kPictureScale = 0.7f;
// The columns are 297 apart, and each dot starts 72 to the right of its picture. Both lists need
// the same length, because BuildLineRows counts the dots and looks up a picture place for each.
constexpr float kPictureLefts[] = {84, 381, 678};
constexpr float kTopPictureTop = 90;
constexpr float kBottomPictureTop = 444;
constexpr float kDotLefts[] = {156, 453, 750};
constexpr float kTopDotTop = 266;
constexpr float kBottomDotTop = 405;
constexpr CFPoint kDotSize(58, 67);
// Counted from the corner of the dot: on a dot at (156, 266) the mark starts at (171, 280).
constexpr CFRect kMarkOnDot(15, 14, CFPoint(27, 27));
constexpr CFPoint kMarkContact(40, 40);
constexpr CFPoint kLineSegment(10, 10);
constexpr float kLineWidthScale = 2;

void Place(CMoveArea& piece, int type, CFRect rect, float scale = 1) {
    piece.SetMoveArea(type, rect, scale, scale, 0, kOpaqueAlpha);
}

void AddPiece(CMoveAreas& set, int type, CFRect rect, CFPoint contact, float scale = 1) {
    CMoveArea* piece = nullptr;
    // When the set gives no new piece, nothing is added and the caller isn't told.
    if (set.AddMoveAreasID(&piece) < 0) return;
    Place(*piece, type, rect, scale);
    piece->SetContact(contact);
}

void SetLane(CMoveAreas& row, CFRect lane, CFPoint pieceSize) {
    // CreateBlock sets the lanes once. BuildBelt relies on them for each new board, after
    // ClearBoard has emptied the sets.
    row.SetArea(lane);
    row.SetSize(pieceSize);
    row.SetEdge(LRTB_LEFT);
}

void LayOutDots(CTVector<CFRect>& dots, float top) {
    dots.DelVector();
    for (float left : kDotLefts) dots.AddVector(CFRect(left, top, kDotSize));
}

void Exclude(CRandom& kinds, int kind) {
    // The generator counts from 0 and kinds from 1, so kPanda, 6, is excluded as 5. Without the
    // test kNoKind would be passed on as -1.
    if (kind != kNoKind) kinds.AddExcept(kind - 1);
}

int DrawOnce(CRandom& kinds) {
    int const kind = kinds.GetRandom() + 1;
    // A drawn kind is barred at once, so the same generator doesn't give it twice.
    Exclude(kinds, kind);
    return kind;
}

}  // namespace

void CBlockProcess::CreateBlock(int type, int pack, CFPoint blockSize, CFPoint cellSize, CFRect tray, CFRect lower,
                                CFRect /*spare*/) {
    m_nBlockType = type;
    m_cBlockSize = blockSize;
    m_cCellSize = cellSize;

    // Emptied first, or a second call would append the packs again.
    m_cBlockPacks.DelVector();
    for (int index = 0; index < BLOCKPACK_TOTAL; ++index) {
        tagBlock settings = kPacks[index];
        settings.m_nKindCount = kPackKinds[index];
        // The key counts from 1, but CurrentPack looks a pack up by its position, which counts
        // from 0.
        m_cBlockPacks.AddVector(index + 1, settings);
    }

    int const wholeRows = (tray.Size() / cellSize).GetMaxIntPointY();
    // The height becomes a whole number of cells about the same centre: two rows of 150 make a
    // tray 300 high, with no part of a row left over.
    LayOutRow(m_cTrayPos, CFRect(tray.Center(), {tray.Width(), wholeRows * cellSize.y}, LRTB_CENTER), kTopPictureTop);
    LayOutRow(m_cLowerPos, lower, kBottomPictureTop);
    LayOutDots(m_cTopDotAreas, kTopDotTop);
    LayOutDots(m_cBottomDotAreas, kBottomDotTop);
    m_cLineTouch.SetSize(kLineSegment);
    m_cLineTouch.SetSScaleY(kLineWidthScale);
    m_cLines.SetSize(kLineSegment);

    SetLane(m_cBeltSlats, kSlatLane, kSlatSize);
    SetLane(m_cBlocks, kBlockLane, kBeltBlockSize);
    for (CPMotionMgr& sparks : m_cEffect) SetUpSparks(sparks, kDropSparks);

    // This comes last, because it builds a board from the packs, sizes, places and lanes set
    // above.
    ChangeLevel(pack, 0);
}

void CBlockProcess::LayOutRow(CFPosInfo& row, CFRect area, float pictureTop) const {
    row.SetPosInfo(area, InsertType_AreaLeftRight, InsertType_AreaTopBottom, {0, m_cCellSize.y}, m_cCellSize, 0);

    // A picture is scaled about its centre, so its rectangle begins before what is seen of it.
    CFPoint const margin = m_cBlockSize.Half() * (1 - kPictureScale);
    row.DelPointList();
    // With pictures 200 wide the margin is 100 x 0.3 = 30, so a picture seen at 84 has its
    // rectangle at 54. The corner of the area is taken off because the list counts from there.
    for (float left : kPictureLefts) row.AddPointList(CFPoint(left, pictureTop) - margin - area.TopLeft());
}

// Packs and steps

tagBlock CBlockProcess::CurrentPack() const {
    tagBlock pack;
    return m_cBlockPacks.GetVector(m_nBlockLevel, pack) ? pack : kUnknownPack;
}

int CBlockProcess::GetPrevStep() const {
    // Of the nine packs, 8 comes before 0.
    return m_nBlockLevel > 0 ? m_nBlockLevel - 1 : m_cBlockPacks.TotalVector() - 1;
}

int CBlockProcess::GetNextStep() const {
    return m_nBlockLevel < m_cBlockPacks.TotalVector() - 1 ? m_nBlockLevel + 1 : 0;
}

bool CBlockProcess::PrevStep() {
    m_nBlockLevel = GetPrevStep();
    return true;
}

bool CBlockProcess::NextStep() {
    // Only the number of the pack changes. The board stays until ChangeLevel runs, for instance
    // through PlayMgr.
    m_nBlockLevel = GetNextStep();
    return true;
}

int CBlockProcess::NextLevel() {
    ++m_nBlockStep;
    // The first pack has the steps 0 to 4, so the call that raises the step to 5 answers 0 and
    // leaves the board alone. An unknown pack skips the test, as its total of 0 would end it at
    // once.
    if (m_cBlockPacks.IsUsableArray(m_nBlockLevel) && m_nBlockStep >= CurrentPack().m_nStepTotal) return 0;
    ChangeLevel(m_nBlockLevel, m_nBlockStep);
    return 1;
}

void CBlockProcess::ChangeLevel(int pack, int step) {
    // Sent before the old board is taken down and before the pack and step change.
    SendDBaseMessage(BLOCKMESSAGE_BOARD, kNewBlockBoard);
    m_nBlockLevel = pack;
    m_nBlockStep = step;
    m_bFail = false;
    ClearBoard();

    tagBlock const settings = CurrentPack();
    // A new generator for each step, so kinds barred in the step before can come again.
    m_cRandom.CreateRandom(settings.m_nKindCount, CRandom::kEqualWeight, 0);
    switch (CurrentMode()) {
        case Mode::Belt: return BuildBelt(settings.m_nKindCount);
        case Mode::Line: return BuildLineRows(settings.m_nKindCount);
        case Mode::Tray:
            // Divided by 2.0 so that the middle step of an odd number falls in the first half: of
            // 5 steps, 0, 1 and 2 are below 2.5 and have the smaller count. Only the tray uses
            // these counts.
            bool const inFirstHalf = step < settings.m_nStepTotal / 2.0;
            return BuildTray(inFirstHalf ? settings.m_nFirstCount : settings.m_nSecondCount, settings.m_nKindCount);
    }
}

/// Sparks and flashes play on.
void CBlockProcess::ClearBoard() {
    // The indexes refer to the pieces deleted below, and any left over would count toward solving
    // the new step.
    m_cPlaced.DelVector();
    for (CMoveAreas* set : {&m_cOutlines, &m_cBlocks, &m_cBeltSlats, &m_cTopDots, &m_cBottomDots, &m_cDotMarks}) {
        set->DelMoveAreas();
    }
    m_cLines.DelPosToAreas();
    m_cLineTouch.ClearTouchToPos();
    for (CMoveArea& wheel : m_cWheel) wheel.ClearMoveArea();
    m_cBelt.ClearMoveArea();

    // A flight left running would land on the new board.
    if (m_cBlockTouch.IsPlay()) m_cBlockTouch.Stop();
    m_cBlockTouch.ClearBlockTouch();
}

// Kinds

/// The kind that a child could take for this one, or kNoKind.
int CBlockProcess::LookAlikeOf(int kind) const {
    if (m_nBlockLevel != BLOCKPACK_ANIMALS && m_nBlockLevel != BLOCKPACK_TALKING_ANIMALS) return kNoKind;
    return kind == kBear ? kPanda : kind == kPanda ? kBear : kNoKind;
}

int CBlockProcess::MakeBlockType(int kindCount, bool reset) {
    if (reset) m_cStepKinds.DelVector();
    // Without a usable generator the kind is drawn freely, and may repeat within a step.
    if (m_cRandom.IsEmptyRandom()) return RandomBelow(kindCount) + 1;
    // When the exclusions leave nothing to draw, they are made anew from the kinds drawn so far,
    // and that list starts over.
    if (m_cRandom.RestExcept() == 0) {
        m_cRandom.MakeExcept(&m_cStepKinds);
        m_cStepKinds.DelVector();
    }

    int const kind = DrawOnce(m_cRandom);
    m_cStepKinds.AddVector(kind - 1);
    // In an animal pack a drawn bear, kind 1, bars the panda, kind 6, as well, so the two don't
    // appear as different answers in one step.
    Exclude(m_cRandom, LookAlikeOf(kind));
    return kind;
}

// The tray

void CBlockProcess::BuildTray(int count, int kindCount) {
    // The picture shares its centre with the cell, so whatever is larger than the cell sticks out
    // evenly on both sides.
    auto const pictureOn = [this](CFRect cell) { return CFRect(cell.Center(), m_cBlockSize, LRTB_CENTER); };

    for (int i = 0; i < count; ++i) {
        CFPoint const corner =
            m_cTrayPos.FindPos(tagLineCol(i, 0), tagLineCol(count, 1), /*useCol=*/true, /*inRect=*/false);
        AddPiece(m_cOutlines, MakeBlockType(kindCount, i == 0), pictureOn({corner, m_cCellSize}), m_cCellSize);
    }
    // The blocks follow when all outlines are in place, because a free cell must keep clear of
    // every outline's contact area.
    for (auto const& [id, outline] : m_cOutlines) {
        // Gathered again for each block, so that it includes the blocks laid before.
        CTVector<CFRect> const taken = TrayObstacles();
        CFRect const cell =
            CFPosInfo::FindEmptyRandomArea(m_cTrayPos.m_cPosArea, m_cCellSize, m_cOutlines.Contacts(), &taken);
        // One block of the same kind for each outline, so the step can be solved.
        AddPiece(m_cBlocks, outline->Type(), pictureOn(cell), m_cCellSize);
    }
}

CTVector<CFRect> CBlockProcess::TrayObstacles() const {
    CTVector<CFRect> obstacles;
    m_cBlocks.GetContacts(&obstacles);
    // Counted as taken, so that no block is put under the home button.
    obstacles.AddVector(kHomeButtonCell);
    return obstacles;
}

/// The centre of that cell, of two equally near the first; `from` itself when the tray is full.
CFPoint CBlockProcess::NearestFreeCell(CFPoint from) const {
    CTVector<CFRect> const taken = TrayObstacles();
    CTPairVector<tagLineCol, CFRect> cells;
    CFPosInfo::FindEmptyArea(m_cTrayPos.m_cPosArea, m_cCellSize, m_cOutlines.Contacts(), &taken, &cells);

    auto const distance = [from](auto const& cell) { return from.LengthSquared(cell.second.Center()); };
    // The test for an empty list must come first, as the smallest element of an empty range can't
    // be read. Squared distances are enough for a comparison.
    return cells.IsEmpty() ? from : std::ranges::min_element(cells, {}, distance)->second.Center();
}

// The belt

void CBlockProcess::BuildBelt(int kindCount) {
    for (std::size_t i = 0; i < m_cWheel.size(); ++i) {
        Place(m_cWheel[i], kScenery, kWheels[i]);
        m_cWheel[i].AddTransInfoMgrRotate(kWheelTurnTime, 360);
        m_cWheel[i].Play(0, 0, 0);
    }
    Place(m_cBelt, kScenery, kBeltBody);
    m_cBeltSlats.MakeArea({0, 0}, kNoGap);

    int const wanted = MakeBlockType(kindCount, true);
    AddPiece(m_cOutlines, wanted, {kBeltOutlinePos, m_cBlockSize}, m_cCellSize);

    // A generator of its own for the wrong blocks. Without the wanted kind and its look-alike, one
    // block alone fits the outline and none is easily mistaken for it.
    CRandom others;
    others.CreateRandom(kindCount, CRandom::kEqualWeight, 0);
    Exclude(others, wanted);
    Exclude(others, LookAlikeOf(wanted));

    m_cBlocks.MakeArea(kBlockEntry, kFirstBlockGap);
    // With 4 blocks this is 1 + (0 to 2), so the wanted one lies in slot 1, 2 or 3 and never in
    // the leaving slot. The blocks must exist by now, as their number sets the range.
    int const wantedSlot = kLeavingSlot + 1 + RandomBelow(m_cBlocks.TotalMoveAreas() - 1);
    for (int slot = 0; auto const& [id, block] : m_cBlocks) {
        // The slot is compared before it is raised. The wanted block draws nothing, and the others
        // get kinds that differ from each other.
        block->Type(slot++ == wantedSlot ? wanted : DrawOnce(others));
        block->SetContact(m_cCellSize);
    }
}

void CBlockProcess::RunBelt(double dt) {
    m_cBeltSlats.Update(dt, kBeltVelocity, kNoGap);
    m_cBlocks.Update(dt, kBeltVelocity);

    CMoveArea* outline = nullptr;
    if (m_cBlocks.CheckOverArea(kNoGap) && m_cOutlines.GetMoveAreasPtr(0, &outline)) {
        CTVector<int> barred;
        if (int const lookAlike = LookAlikeOf(outline->Type()); lookAlike != kNoKind) barred.AddVector(lookAlike);
        // The call passes on what BuildBelt also observes: the wanted kind, the slot in which it
        // is no use, and the look-alike to keep out.
        m_cBlocks.MakeType(outline->Type(), CurrentPack().m_nKindCount, kLeavingSlot, &barred);
    }
    // One turn takes 5 seconds, and the loop repeats it.
    for (CMoveArea& wheel : m_cWheel) wheel.Update(dt, /*loop=*/true);
}

// The line game

CBlockProcess::Row CBlockProcess::RowOf(int code) {
    if (code == kTopRow) return {m_cOutlines, m_cTopDots, 0};
    // The marks of both rows share one set, top row first. With three top dots the marks of the
    // bottom row start at index 3.
    return {m_cBlocks, m_cBottomDots, m_cTopDotAreas.TotalVector()};
}

void CBlockProcess::BuildLineRows(int kindCount) {
    CTVector<int> kinds;
    // The top row must be complete before the bottom one starts, because RowOf counts on that
    // order of the marks.
    for (int i = 0; i < m_cTopDotAreas.TotalVector(); ++i) {
        kinds.AddVector(MakeBlockType(kindCount, i == 0));
        AddToRow(RowOf(kTopRow), kinds[i], m_cTrayPos.FindPos_PointList(i), m_cTopDotAreas[i]);
    }
    // The bottom row has the same kinds in another order, so each top picture has its partner. A
    // shuffle may still leave one straight below.
    kinds.Shuffle();
    for (int i = 0; i < kinds.TotalVector(); ++i) {
        AddToRow(RowOf(kBottomRow), kinds[i], m_cLowerPos.FindPos_PointList(i), m_cBottomDotAreas[i]);
    }
}

void CBlockProcess::AddToRow(Row row, int kind, CFPoint picturePos, CFRect dot) {
    // Picture, dot and mark are added together, so one index finds all three, with the row's
    // firstMark added for the mark.
    AddPiece(row.pictures, kind, {picturePos, m_cBlockSize}, m_cCellSize, kPictureScale);
    AddPiece(row.dots, kind, dot, /*contact=*/{});
    AddPiece(m_cDotMarks, DOTMARK_OPEN, kMarkOnDot + dot.TopLeft(), kMarkContact);
}
