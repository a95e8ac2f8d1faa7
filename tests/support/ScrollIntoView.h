#pragma once

#include "engine/ui/ScrollArea.h"

// Brings an object to the middle of the list that it lies in, as far as that goes.
inline void ScrollIntoView(Engine::Ref<Engine::SceneObject> object) {
    const auto list = object->GetFromParents<Engine::ScrollArea>();
    const Engine::Transform& window = list->Viewport()->Transform;
    const glm::vec2 offCentre =
        glm::vec2(window.ToLocal(object->Transform.WorldPosition())) - window.Corner() - window.Size() / 2.f;
    list->SetOffset(list->Offset() + glm::vec2(offCentre.x, -offCentre.y));
}
