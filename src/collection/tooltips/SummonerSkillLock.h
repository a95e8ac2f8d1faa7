#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace UI2 {

// Covers a summoner's skill until the player has earned it, and tells at which rating they will.
class SummonerSkillLock final : public Engine::Component {
public:
    // Shows or hides itself. True when the skill is unlocked.
    bool OnCheckLicenses();

private:
    DESCRIBED_FIELDS(SummonerSkillLock)

    Engine::Ref<Engine::Text> _eloText;
    Engine::Ref<Engine::Text> _text;
};

}
