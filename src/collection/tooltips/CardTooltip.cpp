/*
 * Runs a card popup in two views, the player's own card and a card at a given level. Both go
 * through ShowView, which stores the state, hides gauge and buttons and loads the page; for an
 * owned card OnShow then brings them back with OnSetMyInfo. _ownCardId tells the views apart, and
 * level-up replies are ignored while it is 0. OnShow also hides the lobby's tab, which Destroyed
 * gives back.
 */
#include "collection/tooltips/CardTooltip.h"

#include "collection/cards/ElementGauge.h"
#include "collection/levelup/AbstractUpgradeButton.h"
#include "collection/tooltips/CardPage.h"
#include "collection/tooltips/OpenCardTooltip.h"
#include "collection/tooltips/widgets/TooltipUseButton.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/DeckEvents.h"
#include "foundation/events/lobby/MenuEvents.h"
#include "online/requests/Belongings.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/popups/CoveredTab.h"

#include <utility>

DESCRIBE_COMPONENT(UI2::CardTooltip, (UI2::TooltipPopup), (_cardCountProgressBar, _useButton, _upgradeButton),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;

const Events::EventHandlers& CardTooltip::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&CardTooltip::OnMonsterLevelUp>(EventAttributeType::OnMonsterLevelUp),
    };
    return handlers;
}

void CardTooltip::Created() {
    WithEvents::Created();
    _useButton->onClick.Add({this, &CardTooltip::Use});
    _upgradeButton->requestClose.Add({this, &CardTooltip::Close});
    ShowOwnParts(false);
}

void CardTooltip::Destroyed() {
    // This also runs when the tab was never hidden, as after OnShowLevelInfo alone; ShowLobbyTab
    // then does nothing.
    ShowLobbyTab(true);
    WithEvents::Destroyed();
}

void CardTooltip::ShowAtLowestLevel(int cardId) {
    OpenCardTooltip(cardId, StaticInfoManager::Instance().LevelUpInfoGetMinLevel(cardId));
}

void CardTooltip::OnShow(int cardId) {
    ShowLobbyTab(false);
    const auto card = ::Lobby::Belongings::FindCard(cardId);
    // A card that the player lacks gets the plain view, without buttons. For an owned one a false
    // ShowView means that the popup has closed, so gauge and buttons are left alone.
    if (!card)
        OnShowLevelInfo(cardId, StaticInfoManager::Instance().LevelUpInfoGetMinLevel(cardId));
    else if (ShowView(cardId, card->Level, true))
        OnSetMyInfo(cardId, card->Count);
}

void CardTooltip::OnShowLevelInfo(int cardId, int level) {
    if (ShowView(cardId, level, false))
        ShowLevel(level);
}

bool CardTooltip::ShowView(int pageId, int level, bool isOwnView) {
    _pageId = pageId;
    // Cleared until OnSetMyInfo sets it, so that a late level-up reply cannot bring the buttons
    // into a plain view.
    _ownCardId = 0;
    _level = level;
    ShowOwnParts(false);
    Show(_levelField, false);
    return ShowPage(pageId, level, isOwnView);
}

void CardTooltip::ShowOwnParts(bool isShown) {
    Show(_cardCountProgressBar, isShown);
    Show(_upgradeButton, isShown);
    Show(_useButton, isShown);
    MakeRoomForButtons(isShown);
}

void CardTooltip::OnSetMyInfo(int cardId, int count) {
    _ownCardId = cardId;
    _count = count;
    ShowOwnParts(true);
    _cardCountProgressBar->OnSetData(cardId, count, _level, false);
    // The upgrade goes to the card of the page, the use to the card in the deck. The two ids
    // differ for a summoner, whose skill is what gets levelled.
    _upgradeButton->OnSetInfo(_pageId, _level, count);
    _useButton->OnSetInfo(cardId);
}

// The lobby counts who hides its tab, so each hiding is undone exactly once.
void CardTooltip::ShowLobbyTab(bool isShown) {
    // The flag starts as false. The first ShowLobbyTab(false) gets false back, which equals
    // isShown, and hides the tab; a second one gets true and does nothing. ShowLobbyTab(true) then
    // gets true, gives the tab back, and does nothing if called again.
    if (std::exchange(_hidesLobbyTab, !isShown) == isShown)
        Lobby::ShowTab(Lobby::SceneName::Undefined, isShown);
}

void CardTooltip::Use() {
    // A handler of the signal may destroy this popup. The reference, held on the stack, then tests
    // as empty, and Close is not called on an object that is gone.
    const Ref<CardTooltip> self = this;
    OnUseButtonClick(_ownCardId);
    if (self)
        Close();
}

// A refusal comes this way too, and may name no card. It only frees the button that waits for it.
void CardTooltip::OnMonsterLevelUp(const Events::OnMonsterLevelUpParam& levelUp) {
    if (_ownCardId == 0)
        return;
    const auto& reply = *levelUp.Response;
    if (reply.ErrorCode == decltype(reply.ErrorCode)::Success) {
        // A success for another card leaves this view as it is.
        if (reply.MonsterId != _pageId)
            return;
        // Stored before OnSetMyInfo runs below, which reads _level for the gauge and the upgrade
        // button.
        _level = reply.MonsterLevel;
        _count = reply.MonsterCount;
        _page->OnResetInfo(_level);
        ShowHead(); // the gauge there tells what the upgrade has brought
    }
    // After a refusal _level and _count still hold the old values, so gauge and buttons are set
    // again with the same numbers.
    OnSetMyInfo(_ownCardId, _count);
}

Ref<SceneObject> CardTooltip::UpgradeButton() const {
    return &_upgradeButton->Owner();
}

}
