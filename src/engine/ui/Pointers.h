#pragma once

#include "engine/base/Ref.h"

#include <glm/vec2.hpp>

// Hands touches and keys to the objects of screens, once a frame, before any frame step.
namespace Engine {

class SceneObject;

namespace Pointers {

// Off: no object hears of touches, and the press in hand is dropped: when it is on again, that press clicks
// nothing. Input goes on reading.
void SetEnabled(bool enabled);

// The control that was pressed last; none after a press beside all controls. Set at the press.
Ref<SceneObject> Selected();
void Select(Ref<SceneObject> object);

// How far a pointer moves before it drags, in layout units; 10 unless set otherwise.
float DragThreshold();
void SetDragThreshold(float distance);

// The topmost object that takes touches at a point of the screen.
Ref<SceneObject> At(glm::vec2 screenPoint);
// The same below a shield (see Canvas): what a finger means that comes down there.
Ref<SceneObject> MeantAt(glm::vec2 screenPoint);

// A screen may open or go under a finger that taps on. Whether a press there would now be such an echo of the
// last one: close to it in place and time, and on another screen. It could drag, but presses nothing, and
// counts as the last one in its turn, so that a rhythm runs out; after 1.5 s it means the new screen. Until
// that screen is to be seen, which takes a slow phone a second, nobody means it.
bool IsEcho(glm::vec2 screenPoint);

// For the frame loop.
void Step();
void Reset();

}
}
