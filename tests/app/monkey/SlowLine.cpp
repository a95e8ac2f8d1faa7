/*
 * Delays, loses and refuses lobby requests in frame time, although real server threads carry them.
 * A thread leaves its request in the LetterBox and waits for a promise; Step collects the letters,
 * has the service carry out those that have arrived, and fulfils the promise once the way back is
 * over. Random draws happen in Step alone, on sorted letters. Counts taken from the client's log
 * tell how long to wait for the threads, so Step has to follow the engine's step in each frame.
 */
#include "tests/app/monkey/SlowLine.h"

#include "engine/base/Log.h"
#include "engine/device/WebRequest.h"
#include "practice/lobby/LobbyService.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <thread>

using Practice::Fault;
using Practice::HttpReply;
using Practice::HttpRequest;
using Practice::LobbyService;

namespace {

// Deliver relies on this being the client's own limit: it waits for the client to finish whatever
// comes back sooner.
constexpr double clientsPatience = 10; // seconds until it gives a request up

std::string_view ShortName(std::string_view path) {
    return path.substr(std::string_view("/lobby/").size());
}

// Until it holds. No client and no machine takes longer.
void Await(const std::function<bool()>& condition) {
    // Real time and not the line's, since this waits for threads and sockets. Stepping the
    // requests keeps the client's side moving meanwhile.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end)
            throw std::runtime_error("The line has lost count of the client's requests");
        Engine::StepWebRequests();
        std::this_thread::sleep_for(std::chrono::microseconds(50));
    }
}

}

// Where the server's threads leave what has come.
struct SlowLine::LetterBox {
    HttpReply Take(const HttpRequest& request) {
        const auto letter = std::make_shared<Letter>();
        letter->Request = request;
        const std::lock_guard guard(Lock);
        if (IsClosed)
            return {.Status = 0};
        New.push_back(letter);
        // Blocks the server's side until Deliver or the destructor sets the answer. A shared
        // future can be copied, and so can the lambda that holds it.
        return {.Later = [answer = letter->Answer.get_future().share()] { return answer.get(); }};
    }
    int Count() {
        const std::lock_guard guard(Lock);
        return int(New.size());
    }

    std::mutex Lock;
    Letters New;
    bool IsClosed = false;
};

SlowLine::SlowLine(Practice::HttpServer& server, LobbyService& service, uint32_t seed)
    : _service(service), _random(seed), _box(std::make_shared<LetterBox>()) {
    // Takes the box and not the line, so a request that comes after the line's end still finds a
    // closed box.
    server.Route("/lobby/*", [box = _box](const HttpRequest& request) { return box->Take(request); });
    _log = Engine::Log::AddSink([this](const Engine::Log::Line& line) {
        // These texts must match what the client logs. If the wording changes, the counts drift
        // and the line throws.
        if (line.Text.contains("#[]Request/"))
            ++_sent;
        else if (line.Text.starts_with("POST http") && line.Text.contains("/lobby/"))
            ++_ended;
    });
}

SlowLine::~SlowLine() {
    // The sink points to this object, so it goes first. Under the lock a late request either lands
    // in New and is answered here, or finds the box closed. A promise dropped without a value
    // would throw in the thread that waits for it.
    Engine::Log::RemoveSink(_log);
    const std::lock_guard guard(_box->Lock);
    _box->IsClosed = true;
    std::ranges::move(_box->New, std::back_inserter(_letters));
    for (const auto& letter : _letters)
        letter->Answer.set_value({.Status = 0});
}

int SlowLine::Number(int end) {
    return int(_random() % uint32_t(end));
}

void SlowLine::Step(double seconds) {
    _now += seconds;
    TakeLetters();
    for (const auto& letter : _letters)
        if (letter->Due <= _now && !letter->Reply)
            CarryOut(*letter);
    // CarryOut has moved Due to the time of the return, so what is due now has its reply. With no
    // way back to go, a letter is carried out and delivered in the same step.
    const auto isBack = [&](const auto& letter) { return letter->Due <= _now; };
    Letters back;
    std::ranges::copy_if(_letters, std::back_inserter(back), isBack);
    // Taken out before delivery, since the destructor answers whatever is left in the list and a
    // promise can be set only once.
    std::erase_if(_letters, isBack);
    for (const auto& letter : back)
        Deliver(*letter);
}

// All that the client has sent in this frame.
void SlowLine::TakeLetters() {
    Await([&] { return _taken + _box->Count() >= _sent; });
    Letters arrived;
    {
        const std::lock_guard guard(_box->Lock);
        arrived.swap(_box->New);
    }
    _taken += int(arrived.size());
    if (_taken > _sent)
        throw std::runtime_error("The client's log no longer tells of each request that is sent");
    // Threads finish in any order; sorting gives the same letter the same draws in every run.
    std::ranges::sort(arrived, {}, [](const auto& letter) {
        return std::pair(letter->Request.Path, letter->Request.Body);
    });
    for (const auto& letter : arrived) {
        // It is the answer that takes so long, and now and then the request.
        const double seconds = LongestSeconds * Number(1000) / 1000;
        // With LongestSeconds 9 and a draw of 500 it takes 4.5 seconds. For one in four a part
        // goes to the way there: a draw of 200 makes that 0.9, and 3.6 remain for the way back.
        const double wayThere = Number(4) == 0 ? seconds * Number(1000) / 1000 : 0;
        letter->SentAt = _now;
        letter->Due = _now + wayThere;
        letter->WayBack = seconds - wayThere;
        letter->IsLost = Number(100) < Losses;
        _letters.push_back(letter);
    }
}

void SlowLine::CarryOut(Letter& letter) {
    // The first two are the same to the service and differ in time: the first outlasts the
    // client's patience, the second breaks off after the usual way back. The order has to match
    // the texts in ends.
    const Fault faults[] = {{.IsUnanswered = true},
                            {.IsUnanswered = true},
                            {.Code = Lobby::LobbyErrors::DbError},
                            {.Status = 500}};
    const int fault = letter.IsLost ? Number(std::size(faults)) : -1;
    if (fault >= 0)
        _service.Fail(LobbyService::AnyPath, faults[fault]);
    letter.Reply = _service.Serve(letter.Request);
    const bool isHeld = std::exchange(letter.Reply->IsHeld, nullptr) != nullptr; // as good as for ever
    letter.Reply->Headers["Connection"] = "close"; // over a kept one the library sends again what gets lost
    // Sent at 3, such a letter is due at 14, when the client has given up and Deliver need not
    // wait for it.
    letter.Due = fault == 0 || isHeld ? letter.SentAt + clientsPatience + 1 : _now + letter.WayBack;
    static constexpr const char* ends[] = {", no answer comes", ", the line breaks", ", refused",
                                           ", the service is down"};
    fmt::print("{:10.1f} > {}{}\n", _now, ShortName(letter.Request.Path), fault >= 0 ? ends[fault] : "");
}

void SlowLine::Deliver(Letter& letter) {
    fmt::print("{:10.1f} < {} after {:.1f} s\n", _now, ShortName(letter.Request.Path), _now - letter.SentAt);
    _lastAnswer = _now;
    letter.Answer.set_value(std::move(*letter.Reply));
    if (_now - letter.SentAt > clientsPatience)
        return; // the client has gone
    ++_delivered;
    // The client has to be done with this answer before the next is released, or their order would
    // depend on the threads.
    Await([&] { return _ended >= _delivered; });
}
