/*
 * Averages over at least half a second before writing a new text, so that it stays readable: 30
 * frames in 0.5 seconds show as 60.0 fps.
 */
#include "Engine/Statistics.h"

#include <cstdio>

namespace engine {

Statistics::Statistics() : Label("", {.fontSize = 18}) {
    setAnchor({});
    setPosition({4, 2});
}

void Statistics::countFrame(float seconds) {
    constexpr float kRefreshSeconds = 0.5f;
    ++m_frames;
    m_seconds += seconds;
    if (m_seconds < kRefreshSeconds) return;
    char text[96];
    std::snprintf(text, sizeof text, "%.1f fps, %.1f MB", m_frames / m_seconds, Texture::bytesHeld() / 1e6);
    setText(text);
    m_frames = 0;
    m_seconds = 0;
}

}  // namespace engine
