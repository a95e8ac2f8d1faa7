/*
 * Fills both halves of the result from one message. Each side puts the player's cards in the order
 * of the slots, hands their ids to the deck view, and adds levels only where the view has kept a
 * card.
 */
#include "lobby/social/sharing/BattleResultPopup.h"

#include "collection/cards/CardLevels.h"
#include "collection/tooltips/OpenCardTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/sharing/ShareDeckCard.h"
#include "lobby/social/sharing/SharedDeckView.h"
#include "online/service/models/DeckModels.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::BattleResultSide, (), (_user, _elo, _win, _lose, _deckView), ())
DESCRIBE_COMPONENT(Social::BattleResultPopup, (Social::AbstractPopup), (_black, _white), ())

namespace Social {

namespace Deck = Lobby::Deck;
using ResultCard = FriendlyBattleResultMessage::DeckInfo;

namespace {

// In the order of the slots; those that are too many are left out.
std::vector<ResultCard> SlotsOf(const FriendlyBattleResultMessage::PlayerInfo& player) {
    // Each resize pads or cuts, so that a short or long group cannot shift the next. With three
    // monsters in four places, index 4 is left blank and the first skill still lands at index 5,
    // which is slot 6.
    std::vector<ResultCard> cards{player.Summoner};
    cards.insert(cards.end(), player.Monsters.begin(), player.Monsters.end());
    cards.resize(Deck::SkillStartSlot - 1);
    cards.insert(cards.end(), player.Skills.begin(), player.Skills.end());
    cards.resize(Deck::MaxSlot);
    return cards;
}

// The level in the message is replaced by the one that Nearest gives, and the maximum mark and the
// tooltip use that same level.
void ShowLevel(ShareDeckCard& card, int toldLevel) {
    const int id = card.Id(), level = UI2::CardLevels::Nearest(id, toldLevel);
    card.SetLevel(level, UI2::CardLevels::IsMaxLevel(id, level), [=] { UI2::OpenCardTooltip(id, level); });
}

}

void BattleResultSide::Set(const FriendlyBattleResultMessage::PlayerInfo& player) {
    _user->SetText(player.PlayerId);
    UI2::SetLabel(_elo, player.ArenaPoint);
    _win->SetShown(player.IsWin);
    _lose->SetShown(!player.IsWin);

    const std::vector<ResultCard> cards = SlotsOf(player);
    std::vector<int> ids;
    std::ranges::transform(cards, std::back_inserter(ids), &ResultCard::Id);
    _deckView->SetDeck(ids);
    // The summoner's slot is left out: its card shows the skill, while cards[0] holds the
    // summoner. SetDeck has to come first, as it wipes the levels and gives id 0 to places without
    // a fitting card.
    for (int slot = Deck::MonsterStartSlot; slot <= Deck::MaxSlot; ++slot)
        if (ShareDeckCard& card = _deckView->CardAt(slot); card.Id() != 0)
            ShowLevel(card, cards[size_t(slot - 1)].Level);
}

void BattleResultPopup::OnShow(const FriendlyBattleResultMessage& result) {
    _black->Set(result.Black);
    _white->Set(result.White);
}

}
