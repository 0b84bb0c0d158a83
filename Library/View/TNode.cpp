/*
 * Sizes a plain node from its record's area and then hands over to the base view; without a record
 * neither happens.
 */
#include "Library/View/TNode.h"

CTNode::CTNode() { InitTNode(); }

CTNode::~CTNode() { FreeTNode(); }

void CTNode::SetView(engine::Node* parent, tagObjectView* record, int reserved) {
    if (!record) return;
    setSize(ToEngineSize(record->m_rcArea.Size()));
    CTEngineView::SetView(parent, record, reserved);
}

template class CTIViews<engine::Node, CTNode>;

CTNodes::CTNodes() { InitTNodes(); }

CTNodes::~CTNodes() { FreeTNodes(); }
