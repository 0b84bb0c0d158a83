#pragma once

#include "Engine/Ref.h"
#include "Library/Base/Time/VString.h"
#include "Library/View/EngineView.h"
#include "Library/View/IViews.h"
#include "Library/View/TSprite.h"
#include "Library/View/VSpriteSP.h"

/// A sprite view that carries a flip-book as its child.
class CTVSpriteCS : public CTEngineView<CTSprite, CTIView<engine::Node, CTVSpriteCS>> {
public:
    CTVSpriteCS();
    ~CTVSpriteCS() override;

    void InitTVSpriteCS() { m_pChild = nullptr; }
    void FreeTVSpriteCS() {}

    static CTVSpriteCS* NewSprite() { return engine::make<CTVSpriteCS>(); }
    static CTVSpriteCS* NewSprite(std::string const& name) { return NewShowing<CTVSpriteCS>(name); }
    static CTVSpriteCS* NewSprite(std::string const& name, engine::Rect area) {
        return NewShowing<CTVSpriteCS>(name, area);
    }

    /// The child sprite, which exists from `SetBaseView` to `RemoveBaseView`; null otherwise.
    CTVSpriteSP* GetCS() const { return m_pChild; }
    /// Takes the child off the screen. The view goes on holding and stepping it.
    void DelCS() { remove(m_pChild); }

    void SetBaseView(engine::Node* parent, int z) override;
    void RemoveBaseView() override;
    using CTEngineView::SetView;
    /// The child takes the record's looks too, and its rotation on top of that of the view.
    void SetView(engine::Node* parent, tagObjectView* record, int reserved) override;
    /// Steps the child but NOT the view's own transform keys, and answers 0.
    int OnProcess(double dt) override;

private:
    engine::Held<CTVSpriteSP> m_pChild;
};

extern template class CTIViews<engine::Node, CTVSpriteCS>;

/// Shows a group of records as sprites whose children play, in a loop, the images that the tables give their type.
class CTVSpritesCS : public CTIViews<engine::Node, CTVSpriteCS> {
public:
    CTVSpritesCS();
    ~CTVSpritesCS() override;

    void InitTVSpritesCS() {}
    void FreeTVSpritesCS() {}

    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    // Both by `Type` - 1, unless `ChildPlaceOf` says otherwise; type 0 counts as 1.
    CVVString m_cChildNames;            ///< Without a line for its type, a child keeps the names that it has.
    CTVector<CFPoint> m_cChildOffsets;  ///< From the view's centre to the child's, in node units with y upward.

protected:
    struct ChildPlace {
        int line = 0;  ///< In `m_cChildNames`.
        CFPoint offset;
    };
    virtual ChildPlace ChildPlaceOf(int type) const;
    /// A child has no names to play.
    virtual void RestChild(CTVSpriteSP& child) { child.StopString(); }
};
