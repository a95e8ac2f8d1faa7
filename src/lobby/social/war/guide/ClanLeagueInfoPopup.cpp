/*
 * Lists the leagues of the clan war as rows made from the tier table, highest grade first. Each
 * row shows its mark and name, lights up if it is the clan's own league, and opens the rewards of
 * its grade.
 */
#include "lobby/social/war/guide/ClanLeagueInfoPopup.h"

#include "collection/marks/Marks.h"
#include "engine/base/StableSort.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/ClanLocale.h"
#include "lobby/social/war/ClanWarRules.h"
#include "lobby/social/war/guide/ClanLeagueRewardInfoPopup.h"
#include "online/player/MyClanWarInfo.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanLeagueInfoPopupElement, (), (_titleField, _mark, _effect, _effect2),
                   (OpenRewards))
DESCRIBE_COMPONENT(Social::ClanLeagueInfoPopup, (UI2::PagePopup), (_element), ())

namespace Social {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Lobby::MyClanWarInfo;
using UI2::SetLabel;
using UI2::Show;

void ClanLeagueInfoPopupElement::OnSetData(ConsumeGrade grade) {
    _grade = grade;
    _mark->SetSprite(UI2::Marks::ClanLeague(grade));
    SetLabel(_titleField, ClanLocale::GetLeagueLocale(grade));
    // Joining is checked first: a clan outside the current season has no own league here, so both
    // effects stay hidden on every row.
    const bool isOwn = MyClanWarInfo::Instance().IsJoinCurrentSeason() &&
                       grade == ClanWarRules::GradeOf(ClanWarRules::OwnTier());
    Show(_effect, isOwn);
    Show(_effect2, isOwn);
}

void ClanLeagueInfoPopupElement::OpenRewards() {
    ClanLeagueRewardInfoPopup::Instance()->OnShow(_grade);
}

void ClanLeagueInfoPopup::OnShow() {
    // A copy, so that sorting leaves the shared table in its own order.
    auto leagues = StaticInfoManager::Instance().GetClanWar()->TierGrades;
    // Sorts downwards by grade: 1, 3, 2 becomes 3, 2, 1. Entries of equal grade keep their table
    // order.
    StableSort(leagues, std::greater(), &Common::StaticData::Clan::ClanWarTierInfo::Grade);
    _rows.Fill(_element, leagues, [](auto& row, const auto& league) { row.OnSetData(league.Grade); });
}

}
