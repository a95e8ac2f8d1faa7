/*
 * Plain data records for the clan side of the lobby: the clan and its members, join requests,
 * notices, advertisements and trophy ranks. The records built on DefaultResponseModel are replies,
 * so each brings an ErrorCode and ErrorText beside its own payload. The others are the items that
 * those replies hold through shared_ptr, singly or in vectors. Such a pointer starts out null and
 * a vector empty, so a reader checks the error code and the pointer before using the payload.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "online/service/models/DefaultResponseModel.h"
#include "online/service/models/Progresses.h"

#include <cstdint>
#include <memory>
#include <vector>

// Clans, their notices and their advertisements.
namespace Lobby {

namespace Clan {
// The enumerators count from 0, so Master is 0 and Member is 2. MemberModel::Grade starts at 0,
// which means that a grade nobody filled in reads as Master.
enum class Grade { Master, Manager, Member };
// Unknown is -1 so that Public starts at 0, followed by InviteOnly 1 and Private 2. Size is then
// 3, the number of real values, and is not a type itself.
enum class PublicType { Unknown = -1, Public, InviteOnly, Private, Size };
enum class JoinType { Manual, Auto };
// The lines of the chat that no player wrote.
enum class SystemMessage {
    LeaveClan,
    KickedOutMember,
    JoinedClan,
    InviteToClan,
    RefuseInvite,
    UpGrade,
    DownGrade,
    ClanWarMessage
};
// SystemMessage has an enumerator of the same name. The two do not clash because both enums are
// scoped.
enum class ClanWarMessage { ClanWarStart, ClanWarEnd, CancelClanWar, GainCombatPoint };
}

struct ClanModel {
    std::string ClanName;
    int BadgeIndex = 0;
    std::string Descr;
    std::string Location; // a region code
    // The default 0 is Public, not Unknown.
    int PublicType = 0;   // a Clan::PublicType
    int RequireElo = 0;
    int OidClan = 0;
    int64_t MasterOid = 0;
    int MemberCount = 0;
    bool AutoAccept = false;
    int TrophyPoint = 0;
};

struct MemberModel {
    int64_t OidAccount = 0;
    std::string Nickname;
    int EloPoint = 0;
    int Grade = 0; // a Clan::Grade
    Engine::DateTime Joined;
    Engine::DateTime LastLogon;
};

struct ClanInfoModel : DefaultResponseModel {
    std::shared_ptr<ClanModel> Info;
    int ClanWarTier = 0;
    std::vector<std::shared_ptr<MemberModel>> Members;
};

struct SimpleInfoModel : DefaultResponseModel {
    std::shared_ptr<ClanModel> Model;
};

struct SearchClanModel : DefaultResponseModel {
    std::vector<std::shared_ptr<ClanModel>> ClanList;
};

struct CreateClanModel : DefaultResponseModel {
    int MyClanOid = 0;
    // The type is written with its namespace because the member bears the same name and hides it
    // inside the struct.
    Lobby::ProgressChanges ProgressChanges;
};

struct JoinClanResult : DefaultResponseModel {
    bool IsAutoAccept = false; // joined at once
    Lobby::ProgressChanges ProgressChanges;
};

struct GetRequestJoinModel {
    int64_t OidAccount = 0;
    std::string Nickname;
    Engine::DateTime RequestAt;
};

struct GetRequestJoinListModel : DefaultResponseModel {
    std::vector<std::shared_ptr<GetRequestJoinModel>> RequestList;
};

struct ClanNoticeModel {
    int OidClan = 0;
    int OidNotice = 0;
    std::string Message;
    int64_t Writer = 0;
    Engine::DateTime CreatedAt;
};

struct GetLastNoticeModel : DefaultResponseModel {
    std::shared_ptr<ClanNoticeModel> LastNotice;
};

struct GetNoticeListModel : DefaultResponseModel {
    std::vector<std::shared_ptr<ClanNoticeModel>> NoticeList;
};

struct CreateNoticeModel : DefaultResponseModel {
    int OidNotice = 0;
};

// It adds no payload: the outcome is in the inherited ErrorCode alone.
struct DeleteNoticeModel : DefaultResponseModel {};

struct ClanAdBannerModel {
    int64_t OidAd = 0;
    Engine::DateTime CreatedAt;
    std::string Location;
    std::string Name;
    std::string Title;
};

struct ClanAdPageItemModel {
    int64_t OidAd = 0;
    std::string Location;
    std::string Name;
    int TrophyPoint = 0;
    std::string Title;
    Engine::DateTime CreatedAt;
};

// The clan behind an advertisement.
struct ClanInfo {
    int OidClan = 0;
    std::string ClanName;
    int BadgeIndex = 0;
    std::string Location;
    int PublicType = 0;
    bool AutoAccept = false;
    // Spelled RequireElo in ClanModel. The field name is the JSON key, so the two spellings cannot
    // be unified here alone.
    int RequiredElo = 0;
    int MemberCount = 0;
    int TrophyPoint = 0;
    int ClanWarTier = 0;
};

struct GetBannersResponseModel : DefaultResponseModel {
    std::vector<std::shared_ptr<ClanAdBannerModel>> Banners;
};

struct GetPageResponseModel : DefaultResponseModel {
    int TotalPageNumber = 0;
    std::vector<std::shared_ptr<ClanAdPageItemModel>> Items;
};

struct GetDetailResponseModel : DefaultResponseModel {
    std::shared_ptr<Lobby::ClanInfo> ClanInfo;
    std::string Title;
    std::string Desc;
};

struct SetAdResponseModel : DefaultResponseModel {
    int64_t OidAd = 0;
};

struct DeleteAdResponseModel : DefaultResponseModel {
    int64_t OidAd = 0;
};

struct ClanTrophyRankModel {
    int OidClan = 0;
    // Lower case at the start, unlike BadgeIndex elsewhere, and again part of the JSON key.
    int badgeIndex = 0;
    std::string ClanName;
    int TrophyPoint = 0;
};

struct ClanTrophyRankListResponse : DefaultResponseModel {
    std::vector<std::shared_ptr<ClanTrophyRankModel>> Rank;
};

// An invitation that came by a link, and is sent at the next entry into the lobby.
struct JoinClanLinkInfo {
    int64_t OidAccount = 0; // who invites
    int OidClan = 0;
};

}
