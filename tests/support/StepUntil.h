#pragma once

#include "engine/Frame.h"

#include <chrono>
#include <functional>
#include <stdexcept>
#include <thread>

// Runs frames until something has come about that depends on another thread, such as the answer of a practice
// server. The game's time passes faster than the real one, but not so fast that its time-outs strike first.
inline void StepUntil(const std::function<bool()>& hasHappened) {
    using namespace std::chrono_literals;
    constexpr int mostFrames = 30'000; // a minute or more, and longer on a busy machine
    for (int frames = 0; !hasHappened(); ++frames) {
        if (frames == mostFrames)
            throw std::runtime_error("What the test waits for does not happen");
        Engine::Step(1.0 / 60);
        std::this_thread::sleep_for(2ms);
    }
}
