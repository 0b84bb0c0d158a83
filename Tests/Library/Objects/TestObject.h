#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Library/Objects/ObjectBase.h"

/// An object with an area that writes down what it is asked, as "name what numbers", and answers as it is told. All
/// objects that share a log show the order in which they are asked.
class CTestObject : public CObject_Base {
public:
    using Log = std::vector<std::string>;

    explicit CTestObject(Log& log, std::string name = "a", CFRect area = {})
        : m_rcArea(area), m_log(log), m_name(name) {}

    CFRect m_rcArea;
    /// Gets what it is asked, without the name.
    std::function<int(std::string const& what)> m_react;

    CFRect GetObjectArea() const override { return m_rcArea; }
    CFPoint GetCenter() const override { return m_rcArea.Center(); }

    void OnStart() override { Say("start"); }
    void OnDestory() override { Say("destroy"); }
    int OnDraw(int flags) override { return Say("draw", flags); }
    int OnProcess(double /*dt*/) override { return Say("process"); }
    int OnTouch(int phase, CFPoint /*point*/, double /*time*/, double /*time2*/) override {
        return Say("touch", phase);
    }
    int OnTouchClear() override { return Say("clear"); }
    int OnTimer(unsigned /*id*/, unsigned timer, double /*time*/) override { return Say("timer", timer); }
    int OnKey(int key, int /*action*/) override { return Say("key", key); }
    int OnUserMessage(unsigned /*receiver*/, unsigned object, unsigned code, int value) override {
        return Say(object == GetObjectID() ? "hears itself" : "hears", code, value);
    }
    CFPoint OnMove(CFPoint point, bool to, CFRect const* limit) override { return m_rcArea.MoveArea(point, to, limit); }

private:
    template <class... Numbers>
    int Say(std::string what, Numbers... numbers) {
        ((what += " " + std::to_string(numbers)), ...);
        m_log.push_back(m_name + " " + what);
        return m_react ? m_react(what) : 0;
    }

    Log& m_log;
    std::string const m_name;
};
