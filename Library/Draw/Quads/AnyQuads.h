#pragma once

#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

/// A list of quads, whether these have times or not. It refers to the list; a null one counts as empty.
class CAnyQuads {
public:
    // Implicit, so that what works on quads takes either list.
    CAnyQuads(CTVector<tagDrawImageVecTexInfo>* quads) : m_quads(quads) {}
    CAnyQuads(CTPairVector<double, tagDrawImageVecTexInfo>* quads) : m_timedQuads(quads) {}

    explicit operator bool() const { return m_quads || m_timedQuads; }
    int Total() const { return m_quads ? m_quads->TotalVector() : m_timedQuads ? m_timedQuads->TotalVector() : 0; }
    tagDrawImageVecTexInfo& operator[](int index) const {
        return m_quads ? (*m_quads)[index] : (*m_timedQuads)[index].second;
    }
    /// Appends a default quad to the list, which must be there. Its time is 0.
    tagDrawImageVecTexInfo& Add() const {
        int const index = m_quads ? m_quads->AddVector(nullptr) : m_timedQuads->AddVector(nullptr);
        return (*this)[index];
    }

private:
    CTVector<tagDrawImageVecTexInfo>* m_quads = nullptr;
    CTPairVector<double, tagDrawImageVecTexInfo>* m_timedQuads = nullptr;
};
