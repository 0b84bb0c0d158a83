#pragma once

#include <array>

#include "Library/Base/Base.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/Base/Play/Touch.h"
#include "Library/Motion/Touch/Stretch.h"

struct TouchInput;
struct tagObjectView;

/// A stretch gesture: an object of a given size (`SetSize`) is stretched and turned to reach from where the finger went
/// down to where it is now. The shape stays after the up.
class CTouchToPos : public CTouch, public CStretched, public virtual CBase {
public:
    ~CTouchToPos() override;

    void InitTouchToPos();
    void FreeTouchToPos() {}
    /// Clears type, tracker and shape. Start, end, size and the stretch scale stay.
    void ClearTouchToPos();
    /// Stretches the object between two points. Equal points leave no area.
    void MakeAreaVec(CFPoint start, CFPoint end, float scaleY);
    /// Fills all but the type of the record and, unless null, four vertices; returns the record's area, which is scaled
    /// already. The user words get start and end.
    CFRect GetObjectView(tagObjectView* view, tagVector3* vertices) const;

    // These setters work nothing out anew either.
    virtual CFRect GetArea() const { return m_rcArea; }
    virtual void SetArea(CFRect area) { m_rcArea = area; }
    virtual float GetSScaleY() const { return m_fStretchScaleY; }
    virtual void SetSScaleY(float scale) { m_fStretchScaleY = scale; }

    // They answer TOUCHRESULT_ bits, or 0 for an event that is not part of their touch. The up clears the tracker.
    virtual int TouchDown(CFPoint point, double time, double time2);
    virtual int TouchMove(CFPoint point, double time, double time2);
    virtual int TouchUp(CFPoint point, double time, double time2);
    virtual int TouchDown(int id, CFPoint point, double time, double time2);
    virtual int TouchMove(int id, CFPoint point, double time, double time2);
    virtual int TouchUp(int id, CFPoint point, double time, double time2);

    /// The area's corners after scaling and turning: top left, top right, bottom left, bottom right.
    std::array<tagVector3, 4> m_tVertices;

protected:
    CFRect m_rcArea;             ///< Not scaled; centred between start and end.
    float m_fStretchScaleY = 1;  ///< The scale y of every stretch by touch.

private:
    int BeginStretch(TouchInput const& input);
    int FollowStretch(TouchInput const& input, int phase);
};
