// Fingers on a physics world, and the points where its bodies touch.

#include "Library/Physics/Box2D.h"

namespace {

/// Finds the first dynamic body at a point.
class QueryCallback : public b2QueryCallback {
public:
    // The caller reads `m_pFixture` after the query; it stays null when no fixture qualified.
    explicit QueryCallback(b2Vec2 const& point) : m_tPoint(point) {}

    // The world reports fixtures by their bounding boxes, so `TestPoint` has to check the real
    // shape. Answering true asks for the next fixture, false ends the query.
    bool ReportFixture(b2Fixture* fixture) override {
        if (fixture->GetBody()->GetType() != b2_dynamicBody || !fixture->TestPoint(m_tPoint)) return true;
        m_pFixture = fixture;
        return false;
    }

    b2Vec2 m_tPoint;
    b2Fixture* m_pFixture = nullptr;
};

}  // namespace

// Reads `m_tMouseWorld`, so callers set that first. The searched box reaches 0.001 to each side,
// since the query wants an area; the exact test is still made at the point itself.
b2Body* CBox2D::PickBody() const {
    if (!m_pWorld || !m_tMouseWorld.IsValid()) return nullptr;
    b2Vec2 const reach(0.001f, 0.001f);
    QueryCallback query(m_tMouseWorld);
    m_pWorld->QueryAABB(&query, {m_tMouseWorld - reach, m_tMouseWorld + reach});
    return query.m_pFixture ? query.m_pFixture->GetBody() : nullptr;
}

// The body is stored before the message goes out, so that the receiver can clear it. True
// therefore means that a body was hit, not that `m_pTouchBody` is still set.
bool CBox2D::Touch(CFPoint point) {
    m_tMouseWorld = ToMetres(point);
    m_pTouchBody = PickBody();
    if (!m_pTouchBody) return false;
    SendMessage(m_pTouchBody, BOXMESSAGE_TOUCH, 0);
    return true;
}

bool CBox2D::IsDragged() const {
    constexpr unsigned kDragged = BOXTOUCH_DOWN | BOXTOUCH_DRAG;
    return m_pTouchBody && (m_nTouchState & kDragged) == kDragged;
}

bool CBox2D::TouchDown(CFPoint point, bool drag) {
    if (IsBusy()) return false;
    // The up of the last touch may never have come.
    if (IsDragged()) Simulate(m_pTouchBody, true);
    // Reset before the pick, so that a touch that hits nothing leaves no drag behind.
    m_nTouchState = 0;
    if (!Touch(point)) return false;
    m_cTouchPos = point;
    // The answer to the message may have removed the body.
    if (!m_pTouchBody) return true;
    m_nTouchState = BOXTOUCH_DOWN;
    if (drag) {
        m_nTouchState |= BOXTOUCH_DRAG;
        Simulate(m_pTouchBody, false);
        MoveEndVector(FindBoxs(m_pTouchBody, nullptr));
    }
    return true;
}

bool CBox2D::TouchMove(CFPoint point) {
    if (!IsDragged() || IsBusy()) return false;
    DragTo(point);
    m_nTouchState |= BOXTOUCH_MOVE;
    return true;
}

// Moves by the way since the last point, so the body keeps its offset from the finger: from (100,
// 50) to (103, 48) it is shifted by (3, -2).
void CBox2D::DragTo(CFPoint point) {
    Simulate(m_pTouchBody, false);
    MoveToBody(m_pTouchBody, point - m_cTouchPos, false);
    m_cTouchPos = point;
}

// Ends a drag, or else picks anew at the point of the up, whatever the down had hit.
bool CBox2D::TouchUp(CFPoint point) {
    if (IsBusy()) return false;
    if (IsDragged()) {
        DragTo(point);
        Simulate(m_pTouchBody, true);
        // Without BOXTOUCH_DRAG, so that `IsDragged` is false from here on.
        m_nTouchState = BOXTOUCH_DOWN | BOXTOUCH_UP;
        m_pTouchBody = nullptr;
        return true;
    }
    m_nTouchState = 0;
    if (!Touch(point)) return false;
    m_cTouchPos = point;
    if (m_pTouchBody) m_nTouchState = BOXTOUCH_UP;
    return true;
}

// `m_nTouchState` may keep its drag flags: `IsDragged` asks for the body first.
void CBox2D::ClearTouch() {
    m_pTouchBody = nullptr;
    ReleaseJoint();
}

bool CBox2D::TouchJoinDown(CFPoint point) {
    // Without them, which are its customary values, the joint wouldn't pull at all.
    constexpr float kHertz = 5;
    constexpr float kDampingRatio = 0.7f;
    constexpr float kForcePerMass = 1000;
    m_tMouseWorld = ToMetres(point);
    // A joint that exists is kept, and its target changes only in `TouchJoinMove`.
    if (m_pMouseJoint) return true;
    b2Body* const body = PickBody();
    if (!IsChangeable(body)) return false;
    b2MouseJointDef definition;
    definition.bodyA = m_pGroundBody;
    definition.bodyB = body;
    definition.target = m_tMouseWorld;
    // Scaled by mass, so that light and heavy bodies follow alike: 2 kg may be pulled with 2000 N,
    // 5 kg with 5000 N.
    definition.maxForce = kForcePerMass * body->GetMass();
    b2LinearStiffness(definition.stiffness, definition.damping, kHertz, kDampingRatio, m_pGroundBody, body);
    m_pMouseJoint = static_cast<b2MouseJoint*>(m_pWorld->CreateJoint(&definition));
    // Creating a joint doesn't wake a body, and a sleeping one wouldn't follow.
    body->SetAwake(true);
    SendMessage(body, BOXMESSAGE_TOUCH, 0);
    return true;
}

bool CBox2D::TouchJoinMove(CFPoint point) {
    m_tMouseWorld = ToMetres(point);
    if (!m_pMouseJoint || !m_tMouseWorld.IsValid()) return false;
    m_pMouseJoint->SetTarget(m_tMouseWorld);
    return true;
}

bool CBox2D::TouchJoinUp(CFPoint /*point*/) {
    // Noted before the release, which may clear the pointer.
    bool const isPulled = m_pMouseJoint != nullptr;
    ReleaseJoint();
    return isPulled;
}

// A locked world, one in the middle of a step, can't destroy joints. The joint then stays and
// `m_bJointOver` marks it as due.
void CBox2D::ReleaseJoint() {
    if (!m_pMouseJoint) return;
    m_bJointOver = m_pWorld->IsLocked();
    if (m_bJointOver) return;
    m_pWorld->DestroyJoint(m_pMouseJoint);
    m_pMouseJoint = nullptr;
}

// Called by the world within its step, so what the messages set off meets a locked world.
void CBox2D::PreSolve(b2Contact* contact, b2Manifold const* old) {
    b2Manifold const& manifold = *contact->GetManifold();
    if (manifold.pointCount == 0) return;
    b2Fixture* const fixtureA = contact->GetFixtureA();
    b2Fixture* const fixtureB = contact->GetFixtureB();
    b2Body* const bodyA = fixtureA->GetBody();
    b2Body* const bodyB = fixtureB->GetBody();
    b2PointState before[b2_maxManifoldPoints];
    b2PointState now[b2_maxManifoldPoints];
    // `now` tells for each point whether it is new or was there in the old manifold.
    b2GetPointStates(before, now, old, &manifold);
    b2WorldManifold world;
    contact->GetWorldManifold(&world);
    // Once the buffer is full, further points are neither stored nor reported. Each stored point
    // sends its own message, so a box lying flat on two points sends two.
    for (int i = 0; i < manifold.pointCount && m_nPointCount < kMaxContactPoints; ++i) {
        m_tPoints[m_nPointCount++] = {fixtureA, fixtureB, world.normal, world.points[i], now[i]};
        bool const movesA = bodyA->GetType() == b2_dynamicBody;
        bool const movesB = bodyB->GetType() == b2_dynamicBody;
        if (movesA && movesB) {
            SendMessage(bodyA, bodyB, BOXMESSAGE_CONTACT, BOXCONTACT_BOTH);
        } else {
            if (movesA) SendMessage(bodyA, BOXMESSAGE_CONTACT, BOXCONTACT_ONE);
            if (movesB) SendMessage(bodyB, BOXMESSAGE_CONTACT, BOXCONTACT_ONE);
        }
    }
}
