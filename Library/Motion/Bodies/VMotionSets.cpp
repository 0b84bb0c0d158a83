/*
 * Applies the latest step of a changing angle or offset to lists of bodies. Each public function
 * takes the step from TDiff once, wraps it in a small function and runs that over the list, so all
 * bodies of a call share one step. Owning lists and views go through the same loops. Where balls
 * are given, each quad is changed first and then pushes out the balls it has come to cover.
 */
#include "Library/Motion/Bodies/VMotionSets.h"

#include "Library/Base/Geometry/Angle.h"

namespace {

template <class Body>
Body* Get(Body* body) {
    return body;
}
template <class Body>
Body* Get(lists::Owned<Body> const& body) {
    return body.get();
}

/// `apply(body, index)` to each of an owning list or a view of one.
template <class List, class Apply>
void ForEach(List* list, Apply apply) {
    for (int i = 0; list && i < list->TotalVector(); ++i) {
        // Empty entries are skipped but still use up an index, so the direction in which a quad
        // turns depends on its place in the list alone.
        if (auto* const body = Get((*list)[i].second)) apply(*body, i);
    }
}

/// The same to quads, each of which then pushes out the balls that lie inside it.
template <class Quads, class Balls, class Apply>
void ForEachAmong(Quads* quads, Balls* balls, Apply apply) {
    // Without a list of balls the quads are not changed either.
    if (!balls) return;
    ForEach(quads, [&](CVMotionVec& quad, int index) {
        apply(quad, index);
        ForEach(balls, [&](CVMotion& ball, int) {
            if (!quad.IsAreaIn(ball.Pos())) return;
            // The factor is negative for a ball within the quad's radius: distance 3 and radius 10
            // give 3 - 20 = -17.
            ball.AddPos(ball.Pos().Distance(quad.Pos()) - 2 * quad.Radius(), true);
        });
    });
}

/// Neighbours turn against each other.
auto TurnInTurn(CVMotion_Rotate const& rotate) {
    float const step = rotate.TDiff() * kDegreeToRadian;
    return [=](CVMotionVec& quad, int index) { quad.AddRotate(index % 2 == 0 ? -step : step); };
}

auto MoveBy(CVMotion_Move const& move) {
    tagVector3 const step = move.TDiff();
    return [=](CVMotion& body, int) { body.MoveAddPos(step); };
}

}  // namespace

// Unlike the other overloads, this one ignores the index and gives every quad the same sign.
void CVMotion_Rotate::RotateMotion(TOwnedBodies<CVMotionVec>* quads) {
    ForEach(quads, [step = TDiff() * kDegreeToRadian](CVMotionVec& quad, int) { quad.AddRotate(step); });
}
void CVMotion_Rotate::RotateMotion(TOwnedBodies<CVMotionVec>* quads, TOwnedBodies<CVMotion>* balls) {
    ForEachAmong(quads, balls, TurnInTurn(*this));
}
void CVMotion_Rotate::RotateMotion(TBodies<CVMotionVec>* quads) { ForEach(quads, TurnInTurn(*this)); }
void CVMotion_Rotate::RotateMotion(TBodies<CVMotionVec>* quads, TBodies<CVMotion>* balls) {
    ForEachAmong(quads, balls, TurnInTurn(*this));
}

void CVMotion_Move::MoveMotion(TOwnedBodies<CVMotion>* bodies) { ForEach(bodies, MoveBy(*this)); }
void CVMotion_Move::MoveMotion(TOwnedBodies<CVMotionArea>* areas) { ForEach(areas, MoveBy(*this)); }
void CVMotion_Move::MoveMotion(TOwnedBodies<CVMotionVec>* quads) { ForEach(quads, MoveBy(*this)); }
void CVMotion_Move::MoveMotion(TOwnedBodies<CVMotionVec>* quads, TOwnedBodies<CVMotion>* balls) {
    ForEachAmong(quads, balls, MoveBy(*this));
}
void CVMotion_Move::MoveMotion(TBodies<CVMotion>* bodies) { ForEach(bodies, MoveBy(*this)); }
void CVMotion_Move::MoveMotion(TBodies<CVMotionArea>* areas) { ForEach(areas, MoveBy(*this)); }
void CVMotion_Move::MoveMotion(TBodies<CVMotionVec>* quads) { ForEach(quads, MoveBy(*this)); }
void CVMotion_Move::MoveMotion(TBodies<CVMotionVec>* quads, TBodies<CVMotion>* balls) {
    ForEachAmong(quads, balls, MoveBy(*this));
}
