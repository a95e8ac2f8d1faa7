#pragma once

#include "engine/base/DateTime.h"
#include "foundation/events/EventComponent.h"
#include "online/player/MyClanWarInfo.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

class ClanWarTimer;

// The season's step and its countdown on the chat page. It is hidden while the player has nothing to do for
// the war.
class ClanWarClock final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarClock)

    void ChangeStep();
    void Refresh();
    void ShowStep(const char* key, Engine::DateTime end);

    Engine::Ref<Engine::Text> _stepText;
    Engine::Ref<ClanWarTimer> _timer;
    Engine::Ref<Engine::Picture> _tierIcon;
    Engine::Ref<Engine::SceneObject> _joinButton;

    Lobby::MyClanWarInfo::ClanWarStep _currentStep{};
};

}
