#include "collection/rewards/NotEnoughJewels.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/LobbyEvents.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

namespace UI2 {

void ShowNotEnoughJewels(Engine::Action<> onLeaveForShop) {
    const auto goToShop = [onLeaveForShop = std::move(onLeaveForShop)] {
        constexpr int jewelsPageOfShop = 2;
        onLeaveForShop();
        Events::Send(Events::EventAttributeType::OnMoveMenu,
                     Events::OnMoveMenuParam(Lobby::SceneName::Shop, jewelsPageOfShop));
    };
    const auto box = MessageBox::Instance();
    box->AddButton(Translate("UI.LobbyErrors.NotEnoughJemWindow.Button.Shop"), goToShop,
                   UIButton::ColorType::Blue);
    box->Open(Translate("UI.LobbyErrors.NotEnoughJemWindow.Title"),
              Translate("UI.LobbyErrors.NotEnoughJemWindow.Description"));
}

}
