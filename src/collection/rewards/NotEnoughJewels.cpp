/*
 * Both shortage messages come from one helper; they differ in their texts, the shop page and the
 * callback.
 */
#include "collection/rewards/NotEnoughJewels.h"

#include "collection/tabs/ShopPage.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"

namespace UI2 {
namespace {

// `window` is the start of the text keys, to which ".Title", ".Description" and ".Button.Shop" are
// added, so a new window needs all three.
void ShowWayToShop(const std::string& window, Lobby::ShopPage page, Engine::Action<> onLeaveForShop) {
    const auto goToShop = [page, onLeaveForShop = std::move(onLeaveForShop)] {
        onLeaveForShop();
        Lobby::GoToShop(page);
    };
    const auto box = MessageBox::Instance();
    box->AddButton(Translate(window + ".Button.Shop"), goToShop, UIButton::ColorType::Blue);
    box->Open(Translate(window + ".Title"), Translate(window + ".Description"));
}

}

void ShowNotEnoughJewels(Engine::Action<> onLeaveForShop) {
    ShowWayToShop("UI.LobbyErrors.NotEnoughJemWindow", Lobby::JewelPage, std::move(onLeaveForShop));
}

void ShowNotEnoughGold() {
    ShowWayToShop("UI.LobbyErrors.NotEnoughGoldWindow", Lobby::GoldPage, nullptr);
}

}
