#pragma once

#include "Library/Base/ComparedByType.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Time/Value.h"

struct tagObjectView;

/// A rectangle that glides from one point to another, after a delay in which it fades in. It is compared by its `Type`
/// byte, and isn't shown when that is 0.
///
/// Assigning takes over the type word alone.
class CMoves : public TComparedByType<CTValueProcess<CFPoint>> {
public:
    CMoves() = default;
    CMoves(CMoves const&) = default;
    void FreeMoves() {}

    virtual CMoves& operator=(CMoves const& other);
    CMoves& operator=(tagType const& word) override;

    /// `anchor` are the LRTB flags of `CFRect::MakeArea` that place the rectangle on the gliding point. `Play` starts
    /// it.
    void CreateMoves(double delay, double seconds, CFPoint from, CFPoint to, CFPoint size, int anchor);

    void SetValue(CFPoint value) override;
    virtual bool Touch(CFPoint p) const { return m_rcArea.PtInRect(p); }

    // Fill a record, and answer the area, which they don't write: the own one, or one with that size and anchor. Empty
    // for a null record.
    CFRect GetObjectView(tagObjectView* view) const;
    CFRect GetObjectView(tagObjectView* view, CFPoint size, int anchor) const;

    int m_nAnchor = 0;
    CFPoint m_ptSize;
    CFRect m_rcArea;

private:
    CFRect FillView(tagObjectView& view, CFRect area) const;
};
