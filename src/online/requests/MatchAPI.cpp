#include "online/requests/MatchAPI.h"

#include "engine/OfThisRun.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "foundation/util/MatchTypeConverter.h"
#include "online/player/MyInfo.h"
#include "online/requests/AbstractLobbyHandler.h"
#include "online/requests/clan/MyClan.h"
#include "online/service/web/RestfulAPI.h"

namespace Lobby {
namespace {

struct Enqueuing {
    bool IsOut = false;
    MatchAPI::Done Done;
};

struct WaitScreen {
    Engine::Ref<Engine::SceneObject> Object;
};

}

bool MatchAPI::Enqueue(Common::Types::ArenaMatchType type, MessageData body) {
    MyInfo& me = *MyInfo::Instance();
    body.Add("KindMatch", Foundation::MatchTypeConverter::ToString(type));
    body.Add("OidClan", Social::MyClan::Id());
    if (!AbstractLobbyHandler::Instance()->Send(RestfulAPI::Lobby::EnqueuePlayer, Gate::Wait, std::move(body),
                                                {std::to_string(me.Pid)}))
        return false;
    me.PrepareBattle(type);
    Engine::OfThisRun<Enqueuing>() = {.IsOut = true};
    return true;
}

void MatchAPI::EnqueuePlayer(const std::string& roomToken, Common::Types::FriendlyMatchGameType gameType,
                             Done done) {
    if (Enqueue(
            Common::Types::ArenaMatchType::FriendlyMatch,
            MessageData::Data("RoomToken", roomToken, "FriendlyMatchGameType", Engine::EnumName(gameType))))
        Engine::OfThisRun<Enqueuing>().Done = std::move(done);
}

bool MatchAPI::IsEnqueuing() {
    return Engine::OfThisRun<Enqueuing>().IsOut;
}

void MatchAPI::EnqueuePlayerResponse(const EnqueuePlayerResult& reply) {
    if (const Done done = std::exchange(Engine::OfThisRun<Enqueuing>(), {}).Done)
        done(reply);
}

bool MatchAPI::IsSearching() {
    const auto& screen = Engine::OfThisRun<WaitScreen>().Object;
    return IsEnqueuing() || (screen && screen->IsShown());
}

void MatchAPI::SetWaitScreen(Engine::Ref<Engine::SceneObject> screen) {
    Engine::OfThisRun<WaitScreen>().Object = screen;
}

}
