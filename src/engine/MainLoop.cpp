#include "engine/MainLoop.h"

#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/scene/Time.h"
#include "engine/ui/Screen.h"

#include <algorithm>
#include <chrono>
#include <thread>

namespace Engine::MainLoop {
namespace {

using Watch = std::chrono::steady_clock;

constexpr int UsualFrameRate = 60;
constexpr int BackgroundFrameRate = 10; // enough to keep connections alive
// After a hitch the game goes on from where it stood, instead of racing through all it missed.
constexpr double LongestFrameSeconds = 1.0 / 3;

int targetFrameRate = UsualFrameRate;
int framesToAPicture = 1;

Watch::duration FrameLength() {
    const int rate = IsPaused() ? BackgroundFrameRate : targetFrameRate;
    return rate > 0 ? Watch::duration(std::chrono::seconds(1)) / rate : Watch::duration::zero();
}

}

void Run(const std::function<bool()>& goesOn) {
    Time::SetLongestFrame(LongestFrameSeconds);
    double lastFrame = Clock::SteadySeconds(); // a phone that has slept tells how long
    Watch::time_point due = Watch::now();
    while (true) {
        const double now = Clock::SteadySeconds();
        const double seconds = now - lastFrame;
        for (int unseen = 1; unseen < framesToAPicture; ++unseen)
            Step(seconds, false);
        Step(seconds);
        lastFrame = now;
        if (Screen::WantsToClose() || Device().IsQuitRequested() || (goesOn && !goesOn()))
            return;
        // Counted from when the frame was due, so that oversleeping does not add up. Lost time stays lost.
        due = std::max(due + FrameLength(), Watch::now());
        std::this_thread::sleep_until(due);
    }
}

int TargetFrameRate() {
    return targetFrameRate;
}

void SetTargetFrameRate(int rate) {
    targetFrameRate = std::max(rate, 0);
    AtEndOfRun([] { targetFrameRate = UsualFrameRate; });
}

void SetFramesToAPicture(int frames) {
    framesToAPicture = frames;
    AtEndOfRun([] { framesToAPicture = 1; });
}

}
