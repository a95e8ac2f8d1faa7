/*
 * Draws one reusable cell of the reward list. ScrollCellContent stores the rung, clears what the
 * previous one left, shows the reward, then derives a state from RewardRoad and applies it to the
 * frame and the items. The state is not kept but worked out anew at each drawing. Collect sends
 * the request without touching the cell, which is redrawn when an event calls Refresh with the
 * stored rung.
 */
#include "lobby/eloroad/road/EloAchievementMissionInfoPopupElement.h"

#include "collection/cards/SummonerReward.h"
#include "collection/levelup/OpenSummonerSkillPopup.h"
#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "lobby/eloroad/road/EloInfoPopupElement.h"
#include "online/requests/families/MissionRequests.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Lobby::EloAchivementElementReward, (),
                   (Complet, Normal, ReceiveRewardButton, ReceiveTitle, Background, Gradation), ())
DESCRIBE_COMPONENT(Lobby::EloAchievementMissionInfoPopupElement, (),
                   (_eloField, _frame, _rewardList, _rewardGrid, _summonerReward, _summonerName,
                    _summonerSkillReward),
                   (Collect))

namespace Lobby {

using Common::StaticInfo::StaticInfoManager;
using UI2::Show;

namespace {

constexpr float collectedScale = 0.6f;
constexpr const char* glowOfNext = "GlowTitleEffect";
constexpr const char* glowOfWaiting = "GlowEffect";

EloAchivementElementReward::State StateOf(int rewardId) {
    using enum EloAchivementElementReward::State;
    if (!RewardRoad::IsCompleted(rewardId))
        return Locked;
    if (RewardRoad::IsCollected(rewardId))
        return Collected;
    // Reached only for a completed rung that is not collected. NextRung must have a value by then,
    // since value() throws on an empty one. If rungs 3 and 4 are both open and NextRung gives 3,
    // rung 3 is Next and rung 4 is Waiting.
    return RewardRoad::Rungs().at(RewardRoad::NextRung().value()).MissionRewardId == rewardId ? Next
                                                                                              : Waiting;
}

}

// Sets all six parts each time, so nothing of the former state stays. Locked shows Normal alone.
void EloAchivementElementReward::SetState(State state) {
    Show(Complet, state == State::Collected);
    Show(Normal, state != State::Collected);
    Show(ReceiveRewardButton, state == State::Next);
    Show(ReceiveTitle, state == State::Next);
    Show(Background, state == State::Waiting);
    Show(Gradation, state == State::Waiting);
}

const Events::EventHandlers& EloAchievementMissionInfoPopupElement::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&EloAchievementMissionInfoPopupElement::Refresh>(
            Events::EventAttributeType::OnRewardCompletedMission),
        Events::Handler<&EloAchievementMissionInfoPopupElement::Refresh>(
            Events::EventAttributeType::OnEloAchivementCompletedMission),
    };
    return handlers;
}

void EloAchievementMissionInfoPopupElement::ScrollCellContent(const RewardRoad::Rung& rung) {
    _rung = rung;
    UI2::SetLabel(_eloField, rung.MinEloPoint);
    // A reused cell may still carry either glow, so both are removed, by the names that ShowState
    // gives them, before the old items are recycled.
    for (const char* glow : {glowOfNext, glowOfWaiting})
        UI2::UIStaticInfo::RemoveInChildrenObject(_rewardGrid, glow);
    const auto reward = StaticInfoManager::Instance().MissionRewardInfos()[rung.MissionRewardId];
    // Both outcomes pass a temporary that lives until ShowReward returns; an id with no record
    // gets an empty reward.
    ShowReward(reward != nullptr ? *reward : Common::StaticData::Mission::MissionRewardInfo());

    const State state = StateOf(rung.MissionRewardId);
    // Comes after ShowReward, because scale, interaction and glow apply to the items that it has
    // just put in the list.
    ShowState(state);
    if (state == State::Next) {
        Events::OnShowEloInfoPopupSelectElementParam shown;
        shown.Element = Owner().GetFromParents<EloInfoPopupElement>();
        // The argument is a local, so its address is valid for handlers only during Send.
        Events::Send(Events::EventAttributeType::OnShowEloInfoPopupSelectElement, &shown);
    }
}

void EloAchievementMissionInfoPopupElement::ShowReward(
    const Common::StaticData::Mission::MissionRewardInfo& reward) {
    // A LicenseId wins over a SummonerId, and the list of goods is shown only when both are 0.
    const bool isSkill = reward.LicenseId != 0;
    const bool isSummoner = !isSkill && reward.SummonerId != 0;
    Show(_summonerSkillReward, isSkill);
    Show(_summonerReward, isSummoner);
    Show(_rewardList, !isSkill && !isSummoner);
    // Done for each kind of reward, so that a cell going from goods to a summoner drops its old
    // items.
    _rewardList->RecycleAll();
    if (isSummoner) {
        UI2::SetLabel(_summonerName, UI2::UIStaticInfo::GetCardName(reward.SummonerId).GetValue());
        _summonerReward->OnSetData(reward.SummonerId);
    } else if (!isSkill) {
        _rewardList->OnSetData(&reward, true, true);
    }
}

void EloAchievementMissionInfoPopupElement::ShowState(State state) {
    _frame->SetState(state);
    _rewardList->RewardInteractable(state != State::Next);
    // Set back to 1 in the other states, as the cell may have shown a collected rung before.
    _rewardList->OnSetRewardScale(state == State::Collected ? collectedScale : 1);
    if (state == State::Next || state == State::Waiting) {
        const std::string glow = state == State::Next ? glowOfNext : glowOfWaiting;
        UI2::UIStaticInfo::InstantiateObjectInEachChildren(_rewardGrid, "ui2/common:" + glow, glow);
    }
}

void EloAchievementMissionInfoPopupElement::Collect() {
    if (_summonerSkillReward->IsShown())
        UI2::OpenSummonerSkillPopup::Instance()->OnShow();
    // Needs a rung from ScrollCellContent; value() throws without one.
    AbstractLobbyHandler::Instance()->Missions().SingleRewardCompletedMission(_rung.value().MissionRewardId);
}

void EloAchievementMissionInfoPopupElement::Refresh() {
    // Cells that have no rung yet or are not shown in the scene skip the redraw.
    if (_rung && Owner().IsShownInScene())
        ScrollCellContent(*_rung);
}

}
