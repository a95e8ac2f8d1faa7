#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// The back of a card that a deck level unlocks.
class ClanWarCardReward final : public Engine::Component {
public:
    Engine::Ref<Engine::Picture> Grade;
};

// What the next deck level brings, as of the moment it is made. The last two levels are not told of.
class ClanWarPrepareNextRewardView final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarPrepareNextRewardView)

    void OnSetCardReward(std::vector<int> ids);

    Engine::Ref<Engine::SceneObject> _cardRewardList;
    Engine::Ref<Engine::SceneObject> _monsterElement;
    Engine::Ref<Engine::SceneObject> _skillElement;
    Engine::Ref<Engine::SceneObject> _hpReward;
    Engine::Ref<Engine::Text> _hpField;
    Engine::Ref<Engine::SceneObject> _actionReward;
    Engine::Ref<Engine::Text> _actionField;
};

}
