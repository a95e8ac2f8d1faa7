/*
 * Drives the death, revival and mana routines of battle actors frame by frame and checks what they
 * leave behind. The fixture builds an arena and its own two controllers, and Run updates both
 * alongside the world until a coroutine has ended. Kill and WhitesTurn fix the order of calls that
 * the tests rely on: hits, the death routine, then AfterSyncAlive, and in a turn the revival
 * before the picking of the dead.
 */
#include "battle/core/controllers/HpController.h"
#include "battle/core/controllers/MonsterAliveGainMpController.h"
#include "battle/core/controllers/MonsterLifeCycleController.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/MyInfo.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;
using namespace Engine;
using namespace testing;

class LifeCycleTest : public CoreTest {
protected:
    LifeCycleTest() {
        LoadMap();
        BuildArena(ArenaBuilder::Usual());
        Life = std::make_unique<MonsterLifeCycleController>(Actors(), Rules());
        Mana = std::make_unique<MonsterAliveGainMpController>(Actors());
    }

    // Gives the frames that it took.
    int Run(Routine routine) {
        // Both controllers belong to the fixture, so this loop has to update them before each
        // Step. The limit of 600 frames turns a routine that never ends into a failed expectation
        // instead of a hang. One that has already ended when it is started gives 0.
        const auto running = Foundation::CoroutineManager::StartCoroutine(std::move(routine));
        int frames = 0;
        for (; !running->IsEnded() && frames < 600; ++frames) {
            Life->Update(FrameSeconds);
            Mana->Update(FrameSeconds);
            Step();
        }
        EXPECT_TRUE(running->IsEnded());
        return frames;
    }
    // By a hit, as in a shot: its death is still to be run.
    void StrikeDown(int serial) { ActorOf(serial).GotHit(nullptr, 1e6f, Common::Types::AttackType::Normal); }
    // An empty list still runs the routine, which is how the tests process deaths that had another
    // cause than a hit.
    void Kill(std::initializer_list<int> serials) {
        for (const int serial : serials)
            StrikeDown(serial);
        Run(Life->ProcessDeadMonsterRoutine(TeamType::White));
        Life->AfterSyncAlive();
    }
    // Gives who is dead afterwards.
    std::vector<int> WhitesTurn(std::vector<int> stayDead = {}) {
        // Revival runs before the picking, so a turn brings back those that were picked in an
        // earlier one. A monster that has just fallen is therefore still dead after the first
        // call.
        Run(Life->RevivePellixedMonsters(TeamType::White, std::move(stayDead)));
        Life->PickPellixedMonsters(TeamType::White);
        std::vector<int> dead;
        for (const auto& monster : Actors().GetMonsters(TeamType::White))
            if (monster->IsDead())
                dead.push_back(monster->Serial());
        return dead;
    }

    std::unique_ptr<MonsterLifeCycleController> Life;
    std::unique_ptr<MonsterAliveGainMpController> Mana;
};

TEST_F(LifeCycleTest, TheFallenDieOneAfterAnotherAndEachCostsItsSummoner) {
    HeardEvents<Event::OnDead> deaths;
    std::vector<int> frames;
    deaths.Look = [&, start = Frame()](auto*) { frames.push_back(Frame() - start); };
    int cost = 0;
    for (const int serial : {21, 22, 23})
        cost += Rules().GetReduceSummonerHpWhenDead(ActorOf(serial), Lobby::MyInfo::Instance()->Elo());
    ASSERT_GT(cost, 0);

    Kill({23, 21, 22});
    // After 0.35 s and after 0.25 s more.
    EXPECT_THAT(frames, ElementsAre(0, AnyOf(21, 22), AnyOf(36, 37, 38)));
    EXPECT_EQ(ActorOf(WhiteSummoner).Hp(), ActorOf(WhiteSummoner).MaxHp() - cost);
    EXPECT_FALSE(ActorOf(21).CurrentModel()->IsShown());
    EXPECT_EQ(Actors().DeadActorCount(TeamType::White), 3);
}

TEST_F(LifeCycleTest, ADeathBySyncOrByABuffIsRunOnceAndCostsNothing) {
    HeardEvents<Event::OnDead> deaths;
    Actor& synced = ActorOf(21);
    // The third value is the hit points from the server: 0 here kills, and the 50 further down
    // brings the monster back to life.
    synced.Sync(synced.Position(), synced.TowardDir(), 0, 0);
    ActorOf(22).Suicide();
    Kill({});
    EXPECT_THAT(deaths.Take(), SizeIs(2));
    EXPECT_EQ(ActorOf(WhiteSummoner).Hp(), ActorOf(WhiteSummoner).MaxHp());

    synced.Sync(synced.Position(), synced.TowardDir(), 50, 0);
    EXPECT_TRUE(synced.CurrentModel()->IsShown());
    Kill({21});
    EXPECT_THAT(deaths.Take(), SizeIs(1)) << "one that the server brought back can die again";
}

TEST_F(LifeCycleTest, AMissileWhoseSummonerIsRemovedHoldsNobodyUp) {
    StrikeDown(21);
    // This death is processed by hand before the routine gets to it, and then the summoner goes as
    // well. The routine must still end within Run's limit, and a second ProcessDead is refused
    // with an error in the log.
    ActorOf(21).HpController()->ProcessDead();
    Actors().RemoveSummoner(WhiteSummoner);
    Run(Life->ProcessDeadMonsterRoutine(TeamType::White));

    ActorOf(21).HpController()->ProcessDead();
    ExpectError("Can't process dead, White908(21)");
}

TEST_F(LifeCycleTest, TheDeadAreCapturedAndComeBackWhenTheServerLetsThem) {
    Kill({22, 23});
    // Nobody has been picked before this first turn, so both stay dead. In the next one 22 rises
    // with full hit points, while stayDead holds 23 back.
    EXPECT_THAT(WhitesTurn(), ElementsAre(22, 23));
    EXPECT_THAT(WhitesTurn({23}), ElementsAre(23));
    EXPECT_EQ(ActorOf(22).Hp(), ActorOf(22).MaxHp());
    EXPECT_TRUE(ActorOf(22).CurrentModel()->IsShown());

    Life->ReviveSystemEnable(TeamType::White, false);
    EXPECT_THAT(WhitesTurn(), ElementsAre(23));
    Life->ReviveSystemEnable(TeamType::White, true);
    Actors().RemoveSummoner(WhiteSummoner);
    EXPECT_THAT(WhitesTurn(), IsEmpty());
}

TEST_F(LifeCycleTest, AStageMayLimitWhoComesBack) {
    Life->Info(TeamType::White) = {
        .CustomRevivalEnable = true, .AliveMonsterMinCount = 3, .RevivingCountOnTheTurn = 1};
    Kill({21, 22, 23});
    WhitesTurn();
    // One monster rises in a turn, first 21 and then 22. With only 23 down the minimum of three
    // living is met, so the last turn changes nothing.
    EXPECT_THAT(WhitesTurn(), ElementsAre(22, 23));
    EXPECT_THAT(WhitesTurn(), ElementsAre(23));
    EXPECT_THAT(WhitesTurn(), ElementsAre(23)) << "enough are alive";
}

TEST_F(LifeCycleTest, ASummonerThatFellTooEarlyOnScreenRisesAgainWithTheSync) {
    Actor& summoner = ActorOf(WhiteSummoner);
    summoner.Suicide();
    summoner.Sync(summoner.Position(), summoner.TowardDir(), 100, 0);
    EXPECT_EQ(summoner.Hp(), 100);
}

TEST_F(LifeCycleTest, AFaintedSummonerShowsOtherHitsAndOneThatHasLostIsLeftAlone) {
    Actor& summoner = ActorOf(WhiteSummoner);
    HeardEvents<Event::OnSummonerFaintChanged, Event::OnSummonerShieldEmerge> heard;
    const std::string whileProtected = summoner.OverrideDefenderHitEffect.Visual;
    summoner.SummonerFaintController()->SetFaintTurn(1);
    EXPECT_NE(summoner.OverrideDefenderHitEffect.Visual, whileProtected);
    Lobby::MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::Single, 3);
    BeginTurn(21);
    BeginTurn(11);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnSummonerFaintChanged, Event::OnSummonerShieldEmerge));

    // Once the stage has ended in defeat, the summoner keeps its state: a faint turn of 0 leaves
    // it at 1, and a sync with 100 hit points leaves it at 0.
    summoner.StageEnd(false);
    summoner.SummonerFaintController()->SetFaintTurn(0);
    summoner.Sync(summoner.Position(), summoner.TowardDir(), 100, 0);
    EXPECT_EQ(summoner.SummonerFaintTurn(), 1);
    EXPECT_EQ(summoner.Hp(), 0);
}

TEST_F(LifeCycleTest, ManaIsPostedWhenTheMissilesOfTheLivingHaveLanded) {
    HeardEvents<Event::OnGainMp> heard;
    // Without givers the routine ends on the spot, yet it still raises its event. An amount of 0
    // raises none, and with two givers the event takes more than 10 frames to come.
    EXPECT_EQ(Run(Mana->ProcessAliveGainMp(TeamType::Black, 2)), 0) << "nobody gives any";
    EXPECT_THAT(heard.Take(), SizeIs(1));

    Actors().AddMonsters(ArenaBuilder()
                             .Monster(15, TeamType::Black, 933, {0, 0})
                             .Monster(16, TeamType::Black, 933, {9, 9})
                             .Info.team_black());
    Run(Mana->ProcessAliveGainMp(TeamType::Black, 0));
    EXPECT_THAT(heard.Take(), IsEmpty());
    EXPECT_GT(Run(Mana->ProcessAliveGainMp(TeamType::Black, 2)), 10);
    EXPECT_THAT(heard.Take(), SizeIs(1));
}
