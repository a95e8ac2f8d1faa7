/*
 * Fills one row of the member list and remembers whose it is, so that a click can open that
 * profile. A recycling list may give the same row to another member, so each call sets every label
 * and mark anew.
 */
#include "lobby/social/clan/ClanMemberRenderer.h"

#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/TimeUtility.h"
#include "lobby/social/ClanLocale.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanMemberRenderer, (),
                   (_rank, _rankIcon, _name, _grade, _ELO, _date, _onlineMark), (OpenProfile))

namespace Social {

using Common::Types::ConsumeGrade;
using UI2::SetLabel;

void ClanMemberRenderer::ScrollCellContent(const ClanMemberInfo& info) {
    const Lobby::MemberModel& member = info.member;
    _oidAccount = member.OidAccount;
    SetLabel(_rank, info.Rank);
    SetLabel(_name, member.Nickname);
    SetLabel(_grade, ClanLocale::GetGradeLocale(Lobby::Clan::Grade(member.Grade)));
    SetLabel(_ELO, member.EloPoint);

    // A rating outside the leagues gives Unknown, for which no mark is looked up.
    const auto league = Common::StaticInfo::StaticInfoManager::Instance().GetTierLeagueGrade(member.EloPoint);
    UI2::ShowSprite(_rankIcon, league != ConsumeGrade::Unknown ? UI2::Marks::TierLeague(league) : nullptr);

    UI2::Show(_onlineMark, info.IsShowDate && info.IsOnline);
    // A member who is offline and has no logon time gets no date, even in the viewer's own clan.
    UI2::Show(_date,
              info.IsShowDate && (info.IsOnline || Foundation::DateTimeHelper::IsSet(member.LastLogon)));
    SetLabel(_date, info.IsOnline ? UI2::Translate("UI.Social.Clan.Info.LoginData.Now")
                                  : ClanLocale::GetUserTime(member.LastLogon));
}

void ClanMemberRenderer::OpenProfile() {
    ProfilePopup::Instance()->Show(_oidAccount);
}

}
