#include "Library/Draw/Textures/2DTexture.h"

#include <array>
#include <cstddef>
#include <memory>
#include <vector>

#include "Library/Draw/Textures/ToConvert.h"

namespace {

/// As the engine's textures want them: red, green, blue and alpha, a byte each.
constexpr int kDeviceFormat = PIXEL_ALPHA | PIXEL_ABGR | PIXEL_8BIT;

/// An image in its own format, which takes the least memory.
struct KeptPixels {
    tagTextureInfo info;
    std::vector<unsigned char> bytes;
};

/// What each value of a channel is on the device. Narrow channels read without their low bits: white would be grey, and
/// nothing quite opaque.
std::array<std::uint8_t, 256> FullRange(int most) {
    std::array<std::uint8_t, 256> values{};
    for (int value = 0; value <= most; ++value) {
        values[value] = static_cast<std::uint8_t>((value * 255 + most / 2) / most);
    }
    return values;
}

/// Sets the upper left part of a surface that is `surfaceWidth` wide.
void FillSurface(std::uint8_t* rgba, int surfaceWidth, KeptPixels const& pixels) {
    auto const [format, width, height] = pixels.info;
    int const pitch = surfaceWidth * engine::kBytesPerPixel;
    ToConvert::ConvertPitch(kDeviceFormat, rgba, width, height, pitch, format, pixels.bytes.data(), width, height,
                            width * pixels.info.Size());

    unsigned char const allBits[engine::kBytesPerPixel] = {0xFF, 0xFF, 0xFF, 0xFF};
    std::array ranges{
        FullRange(ToConvert::ConvertFormatR(format, allBits)), FullRange(ToConvert::ConvertFormatG(format, allBits)),
        FullRange(ToConvert::ConvertFormatB(format, allBits)), FullRange(ToConvert::ConvertFormatA(format, allBits))};
    // Such pixels are white where they cover: grey ones would give letters dark edges.
    if (format & PIXEL_A8) ranges[0].fill(255), ranges[1].fill(255), ranges[2].fill(255);

    for (int y = 0; y < height; ++y) {
        std::uint8_t* const row = rgba + static_cast<std::size_t>(y) * pitch;
        for (int i = 0; i < width * engine::kBytesPerPixel; ++i) row[i] = ranges[i % engine::kBytesPerPixel][row[i]];
    }
}

bool IsSurfaceSide(int side) { return side > 0 && side <= C2DTexture::kMostSide; }

}  // namespace

int tagTextureInfo::Size() const { return ToConvert::ConvertByte(m_nFormat); }

void C2DTexture::Init2DTexture() {
    Release2DTexture();
    SetTextureInfo(tagTextureInfo().m_nFormat, 0, 0, false);
    m_tFile.NonLineCol();
}

void C2DTexture::Free2DTexture() {
    Release2DTexture();
    FreePos();
    FreeActMgr();
    SetTextureInfo(tagTextureInfo().m_nFormat, 0, 0, false);
}

int C2DTexture::SetTextureInfo(int format, int width, int height, bool multi) {
    m_tTextureInfo = {format, width, height};
    m_nMultiWidth = multi ? ToConvert::FindMultiSize(width) : width;
    m_nMultiHeight = multi ? ToConvert::FindMultiSize(height) : height;
    return m_tTextureInfo.Size();
}

bool C2DTexture::LoadTexture(unsigned char const* pixels, bool, int, int bytesPerPixel) {
    return MakeTexture(pixels, m_nMultiWidth, m_nMultiHeight, bytesPerPixel);
}

bool C2DTexture::MakeTexture(unsigned char const* pixels, int width, int height, int bytesPerPixel) {
    if (!pixels || m_tTextureInfo.m_nFormat == 0 || bytesPerPixel != m_tTextureInfo.Size()) return false;
    // The image's, too: padding makes something of an image without extent.
    for (int const side : {GetWidth(), GetHeight(), m_nMultiWidth, m_nMultiHeight}) {
        if (!IsSurfaceSide(side)) return false;
    }
    auto const size = static_cast<std::size_t>(width) * height * bytesPerPixel;
    auto const kept = std::make_shared<KeptPixels>(tagTextureInfo{m_tTextureInfo.m_nFormat, width, height},
                                                   std::vector<unsigned char>(pixels, pixels + size));
    auto texture = engine::Texture::fromPixels(
        m_nMultiWidth, m_nMultiHeight,
        [kept, surfaceWidth = m_nMultiWidth](std::uint8_t* rgba) { FillSurface(rgba, surfaceWidth, *kept); });
    if (!texture) return false;
    m_pTexture = std::move(texture);
    return true;
}

void C2DTexture::Release2DTexture() {
    m_pTexture = nullptr;
    m_bLoadFailed = false;
}
