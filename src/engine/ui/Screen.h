#pragma once

#include "engine/platform/Window.h"

#include <string>

// What the player looks at: the size of the screen and, once it is open, a window with everything drawn in
// it. Nothing else in the program needs the window: without one, all runs on and nobody sees it.
namespace Engine {

class Renderer;
struct Colour;

namespace Screen {

// In pixels. Until a window is open it is the reference size, 720 x 1280.
glm::vec2 Size();
void SetSize(glm::vec2 size);
// How many pixels a notch and a home bar cover. A platform that has them says so; see SafeArea.
struct Insets {
    float Top = 0;
    float Bottom = 0;
};
Insets SafeAreaInsets();
void SetSafeArea(Insets insets);

// Throws an Error that names the cause: no display, no drawing context.
void Open(const Platform::Window::Settings& settings = {});
void Close();
// None while it is closed.
Platform::Window* GetWindow();
Renderer* GetRenderer();

// Behind everything, where no camera draws.
void SetBackground(const Colour& colour);
// Both are on at first, and hold for a window that is opened later too.
bool HasVerticalSync();
void SetVerticalSync(bool on);
bool MaySleep(); // when nobody touches it for a while
void SetMaySleep(bool may);
// 0 to 2, the best at first. At 0 the edges of the world are not smoothed.
int QualityLevel();
void SetQualityLevel(int level);
// The world is drawn with this part of the screen's width and height, and stretched. Overlays stay sharp, and
// so does a small screen: the world never gets fewer pixels than the reference size has.
void SetResolutionRatio(float ratio);
glm::ivec2 WorldResolution();
// The player closed the window, or the system asks the app to end.
bool WantsToClose();
// As it looks now, as a PNG file. Opens an unseen window when there is none.
void SavePicture(const std::string& path);

// For the frame loop.
void TakeEvents();
void LayOut();
// Leaves the last picture standing when nothing in it has changed.
void Draw();

}
}
