#include "app/Application.h"

#include "app/dev/QuickBattle.h"
#include "app/title/StartUpComponents.h"
#include "engine/Frame.h"
#include "engine/MainLoop.h"
#include "engine/assets/Assets.h"
#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/NumberText.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"
#include "engine/device/SettingsStore.h"
#include "engine/platform/DesktopDevice.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/Screen.h"
#include "online/platform/standins/NotificationBanner.h"
#include "services/AppSettings.h"
#include "services/analytics/LogCollector.h"

namespace App {

using namespace Engine;

Application::Options Application::Options::Parse(std::span<const char* const> arguments) {
    constexpr int64_t longest = int64_t{100} * 365 * 24 * 60 * 60; // dates end somewhere
    Options options;
    for (const std::string_view argument : arguments) {
        const std::string_view value = argument.substr(argument.find('=') + 1);
        if (argument.starts_with("--host="))
            options.ContentHost = value;
        else if (argument.starts_with("--data="))
            options.DataFolder = value;
        else if (argument.starts_with("--ahead="))
            options.SecondsAhead = ParseInteger(value, -longest, longest);
        else if (argument == "--battle")
            options.Battle = true;
        else if (argument == "--verbose")
            options.Verbose = true;
        else
            throw ArgumentError(fmt::format("There is no option {}, only --host=ADDRESS, --data=FOLDER, "
                                            "--ahead=SECONDS, --battle and --verbose",
                                            argument));
    }
    return options;
}

Application::Application(const Options& options) {
    Log::SetConsoleLevel(options.Verbose ? Log::Level::Debug : Log::Level::Warning);
    Clock::Correct(Clock::UtcNow() + TimeSpan::FromSeconds(double(options.SecondsAhead)));
    Folders::SetPersistentData(options.DataFolder);
    Files::CreateFolder(Folders::PersistentData());
    _dataFolder = Files::Claim(Folders::PersistentData());
    if (!_dataFolder)
        throw InvalidOperationError("It is running already, in another window");
    Analytics::LogCollector::Init(); // the game manager comes too late for what goes wrong on the title
    try {
        SettingsStore::Shared(); // the title would only log that they cannot be read
    } catch (const FileError& error) {
        throw Error(fmt::format(
            "{}.\nYour account is in this file: please keep it, and make it readable again", error.what()));
    }

    Assets::Start();
    AppSettings& settings = AppSettings::Current();
    if (!options.ContentHost.empty())
        settings.ContentHost = settings.WebSite = options.ContentHost;
    UseDevice<Platform::DesktopDevice>();
    Screen::Open(
        {.Title = "Flingwild", .Width = PCResolutionSetter::Width, .Height = PCResolutionSetter::Height});
    ::Notification::NotificationBanner::Install();
    Scenes::Load("StartScene", SceneMode::Single);
    if (options.Battle)
        Routines::Start(Dev::QuickBattle::Enter());
}

Application::~Application() {
    Quit();
    Sounds::Close();
    Screen::Close();
    Analytics::LogCollector::Release();
}

void Application::Run(const std::function<bool()>& goesOn) {
    MainLoop::Run(goesOn);
}

}
