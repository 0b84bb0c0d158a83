/*
 * Runs a Box2D world from its creation to its clearing, and finds, moves and switches its bodies.
 * OnUpdate lets the records act first, then steps the bodies, and last releases a touch joint that
 * had to wait for the step to end. When Box2D destroys a body, the listener passes its fixture on
 * to BodyDestroyed, so that the pointers for walking and touching don't outlive it. Building,
 * clearing and stepping do nothing while a step is under way.
 */
#include "Library/Physics/Box2D.h"

void DestructionListener::SayGoodbye(b2Joint* joint) {
    if (!m_pBox2D) return;
    if (joint == m_pBox2D->m_pMouseJoint) {
        m_pBox2D->m_pMouseJoint = nullptr;
    } else {
        m_pBox2D->JointDestroyed(joint);
    }
}

void DestructionListener::SayGoodbye(b2Fixture* fixture) {
    if (!m_pBox2D || !fixture) return;
    // Box2D calls this while the body is still in the world's list, so BodyDestroyed can still
    // read its successor. The ground body has no fixture and isn't reported.
    m_pBox2D->BodyDestroyed(fixture->GetBody());
}

CBox2D::CBox2D() { InitBox2D(); }

CBox2D::~CBox2D() { FreeBox2D(); }

void CBox2D::InitBox2D() {
    if (IsBusy()) return;
    m_tSettings.ClearSettings();
    ClearBox2D();
    MakeWorld({0, 100});
    SetFlags(/*shapes=*/true, /*joints=*/true, /*boundingBoxes=*/false, /*pairs=*/false, /*centersOfMass=*/false);
}

void CBox2D::MakeWorld(CFPoint gravity) {
    m_pWorld = std::make_unique<b2World>(b2Vec2(gravity.x, gravity.y));
    // ClearBox2D cuts this link, so each new world has to restore it.
    m_cDestructionListener.m_pBox2D = this;
    m_pWorld->SetDestructionListener(&m_cDestructionListener);
    m_pWorld->SetContactListener(this);
    m_pWorld->SetDebugDraw(&m_cDebugDraw);
    b2BodyDef const ground;
    m_pGroundBody = m_pWorld->CreateBody(&ground);
}

void CBox2D::CreateBox2D(CFRect area, CFPoint gravity, float friction, float density) {
    if (IsBusy()) return;
    m_cArea = area;
    // A living world keeps its bodies and just gets the new gravity; after ClearBox2D one has to
    // be made first.
    if (m_pWorld) {
        m_pWorld->SetGravity({gravity.x, gravity.y});
    } else {
        MakeWorld(gravity);
    }
    MakeBodyLine(area, friction, density);
}

void CBox2D::ClearBox2D() {
    if (IsBusy()) return;
    // Comes first, so that the listener ignores whatever goes during the clearing and no
    // BOXMESSAGE_REMOVE is sent from BodyDestroyed.
    m_cDestructionListener.m_pBox2D = nullptr;
    DelBoxs();
    m_cDeleteID.DelVector();
    m_cGroundBoxs.DelBoxs();
    // The bodies' memory belongs to the world. Records that point to them go before it, and the
    // pointers below are reset because they would dangle.
    m_pWorld.reset();
    m_pGroundBody = m_pNextBody = m_pTouchBody = nullptr;
    m_pMouseJoint = nullptr;
    m_nTouchState = 0;
    m_nPointCount = m_nStepCount = 0;
    m_tMaxProfile = m_tTotalProfile = {};
}

void CBox2D::SetFlags(bool shapes, bool joints, bool boundingBoxes, bool pairs, bool centersOfMass) {
    m_cDebugDraw.SetFlags((shapes ? b2Draw::e_shapeBit : 0) | (joints ? b2Draw::e_jointBit : 0) |
                          (boundingBoxes ? b2Draw::e_aabbBit : 0) | (pairs ? b2Draw::e_pairBit : 0) |
                          (centersOfMass ? b2Draw::e_centerOfMassBit : 0));
}

b2Body* CBox2D::FindBody(unsigned int id) const {
    if (!m_pWorld) return nullptr;
    for (b2Body* body = m_pWorld->GetBodyList(); body; body = body->GetNext()) {
        CBox const* const box = CBox::OfBody(body);
        if (box && box->IsBaseID(id)) return body;
    }
    return nullptr;
}

b2Body* CBox2D::BeginBody() {
    b2Body* const first = m_pWorld ? m_pWorld->GetBodyList() : nullptr;
    // The successor is noted ahead, so the caller may destroy the body it gets without breaking
    // the walk.
    m_pNextBody = first ? first->GetNext() : nullptr;
    return first;
}

b2Body* CBox2D::NextBody() {
    if (!m_pNextBody) return BeginBody();
    b2Body* const body = m_pNextBody;
    m_pNextBody = body->GetNext();
    return body;
}

void CBox2D::MoveToBody(b2Body* body, CFPoint point, bool absolute) {
    if (!IsChangeable(body)) return;
    b2Vec2 const target = absolute ? ToMetres(point) : body->GetPosition() + ToMetres(point);
    // A NaN or infinite target leaves the body where it is.
    if (target.IsValid()) body->SetTransform(target, body->GetAngle());
}

void CBox2D::SetVelocity(b2Body* body, CFPoint velocity) {
    b2Vec2 const metres(velocity.x, velocity.y);
    if (body && metres.IsValid()) body->SetLinearVelocity(metres);
}

void CBox2D::SetVelocity(unsigned int id, CFPoint velocity) {
    CBox* box = nullptr;
    if (FindBoxs(id, &box) >= 0) box->SetVelocity(velocity);
}

void CBox2D::SetState(b2Body* body, bool allowSleep, bool awake, bool fixedRotation, bool bullet, bool active) {
    if (!IsChangeable(body)) return;
    body->SetSleepingAllowed(allowSleep);
    body->SetAwake(awake);
    body->SetFixedRotation(fixedRotation);
    // Changing the fixed rotation makes Box2D compute the mass from the fixtures again, which
    // would undo the mass 1 of a body without density.
    KeepWeight(*body);
    body->SetBullet(bullet);
    body->SetEnabled(active);
}

int CBox2D::SetState(unsigned int id, bool allowSleep, bool awake, bool fixedRotation, bool bullet, bool active) {
    CBox* box = nullptr;
    int const index = FindBoxs(id, &box);
    if (index >= 0) box->SetState(allowSleep, awake, fixedRotation, bullet, active);
    return index;
}

void CBox2D::Simulate(b2Body* body, bool on) {
    if (!IsChangeable(body)) return;
    body->SetEnabled(on);
    body->SetAwake(on);
}

void CBox2D::OnUpdate(double dt) {
    if (!m_pWorld || IsBusy()) return;
    tagSettings const& settings = m_tSettings;
    // A positive rate gives a fixed step whatever dt is: 50 Hz gives 0.02 s. Otherwise the frame
    // time is used.
    float step = settings.m_fHz > 0 ? 1 / settings.m_fHz : static_cast<float>(dt);
    // With a step of 0 Box2D still updates contacts, but moves nothing.
    if (settings.m_bPause) step = 0;
    Update(step);
    m_cGroundBoxs.OnDelete();
    m_pWorld->SetWarmStarting(settings.m_bWarmStarting);
    m_pWorld->SetContinuousPhysics(settings.m_bContinuous);
    m_pWorld->SetSubStepping(settings.m_bSubStepping);
    m_nPointCount = 0;
    m_pWorld->Step(step, settings.m_nVelocityIterations, settings.m_nPositionIterations);
    if (step > 0) ++m_nStepCount;
    // Box2D can't destroy a joint while the world is locked, so one let go of during the step is
    // released here.
    if (m_bJointOver) ReleaseJoint();
}

int CBox2D::Update(double dt) { return CBoxs::Update(dt); }

void CBox2D::SendMessage(b2Body* body, unsigned int code, int value) { SendMessage(body, body, code, value); }

void CBox2D::SendMessage(b2Body* first, b2Body* second, unsigned int code, int value) {
    if (!first || !second) return;
    auto const idOf = [this](b2Body* body) {
        CBox const* const box = CBox::OfBody(body);
        return box ? box->GetBaseID() : GetBaseID();
    };
    SendDBaseMessage(code, value, {idOf(first), idOf(second)});
}

int CBox2D::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    return CBoxs::BaseMessage(receiver, sender, code, value, payload);
}

void CBox2D::BodyDestroyed(b2Body* body) {
    // Moves the walk on to the next body, as NextBody would otherwise return a destroyed one.
    if (body == m_pNextBody) m_pNextBody = body->GetNext();
    if (body == m_pTouchBody) {
        m_pTouchBody = nullptr;
        m_nTouchState = 0;
    }
    CBox* const box = CBox::OfBody(body);
    if (!box) return;
    unsigned const id = box->GetBaseID();
    // The record lets go of the body before the message is sent, so a receiver doesn't reach the
    // dying body through it.
    box->SetBox(nullptr);
    box->SendDBaseMessage(BOXMESSAGE_REMOVE, static_cast<int>(id), {id, id});
}
