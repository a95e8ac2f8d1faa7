#pragma once

#include "engine/scene/Component.h"
#include "online/requests/GroupLeagueHelper.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {
class RewardList;
}

namespace Ranking {

// One grade of the group league: how long its rounds last, its bonus, and what everybody in it gets.
class GroupLeagueAllInfoPopupElement final : public Engine::Component {
public:
    void OnSetData(const Lobby::GroupLeagueGradeData& data);
    void SetMyGrade(bool isMyGrade);
    void OnHideUpImage();

private:
    DESCRIBED_FIELDS(GroupLeagueAllInfoPopupElement)

    void OnSetReward(float rate);

    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<Engine::Text> _leagueNameText;
    Engine::Ref<Engine::Text> _duriationTimeText;
    Engine::Ref<Engine::Text> _rewardText;
    Engine::Ref<Engine::Text> _rewardCountText;
    Engine::Ref<Engine::SceneObject> _rewardIcon;
    // These may be absent.
    Engine::Ref<Engine::SceneObject> _upImage; // points to the grade above
    Engine::Ref<Engine::SceneObject> _selectLine;
    Engine::Ref<UI2::RewardList> _basicReward;
};

}
