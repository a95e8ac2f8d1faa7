/*
 * Lets the player spend deck points on a war card. OnSetInfo stores the card and its cost and
 * picks one of three looks; Click checks the points again, signals requestUpgrade and sends the
 * request. EndRequest frees the button for the next click and signals requestUpgradeDone, so that
 * a listener can hold its popup open in between.
 */
#include "lobby/social/war/cards/ClanWarUpgradeButton.h"

#include "collection/cards/CardLevels.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/service/models/ClanWarModels.h"
#include "services/LoadAllSprite.h"
#include "ui/Widgets.h"
#include "ui/tips/SystemMessage.h"

DESCRIBE_RECORD(Social::ClanWarUpgradeButton::ButtonColors, (),
                (BackgroundColor, CostFieldColor, TitleFieldColor))
DESCRIBE_COMPONENT(Social::ClanWarUpgradeButton, (),
                   (_button, _background, _icon, _titleField, _costField, _clanPointText, _animation,
                    _disabledColor, _canBuyColor, _canUpgradeColor),
                   ())

namespace Social {

using Lobby::MyClanWarInfo;

const Events::EventHandlers& ClanWarUpgradeButton::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarUpgradeButton::EndRequest>(
            Events::EventAttributeType::OnClanWarMonsterLevelUp),
    };
    return handlers;
}

void ClanWarUpgradeButton::Started() {
    _button->Clicked.Add({this, &ClanWarUpgradeButton::Click});
}

void ClanWarUpgradeButton::OnSetInfo(int cardId, int level, int cost, std::string title) {
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    Owner().SetShown(!UI2::CardLevels::IsMaxLevel(cardId, level) && war.MyInfo &&
                     war.MyInfo->PrivateCDP != 0);
    _id = cardId;
    _cost = cost;
    // Set before Paint, which greys the icon by it. A cost equal to the points left can still be
    // paid.
    _isDisable = war.GetCurrentRemainDeckPoint() < cost;
    UI2::SetLabel(_titleField, std::move(title));
    UI2::SetLabel(_costField, cost);
    UI2::SetLabel(_clanPointText, war.GetCurrentRemainDeckPoint());
    if (_isDisable)
        Paint(_disabledColor, false);
    else if (ClanWarCardPool::BoughtLevel(cardId))
        Paint(_canUpgradeColor, true);
    else
        Paint(_canBuyColor, false);
}

// `beckons` runs the animation, which OnSetInfo wants just for an upgrade that can be paid; the
// scale goes back to 1 in case the clip has changed it.
void ClanWarUpgradeButton::Paint(const ButtonColors& colours, bool beckons) {
    UI2::Tint(_background, colours.BackgroundColor);
    UI2::Tint(_costField, colours.CostFieldColor);
    UI2::Tint(_titleField, colours.TitleFieldColor);
    LoadAllSprite::Instance().SetGrayAtlas(_icon, _isDisable);
    _animation->SetEnabled(beckons);
    _animation->Owner().Transform.SetLocalScale(1);
}

void ClanWarUpgradeButton::Click() {
    if (_isWaiting)
        return;
    // With a cost of 120 and 90 points left, 30 are missing: the message gets 30P and nothing is
    // sent.
    if (const int missing = _cost - MyClanWarInfo::Instance().GetCurrentRemainDeckPoint(); missing > 0)
        return UI2::SystemMessage::Show(UI2::Translate("UI.System.Errors.ClanWarDeck.NotEnoughPoint",
                                                       Foundation::FormatText("{0}P", missing)));
    // Flag and signal come before the request, so that EndRequest undoes them in the right order,
    // however soon it is called.
    _isWaiting = true;
    requestUpgrade();
    ClanHandler::Instance()->War().LevelUpMonster(_id, {this, &ClanWarUpgradeButton::EndRequest});
}

// Reached from the request's callback and from the level-up event, so it may run twice for one
// click; it then clears the flag and signals once more.
void ClanWarUpgradeButton::EndRequest() {
    _isWaiting = false;
    requestUpgradeDone();
}

}
