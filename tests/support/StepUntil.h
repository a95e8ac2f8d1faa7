#pragma once

#include "engine/Frame.h"

#include <chrono>
#include <functional>
#include <stdexcept>
#include <thread>

// Runs frames until something has come about that depends on another thread, such as the answer of a practice
// server. The game's time passes faster than the real one, but not so fast that its time-outs strike first.
inline void StepUntil(const std::function<bool()>& hasHappened) {
    using namespace std::chrono;
    const auto end = steady_clock::now() + 60s;
    while (!hasHappened()) {
        if (steady_clock::now() > end)
            throw std::runtime_error("What the test waits for does not happen");
        Engine::Step(1.0 / 60);
        std::this_thread::sleep_for(2ms);
    }
}
