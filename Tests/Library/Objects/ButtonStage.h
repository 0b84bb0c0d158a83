#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <vector>

#include "Library/Objects/ObjectButton.h"
#include "Library/Objects/ObjectTButton.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Library/Objects/TestObject.h"
#include "Tests/Support/ScopedValue.h"

/// For tests of buttons: an owner that writes down what it hears, a window in which one design unit is a pixel, and
/// what is drawn.
class ButtonStage : public testing::Test {
protected:
    ButtonStage() { gtResizeInfo.m_fBaseVelocity = 100; }

    /// What the owner has heard since the last call.
    CTestObject::Log Heard() { return std::exchange(m_log, {}); }

    /// The quads that can be seen, back to front.
    static std::vector<tagDrawImageVecTexInfo> Drawn(CObject_Base& object) {
        s_drawn.clear();
        object.OnDraw(0);
        return std::exchange(s_drawn, {});
    }
    /// Their textures. The tests give each picture another.
    static std::vector<int> DrawnTextures(CObject_Base& object) {
        std::vector<int> textures;
        for (auto const& quad : Drawn(object)) textures.push_back(quad.m_nTexture);
        return textures;
    }

    static int Tap(CObject_Base& object, CFPoint point) { return Drag(object, point, point); }
    static int Drag(CObject_Base& object, CFPoint from, CFPoint to) {
        object.OnTouch(TOUCH_DOWN, from, 0, 0);
        if (from != to) object.OnTouch(TOUCH_MOVE, to, 0, 0);
        return object.OnTouch(TOUCH_UP, to, 0, 0);
    }

    CTestObject::Log m_log;
    CTestObject m_owner{m_log, "owner"};

private:
    static void Note(tagDrawImageVecTexInfo const& quad) {
        if (quad.IsDraw()) s_drawn.push_back(quad);
    }
    static inline std::vector<tagDrawImageVecTexInfo> s_drawn;

    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
    ScopedValue<decltype(CObject_Base::pDrawImage_Ptr)> m_one{CObject_Base::pDrawImage_Ptr,
                                                              [](tagDrawImageVecTexInfo const* quad) {
                                                                  Note(*quad);
                                                                  return 1;
                                                              }};
    ScopedValue<decltype(CObject_Base::pDrawImageV_Ptr)> m_all{
        CObject_Base::pDrawImageV_Ptr, [](CObject_Base::Quads const* quads) { std::ranges::for_each(*quads, Note); }};
    ScopedValue<decltype(CObject_Base::pDrawImageVA_Ptr)> m_indexed{CObject_Base::pDrawImageVA_Ptr,
                                                                    [](int index, CObject_Base::Quads const* quads) {
                                                                        if (quads->IsUsableArray(index))
                                                                            Note((*quads)[index]);
                                                                    }};
};
