// How objects draw: through the hooks.

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Draw/Quads/AreaInfo.h"
#include "Library/Draw/Texts/TextInfo.h"
#include "Library/Objects/ObjectBase.h"

namespace {

// Calls a hook, or, while it is null, does nothing and returns `Result()`, which is 0 for int. The
// hook's parameters and the arguments are deduced apart, so an argument needn't have the
// parameter's exact type: it is converted at the call, as a pointer to a non-const `tagVector3`
// may become one to const.
template <class Result, class... Parameters, class... Arguments>
Result Call(Result (*hook)(Parameters...), Arguments const&... arguments) {
    return hook ? hook(arguments...) : Result();
}

}  // namespace

// A missing hook gives 0 here, which the caller can't tell from a hook that returned 0.
int CObject_Base::DrawImage(tagDrawImageVecTexInfo const* quad) { return Call(pDrawImage_Ptr, quad); }
void CObject_Base::DrawImage(Quads const* quads) { Call(pDrawImageV_Ptr, quads); }
void CObject_Base::DrawImage(TimedQuads const* quads) { Call(pDrawImagePV_Ptr, quads); }
void CObject_Base::DrawImage(int index, Quads const* quads) { Call(pDrawImageVA_Ptr, index, quads); }
void CObject_Base::DrawImage(int index, TimedQuads const* quads) { Call(pDrawImagePVA_Ptr, index, quads); }

// Unpacks the text info for the form below. The characters still belong to `m_strText`, so the
// pointer is good only while that string lives unchanged; a hook that needs the text later must
// copy it.
int CObject_Base::DrawText(tagTextInfo const* text) {
    if (!text) return 0;
    // The text info supplies no alignment here, so `align` is a default `CFPoint`.
    return DrawText(text->m_strText.c_str(), text->GetPos(), {}, text->GetScaleX(), text->GetScaleY(),
                    text->GetColor());
}
int CObject_Base::DrawText(char const* text, CFPoint pos, CFPoint align, float scaleX, float scaleY, unsigned colour) {
    return Call(pDrawText_Ptr, text, pos, align, scaleX, scaleY, colour);
}

void CObject_Base::DrawPoint(CFPoint pos, Byte r, Byte g, Byte b, Byte a, float size) {
    Call(pDrawPoint_Ptr, pos, r, g, b, a, size);
}
// The vector forms convert and call the plain one, so the hook is read in one place.
void CObject_Base::DrawPoint(tagVector3 const& pos, Byte r, Byte g, Byte b, Byte a, float size) {
    DrawPoint(pos.ToFPoint(), r, g, b, a, size);
}
void CObject_Base::DrawLine(CFPoint from, CFPoint to, Byte r, Byte g, Byte b, Byte a, float width) {
    Call(pDrawLine_Ptr, from, to, r, g, b, a, width);
}
void CObject_Base::DrawLine(tagVector3 const& from, tagVector3 const& to, Byte r, Byte g, Byte b, Byte a, float width) {
    DrawLine(from.ToFPoint(), to.ToFPoint(), r, g, b, a, width);
}

// Null draws nothing.
void CObject_Base::DrawRect(tagAreaInfo const* area) {
    if (area) DrawRect(area->GetDstResizeArea(), area->GetRed(), area->GetGreen(), area->GetBlue(), area->GetAlpha());
}
void CObject_Base::DrawRect(CFRect area, Byte r, Byte g, Byte b, Byte a) { Call(pDrawRect_Ptr, area, r, g, b, a); }
void CObject_Base::DrawRect(tagVector4 const& area, Byte r, Byte g, Byte b, Byte a) {
    DrawRect(area.ToFRect(), r, g, b, a);
}
void CObject_Base::DrawRectL(tagAreaInfo const* area) {
    if (!area) return;
    // No line width is taken from the info: the outline is 1 wide. Call the next form for another.
    DrawRectL(area->GetDstResizeArea(), area->GetRed(), area->GetGreen(), area->GetBlue(), area->GetAlpha(), 1);
}
void CObject_Base::DrawRectL(CFRect area, Byte r, Byte g, Byte b, Byte a, float width) {
    Call(pDrawRectL_Ptr, area, r, g, b, a, width);
}
void CObject_Base::DrawRectL(tagVector4 const& area, Byte r, Byte g, Byte b, Byte a, float width) {
    DrawRectL(area.ToFRect(), r, g, b, a, width);
}

void CObject_Base::DrawCircle(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a) {
    Call(pDrawCircle_Ptr, centre, radius, r, g, b, a);
}
void CObject_Base::DrawCircle(tagVector3 const& centre, float radius, Byte r, Byte g, Byte b, Byte a) {
    DrawCircle(centre.ToFPoint(), radius, r, g, b, a);
}
void CObject_Base::DrawCircleL(CFPoint centre, float radius, Byte r, Byte g, Byte b, Byte a, float width) {
    Call(pDrawCircleL_Ptr, centre, radius, r, g, b, a, width);
}
void CObject_Base::DrawCircleL(tagVector3 const& centre, float radius, Byte r, Byte g, Byte b, Byte a, float width) {
    DrawCircleL(centre.ToFPoint(), radius, r, g, b, a, width);
}

// The points go to the hook as they came, neither copied nor const, so it could change the
// caller's array.
void CObject_Base::DrawVertex(tagVector3* quad, Byte r, Byte g, Byte b, Byte a) {
    Call(pDrawVertex_Ptr, quad, r, g, b, a);
}
void CObject_Base::DrawVertexL(tagVector3* quad, Byte r, Byte g, Byte b, Byte a, float width) {
    Call(pDrawVertexL_Ptr, quad, r, g, b, a, width);
}
