/*
 * Formats the caller's file, line and text into a single debug entry of the platform log.
 */
#include "Library/Socket/SocketLog.h"

#include "Engine/Log.h"
#include "Library/Base/Texts/ToString.h"

int LogSocketCall(char const* text, std::source_location place) {
    engine::log(engine::kLogDebug, "ASSERT FAILED",
                ToString::Format("(%s:%d): %s", place.file_name(), static_cast<int>(place.line()), text));
    return 0;
}
