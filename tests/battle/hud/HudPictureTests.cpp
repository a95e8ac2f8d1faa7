/*
 * Takes pictures of the battle screen in its main states, in English and in Korean. Each test
 * brings the screen into a state through battle events and waits until the part in question is
 * visible before it saves. The waits matter as much as the events, since banners and numbers pass
 * by themselves and a leftover would get into the next picture. Little is asserted beyond that:
 * only the distances to the screen's edges and between panels.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/hud/messages/ActorExplain.h"
#include "battle/hud/panels/MissionStarsContainer.h"
#include "battle/input/guides/GuideLineRenderer.h"
#include "engine/device/SettingsStore.h"
#include "engine/ui/Screen.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/StageEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/EmotionInfo.h"
#include "tests/battle/hud/HudTest.h"
#include "tests/support/GameData.h"
#include "ui/popups/ReconnectMessageBox.h"

using namespace Engine;
using namespace Events;

namespace {

// Every part of the screen in one language. A missing text or a mistake in a template fails these too.
class HudPictures : public HudTest, public testing::WithParamInterface<DeviceLanguage> {
protected:
    // Loads the data in the language under test before a test body opens the screen, so that its
    // texts are in that language.
    HudPictures() { LoadGameData(GetParam()); }

    // Waits first, then saves. Battle720x1280 in Korean becomes HudBattle720x1280_ko, so the two
    // languages don't overwrite each other.
    static void Save(const std::string& name, double after = 0) {
        Wait(after);
        SavePicture("Hud" + name + (GetParam() == DeviceLanguage::Korean ? "_ko" : "_en"));
    }

    // The middle of a battle, with something in each corner.
    void Stage(TeamType me) {
        const TeamType enemy = me == Black ? White : Black;
        // Black's monsters count from 11 and White's from 21. With White as the player, mine is 20
        // and theirs is 30 - 20 = 10.
        const int mine = me == Black ? 10 : 20, theirs = 30 - mine;
        SetMana(enemy, 6);
        // The enemy's turn goes first, so the picture ends in the player's own. Both calls wait
        // for their banner to pass.
        StartTurn(enemy, 6);
        StartTurn(me, 9);
        Send(Event::OnSetShotable, OnSetShotableParam({{mine + 1, 2}}, {{theirs + 4, 1}}));
        Send(Event::OnSkillCoolTimeChange, OnSkillCoolTimeChangeParam(me, Shield3, 1));
        Send(Event::OnChangeTurnRemainTime, OnChangeTurnRemainTimeParam(24, 30, me));
        // The fourth of the player's monsters and the first of the enemy's fall. What follows goes
        // to the ones that are still standing.
        Send(Event::OnDead, OnDeadParam(mine + 4, me));
        Send(Event::OnDead, OnDeadParam(theirs + 1, enemy));
        Send(Event::OnSummonerFaintChanged, OnSummonerFaintChangedParam(enemy, 1));
        using Mark = OnShowSkillMarkingParam::SkillType;
        Send(Event::OnShowSkillMarking, OnShowSkillMarkingParam(mine + 2, Heal3, 2, Mark::Buff));
        Send(Event::OnShowSkillMarking, OnShowSkillMarkingParam(theirs + 2, 90006, 1, Mark::Debuff));
        SettingsStore::Shared().Set("IsShowSkillSelectMessage", true);
        Answer(Boom4, Toggle::Select, {Boom4});
        ChangeHp(theirs + 2, 140, -385);
        ChangeHp(mine + 1, 500, 0, 120);
        SetEnemySummonerHp(2310, 4000);
        Wait(0.9);
        // Kept for last, with the heal: a healed number floats away within 1.5 seconds, and only
        // 0.3 pass before the picture.
        Send(Event::OnComboActionActivate, OnComboActionActivateParam(mine + 3, "Spark Burst", 1));
        ChangeHp(mine + 2, 600, 120);
        Wait(0.3);
    }
};

// Runs each test below once for each language.
INSTANTIATE_TEST_SUITE_P(In, HudPictures, testing::Values(DeviceLanguage::English, DeviceLanguage::Korean));

TEST_P(HudPictures, Battle) {
    Enter();
    Stage(Black);
    Save("Battle720x1280");
}

TEST_P(HudPictures, BattleAsWhiteUnderANotch) {
    // The size and the safe area must be known before Enter loads the screen.
    Screen::SetSize({720, 1560});
    Screen::SetSafeArea({.Top = 70, .Bottom = 40});
    Enter(White);
    Stage(White);
    Save("Battle720x1560");
    // The plate reaches 62 above its middle. With 70 kept free at the top its edge may lie at 1490
    // at most, and the 69 leaves one unit for rounding. The 39 below does the same for the 40 at
    // the bottom.
    EXPECT_LT(PlaceOf("Enemy/Plate").y + 62, 1560 - 69);
    EXPECT_GT(PlaceOf("Mine/Plate").y - 100, 39);
}

TEST_P(HudPictures, BattleOnATablet) {
    Screen::SetSize({960, 1280});
    Enter();
    Stage(Black);
    Save("Battle960x1280");
}

TEST_P(HudPictures, Entry) {
    Match.EnemyUserInfo.ArenaPoint = 620;
    Match.DeckLevelGapDifficultType = Common::Types::DifficultType::Hard;
    Open();
    // The waits add up to 1, 5.8 and 7.9 seconds. With a tier the call to fight comes at about
    // 7.4, so the last picture catches it.
    Save("EntryTier", 1);
    Save("EntryVersus", 4.8);
    Save("EntryFight", 2.1);
}

TEST_P(HudPictures, Banners) {
    Enter();
    ChangeTurn(White);
    Save("BannerEnemyTurn", 0.5);
    // Lets the enemy's banner go, so that it isn't under the next one.
    Wait(1);
    ChangeTurn(Black);
    Send(Event::OnChangeTeamDamageRate, OnChangeTeamDamageRate(0.5f, 0));
    Save("BannerMyTurn", 0.5);
    Wait(2);
    // A refused skill answers with an empty choice.
    Answer(Boom4, Toggle::Not_Enough_Mana, {});
    Send(Event::OnChangeTurnRemainTime, OnChangeTurnRemainTimeParam(3, 30, Black));
    const auto& emotions = Common::StaticInfo::StaticInfoManager::Instance().EmotionInfos()[1]->States;
    Send(Event::OnEmotionSpeech, OnEmotionSpeechParam(White, emotions[4]));
    Send(Event::OnEmotionSpeech, OnEmotionSpeechParam(Black, emotions[0]));
    Send(Event::OnShowSpeechBubble, OnShowSpeechBubbleParam({}, 0, true, "Feel the thunder!", ""));
    const auto line = Battle::GuideLineRenderer::Shared();
    line->Active(true);
    line->SetPosition(std::vector<glm::vec3>{{-8, 0, -8}, {4, 0, 3}, {-3, 0, 9}}, 2, true);
    Save("BannerCountdown", 0.3); // whoever aims still sees where the shot goes
    // The line is shared and would stay in the pictures that follow.
    line->Active(false);
    Wait(3);
    Send(Event::OnRageMode, OnRageModeParam(Black, true));
    Send(Event::OnSkillActive, OnSkillActiveParam({Boom4, Heal3}, true));
    Answer(Boom4, Toggle::Select, {Boom4});
    Save("BannerRage", 0.7);
    Wait(3);
    // Three deaths and the blow to the summoner come before the event that says the damage is
    // done, so the banner can count them together.
    Send(Event::OnDead, OnDeadParam(21, White));
    Send(Event::OnDead, OnDeadParam(22, White));
    Send(Event::OnDead, OnDeadParam(23, White));
    OnChangeSummonerHpParam hit;
    hit.Team = White;
    hit.Max = 1000;
    // What is left after the blow: 1000 - 450 = 550.
    hit.Current = 550;
    hit.DeltaHp = -450;
    Send(Event::OnChangeEnemySummonerHp, &hit);
    Send(Event::OnHaveDoneAllDamage);
    Answer(Shield3, Toggle::Select, {Shield3});
    Save("BannerMultiKill", 0.3);
    Wait(2);
    Send(Event::OnDeadlySkillAction, OnDeadlySkillActionParam(Black));
    Save("BannerDeadlySkill", 0.5);
    Wait(2);
    Send(Event::OnTurnTimeOver, OnTurnTimeOverParam(10, Black));
    Press("Emotions/On");
    Save("BannerTimeOverAndEmotions", 0.3);
    Wait(1);
    PressAt({20, 640});
    OnSurrenderParam surrender;
    surrender.SurrenderTeam = White;
    Send(Event::OnEnemySurrender, &surrender);
    Save("BannerSurrender", 0.3);
    UI2::ReconnectMessageBox::OpponentTriggerOn(30);
    Save("Reconnect", 0.5);
}

TEST_P(HudPictures, Stage) {
    Me().PrepareBattle(MatchType::Mission, 5);
    // Open and not Enter, which would run 8.6 seconds on and miss the loading picture.
    Open();
    Save("StageLoading", 1);
    Wait(3);
    // Shown and filled by hand, with two stars and four turns as samples.
    const auto stars = Scenes::FindByPath("Main Canvas/Layout/MissionStarsContainer");
    stars->SetShown(true);
    stars->Get<Hud::MissionStarsContainer>()->SetStarCount(2);
    stars->Get<Hud::MissionStarsContainer>()->SetTurnCount(4);
    stars->Get<Hud::MissionStarsContainer>()->SetConditionText("Win within 6 turns");
    Send(Event::OnSetBoss, OnSetBossParam(White, 911, 0));
    Send(Event::OnShowShotDragUI, OnShowShotDragUIParam(ActorOf(12).Position(), {}, true));
    OnShowSkillTutorialParam pointer;
    pointer.IsShow = true;
    Send(Event::OnShowSkillTutorial, &pointer);
    Save("Stage", 0.6);
    // Compares lower edges: the stars reach 19 below their middle and the enemy's plate 62, and
    // the stars may not hang lower than the plate.
    EXPECT_GT(PlaceOf("MissionStarsContainer").y - 19, PlaceOf("Enemy/Plate").y - 62) << "Over the arena";
    // The same parameter goes out again to take the pointer away. It and the drag hint have to
    // leave before the cards come.
    pointer.IsShow = false;
    Send(Event::OnShowSkillTutorial, &pointer);
    Send(Event::OnHideShotDragUI);
    Send(Event::OnStartSelectSummonMonster,
         OnStartSelectSummonMonsterParam(3, {908, 920, 916}, {1, 6, 3}, {{-8, -2}, {0, 0}, {8, -2}}, {{0, 0}},
                                         {{1, 2}}));
    // Gives the cards a frame to appear before one of them is pressed.
    Step();
    Press("Cards/1");
    Save("StagePicker", 0.5);
    Load<Hud::ActorExplain>("ui2/common:ActorExplain")->Set(920);
    Save("StageExplain", 0.5);
}

TEST_P(HudPictures, Win) {
    Enter();
    const auto arena = Battle::ArenaEntity::CreateArena();
    arena->GapInfo = {9, 25, Common::Types::DifficultType::VeryHard};
    // Replaces the empty arena from Open, so that the controller can reach GapInfo.
    Hud::InGameController::Instance()->Init(&Battle, arena);
    SetEnemySummonerHp(0);
    ShowResult(true, [](auto& result) {
        result.Gold = 35;
        result.CubePieceCount = 3;
        result.PublicCDP = 4;
        result.DeckLevelGapRewardGold = 75;
    });
    // ShowResult has already waited 0.6 seconds, so this is 1.2 after the event, and the next
    // picture 4.2.
    Save("ResultWinOpening", 0.6);
    Save("ResultWin", 3);
}

TEST_P(HudPictures, Loss) {
    Enter();
    ShowResult(false, [](auto& result) { result.IsCubePieceFull = true; });
    Save("ResultLoss", 1);
}

TEST_P(HudPictures, ClanWar) {
    Me().PrepareBattle(MatchType::ClanWarMatch);
    Enter();
    SetEnemySummonerHp(300);
    ShowResult(true, [](auto& result) { result.Gold = 20; });
    Save("ResultClanWar", 4);
}

TEST_P(HudPictures, Replay) {
    // Must come before Enter, which chooses the screen by whether there is a replay.
    WatchReplay();
    Enter();
    StartTurn(Black, 7);
    // Not StartTurn, which would wait until the banner has gone. Here it belongs in the picture.
    ChangeTurn(White);
    SetMana(White, 6);
    Save("Replay", 0.6);
    // Time for White's banner to pass before the result covers the screen.
    Wait(2);
    ShowResult(false);
    Save("ReplayResult", 0.5);
}

}
