/*
 * Lays out the row of community cards and animates each one from the deck to its place. A new card
 * starts at the deck and is queued behind the animations still running, while the cards at rest
 * slide to the slots they have in the new row. The row's area, the card size and the back type
 * have to be set before the first deal, since places and pictures come from them.
 */
#include "Games/Poker/Table/CommunityCard.h"

#include "Games/Poker/Rules/PokerCodes.h"
#include "Games/Poker/Table/CardKeys.h"
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Time/MoveAct.h"
#include "Library/View/Records/ResizeInfo.h"

constinit CFPoint const CCommunityCard::m_cpfTexture(0.5f, 0.67f);

void CCommunityCard::CreateCommunityCard(CFRect row, CFPoint size) {
    SetArea(row);
    SetSize(size);
    SetEdge(LRTB_CENTER);
    nType = CARDVIEW_BACK;
}

int CCommunityCard::AddCommunityCardAreaIn(double& wait, int card, CFPoint from, CFPoint scale, int slots) {
    CFlaxMgr* dealt = nullptr;
    int const index = AddFlaxMgrsID(&dealt);
    if (index < 0) return index;
    // The new card already counts here: with 0 slots the third card makes three places and takes
    // index 2, the last of them.
    int const places = slots != 0 ? slots : TotalFlaxMgrs();
    auto const cornerOf = [&](int slot) {
        return GetArea().TopLeft() + CFPosInfo::FindPos_AreaToCutLeftRight(GetArea(), slot, places, GetSize());
    };

    // The first card has the same place in every row.
    for (int i = 1; i < index; ++i) {
        CFlaxMgr& other = *(*this)[i].second;
        if (other.IsPlay()) continue;
        CFPoint const way = cornerOf(i) - other.TopLeft();
        cardkeys::Move(other, 0,
                       {{.time = gtResizeInfo.MoveSetTime(way), .pos = way, .picture = cardkeys::PictureOf(other)}},
                       MOVEACT_CLEARKEYS);
    }

    constexpr CFPoint kLarger(1.2f, 1.2f);
    constexpr double kTurnTime = 0.1;
    CFPoint const way = cornerOf(index) - from;
    double const time = gtResizeInfo.MoveSetTime(way);
    cardkeys::PutOnDeck(*dealt, nType, CFRect(from, GetSize()), scale);
    // Read after the moves above have started, so the new card waits for them too.
    cardkeys::Wait(*dealt, MaxRunFlaxTime(), CARDPICTURE_HIDDEN);
    // Offsets are measured from the deck. The card lands enlarged, settles, then narrows to a
    // fifth of its width and widens again with its face; card 0 shows picture 1.
    cardkeys::Add(*dealt, {{.time = time, .pos = way / 2, .scale = scale * kLarger, .rotate = 270},
                           {.time = time, .pos = way, .scale = kLarger, .rotate = 360},
                           {.time = time, .pos = way, .rotate = 360},
                           {.time = kTurnTime,
                            .pos = way + CFPoint(-5, 0),
                            .scale = CFPoint(0.2f, 1),
                            .rotate = 360,
                            .skew = CFPoint(0, 20)},
                           {.time = kTurnTime, .pos = way, .rotate = 360, .picture = card + 1, .type = card + 1}});
    cardkeys::Play(*dealt, MOVEACT_CLEARKEYS);
    wait = MaxRunFlaxTime();
    return index;
}

void CCommunityCard::SetResultCard(double delay, CTVector<int> const* winners) {
    cardkeys::Lift(*this, delay, winners);
}
