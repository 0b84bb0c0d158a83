/*
 * Keeps shapes as lists of points and hands them out as records with vertices. Add parses text
 * into m_cShapes, where a shape's index also decides its palette cell. GetObjectView_Point goes
 * the other way, from the index to the cell's area and the corners around its centre.
 */
#include "Games/Block/BlockTool.h"

#include <algorithm>

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Texts/VParser.h"
#include "Library/View/Records/ObjectView.h"

void CBlockTool::InitBlockTool() {
    SetFlags(/*shapes=*/true, /*joints=*/true, /*boundingBoxes=*/false, /*pairs=*/false, /*centersOfMass=*/false);
    m_nSelectLine = 2;
    m_nSelectCol = 5;
}

void CBlockTool::CreateTool() {
    constexpr CFRect kView(0, 0, 480, 800);
    m_ptSelectSize = {200, 100};
    SetTool(kView, kView.TopRight(), kView.BottomLeft());
    CreateBox2D(kView, {0, 10}, 1, 10);
    Add("-25:-25,-25:25,25:25,25:-25");
}

int CBlockTool::SelectToViewArea(tagLineCol cell, CFPoint) {
    return m_cShapes.IsUsableArray(SelectArrayFromLineCol(cell));
}

void CBlockTool::Add(std::string const& points) {
    CVParser::Table items;
    CVParser::MakeStringToTable(&items, points, ",");
    CTVFPoint shape;
    for (std::string const& item : items) {
        std::string x, y;
        if (!CVParser::FindStringTable(x, y, item, ":")) continue;
        shape.AddTVFPoint(CFPoint(CVParser::GetDouble(x), CVParser::GetDouble(y)));
    }
    // A shape with too many points is left out whole, not cut down to the first 8.
    if (!shape.IsEmptyTVFPoint() && shape.TotalTVFPoint() <= kMostPoints) m_cShapes.AddVector(shape);
}

CFRect CBlockTool::GetObjectView_Point(int index, tagObjectView* view, tagVector3* vertices, int& count) {
    // A null record returns before count is touched, while an unknown index leaves count at 0.
    if (!view) return {};
    count = 0;
    view->ClearObjectView();
    view->SetType(index);
    CTVFPoint* shape = nullptr;
    if (!m_cShapes.GetTVFPointsPtr(index, &shape)) return {};
    view->m_rcArea = SelectArea(index);
    view->m_ptPos = view->m_rcArea.TopLeft();
    view->m_bImageChange = true;
    count = std::min(shape->TotalTVFPoint(), kMostPoints);
    // Without a vertex array count is still filled in. The points are relative to the cell's
    // centre: with the centre at 100, 50 the point -25:-25 becomes the vertex 75, 25.
    for (int i = 0; vertices && i < count; ++i) {
        CFPoint const point = shape->at(i) + view->m_rcArea.Center();
        vertices[i] = tagVector3(point.x, point.y);
    }
    return view->m_rcArea;
}
