#pragma once

#include "collection/rewards/RewardElement.h"
#include "engine/base/DateTime.h"

namespace Engine {
class Button;
}

namespace UI2 {
class Countdown;
}

namespace UI2::Lobby::Quests {

// One of the day's free rewards: still to come, counting down, ready, or collected.
class FreeRewardElement final : public RewardElement {
public:
    // As one that is still to come.
    void OnSetData(const ::Common::StaticData::Mission::MissionRewardInfo& rewardInfo);
    void OnCompleted();
    // It is the next, and ready at that time.
    void OnGetReward(Engine::DateTime endTime);

    // "01:02:03 left"
    static std::string TimerText(Engine::TimeSpan left);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(FreeRewardElement)

    void BecomeReady();
    void Collect();

    Engine::Ref<Engine::SceneObject> _completed;
    Engine::Ref<Engine::SceneObject> _waitState;
    Engine::Ref<Engine::SceneObject> _getState;
    Engine::Ref<Engine::Button> _getButton; // without one it collects itself
    Engine::Ref<Countdown> _timer;
};

}
