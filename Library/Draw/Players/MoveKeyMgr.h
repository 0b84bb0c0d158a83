#pragma once

#include <optional>

#include "Library/Draw/Keys/MoveInfoMgr.h"

struct tagDrawInfo;

/// An animator whose keys are built from the quad that it moves, or that leads the group it moves.
///
/// A position that isn't `absolute` counts from the key before, or from the quad's top-left corner. In the key it is a
/// target. A point of rotation becomes an offset from the centre that the quad has at the key.
class CMoveKeyMgr : public CMoveInfoMgr {
public:
    // Adding and inserting. `firstTime` is for the key that an empty list gets from the quad before the new one.
    // Without scale and the like they are those of the key before. Adding answers the new index, or -1.

    int AddMoveInfoDrawMgr(double time, CFPoint pos, bool absolute, float scaleX, float scaleY, CFPoint scalePos,
                           std::uint32_t color, float angle, CFPoint rotatePos, bool rotateAbsolute, double firstTime);
    int AddMoveInfoDrawMgr(double time, CFPoint pos, bool absolute, double firstTime);
    /// The key that follows gets the time that the way to it takes at the move velocity of the fit. `index` may be the
    /// count.
    bool InsertMoveInfoDrawMgr(int index, double time, CFPoint pos, bool absolute, float scaleX, float scaleY,
                               CFPoint scalePos, std::uint32_t color, float angle, CFPoint rotatePos,
                               bool rotateAbsolute);
    bool InsertMoveInfoDrawMgr(int index, double time, CFPoint pos, bool absolute);

    // Changing. False when there is no such key.

    bool ChangeMoveInfoDrawMgr(int index, CFPoint pos, bool absolute);
    /// The offset counts from the centre that the quad has at the key BEFORE.
    bool ChangeMoveInfoDrawMgr(int index, float angle, CFPoint rotatePos, bool absolute);
    bool ChangeMoveInfoDrawMgr(int index, float scaleX, float scaleY, CFPoint scalePos);
    bool ChangeMoveInfoDrawMgr(int index, unsigned char alpha, unsigned char red, unsigned char green,
                               unsigned char blue);
    bool ChangeMoveInfoDrawMgrReserverd(int index, int reserved) { return ChangeMoveInfoReserved(index, reserved); }

    /// The key that was applied last, as a step with an absolute point of rotation.
    tagMoveInfo* GettMoveInfoMFRTPtr() { return &m_tResolved; }

protected:
    /// Null for an empty group.
    virtual tagDrawInfo const* LeadQuad() const = 0;
    /// Gives an empty list its first key, from the quad.
    void AddLeadKey(double time);
    /// Null when there is none.
    tagMoveInfo* KeyAt(int index);

    tagMoveInfo m_tResolved;

private:
    struct Look {
        CFPoint scale;
        CFPoint scalePos;
        std::uint32_t color;
        float angle;
        CFPoint rotatePos;
        bool rotateAbsolute;
    };
    struct NewKey {
        double time;
        CFPoint pos;
        bool absolute;
        std::optional<Look> look = {};
    };

    int Add(NewKey const& key, double firstTime);
    bool Insert(int index, NewKey const& key);
    void Build(int index, NewKey const& key);
    void SetKeyPos(int index, CFPoint pos, bool absolute);
    void SetKeyRotate(int index, CFPoint quadPos, float angle, CFPoint rotatePos, bool absolute);
};
