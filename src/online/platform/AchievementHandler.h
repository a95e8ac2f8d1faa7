#pragma once

#include "engine/base/Ref.h"
#include "foundation/events/EventHandler.h"

namespace Social {

// Turns what happens in the game into achievements of the store's games service. So far there is one: for
// signing in.
class AchievementHandler final : public Engine::Object, public Events::IEventReceiver {
public:
    static AchievementHandler& Instance();

    // It listens from now on; once, however often the game restarts.
    void Init();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnPlatformAchievementLoaded();
};

}
