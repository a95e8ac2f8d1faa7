/*
 * Checks the show around a shot: the summoner's swing, the reactions to what happened in a turn,
 * and the camera's answer to a pull. The fixture links a SituationController to the actors and a
 * ShotAnimationController to that one. Tests feed them turn changes, damage and deaths, then look
 * for effects, events or log lines. Situations are judged from OnChangeTurn on, so that call comes
 * before the damage or deaths that are to count.
 */
#include "battle/arena/staging/InputCameraController.h"
#include "battle/arena/staging/ShotAnimationController.h"
#include "battle/arena/staging/SituationController.h"
#include "battle/core/world/Tables.h"
#include "staticdata/records/battle/SummonerDirectingInfo.h"
#include "tests/battle/support/BattleTest.h"
#include "tests/battle/support/PlayingEffect.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"

#include <fmt/format.h>

namespace {

using namespace Engine;
using namespace Battle;
using Common::Types::ChangeHpReason;
using Events::EventAttributeType;

class StagingTest : public BattleTest {
protected:
    // The order is fixed by what the Init calls take: the arena's actors first, then the
    // situations, then the swings that refer to them.
    StagingTest() {
        BuildArena(ArenaBuilder::Usual());
        situations = SceneObject::Create("Situations")->Add<SituationController>();
        situations->Init(Actors());
        swings = SceneObject::Create("Swings")->Add<ShotAnimationController>();
        swings->Init(situations);
    }
    // The share is of the maximum, not of what is left, and the product is cut to a whole number.
    void Lose(int serial, float share, ChangeHpReason reason = ChangeHpReason::NormalHit) {
        ActorOf(serial).ProcessDamage(static_cast<int>(share * float(ActorOf(serial).MaxHp())), reason);
    }
    // This one leads Black in a new round.
    void Lead(int summonerId) {
        ArenaBuilder arena = ArenaBuilder::Usual();
        arena.Side(TeamType::Black).mutable_summoner()->set_id(summonerId);
        // Replaces the actors on both sides, so references obtained earlier no longer hold and
        // everyone stands alive again.
        Actors().ResetAllActor(arena.Info.team_black(), arena.Info.team_white());
    }
    bool Shows(int serial, const std::string& effect) const {
        // Looks only below this actor, so the same effect on the other summoner does not count.
        return bool(ParentOfPlaying(effect, &ActorOf(serial).Owner()));
    }
    RoutineHandle Swing(int skillCount, int cost, bool waitForResult) {
        return swings->ShotAnimation(&ActorOf(ArenaBuilder::BlackSummoner), skillCount, cost, waitForResult);
    }

    Ref<SituationController> situations;
    Ref<ShotAnimationController> swings;
    // Members are built before the constructor's body runs, so this also hears what setting up the
    // arena logs.
    const CaughtLog log;
};

TEST_F(StagingTest, ThePlayersSwingHoldsForItsOwnResult) {
    Swing(0, 0, false);
    Wait(1);
    // This result arrives before the player's swing begins. If it were remembered, the new swing
    // would end without waiting for its own.
    swings->ShotInfoReceive(); // of the opponent's shot
    const RoutineHandle mine = Swing(0, 0, true);
    Wait(3);
    EXPECT_FALSE(mine->IsEnded());
    swings->ShotInfoReceive();
    Wait(0.3);
    EXPECT_TRUE(mine->IsEnded());
}

TEST_F(StagingTest, OnlySkillsWorthEnoughManaMakeAGrandShot) {
    HeardEvents<EventAttributeType::OnDeadlySkillAction> heard;
    // Both conditions are needed: a cost of 8 is too little and 9 is enough, but even 20 does
    // nothing without a skill. Take has to empty the list, or the cut-in of the second row would
    // be counted again in the third.
    for (const auto& [skillCount, cost, cutIns] : {std::tuple{2, 8, 0u}, {2, 9, 1u}, {0, 20, 0u}}) {
        Swing(skillCount, cost, false);
        Wait(2);
        EXPECT_EQ(heard.Take().size(), cutIns) << cost;
    }
}

TEST_F(StagingTest, EverySummonerCheersForTheOtherSidesFallenAndLouderForMore) {
    for (const auto& summoner : Tables().SummonerDirectingInfos().GetList())
        for (const auto& [kills, cheers, hurrahs] :
             {std::tuple{1, false, false}, {2, true, false}, {3, false, true}, {4, false, true}}) {
            SCOPED_TRACE(fmt::format("{} at summoner {}", kills, summoner->Id));
            Lead(summoner->Id);
            situations->OnChangeTurn(TeamType::Black, false);
            // In the first row this makes two deaths in one turn, which would bring a cheer if
            // both sides were counted.
            ActorOf(11).ProcessDead(); // one's own is no reason to cheer
            for (int i = 0; i < kills; ++i)
                ActorOf(21 + i).ProcessDead();
            situations->TurnEnd();
            EXPECT_EQ(Shows(ArenaBuilder::BlackSummoner, "CheerEffect"), cheers);
            EXPECT_EQ(Shows(ArenaBuilder::BlackSummoner, "HurrahEffect"), hurrahs);
        }
}

TEST_F(StagingTest, ASummonersLossIsMeasuredFromTheStartOfTheTurn) {
    // 0.15 is not enough and 0.25 is. After two turns the sum is 0.30, so a loss carried over from
    // turn to turn would already have failed the check at the start of the third pass.
    for (const float share : {0.15f, 0.15f, 0.25f}) {
        EXPECT_FALSE(log.Has("SummonerDamageSituation"));
        situations->OnChangeTurn(TeamType::Black, false);
        Lose(ArenaBuilder::WhiteSummoner, share);
        situations->CleanUp(TeamType::Black);
    }
    EXPECT_TRUE(log.Has("SummonerDamageSituation"));
}

TEST_F(StagingTest, EverySummonerIsAmusedWhenTheOtherSideHasSleptAndPlayGoesOn) {
    for (const auto& summoner : Tables().SummonerDirectingInfos().GetList()) {
        Lead(summoner->Id);
        situations->OnChangeTurn(TeamType::Black, true);
        situations->OnChangeTurn(TeamType::White, true);
        EXPECT_FALSE(Shows(ArenaBuilder::BlackSummoner, "ChuckleEffect"));
        // Nothing shows while the flag is true. The first change with false brings the chuckle, on
        // the summoner whose turn begins and not on the other.
        situations->OnChangeTurn(TeamType::Black, false);
        EXPECT_TRUE(Shows(ArenaBuilder::BlackSummoner, "ChuckleEffect")) << summoner->Id;
        EXPECT_FALSE(Shows(ArenaBuilder::WhiteSummoner, "ChuckleEffect"));
    }
}

TEST_F(StagingTest, TheLosersLastWordsTellHowTheEndCame) {
    const ArenaBuilder arena = ArenaBuilder::Usual();
    for (const bool isRetry : {false, true}) {
        // A new log for each pass, so that the words of the first battle cannot satisfy the check
        // after the retry.
        const CaughtLog words;
        if (isRetry)
            Actors().ResetAllActor(arena.Info.team_black(), arena.Info.team_white());
        // Lost before the turn begins. What finishes the summoner within the turn is damage from a
        // monster's death, and that decides the words.
        Lose(ArenaBuilder::WhiteSummoner, 0.8f);
        situations->OnChangeTurn(TeamType::Black, false);
        Lose(ArenaBuilder::WhiteSummoner, 1, ChangeHpReason::MonsterDied);
        situations->OnStageEnd(TeamType::Black);
        EXPECT_TRUE(words.Has(": MonsterDeadDamageDead")) << isRetry;
        // With White as the winner it is Black's summoner who speaks. It has lost nothing, so its
        // words differ.
        situations->OnStageEnd(TeamType::White);
        EXPECT_TRUE(words.Has(": NonRageModeDead"));
    }
}

TEST(InputCameraTest, OnlyAFarPullKeepsTheCameraUp) {
    // At 0.7 the ratio is half the finger's, 0.35, and at 0.9 it is the finger's own. Once up at
    // 0.9 it stays there when the finger goes back to 0.5, while from 0.35 it falls to 0.
    for (const auto [current, finger, next] : {std::array{0.f, 0.5f, 0.f},
                                               {0, 0.7f, 0.35f},
                                               {0, 0.9f, 0.9f},
                                               {0.9f, 0.5f, 0.9f},
                                               {0.35f, 0.5f, 0}})
        EXPECT_FLOAT_EQ(InputCameraController::NextZoomAndMoveRatio(current, finger), next);
}

}
