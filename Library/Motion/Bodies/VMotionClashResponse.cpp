// The responses: what velocity a body has after a contact.
#include "Library/Motion/Bodies/VMotion.h"
#include "Library/Motion/Bodies/VMotionClash.h"

constinit CVMotionClash::FixedResponse* CVMotionClash::pFixedClash = FixedMashClash;
constinit CVMotionClash::RangeResponse* CVMotionClash::pFixedRangeClash = FixedMashRangeClash;
constinit CVMotionClash::UnFixedResponse* CVMotionClash::pUnFixedClash = UnFixedMashClash;

namespace {

/// From one point to another, or when they are the same from where the back ends were.
tagVector3 NormalTo(tagVector3 from, tagVector3 to, tagVector3 fromBack, tagVector3 toBack) {
    tagVector3 const way = to - from;
    return (way.IsClear() ? toBack - fromBack : way).Unit();
}

/// Backs a body off along the unit vector `away`.
void BackOff(CVMotion& body, tagVector3 away, float back) {
    if (back == 0) return;
    CVMotionClash::m_bBack_Clash ? body.ClashBackPos(body.m_vClashNormal, back) : body.AddPos(away, back, false);
}

void Finish(CVMotion& body, tagVector3 velocity, int state, float moveTime) {
    body.SetVelocity(velocity);
    body.InsertState(state);
    body.ClashMovePos(moveTime);
}

/// The response to something fixed, where `bounce(speed along the normal)` gives the new speed along it.
template <class Bounce>
bool OffFixed(CVMotion* body, tagVector3 const* contact, tagVector3 push, float back, float moveTime, Bounce bounce) {
    if (!body || !contact) return false;
    body->m_vClashNormal = NormalTo(body->Pos(), *contact, body->BackMovePos(), *contact);
    tagVector3 const normal = -body->m_vClashNormal;
    BackOff(*body, normal, back);
    float const speed = body->m_vVelocity & normal;
    Finish(*body, body->m_vVelocity + normal * (bounce(speed) - speed) + push, VMOTIONSTATE_FIXEDCLASH, moveTime);
    return true;
}

/// That between two moving bodies. The new speeds come from `exchange(own speed, other's speed, own, other)`.
template <class Exchange>
bool OffEachOther(CVMotion* a, CVMotion* b, float back, float moveTimeA, float moveTimeB, Exchange exchange) {
    if (!a || !b) return false;
    tagVector3 const normal = NormalTo(a->Pos(), b->Pos(), a->BackMovePos(), b->BackMovePos());
    a->m_vClashNormal = normal;
    b->m_vClashNormal = -normal;
    BackOff(*a, -normal, back / 2);
    BackOff(*b, normal, back / 2);
    float const speedA = a->m_vVelocity & normal;
    float const speedB = b->m_vVelocity & normal;
    tagVector3 const velocityA = a->m_vVelocity + normal * (exchange(speedA, speedB, *a, *b) - speedA);
    tagVector3 const velocityB = b->m_vVelocity + normal * (exchange(speedB, speedA, *b, *a) - speedB);
    Finish(*a, velocityA, VMOTIONSTATE_UNFIXEDCLASH, moveTimeA);
    Finish(*b, velocityB, VMOTIONSTATE_UNFIXEDCLASH, moveTimeB);
    return true;
}

/// 2c′ − c, with c′ = (M − em)c / (M + m).
auto ByMass(CVMotion const* body, float elasticity, float mass) {
    return [=](float speed) {
        float const e = (body->m_fElasticity + elasticity) / 2;
        return 2 * ((body->m_fMass - e * mass) * speed / (body->m_fMass + mass)) - speed;
    };
}

float Mirrored(float speed) { return -speed; }

/// The speed of `a` after an impact with restitution e: ((A − eB)a + (1 + e)Bb) / (A + B).
float ExchangeByMass(float speed, float otherSpeed, CVMotion const& body, CVMotion const& other) {
    float const e = (body.m_fElasticity + other.m_fElasticity) / 2;
    return ((body.m_fMass - e * other.m_fMass) * speed + (1 + e) * other.m_fMass * otherSpeed) /
           (body.m_fMass + other.m_fMass);
}

float Swapped(float /*speed*/, float otherSpeed, CVMotion const&, CVMotion const&) { return otherSpeed; }

}  // namespace

bool CVMotionClash::FixedMashClash(CVMotion* body, tagVector3* contact, float elasticity, float mass, float back,
                                   float moveTime) {
    return OffFixed(body, contact, {}, back, moveTime, ByMass(body, elasticity, mass));
}

bool CVMotionClash::FixedClash(CVMotion* body, tagVector3* contact, float, float, float back, float moveTime) {
    return OffFixed(body, contact, {}, back, moveTime, Mirrored);
}

bool CVMotionClash::FixedMashRangeClash(CVMotion* body, CVMotion* other, tagVector3* contact, float back,
                                        float moveTime) {
    return other && OffFixed(body, contact, other->m_vVelocity, back, moveTime,
                             ByMass(body, other->m_fElasticity, other->m_fMass));
}

bool CVMotionClash::FixedRangeClash(CVMotion* body, CVMotion* other, tagVector3* contact, float back, float moveTime) {
    return other && OffFixed(body, contact, other->m_vVelocity, back, moveTime, Mirrored);
}

bool CVMotionClash::UnFixedMashClash(CVMotion* a, CVMotion* b, float back, float moveTimeA, float moveTimeB) {
    return OffEachOther(a, b, back, moveTimeA, moveTimeB, ExchangeByMass);
}

bool CVMotionClash::UnFixedClash(CVMotion* a, CVMotion* b, float back, float moveTimeA, float moveTimeB) {
    return OffEachOther(a, b, back, moveTimeA, moveTimeB, Swapped);
}
