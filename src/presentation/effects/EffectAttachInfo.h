#pragma once

#include "engine/scene/SceneObject.h"
#include "staticdata/tables/VAHeader.h"

namespace Presentation {

// An effect and its place, as a scene authors them. Without an offset it moves with its parent.
//
//     <_hitEffectInfo Parent="." Offset="0 1 0"><EffectPath Visual="effect/common:WallHit"/></_hitEffectInfo>
struct EffectAttachInfo {
    Engine::Ref<Engine::SceneObject> Parent;
    Common::StaticData::VAPathInfo EffectPath;
    glm::vec3 Offset{0};
};

}
