#pragma once

#include <gtest/gtest.h>

#include "Library/Draw/DrawNode.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Objects/ObjectMain.h"
#include "Library/View/EngineFigure.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Library/Objects/TestObject.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Stage.h"

/// Objects as they are seen: 240 x 160 design units in 480 x 400 pixels, so with a bar above and below.
class DrawnObjects : public testing::Test {
protected:
    static constexpr float kSide = 8, kWidth = 4 * kSide;
    /// The pieces of texture 0, from the left on.
    static constexpr std::string_view kColours = "wrgb";

    DrawnObjects() {
        gtResizeInfo.SetReSizeInfo(240, 160, 480, 400, LRTB_CENTER);
        CObject_Main::Create(480, 400, true);
        std::vector<std::uint32_t> pixels;
        constexpr std::uint32_t kPixels[] = {0xFFFFFFFF, 0xFFFF0000, 0xFF00FF00, 0xFF0000FF};
        for (int i = 0; i < kWidth * kSide; ++i) pixels.push_back(kPixels[i / 8 % 4]);
        C2DTexture* texture = nullptr;
        m_textures.AddTextureMgr(&texture);
        texture->SetTextureInfo(0x411, kWidth, kSide, false);
        texture->LoadTexture(reinterpret_cast<unsigned char const*>(pixels.data()), false, 0, 4);
        C2DDraw::Set2DTextureMgr(&m_textures);
    }
    ~DrawnObjects() override {
        C2DDraw::ReSet2DTextureMgr();
        EngineFigure::Install();
    }

    static CFRect Piece(char colour) { return {CFPoint(kSide * kColours.find(colour), 0), kSide, kSide}; }

    /// The colours in the middles of the design's squares of 10 units in a row, without the empty ones behind.
    std::string Row(CObject_Base& object, int row) {
        m_stage.Show(engine::make<CDrawNode>([&] { object.OnDraw(0); }));
        auto const picture = m_stage.Picture();
        std::string line;
        for (int i = 0; i < 24; ++i) {
            CFPoint const at = gtResizeInfo.TouchWinPos(CFPoint(10 * i + 5, 10 * row + 5));
            engine::Color const colour = picture.at({at.x, 400 - at.y});
            bool const r = colour.r > 128, g = colour.g > 128, b = colour.b > 128;
            line += r && g && b ? 'w' : r ? 'r' : g ? 'g' : b ? 'b' : '.';
        }
        return line.substr(0, line.find_last_not_of('.') + 1);
    }
    /// What the owner has heard since the last call.
    CTestObject::Log Heard() { return std::exchange(log, {}); }

    CTestObject::Log log;
    CTestObject owner{log, "owner"};

private:
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, {}};
    Stage m_stage{480, 400};
    C2DTextureMgr m_textures;
};
