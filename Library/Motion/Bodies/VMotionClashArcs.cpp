// The tests of moving circles against each other.
#include <algorithm>

#include "Library/Motion/Bodies/VMotion.h"
#include "Library/Motion/Bodies/VMotionClash.h"

namespace {

/// Puts both centres one radius short of the place `at` where they met, on their own sides of it. `ahead` tells of a
/// body that it was in front of the other, and so is pushed on instead of back.
void PartAt(tagVector3 at, tagVector3& move, CVMotion const& body, bool ahead = false) {
    tagVector3 const way = body.PosDirect() * body.Radius();
    // The move counts from where the body is now. With `at` (100, 0), radius 10, direction (1, 0)
    // and the body at (105, 0), it is (-15, 0), or (5, 0) for a body that was ahead.
    move = (ahead ? at + way : at - way) - body.Pos();
}

// Takes the moves as arguments because they haven't been applied to the bodies yet when the
// contact is worked out.
tagVector3 MiddleAfter(CVMotion const& body1, tagVector3 move1, CVMotion const& body2, tagVector3 move2) {
    return (body1.Pos() + move1).Center(body2.Pos() + move2);
}

/// A body that was pushed against its velocity seems to come from the future: for it no time has passed.
float WithinStep(CVMotion const& body, float time) { return std::max(0.0f, std::min(time, body.m_fTime)); }

}  // namespace

// On true the body itself is untouched: the caller gets the move, the contact and the time. On
// false the contact and time aren't written, but the body may have been pushed out of the circle
// already.
bool CVMotionClash::IsArcFixedClash(tagVector3& move, tagVector3& contact, float& time, CVMotion* body,
                                    tagVector3 center, float radius) {
    if (!body) return false;
    float const distance = body->Pos().Distance(center);
    float const overlap = body->Radius() + radius - distance;
    // Mere touching, with an overlap of 0, is no clash; the negated form also turns away NaN.
    if (!(overlap > 0)) return false;
    // Only a body that came nearer to the centre during the step bounces. One that still overlaps
    // while leaving would otherwise be turned back into the circle.
    if (distance < body->PrevPos().Distance(center)) {
        tagVector3 const direct = body->PosDirect();
        // A body of radius 10 that came from (30, 0) to (15, 0), against a circle of radius 10 at
        // the origin, overlaps by 5. It goes back to (20, 0), and the contact is (10, 0).
        move = -direct * overlap;
        tagVector3 const corrected = body->Pos() + move;
        time = WithinStep(*body, body->MotionTime(corrected, body->Pos()));
        contact = corrected + direct * body->Radius();
        return true;
    }
    if (m_bArc_Clash) {
        // Here the push runs straight out from the centre, not back along the way, and is applied
        // at once. The result stays false, so that the caller sees no clash to answer.
        move = (body->Pos() - center).Unit() * overlap;
        body->AddPos(move, false);
    }
    return false;
}

bool CVMotionClash::IsArcFixedClashLine(tagVector3& move, tagVector3& contact, float& time, CVMotion* body,
                                        tagVector3 center, float radius) {
    if (!body) return false;
    // The overlap test sees only the end of the step. A body fast enough to have passed the circle
    // by then is left to the test of its way below.
    if (IsArcFixedClash(move, contact, time, body, center, radius)) return true;
    // Read only now, since the test above can shift the body even when it returns false.
    tagVector3 const front = body->FrontPos();
    if (!tagVector3::ArcToLine(body->PrevPos(), front, center, radius, contact)) return false;
    // `ArcToLine` gives the place where the front has to stop. The centre makes the same move, and
    // `contact` is then worked out anew from the corrected centre.
    move = contact - front;
    tagVector3 const corrected = body->Pos() + move;
    time = body->MotionTime(corrected, body->Pos());
    contact = corrected + body->PosDirect() * body->Radius();
    return true;
}

bool CVMotionClash::IsArcUnFixedClash(tagVector3& move1, tagVector3& move2, tagVector3& contact, float& time1,
                                      float& time2, CVMotion* body1, CVMotion* body2) {
    if (!body1 || !body2) return false;
    float const distance = body1->Pos().Distance(body2->Pos());
    float const overlap = body1->Radius() + body2->Radius() - distance;
    if (!(overlap > 0)) return false;
    // What counts is whether the gap between the two shrank, so a body that stands still can be
    // hit by one that comes up to it.
    if (distance < body1->PrevPos().Distance(body2->PrevPos())) {
        // Each takes half of the overlap, back along its own way: with radii of 10 and centres 16
        // apart, the overlap is 4 and each goes back 2.
        move1 = -body1->PosDirect() * (overlap / 2);
        move2 = -body2->PosDirect() * (overlap / 2);
        time1 = body1->PrevMotionTime(body1->Pos() + move1, body1->Pos());
        time2 = body2->PrevMotionTime(body2->Pos() + move2, body2->Pos());
        // Both bodies get one common time, the smaller of the two, held between 0 and the step of
        // the first body.
        time1 = time2 = WithinStep(*body1, std::min(time1, time2));
        contact = MiddleAfter(*body1, move1, *body2, move2);
        return true;
    }
    if (m_bArc_Clash) {
        // Centres at x = 0 and x = 16 with radii of 10 go to -2 and 18, so they just touch. As
        // with a fixed circle, the bodies are moved here and false is returned.
        move1 = (body1->Pos() - body2->Pos()).Unit() * (overlap / 2);
        move2 = -move1;
        body1->AddPos(move1, false);
        body2->AddPos(move2, false);
    }
    return false;
}

// Looks for the place where the ways of the two bodies meet and sets both bodies against it.
// Wherever that gives no meeting within the step, the plain overlap test decides.
bool CVMotionClash::IsArcUnFixedClashLine(tagVector3& move1, tagVector3& move2, tagVector3& contact, float& time1,
                                          float& time2, CVMotion* body1, CVMotion* body2) {
    if (!body1 || !body2) return false;
    auto const withoutWays = [&] { return IsArcUnFixedClash(move1, move2, contact, time1, time2, body1, body2); };
    // Fills in all results for a meeting at `at`. `rest` is the part of the step that remains
    // after it, and both bodies get the same.
    auto const partAt = [&](tagVector3 at, bool ahead1, bool ahead2, float rest) {
        PartAt(at, move1, *body1, ahead1);
        PartAt(at, move2, *body2, ahead2);
        time1 = time2 = rest;
        contact = MiddleAfter(*body1, move1, *body2, move2);
        return true;
    };

    tagVector2 crossing;
    int const ways = tagVector2::IntersectionMatrix(crossing, body1->PrevPos().ToVector2(), body1->Pos().ToVector2(),
                                                    body2->PrevPos().ToVector2(), body2->Pos().ToVector2());
    if (ways < tagVector2::CROSSING_POINT) return withoutWays();
    if (ways == tagVector2::CROSSING_POINT) {
        // They meet when one is there while the other is no more than its radius away.
        tagVector3 const at(crossing.x, crossing.y);
        float const arrival1 = body1->PrevMotionTime(at);
        float const arrival2 = body2->PrevMotionTime(at);
        // Crossing ways aren't enough, as the bodies may pass the place at different times. With
        // arrivals at 0.2 and 0.5 they are 0.3 apart, which is a clash if the first body needs 0.4
        // to cover its own radius.
        float const apart = std::max(arrival1, arrival2) - std::min(arrival1, arrival2);
        if (apart <= body1->MotionTime(body1->Radius())) {
            return partAt(at, /*ahead1=*/false, /*ahead2=*/false, body1->m_fTime - arrival2);
        }
        if (apart <= body2->MotionTime(body2->Radius())) {
            return partAt(at, /*ahead1=*/false, /*ahead2=*/false, body1->m_fTime - arrival1);
        }
        return withoutWays();
    }

    float const time = ClashTime(body1, body2);
    // A time of 0 is how `ClashTime` says that there is no meeting; one beyond the step is left to
    // a later step.
    if (!(time > 0 && time <= body1->m_fTime)) return withoutWays();
    tagVector3 const at = body1->MotionPos(body1->PrevPos(), time);
    bool const sameWay = SameDirect(body1, body2);
    // The body that started farther from the meeting place is the one behind. If both go right
    // from x = 0 and x = 10 and meet at 30, the first is behind and stops short, while the second
    // is pushed on. In opposite directions neither is ahead and both go back.
    bool const isFirstBehind = body1->PrevPos().DistanceSquared(at) > body2->PrevPos().DistanceSquared(at);
    return partAt(at, sameWay && !isFirstBehind, sameWay && isFirstBehind, body1->m_fTime - time);
}

float CVMotionClash::ClashTime(CVMotion const* body1, CVMotion const* body2) {
    if (!body1 || !body2) return 0;
    tagVector3 const& a1 = body1->m_vPrevAccelerate;
    tagVector3 const& a2 = body2->m_vPrevAccelerate;
    // Only the axes on which both accelerate count.
    auto const relative = [](float a, float b) { return a != 0 && b != 0 ? a - b : 0; };
    tagVector3 const acceleration(relative(a1.x, a2.x), relative(a1.y, a2.y), relative(a1.z, a2.z));
    // Without a common axis of acceleration the formula would leave out an acceleration that one
    // body does have, so no time is given. Two bodies without any acceleration pass.
    if (acceleration.IsClear() && (a1.IsNonClear() || a2.IsNonClear())) return 0;
    // Seen from the second body, the first moves alone with the difference of the velocities, so
    // the time to reach the second's starting place is the time of the meeting.
    return CVMotion::MotionTime(body1->PrevPos(), body2->PrevPos(), body1->m_vPrevVelocity - body2->m_vPrevVelocity,
                                acceleration);
}

bool CVMotionClash::IsArcAreaClash(CVMotion const* body, tagVector3 tl, tagVector3 tr, tagVector3 bl, tagVector3 br) {
    if (!body) return false;
    tagVector4 const rect(tl.x, tl.y, br.x, br.y);
    tagVector3 const middle = rect.CenterLRTB();
    // A body that didn't come nearer to the middle is let go, even if it overlaps the rectangle.
    if (body->Pos().Distance(middle) >= body->PrevPos().Distance(middle)) return false;

    auto const [x, y, z] = body->Pos();
    float const r = body->Radius();
    // First the circle lies within the height and reaches over the width, then the other way
    // round. In a rectangle from (0, 0) to (100, 50), radius 10 at (105, 25) passes the first
    // test: 95 <= 100, and 15 to 35 lies within 0 to 50.
    if (rect.left <= x + r && rect.top <= y - r && rect.right >= x - r && rect.bottom >= y + r) return true;
    if (rect.left <= x - r && rect.top <= y + r && rect.right >= x + r && rect.bottom >= y - r) return true;
    // What remains is a circle that sticks out both ways, which hits if a corner is no farther off
    // than its radius.
    return std::min({body->Pos().Distance(tl), body->Pos().Distance(tr), body->Pos().Distance(bl),
                     body->Pos().Distance(br)}) <= r;
}

bool CVMotionClash::IsClashCheck(CVMotion const* body, tagVector3 p) {
    return body && body->PrevPos().Distance(p) > body->FrontPrevPos().Distance(p);
}

bool CVMotionClash::IsClashCheck(CVMotion const* body1, CVMotion const* body2) {
    return body1 && body2 && body1->PrevPos().Distance(body2->PrevPos()) > body1->Pos().Distance(body2->Pos());
}

bool CVMotionClash::IsClashCheckLine(CVMotion const* body1, CVMotion const* body2) {
    if (!body1 || !body2) return false;
    // A body that covers less than 1 in the step counts as standing, and only the approach of the
    // other one matters.
    if (body1->MoveVelocityTime().Length() < 1) return body2->ApproachPrev(body1->PrevPos());
    if (body2->MoveVelocityTime().Length() < 1) return body1->ApproachPrev(body2->PrevPos());
    // On the same way the second catches up unless the first is faster.
    if (body1->Position() == body2->Position()) return body1->VelocityLengthSquared() <= body2->VelocityLengthSquared();
    // Neither is standing, so the point halfway between their starts takes the place of a target,
    // and it's enough that one of them nears it.
    tagVector3 const middle = body1->PrevPos().Center(body2->PrevPos());
    return body1->ApproachPrev(middle) || body2->ApproachPrev(middle);
}

bool CVMotionClash::SameDirect(CVMotion const* body1, CVMotion const* body2) {
    return body1 && body2 && body1->PDirect() == body2->PDirect();
}

// A missing body gives 0, the same as two bodies with one common centre.
float CVMotionClash::DistanceMotion(CVMotion const* body1, CVMotion const* body2) {
    return body1 && body2 ? body1->Pos().Distance(body2->Pos()) : 0;
}
