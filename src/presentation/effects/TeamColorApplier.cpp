/*
 * Tints a particle system by side. Apply looks for a TeamMember from the target upward, asks
 * MyInfo whether that team is ours, and writes one of the two described colours into the system's
 * start colour.
 */
#include "presentation/effects/TeamColorApplier.h"

#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/world/ParticleSystem.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"
#include "presentation/TeamMember.h"

DESCRIBE_COMPONENT(Presentation::TeamColorApplier, (), (_startColor, _ourTeamColor, _enemyTeamColor), ())

namespace Presentation {

void TeamColorApplier::Apply(const Engine::SceneObject& target, Engine::ParticleSystem& system,
                             bool warn) const {
    const auto member = target.GetFromParents<TeamMember>();
    if (!member && warn)
        Debug::LogWarning("Can't apply TeamColor! It's not child of actor, " + Owner().Name() + ", " +
                          target.Name());
    // With _startColor off the system keeps its own colour, though the warning above can still be
    // logged.
    if (member && _startColor)
        system.StartColour =
            Lobby::MyInfo::Instance()->IsOurTeam(member->Team()) ? _ourTeamColor : _enemyTeamColor;
}

}
