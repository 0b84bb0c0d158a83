/*
 * Lets drawables of eight kinds run under an owner that answers their reports by deleting, hiding,
 * moving or advancing one of them, often in the middle of the call that reported. Each frame
 * refills empty slots and sends a random touch, a time step and a draw through the manager. The
 * choices come from one seeded generator for each play. Besides surviving, the run must leave as
 * many objects as there were before it.
 */
#include <random>

#include "Library/Motion/Touch/PosInfo.h"
#include "Library/Objects/GroupDrawables.h"
#include "Library/Objects/ObjectDrawMgr.h"
#include "Library/Objects/ObjectManager.h"
#include "Library/Objects/ParticleDrawable.h"
#include "Library/Objects/PlainDrawables.h"
#include "Library/Objects/SequenceDrawables.h"
#include "Library/Objects/StripDrawable.h"
#include "Tests/Support/Soak.h"

namespace {

// As large as the 8 by 8 given as picture size below, so each source covers its whole picture.
constexpr CFRect kSource(0, 0, 8, 8);

/// Drawables of all kinds, and an owner that answers whatever they report by doing something to any of them.
class WildOwner : public CObject_Base {
public:
    explicit WildOwner(unsigned seed) : m_random(seed) {}
    ~WildOwner() override {
        // Deleting a drawable may make it report, and the owner must not answer by touching others
        // while they are being taken down.
        m_isWild = false;
        for (CObject_Link const& drawable : m_drawables) DeleteObject(drawable);
    }

    void Frame() {
        // Many end up empty or hidden, and would say nothing more.
        if (Below(10) == 0) DeleteObject(m_drawables[Below(std::size(m_drawables))]);
        for (CObject_Link& drawable : m_drawables) {
            // A link is empty again once its object is gone, whoever deleted it. The slot's index
            // is the kind, so each slot gets its own kind back and all eight stay in play.
            if (!drawable) drawable = Make(static_cast<int>(&drawable - m_drawables));
        }
        // Kind and place of the touch are random, so the events need not form a proper sequence.
        m_root.OnTouch(Below(3), CFPoint(Below(40), Below(40)), 0, 0);
        if (Below(10) == 0) m_root.OnTouchClear();
        // Most times set in New are 0.1 to 0.3, so phases end, and are reported, every few frames.
        m_root.OnProcess(0.1);
        m_root.OnDraw(0);
    }

    int OnUserMessage(unsigned /*receiver*/, unsigned object, unsigned /*code*/, int /*value*/) override {
        // An answer may cause another report and so come back here. Three levels are enough to
        // nest calls, and the limit keeps them from recursing without end.
        if (!m_isWild || m_depth == 3) return 0;
        ++m_depth;
        // Half of the answers go to the sender, looked up by its number, and half to a random
        // slot. Either may be null, and -1 then leads to the case that does nothing.
        CObject_Base* const drawable = Below(2) ? FindObject(object) : m_drawables[Below(std::size(m_drawables))].Get();
        switch (drawable ? Below(10) : -1) {
            // The drawable may still be inside the method that sent the report, so it has to cope
            // with its own end there.
            case 0: DeleteObject(drawable); break;
            case 1: drawable->OnDestory(); break;
            case 2: drawable->EnableShow(false, false, false, 0); break;
            case 3: drawable->EnableShow(true, true, true, kActs[Below(4)]); break;
            case 4: drawable->OnMove(CFPoint(Below(30), Below(30)), Below(2), nullptr); break;
            case 5: drawable->SetClipArea({0, 0, static_cast<float>(Below(40)), 40}, 0); break;
            case 6: drawable->OnTouchClear(); break;
            case 7: drawable->OnProcess(0.3); break;
            default: break;
        }
        --m_depth;
        return 0;
    }

private:
    static constexpr int kActs[4] = {0, OBJECT_ACT_ONCE, OBJECT_ACT_REPLAY, OBJECT_ACT_FRONT};

    // Gives 0 to count - 1. The count must be above 0, as it is a divisor.
    int Below(int count) { return static_cast<int>(m_random() % count); }

    CObject_Base* Make(int kind) {
        CFRect const area(CFPoint(Below(30), Below(30)), 10, 10);
        CObject_Base* const drawable = New(kind, area);
        // Naming this object as the owner is what brings the reports to OnUserMessage, so it comes
        // before EnableShow starts anything.
        m_root.AddObject_Manager(OBJECT_INFO_TOPLEVEL, drawable, this, nullptr);
        drawable->EnableShow(true, true, true, kActs[Below(4)]);
        return drawable;
    }
    // The cases 0 to 6 and the default match the eight slots of m_drawables. Another kind needs
    // another slot as well, or it would never be made.
    CObject_Base* New(int kind, CFRect area) {
        switch (kind) {
            case 0: {
                auto* const it = new CObject_Area;
                it->m_rcDst = area;
                it->SetReSize();
                return it;
            }
            case 1: {
                auto* const it = new CObject_MouseMoveDraw;
                it->SetDrawImageVecTexInfo(0, area, kSource, 8, 8, 0);
                return it;
            }
            case 2: {
                auto* const it = new CObject_DrawMgr;
                it->AddImageInfo(0, kSource, 8, 8);
                for (int i = 0; i < 3; ++i) it->AddObject_DrawMgr_Image(0, CFPoint(10 * i, 10));
                return it;
            }
            case 3: {
                auto* const it = new CObject_AniDraw;
                for (int i = 0; i < 3; ++i) it->CreateDrawImageVecTexInfo(0, CFPoint(10 * i, 10), kSource, 8, 8, 0.2);
                return it;
            }
            case 4: {
                auto* const it = new CObject_MoveDrawVector;
                it->AddDrawImageVecTexInfo(0, area, kSource, 8, 8);
                it->AddMoveInfoDrawMgr(0.2, {10, 10}, false, 0.2);
                return it;
            }
            case 5: {
                auto* const it = new CObject_MoveDrawList;
                for (int i = 0; i < 3; ++i) {
                    CMoveInfoDrawImageMgr* member = nullptr;
                    it->AddVector(i, &member);
                    member->CreateDrawImageVecTexInfoMgr(0, area, kSource, 8, 8, 0.2);
                    member->AddMoveInfoDrawMgr(0.2, {10, 10}, false, 0);
                }
                return it;
            }
            case 6: {
                auto* const it = new CObject_ParticleMgr;
                for (int i = 0; i < 2; ++i) it->AddImageInfo(0, kSource, 8, 8);
                it->m_rcArea = area;
                it->m_dMinTime = 0.1;
                it->m_dMaxTime = 0.3;
                // The middle value is 0, 0.5 or 1, so zero is tried too.
                it->SetParticleMgr(3, 0.5 * Below(3), 0.1, 0);
                return it;
            }
            default: {
                auto* const it = new CObject_MoveDrawProcess;
                for (int i = 0; i < 10; ++i) it->AddImageInfo(0, kSource, 8, 8);
                it->CreateMoveDrawMgr(Below(10000), {0, 0}, 3, 0, false, {}, 1, 1, LRTB_LEFT, POSINFO_HORIZONTAL, 0);
                it->SetClipArea({0, 0, 20, 20}, 0);
                // The argument runs from -1 to 3, which includes a negative one.
                it->SetScrollMoveDrawMgr(LRTB_LEFT, Below(5) - 1, 0.3);
                return it;
            }
        }
    }

    std::mt19937 m_random;
    CObject_Manager m_root;
    CObject_Link m_drawables[8];
    bool m_isWild = true;
    int m_depth = 0;
};

TEST(DrawablesSoakTest, OwnersMayDoAnythingInAnswer) {
    int const before = CObject_Base::TotalObjects();
    for (int play = 0; play < 10; ++play) {
        // Each play has its own seed, and its owner dies at the end of the pass, so the count
        // below sees only what was left behind.
        WildOwner owner(SoakSeed() + play);
        for (int i = SoakCount(5000); i > 0; --i) owner.Frame();
    }
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
}

}  // namespace
