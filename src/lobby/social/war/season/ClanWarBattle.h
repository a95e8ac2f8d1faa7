#pragma once

#include "foundation/events/EventComponent.h"

namespace Engine {
class Picture;
class Text;
}

namespace Events {
struct OnClanWarPointRankParam;
}

namespace Social {

class ClanWarTimeBar;
class ClanWarTimer;

// The war page on the day of the battles. Its parts read the player's own record once: after a battle the
// lobby is new. The clan's stars follow the ranking below them.
class ClanWarBattle final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarBattle)

    void OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking);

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
