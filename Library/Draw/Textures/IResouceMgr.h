#pragma once

#include <memory>
#include <string>

#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Draw/Textures/ToConvert.h"

struct tagRawImage;

/// A picture in memory, with its file.
struct tagIResouceMgr {
    virtual ~tagIResouceMgr() = default;

    virtual std::string GetResourcePath() const = 0;
    // What fails leaves the picture as it was.
    virtual bool LoadImage(std::string const& name) = 0;
    /// From a block laid out like the file, which must be whole.
    virtual bool LoadImageMem(char const* block) = 0;
    virtual bool SaveImage(std::string const& name) = 0;
    /// To another format. In another size it is cut, or 0 around it.
    virtual bool ConvertImage(tagTextureInfo target) = 0;
    /// Null when there is none.
    virtual unsigned char* GetImage() = 0;
    virtual void Unload() = 0;
    virtual int Level() const = 0;
    virtual int Format() const = 0;
    virtual int Type() const = 0;
};

/// The file is `tagRawImage` with 32-bit numbers.
class CIResouceMgr : public tagIResouceMgr {
public:
    std::string m_strPath;  ///< The folder that names are relative to; empty for none. A backslash follows it.

    void FreeIResouceMgr() { Unload(); }

    std::string GetResourcePath() const override { return m_strPath; }
    bool LoadImage(std::string const& name) override;
    bool LoadImageMem(char const* block) override;
    /// Without a picture it writes the numbers alone, and answers false.
    bool SaveImage(std::string const& name) override;
    bool ConvertImage(tagTextureInfo target) override;
    unsigned char* GetImage() override { return m_pixels.get(); }
    void Unload() override { m_pixels.reset(); }
    int Level() const override { return 0; }
    int Format() const override { return 0; }
    int Type() const override { return 0; }

    // All levels have one format.

    static int LevelToFormal(int /*level*/) { return PIXEL_ALPHA | PIXEL_ABGR | PIXEL_8BIT; }
    static int LevelFromFormal(int /*format*/) { return 0; }
    static int LevelSize(int level) { return ToConvert::ConvertByte(LevelToFormal(level)); }

private:
    std::string PathOf(std::string const& name) const;
    bool Take(tagRawImage const& image);

    tagTextureInfo m_tTextureInfo;
    std::unique_ptr<unsigned char[]> m_pixels;
};
