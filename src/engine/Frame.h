#pragma once

namespace Engine {

// Runs exactly one frame, this much real time after the last one.
void Step(double realSeconds, bool isDrawn = true);

// The app went to the background or came back: components are told, sounds stand still, the settings are
// saved (a phone ends apps in the background without a word) and nothing is drawn. Frames go on.
void SetPaused(bool paused);
bool IsPaused();

// The end of the run: every component's quitting step, then everything is destroyed and all clocks start
// anew.
void Quit();

// For state that must be fresh when the next run begins; forgotten once done.
void AtEndOfRun(void (*makeFresh)());

// The game starts anew in place: bundles, tables and player may be others by now.
void ForgetLastStart();
// The same for state that must be fresh then too.
void AtNextStart(void (*makeFresh)());

}
