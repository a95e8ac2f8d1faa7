/*
 * Passes requests for effects and camera moves on to the presentation singletons, with the actor's
 * Owner() as the object an effect hangs on or a zoom aims at. Nothing is kept here, so a caller
 * gets no handle with which to stop an effect.
 */
#include "battle/core/actors/ActorEffects.h"

#include "battle/core/actors/ActorBase.h"
#include "battle/core/world/Tables.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "presentation/camera/CameraShaker.h"
#include "presentation/effects/EffectManager.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Battle::ActorEffects {

using Presentation::EffectManager;

void Attach(const ActorBase& actor, const VAHeader& effect) {
    EffectManager::Instance()->Attach(&actor.Owner(), effect);
}

void PlayAt(const ActorBase& actor, glm::vec3 position, const VAHeader& effect) {
    EffectManager::Instance()->Attach(&actor.Owner(), position, effect);
}

void ShakeCamera(const std::string& shakeId) {
    Presentation::CameraShaker::Instance()->StartShake(shakeId);
}

void ZoomCamera(const ActorBase& target, const std::string& zoomId) {
    // Without a director the zoom is dropped silently.
    if (const auto director = Presentation::CameraManager::Instance()->Director())
        director->Zoom(&target.Owner(), zoomId);
}

void ShowBump(const ActorBase& mover, glm::vec3 point, const VAHeader& effect) {
    // The shake is the same for all movers; only the sparks are the caller's choice.
    ShakeCamera(Tables().DirectingInfo()->CameraShakePreset().HitWallId);
    PlayAt(mover, point, effect);
}

}
