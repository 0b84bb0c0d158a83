#pragma once

#include <string>
#include <string_view>

/// Where things lie. Every path given here names a real file or folder, fit for plain stdio.
namespace engine {

/// The folder of the pictures, sheets and sounds. Until this is called it is `Resources/` in the working directory.
void setPackageFolder(std::string_view folder);

/// The file that a path within the package names. A leading slash counts from the package's root too.
std::string packagePath(std::string_view relative);
/// The same in one spelling, however many slashes the path has: a key for caches.
std::string packageFile(std::string_view relative);
/// Logs that this file is missing or damaged, the first time that it is told.
void warnOfFile(std::string const& file);

/// The application's own folder, under the user's data folder. Made when missing; ends in its separator.
std::string writablePath();

/// The folder that stands for a phone's "/sdcard/". Made when missing; ends in its separator.
std::string sdcardPath();

}  // namespace engine
