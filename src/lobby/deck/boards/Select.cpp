/*
 * Opens around one card, raises and enlarges it, and reports button presses as signals that carry
 * the card's id. OnSetData and OnSetUse both go through Open and differ in which buttons they
 * show; PutCardBack undoes what Open did to the card. While the board is open, FrameStep closes it
 * on a press elsewhere, and LateStep keeps it on its card or closes it when the card is gone.
 */
#include "lobby/deck/boards/Select.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Pointers.h"
#include "lobby/deck/boards/Layers.h"
#include "online/player/MyInfo.h"
#include "ui/Widgets.h"
#include "ui/buttons/UIButton.h"
#include "ui/popups/BackButtonController.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::Select, (),
                   (_infoButton, _upgradeButton, _useButton, _swapButton, _closeButton, _background), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;

void Select::Created() {
    // Measured once, before SetShort first changes it.
    _backgroundOrgHeight = _background->Owner().Transform.Size().y;
    // Upgrading happens in the tooltip.
    _infoButton->Clicked.Add({this, &Select::InfoButtonClick});
    _upgradeButton->Clicked.Add({this, &Select::InfoButtonClick});
    _useButton->Clicked.Add({this, &Select::UseButtonClick});
    _swapButton->Clicked.Add({this, &Select::SwapButtonClick});
    Owner().SetShown(false);
}

void Select::Open(Card card, int order) {
    // Opening again for the same card, as when the player goes on to choose a slot, leaves it
    // enlarged and does not restart the animation.
    if (card != _element) {
        PutCardBack();
        _element = card;
        _iconScaleSequence = Tween::Scale(card->Icons(), 1.2f, 0.1f).SetEase(Ease::OutBack);
    }
    // Kept apart from the card itself so that LateStep can notice when the card object has come to
    // show another id.
    _cardId = card->Id();
    card->OnSetSelect();
    if (const auto backKey = BackButtonController::Current())
        backKey->OnAddBack({this, &Select::OnClose});
    Owner().SetShown(true);
    // With no shift, a board in the list lies at 98 and its card at 99; in the deck they lie at
    // 102 and 103.
    Canvas::AddLayer(Owner(), LayerShift + order);
    Canvas::AddLayer(card->Owner(), LayerShift + order + 1, false);
    Owner().Transform.SetLocalScale(card->Owner().Transform.LocalScale());
    Owner().Transform.SetWorldPosition(card->Owner().Transform.WorldPosition());
}

void Select::OnSetData(Card card, bool canSwap, bool isInDeck) {
    if (!card->IsUsable())
        return;
    Open(card, isInDeck ? Layers::BoardInDeck : Layers::BoardInList);
    const bool isUpgradable = card->IsUpgradable() && card->Info()->Count > 0;
    const bool mayUse = !isInDeck && IsOwned(*card->Info());
    const bool maySwap = isInDeck && canSwap && !IsSummoner(card);
    Show(_infoButton, !isUpgradable);
    Show(_upgradeButton, isUpgradable);
    Show(_useButton, mayUse);
    Show(_swapButton, maySwap);
    Show(_closeButton, false);
    // The swap button may be visible at orb level 0, but cannot be pressed then.
    _swapButton->SetInteractable(::Lobby::MyInfo::Instance()->MysticOrbLevel() != 0);
    _background->SetTakesTouches(true);
    // Use and swap share the second row, so the board shrinks only when both are hidden, as for a
    // summoner in the deck.
    SetShort(!mayUse && !maySwap);
}

void Select::OnSetUse(Card card) {
    Open(card, Layers::BoardInDeck);
    for (const auto& button : {_infoButton, _upgradeButton, _useButton, _swapButton})
        Show(button, false);
    Show(_closeButton, true);
    _background->SetTakesTouches(false); // they belong to the swap board behind it
    SetShort(true);
}

void Select::SetShort(bool isShort) {
    constexpr float buttonRow = 85;
    // Reckoned from the original height, so repeated calls do not add up: 300 becomes 215 each
    // time, never 130.
    _background->Owner().Transform.SetHeight(_backgroundOrgHeight - (isShort ? buttonRow : 0));
}

void Select::PutCardBack() {
    // Stopped first, or the animation could go on scaling the icons after they are set back to 1.
    _iconScaleSequence.Stop();
    if (const Card card = std::exchange(_element, nullptr)) {
        card->OnSetDeSelect();
        card->Icons()->Transform.SetLocalScale(1);
        Canvas::RemoveLayer(card->Owner());
    }
}

void Select::OnClose() {
    // Several paths lead here, even in one frame; this test lets Close fire once for each opening.
    if (!Owner().IsShown())
        return;
    if (const auto backKey = BackButtonController::Current())
        backKey->OnRemoveBack({this, &Select::OnClose});
    PutCardBack();
    Owner().SetShown(false);
    Close();
}

bool Select::UseEnable() const {
    return _element && _useButton->Owner().IsShown();
}

void Select::InfoButtonClick() {
    OnShowToolTip(_cardId);
    ShowTooltip();
}

void Select::UseButtonClick() {
    // Read before the signal goes out, as a handler may close the board and empty _element. A
    // summoner has only one slot, so the board can close at once; for other cards it stays while a
    // slot is chosen.
    const bool needsNoSlot = _element && IsSummoner(_element);
    OnUseButtonClick(_cardId);
    if (needsNoSlot)
        OnClose();
}

void Select::SwapButtonClick() {
    OnSwapButtonClick(_cardId);
    OnSwapPosition(_cardId);
}

void Select::FrameStep() {
    // A press that hits nothing selectable counts as one outside the board and closes it too.
    const Ref<SceneObject> pressed = Pointers::Selected();
    if (Input::PointerWentDown() && !(pressed && pressed->IsBelow(Owner())))
        OnClose();
}

// The list may glide under it, and a reply may take its card away.
void Select::LateStep() {
    // Closes when the card is missing, hidden or now shows another id, so a button cannot act for
    // a card that is no longer there.
    if (!_element || !_element->Owner().IsShown() || _element->Id() != _cardId)
        return OnClose();
    if (const glm::vec3 place = _element->Owner().Transform.WorldPosition();
        glm::distance(place, Owner().Transform.WorldPosition()) > 0.01f)
        Owner().Transform.SetWorldPosition(place);
}

}
