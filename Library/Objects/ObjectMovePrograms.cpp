// The play of single children, and the programs but for the layout.
#include "Library/Objects/ObjectMoveDrawMgr.h"
#include "Library/View/Records/ResizeInfo.h"

CObject_MoveDraw* CObject_MoveDrawMgr::GetChild(int index) const {
    CObject_MoveDraw* child = nullptr;
    GetObject_PMgr(index, &child);
    return child;
}

void CObject_MoveDrawMgr::ForEach(auto call) {
    for (int i = 0; i < TotalObject_PMgr(); ++i) call(*GetChild(i), i);
}

// Playing

bool CObject_MoveDrawMgr::Play(int index, double time, int mode, int act) {
    CObject_MoveDraw* const child = GetChild(index);
    return child && child->Play(time, mode, act);
}

bool CObject_MoveDrawMgr::Stop(int index) {
    CObject_MoveDraw* const child = GetChild(index);
    return child && child->Stop();
}

bool CObject_MoveDrawMgr::Resume(int index) {
    CObject_MoveDraw* const child = GetChild(index);
    if (child) child->Resume();
    return child;
}

bool CObject_MoveDrawMgr::Pause(int index) {
    CObject_MoveDraw* const child = GetChild(index);
    if (child) child->Pause();
    return child;
}

bool CObject_MoveDrawMgr::ReSet(int index, bool last) {
    CObject_MoveDraw* const child = GetChild(index);
    return child && child->ReSet(last);
}

bool CObject_MoveDrawMgr::PlayAll(double time, int mode, int act) {
    bool plays = false;
    ForEach([&](CObject_MoveDraw& child, int) { plays |= child.Play(time, mode, act); });
    return plays;
}

bool CObject_MoveDrawMgr::StopAll() {
    ForEach([](CObject_MoveDraw& child, int) { child.Stop(); });
    return false;
}

bool CObject_MoveDrawMgr::ResumeAll() {
    ForEach([](CObject_MoveDraw& child, int) { child.Resume(); });
    return false;
}

bool CObject_MoveDrawMgr::PauseAll() {
    ForEach([](CObject_MoveDraw& child, int) { child.Pause(); });
    return false;
}

bool CObject_MoveDrawMgr::ReSetAll(bool last) {
    ForEach([last](CObject_MoveDraw& child, int) { child.ReSet(last); });
    return false;
}

bool CObject_MoveDrawMgr::IsMoveMgr() const {
    for (auto const& [key, child] : *this) {
        if (child->IsMove(-1) && !child->IsObjectState(OBJECT_STATE_TOUCH)) return true;
    }
    return false;
}

void CObject_MoveDrawMgr::DelMoveInfoDrawMgr(int index) {
    if (CObject_MoveDraw* const child = GetChild(index)) child->DelMoveInfo();
}

// What the programs are made of

bool CObject_MoveDrawMgr::KeepsPlaying(CObject_MoveDraw& child) {
    if (child.IsEmptyMoveInfo()) child.Pause();  // Its keys were taken away while it played.
    if (!child.IsPlay()) child.DelMoveInfo();
    return child.IsPlay();
}

bool CObject_MoveDrawMgr::Start(CObject_MoveDraw& child, int act) {
    if (!child.IsPlay()) return child.Play(0, 0, act);
    child.InsertMoveAct(act);
    return true;
}

bool CObject_MoveDrawMgr::IsThrown(CObject_MoveDraw const& child) {
    return child.IsPlay() && child.IsMoveAct(OBJECT_ACT_THROWN);
}

tagMoveInfo& CObject_MoveDrawMgr::AddStill(CObject_MoveDraw& child, double time) {
    child.AddMoveInfoDrawMgr(time, CFPoint(), false, 0.0);
    return child.back();
}

void CObject_MoveDrawMgr::Change(CObject_MoveDraw& child, double time, bool isLater, auto change) {
    bool const plays = KeepsPlaying(child);
    if (time > 0) {
        change(plays && !isLater ? child.back() : AddStill(child, time));
        Start(child, OBJECT_ACT_FRONT);
    } else {
        tagMoveInfo now;
        child.MakeMoveInfoMRTF(&now, /*moveAbsolute=*/true, /*rotateAbsolute=*/false);
        change(now);
        child.OnMoveInfo(&now, nullptr, nullptr, nullptr);
    }
}

// Programs

void CObject_MoveDrawMgr::MoveToPosInfo(int lines, int columns, int program, int target, CFPoint bump) {
    if (!m_cPosInfo.m_cPosArea.IsUsable()) return;
    if (lines == 0) lines = TotalObject_PMgr();
    ForEach([&](CObject_MoveDraw& child, int i) {
        if (IsThrown(child)) return;
        CFPoint const place = m_cPosInfo.FindPos({i % lines, i / lines}, {lines, columns}, columns > 0, true);
        if (!(program & MOVEPROGRAM_PLAY)) {
            child.OnMove(place, true, nullptr);
            return;
        }
        KeepsPlaying(child);
        CFPoint const corner = child.GetObjectArea().TopLeft();
        CFPoint way = place - corner;
        if (!bump.IsClear() && (target == -1 || target == i)) {
            way = way / 2 + bump;
            child.AddMoveInfoDrawMgr(gtResizeInfo.MoveSetTime(way), corner + way, true, 0.0);
        }
        child.AddMoveInfoDrawMgr(gtResizeInfo.MoveSetTime(way), place, true, 0.0);
        Start(child, OBJECT_ACT_FRONT);
    });
}

bool CObject_MoveDrawMgr::MoveToPosInfo(int index, double time, CFPoint move, float scaleX, float scaleY,
                                        CFPoint scalePivot, float angle, CFPoint rotatePivot, unsigned char alpha,
                                        int act) {
    CObject_MoveDraw* const child = GetChild(index);
    if (!child) return false;
    KeepsPlaying(*child);
    if (!(time > 0)) return false;
    child->AddMoveInfoDrawMgr(time, move, false, 0.0);
    tagMoveInfo& key = child->back();
    key.SetScale(scaleX, scaleY, scalePivot);
    key.SetRotate(angle, rotatePivot, false);
    key.SetAlpha(alpha);
    key.SetColor(255, 255, 255);
    return Start(*child, act);
}

void CObject_MoveDrawMgr::RotateToPosInfo(double time, float spread, int count, int pivot, int spreadAlign,
                                          bool spreadWhole) {
    if (count == 0) count = TotalObject_PMgr();
    ForEach([&](CObject_MoveDraw& child, int i) {
        float const angle = CFPosInfo::FindRangeRotate(spread, i, count, spreadAlign, spreadWhole);
        CFPoint const pos = child.GetObjectArea().EdgePoint(pivot, true);
        Change(child, time, false, [&](tagMoveInfo& key) { key.SetRotate(angle, pos, false); });
    });
}

void CObject_MoveDrawMgr::RotateToPosInfo(int index, double time, float spread, int count, int pivot, int spreadAlign,
                                          bool spreadWhole) {
    CObject_MoveDraw* const child = GetChild(index);
    if (!child) return;
    if (count == 0) count = TotalObject_PMgr();
    float angle = CFPosInfo::FindRangeRotate(spread, index, count, spreadAlign, spreadWhole);
    CFPoint const pos = child->GetObjectArea().EdgePoint(pivot, true);
    // One that is turned further already keeps that.
    if (time > 0 && KeepsPlaying(*child) && child->back().m_fRotate > m_fTurn + angle) angle += m_fTurn;
    Change(*child, time, true, [&](tagMoveInfo& key) { key.SetRotate(angle, pos, false); });
}

void CObject_MoveDrawMgr::ScaleToPosInfo(double time, float scaleX, float scaleY, CFPoint pivot) {
    ForEach([&](CObject_MoveDraw& child, int) {
        Change(child, time, false, [&](tagMoveInfo& key) { key.SetScale(scaleX, scaleY, pivot); });
    });
}

void CObject_MoveDrawMgr::ScaleToPosInfo(int index, double time, float scaleX, float scaleY, CFPoint pivot) {
    CObject_MoveDraw* const child = GetChild(index);
    if (child) Change(*child, time, true, [&](tagMoveInfo& key) { key.SetScale(scaleX, scaleY, pivot); });
}

void CObject_MoveDrawMgr::ChangeToImage(int index, int image, double time, float scaleX, float scaleY, CFPoint pivot,
                                        int act) {
    CObject_MoveDraw* const child = GetChild(index);
    if (!child) return;
    tagLook const& last =
        KeepsPlaying(*child) ? static_cast<tagLook const&>(child->back()) : *child->GettDrawImageVecTexInfoPtr();
    CFPoint const back = last.m_ptScale;
    if (!(time > 0)) return;
    AddStill(*child, time / 2).SetScale(scaleX, scaleY, pivot);
    tagMoveInfo& key = AddStill(*child, time / 2);
    key.SetScale(back.x, back.y, pivot);
    key.SetReserved(image);
    Start(*child, act);
}

// Steps among the keys

tagMoveInfo* CObject_MoveDrawMgr::InsertStill(int index, int key, double time) {
    CObject_MoveDraw* const child = GetChild(index);
    bool const inserted = child && time > 0 && child->InsertMoveInfoDrawMgr(key, time, CFPoint(), false);
    return inserted ? &(*child)[key] : nullptr;
}

void CObject_MoveDrawMgr::InsertDelayInfoDrawMgr(int index, int key, double time) { InsertStill(index, key, time); }

void CObject_MoveDrawMgr::InsertScaleInfoDrawMgr(int index, int key, double time, float scaleX, float scaleY,
                                                 CFPoint pivot) {
    if (tagMoveInfo* const step = InsertStill(index, key, time)) step->SetScale(scaleX, scaleY, pivot);
}

bool CObject_MoveDrawMgr::InsertChangeToImageInfoDrawMgr(int index, int key, int image, double time, float scaleX,
                                                         float scaleY, CFPoint pivot) {
    CObject_MoveDraw* const child = GetChild(index);
    bool const hasKeyBefore = child && child->IsUsableMoveInfo(key - 1);
    CFPoint const back = hasKeyBefore ? (*child)[key - 1].m_ptScale : m_tStyle.scale;
    return InsertChangeToImageInfoDrawMgr(index, key, image, time, scaleX, scaleY, pivot, back.x, back.y, pivot);
}

bool CObject_MoveDrawMgr::InsertChangeToImageInfoDrawMgr(int index, int key, int image, double time, float scaleX,
                                                         float scaleY, CFPoint pivot, float backScaleX,
                                                         float backScaleY, CFPoint backPivot) {
    if (tagMoveInfo* const step = InsertStill(index, key, time / 2)) {
        step->SetScale(scaleX, scaleY, pivot);
        tagMoveInfo* const back = InsertStill(index, key + 1, time / 2);
        back->SetScale(backScaleX, backScaleY, backPivot);
        back->SetReserved(image);
    }
    return ChangeIDObject_PMgr(index, image);
}
