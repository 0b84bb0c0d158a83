/*
 * Places engine nodes by the top-left corner of their area in design units. The SetView overloads
 * with a parent go through ToTransform, while the plain scale overload sets the node directly. A
 * move reads the present corner back through DesignArea, shifts it and places the node again, so
 * both conversions must agree or the node would drift.
 */
#include "Library/View/ViewNode.h"

#include "Engine/Label.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/ToTransform.h"

template <class EngineNode>
void CTViewNode<EngineNode>::SetBaseView(engine::Node* parent, int z) {
    if (parent) parent->add(this, z);
}

template <class EngineNode>
void CTViewNode<EngineNode>::RemoveBaseView() {
    // A node without a parent is left alone, so a second call doesn't release it again.
    if (!this->parent()) return;
    this->removeChildren();
    this->removeFromParent();
    // Stays last, because the node may be gone after it.
    this->release();
}

template <class EngineNode>
CFPoint CTViewNode<EngineNode>::GetBaseSize() const {
    return this->parent() ? ToFPoint(this->parent()->size()) : CFPoint();
}

template <class EngineNode>
void CTViewNode<EngineNode>::SetView(CFPoint pos, float scaleX, float scaleY) {
    // The qualified calls run this class's own versions, whatever a derived class overrides or
    // hides.
    CTViewNode::SetView(pos);
    CTViewNode::SetView(scaleX, scaleY);
}

template <class EngineNode>
void CTViewNode<EngineNode>::SetView(float scaleX, float scaleY) {
    this->setScaleX(scaleX);
    this->setScaleY(scaleY);
}

template <class EngineNode>
void CTViewNode<EngineNode>::SetView(engine::Node* parent, CFPoint topLeft, float scaleX, float scaleY) {
    ToTransform::TransformType(parent, this, ToEnginePoint(topLeft), scaleX, scaleY, false);
}

template <class EngineNode>
void CTViewNode<EngineNode>::SetView(engine::Node* parent, CFPoint topLeft, float scaleX, float scaleY,
                                     float rotation) {
    CTViewNode::SetView(parent, topLeft, scaleX, scaleY);
    this->setRotation(rotation);
}

template <class EngineNode>
void CTViewNode<EngineNode>::SetView(engine::Node* parent, tagObjectView* record, int) {
    if (!record) return;
    PlaceByRecord(ToTransform::PlacementUnder(parent, false), *record);
    // PlaceByRecord leaves rotation and visibility alone, so they are set here.
    this->setRotation(record->m_fRotate);
    this->setVisible(record->m_bVisible != 0);
}

template <class EngineNode>
void CTViewNode<EngineNode>::PlaceByRecord(tagPlacement const& placement, tagObjectView const& record) {
    ToTransform::TransformType(placement, this, ToEnginePoint(record.m_rcArea.TopLeft()), record.m_ptScale.x,
                               record.m_ptScale.y);
    // A record's y runs downward, the engine's upward.
    this->setSkewX(-record.m_ptSkew.x);
    this->setSkewY(-record.m_ptSkew.y);
}

template <class EngineNode>
CFPoint CTViewNode<EngineNode>::OnMoveView(CFPoint point, bool absolute) {
    return MoveAtScale({this->scaleX(), this->scaleY()}, point, absolute);
}

template <class EngineNode>
CFPoint CTViewNode<EngineNode>::OnMoveScaleView(float scale, CFPoint point, bool absolute) {
    return MoveAtScale({scale, scale}, point, absolute);
}

template <class EngineNode>
CFPoint CTViewNode<EngineNode>::MoveAtScale(CFPoint scale, CFPoint point, bool absolute) {
    CFPoint corner = ToFPoint(DesignArea().origin);
    // MovePoint changes the corner in place and returns the difference. From (100, 50), an
    // absolute move to (130, 50) returns (30, 0), the step that a row passes on to its other
    // units.
    CFPoint const step = corner.MovePoint(point, absolute);
    CTViewNode::SetView(this->parent(), corner, scale.x, scale.y);
    return step;
}

template <class EngineNode>
engine::Rect CTViewNode<EngineNode>::AreaAround(engine::Point pos) const {
    engine::Size const size = ToTransform::NodeSize(this);
    // The anchor is a fraction of the size: at position (300, 200), a node of 200 by 100 anchored
    // at (0.5, 0.5) has its origin at (200, 150).
    return {pos - ToEnginePoint(ToFPoint(this->anchor()) * ToFPoint(size)), size};
}

template <class EngineNode>
engine::Rect CTViewNode<EngineNode>::DesignArea() const {
    return AreaAround(ToTransform::OriginPos(this->position()));
}

// The member bodies are defined here, so a further node type needs its own line.
template class CTViewNode<engine::Node>;
template class CTViewNode<engine::Sprite>;
template class CTViewNode<engine::Label>;
