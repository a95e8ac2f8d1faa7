/*
 * Reads the player's standing from MyInfo at each call and keeps no copy. MyGrade needs both the
 * clan's information and the member's record; until both are there, IsLeader is false.
 */
#include "lobby/social/Membership.h"

#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"

namespace Social {

using Lobby::MyInfo;
using Lobby::Clan::Grade;

int Membership::MyClanId() {
    const auto& player = MyInfo::Instance()->Playerinfo;
    return player ? player->OidClan : 0;
}

Grade Membership::MyGrade() {
    const MyInfo& me = *MyInfo::Instance();
    return me.MyClanInfo && me.MyMemberInfo ? Grade(me.MyMemberInfo->Grade) : Grade::Member;
}

bool Membership::IsLeader() {
    return MyGrade() == Grade::Master || MyGrade() == Grade::Manager;
}

}
