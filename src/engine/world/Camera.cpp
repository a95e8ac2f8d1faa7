/*
 * Keeps a list of the shown cameras and draws the picture of each. Draw lets the effects prepare,
 * sets and clears the target, draws the world's graphics in sorted order, puts the canvases over
 * them and then lets the effects finish. Layer mask and view are read afresh for each picture.
 * Most setters note a change on the object, while a new target is reported to PictureChanges.
 */
#include "engine/world/Camera.h"

#include "engine/base/Log.h"
#include "engine/draw/PictureChanges.h"
#include "engine/draw/Renderer.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Screen.h"
#include "engine/world/ParticlePicture.h"
#include "engine/world/WorldGraphic.h"

#include <algorithm>
#include <cmath>
#include <tuple>

DESCRIBE_COMPONENT(Engine::Camera, (),
                   (_order, _orthographic, _orthographicSize, _fieldOfView, _near, _far, _layers, _clears,
                    _smoothsEdges, _background, _target),
                   (), PlainNames())

namespace Engine {
namespace {

// Plain pointers in the order of showing, so Hidden must take a camera out before it goes away.
std::vector<Camera*> shownCameras;

}

void Camera::Shown() {
    shownCameras.push_back(this);
}
void Camera::Hidden() {
    std::erase(shownCameras, this);
}

Ref<Camera> Camera::Main() {
    for (Camera* camera : shownCameras)
        if (camera->Owner().Tag == "MainCamera")
            return camera;
    return shownCameras.empty() ? nullptr : shownCameras.front();
}

std::vector<Camera*> Camera::InDrawingOrder() {
    std::vector<Camera*> cameras = shownCameras;
    // The instance id decides between equal orders, so that such cameras do not swap places from
    // one picture to the next.
    std::ranges::sort(cameras, {},
                      [](const Camera* camera) { return std::pair(camera->_order, camera->InstanceId()); });
    return cameras;
}

void Camera::SetOrder(int order) {
    _order = order;
    Owner().NoteChange();
}
void Camera::SetOrthographic(bool orthographic) {
    _orthographic = orthographic;
    Owner().NoteChange();
}
void Camera::SetOrthographicSize(float size) {
    if (_orthographicSize == size)
        return; // a canvas sets it in every frame
    _orthographicSize = size;
    Owner().NoteChange();
}
void Camera::SetFieldOfView(float degrees) {
    _fieldOfView = degrees;
    Owner().NoteChange();
}
void Camera::SetLayerMask(uint32_t layers) {
    _layers.Mask = layers;
    Owner().NoteChange();
}
void Camera::SetTarget(std::shared_ptr<Texture> target, std::shared_ptr<Texture> glow) {
    _target = std::move(target);
    _glow = std::move(glow);
    PictureChanges::Report();
}
void Camera::SetBackground(const Colour& colour) {
    _background = colour;
    Owner().NoteChange();
}

View Camera::GetView() const {
    // The picture takes its proportions from what is drawn into, so a camera with a texture does
    // not depend on the screen's size.
    const glm::vec2 size = _target != nullptr ? _target->Size() : Screen::Size();
    const glm::mat4& place = Owner().Transform.LocalToWorld();
    return _orthographic ? View::Orthographic(place, _orthographicSize, _near, _far, size)
                         : View::Perspective(place, _fieldOfView, _near, _far, size);
}

void Camera::DrawGraphics(Renderer& renderer) const {
    struct Item {
        WorldGraphic* Graphic;
        int Queue;
        int Order;
        float Distance;
    };
    const View view = GetView();
    std::vector<Item> items;
    for (WorldGraphic* graphic : WorldGraphic::All())
        if (Sees(*graphic)) {
            const auto place = glm::vec4(graphic->Owner().Transform.WorldPosition(), 1);
            const float distance = (view.FromWorld * place).z;
            // A distance that is not a number would break the strict ordering that the sort relies
            // on, so it counts as 0.
            items.push_back(
                {graphic, graphic->RenderQueue(), graphic->Order(), std::isnan(distance) ? 0 : distance});
        }
    // See-through things must be drawn over what lies behind them, so the farthest come first.
    std::ranges::sort(items, {}, [](const Item& item) {
        // Queue and order outrank distance. Within the same two, distances of 5 and 12 become -5
        // and -12, so the one at 12 is drawn first; the id settles ties.
        return std::tuple(item.Queue, item.Order, -item.Distance, item.Graphic->InstanceId());
    });
    for (const Item& item : items) {
        // Caught for each graphic, so that one that fails is logged and the rest are still drawn.
        try {
            item.Graphic->Draw(renderer);
        } catch (...) {
            Log::CurrentException("Drawing " + item.Graphic->Owner().Path());
        }
    }
}

bool Camera::Sees(const Component& component) const {
    // One bit for each layer: a mask of 5 (binary 101) sees layers 0 and 2 but not 1. The layer
    // must be below 32, as a wider shift of the mask is undefined.
    return (_layers.Mask >> component.Owner().Layer() & 1u) != 0;
}

std::vector<ICameraEffect*> Camera::Effects() const {
    std::vector<ICameraEffect*> effects;
    // The order of the components on the object is the order of the effects; disabled ones are
    // left out.
    for (const auto& component : Owner().Components())
        if (auto* effect = dynamic_cast<ICameraEffect*>(component.get()); effect && component->IsEnabled())
            effects.push_back(effect);
    return effects;
}

std::vector<Canvas*> Camera::Canvases() const {
    std::vector<Canvas*> canvases = Canvas::InDrawingOrder();
    std::erase_if(canvases, [this](const Canvas* canvas) {
        return canvas->GetCamera().Get() != this || !Sees(*canvas);
    });
    return canvases;
}

bool Camera::DrawsOnlyCanvases() const {
    const auto isInSight = [this](const WorldGraphic* graphic) {
        return Sees(*graphic) && !graphic->Get<ParticlePicture>(); // those particles are on a canvas
    };
    return !_target && Effects().empty() && std::ranges::none_of(WorldGraphic::All(), isInSight);
}

void Camera::Draw(Renderer& renderer) {
    // Fetched once, so that the same effects get both calls. With A before B the order is B and A
    // before drawing, then A and B after it.
    const std::vector<ICameraEffect*> effects = Effects();
    // The last one is the first to take over the target, so each draws into the picture of the next.
    for (auto effect = effects.rbegin(); effect != effects.rend(); ++effect)
        (*effect)->BeforeDrawing(*this, renderer);

    // Read only now, because an effect may have set another target in BeforeDrawing; GetView below
    // depends on its size too.
    renderer.SetTarget(_target, _glow);
    renderer.ClearTarget(_clears ? std::optional(_background) : std::nullopt);
    renderer.SetView(GetView());
    DrawGraphics(renderer);
    for (Canvas* canvas : Canvases())
        renderer.Draw(canvas->Refresh(), canvas->Placement());

    for (ICameraEffect* effect : effects)
        effect->AfterDrawing(*this, renderer);
    // Lets go of the camera's target, so that later drawing does not land in it.
    renderer.SetTarget(nullptr);
}

}
