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
class CTouchToPos : public CTouch, public virtual CBase {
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

    // The setters work nothing out anew.
    virtual CFRect GetArea() const { return m_rcArea; }
    virtual void SetArea(CFRect area) { m_rcArea = area; }
    virtual CFPoint GetStart() const { return m_tStretch.start; }
    virtual void SetStart(CFPoint start) { m_tStretch.start = start; }
    virtual CFPoint GetEnd() const { return m_tStretch.end; }
    virtual void SetEnd(CFPoint end) { m_tStretch.end = end; }
    virtual CFPoint GetSize() const { return m_tStretch.size; }
    virtual void SetSize(CFPoint size) { m_tStretch.size = size; }
    virtual float GetScaleX() const { return m_tStretch.scale.x; }
    virtual void SetScaleX(float scale) { m_tStretch.scale.x = scale; }
    virtual float GetScaleY() const { return m_tStretch.scale.y; }
    virtual void SetScaleY(float scale) { m_tStretch.scale.y = scale; }
    virtual float GetRotate() const { return m_tStretch.rotate; }
    virtual void SetRotate(float degrees) { m_tStretch.rotate = degrees; }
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
    CFRect m_rcArea;  ///< Not scaled; centred between start and end.
    tagStretch m_tStretch;
    float m_fStretchScaleY = 1;  ///< The scale y of every stretch by touch.

private:
    int BeginStretch(TouchInput const& input);
    int FollowStretch(TouchInput const& input, int phase);
};
