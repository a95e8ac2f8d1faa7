#pragma once

#include "foundation/shared/Types.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace UI::Common::Rewards {
class RewardList;
}

namespace Social {

// What each place in a league pays the player at the season's end, and what a won battle does.
class ClanLeagueRewardInfoPopup final : public UI2::SinglePopup<ClanLeagueRewardInfoPopup, UI2::PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/clan:ClanLeagueRewardInfoPopup";

    void OnShow(Common::Types::ConsumeGrade grade);

private:
    DESCRIBED_FIELDS(ClanLeagueRewardInfoPopup)

    Engine::Ref<Engine::Text> _title;
    std::vector<Engine::Ref<UI::Common::Rewards::RewardList>> _rewardList; // the winner's first
    Engine::Ref<Engine::Text> _winReward;
};

}
