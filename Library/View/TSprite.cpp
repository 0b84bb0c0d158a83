/*
 * Finds an image by name, places the sprite through `ToTransform` and applies a record's colour,
 * rotation and flips. `CreateSprite` notes the wanted name and area with `NameImage` and then has
 * `ChangeImage` load them, first as a frame of a loaded sheet and otherwise from a picture file.
 * Placing reads the sprite's present size, so the image has to be set before the position.
 */
#include "Library/View/TSprite.h"

#include "Library/Base/Time/ProcessSkip.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/SpriteInfo.h"
#include "Library/View/ToTransform.h"
#include "Used/ResourceManager.h"

CTSprite::CTSprite() { InitTSprite(); }

CTSprite::~CTSprite() = default;

void CTSprite::InitTSprite() {
    m_rtImage = {};
    m_bImageFrame = false;
}

void CTSprite::CreateSprite(std::string const& name) {
    if (name != m_strImage) CreateSprite(name, engine::Rect());
}

// Not inlined: loading is rare, and would swell the loop of the view lists.
[[gnu::noinline]] void CTSprite::CreateSprite(std::string const& name, engine::Rect area) {
    // The comparison is with what was last named, not last loaded, so a failed load isn't tried
    // again until `ChangeImage` is called or another name or area comes.
    if (name == m_strImage && area == m_rtImage) return;
    NameImage(name, area);
    ChangeImage();
}

void CTSprite::NameImage(std::string const& name, engine::Rect area) {
    // In this order, since `name` may be either of the two.
    m_strPrevImage = name;
    // With image "a" and a new name "b", the line above makes the previous name "b", and the swap
    // leaves "b" as the image and "a" as the previous one.
    m_strPrevImage.swap(m_strImage);
    m_rtImage = area;
}

void CTSprite::CreateSprite(std::string const& name, engine::Node* parent, engine::Point pos, float scale) {
    CreateSprite(name);
    SetSpritePos(parent, pos, scale);
}

void CTSprite::CreateSprite(std::string const& name, engine::Rect area, engine::Node* parent, engine::Point pos,
                            float scale) {
    CreateSprite(name, area);
    SetSpritePos(parent, pos, scale);
}

bool CTSprite::ChangeImage() {
    ResourceManager& resources = *ResourceManager::getInstance();
    bool const whole = m_rtImage.size == engine::Size();
    if (setFrame(whole ? resources.GetImageFileFrame(m_strImage)
                       : resources.GetImageFileFrame(m_strImage, m_rtImage))) {
        // The flag changes only after a successful load, so after a failure it still describes the
        // image on show.
        m_bImageFrame = true;
        return true;
    }
    std::string const file = resources.MakeResourceName(m_strImage);
    if (!(whole ? setPicture(file) : setPicture(file, m_rtImage))) return false;
    m_bImageFrame = false;
    return true;
}

void CTSprite::SetSpritePosXY(engine::Node* parent, engine::Point pos, float scaleX, float scaleY) {
    ToTransform::TransformType(parent, this, pos, scaleX, scaleY, false);
}

void CTSprite::SetSpritePosNoResize(engine::Node* parent, engine::Point pos, float scale) {
    SetSpritePosXYNoResize(parent, pos, scale, scale);
}

void CTSprite::SetSpritePosXYNoResize(engine::Node* parent, engine::Point pos, float scaleX, float scaleY) {
    ToTransform::TransformNoResizeType(parent, this, pos, scaleX, scaleY);
}

CFPoint CTSprite::OnMoveView(CFPoint point, bool absolute) { return MoveAtScale({1, 1}, point, absolute); }

void CTSprite::SetView(engine::Node* parent, tagObjectView* record, int) {
    if (record) ShowRecord(ToTransform::PlacementUnder(parent, false), *record);
}

void CTSprite::ShowRecord(tagPlacement const& placement, tagObjectView const& record) {
    PlaceByRecord(placement, record);
    // Any blend value other than 0 means additive.
    setBlend(record.m_nBlend == 0 ? engine::kBlendNormal : engine::kBlendAdditive);
    SetSpriteInfoACF(&record);
}

void CTSprite::SetSpriteInfo(engine::Node* parent, tagSpriteInfo const* info, float scaleX, float scaleY) {
    if (!info) return;
    // The image comes first because placing works from its size. If it can't be loaded, the old
    // image's size is used.
    CreateSprite(info->m_strName, ToEngineRect(info->m_rcArea));
    PlaceAtOwnScale(parent, info->m_ptPos, {info->m_fScaleX, info->m_fScaleY}, {scaleX, scaleY});
    setRotation(info->m_fRotate);
    setOpacity(info->m_nAlpha);
    setFlippedX(info->IsFlipX());
    setFlippedY(info->IsFlipY());
}

void CTSprite::SetSpriteInfo(engine::Node* parent, tagObjectView const* record, float scaleX, float scaleY) {
    if (!record) return;
    PlaceAtOwnScale(parent, record->m_ptPos, record->m_ptScale, {scaleX, scaleY});
    SetSpriteInfoACF(record);
}

void CTSprite::PlaceAtOwnScale(engine::Node* parent, CFPoint pos, CFPoint ownScale, CFPoint scale) {
    // A scale of (1, 1) stands for "none given". With a record scale of 0.5, passing (1, 1) shows
    // the sprite at 0.5, while (2, 2) shows it at 2 and not at 1.
    if (scale.IsValue(1)) scale = ownScale;
    SetSpritePosXY(parent, ToEnginePoint(pos), scale.x, scale.y);
}

void CTSprite::SetSpriteInfoACF(tagObjectView const* record) {
    if (!record) return;
    tagViewColor const colour = record->GetColor();
    setColor({colour.red, colour.green, colour.blue});
    setOpacity(colour.alpha);
    setRotation(record->m_fRotate);
    setFlippedX(record->IsFlipX());
    setFlippedY(record->IsFlipY());
    setVisible(record->m_bVisible != 0);
}

engine::Rect CTSprite::GetSpriteArea(engine::Node const* node) const {
    return AreaAround(node ? position() + node->position() : position());
}

engine::Rect CTSprite::GetOriginSpriteArea(engine::Node const* node) const {
    return ToTransform::OriginArea(GetSpriteArea(node));
}

bool CTSprite::IsSpriteArea(engine::Point point) const {
    // A 100 x 50 image at scale 2 with its anchor in the middle shows as 200 x 100. At position
    // (300, 200) it starts at (200, 150) and reaches to (400, 250).
    CFPoint const shown = ToFPoint(size()) * CFPoint(scaleX(), scaleY());
    return CFRect(ToFPoint(position()) - shown * ToFPoint(anchor()), shown).PtInRect(ToFPoint(point));
}

void CTSprite::StopSprite() {
    if (IsMove()) stopActions();
}

void CTSprite::Touch(int phase, engine::Point point) {
    double const now = CProcessSkip::GetProcess();
    m_cTouch.OnTouch(phase, ToFPoint(point), now, now);
}
