/*
 * Chooses the pointer's target by trying the furthest stage first: the tooltip, then the board of
 * the chosen card, then the card's slot. Nothing is remembered, so closing the tooltip leads the
 * pointer back a stage.
 */
#include "lobby/deck/lessons/UpgradeTutorial.h"

#include "collection/tooltips/MonsterTooltip.h"
#include "lobby/deck/DeckView.h"
#include "lobby/deck/boards/Select.h"
#include "ui/buttons/UIButton.h"

namespace UI2::Lobby::Deck {

Engine::Ref<Engine::SceneObject> UpgradeTutorial::NextToPress() const {
    const int cardId = Parameter(0);
    // A tooltip that is open for another monster does not count.
    if (MonsterTooltip::IsOpen() && MonsterTooltip::Instance()->MonsterId() == cardId)
        return MonsterTooltip::Instance()->UpgradeButton();
    const DeckView& view = *Get<DeckView>();
    if (const Card chosen = view.Select()->Element(); chosen && chosen->Id() == cardId)
        return &view.Select()->UpgradeButton()->Owner();
    return view.GetSlot(cardId);
}

void UpgradeTutorial::Completed() {
    if (MonsterTooltip::IsOpen())
        MonsterTooltip::Instance()->Close();
}

}
