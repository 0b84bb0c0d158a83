#pragma once

#include "Library/Draw/Players/MoveKeyMgr.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

/// A quad that plays keys. Create the quad, add keys, play, and call `Update(dt, loop)` once a step: every key reaches
/// the quad.
///
/// With a list of images a key's code chooses the image. The quad isn't seen before its start delay is over. Names that
/// the two bases share (`SetAlpha`, `SetScale`, `Clear` ...) must be qualified.
class CMoveInfoDrawMgr : public tagDrawImageVecTexInfo, public CMoveKeyMgr {
public:
    /// Keys and quad stay.
    void InitMoveInfoDrawMgr();
    /// Removes keys, quad and list of images.
    void FreeMoveInfoDrawMgr();

    CMoveInfoMgr* GettMoveInfoMgrPtr() { return this; }
    CMoveInfoMgr const* GettMoveInfoMgrPtr() const { return this; }
    tagDrawImageVecTexInfo* GettDrawImageVecTexInfoPtr() { return this; }
    tagDrawImageVecTexInfo const* GettDrawImageVecTexInfoPtr() const { return this; }
    /// A list that others own, or null.
    void SetVImageInfo(CVImageInfo* images) { m_pImages = images; }

    // Creating sets the quad, and gives an empty list its first key with that time. Always 1.

    int CreateDrawImageVecTexInfoMgr(int texture, CFPoint pos, float width, float height, double time);
    int CreateDrawImageVecTexInfoMgr(int texture, CFPoint pos, CFRect source, float width, float height, double time);
    int CreateDrawImageVecTexInfoMgr(int texture, CFRect area, CFRect source, float width, float height, double time);
    int CreateDrawImageVecTexInfoMgrScale(int texture, CFRect area, CFRect source, float width, float height,
                                          double time);

    // Changing sets the quad, and the first key from it. False when there is no key.

    int ChangeDrawImageVecTexInfoMgr(int texture, CFPoint pos, float width, float height);
    int ChangeDrawImageVecTexInfoMgr(int texture, CFPoint pos, CFRect source, float width, float height);
    int ChangeDrawImageVecTexInfoMgr(int texture, CFRect area, CFRect source, float width, float height);
    int ChangeDrawImageVecTexInfoMgrScale(int texture, CFRect area, CFRect source, float width, float height);
    int ChangeDrawImageVecTexInfoMgr(float angle, CFPoint rotatePos, bool absolute);
    int ChangeDrawImageVecTexInfoMgr(float scaleX, float scaleY, CFPoint scalePos);
    int ChangeDrawImageVecTexInfoMgr(unsigned char alpha, unsigned char red, unsigned char green, unsigned char blue);

    /// Shows a key at once, also during the start delay; the first for a bad index.
    int MakeMoveInfoToDrawImageVecTexInfoMgr(int index);
    /// Applies the current key again. Without keys it becomes that of the quad.
    virtual void ResetMFRT();

    bool SetMoveInfoMgr(int index) override;
    bool SetMoveInfoMgr(int from, int to, double rate) override;
    using CMoveKeyMgr::SetMove;
    using tagDrawImageVecTexInfo::SetMove;
    /// Moves the quad and all keys.
    CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) override;
    /// Applies another's key, with the image of the current one.
    CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                    bool rebuild) override;

protected:
    tagDrawInfo const* LeadQuad() const override { return this; }
    /// Puts the current key on the quad, with its image if there is a list.
    void ShowCurrentKey(CVImageInfo* images);
    void ShowImageOf(CVImageInfo* images, tagMoveInfo const& key);

private:
    bool HidesInDelay();
    int Create(tagPicture const& picture, double time);
    int Change(tagPicture const& picture);
    int UpdateFirstKey();

    CVImageInfo* m_pImages = nullptr;
};

/// The same with a list of images of its own. It is seen during the start delay, and moves without its keys.
class CMoveInfoDrawImageMgr : public CMoveInfoDrawMgr, public CVImageInfo {
public:
    void FreeMoveInfoDrawImageMgr();

    bool SetMoveInfoMgr(int index) override;
    bool SetMoveInfoMgr(int from, int to, double rate) override;
    using CMoveInfoDrawMgr::SetMove;
    CFPoint SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) override;
    /// Applies another's key, with the image of that key.
    CFPoint SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                    bool rebuild) override;
};
