/*
 * Fills the card list from the catalogue, with owned cards in the first set of sections and the
 * others in the second. OnRefresh rebuilds everything, while OnUpInfo updates single cards and
 * moves newly owned ones across. The counts are read from the sections, so cards have to be in
 * their sections before OnSetCardCount runs. Both ways end with a sort, which gives the cards
 * their places.
 */
#include "lobby/deck/list/ElementContainerList.h"

#include "engine/reflect/Describe.h"
#include "lobby/deck/list/ElementContainer.h"
#include "lobby/deck/list/SortingButton.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::ElementContainerList, (UI2::Lobby::Deck::View::CardList), (), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;

namespace {

// A summoner's skill comes with its summoner.
bool IsListed(const ElementModel& entry) {
    const auto* skill = dynamic_cast<const SkillModel*>(&entry);
    return !entry.IsHide && entry.Type != ElementType::Empty_Skill &&
           !(skill != nullptr && skill->IsSummonerSkill);
}

}

bool ElementContainerList::IsInDeck(int cardId) const {
    const auto deck =
        DeckModel::Instance().GetDeck(::Lobby::MyInfo::Instance()->DeckInfoModel->CurrentUsingDeck);
    // Without a deck of that number no card counts as in the deck, and the whole list is shown.
    return deck && SlotOf(deck->SlotData, cardId);
}

void ElementContainerList::OnRefresh() {
    Clear();
    AddSections("");
    AddSections("Findable");
    for (const auto& entry : DeckModel::Instance().ElementList) {
        // Summoners go into the first set whether owned or not, which is why OnUpInfo does not
        // move them.
        const bool isOwned = entry->Type == ElementType::Summoner || IsOwned(*entry);
        if (IsListed(*entry))
            AddCard(GetElementContainer(TypeOf(entry->Type), isOwned), entry->Id)->OnSetData(entry->Id);
    }
    OnSetCardCount(Type::MonsterList);
    OnSetCardCount(Type::SkillList);
    OnSortDisplay(SortingButton::CurrentSlotType());
}

// The maximum is the sum of both sets, so 12 owned and 8 others read "12/20". MaxCount has to be
// set first, because SetCurrentCount writes it into the label.
void ElementContainerList::OnSetCardCount(Type type) {
    const auto owned = GetElementContainer(type, true);
    const int count = static_cast<int>(owned->Elements().size());
    owned->MaxCount = count + static_cast<int>(GetElementContainer(type, false)->Elements().size());
    owned->SetCurrentCount(count);
}

void ElementContainerList::OnUpInfo(const Entries& entries) {
    for (const auto& entry : entries) {
        const Card card = FindCard(Elements(), entry->Id);
        if (!card)
            continue;
        // Compares the card's old info with the new entry, so it has to come before OnUpdate hands
        // that entry to the card.
        const bool isNew = !IsOwned(*card->Info()) && IsOwned(*entry);
        card->OnUpdate(*entry, isNew, false);
        // Joined by "or", so that a later entry that is not new does not clear the mark.
        _hasNewMark |= isNew;
        if (!isNew || IsSummoner(card))
            continue;
        GetElementContainer(TypeOf(entry->Type), false)->OnRemoveElement(card);
        // Adding makes the card unplaced again, so it appears at its new place instead of gliding
        // there from its old section.
        GetElementContainer(TypeOf(entry->Type), true)->OnAddElement(card);
        OnSetCardCount(TypeOf(entry->Type));
    }
    OnSortDisplay(SortingButton::CurrentSlotType());
}

void ElementContainerList::OnChangePlayerLevel() {
    for (const Card& card : Elements())
        if (IsSummoner(card))
            card->OnResetData();
}

void ElementContainerList::OnHideNewMark() {
    for (const Card& card : Elements())
        card->OnHideNewMark();
}

}
