/*
 * Carries the data of mail and news events. The list events hold an error code beside the list,
 * because an empty list alone does not tell a failed request from one that found nothing. Models
 * are shared pointers to types only declared here.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Lobby {
struct AbsMailModel;
struct NewsModel;
enum class LobbyErrors : int;
}

// Mail and news.
namespace Events {

struct OnMailListParam : EventParamType {
    int PageIndex = 0;
    int PageCount = 0;
    std::vector<std::shared_ptr<Lobby::AbsMailModel>> MailList;
    Lobby::LobbyErrors ErrorCode{};
};

struct OnMailRewardParam : EventParamType {
    int64_t OidMail = 0;
    std::shared_ptr<Lobby::AbsMailModel> ChangedMailModel;
};

struct OnNewsParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::NewsModel>> NewsList;
    Lobby::LobbyErrors ErrorCode{};
};

// Belongs to an event that nothing sends today.

struct OnNoticeUpdateParam : EventParamType {
    bool IsNew = false;
    std::string Url;
    std::string DateTime;
};

}
