// The set-up and the placement rules of CFPosInfo. Lanes, fans and free cells are in FPosInfoLanes.cpp.
#include "Library/Base/Geometry/FPosInfo.h"

#include "Library/Base/LRTB.h"

void CFPosInfo::ClearFPosInfo() {
    SetPosInfo({}, InsertType_None, InsertType_None, {}, {}, 0);
    m_vLineCol.DelVector();
}

void CFPosInfo::SetPosInfo(CFRect area, int lineType, int colType, CFPoint diff, CFPoint size, int lineCol) {
    SetInsertType(lineType, colType);
    m_cPosArea = area;
    m_cPosDiff = diff;
    m_cPosSize = size;
    m_nLineCol = lineCol;
}

void CFPosInfo::SetInsertType(int lineType, int colType) {
    m_nLineInsertType = lineType;
    m_nColInsertType = colType;
}

int CFPosInfo::AddLineCol(int count) { return m_vLineCol.AddVector(count); }

int CFPosInfo::AddLines(std::span<int const> counts) {
    for (int count : counts) AddLineCol(count);
    return m_vLineCol.TotalVector() - 1;
}

int CFPosInfo::AddPointList(CFPoint offset) { return m_vPointList.AddVector(offset); }

void CFPosInfo::DelPointList() { m_vPointList.DelVector(); }

CFPoint CFPosInfo::SetMovePosInfo(CFPoint move, bool absolute) {
    for (CFPoint& entry : m_vPointList) entry.MovePoint(move, absolute);
    return m_cPosArea.MoveArea(move, absolute);
}

CFPoint CFPosInfo::AddRules(CFPoint offset, int type, int i, int n, bool inRect) const {
    CFRect const& area = m_cPosArea;
    CFPoint const& size = m_cPosSize;
    offset = AddAxisRules(offset, type, area, m_cPosDiff, size, i, n);
    if (type & InsertType_LineColSizeLeftRight) offset += FindPos_LineColSizeLeftRight(m_cPosDiff, i, m_nLineCol);
    if (type & InsertType_LineColSizeTopBottom) offset += FindPos_LineColSizeTopBottom(m_cPosDiff, i, m_nLineCol);
    if (type & InsertType_LineColLeftTop) offset += FindPos_LineColLeftTop(&m_vLineCol, area, i, size);
    if (type & InsertType_LineColRightTop) offset += FindPos_LineColRightTop(&m_vLineCol, area, i, size);
    if (type & InsertType_LineColLeftBottom) offset += FindPos_LineColLeftBottom(&m_vLineCol, area, i, size);
    if (type & InsertType_LineColRightBottom) offset += FindPos_LineColRightBottom(&m_vLineCol, area, i, size);
    if (type & InsertType_PointList) offset += FindPos_PointList(&m_vPointList, i);
    if (type & InsertType_Random) offset += FindPos_Random(area, size, inRect);
    return offset;
}

CFPoint CFPosInfo::FindPos(tagLineCol index, tagLineCol count, bool useCol, bool inRect) const {
    CFPoint offset = AddRules({}, m_nLineInsertType, index.line, count.line, inRect);
    if (useCol) offset = AddRules(offset, m_nColInsertType, index.col, count.col, inRect);
    return offset + m_cPosArea.TopLeft();
}

CFPoint CFPosInfo::FindPos(int lineType, int colType, CFRect area, tagLineCol index, tagLineCol count, CFPoint diff,
                           CFPoint size, bool useCol, bool inRect) {
    CFPoint pos = area.TopLeft();
    auto const addRules = [&](int type, int i, int n) {
        pos = AddAxisRules(pos, type & ~InsertType_MixAreaDiffBoth, area, diff, size, i, n);
        if (type & InsertType_Random) pos += FindPos_Random(area, size, inRect);
    };
    addRules(lineType, index.line, count.line);
    if (useCol) addRules(colType, index.col, count.col);
    return pos;
}

CFPoint CFPosInfo::FindPos_PointList(int index) const {
    return m_cPosArea.TopLeft() + FindPos_PointList(&m_vPointList, index);
}

CFPoint CFPosInfo::FindPos_Random(bool inRect) const {
    return m_cPosArea.TopLeft() + FindPos_Random(m_cPosArea, m_cPosSize, inRect);
}

CFPoint CFPosInfo::FindPos_AreaToCutLeftRight(CFRect area, int i, int n, CFPoint size) {
    return AddAxisRules({}, InsertType_AreaToCutLeftRight, area, {}, size, i, n);
}

CFPoint CFPosInfo::FindPos_LineColLeftTop(CTVector<int> const* lines, CFRect area, int i, CFPoint size) {
    return InLines(LRTB_LEFT | LRTB_TOP, lines, area, i, size);
}

CFPoint CFPosInfo::FindPos_PointList(CTVector<CFPoint> const* points, int i) {
    if (!points || points->empty() || i < 0) return {};
    return (*points)[i % points->TotalVector()];
}

CFPoint CFPosInfo::FindPos_Random(CFRect area, CFPoint size, bool inRect) {
    return area.CutArea(0, 0, size.x, size.y).MakeRandomPoint(inRect) - area.TopLeft();
}
