/*
 * On entering a state, finds the team member above the model and attaches the effect to it after
 * StartTime; without such a member nothing is played.
 */
#include "presentation/effects/EffectAttacher.h"

#include "engine/reflect/Describe.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/WaitObjects.h"
#include "presentation/TeamMember.h"
#include "presentation/effects/EffectManager.h"

DESCRIBE_COMPONENT(Presentation::EffectAttacher, (Engine::StateBehaviour), (EffectPath, StartTime), ())

namespace Presentation {

void EffectAttacher::Entered(Engine::Animator& animator) {
    const auto actor = Owner().GetFromParents<TeamMember>();
    if (!actor)
        return;
    // The actor may be gone when the wait ends, so it is checked again. The paths are copied, so
    // the wait does not depend on this behaviour.
    const auto play = [actor, paths = EffectPath] {
        if (actor)
            EffectManager::Instance()->Attach(&actor->Owner(), paths);
    };
    Foundation::CoroutineManager::StartCoroutine(Foundation::WaitAndAction::Do(StartTime, play));
}

}
