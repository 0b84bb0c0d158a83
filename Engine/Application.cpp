#include "Engine/Application.h"

#include <vector>

#include "Engine/Lasting.h"

namespace engine {
namespace {

/// All that have run and still live; the last is the current one.
std::vector<Application*>& applications() { return lasting<std::vector<Application*>>(); }

}  // namespace

Application::~Application() { std::erase(applications(), this); }

bool Application::run() {
    applications().push_back(this);
    return launched();
}

Application* Application::current() { return applications().empty() ? nullptr : applications().back(); }

}  // namespace engine
