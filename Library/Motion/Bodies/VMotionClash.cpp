// The body operations: each finds a contact, and then has the body answer it or remember it.
#include "Library/Motion/Bodies/VMotionClash.h"

#include <type_traits>

#include "Library/Base/LRTB.h"
#include "Library/Motion/Bodies/VMotionArea.h"
#include "Library/Motion/Bodies/VMotionPoly.h"
#include "Library/Motion/Bodies/VMotionVecArcs.h"

namespace {

/// A contact, as the tests give it.
struct Hit {
    // 0 without a contact; then the other two fields are not to be used. Otherwise the sides or
    // the number of edges, depending on the test.
    int result = 0;
    tagVector3 move;
    tagVector3 contact;
};

/// Calls a test that looks at the whole step.
template <class... Outline>
Hit SweepTest(int test(tagVector3&, tagVector3&, tagVector3, tagVector3, tagVector3, float, tagVector3, Outline...),
              CVMotion const& body, std::type_identity_t<Outline>... outline) {
    // `Outline` is deduced from the signature of the test alone, which also picks the right
    // overload of `IsAreaClash`. The outline arguments then merely convert to those types.
    Hit hit;
    hit.result = test(hit.move, hit.contact, body.FrontMovePos(), body.Pos(), body.PrevPos(), body.Radius(),
                      body.PosDirect(), outline...);
    return hit;
}

/// Calls a range test.
Hit RangeTest(decltype(CVMotionClash::IsAreaInRange) test, CVMotion const& body, tagVector3 tl, tagVector3 tr,
              tagVector3 bl, tagVector3 br) {
    Hit hit;
    hit.result =
        test(hit.move, hit.contact, body.Pos(), body.PrevPos(), body.Radius(), body.PosDirect(), tl, tr, bl, br);
    return hit;
}

Hit HitOf(CVMotion const& body, CVMotionVec const& quad) {
    // The Action byte names the solid sides, so a quad can be passed through from some sides and
    // still stop a body at others.
    return SweepTest(CVMotionClash::IsAreaClash, body, quad.m_vTL, quad.m_vTR, quad.m_vBL, quad.m_vBR, quad.Action());
}

Hit HitOf(CVMotion const& body, CVMotionArea const& area) {
    return SweepTest(CVMotionClash::IsAreaClash, body, area.AreaTL(), area.AreaTR(), area.AreaBL(), area.AreaBR(),
                     area.Action());
}

Hit HitOf(CVMotion const& body, CVMotionPoly const& poly) {
    return SweepTest(CVMotionClash::IsPolyClash, body, poly.m_pVertex.get(), poly.m_nVertex);
}

bool Approaches(CVMotion const& body, tagVector3 middle) {
    // Strictly nearer: from 10 away to 8 counts, but a body that stayed at 8 does not approach.
    return body.Pos().Distance(middle) < body.PrevPos().Distance(middle);
}

Hit OutRangeHitOf(CVMotion const& body, CVMotionArea const& area) {
    // A body that is already on its way out, or that didn't move, is left alone even while it
    // still overlaps the area.
    if (!Approaches(body, area.AreaC())) return {};
    return RangeTest(CVMotionClash::IsAreaOutRange, body, area.AreaTL(), area.AreaTR(), area.AreaBL(), area.AreaBR());
}

/// Sets the body back to the contact and lets it bounce. Returns whether it did.
bool Answer(CVMotion& body, Hit hit, float elasticity, float mass) {
    if (!hit.result) return false;
    // Only the position goes back. The previous one stays, so that later tests still see where the
    // step began.
    body.AddPos(hit.move, false);
    // Both zeros matter: `hit.move` has already backed the body off, and without a contact time
    // there is no rest of the step to fly on.
    return CVMotionClash::pFixedClash(&body, &hit.contact, elasticity, mass, 0, 0);
}

int Answer(CVMotion& body, CVMotion& obstacle, Hit hit) {
    // Such an obstacle is handed over whole, because the range response also needs its velocity
    // and not just its elasticity and mass.
    if (!obstacle.IsAndEvent(VMOTIONEVENT_CLASHRANGE)) {
        return Answer(body, hit, obstacle.m_fElasticity, obstacle.m_fMass) ? hit.result : 0;
    }
    if (!hit.result) return 0;
    body.AddPos(hit.move, false);
    // A response that refuses turns the contact into 0, although the body has been moved back by
    // then.
    return CVMotionClash::pFixedRangeClash(&body, &obstacle, &hit.contact, 0, 0) ? hit.result : 0;
}

/// Remembers the contact if it is the nearest so far.
int Record(CVMotion& body, CVMotion& obstacle, Hit const& hit) {
    if (!hit.result) return 0;
    tagVector3 const from = body.PrevPos();
    // Without the state bit `m_vClashPos` is left over from earlier, so the first contact is taken
    // unseen. After that only a strictly nearer one replaces it: with 5 recorded, one at 3 wins
    // (25 > 9), while another at 5 loses to the first.
    if (!body.IsAndState(VMOTIONSTATE_CLASHPOINT) ||
        from.DistanceSquared(body.m_vClashPos) > from.DistanceSquared(hit.contact)) {
        body.m_vClashPos = hit.contact;
        body.m_vClashVec = hit.move;
        body.SetClashMotion(&obstacle);
    }
    body.InsertState(VMOTIONSTATE_CLASHPOINT);
    // Reports the hit even when a nearer contact was kept, so a result other than 0 doesn't mean
    // that this obstacle is the one remembered.
    return hit.result;
}

// The null checks come first, as the flags are read through the pointers.
bool CanClash(CVMotion const* a, CVMotion const* b) { return a && b && !a->IsNoClash() && !b->IsNoClash(); }

/// Whether a body has recorded a contact that is no farther away than this one.
bool HasNearerClash(CVMotion const& body, tagVector3 contact) {
    // A tie goes to the recorded contact: with both at distance 4, 16 >= 16 holds and the circle
    // is passed over.
    return body.IsAndState(VMOTIONSTATE_CLASHPOINT) &&
           body.PrevPos().DistanceSquared(contact) >= body.PrevPos().DistanceSquared(body.m_vClashPos);
}

/// A moving circle and a fixed one.
int MeetFixed(CVMotion& body, CVMotion& fixed) {
    // Both tests share one signature, so the switch only chooses the function. The line version
    // also finds a circle that was crossed within the step.
    auto* const test =
        CVMotionClash::m_bBack_Arc_Clash ? CVMotionClash::IsArcFixedClashLine : CVMotionClash::IsArcFixedClash;
    Hit hit;
    float time = 0;
    if (!test(hit.move, hit.contact, time, &body, fixed.Pos(), fixed.Radius())) return 0;
    // Asked before anything is moved or linked, so a contact that loses to a recorded one leaves
    // both bodies as the test left them.
    if (HasNearerClash(body, hit.contact)) return 0;
    body.AddPos(hit.move, false);
    // The partners are set before the response runs and stay set whatever it returns.
    body.SetClashMotion(&fixed);
    fixed.SetClashMotion(&body);
    // The response gets the other circle's centre as its contact: for touching circles it lies in
    // the same direction as the point where they touch. `time` lets the body spend what was left
    // of its step after the touch.
    return CVMotionClash::pFixedClash(&body, fixed.PosPtr(), fixed.m_fElasticity, fixed.m_fMass, 0, time);
}

int MeetMoving(CVMotion& a, CVMotion& b) {
    auto* const test =
        CVMotionClash::m_bBack_Arc_Clash ? CVMotionClash::IsArcUnFixedClashLine : CVMotionClash::IsArcUnFixedClash;
    tagVector3 moveA;
    tagVector3 moveB;
    tagVector3 contact;
    float timeA = 0;
    float timeB = 0;
    if (!test(moveA, moveB, contact, timeA, timeB, &a, &b)) return 0;
    // A nearer contact recorded by either body is enough to call off the meeting for both.
    if (HasNearerClash(a, contact) || HasNearerClash(b, contact)) return 0;
    a.AddPos(moveA, false);
    b.AddPos(moveB, false);
    a.SetClashMotion(&b);
    b.SetClashMotion(&a);
    // Each body has its own time, since each flies on by itself from where they touched.
    return CVMotionClash::pUnFixedClash(&a, &b, 0, timeA, timeB);
}

/// Whether two circles are surely too far apart to touch: what the tests find for most pairs, at a fraction of the
/// cost.
bool AreFarApart(CVMotion const& a, CVMotion const& b) {
    constexpr float kRounding = 1.0001f;
    float const reach = a.Radius() + b.Radius();
    // Squares spare the root. The slack leaves borderline pairs to the exact tests: radii 3 and 2
    // give a reach of 5, so only a squared distance above 25.0025 is dismissed.
    return a.Pos().DistanceSquared(b.Pos()) > reach * reach * kRounding;
}

}  // namespace

int CVMotionClash::Clash(CVMotion* body, CVMotion* other) {
    if (!CanClash(body, other)) return 0;
    // Only the type of `other` decides; `body` is treated as a circle whatever it is. The casts
    // rely on the type bits, so a body must carry the type of its real class.
    int const type = other->Type();
    if (type & VMOTIONTYPE_AREA) return AreaClash(body, static_cast<CVMotionArea*>(other));
    if (type & VMOTIONTYPE_VEC) return VecClash(body, static_cast<CVMotionVec*>(other));
    if (type & VMOTIONTYPE_POLY) return PolyClash(body, static_cast<CVMotionPoly*>(other));
    if (type & VMOTIONTYPE_VECARCS) return AreaArcsClash(body, static_cast<CVMotionVecArcs*>(other));
    // `ArcClash` knows no sides, so a hit is reported as all of them.
    return ArcClash(body, other) ? LRTB_ALL : 0;
}

int CVMotionClash::ArcClash(CVMotion* a, CVMotion* b) {
    // The cheap distance check comes before the flags because it settles most pairs. It looks only
    // at where the step ended, so it must be skipped when ways are tested too: two fast circles
    // may have crossed and be far apart again.
    if (!a || !b || (!m_bBack_Arc_Clash && AreFarApart(*a, *b)) || !CanClash(a, b)) return 0;
    if (a->IsUnFixed()) return b->IsUnFixed() ? MeetMoving(*a, *b) : MeetFixed(*a, *b);
    // The moving circle always goes first, hence the swapped arguments. Two fixed ones never meet.
    return b->IsUnFixed() ? MeetFixed(*b, *a) : 0;
}

int CVMotionClash::AreaArcsClash(CVMotion* body, CVMotionVecArcs* quad) {
    if (!CanClash(body, quad)) return 0;
    CVMotion* member = nullptr;
    // `GetVMotionArcs` hands out member `i` and ends the loop by returning false. The first member
    // that is hit wins, so their order matters when a body touches two at once.
    for (int i = 0; quad->GetVMotionArcs(i, member); ++i) {
        if (int const result = Clash(body, member)) return result;
    }
    return VecClash(body, quad);
}

int CVMotionClash::VecClash(CVMotion* body, CVMotionVec* quad) {
    return CanClash(body, quad) ? VecLineClash(body, quad) : 0;
}
int CVMotionClash::IsVecClash(CVMotion* body, CVMotionVec* quad) {
    return CanClash(body, quad) ? IsVecLineClash(body, quad) : 0;
}
int CVMotionClash::PolyClash(CVMotion* body, CVMotionPoly* poly) {
    return CanClash(body, poly) ? PolyLineClash(body, poly) : 0;
}
int CVMotionClash::AreaClash(CVMotion* body, CVMotionArea* area) {
    if (!CanClash(body, area)) return 0;
    return m_bAreaOutRange_Clash ? AreaOutRangeClash(body, area) : AreaLineClash(body, area);
}
int CVMotionClash::IsAreaClash(CVMotion* body, CVMotionArea* area) {
    if (!CanClash(body, area)) return 0;
    return m_bAreaOutRange_Clash ? IsAreaOutRangeClash(body, area) : IsAreaLineClash(body, area);
}
int CVMotionClash::AreaClash(CVMotion* body, tagVector4 rect, float elasticity, float mass) {
    tagVector3 const tl = rect.TL3();
    tagVector3 const tr = rect.TR3();
    tagVector3 const bl = rect.BL3();
    tagVector3 const br = rect.BR3();
    // The bounds have no body of their own, so elasticity and mass come from the caller.
    return m_bAreaInRange_Clash ? AreaInRangeClash(body, tl, tr, bl, br, elasticity, mass)
                                : AreaLineClash(body, tl, tr, bl, br, elasticity, mass);
}

int CVMotionClash::VecLineClash(CVMotion* body, CVMotionVec* quad) {
    // The null check is repeated because this can be called directly, without `CanClash` before
    // it.
    return body && quad ? Answer(*body, *quad, HitOf(*body, *quad)) : 0;
}
int CVMotionClash::PolyLineClash(CVMotion* body, CVMotionPoly* poly) {
    return body && poly ? Answer(*body, *poly, HitOf(*body, *poly)) : 0;
}
int CVMotionClash::AreaLineClash(CVMotion* body, CVMotionArea* area) {
    return body && area ? Answer(*body, *area, HitOf(*body, *area)) : 0;
}
int CVMotionClash::AreaOutRangeClash(CVMotion* body, CVMotionArea* area) {
    // The `&&` reduces the sides to 1. Elasticity and mass are passed on directly, so
    // VMOTIONEVENT_CLASHRANGE has no effect on this path.
    return body && area && Answer(*body, OutRangeHitOf(*body, *area), area->m_fElasticity, area->m_fMass);
}
int CVMotionClash::IsVecLineClash(CVMotion* body, CVMotionVec* quad) {
    return body && quad ? Record(*body, *quad, HitOf(*body, *quad)) : 0;
}
int CVMotionClash::IsPolyLineClash(CVMotion* body, CVMotionPoly* poly) {
    return body && poly ? Record(*body, *poly, HitOf(*body, *poly)) : 0;
}
int CVMotionClash::IsAreaLineClash(CVMotion* body, CVMotionArea* area) {
    return body && area ? Record(*body, *area, HitOf(*body, *area)) : 0;
}
int CVMotionClash::IsAreaOutRangeClash(CVMotion* body, CVMotionArea* area) {
    // Unlike `AreaOutRangeClash`, this passes on the result of the test itself.
    return body && area ? Record(*body, *area, OutRangeHitOf(*body, *area)) : 0;
}

int CVMotionClash::AreaInRangeClash(CVMotion* body, tagVector3 tl, tagVector3 tr, tagVector3 bl, tagVector3 br,
                                    float elasticity, float mass) {
    return body && Answer(*body, RangeTest(IsAreaInRange, *body, tl, tr, bl, br), elasticity, mass);
}

int CVMotionClash::AreaLineClash(CVMotion* body, tagVector3 tl, tagVector3 tr, tagVector3 bl, tagVector3 br,
                                 float elasticity, float mass) {
    // Two opposite corners are enough for the middle, as the rectangle is upright.
    tagVector3 const middle = tagVector4(tl.x, tl.y, br.x, br.y).CenterLRTB();
    if (!body || !Approaches(*body, middle)) return 0;
    // There is no obstacle here whose Action byte could open a side, so all four are solid.
    Hit const hit = SweepTest(IsAreaClash, *body, tl, tr, bl, br, LRTB_ALL);
    return Answer(*body, hit, elasticity, mass) ? hit.result : 0;
}
