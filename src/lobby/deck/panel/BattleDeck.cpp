/*
 * Shows the deck in use in the slots of the panel and marks its number among the deck buttons.
 * OnInit sets up the buttons and fills the slots for the first time; OnSetDeck reads the current
 * deck number again and refills the same slot cards. The other methods change only the cards
 * already in the slots.
 */
#include "lobby/deck/panel/BattleDeck.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "lobby/deck/Cards.h"
#include "online/player/DeckModel.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "ui/buttons/UIButton.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::BattleDeck, (UI2::Lobby::Deck::View::SlotPanel), (_indexButton),
                   ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;
using ::Lobby::MyInfo;

void BattleDeck::OnInit() {
    _indexButtons.Fill(_indexButton, {this, [this](int deckNo) { OnChangeIndex(deckNo); }});
    OnSetDeck();
}

void BattleDeck::OnSetDeck() {
    const int deckNo = MyInfo::Instance()->DeckInfoModel->CurrentUsingDeck;
    const auto deck = DeckModel::Instance().GetDeck(deckNo);
    _indexButtons.MarkAsChosen(deckNo);
    // A slot without an entry is passed id 0, as are all slots when there is no such deck.
    for (const Card& slot : _lists)
        SetSlot(slot, deck && deck->SlotData.contains(slot->Index) ? deck->SlotData.at(slot->Index) : 0);
}

// A card that the catalogue lacks leaves its slot empty.
void BattleDeck::SetSlot(Card slot, int cardId) {
    constexpr int marksAboveElo = 100;
    // The mark belongs to the card and not to the slot, so it goes when another card moves in. The
    // old id has to be compared before the slot gets its new data.
    if (slot->Id() != cardId)
        slot->OnHideNewMark();
    if (!DeckModel::Instance().GetElementModel(cardId)) {
        ElementModel empty;
        empty.Type = ElementType::Empty_Skill;
        slot->OnUpdate(empty, false, false);
        return ShowHomeOf(slot);
    }
    slot->OnSetData(cardId);
    // The erase stands first so that the card leaves the list of new ones even when the Elo is 100
    // or less. A card is thus marked at most once for its entry there, and a refill of the same
    // card leaves the mark alone.
    if (std::erase(::Lobby::LobbyModel::Instance().TakeNewCard, cardId) > 0 &&
        MyInfo::Instance()->Elo() > marksAboveElo)
        slot->OnShowNewMark();
    ShowHomeOf(slot);
}

void BattleDeck::OnUpInfo(const Entries& entries) {
    for (const auto& entry : entries)
        if (const Card card = FindCard(_lists, entry->Id))
            card->OnUpdate(*entry, false, false);
}

void BattleDeck::OnChangePlayerLevel() {
    for (const Card& card : _lists)
        if (IsSummoner(card))
            card->OnResetData();
}

void BattleDeck::OnHideNewMark() {
    for (const Card& card : _lists)
        card->OnHideNewMark();
}

}
