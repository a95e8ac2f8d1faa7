/*
 * Declares a calendar row that holds its day number and widgets but no state of its own. SetState
 * goes straight to the widgets, so the owner has to work the state out again whenever the player's
 * count changes.
 */
#pragma once

#include "engine/scene/SceneObject.h"

namespace Common::StaticData::Mission {
struct MissionRewardInfo;
}

namespace Engine {
class Button;
class Text;
}

namespace UI2 {
class RewardList;
}

namespace UI2::Lobby::Quests {

// One day of the attendance event, with its reward.
class AttendanceElement final : public Engine::Component {
public:
    enum class State { Waiting, CanReceive, Completed };

    // Days count from 1. The reward may be null.
    void OnSetDay(int day, const ::Common::StaticData::Mission::MissionRewardInfo* reward);
    void SetState(State state);
    // The owner compares this with the number of days collected to choose the state.
    int Day() const { return _day; }

private:
    DESCRIBED_FIELDS(AttendanceElement)

    void Collect();

    Engine::Ref<RewardList> _rewardList;
    Engine::Ref<Engine::SceneObject> _completed;
    Engine::Ref<Engine::SceneObject> _waitReceiveState;
    Engine::Ref<Engine::SceneObject> _canReceiveState;
    Engine::Ref<Engine::Button> _getButton;
    Engine::Ref<Engine::Text> _dayText;

    // Stays 0, which is no real day, until OnSetDay.
    int _day = 0;
};

}
