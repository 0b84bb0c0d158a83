/*
 * Holds the board's view groups and ties each to the object group that it draws. The constructor
 * names the pictures that are the same in every pack, and SetPack those that change with it. Show
 * and Clear reach the groups through ForEachGroup, which pairs each with its BLOCKGROUP_ code.
 */
#include "Games/Block/BoardViews.h"

#include <initializer_list>

#include "Games/Block/BlockCodes.h"
#include "Games/Block/BlockResources.h"

namespace {

using namespace blockres;

constexpr Picture SparksOf(int pack) {
    return pack == BLOCKPACK_SEA ? kSeaSparks : pack == BLOCKPACK_INSTRUMENTS ? kMusicSparks : kSparks;
}

void SetPictures(CTIViewsBase& views, std::initializer_list<Picture> pictures) {
    // Names are appended, so without this a second pack's sparks would land behind the first one's
    // and the old entries would still be found.
    views.DelString();
    for (Picture const picture : pictures) views.AddString(picture.Name());
}

}  // namespace

CBoardViews::CBoardViews() {
    SetPictures(m_cFlashes, {kFlash});
    SetPictures(m_cWheels, {kBeltWheel});
    SetPictures(m_cBelt, {kBeltBody});
    SetPictures(m_cSlats, {kBeltSlat});
    SetPictures(m_cTopDots, {kPeg});
    SetPictures(m_cBottomDots, {kPeg});
    SetPictures(m_cDotMarks, {kPegFree, kPegJoined});
    SetPictures(m_cLines, {kLineBody, kLineRim});
    SetPictures(m_cLineTouch, {kLineBody, kLineRim});
}

// The groups differ in type, so the visitor has to be generic. A new group needs its line here, or
// it is neither shown nor cleared.
template <class Visit>
void CBoardViews::ForEachGroup(Visit visit) {
    visit(BLOCKGROUP_SPARKS, m_cSparks);
    visit(BLOCKGROUP_OUTLINES, m_cOutlines);
    visit(BLOCKGROUP_WHEELS, m_cWheels);
    visit(BLOCKGROUP_BELT, m_cBelt);
    visit(BLOCKGROUP_SLATS, m_cSlats);
    visit(BLOCKGROUP_TOPDOTS, m_cTopDots);
    visit(BLOCKGROUP_BOTTOMDOTS, m_cBottomDots);
    visit(BLOCKGROUP_BLOCKS, m_cBlocks);
    visit(BLOCKGROUP_LINES, m_cLines);
    visit(BLOCKGROUP_LINETOUCH, m_cLineTouch);
    visit(BLOCKGROUP_DOTMARKS, m_cDotMarks);
    visit(BLOCKGROUP_FLASHES, m_cFlashes);
    visit(BLOCKGROUP_SHADOW, m_cShadow);
    visit(BLOCKGROUP_HELD, m_cHeld);
}

void CBoardViews::SetPack(int pack, int kindCount) {
    // The four piece groups get the same count, so that a kind means the same piece in each. Their
    // views are dropped on the way.
    m_cOutlines.SetPack(kindCount);
    m_cBlocks.SetPack(kindCount);
    m_cShadow.SetPack(kindCount);
    m_cHeld.SetPack(kindCount);
    Picture const sparks = SparksOf(pack);
    // The three spark pictures of a pack follow one another, so the first one is enough to find
    // them.
    SetPictures(m_cSparks, {sparks, sparks + 1, sparks + 2});
}

void CBoardViews::Show(engine::Node& parent, CObjectViewMgrs& groups) {
    ForEachGroup([&](BlockGroup group, auto& views) {
        views.MakeObjectTIViews(group, &parent, &groups, CTIViewsBase::kGroupOrder);
    });
}

void CBoardViews::Clear() {
    // Only the views go; the names stay, so Show can follow without another SetPack.
    ForEachGroup([](BlockGroup, auto& views) { views.DelTIViews(); });
}
