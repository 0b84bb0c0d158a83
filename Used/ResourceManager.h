#pragma once

#include <string>

#include "Engine/Geometry.h"

namespace engine {
class Frame;
class Sprite;
class Texture;
}  // namespace engine

/// Turns resource names into loaded pictures.
///
/// *File names*, of pictures and sheets, are resolved under the base folder of the running game. *Frame names*, of the
/// pictures inside loaded sheets, are taken as they are.
///
/// Textures and sheets' frames belong to the engine's caches. Sprites and cut frames are new, and live to the end of
/// the frame unless they are kept. Something missing shows the box "Assert error" and gives null.
class ResourceManager {
public:
    static ResourceManager* getInstance();

    /// Sets the base folder.
    void SetAbsolutePath(std::string const& path) { m_strPath = path; }
    std::string MakeResourceName(std::string const& name) const;
    /// An empty `folder` is skipped only under a base folder.
    std::string MakeResourceName(std::string const& folder, std::string const& name) const;

    // Files. An empty name does nothing, and shows no box.

    engine::Texture* Set_File(std::string const& name);
    engine::Texture* Set_File(std::string const& folder, std::string const& name);
    void Remove_File(std::string const& name);
    void Remove_File(std::string const& folder, std::string const& name);

    /// A missing sheet is not reported.
    void Set_PlistFile(std::string const& name);
    void Set_PlistFile(std::string const& folder, std::string const& name);
    void Remove_PlistFile(std::string const& name);
    void Remove_PlistFile(std::string const& folder, std::string const& name);
    /// Drops every frame and texture that nothing shows at the moment, even those of sheets that are still needed.
    void RemoveUnUsed_PlistFile();

    // Frames. `rect` is a part of the frame's SHEET; in the Local forms it counts from the frame's own corner.

    engine::Sprite* GetImageFile(std::string const& name);
    engine::Sprite* GetImageFile(std::string const& name, engine::Rect rect);
    engine::Sprite* GetImageFileLocal(std::string const& name, engine::Rect rect);
    /// Shows no box, so it serves to ask whether there is such a frame.
    engine::Frame* GetImageFileFrame(std::string const& name);
    engine::Frame* GetImageFileFrame(std::string const& name, engine::Rect rect);
    engine::Frame* GetImageFileFrameLocal(std::string const& name, engine::Rect rect);
    /// Where the frame lies in its sheet, or else the whole of the picture file of that name, which is NOT resolved.
    engine::Rect GetImageFileFrameArea(std::string const& name);

private:
    std::string m_strPath;
};

extern constinit ResourceManager gcResourceManager;
