#pragma once

#include "Library/View/TSprite.h"
#include "Library/Widgets/BObject.h"

/// A sprite that is placed by a B-object, with or without the fit.
class CTestSprite : public CTSprite, public CBObject {
public:
    void InitTestSprite() {}
    void FreeTestSprite() {}

    using CBObject::IsMove;
    using CTSprite::release;
    using CTSprite::size;

    /// A parent node counts too.
    bool IsParent() const override { return parent() || CBObject::IsParent(); }
    /// Gives the B-object an area of the picture's size.
    void SetSpriteArea(CFPoint pos);
    bool IsAreaView() const override { return CBObject::IsAreaView(); }
    CFRect GetAreaView() const override { return CBObject::GetAreaView(); }
    CFPoint OnMoveView(CFPoint point, bool absolute) override { return CBObject::OnMoveView(point, absolute); }
    CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute) override {
        return CBObject::OnMoveScaleView(scale, point, absolute);
    }
    void VisibleView(bool visible) override { CTSprite::VisibleView(visible); }
    engine::Transform transform() override;
    void Hold() override { retain(); }
    void LetGo() override { release(); }

    bool m_bNoResize = false;  ///< Leaves out the fit.
};
