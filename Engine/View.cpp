/*
 * Holds the one frame size that the engine shares through `view()`.
 */
#include "Engine/View.h"

namespace engine {

View& view() {
    static constinit View shared;
    return shared;
}

}  // namespace engine
