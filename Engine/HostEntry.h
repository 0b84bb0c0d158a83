#pragma once

#include "Engine/JavaVM.h"

namespace engine {

/// The engine's share of library load: keeps the virtual machine and binds the engine's own entry points to the host's
/// classes (see HostClasses.h). Renderer start and the state calls are the application's to bind.
///
/// Returns the environment of the calling thread, or null when the host doesn't fit.
JNIEnv* attachToHost(JavaVM* vm);

}  // namespace engine
