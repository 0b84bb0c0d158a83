#include "Engine/Window.h"

#include <SDL.h>
#include <SDL_image.h>

#include <chrono>
#include <cmath>
#include <optional>
#include <thread>

#include "Engine/Dialog.h"
#include "Engine/Director.h"
#include "Engine/Figures.h"
#include "Engine/Files.h"
#include "Engine/Input.h"
#include "Engine/Lasting.h"
#include "Engine/Log.h"
#include "Engine/Notices.h"
#include "Engine/Painter.h"
#include "Engine/Pictures.h"
#include "Engine/TextField.h"
#include "Engine/Texture.h"

namespace engine::window {
namespace {

using Clock = std::chrono::steady_clock;
using input::Phase;

/// No touch screen gives a finger this number.
constexpr std::int64_t kMouseFinger = INT64_MIN;
/// While the user drags the window's edge, the application need not follow.
constexpr auto kRestAfterResize = std::chrono::milliseconds(200);

struct State {
    SDL_Window* window = nullptr;
    Size surface;
    float zoom = 1;       ///< How much larger than the surface the window is to be.
    bool isTile = false;  ///< The desktop sets the window's size, and would refuse another.
    Events unreported;    ///< Since the last poll.
    Clock::time_point frameDue;
    std::optional<Clock::time_point> resized;  ///< When the window last changed its size, until that is dealt with.
    std::string lastError;
};

State& state() { return lasting<State>(); }

bool fail(std::string const& reason) {
    state().lastError = "can't open the window: " + reason;
    log(kLogError, kLogTag, state().lastError);
    return false;
}

SDL_Window* createWindow(std::string const& title, Size size) {
    auto const create = [&](Uint32 flags) {
        return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                static_cast<int>(size.width), static_cast<int>(size.height),
                                flags | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    };
    // Asking for OpenGL at once spares the renderer from making the window a second time.
    SDL_Window* const window = create(SDL_WINDOW_OPENGL);
    return window ? window : create(0);
}

void destroyWindow() {
    painter::close();
    if (state().window) SDL_DestroyWindow(std::exchange(state().window, nullptr));
}

Size outerSize() {
    int width = 0, height = 0;
    SDL_GetWindowSize(state().window, &width, &height);
    return Size(width, height);
}

/// Where the window has room on its screen, beside the desktop's bars and its own borders; empty if that is unknown.
SDL_Rect room() {
    SDL_Rect screen;
    if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(state().window), &screen) != 0) return {};
    int top = 0, left = 0, bottom = 0, right = 0;
    SDL_PumpEvents();  // The desktop's answer to a new window tells its borders.
    SDL_GetWindowBordersSize(state().window, &top, &left, &bottom, &right);
    return {screen.x + left, screen.y + top, screen.w - left - right, screen.h - top - bottom};
}

/// On a fine screen the window covers about as much as it would on one of 1920 x 1080.
float zoomOnScreen() {
    SDL_Rect screen;
    if (SDL_GetDisplayBounds(0, &screen) != 0) return 1;
    return std::max(1.f, std::min(screen.w / 1920.f, screen.h / 1080.f));
}

/// The zoomed surface's size, or less in proportion where there is no room for that.
Size shownIn(SDL_Rect room, Size surface) {
    float const scale = std::min({state().zoom, room.w / surface.width, room.h / surface.height});
    return {std::round(surface.width * scale), std::round(surface.height * scale)};
}

/// Has the desktop made the new window larger than `asked`, or smaller although there was room?
bool hasOwnSize(Size asked) {
    SDL_Rect const place = room();
    Size const outer = outerSize();
    auto const isOwn = [](float side, float asked, int room) {
        return side > asked || (side < asked && asked <= room);
    };
    return isOwn(outer.width, asked.width, place.w) || isOwn(outer.height, asked.height, place.h);
}

/// Gives the window the zoomed surface's size, as far as there is room, and puts it into the middle. Where the desktop
/// sets the size, it isn't asked for another: some versions of SDL then go by the refused one.
void showWhole() {
    State const& s = state();
    SDL_Rect const place = room();
    bool const isFull = SDL_GetWindowFlags(s.window) & (SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN);
    if (SDL_RectEmpty(&place) || isFull || s.isTile) return;
    Size const shown = shownIn(place, s.surface);
    int const width = static_cast<int>(shown.width), height = static_cast<int>(shown.height);
    SDL_SetWindowSize(s.window, width, height);
    SDL_SetWindowPosition(s.window, place.x + (place.w - width) / 2, place.y + (place.h - height) / 2);
}

/// Rounding may have cost a scaled window a pixel of its shape.
bool areAlike(Size one, Size other) {
    return std::abs(one.width - other.width) <= 1 && std::abs(one.height - other.height) <= 1;
}

bool isTooLarge(Size surface) { return std::max(surface.width, surface.height) > painter::kLongestSide; }

/// Gives the surface the window's size.
void fillWindow(Size outer) {
    state().surface = outer;
    state().zoom = 1;
}

/// A window that has come to rest in another shape gets a surface that fills it.
void fillResizedWindow() {
    State& s = state();
    if (!s.resized || Clock::now() - *s.resized < kRestAfterResize) return;
    s.resized.reset();
    // Some devices draw the first picture after a change as if the window still had its old size.
    painter::invalidate();
    Size const outer = outerSize();
    if (areAlike(painter::placeIn(outer).size, outer) || isTooLarge(outer)) return;
    fillWindow(outer);
    s.unreported.newSurface = true;
}

/// `at` counts from the top-left corner of the real window.
void touchAt(Phase phase, std::int64_t finger, Point at) {
    Rect const place = painter::placeIn(outerSize());
    if (place.size.isEmpty() || (phase == Phase::kBegan && !place.contains(at))) return;
    Point const location = input::fromTopLeft((at.x - place.origin.x) * windowSize().width / place.size.width,
                                              (at.y - place.origin.y) * windowSize().height / place.size.height);
    input::touch(phase, {finger, location});
}

void onFinger(Phase phase, SDL_TouchFingerEvent const& event) {
    if (SDL_GetTouchDeviceType(event.touchId) > SDL_TOUCH_DEVICE_DIRECT) return;  // A touch pad moves the mouse.
    touchAt(phase, event.fingerId, {event.x * outerSize().width, event.y * outerSize().height});
}

void onButton(Phase phase, SDL_MouseButtonEvent const& event) {
    if (event.button == SDL_BUTTON_LEFT) touchAt(phase, kMouseFinger, Point(event.x, event.y));
}

void onKey(SDL_KeyboardEvent const& event) {
    SDL_Keycode const key = event.keysym.sym;
    if (key == SDLK_BACKSPACE && TextField::edited()) return input::deleteBackward();
    if (event.repeat) return;
    switch (key) {
        case SDLK_ESCAPE:
        case SDLK_BACKSPACE:
        case SDLK_AC_BACK: return input::press(input::Key::kBack);
        case SDLK_MENU:
        case SDLK_APPLICATION:
        case SDLK_F1: return input::press(input::Key::kMenu);
        case SDLK_DELETE: return input::press(input::Key::kDelete);
        case SDLK_RETURN:
        case SDLK_KP_ENTER: return dialogs::open().empty() ? input::typeText("\n") : dialogs::answer(true);
    }
}

/// The screen may blank while nobody sees the game.
void enterBackground() {
    SDL_EnableScreenSaver();
    director().enterBackground();
}

void enterForeground() {
    SDL_DisableScreenSaver();
    director().enterForeground();
}

void onWindow(SDL_WindowEvent const& event) {
    switch (event.event) {
        case SDL_WINDOWEVENT_MINIMIZED: return enterBackground();
        case SDL_WINDOWEVENT_RESTORED:
        case SDL_WINDOWEVENT_MAXIMIZED: return enterForeground();
        case SDL_WINDOWEVENT_CLOSE: return director().saveAndEnd();
        case SDL_WINDOWEVENT_SIZE_CHANGED: state().resized = Clock::now(); [[fallthrough]];
        case SDL_WINDOWEVENT_EXPOSED: return director().isAnimating() ? painter::invalidate() : painter::present();
    }
}

void onEvent(SDL_Event const& event) {
    switch (event.type) {
        case SDL_MOUSEBUTTONDOWN: return onButton(Phase::kBegan, event.button);
        case SDL_MOUSEBUTTONUP: return onButton(Phase::kEnded, event.button);
        case SDL_MOUSEMOTION: return touchAt(Phase::kMoved, kMouseFinger, Point(event.motion.x, event.motion.y));
        case SDL_FINGERDOWN: return onFinger(Phase::kBegan, event.tfinger);
        case SDL_FINGERMOTION: return onFinger(Phase::kMoved, event.tfinger);
        case SDL_FINGERUP: return onFinger(Phase::kEnded, event.tfinger);
        case SDL_KEYDOWN: return onKey(event.key);
        case SDL_TEXTINPUT: return input::typeText(event.text.text);
        case SDL_WINDOWEVENT: return onWindow(event.window);
        case SDL_QUIT: return director().saveAndEnd();
        case SDL_RENDER_DEVICE_RESET:
            painter::loseDevice();
            painter::restore();
            state().unreported.newSurface = true;
    }
}

}  // namespace

bool open(std::string const& title, int width, int height) {
    State& s = state();
    if (s.window) return true;
    if (std::min(width, height) < 1 || isTooLarge(Size(width, height))) {
        return fail("no surface has the size " + std::to_string(width) + " x " + std::to_string(height));
    }
    // Else each touch would come twice, as a finger and as the mouse.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    for (char const* const windowClass : {"SDL_VIDEO_X11_WMCLASS", "SDL_VIDEO_WAYLAND_WMCLASS"}) {
        SDL_setenv(windowClass, title.c_str(), /*overwrite=*/0);
    }
    if (!SDL_WasInit(SDL_INIT_VIDEO) && SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return fail(SDL_GetError());
    // Without a display SDL falls back on a window that nobody sees. That is only for those who ask for it.
    if (SDL_GetCurrentVideoDriver() == std::string_view("offscreen") && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) {
        return fail("there is no display");
    }

    s.zoom = zoomOnScreen();
    Size asked(width, height);
    SDL_Rect screen;
    if (SDL_GetDisplayUsableBounds(0, &screen) == 0) asked = shownIn(screen, asked);
    s.window = createWindow(title, asked);
    if (!s.window || !painter::open(s.window)) {
        std::string const reason = SDL_GetError();
        destroyWindow();
        return fail(reason);
    }
    bool const isOwn = hasOwnSize(asked);
    s.isTile = isOwn && !(SDL_GetWindowFlags(s.window) & SDL_WINDOW_MAXIMIZED);  // That one can be restored.
    s.surface = Size(width, height);
    Size const outer = outerSize();
    if (isOwn && !isTooLarge(outer)) fillWindow(outer);
    showWhole();
    setTextInput(false);
    return true;
}

void close() {
    dialogs::dismissAll();
    director().reset();
    notices::forgetAll();
    pictures::dropAll();
    figures::reset();
    view() = {};
    destroyWindow();
    state().surface = {};
    state().unreported = {};
    state().resized.reset();
}

bool isOpen() { return state().window; }

void setIcon(std::string_view path) {
    Surface const icon(IMG_Load(packageFile(path).c_str()));
    if (icon && isOpen()) SDL_SetWindowIcon(state().window, icon.get());
}

std::string const& lastError() { return state().lastError; }
Size surfaceSize() { return state().surface; }
void setRasterising(bool on) { painter::setRasterising(on); }

void turn(bool portrait) {
    auto const turned = [portrait](Size size) {
        auto const [shorter, longer] = std::minmax(size.width, size.height);
        return portrait ? Size(shorter, longer) : Size(longer, shorter);
    };
    State& s = state();
    view().setFrameSize(turned(windowSize()));
    s.resized = Clock::now();  // A window that keeps its size needs a surface that fills it.
    if (!s.window || turned(s.surface) == s.surface) return;
    s.surface = turned(s.surface);
    s.unreported.newSurface = true;
    showWhole();
}

Events pollEvents() {
    SDL_Event event;
    while (isOpen() && SDL_PollEvent(&event)) {
        if (!director().hasEnded()) onEvent(event);
    }
    if (isOpen()) fillResizedWindow();
    return std::exchange(state().unreported, {});
}

void waitForFrame() {
    auto const interval = std::chrono::duration<double>(director().frameInterval());
    // Counting from the last due time keeps the rate exact; a frame that came late is not made up for.
    Clock::time_point& due = state().frameDue;
    due = std::max(due + std::chrono::duration_cast<Clock::duration>(interval), Clock::now());
    std::this_thread::sleep_until(due);
}

void setTextInput(bool on) {
    if (!isOpen()) return;
    if (on) {
        SDL_StartTextInput();
    } else {
        SDL_StopTextInput();
    }
}

Color Picture::at(Point point) const {
    if (!(point.x >= 0 && point.x < width && point.y >= 0 && point.y < height)) return kBlack;
    std::size_t const row = height - 1 - static_cast<int>(point.y);
    std::uint8_t const* const pixel = &rgba[(row * width + static_cast<int>(point.x)) * kBytesPerPixel];
    return {pixel[0], pixel[1], pixel[2]};
}

bool Picture::savePng(std::string const& path) const {
    if (rgba.empty()) return false;
    Surface const withAlpha(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint8_t*>(rgba.data()), width, height,
                                                               kBitsPerPixel, width * kBytesPerPixel,
                                                               SDL_PIXELFORMAT_RGBA32));
    Surface const opaque(SDL_ConvertSurfaceFormat(withAlpha.get(), SDL_PIXELFORMAT_RGB24, 0));
    return opaque && IMG_SavePNG(opaque.get(), path.c_str()) == 0;
}

Picture readPixels() {
    Picture picture;
    picture.width = static_cast<int>(painter::pictureSize().width);
    picture.height = static_cast<int>(painter::pictureSize().height);
    picture.rgba.resize(static_cast<std::size_t>(picture.width) * picture.height * kBytesPerPixel);
    return painter::readPicture(picture.rgba.data()) ? picture : Picture();
}

}  // namespace engine::window
