#pragma once

#include <string>

#include "Library/View/TSprite.h"
#include "Library/Widgets/BObjectMgr.h"
#include "Library/Widgets/BObjectSet.h"

/// A B-object with a sprite that follows its animation in everything but colour, opacity and flips. `Object` is what
/// kind of B-object. As with the basis widgets, `OnRemoveView` ends one that was made with `new` and has a parent node.
template <class Object>
class CTBSprite : public Object, public CTSprite {
public:
    CTBSprite() { this->ResetNodeTransform(); }

    using CTSprite::release;
    using CTSprite::size;
    using Object::IsMove;

    /// Takes the image, and an area of its size.
    void SetSpriteArea(std::string const& image, CFPoint pos) {
        ChangeView(image);
        this->SetBObjectArea(pos, ToFPoint(size()));
    }

    void VisibleView(bool visible) override { CTSprite::VisibleView(visible); }
    bool IsAreaView() const override { return Object::IsAreaView(); }
    CFRect GetAreaView() const override { return Object::GetAreaView(); }
    CFPoint OnMoveView(CFPoint point, bool absolute) override { return Object::OnMoveView(point, absolute); }
    CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute) override {
        return Object::OnMoveScaleView(scale, point, absolute);
    }
    /// Members of a set leave with its sprite, and end with the set.
    void OnRemoveView() override { RemoveBaseView(); }

    engine::Transform transform() override {
        tagAffine const& node = this->m_cNodeAffine.affine;
        return {node.a, node.b, node.c, node.d, node.tx, node.ty};
    }

    void Hold() override { retain(); }
    void LetGo() override { release(); }
};

class CBSprite : public CTBSprite<CBObject> {
public:
    void InitBSprite() { ResetNodeTransform(); }
    void FreeBSprite() {}
};

/// A set of them.
class CBSprites : public CTBSprite<CBObject_PMgr<CBSprite>> {
public:
    void InitBSprites() {}
    void FreeBSprites() {}
};

/// A container with a picture behind its children.
class CBSprite_Manager : public CTBSprite<CBObject_Manager> {
public:
    void InitBSprite_Manager() {}
    void FreeBSprite_Manager() {}

    /// Files the child, and attaches the node, which may be null, with the order for a z. Returns the child's index or
    /// -1, which changes nothing about the node.
    int AddBSprite_Manager(unsigned info, int order, CBObject* child, engine::Node* node);
    void OnRemoveView() override;
};

/// A button that changes its picture with its state.
class CBSprite_Button : public CBSprite, public CTButtonLooks<std::string> {
public:
    void InitBSprite_Button() {}
    void FreeBSprite_Button() {}

    /// Keeps empty names too.
    void CreateButton(CFPoint pos, std::string const& normal, std::string const& pressed, std::string const& disabled);
    void OnChangeState() override;
};

/// A button with a sprite for each state.
class CBSprite_UButton : public CTMemberButton<CBSprites> {
public:
    void InitBSprite_UButton() {}
    void FreeBSprite_UButton() {}

    /// An empty name is left out, and the next one takes its place.
    void CreateUButton(CFPoint pos, std::string const& normal, std::string const& pressed, std::string const& disabled);
    void OnChangeState() override { SelectLook(); }
};
