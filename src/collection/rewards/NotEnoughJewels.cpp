#include "collection/rewards/NotEnoughJewels.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/LobbyEvents.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

namespace UI2 {
namespace {

constexpr int goldPageOfShop = 1;
constexpr int jewelsPageOfShop = 2;

void ShowWayToShop(const std::string& window, int page, Engine::Action<> onLeaveForShop) {
    const auto goToShop = [page, onLeaveForShop = std::move(onLeaveForShop)] {
        onLeaveForShop();
        Events::Send(Events::EventAttributeType::OnMoveMenu,
                     Events::OnMoveMenuParam(Lobby::SceneName::Shop, page));
    };
    const auto box = MessageBox::Instance();
    box->AddButton(Translate(window + ".Button.Shop"), goToShop, UIButton::ColorType::Blue);
    box->Open(Translate(window + ".Title"), Translate(window + ".Description"));
}

}

void ShowNotEnoughJewels(Engine::Action<> onLeaveForShop) {
    ShowWayToShop("UI.LobbyErrors.NotEnoughJemWindow", jewelsPageOfShop, std::move(onLeaveForShop));
}

void ShowNotEnoughGold() {
    ShowWayToShop("UI.LobbyErrors.NotEnoughGoldWindow", goldPageOfShop, nullptr);
}

}
