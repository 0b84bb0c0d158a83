/*
 * Puts the global hub between a fake game and a fake scene, so that a test can check what passes
 * through it and in which order. The constructor renews the hub and links them: the hub is the
 * game's base, the scene is the hub's. Frame then drives the hub by time, and TakeCalls empties
 * the list between two steps. `child`, `other` and `tool` start unattached, so a test that needs
 * them has to hook them in.
 */
#pragma once

#include <gmock/gmock.h>

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "App/Hub/Selection.h"
#include "Library/Base/Play/ITool.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/RenewHub.h"

/// A test of the hub in which a game, its children and a scene write what reaches them into one list. The hub starts
/// with the sandbox's design of 480 x 800 in a window of twice that size, and with `game` as its current game.
class HubTest : public testing::Test {
protected:
    using Calls = std::vector<std::string>;

    struct Game : tagIPlay {
        Game(Calls& calls, std::string name, int result = 0) : calls(calls), name(std::move(name)), result(result) {}

        // The overrides pass this result on in their own type: with 7, SavePlay returns true and
        // Stop returns 7; with 0 they return false and 0.
        int Note(std::string const& call) {
            calls.push_back(name + ' ' + call);
            return result;
        }

        // The two queries leave no line in the list, so the hub may ask as often as it likes.
        bool IsOverSkip() const override { return overSkip; }
        bool IsAutoPlay() const override { return autoPlay; }
        bool LoadPlay(std::string const& path) override { return Note("load " + path); }
        bool SavePlay(std::string const& path) override { return Note("save " + path); }
        bool PlayAuto(double interval, double delay, int event) override {
            // Set whatever `result` is, so the game counts as playing by itself even when it
            // answers 0.
            autoPlay = true;
            return Note(ToString::Format("auto %g %g %d", interval, delay, event));
        }
        void StopAuto() override {
            autoPlay = false;
            Note("stopauto");
        }
        void Clear() override { Note("clear"); }
        int PlayDelay(int event) override { return Note("delay " + std::to_string(event)); }
        int Stop(int event) override { return Note("stop " + std::to_string(event)); }
        void Pause() override { Note("pause"); }
        void Resume() override { Note("resume"); }
        int OnUpdate(double dt, double scaledDt, tagHyperInt*) override {
            return Note(ToString::Format("step %g %g", dt, scaledDt));
        }
        int OnTouch(int phase, CFPoint point, double time, double, tagHyperInt*) override {
            // Kept beside the list, so expected lines need no time in them. The overload with a
            // finger's id doesn't set it.
            touchTime = time;
            return Note(ToString::Format("touch %d at %g,%g", phase, point.x, point.y));
        }
        int OnTouch(int id, int phase, CFPoint point, double, double, tagHyperInt*) override {
            return Note(ToString::Format("finger %d touch %d at %g,%g", id, phase, point.x, point.y));
        }
        int MakeObjectViewMgrs(CObjectViewMgrs*, bool clear) override {
            // Noted apart from the calls: one entry for each request, in order, with its `clear`
            // flag.
            viewRequests.push_back(clear);
            return result;
        }
        int BaseMessage(unsigned receiver, unsigned, unsigned code, int value, tagHyperUInt) override {
            // A message for another receiver gets 0 and leaves no line. Code 16 with value 5 reads
            // "game message 0x10 5".
            return IsBaseID(receiver) ? Note(ToString::Format("message %#x %d", code, value)) : 0;
        }

        Calls& calls;
        std::string name;
        int result;
        bool overSkip = false;
        bool autoPlay = false;
        double touchTime = 0;
        std::vector<bool> viewRequests;
    };

    struct Scene : CBase {
        explicit Scene(Calls& calls) : calls(calls) {}

        int BaseMessage(unsigned receiver, unsigned, unsigned code, int value, tagHyperUInt) override {
            if (IsBaseID(receiver)) calls.push_back(ToString::Format("scene message %#x %d", code, value));
            // Runs for each message, even one for another receiver, and after the line is noted,
            // so the callback already finds it in the list.
            if (onMessage) onMessage();
            return 0;
        }
        int StringMessage(unsigned receiver, unsigned, int, int, std::string text) override {
            if (IsBaseID(receiver)) calls.push_back("scene text " + text);
            return 0;
        }

        Calls& calls;
        std::function<void()> onMessage;
    };

    // Notes steps and touches, and claims each touch with kTapTaken. Its sizes and areas are
    // empty, and the calls that would build views do nothing and leave no line.
    struct Tool : tagITool {
        explicit Tool(Calls& calls) : calls(calls) {}

        void OnProcess(double dt) override { calls.push_back(ToString::Format("tool step %g", dt)); }
        int OnTouch(int phase, CFPoint point) override {
            calls.push_back(ToString::Format("tool touch %d at %g,%g", phase, point.x, point.y));
            return kTapTaken;
        }
        CFPoint ViewSize() const override { return {}; }
        CFPoint SelectSize() const override { return {}; }
        int SelectLine() const override { return 0; }
        int SelectCol() const override { return 0; }
        CFPoint MoveViewSize() const override { return {}; }
        CFPoint MoveSelectSize() const override { return {}; }
        CFRect MoveViewArea() const override { return {}; }
        CFRect MoveSelectArea() const override { return {}; }
        void CreateTool() override {}
        void MakeToolView(CFRect) override {}
        void MakeToolSelect(CFRect) override {}
        int SelectToViewArea(tagLineCol, CFPoint) override { return 0; }

        Calls& calls;
    };

    // Differs from the 1 of `child` and `other`, so a returned 7 can't be taken for their answer.
    static constexpr int kGameResult = 7;

    // The members below are complete before this body runs, so the hub gets pointers to finished
    // objects.
    HubTest() {
        RenewHub();
        hub.m_nGameType = SELECTIONTYPE_TEMP;
        hub.ResetSelection({960, 1600});
        hub.m_pPlay = &game;
        hub.SetBase(&scene);
        game.SetBase(&hub);
    }
    // Runs before the members go, while the game and scene that the hub was given still exist.
    ~HubTest() override { RenewHub(); }

    /// What a scene does in a frame.
    int Frame(double seconds) {
        // A step of 0 means that the hub gets no update in this frame, and the result is then 0
        // too.
        double const step = hub.UpdateProcessSkip(seconds);
        return step != 0 ? hub.OnUpdate(step, nullptr) : 0;
    }

    // Swaps only the contents, so the references that the fakes hold stay valid.
    Calls TakeCalls() { return std::exchange(calls, {}); }

    CSelection& hub = gcSelection;
    // Declared before the fakes, which keep references to it, and so destroyed after them.
    Calls calls;
    Game game{calls, "game", kGameResult};
    Game child{calls, "child", 1};
    Game other{calls, "other", 1};
    Scene scene{calls};
    Tool tool{calls};
};
