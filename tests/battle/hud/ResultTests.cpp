/*
 * Ends battles in different ways and checks the result screens and how they are left. ShowResult
 * takes an optional function that fills in the rewards; whatever else the screen depends on, such
 * as the match, the gold held or the opponent's hit points, is set before it. Game->Loaded lists
 * the contexts that were asked for, so while it is empty the player is still at the result.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/hud/screen/InGameModel.h"
#include "battle/hud/spare/ResultMotion.h"
#include "engine/device/SettingsStore.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Screen.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "online/player/BadgeRules.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/battle/hud/HudTest.h"

#include <set>

using namespace Engine;

namespace {

class Results : public HudTest {};

TEST_F(Results, StarsTurnIntoBonusGoldThenCubePiecesThenClanPoints) {
    Enter();
    const auto arena = Battle::ArenaEntity::CreateArena();
    arena->GapInfo = {4, 100, Common::Types::DifficultType::Hard};
    Hud::InGameController::Instance()->Init(&Battle, arena);
    SetEnemySummonerHp(300);
    ShowResult(true, [](auto& result) {
        result.Gold = 35;
        result.CubePieceCount = 2;
        result.PublicCDP = 4;
        result.DeckLevelGapRewardGold = 150;
    });
    std::set<int> bonus;
    // Every frame is looked at, because the order is what matters: the clan points may not show
    // before the cube pieces have counted up to their end, and must show in the very frame in
    // which they have.
    for (int frame = 0; frame < 200; ++frame, Step()) {
        bonus.insert(std::stoi(TextOf("Bonus/Amount")));
        EXPECT_EQ(IsShown("ClanPoints"), TextOf("CubePiece/Amount") == "×2");
    }
    // The gold climbs by 14 in two stretches. The first goes from 70 straight to 100, and the
    // second stops at 150 where a full step from 142 would give 156.
    EXPECT_EQ(bonus, (std::set{0, 14, 28, 42, 56, 70, 100, 114, 128, 142, 150}));
    EXPECT_EQ(TextOf("ClanPoints/Amount"), "4");

    Press("Buttons/OK");
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
    EXPECT_EQ(Me().CheckReconnect(), Lobby::MyInfo::ReconnectStateInfo::NoNeedReconnect);
}

TEST_F(Results, TheOpponentsHealthStaysOnItsPanelWhenTheScreenGrowsWider) {
    Enter();
    ShowResult(true);
    Wait(1);
    // Both objects move when the screen's width changes, so the distance between them is compared
    // and not their places.
    const auto onPanel = [] { return PlaceOf("Result2/SummonerGauge") - PlaceOf("Enemy/Plate"); };
    const glm::vec2 before = onPanel();
    Screen::SetSize({960, 1280});
    // The layout gets two frames to settle before it is measured again.
    Step(2);
    EXPECT_NEAR(onPanel().x, before.x, 0.1);
    EXPECT_NEAR(onPanel().y, before.y, 0.1);
    SavePicture("HudResultWider");
}

TEST_F(Results, GoldShowsWhenItWasWonOrALimitHasTakenIt) {
    Enter();
    const int most = Common::StaticInfo::StaticInfoManager::Instance().GameLogicInfo()->Limits->MaxGold;
    // The line shows for gold that was won, and also for a win that paid nothing because the
    // player already holds the maximum; only then does the note explain why. A loss with full
    // pockets shows neither, nor does a win that paid nothing while there was room.
    const struct {
        bool IsWin;
        int Won, Held;
        bool HasLine, HasNote;
    } cases[] = {{false, 0, most, false, false},
                 {true, 5, most, true, false},
                 {true, 0, 0, false, false},
                 {true, 0, most, true, true}};
    for (const auto& [isWin, won, held, hasLine, hasNote] : cases) {
        const auto numbers = std::make_shared<Lobby::NumericPlayerInfoModel>();
        numbers->Gold = held;
        Me().SetNumericPlayerInfo(numbers);
        ShowResult(isWin, [&](auto& result) { result.Gold = won; });
        EXPECT_EQ(TextOf("Ribbon"), isWin ? "VICTORY!" : "DEFEAT");
        EXPECT_EQ(IsShown("Panel/Gold"), hasLine);
        EXPECT_EQ(IsShown("Panel/Gold/Limit"), hasNote);
        // The old screen has to go, or the next case might find its texts instead of its own.
        SceneObject::Destroy(Find("Result2"));
    }
}

TEST_F(Results, AClanWarGivesAMedalForEachStarAndTheBackKeyLeaves) {
    Me().PrepareBattle(MatchType::ClanWarMatch);
    Enter();
    // With 300 of 1000 hit points left the opponent is below the limits of the first two stars,
    // which gives two medals and not the third.
    SetEnemySummonerHp(300);
    ShowResult(true);
    Wait(4);
    EXPECT_TRUE(IsShown("Medal2/Won"));
    EXPECT_FALSE(IsShown("Medal3/Won"));
    PressBack();
    EXPECT_EQ(Game->Loaded.size(), 1u);
}

TEST_F(Results, ALossInTheStorySendsToThePuzzlesOnceAndAWinLeavesTheHint) {
    Enter();
    Hud::InGameModel::Instance().ArenaMissionType = Common::Types::ArenaMissionType::Story;
    Me().PrepareBattle(Me().MatchType(), 5);
    SettingsStore& settings = SettingsStore::Shared();
    ShowResult(false);
    // Each check passes the opposite of what it expects as the default, so a setting that was
    // never stored cannot pass.
    EXPECT_TRUE(settings.Get(Lobby::BadgeRules::PuzzleTipKey, false));
    ShowResult(true);
    EXPECT_TRUE(settings.Get(Lobby::BadgeRules::PuzzleTipKey, false));
    settings.Set(Lobby::BadgeRules::PuzzleTipKey, false); // they have seen the hint
    // The second loss must not bring the hint back. That the player was already told has to be
    // remembered apart from this setting, which is false by now.
    ShowResult(false);
    EXPECT_FALSE(settings.Get(Lobby::BadgeRules::PuzzleTipKey, true));
}

TEST_F(Results, AWonStageShowsTheCardsThatItPays) {
    Me().PrepareBattle(MatchType::Mission, 6);
    Enter();
    Hud::InGameModel::Instance().ArenaMissionType = Common::Types::ArenaMissionType::Story;
    ShowResult(true, [](auto& result) {
        result.MissionId = 6;
        result.IsRewardable = true;
    });
    Wait(3);
    EXPECT_TRUE(TextsOf("StoryMissionResult").contains("×2")) << TextsOf("StoryMissionResult");
    SavePicture("StageWonCards");
}

TEST_F(Results, TheBackKeyLeavesAStageOnlyWhenItsRewardHasBeenSeen) {
    Me().PrepareBattle(MatchType::Mission, 101);
    Enter();
    Events::OnOpenCubeParam cube;
    cube.Grade = Common::Types::ConsumeGrade::Silver;
    cube.RewardList = {std::make_shared<Lobby::MonsterPellixModel>(920, 1, 1)};
    // The cube arrives before the result and its popup opens later.
    Events::Send(Event::OnOpenCube, &cube);
    ShowResult(true);
    PressBack();
    // The popup comes in its own time, so it is awaited for up to ten seconds. If it never comes,
    // the check after the next press fails.
    for (int second = 0; second < 10 && !IsShown("CubeOpenPopup"); ++second)
        Wait(1);
    PressBack();
    EXPECT_TRUE(IsShown("CubeOpenPopup"));
    EXPECT_TRUE(Game->Loaded.empty());
    for (int taps = 0; taps < 10 && IsShown("CubeOpenPopup"); ++taps, Wait(1))
        PressAt({360, 60});
    // The same key did nothing before the popup came and while it was open. It leaves now that the
    // reward has been seen.
    PressBack();
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
}

TEST_F(Results, AReplayCrownsItsWinner) {
    WatchReplay();
    Enter();
    ShowResult(true);
    EXPECT_TRUE(IsShown("ReplayResult/Red/Winner"));
    EXPECT_FALSE(IsShown("ReplayResult/Blue/Winner"));
    EXPECT_EQ(TextOf("Blue/Words/Clan"), "Slingers");
    EXPECT_FALSE(IsShown("Red/Words/Clan"));
}

TEST_F(Results, TheWinRewardsAreRevealedAfterTheLastElixirHasLanded) {
    const auto motion = Load<Hud::ResultMotion>("ui2/in_game:ResultMotion");
    std::vector<int> landed;
    motion->OnChangeElixirIndex.Add([&](int index) {
        landed.push_back(index);
        // Checked inside the callback, at the moment each elixir lands. A check after the wait
        // could not tell whether the rewards had appeared too early.
        EXPECT_EQ(Get<FadeGroup>("Win")->Alpha(), 0);
    });
    motion->OnShowRewards();
    Wait(2);
    EXPECT_EQ(landed, (std::vector{0, 1, 2}));
    EXPECT_EQ(Get<FadeGroup>("OK")->Alpha(), 1);
    Wait(0.5);
    EXPECT_EQ(Get<FadeGroup>("Quest")->Alpha(), 1);
    SavePicture("HudSpareResult");
}

}
