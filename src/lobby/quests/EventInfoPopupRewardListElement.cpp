/*
 * Shows one reward of a goal, either as a card in a slot or as a plain icon. The goal's first card
 * bundle decides: its card goes into the slot for its kind if the component has that slot.
 * Otherwise SignOf picks an icon from the lobby atlas.
 */
#include "lobby/quests/EventInfoPopupRewardListElement.h"

#include "collection/cards/MonsterSlot.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::EventInfoPopupRewardListElement, (),
                   (SelectBackground, Recived, Bar, Face, Icon, Monster, Skill), (Tap))

namespace UI2::Lobby::Quests {
namespace {

// A card outranks the amounts, which follow in the order time elixir, jewel, gold. A goal with 50
// gold and 5 jewels therefore gets the gem, and one with none of these gets the piece icon.
const char* SignOf(const Goal& goal) {
    if (!goal.CardBundles.empty())
        return UIStaticInfo::IsSkill(goal.CardBundles.front().Id) ? "LobbyAtlas_CubeOpen_disk"
                                                                  : "LobbyAtlas_CubeOpen_pellix";
    return goal.TimeElixir > 0 ? "LobbyAtlas_Elixir_icon"
           : goal.Jewel > 0    ? "LobbyAtlas_IconGem"
           : goal.Gold > 0     ? "LobbyAtlas_IconGold"
                               : "LobbyAtlas_IconPiece";
}

}

void EventInfoPopupRewardListElement::ShowReward(const Goal& goal) {
    const int cardId = goal.CardBundles.empty() ? 0 : goal.CardBundles.front().Id;
    // Null for a goal without cards, and also for a card whose slot this component was not given;
    // both cases end at the icon.
    const Engine::Ref<MonsterSlot> slot = cardId == 0                     ? nullptr
                                          : UIStaticInfo::IsSkill(cardId) ? Skill
                                                                          : Monster;
    // Both slots are hidden first, because the element may have shown a card of the other kind
    // before.
    Show(Monster, false);
    Show(Skill, false);
    Show(slot, true);
    Show(Icon, !slot);
    if (slot)
        return slot->OnSetData(cardId);
    Icon->SetSprite(LoadAllSprite::Instance().GetLobbyUIAtlas(SignOf(goal)));
    Icon->SetNativeSize();
}

}
