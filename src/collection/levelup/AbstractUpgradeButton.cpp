/*
 * Handles the look and the payment of a level-up button, leaving Click and Request to subclasses.
 * Pay compares the gold held with the cost last given to OnSetCost, then either sends the request
 * or offers to cover the gap with jewels. Accepting the offer leads through PayJewels to Send with
 * the jewel flag, or to the notice about too few jewels, whose callback raises requestClose.
 */
#include "collection/levelup/AbstractUpgradeButton.h"

#include "collection/rewards/BuyMessageBox.h"
#include "collection/rewards/NotEnoughJewels.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/Belongings.h"
#include "online/service/models/ClanWarModels.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::AbstractUpgradeButton, (),
                   (_costField, _titleField, _background, _goldIcon, _upgradeButton, _animation, _shine,
                    _upgradeClanWarReward),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;

void AbstractUpgradeButton::Created() {
    // Has to be read before the first SetDisabled, which tints over this colour and needs it to
    // restore the button.
    _enabledColour = _background->GetColour();
    _upgradeButton->Clicked.Add({this, &AbstractUpgradeButton::Click});
}

void AbstractUpgradeButton::OnSetCost(int cost) {
    Owner().SetShown(true);
    _cost = cost;
    SetLabel(_costField, cost);
}

void AbstractUpgradeButton::SetDisabled(bool isDisabled) {
    _isDisable = isDisabled;
    const Colour writing = isDisabled ? Colour::FromBytes(149, 149, 149) : Colour::White;
    Tint(_background, isDisabled ? Colour::FromBytes(80, 80, 80) : _enabledColour);
    Tint(_costField, writing);
    Tint(_titleField, writing);
    Show(_shine, !isDisabled);
    LoadAllSprite::Instance().SetGrayAtlas(_goldIcon, isDisabled);
    if (_animation) {
        _animation->SetEnabled(!isDisabled);
        // A clip stopped halfway may leave its object scaled, so the size is reset.
        _animation->Owner().Transform.SetLocalScale(1);
    }
}

void AbstractUpgradeButton::ShowClanWarReward(bool mayShow) {
    const auto& war = ::Lobby::MyClanWarInfo::Instance();
    // MyInfo is tested before PrivateCDP is read through it, as it may be null.
    Show(_upgradeClanWarReward, mayShow && war.MyInfo && war.MyInfo->PrivateCDP != 0 &&
                                    war.IsJoinCurrentSeason() && war.IsInPrepareTime());
}

void AbstractUpgradeButton::Pay() {
    const int gold = ::Lobby::Belongings::Gold().Held;
    // Gold equal to the cost is enough. With 700 held and a cost of 1000, jewels are offered for
    // the missing 300 only.
    if (gold >= _cost)
        Send(false);
    else
        OfferJewels(_cost - gold);
}

void AbstractUpgradeButton::OfferJewels(int missingGold) {
    const int price = StaticInfoManager::Instance().GameLogicInfo()->Numerics->GetJewelsForGold(missingGold);
    const auto box = BuyMessageBox::OnShow();
    box->AddButton(std::to_string(price), Common::Types::PaymentType::Jewel)
        ->Clicked.Add({this, [this, box, price] {
                           box->Close();
                           PayJewels(price);
                       }});
    box->OnSetMessage(Translate("UI.LobbyErrors.NotEnoughWindow.Title"),
                      Translate("UI.LobbyErrors.NotEnoughWindow.Description") + "\n" +
                          Translate("NotEnough.Gold", missingGold));
}

void AbstractUpgradeButton::PayJewels(int price) {
    // Jewels are counted when the offer is accepted, not when the box was opened.
    if (::Lobby::Belongings::Jewels().Held >= price)
        return Send(true);
    ShowNotEnoughJewels({this, [this] { requestClose(); }});
}

void AbstractUpgradeButton::Send(bool useJewel) {
    // Without a handler nothing is sent.
    if (const auto handler = ::Lobby::AbstractLobbyHandler::Instance())
        Request(handler->Decks(), useJewel);
}

}
