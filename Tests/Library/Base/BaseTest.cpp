/*
 * Checks the message passing, identity and type handling of CBase. Listeners write each call they
 * receive into one shared log, so a single string shows who was called, in which order and with
 * which sender. The send functions differ in whom they reach: the object itself, its delegate,
 * another object or several of these. The other tests pin down how ids, links and types behave
 * when they are copied, reset or given null.
 */
#include "Library/Base/Base.h"

#include <gtest/gtest.h>

#include <functional>
#include <tuple>

namespace {

/// Writes down what it receives, as "name:kind:receiver<sender", and answers a number of its own.
class Listener : public CBase {
public:
    Listener(std::string name, int answer, std::string& log) : m_name(name), m_answer(answer), m_log(log) {}

    // The cast lets a Listener method sit in a CBase slot, so the pointer may only be called on
    // Listeners.
    void InstallCallback() { m_baseCallback = static_cast<BaseCallback>(&Listener::Called); }

    int ObjectMessage(unsigned code, int value, tagHyperUInt payload) override {
        // Checks the arguments here, so that the log needs to hold only the route of a message.
        EXPECT_EQ(std::tuple(code, value, payload.value), std::tuple(3u, -4, 5ull));
        return Note("object");
    }
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override {
        EXPECT_EQ(std::tuple(code, value, payload.value), std::tuple(3u, -4, 5ull));
        return Note("base", receiver, sender);
    }
    int StringMessage(unsigned receiver, unsigned sender, int, int, std::string text) override {
        return Note(text, receiver, sender);
    }

private:
    void Called(unsigned, int) { Note("callback"); }
    int Note(std::string const& what) {
        m_log += m_name + ':' + what + ' ';
        return m_answer;
    }
    int Note(std::string const& what, unsigned receiver, unsigned sender) {
        // The receiver's id must be the called object's own, also when the message is relayed to a
        // delegate.
        EXPECT_TRUE(IsBaseID(receiver));
        return Note(what + '<' + std::to_string(sender));
    }

    std::string m_name;
    int m_answer;
    std::string& m_log;
};

}  // namespace

TEST(Base, SendersDeliverInOrderAndAnswerForTheDelegate) {
    std::string log;
    Listener self("me", 1, log), delegate("d", 2, log), object("o", 3, log);
    self.SetBaseID(42);
    self.InstallCallback();
    tagHyperUInt const payload(5, 0);

    // Each expected text is the log followed by the answer: 1 from the object, 2 from the
    // delegate, 0 from nobody. The object's 3 never appears, so its answer is dropped. In the
    // longest case the order is callback, object, delegate, self, and the delegate's answer wins.
    struct {
        std::function<int()> send;
        char const* alone;
        char const* withDelegate;
    } const cases[] = {
        {[&] { return self.SendBBaseMessage(3, -4, payload); }, "me:base<42 1", "me:base<42 1"},
        {[&] { return self.SendBBaseMessage(9, 3, -4, payload); }, "me:base<9 1", "me:base<9 1"},
        {[&] { return self.SendDBaseMessage(3, -4, payload); }, "0", "d:callback d:base<42 2"},
        {[&] { return self.SendDBaseMessage(9, 3, -4, payload); }, "0", "d:callback d:base<9 2"},
        {[&] { return self.SendDBBaseMessage(3, -4, payload); }, "me:base<42 1", "d:callback d:base<42 me:base<42 2"},
        {[&] { return self.SendDBBaseObjectMessage(&object, 3, -4, payload); }, "o:object me:base<42 1",
         "d:callback o:object d:base<42 me:base<42 2"},
        {[&] { return self.SendObjectMessage(3, -4, payload); }, "me:object 1", "me:object 1"},
        {[&] { return self.SendBStringMessage(3, -4, "hi"); }, "me:hi<42 1", "me:hi<42 1"},
        {[&] { return self.SendDStringMessage(3, -4, "hi"); }, "0", "d:hi<42 2"},
        {[&] { return self.SendDBStringMessage(3, -4, "hi"); }, "me:hi<42 1", "d:hi<42 me:hi<42 2"},
    };
    for (auto const& c : cases) {
        for (bool linked : {false, true}) {
            log.clear();
            // Null takes the delegate away again, so each case runs both without and with one.
            self.SetDBaseIDPtr(linked ? &delegate : nullptr);
            int const answer = c.send();
            EXPECT_EQ(log + std::to_string(answer), linked ? c.withDelegate : c.alone);
        }
    }
}

TEST(Base, KeepsItsUniqueNumberWhateverItsIdBecomes) {
    CBase source, reporter;
    unsigned const number = source.GetBaseID();
    EXPECT_GE(number, 0x10000u);
    EXPECT_FALSE(reporter.IsBaseID(&source));
    EXPECT_FALSE(reporter.IsBaseID(nullptr));

    // A copy takes over the current id but has a unique number of its own, which SetBase reports
    // and FreeBase restores as the id.
    CBase copy = source;
    EXPECT_TRUE(copy.IsBaseID(number));
    reporter.SetBase(&copy);
    EXPECT_NE(reporter.GetDBaseIDInt(), number);
    copy.FreeBase();
    EXPECT_EQ(copy.GetBaseID(), reporter.GetDBaseIDInt());

    source.SetBaseID(42);
    reporter.SetBase(&source);
    source.ClearBase();
    // ClearBase leaves an id that was set by hand.
    EXPECT_EQ(source.GetBaseID(), 42u);
    EXPECT_EQ(reporter.GetDBaseIDInt(), number);
}

TEST(Base, OnlySomeSettersAcceptNull) {
    CBase delegate, object;
    delegate.SetType(0x105);
    object.SetBaseType(&delegate);
    // Both calls with null are ignored, so the link stays and the 9 below still reaches the
    // delegate, while the object keeps its copied 0x105.
    object.SetBase(nullptr);
    object.SetBaseType(nullptr);
    object.SetDBaseType(9);
    EXPECT_EQ(object.GetType(), 0x105);
    EXPECT_EQ(delegate.GetType(), 9);

    // With a type given, null is accepted: it cuts the link and sets the object's own type.
    object.SetBaseType(nullptr, 3);
    EXPECT_FALSE(object.IsDBaseID());
    EXPECT_EQ(object.GetType(), 3);
}

TEST(Base, IntsAreComparedWithTheLowByteOnly) {
    CBase object;
    object = 0x105;
    // 0x105 is 261, with a low byte of 5, so it equals the int 5 and is less than 6; a short or a
    // tagType matches on 0x105.
    EXPECT_TRUE(object == 5);
    EXPECT_TRUE(static_cast<tagType&>(object) < 6);
    EXPECT_TRUE(object == short(0x105));
    EXPECT_TRUE(object == tagType(0x105));

    object.SetObjectInfo(0x100);
    // The low byte of 0x100 is zero, so the form without an argument answers false though a value
    // is set.
    EXPECT_FALSE(object.IsObjectInfo());
    EXPECT_TRUE(object.IsObjectInfo(0x100));
}
