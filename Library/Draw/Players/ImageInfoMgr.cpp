/*
 * Puts images of a track on a quad, its own or another's, and then sizes that quad by the image's
 * source rectangle.
 */
#include "Library/Draw/Players/ImageInfoMgr.h"

void CImageInfoMgr::FreeImageInfoMgr() {
    DelImageInfo();
    tagDrawImageVecTexInfo::Clear();
}

bool CImageInfoMgr::SetImageInfoMgr(int index) {
    m_nIndex = index;
    return SetImageInfoMgr(index, this);
}

bool CImageInfoMgr::SetImageInfoMgr(int index, tagDrawImageVecTexInfo* quad) {
    if (!quad) return true;
    tagImageInfo* image = nullptr;
    if (!CPVImageInfo::GetImageInfoPtr(index, &image) || !image->IsImage()) return false;
    quad->SetImageInfo(image);
    quad->SetDrawImageVecTexInfo(image->m_rcSrc.Width(), image->m_rcSrc.Height(), m_nEdge);
    return true;
}

// The index isn't checked here: m_nIndex must already name a key.
void CImageInfoMgr::ShowStart() { SetImageInfo(&(*this)[m_nIndex].second); }
