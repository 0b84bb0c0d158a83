/*
 * Keeps one process-wide virtual machine pointer; a later call replaces it.
 */
#include "Engine/JavaVM.h"

namespace engine {
namespace {

JavaVM* theVM = nullptr;

}  // namespace

void setJavaVM(JavaVM* vm) { theVM = vm; }

JavaVM* javaVM() { return theVM; }

}  // namespace engine
