#pragma once

#include "Library/Base/Time/KeyPlayer.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

/// A quad that shows a track of images one after another, each for its time. PLAYMODE_FRAME changes nothing.
class CImageInfoMgr : public tagDrawImageVecTexInfo, public CPVImageInfo, public CKeyPlayer {
public:
    void FreeImageInfoMgr();

    /// Makes an image the current one, and shows it. False without such an image, or when it has no extent: then the
    /// quad stays as it was, but not the index.
    bool SetImageInfoMgr(int index);
    /// Shows an image on another quad. True for null.
    bool SetImageInfoMgr(int index, tagDrawImageVecTexInfo* quad);
    // Both only set the current index.
    void SetProcessID(int index) { m_nIndex = index; }
    void SetProcess(int index) { m_nIndex = index; }

    /// Forgets the act bits.
    bool ReSetPlay() override { return Play(m_tProcess.m_dCurTime, m_nPlayMode, 0); }

    tagDrawImageVecTexInfo* GettDrawImageVecTexInfoPtr() { return this; }

    /// LRTB flags: the quad takes the size of each image that is shown by its index, and keeps these edges of its
    /// present area. 0 leaves its size.
    int m_nEdge = 0;

protected:
    int TotalKeys() const override { return TotalImageInfo(); }
    double KeyTime(int index) const override { return (*this)[index].first; }
    bool ShowKey(int index) override { return SetImageInfoMgr(index); }
    bool ShowWay(int /*from*/, int to, double /*rate*/) override { return SetImageInfoMgr(to); }
    /// In the quad's present size.
    void ShowStart() override;
    void ShowHeld() override {}
    int StepMode() const override { return m_nPlayMode & PLAYMODE_RATE; }
};
