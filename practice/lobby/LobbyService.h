#pragma once

#include "practice/http/HttpServer.h"
#include "practice/lobby/world/Ledger.h"

#include <climits>
#include <mutex>

namespace Practice {

// How a request goes wrong.
struct Fault {
    Lobby::LobbyErrors Code = Lobby::LobbyErrors::Success; // refused with this, and not carried out
    int Status = 200;                // any other: not carried out, unless something else comes back, too
    std::optional<std::string> Body; // carried out, but this comes back
    bool IsUnanswered = false;       // carried out, but no byte of the answer comes
    double Delay = 0;
    double Held = 0; // seconds too, but by the device's clock, which a test moves
    int Every = 1;   // only each so manieth request is hit
};

// Plays the lobby service: one world under one lock, saved when it ends. It may be called from any thread.
//
//     LobbyService service(tables, {.Folder = folder});
//     service.ServeOn(server);
//     service.Fail(RestfulAPI::Lobby::ShopBuy, {.Code = LobbyErrors::DbError});
class LobbyService {
public:
    static constexpr const char* AnyPath = "*";
    static constexpr int Always = INT_MAX;

    struct Options {
        std::string Folder; // of the world's file and the replays
        int Seed = 1;       // of a new world
    };

    // Nobody else may write to the tables, or load them again, while it lives.
    LobbyService(const Service::GameData& data, Options options);
    ~LobbyService();
    LobbyService(const LobbyService&) = delete;
    LobbyService& operator=(const LobbyService&) = delete;

    // Below "/lobby" and "/replays". The server must end first.
    void ServeOn(HttpServer& server);
    // One below "/lobby", as a server answers it.
    HttpReply Serve(const HttpRequest& request);
    // `path` is filled, as in "/player/1001/info".
    HttpReply Answer(std::string_view path, std::string_view body);

    // `path` is one of RestfulAPI, or AnyPath.
    void Fail(std::string path, Fault fault, int times = 1);
    void StopFailing();
    // From now on every answer takes so long, those that fail included.
    void AnswerLate(double seconds);

    // Writes what has changed since the last time. Whoever might be ended without warning calls it often.
    void Save();

    // Both run under the lock and give back what the function does.
    template <class Change>
    auto Edit(Change change) {
        const std::lock_guard guard(_lock);
        _isSaved = false;
        return change(_world);
    }
    // KeyNotFoundError when there is no such player.
    template <class Change>
    auto Edit(int64_t pid, Change change) {
        const std::lock_guard guard(_lock);
        _isSaved = false;
        Service::Ledger books = Open(pid);
        return change(books);
    }

    // The same for what changes nothing.
    template <class Question>
    auto Look(Question question) {
        const std::lock_guard guard(_lock);
        return question(std::as_const(_world));
    }

    const Service::GameData& Data() const { return _data; }
    void StoreReplay(const std::string& key, std::string_view file) const;

private:
    struct OrderedFault {
        std::string Path;
        Fault How;
        int Times;
        int Seen = 0;
    };

    // With everything settled that has become due.
    Service::Ledger Open(int64_t pid);
    Fault TakeFault(std::string_view path);
    // None for a path that is not served.
    std::optional<std::string> CarryOut(std::string_view path, std::string_view body);
    std::string WorldFile() const;
    std::string ReplayFile(std::string_view name) const;

    const Service::GameData& _data;
    const Options _options;
    std::mutex _lock;
    Service::World _world;
    bool _isSaved = false;
    std::vector<OrderedFault> _faults;
    double _lateness = 0;
};

}
