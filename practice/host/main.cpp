// practice_host BUNDLES WORLD DEVICE [--as=new|veteran] [--later=8h] [--fail=HOW] [--battle-speed=4]
//
// Plays everybody whom the client talks to: content host, lobby service, game server and chat. BUNDLES holds
// the built bundles, WORLD is where it keeps its players, DEVICE is the client's data folder. It prints its
// address, and runs until its input ends. It fails if a battle's client has said what no sound one says.
#include "engine/base/Log.h"
#include "engine/device/Files.h"
#include "engine/device/SettingsStore.h"
#include "foundation/shared/FileUtil.h"
#include "practice/chat/ChatHub.h"
#include "practice/content/ContentHost.h"
#include "practice/game/match/ClientFault.h"
#include "practice/game/server/GameServer.h"
#include "practice/host/Failures.h"
#include "practice/lobby/BattleDesk.h"
#include "practice/lobby/LobbyService.h"
#include "services/bundle/LocalBundleService.h"
#include "staticdata/tables/MonoStaticInfoManager.h"

#include <atomic>
#include <iostream>
#include <random>

#include <poll.h>
#include <unistd.h>

namespace {

using namespace Practice;

// On one machine all would be there before the title has shown a tip.
constexpr double usualDownloadSeconds = 4;
constexpr int millisecondsBetweenPolls = 5;

struct Options {
    std::string Bundles, World, Device;
    std::optional<Service::Profile> As;
    int64_t LaterSeconds = 0;
    int BattleSpeed = 1; // for a tour, whose battles pass faster than the clock
    std::vector<std::string> Failures;
};

int64_t SecondsOf(const std::string& span) {
    const std::map<std::string, int64_t> units = {{"s", 1}, {"m", 60}, {"h", 3600}, {"d", 86400}};
    const size_t digits = std::min(span.find_first_not_of("0123456789"), span.size());
    if (digits == 0 || digits > 6 || !units.contains(span.substr(digits)))
        throw std::invalid_argument("--later takes a number and s, m, h or d");
    return std::stoll(span) * units.at(span.substr(digits));
}

Options Parse(const std::vector<std::string>& arguments) {
    if (arguments.size() < 3)
        throw std::invalid_argument("Usage: practice_host BUNDLES WORLD DEVICE [OPTIONS]");
    Options options{.Bundles = arguments[0], .World = arguments[1], .Device = arguments[2]};
    for (const std::string& argument : std::span(arguments).subspan(3)) {
        const std::string value = argument.substr(argument.find('=') + 1);
        if (argument == "--as=new" || argument == "--as=veteran")
            options.As = value == "new" ? Service::Profile::New : Service::Profile::Veteran;
        else if (argument.starts_with("--later="))
            options.LaterSeconds += SecondsOf(value);
        else if (argument.starts_with("--fail="))
            options.Failures.push_back(value);
        else if (argument.starts_with("--battle-speed="))
            options.BattleSpeed = std::stoi(value);
        else
            throw std::invalid_argument("There is no option " + argument);
    }
    return options;
}

// The tables that the client is about to download.
const Service::GameData& LoadGameData(const std::string& bundlesFolder) {
    const auto bundles = std::make_shared<Bundle::LocalBundleService>(bundlesFolder);
    bundles->Init();
    Common::Utility::FileUtil::BundleService = bundles;
    Service::GameData::Instance().Init("static_data/common:", false, true, false);
    Common::StaticInfo::MonoStaticInfoManager::Instance().Init("static_data/mono:", false, true, false);
    Common::Utility::FileUtil::BundleService = nullptr;
    return Service::GameData::Instance();
}

// A veteran is spared the first stage.
void PrepareDevice(const std::string& folder, Service::Profile owner) {
    Engine::Files::CreateFolder(folder);
    Engine::SettingsStore settings(Engine::Files::Join(folder, "settings.json"));
    if (owner == Service::Profile::Veteran)
        settings.Set("IsReturnToLobby", true);
}

// `./play --second` starts with a copy of it. With the first player's sign-in it would take over their
// account.
void PrepareSecondPhone(const Options& options, Service::Profile owner) {
    const std::string folder = Engine::Files::Join(options.World, "second_phone");
    PrepareDevice(folder, owner);
    Engine::Files::Write(Engine::Files::Join(folder, "PracticeGamesService.json"),
                         R"({"Owner":"second-player"})");
}

// Waits a moment for it.
bool HasInputEnded() {
    pollfd input{STDIN_FILENO, POLLIN, 0};
    char ignored = 0;
    return ::poll(&input, 1, millisecondsBetweenPolls) > 0 && ::read(STDIN_FILENO, &ignored, 1) <= 0;
}

void Run(const Options& options) {
    LobbyService lobby(LoadGameData(options.Bundles),
                       {options.World, int(std::random_device()() % 1'000'000)});
    const bool isNewWorld = lobby.Look([](const Service::World& world) { return world.Players.empty(); });
    const int64_t shift = lobby.Edit([&](Service::World& world) {
        const Service::Profile asked = options.As.value_or(world.Newcomers);
        if (isNewWorld)
            world.Newcomers = asked;
        else if (asked != world.Newcomers)
            std::cerr << "This world has its player, who stays as they are: add --fresh to begin anew.\n";
        return world.ShiftSeconds += options.LaterSeconds;
    });
    Engine::Clock::Shift(Engine::TimeSpan::FromSeconds(double(shift)));

    BattleDesk desk(lobby);
    Game::GameServer battles(desk);
    lobby.Edit(
        [&](Service::World& world) { world.GameServer = "127.0.0.1:" + std::to_string(battles.Port()); });

    ChatHub chat(lobby);

    ContentHost host(ContentHost::ReadFolder(options.Bundles));
    host.SlowDown(usualDownloadSeconds);
    lobby.ServeOn(host.Server());
    const Service::Profile newcomers =
        lobby.Look([](const Service::World& world) { return world.Newcomers; });
    if (isNewWorld)
        PrepareDevice(options.Device, newcomers);
    PrepareSecondPhone(options, newcomers);
    for (const std::string& failure : options.Failures)
        OrderFailure(failure, host, lobby, battles, chat, options.Device);

    std::cout << host.Address() << '\n' << std::flush;
    desk.RecordShowMatches(); // while the client starts
    while (!HasInputEnded()) {
        battles.Poll(Engine::Clock::SteadySeconds() * options.BattleSpeed);
        chat.Poll();
        lobby.Save();
    }
}

}

int main(int count, char** arguments) try {
    Engine::Log::SetConsoleLevel(Engine::Log::Level::Warning);
    std::atomic<bool> isClientSound = true;
    const int sink = Engine::Log::AddSink([&](const Engine::Log::Line& line) {
        if (line.Text.starts_with(Game::ClientFaultMark))
            isClientSound = false;
    });
    Run(Parse({arguments + 1, arguments + count}));
    Engine::Log::RemoveSink(sink);
    return isClientSound ? 0 : 1;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
