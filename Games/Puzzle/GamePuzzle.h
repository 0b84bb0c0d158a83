#pragma once

#include <map>

#include "Engine/Label.h"
#include "Games/Puzzle/PuzzleProcess.h"
#include "Library/View/Layer.h"
#include "Library/View/ObjectMgr.h"
#include "Library/View/TSprite.h"

namespace engine {
class Scene;
}

/// The scene of the match puzzle: one sprite for each cell, which it places by the process's board in every step; three
/// state lines; and buttons that deal other boards, start the play and change the pictures.
class CGamePuzzle : public CLayer {
public:
    static engine::Scene* scene();

    bool setUp() override;
    void update(float seconds) override;
    void MakeInterface(bool portrait) override;
    void FreeInterface() override;

    /// Makes the sprites anew, for another board.
    void CreatePuzzle();
    /// Brings sprites and state lines up to date.
    void UpdatePuzzle();

    int m_nImageType = 0;   ///< The picture set: fruit, charms, or fruit as large as those.
    int m_nBlockTotal = 6;  ///< The number of kinds.

private:
    struct Button;
    static Button const kButtons[];

    /// What the state lines tell.
    struct State {
        int kinds = -1;
        int eventCells = 0, events = 0, fired = 0;
        int rules = 0;
        int judged = 0, shifted = 0;

        bool operator==(State const&) const = default;
    };

    void MakeButtons();
    void Press(Button const& button);
    void Auto();
    void Start();
    void Direct();
    void Image();
    void Block();

    char const* PictureOf(CPuzzle const& cell) const;
    void ShowCell(CTSprite& sprite, CPuzzle const& cell, CFRect area);
    void ShowState(State const& state);

    std::map<Button const*, int> m_steps;  ///< The next board of each button.
    int m_side = 0;                        ///< The next one for "Direct".
    CTObjectMgr<CTSprite> m_cSpriteMgr;
    engine::Held<engine::Label> m_pLabelBlock;
    engine::Held<engine::Label> m_pLabelType;
    engine::Held<engine::Label> m_pLabelStep;
    State m_shown;
};
