#pragma once

#include <map>
#include <string>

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

    /// The picture of a cell. False for one that keeps what it had.
    bool GetSpriteString(int kind, int event, std::string& name) const;
    bool TypeToString(tagType type, std::string& name) const {
        return GetSpriteString(type.Type(), type.Event(), name);
    }

    // The buttons, from the left, row by row.
    void testItemType1(engine::Ref*) { Press(0); }
    void testItemType2(engine::Ref*) { Press(1); }
    void testItemType3(engine::Ref*) { Press(2); }
    void testItemType4(engine::Ref*) { Press(3); }
    void testItemType5(engine::Ref*) { Press(4); }
    void testItemType6(engine::Ref*) { Press(5); }
    void testItemType7(engine::Ref*) { Press(6); }
    void testItemType8(engine::Ref*) { Press(7); }
    void testItemType9(engine::Ref*) { Press(8); }
    void testItemType10(engine::Ref*) { Press(9); }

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
    void Press(int index);
    void Auto();
    void Start();
    void Direct();
    void Image();
    void Block();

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
