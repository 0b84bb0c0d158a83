#pragma once

#include "Tests/Support/TempPackage.h"

/// A package for as long as it lives, with "game" as the resource manager's base folder and its sheet loaded.
///
/// "game/plain.png" is a yellow picture of 30 x 10. "game/sheet.plist" has these frames:
/// - "pair.png", 80 x 40 at (0, 0): red on the left, blue on the right;
/// - "white.png", 60 x 40 at (90, 0);
/// - "green.png", 20 x 30 at (170, 4).
class SamplePackage {
public:
    SamplePackage();
    ~SamplePackage();

private:
    TempPackage m_folder;
};
