#include "lobby/social/war/season/ClanWarPrepareNextRewardView.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ClanWarCardReward.h"
#include "lobby/social/war/ClanWarRules.h"
#include "online/player/MyClanWarInfo.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarPrepareNextRewardView, (),
                   (_cardRewardList, _monsterElement, _skillElement, _hpReward, _hpField, _actionReward,
                    _actionField),
                   ())

namespace Social {

using Foundation::FormatText;
using Lobby::MyClanWarInfo;
using UI2::SetLabel;
using UI2::Show;

void ClanWarPrepareNextRewardView::Created() {
    const auto steps = ClanWarRules::UnlockSteps();
    const int level = MyClanWarInfo::Instance().GetDeckLevel();
    if (level >= std::ssize(steps) - 1)
        return Owner().SetShown(false);
    const auto& next = steps[size_t(level - 1)];
    Show(_hpReward, next.AdditionalSummonerHP > 0);
    SetLabel(_hpField, FormatText("+{0}", next.AdditionalSummonerHP));
    Show(_actionReward, next.SummonerActionLevel > 0);
    if (next.SummonerActionLevel > 0)
        SetLabel(_actionField,
                 FormatText("+{0}", ClanWarRules::GetDeltaActionDamage(next.SummonerActionLevel)));
    OnSetCardReward(next.MonsterIds);
}

void ClanWarPrepareNextRewardView::OnSetCardReward(std::vector<int> ids) {
    Show(_cardRewardList, !ids.empty());
    std::ranges::sort(ids);
    for (const int id : ids)
        (UI2::UIStaticInfo::IsSkill(id) ? _skillElement : _monsterElement)->CopyInto(_cardRewardList, id);
}

}
