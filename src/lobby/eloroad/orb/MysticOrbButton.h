#pragma once

#include "foundation/events/EventComponent.h"

namespace Lobby {

class MysticOrbInfo;

// The player's orb on the battle tab, beside a fade group. It opens the road.
class MysticOrbButton final : public Events::EventComponent {
public:
    void OnShow(bool isShown);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(MysticOrbButton)

    void ShowElo();
    void OnShowMysticOrbButton() { OnShow(true); }
    void OpenRoad();

    Engine::Ref<MysticOrbInfo> _mystirOrbInfo;
};

}
