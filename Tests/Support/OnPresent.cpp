#include "Tests/Support/OnPresent.h"

#include <SDL_render.h>
#include <dlfcn.h>

std::function<void(SDL_Renderer*)>* gOnPresent = nullptr;

/// Takes the place of SDL's own, for the engine too.
extern "C" void SDL_RenderPresent(SDL_Renderer* renderer) {
    static auto* const next = reinterpret_cast<decltype(&SDL_RenderPresent)>(dlsym(RTLD_NEXT, "SDL_RenderPresent"));
    if (gOnPresent) (*gOnPresent)(renderer);
    next(renderer);
}
