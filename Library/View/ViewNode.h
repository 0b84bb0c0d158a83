#pragma once

#include <string>

#include "Engine/Node.h"
#include "Engine/Sprite.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/View/EngineGeometry.h"

struct tagObjectView;
struct tagPlacement;

/// An engine node or sprite with the operations of a view; `CTIViewBase` tells what they mean. It is no view itself,
/// with keys and messages: `CTEngineView` makes it one.
template <class EngineNode>
class CTViewNode : public EngineNode {
public:
    virtual engine::Node* GetBaseView() const { return this->parent(); }
    /// Null does nothing.
    virtual void SetBaseView(engine::Node* parent, int z);
    /// Removes its children, leaves its parent and gives up one more reference, the one that `new` gave: this commonly
    /// ENDS the node. Does nothing without a parent.
    virtual void RemoveBaseView();
    /// The parent's content size; (0, 0) without one.
    virtual CFPoint GetBaseSize() const;

    virtual void VisibleView(bool visible) { this->setVisible(visible); }
    virtual bool IsAreaView() const { return this->isVisible(); }
    /// A plain node only keeps the name.
    virtual void ChangeView(std::string const& name) { m_strImage = name; }

    virtual CFPoint GetPosView() const { return ToFPoint(this->position()); }
    virtual CFPoint GetAnchorView() const { return ToFPoint(this->anchor()); }
    virtual CFPoint GetSizeView() const { return ToFPoint(this->size()); }
    virtual CFPoint GetScaleView() const { return {this->scaleX(), this->scaleY()}; }
    virtual void SetSizeView(CFPoint size) { this->setSize(ToEngineSize(size)); }
    virtual void SetView(CFPoint pos, float scaleX, float scaleY);
    virtual void SetView(CFPoint pos) { this->setPosition(ToEnginePoint(pos)); }
    virtual void SetView(float scaleX, float scaleY);
    virtual void SetView(float rotation) { this->setRotation(rotation); }

    /// Right only under a parent that fills the window, and for an anchor y of 0.5.
    virtual CFRect GetAreaView() const { return ToFRect(DesignArea()); }
    virtual void SetView(engine::Node* parent, CFPoint topLeft, float scaleX, float scaleY);
    virtual void SetView(engine::Node* parent, CFPoint topLeft, float scaleX, float scaleY, float rotation);
    /// Takes place, scale, rotation, skew and visibility. The node keeps its size, and stands with its top-left corner
    /// at that of the record's area.
    virtual void SetView(engine::Node* parent, tagObjectView* record, int reserved);
    virtual CFPoint OnMoveView(CFPoint point, bool absolute);
    virtual CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute);

    std::string const& GetImageName() const { return m_strImage; }

protected:
    /// Position, scale and skew.
    void PlaceByRecord(tagPlacement const& placement, tagObjectView const& record);
    /// The node's size in design units, with its anchor point at `pos`.
    engine::Rect AreaAround(engine::Point pos) const;
    engine::Rect DesignArea() const;
    CFPoint MoveAtScale(CFPoint scale, CFPoint point, bool absolute);

    std::string m_strImage;
};

extern template class CTViewNode<engine::Node>;
extern template class CTViewNode<engine::Sprite>;
