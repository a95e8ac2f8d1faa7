/*
 * Finds the objects of a canvas that lie under a screen point, by sending one ray through its
 * tree. The walk goes in drawing order, parents before their children, and Hits turns the result
 * round so that the topmost comes first.
 */
#include "engine/ui/CanvasRaycaster.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Control.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Mask.h"
#include "engine/ui/ScrollArea.h"

#include <algorithm>

DESCRIBE_COMPONENT(Engine::CanvasRaycaster, (), (), ())

namespace Engine {
namespace {

bool TakesTouches(const Component& component) {
    if (const auto* graphic = dynamic_cast<const Graphic*>(&component))
        return graphic->TakesTouches();
    return dynamic_cast<const Control*>(&component) != nullptr ||
           dynamic_cast<const ScrollArea*>(&component) != nullptr;
}

void CollectHits(const SceneObject& object, const Canvas& canvas, const View::Ray& ray,
                 std::vector<Ref<SceneObject>>& hits) {
    if (!object.IsShown())
        return;
    // Worked out only where a mask or a touch taker asks for it. An object without a rectangle, or
    // seen from its edge, counts as missed.
    const auto isInside = [&] {
        const std::optional<glm::vec2> point =
            object.Transform.HasRectangle() ? Canvas::PointOn(object, ray) : std::nullopt;
        return point && object.Transform.Area().Contains(*point);
    };
    bool takesTouches = false;
    for (const auto& component : object.Components()) {
        if (!component->IsEnabled())
            continue;
        if (const auto* group = dynamic_cast<const FadeGroup*>(component.get());
            group && !group->BlocksTouches())
            return;
        // A point outside a mask misses everything below it too. Without a mask the children are
        // still tried when their parent is missed, since they may stick out of it.
        if (dynamic_cast<const Mask*>(component.get()) != nullptr && !isInside())
            return;
        if (const auto* other = dynamic_cast<const Canvas*>(component.get());
            other != nullptr && other != &canvas && other->OverridesOrder())
            return;
        takesTouches |= TakesTouches(*component);
    }
    if (takesTouches && isInside())
        hits.emplace_back(const_cast<SceneObject*>(&object));
    for (const auto& child : object.ChildList())
        CollectHits(*child, canvas, ray, hits);
}

}

std::vector<Ref<SceneObject>> CanvasRaycaster::Hits(glm::vec2 screenPoint) const {
    std::vector<Ref<SceneObject>> hits;
    // The walk meets only groups on the canvas's object and below, so those above are asked here.
    if (const Ref<Canvas> canvas = Get<Canvas>(); canvas && FadeGroup::BlocksTouches(Owner()))
        CollectHits(Owner(), *canvas, canvas->GetView().RayThrough(screenPoint), hits);
    std::ranges::reverse(hits);
    return hits;
}

}
