#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class RawPicture;
class Text;
}

namespace UI2 {

// The head of a summoner's tooltip: portrait, name, health and the damage of its own attack.
class SummonerTooltipBasicInfo final : public Engine::Component {
public:
    void OnSetInfo(int summonerId, int summonerLevel, int actionLevel, int extraHp);

private:
    DESCRIBED_FIELDS(SummonerTooltipBasicInfo)

    Engine::Ref<Engine::Text> _nameText;
    Engine::Ref<Engine::Text> _hpText;
    Engine::Ref<Engine::Text> _damageText;
    Engine::Ref<Engine::RawPicture> _portrait;
};

}
