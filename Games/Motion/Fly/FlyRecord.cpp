// CFlyProcess: what is shown of it, and what is saved.
#include <algorithm>
#include <limits>

#include "Games/Motion/Fly/FlyProcess.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/VParser.h"
#include "Library/Motion/PublishViews.h"
#include "Library/Motion/Shapes/ToView.h"
#include "Library/View/Records/ObjectView.h"

namespace {

// StringFromRecord writes these keys and StringToRecord looks them up, so a changed key affects
// both directions.
constexpr char kDistanceKey[] = "BM";
constexpr char kWavesKey[] = "OC";
constexpr char kObjectsKey[] = "OT";

}  // namespace

// Views

int CFlyProcess::Flip() const { return IsLeft() ? VIEWFLIP_X : IsTop() ? VIEWFLIP_Y : 0; }

// Every indexed getter below comes through here. T is the type the manager is declared with, which
// lets GetShapeView see the fields of the real shape.
template <class T>
CFRect CFlyProcess::GetMemberView(CTMotionMgr<T> const& manager, int index, tagObjectView* view) const {
    CMotion* member = nullptr;
    // A failed lookup returns a default rectangle and leaves the view as it was. The cast down
    // from CMotion is unchecked, so a manager may hold nothing but T objects.
    return manager.GetMotionMgr(index, member) ? GetShapeView(static_cast<T&>(*member), view) : CFRect();
}

template <class T>
CFRect CFlyProcess::GetShapeView(T& shape, tagObjectView* view) const {
    if (!view) return {};
    CFRect const area = ToView::MotionAreaToObjectView(&shape, view);
    // The flip belongs to the whole flight, so every shape gets the same value whatever its own
    // state.
    view->m_nFlip = Flip();
    // Decided at compile time: only shapes with a full life publish it, the present value in slot
    // 0 and the full one in slot 1. For other types neither slot is written here.
    if constexpr (requires { shape.m_fFullAlive; }) {
        view->SetUserFloat(0, shape.m_fAlive);
        view->SetUserFloat(1, shape.m_fFullAlive);
    }
    return area;
}

CFRect CFlyProcess::GetObjectView_BackMotion(int index, tagObjectView* view) {
    return GetMemberView(m_cBack, index, view);
}
CFRect CFlyProcess::GetObjectView_BackFrontMotion(int index, tagObjectView* view) {
    return GetMemberView(m_cBackFront, index, view);
}
CFRect CFlyProcess::GetObjectView_BulletMotion(int index, tagObjectView* view) {
    return GetMemberView(m_cBullets, index, view);
}
CFRect CFlyProcess::GetObjectView_DistanceMotion(int index, tagObjectView* view) {
    return GetMemberView(m_cDistance, index, view);
}
// The mover belongs to no manager, so it has no index and skips the lookup.
CFRect CFlyProcess::GetObjectView_ObjectMotion(tagObjectView* view) { return GetShapeView(m_cMover, view); }
CFRect CFlyProcess::GetObjectView_ObjectMotion(int index, tagObjectView* view) {
    // The process is itself the manager of the ordinary objects, hence *this.
    return GetMemberView(*this, index, view);
}
CFRect CFlyProcess::GetObjectView_BossMotion(int index, tagObjectView* view) {
    return GetMemberView(m_cBosses, index, view);
}
CFRect CFlyProcess::GetObjectView_CoinMotion(int index, tagObjectView* view) {
    return GetMemberView(m_cCoins, index, view);
}
CFRect CFlyProcess::GetObjectView_EventMotion(int index, tagObjectView* view) {
    return GetMemberView(m_cEvents, index, view);
}

// A guide line has no shape behind it, so the fields of its view are filled by hand instead of
// through ToView.
CFRect CFlyProcess::GetEventGuideLine(int index, tagObjectView* view) const {
    CFRect line;
    if (!view || !m_cEventLines.GetVector(index, line)) return {};
    view->m_rcArea = line;
    view->m_ptPos = line.TopLeft();
    view->m_nState = view->m_bVisible = view->m_bImageChange = 1;
    return line;
}

int CFlyProcess::MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) {
    if (!groups) return 0;
    if (clear) groups->DelObjectViewMgrs();
    // The groups must exist before publish takes them by their FlyGroup index.
    groups->MakeObjectViewMgrs(FLYGROUP_COUNT);

    auto const publish = [&](FlyGroup group, int count, auto fill) {
        CObjectViewMgr& records = *(*groups)[group].second;
        // This compares positions in the enum: groups up to FLYGROUP_BACKFRONT get the rectangle
        // only, later ones are filled too. Moving an enumerator changes how its group is drawn.
        records.SetReserved(group <= FLYGROUP_BACKFRONT ? DRAWMODE_RECT : DRAWMODE_RECT | DRAWMODE_FILL);
        // Room for all count views is made first, since ViewAt is then asked for each index below
        // count.
        MakeRoomForViews(records, count, Publish::Replace);
        for (int i = 0; i < count; ++i) fill(i, ViewAt(records, i));
    };
    auto const publishMembers = [&](FlyGroup group, auto const& manager) {
        publish(group, manager.TotalMotionMgr(),
                [&](int index, tagObjectView* view) { GetMemberView(manager, index, view); });
    };
    publishMembers(FLYGROUP_BACK, m_cBack);
    publishMembers(FLYGROUP_BACKFRONT, m_cBackFront);
    publishMembers(FLYGROUP_BULLETS, m_cBullets);
    publishMembers(FLYGROUP_DISTANCE, m_cDistance);
    // Always one view, so the index is ignored.
    publish(FLYGROUP_MOVER, 1, [&](int, tagObjectView* view) { GetObjectView_ObjectMotion(view); });
    publishMembers(FLYGROUP_OBJECTS, *this);
    publishMembers(FLYGROUP_BOSSES, m_cBosses);
    publishMembers(FLYGROUP_COINS, m_cCoins);
    publish(FLYGROUP_EVENTLINES, GetEventGuideLineTotal(),
            [&](int index, tagObjectView* view) { GetEventGuideLine(index, view); });
    publishMembers(FLYGROUP_EVENTS, m_cEvents);
    return groups->TotalObjectViewMgrs();
}

// The record

int CFlyProcess::StringFromRecord(RecordLines* lines) {
    if (!lines) return 0;
    // The base class writes its lines first. StringToRecord reads by position, so the order here
    // and there must stay the same.
    CGameProcess::StringFromRecord(lines);
    // Three decimals are kept: 12.3456 is saved as 12.346.
    lines->AddVector(ToString::Format("%s=%.3f", kDistanceKey, m_fDistance));
    lines->AddVector(ToString::Format("%s=%d", kWavesKey, m_nWavesCleared));
    return lines->AddVector(ToString::Format("%s=%d", kObjectsKey, m_nObjectsDestroyed)) + 1;
}

int CFlyProcess::StringToRecord(RecordLines* lines) {
    if (!lines) return 0;
    // The base class reads its own lines and returns the index at which the three lines of this
    // class begin.
    int next = CGameProcess::StringToRecord(lines);
    auto const read = [&](char const* key, auto& value, auto parse) {
        // When the lines run out, the value keeps what it held before, so a shorter record can
        // still be read.
        if (!lines->IsUsableArray(next)) return;
        value = parse(CVParser::FindStringTable((*lines)[next++], key, kKeySeparator));
    };
    auto const toDistance = [](std::string const& text) {
        // The limit is applied while the number is still a double, because converting one beyond
        // the range of float is undefined. So -5 becomes 0 and 1e60 becomes the largest float.
        constexpr double kLargest = std::numeric_limits<float>::max();
        return static_cast<float>(std::clamp(CVParser::GetDouble(text), 0.0, kLargest));
    };
    auto const toCount = [](std::string const& text) { return CVParser::GetInt(text); };
    read(kDistanceKey, m_fDistance, toDistance);
    read(kWavesKey, m_nWavesCleared, toCount);
    read(kObjectsKey, m_nObjectsDestroyed, toCount);
    return lines->TotalVector();
}
