#pragma once

#include "foundation/events/EventHandler.h"
#include "protocol/battle/Forward.h"

#include <vector>

namespace Events {
struct OnDirectionLockedParam;
}

namespace Battle {

class ActorContainer;
class IGamePlayHandler;
class SkillActivator;

// While the player holds an aim still, has the server try the shot, and shows on the actors what it would
// cost them.
class DamagePreviewController final : public Engine::Object, public Events::IEventReceiver {
public:
    DamagePreviewController(const SkillActivator& skillActivator, ActorContainer& actorContainer);
    ~DamagePreviewController() override;

    void AddHandler(IGamePlayHandler* handler) { _handlers.push_back(handler); }

    // Stays until the aim moves or is let go.
    void OnPreviewResult(const Common::Protocol::Battle::DamagePreviewResult& result);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnDirectionLocked(const Events::OnDirectionLockedParam& lock);
    void OnUnlocked();
    void ClearPreviews() const;

    const SkillActivator& _skillActivator;
    ActorContainer& _actorContainer;
    std::vector<IGamePlayHandler*> _handlers;
    bool _isLocked = false; // the player holds an aim still
};

}
