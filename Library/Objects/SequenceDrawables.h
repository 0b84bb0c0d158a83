#pragma once

#include "Library/Draw/Players/DrawInfoMgr.h"
#include "Library/Draw/Players/ImageInfoMgr.h"
#include "Library/Objects/ObjectSequence.h"

// Pictures that play. Their keys are also added by the operations of their tracks.
//
// `width` and `height` are those of the whole texture; 0 takes the source's. Forms with a point put the picture there
// in the size of the source. What adds a key sets the picture too, and returns the key's index, or -1.

/// One picture that changes place and look.
class CObject_DrawProcess : public CTObject_Sequence<CDrawInfoMgr> {
public:
    void FreeObject_DrawProcess() { FreeDrawInfoMgr(); }

    int SetObject_DrawProcess(double time, int texture, CFPoint pos, CFRect source, float width, float height) {
        return SetObject_DrawProcess(time, texture, CFRect(pos, source), source, width, height);
    }
    int SetObject_DrawProcess(double time, int texture, CFRect area, CFRect source, float width, float height);
    /// Shows a picture as a key says. False when there is no such key.
    bool SetObject_DrawProcess(int index, int texture, CFRect source, float width, float height);

    void OnDestory() override { FreeObject_DrawProcess(); }
};

/// A picture in one place, which shows one image after another.
class CObject_ImageProcess : public CTObject_Sequence<CImageInfoMgr> {
public:
    void FreeObject_ImageProcess() { FreeImageInfoMgr(); }

    // Show an image: in the present area, at `pos` or in `area`. False when there is none, but the index is kept.

    bool SetObject_ImageProcess(int index);
    bool SetObject_ImageProcess(int index, CFPoint pos);
    bool SetObject_ImageProcess(int index, CFRect area);

    void OnDestory() override { FreeObject_ImageProcess(); }

private:
    tagImageInfo const* MakeCurrent(int index);
};

/// Changes place, look and image.
class CObject_AniDraw : public CTObject_Sequence<CDrawImageInfoMgr> {
public:
    void FreeObject_AniDraw() { FreeDrawImageInfoMgr(); }

    int CreateDrawImageVecTexInfo(int texture, CFPoint pos, CFRect source, float width, float height, double time) {
        return CreateDrawImageVecTexInfo(texture, CFRect(pos, source), source, width, height, time);
    }
    int CreateDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float width, float height, double time);

    void OnDestory() override { FreeObject_AniDraw(); }
};
