#pragma once

#include "collection/levelup/AbstractUpgradeButton.h"

namespace Engine {
class Text;
}

namespace UI2 {

// Puts gold into a summoner's skill. Once the skill has the player's own level, it is grey and tells the
// level that they must reach.
class SummonerSkillUpgradeButton final : public AbstractUpgradeButton {
public:
    void OnSetInfo(int skillId, int level, int cardCount) override;

protected:
    void Click() override;
    void Request(::Lobby::DeckRequests& requests, bool useJewel) override;

private:
    DESCRIBED_FIELDS(SummonerSkillUpgradeButton)

    Engine::Ref<Engine::SceneObject> _guid; // the hint
    Engine::Ref<Engine::Text> _needLevelField;
};

}
