#pragma once

#include <array>

#include "Library/View/Popup.h"

class CSprite;
class CSprites;

/// The score of a round and the best three, on `CGameSceneD`.
class CPopupResult : public CPopup {
public:
    CPopupResult() { InitPopupResult(); }

    void InitPopupResult();
    void FreePopupResult() {}
    /// Takes all from the game's process, after the round was recorded.
    void SetPopupResult();

    // The buttons. Each closes the popup.
    void itemRanking();
    void itemMenu();
    void itemReplay();

private:
    CSprite* m_pBestMark;
    CSprite* m_pType;
    CSprite* m_pLevel;
    std::array<CSprites*, 3> m_pBestScores;
    CSprites* m_pScore;
};
