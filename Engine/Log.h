#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum LogPriority { kLogDebug = 3, kLogInfo = 4, kLogWarning = 5, kLogError = 6 };

/// The tag of the engine's own entries.
inline constexpr std::string_view kLogTag = "engine";

/// The platform log. The text is finished: it is never used as a format. Any thread may call this.
///
/// Entries go to standard error. Those of debug priority do so only while the environment has TUMBLETOP_DEBUG_LOG,
/// since the library prints most of them to the console as well.
void log(int priority, std::string_view tag, std::string_view text);

struct LogEntry {
    int priority = 0;
    std::string tag;
    std::string text;

    bool operator==(LogEntry const&) const = default;
};

/// Collects every entry that is logged while it lives. For tests.
class LogRecorder {
public:
    LogRecorder();
    ~LogRecorder();
    LogRecorder(LogRecorder const&) = delete;
    LogRecorder& operator=(LogRecorder const&) = delete;

    std::vector<LogEntry> entries() const;
    std::vector<std::string> texts() const;
    void clear();

private:
    std::vector<LogEntry> m_entries;
};

}  // namespace engine
