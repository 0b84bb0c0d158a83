#pragma once

#include "Library/Objects/ObjectBox.h"

/// A page: opens and closes with the children that its user adds.
class CObject_Page : public CObject_Box {
public:
    ~CObject_Page() override { FreeObject_Page(); }
    /// Removes children, picture and animation.
    void FreeObject_Page() { FreeBox(); }

    // `time` is how long the animation holds its first key, `events` are OBJECT_EVENT_ bits.

    bool CreatePage(int texture, CFPoint pos, float width, float height, double time, unsigned events) {
        return CreateBox(events, texture, pos, width, height, time);
    }
    bool CreatePage(int texture, CFPoint pos, CFRect source, float width, float height, double time, unsigned events) {
        return CreateBox(events, texture, pos, source, width, height, time);
    }
    bool CreatePage(int texture, CFRect area, CFRect source, float width, float height, double time, unsigned events) {
        return CreateBox(events, texture, area, source, width, height, time);
    }

    // Closing animations, from how the page looks now. `sides`, `edge`: LRTB flags, the last of several sides.

    /// Spins into its centre.
    void MoveType1();
    /// Slides off.
    void MoveType2(int sides) { MoveType5(sides, 0); }
    /// Shrinks into an edge or corner.
    void MoveType3(int edge);
    /// Shrinks to that scale.
    void MoveType4(float scaleX, float scaleY);
    /// Slides off, with `extra` seconds for each half of the way.
    void MoveType5(int sides, double extra);
    /// Flies into an area.
    void MoveType6(CFRect target);

    void Enable(bool on, bool send, int value) override;
    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override;
    void OnDestory() override;
};
