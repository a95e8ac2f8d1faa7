/*
 * Describes the clan enums and records for reflection: clans and members, requests to join,
 * notices, advertisements and the trophy ranking. It has no logic of its own. Records that are
 * whole replies name DefaultResponseModel as their base and so carry its fields too; those with
 * empty first parentheses, such as MemberModel or ClanNoticeModel, are parts that have no such
 * base. DeleteNoticeModel adds no field, so its reply says only what the base can say.
 */
#include "online/service/models/ClanModels.h"

#include "engine/reflect/Describe.h"

using namespace Lobby;

// The lists must follow the members' exact spelling, which differs between similar records:
// ClanModel has RequireElo where ClanInfo has RequiredElo, and ClanTrophyRankModel writes
// badgeIndex where the others write BadgeIndex. ClanWarMessage is both a value of SystemMessage
// and an enum of its own, so a change to one does not touch the other.
DESCRIBE_ENUM(Clan::Grade, (Master, Manager, Member))
DESCRIBE_ENUM(Clan::PublicType, (Unknown, Public, InviteOnly, Private, Size))
DESCRIBE_ENUM(Clan::JoinType, (Manual, Auto))
DESCRIBE_ENUM(Clan::SystemMessage, (LeaveClan, KickedOutMember, JoinedClan, InviteToClan, RefuseInvite,
                                    UpGrade, DownGrade, ClanWarMessage))
DESCRIBE_ENUM(Clan::ClanWarMessage, (ClanWarStart, ClanWarEnd, CancelClanWar, GainCombatPoint))
DESCRIBE_RECORD(ClanModel, (),
                (ClanName, BadgeIndex, Descr, Location, PublicType, RequireElo, OidClan, MasterOid,
                 MemberCount, AutoAccept, TrophyPoint))
DESCRIBE_RECORD(MemberModel, (), (OidAccount, Nickname, EloPoint, Grade, Joined, LastLogon))
DESCRIBE_RECORD(ClanInfoModel, (DefaultResponseModel), (Info, ClanWarTier, Members))
DESCRIBE_RECORD(SimpleInfoModel, (DefaultResponseModel), (Model))
DESCRIBE_RECORD(SearchClanModel, (DefaultResponseModel), (ClanList))
DESCRIBE_RECORD(CreateClanModel, (DefaultResponseModel), (MyClanOid, ProgressChanges))
DESCRIBE_RECORD(JoinClanResult, (DefaultResponseModel), (IsAutoAccept, ProgressChanges))
DESCRIBE_RECORD(GetRequestJoinModel, (), (OidAccount, Nickname, RequestAt))
DESCRIBE_RECORD(GetRequestJoinListModel, (DefaultResponseModel), (RequestList))
DESCRIBE_RECORD(ClanNoticeModel, (), (OidClan, OidNotice, Message, Writer, CreatedAt))
DESCRIBE_RECORD(GetLastNoticeModel, (DefaultResponseModel), (LastNotice))
DESCRIBE_RECORD(GetNoticeListModel, (DefaultResponseModel), (NoticeList))
DESCRIBE_RECORD(CreateNoticeModel, (DefaultResponseModel), (OidNotice))
DESCRIBE_RECORD(DeleteNoticeModel, (DefaultResponseModel), ())
DESCRIBE_RECORD(ClanAdBannerModel, (), (OidAd, CreatedAt, Location, Name, Title))
DESCRIBE_RECORD(ClanAdPageItemModel, (), (OidAd, Location, Name, TrophyPoint, Title, CreatedAt))
DESCRIBE_RECORD(ClanInfo, (),
                (OidClan, ClanName, BadgeIndex, Location, PublicType, AutoAccept, RequiredElo, MemberCount,
                 TrophyPoint, ClanWarTier))
DESCRIBE_RECORD(GetBannersResponseModel, (DefaultResponseModel), (Banners))
DESCRIBE_RECORD(GetPageResponseModel, (DefaultResponseModel), (TotalPageNumber, Items))
DESCRIBE_RECORD(GetDetailResponseModel, (DefaultResponseModel), (ClanInfo, Title, Desc))
DESCRIBE_RECORD(SetAdResponseModel, (DefaultResponseModel), (OidAd))
DESCRIBE_RECORD(DeleteAdResponseModel, (DefaultResponseModel), (OidAd))
DESCRIBE_RECORD(ClanTrophyRankModel, (), (OidClan, badgeIndex, ClanName, TrophyPoint))
DESCRIBE_RECORD(ClanTrophyRankListResponse, (DefaultResponseModel), (Rank))
