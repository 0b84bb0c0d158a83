#pragma once

#include "Engine/Label.h"

namespace engine {

/// The director's display of frames a second and texture memory.
class Statistics : public Label {
public:
    Statistics();
    void countFrame(float seconds);

private:
    int m_frames = 0;
    float m_seconds = 0;
};

}  // namespace engine
