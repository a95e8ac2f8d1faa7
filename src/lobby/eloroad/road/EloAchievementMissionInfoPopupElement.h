#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/eloroad/RewardRoad.h"

namespace Common::StaticData::Mission {
struct MissionRewardInfo;
}

namespace Engine {
class Text;
}

namespace UI2 {
class RewardList;
class SummonerReward;
}

namespace Lobby {

// The frame around a rung's reward, which tells how far the player is with it.
class EloAchivementElementReward final : public Engine::Component {
public:
    enum class State { Locked, Waiting, Next, Collected };

    void SetState(State state);

private:
    DESCRIBED_FIELDS(EloAchivementElementReward)

    Engine::Ref<Engine::SceneObject> Complet;
    Engine::Ref<Engine::SceneObject> Normal;
    Engine::Ref<Engine::SceneObject> ReceiveRewardButton;
    Engine::Ref<Engine::SceneObject> ReceiveTitle;
    Engine::Ref<Engine::SceneObject> Background; // these two while it waits for a lower rung
    Engine::Ref<Engine::SceneObject> Gradation;
};

// One rung of the reward road: goods, a summoner, or the summoners' skills.
class EloAchievementMissionInfoPopupElement final : public Events::EventComponent {
public:
    void ScrollCellContent(const RewardRoad::Rung& rung);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(EloAchievementMissionInfoPopupElement)

    using State = EloAchivementElementReward::State;

    void ShowReward(const Common::StaticData::Mission::MissionRewardInfo& reward);
    void ShowState(State state);
    void Collect();
    void Refresh();

    Engine::Ref<Engine::Text> _eloField;
    Engine::Ref<EloAchivementElementReward> _frame;
    Engine::Ref<UI2::RewardList> _rewardList;
    Engine::Ref<Engine::SceneObject> _rewardGrid; // of that list
    Engine::Ref<UI2::SummonerReward> _summonerReward;
    Engine::Ref<Engine::Text> _summonerName;
    Engine::Ref<Engine::SceneObject> _summonerSkillReward;

    std::optional<RewardRoad::Rung> _rung;
};

}
