#pragma once

#include <functional>

struct SDL_Renderer;

/// Called before each picture that a window gets; null while nobody looks.
extern std::function<void(SDL_Renderer*)>* gOnPresent;
