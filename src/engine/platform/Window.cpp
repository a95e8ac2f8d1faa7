#include "engine/platform/Window.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

#include <GLES3/gl3.h>
#include <SDL.h>
#include <dlfcn.h>
#include <link.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <csignal>
#include <cstdlib>
#include <span>
#include <string_view>
#include <utility>

namespace Engine::Platform {
namespace {

Key FromSdl(SDL_Keycode code) {
    const auto inRow = [code](SDL_Keycode first, SDL_Keycode last, Key key) {
        return code >= first && code <= last ? Key(int(key) + code - first) : Key::Unknown;
    };
    for (const Key key : {inRow(SDLK_a, SDLK_z, Key::A), inRow(SDLK_0, SDLK_9, Key::Number0),
                          inRow(SDLK_F1, SDLK_F12, Key::F1)})
        if (key != Key::Unknown)
            return key;
    constexpr std::pair<SDL_Keycode, Key> others[] = {
        {SDLK_ESCAPE, Key::Escape},  {SDLK_AC_BACK, Key::Escape}, {SDLK_RETURN, Key::Enter},
        {SDLK_KP_ENTER, Key::Enter}, {SDLK_TAB, Key::Tab},        {SDLK_BACKSPACE, Key::Backspace},
        {SDLK_DELETE, Key::Delete},  {SDLK_LEFT, Key::Left},      {SDLK_RIGHT, Key::Right},
        {SDLK_UP, Key::Up},          {SDLK_DOWN, Key::Down},      {SDLK_HOME, Key::Home},
        {SDLK_END, Key::End},        {SDLK_PAGEUP, Key::PageUp},  {SDLK_PAGEDOWN, Key::PageDown},
        {SDLK_SPACE, Key::Space},
    };
    for (const auto& [sdl, key] : others)
        if (sdl == code)
            return key;
    return Key::Unknown;
}

bool WantsOffscreen(const Window::Settings& settings) {
    const char* driver = std::getenv("SDL_VIDEODRIVER");
    return settings.Offscreen || (driver != nullptr && std::string_view(driver) == "offscreen");
}

void StartVideo(bool offscreen) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, offscreen ? "offscreen" : nullptr);
    if (offscreen) // nobody may be asking for events: Ctrl+C ends the program
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    else if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN)
        std::signal(SIGHUP,
                    SIG_IGN); // under nohup; else closing the terminal ends it like closing the window
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // a finger must not count twice
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
    std::string cause = "no display answers";
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        cause = SDL_GetError();
    } else {
        // Where no display answers, the library turns to a driver that shows nothing, and calls that success.
        const std::string_view driver = SDL_GetCurrentVideoDriver();
        if (offscreen || (driver != "offscreen" && driver != "dummy"))
            return;
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    const bool hasDisplay = std::getenv("DISPLAY") != nullptr || std::getenv("WAYLAND_DISPLAY") != nullptr;
    throw Error("No window can be opened: " + cause +
                (hasDisplay || offscreen
                     ? ""
                     : ". No display is set up here (DISPLAY and WAYLAND_DISPLAY are empty); "
                       "SDL_VIDEODRIVER=offscreen draws without one"));
}

// As large as wanted or, in the same proportions, as large as the display has room for.
glm::ivec2 FittedToDisplay(glm::ivec2 wanted) {
    constexpr int titleBarAndRim = 56; // known only once the window is there
    SDL_Rect usable{};
    if (SDL_GetDisplayUsableBounds(0, &usable) != 0)
        return wanted;
    return Window::Fitted(wanted, {usable.w, usable.h - titleBarAndRim});
}

// Closing the last window unloads the graphics driver under the threads and buffers that it leaves behind. It
// stays loaded instead, which also makes the next window open at once.
void KeepDriverLoaded() {
    const auto keep = [](dl_phdr_info* library, size_t, void*) {
        const std::string_view name = library->dlpi_name;
        if (name.contains("/dri/") || name.contains("/libEGL"))
            dlopen(library->dlpi_name, RTLD_LAZY | RTLD_NOLOAD | RTLD_NODELETE);
        return 0;
    };
    dl_iterate_phdr(keep, nullptr);
}

}

struct Window::State {
    SDL_Window* Handle = nullptr;
    SDL_GLContext Context = nullptr;
    int ContextNumber = 1;
    bool IsOffscreen = false;
    bool HasVerticalSync = true;
    GLsync LastPicture = nullptr;      // passed once it is drawn
    std::vector<SDL_FingerID> Fingers; // their places are their numbers; 0 is a free place
    std::vector<InputEvent> Events;

    void Read(const SDL_Event& event);
    void ReadFinger(const SDL_TouchFingerEvent& finger, InputEvent::Kind kind);
    void Pause();
    void AwaitPictureBeforeLast();
    glm::vec2 ToPixels(float x, float y) const;
    glm::ivec2 Size() const;
    glm::ivec2 SizeFor(glm::ivec2 wanted) const { return IsOffscreen ? wanted : FittedToDisplay(wanted); }
    bool Open(const Settings& settings);
};

// Leaves nothing open when it fails; SDL_GetError tells the cause.
bool Window::State::Open(const Settings& settings) {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    for (const SDL_GLattr channel : {SDL_GL_RED_SIZE, SDL_GL_GREEN_SIZE, SDL_GL_BLUE_SIZE})
        SDL_GL_SetAttribute(channel, 8);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_RESIZABLE;
    const glm::ivec2 size = SizeFor({settings.Width, settings.Height});
    Handle = SDL_CreateWindow(settings.Title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x,
                              size.y, flags);
    Context = Handle != nullptr ? SDL_GL_CreateContext(Handle) : nullptr;
    if (Context != nullptr)
        return true;
    if (Handle != nullptr)
        SDL_DestroyWindow(Handle);
    return false;
}

Window::Window(const Settings& settings) : _state(std::make_unique<State>()) {
    State& s = *_state;
    s.IsOffscreen = WantsOffscreen(settings);

    // An X display with 16 or 30 bits of colour shows garbage through EGL, and another may have no GLX.
    std::string cause;
    for (const char* throughEgl : {"0", "1"}) {
        SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, throughEgl);
        StartVideo(s.IsOffscreen);
        if (s.Open(settings))
            break;
        cause += std::string(cause.empty() ? "" : "; ") + SDL_GetError();
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    if (s.Context == nullptr)
        throw Error("This device offers no OpenGL ES 3 drawing: " + cause);
    KeepDriverLoaded();
    SDL_GL_SetSwapInterval(1);
    SDL_StopTextInput(); // until a text field asks for it
}

Window::~Window() {
    SDL_GL_DeleteContext(_state->Context);
    SDL_DestroyWindow(_state->Handle);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::IsOffscreen() const {
    return _state->IsOffscreen;
}
int Window::ContextNumber() const {
    return _state->ContextNumber;
}

void Window::RenewContext() {
    State& s = *_state;
    SDL_GL_DeleteContext(s.Context);
    s.LastPicture = nullptr;
    s.Context = SDL_GL_CreateContext(s.Handle);
    if (s.Context == nullptr)
        throw Error(std::string("The drawing context was lost and cannot be made anew: ") + SDL_GetError());
    SDL_GL_SetSwapInterval(s.HasVerticalSync ? 1 : 0);
    ++s.ContextNumber;
}

glm::ivec2 Window::State::Size() const {
    glm::ivec2 size{0, 0};
    SDL_GL_GetDrawableSize(Handle, &size.x, &size.y);
    return size;
}

glm::ivec2 Window::Size() const {
    return _state->Size();
}

glm::ivec2 Window::Fitted(glm::ivec2 wanted, glm::ivec2 room) {
    if (room.x <= 0 || room.y <= 0)
        return wanted;
    const double scale = std::min({1.0, double(room.x) / wanted.x, double(room.y) / wanted.y});
    return {std::lround(wanted.x * scale), std::lround(wanted.y * scale)};
}

void Window::Resize(int width, int height) {
    const glm::ivec2 size = _state->SizeFor({std::max(width, 1), std::max(height, 1)});
    SDL_SetWindowSize(_state->Handle, size.x, size.y);
}

void Window::SetFullScreen(bool on) {
    if (SDL_SetWindowFullscreen(_state->Handle, on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0u) != 0)
        Log::Warning("Full screen: {}", SDL_GetError());
}

void Window::Swap() {
    SDL_GL_SwapWindow(_state->Handle);
    if (SDL_GL_GetCurrentContext() == _state->Context)
        return _state->AwaitPictureBeforeLast();
    Log::Warning("The drawing context was lost; making a new one");
    RenewContext();
}

// A display takes one picture after the other. Without it they would pile up while the processor is busy:
// hundreds of megabytes in a battle.
void Window::State::AwaitPictureBeforeLast() {
    if (!IsOffscreen && HasVerticalSync)
        return;
    constexpr GLuint64 longestNanoseconds = 10'000'000'000;
    const GLsync before = std::exchange(LastPicture, glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0));
    if (before == nullptr)
        return;
    glClientWaitSync(before, GL_SYNC_FLUSH_COMMANDS_BIT, longestNanoseconds);
    glDeleteSync(before);
}

void Window::SetVerticalSync(bool on) {
    _state->HasVerticalSync = on;
    SDL_GL_SetSwapInterval(on ? 1 : 0);
}

void Window::SetScreenMaySleep(bool may) {
    may ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
}

// Positions come in window units, from the upper left.
glm::vec2 Window::State::ToPixels(float x, float y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(Handle, &width, &height);
    const glm::vec2 pixels(Size());
    return {x / float(std::max(width, 1)) * pixels.x, (1 - y / float(std::max(height, 1))) * pixels.y};
}

void Window::State::ReadFinger(const SDL_TouchFingerEvent& finger, InputEvent::Kind kind) {
    // The system's numbers only grow; ours are those of the fingers on the glass.
    auto place = std::ranges::find(Fingers, finger.fingerId + 1);
    if (place == Fingers.end()) {
        if (kind != InputEvent::Kind::PointerDown)
            return;
        place = std::ranges::find(Fingers, 0);
        if (place == Fingers.end())
            place = Fingers.insert(place, 0);
        *place = finger.fingerId + 1;
    }
    const glm::vec2 pixels(Size());
    Events.push_back({.What = kind,
                      .Pointer = int(place - Fingers.begin()),
                      .Point = {finger.x * pixels.x, (1 - finger.y) * pixels.y},
                      .Pressure = finger.pressure});
    if (kind == InputEvent::Kind::PointerUp)
        *place = 0;
}

// The system takes the fingers away without saying so.
void Window::State::Pause() {
    for (size_t i = 0; i < Fingers.size(); ++i)
        if (Fingers[i] != 0)
            Events.push_back({.What = InputEvent::Kind::PointerCancelled, .Pointer = int(i)});
    Fingers.clear();
    Events.push_back({.What = InputEvent::Kind::Paused});
}

void Window::State::Read(const SDL_Event& event) {
    using Kind = InputEvent::Kind;
    switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: {
        const int button = event.button.button == SDL_BUTTON_LEFT    ? 0
                           : event.button.button == SDL_BUTTON_RIGHT ? 1
                                                                     : 2;
        Events.push_back({.What = event.type == SDL_MOUSEBUTTONDOWN ? Kind::PointerDown : Kind::PointerUp,
                          .Button = button,
                          .IsMouse = true,
                          .Point = ToPixels(float(event.button.x), float(event.button.y))});
        break;
    }
    case SDL_MOUSEMOTION:
        Events.push_back({.What = Kind::PointerMove,
                          .Pointer = event.motion.state != 0 ? 0 : -1,
                          .IsMouse = true,
                          .Point = ToPixels(float(event.motion.x), float(event.motion.y))});
        break;
    case SDL_MOUSEWHEEL:
        Events.push_back({.What = Kind::Wheel,
                          .Point = ToPixels(float(event.wheel.mouseX), float(event.wheel.mouseY)),
                          .Scroll = {event.wheel.preciseX, event.wheel.preciseY}});
        break;
    case SDL_FINGERDOWN:
        ReadFinger(event.tfinger, Kind::PointerDown);
        break;
    case SDL_FINGERMOTION:
        ReadFinger(event.tfinger, Kind::PointerMove);
        break;
    case SDL_FINGERUP:
        ReadFinger(event.tfinger, Kind::PointerUp);
        break;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        Events.push_back({.What = event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp,
                          .KeyCode = FromSdl(event.key.keysym.sym),
                          .Repeated = event.key.repeat != 0,
                          .Control = (event.key.keysym.mod & (KMOD_CTRL | KMOD_GUI)) != 0,
                          .Shift = (event.key.keysym.mod & KMOD_SHIFT) != 0});
        break;
    case SDL_TEXTINPUT:
        Events.push_back({.What = Kind::Text, .Written = event.text.text});
        break;
    case SDL_TEXTEDITING:
        Events.push_back({.What = Kind::Composition, .Written = event.edit.text});
        break;
    case SDL_WINDOWEVENT:
        // A window that was covered needs a new picture as much as one of a new size.
        if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED ||
            event.window.event == SDL_WINDOWEVENT_EXPOSED)
            Events.push_back({.What = Kind::Resized});
        else if (event.window.event == SDL_WINDOWEVENT_MINIMIZED)
            Pause();
        else if (event.window.event == SDL_WINDOWEVENT_RESTORED)
            Events.push_back({.What = Kind::Resumed});
        break;
    case SDL_APP_WILLENTERBACKGROUND:
        Pause();
        break;
    case SDL_APP_DIDENTERFOREGROUND:
        Events.push_back({.What = Kind::Resumed});
        break;
    case SDL_QUIT:
        Events.push_back({.What = Kind::Quit});
        break;
    default:
        break;
    }
}

std::vector<InputEvent> Window::TakeEvents() {
    SDL_Event event;
    while (SDL_PollEvent(&event) != 0) {
        const size_t before = _state->Events.size();
        _state->Read(event);
        const double age = (SDL_GetTicks() - event.common.timestamp) / 1000.0;
        for (InputEvent& read : std::span(_state->Events).subspan(before))
            read.MadeAt = -age;
    }
    return std::exchange(_state->Events, {});
}

void Window::StartTextInput() {
    SDL_StartTextInput();
}
void Window::StopTextInput() {
    SDL_StopTextInput();
}
float Window::KeyboardHeight() const {
    return 0; // a desktop's keyboard lies in front of the screen
}

void ShowWithoutTerminal(const std::string& text) {
    if (!WantsOffscreen({}) && ::isatty(STDERR_FILENO) == 0)
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Flingwild", text.c_str(), nullptr);
}

}
