#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {

// Copies an object with all below it: names, places, components with their described fields, and the
// listeners that were authored with them. What pointed inside the original points inside the copy; what
// pointed elsewhere still does. The copy is the parent's last child (or a root of the active scene), keeps
// its local place, and is hidden if the original's own switch is off. Its created steps have run when this
// returns.
Ref<SceneObject> Clone(Ref<SceneObject> original, Ref<SceneObject> parent = nullptr);

}
