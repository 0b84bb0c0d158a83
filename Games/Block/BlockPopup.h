#pragma once

#include "Games/Block/BlockPopupBase.h"

/// The forms of `CBlockPopup`.
enum { BLOCKPOPUP_WELCOME = 0, BLOCKPOPUP_REVIEW = 2 };

/// The popup of the choice of packs: it welcomes a new player, or asks for a review. Only its buttons close it.
class CBlockPopup : public CBlockPopupBase {
public:
    CBlockPopup() { InitBlockPopup(); }

    void InitBlockPopup() { m_bTargetedTouch = true; }
    void FreeBlockPopup() {}

    /// Builds the popup anew and shows it. A form that is no BLOCKPOPUP_ value would have no button, and does nothing.
    void CreateBlockPopup(int form);

    void ButtonGift(engine::Ref* sender);
    /// The request comes back a day later.
    void ButtonNoThank(engine::Ref* sender);
    /// Grants play points, ends the requests and opens the store page.
    void ButtonWrite(engine::Ref* sender);
};
