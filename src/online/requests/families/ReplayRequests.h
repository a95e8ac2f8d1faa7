#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/ReplayModels.h"

namespace Lobby {

// Lists recorded battles, marked with what the player has seen of them, and starts one.
class ReplayRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // The settings that list the keys of what was watched, and of what the result was seen. A page is a tier,
    // such as "3", or the player's own replays.
    static std::string SawKey(const std::string& page) { return "ReplaySaw_" + page; }
    static std::string SawResultKey(const std::string& page) { return "ReplaySawResult_" + page; }
    static constexpr const char* MyPage = "My";

    void GetReplayBestList(int tier);
    void GetReplayMyList();
    // Notes it in the list under `sawKey`.
    static void ShowReplay(const std::shared_ptr<ReplayModel>& model, const std::string& sawKey);

    const HttpMessageHandlers& GetHttpMessageHandlers() const override;

private:
    void OnGetReplayBestList(const ReplayBestListModel& reply);
    void OnGetReplayMyList(const ReplayMyListModel& reply);
};

}
