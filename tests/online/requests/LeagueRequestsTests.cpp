#include "engine/Frame.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/requests/families/LeagueRequests.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "tests/online/requests/RequestTest.h"
#include "ui/popups/OpenPopups.h"

using Engine::DateTime;
using Lobby::GroupLeagueHelper;
using Lobby::LeagueRequests;
using State = Lobby::GroupLeagueState;

namespace {

class LeagueRequestsTest : public RequestTest {
protected:
    LeagueRequestsTest() {
        Lobby::Openers::Instance().Ranking.Open = [this](int) { ++rankingsOpened; };
        LogIn(Profile::Veteran);
    }

    static LeagueRequests& Leagues() { return Handler().Leagues(); }
    static void MinutesPass(int minutes) {
        for (int second = 0; second < 60 * minutes + 1; ++second) {
            Later(TimeSpan::FromSeconds(1));
            Engine::Step(1);
            AwaitAnswers();
        }
    }

    int rankingsOpened = 0;
};

TEST_F(LeagueRequestsTest, TheGroupIsFetchedAtTheEntryAndEachMinute) {
    EXPECT_EQ(GroupLeagueHelper::CurrentState(), State::InProgress);
    const auto view = GroupLeagueHelper::GetNewInProgressData();
    EXPECT_EQ(view.PlayerDatas.size(), 20u);
    EXPECT_EQ(std::tuple(view.Grade, view.UpCount, view.DownCount), std::tuple(2, 5, 3));
    const auto* grade = GroupLeagueHelper::GetGroupLeagueGradeData(2);
    EXPECT_EQ(std::pair(grade->DuriationDay, grade->RewardRate), std::pair(3, 0.05f));
    EXPECT_TRUE(grade->DefaultReward != nullptr && !grade->RankingRewards.empty());

    Service().Fail(RestfulAPI::GroupLeague::GetPlayers, {.Status = 500}); // one lost packet does not end it
    for (int second = 0; second < 125; ++second) {
        Engine::Step(1);
        AwaitAnswers();
    }
    EXPECT_EQ(CountOf(RestfulAPI::GroupLeague::GetPlayers), 3u);
    EXPECT_EQ(rankingsOpened, 1);
}

// Until then the ranking tells a player of the league that their rating does not suffice, or lacks the points
// of the last battle.
TEST_F(LeagueRequestsTest, AGroupThatIsMissedAtAnEntryIsFetchedWithinAMinute) {
    for (const State before : {State::Lock, State::InProgress, State::Maintenance}) {
        SCOPED_TRACE(int(before));
        const int64_t points =
            Service().Edit(Me().Pid, [](Ledger& books) { return books.Me.Round.Standing.Point += 500; });
        if (before == State::Lock)
            RestartBoth();
        else
            GroupLeagueHelper::SetState(before);
        Service().Fail(RestfulAPI::GroupLeague::RefreshGroupLeague, {.Status = 500});
        LogIn();
        for (int second = 0; second < 61; ++second) {
            Engine::Step(1);
            AwaitAnswers();
        }
        EXPECT_EQ(GroupLeagueHelper::CurrentState(), State::InProgress);
        ASSERT_EQ(Me().GroupLeaguePlayers.size(), 20u);
        EXPECT_EQ((*std::ranges::find(Me().GroupLeaguePlayers, Me().Pid,
                                      &Lobby::GroupLeaguePlayerRankModel::OidAccount))
                      ->Point,
                  points);
    }
}

TEST_F(LeagueRequestsTest, TheResultOfARoundShowsOnce) {
    std::vector<std::tuple<int, int64_t, int>> results;
    Lobby::Openers::Instance().LeagueResult.Open = [&](int tier, auto& ranks, int64_t, int nextTier) {
        results.emplace_back(tier, ranks.at(0)->OidAccount, nextTier);
    };
    Service().Edit(Me().Pid, [](Ledger& books) { books.Me.Round.Standing.Point = 500; });
    const size_t mailsBefore = Record().Mails.size();
    Later(TimeSpan::FromDays(3));
    LogIn();
    EXPECT_EQ(GroupLeagueHelper::CurrentState(), State::Counting);
    Later(TimeSpan::FromMinutes(10));
    Service().Fail(RestfulAPI::GroupLeague::GetPlayers, {.Code = Lobby::LobbyErrors::DbError}, 1);
    GroupLeagueHelper::End();
    EXPECT_EQ(GroupLeagueHelper::GetNewPreparingData().PlayerDatas.size(), 1u);
    AwaitAnswers();
    EXPECT_EQ(GroupLeagueHelper::CurrentState(), State::Preparing);
    Later(TimeSpan::FromMinutes(10)); // the new group has filled, and the lobby looks each minute
    for (int second = 0; second < 61; ++second) {
        Engine::Step(1);
        AwaitAnswers();
    }
    EXPECT_EQ(GroupLeagueHelper::CurrentState(), State::InProgress);
    EXPECT_EQ(Me().GroupLeaguePlayers.size(), 20u);
    EXPECT_THAT(Me().GroupLeagueRankChanges, testing::IsEmpty()) << "The others are new";
    for (int entry = 0; entry < 2; ++entry)
        LogIn();
    EXPECT_THAT(results, ElementsAre(std::tuple(2, Me().Pid, 3)));
    EXPECT_EQ(Record().Mails.size(), mailsBefore + 2);
}

TEST_F(LeagueRequestsTest, WhoLeavesTheAppOverARoundsEndFindsTheNextOne) {
    const int64_t last = Me().GroupLeagueModel->GroupId;
    std::vector<int64_t> shown;
    Lobby::Openers::Instance().Ranking.Open = [&](int) { shown.push_back(Me().GroupLeagueModel->GroupId); };
    Later(TimeSpan::FromDays(4));
    MinutesPass(2);
    EXPECT_GT(Me().GroupLeagueModel->GroupId, last);
    EXPECT_THAT(shown, testing::Not(testing::Contains(last)));
}

TEST_F(LeagueRequestsTest, AServiceThatHasNoNextRoundYetIsAskedMoreAndMoreSeldom) {
    constexpr const char* path = RestfulAPI::GroupLeague::RefreshGroupLeague;
    const std::string same = Common::Utility::ToJson(Lobby::RefreshGroupLeagueModel{
        .GroupLeagueModel = Me().GroupLeagueModel, .GroupLeaguePlayerModel = Me().GroupLeaguePlayerModel});
    for (const Practice::Fault& fault : {Practice::Fault{.Body = same}, {.Code = LobbyErrors::DbError}}) {
        SCOPED_TRACE(fault.Body.value_or("refused"));
        const int64_t last = Me().GroupLeagueModel->GroupId;
        Later(TimeSpan::FromDays(4));
        Service().Fail(path, fault, 9);
        const size_t before = CountOf(path);
        MinutesPass(15);
        EXPECT_LE(CountOf(path) - before, 9u);
        EXPECT_EQ(Me().GroupLeagueModel->GroupId, last);
        MinutesPass(15);
        EXPECT_GT(Me().GroupLeagueModel->GroupId, last);
    }
}

TEST_F(LeagueRequestsTest, ABonusEndsWithItsLeague) {
    for (const auto& [reply, bonuses] : {std::pair("{}", 1u), {R"({"Bonuses":[]})", 0u}}) {
        Answer(RestfulAPI::GroupLeague::RefreshGroupLeague, reply);
        Leagues().RefreshGroupLeague();
        AwaitAnswers();
        EXPECT_EQ(Me().Bonuses.size(), bonuses) << reply;
    }
}

TEST_F(LeagueRequestsTest, ASeasonsEndResetsTheRatingAndNamesItsReward) {
    HeardRecords<Event::OnRefreshTierLeague, Events::OnRefreshTierLeagueParam> refreshed;
    HeardRecords<Event::OnListTierLeague, Events::OnListTierLeagueParam> rankings;
    Leagues().ListTierLeague();
    Later(TimeSpan::FromDays(28));
    Leagues().RefreshTierLeague();
    AwaitAnswers();
    EXPECT_THAT(rankings.Last().Model->list,
                testing::Contains(ElementsAre("Marigold", "US", "3300", "1001")));
    EXPECT_EQ(Me().Elo(), 2700);
    EXPECT_EQ(refreshed.Last().Model->CompletedMission->numMissionId, 5003);
    StayApart(); // the lobby, which fetches that reward, is not there
}

TEST_F(LeagueRequestsTest, ABusySeasonsEndDoesNotDelayTheNextOne) {
    StayApart(); // as above
    const auto askAfter = [](TimeSpan span) {
        Later(span);
        Leagues().RefreshTierLeague();
        AwaitAnswers();
    };
    Service().Fail(Path::RefreshTierLeague, {.Code = LobbyErrors::DbError}, 8);
    for (int question = 0; question < 9; ++question)
        askAfter(TimeSpan::FromMinutes(10));
    Refuse(Path::RefreshTierLeague);
    askAfter(TimeSpan::FromDays(28));
    askAfter(TimeSpan::FromSeconds(30));
    EXPECT_EQ(CountOf(Path::RefreshTierLeague), 11u);
}

TEST_F(LeagueRequestsTest, TheRankingOpensWhenThePlayerCrossesALine) {
    const auto withMeAt = [](int rank) {
        std::vector<int64_t> order(20);
        order[rank - 1] = Me().Pid;
        return order;
    };
    for (const auto [before, now, opens] :
         {std::array{6, 5, 1}, {5, 6, 1}, {7, 6, 0}, {17, 18, 1}, {18, 20, 0}, {3, 3, 0}}) {
        rankingsOpened = 0;
        Leagues().CheckShowRankingPopupGroupLeagueView(withMeAt(now), withMeAt(before));
        EXPECT_EQ(rankingsOpened, opens) << before << " to " << now;
    }
    using Ids = std::vector<int64_t>;
    EXPECT_EQ(LeagueRequests::CheckRankChanged(Ids{1, 2, 3}, Ids{2, 1, 4}),
              (std::map<int64_t, int>{{1, -1}, {2, 1}}));
}

TEST_F(LeagueRequestsTest, TheRankingWaitsUntilAllOtherNewsIsRead) {
    const auto news = Engine::SceneObject::Create("News");
    UI2::OpenPopups::Add(news);
    rankingsOpened = 0;
    for (int update = 0; update < 2; ++update)
        Leagues().CheckShowRankingPopupGroupLeagueView(std::vector{Me().Pid},
                                                       std::vector<int64_t>{1, 2, 3, 4, 5, Me().Pid});
    Engine::Step(1);
    EXPECT_EQ(rankingsOpened, 0);
    UI2::OpenPopups::Remove(news);
    Engine::Step(1);
    EXPECT_EQ(rankingsOpened, 1);
}

TEST_F(LeagueRequestsTest, TheStateFollowsFromGroupTierAndTime) {
    StayApart(); // the group and its times are made up here
    const auto stateOf = [](int elo, std::optional<DateTime> start, DateTime now) {
        Engine::Clock::Set(now);
        Me().SetElo(elo);
        Me().GroupLeagueModel =
            start ? std::make_shared<Lobby::GroupLeagueModel>(1, *start, *start + TimeSpan::FromDays(1))
                  : nullptr;
        GroupLeagueHelper::RefreshState();
        return GroupLeagueHelper::CurrentState();
    };
    const DateTime inside{2030, 1, 1}, outside{2100, 1, 1};
    EXPECT_EQ(stateOf(499, {}, inside), State::Lock);
    EXPECT_EQ(stateOf(500, {}, outside), State::Preparing);
    EXPECT_EQ(stateOf(500, DateTime::UnixEpoch, inside), State::Preparing);
    EXPECT_EQ(stateOf(500, DateTime::UnixEpoch, outside), State::Maintenance);
    EXPECT_EQ(stateOf(500, inside, inside), State::InProgress);
    EXPECT_EQ(stateOf(500, inside, outside), State::Counting);
}

TEST(GroupLeagueOrder, PointsThenTheLaterUpdateThenTheEarlierJoinThenTheId) {
    const DateTime early{2030, 1, 1}, late{2030, 1, 2};
    const auto rank = [](int64_t id, int64_t points, DateTime updated, DateTime joined) {
        return std::make_shared<Lobby::GroupLeaguePlayerRankModel>(id, "", joined, updated, "", points);
    };
    const GroupLeagueHelper::Ranks ranked{rank(9, 2, early, late), rank(8, 1, late, late),
                                          rank(7, 1, early, early), rank(1, 1, early, late),
                                          rank(2, 1, early, late)};
    GroupLeagueHelper::Ranks ranks(ranked.rbegin(), ranked.rend());
    GroupLeagueHelper::SortRanks(ranks);
    EXPECT_EQ(ranks, ranked);
}

}
