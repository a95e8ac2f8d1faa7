/*
 * Answers what aiming needs from outside it: the arrow and effect records, whether the player
 * moves a shooter, and which camera to use. Nothing is kept here, so each call asks anew.
 */
#include "battle/input/AimingContext.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/world/Tables.h"
#include "engine/world/Camera.h"
#include "online/player/MyInfo.h"
#include "presentation/camera/CameraManager.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/EffectInfo.h"

namespace Battle::Aiming {

const Common::StaticData::ArrowInfo& Settings() {
    return *Tables().ArrowInfo();
}

const Common::StaticData::EffectInfo& Effects() {
    return *Tables().EffectInfo();
}

bool IsMovedByPlayer(Engine::Ref<Actor> shooter) {
    const auto me = Lobby::MyInfo::Instance();
    // A single match answers before the replay and team checks are made.
    return me->IsSinglePlay() || (!App::IsReplaying() && me->IsOurTeam(shooter));
}

Engine::Ref<Engine::Camera> BattleCamera() {
    const auto cameras = Presentation::CameraManager::Current();
    return cameras && cameras->MainCamera() ? cameras->MainCamera() : Engine::Camera::Main();
}

}
