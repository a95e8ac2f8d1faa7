#pragma once

#include "foundation/shared/JsonText.h"
#include "online/service/web/RestfulAPI.h"
#include "practice/lobby/world/Ledger.h"

namespace Practice::Service {

namespace Path = RestfulAPI::Lobby;

// Every key that the body of any request may have; letter case does not matter.
struct RequestBody {
    std::string SessionKey;
    std::string DeviceId;
    std::string Country;
    int Timezone = 0;
    std::string Nickname;
    std::string Nick;
    std::string PlayerId;
    int64_t FindOidAccount = 0;

    std::vector<int> Cards;
    int SlotIndex = 0;
    int MonsterId = 0;
    bool WaitResponse = false;
    int Slot1 = 0;
    int Slot2 = 0;
    bool IsUseJewel = false;
    bool UseJewel = false;
    bool UseElixir = false;

    std::vector<int> MissionIds;
    std::string KindMatch;
    std::string RoomToken;
    std::string FriendlyMatchGameType;
    int Tier = 0;
    int64_t GroupId = 0;

    Common::Types::PaymentType PaymentType{};
    std::string Receipt;
    int Id = 0;
    int RewardId = 0;
    std::vector<int> SelectCards;

    int Index = 0;
    Lobby::QuestComposition Composition;
    int PageIndex = 0;
    int Count = 0;

    int OidClan = 0;
    std::string Keyword;
    int MyEloPoint = 0;
    int TrophyPoint = 0;
    bool HasEmptySpace = false;
    std::string Name;
    std::string Location;
    bool AutoAccept = false;
    // None or below 0 when they are left out.
    std::shared_ptr<std::string> Description;
    int BadgeIndex = -1;
    int RequireElo = -1;
    int PublicType = -1;

    int64_t TargetOidAccount = 0;
    int64_t HostOidAccount = 0;
    int64_t Invitee = 0;
    int64_t OidMail = 0;
    std::string Reason;
    int Grade = 0;
    std::string Message;
    int OidNotice = 0;
    int64_t OidAd = 0;
    std::string Title;
    std::string Desc;
    bool IsPrevSeasonRank = false;
};

// One request of a player who is logged in.
struct Call : Ledger {
    const RequestBody& Body;
    int64_t Id; // what stands for "{1}" in its path
};

// A path, and what answers it with the JSON of a reply.
struct Route {
    const char* Path;
    std::string (*Answer)(Call& call);
};
using Routes = std::vector<Route>;

//     Serve<&ChangeNick>(Path::ChangeNick)
template <auto Operation>
Route Serve(const char* path) {
    return {path, [](Call& call) { return Common::Utility::ToJson(Operation(call)); }};
}

// For a path whose reply tells nothing.
inline Lobby::DefaultResponseModel Acknowledge(Call&) {
    return {};
}

}
