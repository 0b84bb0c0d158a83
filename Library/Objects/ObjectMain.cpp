/*
 * Runs the frame loop around one static object tree and passes the program's events into it. A
 * full step delivers posted messages, then runs the sounds, the root timers, the objects' own
 * timers and the tree's `OnProcess`, and draws last, so that a frame shows what its step has
 * changed. Root timers that end are first queued in `g_due` and called from there, which lets a
 * handler set or remove timers. Before anything can be seen, `SetStaticMethod` must have filled
 * the drawing hooks of `CObject_Base`; `Create` does that.
 */
#include "Library/Objects/ObjectMain.h"

#include "App/Hub/Selection.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/Draw/2DObject.h"
#include "Library/Draw/Figure.h"
#include "Library/Draw/Sound.h"
#include "Library/Draw/Texts/2DFont.h"
#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Objects/ObjectMgr.h"
#include "Library/View/Records/ResizeInfo.h"

CPVProcessMgr CObject_Main::m_cProcessMgr;
CObject_Mgr CObject_Main::m_cObject_Mgr;
bool CObject_Main::m_bExit = false;
bool CObject_Main::m_bClear = true;

// Its constructor needs the container.
CObject_Main g_cObject_Main;

namespace {

constexpr double kSoundRelease = 5;     ///< Seconds between two releases.
constexpr double kTextureRelease = 10;  ///< Seconds that a texture is kept after its last use.

/// Root timers that have run out, and still wait for their call.
CPVProcessMgr::EndedEvents g_due;

C2DTextureMgr& textures() { return C2DDraw::m_c2DTextureMgr; }

}  // namespace

CObject_Main::CObject_Main() { InitObject_Main(); }

void CObject_Main::InitObject_Main() { m_cObject_Mgr.SetObjectInfo(OBJECT_INFO_TOPLEVEL); }

// Answers 0 to everything. Posted messages reach the objects through `m_cMessage.Deliver` in
// `Update`.
int CObject_Main::BaseMessage(unsigned /*receiver*/, unsigned /*sender*/, unsigned /*code*/, int /*value*/,
                              tagHyperUInt /*payload*/) {
    return 0;
}

// The surface

void CObject_Main::Create(int width, int height, bool flag) {
    m_cObject_Mgr.SetObjectInfo(OBJECT_INFO_TOPLEVEL);
    C2DObject::Set2DObject(width, height, flag);
    SetStaticMethod();
}

// Objects know only these pointers and not the drawing classes. Any that is left null makes its
// kind of drawing do nothing, without an error.
void CObject_Main::SetStaticMethod() {
    CObject_Base::pDrawImage_Ptr = C2DDraw::DrawImage;
    CObject_Base::pDrawImageV_Ptr = C2DDraw::DrawImageV;
    CObject_Base::pDrawImagePV_Ptr = C2DDraw::DrawImagePV;
    CObject_Base::pDrawImageVA_Ptr = C2DDraw::DrawImageVA;
    CObject_Base::pDrawImagePVA_Ptr = C2DDraw::DrawImagePVA;
    CObject_Base::pDrawText_Ptr = C2DFont::DrawText;
    CObject_Base::pDrawPoint_Ptr = Figure::Point;
    CObject_Base::pDrawLine_Ptr = Figure::Line;
    CObject_Base::pDrawRect_Ptr = Figure::Rect;
    CObject_Base::pDrawRectL_Ptr = Figure::RectL;
    CObject_Base::pDrawCircle_Ptr = Figure::Circle;
    CObject_Base::pDrawCircleL_Ptr = Figure::CircleL;
    CObject_Base::pDrawVertex_Ptr = Figure::Vertex;
    CObject_Base::pDrawVertexL_Ptr = Figure::VertexL;
    Figure::Install();
    CFigure::pText_Ptr = Figure::Text;
}

void CObject_Main::SetSize(float width, float height) {
    C2DObject::SetSize(width, height);
    // Comes after the new size is set, so that an object which asks for it in `OnSize` gets the
    // new one.
    OnSize();
}

void CObject_Main::SetSound(bool on) { CSound::SetRelease(on, kSoundRelease); }

void CObject_Main::AddObject(CObject_Base* object) {
    if (!object) return;
    m_cObject_Mgr.SetObjectInfo(OBJECT_INFO_TOPLEVEL);
    m_cObject_Mgr.AddObject_Mgr(object);
    // The object added last gives the mother id: after adding A and then B it is B's.
    CSound::SetMotherID(static_cast<int>(object->GetObjectID()));
}

void CObject_Main::Destroy(bool flag) {
    // The objects are told only after their timers, fonts, sounds and textures are gone, so an
    // `OnDestory` must not count on those. The surface goes last.
    CObject_Base::m_cObject_Timer.FreeObject_Timer();
    C2DFont::Del2DFont();
    CSound::m_cSoungMgr.FreeSoundMgr();
    textures().Free2DTextureMgr();
    m_cObject_Mgr.OnDestory();
    C2DObject::Kill2DObject(flag);
}

// The loop

void CObject_Main::Update(bool full) {
    // `GetProcessTime` fills in `dt` by reference and returns the time since the start.
    double dt = 0;
    double const now = CProcessSkip::GetProcessTime(dt);
    Update(full, dt, now);
}

void CObject_Main::Update(bool full, double dt, double now) {
    gtResizeInfo.SetProcess(now);
    // In this branch `gcProcessSkip` decides whether a step is due, and its own step length
    // replaces `dt`. Without a step the function returns before messages, sounds and timers, which
    // therefore wait for the next one.
    if (full && !gcSelection.m_bCommunity) {
        gcProcessSkip.Update(dt);
        // The window is drawn anew in every frame.
        if (gcProcessSkip.IsProcessSkip()) return Draw(full);
        dt = gcProcessSkip.GetSkipTimer();
    }
    if (full) {
        CObject_Base::m_cMessage.Deliver(m_cObject_Mgr);
        CSound::SoundProcess(dt);
    }
    m_cProcessMgr.Update(dt, &g_due);
    // A handler may call `SetTimer` or `RemoveTimer`, and both delete from `g_due`. So each entry
    // is copied and taken out before its call, and the queue is asked anew each time; an iterator
    // or a reference into it could go stale.
    while (!g_due.IsEmpty()) {
        auto const [timer, event] = g_due.front();
        g_due.DelBeginVector();
        // The last argument is the length of this step, not the length that the timer was set to.
        m_cObject_Mgr.OnTimer(timer, event, dt);
    }
    CObject_Base::m_cObject_Timer.Update(dt);
    m_cObject_Mgr.OnProcess(dt);
    Draw(full);
}

void CObject_Main::Draw(bool full) {
    BeginDraw(full);
    // Done in every frame, also in one without a step, and before the objects draw.
    textures().ProcessTextureFile(kTextureRelease);
    m_cObject_Mgr.OnDraw(0);
    EndDraw(full);
}

void CObject_Main::BeginDraw(bool full) {
    if (full && m_bClear) C2DObject::BufferClear();
}

void CObject_Main::EndDraw(bool full) {
    if (full) C2DObject::SwapDraw();
}

// The flag is tested between frames, so the one in which `OnStop` comes is still finished and
// drawn before `Destroy`.
void CObject_Main::Run(bool full) {
    while (!m_bExit) Update(full);
    Destroy(true);
}

int CObject_Main::SetTimer(unsigned timer, int event, double length) {
    // The clock may have run out already, with its end still waiting in the queue. Without this
    // the old end would arrive although the timer has just been started anew.
    g_due.FindBeginDelVector(timer);
    return m_cProcessMgr.PlayProcessMgr(timer, event, length);
}

void CObject_Main::RemoveTimer(unsigned timer) {
    // Both places must be cleared: a timer that ended in this step is in the queue, and its
    // handler would still be called.
    g_due.FindBeginDelVector(timer);
    m_cProcessMgr.FindDelProcessMgr(timer);
}

// Into the tree

void CObject_Main::Touch(unsigned phase, CFPoint point) {
    double const time = CProcessSkip::GetProcess();
    // Objects get the converted point, and the same time twice.
    m_cObject_Mgr.OnTouch(static_cast<int>(phase), gtResizeInfo.TouchPos(point), time, time);
}

void CObject_Main::TouchClear() { m_cObject_Mgr.OnTouchClear(); }
void CObject_Main::Key(int key, int action) { m_cObject_Mgr.OnKey(key, action); }

void CObject_Main::OnStart() { m_cObject_Mgr.OnStart(); }
void CObject_Main::OnResume() {
    // The root's own movement goes on first, and then the children hear of it. `OnPause` has no
    // such second half.
    m_cObject_Mgr.Resume();
    m_cObject_Mgr.OnResume();
}
void CObject_Main::OnRestart() { m_cObject_Mgr.OnRestart(); }
void CObject_Main::OnStop() {
    m_cObject_Mgr.OnStop();
    m_bExit = true;
}
void CObject_Main::OnPause() { m_cObject_Mgr.Pause(); }
// Empties the tree only. Fonts, sounds, textures and the surface stay until `Destroy`.
void CObject_Main::OnDestory() { m_cObject_Mgr.OnDestory(); }
void CObject_Main::OnSize() { m_cObject_Mgr.OnSize(); }

// Loaders

int CObject_Main::LoadImageResource(char const* name, bool flag) { return textures().LoadTextureMgr(name, flag); }
int CObject_Main::LoadImageResourcePos(char const* name, char const* positions, bool flag) {
    return textures().LoadTextureMgrPos(name, positions, flag);
}
int CObject_Main::LoadImageResourceSpr(char const* name, char const* sprites, bool flag) {
    return textures().LoadTextureMgrSpr(name, sprites, flag);
}
int CObject_Main::LoadImageResource(char const* name, int index, bool flag) {
    return textures().LoadTextureMgr_TextureFile(name, index, flag);
}
int CObject_Main::LoadTexturePos(char const* name) { return textures().LoadTexturePos(name); }
int CObject_Main::LoadTextureFile(char const* name) { return textures().LoadTextureFile(name); }
int CObject_Main::LoadTextureFilePos(char const* name, char const* positions) {
    return textures().LoadTextureFilePos(name, positions);
}
int CObject_Main::LoadTextureFileSpr(char const* name, char const* sprites) {
    return textures().LoadTextureFileSpr(name, sprites);
}
int CObject_Main::AddTextureFile(C2DTexture** texture) { return textures().AddTextureMgr(texture); }
int CObject_Main::GetTextureFile(int index, C2DTexture** texture) {
    return textures().Get2DTextureMgr(index, texture, false);
}
void CObject_Main::SetReleaseTextureMgr(bool on) { textures().SetReleaseTextureMgr(on); }
int CObject_Main::LoadImageFont(char const* name, char const* second) { return C2DFont::LoadFont(name, second); }
int CObject_Main::LoadFontInfo(char const* name, int firstPage) {
    // The first page is static state and no argument of the load, so it has to be set before.
    CFontCoord::SetTexStart(firstPage);
    return CFontCoord::LoadFont_UniPos(name);
}
