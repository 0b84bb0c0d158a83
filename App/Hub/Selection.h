#pragma once

#include <memory>
#include <string>

#include "App/Hub/SelectionTypes.h"
#include "Library/Base/Base.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/Figure.h"
#include "Library/Base/Play/IPlay.h"
#include "Library/Base/Time/ProcessList.h"
#include "Library/View/Records/ObjectView.h"

class CAvoidProcess;
class CBlockProcess;
class CBlockTool;
class CDefenceProcess;
class CCardProcess;
class CPipeProcess;
class CCalendar;
class CPuzzleProcess;
class CPuzzlesProcess;
class CDragProcess;
class CDropProcess;
class CFlyProcess;
class CFollowProcess;
class CScrollProcess;
class CScrollTool;
class CMTProcess;
class CSlotReelProcess;
class CArkanoidProcess;
class CTargetProcess;
class CTempProcess;
class CUIProcess;
struct tagITool;
namespace engine {
class Scene;
}

/// The selection hub, `gcSelection`: holds every game, knows which one runs, and is the one way from a scene to it and
/// to the host's services. What differs from game to game stands in the table of SelectionGames.h.
///
/// The games and the Java bridge report to the hub; it passes their messages on to its own delegate, the running
/// scene, if that has made itself so with `SetBase`. Without a current game, calls that would reach it answer 0 or
/// false. The hub is built while the library loads: no game's constructor may need the engine or the Java machine.
///
/// Test handlers draw with the primitives of `CFigure`, as `CSelection::Rect` and so on.
class CSelection : public CBase, public CFigure {
    struct Plays;                          // The games themselves, one member each: see App/Plays.cpp.
    std::unique_ptr<Plays> const m_plays;  // The first member, since the references below lead into it.

public:
    CSelection();
    ~CSelection() override;
    CSelection(CSelection const&) = delete;
    CSelection& operator=(CSelection const&) = delete;

    // The games, each with its two test handlers. Who uses a game includes its process.

    CTempProcess& m_cTempProcess;
    static int OnValue_Temp(int code, tagHyperInt* extra);
    static int OnDraw_Temp(int value);
    static void Layout_Temp(CSelection& hub);
    static void Preload_Temp(int step);

    CTargetProcess& m_cTargetProcess;
    static int OnValue_Target(int code, tagHyperInt* extra);
    static int OnDraw_Target(int value);
    static void Layout_Target(CSelection& hub);
    static void Preload_Target(int step);

    CPuzzleProcess& m_cPuzzleProcess;
    static void Layout_Puzzle(CSelection& hub);
    static int OnValue_Puzzle(int code, tagHyperInt* extra);
    static int OnDraw_Puzzle(int value);

    CPuzzlesProcess& m_cPuzzlesProcess;
    static void Layout_Puzzles(CSelection& hub);
    static int OnValue_Puzzles(int code, tagHyperInt* extra);
    static int OnDraw_Puzzles(int value);

    CCardProcess& m_cCardProcess;
    static int OnValue_Poker(int code, tagHyperInt* extra);
    static int OnDraw_Poker(int value);
    static void Layout_Poker(CSelection& hub);
    // These reach the card table whatever the current game is.
    /// Starts the next hand, and answers the play state.
    int PokerStart();
    /// What seat 0 would bet by itself.
    int IsAutoBet(double& rate);
    /// For the seat that must act.
    void SetBetting(int kind, double rate);

    CPipeProcess& m_cPipeProcess;
    static void Layout_Pipe(CSelection& hub);
    static int OnValue_Pipe(int code, tagHyperInt* extra);
    static int OnDraw_Pipe(int value);

    CDragProcess& m_cDragProcess;
    static void Layout_Drag(CSelection& hub);
    static int OnValue_Drag(int code, tagHyperInt* extra);
    static int OnDraw_Drag(int value);

    CBlockProcess& m_cBlockProcess;
    static int Fit_Block(CSelection& hub, CFPoint window, CFPoint design);
    static void Layout_Block(CSelection& hub);
    static int OnValue_Block(int code, tagHyperInt* extra);
    static int OnDraw_Block(int value);
    CBlockTool& m_cBlockTool;
    static int OnDraw_BlockTool(int value);

    CCalendar& m_cCalendar;
    static int OnValue_Calendar(int code, tagHyperInt* extra);
    static int OnDraw_Calendar(int value);
    static int Fit_Calendar(CSelection& hub, CFPoint window, CFPoint design);
    static void Layout_Calendar(CSelection& hub);
    static engine::Scene* FirstScene_Calendar();
    static void Preload_Calendar(int step);

    CFlyProcess& m_cFlyProcess;
    static int OnValue_Fly(int code, tagHyperInt* extra);
    static int OnDraw_Fly(int value);
    static void Layout_Fly(CSelection& hub);

    CFollowProcess& m_cFollowProcess;
    static int OnValue_Follow(int code, tagHyperInt* extra);
    static int OnDraw_Follow(int value);
    static void Layout_Follow(CSelection& hub);

    CAvoidProcess& m_cAvoidProcess;
    static int OnValue_Avoid(int code, tagHyperInt* extra);
    static int OnDraw_Avoid(int value);
    static void Layout_Avoid(CSelection& hub);

    CDefenceProcess& m_cDefenceProcess;
    static int OnValue_Defence(int code, tagHyperInt* extra);
    static int OnDraw_Defence(int value);
    static void Layout_Defence(CSelection& hub);

    CScrollProcess& m_cScrollProcess;
    CScrollTool& m_cScrollTool;
    static int OnValue_Scroll(int code, tagHyperInt* extra);
    static int OnDraw_Scroll(int value);
    static int OnDraw_ScrollTool(int value);
    static void Layout_Scroll(CSelection& hub);

    CDropProcess& m_cDropProcess;
    static int OnValue_Drop(int code, tagHyperInt* extra);
    static int OnDraw_Drop(int value);
    static void Layout_Drop(CSelection& hub);

    CMTProcess& m_cMTProcess;
    static int OnValue_MT(int code, tagHyperInt* extra);
    static int OnDraw_MT(int value);
    static void Layout_MT(CSelection& hub);

    CSlotReelProcess& m_cSlotReelProcess;
    static int OnValue_Slot(int code, tagHyperInt* extra);
    static int OnDraw_Slot(int value);
    static void Layout_Slot(CSelection& hub);

    CArkanoidProcess& m_cArkanoidProcess;
    static int OnValue_Arkanoid(int code, tagHyperInt* extra);
    static int OnDraw_Arkanoid(int value);
    static void Layout_Arkanoid(CSelection& hub);

    CUIProcess& m_cUIProcess;
    static int OnValue_UI(int code, tagHyperInt* extra);
    static int OnDraw_UI(int value);
    static void Layout_UI(CSelection& hub);

    // Start-up and settings (Selection.cpp)

    /// Sets the initial values, and makes the hub the delegate of the games and of the Java bridge.
    void InitSelection();
    void FreeSelection() {}
    /// At the host's request: the equipment is Android, and the game is fitted anew. Answers `m_bReset`.
    bool InitializeSelection();
    /// Reads "key=value|key=value", selects, fits and lays out the game, and loads its save from `folder`. Settings
    /// that are missing keep their values. With SELECTION_TURNED the host was asked to turn the screen.
    int InitCommunity(std::string const& settings, std::string const& folder, CFPoint window);
    void ExitCommunity() {}
    /// `MakeSelection`, `MakeResize`, whose result it answers, and `CreateSelection`.
    int ResetSelection(CFPoint window);
    /// Makes the game of `m_nGameType` the current one. Ends the tool and all timers.
    void MakeSelection();
    /// Switches the game's editor tool on, if it has one, or off.
    void MakeSelectionTool();
    /// Lays out the game's playing field, and answers as `MakeObjectViewMgrs`.
    int CreateSelection();

    /// Only stores them.
    void SetSelection(int gameType, int equipmentType, int languageType, int testType);
    void SetEquipmentType(int type) { m_nEquipmentType = type; }
    void SetLanguageType(int type) { m_nLanguageType = type; }
    /// The type that first scene and resources go by.
    int GetSelectionType() const { return IsTestShow() ? SELECTIONTYPE_TEMP : m_nGameType; }
    /// True for Korean.
    bool IsHanOrEng() const {
        return m_nLanguageType == LANGUAGETYPE_KOREAN || m_nLanguageType == LANGUAGETYPE_KOREAN2;
    }
    bool IsAndroid() const { return m_nEquipmentType == EQUIPMENTTYPE_ANDROID; }
    bool IsTestShow() const { return m_nTestType & TESTTYPE_SHOW; }
    bool IsTestFixed() const { return m_nTestType & TESTTYPE_FIXED; }
    bool IsTestDebug() const { return m_nTestType & TESTTYPE_DEBUG; }
    bool IsTestDraw() const { return m_nTestType & TESTTYPE_DRAW; }

    // The active editor tool (SelectionTool.cpp): nothing happens without one. See `tagITool` for what they do.

    /// The top-left corner of its palette.
    CFPoint ToolSelect() const;
    CFPoint ToolInterface() const;
    void ToolLoad(std::string const& file);
    void ToolSave(std::string const& file);
    void ToolLoadF(std::string const& file);
    void ToolNew();
    void ToolClear();
    void ToolAdd(std::string const& text);
    void ToolDel(int index);
    void ToolPlay();
    void ToolStop();
    void ToolPause();
    void ToolResume();

    // Save files (SelectionSave.cpp). `folder` is the writable one, and ends in its separator; an empty one stands for
    // it too. True without a game.

    virtual bool LoadPlay(std::string const& folder);
    virtual bool SavePlay(std::string const& folder);
    /// There are no scripts.
    void OpenLua() {}

    // Play control (SelectionPlay.cpp): as in `tagIPlay`. Child plays with the matching IPLAY_ flag come first.

    virtual bool PlayAuto(double interval, double delay, int event);
    virtual void StopAuto();
    virtual bool IsAutoPlay() const { return m_pPlay && m_pPlay->IsAutoPlay(); }
    virtual bool IsPlay() const { return m_pPlay && m_pPlay->IsPlay(); }
    virtual void Clear();
    virtual int PlayDelay(int event);
    virtual int Play(int event) { return m_pPlay ? m_pPlay->Play(event) : 0; }
    /// Until `Resume` there are no steps, timers, touches or new ads.
    virtual void Pause();
    virtual void Resume();
    virtual int Stop(int event);
    virtual int End(double dt, bool hold, int event) { return m_pPlay ? m_pPlay->End(dt, hold, event) : 0; }

    /// The application goes to the background, comes back, or ends. `Pause` and `Exit` save, and answer `CJni::IsJni`.
    bool Pause(std::string const& folder);
    void Resume(std::string const& folder);
    bool Exit(std::string const& folder);

    int PlayPoints() const { return m_pPlay ? m_pPlay->PlayPoints() : 0; }
    int PlayPoints(int level) const { return m_pPlay ? m_pPlay->PlayPoints(level) : 0; }
    int PlayPoints(int type, int level) const { return m_pPlay ? m_pPlay->PlayPoints(type, level) : 0; }
    bool IsPlayPoints() const { return m_pPlay && m_pPlay->IsPlayPoints(); }
    bool IsPlayPoints(int level) const { return m_pPlay && m_pPlay->IsPlayPoints(level); }
    bool IsPlayPoints(int type, int level) const { return m_pPlay && m_pPlay->IsPlayPoints(type, level); }
    void AddPlayPoints(int points);
    void DecPlayPoints(int points);
    bool PlayPoint(int event) { return m_pPlay && m_pPlay->PlayPoint(event); }
    int StopPoint(int event) { return m_pPlay ? m_pPlay->StopPoint(event) : 0; }
    bool PrevPlayPoint(int event) { return m_pPlay && m_pPlay->PrevPlayPoint(event); }
    bool NextPlayPoint(int event) { return m_pPlay && m_pPlay->NextPlayPoint(event); }
    bool IsFirstPlay() const { return m_pPlay && m_pPlay->IsFirstPlay(); }
    bool IsDayPlay() const { return m_pPlay && m_pPlay->IsDayPlay(); }
    bool IsWriteReview() const { return m_pPlay && m_pPlay->IsWriteReview(); }
    void SetIsFirstPlay();
    void SetIsDayPlay();
    void SetIsWriteReview(bool written);

    // Steps and touches (SelectionStep.cpp). Each frame a scene does:
    //
    //     if (double const step = gcSelection.UpdateProcessSkip(frameTime)) gcSelection.OnUpdate(step, nullptr);
    //
    // Both calls feed the frame clock, so its process time, and with it the times of touches, runs double.

    /// The length of the step that is due, or 0.
    virtual double UpdateProcessSkip(double frameTime);
    /// The current step length.
    virtual double ProcessSkip() const;
    /// Steps the timers. Those that end go to the scene, or in test-show mode to the game, as base messages with the
    /// timer's id for a code. Here and in `OnUpdate`, the form without a time takes it from the wall clock.
    virtual void OnUpdateTimer();
    virtual void OnUpdateTimer(double step);
    /// Steps the game, its IPLAY_UPDATE children and the timers, and refills the object views. Answers the game's
    /// result.
    virtual int OnUpdate(tagHyperInt* extra);
    virtual int OnUpdate(double step, tagHyperInt* extra);

    /// Starts the timer, anew if it runs, and answers its position. The speed factor doesn't apply to timers.
    int SetTimer(unsigned id, int value, double duration);
    /// Answers the position that it had, or -1.
    int RemoveTimer(unsigned id) { return m_cTimers.FindDelProcessMgr(id); }
    /// Answers how many there were.
    int RemoveTimer();
    bool IsTimer() const { return m_cTimers.IsProcessMgr(); }

    /// The design point of a screen point. Keeps both.
    virtual CFPoint TouchTransPos(CFPoint screen);
    virtual double TouchTime() const;
    /// A TOUCH_ phase, for the game and its IPLAY_TOUCH children. Answers the game's result: 0 when it was not taken.
    /// The forms without times give it to the tool instead, unconverted, while one is active.
    virtual int OnTouch(int phase, CFPoint screen, tagHyperInt* extra);
    virtual int OnTouch(int phase, CFPoint screen, double time, double time2, tagHyperInt* extra);
    virtual int OnTouch(int id, int phase, CFPoint screen, tagHyperInt* extra);
    virtual int OnTouch(int id, int phase, CFPoint screen, double time, double time2, tagHyperInt* extra);

    /// Has the game refill `m_cObjectViewMgrs`, and answers its result.
    virtual int MakeObjectViewMgrs(bool clear);
    virtual int GetObjectViewMgr(int index, CObjectViewMgr** group);

    // Fitting (SelectionFit.cpp), in `gtResizeInfo`. A window of (0, 0) is the last one, turned to suit the design;
    // flags of 0 are the last ones.

    /// Fits the game's design size.
    int MakeResize(CFPoint window);
    /// SELECTION_TURNED when the design's orientation is not that of the last design or, in the first fit, of the
    /// window. With `noTexScale` the scales of nodes leave the texture scale out.
    int MakeResize(CFPoint window, CFPoint design, int flags, float texScale, bool noTexScale);
    /// These fit anew with the design turned, the window turned, and both.
    void ChangeView(int flags);
    void ChangeResize();
    int ChangePortraitOrLandscape(int flags);
    /// True for a design in portrait format.
    bool IsPortraitOrLandscape() const { return m_bPortrait; }

    CFPoint OriginSize() const;
    CFPoint WinSize() const;
    CFRect ReSizeArea() const;
    // As in `tagResizeInfo`. `scale` receives `TransAreaScale`.
    CFPoint TransAreaScale() const;
    CFPoint TransAreaLTDiff() const;
    CFPoint Resolution(CFPoint point, int edges) const;
    CFPoint FindResolution(CFPoint point, int edges) const;
    CFPoint FindOriginResolution(CFPoint point, CFPoint reference) const;
    CFPoint FindResizeResolution(CFPoint& scale, CFPoint point) const;
    /// Until `EndFindOriginResolution`, pictures count as made for a design of size `reference`.
    CFPoint StartFindOriginResolution(CFPoint& scale, CFPoint point, CFPoint reference);
    void EndFindOriginResolution();

    // Messages (SelectionMessage.cpp)

    /// Passes the message to the scene, and then acts on the speed codes and on PLAYMESSAGE_TIMER.
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;
    int StringMessage(unsigned receiver, unsigned sender, int code, int value, std::string text) override;
    /// What a service reports: an AD_TYPE_ and AD_STATE_ bits. Only the Java bridge is believed. Answers 0.
    int StringMessageAd(unsigned receiver, unsigned sender, int type, int state, std::string text);
    /// For the destructor of a scene: if it still is the delegate, the hub has none from now on.
    void DropDelegate(CBase const* scene);

    // The host's services (SelectionServices.cpp). None waits for an answer.

    /// Settings of the build: see ServiceKeys.h.
    std::string GetFlurry() const;
    std::string GetAdMob() const;
    std::string GetTnkFactory() const;
    std::string GetPackage() const;

    void OpenDashboard();
    /// Only scores above 0 are sent.
    void SendLearderboard(int board, int score);
    void SendLearderboards(int board, int score, int second);
    void SendMessageboxOk(std::string const& title, std::string const& message);
    /// Its OK ends the application.
    void SendMessageboxOkCancel(std::string const& title, std::string const& message);
    /// Asks for the design's orientation.
    void SendChangeResize();
    void PortOrLand(bool portrait);
    void ChangeMultiTouch(bool on);
    void FlurryStart();
    void FlurryEnd();
    /// Store pages.
    void OpenPackageLinkOwn();
    void OpenPackageLink(std::string const& package);

    /// The offer wall. Nothing happens without AD_SERVICE_OFFERWALL.
    void ShowTnkFactory(std::string const& title);
    void PointTnkFactory();
    void IsShowTnkFactory();
    void PurchaseTnkFactory(int points, std::string const& item);
    void AllPointTnkFactory();
    void AllInstallTnkFactory();

    // Ads (SelectionAds.cpp). Nothing happens without their AD_SERVICE_ bit. A show is held back during a pause, and
    // from opening the offer wall or a store page until `ResumeAd`; afterwards the scene gets TIMER_AD_RESHOW.

    void MakeAd(bool top);
    void ShowAd(bool top);
    void ClearAd();
    void HideAd();
    void ShowAdfresca();
    void HideAdfresca();
    /// The banner's rectangle, y downward, and the one just beyond its edge. `screen` is given in portrait format.
    CFRect AdEdgeArea(CFPoint screen, CFPoint banner) const;
    CFRect AdEdgeAreaHide(CFPoint screen, CFPoint banner) const;
    /// Queues the banner, if it is wanted, to be shown again.
    void PauseAd();
    void ResumeAd();
    /// Starts the timer for one show that was held back, the banner first.
    void UpdateAd();

    // Test commands (SelectionCommands.cpp) and test drawing (SelectionDraw.cpp)

    /// Runs a TESTCOMMAND_, or one of the game's. While a tool is active, any command only ends it.
    virtual int OnValue(int code, tagHyperInt* extra);
    /// Saves, and restarts with the next or the previous game, or for any other code the same. Answers as
    /// `InitCommunity`.
    virtual int OnNextPrev(int code, std::string const& folder, tagHyperInt* extra);
    /// Outlines the areas of the fit, lets the game draw itself, and prints the state lines.
    virtual int OnDraw(int value);
    /// Line 0 to 17 of key help and state; any other number gives a summary.
    virtual std::string StateString(int line) const;
    /// The screen size of `m_nTestScreen`, in the design's orientation.
    CFPoint TestScreen() const;

    /// The current game's test handlers. Without `pOnDraw` the test drawing shows the plain object views.
    static inline int (*pOnValue)(int code, tagHyperInt* extra) = nullptr;
    static inline int (*pOnDraw)(int value) = nullptr;

    // State. `InitSelection` sets the initial values.

    tagIPlay* m_pPlay;  ///< The current game; null before the first selection and while a tool is active.
    tagITool* m_pTool;
    int m_nGameType;
    int m_nToolType;
    int m_nLanguageType;
    int m_nEquipmentType;
    int m_nTestScreen;
    int m_nTestType;
    CFPoint m_cTouchPos;       ///< The last touch, on the screen.
    CFPoint m_cTouchTransPos;  ///< The same in design coordinates.
    bool m_bSwitchProcess;     ///< While false, a test command steps the game by hand. The frames go on all the same.
    bool m_bPause;
    double m_dStepProcess;  ///< Seconds of a step by hand.
    double m_dSpeed;        ///< The speed factor.
    double m_dStepInc;
    double m_dSpeedInc;
    unsigned short m_sAdState;    ///< ADVIEW_ bits.
    unsigned short m_sAdPending;  ///< The ADVIEW_ bits of shows that were held back.
    short m_sAdEdge;              ///< LRTB flags of the banner's place.
    int m_nAdService;             ///< AD_SERVICE_ bits.
    bool m_bPortrait;
    bool m_bReset;
    bool m_bCommunity;  ///< `InitCommunity` has run.
    bool m_bSlowed;     ///< `m_dSpeed` is lower by one step, since a game runs.
    CPVProcessMgr m_cTimers;
    CObjectViewMgrs m_cObjectViewMgrs;  ///< What the game publishes and the scene draws.

private:
    /// As IPLAY_ flags, which a child play must have to be reached.
    static constexpr int kEveryChild = 0;

    void ReadSettings(std::string const& settings);
    std::string SaveFileName(std::string const& folder) const;
    bool TakeDueStep(double time);
    int StepByHand(tagHyperInt* extra);
    int Refit(CFPoint window, CFPoint design, int flags);
    void ChangeSpeed(double change);

    bool UsesService(int service) const { return m_nAdService & service; }
    bool IsAdHeld() const { return m_bPause || m_sAdState & (ADVIEW_OFFERWALL | ADVIEW_STORE); }
    bool WantAd(int view);
    bool WantBanner(bool top);
    bool DropAd(int service, int view);
    CFRect BannerArea(CFPoint screen, CFPoint banner, bool hidden) const;
    void TakeOfferWallValue(std::string const& text);

    void SwitchTool();
    int RunGameCommand(int code, tagHyperInt* extra);
};

extern CSelection gcSelection;
