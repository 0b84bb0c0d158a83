/*
 * Shows pictures that change by key, and stores the keys. A form that takes a time sets the
 * picture at once and adds a key from the same values; a form that takes an index looks up what is
 * stored there and answers false when it is missing.
 */
#include "Library/Objects/SequenceDrawables.h"

int CObject_DrawProcess::SetObject_DrawProcess(double time, int texture, CFRect area, CFRect source, float width,
                                               float height) {
    SetDrawImageVecTexInfo(texture, area, source, width, height, 0);
    return AddDrawInfo(time, area);
}

bool CObject_DrawProcess::SetObject_DrawProcess(int index, int texture, CFRect source, float width, float height) {
    tagDrawInfo* key = nullptr;
    // Leaves early, so that a wrong index changes nothing of the picture.
    if (!CPVDrawInfo::GetDrawInfoPtr(index, &key)) return false;
    SetDrawInfo(key);
    SetDrawImageVecTexInfo(texture, source, width, height, 0);
    return true;
}

tagImageInfo const* CObject_ImageProcess::MakeCurrent(int index) {
    // Comes before the lookup, so that the index is kept even when it has no image.
    SetProcess(index);
    tagImageInfo* image = nullptr;
    CPVImageInfo::GetImageInfoPtr(index, &image);
    return image;
}

bool CObject_ImageProcess::SetObject_ImageProcess(int index) {
    tagImageInfo const* const image = MakeCurrent(index);
    SetImageInfo(image);
    return image != nullptr;
}

bool CObject_ImageProcess::SetObject_ImageProcess(int index, CFPoint pos) {
    tagImageInfo const* const image = MakeCurrent(index);
    // The image is needed here for the size of its source; the form with an area looks it up
    // again.
    return image && SetObject_ImageProcess(index, CFRect(pos, image->m_rcSrc));
}

bool CObject_ImageProcess::SetObject_ImageProcess(int index, CFRect area) {
    tagImageInfo const* const image = MakeCurrent(index);
    if (image) SetPicture({image->m_nTexture, image->m_rcSrc, image->m_ptTexSize, 0, area});
    return image != nullptr;
}

int CObject_AniDraw::CreateDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float width, float height,
                                               double time) {
    SetDrawImageVecTexInfo(texture, area, source, width, height, 0);
    return AddDrawImageInfo(time, texture, area, source, width, height);
}
