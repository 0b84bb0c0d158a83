// CMotionMgr: adding and spawning members.
#include <optional>

#include "Library/Motion/Shapes/Motion.h"
#include "Library/Motion/Shapes/MotionMgr.h"
#include "Library/Motion/Shapes/SpawnDraws.h"

/// What an adder is told about a new member. What it isn't told comes from the manager.
struct CMotionMgr::Launch {
    struct Glide {
        double time;
        CFPoint from;
        CFPoint to;
    };

    // Without one the next type of the manager's own choice is taken.
    std::optional<int> type{};
    std::optional<CFPoint> pos{};
    std::optional<float> scale{};
    std::optional<float> rotate{};
    std::optional<CFPoint> size{};  ///< Centred on the position.
    std::optional<CFPoint> velocity{};
    std::optional<float> pace{};
    std::optional<CFPoint> gravity{};
    std::optional<Glide> glide{};  ///< Takes the place of position, velocity and timer.
    // By default nothing is drawn anew. The spawning forms rely on this: they draw first, and
    // Start then uses those values.
    float rate = kRateKeepLast;
    bool direct = false;
    int state = 0;
    int action = 0;
};

namespace {

// Only (-1, -1) as a whole stands for no position; (-1, 0) is a real one.
std::optional<CFPoint> GivenPos(CFPoint pos) {
    if (pos == CMotionMgr::kNoPos) return std::nullopt;
    return pos;
}

}  // namespace

// Lists the shape under its current id before Start sets it up, so that it is already a member
// when MOTIONMESSAGE_ADD goes out. The index is the one from before that report.
int CMotionMgr::Add(CMotion* motion, Launch const& launch) {
    if (!motion) return -1;
    int const index = AddVector(motion->GetBaseID(), motion);
    Start(*motion, launch);
    return index;
}

// Sets up a member that is already listed. The draws come first because they supply whatever the
// launch leaves out: with only a position given, scale, angle, velocity, pace and gravity come
// from the ranges.
void CMotionMgr::Start(CMotion& motion, Launch const& launch) {
    SetFactor(launch.rate);
    SetVelocity(launch.rate, launch.direct);
    // MakePType is asked only when no type is given, so a given type doesn't use up a turn. The
    // resulting type picks the size and the eigen amount below.
    int const type = motion.Type(launch.type ? *launch.type : MakePType());

    // A glide brings its own path and time, so the drawn placement and velocity and m_dTimer are
    // not applied.
    if (launch.glide) {
        motion.MakeMove(launch.glide->time, launch.glide->from, launch.glide->to);
    } else {
        motion.SetPos(launch.pos.value_or(m_cFactor.Pos()), launch.scale.value_or(m_cFactor.Scale()),
                      launch.rotate.value_or(m_cFactor.Rotate()));
        motion.SetPace(launch.velocity.value_or(m_cVelocity.Velocity()), launch.pace.value_or(m_cVelocity.Friction()),
                       launch.gravity.value_or(m_cVelocity.Gravity()));
        motion.SetTimer(m_dTimer);
    }

    // A given size is centred on the position, and the size table is passed over. Otherwise the
    // type's size is anchored by m_nEdge.
    if (launch.size) {
        SetMotionMgr_SizeEigen(&motion, type, *launch.size, LRTB_CENTER);
    } else {
        SetMotionMgr_SizeEigen(&motion, type);
    }
    motion.SetInsertState(launch.state);
    motion.SetInsertAction(launch.action);
    // Comes last, so that a receiver finds the member with its place, size, state and action set.
    SendDBBaseMessage(MOTIONMESSAGE_ADD, 0);
}

void CMotionMgr::SetMotionMgr_SizeEigen(CMotion* motion, int type) {
    CFPoint size = m_ptSize;
    // Type 3 reads entry 2. If the table has only two entries, the size stays m_ptSize.
    m_vTypeSize.GetVector(type - 1, size);
    SetMotionMgr_SizeEigen(motion, type, size, m_nEdge);
}

void CMotionMgr::SetMotionMgr_SizeEigen(CMotion* motion, int type, CFPoint size, int anchor) {
    if (!motion) return;
    motion->Area(size, anchor);
    SetMotionMgr_Eigen(motion, type);
    motion->SetContact(m_ptContact);
}

void CMotionMgr::SetMotionMgr_Eigen(CMotion* motion, int type) {
    if (!motion) return;
    float worth = m_fEigen;
    float full = m_fEigenFull;
    // An entry for the type counts even when it holds two zeros. Without one the manager's amounts
    // are used unless both are 0: a worth of 0 with a full amount of 10 is still set.
    if (GetTypeEigen(type - 1, worth, full) || worth != 0 || full != 0) motion->SetEigenValue(worth, full);
}

// Adding a shape

int CMotionMgr::AddMotionMgr(CMotion* motion, int type, float rate, bool direct, int state, int action) {
    return Add(motion, {.type = type, .rate = rate, .direct = direct, .state = state, .action = action});
}

int CMotionMgr::AddMotionMgr(CMotion* motion, float rate, bool direct, int state, int action) {
    return Add(motion, {.rate = rate, .direct = direct, .state = state, .action = action});
}

int CMotionMgr::AddMotionMgr(CMotion* motion, int type, CFPoint pos, float rate, bool direct, int state, int action) {
    return Add(motion, {.type = type, .pos = pos, .rate = rate, .direct = direct, .state = state, .action = action});
}

int CMotionMgr::AddMotionMgr(CMotion* motion, CFPoint pos, float rate, bool direct, int state, int action) {
    return Add(motion, {.pos = pos, .rate = rate, .direct = direct, .state = state, .action = action});
}

int CMotionMgr::AddMotionMgr(CMotion* motion, int type, CFPoint pos, CFPoint velocity, float rate, int state,
                             int action) {
    return Add(motion,
               {.type = type, .pos = pos, .velocity = velocity, .rate = rate, .state = state, .action = action});
}

// Centre and size both come from the area, so the member covers it whatever m_nEdge says. The
// eigen amount still goes by the type.
int CMotionMgr::AddMotionMgr(CMotion* motion, int type, CFRect area, CFPoint velocity, float rate, int state,
                             int action) {
    return Add(motion, {.type = type,
                        .pos = area.Center(),
                        .size = area.Size(),
                        .velocity = velocity,
                        .rate = rate,
                        .state = state,
                        .action = action});
}

int CMotionMgr::AddMotionMgr(CMotion* motion, int type, CFPoint pos, float speed, CFPoint direction, float rate,
                             int state, int action) {
    // The direction isn't normalised, so its length counts: speed 10 with direction (0, 2) gives
    // the velocity (0, 20).
    return AddMotionMgr(motion, type, pos, direction * speed, rate, state, action);
}

int CMotionMgr::AddMotionMgr(CMotion* motion, int type, CFPoint pos, float scale, float rotate, CFPoint velocity,
                             float pace, CFPoint gravity, int state, int action) {
    return Add(motion, {.type = type,
                        .pos = pos,
                        .scale = scale,
                        .rotate = rotate,
                        .velocity = velocity,
                        .pace = pace,
                        .gravity = gravity,
                        .state = state,
                        .action = action});
}

int CMotionMgr::AddMotionMgr(CMotion* motion, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                             CFPoint gravity, int state, int action) {
    // Null is tested here although Add tests it too, because MakePType would otherwise take a type
    // from the sequence for a shape that is never added.
    return motion ? AddMotionMgr(motion, MakePType(), pos, scale, rotate, velocity, pace, gravity, state, action) : -1;
}

int CMotionMgr::AddMotionMgr(CMotion* motion, int type, double time, CFPoint from, CFPoint to, int state, int action) {
    return Add(motion, {.type = type, .glide = Launch::Glide{time, from, to}, .state = state, .action = action});
}

int CMotionMgr::AddMotionMgr(CMotion* motion, double time, CFPoint from, CFPoint to, int state, int action) {
    return Add(motion, {.glide = Launch::Glide{time, from, to}, .state = state, .action = action});
}

// Spawning

void CMotionMgr::DrawForSpawn(double rate) {
    // One number serves both as a rate and as seconds. With 2.5 the clock gets 2.5 seconds and the
    // last placement stays. With -1, which is kNeverAppear, no further member becomes due, though
    // the placement is still drawn at random.
    SetAppearTime(rate);
    SetFactor(static_cast<float>(rate));
    m_cVelocity.RandomVelocity();
}

// AddUMotionMgr has already listed the member, so this calls Start and not Add. Nothing is drawn
// when no member was made, so a failed spawn leaves the appear clock as it was.
int CMotionMgr::AddMotionMgr(double rate) {
    int const index = AddUMotionMgr();
    if (CMotion* const motion = MemberAt(index).motion) {
        DrawForSpawn(rate);
        Start(*motion, {.pos = GivenPos(m_ptUPos)});
    }
    return index;
}

int CMotionMgr::AddMotionMgr(tagType type, CFPoint pos, double rate) {
    int const index = AddUMotionMgr();
    if (CMotion* const motion = MemberAt(index).motion) {
        DrawForSpawn(rate);
        // The whole type word goes in first. Start is then given only its type number, which is
        // what the tables by type need.
        motion->Type(type);
        Start(*motion, {.type = type.Type(), .pos = GivenPos(pos)});
    }
    return index;
}

// Draws nothing and leaves the appear clock alone. The position is taken as it stands, so kNoPos
// has no special meaning here.
int CMotionMgr::AddMotionMgr(CFPoint pos, float scale, float rotate, CFPoint velocity, float friction,
                             CFPoint gravity) {
    int const index = AddUMotionMgr();
    if (CMotion* const motion = MemberAt(index).motion) {
        Start(
            *motion,
            {.pos = pos, .scale = scale, .rotate = rotate, .velocity = velocity, .pace = friction, .gravity = gravity});
    }
    return index;
}

// The index is dropped, so a caller doesn't learn from here whether a member was made.
void CMotionMgr::UpdateMotionMgr(double rate) { AddMotionMgr(rate); }
