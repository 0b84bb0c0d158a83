#pragma once

#include "Library/Base/Base.h"
#include "Library/Flax/FlaxMgrs.h"

/// The community cards, one animation each, in the order of dealing.
class CCommunityCard : public CBase, public CFlaxMgrs {
public:
    /// The scale at which a card picture has its size on the table. All cards of rows and hands go by it.
    static CFPoint const m_cpfTexture;

    void InitCommunityCard() {}
    void FreeCommunityCard() {}
    void CreateCommunityCard(CFRect row, CFPoint size);

    /// Deals a card from the deck's corner `from`, where it has the scale `scale`. It waits for all cards that still
    /// move, and those at rest make room in a row of `slots` places, or with 0 of as many as there are cards. Returns
    /// the new index, or below 0. `wait` receives the time until all rest.
    int AddCommunityCardAreaIn(double& wait, int card, CFPoint from, CFPoint scale, int slots);
    /// Lifts those of the cards that are in `winners`.
    void SetResultCard(double delay, CTVector<int> const* winners);
    void ClearCommunityCard() { DelFlaxMgrs(); }
    bool IsMove() { return IsFlaxMgr(); }

    int nType = 0;  ///< CARDVIEW_BACK.
};
