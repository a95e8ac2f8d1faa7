/*
 * Turns the enum values, codes and times of clans into text for the player, mostly by building a
 * key and translating it. The functions keep no state; the member limit and the regions are read
 * from the static clan table at each call, so that table must be loaded first.
 */
#include "lobby/social/ClanLocale.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

#include <algorithm>

namespace Social {

using UI2::Translate;

std::string ClanLocale::GetGradeLocale(Lobby::Clan::Grade grade) {
    switch (grade) {
        using enum Lobby::Clan::Grade;
    case Master:
        return Translate("UI.Social.Tab.Member.Chat.Master");
    case Manager:
        return Translate("UI.Social.Tab.Member.Chat.SubMaster");
    case Member:
        return Translate("UI.Social.Tab.Member.Chat.Member");
    }
    // A number that is none of the enumerators falls out of the switch and is shown as digits.
    return std::to_string(static_cast<int>(grade));
}

std::string ClanLocale::GetPublicLocale(Lobby::Clan::PublicType type) {
    switch (type) {
        using enum Lobby::Clan::PublicType;
    case Public:
        return Translate("UI.Social.Clan.Info.Manage.Type.Open");
    case InviteOnly:
        return Translate("UI.Social.Clan.Info.Manage.Type.InviteOnly");
    case Private:
        return Translate("UI.Social.Clan.Info.Manage.Type.Close");
    case Unknown:
        return "Unknown";
    case Size:
        return "Size";
    }
    return std::to_string(static_cast<int>(type));
}

std::string ClanLocale::GetAutoAcceptLocale(bool isAutoAccept) {
    return Translate(isAutoAccept ? "UI.Social.Clan.Info.JoinType.AutoOk"
                                  : "UI.Social.Clan.Info.JoinType.ManualOk");
}

std::string ClanLocale::GetLeagueLocale(Common::Types::ConsumeGrade grade) {
    // The enumerator's own name ends the key, so renaming one needs the same change in the locale
    // table.
    return Translate("UI.ClanTierInfo.Grade." + Engine::EnumName(grade));
}

std::string ClanLocale::GetMemberCount(int count) {
    return Foundation::FormatText(
        "{0}/{1}", count, Common::StaticInfo::StaticInfoManager::Instance().GetClanInfo()->MaxMemberCount);
}

std::string ClanLocale::GetRegionLocale(const std::string& code) {
    const auto table = Common::StaticInfo::StaticInfoManager::Instance().GetClanInfo();
    const auto region = std::ranges::find(table->RegionInfos, code, &Common::StaticData::RegionInfo::Code);
    return region != table->RegionInfos.end() ? region->Locale.GetValue() : code;
}

std::string ClanLocale::GetUserTime(Engine::DateTime utcTime) {
    const auto withUnit = [](int count, const std::string& unit) {
        return std::to_string(count) + ' ' + Translate("UI.Social.Tab.Member.Chat.Time." + unit);
    };
    // The largest unit that fits wins and the rest is dropped: 25 hours give 1 with "D", 90
    // minutes give 1 with "H". Twenty seconds have 0 whole minutes and are raised to 1 with "M". A
    // login that lies ahead of this clock has negative ticks and gets no number.
    const Engine::TimeSpan span = Engine::Clock::UtcNow() - utcTime;
    std::string elapsed;
    if (span.Days() >= 1)
        elapsed = withUnit(span.Days(), "D");
    else if (span.Hours() >= 1)
        elapsed = withUnit(span.Hours(), "H");
    else if (span.Ticks() >= 0)
        elapsed = withUnit(std::max(span.Minutes(), 1), "M");
    return Translate("UI.Social.Clan.Info.LoginData") + elapsed + ' ' +
           Translate("UI.Social.Tab.Member.Chat.Time.S");
}

}
