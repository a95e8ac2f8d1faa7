#pragma once

#include "lobby/ranking/group/GroupLeagueListElement.h"
#include "ui/widgets/TemplateRows.h"

namespace Ranking {

// The waiting room, while the player's group fills up.
class GroupLeaguePreparing final : public Engine::Component {
public:
    // What one of the first ranks will win.
    struct RewardView {
        Engine::Ref<UI2::RewardList> Reward;
        Engine::Ref<Engine::Text> DescText;
    };

    void Show(const Lobby::GroupLeagueHelper::PreparingData& data);

private:
    DESCRIBED_FIELDS(GroupLeaguePreparing)

    void ShowGrade(int grade);

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Picture> _tierIcon;
    Engine::Ref<Engine::Text> _playerCountingText;
    std::vector<RewardView> _rankerRewardViews;
    Engine::Ref<GroupLeagueListElement> _element;
    UI2::TemplateRows<GroupLeagueListElement> _elementsPool;
};

}
