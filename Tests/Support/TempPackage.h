#pragma once

#include <initializer_list>
#include <string>

#include "Tests/Support/TempFolder.h"

/// A new, empty folder that is the engine's package for as long as it lives.
class TempPackage : public TempFolder {
public:
    TempPackage();
    ~TempPackage();

private:
    std::string m_packageBefore;
};

struct SheetFrame {
    std::string name;
    int x, y, width, height;
};

/// Writes the property list of a sheet whose picture, `texture`, lies beside it.
void WriteSheet(std::string const& path, std::string const& texture, std::initializer_list<SheetFrame> frames);
