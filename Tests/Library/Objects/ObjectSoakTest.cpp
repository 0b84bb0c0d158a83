/*
 * Drives random trees of containers and leaves through frames whose leaf handlers change the tree
 * while it is being walked. A frame delivers messages and timers, then sends touch, key, process
 * and draw passes from the root; each call to a leaf ends in React, which may delete, refile, hide
 * or move a random member. Deleted members show as empty links, which the end of the frame fills
 * again. The test passes when the object count returns to its old value and no timer is left.
 */
#include <random>

#include "Library/Objects/ObjectManager.h"
#include "Tests/Library/Objects/TestObject.h"
#include "Tests/Support/Soak.h"

namespace {

/// Containers in a root, and objects in them, whose every handler does something to any of them.
class WildTree {
public:
    explicit WildTree(unsigned seed) : m_random(seed) {
        // Containers come first, since File puts each new leaf into one of them.
        for (CObject_Link& container : m_containers) NewContainer(container);
        for (CObject_Link& leaf : m_leaves) NewLeaf(leaf);
    }
    ~WildTree() {
        // From here React answers 0 and changes nothing, so a handler called during the teardown
        // can't reach for other members.
        m_isWild = false;
        // Leaves refer to m_log and their handlers capture this, so none may outlive the tree.
        for (CObject_Link const& leaf : m_leaves) CObject_Base::DeleteObject(leaf);
        for (CObject_Link const& container : m_containers) CObject_Base::DeleteObject(container);
    }

    void Frame() {
        m_log.clear();
        int const phase = Below(4);
        // Leaves start at 0 to 19 and are 10 wide, so points from 0 to 29 cover all the places
        // where they are made.
        CFPoint const point(Below(30), Below(30));
        CObject_Base::m_cMessage.Deliver(m_root);
        CObject_Base::m_cObject_Timer.Update(0.1);
        if (Below(5) == 0) m_root.OnTouchClear();
        m_root.OnTouch(phase, point, 0, 0);
        m_root.OnKey(1, 0);
        m_root.OnProcess(0.1);
        m_root.OnDraw(0);
        // Containers are replaced before leaves, so File finds one for each new leaf.
        for (CObject_Link& container : m_containers) {
            if (!container) NewContainer(container);
        }
        for (CObject_Link& leaf : m_leaves) {
            if (!leaf) NewLeaf(leaf);
        }
    }

private:
    // Gives 0 to count - 1; count must be above zero. One seed repeats one run.
    int Below(int count) { return static_cast<int>(m_random() % count); }
    CObject_Base* AnyLeaf() { return m_leaves[Below(std::size(m_leaves))]; }
    // The cast holds because only NewContainer fills these links. The result is null while a
    // deleted container waits for the end of the frame.
    CObject_Manager* AnyContainer() {
        return static_cast<CObject_Manager*>(m_containers[Below(std::size(m_containers))].Get());
    }

    void NewContainer(CObject_Link& link) {
        auto* const container = new CObject_Manager;
        link = container;
        m_root.AddObject_Manager(OBJECT_INFO_TOPLEVEL, container, nullptr, nullptr);
    }
    void NewLeaf(CObject_Link& link) {
        float const x = Below(20), y = Below(20);
        auto* const leaf = new CTestObject(m_log, "", {x, y, x + 10, y + 10});
        link = leaf;
        leaf->m_react = [this](std::string const&) { return React(); };
        File(leaf);
    }
    void File(CObject_Base* leaf) {
        constexpr unsigned kMore[] = {0, OBJECT_INFO_TOUCHFRONT, OBJECT_INFO_DRAWFRONT, OBJECT_INFO_MOVEFRONT};
        CObject_Manager* const container = AnyContainer();
        // Within a pass the container picked here may be gone, even though React has checked
        // another one. The leaf then stays where it was.
        if (container && leaf) container->AddObject_Manager(OBJECT_INFO_TOPLEVEL | kMore[Below(4)], leaf, &m_root, {});
    }

    int React() {
        // Actions call handlers again, so at most three levels of React act at once; a fourth
        // answers 0.
        if (!m_isWild || m_depth == 3) return 0;
        ++m_depth;
        CObject_Base* const leaf = AnyLeaf();
        CObject_Manager* const container = AnyContainer();
        // Cases 0 to 13 act and 14 to 39 do nothing, so about one call in three changes something.
        // An empty link leads to -1 and also does nothing.
        switch (leaf && container ? Below(40) : -1) {
            case 0: CObject_Base::DeleteObject(leaf); break;
            case 1: File(leaf); break;
            case 2: container->DelObject_Manager(leaf); break;
            case 3: container->DelObject_Manager(1 << Below(7), leaf); break;
            case 4: leaf->EnableShow(Below(3) != 0, Below(3) != 0, false, 0); break;
            case 5: container->GetMoves().AddObject_MoveProcessMgr(1, 0.2, {0, 0}, {20, 20}, leaf, true); break;
            case 6: container->GetMoves().Stop(leaf); break;
            case 7: CObject_Base::SetTimer(0.1, leaf, 1); break;
            case 8: CObject_Base::SetMessage(m_root.GetObjectID(), container->GetObjectID(), 71, 16); break;
            case 9: leaf->SendManageMessage(OBJECT_MESSAGE_FRONT, 0x10 << Below(5)); break;
            case 10: leaf->SendAllMessage(1, 2); break;
            case 11: container->OnProcess(0.1); break;
            case 12:
                if (Below(10) == 0) CObject_Base::DeleteObject(container);
                break;
            case 13: CObject_Base::m_cMessage.DelMessage(); break;
            default: break;
        }
        // The leaf may be the one whose handler is running and may be deleted by now, so only the
        // tree's own members are used from here.
        --m_depth;
        // The other 18 entries are zero, so one answer in ten is a special one.
        constexpr int kAnswers[20] = {OBJECT_ANSWER_FRONT, OBJECT_ANSWER_TAKEN};
        return kAnswers[Below(20)];
    }

    std::mt19937 m_random;
    CTestObject::Log m_log;
    CObject_Manager m_root;
    CObject_Link m_containers[4];
    CObject_Link m_leaves[20];
    bool m_isWild = true;
    int m_depth = 0;
};

TEST(ObjectSoakTest, NoHandlerCanHarmThePassThatItRunsIn) {
    int const before = CObject_Base::TotalObjects();
    for (int play = 0; play < 10; ++play) {
        WildTree tree(SoakSeed() + play);
        for (int i = SoakCount(2000); i > 0; --i) tree.Frame();
    }
    // Each tree ends with its round, so a higher count means that an object was left behind.
    EXPECT_EQ(CObject_Base::TotalObjects(), before);
    // The queue is static and may still hold messages from case 8. The timers from case 7 get no
    // such help: they must have gone with their leaves.
    CObject_Base::m_cMessage.DelMessage();
    EXPECT_TRUE(CObject_Base::m_cObject_Timer.IsEmpty());
}

}  // namespace
