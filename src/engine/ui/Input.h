#pragma once

#include "engine/platform/InputEvent.h"

#include <optional>
#include <vector>

// What the player does, read once a frame: all who ask in one frame get the same answer. Points count pixels
// from the lower left of the screen.
namespace Engine::Input {

using Platform::Key;

// A finger on the screen, or the mouse with its left button held.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Cancelled };

    int Pointer = 0; // 0 is the first finger and the mouse
    Phase Now = Phase::Began;
    glm::vec2 Point{0, 0};
    glm::vec2 Moved{0, 0}; // since the last frame
    float Pressure = 1;
    bool WasSeenMoving = false; // in a frame before this one

    bool IsDown() const { return Now != Phase::Ended && Now != Phase::Cancelled; }
};
float MaximumPressure();             // 1 on a screen that cannot tell
bool HasPressure();                  // whether the screen can tell a firm press from a light one
void SetMaximumPressure(float most); // by a platform whose screen can; 1 is a usual touch

const std::vector<Touch>& Touches();
// Off: only one touch at a time is reported, all others are as if they never were.
void SetMultiTouch(bool on);

// The primary pointer: the first touch, or the left mouse button. In the frame of the release it is no longer
// held.
bool PointerWentDown();
bool IsPointerHeld();
bool PointerWentUp();
glm::vec2 PointerPoint(); // where it is, or was last seen
// Where it was so long before the last that was heard of it, at most a second. A slow phone has drawn no
// frame there. None where nobody can tell: a window only says when it has read what a mouse did, and some do
// so with fingers.
std::optional<glm::vec2> PointerPointBefore(double seconds);
// What this frame adds to the time for which a finger has been held: no more than a tap lasts, since in a
// long frame it may be gone before the end.
float HeldSeconds();
// The second touch, or the right mouse button.
bool SecondPointerWentDown();

bool KeyWentDown(Key key);
// The phone's back key, or Escape. Whoever acts on it takes it, so that one press does not close two things.
bool BackWentDown();
void TakeBack();

// For the frame loop, the window and tests.
void Post(Platform::InputEvent event);
// Moves on by one frame. However much happens between two of them, each touch begins in one frame, where it
// came down, and ends in a later one; between them lies one in which it has moved, if it has. What is too
// early for that waits for the next.
void BeginFrame();
const std::vector<Platform::InputEvent>& Events(); // of this frame, in order
void Reset();

}
