#pragma once

#include "engine/base/Ref.h"
#include "services/GameContextType.h"

#include <memory>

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

bool IsInContext(App::GameContextType type);
inline bool IsReplay() {
    return IsInContext(App::GameContextType::Replay);
}

// None while the arena's scene is not there.
Engine::Ref<Engine::Camera> BattleCamera();

}
