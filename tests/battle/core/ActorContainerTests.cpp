/*
 * Checks the container that creates, finds, moves and removes the actors of both sides, along with
 * the hit points and previews of single actors. BuildArena fills it from an ArenaBuilder, with
 * serial 1 for Black's summoner and 2 for White's. A serial is unique across both sides, while
 * lookups by team also demand the right side. Tests change the container, let frames pass where
 * movement or removal needs them, and compare events, positions and log lines.
 */
#include "battle/core/actors/ActorContainerHelper.h"
#include "battle/core/actors/IActorHeader.h"
#include "battle/core/actors/Minion.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "presentation/effects/EffectController.h"
#include "protocol/battle/SnappingResult.pb.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/battle/core/CoreTest.h"

using namespace Battle;
using namespace Engine;
using namespace testing;
using Common::Types::AttackType;

using ActorContainerTest = CoreTest;

TEST_F(ActorContainerTest, SummonersComeFirstAndBlackBeforeWhite) {
    HeardEvents<Event::OnInitActor> heard;
    std::vector<int> serials;
    // Set before BuildArena, since the actors are announced while they are being made.
    heard.Look = [&](auto* record) {
        serials.push_back(static_cast<Events::OnInitActorParam*>(record)->Info->Serial);
    };
    BuildArena(ArenaBuilder::Usual());
    EXPECT_THAT(serials, ElementsAre(1, 11, 12, 13, 14, 2, 21, 22, 23, 24));
    EXPECT_EQ(ActorOf(23).Owner().Name(), "White_911(23)");
    // Positions count from 0 within the side, so 23 is the third of White's monsters. White looks
    // towards negative z.
    EXPECT_EQ(ActorOf(23).PositionIndex(), 2);
    EXPECT_THAT(ActorOf(23).TowardDir(), IsAt(0, 0, -1));
    // A summoner's serial is valid but names no monster, so the lookup gives null.
    EXPECT_FALSE(Actors().GetMonster(WhiteSummoner));
    EXPECT_THAT(Actors().GetActors(TeamType::Gray), IsEmpty());
}

TEST_F(ActorContainerTest, EveryCardOfTheGameCanStandInTheArena) {
    BuildArena(ArenaBuilder());
    for (const auto& card : Tables().ActorInfos().GetList()) {
        // The same serial 7 is used for each card and would be refused while its last holder is
        // still there.
        Actors().RemoveAllActors();
        const auto actor = Actors().AddMonster(
            ArenaBuilder().Monster(7, TeamType::Black, card->Id, {0, 0}).Info.team_black().monsters(0));
        // Has to stop the test, because the next line goes through the pointer.
        ASSERT_TRUE(actor) << card->Id;
        EXPECT_TRUE(actor->CurrentModel()) << card->Id;
        Step();
    }
}

TEST_F(ActorContainerTest, WhoCannotBeMadeIsLeftOutWithoutATrace) {
    ArenaBuilder arena;
    // Five of the six entries fail, each for its own reason: a serial in use, an unknown card, a
    // second summoner, a place that is not a number, and a level without data. The last must stay
    // last, because rbegin picks it to receive level 999.
    arena.Monster(11, TeamType::Black, 908, {0, 0})
        .Monster(11, TeamType::Black, 910, {5, 0})
        .Monster(12, TeamType::Black, 4711, {0, 0}, 100)
        .Monster(13, TeamType::Black, 3, {0, 0})
        .Monster(14, TeamType::Black, 908, {NAN, 0})
        .Monster(15, TeamType::Black, 908, {0, 0})
        .Side(TeamType::Black)
        .mutable_monsters()
        ->rbegin()
        ->set_level(999);
    ExpectMissing("(908, 999)");
    BuildArena(arena);
    Step();
    // Two summoners and the first monster 11. Those left out must not leave an object behind in
    // the group.
    EXPECT_EQ(Find("ActorGroup")->ChildCount(), 3);
    EXPECT_THAT(Actors().GetActors(TeamType::Black), SizeIs(2));
    EXPECT_EQ(Actors().GetSummoner(TeamType::Black)->Serial(), BlackSummoner);
    for (const char* reason :
         {"Black_910(11) is left out: its serial is in use", "StaticInfo is null Id : 4711",
          "Black_3(13) is left out: its side has a summoner", "Black_908(14) is left out: it has no place",
          "Black_908(15) is left out: "})
        ExpectError(reason);
}

TEST_F(ActorContainerTest, OnlyAChangeOfShooterIsAnnounced) {
    BuildArena(ArenaBuilder::Usual());
    std::vector<std::pair<int, int>> changes;
    Actors().OnCurrentTurnActorChange.Add([&](Engine::Ref<Actor> previous, Engine::Ref<Actor> next) {
        changes.emplace_back(previous ? previous->Serial() : 0, next->Serial());
    });
    BeginTurn(11);
    // The same shooter again is no change and adds nothing to the list.
    BeginTurn(11);
    BeginTurn(21);
    // Nobody has serial 99, so 21 stays the current actor. Its side is active, but its own turn is
    // not.
    Actors().SetCurrentTurnActor(TeamType::White, 99, false);
    EXPECT_EQ(Actors().CurrentTurnActor()->Serial(), 21);
    EXPECT_FALSE(ActorOf(21).IsActiveTurn());
    EXPECT_TRUE(ActorOf(21).IsActiveTeam());
    // The current actor is gone, so the next change reports no previous one, written as 0.
    Actors().RemoveMonster(21);
    BeginTurn(12);
    EXPECT_THAT(changes, ElementsAre(Pair(0, 11), Pair(11, 21), Pair(0, 12)));
}

TEST_F(ActorContainerTest, AResetRemovesEveryoneAndMinionsLast) {
    const auto arena = ArenaBuilder().Monster(11, TeamType::Black, 908, {0, 0});
    BuildArena(arena);
    // Added after the monster, and its removal must also be announced after the monster's.
    Actors().AddMinion(50, 1, 1, TeamType::Black, 10, {5, 0, 5}, {0, 0, 1});
    const Engine::Ref<Actor> old = &ActorOf(11);
    // Appearing and gliding are still under way when the reset comes, and must not keep the old
    // actor alive or fail without it.
    old->Appear(0.1f);
    old->SyncPosition({9, 0, 9});
    HeardEvents<Event::OnMonsterRemoved, Event::OnMinionRemoved> heard;
    Actors().ResetAllActor(arena.Info.team_black(), arena.Info.team_white());
    Wait(0.5);
    EXPECT_THAT(heard.Take(), ElementsAre(Event::OnMonsterRemoved, Event::OnMinionRemoved));
    // The reference turns null by itself. The new monster 11 is another object under the same
    // serial.
    EXPECT_FALSE(old);
    EXPECT_EQ(Find("ActorGroup")->ChildCount(), 3);

    // Monster 11 exists, but on Black's side, so asking for it under White is an error.
    Actors().RemoveAlive(TeamType::White, 11);
    ExpectError("Alive not found, Team : White, Serial : 11");
}

TEST_F(ActorContainerTest, ActorsGlideToWhereTheServerHasThem) {
    BuildArena(ArenaBuilder::Usual());
    const auto minion = Actors().AddMinion(50, 1, 1, TeamType::White, 10, {5, 0, 5}, {0, 0, 1});
    Common::Protocol::Battle::SnappingResult snapping;
    // x becomes a tenth of the serial: 2.1 for 21 and 5 for 50. Monster 11 is listed under White
    // although it is Black's, so it has to stay where it is.
    for (const int serial : {21, 50, 11}) {
        auto& place = *snapping.add_team_white();
        place.set_monster_uid(serial);
        place.mutable_position()->set_x(static_cast<float>(serial) / 10);
    }
    // The glide begins here and is checked as unfinished at once. It must be over within 1.5
    // seconds.
    Actors().Snapping(snapping);
    EXPECT_FALSE(Actors().IsSyncPositionEnd());
    Wait(1.5);
    EXPECT_TRUE(Actors().IsSyncPositionEnd());
    EXPECT_THAT(ActorOf(21).Position(), IsAt(2.1f, 0, 0));
    // Only x was set in the message, so z arrives as 0 and the minion leaves its z of 5.
    EXPECT_THAT(minion->Position(), IsAt(5, 0, 0));
    EXPECT_THAT(ActorOf(11).Position(), IsAt(-11, 0, -13)) << "it is not of that side";
}

TEST_F(ActorContainerTest, AMinionDiesOnlyWhenTheServerSaysSo) {
    BuildArena(ArenaBuilder::Usual());
    const auto minion = Actors().AddMinion(50, 1, 1, TeamType::White, 10, {5, 0, 5}, {0, 0, 1});
    std::vector<int> told;
    // Both listeners overwrite the same list, so it shows the latest thing told: hit points before
    // and change, or the serial of the dead.
    minion->OnHpChanged.Add(
        [&](Engine::Ref<ActorBase>, int before, int delta, auto) { told = {before, delta}; });
    minion->OnDead.Add([&](Engine::Ref<ActorBase> dead) { told = {dead.Remains()->Serial()}; });
    // The 12.7 is cut to 12, which takes the minion from 10 to -2. Below zero it is still in the
    // arena.
    ActorOf(11).Hit(minion, 12.7f, AttackType::Normal);
    EXPECT_THAT(told, ElementsAre(10, -12));
    EXPECT_EQ(minion->Hp(), -2);
    // The zeros sent by the server are what kills it. Two frames later it can no longer be found.
    minion->Sync({9, 0, 9}, {0, 0, 1}, 0, 0);
    Step(2);
    EXPECT_THAT(told, ElementsAre(50));
    EXPECT_FALSE(Actors().GetActor(50));
}

TEST_F(ActorContainerTest, AllWhoShareTheHighestHitPointsArePicked) {
    BuildArena(ArenaBuilder()
                   .Monster(11, TeamType::Black, 908, {0, 0}, 50)
                   .Monster(12, TeamType::Black, 908, {5, 0}, 30)
                   .Monster(13, TeamType::Black, 908, {9, 0}, 50));
    // 11 and 13 share 50 and come back in the container's order, while 12 with 30 is left out.
    EXPECT_THAT(ActorContainerHelper::GetHighestHpActors(Actors().AllMonsters()),
                ElementsAre(Actors().GetMonster(11), Actors().GetMonster(13)));
}

TEST_F(ActorContainerTest, APreviewShowsOnTheHeaderAndMarksWhoWouldDie) {
    // Stands in for the header above a monster and notes what the preview tells it.
    struct Header : IActorHeader {
        void OnActivePreview(bool active) override { IsOn = active; }
        void OnSetPreviewHp(int delta) override { Delta = delta; }
        bool IsOn = false;
        int Delta = 0;
    };
    BuildArena(ArenaBuilder::Usual());
    Actor& monster = ActorOf(21);
    const auto header = SceneObject::Create("Header")->Add<Header>();
    monster.SetHeader(&header->Owner());
    Wait(5);
    const auto mark = monster.DeadPreviewEffect()->Parent();
    // One point short of death shows no mark. Damage equal to the hit points does, as the next
    // call checks.
    monster.OnSetPreviewHp(monster.Hp() - 1, true, true);
    EXPECT_FALSE(mark->IsShown());
    monster.OnSetPreviewHp(monster.Hp(), true, true);
    EXPECT_TRUE(mark->IsShown() && header->IsOn);
    EXPECT_EQ(header->Delta, monster.Hp());
    // Longer than a passing effect would last. The mark stays until the preview is switched off.
    Wait(5);
    EXPECT_TRUE(mark) << "it lasts while the player aims";
    monster.OnActivePreview(false);
    EXPECT_FALSE(mark->IsShown() || header->IsOn);
}

TEST_F(ActorContainerTest, BothPlayersSeeWhoseTurnItIsAndWhatAHitDoes) {
    // Each player sees the arena from their own side, so the scene is built twice and the side is
    // part of the picture's name.
    for (const TeamType player : {TeamType::Black, TeamType::White}) {
        const std::string side = player == TeamType::Black ? "Black" : "White";
        LoadMap(player);
        BuildArena(ArenaBuilder::Usual()
                       .Wall(7, {8, 0}, {4.5f, 1.5f}, "stage/wall:Stone")
                       .Wall(8, {-15, 0}, {1, 5}, "stage/wall:Stone")
                       .Wall(9, {14, -6}, {2, 2}, "stage/pillar:Stone"));
        Actors().AddMinion(50, 1, 1, TeamType::White, 10, {-10, 0, 2}, {0, 0, 1});
        Actors().ShowAppearEffects();
        Wait(3);
        BeginTurn(12);
        // 13 is left out, so the picture shows Black monsters with and without the shotable
        // effect.
        for (const int serial : {11, 12, 14})
            ActorOf(serial).SetShotable(true);
        Actors().SetEnableShotableEffectCurrentTeam(true, 0);
        ActorOf(22).SetShieldAmount(30);
        // Far more than any hit points here, so that the mark of death is in the picture.
        ActorOf(21).OnSetPreviewHp(9999, true, true);
        Wait(1);
        SavePicture("Actors-Turn-" + side);
        Shoot(ShotBuilder(12)
                  .Way(0, {-4.5f, -9}, {0, 1}, 60)
                  .Hit(14, 23, 60)
                  .Way(14, {-4.5f, 4.4f}, {0, -1}, 40)
                  .Stop(40, {-4.5f, -6}));
        // After the hit on frame 14 and before the stop on 40, so the shot is still moving in the
        // picture while its 60 damage has already been taken off.
        StepToFrame(18);
        SavePicture("Actors-Hit-" + side);
        EXPECT_EQ(ActorOf(23).Hp(), ActorOf(23).MaxHp() - 60);
    }
}
