#pragma once

#include "Library/Objects/ObjectRecord.h"

/// A group of pictures, made from the images of its list: fill that first. It reports a touch that ends on a picture by
/// that one's index; where pictures overlap, by the lowest.
class CObject_DrawMgr : public CTObject_Record<CObject_Quads>, public CVImageInfo {
public:
    /// Removes pictures and images.
    void FreeObject_DrawMgr();

    // Add a picture and return its index, or -1. Without such an image it stays empty, so that the indices go on as the
    // caller counts them. A point puts the image there in its own size.

    int AddObject_DrawMgr_Image(int image, CFPoint pos);
    int AddObject_DrawMgr_Image(int image, CFRect area);

    // Scaled, turned about the point (0, 0) of the design area, and with an alpha. An area is scaled about its centre,
    // and stays the picture's area; at a point it is the area that is scaled, from its top-left corner.

    int AddObject_DrawMgr_ImageSRA(int image, CFPoint pos, float scaleX, float scaleY, float angle,
                                   unsigned char alpha);
    int AddObject_DrawMgr_ImageSRA(int image, CFRect area, float scaleX, float scaleY, float angle,
                                   unsigned char alpha);

    /// Tiles the area: see `AddDrawImageVecTexInfoFill`. Without such an image nothing is added.
    int AddObject_DrawMgr_ImageFill(int image, CFRect area);

    bool DelObject_DrawMgr_Image(int index) { return DelDrawImageVecTexInfo(index); }
    void DelObject_DrawMgr_Image() { DelDrawImageVecTexInfo(); }

    bool IsObjectMoveArea() const override { return !IsEmptyDrawImageVecTexInfo(); }
    void OnDestory() override { FreeObject_DrawMgr(); }
    int OnTouch(int phase, CFPoint point, double time, double time2) override;

private:
    /// `place` makes a `tagPicture` of one that has the image only.
    int AddPicture(int image, auto place);
};
