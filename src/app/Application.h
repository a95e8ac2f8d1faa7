#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>

namespace App {

// One run of the client, from opening the window to closing it.
class Application {
public:
    struct Options {
        std::string ContentHost;  // in place of the one that the app was built with
        std::string DataFolder;   // for settings, bundles and log, in place of the system's
        int64_t SecondsAhead = 0; // as on a phone whose clock is set wrong
        bool Battle = false;      // from the lobby straight on into a battle
        bool Verbose = false;     // the console shows all of the log

        // Throws an Error that names what it cannot take.
        static Options Parse(std::span<const char* const> arguments);
    };

    // Throws an Error that says what is missing.
    explicit Application(const Options& options);
    ~Application();
    Application(const Application&) = delete;
    Application& operator=(const Application&) = delete;

    // Until the player or the game quits, or until `goesOn`, asked after every frame, says no.
    void Run(const std::function<bool()>& goesOn = {});

private:
    std::shared_ptr<const void> _dataFolder; // two clients would overwrite each other's account
};

}
