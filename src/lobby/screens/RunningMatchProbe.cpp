/*
 * Waits for the service's replies about matches and takes the player into the arena when one is
 * ready. It sends no request itself, but handles replies from Started() to Destroyed(). Both
 * handlers lead to StartMatch(), which stores the match in MyInfo, sets server and scene and
 * starts the delayed load. Only the reply to MakeMatchOrGet also settles the reconnect state.
 */
#include "lobby/screens/RunningMatchProbe.h"

#include "engine/reflect/Describe.h"
#include "online/player/MyInfo.h"
#include "online/player/StageSelector.h"
#include "online/servers/ServerSelector.h"
#include "online/service/models/MatchModels.h"
#include "online/service/web/RestfulAPI.h"
#include "online/service/web/WebClient.h"
#include "services/IGameManager.h"

DESCRIBE_COMPONENT(UI2::Lobby::RunningMatchProbe, (), (), ())

namespace UI2::Lobby {

using namespace ::Lobby;

const HttpMessageHandlers& RunningMatchProbe::GetHttpMessageHandlers() const {
    static const HttpMessageHandlers handlers = {
        HttpMessage<&RunningMatchProbe::OnMakeMatchOrGetResult>(RestfulAPI::Lobby::MakeMatchOrGet),
        HttpMessage<&RunningMatchProbe::OnMakeMatchWithAI>(RestfulAPI::Lobby::MakeMatchWithAI),
    };
    return handlers;
}

void RunningMatchProbe::Started() {
    WebClient::Instance()->RegisterHandler(*this);
}

void RunningMatchProbe::Destroyed() {
    // Instance() is asked for only while the client exists, since it may be gone before this
    // component.
    if (const auto client = WebClient::IsInit() ? WebClient::Instance() : nullptr)
        client->UnregisterHandler(*this);
}

void RunningMatchProbe::OnMakeMatchOrGetResult(const MakeMatchOrGetResult& reply) {
    // StartMatch() runs only for a matched status, and its result counts too: a matched reply
    // without usable details ends as None, not as Reconnect.
    const bool isRunning = reply.status == EloMatchStatus::Matched && StartMatch(reply.detail.get());
    MyInfo::Instance()->CheckReconnect =
        isRunning ? MyInfo::ReconnectStateInfo::Reconnect : MyInfo::ReconnectStateInfo::None;
}

void RunningMatchProbe::OnMakeMatchWithAI(const MakeMatchWithAIResult& reply) {
    // Leaves CheckReconnect alone, as this reply is about a new match and not a running one.
    if (reply.status == EloMatchStatus::Matched)
        StartMatch(reply.detail.get());
}

bool RunningMatchProbe::StartMatch(const MatchDetail* match) {
    // Checked before anything is stored, so a refused reply changes neither MyInfo nor the server.
    // The two players are read by index below.
    if (match == nullptr || match->players.size() != 2)
        return false;
    MyInfo& me = *MyInfo::Instance();
    // Has to come before the scene is chosen, because the stage is worked out from this match
    // info.
    me.MatchInfo = std::make_shared<MatchInfo>(
        match->token, match->serverEndPoint, SimplePlayerInfo::Create(match->players[0]),
        SimplePlayerInfo::Create(match->players[1]), match->firstTurnPid);
    me.MatchType = Foundation::MatchTypeConverter::ToEnum(match->matchType);
    App::ServerSelector::Instance()->SetGameServerUrl(match->serverEndPoint);
    App::IGameManager::Instance()->SetArenaContextMainScene(
        StageSelector::GetStageIdInNormalMatch(*me.MatchInfo));
    // Only starts the routine; the load follows 0.1 seconds later, so the caller can still set the
    // reconnect state before it.
    StartRoutine(EnterArena());
    return true;
}

// Once the entry has handed the player's state over.
Engine::Routine RunningMatchProbe::EnterArena() {
    co_yield Engine::Seconds{0.1f};
    App::IGameManager::Instance()->LoadGameContext(App::GameContextType::MatchGame);
}

}
