/*
 * Gives tests a receiver for the WebClient: Ask sends a request as player 7, and the error code of
 * each reply handed over is added to Replies.
 */
#pragma once

#include "online/service/web/WebClient.h"

// Takes the replies of one path of the lobby service.
class ReplyProbe : public Engine::Object, public Lobby::IHttpMessageReceiver {
public:
    static constexpr const char* Path = "/player/{0}/probe";

    static void Ask(Lobby::MessageData body = {}) {
        Lobby::WebClient::Instance()->Request(Path, std::move(body), {"7"});
    }
    // Path with its {0} filled in: handlers are bound to Path, but the server's routes need this
    // form.
    static constexpr const char* AskedPath = "/player/7/probe";

    std::vector<Lobby::LobbyErrors> Replies;

    const Lobby::HttpMessageHandlers& GetHttpMessageHandlers() const override {
        static const Lobby::HttpMessageHandlers handlers = {Lobby::HttpMessage<&ReplyProbe::OnReply>(Path)};
        return handlers;
    }

private:
    void OnReply(const Lobby::DefaultResponseModel& reply) { Replies.push_back(reply.ErrorCode); }
};
