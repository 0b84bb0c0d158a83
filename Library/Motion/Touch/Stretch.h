#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

struct tagObjectView;
struct tagVector3;

/// How a picture is made to reach from one point to another: centred between them, stretched and turned.
struct tagStretch {
    CFPoint start;
    CFPoint end;
    CFPoint size;         ///< Of the picture: x along the line, y across it.
    CFPoint scale{1, 1};  ///< x is 1 where there is no length to stretch.
    float rotate = 0;     ///< Degrees, of the direction from the end back to the start.

    /// Neither stretched nor turned. Points and size stay.
    void ResetTransform();
    /// Takes the two points and works out scale and angle. Returns the picture's rectangle before these are applied,
    /// and writes its four corners after that to `quad`. Between equal points both are all zero.
    CFRect Lay(CFPoint from, CFPoint to, float scaleAcross, tagVector3* quad);
    /// Writes the shape for that rectangle, and x and y of start and end as the user words. Returns the scaled area.
    CFRect FillView(tagObjectView& view, CFRect rect) const;
};

/// The values of an object that is stretched. The setters work nothing out anew.
class CStretched {
public:
    virtual ~CStretched() = default;

    virtual CFPoint GetStart() const { return m_tStretch.start; }
    virtual void SetStart(CFPoint start) { m_tStretch.start = start; }
    virtual CFPoint GetEnd() const { return m_tStretch.end; }
    virtual void SetEnd(CFPoint end) { m_tStretch.end = end; }
    /// Of the picture: x along the line, y across it.
    virtual CFPoint GetSize() const { return m_tStretch.size; }
    virtual void SetSize(CFPoint size) { m_tStretch.size = size; }
    virtual float GetScaleX() const { return m_tStretch.scale.x; }
    virtual void SetScaleX(float scale) { m_tStretch.scale.x = scale; }
    virtual float GetScaleY() const { return m_tStretch.scale.y; }
    virtual void SetScaleY(float scale) { m_tStretch.scale.y = scale; }
    /// In degrees, the direction from the END to the start: 180 for a line from left to right.
    virtual float GetRotate() const { return m_tStretch.rotate; }
    virtual void SetRotate(float degrees) { m_tStretch.rotate = degrees; }

protected:
    tagStretch m_tStretch;
};
