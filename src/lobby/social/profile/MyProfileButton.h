#pragma once

#include "foundation/events/EventComponent.h"

namespace Events {
struct OnChangeEloParam;
}

namespace Social {

class PlayerInfo;

// The player's own card in the lobby, which opens their profile, and the button that changes their name. Its
// template is "ui2/common:MyProfileButton".
class MyProfileButton final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(MyProfileButton)

    void Refresh();
    void OnChangeElo(const Events::OnChangeEloParam& change);
    void ShowWith(int elo);
    void OpenProfile();
    void OpenRenameBox();

    Engine::Ref<PlayerInfo> _playerInfo;
};

}
