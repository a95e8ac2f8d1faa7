/*
 * Runs the choice of a fixed number of cards from a reward's offer and claims the chosen ones.
 * OnShow loads the offer and builds a tappable entry for each card and an empty slot for each
 * pick. From then on _chosen, a list of indices into _offer, is the state from which Refresh
 * redraws the popup. A tap on an offered card opens the floating detail card, whose confirm button
 * toggles that card in _chosen; a tap on a filled slot takes its card out. Confirm sends the claim
 * once the slots are full, and then destroys the popup.
 */
#include "collection/rewards/choice/ProductCardSelectPopup.h"

#include "collection/rewards/choice/ProductCardElements.h"
#include "collection/tooltips/CardTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/families/ShopRequests.h"
#include "staticdata/records/lobby/RewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonUI.h"
#include "ui/popups/BackButtonController.h"

DESCRIBE_COMPONENT(UI2::ProductCardSelectPopup, (UI2::PopupController),
                   (_title, _selectableCardElement, _selectedCardElement, _selectCard, _confirm, _lock), ())

namespace UI2 {

using namespace Engine;

constexpr Colour removeColour = Colour::FromBytes(231, 0, 0);
constexpr Colour addColour = Colour::FromBytes(255, 163, 0);

void ProductCardSelectPopup::Created() {
    SinglePopup::Created();
    _confirm->Clicked.Add({this, &ProductCardSelectPopup::Confirm});
    // _detailed is read when the click comes, so this one handler serves whichever card ShowDetail
    // opened last.
    _selectCard->Confirm()->Clicked.Add({this, [this] { Toggle(_detailed); }});
    _selectCard->CardInfoButton()->Clicked.Add({this, &ProductCardSelectPopup::ShowTooltip});
}

void ProductCardSelectPopup::Destroyed() {
    // Takes the detail's back handler off again if the popup goes while the detail is open.
    HideDetail();
    SinglePopup::Destroyed();
}

void ProductCardSelectPopup::OnShow(int rewardId) {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    const auto reward = tables.RewardInfo()[rewardId];
    // An unknown reward and one without a card choice both end as a null choice, so one test
    // covers them.
    const auto choice = reward ? tables.SelectCardInfo()[reward->SelectCardId] : nullptr;
    // A choice that cannot be completed would hold the player here for good.
    if (!choice || choice->SelectCount > std::ssize(choice->Reward)) {
        Debug::LogErrorFormat("Reward {} offers no choice that can be made", rewardId);
        return Close();
    }
    _rewardId = rewardId;
    _offer = choice->Reward;
    // Must be empty before Refresh runs below, since indices kept from an earlier offer could lie
    // beyond the end of this one.
    _chosen.clear();
    _selectableCards.Clear();
    for (size_t i = 0; i < _offer.size(); ++i) {
        const auto card = _selectableCards.Add(_selectableCardElement);
        card->OnSetData(_offer[i]);
        // The handler keeps the index and not the card id, so two equal cards in one offer stay
        // separate choices.
        card->Face()->OnTap = {this, [this, i] { ShowDetail(i); }};
    }
    _selectedCards.Clear();
    // The number of slots made here is the limit that Toggle, Refresh and Confirm compare with.
    // Slot i stands for the i-th pick, not for a fixed card: with _chosen {4, 1, 2}, a tap on slot
    // 0 drops card 4, and cards 1 and 2 move up to slots 0 and 1.
    for (size_t i = 0; std::cmp_less(i, choice->SelectCount); ++i)
        _selectedCards.Add(_selectedCardElement)->Face()->OnTap = {this,
                                                                   [this, i] { Toggle(_chosen.at(i)); }};
    SetLabel(_title, Translate("UI.Shop.ProductType.SelectCard.Tooltip.Title", choice->SelectCount));
    Refresh();
}

bool ProductCardSelectPopup::IsChosen(size_t card) const {
    return std::ranges::find(_chosen, card) != _chosen.end();
}

void ProductCardSelectPopup::ShowDetail(size_t card) {
    _detailed = card;
    const bool isChosen = IsChosen(card);
    Show(_selectCard, true);
    _selectCard->OnSetData(_offer[card]);
    _selectCard->Owner().Transform.SetWorldPosition(
        _selectableCards[card]->Owner().Transform.WorldPosition());
    _selectCard->ActiveCheck(!isChosen);
    _selectCard->SetButtonText(Translate(isChosen ? "UI.MessageBox.Cancel" : "UI.Replay.FilterSelectCard"));
    _selectCard->SetButtonColor(isChosen ? removeColour : addColour);
    if (const auto backKey = BackButtonController::Current())
        backKey->OnAddBack({this, &ProductCardSelectPopup::HideDetail});
}

// Refresh and Destroyed call this whether or not the detail is open, so both steps must bear
// having nothing to undo.
void ProductCardSelectPopup::HideDetail() {
    Show(_selectCard, false);
    if (const auto backKey = BackButtonController::Current())
        backKey->OnRemoveBack({this, &ProductCardSelectPopup::HideDetail});
}

void ProductCardSelectPopup::ShowTooltip() {
    // Hiding leaves _detailed as it was, so the card can still be looked up afterwards.
    HideDetail();
    CardTooltip::ShowAtLowestLevel(_offer[_detailed].CardId);
}

void ProductCardSelectPopup::FrameStep() {
    // While the detail is open, a press on nothing or on an object outside it closes it. A press
    // on one of its own buttons lies below its owner in the scene tree, and leaves it open for the
    // click to arrive.
    if (!Input::PointerWentDown() || !_selectCard->Owner().IsShown())
        return;
    const Ref<SceneObject> pressed = Pointers::Selected();
    if (!pressed || !pressed->IsBelow(_selectCard->Owner()))
        HideDetail();
}

// With three slots and _chosen {0, 2, 5}, toggling 2 leaves {0, 5}, while toggling 7 changes
// nothing until a slot is freed. Refresh runs in either case, and so closes the detail.
void ProductCardSelectPopup::Toggle(size_t card) {
    if (IsChosen(card))
        std::erase(_chosen, card);
    else if (_chosen.size() < _selectedCards.size())
        _chosen.push_back(card);
    Refresh();
}

void ProductCardSelectPopup::Refresh() {
    // The detail's button still tells of the choice before the change, so it is closed and set up
    // anew at the next tap.
    HideDetail();
    for (size_t i = 0; i < _offer.size(); ++i)
        _selectableCards[i]->ActiveCheck(!IsChosen(i));
    for (size_t i = 0; i < _selectedCards.size(); ++i) {
        // Picks fill the slots from the front: with two of three made, slots 0 and 1 show cards,
        // slot 2 is inactive, and the confirm button stays grey.
        _selectedCards[i]->Active(i < _chosen.size());
        if (i < _chosen.size())
            _selectedCards[i]->OnSetData(_offer[_chosen[i]]);
    }
    const bool isComplete = _chosen.size() == _selectedCards.size();
    Show(_lock, isComplete);
    _confirm->SetInteractable(isComplete);
    _confirm->Get<ButtonUI>()->OnSetBackgroundColor(isComplete ? ButtonUI::Colors::Green
                                                               : ButtonUI::Colors::Gray);
}

void ProductCardSelectPopup::Confirm() {
    // The button can be pressed only while the counts match, so this is a second check. On a
    // mismatch the picks are dropped and the popup stays open for a new choice.
    if (_chosen.size() != _selectedCards.size()) {
        Debug::LogError("Count Mismatch !");
        _chosen.clear();
        return Refresh();
    }
    ::Lobby::ProductRewardModel claim;
    claim.RewardId = _rewardId;
    // The claim names cards by id, in the order of choosing; the indices mean nothing outside this
    // popup.
    for (const size_t card : _chosen)
        claim.SelectMonsters.push_back(_offer[card].CardId);
    ::Lobby::AbstractLobbyHandler::Instance()->Shop().RequestReceiveProductReward(claim);
    Close();
}

void ProductCardSelectPopup::Close() {
    SceneObject::Destroy(&Owner());
}

}
