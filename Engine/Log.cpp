/*
 * Prints log entries and copies them to the living recorders. A recorder's constructor lists its
 * own vector in `records()` and its destructor takes it out; one mutex guards both that list and
 * the vectors.
 */
#include "Engine/Log.h"

#include <cstdio>
#include <cstdlib>
#include <mutex>

#include "Engine/Lasting.h"

namespace engine {
namespace {

// Initialised at compile time, so static constructors can already log.
constinit std::mutex recordsMutex;

/// The entries of each living `LogRecorder`.
using Records = std::vector<std::vector<LogEntry>*>;

Records& records() { return lasting<Records>(); }

}  // namespace

void log(int priority, std::string_view tag, std::string_view text) {
    LogEntry const entry{priority, std::string(tag), std::string(text)};
    // The variable's presence counts, whatever its value.
    if (priority > kLogDebug || std::getenv("TUMBLETOP_DEBUG_LOG")) {
        std::fprintf(stderr, "%s: %s\n", entry.tag.c_str(), entry.text.c_str());
    }
    std::lock_guard const lock(recordsMutex);
    for (auto* record : records()) record->push_back(entry);
}

LogRecorder::LogRecorder() {
    std::lock_guard const lock(recordsMutex);
    records().push_back(&m_entries);
}

LogRecorder::~LogRecorder() {
    std::lock_guard const lock(recordsMutex);
    std::erase(records(), &m_entries);
}

std::vector<LogEntry> LogRecorder::entries() const {
    std::lock_guard const lock(recordsMutex);
    return m_entries;
}

// Reads the copy that `entries` returns. Holding the lock here as well would lock a non-recursive
// mutex twice.
std::vector<std::string> LogRecorder::texts() const {
    std::vector<std::string> texts;
    for (auto const& entry : entries()) texts.push_back(entry.text);
    return texts;
}

void LogRecorder::clear() {
    std::lock_guard const lock(recordsMutex);
    m_entries.clear();
}

}  // namespace engine
