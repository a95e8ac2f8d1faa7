/*
 * Checks the requests of the clan war: joining, changing the deck, levelling and resetting
 * monsters, fetching points and ranking the clans. Most tests call EnterTheWar first, which feeds
 * a made-up state through an ordinary ClanWarInfo reply into MyClanWarInfo, the object that the
 * requests read and change. After that the service's own data no longer fits, so successful
 * replies are supplied with Answer, set before the call they belong to. CountOf then shows which
 * calls the client stopped because another was still out, the time was wrong or points were
 * lacking.
 */
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MyClan.h"
#include "tests/online/requests/RequestTest.h"
#include "ui/loading/Cover.h"

namespace {

using namespace Lobby;
using Common::Utility::ToJson;
namespace WarPath = RestfulAPI::ClanWar;

class ClanWarRequestsTest : public RequestTest {
protected:
    static Social::ClanWarRequests& Requests() { return Clans().War(); }
    static MyClanWarInfo& War() { return MyClanWarInfo::Instance(); }

    // The clan prepares, and the player has 30 deck points.
    void EnterTheWar() {
        StayApart(); // the service knows nothing of this war
        LogIn(Profile::Veteran);
        const auto now = Engine::Clock::UtcNow();
        const auto day = TimeSpan::FromDays(1);
        // The dates begin now and lie one day apart, which puts the client's clock into the
        // preparation. PublicCDP 10 yields the 30 deck points, and CombatPoint 9 is what the
        // ranking test looks for.
        MyClanWarInfoModel state{
            .SeasonInfo = std::make_shared<ClanWarSeasonModel>(2, now, now + day, now + day + day, now,
                                                               Engine::DateTime::UnixEpoch),
            .ClanWarClan = std::make_shared<ClanWarClanModel>(Social::MyClan::Id(), 2, now),
            .MyInfo = std::make_shared<ClanWarMemberModel>(ClanWarMemberModel{.SeasonId = 2}),
            .PointInfo =
                std::make_shared<ClanWarPointModel>(ClanWarPointModel{.PublicCDP = 10, .CombatPoint = 9}),
            .Deck = std::make_shared<DeckModel>(DeckModel{.SlotData = Record().Deck()})};
        // Set after the login, since the entry asks for the war too and would otherwise take this
        // answer.
        Answer(WarPath::ClanWarInfo, ToJson(state));
        Requests().RequestClanWarInfo();
        AwaitAnswers();
    }
};

TEST_F(ClanWarRequestsTest, AnApplicationThatIsThereAlreadyCountsAsSuccess) {
    LogIn(Profile::Veteran);
    HeardRecords<Event::OnJoinClanWar, Events::LobbyErrorParam> answers;
    // ProcessedAlready means that the goal is reached, so the caller hears Success and the client
    // fetches the war again: one request at the entry and one now.
    Refuse(WarPath::JoinClanWars, LobbyErrors::ProcessedAlready);
    Requests().JoinClanWar();
    EXPECT_EQ(CountOf(WarPath::ClanWarInfo), 2u);
    EXPECT_EQ(answers.Last().ErrorCode, LobbyErrors::Success);

    // 49 hours on, the time to apply is over. The join is refused in the client, so the count of
    // join requests stays at 1.
    Later(TimeSpan::FromHours(49));
    Requests().RequestClanWarInfo();
    AwaitAnswers();
    EXPECT_TRUE(War().IsInPrepareTime());
    Requests().JoinClanWar();
    EXPECT_EQ(answers.Last().ErrorCode, LobbyErrors::InvalidRequest);
    EXPECT_EQ(CountOf(WarPath::JoinClanWars), 1u);
}

TEST_F(ClanWarRequestsTest, DeckChangesShowAtOnceAndAreTakenBackWhenTheyFail) {
    EnterTheWar();
    // A copy to compare with, as the deck itself is changed in place.
    const auto before = War().Deck->SlotData;
    HeardEvents<Event::OnChangeClanWarDeckOk> shown;
    // None of these three pairs leads to a request, unlike 2 with 5 and 6 with 9 further down.
    for (const auto [a, b] : {std::pair(5, 6), std::pair(1, 2), std::pair(9, 10)})
        Requests().SwapDeck(a, b);
    EXPECT_EQ(CountOf(WarPath::SwapDeck), 0u);

    Refuse(WarPath::UpdateDeck);
    // The new monster stands in slot 2 before the reply. The refusal restores the old deck, which
    // makes two events: one for the change, one for taking it back.
    Requests().UpdateDeck(2, 912);
    Requests().SwapDeck(6, 9); // one at a time
    EXPECT_EQ(War().Deck->SlotData.at(2), 912);
    AwaitAnswers();
    EXPECT_EQ(War().Deck->SlotData, before);
    EXPECT_EQ(shown.Take().size(), 2u);

    Answer(WarPath::SwapDeck, "{}");
    Requests().SwapDeck(2, 5);
    // A swap runs without covering the screen, as the player already sees its result.
    EXPECT_FALSE(UI2::IsScreenCovered());
    AwaitAnswers();
    EXPECT_EQ(War().Deck->SlotData.at(2), before.at(5));

    Answer(WarPath::SwapDeck, "{}");
    Requests().SwapDeck(6, 9);
    // Dropping the replies while a swap is out counts as a failure: the deck goes back and the
    // lock opens. Otherwise later changes would wait for a reply that never comes.
    Clans().UnregisterReplies();
    EXPECT_EQ(War().Deck->SlotData.at(6), before.at(6));
    EXPECT_FALSE(War().Deck->IsRequestUpdateDeck);
}

TEST_F(ClanWarRequestsTest, LevelUpsAndResetsKeepToPointsAndTime) {
    EnterTheWar();
    int failures = 0;
    // Counts the failure callbacks. Three of the four calls end there: the refused one, the one
    // made while it was out, and the last, for which no points are left.
    const auto levelUp = [&] { Requests().LevelUpMonster(908, [&] { ++failures; }); };
    Refuse(WarPath::LevelUpMonster);
    levelUp();
    levelUp();
    EXPECT_EQ(CountOf(WarPath::LevelUpMonster), 1u);
    // ConsumePoint 30 uses up everything EnterTheWar gave, so the next level-up fails without a
    // request.
    Answer(WarPath::LevelUpMonster, R"({"MonsterId":908,"MonsterLevel":2,"ConsumePoint":30})");
    levelUp();
    AwaitAnswers();
    levelUp();
    EXPECT_EQ(CountOf(WarPath::LevelUpMonster), 2u);
    EXPECT_EQ(failures, 3);
    EXPECT_EQ(War().Monsters.at(0)->NumMonsterLevel, 2);

    // A reset is possible again a full hour after the last: at 3599 seconds it is only logged, one
    // second later it is sent.
    War().MyInfo->DeckResetTime = Engine::Clock::UtcNow();
    Later(TimeSpan::FromSeconds(3599));
    Requests().ResetAllMonster();
    EXPECT_TRUE(log.Has("[ResetAllMonster] reset timer"));
    Later(TimeSpan::FromSeconds(1));
    Answer(WarPath::ResetAllMonster, R"({"Deck":{},"PublicCDP":20})");
    Requests().ResetAllMonster();
    AwaitAnswers();
    EXPECT_THAT(War().Monsters, IsEmpty());
    // With no monsters left nothing is spent, so 20 public points give 20 * 3 = 60.
    EXPECT_EQ(War().GetCurrentRemainDeckPoint(), 60);
}

TEST_F(ClanWarRequestsTest, EachRequestForPointsEndsInOneCallback) {
    EnterTheWar();
    std::string calls;
    const auto ask = [&] {
        Requests().RequestClanWarPointInfo([&] { calls += "sent "; }, [&] { calls += "done "; },
                                           [&] { calls += "failed "; });
        AwaitAnswers();
    };
    Refuse(WarPath::PointInfo);
    ask();
    ask(); // too soon
    Later(TimeSpan::FromSeconds(2));
    Answer(WarPath::PointInfo, R"({"PublicCDP":10,"PrivateCDP":4})");
    ask();
    // In order: the refused request (sent, failed), the early one that never left (failed), and
    // the one after the pause (sent, done).
    EXPECT_EQ(calls, "sent failed failed sent done ");
    // Public points count three times and private ones twice: 10 * 3 + 4 * 2 = 38.
    EXPECT_EQ(War().GetDeckPoint(), 38);
}

TEST_F(ClanWarRequestsTest, TheRunningSeasonsRankingTakesThePointsThatAreKnownHere) {
    EnterTheWar();
    HeardRecords<Event::OnClanWarPointRank, Events::OnClanWarPointRankParam> rankings;
    for (const bool isPrevSeason : {false, true}) {
        // The reply gives clan 1 seven points and the own clan five, in that order. Doubled braces
        // are how fmt writes a literal brace.
        Answer(WarPath::PointRank,
               fmt::format(R"({{"IsPrevSeason":{},"Rank":[{{"OidClan":1,"CombatPoint":7}},)"
                           R"({{"OidClan":{},"CombatPoint":5}}]}})",
                           isPrevSeason, Social::MyClan::Id()));
        Requests().ClanWarPointRank(isPrevSeason);
        // The repeated call is dropped, so the two seasons together make two requests.
        Requests().ClanWarPointRank(isPrevSeason);
        AwaitAnswers();
        // In the running season the 9 points known here replace the reply's 5, which lifts the own
        // clan above the 7 of clan 1. For the previous season the reply stands unchanged.
        EXPECT_EQ(rankings.Last().MyClanCombatPoint, isPrevSeason ? 5 : 9);
        EXPECT_EQ(rankings.Last().Rank.at(0)->OidClan, isPrevSeason ? 1 : Social::MyClan::Id());
    }
    EXPECT_EQ(CountOf(WarPath::PointRank), 2u);
}

}
