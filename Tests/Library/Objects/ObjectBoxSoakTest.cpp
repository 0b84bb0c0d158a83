/*
 * Runs many random frames over 16 objects to check that they may be deleted, moved or filed
 * elsewhere in the middle of a report. A frame refills the empty places, sends a touch, moves time
 * on and draws; reports that this causes come back through the owner's m_react into
 * ChangeAnything. Objects are held by CObject_Link, which turns empty when its object goes. In the
 * end the count of objects must be what it was at the start.
 */
#include <random>

#include "Library/Objects/ObjectMessage.h"
#include "Library/Objects/ObjectMoveDraw.h"
#include "Library/Objects/ObjectPage.h"
#include "Tests/Library/Objects/ButtonStage.h"
#include "Tests/Support/Soak.h"

namespace {

/// Boxes and pictures in a root or in one another. Whoever reports something makes their owner do anything to any of
/// them.
class ObjectBoxSoakTest : public ButtonStage {
protected:
    ObjectBoxSoakTest() {
        m_owner.m_react = [this](std::string const&) {
            // A change can itself cause reports, so this nests. The limit of three levels keeps
            // the recursion finite.
            if (m_depth < 3) {
                ++m_depth;
                ChangeAnything();
                --m_depth;
            }
            return 0;
        };
    }
    void DeleteAll() {
        // Cleared first, or a report during the deletion could still change or refile what is
        // being taken down.
        m_owner.m_react = nullptr;
        for (CObject_Link const& object : m_objects) CObject_Base::DeleteObject(object);
    }

    void Frame() {
        // Drops what has been logged, which would otherwise pile up over the whole run.
        Heard();
        for (int i = 0; i < kObjects; ++i) {
            if (!m_objects[i]) Make(i);
        }
        m_root.OnTouch(Below(4), CFPoint(Below(100), Below(100)), 0, 0);
        m_root.OnProcess(0.05);
        m_root.OnDraw(0);
        if (Below(20) == 0) ChangeAnything();
    }

private:
    // kMessages and kPages are end positions: 0 to 2 are messages, 3 to 5 are pages and 6 to 15
    // are pictures.
    static constexpr int kMessages = 3, kPages = 6, kObjects = 16;  // The rest are pictures.

    int Below(int count) { return static_cast<int>(m_random() % count); }
    CFPoint AnyPoint() { return CFPoint(Below(60), Below(60)); }

    void Make(int index) {
        unsigned const events = m_random() & (OBJECT_EVENT_FRONT | OBJECT_EVENT_DRAG | OBJECT_EVENT_AUTOCLOSE);
        if (index < kMessages) {
            auto* const message = new CObject_Message;
            message->CreateMessage(1, AnyPoint(), 40, 30, 0, events, 0);
            // 1 to 7 as a set of three bits, so there is at least one button.
            message->CreateButtonAll(1 + Below(7), 2, AnyPoint(), CFRect(0, 0, 20, 20), CFPoint(-1), CFPoint(-1),
                                     CFPoint(-1), 20, 20);
            m_objects[index] = message;
        } else if (index < kPages) {
            auto* const page = new CObject_Page;
            page->CreatePage(1, AnyPoint(), 40, 30, 0, events);
            m_objects[index] = page;
        } else {
            auto* const picture = new CObject_MoveDraw;
            picture->CreateDrawImageVecTexInfoMgr(1, AnyPoint(), 20, 20, 0);
            picture->SetDrawImageSelect(2, AnyPoint(), CFRect(0, 0, 20, 20), 20, 20);
            m_objects[index] = picture;
        }
        File(index);
    }
    void File(int index) {
        // Boxes hold pictures alone: none may get into itself.
        int const box = index < kPages ? -1 : Below(kPages + 1) - 1;
        // The draw gives -1 to 5. The root is the holder for -1, and also for a box that is gone
        // and not yet made again.
        CObject_Base* const holder = box < 0 ? nullptr : m_objects[box].Get();
        CObject_Manager& container = holder ? *static_cast<CObject_Manager*>(holder) : m_root;
        container.AddObject_Manager(OBJECT_INFO_TOPLEVEL, m_objects[index], &m_owner, nullptr);
    }

    void ChangeAnything() {
        int const index = Below(kObjects);
        CObject_Base* const object = m_objects[index];
        // A place stays empty after a deletion until the next frame fills it.
        if (!object) return;
        auto* const box = index < kPages ? static_cast<CObject_Box*>(object) : nullptr;
        // 8 to 11 fall to the default, so one draw in three changes an animation.
        switch (Below(12)) {
            case 0: CObject_Base::DeleteObject(object); break;
            case 1: File(index); break;
            case 2: object->EnableShow(Below(3) != 0, Below(3) != 0, Below(2) != 0, Below(32)); break;
            case 3: object->EnableShow(true, true, true, 0); break;
            case 4: object->OnMove(AnyPoint(), true, nullptr); break;
            case 5: object->OnTouchClear(); break;
            case 6: m_root.SetClipArea(CFRect(Below(50), 0, 100, 100), 0); break;
            case 7:
                if (box) box->m_cDisplayProcess.PlayFor(0.3);
                break;
            default: ChangeAnimation(index, object); break;
        }
    }
    void ChangeAnimation(int index, CObject_Base* object) {
        if (index < kMessages) {
            auto* const message = static_cast<CObject_Message*>(object);
            // The shift gives 1, 2, 4 or 8, a single flag at a time.
            Below(2) ? message->MoveType2(1 << Below(4)) : message->MoveType1();
            if (Below(4) == 0) message->SetButtonType(Below(8));
        } else if (index < kPages) {
            auto* const page = static_cast<CObject_Page*>(object);
            Below(2) ? page->MoveType6(CFRect(0, 0, 10, 10)) : page->MoveType3(1 << Below(4));
        } else {
            auto* const picture = static_cast<CObject_MoveDraw*>(object);
            picture->AddMoveInfoDrawMgr(0.2, AnyPoint(), Below(2) != 0, 0);
            picture->Play(0, Below(8), Below(32));
        }
    }

    // All choices come from this one generator, so adding or moving a draw changes everything that
    // follows for the same seed.
    std::mt19937 m_random{SoakSeed()};
    CObject_Manager m_root;
    CObject_Link m_objects[kObjects];
    int m_depth = 0;
};

TEST_F(ObjectBoxSoakTest, OwnersMayDoAnythingAtAnyReport) {
    // Taken before the first frame makes anything, so whatever is left behind shows up as a
    // difference.
    int const before = CObject_Base::TotalObjects();
    for (int i = SoakCount(20000); i > 0; --i) Frame();
    DeleteAll();
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
}

}  // namespace
