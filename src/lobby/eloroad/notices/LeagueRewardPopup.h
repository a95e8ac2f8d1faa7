#pragma once

#include "ui/popups/SinglePopup.h"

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
class LeagueRewardPopup final : public UI2::SinglePopup<LeagueRewardPopup> {
public:
    static constexpr auto AssetPath = "ui2/common:LeagueRewardPopup";

    void OnShow(const Common::StaticData::Mission::MissionRewardInfo& reward);

private:
    DESCRIBED_FIELDS(LeagueRewardPopup)

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<UI2::RewardList> _rewardList;
    Engine::Ref<Engine::SceneObject> _markContainer;
    Engine::Ref<Engine::Text> _resetScore;
};

}
