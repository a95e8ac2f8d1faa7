/*
 * Answers which clan the player is in and with which grade, from the state in MyInfo, and changes
 * that state when the player joins or leaves or when information comes. The id is held in the
 * clan's information, in the player's record and in the settings, so Join, Take and Forget have to
 * keep these in step.
 */
#include "online/requests/clan/MyClan.h"

#include "engine/device/SettingsStore.h"
#include "foundation/events/EventSystem.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"

#include <algorithm>
#include <utility>

namespace Social {

using namespace Lobby;

namespace {

constexpr const char* toldOfKey = "OidClan";

// A grade that we do not know has no rights.
Clan::Grade GradeIn(const std::shared_ptr<MemberModel>& member) {
    const auto grade = member != nullptr ? static_cast<Clan::Grade>(member->Grade) : Clan::Grade::Member;
    return grade == Clan::Grade::Master || grade == Clan::Grade::Manager ? grade : Clan::Grade::Member;
}

}

int MyClan::Id() {
    const auto& clan = MyInfo::Instance()->MyClanInfo;
    // Information without its Info part counts as no clan.
    return clan != nullptr && clan->Info != nullptr ? clan->Info->OidClan : 0;
}

int MyClan::IdOnRecord() {
    const auto& player = MyInfo::Instance()->Playerinfo;
    return player != nullptr ? player->OidClan : 0;
}

std::shared_ptr<MemberModel> MyClan::FindMember(int64_t oidAccount) {
    const auto& clan = MyInfo::Instance()->MyClanInfo;
    if (clan == nullptr)
        return nullptr;
    const auto found = std::ranges::find(clan->Members, oidAccount, &MemberModel::OidAccount);
    return found != clan->Members.end() ? *found : nullptr;
}

Clan::Grade MyClan::GradeOf(int64_t oidAccount) {
    return GradeIn(FindMember(oidAccount));
}

Clan::Grade MyClan::MyGrade() {
    return GradeIn(MyInfo::Instance()->MyMemberInfo);
}

void MyClan::Join(int oidClan) {
    if (const auto& player = MyInfo::Instance()->Playerinfo)
        player->OidClan = oidClan;
    // The player knows of a clan they joined themselves, so IsNews must not report it.
    NoteAsTold(oidClan);
}

bool MyClan::Take(const std::shared_ptr<ClanInfoModel>& clan) {
    MyInfo& me = *MyInfo::Instance();
    me.IsClanInfoDirty = false;
    me.MyClanInfo = clan;
    // Has to follow the line above, since FindMember searches the list just stored; without a clan
    // it gives none.
    me.MyMemberInfo = FindMember(me.Pid);
    // The exchange stores the new id and hands back the old one. A record of 5 and a clan of 7
    // give true and leave 7; taking clan 7 again gives false.
    return me.Playerinfo != nullptr && std::exchange(me.Playerinfo->OidClan, Id()) != Id();
}

void MyClan::FetchAnew() {
    // Id() is 0 from here until the reply, while IdOnRecord() keeps its value.
    MyInfo::Instance()->MyClanInfo = nullptr;
    if (const auto handler = ClanHandler::Instance())
        handler->Clans().RequestMyClanInfo();
}

void MyClan::Forget() {
    MyInfo& me = *MyInfo::Instance();
    me.MyClanInfo = nullptr;
    me.MyMemberInfo = nullptr;
    if (me.Playerinfo != nullptr)
        me.Playerinfo->OidClan = 0;
    me.IsClanInfoDirty = true;
    me.StopInviting();
    MyClanWarInfo::Instance().CleanUp();
    // With 0 on record, a return to the same clan is news again.
    NoteAsTold(0);
    WebClient::Instance()->ForgetQuestion(RestfulAPI::Clan::MyClanInfo); // its answer would undo it
    if (const auto handler = ClanHandler::Instance())
        handler->DisconnectParleyChat();
}

void MyClan::ForgetAndTell() {
    Forget();
    Events::Send(Events::EventAttributeType::OnKickedOutFromClan);
}

bool MyClan::IsNews(int oidClan) {
    // Asking can write: if the key is missing, the id asked about is stored first, so the
    // comparison finds it equal and the answer is false.
    NoteFirst(oidClan);
    return Engine::SettingsStore::Shared().Get(toldOfKey, 0) != oidClan;
}

void MyClan::NoteAsTold(int oidClan) {
    Engine::SettingsStore::Shared().Set(toldOfKey, oidClan);
}

void MyClan::NoteFirst(int oidClan) {
    if (!Engine::SettingsStore::Shared().Contains(toldOfKey))
        NoteAsTold(oidClan);
}

}
