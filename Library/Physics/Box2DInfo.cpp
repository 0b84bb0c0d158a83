// What a physics world shows of itself to its developers.

#include "Library/Base/Texts/ToString.h"
#include "Library/Physics/Box2D.h"

void CBox2D::OnDraw(bool contacts) {
    if (!m_pWorld) return;
    // Draws through m_cDebugDraw, limited to the kinds that SetFlags chose.
    m_pWorld->DebugDraw();
    if (m_pMouseJoint) {
        constexpr float kEnd = 4;
        // The anchor is the spot on the body that is being pulled, and the target is where the
        // finger wants it. The line between them shows how far the body lags behind.
        b2Vec2 const body = m_pMouseJoint->GetAnchorB();
        b2Vec2 const finger = m_pMouseJoint->GetTarget();
        m_cDebugDraw.DrawPoint(body, kEnd, {0, 1, 0});
        m_cDebugDraw.DrawPoint(finger, kEnd, {0, 1, 0});
        m_cDebugDraw.DrawSegment(body, finger, {0.8f, 0.8f, 0.8f});
    }
    if (!contacts) return;
    // Entries beyond the count are left over from earlier steps.
    for (tagContactPoint const& point : std::span(m_tPoints.data(), m_nPointCount)) {
        constexpr float kNormalLength = 0.3f;
        // New contacts show as large green dots, lasting ones as smaller blue dots.
        if (point.m_nState == b2_addState) {
            m_cDebugDraw.DrawPoint(point.m_tPosition, 10, {0.3f, 0.95f, 0.3f});
        } else if (point.m_nState == b2_persistState) {
            m_cDebugDraw.DrawPoint(point.m_tPosition, 5, {0.3f, 0.3f, 0.95f});
        }
        m_cDebugDraw.DrawSegment(point.m_tPosition, point.m_tPosition + kNormalLength * point.m_tNormal,
                                 {0.9f, 0.9f, 0.9f});
    }
}

void CBox2D::MakeInfo(CTVector<std::string>* lines) {
    if (!lines || !m_pWorld) return;
    lines->AddVector(ToString::Format("bodies/contacts/joints=%d/%d/%d", m_pWorld->GetBodyCount(),
                                      m_pWorld->GetContactCount(), m_pWorld->GetJointCount()));
    lines->AddVector(ToString::Format("proxies/height/balance/quality=%d/%d/%d/%g", m_pWorld->GetProxyCount(),
                                      m_pWorld->GetTreeHeight(), m_pWorld->GetTreeBalance(),
                                      m_pWorld->GetTreeQuality()));
    // Pairs a label with a member pointer, so that one loop can read the same phase from the
    // current, the greatest and the summed profile.
    struct Phase {
        char const* name;
        float b2Profile::*time;
    };
    constexpr Phase kPhases[] = {
        {"step", &b2Profile::step},
        {"collide", &b2Profile::collide},
        {"solve", &b2Profile::solve},
        {"solve init", &b2Profile::solveInit},
        {"solve velocity", &b2Profile::solveVelocity},
        {"solve position", &b2Profile::solvePosition},
        {"solveTOI", &b2Profile::solveTOI},
        {"broad-phase", &b2Profile::broadphase},
    };
    b2Profile const& profile = m_pWorld->GetProfile();
    // Before the first step that took time the averages are 0, instead of a division by zero.
    float const share = m_nStepCount > 0 ? 1.0f / m_nStepCount : 0;
    for (auto const& [name, time] : kPhases) {
        float const now = profile.*time;
        // Updates the stored maximum and total while reading them, so each call counts the last
        // step once more. Steps of 2, 4 and 3 ms, with a call after each, end with 3 now, 3 on
        // average and 4 at most.
        float const most = m_tMaxProfile.*time = b2Max(m_tMaxProfile.*time, now);
        float const sum = m_tTotalProfile.*time += now;
        lines->AddVector(ToString::Format("%s [ave] (max)=%5.2f [%6.2f] (%6.2f)", name, now, share * sum, most));
    }
}
