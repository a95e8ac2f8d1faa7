#pragma once

#include "engine/scene/Component.h"

namespace Common::StaticData::Mail {
struct MailTemplateRewardInfo;
}

namespace Social {

// What the season pays the player, but for cards. Each element has a child "Count" and is authored hidden.
class ClanWarSeasonEndResultMyReward final : public Engine::Component {
public:
    // Null leaves it empty.
    void OnSetData(const Common::StaticData::Mail::MailTemplateRewardInfo* reward);

private:
    DESCRIBED_FIELDS(ClanWarSeasonEndResultMyReward)

    Engine::Ref<Engine::SceneObject> _elementCube; // also with "Icon", "ClanWarBadge" and a button
    Engine::Ref<Engine::SceneObject> _elementGold;
    Engine::Ref<Engine::SceneObject> _elementGem;
};

}
