#pragma once

#include "engine/assets/BundleBuilder.h"
#include "engine/assets/BundleFiles.h"
#include "engine/base/Letters.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebRequest.h"
#include "online/player/Lessons.h"
#include "practice/content/ContentHost.h"
#include "services/AppSettings.h"
#include "services/IGameManager.h"
#include "staticdata/locale/LocaleLoader.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/folders/Folders.h"
#include "tests/online/support/OnlineTest.h"
#include "tests/online/support/ServiceData.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/StepUntil.h"

#include <gmock/gmock.h>

// The app from its first scene on, against the practice host.
class TitleTest : public ClientTest {
protected:
    using ContentHost = Practice::ContentHost;

    ~TitleTest() override { Common::Locale::LocaleLoader::DynamicLocaleUrl.clear(); }

    // The game's real content, for what gets beyond the title.
    static const ContentHost::Bundles& BuiltContent() {
        static const ContentHost::Bundles content = [] {
            const TemporaryFolder built;
            const auto result =
                Engine::BundleBuilder::Build({SourcePath("assets"), built / "bundles", built / "packaged"});
            if (!result.Mistakes.empty())
                throw std::runtime_error(result.Mistakes.front().ToText());
            return ContentHost::ReadFolder(built / "bundles");
        }();
        return content;
    }

    // As a new content build changes a text in one file of a bundle.
    static void Patch(ContentHost::Bundles& content, const std::string& bundle, const std::string& file,
                      const std::string& from, const std::string& to) {
        const TemporaryFolder folder;
        Engine::Files::Write(folder / "bundle", content.at(bundle));
        std::vector<Engine::BundleFile> files = Engine::BundleFiles::FromZip(folder / "bundle");
        std::vector<Engine::BundleFile*> changed;
        for (Engine::BundleFile& one : files) {
            if (one.Path == file) {
                ASSERT_TRUE(one.Read().contains(from)) << file;
                Engine::ReplaceAll(*one.Bytes, from, to);
            }
            changed.push_back(&one);
        }
        content.at(bundle) = Engine::BundleFiles::ToZip(changed);
    }

    // With that content and a lobby service, so that the app gets into the lobby. The sign-in is refused.
    void ServeTheGame() {
        host.Publish(BuiltContent());
        lobby.emplace(ServiceData(), Practice::LobbyService::Options{world.Path()}).ServeOn(host.Server());
    }

    // Ends the run before, if there is one. What it has stored stays.
    void StartApp() {
        Engine::Quit();
        const Engine::DeviceFacts facts = Engine::Device().Facts();
        device = &Engine::UseDevice<Engine::PracticeDevice>();
        device->Facts() = facts;
        App::AppSettings::Current().ContentHost = App::AppSettings::Current().WebSite = host.Address();
        if (lobby)
            OnlineTest::RefuseTheSignIn();
        if (lobby && skipsTheStory)
            Engine::SettingsStore::Shared().Set(Lobby::Lessons::ReturnToLobbyKey, true);
        Engine::Scenes::Load("StartScene", Engine::SceneMode::Single);
    }

    // And until it has stopped moving.
    static void WaitFor(const std::string& name) {
        StepUntil([&] { return IsShown(name); });
        Wait(0.5);
    }
    // When the title asks.
    static void AgreeToDownload() {
        WaitFor("Question");
        Press("Confirm");
        StepUntil([] { return !IsShown("Question"); });
    }
    static void WaitForTheLobby() {
        StepUntil([] {
            return IsShown("BottomMenu") && !IsShown("LoadingWnd") && !Engine::HasOpenWebRequests() &&
                   Lobby::MyInfo::Instance()->CurrentLobbyCheckStep == Lobby::LobbyCheckStep::Done;
        });
    }
    // After a restart, into its lobby.
    static void WaitForTheNextGame() {
        const auto old = App::IGameManager::Instance();
        StepUntil([&] { return !old || IsShown("Question"); });
        if (IsShown("Question"))
            AgreeToDownload();
        WaitForTheLobby();
    }

    static auto Says(const char* key) {
        const std::string text = Common::LocaleType(key).GetValue();
        EXPECT_NE(text, key) << "There is no such text";
        return testing::HasSubstr(text);
    }

    bool skipsTheStory = true; // with which a new device begins
    const TemporaryFolder world;
    std::optional<Practice::LobbyService> lobby;
    ContentHost host{{{"_localizable/english", "voices"}, {"pictures", std::string(300'000, 'p')}}};
    Engine::PracticeDevice* device = nullptr;
    CaughtLog log;
};
