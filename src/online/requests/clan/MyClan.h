#pragma once

#include "online/service/models/ClanModels.h"

// The player's own clan, as far as its information has come.
namespace Social::MyClan {

// 0 without one.
int Id();
// The same by the player's own record, which is there before the clan's information.
int IdOnRecord();
// None for who is not in the list.
std::shared_ptr<Lobby::MemberModel> FindMember(int64_t oidAccount);
// Member for who is not in the list.
Lobby::Clan::Grade GradeOf(int64_t oidAccount);
// The player's own.
Lobby::Clan::Grade MyGrade();
inline bool AmILeader() {
    return MyGrade() != Lobby::Clan::Grade::Member;
}

// The player has founded or joined it; what else the client knows of it comes later.
void Join(int oidClan);
// Its information has come. True when it is another clan than the player was known to be in.
bool Take(const std::shared_ptr<Lobby::ClanInfoModel>& clan);
// For a new entry: the war is asked for anew, too.
void FetchAnew();
// The player has left, or was kicked out: the clan, its war and its chat are gone.
void Forget();
// The screens do not know yet that they were kicked out.
void ForgetAndTell();

// Which clan the player has been told of is kept in the settings.
bool IsNews(int oidClan);
void NoteAsTold(int oidClan);
void NoteFirst(int oidClan); // on a new phone the clan that the player is in already is no news

}
