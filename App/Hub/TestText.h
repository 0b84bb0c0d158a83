#pragma once

/// The text hook of the default test scene: that of `EngineFigure` draws nothing. A player sees only what begins with
/// "Score = " or "Time = ", without its details, in white with a dark edge, in the middle of the window's upper edge.
/// With TESTTYPE_DEBUG all texts are seen, where they are written.
namespace testtext {

/// Where a text counts from is nothing that the hook is told, so `testdrawing` says it here: from the window's upper
/// edge down, or like a figure from the lower edge up.
inline bool countsDown = false;

/// Replaces the hook of `CFigure`.
void Install();
/// Comes after each drawing: lets go of the pictures of texts that it didn't write any more.
void EndDrawing();

}  // namespace testtext
