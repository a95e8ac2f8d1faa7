/*
 * Declares the notice requests as pairs: a public method that sends and a private handler that
 * takes the reply. The two meet only through the path and the callbacks kept in ClanFamily.
 */
#pragma once

#include "online/requests/clan/ClanFamily.h"

namespace Social {

// The notice board of the player's clan. Every caller is answered; see IsClientFail.
class ClanAPI final : public ClanFamily {
public:
    using ClanFamily::ClanFamily;
    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;

    void GetLastNotice(ReplyCallback<Lobby::GetLastNoticeModel> doneCallback);
    void GetNoticeList(ReplyCallback<Lobby::GetNoticeListModel> doneCallback);
    void CreateNotice(const std::string& message, ReplyCallback<Lobby::CreateNoticeModel> doneCallback);
    void DeleteNotice(int oidNotice, ReplyCallback<Lobby::DeleteNoticeModel> doneCallback);

private:
    // These are reached through GetHttpMessageHandlers, so a new one must be entered there too.
    void OnGetLastNotice(const Lobby::GetLastNoticeModel& reply);
    void OnGetNoticeList(const Lobby::GetNoticeListModel& reply);
    void OnCreateNotice(const Lobby::CreateNoticeModel& reply);
    void OnDeleteNotice(const Lobby::DeleteNoticeModel& reply);
};

}
