/*
 * Plays a whole scene on a window with random touches while the scene's handler changes whatever
 * it likes. Each frame sends one touch, steps the window, and makes again the parts that are gone
 * or have no container. React runs inside those steps and may delete, move, hide or process the
 * very object that called it. Begin and End frame a round, and the object count after End must be
 * the same each time.
 */
#include <random>

#include "Tests/Library/Objects/ObjectScene.h"
#include "Tests/Support/Soak.h"

namespace {

/// A scene whose handlers do something to any of its objects, while a finger touches whatever is there.
class WildPlay {
public:
    explicit WildPlay(unsigned seed) : m_random(seed) {}

    void Begin() {
        m_shown.Begin();
        Scene().m_react = [this](CObject_Base& from) { React(from); };
    }
    void Frame() {
        engine::Point const at(Below(480), Below(320));
        // Moves come three times in eight and taps twice. Presses, releases and cancels come once
        // each and need not pair up.
        switch (Below(8)) {
            case 0: m_shown.Window().Down(at); break;
            case 1: m_shown.Window().Up(at); break;
            case 2: m_shown.Window().Cancel(at); break;
            case 3:
            case 4: m_shown.Tap(CFPoint(at.x, at.y)); break;
            default: m_shown.Window().Move(at);
        }
        // One time in ten the steps last half a second, so that timers and moves jump far ahead.
        m_shown.Window().Step(1 + Below(4), Below(10) == 0 ? 0.5F : Stage::kFrame);
        // The result isn't needed; taking it keeps the log from growing through thousands of
        // frames.
        Scene().Heard();
        // Many end up hidden or outside, and would say nothing more.
        if (Below(5) == 0) Scene().Make(AnyPart());
        for (int part = 0; part < ObjectScene::kParts; ++part) {
            CObject_Base const* const object = Scene().Find(static_cast<ObjectScene::Part>(part));
            // Case 2 of React leaves a part alive but outside the scene, so a part without a
            // container is made again too.
            if (!object || !object->GetObjectManagePtr()) Scene().Make(static_cast<ObjectScene::Part>(part));
        }
        if (Below(20) == 0) CObject_Base::m_cMessage.DelMessage();
    }
    void End() { m_shown.End(); }

private:
    ObjectScene& Scene() { return m_shown.Scene(); }
    int Below(int count) { return static_cast<int>(m_random() % count); }
    ObjectScene::Part AnyPart() { return static_cast<ObjectScene::Part>(Below(ObjectScene::kParts)); }

    void React(CObject_Base& from) {
        // Actions set off further handlers, so no more than three levels act at once.
        if (m_depth == 3) return;
        ++m_depth;
        ObjectScene::Part const part = AnyPart();
        // Half the time the target is the caller itself, unless that is the scene, so objects are
        // often changed in the middle of their own call. Otherwise it is a random part, which may
        // be missing.
        CObject_Base* const object = &from != &Scene() && Below(2) ? &from : Scene().Find(part);
        bool const on = Below(4) != 0, plays = Below(2) != 0;
        constexpr int kActs[] = {0, OBJECT_ACT_ONCE, OBJECT_ACT_REPLAY, OBJECT_ACT_FRONT};
        // Without an object only 14 and 15 are left, which need nothing but the scene.
        switch (object ? Below(16) : 14 + Below(2)) {
            case 0: CObject_Base::DeleteObject(object); break;
            // This makes the random part again, which need not be the object chosen above.
            case 1: Scene().Make(part); break;
            case 2: Scene().DelObject_Manager(object); break;
            case 3: Scene().AddObject_Manager(1 << Below(9), object, &Scene(), nullptr); break;
            case 4: object->Enable(on, plays, 0); break;
            case 5: object->Show(on, plays, kActs[Below(4)]); break;
            case 6: object->EnableShow(true, true, true, kActs[Below(4)]); break;
            case 7: object->OnTouchClear(); break;
            case 8: object->OnMove(CFPoint(Below(40) - 20, Below(40) - 20), false, nullptr); break;
            case 9: Scene().GetMoves().AddObject_MoveProcessMgr(Below(2), 0.2, {0, 0}, {50, 50}, object, true); break;
            case 10: object->SendManageMessage(OBJECT_MESSAGE_SHOW + Below(4), 0); break;
            case 11: object->SendManageMessage(OBJECT_MESSAGE_FRONT, 0x10 << Below(5)); break;
            case 12: object->OnProcess(0.3); break;
            case 13:
                if (Below(10) == 0) object->OnDestory();
                break;
            // One of each at a time, or they would be ever more.
            case 14:
                CObject_Base::RemoveTimer(&Scene());
                CObject_Base::SetTimer(0.1, &Scene(), 1);
                break;
            default: {
                unsigned const root = CObject_Main::m_cObject_Mgr.GetObjectID(), scene = Scene().GetObjectID();
                CObject_Base::RemoveMessage(root, scene, 5);
                CObject_Base::SetMessage(root, scene, 5, 6);
            }
        }
        // Case 0 may have deleted the caller, so neither from nor object may be used after the
        // switch.
        --m_depth;
    }

    std::mt19937 m_random;
    ShownObjects m_shown{480, 320};
    int m_depth = 0;
};

TEST(SceneSoakTest, HandlersMayDoAnythingToTheSceneAroundThem) {
    WildPlay play(SoakSeed());
    // An End before the first Begin makes the count start from the state that each round's End
    // leaves.
    play.End();
    int const before = CObject_Base::TotalObjects();
    for (int round = 0; round < 10; ++round) {
        // The rounds share one generator, so each goes on with new numbers instead of repeating
        // the first.
        play.Begin();
        for (int i = SoakCount(2000); i > 0; --i) play.Frame();
        play.End();
        ASSERT_EQ(CObject_Base::TotalObjects(), before);
    }
}

}  // namespace
