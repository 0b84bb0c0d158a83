#pragma once

#include <concepts>
#include <string>

#include "Engine/Label.h"
#include "Library/View/TSprite.h"
#include "Library/Widgets/Basis.h"

/// A basis and an engine node in one: the node shows whatever the Flax animation does, and keeps its own place, scale,
/// rotation, colour, opacity and flips only to the next drawing.
///
/// Make widgets with plain `new`: `OnRemoveBasis` gives back that reference and the parent's, and ends them. Add one to
/// its container before you size it.
template <class EngineNode>
class CTBasis : public EngineNode, public CBasis {
public:
    CTBasis() { ResetNodeTransform(); }

    /// Leaves the flags alone, unlike that of `CBasis`.
    void InitTBasis() {}

    using CBasis::IsMove;
    using EngineNode::size;

    /// Takes the image, and an area of its size.
    void SetSpriteArea(std::string const& image, CFPoint pos) requires std::derived_from<EngineNode, CTSprite> {
        this->ChangeView(image);
        SetTBasisArea(pos, ToFPoint(size()));
    }

    bool IsAreaView() const override { return CBasis::IsAreaView(); }
    CFRect GetAreaView() const override { return CBasis::GetAreaView(); }
    CFPoint OnMoveView(CFPoint point, bool absolute) override { return CBasis::OnMoveView(point, absolute); }
    CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute) override {
        return CBasis::OnMoveScaleView(scale, point, absolute);
    }
    void VisibleBasis(bool visible) override { this->VisibleView(visible); }
    void OnRemoveBasis() override { this->RemoveBaseView(); }

    engine::Transform transform() override;

    void Hold() override { this->retain(); }
    void LetGo() override { this->release(); }

protected:
    /// Makes a child node of the basis's own. The engine applies this node's transform to it.
    template <class Child>
    void Attach(Child* child) {
        child->SetNodeTransform(/*relative=*/true, /*followParent=*/false);
        this->add(child, 0);
    }
};

extern template class CTViewNode<engine::Label>;
extern template class CTBasis<CTSprite>;
extern template class CTBasis<CTViewNode<engine::Label>>;
