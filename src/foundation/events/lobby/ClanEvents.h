/*
 * Plain data for clan events, mostly shared pointers to models that are merely declared here. Some
 * results build on a common type with an error code, so a reader should look at the code before
 * using the list.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"

#include <memory>
#include <utility>
#include <vector>

namespace Lobby {
struct ClanAdBannerModel;
struct ClanAdPageItemModel;
struct ClanInfoModel;
struct ClanModel;
struct ClanNoticeModel;
struct ClanTrophyRankModel;
struct GetRequestJoinModel;
// Fixing the underlying type lets the enum be stored by value below without its names. The full
// definition must also use int.
enum class LobbyErrors : int;
}

// Clans: found, joined, run and left.
namespace Events {

struct LobbyErrorParam : EventParamType {
    Lobby::LobbyErrors ErrorCode{};
};

struct OnClanInfoParam : EventParamType {
    std::shared_ptr<Lobby::ClanInfoModel> ClanInfo;
};

struct OnSearchClanParam : LobbyErrorParam {
    std::vector<std::shared_ptr<Lobby::ClanModel>> ClanList;
};

struct OnCreateOrUpdateClanParam : EventParamType {
    enum class ErrorType { Success, InvalidName, InvalidDesc, NotEnoughGold };

    // Starts as Success, the first name, so a failure has to be set explicitly.
    ErrorType ErrorCode{};
};

struct OnClanKickParam : EventParamType {
    // Has its own error code and doesn't derive from LobbyErrorParam, so it can't be passed where
    // that type is expected.
    Lobby::LobbyErrors ErrorCode{};
    int64_t OidAccount = 0; // of who was to go
};

struct OnLeaveClanParam : EventParamType {};

struct OnChangeClanTabParam : EventParamType {
    int TabIndex = 0;
};

struct OnCreateNoticeParam : EventParamType {
    std::shared_ptr<Lobby::ClanNoticeModel> ClanNotice;
};

struct OnClanTrophyRankListParam : LobbyErrorParam {
    std::vector<std::shared_ptr<Lobby::ClanTrophyRankModel>> Rank;
};

struct OnGetClanAdBannersParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::ClanAdBannerModel>> Banners;
};

// Belong to events that nothing sends today.

struct OnSetClanAdParam : EventParamType {
    std::shared_ptr<Lobby::ClanAdPageItemModel> ClanAd;
};

struct OnGetRequestJoinListParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::GetRequestJoinModel>> RequestList;
};

}
