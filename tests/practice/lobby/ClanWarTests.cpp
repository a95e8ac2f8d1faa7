#include "foundation/events/lobby/ClanWarEvents.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "practice/lobby/BattleDesk.h"
#include "practice/lobby/families/Families.h"
#include "protocol/battle/ArenaResult.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "tests/online/support/OnlineTest.h"
#include "tests/support/HeardEvents.h"

#include <gmock/gmock.h>

namespace {

using namespace Practice::Service;
using Common::Types::TeamType;
using Engine::TimeSpan;
using Step = Lobby::MyClanWarInfo::ClanWarStep;

class PracticeWarTest : public OnlineTest {
protected:
    static Lobby::MyClanWarInfo& War() { return Lobby::MyClanWarInfo::Instance(); }

    void ApplyAndWait(double hours) {
        LogIn(Profile::Veteran);
        Clans().War().JoinClanWar();
        AwaitAnswers();
        Pass(hours);
    }
    static void Pass(double hours) {
        Later(TimeSpan::FromHours(hours));
        Clans().War().RequestClanWarInfo();
        AwaitAnswers();
    }
    static void LevelUp(int id) {
        Clans().War().LevelUpMonster(id);
        AwaitAnswers();
    }
    Practice::Game::Pairing Fight(TeamType winner) {
        const std::string token = Service().Edit(Me().Pid, [](Ledger& books) {
            books.World.Searches[books.Me.Pid].IsWithWarDeck = true;
            return Matches::PairWithMadeUp(books.World, books.Me, Foundation::EloMatchType::ClanWar)
                .Detail.token;
        });
        Practice::BattleDesk desk(Service());
        auto pairing = desk.FindPairing(token).value();
        if (pairing.Players[0].IsMadeUp) // whatever was drawn, the player is Black here
            std::swap(pairing.Players[0], pairing.Players[1]);
        Common::Protocol::Battle::ArenaResult result;
        Common::Protocol::Battle::CompleteMission mission;
        desk.Settle(pairing, {.Winner = winner, .Stars = {1, 0}}, TeamType::Black, result, mission);
        desk.SetRunning(pairing, false);
        return pairing;
    }
};

TEST_F(PracticeWarTest, ASeasonRunsByTheClockAndPaysOnce) {
    ApplyAndWait(0);
    EXPECT_EQ(War().GetCurrentStep(), Step::ApplyComplete);
    Pass(48);
    EXPECT_EQ(War().GetCurrentStep(), Step::Preparation);
    const int firstPoints = War().PointInfo->PublicCDP;
    const auto won = Service().Edit(Me().Pid, [](Ledger& books) {
        return Matches::Settle(books, Common::Types::ArenaMatchType::ELO, true, 0, {});
    });
    EXPECT_EQ(won.ClanPoints, 20);
    EXPECT_EQ(Record().War.Record.PublicCDP, 20);
    Pass(96);
    EXPECT_EQ(War().GetCurrentStep(), Step::Combat);
    EXPECT_GT(War().PointInfo->PublicCDP, firstPoints);

    const auto openCube = [&] {
        return Service().Edit(Me().Pid, [](Ledger& books) { return ClanWar::EarnOwnPoints(books, 10); });
    };
    EXPECT_EQ(openCube(), 10);
    for (const TeamType winner : {TeamType::Black, TeamType::White, TeamType::Black, TeamType::Black})
        Fight(winner);
    EXPECT_EQ(Record().War.Record.CombatPoint, 7) << "the fourth does not count";
    Pass(23.9);
    EXPECT_EQ(War().GetCurrentStep(), Step::Counting);
    EXPECT_EQ(openCube(), 0) << "nothing can be bought any more";

    const size_t mails = Record().Mails.size();
    Pass(0.2);
    RestartBoth();
    LogIn();
    EXPECT_EQ(War().GetCurrentStep(), Step::Apply);
    EXPECT_EQ(War().LastRewardSeasonId, 2);
    EXPECT_EQ(War().ClanInfo->CurrentTier, 2);
    EXPECT_EQ(Record().Mails.size(), mails + 1);
}

TEST_F(PracticeWarTest, WhatAMemberHasWonStaysTheClansWhenTheyGo) {
    ApplyAndWait(48 + 96 + 12);
    HeardRecords<Events::EventAttributeType::OnClanWarPointRank, Events::OnClanWarPointRankParam> rankings;
    const auto standings = [&] {
        Pass(0);
        Later(TimeSpan::FromSeconds(2));
        Clans().War().ClanWarPointRank(false);
        AwaitAnswers();
        std::vector<int> numbers{War().PointInfo->PublicCDP, War().PointInfo->CombatPoint};
        for (const auto& clan : rankings.Last().Rank)
            numbers.insert(numbers.end(), {clan->PublicCDP, clan->CombatPoint});
        return numbers;
    };
    const auto before = standings();
    const int64_t pid = Me().MyClanInfo->Members.at(1)->OidAccount;
    Clans().Members().RequestClanKick(pid, "");
    AwaitAnswers();
    EXPECT_EQ(standings(), before);

    Service().Edit(Me().Pid, [&](Ledger& books) {
        ClanMembers::Admit(books, Practice::Service::Clans::Own(books), pid);
    });
    Clans().Clans().RequestMyClanInfo();
    EXPECT_EQ(standings(), before) << "who comes back takes no part";
}

TEST_F(PracticeWarTest, InEveryFourthSeasonTheClanFindsNoRivals) {
    constexpr double seasonHours = 168;
    LogIn(Profile::Veteran);
    Pass(2 * seasonHours);
    Clans().War().JoinClanWar();
    AwaitAnswers();
    Pass(48 + 96);
    EXPECT_TRUE(
        Service().Look([&](const World& world) { return world.ClanOf(Me().Pid)->War.Rivals.empty(); }));
    EXPECT_FALSE(Service().Edit(Me().Pid, [](Ledger& books) { return ClanWar::MayFight(books); }));
    HeardRecords<Events::EventAttributeType::OnClanWarPointRank, Events::OnClanWarPointRankParam> rankings;
    Clans().War().ClanWarPointRank(false);
    AwaitAnswers();
    EXPECT_THAT(rankings.Last().Rank, testing::IsEmpty());
    const size_t mails = Record().Mails.size();
    Pass(24.5);
    EXPECT_EQ(War().GetCurrentStep(), Step::Apply);
    EXPECT_EQ(Record().Mails.size(), mails) << "there is nothing to pay";
}

TEST_F(PracticeWarTest, TheWarDeckIsBoughtWithPointsAndFoughtWith) {
    StayApart(); // the client hears of no battle here
    ApplyAndWait(48);
    LevelUp(917);
    EXPECT_FALSE(Record().War.Cards.contains(917)) << "not unlocked yet";
    LevelUp(912);
    LevelUp(912);
    Clans().War().UpdateDeck(2, 912);
    AwaitAnswers();
    for (int tries = 0; tries < 12; ++tries)
        LevelUp(908);
    EXPECT_LT(Record().War.Cards.at(908).Level, 10);
    EXPECT_GE(War().GetCurrentRemainDeckPoint(), 0);
    EXPECT_EQ(War().MyInfo->ConsumeCDP, Record().War.Record.ConsumeCDP);

    Pass(96);
    const Practice::Game::Card first = Fight(TeamType::Black).Players[0].Monsters.at(0);
    EXPECT_EQ(std::pair(first.Id, first.Level), std::pair(912, 2));

    Clans().War().ResetAllMonster();
    AwaitAnswers();
    EXPECT_EQ(War().Deck->SlotData.at(2), 908);
    EXPECT_EQ(Record().War.Record.ConsumeCDP, 0);
}

}
