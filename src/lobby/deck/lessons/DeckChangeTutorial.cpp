/*
 * Guides the player through swapping one card for another, working out the next target afresh in
 * each late step from the deck's data and the boards. No progress is stored but the done flag, so
 * the pointer follows when the player closes a board or picks another card.
 */
#include "lobby/deck/lessons/DeckChangeTutorial.h"

#include "lobby/deck/DeckView.h"
#include "lobby/deck/boards/Select.h"
#include "lobby/deck/boards/SwapBoard.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "ui/buttons/UIButton.h"

namespace UI2::Lobby::Deck {

constexpr size_t newcomer = 0, leaver = 1;

void DeckChangeTutorial::LateStep() {
    PointAt(NextToPress());
    // Completes on the change from not done to done, so a task that stays done does not complete
    // the lesson again in the next step.
    const bool wasDone = std::exchange(_isDone, IsTaskDone());
    if (_isDone && !wasDone)
        Complete();
}

Engine::Ref<Engine::SceneObject> DeckChangeTutorial::NextToPress() const {
    const auto& slots = ::Lobby::MyInfo::Instance()->DeckInfoModel->GetCurrentDeckInfo()->SlotData;
    if (SlotOf(slots, Parameter(newcomer)))
        return nullptr;
    const DeckView& view = *Get<DeckView>();
    const Card chosen = view.Select()->Element();
    const bool isChosen = chosen && chosen->Id() == Parameter(newcomer);
    if (view.SwapBard()->IsOpen() && isChosen) // the player may have taken the other out before
        return view.GetSlot(SlotOf(slots, Parameter(leaver)) ? Parameter(leaver)
                                                             : slots.at(::Lobby::Deck::MonsterStartSlot));
    // The swap board is open for another card, so no slot would be right to point at.
    if (view.SwapBard()->IsOpen())
        return nullptr;
    if (isChosen && view.Select()->UseEnable())
        return &view.Select()->UseButton()->Owner();
    return view.GetSlot(Parameter(newcomer));
}

}
