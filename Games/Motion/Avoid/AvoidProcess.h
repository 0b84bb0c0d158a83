#pragma once

#include "Games/Motion/Avoid/AvoidMotion.h"
#include "Library/Base/Play/GameProcess.h"
#include "Library/Motion/Shapes/ShotStrip.h"

/// The rules of the avoid game. A row of shapes at the top drops others, and the player drags an object sideways along
/// the bottom. What touches the object is used up; the second of the falling shapes freezes the object for a while.
///
/// The process is itself the manager of the falling shapes. Those that the first of the top row drops are another
/// manager's, and do no harm.
class CAvoidProcess : public CTMotionMgr<CAMotionArea>, public CGameProcess {
public:
    CAvoidProcess() { InitAvoidProcess(); }

    void InitAvoidProcess();
    void FreeAvoidProcess() {}

    /// `types` is the number of kinds of falling shapes, and `size` their size. The last three are half the size of the
    /// harmless shapes, and the heights of the strips at the top and at the bottom.
    void CreateAvoid(int mode, int level, int types, CFRect play, CFPoint size, float itemHalf, float topHeight,
                     float stripHeight);
    void ChangeLevel(int level);
    /// Makes the top row, of two shapes at least, and the object.
    void MakeTopBottom(int count);
    /// Starts the managers. The top row and the object stay as they are.
    void PlayMgr();
    void PlayStart() override { PlayMgr(); }
    /// Removes all that falls.
    void DelAvoid();

    int Update_Ing(double dt, double scaledDt) override;
    /// A falling shape from each of the top row but the first.
    void UpdateMotionMgr(double rate) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    using CBaseProcess::TouchDown;  // Not the motion manager's.
    using CBaseProcess::TouchMove;
    using CGameProcess::TouchUp;
    int TouchMove(CFPoint point, double time, double time2) override;

    // Views: see `GetAliveView`.

    CFRect GetObjectView_Motion(int index, tagObjectView* view) const { return GetAliveView(*this, index, view); }
    CFRect GetObjectView_AreaMotion(int index, tagObjectView* view) const {
        return GetAliveView(m_cItems, index, view);
    }
    CFRect GetObjectView_TopMotion(int index, tagObjectView* view) const { return GetAliveView(m_cTops, index, view); }
    CFRect GetObjectView_ObjectMotion(tagObjectView* view) { return GetAliveView(m_cObject, view); }
    int GetObjectViewAreaTotal() const { return m_cItems.TotalMotionMgr(); }
    int GetObjectViewTopTotal() const { return m_cTops.TotalMotionMgr(); }

    // Harmless shapes by hand, fired as in a `CTShotStrip`. The game itself doesn't.

    /// On the lane of that type, or else at a drawn place. Answers its index, or -1.
    int AddMotionMgrArc(int type);
    int AddMotionMgrArc(int type, CFPoint pos, float scale, float rotate, CFPoint velocity, float pace,
                        CFPoint gravity);
    /// Starts the supply clock if something is to be sent, and answers whether it runs.
    bool AvoidProcess();
    void SetRandom(CRandom* other, int base) {
        tagShotSupply::SetRandom(m_cRandom, other, base, m_cItems.m_cTypeCount);
    }
    void MakeLine() {}

    int m_nMode = 0;  ///< Only kept.
    int m_nTopCount = 3;
    CFRect m_rtStrip;                    ///< Which the object doesn't leave.
    CTMotionMgr<CAMotionArea> m_cItems;  ///< The harmless shapes.
    CTMotionMgr<CAMotionArea> m_cTops;
    CAMotionMove m_cObject;
    tagShotSupply m_cSupply;
};
