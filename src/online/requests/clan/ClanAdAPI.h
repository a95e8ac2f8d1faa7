#pragma once

#include "online/requests/clan/ClanFamily.h"

namespace Social {

// The board on which clans look for members. Every caller is answered; see IsClientFail. Who sets an
// advertisement books its jewels.
class ClanAdAPI final : public ClanFamily {
public:
    // The best Elo from which a player may use the board.
    static constexpr int CLAN_OPEN_ELO_POINT = 170;

    using ClanFamily::ClanFamily;
    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;

    // OnGetClanAdBanners follows the callback.
    void GetBanners(ReplyCallback<Lobby::GetBannersResponseModel> doneCallback);
    void GetPage(int pageIndex, ReplyCallback<Lobby::GetPageResponseModel> doneCallback);
    void GetDetail(int64_t oidAd, ReplyCallback<Lobby::GetDetailResponseModel> doneCallback);
    void SetAd(const std::string& title, const std::string& desc,
               ReplyCallback<Lobby::SetAdResponseModel> doneCallback);
    void DeleteAd(int64_t oidAd, ReplyCallback<Lobby::DeleteAdResponseModel> doneCallback);

private:
    // When not, the caller has been answered.
    template <class Model>
    static bool MayAsk(const char* path, const ReplyCallback<Model>& done);
    static Lobby::LobbyErrors FaultOfAd(const std::string& title, const std::string& desc);

    void OnGetBanners(const Lobby::GetBannersResponseModel& reply);
    void OnGetPage(const Lobby::GetPageResponseModel& reply);
    void OnGetDetail(const Lobby::GetDetailResponseModel& reply);
    void OnSetAd(const Lobby::SetAdResponseModel& reply);
    void OnDeleteAd(const Lobby::DeleteAdResponseModel& reply);
};

}
