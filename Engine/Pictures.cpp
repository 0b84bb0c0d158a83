/*
 * Finds textures and frames by name through three maps. `loaded` refers weakly to textures in use,
 * `kept` holds those asked for by `loadTexture`, and `frames` holds what `loadSheet` has read.
 * Both loaders go through `textureOf`, so they share a texture. Dropping removes only the cache's
 * reference, and a texture that is still in use is found again through `loaded`.
 */
#include "Engine/Pictures.h"

#include <SDL_image.h>
#include <tinyxml2.h>

#include <filesystem>
#include <map>

#include "Engine/Files.h"
#include "Engine/Lasting.h"

namespace engine::pictures {
namespace {

using tinyxml2::XMLElement;

struct SheetFrame {
    Held<Frame> frame;
    std::string sheet;
};

// `std::less<>` allows a search by `string_view` without building a string.
template <class Value>
using ByName = std::map<std::string, Value, std::less<>>;

struct Caches {
    ByName<Weak<Texture>> loaded;  ///< By file, so that a picture which is still in use is never loaded twice.
    ByName<Held<Texture>> kept;    ///< By file.
    ByName<SheetFrame> frames;
};

Caches& caches() { return lasting<Caches>(); }

Held<Texture> textureOf(std::string_view path) {
    std::string const file = packageFile(path);
    auto& loaded = caches().loaded;
    // Dead entries go first, so whatever is found below is alive.
    std::erase_if(loaded, [](auto const& entry) { return !entry.second.get(); });
    if (auto const found = loaded.find(file); found != loaded.end()) return found->second.get();

    // The source has its own copy of the path, which outlasts this call.
    auto texture = Texture::fromSource([file] { return Surface(IMG_Load(file.c_str())); }, std::string(path));
    if (texture) {
        loaded[file] = texture.get();
    } else {
        warnOfFile(file);
    }
    return texture;
}

/// Calls `visit(key, value)` for the entries of a property list's dictionary, which may be null.
template <class Visit>
void forEachEntry(XMLElement const* dictionary, Visit visit) {
    if (!dictionary) return;
    for (auto* key = dictionary->FirstChildElement("key"); key; key = key->NextSiblingElement("key")) {
        // A key's value is the element right after it. Keys without text or without a following
        // element are skipped.
        if (key->GetText() && key->NextSiblingElement()) visit(key->GetText(), key->NextSiblingElement());
    }
}

XMLElement const* valueOf(XMLElement const* dictionary, std::string_view name) {
    XMLElement const* found = nullptr;
    forEachEntry(dictionary, [&](std::string_view key, XMLElement const* value) {
        // The search goes on after a match, so the last of several equal keys counts. A null
        // dictionary gives null, which lets lookups be chained.
        if (key == name) found = value;
    });
    return found;
}

Rect rectOf(XMLElement const* dictionary) {
    auto const number = [dictionary](std::string_view name) {
        XMLElement const* const value = valueOf(dictionary, name);
        // A missing entry and one that isn't a number both give 0.
        return value ? static_cast<float>(value->IntText()) : 0.f;
    };
    return {number("x"), number("y"), number("width"), number("height")};
}

}  // namespace

Texture* loadTexture(std::string_view path) {
    Held<Texture> const texture = textureOf(path);
    // This reference keeps the returned pointer valid after the local one has gone.
    if (texture) caches().kept[packageFile(path)] = texture;
    return texture;
}

void dropTexture(std::string_view path) { caches().kept.erase(packageFile(path)); }

void dropUnusedTextures() {
    // A count of 1 means that only the cache still holds the texture.
    std::erase_if(caches().kept, [](auto const& entry) { return entry.second->references() == 1; });
}

bool loadSheet(std::string_view path) {
    std::string const file = packageFile(path);
    std::error_code error;
    tinyxml2::XMLDocument document;
    if (std::filesystem::is_regular_file(file, error)) document.LoadFile(file.c_str());  // Else it stays empty.
    XMLElement const* const top =
        tinyxml2::XMLConstHandle(document).FirstChildElement("plist").FirstChildElement("dict").ToElement();
    XMLElement const* const picture = valueOf(top, "texture");
    if (document.Error() || !picture || !picture->GetText()) {
        warnOfFile(file);
        return false;
    }
    // `ui/a.plist` naming `b.png` leads to `ui/b.png`. The texture isn't put in `kept`, so a sheet
    // without frames lets go of it on return.
    Held<Texture> const texture = textureOf(std::filesystem::path(path).replace_filename(picture->GetText()).string());
    if (!texture) return false;

    forEachEntry(valueOf(top, "frames"), [&](char const* name, XMLElement const* value) {
        // A new name makes an entry with a null frame, hence the check below.
        SheetFrame& entry = caches().frames[name];
        Rect const rect = rectOf(value);
        // Adding a sheet again leaves its frames the objects that callers may still point to.
        if (entry.frame && entry.frame->texture() == texture && entry.frame->rect() == rect) {
            // The entry now belongs to this sheet, so dropping an earlier one that had it leaves
            // it alone.
            entry.sheet = file;
        } else {
            // The old frame lives on for those who hold it, but the name now leads to the new one.
            entry = {makeHeld<Frame>(texture, rect, name), file};
        }
    });
    return true;
}

void dropSheet(std::string_view path) {
    std::erase_if(caches().frames,
                  [file = packageFile(path)](auto const& entry) { return entry.second.sheet == file; });
}

void dropUnusedFrames() {
    // Every entry has a frame by now, as `loadSheet` fills in each one that it makes.
    std::erase_if(caches().frames, [](auto const& entry) { return entry.second.frame->references() == 1; });
}

Frame* frame(std::string_view name) {
    auto const found = caches().frames.find(name);
    return found == caches().frames.end() ? nullptr : found->second.frame.get();
}

void dropAll() { caches() = {}; }

}  // namespace engine::pictures
