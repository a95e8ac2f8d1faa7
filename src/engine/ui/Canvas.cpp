/*
 * Fits canvases to the screen or a camera, sorts them for drawing and repaints them on change. The
 * topmost enabled canvas, the root, decides mode, camera and scale for those below it. Shown and
 * Hidden keep the list from which InDrawingOrder picks the layers. LayOut fits the root and brings
 * its layout up to date, while Refresh rebuilds a canvas's draw list only when the root's change
 * count or the inherited look differs from the last painting.
 */
#include "engine/ui/Canvas.h"

#include "engine/draw/DrawList.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasPainter.h"
#include "engine/ui/CanvasRaycaster.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"

#include <glm/matrix.hpp>

#include <algorithm>
#include <cmath>
#include <tuple>
#include <utility>

DESCRIBE_ENUM(Engine::ScreenMatch, (Expand, Pixels))
DESCRIBE_ENUM(Engine::Canvas::Mode, (Overlay, Camera, World))
DESCRIBE_COMPONENT(Engine::Canvas, (),
                   (_mode, _order, _overridesOrder, _curtain, _shield, _match, _referenceSize, _camera,
                    _unitSize, _distance),
                   (SetOrder), PlainNames())

namespace Engine {
namespace {

// Plain pointers that own nothing: Shown enters a canvas and Hidden takes it out.
std::vector<Canvas*> shownCanvases;

// Leaves alone what stands there already: a canvas that is put in its place must not count as changed.
void PutAt(Transform& transform, glm::vec3 position, const glm::quat& rotation, float scale) {
    if (transform.LocalScale() != glm::vec3(scale))
        transform.SetLocalScale(scale);
    if (glm::length(transform.WorldRotation() - rotation) > 1e-5f)
        transform.SetWorldRotation(rotation);
    // The tolerance grows with the distance from the origin, as the rounding of floats does:
    // 0.0001 up to 100 units away, 0.005 at 5000.
    if (glm::distance(transform.WorldPosition(), position) > 1e-6f * std::max(glm::length(position), 100.f))
        transform.SetWorldPosition(position);
}

}

Canvas::Canvas() : _list(std::make_unique<DrawList>()) {}
Canvas::~Canvas() = default;

void Canvas::Created() {
    Owner().Transform.AddRectangle();
    // A canvas inside another gets only its rectangle here; AddLayer gives it a raycaster if it is
    // to take touches.
    if (&Root() != this)
        return;
    if (!Owner().Get<CanvasRaycaster>())
        Owner().Add<CanvasRaycaster>();
    FitScreen();
}

void Canvas::Shown() {
    shownCanvases.push_back(this);
}
void Canvas::Hidden() {
    std::erase(shownCanvases, this);
}

void Canvas::SetMode(Mode mode) {
    _mode = mode;
    FitScreen();
    Owner().NoteChange();
}
// A canvas in camera mode that finds no camera counts as an overlay too.
bool Canvas::IsOverlay() const {
    return Root()._mode != Mode::World && !GetCamera();
}

bool Canvas::IsInWorld() const {
    return Root()._mode == Mode::World;
}

// The camera set on the root comes first, then the main one if it sees the root's layer, then the
// first in drawing order that does. If none does, the main one is used after all.
Ref<Camera> Canvas::GetCamera() const {
    const Canvas& root = Root();
    if (root._mode == Mode::Overlay)
        return nullptr;
    if (root._camera)
        return root._camera;
    const auto sees = [&](const Engine::Camera& camera) {
        // Layer 5 is seen when bit 5 is set: a mask of 32 shifted right by 5 leaves 1.
        return camera.LayerMask() >> root.Owner().Layer() & 1u;
    };
    const Ref<Engine::Camera> main = Engine::Camera::Main();
    if (main && !sees(*main)) // then its layer belongs to another one
        for (Engine::Camera* camera : Engine::Camera::InDrawingOrder())
            if (sees(*camera))
                return camera;
    return main;
}
void Canvas::SetCamera(Ref<Engine::Camera> camera) {
    _camera = camera;
    FitScreen();
    Owner().NoteChange();
}
void Canvas::SetUnitSize(float size) {
    _unitSize = size;
    FitScreen();
}
void Canvas::SetOrder(int order) {
    _order = order;
    Owner().NoteChange();
}
void Canvas::SetOverridesOrder(bool overrides) {
    _overridesOrder = overrides;
    Owner().NoteChange();
}
void Canvas::SetMatch(ScreenMatch match) {
    _match = match;
    FitScreen();
}

// Goes all the way up, so the topmost enabled canvas wins. Without one above, a canvas is its own
// root, even when disabled.
const Canvas& Canvas::Root() const {
    const Canvas* root = this;
    for (const SceneObject* above = Owner().ParentPointer(); above != nullptr; above = above->ParentPointer())
        if (const Ref<Canvas> canvas = above->Get<Canvas>(); canvas && canvas->IsEnabled())
            root = canvas.Get();
    return *root;
}

bool Canvas::IsLayer() const {
    return _overridesOrder || &Root() == this;
}

float Canvas::ScaleFactor() const {
    const Canvas& root = Root();
    if (root._match == ScreenMatch::Pixels)
        return 1;
    // The smaller ratio makes the canvas at least as large as the reference on both axes. A
    // reference of 1000 by 2000 on a screen of 1000 by 1000 gives 1 and 0.5; with 0.5 the canvas
    // measures 2000 by 2000.
    const glm::vec2 scale = Screen::Size() / root._referenceSize;
    return std::min(scale.x, scale.y);
}

void Canvas::FitScreen() {
    if (_mode == Mode::World || &Root() != this)
        return;
    const glm::vec2 size = Screen::Size() / ScaleFactor();
    Transform& place = Owner().Transform;
    if (place.Size() != size)
        place.SetSize(size);
    if (const Ref<Engine::Camera> camera = GetCamera())
        FitCamera(*camera, size);
    else
        PutAt(place, glm::vec3(Screen::Size() * place.Pivot(), 0), {1, 0, 0, 0}, ScaleFactor());
}

void Canvas::FitCamera(Engine::Camera& camera, glm::vec2 size) {
    // The height seen at distance 1: 2 for a field of view of 90 degrees.
    const float slope = 2 * std::tan(glm::radians(camera.FieldOfView()) / 2);
    float distance = _distance;
    // With a fixed unit size, an orthographic camera is changed to suit the canvas, while before a
    // perspective one the canvas moves. At 90 degrees, a height of 1000 and a unit of 0.01 put it
    // at distance 5, where 10 is seen and a unit is again 0.01.
    if (_unitSize > 0 && camera.IsOrthographic())
        camera.SetOrthographicSize(_unitSize * size.y / 2);
    else if (_unitSize > 0)
        distance = _unitSize * size.y / slope;
    const float seen = camera.IsOrthographic() ? 2 * camera.OrthographicSize() : slope * distance;
    const float unit = seen / size.y;

    Transform& place = Owner().Transform;
    const Transform& eye = camera.Owner().Transform;
    // The transform stands at the pivot, so a pivot off the centre is made up for to keep the
    // rectangle in the middle of the view.
    const glm::vec2 pivot = (place.Pivot() - 0.5f) * size * unit;
    PutAt(place, eye.WorldPosition() + eye.Forward() * distance + eye.Right() * pivot.x + eye.Up() * pivot.y,
          eye.WorldRotation(), unit);
}

Ref<Canvas> Canvas::AddLayer(SceneObject& object, int order, bool takesTouches) {
    const Ref<Canvas> layer = object.GetOrAdd<Canvas>();
    layer->SetOverridesOrder(true);
    layer->SetOrder(order);
    const Ref<CanvasRaycaster> raycaster = object.Get<CanvasRaycaster>();
    if (takesTouches && !raycaster)
        object.Add<CanvasRaycaster>();
    else if (!takesTouches)
        SceneObject::Destroy(raycaster);
    return layer;
}

void Canvas::RemoveLayer(SceneObject& object) {
    SceneObject::Destroy(object.Get<CanvasRaycaster>());
    SceneObject::Destroy(object.Get<Canvas>());
}

// Starts with the object itself and passes over nested canvases that do not override their order.
Ref<Canvas> Canvas::Of(const SceneObject& object) {
    for (const SceneObject* above = &object; above != nullptr; above = above->ParentPointer())
        if (const Ref<Canvas> canvas = above->Get<Canvas>();
            canvas && canvas->IsEnabled() && canvas->IsLayer())
            return canvas;
    return nullptr;
}

std::vector<Canvas*> Canvas::InDrawingOrder() {
    std::vector<Canvas*> layers;
    std::ranges::copy_if(shownCanvases, std::back_inserter(layers), &Canvas::IsLayer);
    std::ranges::sort(layers, {}, [](const Canvas* canvas) {
        // False sorts before true, so overlays come last and are drawn on top. The id settles
        // equal orders, so they do not swap from call to call.
        return std::tuple(canvas->IsOverlay(), canvas->_order, canvas->InstanceId());
    });
    // A layer goes right behind the first curtain that covers the canvas it was lifted out of.
    for (auto layer = layers.begin(); layer != layers.end(); ++layer) {
        const Canvas& root = (*layer)->Root();
        // Only canvases already placed before the layer are searched. With a root of order 0, a
        // curtain of 5 and a layer of that root at 10, the result is root, layer, curtain. If no
        // curtain is found, the rotation changes nothing.
        const auto curtain = std::find_if(layers.begin(), layer, [&](const Canvas* other) {
            return other->_curtain && other->IsOverlay() == root.IsOverlay() && other != &root &&
                   root._order <= other->_order;
        });
        std::rotate(curtain, layer, layer + 1);
    }
    return layers;
}

View Canvas::GetView() const {
    const Ref<Engine::Camera> camera = GetCamera();
    return camera ? camera->GetView() : View::Pixels(Screen::Size());
}

std::optional<glm::vec2> Canvas::PointOn(const SceneObject& object, glm::vec2 screenPoint) const {
    return PointOn(object, GetView().RayThrough(screenPoint));
}

std::optional<glm::vec2> Canvas::PointOn(const SceneObject& object, const View::Ray& ray) {
    const glm::mat4& toWorld = object.Transform.LocalToWorld();
    // An object scaled to nothing has no inverse, hence no point.
    if (glm::determinant(toWorld) == 0)
        return std::nullopt;
    const glm::mat4 toLocal = glm::inverse(toWorld);
    const auto origin = glm::vec3(toLocal * glm::vec4(ray.Origin, 1));
    const auto direction = glm::vec3(toLocal * glm::vec4(ray.Direction, 0));
    if (direction.z == 0)
        return std::nullopt;
    // Follows the ray to the object's own plane z = 0: from z 10 with direction z -2 that takes 5
    // directions.
    return glm::vec2(origin - direction * (origin.z / direction.z));
}

glm::vec2 Canvas::ToScreen(glm::vec3 worldPoint) const {
    return glm::vec2(GetView().ToScreen(worldPoint));
}

void Canvas::LayOut() {
    if (&Root() != this)
        return;
    FitScreen();
    if (_laidOut == Owner().LayoutChanges())
        return;
    Layout::CatchUp(Owner());
    // Read anew after the layout has run, so what the layout itself adds to the count does not
    // bring on another round.
    _laidOut = Owner().LayoutChanges();
}

const DrawList& Canvas::Refresh() {
    const uint32_t changes = Root().Owner().Changes();
    CanvasPainter::Look look;
    for (const SceneObject* above = Owner().ParentPointer(); above != nullptr; above = above->ParentPointer())
        if (const Ref<FadeGroup> group = above->Get<FadeGroup>(); group && group->IsEnabled())
            look.Apply(*group);
    if (glm::determinant(Placement()) == 0)
        look.Tint.A = 0; // scaled down to nothing, perhaps from above
    const Painting now{changes, look.Tint.A, look.Interactive};
    // Stores the new state and compares the old one in a single step; if they are equal, the list
    // painted before still holds.
    if (std::exchange(_painted, now) == now)
        return *_list;
    _list->Clear();
    // At alpha 0 the list stays empty.
    if (look.Tint.A > 0)
        CanvasPainter(*this, *_list).Paint(Owner(), look);
    return *_list;
}

glm::mat4 Canvas::Placement() const {
    return Owner().Transform.LocalToWorld();
}

}
