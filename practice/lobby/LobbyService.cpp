/*
 * Answers the lobby's requests from one world held in memory. A request loses its root, may be
 * struck by an ordered fault, and is then matched to a route, tied to the player whose session it
 * carries, and run so that a refusal undoes its changes. Each public entry that touches the world
 * takes the lock, and the private helpers count on it being held. Changes mark the world as
 * unsaved, and Save writes it to disk.
 */
#include "practice/lobby/LobbyService.h"

#include "engine/base/Split.h"
#include "engine/device/Files.h"
#include "foundation/core/Debug.h"
#include "practice/lobby/families/Families.h"
#include "practice/lobby/world/MadeUpClans.h"
#include "practice/lobby/world/Profiles.h"

#include <fmt/chrono.h>

#include <charconv>

namespace Practice {

using namespace Service;
using Common::Utility::ToJson;
using Lobby::LobbyErrors;
namespace Files = Engine::Files;

namespace {

// Serve cuts this off, so routes and ordered faults are written without it.
constexpr std::string_view lobbyRoot = "/lobby";

// Collected once, at the first request. CarryOut takes the first route that fits, so the order
// matters where two patterns fit one path.
const Routes& AllRoutes() {
    static const Routes all = [] {
        Routes routes;
        for (const auto family :
             {&Account::Paths, &Decks::Paths, &Cubes::Paths, &Missions::Paths, &Matches::Paths,
              &Replays::Paths, &Shop::Paths, &Gifts::Paths, &Quests::Paths, &Mail::Paths, &Leagues::Paths,
              &Clans::Paths, &ClanMembers::Paths, &ClanBoards::Paths, &ClanWar::Paths, &ClanWarDecks::Paths})
            std::ranges::copy(family(), std::back_inserter(routes));
        return routes;
    }();
    return all;
}

// The numbers that stand for "{0}" and "{1}"; none when the path is not of this pattern.
std::optional<std::vector<int64_t>> Match(std::string_view pattern, std::string_view path) {
    // "/player/{0}/info" against "/player/1001/info" gives 1001. Part counts must agree, and a
    // number must fill its part, so "10x" does not fit. A pattern without braces gives an empty
    // list, which is still a match.
    const auto wanted = Engine::Split(pattern, '/'), given = Engine::Split(path, '/');
    if (wanted.size() != given.size())
        return std::nullopt;
    std::vector<int64_t> numbers;
    for (size_t i = 0; i < wanted.size(); ++i) {
        const bool fits =
            wanted[i].starts_with('{')
                ? std::from_chars(given[i].begin(), given[i].end(), numbers.emplace_back()).ptr ==
                      given[i].end()
                : wanted[i] == given[i];
        if (!fits)
            return std::nullopt;
    }
    return numbers;
}

// As each answer of a web server tells it.
std::string WebDate(Engine::DateTime date) {
    // The format says GMT, so the time is broken down as UTC, from whole seconds.
    return fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", fmt::gmtime(date.UnixMilliseconds() / 1000));
}

std::string Refused(LobbyErrors code) {
    return ToJson(Lobby::DefaultResponseModel{code, "Refused by the practice service"});
}

// The key must belong to a player and not have run out. If the path has numbers, the first must be
// that player's own pid: the key of 1002 on "/player/1001/info" is refused.
Player& SenderOf(World& world, const RequestBody& body, const std::vector<int64_t>& numbers) {
    for (auto& [pid, player] : world.Players)
        if (player.Session.Key == body.SessionKey && Engine::Clock::DeviceNow() <= player.Session.TimeStamp &&
            (numbers.empty() || numbers[0] == pid))
            return player;
    throw Refusal{LobbyErrors::InvalidSession};
}

// All of it or nothing. The made-up players are left out, as no refusal follows a change to one.
std::string Run(const Route& route, Call call) {
    // The population is moved out while the world is copied, which spares copying it for every
    // request, and is put back before the route runs.
    std::vector<Player> population = std::move(call.World.Population);
    World before = call.World;
    call.World.Population = std::move(population);
    try {
        return route.Answer(call);
    } catch (...) {
        // The copy was made without the population, so it is handed over before the world is
        // restored. The error then goes on to CarryOut, which words the refusal.
        before.Population = std::move(call.World.Population);
        call.World = std::move(before);
        throw;
    }
}

}

LobbyService::LobbyService(const GameData& data, Options options)
    : _data(data), _options(std::move(options)) {
    // The Seed option counts for a new world. A loaded one keeps the seed it was saved with.
    if (Files::Exists(WorldFile()))
        _world = World::Load(WorldFile());
    else
        _world = {.Seed = _options.Seed,
                  .Random = Common::Utility::SerializableRandom(_options.Seed),
                  .Created = Engine::Clock::DeviceNow()};
    // Built again at each start, even after a load, and before the clans are made up.
    _world.Population = Profiles::Population(data, _world.Seed);
    if (_world.Clans.empty())
        MadeUpClans::Populate(_world, data);
}

LobbyService::~LobbyService() {
    Save();
}

// A failure to write is logged and not thrown, which the destructor needs. It takes the lock
// itself, so it must not be called from inside Edit or Look.
void LobbyService::Save() try {
    const std::lock_guard guard(_lock);
    if (!std::exchange(_isSaved, true))
        _world.Save(WorldFile());
} catch (const std::exception& error) {
    Debug::LogException(error);
}

std::string LobbyService::WorldFile() const {
    return Files::Join(_options.Folder, "world.json");
}

std::string LobbyService::ReplayFile(std::string_view name) const {
    return Files::Join(Files::Join(_options.Folder, "replays"), name);
}

// Touches no part of the world and so needs no lock. The ending is the one that the replay route
// insists on.
void LobbyService::StoreReplay(const std::string& key, std::string_view file) const {
    Files::Write(ReplayFile(key + ".bin"), file);
}

void LobbyService::ServeOn(HttpServer& server) {
    server.Route(std::string(lobbyRoot) + "/*",
                 [this](const HttpRequest& request) { return Serve(request); });
    server.Route("/replays/*", [this](const HttpRequest& request) -> HttpReply {
        // The last part of the path alone names the file, so "/replays/x/show2.bin" reads
        // show2.bin.
        const std::string file =
            ReplayFile(Engine::Split(request.Path, '/').back()); // whatever the day's folder
        if (!file.ends_with(".bin") || !Files::Exists(file))
            return {.Status = 404};
        const std::vector<std::byte> bytes = Files::ReadBytes(file);
        return {.Body = std::string(reinterpret_cast<const char*>(bytes.data()), bytes.size())};
    });
}

HttpReply LobbyService::Serve(const HttpRequest& request) {
    // Expects a path that begins with the root: "/lobby/shop" becomes "/shop". The date is set on
    // every reply, refusals included.
    HttpReply reply = Answer(request.Path.substr(lobbyRoot.size()), request.Body);
    reply.Headers["Date"] = WebDate(Engine::Clock::DeviceNow());
    return reply;
}

void LobbyService::Fail(std::string path, Fault fault, int times) {
    const std::lock_guard guard(_lock);
    _faults.push_back({std::move(path), std::move(fault), times});
}

void LobbyService::StopFailing() {
    const std::lock_guard guard(_lock);
    _faults.clear();
}

void LobbyService::AnswerLate(double seconds) {
    const std::lock_guard guard(_lock);
    _lateness = seconds;
}

// Faults are tried in the order they were set, and the first that strikes ends the search, so
// later ones do not count that request. With Every 3 and Times 2, the third and the sixth matching
// requests are hit and no more. Every must not be 0, as it divides.
Fault LobbyService::TakeFault(std::string_view path) {
    for (OrderedFault& fault : _faults)
        if (fault.Times > 0 && (fault.Path == AnyPath || Match(fault.Path, path)) &&
            ++fault.Seen % fault.How.Every == 0) {
            --fault.Times;
            return fault.How;
        }
    return {};
}

// The lock is held for the whole request, so requests run one after another. The world is marked
// unsaved at once, since even a refused request can leave changes behind.
HttpReply LobbyService::Answer(std::string_view path, std::string_view body) {
    const std::lock_guard guard(_lock);
    _isSaved = false;
    const Fault fault = TakeFault(path);
    HttpReply reply{.Status = fault.IsUnanswered ? 0 : fault.Status, .Delay = fault.Delay + _lateness};
    // The end of the hold is fixed now, and the device's clock is read anew at each question.
    if (fault.Held > 0)
        reply.IsHeld = [until = Engine::Clock::DeviceNow() + Engine::TimeSpan::FromSeconds(fault.Held)] {
            return Engine::Clock::DeviceNow() < until;
        };
    // A bare status of 500 stops here and nothing is carried out. The same status with a Body goes
    // on: the request takes effect, and the client sees 500 with that body.
    if (fault.Code != LobbyErrors::Success || (fault.Status != 200 && !fault.Body)) {
        reply.Body = Refused(fault.Code);
        return reply;
    }
    const std::optional<std::string> made = CarryOut(path, body);
    if (!made && !fault.Body)
        return {.Body = "The practice service does not serve this path", .Status = 404};
    reply.Body = fault.Body ? *fault.Body : *made;
    return reply;
}

// Refusals and the engine's errors, a failed reading of the body among them if it throws one,
// become answers. Any other exception goes on to the caller.
std::optional<std::string> LobbyService::CarryOut(std::string_view path, std::string_view json) try {
    const auto body = Common::Utility::FromJson<RequestBody>(json);
    // Login comes before the routes because they demand a session, which it is there to give.
    if (path == Path::Login)
        return ToJson(Account::Login(_world, _data, body));
    for (const Route& route : AllRoutes())
        if (const auto numbers = Match(route.Path, path)) {
            Player& sender = SenderOf(_world, body, *numbers);
            // This and the settling in Open happen before Run takes its copy, so they stay even
            // when the request is refused.
            sender.LastSeen = Engine::Clock::DeviceNow();
            // The second number of the path becomes the call's Id: 1001 and 7 mean that player
            // 1001 asks about 7. Without one it is 0.
            return Run(route, {Open(sender.Pid), body, numbers->size() > 1 ? numbers->at(1) : 0});
        }
    return std::nullopt;
} catch (const Refusal& refusal) {
    return Refused(refusal.Code);
} catch (const Engine::Error& error) {
    Debug::LogWarningFormat("The practice service cannot answer {}: {}", path, error.what());
    return Refused(LobbyErrors::InternalError);
}

// The lock must be held, and the books refer to the world, so they must not outlive it. A made-up
// player's pid throws.
Ledger LobbyService::Open(int64_t pid) {
    if (!_world.Players.contains(pid))
        throw Engine::KeyNotFoundError(fmt::format("There is no player {}", pid));
    Ledger books(_world, _data, _world.Players.at(pid));
    // Run on every opening, so a request or a battle's payment sees books that are up to date.
    for (const auto settle : {&Cubes::Settle, &Gifts::Settle, &Quests::Settle, &Leagues::Settle,
                              &ClanMembers::Settle, &ClanWar::Settle})
        settle(books);
    return books;
}

}
