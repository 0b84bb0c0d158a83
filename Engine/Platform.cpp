/*
 * Ends the process at once, and reads the language from the environment.
 */
#include "Engine/Platform.h"

#include <cstdio>
#include <cstdlib>
#include <string_view>

namespace engine {

void endProcess() {
    // `_Exit` runs no destructors or exit handlers and need not write out buffers.
    std::fflush(nullptr);
    std::_Exit(EXIT_SUCCESS);
}

bool isDeviceKorean() {
    for (char const* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        char const* value = std::getenv(variable);
        if (!value || !*value) continue;
        std::string_view const locale = value;  // language[_territory][.codeset][@modifier]
        // The first variable that isn't empty decides: `ko_KR.UTF-8` gives `ko`.
        return locale.substr(0, locale.find_first_of("_.@")) == "ko";
    }
    return false;
}

}  // namespace engine
