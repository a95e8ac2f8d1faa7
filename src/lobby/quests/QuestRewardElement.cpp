/*
 * Shows a quest's reward and passes a press on the claim button on through the OnButtonClick
 * signal. Cards and amounts take different paths: a card goes into the monster or skill slot, and
 * amounts go through the inherited mission reward display. CanReceive switches the claim button
 * and its state marker together, independently of what the cell shows.
 */
#include "lobby/quests/QuestRewardElement.h"

#include "collection/cards/MonsterSlot.h"
#include "collection/tooltips/CardTooltip.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::QuestRewardElement, (UI2::RewardElement),
                   (_canReceiveState, _monster, _skill, _getButton), ())

namespace UI2::Lobby::Quests {

void QuestRewardElement::Created() {
    RewardElement::Created();
    // The button is optional; a cell without one just displays its reward.
    if (_getButton)
        _getButton->Clicked.Add({this, [this] { OnButtonClick(); }});
}

void QuestRewardElement::OnSetData(const Goal& goal) {
    // Both slots are hidden first, so a cell that is filled again does not keep the card of the
    // former goal.
    Show(_monster, false);
    Show(_skill, false);
    if (!goal.CardBundles.empty())
        return ShowCard(goal.CardBundles.front().Id, goal.CardBundles.front().Count);
    ::Common::StaticData::Mission::MissionRewardInfo amounts;
    // The inherited display takes a mission reward, so the goal's amounts are copied into a
    // temporary one.
    amounts.Gold = goal.Gold;
    amounts.Jewel = goal.Jewel;
    amounts.CubePieceCount = goal.CubePiece;
    amounts.TimeElixir = goal.TimeElixir;
    OnSetMissionReward(amounts);
}

void QuestRewardElement::ShowCard(int cardId, int count) {
    Visible(false);
    const bool isSkill = UIStaticInfo::IsSkill(cardId);
    const Engine::Ref<MonsterSlot> slot = isSkill ? _skill : _monster;
    Show(slot, true);
    slot->OnSetData(cardId);
    // The slot shows the card itself, and the RewardElement beside it adds count, grade and
    // tooltip. A slot without one still shows the card.
    if (const auto cell = slot->Get<RewardElement>()) {
        cell->OnSetCardData(cardId);
        cell->OnSetEnableCount(UIStaticInfo::GetDisplayCountByCardAmount(count));
        cell->OnSetRewardCount(count, "ⅹ");
        cell->OnSetGrade(UIStaticInfo::GetCardGrade(cardId), isSkill);
        // The card id is captured by copy, as the tap comes after this method has returned.
        cell->SetTap([cardId] { CardTooltip::ShowAtLowestLevel(cardId); });
    }
}

void QuestRewardElement::CanReceive(bool value) {
    Show(_getButton, value);
    Show(_canReceiveState, value);
}

}
