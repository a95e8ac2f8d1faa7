/*
 * Fills the card pool from a snapshot, reusing the card objects already there where it can. Cards
 * are made or updated first, then the section counts, the row for the next level and the deck
 * marks follow, as the counts are taken from the cards present.
 */
#include "lobby/social/war/deck/ClanWarElementContainerList.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/deck/list/ElementContainer.h"
#include "lobby/social/war/deck/ClanWarCardPool.h"
#include "lobby/social/war/deck/ClanWarDeckData.h"
#include "lobby/social/war/deck/ClanWarElement.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarElementContainerList, (UI2::Lobby::Deck::View::CardList),
                   (_detailInfoElementRt, _detailInfoElementDeckLevelText), ())

namespace Social {

using UI2::Lobby::Deck::Card;
using UI2::Lobby::Deck::ElementType;
using UI2::Lobby::Deck::FindCard;

bool ClanWarElementContainerList::IsInDeck(int cardId) const {
    return ClanWarCardPool::IsInDeck(cardId);
}

void ClanWarElementContainerList::SetData(const ClanWarDeckData& data) {
    const auto isGone = [&](const Card& card) { return data.Find(card->Id()) == nullptr; };
    // One vanished card rebuilds the whole list, while new ones are just added. With 1, 2 and 3 on
    // show, data for 1 to 4 adds card 4, but data for 1 and 2 clears everything first.
    if (Elements().empty() || std::ranges::any_of(Elements(), isGone)) {
        Clear();
        AddSections("");
    }
    for (const ClanWarCardData& record : data.AllMonstersAndSkills) {
        // Hiding applies to skills; a hidden record of another type still gets its card.
        if (record.IsEmpty || (record.IsHide && record.ElementType == ElementType::Skill))
            continue;
        Card card = FindCard(Elements(), record.Id);
        if (!card)
            card = AddCard(GetElementContainer(TypeOf(record.ElementType)), record.Id);
        card->Get<ClanWarElement>()->OnSetData(record);
    }
    OnSetCardCount(Type::MonsterList, data.TotalPresetMonsterCount);
    OnSetCardCount(Type::SkillList, data.TotalPresetSkillCount);

    // Cards added above may have come after this row, so it is moved again on each call.
    _detailInfoElementRt->MoveToFront();
    UI2::Show(_detailInfoElementRt, data.EnableDetailInfo);
    UI2::SetLabel(_detailInfoElementDeckLevelText, data.NextLevel);
    OnChangeDeck();
}

void ClanWarElementContainerList::OnSetCardCount(Type type, int total) {
    const auto section = GetElementContainer(type);
    // A total of zero leaves the section's earlier maximum in place.
    if (total != 0)
        section->MaxCount = total;
    section->SetCurrentCount(static_cast<int>(section->Elements().size()));
}

}
