#pragma once

#include "practice/http/HttpServer.h"

#include <atomic>
#include <future>
#include <memory>
#include <mutex>
#include <random>
#include <vector>

namespace Practice {
class LobbyService;
}

// The line between client and lobby service, in the time of the frames. Each request takes a while to arrive,
// and its answer to come back; some are lost or refused. What the client sends in one frame arrives in an
// order of the line's own, so the same seed does the same in every run.
//
//     SlowLine line(server, service, seed);
//     line.LongestSeconds = 9;
//     for (;;) {
//         Engine::Step(seconds);
//         line.Step(seconds);
//     }
//
// It prints all that passes it.
class SlowLine {
public:
    SlowLine(Practice::HttpServer& server, Practice::LobbyService& service, uint32_t seed);
    ~SlowLine(); // whatever is on its way is lost
    SlowLine(const SlowLine&) = delete;
    SlowLine& operator=(const SlowLine&) = delete;

    void Step(double seconds);
    // Nothing is on its way, and nothing was for so long.
    double IdleSeconds() const { return _letters.empty() ? _now - _lastAnswer : 0; }

    double LongestSeconds = 0; // there and back together
    int Losses = 0;            // in a hundred requests: refused, or without an answer

private:
    struct Letter {
        Practice::HttpRequest Request;
        std::promise<Practice::HttpReply> Answer;
        double SentAt = 0, Due = 0;
        double WayBack = 0; // seconds
        bool IsLost = false;
        std::optional<Practice::HttpReply> Reply; // once it has been carried out
    };
    using Letters = std::vector<std::shared_ptr<Letter>>;
    struct LetterBox;

    void TakeLetters();
    void CarryOut(Letter& letter);
    void Deliver(Letter& letter);
    int Number(int end);

    Practice::LobbyService& _service;
    std::mt19937 _random;
    const std::shared_ptr<LetterBox> _box; // the server's threads may outlive the line
    Letters _letters;
    double _now = 0, _lastAnswer = 0;

    // By the client's log.
    std::atomic<int> _sent = 0, _ended = 0;
    int _taken = 0, _delivered = 0;
    int _log;
};
