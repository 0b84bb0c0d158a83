#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>

#include "Library/Physics/Box2DRendoer.h"
#include "Library/Physics/Boxs.h"
#include "Library/Physics/Settings.h"

class CBox2D;

/// A point where two bodies touch. Metres.
struct tagContactPoint {
    b2Fixture* m_pFixtureA;
    b2Fixture* m_pFixtureB;
    b2Vec2 m_tNormal;
    b2Vec2 m_tPosition;
    b2PointState m_nState;  ///< b2_addState in its first step, then b2_persistState.
};

/// Values of BOXMESSAGE_CONTACT: how many of the two bodies are dynamic.
enum { BOXCONTACT_ONE = 2, BOXCONTACT_BOTH = 4 };

/// Bits of `CBox2D::m_nTouchState`.
enum {
    BOXTOUCH_DOWN = 2,     ///< A body was picked.
    BOXTOUCH_UP = 4,       ///< The touch ended on or with a body.
    BOXTOUCH_MOVE = 8,     ///< It has moved the body.
    BOXTOUCH_DRAG = 0x10,  ///< The body follows the finger, outside the simulation.
};

/// Tells a world which of its bodies and joints Box2D destroys.
class DestructionListener : public b2DestructionListener {
public:
    void SayGoodbye(b2Joint* joint) override;
    void SayGoodbye(b2Fixture* fixture) override;

    CBox2D* m_pBox2D = nullptr;
};

/// A physics world of Box2D: makes bodies from design units, keeps a record of each, steps them, lets fingers pick and
/// drag them, and tells its delegate what they do.
///
///     world.CreateBox2D({0, 0, 480, 600}, {0, 10}, 1, 10);  // with four walls
///     b2Body* ball = world.MakeBodyCircle({240, 100}, 25, 0, 0.5f, 1, false);
///     world.OnUpdate(dt);                                    // once a frame
///     world.DelTimerBoxs(ball, 2);                           // fades out, and goes
///
/// Points, sizes and touches are in design units, angles in degrees; gravity and velocities are in metres. The records
/// are the world's own list, but for the border lines, which lie in `m_cGroundBoxs`.
///
/// The delegate gets BOXMESSAGE_CONTACT and BOXMESSAGE_TOUCH with the ids of one or two records as the payload. The
/// contact messages come during a step. What is removed then goes in the next step; but nothing can be made, moved,
/// joined or switched, nor can the world be built or cleared: such calls do nothing, and answer null or false.
class CBox2D : public b2ContactListener, public CBoxs {
public:
    static constexpr int kMaxContactPoints = 2048;

    /// Those of all worlds. Each new one resets them.
    static inline constinit tagSettings m_tSettings;

    CBox2D();
    ~CBox2D() override;

    /// An empty world with a gravity of (0, 100), and the default settings.
    void InitBox2D();
    /// Sets gravity and area, and adds four border lines along it. Bodies are made inside the area, unless it is empty.
    void CreateBox2D(CFRect area, CFPoint gravity, float friction, float density);
    /// Removes everything. There is no world then until `CreateBox2D`.
    void ClearBox2D();
    void FreeBox2D() { ClearBox2D(); }
    /// What `OnDraw` shows.
    void SetFlags(bool shapes, bool joints, bool boundingBoxes, bool pairs, bool centersOfMass);

    // Makers. Null without a world, and for a shape that has no area. What is `fixed` never moves. A polygon is convex
    // and has 3 to 8 corners.

    /// Four lines along the edges of the area.
    void MakeBodyLine(CFRect area, float friction, float density);
    b2Body* MakeBodyLine(CFPoint from, CFPoint to, float friction, float density);
    b2Body* MakeBodyRect(CFRect rect, float angle, float friction, float density, bool fixed);
    b2Body* MakeBodyRect(CFPoint center, CFPoint size, float angle, float friction, float density, bool fixed);
    /// The points are relative to `pos`.
    b2Body* MakeBodyVec(CFPoint pos, CFPoint* points, int count, float angle, float friction, float density,
                        bool fixed);
    b2Body* MakeBodyVec(CFPoint pos, CTVector<CFPoint>* points, float angle, float friction, float density, bool fixed);
    /// A regular polygon. Its first corner lies to the right.
    b2Body* MakeBodyPoly(CFPoint center, float radius, int sides, float angle, float friction, float density,
                         bool fixed);
    /// As high and as wide as twice the size.
    b2Body* MakeBodyTri(CFPoint center, float size, float angle, float friction, float density, bool fixed);
    /// The angle only shows in the record's transform.
    b2Body* MakeBodyCircle(CFPoint center, float radius, float angle, float friction, float density, bool fixed);

    /// The body whose record has the id, border lines included; or null.
    b2Body* FindBody(unsigned int id) const;
    b2Body* FindBody(CBase* record) const { return record ? FindBody(record->GetBaseID()) : nullptr; }
    b2Body* BeginBody();
    /// After the last body comes the first again.
    b2Body* NextBody();

    /// Moves the body, keeping its angle, to a point (`absolute`) or by it. It neither wakes it nor switches it on.
    static void MoveToBody(b2Body* body, CFPoint point, bool absolute);
    static void SetVelocity(b2Body* body, CFPoint velocity);
    void SetVelocity(unsigned int id, CFPoint velocity);
    static void SetState(b2Body* body, bool allowSleep, bool awake, bool fixedRotation, bool bullet, bool active);
    /// Puts a body into the simulation, awake, or takes it out.
    static void Simulate(b2Body* body, bool on);
    /// There is a body, and its world isn't in the midst of a step.
    static bool IsChangeable(b2Body const* body) { return body && !body->GetWorld()->IsLocked(); }
    /// The record's index, or -1.
    int SetState(unsigned int id, bool allowSleep, bool awake, bool fixedRotation, bool bullet, bool active);

    int GetObjectViewGroundTotal() const { return m_cGroundBoxs.TotalBoxs(); }
    CFRect GetObjectView_GroundBox(int index, tagObjectView* view, tagVector3* vertices, int& count) const {
        return m_cGroundBoxs.GetObjectView_Box(index, view, vertices, count);
    }

    /// One step: the records, then the bodies.
    virtual void OnUpdate(double dt);
    int Update(double dt) override;

    // Touches, for one finger. The first dynamic body at the point is picked.

    virtual bool Touch(CFPoint point);
    /// True when a body was picked. With `drag` it follows the finger until `TouchUp`.
    virtual bool TouchDown(CFPoint point, bool drag);
    /// True when a body was dragged.
    virtual bool TouchMove(CFPoint point);
    /// True when a body was dragged, or lies at the point.
    virtual bool TouchUp(CFPoint point);
    /// Forgets the body, and lets go of one that is being pulled. One that is being dragged stays where it is.
    virtual void ClearTouch();

    // The other way to drag: the body stays in the simulation and is pulled. True when there is such a body.

    virtual bool TouchJoinDown(CFPoint point);
    virtual bool TouchJoinMove(CFPoint point);
    virtual bool TouchJoinUp(CFPoint point);

    /// Draws the world in metres, what pulls a body, and the contact points if wanted.
    virtual void OnDraw(bool contacts);
    /// Appends ten lines: what the world holds, and how many milliseconds the phases of a step take (the last one, on
    /// average, at most). To be called after each step.
    void MakeInfo(CTVector<std::string>* lines);

    /// To the delegate. Null does nothing; a body without a record stands for the world.
    void SendMessage(b2Body* body, unsigned int code, int value);
    void SendMessage(b2Body* first, b2Body* second, unsigned int code, int value);
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    // Called by Box2D.

    void PreSolve(b2Contact* contact, b2Manifold const* old) override;
    /// A joint other than that of a touch is about to go, because one of its bodies does.
    virtual void JointDestroyed(b2Joint* /*joint*/) {}
    /// A body is about to go, and is no longer held or walked over.
    void BodyDestroyed(b2Body* body);

    // By the scale of the settings.

    static b2Vec2 ToMetres(CFPoint design) {
        return {design.x / m_tSettings.m_fScale, design.y / m_tSettings.m_fScale};
    }
    static CFPoint ToDesign(b2Vec2 const& metres) { return CFPoint(metres.x, metres.y) * m_tSettings.m_fScale; }

    std::unique_ptr<b2World> m_pWorld;
    b2Body* m_pGroundBody = nullptr;  ///< Has no shape; what pulls a body is fixed to it.
    b2Body* m_pNextBody = nullptr;    ///< Of `NextBody`.
    b2Body* m_pTouchBody = nullptr;   ///< Picked by the last touch.
    b2MouseJoint* m_pMouseJoint = nullptr;
    b2Vec2 m_tMouseWorld{0, 0};  ///< The last touch, in metres.
    DestructionListener m_cDestructionListener;
    std::array<tagContactPoint, kMaxContactPoints> m_tPoints;  ///< Of the last step; the first `m_nPointCount` hold.
    int m_nPointCount = 0;
    CBox2D_Rendoer m_cDebugDraw;
    b2Profile m_tMaxProfile{};
    b2Profile m_tTotalProfile{};
    int m_nStepCount = 0;  ///< Steps that took time.
    CBoxs m_cGroundBoxs;
    CFRect m_cArea;
    CFPoint m_cTouchPos;
    unsigned int m_nTouchState = 0;  ///< BOXTOUCH_ bits.

private:
    /// What a maker makes, in design units and degrees.
    struct NewBody {
        CFPoint center = {};
        CFRect bounds = {};  ///< Is kept inside the area.
        CFPoint size = {};   ///< Of the record.
        float angle = 0;
        float friction = 0;
        float density = 0;
        bool fixed = false;
    };

    bool IsBusy() const { return IsStepping() || (m_pWorld && m_pWorld->IsLocked()); }
    void MakeWorld(CFPoint gravity);
    b2Body* MakePolygon(std::span<CFPoint const> corners, NewBody const& made);
    b2Body* MakeBody(b2Shape const& shape, NewBody made);
    b2Body* AddBody(CBoxs& boxs, b2BodyDef definition, b2Shape const& shape, NewBody const& made);

    /// Without density a body would have no weight, and hang in the air: it gets the mass 1.
    static void KeepWeight(b2Body& body);

    b2Body* PickBody() const;
    bool IsDragged() const;
    void DragTo(CFPoint point);
    void ReleaseJoint();

    bool m_bJointOver = false;  ///< Was let go of during a step.
};
