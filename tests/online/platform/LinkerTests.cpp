/*
 * Signs players in through Linker and checks which attempts reach the games service, which reach
 * the lobby, and what the caller is told. Answers to the callback gather in told, while the
 * service counts its sign-ins. Refusal and link both have to outlast a single call: a refusal
 * holds back later automatic attempts, and a linked player is recognised from the settings.
 */
#include "online/platform/Linker.h"

#include "engine/device/SettingsStore.h"
#include "online/platform/standins/PracticeGamesService.h"
#include "tests/online/support/LobbyListener.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

using namespace Social;
using Engine::SettingsStore;
using testing::ElementsAre;

namespace {

struct ForgetfulService : PracticeGamesService {
    void SignIn(std::function<void(bool, const std::string&)> done) override {
        ++SignIns;
        PracticeGamesService::SignIn(std::move(done));
    }
    // The token stays empty until the sign-ins outnumber SignInsWithoutToken; with 0 the first
    // sign-in already brings one.
    std::string IdToken() const override { return SignIns > SignInsWithoutToken ? "secret" : ""; }

    int SignIns = 0;
    int SignInsWithoutToken = 0;
};

class LinkerTest : public ClientTest {
protected:
    LinkerTest() {
        LoadGameData();
        linker->Service = service;
    }
    void Authenticate(bool isRequestToServer, bool isAuto) {
        linker->Authenticate(isRequestToServer, isAuto, false,
                             [this](bool success) { told.push_back(success); });
        Wait(0.5);
    }

    LobbyListener lobby;
    const Engine::Ref<Linker> linker = Linker::Instance();
    const std::shared_ptr<ForgetfulService> service = std::make_shared<ForgetfulService>();
    std::vector<bool> told;
    CaughtLog log;
};

TEST_F(LinkerTest, WhoHasRefusedIsAskedAgainOnlyByTheButton) {
    Authenticate(true, true);
    SavePicture("SignIn");
    Press("Cancel");
    Authenticate(true, true);
    Authenticate(false, true);
    // The two automatic attempts after the refusal were answered with false without asking the
    // service.
    EXPECT_EQ(service->SignIns, 1);
    // With isAuto false this is the button, which asks in spite of the earlier refusal.
    Authenticate(true, false);
    Press("Allow");

    EXPECT_THAT(told, ElementsAre(false, false, false, true));
    const auto request = lobby.Next();
    EXPECT_EQ(request.Path, "/player/7/link/google");
    EXPECT_THAT(request.Body, testing::HasSubstr(R"("IdToken":"secret")"));
    // The token belongs in the request body but must not appear in the log.
    EXPECT_FALSE(log.Has("secret"));
}

TEST_F(LinkerTest, AMissingTokenGetsOneMoreTryAndOneAnswer) {
    service->Answer = PracticeQuestion::Answer::Yes;
    // With 9, neither the first nor the second sign-in brings a token, and Linker gives up. With
    // 1, the second brings it, as 2 is greater than 1. Both cases take two sign-ins and give one
    // answer.
    for (const auto& [withoutToken, success] : {std::pair(9, false), {1, true}}) {
        service->SignIns = 0;
        service->SignInsWithoutToken = withoutToken;
        Authenticate(true, true);
        EXPECT_EQ(service->SignIns, 2);
        EXPECT_THAT(std::exchange(told, {}), ElementsAre(success));
    }
}

TEST_F(LinkerTest, ALinkedPlayerSendsNothingAndIsUnlinkedBySigningOutElsewhere) {
    service->Answer = PracticeQuestion::Answer::Yes;
    // The stored id has to be there before the first Authenticate, which then finds a linked
    // player.
    SettingsStore::Shared().Set("GooglePlay", "practice-player");
    Authenticate(false, true);
    Authenticate(false, true);
    Authenticate(true, true);
    EXPECT_THAT(told, ElementsAre(true, true, false));
    EXPECT_FALSE(log.Has("link/google") || log.Has("[error]")) << log.Text();

    // The pass without signing out comes first and shows that pausing alone does not unlink.
    // Signing out during the pause is noticed on return and also recorded as a refusal.
    for (const bool signsOut : {false, true}) {
        Engine::SetPaused(true);
        if (signsOut)
            service->SignOut();
        Engine::SetPaused(false);
        EXPECT_EQ(Linker::IsLinked(), !signsOut);
        EXPECT_EQ(SettingsStore::Shared().Contains("GPGSLoginDeny"), signsOut);
    }
}

}
