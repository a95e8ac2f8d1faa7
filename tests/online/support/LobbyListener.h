#pragma once

#include "online/player/MyInfo.h"
#include "online/service/web/WebClient.h"
#include "practice/http/HttpServer.h"
#include "tests/support/StepUntil.h"

// A lobby service for player 7 that takes every request and answers none.
class LobbyListener {
public:
    LobbyListener() {
        _server.Route("/*", {.Delay = 60});
        Lobby::MyInfo::Instance()->Pid = 7;
        Lobby::WebClient::Instance()->Init(_server.Address(), nullptr, nullptr);
    }

    // Waits for it.
    Practice::HttpRequest Next() {
        StepUntil([&] { return _server.Requests().size() > _taken; });
        return _server.Requests()[_taken++];
    }

private:
    Practice::HttpServer _server;
    size_t _taken = 0;
};
