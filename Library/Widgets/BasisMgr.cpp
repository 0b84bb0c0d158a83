/*
 * Adds engine nodes to the container of widgets, and ends children, bare nodes and container in
 * that order.
 */
#include "Library/Widgets/BasisMgr.h"

template class CTBasis_Manager<CTSprite>;

int CTSBasis_Manager::AddTSBasis_Manager(unsigned info, int order, CBasis* child, engine::Node* node) {
    int const index = AddTBasis_Manager(info, order, child);
    add(node, order);
    return index;
}

int CTSBasis_Manager::AddTBasis_Manager(unsigned info, int order, CBasis* child) {
    int const index = CTBasis_Manager::AddTBasis_Manager(info, order, child);
    if (child) child->SetNodeTransform(/*relative=*/true, /*followParent=*/false);
    return index;
}

void CTSBasis_Manager::OnRemoveBasis() {
    CTBasis_Manager::OnRemoveBasis();
    removeChildren();
    // Last, since it gives back the container's own references and can delete it.
    RemoveBaseView();
}
