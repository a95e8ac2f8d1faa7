#pragma once

#include "foundation/shared/Types.h"
#include "online/service/models/ClanModels.h"

#include <string>

// The words for what a clan and its members are. "5 min ago" is UIStaticInfo::GetTime.
namespace Social::ClanLocale {

std::string GetGradeLocale(Lobby::Clan::Grade grade);
std::string GetPublicLocale(Lobby::Clan::PublicType type);
std::string GetAutoAcceptLocale(bool isAutoAccept);
std::string GetLeagueLocale(Common::Types::ConsumeGrade grade);
// "12/30"
std::string GetMemberCount(int count);
// The code itself for a region that the table lacks.
std::string GetRegionLocale(const std::string& code);
// A member's last login, in its largest unit.
std::string GetUserTime(Engine::DateTime utcTime);

}
