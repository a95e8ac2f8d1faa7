#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"
#include "lobby/quests/QuestGoals.h"

namespace UI2 {
class Countdown;
}

namespace UI2::Lobby::Quests {

// The wait for a reward that comes again and again, with the jewels that would skip it. It hides when the
// wait is over.
class QuestWinRewardComplete final : public Engine::Component {
public:
    Engine::Signal<> OnCompletWait;

    void OnSetData(Engine::DateTime lastReceive, int intervalSeconds);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(QuestWinRewardComplete)

    void ShowCost(Engine::TimeSpan left);
    void Complete();

    Engine::Ref<Countdown> _timer;
    Engine::Ref<Engine::Text> _costField;
};

}
