#pragma once

#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Draw/Quads/ImageInfo.h"
#include "Library/Objects/ObjectMoveDraw.h"
#include "Library/Objects/ObjectPMgr.h"

struct tagPicture;

/// Layout programs, for `CObject_MoveDrawMgr`. Either of the first two goes with either of the next two.
enum {
    MOVEPROGRAM_SET = 0x1,   ///< At once.
    MOVEPROGRAM_PLAY = 0x2,  ///< By keys. A playing child is led to its place instead of to where it was going.
    MOVEPROGRAM_ONE = 0x4,
    MOVEPROGRAM_ALL = 0x8,     ///< But for those that are thrown away.
    MOVEPROGRAM_AGAIN = 0x10,  ///< With _PLAY and _ONE: adds OBJECT_ACT_AGAIN.
    MOVEPROGRAM_SETALL = MOVEPROGRAM_SET | MOVEPROGRAM_ALL,
    MOVEPROGRAM_PLAYALL = MOVEPROGRAM_PLAY | MOVEPROGRAM_ALL,
};

/// How children look in their places. The pivots are LRTB flags, for `CFRect::EdgePoint`.
struct tagPlaceStyle {
    CFPoint scale = {1, 1};
    unsigned char alpha = 255;
    // The fan in which the children stand: see `CFPosInfo::FindRangeRotate`.
    float spread = 0;
    int spreadAlign = CFPosInfo::kFanCenter;
    bool spreadWhole = false;  ///< `spread` is the angle of the whole fan.
    int rotatePivot = 0;
    int scalePivot = 0;
};

/// Pictures that it makes, owns, and moves to their places in a layout. Set that and the images first, then add
/// children.
///
/// Programs give children keys and play them. One that rests loses its old keys; one that plays goes on. The ways take
/// as long as the fit's `MoveSetTime` says, so a child that is in its place doesn't play, and reports no end.
///
/// Positions are indexes in the list, and keys of the list are images or textures. What needs a child and finds none
/// answers false, 0 or -1, and changes nothing.
///
/// It reports to its base object, with the child's position: OBJECT_MESSAGE_UP for a release on the child, _MOVEIN,
/// _MOVEOUT, _KEYCODE, and _MOVEEND.
class CObject_MoveDrawMgr : public CObject_PMgr<unsigned, CObject_MoveDraw> {
public:
    ~CObject_MoveDrawMgr() override { FreeObject_MoveDrawMgr(); }
    void FreeObject_MoveDrawMgr() { FreeObject_PMgr(); }

    // Settings

    CFPosInfo m_cPosInfo;    ///< The layout. Without a usable area there is none. The first child gives the cell size.
    CVImageInfo m_vImages;   ///< For all children: the code of a key chooses one.
    tagPlaceStyle m_tStyle;  ///< Of the layouts that don't bring their own.
    float m_fTurn = 0;       ///< Joins the angle of the child that a layout names, and of all that it sets at once.
    // The factors of the style's scale to which a child grows while it is pressed, and then returns. 0: it doesn't.
    float m_fPressScale = 0;
    float m_fReleaseScale = 0;
    /// A child that is dragged flies on when it is let go, fades and is deleted. That and all ends go unreported.
    bool m_bThrow = false;

    /// Stretches pictures that are added at a point, and the cell size, now and when it is taken. (0, 0) is none.
    void SetDstScale(CFPoint scale);

    // Layout. `act` holds the OBJECT_ACT_ bits for playing.

    void MRSAToPosInfo(int index, float scaleX, float scaleY, float spread, unsigned char alpha, int rotatePivot,
                       int scalePivot, int spreadAlign, bool spreadWhole, int program, int act);
    void MRSAToPosInfo(int index, int program, int act) { LayOut(index, m_tStyle, program, act); }
    void SetMoveToPosInfo(int index);
    void SetMoveToPosInfo();
    /// The place of a child among `count`, or among all for -1; the area's corner for 0.
    CFPoint GetMoveToPosInfo(int index, int count) const;

    // Adding. They return the position. `program` then lays out, and `firstTime` is the time of the child's first key.
    // A piece that is `source` of a texture lies at a point in its own size, or in the area `dst`. The SRA forms also
    // scale, turn and fade it.

    int AddObject_MoveDraw_Image(int image, CFPoint pos, int program, double firstTime);
    int AddObject_MoveDraw_Image(int image, CFRect dst, int program, double firstTime);
    int AddObject_MoveDraw_ImageSRA(int image, CFPoint pos, float scaleX, float scaleY, float angle,
                                    unsigned char alpha, int program, double firstTime);
    int AddObject_MoveDraw_ImageSRA(int image, CFRect dst, float scaleX, float scaleY, float angle, unsigned char alpha,
                                    int program, double firstTime);
    /// A whole texture. It isn't stretched.
    int AddObject_MoveDraw(int texture, CFPoint pos, float width, float height, int program, double firstTime);
    int AddObject_MoveDraw(int texture, CFPoint pos, CFRect source, float width, float height, int program,
                           double firstTime);
    int AddObject_MoveDraw(int texture, CFRect dst, CFRect source, float width, float height, int program,
                           double firstTime);
    int AddObject_MoveDrawSRA(int texture, CFPoint pos, float width, float height, float scaleX, float scaleY,
                              float angle, unsigned char alpha, int program, double firstTime);
    int AddObject_MoveDrawSRA(int texture, CFPoint pos, CFRect source, float width, float height, float scaleX,
                              float scaleY, float angle, unsigned char alpha, int program, double firstTime);
    /// The cell takes the size of `dst`, whatever it was.
    int AddObject_MoveDrawSRA(int texture, CFRect dst, CFRect source, float width, float height, float scaleX,
                              float scaleY, float angle, unsigned char alpha, int program, double firstTime);
    /// These set all children in their places at once.
    int AddSetObject_MoveDraw_Image(int image);
    /// For the child at `index`; as many are added as it takes.
    void AddSetObject_MoveDraw_Image(int index, int image);

    // Reordering and deleting, as in `CObject_PMgr`. If that succeeds, `program` lays out all.

    bool MoveObject_MoveDraw(int to, int from, int program) { return LaidOut(MoveObject_PMgr(to, from), program); }
    bool MoveBeginObject_MoveDraw(int index, int program) { return LaidOut(MoveBeginObject_PMgr(index), program); }
    bool MoveEndObject_MoveDraw(int index, int program) { return LaidOut(MoveEndObject_PMgr(index), program); }
    bool SwapObject_MoveDraw(int a, int b, int program) { return LaidOut(SwapObject_PMgr(a, b), program); }
    bool DelObject_MoveDraw(int index, int program) { return LaidOut(DelObject_PMgr(index), program); }
    int DelIDObject_MoveDraw(int key, int program);
    void DelObject_MoveDraw() { DelObject_PMgr(); }
    /// By their keys, the LARGEST first with `ascend`. Then all play to their places.
    void SortToPosInfo(bool ascend);

    // Quad and keys of a child: the arguments are those of `CMoveInfoDrawMgr`, without a first time.

    template <class... Args>
    int ChangeObject_MoveDraw(int index, Args... args) {
        CObject_MoveDraw* const child = GetChild(index);
        return child ? child->ChangeDrawImageVecTexInfoMgr(args...) : 0;
    }
    template <class... Args>
    int AddMoveInfoDrawMgr(int index, Args... args) {
        CObject_MoveDraw* const child = GetChild(index);
        return child ? child->AddMoveInfoDrawMgr(args..., 0.0) : -1;
    }
    template <class... Args>
    bool InsertMoveInfoDrawMgr(int index, int key, Args... args) {
        CObject_MoveDraw* const child = GetChild(index);
        return child && child->InsertMoveInfoDrawMgr(key, args...);
    }
    template <class... Args>
    bool ChangeMoveInfoDrawMgr(int index, int key, Args... args) {
        CObject_MoveDraw* const child = GetChild(index);
        return child && child->ChangeMoveInfoDrawMgr(key, args...);
    }
    void DelMoveInfoDrawMgr(int index);

    // Steps among a child's keys, before `key`. A time that isn't positive inserts none.

    void InsertScaleInfoDrawMgr(int index, int key, double time, float scaleX, float scaleY, CFPoint pivot);
    /// Scales it, and back with another image, which becomes its key in the list in any case.
    bool InsertChangeToImageInfoDrawMgr(int index, int key, int image, double time, float scaleX, float scaleY,
                                        CFPoint pivot);
    bool InsertChangeToImageInfoDrawMgr(int index, int key, int image, double time, float scaleX, float scaleY,
                                        CFPoint pivot, float backScaleX, float backScaleY, CFPoint backPivot);
    /// It holds still.
    void InsertDelayInfoDrawMgr(int index, int key, double time);

    // Playing

    using CObject_PMgr::Pause;
    using CObject_PMgr::Resume;
    using CObject_PMgr::Stop;
    bool Play(int index, double time, int mode, int act);
    bool Stop(int index);
    bool Resume(int index);
    bool Pause(int index);
    bool ReSet(int index, bool last);
    /// Whether any plays. The others answer false.
    bool PlayAll(double time, int mode, int act);
    bool StopAll();
    bool ResumeAll();
    bool PauseAll();
    bool ReSetAll(bool last);
    /// Whether any moves that isn't pressed.
    bool IsMoveMgr() const;

    // Programs. Those without an index are for all children. A time that isn't positive sets the values at once, if not
    // said otherwise.

    /// To the cells of a grid; 0 lines are as many as there are children. MOVEPROGRAM_PLAY, or at once. On its way the
    /// child at `target`, or each for -1, makes a detour by `bump`.
    void MoveToPosInfo(int lines, int columns, int program, int target, CFPoint bump);
    /// By `move`. False without a time, and when it doesn't play.
    bool MoveToPosInfo(int index, double time, CFPoint move, float scaleX, float scaleY, CFPoint scalePivot,
                       float angle, CFPoint rotatePivot, unsigned char alpha, int act);
    /// Into a fan of `count`; 0 is all.
    void RotateToPosInfo(double time, float spread, int count, int pivot, int spreadAlign, bool spreadWhole);
    void RotateToPosInfo(int index, double time, float spread, int count, int pivot, int spreadAlign, bool spreadWhole);
    void ScaleToPosInfo(double time, float scaleX, float scaleY, CFPoint pivot);
    void ScaleToPosInfo(int index, double time, float scaleX, float scaleY, CFPoint pivot);
    /// Scales it, and back with another image. Nothing without a time.
    void ChangeToImage(int index, int image, double time, float scaleX, float scaleY, CFPoint pivot, int act);

    // As a whole. None of these makes the row of `CObject_Scroll`.

    void Enable(bool on, bool send, int value) override;
    void Enable(int index, bool on, bool send, int value) override;
    /// Shown, all children are in their places.
    void Show(bool on, bool send, int value) override;
    void Show(int index, bool on, bool send, int value) override;
    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override;
    int OnDraw(int flags) override { return IsShow() ? CObject_PMgr::OnDraw(flags) : 0; }
    int OnProcess(double dt) override { return IsEnable() ? CObject_PMgr::OnProcess(dt) : 0; }
    /// The layout moves with its children; scrolling leaves it where it is.
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override;
    CFPoint OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                       CFRect const* limit) override;

private:
    CObject_MoveDraw* GetChild(int index) const;
    /// `call(child, index)`, which calls no handlers.
    void ForEach(auto call);

    // Adding. An image that isn't there gives a picture without an area, and so a child without picture.

    int Add(int key, tagPicture const& picture, int program, double firstTime);
    tagPicture ImageAt(int image, auto place);
    CFRect Stretched(CFPoint pos, CFRect source) const;
    void TakeCellSize(CFRect area);

    // Layout

    void LayOut(int index, tagPlaceStyle const& style, int program, int act);
    void LayOutChild(int index, bool isNamed, tagPlaceStyle const& style, int program, int act);
    void LeadToPlace(CObject_MoveDraw& child, int index, bool isNamed, tagPlaceStyle const& style);
    void SetInPlace(CObject_MoveDraw& child, int index, tagPlaceStyle const& style);
    float AngleInFan(int index, tagPlaceStyle const& style) const;
    bool LaidOut(bool changed, int program);

    // What programs are made of

    static bool IsThrown(CObject_MoveDraw const& child);
    /// One that doesn't play loses its keys.
    static bool KeepsPlaying(CObject_MoveDraw& child);
    /// One that plays goes on, and takes the act bits besides its own. False when there is nothing to play.
    static bool Start(CObject_MoveDraw& child, int act);
    /// Adds a key that keeps place and look.
    static tagMoveInfo& AddStill(CObject_MoveDraw& child, double time);
    /// The same before `key`. Null without a child, such a key or a time.
    tagMoveInfo* InsertStill(int index, int key, double time);
    /// Changes the look by a key, or at once without a time. For a playing child it is the last key, or one more if
    /// `isLater`.
    static void Change(CObject_MoveDraw& child, double time, bool isLater, auto change);

    void HearRelease(int index, int value);
    void ShowPress(int index, int value);

    CFPoint m_ptDstScale;
};
