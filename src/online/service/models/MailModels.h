#pragma once

#include "online/service/models/MailBodies.h"
#include "online/service/models/MissionModels.h"

// The mail box and the news.
namespace Lobby {

// A mail or a piece of news.
struct AbsMailModel {
    virtual ~AbsMailModel() = default;

    // `Data` as its record, read at the first call. None when it is empty, damaged or of an unknown type.
    const std::shared_ptr<IMailData>& ConvertData() const;
    void UpdateData(std::string data);
    // When it came, as the player sees it.
    virtual Engine::DateTime GetCreateTime() const { return CreateTime; }

    int64_t OidMail = 0;
    std::string Data;
    Engine::DateTime CreateTime;

private:
    mutable std::shared_ptr<IMailData> _body;
};

struct DbMailModel : AbsMailModel {
    Engine::DateTime ExpireTime;
};

struct NewsModel : AbsMailModel {
    Engine::DateTime GetCreateTime() const override { return StartTime; }

    Engine::DateTime StartTime;
    Engine::DateTime EndTime;
};

struct MailListModel : DefaultResponseModel {
    int PageIndex = 0;
    int PageCount = 0;
    std::vector<std::shared_ptr<DbMailModel>> MailList;
};

struct NewsListModel : DefaultResponseModel {
    std::vector<std::shared_ptr<NewsModel>> News;
};

struct MailRewardModel : RewardModel {
    std::vector<std::shared_ptr<MonsterPellixModel>> Pellixes;
    int TotalCardOverflowGold = 0;
};

struct ReceiveMailRewardModel : DefaultResponseModel {
    int64_t OidMail = 0;
    std::shared_ptr<DbMailModel> ChangedMail;
    std::shared_ptr<MailRewardModel> MailItem;
    Lobby::ProgressChanges ProgressChanges;
    int PrivateCDP = 0;
};

struct CheckNewMessageBoxModel : DefaultResponseModel {
    Engine::DateTime LastNewsDateTime;
    Engine::DateTime LastMailDateTime;
};

// Older forms, which no path answers with today.

struct NoticeModel {
    int locale = 0; // a DeviceLanguage
    std::string title;
    std::string desc;
};

}
