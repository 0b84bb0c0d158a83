#pragma once

#include <string>

#include "Engine/Sprite.h"
#include "Library/Base/Play/Touch.h"
#include "Library/View/ViewNode.h"

struct tagObjectView;
struct tagSpriteInfo;

/// The framework's sprite: it finds its image by name, and is placed by its top-left corner in design coordinates.
///
///     CTSprite* const logo = CTSprite::NewSprite("logo.png");
///     logo->SetSpritePos(layer, {323, 166}, 1);
///     layer->add(logo);
///
/// A name is that of a frame in a loaded sheet or else of a picture file in the game's folder. With an unknown one the
/// sprite keeps the image that it has. Null records change nothing.
class CTSprite : public CTViewNode<engine::Sprite> {
public:
    CTSprite();
    ~CTSprite() override;

    void InitTSprite();
    void FreeTSprite() {}

    /// These live to the end of the frame, unless they are added to a parent or held by then.
    static CTSprite* NewSprite() { return engine::make<CTSprite>(); }
    static CTSprite* NewSprite(std::string const& name) { return NewShowing<CTSprite>(name); }
    static CTSprite* NewSprite(std::string const& name, engine::Rect area) { return NewShowing<CTSprite>(name, area); }

    // The image

    /// Does nothing for the name that it has, even while it shows only a part, or when that name failed to load.
    void CreateSprite(std::string const& name);
    /// `area` is a part of the picture file or of the frame's whole SHEET; one without size means the whole image.
    void CreateSprite(std::string const& name, engine::Rect area);
    void CreateSprite(std::string const& name, engine::Node* parent, engine::Point pos, float scale);
    void CreateSprite(std::string const& name, engine::Rect area, engine::Node* parent, engine::Point pos, float scale);
    void ChangeView(std::string const& name) override { CreateSprite(name); }
    /// Loads the present name and area again. False when there is no such image.
    bool ChangeImage();
    std::string const& GetPrevImageName() const { return m_strPrevImage; }
    /// False for an image from a picture file.
    bool IsImageFrame() const { return m_bImageFrame; }

    // Placing, which goes by the present image's size and doesn't add the sprite to `parent`. A scale of 0 counts as 1.

    void SetSpritePos(engine::Node* parent, engine::Point pos, float scale) {
        SetSpritePosXY(parent, pos, scale, scale);
    }
    void SetSpritePosXY(engine::Node* parent, engine::Point pos, float scaleX, float scaleY);
    /// Without the fit.
    void SetSpritePosNoResize(engine::Node* parent, engine::Point pos, float scale);
    void SetSpritePosXYNoResize(engine::Node* parent, engine::Point pos, float scaleX, float scaleY);
    /// Puts the scale back to 1.
    CFPoint OnMoveView(CFPoint point, bool absolute) override;

    // Records. Scale arguments other than (1, 1) take the place of the record's own.

    using CTViewNode::SetView;
    /// Takes colour, opacity, blend and flips as well, but not the image.
    void SetView(engine::Node* parent, tagObjectView* record, int reserved) override;
    /// Image, place, rotation, opacity and flips.
    void SetSpriteInfo(engine::Node* parent, tagSpriteInfo const* info, float scaleX, float scaleY);
    /// Places by the record's position, not its area, and goes on as the next.
    void SetSpriteInfo(engine::Node* parent, tagObjectView const* record, float scaleX, float scaleY);
    /// Colour, opacity, rotation, flips and visibility.
    void SetSpriteInfoACF(tagObjectView const* record);

    // Areas. Their sizes are in design units, and rotation plays no part.

    /// With its origin in the parent's space, moved by the position of `node` where one is given.
    engine::Rect GetSpriteArea() const { return AreaAround(position()); }
    engine::Rect GetSpriteArea(engine::Node const* node) const;
    /// With its origin in design coordinates.
    engine::Rect GetOriginSpriteArea() const { return DesignArea(); }
    engine::Rect GetOriginSpriteArea(engine::Node const* node) const;
    /// Whether the sprite, at the size shown, covers a point of its parent's space.
    bool IsSpriteArea(engine::Point point) const;

    void ShowSprite() { setVisible(true); }
    void HideSprite() { setVisible(false); }
    /// Whether any action runs.
    bool IsMove() const { return actionCount() > 0; }
    void StopSprite();

    /// These feed `m_cTouch`.
    void TouchDown(engine::Point point) { Touch(TOUCH_DOWN, point); }
    void TouchUp(engine::Point point) { Touch(TOUCH_UP, point); }

    CTouch m_cTouch;

protected:
    /// `SetView` with a record, once the parent is dealt with.
    void ShowRecord(tagPlacement const& placement, tagObjectView const& record);

    /// Takes up a name and area without loading them. Either may be the sprite's own.
    void NameImage(std::string const& name, engine::Rect area);

    engine::Rect m_rtImage;  ///< The area last named.

    template <class Derived, class... Image>
    static Derived* NewShowing(Image const&... image) {
        Derived* const sprite = engine::make<Derived>();
        sprite->CreateSprite(image...);
        return sprite;
    }

private:
    void PlaceAtOwnScale(engine::Node* parent, CFPoint pos, CFPoint ownScale, CFPoint scale);
    void Touch(int phase, engine::Point point);

    std::string m_strPrevImage;
    bool m_bImageFrame = false;
};
