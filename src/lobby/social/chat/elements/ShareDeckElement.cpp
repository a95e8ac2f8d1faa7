/*
 * Shows a shared deck and lets the player copy it over the deck in use. Fill draws the cards and
 * leaves the button to CheckCopy, which runs again on OnGetNewCard because a new card may be the
 * one that was lacking. Copy only asks; the update is sent from the answer.
 */
#include "lobby/social/chat/elements/ShareDeckElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/social/sharing/SharedDeck.h"
#include "lobby/social/sharing/SharedDeckView.h"
#include "online/requests/Belongings.h"
#include "online/requests/families/DeckRequests.h"
#include "online/service/models/DeckModels.h"
#include "ui/Widgets.h"
#include "ui/popups/MessageBox.h"
#include "ui/widgets/IndexedComponent.h"

DESCRIBE_COMPONENT(Social::ShareDeckElement, (Social::AbstractChatElement),
                   (_deckView, _copyButton, _canCopyLayouts, _isMineLayouts), (Copy))

namespace Social {

using UI2::Translate;

const Events::EventHandlers& ShareDeckElement::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ShareDeckElement::CheckCopy>(Events::EventAttributeType::OnGetNewCard),
    };
    return handlers;
}

void ShareDeckElement::Fill() {
    UI2::SetIndexOfAll(_isMineLayouts, Info().IsMine());
    _deckView->SetDeck(Info().Deck);
    CheckCopy();
}

void ShareDeckElement::CheckCopy() {
    const bool isWhole = SharedDeck::IsWhole(Info().Deck);
    // all_of is true of an empty list, so owning the cards counts only together with IsWhole.
    const bool canCopy = isWhole && std::ranges::all_of(Info().Deck, [](int card) {
                             return Lobby::Belongings::FindCard(card) != nullptr;
                         });
    // A deck that is not whole has no button at all; a whole one with a card that the player lacks
    // shows it, but it cannot be pressed.
    UI2::Show(_copyButton, isWhole);
    _copyButton->SetInteractable(canCopy);
    UI2::SetIndexOfAll(_canCopyLayouts, canCopy);
}

// By the answer this element may show another row.
void ShareDeckElement::Copy() {
    // The lambda keeps its own copy of the cards, while CurrentUsingDeck is read when the button
    // is pressed, so the cards go to the deck in use at that moment.
    const auto takeOver = [deck = Info().Deck] {
        Lobby::AbstractLobbyHandler::Instance()->Decks().UpdateDeckAll(
            Lobby::MyInfo::Instance()->DeckInfoModel->CurrentUsingDeck, deck);
    };
    const auto box = UI2::MessageBox::Instance();
    box->AddButton(Translate("UI.ShareDeck.Copy"), takeOver, UI2::UIButton::ColorType::Blue);
    box->Open(Translate("UI.ShareDeck.Copy.Title"), Translate("UI.ShareDeck.Copy.Desc"));
}

}
