#pragma once

#include <gtest/gtest.h>

#include <filesystem>

#include "Engine/Pictures.h"
#include "Library/Sprites/Sprite.h"
#include "Tests/Support/Stage.h"
#include "Tests/Support/TempPackage.h"
#include "Used/ResourceManager.h"

/// Fits a design area of 480 x 800 into a window as the games do, for as long as it lives.
struct PortraitFit {
    explicit PortraitFit(float width = 480, float height = 800, float texScale = 1, bool texScaleLeftOut = false) {
        gtResizeInfo = {};
        gtResizeInfo.SetTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT);
        gtResizeInfo.SetTransInfo(480, 800, width, height, LRTB_CENTER);
        gtResizeInfo.MakeSetVelocity(1, {480, 800});
        gtResizeInfo.SetTexInfo(texScale, texScale);
        gtResizeInfo.InsertPosType(POSTYPE_TRANS | (texScaleLeftOut ? POSTYPE_NOTEXSCALE : 0));
    }
    ~PortraitFit() { gtResizeInfo = saved; }

    tagResizeInfo const saved = gtResizeInfo;
};

/// A package with one sheet, loaded: fonts of ten cells, one below the other, and some pictures.
struct SpritePackage {
    SpritePackage() {
        gcResourceManager.SetAbsolutePath("");
        WritePicture(folder.Path("sheet.png"), 1000, 400, {0xFFFFFFFF});
        WriteSheet(folder.Path("sheet.plist"), "sheet.png",
                   {{"digits.png", 0, 0, 30, 400},
                    {"plusnum.png", 40, 0, 20, 300},
                    {"minusnum.png", 70, 0, 24, 300},
                    {"combo.png", 100, 0, 80, 40},
                    {"card.png", 200, 0, 100, 50},
                    {"other.png", 200, 60, 40, 40},
                    {"game_dd01.png", 300, 0, 100, 90},
                    {"game_star01.png", 300, 100, 166, 124},
                    {"sky.png", 0, 300, 960, 100}});
        gcResourceManager.Set_PlistFile("sheet.plist");
    }
    ~SpritePackage() {
        engine::Ref::releaseDeferred();
        engine::pictures::dropAll();
    }

    TempPackage folder;
};

/// A window of one and a half times the design area, with margins of 40 above and below, and a layer on stage.
class SpriteScene : public testing::Test {
protected:
    template <class Node>
    Node* Add() {
        auto* const node = engine::make<Node>();
        layer->add(node);
        return node;
    }

    /// A node's box in design units, by what is seen of it.
    static engine::Rect Seen(engine::Node& node) {
        engine::Rect const box = Stage::BoundsOf(node);
        return {box.origin.x / 1.5f, (1240 - box.maxY()) / 1.5f, box.size.width / 1.5f, box.size.height / 1.5f};
    }

    SpritePackage package;
    PortraitFit fit{720, 1280};
    Stage stage{720, 1280};
    engine::Layer* layer = stage.Show(engine::make<engine::Layer>());
};

inline testing::AssertionResult IsNear(engine::Rect actual, engine::Rect expected, float tolerance = 0.01f) {
    float const off =
        std::max({std::abs(actual.origin.x - expected.origin.x), std::abs(actual.origin.y - expected.origin.y),
                  std::abs(actual.maxX() - expected.maxX()), std::abs(actual.maxY() - expected.maxY())});
    if (off <= tolerance) return testing::AssertionSuccess();
    return testing::AssertionFailure() << testing::PrintToString(actual) << " is not "
                                       << testing::PrintToString(expected);
}
