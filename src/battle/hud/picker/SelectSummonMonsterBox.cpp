/*
 * Runs the picker in which monster cards are assigned to spots. Init builds both rows from the
 * offer, applies the fixed placements and starts the guide; after that a tap on a card selects it
 * and a tap on a spot places it. Cards and spots are known by their index throughout, and _result
 * holds the pairs made so far. Each placement ends in FinishWhenFull, which closes the box and
 * sends the pairs once there are enough.
 */
#include "battle/hud/picker/SelectSummonMonsterBox.h"

#include "battle/hud/picker/SelectSummonMonsterBoxElement.h"
#include "battle/hud/picker/SelectSummonMonsterBoxPositionElement.h"
#include "battle/hud/screen/LayoutUnits.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/tooltips/MonsterTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Button.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/StageEvents.h"
#include "ui/CreateFromAsset.h"
#include "ui/buttons/ButtonController.h"

#include <algorithm>

DESCRIBE_COMPONENT(Hud::SelectSummonMonsterBox, (),
                   (_monsterElementTemplate, _positionElementTemplate, _monsterElementsBase, _guide), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using UI2::CreateFromAsset;

// The cards and spots must be built before the indexes in the offer can be checked against them.
// The closing FinishWhenFull matters when the fixed placements already fill the count.
void SelectSummonMonsterBox::Init(const OnStartSelectSummonMonsterParam& offer) {
    _summonCount = offer.Count;
    AddCards(offer);
    AddSpots(offer);
    Show(_guide, false);

    const auto exists = [&](const Placement& pair) {
        // The casts turn a negative index into a huge one, so a single comparison rejects both
        // ends of the range.
        const bool isThere = static_cast<size_t>(pair.first) < _monsterElements.size() &&
                             static_cast<size_t>(pair.second) < _positionElements.size();
        if (!isThere)
            Debug::LogErrorFormat("There is no card {0} or no spot {1} to summon on", pair.first,
                                  pair.second);
        return isThere;
    };
    // Fixed pairs beyond the summon count are skipped. Those applied are locked for good, so the
    // player can't take them back.
    for (const auto& [card, spot] : offer.FixedIndexes)
        if (exists({card, spot}) && std::ssize(_result) < _summonCount) {
            Place(card, spot);
            _monsterElements[card]->Fix();
            _positionElements[spot]->Fix();
        }
    std::ranges::copy_if(offer.GuideIndexes, std::back_inserter(_guideIndexes), exists);
    // Stays true after the last guided step, so that GuideToCard runs once more with an empty list
    // to unlock the cards and hide the hand.
    _isGuided = !_guideIndexes.empty();
    if (_isGuided)
        GuideToCard();
    Choose(-1);
    FinishWhenFull();
}

void SelectSummonMonsterBox::AddCards(const OnStartSelectSummonMonsterParam& offer) {
    for (int index = 0; index < std::ssize(offer.MonsterIds); ++index) {
        const Ref<SceneObject> copy = Clone(_monsterElementTemplate, _monsterElementsBase);
        copy->SetName(std::to_string(index));
        copy->SetShown(true);
        const auto card = copy->Get<SelectSummonMonsterBoxElement>();
        // A missing level counts as 1: three monsters with the levels {5} become 5, 1 and 1.
        card->Set(offer.MonsterIds[index], index < std::ssize(offer.Levels) ? offer.Levels[index] : 1);
        // A locked card ignores taps but still opens its tooltip on a long touch.
        card->Touch().OnButtonClick.Add({this, [this, card, index] {
                                             if (!card->IsLocked())
                                                 OnClickMonsterIcon(index);
                                         }});
        card->Touch().OnLongTouch.Add({this, [card] {
                                           UI2::MonsterTooltip::Instance()->OnShowLevelInfo(
                                               card->MonsterId(), card->Level(), false);
                                       }});
        _monsterElements.push_back(card);
    }
}

void SelectSummonMonsterBox::AddSpots(const OnStartSelectSummonMonsterParam& offer) {
    // The spots hang from an object of their own and not from this box, which is why Destroyed has
    // to remove it as well.
    _positionElementsBase = CreateFromAsset("ui2/in_game:SelectSummonPositionIconBase");
    for (int index = 0; index < std::ssize(offer.Positions); ++index) {
        const Ref<SceneObject> copy = Clone(_positionElementTemplate, _positionElementsBase);
        copy->SetName(std::to_string(index));
        // The offer gives positions in world units, and the layout needs them scaled.
        copy->Transform.SetAnchoredPosition(offer.Positions[index] * LayoutUnitsInWorldUnit);
        copy->SetShown(true);
        const auto spot = copy->Get<SelectSummonMonsterBoxPositionElement>();
        spot->PlaceButton->Clicked.Add({this, [this, index] { OnClickPositionIcon(index); }});
        spot->CancelButton->Clicked.Add({this, [this, spot, index] {
                                             if (!spot->IsLocked())
                                                 OnCancelPosition(index);
                                         }});
        _positionElements.push_back(spot);
    }
}

void SelectSummonMonsterBox::Release() {
    SceneObject::Destroy(&Owner());
}

void SelectSummonMonsterBox::Destroyed() {
    SceneObject::Destroy(_positionElementsBase);
}

void SelectSummonMonsterBox::OnClickMonsterIcon(int card) {
    const auto placed = std::ranges::find(_result, card, &Placement::first);
    if (placed != _result.end()) {
        // Undo takes the spot by value, which matters because it erases the very entry that placed
        // refers to.
        Undo(placed->second);
        LockSpotsBut(-1);
        return Choose(-1);
    }
    // While guiding, only the card of the front pair is unlocked, so the tap must have been on it.
    // The hand moves on to that pair's spot, and Fix keeps a second tap from dropping the card
    // again.
    if (!_guideIndexes.empty()) {
        const int spot = _guideIndexes.front().second;
        PointAt(_positionElements[spot]->Owner());
        LockSpotsBut(spot);
        _monsterElements[card]->Fix();
    }
    Choose(card == _selectedMonsterIndex ? -1 : card);
}

void SelectSummonMonsterBox::OnClickPositionIcon(int spot) {
    if (_selectedMonsterIndex < 0)
        return;
    Place(_selectedMonsterIndex, spot);
    if (!_guideIndexes.empty()) {
        _positionElements[spot]->Fix();
        _guideIndexes.erase(_guideIndexes.begin());
    }
    // Has to come before Choose, because the glow that Choose sets depends on which cards are
    // locked.
    if (_isGuided)
        GuideToCard();
    Choose(-1);
    FinishWhenFull();
}

void SelectSummonMonsterBox::OnCancelPosition(int spot) {
    // With a card in hand, a tap on an occupied spot means replacing: Place clears the old card
    // first. Without one, it takes the placed card back.
    if (_selectedMonsterIndex >= 0)
        return OnClickPositionIcon(spot);
    Undo(spot);
    Choose(-1);
}

// Takes -1 for no card. Place buttons appear on vacant spots only, as occupied ones are reached
// through their cancel button.
void SelectSummonMonsterBox::Choose(int card) {
    _selectedMonsterIndex = card;
    for (const auto& spot : _positionElements)
        Show(spot->PlaceButton, card >= 0 && !spot->IsSelect());
    for (int index = 0; index < std::ssize(_monsterElements); ++index) {
        // SetSelect goes first, since SetGlow looks at the selection.
        _monsterElements[index]->SetSelect(index == card);
        _monsterElements[index]->SetGlow(card < 0);
    }
}

void SelectSummonMonsterBox::Place(int card, int spot) {
    // Keeps a spot to one card. If spot 0 holds card 1 and card 2 is placed there, (1, 0) leaves
    // _result and (2, 0) enters, so the count stays the same.
    Undo(spot);
    _positionElements[spot]->Place(*_monsterElements[card]);
    _monsterElements[card]->SetComplete(true);
    _result.emplace_back(card, spot);
}

void SelectSummonMonsterBox::Undo(int spot) {
    const auto placed = std::ranges::find(_result, spot, &Placement::second);
    // An empty spot is no error, which lets Place call this unconditionally.
    if (placed == _result.end())
        return;
    _positionElements[spot]->Clear();
    _monsterElements[placed->first]->SetComplete(false);
    // Erased last, because the line above still reads the card from the entry.
    _result.erase(placed);
}

// With the last guided placement made, the player is free.
void SelectSummonMonsterBox::GuideToCard() {
    // With the pairs {(2, 0), (1, 1)} left, card 2 stays open and all others are locked. With none
    // left, -1 opens every card that wasn't fixed.
    const int next = _guideIndexes.empty() ? -1 : _guideIndexes.front().first;
    for (int index = 0; index < std::ssize(_monsterElements); ++index)
        _monsterElements[index]->SetLocked(next >= 0 && index != next);
    // Lifts the lock on the spots left from the previous step; they are narrowed again when the
    // card is tapped.
    LockSpotsBut(-1);
    Show(_guide, next >= 0);
    if (next >= 0)
        PointAt(_monsterElements[next]->Owner());
}

// -1 opens all.
void SelectSummonMonsterBox::LockSpotsBut(int open) {
    for (int index = 0; index < std::ssize(_positionElements); ++index)
        _positionElements[index]->SetLocked(open >= 0 && index != open);
}

void SelectSummonMonsterBox::PointAt(SceneObject& target) {
    // The hand becomes a child of its target, so the zero offset below puts it on the target
    // wherever that lies.
    _guide->SetParent(&target, SceneObject::Keep::Local);
    _guide->Transform.SetAnchoredPosition({0, 0});
}

// Callers do this last, as the box is released here. A count of 0 finishes straight away, within
// Init.
void SelectSummonMonsterBox::FinishWhenFull() {
    if (std::ssize(_result) < _summonCount)
        return;
    // The answer is copied into a local before Release, so sending doesn't depend on the box. The
    // two lists run in parallel, in order of placement: (2, 0) and (0, 1) give cards {2, 0} and
    // spots {0, 1}. They hold indexes into the offer, not monster ids.
    OnEndSelectSummonMonsterParam choice(_summonCount, {}, {});
    for (const auto& [card, spot] : _result) {
        choice.MonsterIdIndexes.push_back(card);
        choice.PositionIndexes.push_back(spot);
    }
    Release(); // first: whoever hears of the choice may open the next picker
    Send(EventAttributeType::OnEndSelectSummonMonster, &choice);
}

}
