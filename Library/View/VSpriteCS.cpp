/*
 * Gives a sprite view a flip-book child and fills it with the image names of the view's type. The
 * view creates the child in SetBaseView and passes records and clock steps on to it. The list
 * reacts to create and update messages: it looks up the view by the payload, then names, places
 * and plays its child.
 */
#include "Library/View/VSpriteCS.h"

#include <algorithm>

namespace {

constexpr double kSecondsPerChildImage = 0.1;

}  // namespace

CTVSpriteCS::CTVSpriteCS() { InitTVSpriteCS(); }

CTVSpriteCS::~CTVSpriteCS() = default;

void CTVSpriteCS::SetBaseView(engine::Node* parent, int z) {
    CTEngineView::SetBaseView(parent, z);
    // On a repeated call the old child would otherwise stay attached beside the new one.
    DelCS();
    m_pChild = engine::Held<CTVSpriteSP>::adopt(new CTVSpriteSP);
    add(m_pChild);
}

void CTVSpriteCS::RemoveBaseView() {
    DelCS();
    m_pChild = nullptr;
    CTEngineView::RemoveBaseView();
}

void CTVSpriteCS::SetView(engine::Node* parent, tagObjectView* record, int reserved) {
    CTEngineView::SetView(parent, record, reserved);
    if (m_pChild) m_pChild->SetSpriteInfoACF(record);
}

int CTVSpriteCS::OnProcess(double dt) {
    if (m_pChild) m_pChild->OnProcess(dt);
    return 0;
}

template class CTIViews<engine::Node, CTVSpriteCS>;

CTVSpritesCS::CTVSpritesCS() = default;

CTVSpritesCS::~CTVSpritesCS() = default;

CTVSpritesCS::ChildPlace CTVSpritesCS::ChildPlaceOf(int type) const {
    ChildPlace place{std::max(type - 1, 0), {}};
    m_cChildOffsets.GetVector(place.line, place.offset);
    return place;
}

int CTVSpritesCS::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    CTIViews::BaseMessage(receiver, sender, code, value, payload);
    if (!IsBaseID(receiver) || (code != VIEWMESSAGE_CREATE && code != VIEWMESSAGE_UPDATE)) return 0;

    CTVSpriteCS* view = nullptr;
    if (FindTIViews(payload.GetInt(1), &view) < 0 || !view->GetCS()) return 0;
    CTVSpriteSP& child = *view->GetCS();
    auto const [line, offset] = ChildPlaceOf(view->Type());

    // The strings alone: their clock runs on.
    m_cChildNames.GetVectorLine(line, child.m_cVString.GetVectorPtr());
    if (child.TotalStringProcess() < 1) {
        RestChild(child);
        return 0;
    }

    bool const isNew = code == VIEWMESSAGE_CREATE;
    // For a view of 80 by 60 and an offset of (5, 0), an update puts the child at (45, 30), a
    // creation at (5, 0).
    child.SetView(isNew ? offset : offset + view->GetSizeView().Half(), 1, 1);
    // A new view counts as type 1, so the first pictures may come later.
    child.PlayString(isNew || !child.m_cVString.IsProcessTime() ? kSecondsPerChildImage : 0, PLAYMODE_LOOP);
    return 0;
}
