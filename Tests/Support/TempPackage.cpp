/*
 * Makes a temporary folder the engine's package, and writes sheets as nested property list
 * entries.
 */
#include "Tests/Support/TempPackage.h"

#include "Engine/Files.h"

namespace {

// The value goes in unescaped, so that finished entries can be nested in a dict. Names must
// therefore contain no markup characters.
std::string Entry(std::string const& key, std::string const& type, std::string const& value) {
    return "<key>" + key + "</key><" + type + '>' + value + "</" + type + '>';
}

std::string Entry(std::string const& key, int value) { return Entry(key, "integer", std::to_string(value)); }

}  // namespace

// The base class has made the folder by now, and the old package path is noted before it is
// replaced.
TempPackage::TempPackage() : m_packageBefore(engine::packagePath("")) { engine::setPackageFolder(Path()); }

// Runs before the base class deletes the folder, so the engine never points at a deleted one.
TempPackage::~TempPackage() { engine::setPackageFolder(m_packageBefore); }

void WriteSheet(std::string const& path, std::string const& texture, std::initializer_list<SheetFrame> frames) {
    std::string entries;
    for (auto const& [name, x, y, width, height] : frames) {
        entries += Entry(name, "dict", Entry("x", x) + Entry("y", y) + Entry("width", width) + Entry("height", height));
    }
    std::string const top = Entry("frames", "dict", entries) + Entry("texture", "string", texture);
    WriteFile(path, "<?xml version=\"1.0\"?><plist><dict>" + top + "</dict></plist>");
}
