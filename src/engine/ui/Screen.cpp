/*
 * Keeps one window, its renderer and the display settings in a single state, and draws cameras and
 * canvases into it. Settings can be changed with no window open; Open applies the kept ones to the
 * new window. In a frame, TakeEvents handles resizing, quitting and pausing, LayOut places the
 * canvases, and Draw makes a picture only if the count of reported changes differs from the one
 * noted after the last. Setters that alter the picture therefore report a change.
 */
#include "engine/ui/Screen.h"

#include "engine/Frame.h"
#include "engine/device/Device.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/PictureChanges.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/world/Camera.h"

#include <glm/matrix.hpp>

#include <algorithm>
#include <optional>

namespace Engine::Screen {
namespace {

constexpr int BestQuality = 2;
constexpr glm::vec2 ReferenceSize{720, 1280};

struct State {
    glm::vec2 Size = ReferenceSize;
    Insets Covered;
    Colour Background = Colour::Black;
    bool WantsToClose = false;
    // Of a window that was opened for pictures alone: nobody sees it, so frames are not drawn. It cannot
    // grow.
    std::optional<glm::vec2> PictureSize;
    bool HasVerticalSync = true;
    bool MaySleep = true;
    int QualityLevel = BestQuality;
    float ResolutionRatio = 1;
    uint64_t DrawnChanges = 0;
    // The renderer goes before its window.
    std::unique_ptr<Platform::Window> Window;
    std::unique_ptr<Renderer> Drawing;
};
State state;

// Brings two opposite corners of the screen into the overlay's own coordinates and asks its list
// whether it hides the rectangle between them. Two corners describe it only while the overlay is
// neither turned nor mirrored; any other placement counts as not hiding.
bool HidesTheScreen(Canvas& overlay) {
    const glm::mat4 toList = glm::inverse(overlay.Placement());
    const bool isUpright = toList[0].y == 0 && toList[1].x == 0 && toList[0].x > 0 && toList[1].y > 0;
    return isUpright && overlay.Refresh().Hides(Rectangle::FromCorners(toList * glm::vec4(0, 0, 0, 1),
                                                                       toList * glm::vec4(Size(), 0, 1)));
}

void DrawCanvases(const std::vector<Camera*>& cameras, const std::vector<Canvas*>& overlays) {
    Colour background = state.Background;
    std::vector<Renderer::Layer> layers;
    for (const Camera* camera : cameras) {
        // A camera that clears wipes out what earlier cameras drew, so their layers are dropped
        // and its background takes over.
        if (camera->Clears()) {
            background = camera->Background();
            layers.clear();
        }
        for (Canvas* canvas : camera->Canvases())
            layers.push_back({&canvas->Refresh(), camera->GetView(), canvas->Placement()});
    }
    for (Canvas* canvas : overlays)
        layers.push_back({&canvas->Refresh(), View::Pixels(Size()), canvas->Placement()});
    state.Drawing->DrawFlatPicture(background, layers);
}

void DrawWorld(const std::vector<Camera*>& cameras, const std::vector<Canvas*>& overlays) {
    Renderer& renderer = *state.Drawing;
    renderer.Begin(state.Background);
    const glm::ivec2 size = WorldResolution();
    // A smaller target stands in for the window while the cameras draw and is then copied to it,
    // before the overlays. At full size none is needed.
    const auto small = size == glm::ivec2(Size()) ? nullptr : renderer.TemporaryTarget(size.x, size.y, true);
    if (small != nullptr) {
        renderer.SetWindowStandIn(small);
        renderer.ClearTarget(state.Background);
    }
    for (Camera* camera : cameras)
        camera->Draw(renderer);
    if (small != nullptr) {
        renderer.SetWindowStandIn(nullptr);
        renderer.Copy(small, nullptr);
    }
    renderer.SetView(View::Pixels(Size()));
    for (Canvas* canvas : overlays)
        renderer.Draw(canvas->Refresh(), canvas->Placement());
    renderer.End();
}

void DrawPicture() {
    std::vector<Canvas*> overlays = Canvas::InDrawingOrder();
    std::erase_if(overlays, [](const Canvas* canvas) { return !canvas->IsOverlay(); });
    // Nothing is drawn that lies behind a whole screen of colour, as behind the loading window.
    const auto cover = std::find_if(overlays.rbegin(), overlays.rend(),
                                    [](Canvas* canvas) { return HidesTheScreen(*canvas); });
    const bool isCovered = cover != overlays.rend();
    // The search ran from the back, so the last cover counts. cover.base() is one past it;
    // std::prev keeps the cover itself and removes those before it.
    if (isCovered)
        overlays.erase(overlays.begin(), std::prev(cover.base()));
    std::vector<Camera*> cameras = Camera::InDrawingOrder();
    std::erase_if(cameras, [&](const Camera* camera) { return isCovered && !camera->Target(); });

    state.Drawing->SetSmoothsEdges(state.QualityLevel > 0 &&
                                   std::ranges::all_of(cameras, &Camera::SmoothsEdges));
    // One camera that draws more than canvases sends everything through DrawWorld. With no camera
    // left, as behind a cover, all_of holds and the overlays go the flat way.
    if (std::ranges::all_of(cameras, &Camera::DrawsOnlyCanvases))
        DrawCanvases(cameras, overlays);
    else
        DrawWorld(cameras, overlays);
}

}

glm::vec2 Size() {
    return state.Size;
}

void SetSize(glm::vec2 size) {
    // At least 1 in each direction, because WorldResolution and the safe area divide by it.
    state.Size = glm::max(size, glm::vec2(1));
    if (state.Window != nullptr && glm::vec2(state.Window->Size()) != state.Size) {
        state.Window->Resize(int(state.Size.x), int(state.Size.y));
        if (!state.Window->IsOffscreen()) // the display may not have that much room
            state.Size = state.Window->Size();
    }
    PictureChanges::Report();
}

Insets SafeAreaInsets() {
    return state.Covered;
}

void SetSafeArea(Insets insets) {
    state.Covered = insets;
}

void Open(const Platform::Window::Settings& settings) {
    Close();
    state.Window = std::make_unique<Platform::Window>(settings);
    // A window must not stay behind without its renderer: Draw checks only for the window before
    // it draws.
    try {
        state.Drawing = std::make_unique<Renderer>(*state.Window);
    } catch (...) {
        state.Window = nullptr;
        throw;
    }
    state.Window->SetVerticalSync(state.HasVerticalSync);
    state.Window->SetScreenMaySleep(state.MaySleep);
    Device().Facts().Graphics = state.Drawing->Facts();
    state.Size = state.Window->Size();
    // Forgets which changes were drawn, as the new window has no picture yet.
    state.DrawnChanges = 0;
}

void Close() {
    state.Drawing = nullptr;
    state.Window = nullptr;
    state.WantsToClose = false;
    state.PictureSize.reset();
}

Platform::Window* GetWindow() {
    return state.Window.get();
}
Renderer* GetRenderer() {
    return state.Drawing.get();
}

void SetBackground(const Colour& colour) {
    state.Background = colour;
    PictureChanges::Report();
}

bool HasVerticalSync() {
    return state.HasVerticalSync;
}

void SetVerticalSync(bool on) {
    state.HasVerticalSync = on;
    if (state.Window != nullptr)
        state.Window->SetVerticalSync(on);
}

bool MaySleep() {
    return state.MaySleep;
}

void SetMaySleep(bool may) {
    state.MaySleep = may;
    if (state.Window != nullptr)
        state.Window->SetScreenMaySleep(may);
}

int QualityLevel() {
    return state.QualityLevel;
}

void SetQualityLevel(int level) {
    state.QualityLevel = glm::clamp(level, 0, BestQuality);
    PictureChanges::Report();
}

void SetResolutionRatio(float ratio) {
    state.ResolutionRatio = ratio;
    PictureChanges::Report();
}

glm::ivec2 WorldResolution() {
    // The share at which a side would reach its reference length. At 1440 x 2560 both are 0.5, so
    // a ratio of 0.3 is raised to 0.5 and gives 720 x 1280. At 360 x 640 both are 2, which is cut
    // to 1.
    const glm::vec2 least = ReferenceSize / state.Size;
    return state.Size * std::min(std::max({state.ResolutionRatio, least.x, least.y}), 1.0f);
}

bool WantsToClose() {
    return state.WantsToClose;
}

void SavePicture(const std::string& path) {
    // An unseen window opened for an earlier picture is replaced when the size has changed since.
    // For a window opened otherwise, value_or yields the size itself, so that window is used.
    if (state.Window == nullptr || state.PictureSize.value_or(state.Size) != state.Size) {
        Open({.Width = int(state.Size.x), .Height = int(state.Size.y), .Offscreen = true});
        // Set after Open, which closes the former window and thereby resets this.
        state.PictureSize = state.Size;
    }
    LayOut();
    DrawPicture();
    state.Drawing->SavePicture(path);
    state.DrawnChanges = 0; // what was drawn here is not on the screen
}

void TakeEvents() {
    if (state.Window == nullptr)
        return;
    using Kind = Platform::InputEvent::Kind;
    for (Platform::InputEvent& event : state.Window->TakeEvents()) {
        if (event.What == Kind::Resized)
            SetSize(state.Window->Size());
        else if (event.What == Kind::Quit)
            state.WantsToClose = true;
        else if (event.What == Kind::Paused || event.What == Kind::Resumed)
            SetPaused(event.What == Kind::Paused);
        // Input gets every event, also those handled above. It comes last because the event is
        // moved away.
        Input::Post(std::move(event));
    }
}

void LayOut() {
    for (Canvas* canvas : Canvas::InDrawingOrder())
        canvas->LayOut();
}

void Draw() {
    if (state.Window == nullptr || state.PictureSize || state.DrawnChanges == PictureChanges::Count())
        return;
    DrawPicture();
    // Drawing itself fills lists and textures. What it reports is in this picture.
    state.DrawnChanges = PictureChanges::Count();
    const int context = state.Window->ContextNumber();
    state.Window->Swap();
    if (state.Window->ContextNumber() != context) // the picture went with the old one
        PictureChanges::Report();
}

}
