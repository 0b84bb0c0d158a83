#pragma once

namespace engine {

/// Base of the program's one application object, which is made on the heap and lives as long as the process.
class Application {
public:
    Application() = default;
    Application(Application const&) = delete;
    Application& operator=(Application const&) = delete;
    virtual ~Application();

    /// Makes this the application that hears of background and foreground, and returns what `launched` answers.
    bool run();
    /// The one that runs, or null.
    static Application* current();

    virtual bool launched() = 0;
    virtual void enteredBackground() = 0;
    virtual void enteringForeground() = 0;
};

}  // namespace engine
