/*
 * Checks which texts LocaleLoader puts into the shared LocaleManager, first from bundled CSV files
 * and later from texts fetched over HTTP. The fixture sets the clock, the device language and the
 * bundles; Start then adds a loader to the scene and makes one step, after which a test moves the
 * clock by hand and steps until a fetched text shows. DynamicLocaleUrl is static and outlives a
 * test, so the destructor clears it.
 */
#include "staticdata/locale/LocaleLoader.h"

#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"
#include "practice/http/HttpServer.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/locale/LocaleType.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/MemoryBundles.h"
#include "tests/support/StepUntil.h"

namespace Common::Locale {
namespace {

class LocaleLoaderTest : public ClientTest {
protected:
    LocaleLoaderTest() {
        Engine::Clock::Set({2024, 5, 1});
        Engine::Device().Facts().Language = DeviceLanguage::Korean;
        // _bundles is declared further down, but members are initialised before this body runs, so
        // the memory bundles are already installed here.
        _bundles->Content = {
            {"static_data/locale:Supported.xml", "<L><L>English</L><L>Korean</L></L>"},
            {"static_data/locale:English.csv", "Title,Duel"},
            {"static_data/locale:Korean.csv", "Title,결투"},
        };
    }
    ~LocaleLoaderTest() override { LocaleLoader::DynamicLocaleUrl.clear(); }

    static void Start() {
        Engine::SceneObject::Create("Texts")->Add<LocaleLoader>();
        Step();
    }
    static std::string Text(const char* key) { return LocaleManager::Instance().Get(key); }

    std::shared_ptr<MemoryBundles> _bundles = MemoryBundles::Install();
    Practice::HttpServer _server;
};

TEST_F(LocaleLoaderTest, StartsInTheStoredLanguageElseTheDevices) {
    Start();
    EXPECT_EQ(Text("Title"), "결투");
    auto& settings = Engine::SettingsStore::Shared();
    EXPECT_EQ(settings.Get("Language", DeviceLanguage::Afrikaans), DeviceLanguage::Korean);

    // Thai is not among the supported languages, so the second start settles on English and stores
    // that in place of Thai.
    settings.Set("Language", DeviceLanguage::Thai);
    const auto older = LocaleLoader::Instance();
    Start();
    // The handle kept from the first loader turns false once a second loader has started.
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
    ExpectMissing("News"); // until it comes
    StepUntil([] { return Text("News") == "Sale!"; });
    ASSERT_EQ(_server.Requests().size(), 2u);
    EXPECT_EQ(_server.Requests()[0].Path, "/texts/English.csv");
    EXPECT_EQ(_server.Requests()[1].Path, "/texts/Korean.csv");
    EXPECT_EQ(Text("Title"), "큰 결투");

    // Nothing for a minute, then again; a failure leaves the last good texts on top.
    _server.Route("/texts/English.csv", {.Body = "Title,Bigger duel\nNews,Sold out"});
    _server.Route("/texts/Korean.csv", {.Status = 500});
    // 59.999 seconds fall short of the minute and 0.002 more pass it. Had the loader looked again
    // at this first step, before the log was being caught, no look stamped 00:01:00 would follow.
    Engine::Clock::Advance(59.999);
    Step();
    CaughtLog log;
    Engine::Clock::Advance(0.002);
    StepUntil([] { return Text("News") == "Sold out"; });
    EXPECT_TRUE(log.Has("Dynamic locale Retrieve! 2024-05-01 00:01:00"));
    EXPECT_EQ(Text("Title"), "큰 결투");
}

TEST_F(LocaleLoaderTest, ACorrectedClockDoesNotPutTheNextLookOff) {
    _server.Route("/*", {.Body = "Title,Big duel"});
    Start();
    LocaleLoader::DynamicLocaleUrl = _server.Address() + "/{language}";
    StepUntil([] { return Text("Title") == "Big duel"; });
    // If the next look were kept as a wall clock time, it would now lie a day ahead; 61 seconds
    // must still be enough.
    Engine::Clock::Correct(Engine::Clock::UtcNow() - Engine::TimeSpan::FromDays(1));
    _server.Route("/*", {.Body = "Title,Bigger duel"});
    Engine::Clock::Advance(61);
    StepUntil([] { return Text("Title") == "Bigger duel"; });
}

TEST_F(LocaleLoaderTest, EnglishIsAskedForOnce) {
    Engine::Device().Facts().Language = DeviceLanguage::English;
    _server.Route("/*", {.Body = "Title,Big duel"});
    Start();
    // The first look cannot reach the server with this address, so the single request counted at
    // the end is the later one for English, not repeated for the current language.
    LocaleLoader::DynamicLocaleUrl = "no address";
    Step();
    Engine::Clock::Advance(61);
    LocaleLoader::DynamicLocaleUrl = _server.Address() + "/{language}";
    StepUntil([] { return Text("Title") == "Big duel"; });
    EXPECT_EQ(_server.Requests().size(), 1u);
}

}
}
