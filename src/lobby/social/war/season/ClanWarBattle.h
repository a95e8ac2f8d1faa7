#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

class ClanWarTimeBar;
class ClanWarTimer;

// The war page on the day of the battles. Like its parts it reads the war once: after a battle the lobby is
// new.
class ClanWarBattle final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarBattle)

    Engine::Ref<Engine::Picture> _mark;
    Engine::Ref<ClanWarTimer> _timer;
    Engine::Ref<ClanWarTimeBar> _timeProgressBar;
    Engine::Ref<Engine::Text> _starCountField;
};

// The player's own stars, of all that they could win.
class ClanWarBattleMyCombatPointView final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarBattleMyCombatPointView)

    Engine::Ref<Engine::Text> _countField;
};

}
