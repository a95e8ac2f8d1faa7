#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Engine {
class FadeGroup;
class Text;
}

namespace Social {

class ClanWarBattleRankPopupElement;
class ClanWarSeasonEndResultClanTrophy;

// The entrance of a season's result: the rows one by one, the reward out of the own row, the trophies, the
// button.
class ClanWarBattleRankListAni final : public Engine::Component {
public:
    using Rows = std::vector<Engine::Ref<ClanWarBattleRankPopupElement>>;

    // Each has a child "Ani".
    void OnShowAni(Rows rows);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarBattleRankListAni)

    Engine::Routine Animate(Rows rows);
    Engine::Routine BringReward(Engine::Ref<Engine::SceneObject> ownRow);

    Engine::Ref<Engine::FadeGroup> _reward;
    Engine::Ref<ClanWarSeasonEndResultClanTrophy> _trophy;
    Engine::Ref<Engine::Text> _descText;
    Engine::Ref<Engine::FadeGroup> _okButton;
};

}
