/*
 * Builds the paths of the package's files and of the user's data folders. The package folder is
 * one lasting string that is kept ending in a slash, so a path is made by plain joining. The data
 * folders are created each time they are asked for.
 */
#include "Engine/Files.h"

#include <cstdlib>
#include <filesystem>
#include <set>

#include "Engine/Lasting.h"
#include "Engine/Log.h"

namespace engine {
namespace {

struct Package {
    std::string folder = "Resources/";
};

std::string& packageFolder() { return lasting<Package>().folder; }

/// The user's data folder, by the rules of the XDG base directories.
std::string dataHome() {
    // An unset, empty or relative value is passed over in favour of HOME.
    if (char const* data = std::getenv("XDG_DATA_HOME"); data && data[0] == '/') return data;
    char const* home = std::getenv("HOME");
    return std::string(home && *home ? home : ".") + "/.local/share";
}

std::string dataFolder(char const* name) {
    auto const folder = (std::filesystem::path(dataHome()) / "tumbletop" / name).string() + '/';
    std::error_code ignored;  // Whoever opens a file in it learns of the failure.
    std::filesystem::create_directories(folder, ignored);
    return folder;
}

}  // namespace

void setPackageFolder(std::string_view folder) {
    // An empty folder must become "./", since the slash added below would otherwise make it the
    // root of the file system.
    packageFolder() = folder.empty() ? "." : folder;
    if (!packageFolder().ends_with('/')) packageFolder() += '/';
}

std::string packagePath(std::string_view relative) { return packageFolder() + std::string(relative); }

std::string packageFile(std::string_view relative) {
    // Works on the text alone, without looking at the disk: "Resources//a/./b.png" becomes
    // "Resources/a/b.png".
    return std::filesystem::path(packagePath(relative)).lexically_normal();
}

void warnOfFile(std::string const& file) {
    struct Told : std::set<std::string> {};
    if (lasting<Told>().insert(file).second) log(kLogWarning, kLogTag, "missing or damaged: " + file);
}

std::string writablePath() { return dataFolder("files"); }

std::string sdcardPath() { return dataFolder("sdcard"); }

}  // namespace engine
