#include "Library/Draw/Quads/DrawImageInfo.h"

void tagDrawImageInfo::Clear() {
    tagImageInfo::Clear();
    tagDrawInfo::Clear();
    m_rcClipSrc.Clear();
    m_rcResizeDst.Clear();
}

void tagDrawImageInfo::SetPicture(tagPicture const& picture) {
    picture.PutInto(*this, *this);
    SetReSize();
}

void tagDrawImageInfo::SetDrawImageInfo(int texture, CFPoint pos, float width, float height, int flips) {
    SetPicture(tagPicture::Whole(texture, width, height, flips).At(CFRect(pos, width, height)));
}

void tagDrawImageInfo::SetDrawImageInfo(int texture, CFPoint pos, CFRect source, float width, float height, int flips) {
    SetPicture({texture, source, {width, height}, flips, CFRect(pos, source)});
}

void tagDrawImageInfo::SetDrawImageInfo(int texture, CFRect area, CFRect source, float width, float height, int flips) {
    SetPicture({texture, source, {width, height}, flips, area});
}

void tagDrawImageInfo::SetDrawImageInfo(int texture, float x, float y, float width, float height, int flips) {
    SetDrawImageInfo(texture, CFPoint(x, y), width, height, flips);
}

void tagDrawImageInfo::SetDrawImageInfo(int texture, float x, float y, float left, float top, float right, float bottom,
                                        float width, float height, int flips) {
    SetDrawImageInfo(texture, CFPoint(x, y), CFRect(left, top, right, bottom), width, height, flips);
}

void tagDrawImageInfo::SetDrawImageInfo(int texture, float areaLeft, float areaTop, float areaRight, float areaBottom,
                                        float left, float top, float right, float bottom, float width, float height,
                                        int flips) {
    SetDrawImageInfo(texture, CFRect(areaLeft, areaTop, areaRight, areaBottom), CFRect(left, top, right, bottom), width,
                     height, flips);
}

void tagDrawImageInfo::SetDrawImageInfoScale(int texture, CFRect area, CFRect source, float width, float height,
                                             int flips) {
    SetPicture(tagPicture::AtScale(texture, area, source, {width, height}, flips));
}

void tagDrawImageInfo::SetDrawImageInfo(tagDrawImageInfo const* other) {
    SetDrawInfo(other);
    SetImageInfo(other);
}

void tagDrawImageInfo::SetDrawInfo(tagDrawImageInfo const* other) {
    if (!other) return;
    tagDrawInfo::SetDrawInfo(other);
    m_rcResizeDst = other->m_rcResizeDst;
}

void tagDrawImageInfo::SetImageInfo(tagDrawImageInfo const* other) {
    if (!other) return;
    tagImageInfo::SetImageInfo(other);
    m_rcClipSrc = other->m_rcClipSrc;
}

void tagDrawImageInfo::SetReSize() { Fit(*this, *this, CFRect()); }

bool tagDrawImageInfo::SetClipArea(CFRect clip, bool apply) {
    if (!apply) return false;
    Fit(*this, *this, clip);
    return IsDraw();
}

void tagDrawImageInfo::SetLerp(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate, bool reverse) {
    tagImageInfo::SetLerp(from, to, rate, reverse);
    tagDrawInfo::SetLerp(from, to, rate, reverse);
    SetReSize();
}

void tagDrawImageInfo::SetLerpSize(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate,
                                   bool reverse) {
    tagImageInfo::SetLerpSize(from, to, rate, reverse);
    tagDrawInfo::SetLerp(from, to, rate, reverse);
    SetReSize();
}

void tagDrawImageInfo::SetLerpImageEnd(tagDrawImageInfo const* from, tagDrawImageInfo const* to, double rate,
                                       bool reverse) {
    tagImageInfo::SetImageInfo(reverse ? from : to);
    tagDrawInfo::SetLerp(from, to, rate, reverse);
    SetReSize();
}
