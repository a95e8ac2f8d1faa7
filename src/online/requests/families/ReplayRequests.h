#pragma once

#include "online/requests/RequestFamily.h"
#include "online/service/models/ReplayModels.h"

namespace Lobby {

// Lists recorded battles, marked with what the player has seen of them, and starts one.
class ReplayRequests final : public RequestFamily {
public:
    using RequestFamily::RequestFamily;

    // The settings that list the keys of what was watched, and of what the result was seen.
    static std::string SawKey(int tier) { return "ReplaySaw_" + std::to_string(tier); }
    static std::string SawResultKey(int tier) { return "ReplaySawResult_" + std::to_string(tier); }
    static constexpr const char* MySawKey = "ReplaySaw_My";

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
