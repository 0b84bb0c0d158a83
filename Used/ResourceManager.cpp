/*
 * Puts the base folder before file names, passes the work to the engine's picture store, and makes
 * sprites and cut frames from what it returns. File operations use the joined path, while frames
 * are looked up by their bare name, so their sheet must be loaded first. Null passes through the
 * helpers, so a failed lookup shows one box at most and ends as a null result.
 */
#include "Used/ResourceManager.h"

#include <source_location>

#include "Engine/Dialog.h"
#include "Engine/Pictures.h"
#include "Engine/Sprite.h"
#include "Library/Base/Texts/ToString.h"

using engine::Frame;
using engine::Rect;
using engine::Sprite;
using engine::Texture;
namespace pictures = engine::pictures;

// Initialised at compile time, so constructors of other globals can already use it.
constinit ResourceManager gcResourceManager;

namespace {

/// Hands `found` on, and shows the box when it is null.
template <class T>
T* Expect(T* found, char const* operation, std::source_location where = std::source_location::current()) {
    if (found) return found;
    // The default argument is evaluated where Expect is called, so this is the caller's line, not
    // one in this helper.
    int const line = static_cast<int>(where.line());
    engine::showMessage(ToString::Format("%s function:%s line:%d", "Used/ResourceManager.cpp", operation, line),
                        "Assert error");
    return nullptr;
}

// Makes a new frame on the same texture and leaves the stored one as it is. `rect` counts from the
// texture's corner.
Frame* Cut(Frame const* frame, Rect rect) { return frame ? engine::make<Frame>(frame->texture(), rect) : nullptr; }

Frame* CutLocal(Frame const* frame, Rect rect) {
    // Moves the part by the frame's corner: (2, 3) in a frame at (170, 4) becomes (172, 7) on the
    // texture.
    return frame ? Cut(frame, {frame->rect().origin + rect.origin, rect.size}) : nullptr;
}

Sprite* SpriteOf(Frame* frame) { return frame ? engine::make<Sprite>(frame) : nullptr; }

}  // namespace

ResourceManager* ResourceManager::getInstance() { return &gcResourceManager; }

std::string ResourceManager::MakeResourceName(std::string const& name) const {
    return m_strPath.empty() ? name : m_strPath + "/" + name;
}

std::string ResourceManager::MakeResourceName(std::string const& folder, std::string const& name) const {
    // The one-part form adds the base. With base "fly", the folder "in" gives "fly/in/a.png" and
    // an empty one "fly/a.png"; with neither, the slash stays: "/a.png".
    return MakeResourceName(folder.empty() && !m_strPath.empty() ? name : folder + "/" + name);
}

Texture* ResourceManager::Set_File(std::string const& name) {
    // An empty name is no error and shows no box. __func__ puts this method's name into the box,
    // so renaming the method changes the text.
    return name.empty() ? nullptr : Expect(pictures::loadTexture(MakeResourceName(name)), __func__);
}

Texture* ResourceManager::Set_File(std::string const& folder, std::string const& name) {
    return name.empty() ? nullptr : Expect(pictures::loadTexture(MakeResourceName(folder, name)), __func__);
}

void ResourceManager::Remove_File(std::string const& name) {
    if (!name.empty()) pictures::dropTexture(MakeResourceName(name));
}

void ResourceManager::Remove_File(std::string const& folder, std::string const& name) {
    if (!name.empty()) pictures::dropTexture(MakeResourceName(folder, name));
}

void ResourceManager::Set_PlistFile(std::string const& name) {
    // The result is dropped, so a missing sheet shows up only when one of its frames is asked for.
    if (!name.empty()) pictures::loadSheet(MakeResourceName(name));
}

void ResourceManager::Set_PlistFile(std::string const& folder, std::string const& name) {
    if (!name.empty()) pictures::loadSheet(MakeResourceName(folder, name));
}

void ResourceManager::Remove_PlistFile(std::string const& name) {
    if (!name.empty()) pictures::dropSheet(MakeResourceName(name));
}

void ResourceManager::Remove_PlistFile(std::string const& folder, std::string const& name) {
    if (!name.empty()) pictures::dropSheet(MakeResourceName(folder, name));
}

void ResourceManager::RemoveUnUsed_PlistFile() {
    // Frames first: they are what uses the textures.
    pictures::dropUnusedFrames();
    // Run the other way round, a texture whose last frame goes here would stay until the next
    // call.
    pictures::dropUnusedTextures();
}

Sprite* ResourceManager::GetImageFile(std::string const& name) {
    return SpriteOf(Expect(pictures::frame(name), __func__));
}

Sprite* ResourceManager::GetImageFile(std::string const& name, Rect rect) {
    return SpriteOf(Cut(Expect(pictures::frame(name), __func__), rect));
}

Sprite* ResourceManager::GetImageFileLocal(std::string const& name, Rect rect) {
    return SpriteOf(CutLocal(Expect(pictures::frame(name), __func__), rect));
}

// Shows no box, so a caller can use it to test whether a frame exists; it must check for null.
Frame* ResourceManager::GetImageFileFrame(std::string const& name) { return pictures::frame(name); }

Frame* ResourceManager::GetImageFileFrame(std::string const& name, Rect rect) {
    return Cut(Expect(pictures::frame(name), __func__), rect);
}

Frame* ResourceManager::GetImageFileFrameLocal(std::string const& name, Rect rect) {
    return CutLocal(Expect(pictures::frame(name), __func__), rect);
}

Rect ResourceManager::GetImageFileFrameArea(std::string const& name) {
    // A frame wins over a file of the same name.
    if (Frame const* const frame = pictures::frame(name)) return frame->rect();
    // The name is used as the path just as it is, without the base folder. The texture gets loaded
    // if need be, merely to learn its size.
    Texture const* const texture = Expect(pictures::loadTexture(name), __func__);
    return texture ? Rect({}, texture->size()) : Rect();
}
