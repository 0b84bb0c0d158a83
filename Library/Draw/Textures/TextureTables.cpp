/*
 * Reads tables of image pieces and animation frames from files and answers lookups in them, as
 * separate values or as filled quads. A position names a rectangle on a texture; a frame names a
 * position and adds offset, scale, angle, alpha and flips. Loaders fill copies or a scratch
 * texture and put the tables in place once the file has proved sound, so a failed read leaves the
 * old ones. Quad lookups go from the manager to the texture that owns the tables, then back to the
 * manager for the size of the texture that the piece lies on.
 */
#include <algorithm>
#include <cstdint>
#include <optional>
#include <utility>

#include "Library/Base/Files/WholeFile.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"
#include "Library/Draw/Textures/2DTexture.h"

// Position and sprite tables: their files, and what is looked up in them.

namespace {

/// Appends the positions that come next in the file. x and y are of the type `Coordinate`.
template <class Coordinate>
void TakePositions(CWholeFile& file, int first, CTPairVector<int, CFRect>& table) {
    // A count of 0 leaves the table as it was. The loop also ends once a read has failed, and the
    // callers then drop the table that was being filled.
    int const count = file.Take<std::uint16_t>();
    for (int i = 0; i < count && file.IsSound(); ++i) {
        // The file has one byte for the texture, counted from `first`: with `first` 12, a 3 means
        // texture 15, and nothing beyond 267 can be named.
        int const texture = first + file.Take<std::uint8_t>();
        // These are separate statements because the order in which call arguments are evaluated is
        // not fixed, and the fields have to be taken in file order. The type decides the sign too:
        // the bytes FF FF are -1 as `std::int16_t` and 65535 as `std::uint16_t`.
        auto const x = file.Take<Coordinate>();
        auto const y = file.Take<Coordinate>();
        auto const width = file.Take<std::uint16_t>();
        auto const height = file.Take<std::uint16_t>();
        table.AddVector(texture, CFRect(CFPoint(x, y), width, height));
    }
}

// Takes one frame record in the order of the file, so the reads here can't change places. It
// doesn't ask IsSound itself; the loops in TakeActions and the check in LoadTextureSpr do.
tagSpr TakeFrame(CWholeFile& file) {
    constexpr float kRadians = 0.017453292f;
    tagSpr frame;
    int const percent = file.Take<std::uint8_t>();
    // 50 percent gives 127 and 100 gives 255. The byte can hold more than 100, and without the cap
    // 200 would give 510, which the cast would turn into 254.
    frame.m_bAlpha = static_cast<unsigned char>(std::min(percent * 255 / 100, 255));
    // The file has whole degrees and the frame has radians: 90 becomes about 1.5708.
    frame.m_fAngle = static_cast<float>(file.Take<std::uint32_t>()) * kRadians;
    // Any value but 0 sets the flip. The two bytes are independent, so a frame can be flipped both
    // ways.
    if (file.Take<std::uint8_t>()) frame.m_nFlip |= VIEWFLIP_X;
    if (file.Take<std::uint8_t>()) frame.m_nFlip |= VIEWFLIP_Y;
    frame.m_fScaleX = file.Take<float>();
    frame.m_fScaleY = file.Take<float>();
    frame.m_ptOffset.x = file.Take<std::int16_t>();
    frame.m_ptOffset.y = file.Take<std::int16_t>();
    // An index into the positions. They come later in the same file, so whether it exists is only
    // seen at the lookup.
    frame.m_nPos = file.Take<std::uint16_t>();
    return frame;
}

// Fills actions, their sprites and the frames of those from three nested counts. It stops right
// after the last frame, where TakePositions goes on with the same file.
void TakeActions(CWholeFile& file, CActMgr& actions) {
    // It still has to be taken, or the count would be read one byte too early.
    file.Take<std::uint8_t>();  // Means nothing.
    int const count = file.Take<std::uint8_t>();
    for (int i = 0; i < count && file.IsSound(); ++i) {
        // The action is entered first and then filled in place through the pointer that AddActMgr
        // hands back. The sprites below are done the same way.
        CSprMgr* action = nullptr;
        actions.AddActMgr(file.Take<std::uint8_t>(), &action);
        int const sprites = file.Take<std::uint16_t>();
        // A damaged file can claim up to 65535 sprites, so the loops on all three levels end once
        // a read has failed.
        for (int j = 0; j < sprites && file.IsSound(); ++j) {
            CSpr* sprite = nullptr;
            auto const key = file.Take<std::uint16_t>();
            action->AddSprMgr(key, &sprite);
            int const frames = file.Take<std::uint16_t>();
            // Frames are entered under the key of their sprite, so they share one key, and `k`
            // does no more than count them.
            for (int k = 0; k < frames && file.IsSound(); ++k) sprite->AddVector(key, TakeFrame(file));
        }
    }
}

/// Loads a pack and the table of its first texture. The table is read first, so that a damaged one loads nothing.
int LoadWithTable(C2DTextureMgr& textures, int (C2DTexture::*loadTable)(int, char const*), char const* table,
                  auto loadPack) {
    // Taken before the pack is loaded, because it is the index that the pack's first texture will
    // get. With 12 textures present it is 12, and texture 0 of the table becomes 12.
    int const first = textures.Total2DTextureMgr();
    // Holds the tables while the pack is loading. When a later step fails they go away with it,
    // and no texture has been given any.
    C2DTexture read;
    if ((read.*loadTable)(first, table) < 0) return -1;
    int const result = loadPack();
    if (result < 0) return result;
    // The pack call can end without an error and still leave no texture at `first`. Then the
    // tables have no owner, and the answer is -1.
    C2DTexture* texture = nullptr;
    if (!textures.GetVectorPtr(first, &texture)) return -1;
    // The casts pick one base at a time, so the image stays as the pack made it and the second
    // move still finds its part in `read`. After a table of positions alone, the actions moved
    // here are empty.
    static_cast<CPos&>(*texture) = static_cast<CPos&&>(read);
    static_cast<CActMgr&>(*texture) = static_cast<CActMgr&&>(read);
    return result;
}

// What the quads are made of. An area has its size from the caller, a point from the piece.

CFRect AreaAt(CFPoint point, CFRect piece) { return {point, piece}; }
// The type of the place picks the overload. A piece of 32 by 16 at a point covers 32 by 16; with
// an area of 64 by 64 it is drawn over the whole area.
CFRect AreaAt(CFRect area, CFRect /*piece*/) { return area; }

/// The piece at a position of a texture's table. None when it, or the texture that it lies on, doesn't exist.
std::optional<tagPicture> PieceAt(C2DTextureMgr const& textures, CPos const& table, int position) {
    tagPicture piece;
    if (!table.GetPos(position, piece.texture, piece.source)) return {};
    // The position may name another texture than the one that owns the table, so the size is asked
    // for with the number just found.
    if (!textures.Get2DTextureMgr(piece.texture, piece.textureSize.x, piece.textureSize.y)) return {};
    return piece;
}

/// A frame that is drawn at `place`, a point or an area.
std::optional<tagPicture> PictureOf(C2DTextureMgr const& textures, CPos const& table, tagSpr const& frame, auto place) {
    auto picture = PieceAt(textures, table, frame.m_nPos);
    if (!picture) return {};
    // The offset is added before the area is made: the point 100, 50 with the offset -4, 6 starts
    // at 96, 56.
    picture->area = AreaAt(place + frame.m_ptOffset, picture->source);
    picture->scale = CFPoint(frame.m_fScaleX, frame.m_fScaleY);
    picture->angle = frame.m_fAngle;
    picture->alpha = frame.m_bAlpha;
    picture->flips = frame.m_nFlip;
    return picture;
}

// Fills a quad from a bare position, without a frame. A null quad, an unknown texture or a missing
// piece gives false and leaves the quad as it was.
bool PutPosition(C2DTextureMgr const& textures, int index, int position, auto place, tagDrawImageVecTexInfo* quad) {
    C2DTexture* texture = nullptr;
    if (!quad || !textures.GetVectorPtr(index, &texture)) return false;
    auto const piece = PieceAt(textures, *texture, position);
    if (piece) quad->SetPicture(piece->At(AreaAt(place, piece->source)));
    return piece.has_value();
}

// Works like PutPosition, but gets the position from a frame and also passes on that frame's
// offset, scale, angle, alpha and flips.
bool PutFrame(C2DTextureMgr const& textures, int index, int action, int sprite, int frame, auto place,
              tagDrawImageVecTexInfo* quad) {
    C2DTexture* texture = nullptr;
    if (!quad || !textures.GetVectorPtr(index, &texture)) return false;
    tagSpr const* const found = texture->FindSpr(action, sprite, frame);
    if (!found) return false;
    auto const picture = PictureOf(textures, *texture, *found, place);
    if (picture) quad->SetPicture(*picture);
    return picture.has_value();
}

// Adds the frames of one sprite as quads. The type of `list` is left open so that both kinds of
// list share this loop; AddEntry supplies the quad that the lambda fills.
bool AddFrames(C2DTextureMgr const& textures, int index, int action, int sprite, auto place, auto* list) {
    C2DTexture* texture = nullptr;
    if (!list || !textures.GetVectorPtr(index, &texture)) return false;
    CSpr const* const frames = texture->FindSpr(action, sprite);
    if (!frames) return false;
    for (auto const& [key, frame] : *frames) {
        // A frame without a piece is skipped, and the others still go in.
        auto const picture = PictureOf(textures, *texture, frame, place);
        if (picture) AddEntry(*list, [&](tagDrawImageVecTexInfo& quad) { quad.SetPicture(*picture); });
    }
    // The list isn't emptied first, so the answer also covers entries that it had before the call.
    return !list->IsEmpty();
}

}  // namespace

// Of one texture

int C2DTexture::LoadTexturePos(int first, char const* path) {
    CWholeFile file;
    if (!file.Read(path)) return -1;
    // The copy starts with the present positions, so a second load adds to them, and a damaged
    // file costs nothing but the copy.
    CPos positions = *this;
    TakePositions<std::int16_t>(file, first, positions);
    if (!file.IsSound()) return -1;
    static_cast<CPos&>(*this) = std::move(positions);
    // Counts earlier positions as well as those of this file.
    return TotalPos();
}

// Reads a file that has the actions first and the positions they refer to after them. Both copies
// are put in place after one check at the end, so actions don't come in without their positions.
int C2DTexture::LoadTextureSpr(int first, char const* path) {
    CWholeFile file;
    if (!file.Read(path)) return -1;
    CActMgr actions = *this;
    CPos positions = *this;
    TakeActions(file, actions);
    TakePositions<std::int16_t>(file, first, positions);
    if (!file.IsSound()) return -1;
    static_cast<CActMgr&>(*this) = std::move(actions);
    static_cast<CPos&>(*this) = std::move(positions);
    return TotalActMgr();
}

bool C2DTexture::GetTexturePos(int index, CFRect& source, float& width, float& height) const {
    int texture = 0;
    return GetTexturePos(index, texture, source, width, height);
}

bool C2DTexture::GetTexturePos(int index, int& texture, CFRect& source, float& width, float& height) const {
    // Without positions the whole texture is the piece, whatever `index` is. `texture` isn't
    // written then, so the caller has to set it beforehand.
    if (IsEmptyPos()) {
        source.SetRect(GetWidthF(), GetHeightF());
    } else if (!GetPos(index, texture, source)) {
        return false;
    }
    // These belong to the texture that owns the table, even when the piece lies on another.
    // Manager overloads that report `texture` replace them.
    width = GetMultiWidthF();
    height = GetMultiHeightF();
    return true;
}

bool C2DTexture::GetTextureSpr(int action, int frame, int& texture, CFPoint& offset, CFRect& source, float& width,
                               float& height, int& flips) const {
    return GetTextureSpr(action, 0, frame, texture, offset, source, width, height, flips);
}

bool C2DTexture::GetTextureSpr(int action, int frame, int& texture, CFPoint& offset, CFRect& source, float& scaleX,
                               float& scaleY, float& angle, float& width, float& height, int& flips) const {
    return GetTextureSpr(action, 0, frame, texture, offset, source, scaleX, scaleY, angle, width, height, flips);
}

bool C2DTexture::GetTextureSpr(int action, int sprite, int frame, int& texture, CFPoint& offset, CFRect& source,
                               float& width, float& height, int& flips) const {
    float scaleX = 0, scaleY = 0, angle = 0;
    return GetTextureSpr(action, sprite, frame, texture, offset, source, scaleX, scaleY, angle, width, height, flips);
}

bool C2DTexture::GetTextureSpr(int action, int sprite, int frame, int& texture, CFPoint& offset, CFRect& source,
                               float& scaleX, float& scaleY, float& angle, float& width, float& height,
                               int& flips) const {
    tagSpr const* const found = FindSpr(action, sprite, frame);
    if (!found) return false;
    width = GetMultiWidthF();
    height = GetMultiHeightF();
    // A frame counts as found even if its position isn't in the table. Then width and height are
    // set, while offset, scales, angle and flips keep what the caller put there.
    if (!GetPos(found->m_nPos, texture, source)) return true;
    offset = found->m_ptOffset;
    scaleX = found->m_fScaleX;
    scaleY = found->m_fScaleY;
    angle = found->m_fAngle;
    flips = found->m_nFlip;
    return true;
}

// Of all textures

int C2DTextureMgr::LoadTexturePos(char const* path) {
    CWholeFile file;
    if (!file.Read(path)) return -1;
    auto positions = m_cPos;
    // This table serves all textures, so their numbers count from 0 and not from a pack. Its
    // coordinates are unsigned, unlike those in the table of a single texture.
    TakePositions<std::uint16_t>(file, 0, positions);
    if (!file.IsSound()) return -1;
    m_cPos = std::move(positions);
    return m_cPos.TotalVector();
}

// The pack loader goes in as a lambda, so that LoadWithTable can run it after reading the table.
// On success the answer is the pack loader's, not the number of positions.
int C2DTextureMgr::LoadTextureMgrPos(char const* pack, char const* table, bool lazy) {
    return LoadWithTable(*this, &C2DTexture::LoadTexturePos, table, [&] { return LoadTextureMgr(pack, lazy); });
}
int C2DTextureMgr::LoadTextureMgrSpr(char const* pack, char const* table, bool lazy) {
    return LoadWithTable(*this, &C2DTexture::LoadTextureSpr, table, [&] { return LoadTextureMgr(pack, lazy); });
}
int C2DTextureMgr::LoadTextureFilePos(char const* index, char const* table) {
    return LoadWithTable(*this, &C2DTexture::LoadTexturePos, table, [&] { return LoadTextureFile(index); });
}
int C2DTextureMgr::LoadTextureFileSpr(char const* index, char const* table) {
    return LoadWithTable(*this, &C2DTexture::LoadTextureSpr, table, [&] { return LoadTextureFile(index); });
}

bool C2DTextureMgr::Get2DTextureMgr(int index, CFRect& source, float& width, float& height) const {
    int texture = index;
    // `index` has two meanings. Without a shared table it is a texture, and the source is its
    // whole image; with one it is a position, and the table tells the texture.
    if (m_cPos.IsEmpty()) {
        CFPoint image;
        if (!Get2DTextureMgr(texture, width, height, image.x, image.y)) return false;
        source.SetRect(image.x, image.y);
        return true;
    }
    return m_cPos.GetVector(index, texture, source) && Get2DTextureMgr(texture, width, height);
}

bool C2DTextureMgr::Get2DTextureMgr(int index, int position, CFRect& source, float& width, float& height) const {
    C2DTexture* owner = nullptr;
    return GetVectorPtr(index, &owner) && owner->GetTexturePos(position, source, width, height);
}

bool C2DTextureMgr::Get2DTextureMgr(int index, int position, int& texture, CFRect& source, float& width,
                                    float& height) const {
    C2DTexture* owner = nullptr;
    // Set beforehand, because GetTexturePos leaves it alone for a texture without positions, whose
    // piece lies on itself.
    texture = index;
    return GetVectorPtr(index, &owner) && owner->GetTexturePos(position, texture, source, width, height) &&
           Get2DTextureMgr(texture, width, height);
}

bool C2DTextureMgr::Get2DTextureMgr(int index, int action, int frame, int& texture, CFPoint& offset, CFRect& source,
                                    float& width, float& height, int& flips) const {
    return Get2DTextureMgr(index, action, 0, frame, texture, offset, source, width, height, flips);
}

bool C2DTextureMgr::Get2DTextureMgr(int index, int action, int frame, int& texture, CFPoint& offset, CFRect& source,
                                    float& scaleX, float& scaleY, float& angle, float& width, float& height,
                                    int& flips) const {
    return Get2DTextureMgr(index, action, 0, frame, texture, offset, source, scaleX, scaleY, angle, width, height,
                           flips);
}

bool C2DTextureMgr::Get2DTextureMgr(int index, int action, int sprite, int frame, int& texture, CFPoint& offset,
                                    CFRect& source, float& width, float& height, int& flips) const {
    float scaleX = 0, scaleY = 0, angle = 0;
    return Get2DTextureMgr(index, action, sprite, frame, texture, offset, source, scaleX, scaleY, angle, width, height,
                           flips);
}

bool C2DTextureMgr::Get2DTextureMgr(int index, int action, int sprite, int frame, int& texture, CFPoint& offset,
                                    CFRect& source, float& scaleX, float& scaleY, float& angle, float& width,
                                    float& height, int& flips) const {
    C2DTexture* owner = nullptr;
    texture = index;
    // The order matters: the frame has to name its texture before the last call can replace width
    // and height with the size of that texture.
    return GetVectorPtr(index, &owner) &&
           owner->GetTextureSpr(action, sprite, frame, texture, offset, source, scaleX, scaleY, angle, width, height,
                                flips) &&
           Get2DTextureMgr(texture, width, height);
}

// Point and area overloads differ in the type they pass on, which decides in AreaAt where the size
// comes from. This holds for the overloads below too.
bool C2DTextureMgr::GetPosMgr(int index, int position, CFPoint point, tagDrawImageVecTexInfo* quad) const {
    return PutPosition(*this, index, position, point, quad);
}
bool C2DTextureMgr::GetPosMgr(int index, int position, CFRect area, tagDrawImageVecTexInfo* quad) const {
    return PutPosition(*this, index, position, area, quad);
}

bool C2DTextureMgr::GetSprPosMgr(int index, int action, int frame, CFPoint point, tagDrawImageVecTexInfo* quad) const {
    return PutFrame(*this, index, action, 0, frame, point, quad);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, int frame, CFRect area, tagDrawImageVecTexInfo* quad) const {
    return PutFrame(*this, index, action, 0, frame, area, quad);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, int sprite, int frame, CFPoint point,
                                 tagDrawImageVecTexInfo* quad) const {
    return PutFrame(*this, index, action, sprite, frame, point, quad);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, int sprite, int frame, CFRect area,
                                 tagDrawImageVecTexInfo* quad) const {
    return PutFrame(*this, index, action, sprite, frame, area, quad);
}
// Without a frame number, the frames of the sprite go into the list together, here those of sprite
// 0.
bool C2DTextureMgr::GetSprPosMgr(int index, int action, CFPoint point, CVDrawImageVecTexInfo* list) const {
    return AddFrames(*this, index, action, 0, point, list);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, CFRect area, CVDrawImageVecTexInfo* list) const {
    return AddFrames(*this, index, action, 0, area, list);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, int sprite, CFPoint point, CVDrawImageVecTexInfo* list) const {
    return AddFrames(*this, index, action, sprite, point, list);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, int sprite, CFRect area, CVDrawImageVecTexInfo* list) const {
    return AddFrames(*this, index, action, sprite, area, list);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, CFPoint point, CPVDrawImageVecTexInfo* list) const {
    return AddFrames(*this, index, action, 0, point, list);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, CFRect area, CPVDrawImageVecTexInfo* list) const {
    return AddFrames(*this, index, action, 0, area, list);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, int sprite, CFPoint point, CPVDrawImageVecTexInfo* list) const {
    return AddFrames(*this, index, action, sprite, point, list);
}
bool C2DTextureMgr::GetSprPosMgr(int index, int action, int sprite, CFRect area, CPVDrawImageVecTexInfo* list) const {
    return AddFrames(*this, index, action, sprite, area, list);
}
