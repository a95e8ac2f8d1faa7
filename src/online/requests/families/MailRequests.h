#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/MailModels.h"

namespace Lobby {

// The mail box, the news, and the look for new ones once a minute.
class MailRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // Pages count from 0.
    void RequestMailList(int pageIndex, int count);
    void RequestNewsList();
    // One at a time, whichever mail. False when it is refused at once.
    bool ReceiveMailReward(int64_t oidMail);

    // Each answer leads to the next look. An error or a battle ends that until the next entry.
    void CheckNewMail();
    void CheckNewMailAfter(Engine::Seconds delay);
    void CheckMailTemplate();

    void Release() override;
    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    Engine::Routine CheckNewMailRoutine(Engine::Seconds delay);
    void OnCheckNewMail(const CheckNewMessageBoxModel& reply);
    void OnCheckMailTemplate(const DefaultResponseModel&) {}
    void OnMailList(const MailListModel& reply);
    void OnNews(const NewsListModel& reply);
    void OnReceiveMailReward(const ReceiveMailRewardModel& reply);
    void TakeMailItem(const MailRewardModel& item);

    Engine::RoutineHandle _checkNewMail;
};

}
