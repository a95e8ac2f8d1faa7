#pragma once

#include "engine/base/Ref.h"
#include "engine/routine/Routine.h"

#include <glm/vec2.hpp>

#include <string_view>

namespace Engine {
class SceneObject;
}

// The eyes and the one finger of the player whom the tour and the tests play. Places are in pixels.
namespace Practice::Finger {

// By its own name or by the end of its path ("Panel/Close"); none while it is not shown.
Engine::Ref<Engine::SceneObject> Seen(std::string_view name);
glm::vec2 MiddleOf(const Engine::SceneObject& widget);

void PutDown(glm::vec2 place);
void MoveTo(glm::vec2 place);
void Lift();
Engine::Routine Tap(glm::vec2 place);
// The phone's own key.
void PressBack();
// Taps until no cube is being opened.
Engine::Routine TapThroughCubes();

}
