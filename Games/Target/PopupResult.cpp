/*
 * Shows the total of a finished round with the three best scores, and leads on to the
 * leaderboards, the lobby or another round. The constructor builds the nodes once, with the
 * pictures of the timed mode; `SetPopupResult` then refills the same nodes from the game's
 * process. It relies on the round being in the records already, because the best mark compares the
 * total with them.
 */
#include "Games/Target/PopupResult.h"

#include "App/Hub/Selection.h"
#include "Games/Target/GameSceneD.h"
#include "Games/Target/LobbySceneD.h"
#include "Games/Target/TargetProcess.h"

namespace {

using engine::Point;
using Popup = CPopupResult;

constexpr engine::Size kButtonSize(105, 95);
constexpr tagTargetButton<Popup> kButtons[] = {
    {{"g_bt_ranking.png", {}, {}, kButtonSize}, {72, 491}, &Popup::itemRanking},
    {{"g_bt_menu.png", {}, {}, kButtonSize}, {186, 491}, &Popup::itemMenu},
    {{"g_bt_replay.png", {}, {}, kButtonSize}, {303, 491}, &Popup::itemReplay},
};

constexpr int kDigits = 10;
/// Where the numbers end.
constexpr Point kScore(383, 180);
constexpr Point kFirstBestScore(277, 322);
// Added once per place: the rows lie at y 322, 376 and 430.
constexpr Point kBestScoreStep(0, 54);

/// What tells how was played, by TARGETTYPE. With levels, the second picture is that of the level.
constexpr struct {
    tagTargetPicture type;
    Point levelPos;
    bool hasLevels;
} kTypes[] = {
    {{"result_time.png", {45, 55}}, {245, 55}, true},
    {{"result_survival.png", {50, 55}}, {250, 55}, true},
    {{"result_crazy.png", {50, 55}}, {250, 55}, false},
    {{"result_crazy.png", {50, 55}}, {250, 55}, false},
};
constexpr char const* kLevels[] = {"result_easy.png", "result_normal.png", "result_hard.png"};
constexpr char kNoLevel[] = "result.png";

// Refills the sprite that is already on the popup, so the member pointers stay valid from round to
// round.
void Change(CSprite& sprite, char const* image, Point pos) {
    sprite.CreateSprite(image, pos, 1, 0, engine::kOpaque, 0);
}

}  // namespace

void CPopupResult::InitPopupResult() {
    AddPicture(*this, {"menu_bg2.png", {19, 71}});
    AddMenu<Popup>(*this, kButtons);
    m_pScore = AddDigits(*this, "number_score.png", kDigits);
    for (CSprites*& score : m_pBestScores) score = AddDigits(*this, "number_old_score.png", kDigits);
    m_pType = AddPicture(*this, kTypes[TARGETTYPE_TIME].type);
    m_pLevel = AddPicture(*this, {kLevels[TARGETLEVEL_EASY], kTypes[TARGETTYPE_TIME].levelPos});
    m_pBestMark = AddPicture(*this, {"bestscore.png", {390, 67}});
}

void CPopupResult::SetPopupResult() {
    CTargetProcess& process = gcSelection.m_cTargetProcess;
    int const type = process.m_nTargetType;
    int const level = process.m_nTargetLevel;
    // A mode outside the table leaves both pictures as they were.
    if (type >= 0 && type < std::ssize(kTypes)) {
        auto const& [picture, levelPos, hasLevels] = kTypes[type];
        Change(*m_pType, picture.image, picture.pos);
        // Modes without levels still need the second sprite changed, or it would keep the level of
        // an earlier round.
        if (!hasLevels) {
            Change(*m_pLevel, kNoLevel, levelPos);
        } else if (level >= 0 && level < std::ssize(kLevels)) {
            Change(*m_pLevel, kLevels[level], levelPos);
        }
    }
    m_pScore->SetSpritesBack(0, process.m_nTotal, kScore);

    int best = 0;
    for (int place = 0; CSprites* const row : m_pBestScores) {
        // Starts at 0 for each row, and a place without a record gives 0 as well, which hides the
        // row.
        int score = 0;
        process.GetRecord(place, score);
        row->setVisible(score > 0);
        row->SetSpritesBack(0, score, kFirstBestScore + kBestScoreStep * static_cast<float>(place++));
        best = std::max(best, score);
    }
    // The round is in the list by now, so a new best equals `best` rather than exceeding it. A
    // total of 3000 over rows of 3000, 2000 and 1000 shows the mark; 2500 below a 3000 doesn't.
    m_pBestMark->setVisible(process.m_nTotal >= best);
}

void CPopupResult::itemRanking() {
    engine::director().show(CLobbySceneD::scene());
    gcSelection.OpenDashboard();
    SetEnableShow(false);
}

void CPopupResult::itemMenu() {
    CTargetScreen::SlideTo(CLobbySceneD::scene());
    SetEnableShow(false);
}

void CPopupResult::itemReplay() {
    Queue(&CGameSceneD::OpenMenu);
    SetEnableShow(false);
}
