/*
 * Builds a screen of objects from one generated texture and shows it in an engine window, so that
 * tests can touch it at design points and tell from a pixel's colour what is there. ScenePictures
 * makes the texture and leads from a colour back to its field. ObjectScene makes the objects, owns
 * them and writes down their reports. ShownObjects sets up fit, root, texture, scene and window in
 * that order. Its layer gathers the time of the updates and hands it to the root when it draws,
 * and passes touches on in the root's coordinates.
 */
#pragma once

#include <algorithm>
#include <array>
#include <functional>
#include <string>
#include <vector>

#include "Engine/Layer.h"
#include "Library/Base/Geometry/InsertType.h"
#include "Library/Base/Time/ProcessSkip.h"
#include "Library/Draw/DrawNode.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Objects/ObjectButtonMgr.h"
#include "Library/Objects/ObjectMain.h"
#include "Library/Objects/ObjectMessage.h"
#include "Library/Objects/ObjectMgr.h"
#include "Library/Objects/ObjectMoveDrawMgr.h"
#include "Library/Objects/ObjectPage.h"
#include "Library/Objects/PlainDrawables.h"
#include "Library/Objects/StripDrawable.h"
#include "Library/View/EngineFigure.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/FileBytes.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Stage.h"
#include "Tests/Support/TempFolder.h"

/// The one texture of the scene: fields of a colour each, below each other, and the ten digits.
struct ScenePictures {
    // A field's number is its row in the texture and its index in kColours, so the two have to
    // keep the same order. A field without a colour would come out black.
    enum Field {
        kGround,
        kButton,
        kPressed,
        kDisabled,
        kToggle,
        kRadio,
        kMark,
        kTrack,
        kKnob,
        kRowA,
        kRowB,
        kCard,
        kPage,
        kPageButton,
        kBox,
        kBoxButton,
        kFields
    };
    // The colours have to differ, as FieldOf takes the first that fits. White is also the colour
    // of the digits, so these are found as kMark.
    static constexpr std::array<std::uint32_t, kFields> kColours = {
        0x202840, 0x30A0FF, 0x1060A0, 0x808080, 0x40C040, 0xC0C040, 0xFFFFFF, 0x104080,
        0xFF8000, 0x8040C0, 0xA060E0, 0xE04040, 0x806040, 0xE0C080, 0x408080, 0x00E0C0,
    };
    // A texel more on each side, which the neighbours of a piece's edge are taken from.
    static constexpr int kFieldWidth = 160 + 2, kFieldHeight = 40 + 2, kDigitWidth = 12, kDigitHeight = 20;
    // 162 wide, and 16 * 42 + 20 = 692 high. The ten digits take 120 of the width.
    static constexpr int kWidth = kFieldWidth, kHeight = kFields * kFieldHeight + kDigitHeight;

    // Field 3 begins at 3 * 42, so its piece is at (1, 127). Up to 160 x 40 a piece stays inside
    // its field; anything larger would show the next one.
    static CFRect Piece(Field field, float width, float height) {
        return {CFPoint(1, field * kFieldHeight + 1), width, height};
    }
    static CFRect Digit(int digit) {
        return {CFPoint(digit * kDigitWidth, kFields * kFieldHeight), kDigitWidth, kDigitHeight};
    }
    /// -1 for another colour.
    static int FieldOf(engine::Color colour) {
        // Only an exact match counts and alpha is ignored, so a pixel blended at an edge gives -1.
        std::uint32_t const code = colour.r << 16 | colour.g << 8 | colour.b;
        auto const found = std::ranges::find(kColours, code);
        return found == kColours.end() ? -1 : static_cast<int>(found - kColours.begin());
    }

    /// As a pack.
    static std::string Pack() {
        std::string pack = FileBytes(std::uint8_t{14}, std::uint16_t{1}, std::uint8_t{4}, std::uint16_t{kWidth},
                                     std::uint16_t{kHeight});
        // The pixels follow row by row from the top, 162 in each.
        for (int y = 0; y < kHeight; ++y) {
            for (int x = 0; x < kWidth; ++x) pack += FileBytes(Pixel(x, y));
        }
        return pack;
    }

private:
    /// Alpha, blue, green and red.
    static std::uint32_t Pixel(int x, int y) {
        if (y < kFields * kFieldHeight) {
            // Swaps red and blue and makes it opaque: 0x30A0FF becomes 0xFFFFA030.
            std::uint32_t const colour = kColours[y / kFieldHeight];
            return 0xFF000000 | (colour & 0xFF) << 16 | (colour & 0xFF00) | colour >> 16;
        }
        // Three by five squares of four texels.
        constexpr std::array kDigits = {075557, 026227, 071747, 071717, 055711, 074717, 074757, 071111, 075757, 075717};
        int const digit = x / kDigitWidth, column = x % kDigitWidth / 4, row = (y - kFields * kFieldHeight) / 4;
        // The leading octal digit is the top row, and the highest of its three bits the left
        // column. Top row and middle column give a shift of 3 * 4 + 2 - 1 = 13. The texture is
        // wider than ten digits, so the comparison also guards the table.
        bool const isSet = digit < 10 && kDigits[digit] >> (3 * (4 - row) + 2 - column) & 1;
        return isSet ? 0xFFFFFFFF : 0;
    }
};

/// A screen of self-drawn objects as a game would make it, in 480 x 320 design units. It owns them, and hears from all.
class ObjectScene : public CObject_Manager {
public:
    using Pictures = ScenePictures;

    // The order counts: kNames follows it, Make takes kButton to kKnob for the panel's children,
    // and the constructor makes containers before what goes into them.
    enum Part {
        kGround,
        kPanel,  ///< Contains the next four.
        kButton,
        kToggles,
        kRadio,
        kKnob,  ///< With five stops.
        kList,  ///< Twelve rows, six of which are seen.
        kTicker,
        kCards,
        kPage,
        kPageButton,
        kBox,  ///< Closed at first.
        kParts
    };
    static constexpr std::array<char const*, kParts> kNames = {"ground", "panel", "button",      "toggles",
                                                               "radio",  "knob",  "list",        "ticker",
                                                               "cards",  "page",  "page button", "box"};

    explicit ObjectScene(int texture) : m_texture(texture) {
        for (int part = 0; part < kParts; ++part) Make(static_cast<Part>(part));
    }
    ~ObjectScene() override {
        // A report that comes during the deletion must not reach a handler whose test is over.
        m_react = nullptr;
        for (CObject_Link const& part : m_parts) DeleteObject(part);
    }

    /// Deletes the old one.
    void Make(Part part) {
        // The link is still empty when the constructor calls this, so an empty one has to be
        // accepted.
        DeleteObject(m_parts[part]);
        CObject_Base* const object = New(part);
        m_parts[part] = object;
        if (part >= kButton && part <= kKnob) {
            File(object, kPanel);
        } else if (part == kPageButton) {
            File(object, kPage);
        } else {
            AddObject_Manager(OBJECT_INFO_TOPLEVEL, object, this, nullptr);
        }
        // Hidden at once, without the movement it has been given in New.
        if (part == kBox) object->EnableShow(false, false, false, 0);
    }
    CObject_Base* Find(Part part) const { return m_parts[part]; }
    // The cast isn't checked. Object must be the class that New makes for the part, or a base of
    // it, and the part must exist.
    template <class Object>
    Object& Get(Part part) const {
        return *static_cast<Object*>(Find(part));
    }

    /// What has been reported since the last call, as "name code value", and timers that ran out.
    std::vector<std::string> Heard() { return std::exchange(m_heard, {}); }
    /// Hears each of these, and may do what it likes.
    std::function<void(CObject_Base& from)> m_react;

    // Writes the report down first and then hands it to the base class, so m_react runs before the
    // manager has dealt with it. OnTimer keeps the same order.
    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override {
        CObject_Pass const pass;
        // Containers hear these from children, and drawables have nothing to say by them.
        bool const isReport = code != OBJECT_MESSAGE_STATE && code != OBJECT_MESSAGE_FRONT;
        if (isReport) Hear(object, std::to_string(code) + " " + std::to_string(value));
        return CObject_Manager::OnUserMessage(receiver, object, code, value);
    }
    int OnTimer(unsigned id, unsigned timer, double time) override {
        CObject_Pass const pass;
        Hear(id, "timer " + std::to_string(timer));
        return CObject_Manager::OnTimer(id, timer, time);
    }

private:
    void File(CObject_Base* object, Part container) {
        // A child may be made before its container, which is then made here first.
        if (!m_parts[container]) Make(container);
        // The scene is passed as the one to hear from the object, not the container, so that
        // reports of nested parts arrive here too.
        Get<CObject_Manager>(container).AddObject_Manager(OBJECT_INFO_TOPLEVEL, object, this, nullptr);
    }
    void Hear(unsigned object, std::string const& what) {
        CObject_Base* const from = FindObject(object);
        // The number may belong to an object that is gone by now. Nothing is written down for it.
        if (!from) return;
        auto const part = std::ranges::find_if(m_parts, [&](CObject_Link const& link) { return link.IsTo(from); });
        // What isn't a part goes under "scene", the scene itself included. The inner parentheses
        // make a string first, as two character pointers can't be added. The line is stored before
        // m_react runs, so whatever the handler causes comes after it.
        m_heard.push_back((part == m_parts.end() ? "scene" : kNames[part - m_parts.begin()]) + (" " + what));
        if (m_react) m_react(*from);
    }

    // All three looks are cut to the size of the area, which may therefore be 160 x 40 at most.
    CObject_Button* NewButton(Pictures::Field field, CFRect area) const {
        auto* const button = new CObject_Button;
        CFRect const source = Piece(field, area), pressed = Piece(Pictures::kPressed, area);
        button->CreateButtonAll(m_texture, area, source, pressed, Piece(Pictures::kDisabled, area), kWidth, kHeight);
        return button;
    }
    // Makes buttons with the keys 0 to count - 1, each a gap further than the last: the toggles
    // begin at 110, 160 and 210. Odd ones take the other field, which makes the rows of the list
    // alternate. The mark is 12 x 12, 6 in from the corner, so the middle of the first toggle's is
    // at (122, 22).
    template <class Set>
    Set* NewSet(int count, CFPoint first, CFPoint gap, Pictures::Field field, Pictures::Field other,
                CFPoint size) const {
        auto* const set = new Set;
        set->SetObjectInfo(OBJECT_INFO_TOPLEVEL);
        for (int i = 0; i < count; ++i) {
            CObject_TButton* button = nullptr;
            set->AddObject_PMgr(i, &button);
            CFRect const area(first + gap * static_cast<float>(i), size.x, size.y);
            button->CreateTButton(m_texture, area, Piece(i % 2 ? other : field, area), kWidth, kHeight);
            CFRect const mark(area.TopLeft() + CFPoint(6, 6), 12, 12);
            button->SetTButtonImageSelect(m_texture, mark, Piece(Pictures::kMark, mark), kWidth, kHeight);
        }
        return set;
    }

    // The new object belongs to the caller, and Make keeps it in m_parts.
    CObject_Base* New(Part part) const {
        switch (part) {
            case kGround: {
                auto* const ground = new CObject_Draw;
                CFRect const area(0, 0, 480, 320);
                // Stretches a piece of 160 x 40 over the whole screen, as no field is larger. Page
                // and box do the same.
                ground->SetDrawImageVecTexInfo(m_texture, area, Pictures::Piece(Pictures::kGround, 160, 40), kWidth,
                                               kHeight, 0);
                return ground;
            }
            case kPanel: return new CObject_Manager;
            case kButton: return NewButton(Pictures::kButton, {10, 10, 90, 50});
            case kToggles: {
                auto* const toggles =
                    NewSet<CObject_TButtonMgr>(3, {110, 10}, {50, 0}, Pictures::kToggle, Pictures::kToggle, {40, 40});
                toggles->SetPlayPosInfo(OBJECT_SCROLL_OFF, {}, {}, 0, 0, 0, 0);
                return toggles;
            }
            case kRadio: {
                auto* const radio =
                    NewSet<CObject_TButtonMgr>(3, {270, 10}, {50, 0}, Pictures::kRadio, Pictures::kRadio, {40, 40});
                radio->SetPlayPosInfo(OBJECT_SCROLL_OFF, {}, {}, 0, 0, 0, 0);
                // This is what sets the radio buttons apart from the toggles: selecting one takes
                // the mark from the other.
                radio->m_nSelectLimit = 1;
                return radio;
            }
            case kKnob: {
                CObject_Button* const knob = NewButton(Pictures::kKnob, {10, 64, 50, 84});
                CFRect const track(10, 64, 170, 84);
                knob->SetButtonImageBack(m_texture, track, Piece(Pictures::kTrack, track), kWidth, kHeight, false);
                // The track is 160 wide and the knob 40, which leaves 120 for five stops 30 apart.
                // Its left edge rests at 10, 40, 70, 100 or 130.
                knob->SetMoveArea(track, BUTTONMOVE_DIVIDE, 5, MOVEAXIS_X);
                return knob;
            }
            case kList: {
                auto* const list =
                    NewSet<CObject_TButtonMgr>(12, {380, 70}, {0, 26}, Pictures::kRowA, Pictures::kRowB, {90, 24});
                // Six rows of 24 with five gaps of 2 are the height of 154. The gap of 2 agrees
                // with the step of 26 between rows.
                list->SetPlayPosInfo(OBJECT_SCROLL_FREE, {380, 70}, {0, 2}, LRTB_LEFT | LRTB_TOP,
                                     POSINFO_BEGIN | POSINFO_VERTICAL, 90, 154);
                return list;
            }
            case kTicker: {
                auto* const ticker = new CObject_MoveDrawProcess;
                // Added in the order 0 to 9, so that a digit is the index of its picture.
                for (int i = 0; i < 10; ++i) ticker->AddImageInfo(m_texture, Pictures::Digit(i), kWidth, kHeight);
                ticker->CreateMoveDrawMgr(1234567890, CFPoint(200, 64), 0, 0, false, {2, 0}, 1, 1, LRTB_LEFT | LRTB_TOP,
                                          POSINFO_HORIZONTAL, 0);
                // Ten digits of 12 are at least 120 wide and the window is 100, so some are cut or
                // left out while the line runs.
                ticker->SetClipArea({200, 64, 300, 84}, 0);
                ticker->SetScrollMoveDrawMgr(LRTB_LEFT, -1, 2);
                return ticker;
            }
            case kCards: {
                auto* const cards = new CObject_MoveDrawMgr;
                cards->SetObjectInfo(OBJECT_INFO_TOPLEVEL);
                cards->m_cPosInfo.SetPosInfo({10, 100, 250, 140}, InsertType_DiffToLeftRight, 0, {45, 0}, {}, 0);
                cards->m_bThrow = true;
                for (int i = 0; i < 5; ++i) {
                    // All begin at (330, 100) and travel to their places 45 apart, from 10 on. A
                    // test has to let time pass before it looks for them there.
                    cards->AddObject_MoveDraw(m_texture, CFPoint(330, 100), Pictures::Piece(Pictures::kCard, 40, 40),
                                              kWidth, kHeight, MOVEPROGRAM_PLAYALL, 0);
                }
                return cards;
            }
            case kPage: {
                auto* const page = new CObject_Page;
                CFRect const area(10, 160, 170, 300);
                page->CreatePage(m_texture, area, Pictures::Piece(Pictures::kPage, 160, 40), kWidth, kHeight, 0, 0);
                page->MoveType2(LRTB_LEFT);
                return page;
            }
            case kPageButton: return NewButton(Pictures::kPageButton, {30, 180, 110, 210});
            default: {
                auto* const box = new CObject_Message;
                CFRect const area(190, 160, 350, 300);
                box->CreateMessage(m_texture, area, Pictures::Piece(Pictures::kBox, 160, 40), kWidth, kHeight, 0,
                                   OBJECT_EVENT_FRONT | OBJECT_EVENT_DRAG | OBJECT_EVENT_AUTOCLOSE, 0);
                CFRect const button = Pictures::Piece(Pictures::kBoxButton, 60, 30);
                CFPoint const same(-1, -1);
                for (int i = 0; i < 2; ++i) {
                    box->CreateButtonAll(1 << i, m_texture, CFPoint(), button, same, same, same, kWidth, kHeight);
                    // The buttons are made without a place, under the numbers 1 and 2, and are
                    // then put side by side here.
                    box->SetButtonArea(1 << i, i, 1, 2, 2);
                }
                box->MoveType1();
                return box;
            }
        }
    }
    static CFRect Piece(Pictures::Field field, CFRect area) {
        return Pictures::Piece(field, area.Width(), area.Height());
    }

    static constexpr float kWidth = Pictures::kWidth, kHeight = Pictures::kHeight;
    int m_texture;
    std::array<CObject_Link, kParts> m_parts;
    std::vector<std::string> m_heard;
};

/// The root with a scene, in a window: drawn by the engine, and touched through it.
class ShownObjects {
public:
    ShownObjects(int width, int height) : m_stage(width, height) {
        gtResizeInfo.SetReSizeInfo(480, 320, width, height, LRTB_CENTER);
        // The fit is set before the root is made, and the root exists before it loads the texture.
        // The scene needs the texture's number, and is there before the layer draws for the first
        // time.
        CObject_Main::Create(width, height, true);
        gtResizeInfo.MakeSetVelocity(1, {480, 320});  // As the games have it.
        WriteFile(m_folder.Path("scene.img"), ScenePictures::Pack());
        m_texture = CObject_Main::LoadImageResource(m_folder.Path("scene.img").c_str(), false);
        Begin();
        m_stage.Show(engine::make<Layer>());
    }
    ~ShownObjects() {
        // The scene goes before the root that it has been added to.
        m_scene.reset();
        CObject_Main::Destroy(true);
        EngineFigure::Install();
    }

    /// With a new scene.
    void Begin() {
        End();
        m_scene.emplace(m_texture);
        // The optional stays the owner; the root gets a pointer, valid until End or the next
        // Begin.
        CObject_Main::AddObject(&*m_scene);
        CObject_Main::OnStart();
    }
    void End() { m_scene.reset(); }
    ObjectScene& Scene() { return *m_scene; }
    Stage& Window() { return m_stage; }

    /// The window point of a design point.
    static engine::Point At(CFPoint point) {
        // The engine counts y from the bottom and the objects from the top. In a window of the
        // design's size, (50, 30) becomes (50, 290), and Pass turns it back into (50, 30).
        CFPoint const pixel = gtResizeInfo.TouchWinPos(point);
        return {pixel.x, engine::windowSize().height - pixel.y};
    }
    void Tap(CFPoint point) { m_stage.Tap(At(point)); }
    void Drag(CFPoint from, CFPoint to, int moves = 10) { m_stage.Drag(At(from), At(to), moves); }

private:
    /// What a game needs to show the root.
    struct Layer : engine::Layer {
        Layer() {
            add(engine::make<CDrawNode>([this] {
                // Hands over the time since the last drawing and clears it, so a frame that is
                // drawn again without an update brings no time.
                CObject_Main::Update(true, m_time, m_now += m_time);
                m_time = 0;
            }));
            enableTouch(true);
            startUpdates();
        }
        void update(float seconds) override { m_time += seconds; }
        void registerTouch() override { takeSingleTouches(true); }
        // Pass returns nothing, hence the comma. Each press is taken, wherever it is.
        bool fingerDown(engine::Touch const& touch) override { return Pass(TOUCH_DOWN, touch), true; }
        void fingerMoved(engine::Touch const& touch) override { Pass(TOUCH_MOVE, touch); }
        void fingerUp(engine::Touch const& touch) override { Pass(TOUCH_UP, touch); }
        // A cancelled touch is dropped, not lifted, so it can't count as a tap.
        void fingerCancelled(engine::Touch const&) override { CObject_Main::TouchClear(); }

        static void Pass(int phase, engine::Touch const& touch) {
            CFPoint const pixel(touch.location.x, engine::windowSize().height - touch.location.y);
            CObject_Main::Touch(phase, pixel / gtResizeInfo.m_cWinScale);
        }

        double m_time = 0, m_now = 0;
    };

    // These three come before folder, stage and scene, so the global values are replaced before
    // those are made and put back after they are gone.
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, {}};
    ScopedValue<CProcessSkip> m_clock{gcProcessSkip, {}};
    ScopedValue<bool> m_wallClock{CProcessSkip::m_bProcessTime, false};
    TempFolder m_folder;
    Stage m_stage;
    int m_texture = 0;
    std::optional<ObjectScene> m_scene;
};
