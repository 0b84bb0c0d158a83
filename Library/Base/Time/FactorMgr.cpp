/*
 * Builds a track of placements key by key. Each add first appends a copy of the last key and then
 * overwrites what the caller gave, so the other parts carry over.
 */
#include "Library/Base/Time/FactorMgr.h"

namespace {

constexpr double kStartKeyDivisor = 10;

}  // namespace

CFactorMgr::~CFactorMgr() = default;

int CFactorMgr::AddFollowingKey(double time) {
    // Must come first, as `back()` needs a key to copy. On an empty track a `time` of 2 gives a
    // start key of 0.2 seconds.
    BeginTrack(time, kStartKeyDivisor);
    return AddVector(time, back().second);
}

int CFactorMgr::AddFactorMgr(double time, CFPoint pos, float scale, float rotate) {
    int const index = AddFollowingKey(time);
    ChangeVector(index, tagFactor(pos, scale, rotate));
    return index;
}

int CFactorMgr::AddFactorMgrPos(double time, CFPoint pos) {
    int const index = AddFollowingKey(time);
    ChangePVFactorPos(index, pos);
    return index;
}

int CFactorMgr::AddFactorMgrScale(double time, float scale) {
    int const index = AddFollowingKey(time);
    ChangePVFactorScale(index, scale);
    return index;
}

int CFactorMgr::AddFactorMgrRotate(double time, float rotate) {
    int const index = AddFollowingKey(time);
    ChangePVFactorRotate(index, rotate);
    return index;
}

bool CFactorMgr::SetUpdate(int from, int to, double rate) { return ShowBlend(KeyAt(from), KeyAt(to), rate); }

void CFactorMgr::FactorUpdate(tagFactor /*change*/) {}
