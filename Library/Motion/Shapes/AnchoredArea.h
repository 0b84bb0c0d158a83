#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"

/// Gives a `tagMotion` or a class derived from it a rectangle that hangs on the position by an anchor.
///
/// While the size is (0, 0), placing leaves the rectangle where it is.
template <class Base>
class CTAnchoredArea : public Base {
public:
    /// The position becomes the centre.
    void SetArea(CFRect area) {
        this->SetPos(area.Center());
        m_ptSize = area.Size();
        m_nAnchor = LRTB_CENTER;
        m_rtArea = area;
    }

    CFRect Area() const override { return m_rtArea; }
    void Area(CFPoint pos) override { CTAnchoredArea::Area(pos, m_ptSize, m_nAnchor); }
    void Area(CFRect area) override { SetArea(area); }
    void Area(CFPoint size, int anchor) override {
        m_ptSize = size;
        m_nAnchor = anchor;
        if (!size.IsClear()) m_rtArea = AreaAt(this->Pos());
    }
    void Area(CFPoint pos, CFPoint size, int anchor) override {
        this->SetPos(pos);
        CTAnchoredArea::Area(size, anchor);
    }

protected:
    CFRect AreaAt(CFPoint pos) const { return {pos, m_ptSize, m_nAnchor}; }

    CFPoint m_ptSize;
    int m_nAnchor = LRTB_CENTER;
    CFRect m_rtArea;
};
