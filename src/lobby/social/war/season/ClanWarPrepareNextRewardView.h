#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace Social {

class ClanWarCardReward;

// What the next deck level brings, as of the moment it is made. The last two levels are not told of.
class ClanWarPrepareNextRewardView final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarPrepareNextRewardView)

    void OnSetCardReward(std::vector<int> ids);

    Engine::Ref<Engine::SceneObject> _cardRewardList;
    Engine::Ref<ClanWarCardReward> _monsterElement; // the templates
    Engine::Ref<ClanWarCardReward> _skillElement;
    Engine::Ref<Engine::SceneObject> _hpReward;
    Engine::Ref<Engine::Text> _hpField;
    Engine::Ref<Engine::SceneObject> _actionReward;
    Engine::Ref<Engine::Text> _actionField;
};

}
