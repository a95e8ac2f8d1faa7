#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnChangeMenuParam;
}

namespace UI2::Lobby {

class TopInfoElement;
class TopInfoExpElement;

// The bar along the top of the lobby: level, gold and jewels. It fills itself at the entry; later changes
// come through the GetRewardMotion. The clans' tab needs its room.
class TopInfo final : public Events::EventComponent {
public:
    Engine::Ref<TopInfoElement> Gold() const { return _gold; }
    Engine::Ref<TopInfoElement> Jewel() const { return _gem; }
    Engine::Ref<TopInfoExpElement> Xp() const { return _exp; }

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(TopInfo)

    void OnSetTopInfo();
    void OnChangeMenu(const Events::OnChangeMenuParam& change);

    Engine::Ref<TopInfoElement> _gold;
    Engine::Ref<TopInfoElement> _gem;
    Engine::Ref<TopInfoExpElement> _exp;
};

}
