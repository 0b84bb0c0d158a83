/*
 * Links a Box2D body to its record: it moves and switches the body, times its removal and fills
 * the view for drawing. `Update` advances the timer and, in the transform mode, the keys, and says
 * when the record is to go. `GetObjectView_Box` shows the record's own transform in that mode, and
 * otherwise the body's fixtures. Box2D works in metres and radians, so values are converted on
 * their way to the view.
 */
#include "Library/Physics/Box.h"

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/LRTB.h"
#include "Library/Physics/Box2D.h"
#include "Library/View/Records/ObjectView.h"

namespace {

CFPoint CornerOf(b2Vec2 const& vertex, b2Transform const& pose) { return CBox2D::ToDesign(b2Mul(pose, vertex)); }

void GiveCorners(b2Vec2 const* from, int count, b2Transform const& pose, tagVector3* to) {
    for (int i = 0; i < count; ++i) {
        CFPoint const corner = CornerOf(from[i], pose);
        to[i] = tagVector3(corner.x, corner.y);
    }
}

CFRect Centered(CFPoint center, CFPoint size) { return CFRect().EdgeArea(center, size, LRTB_CENTER); }

CFRect AreaOf(b2Vec2 const& lower, b2Vec2 const& upper) {
    return CFRect::FromCorners(CBox2D::ToDesign(lower), CBox2D::ToDesign(upper));
}

tagViewColor ColorOf(b2Body const& body) {
    if (!body.IsEnabled()) return {255, 0, 0, 0};
    if (body.GetType() == b2_staticBody) return {0, 0, 255, 0};
    if (body.GetType() == b2_kinematicBody) return {0, 255, 0, 0};
    return body.IsAwake() ? tagViewColor{200, 200, 200, 0} : tagViewColor{128, 128, 128, 0};
}

}  // namespace

CBox::~CBox() = default;

// The user data must hold the address of a `CBox` or 0, since the cast checks nothing.
CBox* CBox::OfBody(b2Body* body) { return body ? reinterpret_cast<CBox*>(body->GetUserData().pointer) : nullptr; }

void CBox::SetTransform(bool on) {
    // Leaves before the bit changes, so that bit and body can't disagree while the body is locked.
    if (m_pBody && !CBox2D::IsChangeable(m_pBody)) return;
    InsertRemoveAction(BOXACTION_TRANSFORM, on);
    CBox2D::Simulate(m_pBody, !on);
}

void CBox::MakeTrans() {
    m_ptPos = m_pBody ? CBox2D::ToDesign(m_pBody->GetPosition()) : CFPoint();
    m_fRotate = GetBoxRotate();
    m_fScaleX = m_fScaleY = 1;
}

int CBox::PlayTimer(double rate, int action) {
    if (action != 0 && IsAndAction(action)) return 1;
    InsertAction(action);
    m_tTimer.SetRate(rate);
    return !m_tTimer.IsTimer() && m_tTimer.Play();
}

int CBox::PlayTimer(double seconds, double rate, int action) {
    // Tested here too, or a repeated call would change the length of a timer that may be running.
    if (action != 0 && IsAndAction(action)) return 1;
    SetTimer(seconds);
    return PlayTimer(rate, action);
}

void CBox::SetClash(bool clash, bool side) {
    if (IsFixed()) return;
    // After this just one of the two side bits is set: `SetClash(true, false)` gives 1 + 4 = 5.
    InsertRemoveState(BOXSTATE_CLASH, clash);
    InsertRemoveState(BOXSTATE_SIDE, side);
    InsertRemoveState(BOXSTATE_OTHER_SIDE, !side);
}

void CBox::MoveToBody(CFPoint point, bool absolute, bool deactivate) {
    if (!CBox2D::IsChangeable(m_pBody)) return;
    if (deactivate) m_pBody->SetEnabled(false);
    // Box2D clears the velocities and forces of a body that is put to sleep, so that it arrives at
    // rest.
    m_pBody->SetAwake(false);
    CBox2D::MoveToBody(m_pBody, point, absolute);
    m_pBody->SetAwake(true);
    if (deactivate) m_pBody->SetEnabled(true);
}

void CBox::SetVelocity(CFPoint velocity) { CBox2D::SetVelocity(m_pBody, velocity); }

void CBox::SetState(bool allowSleep, bool awake, bool fixedRotation, bool bullet, bool active) {
    CBox2D::SetState(m_pBody, allowSleep, awake, fixedRotation, bullet, active);
}

CFPoint CBox::GetBoxPos() const {
    return m_pBody ? CFPoint(m_pBody->GetPosition().x, m_pBody->GetPosition().y) : CFPoint();
}

float CBox::GetBoxRotate() const { return m_pBody ? m_pBody->GetAngle() * kRadianToDegree : 0; }

CFRect CBox::GetBoxArea() const {
    return m_pBody ? Centered(CBox2D::ToDesign(m_pBody->GetPosition()), m_cSize) : CFRect();
}

int CBox::Update(double dt, bool loop) {
    if (dt == 0) return 0;
    double overshoot;
    // Without a timer it counts as over, so that a record marked for removal goes at the first
    // step.
    bool const isOver = !m_tTimer.IsTimer() || m_tTimer.UpdateRemain(dt, overshoot);
    if (isOver && IsDelete()) return PROCESS_END;
    if (IsTransform() && CProcess::Update(dt, loop) & PROCESS_END) {
        // Clears the mode and puts the body back into the simulation before the end is reported.
        DelTransform();
        return PROCESS_END;
    }
    return PROCESS_ING;
}

CFRect CBox::GetObjectView_Box(tagObjectView* view, tagVector3* vertices, int& count) const {
    if (!view || !m_pBody) return {};
    count = 0;
    view->ClearObjectView();
    if (IsTransform()) {
        view->m_rcArea = Centered(m_ptPos, m_cSize);
        view->m_fRotate = m_fRotate;
        view->m_ptScale = {m_fScaleX, m_fScaleY};
        if (vertices) {
            count = CVertex::CORNER_COUNT;
            CVertex::MakeScaleRotate(vertices, view->m_rcArea, m_fScaleX, m_fScaleY, m_fRotate * kDegreeToRadian);
        }
    } else {
        // Areas are overwritten, not joined, so that with several fixtures a later one in the list
        // replaces an earlier one's.
        for (b2Fixture const* fixture = m_pBody->GetFixtureList(); fixture; fixture = fixture->GetNext()) {
            ViewFixture(*fixture, *view, vertices, count);
        }
        view->m_fRotate = GetBoxRotate();
    }
    view->SetType(GetType());
    view->m_ptPos = view->m_rcArea.TopLeft();
    view->m_bImageChange = m_pBody->IsEnabled();
    tagViewColor color = ColorOf(*m_pBody);
    // Fades with the timer: a `Rate_Inverse` of 0.25 gives a quarter of `kOpaqueAlpha`, cut to a
    // whole number.
    color.alpha = IsDelelePlayTime() ? static_cast<std::uint8_t>(m_tTimer.Rate_Inverse() * kOpaqueAlpha) : kOpaqueAlpha;
    view->SetColor(color);
    return view->m_rcArea;
}

void CBox::ViewFixture(b2Fixture const& fixture, tagObjectView& view, tagVector3* vertices, int& count) const {
    b2Transform const& pose = m_pBody->GetTransform();
    if (fixture.GetType() == b2Shape::e_circle) {
        auto const& circle = static_cast<b2CircleShape const&>(*fixture.GetShape());
        b2Vec2 const center = b2Mul(pose, circle.m_p);
        b2Vec2 const radius(circle.m_radius, circle.m_radius);
        view.m_rcArea = AreaOf(center - radius, center + radius);
    } else if (fixture.GetType() == b2Shape::e_edge) {
        auto const& edge = static_cast<b2EdgeShape const&>(*fixture.GetShape());
        b2Vec2 const from = b2Mul(pose, edge.m_vertex1);
        b2Vec2 const to = b2Mul(pose, edge.m_vertex2);
        // The ends may come in any order: (3, 1) and (1, 2) give the corners (1, 1) and (3, 2).
        view.m_rcArea = AreaOf(b2Min(from, to), b2Max(from, to));
    } else if (fixture.GetType() == b2Shape::e_polygon) {
        auto const& polygon = static_cast<b2PolygonShape const&>(*fixture.GetShape());
        count = polygon.m_count;
        if (vertices) GiveCorners(polygon.m_vertices, count, pose, vertices);
        // Takes the record's size, not turned; the angle goes into the view separately, while the
        // corners already contain it.
        view.m_rcArea = GetBoxArea();
    } else if (fixture.GetType() == b2Shape::e_chain) {
        auto const& chain = static_cast<b2ChainShape const&>(*fixture.GetShape());
        count = chain.m_count;
        // `count` is set by now, so that a call without `vertices` can ask for it; the area then
        // stays as it was.
        if (!vertices || count == 0) return;
        GiveCorners(chain.m_vertices, count, pose, vertices);
        // Measured before the pose is applied, so that the size is that of the unturned chain: (0,
        // 0), (4, 0) and (4, 2) give 4 by 2 around (2, 1), and only this centre is turned and
        // moved.
        b2AABB box{chain.m_vertices[0], chain.m_vertices[0]};
        for (int i = 1; i < count; ++i) box.Combine({chain.m_vertices[i], chain.m_vertices[i]});
        view.m_rcArea = Centered(CornerOf(box.GetCenter(), pose), CBox2D::ToDesign(box.upperBound - box.lowerBound));
    }
}
