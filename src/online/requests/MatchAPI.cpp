#include "online/requests/MatchAPI.h"

#include "engine/OfThisRun.h"
#include "engine/reflect/Describe.h"
#include "foundation/util/MatchTypeConverter.h"
#include "online/player/MyInfo.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"

namespace Lobby {
namespace {

struct Waiting {
    MatchAPI::Done Done;
};

}

void MatchAPI::EnqueuePlayer(const std::string& roomToken, int oidClan,
                             Common::Types::FriendlyMatchGameType gameType, Done done) {
    Engine::OfThisRun<Waiting>().Done = std::move(done);
    const std::string kind =
        Foundation::MatchTypeConverter::ToString(Common::Types::ArenaMatchType::FriendlyMatch);
    WebClient::Instance()->Request(RestfulAPI::Lobby::EnqueuePlayer,
                                   MessageData::Data("KindMatch", kind, "RoomToken", roomToken, "OidClan",
                                                     oidClan, "FriendlyMatchGameType",
                                                     Engine::EnumName(gameType)),
                                   {std::to_string(MyInfo::Instance()->Pid)});
}

void MatchAPI::EnqueuePlayerResponse(const EnqueuePlayerResult& reply) {
    if (const Done done = std::exchange(Engine::OfThisRun<Waiting>().Done, nullptr))
        done(reply);
}

}
