#pragma once

#include <gmock/gmock.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <vector>

#include "Games/Block/BlockProcess.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

/// The block game without hub or pictures: a process as the hub lays it out, a finger, and a log of its messages.
class BlockTable : public CBase {
public:
    struct Message {
        unsigned code;
        int value;
        unsigned low = 0;
        unsigned high = 0;
        bool operator==(Message const&) const = default;
    };
    static constexpr double kFrame = 1.0 / 64;

    CBlockProcess game;
    std::vector<Message> messages;

    explicit BlockTable(int type, int pack = 1, long seed = 1, CFRect tray = {0, 0, 960, 630}) {
        srand48(seed);
        game.CreateBlock(type, pack, {309, 288}, {240, 210}, tray, {0, 0, 960, 630}, {0, 329, 960, 640});
        game.SetBase(this);
        game.PlayPoint(0);
        messages.clear();
    }

    int BaseMessage(unsigned, unsigned, unsigned code, int value, tagHyperUInt payload) override {
        messages.push_back({code, value, payload.GetInt(0), payload.GetInt(1)});
        return 0;
    }
    int Count(unsigned code) const { return std::ranges::count(messages, code, &Message::code); }

    /// The scaled time is 0: nothing may depend on it.
    void Wait(double seconds) {
        for (long frames = std::lround(seconds / kFrame); frames > 0; --frames) game.OnUpdate(kFrame, 0, nullptr);
    }

    int Down(CFPoint point, int finger = 0) { return game.OnTouch(finger, TOUCH_DOWN, point, 0, 0, nullptr); }
    int Move(CFPoint point, int finger = 0) { return game.OnTouch(finger, TOUCH_MOVE, point, 0, 0, nullptr); }
    int Up(CFPoint point, int finger = 0) { return game.OnTouch(finger, TOUCH_UP, point, 0, 0, nullptr); }
    void Drag(CFPoint from, CFPoint to) {
        Down(from);
        Move(from.CenterPoint(to));
        Up(to);
    }

    CMoveArea& Outline(int index) { return *game.m_cOutlines.at(index).second; }
    CMoveArea& Block(int index) { return *game.m_cBlocks.at(index).second; }
    /// The index of the first block, or bottom picture, of that outline's kind.
    int MatchOf(int outline) { return game.m_cBlocks.FindType(Outline(outline).Type()); }

    /// Makes the right move for an outline, and waits for the landing.
    void Solve(int outline) {
        auto const inReach = [&] { return MatchOf(outline) >= 0 && Block(MatchOf(outline)).PtInRectW(480); };
        for (int seconds = 0; game.IsScroll() && !inReach() && seconds < 60; ++seconds) Wait(1);
        Drag(Block(MatchOf(outline)).Center(), Outline(outline).Center());
        Wait(0.5);
    }

    std::vector<tagObjectView> Views(BlockGroup group) {
        game.MakeObjectViewMgrs(&m_groups, false);
        std::vector<tagObjectView> views;
        for (auto const& [key, view] : *m_groups.at(group).second) views.push_back(view);
        return views;
    }

    static std::vector<int> Kinds(CMoveAreas const& pieces) {
        std::vector<int> kinds;
        for (auto const& [id, piece] : pieces) kinds.push_back(piece->Type());
        return kinds;
    }

private:
    CObjectViewMgrs m_groups;
};
