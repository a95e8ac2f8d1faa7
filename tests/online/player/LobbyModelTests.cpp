#include "online/player/LobbyModel.h"

#include "engine/base/Clock.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"

using Engine::DateTime;
using Engine::TimeSpan;
using Lobby::LobbyModel;

namespace {

using LobbyModelTest = ClientTest;

TEST_F(LobbyModelTest, MailIsNewUntilItIsViewedAndArrivalsOnlyMoveForward) {
    LobbyModel& model = LobbyModel::Instance();
    int told = 0;
    model.OnChangeLastMailReceive.Add([&] { ++told; });
    model.SetLastViewNews(DateTime::UnixEpoch);
    model.SetLastViewMail({2024, 1, 1});
    for (const int second : {0, 1, 1, 0})
        model.SetLastMailReceive({2024, 1, 1, 0, 0, second});
    EXPECT_EQ(told, 2);
    EXPECT_TRUE(model.HasNewMessage());
    model.SetLastViewMail(model.LastMailReceive());
    EXPECT_FALSE(model.HasNewMessage());
}

TEST_F(LobbyModelTest, TheLeagueEndsWithThePeriodThatRunsNow) {
    LoadGameData();
    LobbyModel& model = LobbyModel::Instance();
    const DateTime start(2024, 1, 1);
    for (const auto& [now, period, end] : {std::tuple(-30, 60, 60), {100, 0, 0}, {100, 60, 120}}) {
        Common::StaticInfo::StaticInfoManager::Instance().GetTierLeagueInfo()->LeagueInfo = {start, period};
        Engine::Clock::Set(start + TimeSpan::FromMinutes(now));
        model.RefreshTierLeagueEndTime();
        EXPECT_EQ((model.TierLeagueEndTime - start).TotalMinutes(), end);
    }
    HeardEvents<Events::EventAttributeType::OnCompletTierLeague> heard;
    model.OnCheckTierLeagueEndTime();
    Engine::Clock::Set(model.TierLeagueEndTime);
    model.OnCheckTierLeagueEndTime();
    EXPECT_EQ(heard.Take().size(), 1u);
}

}
