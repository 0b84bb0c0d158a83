#pragma once

#include "Library/View/EngineView.h"
#include "Library/View/IViews.h"
#include "Library/View/TSprite.h"
#include "Library/View/ToTransform.h"

/// A sprite that is a view: the ordinary view of a record.
class CTVSprite final : public CTEngineView<CTSprite, CTIView<engine::Node, CTVSprite>> {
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

    /// These views come by the thousand, so their list works the fit out once for a whole group.
    static tagPlacement PrepareParent(engine::Node* parent) { return ToTransform::PlacementUnder(parent, false); }
    using CTEngineView::SetView;
    /// Leaves the type word to the list.
    void SetView(tagPlacement const& parent, tagObjectView* record, int /*reserved*/) {
        if (record) ShowRecord(parent, *record);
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

    using CTIViews::MakeObjectTIViews;
    void MakeObjectTIViews(int groupIndex, engine::Node* parent, CObjectViewMgr* group, int z) override;
};
