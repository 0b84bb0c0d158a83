/*
 * Notes the size asked for and hands it to `gtResizeInfo` as floats, with `LRTB_CENTER`.
 */
#include "Library/Draw/2DObject.h"

#include "Library/View/Records/ResizeInfo.h"

bool C2DObject::Set2DObject(int width, int height, bool) {
    m_t2DObjectInit = {width, height};
    SetSize(static_cast<float>(width), static_cast<float>(height));
    return true;
}

void C2DObject::SetSize(float width, float height) { gtResizeInfo.SetWinInfo(width, height, LRTB_CENTER); }
