#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/Time/ProcessList.h"
#include "Library/Objects/ObjectBase.h"

class C2DTexture;
class CObject_Mgr;

/// The root of all self-drawn objects, and their loop: `Create`, load what is drawn, `AddObject`, `OnStart`, then
/// `Run`, or `Update` once a frame. Touches and keys come in here.
class CObject_Main : public CBase {
public:
    CObject_Main();
    void InitObject_Main();
    void FreeObject_Main() {}
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    /// Fit the design area before, with `gtResizeInfo.SetReSizeInfo`: without a fit nothing slides.
    static void Create(int width, int height, bool flag);
    /// Lets objects, and the figures of `CFigure`, draw by the self-drawn layer.
    static void SetStaticMethod();
    static void SetSize(float width, float height);
    /// Whether sounds that nobody uses are released every 5 seconds.
    static void SetSound(bool on);
    /// Null changes nothing.
    static void AddObject(CObject_Base* object);
    /// Posted messages stay.
    static void Destroy(bool flag);

    /// One frame. With `full` it delivers messages, clears and shows the buffer, and keeps to the steps of
    /// `gcProcessSkip`, unless the game shell steps that: a frame without a step only draws. It ties the process clock
    /// to the wall clock for good. The first frame after a pause can last as long as the pause: a program with pauses
    /// uses the next form in every frame.
    static void Update(bool full);
    /// The same, `dt` seconds after the last one and `now` seconds after the first.
    static void Update(bool full, double dt, double now);
    static void Draw(bool full);
    static void BeginDraw(bool full);
    static void EndDraw(bool full);
    /// Until `OnStop`. Then it calls `Destroy`.
    static void Run(bool full);

    /// `point` is in the window: see `tagResizeInfo::TouchPos`.
    static void Touch(unsigned phase, CFPoint point);
    static void TouchClear();
    static void Key(int key, int action);

    /// A clock that ends with `OnTimer(timer, event, time)` of the top-level object whose id is `timer`. One that runs
    /// starts anew. Returns its index, or -1.
    static int SetTimer(unsigned timer, int event, double length);
    static void RemoveTimer(unsigned timer);

    static void OnStart();
    /// Goes on with what `OnPause` stopped.
    static void OnResume();
    static void OnRestart();
    static void OnStop();
    /// Halts the root's own scrolling. The objects hear nothing.
    static void OnPause();
    static void OnDestory();
    static void OnSize();
    static void Release() {}
    static void Restore() {}

    // Loaders: those of the texture manager and the fonts.

    static int LoadImageResource(char const* name, bool flag);
    static int LoadImageResourcePos(char const* name, char const* positions, bool flag);
    static int LoadImageResourceSpr(char const* name, char const* sprites, bool flag);
    static int LoadImageResource(char const* name, int index, bool flag);
    static int LoadTexturePos(char const* name);
    static int LoadTextureFile(char const* name);
    static int LoadTextureFilePos(char const* name, char const* positions);
    static int LoadTextureFileSpr(char const* name, char const* sprites);
    static int AddTextureFile(C2DTexture** texture);
    static int GetTextureFile(int index, C2DTexture** texture);
    static void SetReleaseTextureMgr(bool on);
    static int LoadImageFont(char const* name, char const* second);
    static int LoadFontInfo(char const* name, int firstPage);

    static CObject_Mgr m_cObject_Mgr;
    static CPVProcessMgr m_cProcessMgr;
    static bool m_bExit;
    static bool m_bClear;  ///< Whether a full frame clears the buffer.
};

extern CObject_Main g_cObject_Main;
