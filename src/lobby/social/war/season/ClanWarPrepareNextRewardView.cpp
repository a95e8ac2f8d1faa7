#include "lobby/social/war/season/ClanWarPrepareNextRewardView.h"

#include "engine/base/NumberText.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ClanWarRules.h"
#include "online/player/GradeInfo.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/UIStaticInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "staticdata/records/lobby/ClanWarUnlockPresetListInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Social::ClanWarCardReward, (), (Grade), ())
DESCRIBE_COMPONENT(Social::ClanWarPrepareNextRewardView, (),
                   (_cardRewardList, _monsterElement, _skillElement, _hpReward, _hpField, _actionReward,
                    _actionField),
                   ())

namespace Social {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Lobby::MyClanWarInfo;
using UI2::SetLabel;
using UI2::Show;

namespace {

float GetActionDamage(int level) {
    return StaticInfoManager::Instance().SummonerActionParamTable()[{1, level}]->Damage;
}

float GetDeltaActionDamage(int actionLevel) {
    int before = 1;
    for (const auto& step : ClanWarRules::UnlockSteps())
        if (step.SummonerActionLevel != 0 && step.SummonerActionLevel < actionLevel)
            before = step.SummonerActionLevel;
    return GetActionDamage(actionLevel) - GetActionDamage(before);
}

}

void ClanWarPrepareNextRewardView::Created() {
    const auto steps = ClanWarRules::UnlockSteps();
    const int level = MyClanWarInfo::Instance().GetDeckLevel();
    if (level >= std::ssize(steps) - 1)
        return Owner().SetShown(false);
    const auto& next = steps[size_t(level - 1)];
    Show(_hpReward, next.AdditionalSummonerHP > 0);
    SetLabel(_hpField, fmt::format("+{}", next.AdditionalSummonerHP));
    Show(_actionReward, next.SummonerActionLevel > 0);
    if (next.SummonerActionLevel > 0)
        SetLabel(_actionField, "+" + FormatFloat(GetDeltaActionDamage(next.SummonerActionLevel)));
    OnSetCardReward(next.MonsterIds);
}

void ClanWarPrepareNextRewardView::OnSetCardReward(std::vector<int> ids) {
    Show(_cardRewardList, !ids.empty());
    std::ranges::sort(ids);
    for (const int id : ids) {
        const auto card =
            Clone(UI2::UIStaticInfo::IsSkill(id) ? _skillElement : _monsterElement, _cardRewardList);
        card->SetShown(true);
        card->Get<ClanWarCardReward>()->Grade->SetColour(
            UI2::GradeInfo::GetInfo(StaticInfoManager::Instance().GetCardGrade(id)).Color);
    }
}

}
