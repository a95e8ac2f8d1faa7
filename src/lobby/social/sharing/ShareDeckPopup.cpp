/*
 * Lets the player leaf through the decks by tabs and sends the one on show. SetDeckTo keeps that
 * deck in _deck, and Send passes on just this copy, so what is sent is what was last drawn.
 */
#include "lobby/social/sharing/ShareDeckPopup.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/sharing/SharedDeck.h"
#include "lobby/social/sharing/SharedDeckView.h"
#include "online/player/MyInfo.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/widgets/IndexedComponent.h"
#include "ui/widgets/TabRow.h"

DESCRIBE_COMPONENT(Social::ShareDeckPopup, (Social::AbstractPopup),
                   (_deckView, _slotButtons, _slotCount, _sendButton, _canShareLayouts), (Send))

namespace Social {
namespace {

const Lobby::DeckInfoListModel& MyDecks() {
    return *Lobby::MyInfo::Instance()->DeckInfoModel;
}

}

void ShareDeckPopup::Show() {
    for (int index = 0; index < _slotCount; ++index)
        _slotButtons->ShowTab(index, index < std::ssize(MyDecks().DeckList));
    // Show can run again, and a second handler would draw each deck twice. It is added before
    // Choose so that the first choice reaches it too.
    _slotButtons->Chosen.Clear();
    _slotButtons->Chosen.Add({this, &ShareDeckPopup::SetDeckTo});
    // CurrentUsingDeck counts from 1 and the tabs from 0: deck 3 is tab 2, and a 0 is raised to 1
    // and gives tab 0. The clamp needs a _slotCount of at least 1.
    _slotButtons->Choose(std::clamp(MyDecks().CurrentUsingDeck, 1, _slotCount) - 1);
}

void ShareDeckPopup::SetDeckTo(int deckIndex) {
    if (deckIndex >= std::ssize(MyDecks().DeckList))
        return;
    _deck = SharedDeck::From(MyDecks().DeckList[deckIndex]->SlotData);
    _deckView->SetDeck(_deck);
    const int emptySlot =
        Common::StaticInfo::StaticInfoManager::Instance().GameLogicInfo()->Numerics->EmptySlotSkillId;
    const bool canShare = std::ranges::count(_deck, emptySlot) == 0;
    _sendButton->SetInteractable(canShare);
    // Index 1 is the layout for a deck that can be sent, 0 the one for a deck that cannot.
    UI2::SetIndexOfAll(_canShareLayouts, canShare);
}

void ShareDeckPopup::Send() {
    if (!IsChatReady())
        return;
    ParleyChatManager::SendShareDeck(_deck);
    Close();
}

}
