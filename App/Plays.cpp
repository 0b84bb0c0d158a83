// The hub with the games that it holds.

#include "App/Hub/Selection.h"
#include "Games/Balls/Brick/ArkanoidProcess.h"
#include "Games/Balls/MT/MTProcess.h"
#include "Games/Balls/Slot/SlotReelProcess.h"
#include "Games/Block/BlockProcess.h"
#include "Games/Block/BlockTool.h"
#include "Games/Calendar/Calendar.h"
#include "Games/Drag/DragProcess.h"
#include "Games/Motion/Avoid/AvoidProcess.h"
#include "Games/Motion/Avoid/DefenceProcess.h"
#include "Games/Motion/Fly/DropProcess.h"
#include "Games/Motion/Follow/FollowProcess.h"
#include "Games/Motion/Scroll/ScrollProcess.h"
#include "Games/Motion/Scroll/ScrollTool.h"
#include "Games/Pipe/PipeProcess.h"
#include "Games/Poker/CardProcess.h"
#include "Games/Puzzle/PuzzlesProcess.h"
#include "Games/Sandbox/TempProcess.h"
#include "Games/Target/TargetProcess.h"
#include "Games/WidgetDemo/UIProcess.h"
#include "Library/Base/Play/OneFinger.h"

// Holds the games and tools by value in one object on the heap. It is defined in this source file,
// so that the hub's users don't need the long list of game headers. Adding a game takes a header
// above, a member here and a line in the constructor that binds the hub's own member to it.
struct CSelection::Plays {
    CTempProcess temp;
    CTargetProcess target;
    CTOneFinger<CPuzzleProcess> puzzle;
    CTOneFinger<CPuzzlesProcess> puzzles;
    CCardProcess cards;
    CTOneFinger<CPipeProcess> pipe;
    CTOneFinger<CDragProcess> drag;
    CBlockProcess block;
    CBlockTool blockTool;
    CTOneFinger<CCalendar> calendar;
    CFlyProcess fly;
    CTOneFinger<CFollowProcess> follow;
    CTOneFinger<CAvoidProcess> avoid;
    CTOneFinger<CDefenceProcess> defence;
    CTOneFinger<CScrollProcess> scroll;
    CScrollTool scrollTool;
    CDropProcess drop;
    CTOneFinger<CMTProcess> mt;
    CSlotReelProcess slotReel;
    CTOneFinger<CArkanoidProcess> arkanoid;
    CUIProcess widgetDemo;
};

// Built at program start together with its games. The language doesn't fix the order against
// globals of other source files, so InitSelection and the games' constructors can't count on
// those.
CSelection gcSelection;

// Members are initialised in the order in which the class declares them, not in that of this list,
// so `m_plays` has to be declared before those that bind to its contents.
CSelection::CSelection()
    : m_plays(std::make_unique<Plays>()),
      m_cTempProcess(m_plays->temp),
      m_cTargetProcess(m_plays->target),
      m_cPuzzleProcess(m_plays->puzzle),
      m_cPuzzlesProcess(m_plays->puzzles),
      m_cCardProcess(m_plays->cards),
      m_cPipeProcess(m_plays->pipe),
      m_cDragProcess(m_plays->drag),
      m_cBlockProcess(m_plays->block),
      m_cBlockTool(m_plays->blockTool),
      m_cCalendar(m_plays->calendar),
      m_cFlyProcess(m_plays->fly),
      m_cFollowProcess(m_plays->follow),
      m_cAvoidProcess(m_plays->avoid),
      m_cDefenceProcess(m_plays->defence),
      m_cScrollProcess(m_plays->scroll),
      m_cScrollTool(m_plays->scrollTool),
      m_cDropProcess(m_plays->drop),
      m_cMTProcess(m_plays->mt),
      m_cSlotReelProcess(m_plays->slotReel),
      m_cArkanoidProcess(m_plays->arkanoid),
      m_cUIProcess(m_plays->widgetDemo) {
    // Comes last, when the games exist and are bound.
    InitSelection();
}

// Defaulted here because deleting `Plays` needs its full definition.
CSelection::~CSelection() = default;
