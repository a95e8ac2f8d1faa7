#pragma once

#include <functional>

// The client in real time.
//
//     Screen::Open({.Title = "..."});
//     Scenes::Load("Start", SceneMode::Single);
//     MainLoop::Run();
//     Engine::Quit();
//     Screen::Close();
namespace Engine::MainLoop {

// Frame after frame, until the player closes the window or the client asks its device to quit. `goesOn` is
// asked after every frame and bounds a run that nobody watches; it may save pictures on the way.
void Run(const std::function<bool()>& goesOn = {});

// Frames a second that the loop holds to, sleeping in between; 0 is as fast as it goes. 60 at first.
int TargetFrameRate();
void SetTargetFrameRate(int rate);

// For a run that nobody watches: of so many frames only the last is drawn, and the game passes that many
// times as fast as the clock. 1 at first.
void SetFramesToAPicture(int frames);

}
