#pragma once

#include "engine/base/Ref.h"

namespace Common::StaticData {
struct ArrowInfo;
struct EffectInfo;
}
namespace Engine {
class Camera;
}

// What all of aiming asks about the battle around it.
namespace Battle::Aiming {

const Common::StaticData::ArrowInfo& Settings();
const Common::StaticData::EffectInfo& Effects();

// None while the arena's scene is not there.
Engine::Ref<Engine::Camera> BattleCamera();

}
