#pragma once

#include "engine/base/Ref.h"

namespace Battle {
class Actor;
}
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

// Whether the player picks, aims and chooses skills while this one is to shoot: with both sides in a single
// match, with neither in a replay. Nobody may be on turn yet.
bool IsMovedByPlayer(Engine::Ref<Actor> shooter);

// None while the arena's scene is not there.
Engine::Ref<Engine::Camera> BattleCamera();

}
