#pragma once

#include "Library/View/EngineView.h"
#include "Library/View/IViews.h"
#include "Library/View/Sprite.h"

/// A sprite that is a view: the ordinary view of a record.
class CTVSprite : public CTEngineView<CTSprite, CTIView<engine::Node, CTVSprite>> {
public:
    CTVSprite();
    ~CTVSprite() override;

    void InitTVSprite() {}
    void FreeTVSprite() {}

    static CTVSprite* NewSprite() { return engine::make<CTVSprite>(); }
    static CTVSprite* NewSprite(std::string const& name) { return NewShowing<CTVSprite>(name); }
    static CTVSprite* NewSprite(std::string const& name, engine::Rect area) {
        return NewShowing<CTVSprite>(name, area);
    }
};

extern template class CTIViews<engine::Node, CTVSprite>;

/// Shows a group of records as sprites.
class CTVSprites : public CTIViews<engine::Node, CTVSprite> {
public:
    CTVSprites();
    ~CTVSprites() override;

    void InitTVSprites() {}
    void FreeTVSprites() {}
};
