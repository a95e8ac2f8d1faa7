/*
 * Checks how the title finds its lobby and its game servers. The host serves a version list, whose
 * matching entry names the lobby and the address of a state file; the state then decides between
 * download and maintenance. Most tests put a reply on one of these paths, start the app and wait
 * for the Question, the Maintenance notice or a MessageBox. The last three build a ServerSelector
 * without starting the app and call it directly.
 */
#include "online/player/MyInfo.h"
#include "online/servers/ServerSelector.h"
#include "tests/app/title/TitleTest.h"

using namespace Engine;
using App::ServerSelector;
using Practice::HttpReply;

namespace {

class ServerSelectorTest : public TitleTest {
protected:
    static std::string LobbyAddress() {
        std::string address;
        ServerSelector::Instance()->LobbyUrlDiscovered.Add([&](std::string url, bool) { address = url; });
        ServerSelector::Instance()->GetLobbyServerUrl();
        return address;
    }
    static std::string GameServer(int matchType) {
        const auto server = ServerSelector::Instance()->GetGameServer(matchType);
        return fmt::format("{} {}", server.IPAddress, server.Port);
    }
    static void PressTheBoxesButton() { Press("Buttons/Element"); }
};

TEST_F(ServerSelectorTest, TakesTheFirstEntryOfItsPlatformAndVersion) {
    // Doubled braces are single ones in the result. The versions come with their own quotes, so an
    // entry can list several.
    const auto entry = [&](const char* platform, const char* versions, const char* lobby) {
        return fmt::format(
            R"({{"Platform": "{}", "Versions": [{}], "Url": "{}", "CheckUrl": "{}/state.json", "ReplayUrl": "films"}})",
            platform, versions, lobby, host.Address());
    };
    // The client is 2.51.4. "old" lists 2.51.40, which a comparison of beginnings would take for
    // it, and "late" fits too but comes after "ours".
    host.Server().Route(
        ContentHost::VersionPath,
        {.Body = fmt::format("[{}, {}, {}, {}]", entry("android", R"("2.51.3", "2.51.40")", "old"),
                             entry("ios", R"("2.51.4")", "apple"),
                             entry("android", R"("2.50.0", "2.51.4")", "ours"),
                             entry("android", R"("2.51.4")", "late"))});
    // Maintenance keeps the app on the title, where the selector can be asked.
    host.CloseForMaintenance();
    // Linux is served by the android entries.
    for (const auto& [platform, lobby] :
         {std::pair(PlatformKind::Linux, "ours"), {PlatformKind::IPhone, "apple"}}) {
        Device().Facts().Platform = platform;
        StartApp();
        WaitFor("Maintenance");
        // Has to come before LobbyAddress, which adds a listener.
        EXPECT_THROW(ServerSelector::Instance()->GetLobbyServerUrl(),
                     InvalidOperationError); // nobody listens
        EXPECT_EQ(LobbyAddress(), lobby);
        EXPECT_EQ(Lobby::MyInfo::Instance()->ReplayUrl, "films");
    }
}

TEST_F(ServerSelectorTest, AnOpenServiceLeadsToTheDownload) {
    // The state may be a number or a name. The name brings its own quotes, to be a string in the
    // JSON.
    for (const char* state : {"1", "2", "\"PassInTester\""}) {
        host.Server().Route(ContentHost::StatePath, {.Body = fmt::format("{{\"CheckState\": {}}}", state)});
        StartApp();
        WaitFor("Question");
        EXPECT_FALSE(IsShown("Connecting"));
    }
}

TEST_F(ServerSelectorTest, MaintenanceKeepsThePlayerOnTheTitle) {
    host.CloseForMaintenance();
    StartApp();
    WaitFor("Maintenance");
    EXPECT_THAT(TextsOf("Maintenance"), Says("UI.Intro.Maintenance.Description"));
    EXPECT_FALSE(IsShown("Connecting"));
    // The version list and the state, and nothing of the content.
    EXPECT_EQ(host.Server().Requests().size(), 2);
    SavePicture("Title-Maintenance");
}

TEST_F(ServerSelectorTest, AfterTheLobbyHasReportedMaintenanceTheHostIsNotAsked) {
    StartApp();
    // Set after the start but before the first step, so the title finds it when it would ask the
    // host.
    Lobby::MyInfo::Instance()->CheckingServer = true;
    WaitFor("Maintenance");
    EXPECT_THAT(host.Server().Requests(), testing::IsEmpty());
    // LobbyAddress does listen, so this throws for another reason than a missing listener: no
    // address was ever fetched.
    EXPECT_THROW(LobbyAddress(), InvalidOperationError);
}

TEST_F(ServerSelectorTest, AnOutdatedClientIsSentToTheStore) {
    host.DropClientVersion();
    StartApp();
    WaitFor("MessageBox");
    EXPECT_THAT(TextsOf("MessageBox"), Says("UI.RunErrors.VersionUpdate"));
    SavePicture("Title-UpdateNeeded");
    PressTheBoxesButton();
    EXPECT_THAT(device->ShownPages, testing::ElementsAre(App::AppSettings::Current().AndroidStorePage));
    EXPECT_TRUE(device->IsQuitRequested());

    // A second start for the other way out: closing the box quits as well as its button does.
    StartApp();
    WaitFor("MessageBox");
    Press("Close");
    EXPECT_TRUE(device->IsQuitRequested());
}

TEST_F(ServerSelectorTest, EveryFaultOfTheHostEndsInABoxThatQuits) {
    // Content files, state and version list in turn, each missing, cut short, late or of the wrong
    // shape. The player is told the same in each case.
    const std::pair<std::string, HttpReply> faults[] = {
        {ContentHost::PathOf("revision.json"), {.Status = 404}},
        {ContentHost::PathOf("manifest.json"), {.Body = "[]"}},
        {ContentHost::StatePath, {.Status = 503}},
        {ContentHost::StatePath, {.Body = ""}},
        {ContentHost::StatePath, {.Body = " null"}},
        {ContentHost::StatePath, {.Body = R"({"CheckState": 7})"}},
        {ContentHost::StatePath, {.Body = R"({"CheckState": "Pa)"}},
        {ContentHost::VersionPath,
         {.Body = R"([{"Platform": "android", "Versions": ["2.51.4"], "Url": "lobby"}])"}},
        {ContentHost::VersionPath, {.Body = "<html>Sign in to this network</html>"}},
        {ContentHost::VersionPath, {.Body = "[]", .Delay = 600}},
        {ContentHost::VersionPath, {.Status = 0}},
    };
    for (const auto& [path, reply] : faults) {
        // The message is the same for all of them, so the trace has to tell which fault failed.
        SCOPED_TRACE(path + " " + reply.Body);
        // Publishing comes before the route, so the fault of the round before is gone and the new
        // one stands alone.
        host.Publish({{"_localizable/english", "voices"}});
        host.Server().Route(path, reply);
        StartApp();
        WaitFor("MessageBox");
        EXPECT_THAT(TextsOf("MessageBox"), Says("UI.RunErrors.NetworkError"));
        // The box alone does not quit; the app waits for the button.
        EXPECT_FALSE(device->IsQuitRequested());
        if (reply.Status == 0)
            SavePicture("Title-NetworkError");
        PressTheBoxesButton();
        EXPECT_TRUE(device->IsQuitRequested());
    }
}

TEST_F(ServerSelectorTest, AnEntryWithoutALobbyServiceIsRefusedAtOnce) {
    host.Server().Route(
        ContentHost::VersionPath,
        {.Body = fmt::format(
             R"([{{"Platform": "android", "Versions": ["2.51.4"], "CheckUrl": "{}/state.json"}}])",
             host.Address())});
    StartApp();
    WaitFor("MessageBox");
    EXPECT_THAT(TextsOf("MessageBox"), Says("UI.RunErrors.NetworkError"));
    // One request, the version list: the state is not asked for although the entry names its
    // address.
    EXPECT_EQ(host.Server().Requests().size(), 1);
}

TEST_F(ServerSelectorTest, ATitleWithoutAFirstSceneWaitsToBeToldWhenToAsk) {
    // Without StartApp the host's address has to be set by hand.
    App::AppSettings::Current().ContentHost = host.Address();
    host.CloseForMaintenance();
    Build("<Object><ServerSelector/></Object>");
    Build(
        R"(<Object><PrepareManager UnderConstructionUI="Closed"/><Object name="Closed" hidden="true"/></Object>)");
    // Time in which the selector could ask unbidden. It would show in the count of requests at the
    // end.
    Step(3);
    ServerSelector::Instance()->CheckMaintenance();
    WaitFor("Closed");
    EXPECT_EQ(host.Server().Requests().size(), 2);
}

TEST_F(ServerSelectorTest, TheMatchTypeChoosesTheGameServer) {
    const auto selector = Build<ServerSelector>("<Object><ServerSelector/></Object>");
    // No address is known yet. The next throw shows that the address for single games does not
    // serve the matched ones.
    EXPECT_THROW(GameServer(1), InvalidOperationError);
    selector->SetMonoGameServerUrl("10.0.0.5");
    EXPECT_THROW(GameServer(4), InvalidOperationError);
    selector->SetGameServerUrl("10.0.0.5:9000");
    // Types 0 to 2 go to the address set without a port, which gets 8081.
    for (const int single : {0, 1, 2})
        EXPECT_EQ(GameServer(single), "10.0.0.5 8081");
    // Other types, a negative one included, go to the address with its own port.
    for (const int matched : {-1, 4, 64})
        EXPECT_EQ(GameServer(matched), "10.0.0.5 9000");
    // A port that is empty, no number, a number with a letter behind it, or above 65535.
    for (const char* address : {"host:", "host:port", "host:90a", "host:70000"})
        EXPECT_THROW(ServerSelector::GetHostEntity(address), FormatError) << address;
}

TEST_F(ServerSelectorTest, DevelopersNameTheirServersByHand) {
    const auto selector = Build<ServerSelector>(R"(
        <Object><ServerSelector _isDistribution="false" LobbySelectorType="Manual" GameServerSelectorType="Manual"
                                ManualLobbyUrl="desk" ManualGameServerUrl="desk:1"/></Object>)");
    selector->CheckMaintenance();
    // This address has to lose against the manual one, "desk:1", which is read as host and port.
    selector->SetGameServerUrl("10.0.0.5");
    EXPECT_EQ(LobbyAddress(), "desk");
    EXPECT_EQ(GameServer(4), "desk 1");
}

}
