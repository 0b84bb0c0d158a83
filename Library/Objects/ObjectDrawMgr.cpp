/*
 * Turns the images of the object's list into pictures that are drawn and can be tapped. The adding
 * methods look up an image by its index and hand on its texture, source area and texture size;
 * they differ in how they place it. Touches go through the object's tracker and are then matched
 * with the pictures' areas.
 */
#include "Library/Objects/ObjectDrawMgr.h"

#include "Library/Objects/TouchEvent.h"

void CObject_DrawMgr::FreeObject_DrawMgr() {
    DelDrawImageVecTexInfo();
    DelImageInfo();
}

int CObject_DrawMgr::AddPicture(int image, auto place) {
    tagDrawImageVecTexInfo* quad = nullptr;
    int const index = AddDrawImageVecTexInfo(&quad);
    tagImageInfo* source = nullptr;
    // The index is tested first, because `quad` stays null until a picture has been added.
    if (index >= 0 && GetImageInfoPtr(image, &source)) {
        quad->SetPicture(place(tagPicture{source->m_nTexture, source->m_rcSrc, source->m_ptTexSize}));
    }
    return index;
}

int CObject_DrawMgr::AddObject_DrawMgr_Image(int image, CFPoint pos) {
    return AddPicture(image, [&](tagPicture const& picture) { return picture.At(CFRect(pos, picture.source)); });
}

int CObject_DrawMgr::AddObject_DrawMgr_Image(int image, CFRect area) {
    return AddPicture(image, [&](tagPicture const& picture) { return picture.At(area); });
}

int CObject_DrawMgr::AddObject_DrawMgr_ImageSRA(int image, CFPoint pos, float scaleX, float scaleY, float angle,
                                                unsigned char alpha) {
    return AddPicture(image, [&](tagPicture picture) {
        // The scaling goes into the area, and `scale` stays as it was: a 40 by 20 image at (10,
        // 10) with scales 2 and 3 covers (10, 10) to (90, 70).
        picture.area = CFRect(pos, picture.source).ScaleArea(scaleX, scaleY, LRTB_LEFT | LRTB_TOP);
        picture.angle = angle;
        picture.alpha = alpha;
        return picture;
    });
}

int CObject_DrawMgr::AddObject_DrawMgr_ImageSRA(int image, CFRect area, float scaleX, float scaleY, float angle,
                                                unsigned char alpha) {
    return AddPicture(image, [&](tagPicture picture) {
        picture.area = area;
        picture.scale = CFPoint(scaleX, scaleY);
        picture.angle = angle;
        picture.alpha = alpha;
        return picture;
    });
}

int CObject_DrawMgr::AddObject_DrawMgr_ImageFill(int image, CFRect area) {
    tagImageInfo* source = nullptr;
    if (!GetImageInfoPtr(image, &source)) return -1;
    return AddDrawImageVecTexInfoFill(source->m_nTexture, area, source->m_rcSrc, source->m_ptTexSize.x,
                                      source->m_ptTexSize.y);
}

int CObject_DrawMgr::OnTouch(int phase, CFPoint point, double /*time*/, double /*time2*/) {
    if (!IsEnable() || IsEmptyDrawImageVecTexInfo()) return 0;
    // The tracker is told of touches outside the pictures too, so that it can follow a press that
    // leaves them.
    return ReportTap(CTouchEvent::OnTouchEvent(this, phase, point), CDrawGroup::IsInDrawArea(this, point));
}
