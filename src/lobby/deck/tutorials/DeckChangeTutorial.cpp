/*
 * Leads the player through swapping one card into the deck. With every LateStep, NextToPress works
 * out the target afresh from the state of the view, so a wrong tap or a closed board needs no
 * handling of its own. The lesson ends when a deck change arrives whose slots hold the new card.
 */
#include "lobby/deck/tutorials/DeckChangeTutorial.h"

#include "foundation/events/LobbyEvents.h"
#include "lobby/deck/DeckView.h"
#include "lobby/deck/boards/Select.h"
#include "lobby/deck/boards/SwapBoard.h"
#include "online/service/models/DeckModels.h"
#include "ui/buttons/UIButton.h"

namespace UI2::Lobby::Deck {

constexpr size_t newcomer = 0, leaver = 1;

const Events::EventHandlers& DeckChangeTutorial::GetEventHandlers() const {
    // The handlers of LessonScript are joined in, since this override would otherwise hide them.
    static const Events::EventHandlers handlers = Events::Handlers(
        {Events::Handler<&DeckChangeTutorial::OnChangeDeckOk>(Events::EventAttributeType::OnChangeDeckOk)},
        LessonScript::GetEventHandlers());
    return handlers;
}

Engine::Ref<Engine::SceneObject> DeckChangeTutorial::NextToPress() const {
    const DeckView& view = *Get<DeckView>();
    const Card chosen = view.Select()->Element();
    const bool isChosen = chosen && chosen->Id() == Parameter(newcomer);
    // While the board is open, only the leaving card is pointed at, and nothing if another card
    // was chosen.
    if (view.SwapBard()->IsOpen())
        return isChosen ? view.GetSlot(Parameter(leaver)) : nullptr;
    if (isChosen && view.Select()->UseEnable())
        return &view.Select()->UseButton()->Owner();
    return view.GetSlot(Parameter(newcomer));
}

void DeckChangeTutorial::OnChangeDeckOk(const Events::OnChangeDeckOkParam* change) {
    if (change != nullptr && change->Result != nullptr &&
        SlotOf(change->Result->SlotData, Parameter(newcomer)))
        Complete();
}

}
