/*
 * Plays short mission scripts in the small stage and checks what the kinds in them do to steps,
 * turns, field, summoning, screen, camera and time. A script is a row of step strings, numbered
 * from 0 in the order they are joined, ForEver included. As a rule a test plays it, waits with
 * AwaitMyShot until the player may act, then jumps to the step of interest with RequestReset or
 * Enter and looks at the result. Listeners and expected errors have to be in place before whatever
 * sets them off.
 */
#include "battle/core/controllers/MonsterLifeCycleController.h"
#include "battle/hud/panels/InGameInfoShowMotion.h"
#include "engine/scene/Time.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/world/Camera.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/StageEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "foundation/util/TransformExtention.h"
#include "online/player/MyInfo.h"
#include "online/service/models/DeckModels.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "tests/battle/stages/SmallStageTest.h"
#include "tests/support/HeardEvents.h"

#include <gmock/gmock.h>

namespace {

using namespace Engine;
using namespace Events;
using Event = EventAttributeType;
using Presentation::CameraManager;
using testing::ElementsAre;

class FlowTest : public SmallStageTest {
protected:
    static std::string ServerStep(const std::string& content) {
        return "<StepInfo>" + content + "</StepInfo>";
    }
    // The index has to equal the step at the moment it is looked at, so a step that is passed
    // between two looks is missed. For steps that clear at once, request the reset and await the
    // step behind them.
    void AwaitStep(int step) {
        WaitUntil([&] { return Steps().CurrentStepIndex() == step; }, 30);
    }
    void Enter(int step) {
        Steps().RequestReset(step);
        AwaitStep(step);
    }
    // The waiting step 0 keeps the stage still until a test jumps, so the caller's steps count
    // from 1. A failing ASSERT leaves this helper but not the calling test, which runs on.
    void PlayAgainstScript(const std::string& steps) {
        PlayStory(Step0(Field(400) + Waiting(), false) + steps + ForEver(), R"(AIId="TutorialAI")");
        ASSERT_TRUE(AwaitMyShot());
    }
    // The serial of the enemy that shoots in the turn after the player's.
    int EnemysAnswer() {
        FlingToward({1, 0, 0});
        // Listening starts after the fling, so the player's own shot is not taken for the answer.
        HeardRecords<Event::OnShot, OnShotParam> shots;
        WaitUntil([&] { return !shots.All.empty(); }, 30);
        return shots.Last().MonsterSerial;
    }
};

TEST_F(FlowTest, TheTurnEndIsHeldAndLetGoAsTheStepsSay) {
    // The kill clears step 0, step 1 holds the end of the turn for 6 s, step 2 passes the turn and
    // step 3 is ForEver. The looks after 5.8 s and 6.1 s fall on either side of the delay.
    PlayStory(Step0(Field() + Kind("PuzzleModeStart") + Kind("PuzzleModeEnd") +
                    Kind("KillNEnemies", {{"Count", "1"}})) +
              LocalStep(Kind("ProcessTurnEndWhenClear") + Kind("Delay", {{"Time", "6"}})) +
              LocalStep(Kind("ProcessChangeTurn")) + ForEver());
    FlingToward({0, 0, 1});
    AwaitStep(1);
    Wait(5.8);
    EXPECT_EQ(Arena().TurnCount(), 1);
    EXPECT_EQ(Steps().CurrentStepIndex(), 1);
    Wait(0.3);
    AwaitStep(3);
    // Exactly 2: the released turn end and ProcessChangeTurn must make one new turn between them,
    // not two.
    EXPECT_EQ(Arena().TurnCount(), 2);
}

TEST_F(FlowTest, AKindWithBadParametersIsLoggedAndPassedOver) {
    // Pairs a faulty kind with a piece of the error it must log. They share one step, so a single
    // one that held on instead of being passed over would keep step 2 from being reached.
    const std::pair<std::string, const char*> faults[] = {
        {Kind("Delay"), "Param not found, type : Time"},
        {Kind("Delay", {{"Time", "soon"}}), "soon"},
        {Kind("BeginTurnMonster", {{"Index", "5"}}), "no monster at index 5"},
        {Kind("PuzzleHintTurn"), "PuzzleHintTurn Condition is not usable!"},
        {Kind("SelectTargetSkill", {{"Index", "2"}}), "no skill at index 2"},
        {Kind("ManualShot", {{"Id", "913"}, {"Direction", "0,0,1"}}), "type : DelayTime"},
        {Kind("EnemyShot", {{"MonsterId", "920"}}), "Monster not found, Id : 920"},
        {Kind("ChangeAILogic", {{"Id", "Genius"}}), "ShotCommand Set Id not found, Genius"},
        {Kind("ScreenText", {{"Locale", "MissionInfo.101.Title"}}), "type : Time"},
        {Kind("HighlightTarget", {{"FilterId", "Nobody"}}), "Nobody"},
        {Kind("MotionAnimationByFrame", {{"Id", "Moonwalk"}}), "curve not found, Id : Moonwalk"},
    };
    std::string conditions;
    for (const auto& [condition, error] : faults) {
        conditions += condition;
        ExpectError(error);
    }
    PlayAgainstScript(LocalStep(conditions));
    Steps().RequestReset(1);
    AwaitStep(2);
    EXPECT_FALSE(IsShown("ScreenText"));
    FlingToward({1, 0, 0});
}

// The enemy

TEST_F(FlowTest, TheEnemyShootsAsItIsTold) {
    PlayAgainstScript(
        LocalStep(Kind("ProcessChangeTurn")) +
        LocalStep(Kind("EnemyShot", {{"MonsterId", "908"}, {"Direction", "-1,0,-1"}, {"DelayTime", "2"}})));
    Enter(1);
    EXPECT_EQ(EnemysAnswer(), ActorWith(Hedgehog)->Serial());
    EXPECT_EQ(Steps().CurrentStepIndex(), 3);
}

TEST_F(FlowTest, TheEnemyPlaysByItselfOrByAnotherLogic) {
    PlayAgainstScript(LocalStep(Kind("EnemyAutoPlay", {{"DelayTime", "0.3"}}) + Waiting()) +
                      LocalStep(Kind("ChangeAILogic", {{"Id", "ShotToLowHp"}})));
    Enter(1);
    // Which enemy shoots is left to its logic, so a serial other than 0 is enough.
    EXPECT_NE(EnemysAnswer(), 0);
    ASSERT_TRUE(AwaitMyShot());
    Steps().RequestReset(2);
    EXPECT_NE(EnemysAnswer(), 0);
}

// What the server does

TEST_F(FlowTest, TheServerSetsTheFieldAndTheClientKnowsTheRulesOfRevival) {
    const std::string wall = R"(<WallInfo Type="Block" ModelPath="stage/wall:Stone">
                                <Position X="0" Y="10"/><HalfExtents X="3" Y="1"/></WallInfo>)";
    PlayStory(Step0(Field() + wall + Waiting()) +
              ServerStep(Kind("RemoveWalls") +
                         Kind("ChangeEntityPositionIfExists",
                              {{"Team", "White"}, {"Id", "909"}, {"Position", "5,-4"}}) +
                         Kind("ReviveSystemEnable", {{"Team", "White"}, {"Enable", "false"}}) +
                         Kind("RevivalCustomSetting",
                              {{"Team", "Black"}, {"Enable", "true"}, {"Count", "2"}, {"Count", "1"}})) +
              ForEver());
    ASSERT_TRUE(AwaitMyShot());
    const size_t walls = Match().State().Walls.size();
    Steps().RequestReset(1);
    AwaitStep(2);
    Wait(2);
    EXPECT_EQ(Match().State().Walls.size(), walls - 1);
    // Two numbers in a Position are x and z, so "5,-4" is (5, 0, -4).
    EXPECT_LT(glm::distance(ActorWith(Frog)->Position(), {5, 0, -4}), 0.1f);
    EXPECT_FALSE(Arena().LifeCycle().Info(TeamType::White).Enable);
    const auto& ours = Arena().LifeCycle().Info(TeamType::Black);
    EXPECT_TRUE(ours.Enable && ours.CustomRevivalEnable);
    // A key may come twice, and then the order gives the meaning: the first Count of
    // RevivalCustomSetting becomes AliveMonsterMinCount, 2, and the second RevivingCountOnTheTurn,
    // 1.
    EXPECT_EQ(std::pair(ours.AliveMonsterMinCount, ours.RevivingCountOnTheTurn), std::pair(2, 1));
}

TEST_F(FlowTest, AScriptPassesTurnsAndOrdersThem) {
    const auto passing = LocalStep(Kind("ProcessChangeTurn"));
    PlayStory(Step0(Field() + Waiting(), false) +
              ServerStep(Kind("SetTurnSequentialInfo",
                              {{"Team", "Black"}, {"Repeat", "true"}, {"Force", "true"}, {"Index", "0"}}) +
                         Kind("ProcessChangeTurn")) +
              ServerStep(Kind("ClearTurnSequentialInfo") + Kind("ForceChangeTurn")) + passing + ForEver());
    ASSERT_TRUE(AwaitMyShot());
    std::vector<TeamType> turns;
    HeardEvents<Event::OnChangeTurn> changes;
    changes.Look = [&](auto* record) { turns.push_back(static_cast<OnChangeTurnParam*>(record)->Team); };
    HeardEvents<Event::OnChangeTurnToSetFirstTurn> quiet;
    Steps().RequestReset(1);
    AwaitStep(4);
    // Three steps change the turn but two changes are heard here. The first stays with Black
    // because of the forced sequence, the ForceChangeTurn is announced by
    // OnChangeTurnToSetFirstTurn instead, and the plain change in step 3 gives the turn to White.
    EXPECT_THAT(turns, ElementsAre(TeamType::Black, TeamType::White));
    EXPECT_EQ(quiet.Take().size(), 1u);
}

TEST_F(FlowTest, ThePlayerPlacesMonstersAndTheServerSummonsThem) {
    // The leading colons are needed because the fixture's member Lobby hides the namespace of that
    // name.
    auto& me = *::Lobby::MyInfo::Instance();
    me.DeckInfoModel->CurrentUsingDeck = 1;
    me.DeckInfoModel->DeckList = {std::make_shared<::Lobby::DeckInfo>(
        ::Lobby::DeckInfo{.DeckNo = 1, .SlotData = {{1, 1}, {2, 920}, {3, 910}, {4, 916}, {6, 90001}}})};
    me.MonsterList = {std::make_shared<::Lobby::MonsterPellixModel>(::Lobby::MonsterPellixModel{910, 4})};
    // The client builds its offer from MyInfo, while the summoning is done on the server's side
    // from this list, so both must know 910 at level 4.
    Lobby.Players[MyPid].Monsters = {{920}, {910, 4}, {916}};
    // The offer comes while PlayStory runs, so the listener has to exist before it.
    HeardRecords<Event::OnStartSelectSummonMonster, OnStartSelectSummonMonsterParam> offers;
    PlayStory(Step0(Kind("ShowSelectSummonMonster", {{"Count", "2"},
                                                     {"Position", "-9,-4"},
                                                     {"Position", "0,-4"},
                                                     {"Position", "9,-4"},
                                                     {"Index", "0"},
                                                     {"Index", "2"},
                                                     {"Index", "1"}})) +
              ServerStep(Kind("SummonMonsterByClientParam") + Kind("ProcessTurnEnd") + Waiting()));
    const auto& offer = offers.Last();
    // The 1 and the 90001 of the deck's slots are left out. Levels and FixedIndexes refer to
    // places in this list: entry 1 is 910 with level 4, and the pair (0, 2) ties 920 to the third
    // position, "9,-4".
    EXPECT_THAT(offer.MonsterIds, ElementsAre(920, 910, 916));
    EXPECT_EQ(offer.Levels.at(1), 4);
    EXPECT_THAT(offer.FixedIndexes, ElementsAre(std::pair(0, 2)));

    Wait(1);
    // Two monsters are to be placed and 920 is fixed already, so one choice remains: card 1 is
    // 910, and icon 0 is the position "-9,-4".
    PressAt(PlaceOf("Cards/1"));
    PressAt(PlaceOf("SelectSummonPositionIconBase/0"));
    ASSERT_TRUE(AwaitMyShot());
    EXPECT_EQ(ActorWith(920)->Position(), glm::vec3(9, 0, -4));
    EXPECT_EQ(ActorWith(910)->Position(), glm::vec3(-9, 0, -4));
    EXPECT_EQ(ActorWith(910)->Level(), 4);
}

TEST_F(FlowTest, AMonsterOfTheStagesOwnOfferHasTheLevelThatThePickerShows) {
    ::Lobby::MyInfo::Instance()->MonsterList = {
        std::make_shared<::Lobby::MonsterPellixModel>(::Lobby::MonsterPellixModel{910, 4})};
    Lobby.Players[MyPid].Collection = {{910, 4}};
    HeardRecords<Event::OnStartSelectSummonMonster, OnStartSelectSummonMonsterParam> offers;
    PlayStory(Step0(Kind("ShowSelectSummonMonster", {{"Count", "2"},
                                                     {"Position", "-9,-4"},
                                                     {"Position", "9,-4"},
                                                     {"MonsterId", "910"},
                                                     {"MonsterId", "920"}})) +
              ServerStep(Kind("SummonMonsterByClientParam") + Kind("ProcessTurnEnd") + Waiting()));
    // Answers in place of the picker, without pressing cards. The two index lists are read in
    // pairs: monster 0 goes to position 0 and monster 1 to position 1.
    OnEndSelectSummonMonsterParam choice;
    choice.Count = 2;
    choice.MonsterIdIndexes = choice.PositionIndexes = {0, 1};
    Send(Event::OnEndSelectSummonMonster, &choice);
    ASSERT_TRUE(AwaitMyShot());
    // 910 has the player's own level. For 920, which the player is not given here, no number is
    // named: the picker and the actor merely have to agree.
    EXPECT_THAT(offers.Last().Levels, ElementsAre(4, ActorWith(920)->Level()));
    EXPECT_EQ(ActorWith(910)->Level(), 4);
}

// The screen

// A switch of a script, and what the player sees without it and with it.
struct SwitchedDisplay {
    std::string Switch;
    std::function<std::string()> Look; // provokes the display first
    // Look runs once against Before and once against After, so it must undo or discount what it
    // provoked the first time.
    std::string Before, After;
};

TEST_F(FlowTest, EachSwitchChangesWhatIsSeen) {
    ExpectRefusals();
    const auto on = [&](int id, const char* name) {
        return Foundation::TransformExtention::FindRecursive(ActorWith(id)->Owner(), name);
    };
    const auto serialOf = [&](int id) { return ActorWith(id)->Serial(); };
    const auto yesIf = [](bool isSeen) { return std::string(isSeen ? "yes" : "no"); };
    const Params off{{"Enable", "false"}};
    const SwitchedDisplay displays[] = {
        {Kind("EnableDeadMonsterIcon", off),
         [&] {
             Send(Event::OnDead, OnDeadParam(serialOf(Frog), White));
             const int icons = Find("Enemy/Dead/Row")->ChildCount();
             // The revival clears the row again, so that the second look does not find the icon of
             // the first.
             Send(Event::OnRevive, OnReviveParam(serialOf(Frog)));
             return std::to_string(icons);
         },
         "1", "0"},
        {Kind("EnableDamageFont", off),
         [&] {
             // Older numbers may still be hanging there, so the difference counts and not the
             // total.
             const int before = on(Mushroom, "Numbers")->ChildCount();
             OnChangeActorHpParam heal;
             heal.Serial = serialOf(Mushroom);
             heal.Team = White;
             heal.Max = heal.Current = 20;
             heal.DeltaHp = 7;
             Send(Event::OnChangeActorHp, &heal);
             return std::to_string(on(Mushroom, "Numbers")->ChildCount() - before);
         },
         "1", "0"},
        {Kind("EnableSummonerSpeechBubble", off),
         [&] {
             Send(Event::OnShowSpeechBubble, OnShowSpeechBubbleParam({}, 0, true, "Take that!", ""));
             return yesIf(IsShown("SpeechBubble/Bubble"));
         },
         "yes", "no"},
        {Kind("EnableMonsterPickShotTurn", off),
         [&] {
             // The 2 turns of rest set here match the "Turns left: 2" that the pick failure
             // further down expects, so keep the two rows in step and in this order.
             Send(Event::OnSetShotable, OnSetShotableParam({{serialOf(Tortoise), 2}}, {}));
             return yesIf(on(Tortoise, "Rest")->IsShownInScene());
         },
         "yes", "no"},
        {Kind("EnableChangeTurnMessage", off),
         [&] {
             OnShowChangeTurnMessageParam banner;
             Send(Event::OnShowChangeTurnMessage, &banner);
             return yesIf(IsShown("MyTurn"));
         },
         "yes", "no"},
        {Kind("ChangeFailPickMonsterMessage", {{"Locale", "MissionInfo.101.Title"}}),
         [&] {
             using Common::Types::FailPickMonsterReason;
             Send(Event::OnFailPickMonster,
                  OnFailPickMonsterParam(serialOf(Tortoise), FailPickMonsterReason::AlreadyShoted));
             return TextOf("Messages/Error");
         },
         "This monster is resting. Turns left: 2", Common::LocaleType("MissionInfo.101.Title").GetValue()},
        {Kind("SetBoss", {{"Team", "White"}, {"Id", "933"}, {"Index", "0"}}),
         [&] { return yesIf(on(Mushroom, "Boss")->IsShownInScene()); }, "no", "yes"},
        {Kind("EnableUiPanel", {{"Name", "Mine"}, {"Enable", "false"}}),
         [&] {
             const auto fade = Find("Panels/Mine")->Get<FadeGroup>();
             // A panel without a FadeGroup has not been faded and counts as seen.
             return yesIf(!fade || fade->Alpha() > 0);
         },
         "yes", "no"},
        {Kind("BeginTurnMonster", {{"Index", "1"}}),
         [&] { return std::to_string(Arena().CurrentTurnActor()->Id()); }, "913", "920"},
    };
    std::string switches;
    for (const SwitchedDisplay& display : displays)
        switches += display.Switch;
    // Step 0 is the field, 1 the switches, 2 ForEver, and 3 and 4 turn the UI camera off and on.
    // The added 920 is the monster that BeginTurnMonster with Index 1 has to pick in place of 913.
    PlayStory(Step0(Field() + Summon("Black", 920, -8, -9) + Waiting()) + LocalStep(switches) + ForEver() +
                  LocalStep(Kind("EnableUICamera", off) + Waiting()) +
                  LocalStep(Kind("EnableUICamera", {{"Enable", "true"}}) + Waiting()),
              R"(AIId="DummyAI")");
    ASSERT_TRUE(AwaitMyShot());
    Wait(3); // the summoners get their bubbles late
    // This pass proves that the displays react at all; a "no" in the later one would otherwise
    // mean nothing.
    for (const SwitchedDisplay& display : displays)
        EXPECT_EQ(display.Look(), display.Before) << display.Switch;
    Wait(5); // what was provoked has gone
    Steps().RequestReset(1);
    Wait(0.5);
    ASSERT_EQ(Steps().CurrentStepIndex(), 2);
    for (const SwitchedDisplay& display : displays)
        EXPECT_EQ(display.Look(), display.After) << display.Switch;
    Film("GuidanceSwitches");

    Enter(3);
    EXPECT_EQ(CameraManager::Instance()->UiCamera()->LayerMask(), 0u);
    Enter(4);
    EXPECT_EQ(CameraManager::Instance()->UiCamera()->LayerMask(), Layers::Mask({"UI"}));
}

TEST_F(FlowTest, ATurnsBannerThatIsSwitchedOffCanBeForced) {
    PlayStory(Step0(Field() + Kind("EnableChangeTurnMessage", {{"Enable", "false"}}) + Waiting()) +
              LocalStep(Kind("ShowChangeTurnMessage") + Waiting()) +
              LocalStep(Kind("ShowChangeTurnMessage", {{"Additional", "Force"}}) + Waiting()));
    ASSERT_TRUE(AwaitMyShot());
    // The plain banner is checked first, since a forced one could still be on the screen after its
    // step.
    for (const int step : {1, 2}) {
        Enter(step);
        EXPECT_EQ(IsShown("MyTurn"), step == 2);
    }
}

TEST_F(FlowTest, AScriptBringsInThePanelOfALateSummoner) {
    // The first step is written out so that it has a summoner for Black and none for White.
    PlayStory("<StepInfo>" + Summon("Black", 1, 0, -19) + Field() + "</StepInfo>" +
              ServerStep(Kind("SummonDeckSummoner", {{"Team", "White"}}) + Waiting()) +
              LocalStep(Kind("InGameInfoShowMotion") + Waiting()));
    AwaitStep(1);
    const auto isPanelIn = [] {
        const auto& panels = *Scenes::FindComponent<Hud::InGameInfoShowMotion>();
        return panels.EnemyInfo()->Transform.AnchoredPosition().y == 0;
    };
    // The arrival of the summoner alone must not bring the panel in, even after five seconds; that
    // is left to the kind in step 2.
    Wait(5);
    EXPECT_FALSE(isPanelIn());
    Enter(2);
    Wait(0.5);
    EXPECT_TRUE(isPanelIn());
    ASSERT_TRUE(IsShown("Enemy/SummonerGauge"));
    EXPECT_EQ(Find("Enemy/SummonerGauge/Bars/Hp")->Get<Picture>()->FillAmount(), 1);
    Film("LateSummoner");
}

TEST_F(FlowTest, TheCameraReturnsAlsoWhenItsStepDoesNotWait) {
    // Delay and movement add up to 1 s, so the look after 0.8 s falls within the return and the
    // one after 1.2 s behind it.
    const Params slowly{{"DelayTime", "0.5"}, {"Time", "0.5"}};
    Params directly = slowly;
    directly.emplace_back("Additional", "DirectClearCondition");
    PlayStory(Step0(Field() + Waiting()) + LocalStep(Kind("ReturnCamera", slowly)) + ForEver() +
              LocalStep(Kind("ReturnCamera", directly)) + ForEver());
    ASSERT_TRUE(AwaitMyShot());
    const auto director = CameraManager::Instance()->Director();
    // Pairs a step with the index expected while the camera is still moving: step 1 waits for it,
    // whereas step 3 has DirectClearCondition and has already gone on to 4.
    for (const auto [step, stepMeanwhile] : {std::pair(1, 1), std::pair(3, 4)}) {
        director->SetPosition(director->ZoomInEndPosition() + glm::vec3(5, -20, 0));
        Steps().RequestReset(step);
        Wait(0.8);
        EXPECT_EQ(Steps().CurrentStepIndex(), stepMeanwhile);
        Wait(0.4);
        EXPECT_EQ(Steps().CurrentStepIndex(), step + 1);
        EXPECT_LT(glm::distance(director->Position(), director->ZoomInEndPosition()), 0.01f);
    }

    // Step 1 is left before its return is over, and the camera has to get home all the same.
    director->SetPosition(director->ZoomInEndPosition() + glm::vec3(5, -20, 0));
    Enter(1);
    Enter(2);
    Wait(1.2);
    EXPECT_LT(glm::distance(director->Position(), director->ZoomInEndPosition()), 0.01f) << "After a reset";
}

TEST_F(FlowTest, ASlowMotionWaitsForItsFrameOfTheShotAndNeverOutlastsItsStep) {
    const std::string slow = Kind("MotionAnimationByFrame", {{"Id", "SlowShot"}, {"StartFrame", "10"}});
    PlayStory(Step0(Field(400) + slow) + ForEver() +
              LocalStep(Kind("MotionAnimationByFrame", {{"Id", "SlowShot"}})));
    FlingToward({1, 0, 0.2f});
    // Read before frame 10 of the shot, while time still runs at its usual scale.
    const float usual = Time::Scale();
    WaitUntil([&] { return Time::Scale() < 0.5f; }, 5);
    EXPECT_GE(Frame(), 10);
    EXPECT_FALSE(IsCleared());
    AwaitStep(1);
    EXPECT_EQ(Time::Scale(), usual);

    Enter(2);
    // Without a StartFrame the slow motion needs no shot. Leaving step 2 in the middle of it must
    // bring the usual scale back within two frames.
    WaitUntil([&] { return Time::Scale() < 0.5f; }, 5);
    Enter(1);
    Step(2);
    EXPECT_EQ(Time::Scale(), usual);
}

}
