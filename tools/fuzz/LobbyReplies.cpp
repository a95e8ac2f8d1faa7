/*
 * Loads assets and game data once, then starts a client on a folder of its own for each input,
 * registers the reply handlers and gives them one sound player. Up to twelve more replies are then
 * written from the fuzzer's bytes, each in the shape of a bound handler's model. They all go
 * through Deliver, which logs what a handler throws and moves the engine on.
 */
#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Packaged.h"
#include "engine/device/Folders.h"
#include "online/requests/LobbyEntry.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/service/web/WebClient.h"
#include "tests/support/GameData.h"
#include "tests/support/TemporaryFolder.h"
#include "tools/fuzz/ReplyWriter.h"
#include "tools/fuzz/Unseen.h"

#include <fuzzer/FuzzedDataProvider.h>

#include <cstdlib>

// Damaged replies of the lobby service, through the real dispatcher into the real handlers. Each input is one
// run of the client. A handler may throw, which ends only that reply; it may not crash.
namespace {

using namespace Lobby;

constexpr int mostReplies = 12;
// The parts agree with each other: UsingDeck 1 names the deck with DeckNo 1, and card 908 in its
// second slot is also in MonsterList.
constexpr const char* soundPlayer =
    R"({"PlayerInfo":{"UsingDeck":1,"NumericPlayerInfo":{"Level":1,"Gold":100}},
    "Achievement":{"numElo":600},"Elo":600,"TimeElixir":{},"MonsterList":[{"Id":908,"Level":1,"Count":5}],
    "DeckList":[{"DeckNo":1,"SlotData":{"1":1,"2":908}}],"CubeSlots":[{"SlotIndex":1,"NumGrade":1}]})";

class UnheardHandler final : public AbstractLobbyHandler {
public:
    UnheardHandler() { AddFamily<LobbyEntry>(); }
    void EnterLobby() override {}
    int Send(const char*, Gate, MessageData, Foundation::PathVariables) override { return 1; }
};

void Deliver(const std::string& path, const std::string& reply) {
    if (std::getenv("SHOW_REPLIES") != nullptr)
        fmt::print(stderr, "{} {}\n", path, reply);
    WebClient& client = *WebClient::Instance();
    // One question serves for every path, so its variables and fields are the same whichever
    // handler gets the answer.
    const WWWEntity question{.RestfulApi = path,
                             .PathVariables = {"7", "1"},
                             .Fields = MessageData::Data("slotIndex", 1, "id", 1, "targetOidAccount", 7),
                             .Visit = client.Visit()};
    try {
        client.TakeAnswer(reply, question);
    } catch (const std::exception& error) {
        Debug::LogException(error);
    }
    // The step comes after the catch, so the engine also runs on from whatever state a throwing
    // handler left behind.
    Engine::Step(0.5);
}

}

extern "C" int LLVMFuzzerInitialize(int*, char***) {
    RunUnseen();
    static const Engine::BundleFolder assets(SourcePath("assets"));
    Engine::Packaged::SetFolder(assets.Path());
    Engine::Assets::SetBundleSource(assets.Source());
    LoadGameData();
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    // Declared first, so the folder object outlives Quit() at the end of the function.
    const TemporaryFolder device;
    Engine::Folders::SetPersistentData(device.Path());
    Engine::Assets::Start();
    WebClient::Instance()->Init("", nullptr, nullptr);
    const auto game = Engine::SceneObject::Create("Handler");
    game->Add<UnheardHandler>()->RegisterReplies();
    game->Add<Social::ClanHandler>()->RegisterReplies();
    // This takes none of the fuzzer's bytes: even an empty input plays it, and damaged replies
    // come only after it.
    Deliver(RestfulAPI::Lobby::PlayerInfo, soundPlayer);

    FuzzedDataProvider bytes(data, size);
    const HttpMessageHandlers handlers = WebClient::Instance()->Dispatcher().BoundHandlers();
    for (int reply = 0; reply < mostReplies && bytes.remaining_bytes() > 0; ++reply) {
        // The handlers must be registered by now: with an empty list, size() - 1 would wrap round
        // to a huge index.
        const HttpMessageHandler& handler =
            handlers[bytes.ConsumeIntegralInRange<size_t>(0, handlers.size() - 1)];
        Deliver(handler.RestfulApi, ReplyWriter(bytes).Reply(handler.ModelType()));
    }
    Engine::Quit();
    return 0;
}
