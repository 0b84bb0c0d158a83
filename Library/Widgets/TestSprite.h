#pragma once

#include "Library/Widgets/BSprite.h"

/// A sprite that is placed by a B-object, with or without the fit.
class CTestSprite : public CTBSprite<CBObject> {
public:
    void InitTestSprite() {}
    void FreeTestSprite() {}

    /// A parent node counts too.
    bool IsParent() const override { return parent() || CBObject::IsParent(); }
    /// Gives the B-object an area of the picture's size.
    void SetSpriteArea(CFPoint pos);
    engine::Transform transform() override;

    bool m_bNoResize = false;  ///< Leaves out the fit.
};
