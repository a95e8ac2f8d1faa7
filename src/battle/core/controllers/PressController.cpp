/*
 * Tests a touch against the actor's collider bounds, scaled by its size type, and remembers a hit
 * until the release. The effect shown meanwhile belongs to the same press and ends with it.
 */
#include "battle/core/controllers/PressController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/world/Tables.h"
#include "engine/physics/Collider.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"

namespace Battle {
namespace {

// Small monsters are easier to hit than their bodies would make them.
float PressBoundMultiplier(const Actor& actor) {
    using enum Common::Types::SizeType;
    const auto directing = Tables().DirectingInfo();
    switch (actor.ActorInfo().PusingInfo().SizeType) {
    case Small:
        return directing->SmallSizePressBoundMultiflier;
    case Medium:
        return directing->MediumSizePressBoundMultiflier;
    case Large:
        return directing->LargeSizePressBoundMultiflier;
    // A size type without an entry of its own keeps the bounds as they are.
    default:
        return 1;
    }
}

}

// The actor must have a collider here. A touch outside the scaled bounds changes nothing, so an
// earlier press stays until OnReleased.
void PressController::OnPressed(glm::vec3 position) {
    if (!_actor->Get<Engine::Collider>()
             ->WorldBounds()
             .Scaled(PressBoundMultiplier(*_actor))
             .Contains(position))
        return;
    _isPressed = true;
    // The press itself counts either way; ForceMaxShotRate decides only about the effect.
    if (Tables().ArrowInfo()->ForceMaxShotRate)
        _pressEffectSerial.Attach(*_actor, _actor->Effects().PressActiveMonsterEffectPath);
}

// This may also be called after a touch that missed.
void PressController::OnReleased() {
    _isPressed = false;
    _pressEffectSerial.Stop();
}

}
