#pragma once

#include <span>
#include <string>
#include <vector>

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/View/Records/ObjectView.h"

class CMotionMgr;
class CRandom;

/// What the test drawings of all games share. They draw through `CFigure`, whose coordinates are those of the screen.
namespace testdrawing {

namespace colors {

inline constexpr tagViewColor kBlack{0, 0, 0, 255};
inline constexpr tagViewColor kGrey{128, 128, 128, 255};
inline constexpr tagViewColor kWhite{255, 255, 255, 255};
inline constexpr tagViewColor kRed{255, 0, 0, 255};
inline constexpr tagViewColor kOrange{255, 128, 0, 255};
inline constexpr tagViewColor kYellow{255, 255, 0, 255};
inline constexpr tagViewColor kGreen{0, 255, 0, 255};
inline constexpr tagViewColor kCyan{0, 255, 255, 255};
inline constexpr tagViewColor kBlue{0, 0, 255, 255};
inline constexpr tagViewColor kMagenta{255, 0, 255, 255};

}  // namespace colors

constexpr tagViewColor WithAlpha(tagViewColor color, std::uint8_t alpha) {
    color.alpha = alpha;
    return color;
}

/// A part without alpha isn't drawn.
struct BoxLook {
    tagViewColor fill = {};
    tagViewColor line = {};
    float width = 1;  ///< Of the line, in pixels.
};

/// That of a type, as in `ToView::TypeToColor`.
tagViewColor ColorOfType(int type, std::uint8_t alpha = 255);
/// Keeps the alpha.
tagViewColor Inverse(tagViewColor color);

/// The screen rectangle of one in design units. Convert whole rectangles: on the screen y runs upward, so a corner that
/// is converted alone lands one height too high.
CFRect OnScreen(CFRect design);

// Figures in coordinates of the screen. A quad has the corners of `CFigure::Vertex`.

void Point(CFPoint at, tagViewColor color, float size);
void Point(tagVector3 const& at, tagViewColor color, float size);
void Fill(CFRect area, tagViewColor color);
void Fill(tagVector3* quad, tagViewColor color);
void Outline(CFRect area, tagViewColor color, float width);
void Outline(tagVector3* quad, tagViewColor color, float width);

/// Draws a rectangle in design units, and answers where it lies on the screen:
///
///     testdrawing::Box(hole.GetTargetStartArea(), {.fill = {255, 255, 100, 100}});
///     testdrawing::Box(cell, {.fill = ColorOfType(cell.Type()), .line = {0, 0, 0, 255}, .width = 2});
CFRect Box(CFRect design, BoxLook const& look);
/// The area of a record. One that isn't visible is not drawn, and answers an empty rectangle.
CFRect Box(tagObjectView const& record, BoxLook const& look);

/// Draws a circle in the middle of a rectangle in design units, as wide as that, and answers where the rectangle lies.
CFRect Disc(CFRect design, BoxLook const& look);
/// Draws a quad by its corners in design units, in the order of `CFigure::Vertex`. Answers its first corner.
CFPoint Quad(std::span<tagVector3 const, 4> corners, tagViewColor fill);

/// Writes on a figure, in coordinates of the screen.
void Label(std::string const& text, CFPoint at, tagViewColor color = colors::kWhite, float scale = 1);
/// Writes what stands on no figure: `at` counts from the window's top-left corner, y downward.
void Write(std::string const& text, CFPoint at, tagViewColor color = colors::kWhite, float scale = 1);
/// Writes place and id of those in a manager's travel order where they stood.
void TravelOrder(CMotionMgr const& shapes);

/// The first state line of most games. Of all texts a player sees only this, see TestText.h.
std::string ScoreLine(int score, int miss, int missLimit);
/// State lines with the weights of a choice.
std::vector<std::string> WeightLines(CRandom const& choice);
/// How far apart the first lines of two such columns lie, one right after the other.
constexpr float LinesHeight(int count, float scale = 1) { return 20 * scale * count; }
/// Writes lines one below the other, the first at `at`.
void StateLines(std::span<std::string const> lines, tagViewColor color, CFPoint at = {10, 10}, float scale = 1);

}  // namespace testdrawing
