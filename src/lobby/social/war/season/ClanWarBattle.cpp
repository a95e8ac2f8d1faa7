#include "lobby/social/war/season/ClanWarBattle.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/season/ClanWarTimeBar.h"
#include "lobby/social/war/season/ClanWarTimer.h"
#include "online/player/MyClanWarInfo.h"
#include "online/service/models/ClanWarModels.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Social::ClanWarBattle, (), (_mark, _timer, _timeProgressBar, _starCountField), ())
DESCRIBE_COMPONENT(Social::ClanWarBattleMyCombatPointView, (), (_countField), ())

namespace Social {

using Lobby::MyClanWarInfo;
using UI2::SetLabel;

const Events::EventHandlers& ClanWarBattle::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanWarBattle::OnClanWarPointRank>(Events::EventAttributeType::OnClanWarPointRank),
    };
    return handlers;
}

void ClanWarBattle::Created() {
    Events::EventComponent::Created();
    const MyClanWarInfo& war = MyClanWarInfo::Instance();
    _mark->SetSprite(ClanWarRules::MarkOf(ClanWarRules::OwnTier()));
    SetLabel(_starCountField, war.PointInfo->CombatPoint);
    _timer->SetData(war.SeasonInfo->EndTime, Common::LocaleType("UI.RemainTime.UntilEnd").GetValue());
    _timeProgressBar->Start(war.SeasonInfo->CombatTime, war.SeasonInfo->EndTime);
}

void ClanWarBattle::OnClanWarPointRank(const Events::OnClanWarPointRankParam& ranking) {
    if (!ranking.IsPrevSeason && !ranking.Rank.empty())
        SetLabel(_starCountField, ranking.MyClanCombatPoint);
}

void ClanWarBattleMyCombatPointView::Created() {
    constexpr int64_t starsOfABattle = 3;
    const Lobby::ClanWarMemberModel& me = *MyClanWarInfo::Instance().MyInfo;
    SetLabel(_countField, fmt::format("{}/{}", me.CombatPoint, me.MaxCombatCount * starsOfABattle));
}

}
