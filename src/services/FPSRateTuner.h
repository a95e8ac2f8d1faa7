#pragma once

// How often the app draws: fast while something moves, slower while a screen stands still, and hardly at all
// while the player is away.
class FPSRateTuner {
public:
    static constexpr int Low = 30;
    static constexpr int High = 60;
    static constexpr int EnergySaveFPS = 5;

    // Begins low; from then on every change of the active scene asks for high.
    static void Init();

    // While saving, these two only choose the rate to come back to.
    static void ToHigh();
    static void ToLow();

    // Into and out of saving. Either does nothing when it is so already.
    static void ToPause();
    static void ToResume();

    static int FPS(); // 0 until a rate has been asked for
    static void SetFPS(int rate);
};
