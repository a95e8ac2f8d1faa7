/*
 * Plays journeys through a clan's chat and checks the rows of the chat view against what was
 * pressed. The fixture's helpers build on each other: a press in the chat menu hosts a battle, a
 * routine plays it, and the way back ends at the result row in the chat. One journey needs a
 * second client, so it starts this same program again for the disabled test at the end. The two
 * share one service through an environment variable and keep in step by the lines and rows they
 * see in the chat.
 */
#include "battle/arena/ArenaEntity.h"
#include "engine/routine/Routines.h"
#include "engine/ui/TextField.h"
#include "lobby/social/chat/ClanChatView.h"
#include "online/requests/chat/ParleyChatManager.h"
#include "practice/flinger/Flinger.h"
#include "services/IGameManager.h"
#include "tests/app/journeys/JourneyTest.h"

#include <spawn.h>
#include <sys/wait.h>

#include <csignal>

namespace {

using Practice::Service::World;
using Row = Social::ChatInfo;
using RowKind = Row::ChatMessageType;
namespace Flinger = Practice::Flinger;

constexpr const char* servicesVariable = "SERVICES_OF_THE_FIRST_PLAYER";

// One test of this program, in a process of its own.
class OtherProcess {
public:
    // Runs this binary again with a filter for the one test. The flag for disabled tests is needed
    // because a DISABLED_ name is skipped even when the filter matches it. The argument list ends
    // with a null pointer, as posix_spawn requires.
    explicit OtherProcess(const std::string& test) {
        std::string program = "/proc/self/exe", filter = "--gtest_filter=" + test,
                    also = "--gtest_also_run_disabled_tests";
        const std::array<char*, 4> arguments{program.data(), filter.data(), also.data(), nullptr};
        if (posix_spawn(&_id, program.c_str(), nullptr, nullptr, arguments.data(), environ) != 0)
            throw std::runtime_error("The other process does not start");
    }
    // A child that still runs is killed and then waited for, so that it leaves no zombie. One that
    // HasEnded has already reaped is not signalled, as its id may belong to another process by
    // then.
    ~OtherProcess() {
        if (!HasEnded()) {
            kill(_id, SIGKILL);
            waitpid(_id, nullptr, 0);
        }
    }

    // With WNOHANG, waitpid gives 0 while the child runs and its id once, when it has ended. The
    // answer is kept, because a second wait for a reaped child would fail and look like one still
    // running.
    bool HasEnded() { return _hasEnded = _hasEnded || waitpid(_id, &_status, WNOHANG) == _id; }
    bool HasPassed() { return HasEnded() && _status == 0; }

private:
    pid_t _id = 0;
    int _status = 0;
    bool _hasEnded = false;
};

class MemberJourney : public JourneyTest {
protected:
    static const std::deque<Row>& Rows() { return Get<Social::ClanChatView>("Pages/Chat")->Rows(); }
    static auto CountOf(RowKind kind) { return std::ranges::count(Rows(), kind, &Row::Type); }
    static bool IsSaid(const std::string& words) {
        return std::ranges::count(Rows(), words, &Row::Message) > 0;
    }
    // Returns once the line stands in the chat rows, not when it is sent. Words that are already
    // there end the last wait at once, so each call in a journey uses new ones.
    static void Say(const std::string& words) {
        WaitUntil(&Social::ParleyChatManager::IsConnected);
        Tap("InputBox/Input");
        Type(words);
        Tap("InputBox/Send");
        WaitUntil([&] { return IsSaid(words); });
    }
    static void TapInMenu(const std::string& button) {
        if (!IsShown("Chat/Menu"))
            Tap("InputBox/More");
        Tap("Menu/Buttons/" + button);
    }

    // Until the result is there, or the other thing holds.
    static void Fight(const std::function<bool()>& isEnough = [] { return false; }) {
        WaitUntil([] { return bool(Engine::Scenes::FindComponent<Battle::ArenaEntity>()); });
        // Plays in the background while the wait below steps the app, and is stopped afterwards so
        // that it does not go on into what the caller does next.
        const auto playing =
            Engine::Routines::Start(Flinger::PlayStage(Engine::Scenes::FindComponent<Battle::ArenaEntity>()));
        WaitUntil([&] { return IsShown("Result2") || isEnough(); });
        Engine::Routines::Stop(playing);
    }
    // Each side has had a turn when the other gives up.
    void HostAndWin() {
        TapInMenu("FriendlyBattle");
        Tap("Fight");
        Fight([] { return Engine::Scenes::FindComponent<Battle::ArenaEntity>()->TurnCount() > 2; });
        Battles().MakeOpponentGiveUp(Me().Pid);
        GoBackToTheResultInTheChat();
    }
    static void GoBackToTheResultInTheChat() {
        WaitFor("Result2");
        Wait(5);
        Tap("Panel/Buttons/OK");
        StepUntil([] {
            return App::IGameManager::Instance()->CurrentContextType() == App::GameContextType::Lobby;
        });
        GoToTheClans();
        WaitUntil([] { return CountOf(RowKind::BattleResult) > 0; });
        EXPECT_EQ(CountOf(RowKind::Battle), 0);
    }
};

TEST_F(MemberJourney, FromTheSearchToAFriendlyBattleAndOutAgain) {
    EnterAsVeteran();
    lobby->Edit([](World& all) {
        auto& members = all.ClanOf(Me().Pid)->Members;
        members.erase(members.begin());
    });
    StartBoth();
    GoToTheClans();

    Tap("ClanApplyGuidPopup/Panel/Close");
    Tap("SearchTab");
    Tap("Keyword");
    Type("samba");
    Tap("Search/Find");
    Tap("Clans/Viewport/Content/Cell");
    Tap("Buttons/Join");
    WaitUntil([] { return CountOf(RowKind::System) == 1; });

    Say("안녕하세요, everybody");
    WaitUntil([] { return IsSaid("안녕하세요! 반가워요."); });
    TapInMenu("ShareDeck");
    Tap("Share");
    WaitUntil([] { return CountOf(RowKind::ShareDeck) == 1; });
    Snapshot("Member-Chat");
    const int elo = Me().Elo();
    HostAndWin();
    Snapshot("Member-Result");
    const auto& result = *std::ranges::find(Rows(), RowKind::BattleResult, &Row::Type)->MatchResult;
    EXPECT_NE(result.Black.IsWin, result.White.IsWin);
    EXPECT_EQ((result.Black.IsWin ? result.Black : result.White).PlayerId, Me().Playerinfo->Nickname);
    EXPECT_EQ(Me().Elo(), elo);

    ExpectAgreementAcrossARestart();
    GoToTheClans();
    WaitUntil([] { return !Rows().empty(); });
    Say("Thanks for the game");
    // The line said just before shows that the chat works after the restart; the counts of 1 show
    // that the old rows came back once and not doubled.
    EXPECT_EQ(CountOf(RowKind::BattleResult), 1);
    EXPECT_EQ(CountOf(RowKind::System), 1);

    Tap("Chat/Header");
    Tap("Buttons/Leave");
    Confirm();
    WaitFor("CreateTab");
    ExpectAgreementAcrossARestart();
    EXPECT_EQ(Me().Playerinfo->OidClan, 0);
    EXPECT_FALSE(Social::ParleyChatManager::IsConnected());
    log.ExpectNoErrorsBut({});
}

TEST_F(MemberJourney, AMadeUpMembersInvitationLeadsIntoABattle) {
    EnterAsVeteran();
    GoToTheClans();
    Say("A battle, anybody?");
    WaitUntil([] { return IsShown("Invitation/Accept"); });
    Tap("Invitation/Accept");
    Tap("Fight");
    Fight([] { return Engine::Scenes::FindComponent<Battle::ArenaEntity>()->TurnCount() > 2; });
    EXPECT_FALSE(IsShown("Result2"));
    log.ExpectNoErrorsBut({});
}

TEST_F(MemberJourney, TwoClientsSeeEachOthersLinesAndFight) {
    EnterAsVeteran();
    GoToTheClans();
    Say("Is anybody there?");
    // Set before the child is made, since it gets the environment as it is at that moment.
    setenv(servicesVariable, host.Address().c_str(), 1);
    OtherProcess guest("MemberJourney.DISABLED_TheSecondOfTwoClients");
    // Ends on the guest's exit as well, so a guest that fails early is reported at once instead of
    // after a long wait.
    WaitUntil([&] { return IsSaid("네, 여기 있어요") || guest.HasEnded(); });
    ASSERT_FALSE(guest.HasEnded());

    HostAndWin();
    const auto& result = *std::ranges::find(Rows(), RowKind::BattleResult, &Row::Type)->MatchResult;
    EXPECT_EQ((result.Black.IsWin ? result.White : result.Black).PlayerId, "Marigold2");
    WaitUntil([&] { return guest.HasEnded(); });
    EXPECT_TRUE(guest.HasPassed());
    log.ExpectNoErrorsBut({});
}

// The test above runs this one, against its own services.
TEST_F(MemberJourney, DISABLED_TheSecondOfTwoClients) {
    ASSERT_NE(std::getenv(servicesVariable), nullptr);
    ServeTheGame();
    StartApp();
    App::AppSettings::Current().ContentHost = std::getenv(servicesVariable);
    AgreeToDownload();
    GoToTheClans();
    WaitUntil([] { return IsSaid("Is anybody there?"); });
    // The first client waits for exactly these words before it hosts, so both texts must change
    // together.
    Say("네, 여기 있어요");

    WaitUntil([] {
        return std::ranges::any_of(
            Rows(), [](const Row& row) { return row.Type == RowKind::Battle && row.Sender == "Marigold"; });
    });
    Tap("Invitation/Accept");
    Tap("Fight");
    // No early stop here: the guest plays on until the result comes, which the host brings about
    // by making it give up.
    Fight();
    GoBackToTheResultInTheChat();
    log.ExpectNoErrorsBut({});
}

}
