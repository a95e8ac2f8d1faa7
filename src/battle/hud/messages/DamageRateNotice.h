#pragma once

#include "engine/scene/SceneObject.h"

namespace Hud {

// Fills the notice that the first turns of a battle do less damage: its children "Title" and "EffectText".
void WriteDamageRateNotice(Engine::Ref<Engine::SceneObject> notice, float rate, bool isFirst);

}
