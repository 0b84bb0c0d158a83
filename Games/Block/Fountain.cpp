/*
 * Runs an effect for a screen: a spawner moves the pieces and a sprite group draws them. Create
 * comes first, Play starts a run, and Update carries it on from frame to frame.
 */
#include "Games/Block/Fountain.h"

#include "Games/Block/BlockLayout.h"

void CFountain::Create(tagSparks sparks, std::span<blockres::Picture const> pictures) {
    Clear();
    m_cTVSprites.DelString();
    for (blockres::Picture const picture : pictures) m_cTVSprites.AddString(picture.Name());
    // The names must be in the group before they are counted.
    sparks.kinds = m_cTVSprites.TotalString();
    SetUpSparks(m_cPMotionMgr, sparks);
}

void CFountain::Play(CFPoint origin) {
    m_cPMotionMgr.SetAppearPos(origin);
    m_cPMotionMgr.Play(0, 0);
}

void CFountain::Update(double dt, engine::Node& parent, int z) {
    m_cPMotionMgr.UpdateAppear(dt);
    ShowRecords(m_cPMotionMgr, m_cTVSprites, parent, z);
}

void CFountain::Clear() {
    m_cPMotionMgr.Clear();
    m_cTVSprites.DelTIViews();
}
