#pragma once

#include "engine/base/Signal.h"
#include "ui/popups/ClosablePopup.h"

namespace Common::StaticData::Mission {
struct MissionRewardInfo;
}

namespace Engine {
class Text;
}

namespace UI2 {
class RewardList;
}

namespace Lobby {

// What a season in a league has paid, and where the next one begins.
class LeagueRewardPopup final : public UI2::ClosablePopup {
public:
    Engine::Signal<int> GetReward; // with the reward's id, when it closes

    // A new one with every call: two rewards may come at once, and each has its cube to hand over.
    static Engine::Ref<LeagueRewardPopup> Instance();

    void OnShow(const Common::StaticData::Mission::MissionRewardInfo& reward);
    int MissionRewardId() const { return _missionRewardId; }
    void Close() override;

private:
    DESCRIBED_FIELDS(LeagueRewardPopup)

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<UI2::RewardList> _rewardList;
    Engine::Ref<Engine::SceneObject> _markContainer;
    Engine::Ref<Engine::Text> _resetScore;

    int _missionRewardId = 0;
};

}
