#include "staticdata/locale/LocaleLoader.h"

#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/Folders.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebRequest.h"
#include "engine/scene/SceneObject.h"
#include "practice/http/HttpServer.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/MemoryBundles.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

namespace Common::Locale {
namespace {

class LocaleLoaderTest : public testing::Test {
protected:
    LocaleLoaderTest() {
        Engine::SettingsStore::CloseShared();
        Engine::Folders::SetPersistentData(_folder.Path());
        Engine::Clock::Set({2024, 5, 1});
        Engine::UseDevice<Engine::PracticeDevice>().Facts().Language = DeviceLanguage::Korean;
        _bundles->Content = {
            {"static_data/locale:Supported.xml", "<L><L>English</L><L>Korean</L></L>"},
            {"static_data/locale:English.csv", "Title,Duel"},
            {"static_data/locale:Korean.csv", "Title,결투"},
        };
    }
    ~LocaleLoaderTest() override {
        LocaleLoader::DynamicLocaleUrl.clear();
        Engine::Quit();
        Engine::SettingsStore::CloseShared();
        Engine::UseDevice<Engine::PracticeDevice>();
        Engine::Clock::UseReal();
    }

    static void Start() {
        Engine::SceneObject::Create("Texts")->Add<LocaleLoader>();
        Engine::Step(0.01);
    }
    static std::string Text(const char* key) { return LocaleManager::Instance().Get(key); }

    // Frames until the key has that text, or until a time that no healthy test needs.
    static void StepUntil(const char* key, const char* text) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (Text(key) != text && std::chrono::steady_clock::now() < end) {
            Engine::StepWebRequests();
            Engine::Step(0.01);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_EQ(Text(key), text);
    }

    TemporaryFolder _folder;
    std::shared_ptr<MemoryBundles> _bundles = MemoryBundles::Install();
    Practice::HttpServer _server;
};

TEST_F(LocaleLoaderTest, StartsInTheStoredLanguageElseTheDevices) {
    Start();
    EXPECT_EQ(Text("Title"), "결투");
    auto& settings = Engine::SettingsStore::Shared();
    EXPECT_EQ(settings.Get("Language", DeviceLanguage::Afrikaans), DeviceLanguage::Korean);

    settings.Set("Language", DeviceLanguage::Thai);
    const auto older = LocaleLoader::Instance();
    Start();
    EXPECT_FALSE(older);
    EXPECT_TRUE(LocaleLoader::Instance());
    EXPECT_EQ(Text("Title"), "Duel");
    EXPECT_EQ(settings.Get("Language", DeviceLanguage::Afrikaans), DeviceLanguage::English);
}

TEST_F(LocaleLoaderTest, OwnTextsStayOnTopOfEnglishOnes) {
    _server.Route("/texts/English.csv", {.Body = "Title,Big duel\nNews,Sale!"});
    _server.Route("/texts/Korean.csv", {.Body = "Title,큰 결투"});
    Start();
    LocaleLoader::DynamicLocaleUrl = _server.Address() + "/texts/{language}.csv";
    StepUntil("News", "Sale!");
    ASSERT_EQ(_server.Requests().size(), 2u);
    EXPECT_EQ(_server.Requests()[0].Path, "/texts/English.csv");
    EXPECT_EQ(_server.Requests()[1].Path, "/texts/Korean.csv");
    EXPECT_EQ(Text("Title"), "큰 결투");

    // Nothing for a minute, then again; a failure leaves the last good texts on top.
    _server.Route("/texts/English.csv", {.Body = "Title,Bigger duel\nNews,Sold out"});
    _server.Route("/texts/Korean.csv", {.Status = 500});
    Engine::Clock::Advance(60);
    Engine::Step(0.01);
    CaughtLog log;
    Engine::Clock::Advance(0.001);
    StepUntil("News", "Sold out");
    EXPECT_TRUE(log.Has("Dynamic locale Retrieve! 2024-05-01 00:01:00"));
    EXPECT_EQ(Text("Title"), "큰 결투");
}

TEST_F(LocaleLoaderTest, EnglishIsAskedForOnce) {
    Engine::Device().Facts().Language = DeviceLanguage::English;
    _server.Route("/*", {.Body = "Title,Big duel"});
    Start();
    LocaleLoader::DynamicLocaleUrl = "no address";
    Engine::Step(0.01);
    Engine::Clock::Advance(61);
    LocaleLoader::DynamicLocaleUrl = _server.Address() + "/{language}";
    StepUntil("Title", "Big duel");
    EXPECT_EQ(_server.Requests().size(), 1u);
}

}
}
