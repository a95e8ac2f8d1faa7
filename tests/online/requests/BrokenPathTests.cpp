#include "engine/Frame.h"
#include "online/platform/BillingManager.h"
#include "online/platform/standins/PracticeStore.h"
#include "online/requests/MatchAPI.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "tests/online/requests/RequestTest.h"
#include "ui/loading/Cover.h"

namespace {

constexpr int always = Practice::LobbyService::Always;

struct Broken {
    const char* Name;
    const char* Path;
    std::function<void()> Press;
    std::function<void(Practice::Service::Ledger&)> Given = [](auto&) {};

    friend void PrintTo(const Broken& broken, std::ostream* out) { *out << broken.Path; }
};

struct Failure {
    const char* Name;
    Practice::Fault How;

    friend void PrintTo(const Failure& failure, std::ostream* out) { *out << failure.Name; }
};

// One path of the service fails for good, and all others work. The player does what needs it, reads what
// they are told, and goes on with something else.
class BrokenPathTest : public RequestTest, public testing::WithParamInterface<std::tuple<Broken, Failure>> {
public:
    static std::vector<Broken> Paths();

protected:
    BrokenPathTest() {
        StayApart(); // what has failed on its way is shown by the next entry only
        dynamic_cast<Billing::PracticeStore&>(*Billing::BillingManager::Instance()->Store).Answer =
            PracticeQuestion::Answer::Yes;
    }

    // In larger steps than a screen needs.
    void Pass(double seconds) {
        constexpr double step = 0.1;
        for (const double end = _time + seconds; _time < end; _time += step) {
            AwaitAnswers();
            Engine::Clock::Advance(step);
            Engine::Step(step);
            AwaitAnswers();
        }
    }
    void EnterAnewIfNeeded() {
        if (!MustEnterAnew())
            return;
        BeginEntry();
        for (int steps = 0; steps < 300 && Me().CurrentLobbyCheckStep != Lobby::LobbyCheckStep::Done; ++steps)
            Pass(0.1);
    }
    void ReadBox() {
        if (!IsShown("MessageBox"))
            return;
        ++_boxes;
        Pass(0.5);
        if (IsShown("MessageBox")) // it may have gone by itself
            Press("Element");
        Pass(0.3);
    }
    // As soon as the player can do anything, and has seen it leave. Gives the seconds that it has taken.
    double Do(const char* path, const std::function<void()>& press) {
        const size_t before = CountOf(path);
        const double begin = _time;
        for (bool isPressed = false; CountOf(path) == before && _time - begin < 60; Pass(0.1)) {
            EnterAnewIfNeeded();
            ReadBox();
            if (!isPressed && !UI2::IsScreenCovered()) {
                isPressed = true;
                press();
            }
        }
        return _time - begin;
    }

    double _time = 0;
    int _boxes = 0;
};

TEST_P(BrokenPathTest, CostsItsButtonAndNothingElse) {
    const auto& [broken, failure] = GetParam();
    LogIn(Profile::Veteran);
    Wait(2); // for the store
    Service().Edit(Me().Pid, broken.Given);
    Later(TimeSpan::FromMinutes(2));
    Service().Fail(broken.Path, failure.How, always);
    LogIn();

    Do(broken.Path, broken.Press);
    const double bought =
        Do(Path::ShopBuy, [] { Handler().Shop().ShopBuy(107, Common::Types::PaymentType::Gold); });
    const double fought =
        Do(Path::EnqueuePlayer, [] { Lobby::MatchAPI::Enqueue(Common::Types::ArenaMatchType::ELO); });
    EXPECT_LT(bought + fought, 35);
    for (; _time < 40; Pass(0.1)) { // nor does it come back
        EnterAnewIfNeeded();
        ReadBox();
    }
    EXPECT_LE(_boxes, 2);
}

std::vector<Broken> BrokenPathTest::Paths() {
    return {
        {"Gift", Path::ReceiveVipGift, [] { Handler().Shop().ReceiveVipGift(); },
         [](Ledger& books) { books.Me.VipEnd = books.Now + TimeSpan::FromDays(9); }},
        {"MovedCard", Path::UpdateDeck, [] { Handler().Decks().UpdateDeck(1, 2, 935, false); }},
        {"DeletedDeck", Path::DeleteDeck, [] { Handler().Decks().DeleteDeck(Me().Pid, 2); }},
        {"Lesson", Path::CompleteMission, [] { Handler().Missions().CompleteMission({1104}); },
         [](Ledger& books) { books.Me.Missions.erase(1104); }},
        {"Receipt", Path::ShopCashBuy, [] { Lobby::ShopRequests::ShopCashBuy(301); }},
        {"Shop", Path::ShopList, [] { Handler().Shop().ShopList(); }},
        {"Mailbox", Path::MailList, [] { Handler().Mail().RequestMailList(0, 10); }},
    };
}

using FailingChangeTest = RequestTest;

// Nobody pays unseen, and nobody meets the curtain at each press that comes to nothing.
TEST_F(FailingChangeTest, BringsTheEntryAnewOnceOrAsLongAsItCounts) {
    LogIn(Profile::Veteran);
    EditRecord([](Ledger& books) {
        books.Me.VipEnd = books.Now + TimeSpan::FromDays(9);
        // Some grows by itself during the first press.
        books.Me.Elixir.Count = 10;
        books.Me.Elixir.lastReceive = books.Now - TimeSpan::FromSeconds(598);
    });
    const struct {
        const char* Path;
        bool IsCarriedOut;
        std::function<void()> Press;
    } cases[] = {
        {Path::ReceiveVipGift, false, [] { Handler().Shop().ReceiveVipGift(); }},
        {Path::MonsterLevelUp, false, [] { Handler().Decks().LevelUpMonster(908, false); }},
        {Path::UpdateDeck, false, [] { Handler().Decks().UpdateDeck(1, 2, 935, false); }},
        {Path::SummonerSkillLevelUp, true, [] { Handler().Decks().LevelUpSummonerSkill(90100, false); }},
        {Path::SwapDeck, true, [] { Handler().Decks().SwapDeck(1, 2, 5); }},
        {Path::ReceiveDailyFreeReward, true,
         [&] {
             Service().Edit(Me().Pid, [](Ledger& books) {
                 books.Me.FreeGifts = {.BeginId = 3, .LastReceive = Engine::DateTime::UnixEpoch}; // elixir
             });
             Handler().Daily().ReceiveDailyFreeReward();
         }},
    };
    for (const auto& [path, isCarriedOut, press] : cases) {
        Service().Fail(path, {.Status = 500, .Body = isCarriedOut ? std::optional("") : std::nullopt},
                       always);
        for (const bool isFirst : {true, false}) {
            SCOPED_TRACE(testing::Message() << path << (isFirst ? "" : " again"));
            press();
            for (int frames = 0; frames < 400 && !MustEnterAnew() && !IsShown("SystemMessage"); ++frames)
                Step();
            EXPECT_EQ(MustEnterAnew(), isFirst || isCarriedOut);
            if (MustEnterAnew())
                LogIn();
            Step();
            EXPECT_EQ(IsShown("SystemMessage"), !isCarriedOut);
            ExpectAgreement();
            Wait(5);
            EXPECT_FALSE(IsShown("SystemMessage"));
        }
    }
}

// It is not sent again: it might be paid twice.
TEST_F(FailingChangeTest, ThatIsNeverAnsweredIsToldOfIfNothingHasComeOfIt) {
    LogIn(Profile::Veteran);
    for (const bool isCarriedOut : {false, true}) {
        Service().Fail(Path::MonsterLevelUp,
                       isCarriedOut ? Practice::Fault{.IsUnanswered = true}
                                    : Practice::Fault{.Code = LobbyErrors::DbError, .Held = 1e7});
        Handler().Decks().LevelUpMonster(908, false);
        Wait(11);
        ASSERT_TRUE(MustEnterAnew());
        LogIn();
        Step();
        EXPECT_EQ(IsShown("SystemMessage"), !isCarriedOut);
        Wait(5);
    }
}

// A busy service has done nothing. Later it may do it, and only a gateway loses patience.
TEST_F(FailingChangeTest, IsTakenForRefusedOnlyIfTheSameErrorHasComeToNothing) {
    LogIn(Profile::Veteran);
    const struct {
        int Status;
        bool IsCarriedOut, IsEntryNeeded;
    } presses[] = {
        {503, false, true}, {502, false, true}, {503, false, false}, {502, false, false},
        {504, false, true}, {504, true, true},  {503, false, false},
    };
    for (const auto& [status, isCarriedOut, isEntryNeeded] : presses) {
        SCOPED_TRACE(testing::Message() << status << (isEntryNeeded ? "" : " again"));
        Service().Fail(Path::MonsterLevelUp,
                       {.Status = status, .Body = isCarriedOut ? std::optional("") : std::nullopt});
        Handler().Decks().LevelUpMonster(908, false);
        AwaitAnswers();
        EXPECT_EQ(MustEnterAnew(), isEntryNeeded);
        if (MustEnterAnew())
            LogIn();
        Step();
        EXPECT_EQ(IsShown("SystemMessage"), !isCarriedOut);
        Wait(5);
    }
}

// Nothing holds the player up who has swapped two cards. Once one swap seems to have come to nothing, the
// next such error would undo another on the screen alone.
TEST_F(FailingChangeTest, ThatCountsDoesNotSeemInVainToWhoHasGoneOnMeanwhile) {
    LogIn(Profile::Veteran);
    Service().Fail(Path::SwapDeck, {.Status = 504, .Body = "", .Held = 1}, 2);
    Refuse(Path::MonsterLevelUp); // it changes nothing that they have
    for (const bool isFollowed : {true, false}) {
        Handler().Decks().SwapDeck(1, 2, 5);
        if (isFollowed)
            Handler().Decks().LevelUpMonster(908, false);
        Wait(1.1);
        ASSERT_TRUE(MustEnterAnew());
        LogIn();
        Step();
        EXPECT_FALSE(IsShown("SystemMessage"));
        ExpectAgreement();
    }
}

INSTANTIATE_TEST_SUITE_P(
    Each, BrokenPathTest,
    testing::Combine(testing::ValuesIn(BrokenPathTest::Paths()),
                     testing::Values(Failure{"Fails", {.Status = 500}},
                                     Failure{"IsForbidden", {.Status = 403}},
                                     Failure{"NeverAnswers", {.Code = LobbyErrors::DbError, .Held = 1e7}})),
    [](const auto& one) { return std::string(std::get<0>(one.param).Name) + std::get<1>(one.param).Name; });

}
