/*
 * Lets the player pick which deck card the chosen one replaces. OnSetData raises the candidates,
 * sets them wobbling and routes their taps to OnSetSwapId, which reports the choice and closes the
 * board. Close undoes each of these changes, so every way out has to pass through it.
 */
#include "lobby/deck/boards/SwapBoard.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "lobby/deck/Cards.h"
#include "lobby/deck/boards/Layers.h"
#include "online/service/models/DeckModels.h"
#include "ui/popups/BackButtonController.h"
#include "ui/popups/OpenPopups.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::SwapBoard, (), (), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;

void SwapBoard::OnSetData(Card chosen, const Cards& replaceable) {
    constexpr float tilt = 5;
    // A second call while the board is open is ignored; it would add layers and animations to the
    // cards twice.
    if (IsOpen())
        return;
    Owner().SetShown(true);
    Canvas::AddLayer(Owner(), LayerShift + Layers::SwapShade);
    OpenPopups::Add(&Owner()); // no swiping to another tab meanwhile
    if (const auto backKey = BackButtonController::Current())
        backKey->OnAddBack({this, &SwapBoard::Close});
    _element = chosen;
    _cardId = chosen->Id();
    _replaceableElements = replaceable;
    // The chosen card must not be its own target. One that comes from the list is not among them,
    // and nothing is erased.
    std::erase(_replaceableElements, chosen);
    for (const Card& card : _replaceableElements) {
        Canvas::AddLayer(card->Owner(), LayerShift + Layers::ReplaceableCard);
        card->OnButtonUp = {this, &SwapBoard::OnSetSwapId};
        // Starts each card at -5 degrees, from where the animation swings it to 5 and back.
        card->Icons()->Transform.SetLocalEuler({0, 0, -tilt});
        _selectAnimations.push_back(
            Tween::RotationZ(card->Icons(), tilt, 0.28f).SetEase(Ease::Linear).BackAndForth());
    }
}

void SwapBoard::OnSetSummoner(Card chosen) {
    OnSwap(::Lobby::Deck::StartSlot, chosen->Id());
}

// A reply may have changed the deck since the card was chosen; then the choice is void.
void SwapBoard::OnSetSwapId(int targetId) {
    const Card target = FindCard(_replaceableElements, targetId);
    if (target && _element && _element->Owner().IsShown() && _element->Id() == _cardId) {
        // A nonzero Index means the chosen card already has a place in the deck, so the two trade
        // places; with 0 it comes from the list and takes the target's slot.
        if (_element->Index != 0)
            OnSwapPosition(target, _element);
        else
            OnSwap(target->Index, _cardId);
    }
    Close();
}

void SwapBoard::Close() {
    if (!IsOpen())
        return;
    // The animations stop before the angles are reset below, or they could tilt the cards again.
    for (Tween& wobble : std::exchange(_selectAnimations, {}))
        wobble.Stop();
    for (const Card& card : std::exchange(_replaceableElements, {})) {
        Canvas::RemoveLayer(card->Owner());
        card->OnButtonUp = nullptr;
        card->Icons()->Transform.SetLocalEuler({0, 0, 0});
    }
    if (const auto backKey = BackButtonController::Current())
        backKey->OnRemoveBack({this, &SwapBoard::Close});
    OpenPopups::Remove(&Owner());
    Owner().SetShown(false);
    // Sent last, when the cards are back to normal and the board is hidden.
    OnClose();
}

void SwapBoard::Destroyed() {
    // The board may be destroyed while open, without Close; its entry among the open popups must
    // not outlive it.
    OpenPopups::Remove(&Owner());
}

}
