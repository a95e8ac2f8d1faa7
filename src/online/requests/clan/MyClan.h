#pragma once

#include "online/service/models/ClanModels.h"

// The player's own clan, as far as its information has come.
namespace Social::MyClan {

// In the settings: the clan that the player was last told of.
inline constexpr const char* SettingsKey = "OidClan";

// 0 without one.
int Id();
// None for who is not in the list.
std::shared_ptr<Lobby::MemberModel> FindMember(int64_t oidAccount);
// Member for who is not in the list.
Lobby::Clan::Grade GradeOf(int64_t oidAccount);
// The player's own.
Lobby::Clan::Grade MyGrade();
inline bool AmILeader() {
    return MyGrade() != Lobby::Clan::Grade::Member;
}

// The player has left, or was kicked out: the clan, its war and its chat are gone.
void Forget();

}
