#include "Library/View/VSprite.h"

#include <typeinfo>

CTVSprite::CTVSprite() { InitTVSprite(); }

CTVSprite::~CTVSprite() { FreeTVSprite(); }

template class CTIViews<engine::Node, CTVSprite>;

CTVSprites::CTVSprites() { InitTVSprites(); }

CTVSprites::~CTVSprites() { FreeTVSprites(); }

void CTVSprites::MakeObjectTIViews(int groupIndex, engine::Node* parent, CObjectViewMgr* group, int z) {
    if (!group || typeid(*this) != typeid(CTVSprites)) return CTIViews::MakeObjectTIViews(groupIndex, parent, group, z);

    // The lists that show sprites by the thousand are of this very class, which overrides nothing and has no callback.
    // So names need no copy, which would double the cost of a record, and the message goes straight to the delegate.
    FollowGroup(
        parent, *group, OrderOf(groupIndex, z), [this](tagType const& type) { return ListedName(type); },
        [this](CTVSprite const& view) {
            if (!IsDBaseID()) return;
            unsigned int const id = view.GetBaseID();
            GetDBaseIDPtr()->BaseMessage(GetDBaseIDInt(), GetBaseID(), VIEWMESSAGE_UPDATE, 0, {id, id});
        });
}
