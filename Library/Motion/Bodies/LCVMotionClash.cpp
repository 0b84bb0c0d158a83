/*
 * Keeps a world of bodies that others own: steps them, has them meet and reports what happens as
 * messages. The lists are filled from the owners' lists, `Update` moves the bodies, and the clash
 * calls let the moving circles meet the rest. A body that goes in a step or a clash is marked and
 * dropped from the world's list at once, but lives on until `CheckMotion` or `CheckMotionArea`
 * finds the mark in the owner's list and deletes it. Those calls therefore come after the step and
 * the clashes.
 */
#include "Library/Motion/Bodies/LCVMotionClash.h"

#include "Library/Motion/Bodies/LCVMotion.h"
#include "Library/Motion/Bodies/Meetings.h"
#include "Library/Motion/KeyedByID.h"

namespace {

// For a clash the last two values are the ids of both bodies. For the other messages they are a
// body's id and its index in the list being walked, which holds only until the next removal.
void Report(CBase& world, unsigned code, int value, unsigned first, unsigned second) {
    world.SendDBBaseMessage(code, value, {first, second});
}

/// Steps the bodies of one list. Returns whether a timed spell runs in it.
template <class Body>
bool Step(CBase& world, TBodies<Body>& list, float dt) {
    constexpr int kKind = bodies::kKind<Body>;
    bool isTimed = false;
    for (int i = 0; i < list.TotalVector();) {
        Body& body = *list[i].second;
        int const result = body.Update(dt);
        // Asked before the removal below, so a body that goes in this step can still count.
        isTimed |= body.IsMoveProcess();
        if (result == VMOTIONUPDATE_DELETE) {
            // The mark lets `CheckMotion` find the body in its owner's list after the entry here
            // has gone.
            if (!body.IsDeleting()) body.SetDelete(0, true);
            Report(world, VMOTIONMESSAGE_REMOVE, kKind, body.GetBaseID(), i);
            list.DelVector(i);
            continue;
        }
        if (result == VMOTIONUPDATE_TIMEDEND) Report(world, VMOTIONMESSAGE_MOVEEND, kKind, body.GetBaseID(), i);
        ++i;
    }
    return isTimed;
}

template <class Body>
void SetAll(TBodies<Body> const& list, float mass, float elasticity) {
    bodies::ForEach(&list, [&](Body& body) { body.SetMathElasticity(mass, elasticity); });
}

// Where bodies overlap, the first in list order wins. A miss gives -1 and leaves `out` untouched.
// The index counts in the world's list, which can differ from the owner's.
template <class Body>
int Pick(TBodies<Body> const& list, tagVector2 point, bool (CVMotion::*isIn)(tagVector3) const, Body** out) {
    for (int i = 0; i < list.TotalVector(); ++i) {
        Body* const body = list[i].second;
        if (!(body->*isIn)({point.x, point.y})) continue;
        if (out) *out = body;
        return i;
    }
    return -1;
}

/// Has each moving body meet something: `meet(body)` gives whether it met what it goes on contact with.
template <class Meet>
void EachMoving(CLCVMotion_Clash& world, Meet meet) {
    for (int i = 0; i < world.m_UnFixed.TotalVector();) {
        CVMotion& body = *world.m_UnFixed[i].second;
        // Both sides have a say: a body goes only if it is set to go on contact and `meet` says
        // the same of what it met.
        if (!meet(body) || !body.IsContactDelete()) {
            ++i;
            continue;
        }
        body.SetDelete(0, true);
        Report(world, VMOTIONMESSAGE_REMOVE, VMOTIONTYPE_CIRCLE, body.GetBaseID(), i);
        // The next body moves into this index, so `i` stays.
        world.m_UnFixed.DelVector(i);
    }
}

void ReportClash(CBase& world, int kind, CVMotion const& body, CVMotion const& other) {
    Report(world, VMOTIONMESSAGE_CLASH, kind, body.GetBaseID(), other.GetBaseID());
}

/// The full pass. Null quads are left out.
void ClashWorld(CLCVMotion_Clash& world, TBodies<CVMotionVec> const* quads) {
    // The world is itself the list of the fixed circles. A body dropped here takes no part in the
    // passes below.
    bodies::ForEach<CVMotion>(&world, [&](CVMotion& fixed) {
        EachMoving(world, [&](CVMotion& body) {
            if (!bodies::Meet(&body, &fixed)) return false;
            ReportClash(world, VMOTIONTYPE_CIRCLE, body, fixed);
            return fixed.IsContactDelete();
        });
    });

    // Partners are looked for before the bodies meet each other, and used in the pass after that.
    bodies::ForEach(&world.m_UnFixed, [&](CVMotion& body) {
        bodies::ForEach(&world.m_Area, [&](CVMotionArea& area) { bodies::FindPartner(&body, &area); });
        bodies::ForEach(quads, [&](CVMotionVec& quad) { bodies::FindPartner(&body, &quad); });
    });

    bodies::MeetEachOther(world.m_UnFixed,
                          [&](CVMotion& a, CVMotion& b) { ReportClash(world, VMOTIONTYPE_CIRCLE, a, b); });

    EachMoving(world, [&](CVMotion& body) {
        bool isGone = false;
        auto const met = [&]<class Obstacle>(Obstacle& obstacle) {
            ReportClash(world, bodies::kKind<Obstacle>, body, obstacle);
            // One obstacle that goes on contact is enough; the others that were met are still
            // reported.
            isGone |= obstacle.IsContactDelete();
        };
        // The partner area is tried first, then the partner quad, and only a body that met neither
        // is tried against all obstacles. `MeetPartner` is given no list, so the test for null
        // quads has to stand here.
        if (!bodies::MeetPartner<CVMotionArea>(body, met) && !(quads && bodies::MeetPartner<CVMotionVec>(body, met))) {
            bodies::MeetAll(body, &world.m_Area, met);
            bodies::MeetAll(body, quads, met);
        }
        return isGone;
    });

    // The bounds come last, so they apply to a body as the earlier meetings left it.
    for (int i = 0; i < world.m_UnFixed.TotalVector(); ++i) {
        CVMotion* const body = world.m_UnFixed[i].second;
        if (CVMotionClash::AreaClash(body, world.m_vArea, world.m_fAreaElasticity, world.m_fAreaMass)) {
            Report(world, VMOTIONMESSAGE_AREA, VMOTIONTYPE_CIRCLE, body->GetBaseID(), i);
        }
    }
}

/// Adds the other's eigen value to a body's amount, and marks the body when that is full.
void TakeEigen(CBase& world, CVMotion& body, CVMotion const& other, int kind, int index) {
    // Below the full amount nothing more happens. The body is only marked, and the caller takes it
    // out, so both indices still hold while a pair is exchanging.
    if (!body.AddEigenValue(other.GetEigenValue())) return;
    body.SetDelete(0, true);
    Report(world, VMOTIONMESSAGE_REMOVE, kind, body.GetBaseID(), index);
}

template <class Obstacle>
void ExchangeEigen(CBase& world, TBodies<Obstacle>& obstacles, TBodies<CVMotion>& list) {
    constexpr int kKind = bodies::kKind<Obstacle>;
    for (int i = 0; i < obstacles.TotalVector();) {
        Obstacle& obstacle = *obstacles[i].second;
        for (int k = 0; k < list.TotalVector();) {
            CVMotion& body = *list[k].second;
            if (bodies::Meet(&body, &obstacle)) {
                ReportClash(world, kKind, body, obstacle);
                // The obstacle takes its share even when the body has just become full, so one
                // meeting can remove both. The list's body is reported with kind 0, the obstacle
                // with its own kind.
                TakeEigen(world, body, obstacle, 0, k);
                TakeEigen(world, obstacle, body, kKind, i);
            }
            // The casts give both branches one type. A body marked earlier is taken out as well,
            // whether it met the obstacle or not.
            body.IsDelete() ? static_cast<void>(list.DelVector(k)) : static_cast<void>(++k);
            // A full obstacle meets no more of the list.
            if (obstacle.IsDelete()) break;
        }
        obstacle.IsDelete() ? static_cast<void>(obstacles.DelVector(i)) : static_cast<void>(++i);
    }
}

/// Deletes the bodies that are to go from their owner's list and from the world's. `stays(body, index)` hears of the
/// others.
template <class Body, class Stays>
void DeleteMarked(CBase& world, TOwnedBodies<Body>& owned, TBodies<Body>& listed, Stays stays) {
    for (int i = 0; i < owned.TotalVector();) {
        Body& body = *owned[i].second;
        if (!body.IsDelete()) {
            stays(body, i++);
            continue;
        }
        // A body dropped in a step or a clash was reported then with its index in the world's
        // list; this index is the one in the owner's.
        Report(world, VMOTIONMESSAGE_REMOVE, bodies::kKind<Body>, body.GetBaseID(), i);
        // The world holds a bare pointer, so its entry goes before the body is destroyed.
        listed.FindBeginDelVector(body.GetBaseID());
        owned.DelVector(i);
    }
}

/// Makes a list of the world the same as one of the game's, under the ids whatever keys that one has.
template <class Body>
void ListAll(TOwnedBodies<Body> const* owned, TBodies<Body>& listed) {
    // A null list leaves the world's as it was, while an empty one clears it.
    if (!owned) return;
    listed.DelVector();
    // Removal looks bodies up by their own id, so they are entered under it. The pointers are
    // borrowed, so a refilled owner's list has to be handed over again.
    for (auto const& [key, body] : *owned) listed.AddVector(body->GetBaseID(), body.get());
}

/// Gives the world the new half of a circle that was split, at the same index as in its owner's list.
int AddHalf(CLCVMotion_Clash& world, TOwnedBodies<CVMotion> const* list, int index) {
    CVMotion* half = nullptr;
    // The split has put the new half at `index` and the old one behind it. A failed split gives
    // -1, and then `list`, which may be null, isn't touched.
    if (index >= 0 && list->GetVectorPtr(index, &half)) world.m_UnFixed.InsertVector(index, half->GetBaseID(), half);
    return index;
}

}  // namespace

void CLCVMotion_Clash::InitLCVMotion_Clash() { m_fRadius = m_fAreaElasticity = m_fAreaMass = 1; }

// The lists keep their entries, so a filled world can be given new bounds this way.
bool CLCVMotion_Clash::CreateLCVMotion_Clash(tagVector4 area, float radius, float elasticity, float mass) {
    m_vArea = area;
    m_fRadius = radius;
    m_fAreaElasticity = elasticity;
    m_fAreaMass = mass;
    return true;
}

void CLCVMotion_Clash::DelLCVMotion_Clash() {
    m_UnFixed.DelVector();
    m_Area.DelVector();
    m_Vec.DelVector();
    // These are the world's own entries, the fixed circles. The bodies stay with their owners.
    DelVector();
}

int CLCVMotion_Clash::AddVMotion_UnFixed(TOwnedBodies<CVMotion>* list, tagVector3 pos, tagVector3 velocity,
                                         float accelerate, tagVector3 gravity, float radius, bool contactDelete) {
    CVMotion* const body = list ? AddKeyedByID(*list) : nullptr;
    if (!body) return -1;
    body->SetVMotion(pos, velocity, accelerate, gravity, radius, contactDelete);
    m_UnFixed.AddVector(body->GetBaseID(), body);
    // The new body is last in the owner's list. Its index in `m_UnFixed` may be lower once bodies
    // have been dropped there.
    return list->TotalVector() - 1;
}

void CLCVMotion_Clash::MakeFixed(TOwnedBodies<CVMotion>* list) { ListAll<CVMotion>(list, *this); }
void CLCVMotion_Clash::MakeUnFixed(TOwnedBodies<CVMotion>* list) { ListAll(list, m_UnFixed); }
void CLCVMotion_Clash::MakeVec(TOwnedBodies<CVMotionVec>* list) { ListAll(list, m_Vec); }
void CLCVMotion_Clash::MakeArea(TOwnedBodies<CVMotionArea>* list) { ListAll(list, m_Area); }
// This and the three below reach the bodies listed at the moment, so they follow the calls that
// fill the lists.
void CLCVMotion_Clash::MakeFixed(float mass, float elasticity) { SetAll<CVMotion>(*this, mass, elasticity); }
void CLCVMotion_Clash::MakeUnFixed(float mass, float elasticity) { SetAll(m_UnFixed, mass, elasticity); }
void CLCVMotion_Clash::MakeVec(float mass, float elasticity) { SetAll(m_Vec, mass, elasticity); }
void CLCVMotion_Clash::MakeArea(float mass, float elasticity) { SetAll(m_Area, mass, elasticity); }

int CLCVMotion_Clash::TouchC(tagVector2 point, CVMotion** out) const {
    return Pick(m_UnFixed, point, &CVMotion::IsAreaIn, out);
}
int CLCVMotion_Clash::TouchCA(tagVector2 point, CVMotion** out) const {
    return Pick(m_UnFixed, point, &CVMotion::IsAreaInArea, out);
}
int CLCVMotion_Clash::TouchA(tagVector2 point, CVMotionArea** out) const {
    return Pick(m_Area, point, &CVMotion::IsAreaIn, out);
}
int CLCVMotion_Clash::TouchV(tagVector2 point, CVMotionVec** out) const {
    return Pick(m_Vec, point, &CVMotion::IsAreaIn, out);
}

int CLCVMotion_Clash::Update(float dt) {
    int timed = 0;
    if (Step<CVMotion>(*this, *this, dt)) timed |= VMOTIONTYPE_CIRCLE;
    // The result leaves out the spells of the moving circles: VMOTIONTYPE_CIRCLE speaks for the
    // fixed ones alone. A spell in a fixed circle and one in a quad give VMOTIONTYPE_CIRCLE |
    // VMOTIONTYPE_VEC.
    Step(*this, m_UnFixed, dt);
    if (Step(*this, m_Area, dt)) timed |= VMOTIONTYPE_AREA;
    if (Step(*this, m_Vec, dt)) timed |= VMOTIONTYPE_VEC;
    return timed;
}

void CLCVMotion_Clash::ClashAll() { ClashWorld(*this, &m_Vec); }
void CLCVMotion_Clash::ClashCCA() { ClashWorld(*this, nullptr); }

// The area is met directly, so it needn't be one that the world lists.
void CLCVMotion_Clash::ClashAreaRange(CVMotionArea* area) {
    EachMoving(*this, [&](CVMotion& body) {
        if (!bodies::Meet(&body, area)) return false;
        ReportClash(*this, VMOTIONTYPE_AREA, body, *area);
        return area->IsContactDelete();
    });
}

void CLCVMotion_Clash::Clash(CVMotion* other) {
    EachMoving(*this, [&](CVMotion& body) {
        if (!CVMotionClash::Clash(&body, other)) return false;
        // `other` may be of a derived type, so its kind is asked for at run time.
        ReportClash(*this, other->Type(), body, *other);
        return other->IsContactDelete();
    });
}

// The kinds take their turns on the same list, so a body that fills up on circles is gone before
// areas and quads are tried.
void CLCVMotion_Clash::ClashEigen(int kinds, TBodies<CVMotion>* list) {
    if (!list) return;
    if (kinds & VMOTIONTYPE_CIRCLE) ExchangeEigen<CVMotion>(*this, *this, *list);
    if (kinds & VMOTIONTYPE_AREA) ExchangeEigen(*this, m_Area, *list);
    if (kinds & VMOTIONTYPE_VEC) ExchangeEigen(*this, m_Vec, *list);
}

void CLCVMotion_Clash::MoveOutArea(CVMotion* body, tagVector3 direction) {
    bodies::ForEach(&m_UnFixed, [&](CVMotion& moving) { moving.MoveOutArea(body, m_vArea, direction); });
}
void CLCVMotion_Clash::MoveOutAreaArc(tagVector3 direction) {
    bodies::ForEach<CVMotion>(this, [&](CVMotion& fixed) { MoveOutArea(&fixed, direction); });
}
void CLCVMotion_Clash::MoveOutAreaVec(tagVector3 direction) {
    bodies::ForEach(&m_Vec, [&](CVMotionVec& quad) { MoveOutArea(&quad, direction); });
}

// Pointers to the marked bodies end here, so nothing may use them afterwards.
void CLCVMotion_Clash::CheckMotion(TOwnedBodies<CVMotion>* list) {
    if (list) DeleteMarked(*this, *list, m_UnFixed, [](CVMotion&, int) {});
}

void CLCVMotion_Clash::CheckMotionArea(TOwnedBodies<CVMotionArea>* areas, float speed, float accelerate,
                                       tagVector3 gravity, tagVector3 size, tagVector3 gap, int edge,
                                       bool contactDelete) {
    if (!areas) return;
    // Marking comes first, so areas that have left are deleted in this same call and the new ones
    // are listed in it.
    CLCVMotion::CheckOverAreaState(areas, m_vArea, speed, accelerate, gravity, size, gap, edge, contactDelete);
    DeleteMarked(*this, *areas, m_Area, [&](CVMotionArea& area, int index) {
        if (!area.IsCreate()) return;
        Report(*this, VMOTIONMESSAGE_ADD, VMOTIONTYPE_AREA, area.GetBaseID(), index);
        m_Area.AddVector(area.GetBaseID(), &area);
        // Without this the next call would list and report the area again.
        area.RemoveEvent(VMOTIONEVENT_CREATE);
    });
}

int CLCVMotion_Clash::MakeArc(TOwnedBodies<CVMotion>* list, int index, tagVector3 velocity1, float accelerate1,
                              tagVector3 gravity1, tagVector3 velocity2, float accelerate2, tagVector3 gravity2) {
    return AddHalf(
        *this, list,
        CLCVMotion::MakeArc(list, index, velocity1, accelerate1, gravity1, velocity2, accelerate2, gravity2));
}
int CLCVMotion_Clash::MakeArc(TOwnedBodies<CVMotion>* list, int index, tagVector3 velocity1, tagVector3 velocity2) {
    return AddHalf(*this, list, CLCVMotion::MakeArc(list, index, velocity1, velocity2));
}

void CLCVMotion_Clash::DelArc(TOwnedBodies<CVMotion>* list, int index) {
    CVMotion* body = nullptr;
    if (!list || !list->GetVectorPtr(index, &body)) return;
    // The id is read from the body, so this comes before the owner's list destroys it. No message
    // is sent, unlike in `CheckMotion`.
    m_UnFixed.FindBeginDelVector(body->GetBaseID());
    list->DelVector(index);
}
