/*
 * Shows one match against the computer with its lock, stage marks and next reward. OnSetData
 * derives all of it from the mission's static data and the player's progress, and keeps the
 * mission's id for the enter button. It can be called again for another match, since marks and
 * rewards are cleared before they are filled.
 */
#include "lobby/battletab/single/AIMatchElement.h"

#include "collection/rewards/RewardList.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "online/player/Missions.h"
#include "staticdata/records/battle/RuleInfo.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::AIMatchElement, (),
                   (_titleField, _descField, _lockTitleField, _lockDescField, _clearMark, _lock, _stageMark,
                    _rewardList),
                   (OnEnterButtonClick))

namespace UI2::Lobby::Battle {

namespace Missions = ::Lobby::Missions;

namespace {

// In per cent.
float StrengthUnder(const std::string& ruleId) {
    const auto& rules = Common::StaticInfo::StaticInfoManager::Instance().RuleInfos();
    // A match without a rule, or whose rule has no status entry, counts as normal strength. A
    // multiplier of 1.5 gives 150.
    if (!rules.Exist(ruleId) || rules[ruleId]->StatusInfos.empty())
        return 100;
    return rules[ruleId]->StatusInfos.front()->UIMultiplier * 100;
}

}

void AIMatchElement::OnSetData(const Common::StaticData::Mission::AIMatchMissionInfo& match) {
    _missionId = match.Id;
    SetLabel(_titleField, match.Header.GetValue());
    SetLabel(_lockTitleField, match.Header.GetValue());
    SetLabel(_descField, Translate(match.Title, StrengthUnder(match.RuleId)));
    // A match that no tier opens gets 0, so it is not locked for a player at tier 0 or above.
    const int tier = Missions::TierThatOpens(match).value_or(0);
    Show(_lock, Missions::OpenTier() < tier);
    SetLabel(_lockDescField, Translate("AIMatch.Lobby.Lock", tier));

    // The stages are consecutive reward ids with both ends included: 101 to 103 makes three
    // stages.
    const int stageCount = match.EndRewardId - match.StartRewardId + 1;
    int clearedCount = 0;
    for (int stage = 0; stage < stageCount; ++stage)
        clearedCount += Missions::IsCleared(match.StartRewardId + stage) ? 1 : 0;
    _stageMarks.Clear();
    // Marks are ticked from the left by count, not by id, which matches the stages as long as they
    // are cleared in order.
    for (int stage = 0; stage < stageCount; ++stage)
        _stageMarks.Add(_stageMark)->Owner().Child("Check")->SetShown(stage < clearedCount);
    Show(_clearMark, clearedCount == stageCount);

    _rewardList->RecycleAll();
    // With 101 to 103 and one stage cleared, the reward shown is that of 102. Once all are cleared
    // no id is left to show, and the list stays empty.
    if (clearedCount < stageCount)
        _rewardList->OnSetData(Missions::RewardOf(match.StartRewardId + clearedCount), true, true);
}

void AIMatchElement::OnEnterButtonClick() {
    Missions::Start(_missionId, Common::Types::ArenaMatchType::AIMatch);
}

}
