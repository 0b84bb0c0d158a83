#pragma once

#include "Library/Base/Play/IPlay.h"

/// The play of every selection type without a game. It does nothing, and has nothing to save.
class CTempProcess : public tagIPlay {
public:
    bool LoadPlay(std::string const&) override { return true; }
    bool SavePlay(std::string const&) override { return true; }
    int OnUpdate(double, double, tagHyperInt*) override { return 0; }
    int OnTouch(int, CFPoint, double, double, tagHyperInt*) override { return 0; }
    int OnTouch(int, int, CFPoint, double, double, tagHyperInt*) override { return 0; }
};
