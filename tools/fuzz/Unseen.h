#pragma once

#include "engine/base/Log.h"

#include <cstdlib>

// For a fuzzer that runs the client: no display, no loudspeaker, and a log of errors alone.
inline void RunUnseen() {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("ALSOFT_DRIVERS", "null", 1);
    Engine::Log::SetConsoleLevel(Engine::Log::Level::Error);
}

// The same, for one client that all inputs meet. The fuzzer leaves by exit, with that still running.
template <class Client>
Client& StartUnseen() {
    RunUnseen();
    auto* const client = new Client;
    std::atexit([] { std::_Exit(0); });
    return *client;
}
