/*
 * Tests a mission stage against a scripted server, with a fake mission in place of the real
 * script. The fake decides whether a turn may end, notes the step it is reset to, and keeps the
 * handler through which a test speaks as the script or as the computer player. StageTest opens the
 * session with this fake and begins the arena. The tests then feed in server messages and check
 * which requests went out, above all after a recovery, when unanswered requests are repeated.
 */
#include "battle/ai/IAIHandler.h"
#include "battle/arena/IMissionHandler.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "online/service/models/PlayerModels.h"
#include "protocol/battle/FinishTurn.pb.h"
#include "protocol/battle/MissionReward.pb.h"
#include "protocol/battle/Ping.pb.h"
#include "protocol/battle/RecordedArenaInfo.pb.h"
#include "protocol/battle/ResetSingleArena.pb.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "protocol/battle/ShotInfo.pb.h"
#include "tests/battle/live/ScriptedSessionTest.h"
#include "tests/protocol/MakeFromText.h"

namespace {

namespace Wire = Battle::Wire;
using Common::Protocol::MakeFromText;
using Lobby::MyInfo;

// The fields are open so that a test can steer and inspect the mission. Handler is null until the
// session calls AddHandler, so it may be used only after that.
struct Mission final : Battle::IMission {
    bool MayEndTurn = true;
    int Step = 0;
    Battle::IMissionHandler* Handler = nullptr;

    bool Active() const override { return true; }
    bool TurnLimitOn() const override { return false; }
    bool TurnEndAvailable() const override { return MayEndTurn; }
    void AddHandler(Battle::IMissionHandler* handler) override { Handler = handler; }
    void OnResetMission(int stepIndex) override { Step = stepIndex; }
};

class StageTest : public ScriptedSessionTest {
protected:
    StageTest() {
        MyInfo::Instance()->PrepareBattle(Common::Types::ArenaMatchType::Mission);
        Open([this](Battle::ArenaEntity&) {
            auto made = std::make_unique<Mission>();
            // The plain pointer is taken before the ownership goes to the caller. It serves the
            // tests just as long as the session keeps the mission.
            mission = made.get();
            return made;
        });
        Begin();
    }

    Mission* mission = nullptr;
};

TEST_F(StageTest, TheMissionMayHoldTheEndOfATurn) {
    Receive(Turn(TeamType::Black, 11));
    mission->MayEndTurn = false;
    Receive(ShotBuilder(11).Result);
    // Forty seconds pass without a box or an end of the turn, because the mission still refuses.
    // Once MayEndTurn is true, 0.2 seconds are enough for the one FinishTurn.
    Wait(40);
    EXPECT_TRUE(Arena().IsTurnProcessing());
    EXPECT_FALSE(IsShown("ReconnectMessageBox"));
    mission->MayEndTurn = true;
    Wait(0.2);
    EXPECT_EQ(Sent<Wire::FinishTurn>().size(), 1u);
}

TEST_F(StageTest, AResetIsAskedForUntilItComesAndThenRebuildsTheField) {
    Receive(Turn(TeamType::Black, 11));
    Wait(2);
    Arena().ChangeShotActor(11);
    mission->Handler->OnRequestReset(2, {"908", "1"});
    for (int recovery = 0; recovery < 3; ++recovery)
        Session->Resend.Recovery();
    const Wire::ResetSingleArena request = Sent<Wire::ResetSingleArena>().back();
    // One request and three recoveries make four messages, and the last carries serial 4. The
    // answer below has to name that serial.
    EXPECT_EQ(request.serial(), 4);
    EXPECT_EQ(request.client_param_size(), 2);

    Wire::ResetSingleArenaResult reset;
    reset.set_serial(4);
    reset.set_step_index(2);
    for (const int serial : {11, 21, 404})
        reset.add_removed_serials(serial);
    *reset.add_added_monsters() =
        ArenaBuilder().Monster(31, TeamType::Black, 908, {2, 2}).Info.team_black().monsters(0);
    auto& summoner = *reset.add_sync_infos();
    *summoner.mutable_base_sync_info() =
        ShotBuilder(0).Sync(ArenaBuilder::BlackSummoner, 50, {0, -19}).Result.monster_sync_infos(0);
    summoner.mutable_base_sync_info()->set_level(1);
    summoner.set_mana(13);
    summoner.set_faint_turn(1);
    // The next shooter is monster 31, which this same reset adds, so the additions must be in
    // place before the shooter is looked up.
    reset.set_shot_actor_serial(31);
    Receive(reset);

    EXPECT_EQ(mission->Step, 2);
    EXPECT_FALSE(Arena().Actors().GetActor(11));
    EXPECT_EQ(Arena().CurrentTurnActor()->Serial(), 31);
    EXPECT_EQ(ActorOf(ArenaBuilder::BlackSummoner).Hp(), 50);
    EXPECT_EQ(ActorOf(ArenaBuilder::BlackSummoner).SummonerFaintTurn(), 1);
    EXPECT_EQ(Arena().GetMp(), 13);
    // The reset has been answered, so a further recovery must leave the number of requests at
    // four.
    Session->Resend.Recovery();
    EXPECT_EQ(Sent<Wire::ResetSingleArena>().size(), 4u);
}

TEST_F(StageTest, TheComputersSkillsGoWithOneShotAlsoWhenItIsResent) {
    Receive(Turn(TeamType::White, 21));
    Wait(0.2);
    // The handler that the mission was given also takes the computer's input. The cast to a
    // reference throws if it does not, which fails the test at once.
    auto& computer = dynamic_cast<Battle::IAIHandler&>(*mission->Handler);
    Battle::InputReleaseData release{.Direction = {0, 0, -1}, .SpeedRate = 1};
    computer.OnUseSkill(90001, 0);
    computer.OnUseSkill(90002, 0);
    computer.OnChangeShotActor(22);
    computer.OnShotReleased(release, release);
    for (int recovery = 0; recovery < 3; ++recovery) // it does not pull again
        Session->Resend.Recovery();
    computer.OnShotReleased(release, release);

    std::vector<int> skillCounts;
    for (const Wire::ShotInfo& shot : Sent<Wire::ShotInfo>())
        skillCounts.push_back(shot.skill_ids_size());
    // The first release and its three repeats carry both skills. The second release is a new shot
    // and carries none, since the skills were spent on the first.
    EXPECT_EQ(skillCounts, (std::vector{2, 2, 2, 2, 0}));
    EXPECT_EQ(Sent<Wire::ShotInfo>()[0].monster_serial(), 22);
}

TEST_F(StageTest, ATurnThatTheScriptPassesIsPassedAgainAfterEachRecoveryUntilTheNextBegins) {
    const auto countPasses = [&] { return Sent<Wire::FinishTurn>().size(); };
    Receive(Turn(TeamType::Black, 11));
    Wait(2);
    mission->Handler->OnRequestSend(MakeFromText<Wire::FinishTurn>("turn_count: 1"));
    Receive(Wire::WaitForRecovery());
    // The script's own pass is the first and the repeat after the recovery is the second. When
    // White's turn has begun, another recovery adds nothing.
    EXPECT_EQ(countPasses(), 2u);
    Receive(Turn(TeamType::White, 21));
    Wait(2);
    Receive(Wire::WaitForRecovery());
    EXPECT_EQ(countPasses(), 2u);
}

// Its script may still have something to say.
TEST_F(StageTest, AStageWhoseServerBeginsNoTurnYetIsNotCalledLost) {
    ReconnectOnLoss();
    Receive(Turn(TeamType::Black, 11));
    Wait(2);
    Session->Pings.StartCheck();
    Receive(ShotBuilder(11).Result);
    WaitUntil([&] { return !Sent<Wire::FinishTurn>().empty(); });
    for (int inquiries = 0; inquiries < 2; ++inquiries) {
        EchoPingsUntilAnAnswerIsMissed();
        Receive(Sent<Wire::Ping>().back());
        EXPECT_FALSE(IsShown("MessageBox"));
        // The test restores the connection by hand, so that the second round starts from the same
        // state as the first.
        Client->Connected = true;
        Receive(Wire::WaitForRecovery());
    }
}

TEST_F(StageTest, TheRewardRaisesOwnedCardsAndBringsNewOnes) {
    MyInfo& me = *MyInfo::Instance();
    me.SetNumericPlayerInfo(std::make_shared<Lobby::NumericPlayerInfoModel>());
    me.MonsterList = {std::make_shared<Lobby::MonsterPellixModel>(908, 3, 10)};
    Wire::CompleteMission completed;
    completed.set_mission_id(1);
    auto& cube = *completed.mutable_reward()->mutable_cube();
    cube.set_cube_gold(40);
    for (const int id : {908, 910}) {
        auto& card = *cube.add_reward_list();
        card.set_id(id);
        card.set_count(2);
    }
    Receive(completed);

    EXPECT_TRUE(me.CompletedMissions.at(1));
    EXPECT_EQ(me.NumericPlayerInfo()->Gold, 40);
    // The owned card 908 goes from 10 pieces to 10 + 2 = 12 and keeps level 3. Card 910 was not
    // owned, so it is appended with level 1 and a count of 2.
    EXPECT_EQ(std::pair(me.MonsterList.at(0)->Level, me.MonsterList.at(0)->Count), std::pair(3, 12));
    EXPECT_EQ(std::pair(me.MonsterList.at(1)->Level, me.MonsterList.at(1)->Count), std::pair(1, 2));
}

}
