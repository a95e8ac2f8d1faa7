/*
 * Looks up one failure by name in a table of actions and runs it, which sets a fault on the
 * content host, the lobby, the battles or the chat, or fills the disk. The table is built anew on
 * each call; its lambdas capture by reference and do not outlive the call.
 */
#include "practice/host/Failures.h"

#include "online/service/web/RestfulAPI.h"
#include "practice/chat/ChatHub.h"
#include "practice/content/ContentHost.h"
#include "practice/game/server/GameServer.h"
#include "practice/lobby/LobbyService.h"
#include "services/bundle/BundleEntity.h"

namespace Practice {
namespace {

constexpr double slowSeconds = 40;
constexpr double lateLobbySeconds = 1.5;
constexpr double lateBattleSeconds = 0.3;

}

void OrderFailure(const std::string& name, ContentHost& host, LobbyService& lobby, Game::GameServer& battles,
                  ChatHub& chat, const std::string& device) {
    namespace Path = RestfulAPI::Lobby;
    using enum Lobby::LobbyErrors;
    constexpr int always = LobbyService::Always;
    // Half the size picks the middle item: with 5 items that is index 2. An empty manifest makes
    // at() throw here, whatever failure was asked for.
    const std::string middle = host.Manifest().Items.at(host.Manifest().Items.size() / 2).Name;
    const std::map<std::string, std::function<void()>> failures = {
        {"slow", [&] { host.SlowDown(slowSeconds); }},
        {"cut-off", [&] { host.CutOff(middle, Bundle::BundleEntity::MaxTryCount); }},
        {"disk-full", [&] { ContentHost::FillDisk(device + "/Bundles", middle); }},
        {"maintenance", [&] { host.CloseForMaintenance(); }},
        {"wrong-version", [&] { host.DropClientVersion(); }},
        {"down", [&] { host.GoDown(); }},
        {"flaky", [&] { lobby.Fail(LobbyService::AnyPath, {.Status = 500, .Every = 5}, always); }},
        {"unanswered",
         [&] { lobby.Fail(LobbyService::AnyPath, {.IsUnanswered = true, .Every = 5}, always); }},
        {"broken", [&] { lobby.Fail(Path::ShopList, {.Status = 500}, always); }},
        {"expired", [&] { lobby.Fail(Path::ShopList, {.Code = InvalidSession}); }},
        {"closed", [&] { lobby.Fail(LobbyService::AnyPath, {.Code = CheckingServer}, always); }},
        {"no-chat", [&] { chat.SetDown(true); }},
        {"no-ads", [&] { lobby.Fail(Path::RewardAds, {.Code = InternalError}, always); }},
        {"receipt", [&] { lobby.Fail(Path::ShopCashBuy, {.Code = DbError}); }},
        {"late",
         [&] {
             lobby.AnswerLate(lateLobbySeconds);
             battles.AnswerLate(lateBattleSeconds);
         }},
    };
    // Checked first, because at() would throw an error of its own that does not list the names.
    if (failures.contains(name))
        return failures.at(name)();
    // Each name brings its own leading space and the map yields them sorted, so the message goes
    // on "only broken closed cut-off" and so forth.
    std::string known;
    for (const auto& [each, order] : failures)
        known += ' ' + each;
    throw std::invalid_argument("There is no failure \"" + name + "\", only" + known);
}

}
