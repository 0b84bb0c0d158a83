/*
 * Builds and runs a set of widgets that need no engine nodes. CreateUI files a free widget, nine
 * buttons and three lists in one manager, each before it is placed or animated. From then on the
 * manager is the way in: Update_Ing passes it the time, and each touch method hands the touch to
 * the base first and then to the manager, whose answer it returns.
 */
#include "Games/WidgetDemo/UIProcess.h"

#include "Games/WidgetDemo/DemoParts.h"
#include "Library/Base/LRTB.h"

namespace {

constexpr CFPoint kButtonSize(50, 20);
constexpr int kUnits = 7;

constexpr CFPoint ButtonPos(float column, int line) { return {column, 40.f * static_cast<float>(line) + 10}; }

/// The looks of a button, as far as it has them.
template <class Look>
std::array<Look*, 3> LooksOf(auto const& button) {
    // Null at first, and callers test each look, as a button needn't have all three. The
    // WIDGETLOOK_ values serve as positions.
    std::array<Look*, 3> looks{};
    button.GetNormalButton(&looks[WIDGETLOOK_NORMAL]);
    button.GetClickButton(&looks[WIDGETLOOK_CLICK]);
    button.GetDisableButton(&looks[WIDGETLOOK_DISABLE]);
    return looks;
}

}  // namespace

void CUIProcess::InitUIProcess() {
    SetDelay(0);
    SetProcess(-1);
}

void CUIProcess::CreateUI() {
    // Filing m_cBObject below gives it a parent, which marks the widgets as built.
    if (m_cBObject.IsParent()) return;
    constexpr int kManagerID = 3;
    m_cBObject_Manager.SetBObjectArea(kManagerID, {100, 100}, {400, 400});
    PlayLoop(m_cBObject_Manager, {{.seconds = 3, .pos = {0, 10}, .rotate = 12, .id = kManagerID},
                                  {.seconds = 3, .rotate = -12, .id = kManagerID},
                                  {.seconds = 3, .id = kManagerID}});

    m_cBObject_Manager.AddBObject_Manager(kDemoShown, 0, &m_cBObject);
    m_cBObject.SetBObjectArea({10, 10}, {134, 158});
    // The key {3} sets the seconds alone, so it leads back to the defaults: position 0, scale 1
    // and no rotation.
    PlayLoop(m_cBObject, {{.seconds = 3, .pos = {10, 10}, .scale = {2, 2}}, {.seconds = 3, .rotate = 360}, {3}});

    MakeButtons();
    MakeLists();
}

void CUIProcess::MakeButtons() {
    // A button is placed in its parent's area, so it is filed first.
    for (int i = 0; auto& button : m_cButton) {
        m_cBObject_Manager.AddBObject_Manager(kDemoTouched, 0, &button);
        button.CreateButton(ButtonPos(10, i++), kButtonSize, 1, 2, 3);
        PlayPulse(button, {1.5f, 1.5f});
    }
    for (int i = 0; auto& button : m_cFButton) {
        m_cBObject_Manager.AddBObject_Manager(kDemoTouched, 0, &button);
        button.CreateFButton(ButtonPos(110, i++), kButtonSize, 1, 2, 3);
        constexpr CFPoint kWide(1.5f, 1), kHigh(1, 1.5f);
        auto const looks = LooksOf<CFlaxMgr>(button);
        for (int look = 0; look < std::ssize(looks); ++look) {
            // The click look grows in height, the others in width, which is why the loop needs the
            // position.
            if (looks[look]) PlayPulse(*looks[look], look == WIDGETLOOK_CLICK ? kHigh : kWide);
        }
    }
    for (int i = 0; auto& button : m_cUButton) {
        m_cBObject_Manager.AddBObject_Manager(kDemoTouched, 0, &button);
        button.CreateUButton(ButtonPos(210, i++), kButtonSize, 1, 2, 3);
        for (CBObject* const look : LooksOf<CBObject>(button)) {
            if (look) PlayLoop(*look, {{.seconds = 1, .rotate = -10}, {.seconds = 1, .rotate = 10}});
        }
    }
}

void CUIProcess::MakeLists() {
    // The references lead to the member lists themselves, so the loops below work on those and not
    // on copies.
    struct {
        CBObject_UMove<CBObject>& list;
        CFPoint pos;
        CFPoint unitSize;
        int mode;
        int axis;
        CFPoint size;  ///< 0 takes the first unit's.
    } const rows[] = {
        {m_cUMove1, {100, 400}, {80, 80}, UNITSMOVE_FREE, POSINFO_HORIZONTAL, {400, 0}},
        {m_cUMove2, {500, 100}, {80, 80}, UNITSMOVE_CENTERSTART, POSINFO_VERTICAL, {0, 150}},
        {m_cUMove3, {600, 100}, {200, 400}, UNITSMOVE_UNITAREA | UNITSMOVE_PAGE, POSINFO_HORIZONTAL, {}},
    };
    for (auto const& row : rows) {
        m_cBObject_Manager.AddBObject_Manager(kDemoTouched, 0, &row.list);
        // Touches scroll a list where its window is, so it must not sway with the manager.
        row.list.RemoveParent();
    }
    for (int id = 1; id <= kUnits; ++id) {
        for (auto const& row : rows) {
            CBObject* unit = nullptr;
            if (row.list.AddIDBObject_UMove(&unit) < 0) break;
            unit->SetBObjectArea(id, row.pos, row.unitSize);
        }
    }
    // Comes after the units, since a size of 0 is taken from the first one: the three windows are
    // 400 by 80, 80 by 150 and 200 by 400.
    for (auto const& row : rows) {
        row.list.SetPlayPosInfo(row.mode, row.pos, {10, 0}, LRTB_LEFT | LRTB_TOP, POSINFO_BEGIN | row.axis, row.size.x,
                                row.size.y);
    }
}

// The process and the manager are cleared separately, as each gets the touches for itself.
void CUIProcess::PlayStart() {
    TouchClear();
    m_cBObject_Manager.OnTouchClear();
    PlayMgr();
}

int CUIProcess::Update_Ing(double dt, double scaledDt) {
    if (CGameProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    // Gets the plain time, not the scaled, and isn't reached when the base answers 0, so the
    // widgets then stand still.
    m_cBObject_Manager.OnProcess(dt);
    return UPDATE_ING;
}

// Touches

int CUIProcess::TouchDown(CFPoint point, double time, double time2) {
    CGameProcess::TouchDown(point, time, time2);
    return m_cBObject_Manager.OnTouch(TOUCH_DOWN, point, time, time2);
}

int CUIProcess::TouchMove(CFPoint point, double time, double time2) {
    CGameProcess::TouchMove(point, time, time2);
    return m_cBObject_Manager.OnTouch(TOUCH_MOVE, point, time, time2);
}

// The base gets the release first, then the process clears its touch, and only then does the
// manager get it.
int CUIProcess::TouchUp(CFPoint point, double time, double time2) {
    CGameProcess::TouchUp(point, time, time2);
    TouchClear();
    return m_cBObject_Manager.OnTouch(TOUCH_UP, point, time, time2);
}

// The forms with an id pass it on, so the manager can tell one finger from another.
int CUIProcess::TouchDown(int id, CFPoint point, double time, double time2) {
    CGameProcess::TouchDown(id, point, time, time2);
    return m_cBObject_Manager.OnTouch(id, TOUCH_DOWN, point, time, time2);
}

int CUIProcess::TouchMove(int id, CFPoint point, double time, double time2) {
    CGameProcess::TouchMove(id, point, time, time2);
    return m_cBObject_Manager.OnTouch(id, TOUCH_MOVE, point, time, time2);
}

int CUIProcess::TouchUp(int id, CFPoint point, double time, double time2) {
    CGameProcess::TouchUp(id, point, time, time2);
    TouchClear();
    return m_cBObject_Manager.OnTouch(id, TOUCH_UP, point, time, time2);
}
