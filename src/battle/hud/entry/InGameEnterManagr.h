#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnArenaMatchResultParam;
}

namespace Hud {

class FightMotion;
class MapLoading;

// Chooses how a battle begins: with the two players facing each other, or, in stages and after a lost
// connection, with the map's name. Either ends in OnSetCountdownFinish, which starts the game, unless
// somebody has given up by then.
class InGameEnterManagr final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnArenaMatchResult(Events::OnArenaMatchResultParam& match);
    void OnMapLoadingFinish();
    void OnFinishVSMotion();
    void OnArenaResult();

    Engine::Ref<MapLoading> _mapLoading;
    Engine::Ref<FightMotion> _fightMotion;
};

}
