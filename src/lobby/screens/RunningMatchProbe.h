#pragma once

#include "engine/scene/Component.h"
#include "online/service/web/HttpMessageDispatcher.h"

namespace Lobby {
struct MakeMatchOrGetResult;
struct MakeMatchWithAIResult;
struct MatchDetail;
}

namespace UI2::Lobby {

// Hears whether a battle still runs for the player who enters the lobby, and sends them back into it. The
// entry waits for that answer, and this lobby has no matching screen to hear it. For the same reason it
// also takes them into a match against the computer.
class RunningMatchProbe final : public Engine::Component, public ::Lobby::IHttpMessageReceiver {
public:
    const ::Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override;

protected:
    void Started() override;
    void Destroyed() override;

private:
    void OnMakeMatchOrGetResult(const ::Lobby::MakeMatchOrGetResult& reply);
    void OnMakeMatchWithAI(const ::Lobby::MakeMatchWithAIResult& reply);
    // False when the reply names no match of two.
    bool StartMatch(const ::Lobby::MatchDetail* match);
    static Engine::Routine EnterArena();
};

}
