/*
 * Fills empty skill slots with cards that the player owns, by way of DeckManager::UpdateDeck. Init
 * has to hand over the manager before the first event that leads to a request. Do runs when the
 * player's data arrives, for a new card and after a confirmed deck change, so each success starts
 * the next request. The chain ends when Fill finds nothing new to ask for.
 */
#include "lobby/deck/DeckAutoUpdater.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/deck/Cards.h"
#include "lobby/deck/DeckManager.h"
#include "lobby/deck/list/MonsterList.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "online/service/web/HttpMessageDispatcher.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

DESCRIBE_COMPONENT(UI2::Lobby::DeckAutoUpdater, (), (), ())

namespace UI2::Lobby {

using ::Common::StaticInfo::StaticInfoManager;
using Events::EventAttributeType;
using ::Lobby::MyInfo;

namespace {

bool IsSuitable(int cardId) {
    const auto& skills = StaticInfoManager::Instance().SkillInfos();
    // Tested before the index below, so that a card without a skill record is turned down and not
    // looked up.
    if (!skills.Exist(cardId))
        return false;
    const auto skill = skills[cardId];
    return !skill->IsHide && skill->IsUsable && skill->OwnerActorId == 0;
}

}

const Events::EventHandlers& DeckAutoUpdater::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&DeckAutoUpdater::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&DeckAutoUpdater::Do>(EventAttributeType::OnGetNewCard),
        Events::Handler<&DeckAutoUpdater::Do>(EventAttributeType::OnChangeDeckOk),
    };
    return handlers;
}

void DeckAutoUpdater::OnInitPlayerInfo() {
    // New player data starts a new visit, and what was refused before may be tried once more.
    _asked.clear();
    Do();
}

void DeckAutoUpdater::Do() {
    // The lobby has been entered anew as no answer to a change could be read: the next could lead there
    // again.
    if (::Lobby::WebClient::Instance()->HasLost(RestfulAPI::Lobby::UpdateDeck))
        return;
    const auto& decks = MyInfo::Instance()->DeckInfoModel;
    // The flag is read anew for each deck and not once before the loop, so a request started for
    // one deck can hold back the decks after it.
    for (const auto& deck : decks->DeckList)
        if (!decks->IsRequestUpdateDeck)
            Fill(*deck);
}

void DeckAutoUpdater::Fill(const ::Lobby::DeckInfo& deck) {
    // An empty slot is not absent from the map but holds a special skill id, so searching for that
    // id as if it were a card finds the first empty slot.
    const auto slot = Deck::SlotOf(deck.SlotData,
                                   StaticInfoManager::Instance().GameLogicInfo()->Numerics->EmptySlotSkillId);
    if (!slot)
        return;
    for (const auto& card : MyInfo::Instance()->MonsterList)
        if (IsSuitable(card->Id) && !Deck::SlotOf(deck.SlotData, card->Id)) {
            // The insertion tells whether the triple is new. Once deck 1, slot 5 and card 30 were
            // asked for, the next pass finds them in the set and sends nothing, which keeps a
            // refusal from being repeated without end.
            if (_asked.emplace(deck.DeckNo, *slot, card->Id).second)
                _deckManager->UpdateDeck(deck.DeckNo, *slot, card->Id, true);
            // One call tries one card at most, even if that card had been asked for before.
            return;
        }
}

}
