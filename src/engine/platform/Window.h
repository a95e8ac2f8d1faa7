#pragma once

#include "engine/platform/InputEvent.h"

#include <glm/vec2.hpp>

#include <memory>
#include <string>
#include <vector>

namespace Engine::Platform {

// The window (on a phone: the screen) with its drawing context, and what the player does in it.
class Window {
public:
    struct Settings {
        std::string Title = "Client";
        int Width = 720;
        int Height = 1280;
        bool Offscreen = false; // draws without any display; also chosen by SDL_VIDEODRIVER=offscreen
    };

    // Throws an Error that names the cause: no display, no drawing context.
    explicit Window(const Settings& settings);
    Window() : Window(Settings{}) {}
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    bool IsOffscreen() const;
    // A system may take the drawing context away, with everything on the graphics card. Swap then makes a new
    // one and this number changes; a renderer fills the new one by itself.
    int ContextNumber() const;
    void RenewContext();
    glm::ivec2 Size() const; // in pixels
    // Like a new window, it stays within the display's usable area.
    void Resize(int width, int height);
    static glm::ivec2 Fitted(glm::ivec2 wanted, glm::ivec2 room); // in its proportions, and never larger
    void SetFullScreen(bool on);

    // Shows what was drawn.
    void Swap();
    void SetVerticalSync(bool on);
    void SetScreenMaySleep(bool may);

    // Everything since the last call, in order.
    std::vector<InputEvent> TakeEvents();

    // The on-screen keyboard of phones; on a desktop it lets input methods work.
    void StartTextInput();
    void StopTextInput();
    // How much of the screen the keyboard covers, in pixels from below.
    float KeyboardHeight() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

// A box of the system's own, for what keeps the window from opening. Returns once it is closed. Whoever
// started the program in a terminal reads it there.
void ShowWithoutTerminal(const std::string& text);

}
