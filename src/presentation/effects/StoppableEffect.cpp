/*
 * Holds the serial of one play and replaces or ends it through EffectManager; each new start first
 * stops the play before.
 */
#include "presentation/effects/StoppableEffect.h"

#include "presentation/effects/EffectManager.h"

namespace Presentation {

void StoppableEffect::Attach(ObjectRef parent, const VAPathInfo& paths, ObjectRef member) {
    Stop();
    if (paths.IsEmpty())
        return;
    _serial = EffectManager::Instance()->Attach(parent, paths);
    // Overrides the parent's team colour that Attach has just applied; an empty member leaves it.
    EffectManager::Instance()->TryApplyTeamColor(_serial, member);
}

void StoppableEffect::Attach(const Engine::Component& parent, const VAHeader& effect) {
    Stop();
    _serial = EffectManager::Instance()->Attach(&parent.Owner(), effect);
}

void StoppableEffect::AttachUnlessShown(const Engine::Component& parent, const VAHeader& effect) {
    if (!IsShown())
        Attach(parent, effect);
}

void StoppableEffect::PlayAt(const Engine::Component& owner, glm::vec3 position, const VAHeader& effect) {
    Stop();
    _serial = EffectManager::Instance()->Attach(&owner.Owner(), position, effect);
}

void StoppableEffect::Stop() {
    // Cleared before Detach, so that a second or nested Stop does nothing.
    const int serial = std::exchange(_serial, 0);
    if (serial != 0 && EffectManager::IsInit()) // the owner may outlive the engine's run
        EffectManager::Instance()->Detach(serial);
}

bool StoppableEffect::IsShown() const {
    // A held serial may belong to a play that has ended, so the manager is asked too.
    return IsHeld() && EffectManager::Instance()->Exist(_serial);
}

Engine::Ref<EffectController> StoppableEffect::Picture() const {
    return EffectManager::Instance()->GetController(_serial);
}

}
