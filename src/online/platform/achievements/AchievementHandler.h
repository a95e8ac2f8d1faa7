#pragma once

#include "foundation/events/EventHandler.h"
#include "online/platform/achievements/AchievementController.h"

namespace Events {
struct OnArenaResultUIParam;
struct OnChangeNumericPlayerInfoParam;
struct OnDeadParam;
}

namespace Social {

// Turns what happens in the game into achievements of the store's games service.
class AchievementHandler final : public Engine::Object, public Events::IEventReceiver {
public:
    static AchievementHandler& Instance();

    // It listens from now on; once, however often the game restarts.
    void Init();

    // One more, or so many in all: on every rung of a ladder, or on the first that is not complete.
    static void IncreaseNumericStepAll(NumericSteps steps);
    static void ProcessNumericStepAll(NumericSteps steps, int number);
    static void IncreaseNumericStep(NumericSteps steps);
    static void ProcessNumericStep(NumericSteps steps, int number);

    static bool IsPVPMatch();

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnPlatformAchievementLoaded();
    void OnArenaResultUI(const Events::OnArenaResultUIParam& result);
    void OnDead(const Events::OnDeadParam& dead);
    void OnOpenCube();
    void OnChangeNumericPlayerInfo(const Events::OnChangeNumericPlayerInfoParam& change);
};

}
