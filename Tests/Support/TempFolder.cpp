/*
 * Makes a uniquely named folder and removes it again, and reads and writes whole files as bytes.
 */
#include "Tests/Support/TempFolder.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>

TempFolder::TempFolder() : m_path(std::filesystem::temp_directory_path() / "tumbletop-XXXXXX") {
    // mkdtemp replaces the X's in place and needs them at the very end, so the separator is added
    // afterwards.
    if (!mkdtemp(m_path.data())) throw std::runtime_error("can't make " + m_path);
    m_path += '/';
}

TempFolder::~TempFolder() {
    // Takes the error, so that a failed removal doesn't throw from the destructor.
    std::error_code ignored;
    std::filesystem::remove_all(m_path, ignored);
}

std::string ReadFile(std::string const& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

void WriteFile(std::string const& path, std::string const& bytes) {
    if (!(std::ofstream(path, std::ios::binary) << bytes)) throw std::runtime_error("can't write " + path);
}
