#pragma once

#include <string>

/// A new, empty folder that goes away with all its content when this object does.
class TempFolder {
public:
    TempFolder();
    ~TempFolder();
    TempFolder(TempFolder const&) = delete;
    TempFolder& operator=(TempFolder const&) = delete;

    /// The folder, ending in its separator, or the file `name` in it.
    std::string Path(std::string const& name = "") const { return m_path + name; }

private:
    std::string m_path;
};

/// All bytes of a file; none when it can't be read.
std::string ReadFile(std::string const& path);
void WriteFile(std::string const& path, std::string const& bytes);
