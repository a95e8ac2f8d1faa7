#include "online/requests/MatchAPI.h"

#include "engine/OfThisRun.h"
#include "engine/reflect/Describe.h"
#include "foundation/util/MatchTypeConverter.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/web/RestfulAPI.h"

namespace Lobby {
namespace {

struct Search {
    Engine::Signal<> Asked;
    MatchAPI::Done Done; // of who joins a friend
    bool IsOn = false;
};

Search& TheSearch() {
    return Engine::OfThisRun<Search>();
}

}

bool MatchAPI::Enqueue(Common::Types::ArenaMatchType type, MessageData body) {
    MyInfo& me = *MyInfo::Instance();
    body.Add("KindMatch", Foundation::MatchTypeConverter::ToString(type));
    body.Add("OidClan", Social::MyClan::Id());
    if (!AbstractLobbyHandler::Instance()->Send(RestfulAPI::Lobby::EnqueuePlayer, Gate::Wait, std::move(body),
                                                {std::to_string(me.Pid)}))
        return false;
    me.PrepareBattle(type);
    TheSearch().Done = nullptr;
    Asked()();
    return true;
}

void MatchAPI::EnqueuePlayer(const std::string& roomToken, Common::Types::FriendlyMatchGameType gameType,
                             Done done) {
    if (Enqueue(
            Common::Types::ArenaMatchType::FriendlyMatch,
            MessageData::Data("RoomToken", roomToken, "FriendlyMatchGameType", Engine::EnumName(gameType))))
        TheSearch().Done = std::move(done);
}

Engine::Signal<>& MatchAPI::Asked() {
    return TheSearch().Asked;
}

void MatchAPI::EnqueuePlayerResponse(const EnqueuePlayerResult& reply) {
    if (const Done done = std::exchange(TheSearch().Done, nullptr))
        done(reply);
}

bool MatchAPI::IsSearching() {
    return TheSearch().IsOn;
}

void MatchAPI::SetSearching(bool isSearching) {
    TheSearch().IsOn = isSearching;
}

}
