#pragma once

#include "Library/Motion/Bodies/BodyLists.h"
#include "Library/Motion/Bodies/VMotionArea.h"
#include "Library/Motion/Bodies/VMotionClash.h"
#include "Library/Motion/Bodies/VMotionVec.h"

/// What the passes over lists of bodies are made of. They go by index, so that walks and additions in between do no
/// harm; null bodies are passed over.
namespace bodies {

/// The kind of a list's bodies.
template <class Body>
inline constexpr int kKind = VMOTIONTYPE_CIRCLE;
template <>
inline constexpr int kKind<CVMotionArea> = VMOTIONTYPE_AREA;
template <>
inline constexpr int kKind<CVMotionVec> = VMOTIONTYPE_VEC;

// Non-zero for a contact, which the body answers.
inline int Meet(CVMotion* body, CVMotion* other) { return CVMotionClash::ArcClash(body, other); }
inline int Meet(CVMotion* body, CVMotionArea* area) { return CVMotionClash::AreaClash(body, area); }
inline int Meet(CVMotion* body, CVMotionVec* quad) { return CVMotionClash::VecClash(body, quad); }

// Makes the obstacle the body's clash partner if it was met first.
inline void FindPartner(CVMotion* body, CVMotionArea* area) { CVMotionClash::IsAreaClash(body, area); }
inline void FindPartner(CVMotion* body, CVMotionVec* quad) { CVMotionClash::IsVecClash(body, quad); }

/// A null list counts as empty.
template <class Body, class Visit>
void ForEach(TBodies<Body> const* list, Visit visit) {
    for (int i = 0; list && i < list->TotalVector(); ++i) {
        if (Body* const body = (*list)[i].second) visit(*body);
    }
}

/// Each pair once, the earlier body first.
template <class Met>
void MeetEachOther(TBodies<CVMotion> const& list, Met met) {
    for (int i = 0; i < list.TotalVector() - 1; ++i) {
        for (int k = i + 1; k < list.TotalVector(); ++k) {
            CVMotion* const a = list[i].second;
            CVMotion* const b = list[k].second;
            if (Meet(a, b)) met(*a, *b);
        }
    }
}

template <class Obstacle, class Met>
void MeetAll(CVMotion& body, TBodies<Obstacle> const* list, Met met) {
    ForEach(list, [&](Obstacle& obstacle) {
        if (Meet(&body, &obstacle)) met(obstacle);
    });
}

/// Meets the clash partner alone. False when that is no such obstacle.
template <class Obstacle, class Met>
bool MeetPartner(CVMotion& body, Met met) {
    CVMotion* const partner = body.GetClashMotion();
    if (!partner || !(partner->Type() & kKind<Obstacle>)) return false;
    auto* const obstacle = static_cast<Obstacle*>(partner);
    if (Meet(&body, obstacle)) met(*obstacle);
    return true;
}

}  // namespace bodies
