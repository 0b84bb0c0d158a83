/*
 * Turns a piece's kind and state into a frame name. SetPack writes the names of a pack into one
 * list, run after run; a group's TypeToString chooses the run, and PieceName works out the entry.
 * Groups with a second picture also listen in BaseMessage and have DressChild lay it over the
 * first. The kind count is the stride of these lookups, so it has to match the list that SetPack
 * built.
 */
#include "Games/Block/BlockViews.h"

#include <algorithm>
#include <array>

#include "Games/Block/BlockCodes.h"
#include "Games/Block/BlockResources.h"

namespace {

using enum PiecePicture;

// The runs of names of each group. Those that the Event byte chooses among follow one another.
constexpr std::array kOutlineRuns{kHole, kShadow, kBlock, kLit, kPlaced};
constexpr std::array kBlockRuns{kShadow, kBlock, kLit, kPlaced};
constexpr std::array kShadowRuns{kShadow};
constexpr std::array kHeldRuns{kBlock, kLit, kPlaced};

// Gives the place within a group's own runs, which differs from the enum's value and from group to
// group: kShadow is 1 in kOutlineRuns but 0 in kBlockRuns.
constexpr int RunOf(std::span<PiecePicture const> runs, PiecePicture picture) {
    return static_cast<int>(std::ranges::find(runs, picture) - runs.begin());
}

// Through unsigned char, so that a byte above 127 can't become a negative run.
int EventOf(tagType const& type) { return static_cast<unsigned char>(type.Event()); }

}  // namespace

template <class Views>
void CTPieceViews<Views>::SetPack(int kindCount) {
    this->DelTIViews();
    this->DelString();
    // Pictures outside, kinds inside: PieceName counts on this order.
    for (PiecePicture const picture : m_runs) {
        for (int kind = 1; kind <= kindCount; ++kind) {
            this->AddString(blockres::PieceName(kind, static_cast<int>(picture)));
        }
    }
    m_nKindCount = kindCount;
}

template <class Views>
bool CTPieceViews<Views>::PieceName(int kind, int run, std::string& name) const {
    // Also keeps the remainder below from dividing by zero.
    if (m_nKindCount <= 0) return false;
    // With 6 kinds, run 2 and kind 3 give entry 2 * 6 + 2 = 14. Kind 0 gives 12, and so does kind
    // 7, which wraps round to the first.
    return this->m_cVString.GetString(run * m_nKindCount + std::max(kind - 1, 0) % m_nKindCount, name);
}

// The member bodies are in this source file and the header declares both instances extern, so they
// have to be instantiated here.
template class CTPieceViews<CTVSprites>;
template class CTPieceViews<CTVSpritesCS>;

void CPieceViewsCS::DressChild(unsigned receiver, unsigned code, tagHyperUInt payload, int run) {
    if (!IsBaseID(receiver) || (code != VIEWMESSAGE_CREATE && code != VIEWMESSAGE_UPDATE)) return;
    CTVSpriteCS* view = nullptr;
    std::string name;
    // A view that isn't found, has no child sprite or has no name in that run is left as it is.
    if (FindTIViews(payload.GetInt(0), &view) < 0 || !view->GetCS() || !PieceName(view->Type(), run, name)) return;
    view->GetCS()->ChangeView(name);
    view->GetCS()->SetView(view->GetSizeView().Half(), 1, 1);
}

CTVSpritesBlock::CTVSpritesBlock() : CPieceViewsCS(kOutlineRuns) { InitTVSpritesBlock(); }

void CTVSpritesBlock::InitTVSpritesBlock() {
    m_nKindCount = 0;
    m_bChildImage = false;
}

bool CTVSpritesBlock::TypeToString(tagType type, std::string& name) {
    // The outline itself becomes the shadow here, and BaseMessage adds the block as its child,
    // which together look like a block to pick.
    if (m_bChildImage) return PieceName(type.Type(), RunOf(kOutlineRuns, kShadow), name);
    int const event = EventOf(type);
    // Past the hole, the event counts on from kBlock, which is run 2: an event of 1 gives run 3,
    // kLit.
    return PieceName(type.Type(),
                     event == BLOCKEVENT_NONE ? RunOf(kOutlineRuns, kHole) : RunOf(kOutlineRuns, kBlock) + event, name);
}

int CTVSpritesBlock::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    CTVSpritesCS::BaseMessage(receiver, sender, code, value, payload);
    if (m_bChildImage) DressChild(receiver, code, payload, RunOf(kOutlineRuns, kBlock));
    return 0;
}

CTVSpritesBlockSelect::CTVSpritesBlockSelect() : CPieceViewsCS(kBlockRuns) { InitTVSpritesBlockSelect(); }

bool CTVSpritesBlockSelect::TypeToString(tagType type, std::string& name) {
    return PieceName(type.Type(), RunOf(kBlockRuns, kShadow), name);
}

int CTVSpritesBlockSelect::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value,
                                       tagHyperUInt payload) {
    CTVSpritesCS::BaseMessage(receiver, sender, code, value, payload);
    DressChild(receiver, code, payload, RunOf(kBlockRuns, kBlock));
    return 0;
}

CTVSpritesBlockTouch::CTVSpritesBlockTouch() : CTPieceViews(kShadowRuns) { InitTVSpritesBlockTouch(); }

bool CTVSpritesBlockTouch::TypeToString(tagType type, std::string& name) {
    // This group has the shadow run alone, so only an Event byte of 0 finds a name.
    return PieceName(type.Type(), EventOf(type), name);
}

CTVSpritesTouch::CTVSpritesTouch() : CTPieceViews(kHeldRuns) { InitTVSpritesTouch(); }

bool CTVSpritesTouch::TypeToString(tagType type, std::string& name) {
    // The Event byte is itself the run: 0 is kBlock, 1 is kLit and 2 is kPlaced.
    return PieceName(type.Type(), EventOf(type), name);
}
