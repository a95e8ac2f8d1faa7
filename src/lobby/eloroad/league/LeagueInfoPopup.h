#pragma once

#include "foundation/shared/Types.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace UI2 {
class RewardList;
}

namespace Lobby {

// What a league pays at the end of the season that runs now.
class LeagueInfoPopup final : public UI2::SinglePopup<LeagueInfoPopup> {
public:
    static constexpr auto AssetPath = "ui2/common:LeagueInfoPopup";

    void OnShow(Common::Types::ConsumeGrade league);

private:
    DESCRIBED_FIELDS(LeagueInfoPopup)

    Engine::Ref<UI2::RewardList> _rewardList;
    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::SceneObject> _markContainer;
};

}
