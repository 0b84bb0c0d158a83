/*
 * Drives the window through SDL's event queue and through calls to the window itself, and checks
 * what reaches the layers, the application and the director. The fixture is playground and
 * application in one: its background and foreground callbacks write into the same journal as the
 * witnesses, so the news shows their common order. Events take effect only when they are polled,
 * which the senders do at once. The window answers a change of shape with a new surface only after
 * it has rested for a while, so some tests have to sleep. The last test leaves the single cases
 * behind and throws random input at scenes that change themselves in their callbacks.
 */
#include "Engine/Window.h"

#include <SDL.h>

#include <chrono>
#include <thread>

#include "Engine/Application.h"
#include "Engine/Device.h"
#include "Engine/Dialog.h"
#include "Engine/Painter.h"
#include "Tests/Engine/Playground.h"
#include "Tests/Support/Soak.h"

namespace engine {
namespace {

class EngineWindow : public Playground, public Application {
protected:
    // The playground is the first base and so is complete before the application runs. Virtual
    // calls made from here reach the overrides of this class.
    EngineWindow() { run(); }

    bool launched() override { return true; }
    void enteredBackground() override {
        journal.push_back("background");
        director().stopAnimation();
    }
    void enteringForeground() override {
        director().startAnimation();
        journal.push_back("foreground");
    }

    // SDL copies the event into its queue, so a parameter may be pushed. The poll handles
    // everything that waits, not just this event; whoever drops the result also drops a report of
    // a new surface.
    static window::Events Send(SDL_Event event) {
        SDL_PushEvent(&event);
        return window::pollEvents();
    }
    static void SendToWindow(SDL_WindowEventID what) {
        SDL_Event event{SDL_WINDOWEVENT};
        event.window.event = what;
        Send(event);
    }
    // The position is in pixels of the real window with y pointing down, while the layers get
    // points of the picture with y pointing up.
    static void SendButton(Uint32 type, int x, int y) {
        SDL_Event event{type};
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = x;
        event.button.y = y;
        Send(event);
    }
    static void SendKey(SDL_Keycode key, bool repeat = false) {
        SDL_Event event{SDL_KEYDOWN};
        event.key.keysym.sym = key;
        event.key.repeat = repeat;
        Send(event);
    }
    /// Without a screen some versions of SDL can't move a window.
    static bool CanMove() {
        int x = 0, y = 0;
        // This really moves the window, so a test that cares about its place must ask before it
        // opens its own.
        SDL_SetWindowPosition(Real(), 3, 4);
        SDL_GetWindowPosition(Real(), &x, &y);
        return x == 3 && y == 4;
    }
    // Asked anew at each call because a test may close the window and open another one, which
    // would leave a stored pointer dangling.
    static SDL_Window* Real() { return SDL_RenderGetWindow(painter::renderer()); }
};

TEST_F(EngineWindow, ScalesTouchesBackFromAResizedWindow) {
    Witness* const layer = AddWitness("a", Mode::kSets);
    SDL_SetWindowSize(Real(), 400, 400);  // The picture is doubled, with bars of 100 above and below.
    // At y 50 the press lies in the upper bar, outside the picture, and neither it nor its release
    // may reach the layer.
    SendButton(SDL_MOUSEBUTTONDOWN, 100, 50);
    SendButton(SDL_MOUSEBUTTONUP, 100, 50);
    EXPECT_EQ(News(), Journal{});
    // In x, 100 / 2 is 50. In y, 120 less the bar of 100 leaves 20, which is 10 points below the
    // top edge of a picture 100 high, hence 90.
    SendButton(SDL_MOUSEBUTTONDOWN, 100, 120);
    EXPECT_EQ(layer->lastTouch.location, Point(50, 90));

    SDL_Event finger{SDL_FINGERDOWN};
    // Fingers come in fractions of the window: half of 400 is 200 both ways, which is the middle
    // of the picture.
    finger.tfinger.x = finger.tfinger.y = 0.5f;
    Send(finger);
    EXPECT_EQ(layer->lastTouch.location, Point(100, 50));
    EXPECT_EQ(layer->lastTouch.id, 1);
    EXPECT_EQ(windowSize(), Size(200, 100));
}

TEST_F(EngineWindow, KeysComeOnceAPress) {
    AddWitness("a")->enableKeys(true);
    // Escape and backspace both mean back, and x means nothing. Each key is sent a second time as
    // a repeat, which must stay silent.
    for (SDL_Keycode const key : {SDLK_ESCAPE, SDLK_BACKSPACE, SDLK_F1, SDLK_DELETE, SDLK_x}) {
        SendKey(key);
        SendKey(key, true);
    }
    EXPECT_EQ(News(), (Journal{"a back", "a back", "a menu", "a delete"}));
}

TEST_F(EngineWindow, MinimisingAndClosingGoToTheBackground) {
    // The first restore follows no minimising and the second minimising changes nothing, so
    // neither may show in the journal. Closing counts as going to the background and ends the
    // director as well.
    for (auto const what : {SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_MINIMIZED,
                            SDL_WINDOWEVENT_RESTORED, SDL_WINDOWEVENT_CLOSE}) {
        EXPECT_FALSE(director().hasEnded());
        SendToWindow(what);
        EXPECT_EQ(SDL_IsScreenSaverEnabled(), what == SDL_WINDOWEVENT_MINIMIZED);
    }
    EXPECT_EQ(News(), (Journal{"background", "foreground", "background"}));
    EXPECT_TRUE(director().hasEnded());
}

TEST_F(EngineWindow, TurnsSurfaceAndFrameSizeAtOnce) {
    window::turn(true);
    // A turn changes the size at once, but the new surface is reported by the next poll, and only
    // if the direction really changed.
    EXPECT_TRUE(window::pollEvents().newSurface);
    window::turn(true);
    EXPECT_FALSE(window::pollEvents().newSurface) << "it lay that way already";
    EXPECT_EQ(window::surfaceSize(), Size(100, 200));
    Add(make<ColorLayer>(kRed, 255));
    EXPECT_EQ(stage.Pixel({99, 199}), kRed);
    window::turn(false);
    EXPECT_EQ(windowSize(), Size(200, 100));
}

TEST_F(EngineWindow, TheWholeWindowIsOnTheScreen) {
    SDL_Rect screen;
    ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &screen), 0);
    bool const canMove = CanMove();
    window::close();
    // Upright it is too high for a screen of 1024 x 768, where its 386.3 x 768 round to another shape; on its side it
    // fits.
    int const width = 503, height = 1000;
    ASSERT_TRUE(window::open("Test", width, height));
    // The window was opened directly and not by the application, so the view has to be told its
    // size here.
    view().setFrameSize(Size(width, height));

    auto const expectPlace = [&](int shownWidth, int shownHeight) {
        SDL_Rect place;
        SDL_GetWindowSize(Real(), &place.w, &place.h);
        SDL_GetWindowPosition(Real(), &place.x, &place.y);
        EXPECT_EQ(place.w, shownWidth);
        EXPECT_EQ(place.h, shownHeight);
        // The size can be checked in any case, the place only where SDL can move windows.
        if (!canMove) return;
        EXPECT_EQ(place.x, screen.x + (screen.w - shownWidth) / 2);
        EXPECT_EQ(place.y, screen.y + (screen.h - shownHeight) / 2);
    };
    // The factor 1.0 makes this a division of doubles, so that there is a fraction to round: 503 *
    // 768 / 1000 is 386.3, which gives 386.
    expectPlace(static_cast<int>(std::lround(1.0 * width * screen.h / height)), screen.h);
    EXPECT_EQ(window::surfaceSize(), Size(width, height));

    // The first poll takes in what opening the window has queued; the second comes after the rest
    // in which a new shape would be noticed.
    window::pollEvents();
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    EXPECT_FALSE(window::pollEvents().newSurface) << "its shape is the same but for a pixel";
    window::turn(false);
    expectPlace(height, width);
}

TEST_F(EngineWindow, AWindowThatRestsInAnotherShapeGetsASurfaceThatFillsIt) {
    auto const resize = [](int width, int height) {
        SDL_SetWindowSize(Real(), width, height);
        // Sent by hand so that the window hears of its new size in this very call.
        SendToWindow(SDL_WINDOWEVENT_SIZE_CHANGED);
    };
    // A call covers the whole wait: the poll right after the resize must report nothing, and the
    // one after the rest gives the answer.
    auto const newSurface = [] {
        EXPECT_FALSE(window::pollEvents().newSurface) << "too early";
        std::this_thread::sleep_for(std::chrono::milliseconds(300));
        return window::pollEvents().newSurface;
    };
    // 400 x 200 has the shape of the surface, 200 x 100, and is merely larger. 300 x 200 has
    // another shape and needs a surface of its own, which is reported once.
    resize(400, 200);
    EXPECT_FALSE(newSurface()) << "the picture fills it already";
    resize(300, 200);
    EXPECT_TRUE(newSurface());
    EXPECT_EQ(window::surfaceSize(), Size(300, 200));
    EXPECT_FALSE(window::pollEvents().newSurface);
}

TEST_F(EngineWindow, ATurnLooksAtTheWindowAgain) {
    SDL_SetWindowSize(Real(), 300, 200);
    SDL_FlushEvent(SDL_WINDOWEVENT);  // Nobody has heard of it.
    // The direction stays the same, so the turn itself changes nothing. It only makes the window
    // notice the size whose event was flushed.
    window::turn(false);
    std::this_thread::sleep_for(std::chrono::milliseconds(300));
    EXPECT_TRUE(window::pollEvents().newSurface);
    EXPECT_EQ(window::surfaceSize(), Size(300, 200));
}

TEST_F(EngineWindow, EverythingShowsAsBeforeAfterALostDevice) {
    Sprite* const sprite = Add(makeSprite("redblue.png"), {50, 50});
    sprite->setScale(3);
    // A setting made after loading, which the reload has to bring back along with the pixels.
    sprite->texture()->setSmooth(false);
    Add(make<Label>("한글", TextStyle{.fontSize = 24}), {150, 50});
    auto const before = stage.Picture();
    EXPECT_TRUE(Send({SDL_RENDER_DEVICE_RESET}).newSurface);
    // The second round shows that a restored device can be lost and restored again.
    for (int i = 0; i < 2; ++i) {
        device::forgetState();
        device::reloadShaders();
        device::reloadTextures();
        device::restoreDefaults();
        EXPECT_TRUE(stage.Picture().rgba == before.rgba);
    }
}

/// A scene that does something rash in every callback that it gets.
class Rash : public Layer {
public:
    static inline std::mt19937 random;
    static inline int entered = 0;
    static inline int deeds = 0;

    // The limit must be above 0; the result runs from 0 to limit - 1.
    static int Below(int limit) { return static_cast<int>(random() % limit); }
    // Both axes go up to 199, so that the points cover the stage lying and upright; in either
    // position some of them miss it.
    static Point Anywhere() { return Point(Below(200), Below(200)); }

    static Scene* NewScene() {
        auto* const scene = make<Scene>();
        for (int i = 0; i < 3; ++i) scene->add(make<Rash>());
        return scene;
    }

    Rash() {
        Menu* const menu = makeMenu();
        for (int i = 0; i < 3; ++i) {
            auto* const item =
                makeSpriteItem(makeSprite("white.png"), makeSprite("redblue.png"), {this, &Rash::Tapped});
            item->setPosition(Anywhere());
            item->setScale(2);
            menu->add(item);
        }
        add(menu);
        enableTouch(true);
        enableKeys(true);
        startUpdates();
    }

    void enter() override {
        // Counted before the base class enters, and in leave() taken back after it has left, so
        // the number is back at 0 only if each layer that entered has also left.
        ++entered;
        Layer::enter();
    }
    void leave() override {
        // Half of the layers drop their children in the middle of leaving.
        if (Below(2)) removeChildren();
        Layer::leave();
        --entered;
    }
    void registerTouch() override { Below(2) ? takeTouchSets() : takeSingleTouches(Below(2)); }
    bool fingerDown(Touch const&) override {
        Act();
        // The toss comes after the deed, which may have taken this layer off its parent; Below()
        // is static and reads nothing from the object.
        return Below(2);
    }
    void fingerUp(Touch const&) override { Act(); }
    void fingersDown(Touches) override { Act(); }
    void fingersMoved(Touches) override { Act(); }
    void fingersUp(Touches) override { Act(); }
    void backKey() override { Act(); }
    void menuKey() override { Act(); }
    void update(float) override {
        if (Below(20) == 0) Act();
    }

private:
    void Tapped(Ref*) { Act(); }
    void Ring(float) { Act(); }

    void Act() {
        ++deeds;
        // A callback that comes to a layer after it has left the stage fails here.
        EXPECT_TRUE(isOnStage());
        // Each deed is the last thing done here, as it may remove this very layer. Cases 6 and 8
        // lead back to Act() later, from a timer and from an action. 12 and 13 do nothing, and a
        // new scene comes in only 1 of 14 * 8 calls, so that scenes live long enough to get
        // tangled.
        switch (Below(14)) {
            case 0: return removeFromParent();
            case 1: return parent()->remove(parent()->children().front());
            case 2: return removeChildren();
            case 3: return enableTouch(!isTouchEnabled());
            case 4: return setVisible(!isVisible());
            case 5: return setZ(Below(3));
            case 6: return startTimer(&Rash::Ring, 0.05f);
            case 7: return stopActions();
            case 8: return run(actions::sequence({actions::fadeOut(0.05f), actions::call({this, &Rash::Act})}));
            case 9: return add(make<Rash>());
            case 10: return parent()->add(make<Rash>());
            case 11:
                if (Below(8) == 0) director().show(NewScene(), {static_cast<Transition::Kind>(Below(6)), 0.05f});
        }
    }
};

TEST_F(EngineWindow, SurvivesRandomInput) {
    Rash::random.seed(SoakSeed());
    int const events = SoakCount(100'000);
    for (int i = 0; i < events; ++i) {
        // The layers can remove each other until none is left. Without a fresh scene the rest of
        // the input would then hit nothing.
        if (!stage.Find<Rash>() && !director().isChangingScene()) director().show(Rash::NewScene());
        // Of 200 numbers 160 are touches and 20 are keys. Of the next 15 only 180 and 181 minimise
        // and 13 restore, so the game seldom stays in the background. Two resize, two turn and one
        // opens a dialog.
        int const what = Rash::Below(200);
        if (what < 160) {
            input::touch(static_cast<input::Phase>(Rash::Below(4)), {Rash::Below(3), Rash::Anywhere()});
        } else if (what < 180) {
            SendKey(Rash::Below(2) ? SDLK_ESCAPE : SDLK_F1);
        } else if (what < 195) {
            SendToWindow(what < 182 ? SDL_WINDOWEVENT_MINIMIZED : SDL_WINDOWEVENT_RESTORED);
        } else if (what < 197) {
            SDL_SetWindowSize(Real(), 1 + Rash::Below(400), 1 + Rash::Below(400));
        } else if (what < 199) {
            window::turn(Rash::Below(2));
        } else {
            showDialog({.text = "Go on?", .cancelCaption = "No"});
        }
        stage.Rasterise(Rash::Below(20) == 0);
        // Half of the time no frame passes, so several inputs fall into the same one.
        stage.Step(Rash::Below(2));
    }
    // Closing comes first: only then must every layer have left and every texture be gone.
    window::close();
    EXPECT_GT(Rash::deeds, events / 10) << "the input must have reached the scenes";
    EXPECT_EQ(Rash::entered, 0);
    EXPECT_EQ(Texture::bytesHeld(), 0u);
}

}  // namespace
}  // namespace engine
