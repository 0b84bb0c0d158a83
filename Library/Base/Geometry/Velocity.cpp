#include "Library/Base/Geometry/Velocity.h"

#include <cmath>
#include <optional>

namespace {

/// Where in its range a value is taken: at this rate, or at random.
using Pick = std::optional<float>;
constexpr Pick kAtRandom;

/// What the two velocity ranges stand for.
enum class Form { Components, Direct, Angle };

float Take(CFPoint range, Pick pick) { return pick ? range.Rate(*pick) : range.Random(); }

void ChooseVelocity(CRangeVelocity& v, Form form, Pick pick) {
    switch (form) {
        case Form::Components:
            v.x = Take(v.m_cVelX, pick) * v.m_fVRate;
            v.y = Take(v.m_cVelY, pick) * v.m_fVRate;
            break;
        case Form::Direct: v.Velocity() = v.m_cVelY * Take(v.m_cVelX, pick) * v.m_fVRate; break;
        case Form::Angle: {
            float const speed = v.m_cVelX.Random();
            v.m_fAngle = Take(v.m_cVelY, pick);
            v.SetDimensionAxisDegree(v.m_fVRate * speed, v.m_fAngle);
            break;
        }
    }
}

tagVelocity Choose(CRangeVelocity& v, Form form, Pick pick, CFPoint signs = {}) {
    ChooseVelocity(v, form, pick);
    if (signs.x != 0) v.x = signs.x * std::fabs(v.x);
    if (signs.y != 0) v.y = signs.y * std::fabs(v.y);
    v.m_fFriction = Take(v.m_cRangeFriction, pick);
    v.m_cGravity.x = Take(v.m_cGraX, pick) * v.m_fGRate;
    v.m_cGravity.y = Take(v.m_cGraY, pick) * v.m_fGRate;
    return v;
}

}  // namespace

void tagVelocity::ClearVelocity() {
    Clear();
    m_fFriction = 0;
}

void CRangeVelocity::InitRangeFactor() {
    m_fVRate = m_fGRate = 1;
    m_fAngle = kNoAngle;
}

void CRangeVelocity::ClearRangeFactor() {
    InitRangeFactor();
    m_cVelX = m_cVelY = m_cGraX = m_cGraY = m_cRangeFriction = m_cVelMaxMin = {};
}

void CRangeVelocity::SetVelX(float min, float max) {
    m_cVelX = {min, max};
    x = min;
}

void CRangeVelocity::SetVelY(float min, float max) {
    m_cVelY = {min, max};
    y = min;
}

void CRangeVelocity::SetGraX(float min, float max) {
    m_cGraX = {min, max};
    m_cGravity.x = min;
}

void CRangeVelocity::SetGraY(float min, float max) {
    m_cGraY = {min, max};
    m_cGravity.y = min;
}

void CRangeVelocity::SetFriction(float min, float max) {
    m_cRangeFriction = {min, max};
    m_fFriction = min;
}

tagVelocity CRangeVelocity::RandomVelocity() { return Choose(*this, Form::Components, kAtRandom); }

tagVelocity CRangeVelocity::RateVelocity(float t) { return Choose(*this, Form::Components, t); }

tagVelocity CRangeVelocity::RandomVelocitySign(CFPoint dir) { return Choose(*this, Form::Components, kAtRandom, dir); }

tagVelocity CRangeVelocity::RateVelocitySign(float t, CFPoint dir) { return Choose(*this, Form::Components, t, dir); }

tagVelocity CRangeVelocity::RandomVelocityDirect() { return Choose(*this, Form::Direct, kAtRandom); }

tagVelocity CRangeVelocity::RateVelocityDirect(float t) { return Choose(*this, Form::Direct, t); }

tagVelocity CRangeVelocity::RandomVelocityAngle() { return Choose(*this, Form::Angle, kAtRandom); }

tagVelocity CRangeVelocity::RateVelocityAngle(float t) { return Choose(*this, Form::Angle, t); }

tagVelocity CRangeVelocity::RandomVelocityAngleSign(CFPoint dir) { return Choose(*this, Form::Angle, kAtRandom, dir); }

tagVelocity CRangeVelocity::RateVelocityAngleSign(float t, CFPoint dir) { return Choose(*this, Form::Angle, t, dir); }

void CRangeVelocity::MakeVelMaxMin() {
    float const least = m_cVelMaxMin.x;
    float const greatest = m_cVelMaxMin.y;
    if (Length() < least) Velocity() = GetNormalize() * least;
    if (greatest != 0 && Length() > greatest) Velocity() = GetNormalize() * greatest;
}
