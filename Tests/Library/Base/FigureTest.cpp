/*
 * Checks that the figure functions pass their arguments to replaceable static hooks, and do
 * nothing when none is installed.
 */
#include "Library/Base/Figure.h"

#include <gtest/gtest.h>

#include <utility>
#include <vector>

#include "Library/Base/FloatVector.h"

namespace {

// Global because the hook is a plain function pointer, and a lambda with captures doesn't convert
// to one.
std::vector<float> gReceived;

/// Installs a hook for the length of a test.
template <class Hook>
class ScopedHook {
public:
    // type_identity_t keeps the second argument out of the deduction, so Hook comes from the slot
    // alone and nullptr or a lambda converts to it.
    ScopedHook(Hook& slot, std::type_identity_t<Hook> hook) : m_slot(slot), m_before(std::exchange(slot, hook)) {}
    ~ScopedHook() { m_slot = m_before; }

private:
    Hook& m_slot;
    Hook m_before;
};

TEST(Figure, DoesNothingWithoutAHook) {
    ScopedHook const line(CFigure::pLine_Ptr, nullptr);
    ScopedHook const text(CFigure::pText_Ptr, nullptr);
    CFigure::Line(CFPoint(), CFPoint(), 1, 2, 3, 4, 5);
    EXPECT_EQ(CFigure::Text("a", {}, {}, 1, 1, 0), 0);
}

TEST(Figure, HandsPointsInSpaceToTheHookWithoutTheirZ) {
    using Byte = CFigure::Byte;
    ScopedHook const line(CFigure::pLine_Ptr,
                          [](CFPoint from, CFPoint to, Byte r, Byte g, Byte b, Byte a, float width) {
                              gReceived = {from.x, from.y, to.x, to.y, float(r), float(g), float(b), float(a), width};
                          });
    // The 99s are the z values and must not turn up among the received numbers.
    CFigure::Line(tagVector3(1, 2, 99), tagVector3(3, 4, 99), 5, 6, 7, 255, 9);
    EXPECT_EQ(gReceived, (std::vector<float>{1, 2, 3, 4, 5, 6, 7, 255, 9}));
}

}  // namespace
