#include "foundation/events/lobby/TutorialEvents.h"
#include "lobby/battletab/lessons/PvpWinBonusTutorial.h"
#include "lobby/battletab/single/SingleModePopup.h"
#include "lobby/battletab/spare/LessonWidgets.h"
#include "online/service/models/MissionModels.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/lobby/battletab/BattleTabTest.h"
#include "ui/Widgets.h"

using namespace UI2::Lobby::Battle;
using App::GameContextType;
using Common::Types::LobbyCompleteConditionType;

namespace {

using LessonTest = BattleTabTest;

// No shipped lesson is of this kind, so another one takes it on.
TEST_F(LessonTest, APlayerWhoLacksPiecesForACubeIsShownWhereToWinThem) {
    constexpr int mission = 1107;
    Given([](Ledger& books) { books.Me.Missions = {{1, true}, {2, true}, {3, true}, {4, true}}; });
    Events::OnActiveTutorialParam lesson;
    lesson.MissionInfo = std::make_shared<Common::StaticData::Mission::LobbyMissionInfo>();
    lesson.MissionInfo->Id = mission;
    lesson.MissionInfo->CompleteConditionInfo.Type = LobbyCompleteConditionType::PvpWinBonus;

    Me().SetCubePiece(0);
    Events::Send(Events::EventAttributeType::OnActiveTutorial, &lesson);
    EXPECT_TRUE(IsShown("SingleButton/LobbyTutorialHand"));
    SavePicture("WinBonus-button");
    Press("SingleButton");
    Wait(0.6);
    ASSERT_TRUE(SingleModePopup::Instance()->FocusElement());
    EXPECT_TRUE(SingleModePopup::Instance()->FocusElement()->Child("LobbyTutorialHand"));
    SavePicture("WinBonus-stage");
    PressBack();

    Me().SetCubePiece(100);
    Get<PvpWinBonusTutorial>("SingleButton")->OnShowFightButtonHand();
    AwaitAnswers();
    EXPECT_TRUE(Record().Missions.contains(mission));
    EXPECT_FALSE(IsShown("LobbyTutorialHand"));
}

TEST_F(LessonTest, TheStepsOfANaviAreTickedUpToTheOneThatItIsTold) {
    const auto navi = Build<TutorialNavi>(R"(<Object name="Navi" hidden="true">
        <TutorialNavi _steps="Steps/*" _checkIcon="Ticks/*"/>
        <Object name="Steps"><Object name="A" hidden="true"/><Object name="B" hidden="true"/></Object>
        <Object name="Ticks"><Object name="a"/><Object name="b"/></Object></Object>)");
    navi->OnShow(1);
    EXPECT_TRUE(IsShown("Steps/B") && IsShown("Ticks/a"));
    EXPECT_FALSE(IsShown("Steps/A") || IsShown("Ticks/b"));
    navi->OnShow(7);
    EXPECT_TRUE(IsShown("Ticks/b"));
    navi->OnHide();
    EXPECT_FALSE(IsShown("Navi"));
}

TEST_F(LessonTest, TheBonusTipMovesOnWithTheBonusesCollected) {
    const struct {
        int Collected;
        std::string Seen;
    } cases[] = {
        {0, "first"}, {1, "second"}, {2, "second"}, {3, UI2::Translate("UI.LobbyTutorial.Direction.Craft")}};
    for (const auto& [collected, seen] : cases) {
        Me().PeriodicMissions = {std::make_shared<Lobby::PeriodicMissionModel>()};
        Me().PeriodicMissions[0]->id = 1;
        Me().PeriodicMissions[0]->completeCount = collected;
        const auto tip = Build(R"(<Object><PvpWinBonusTutorialTip _step0="Step0" _step1="Step1"/>
            <Object name="Step0"><Text text="first"/></Object>
            <Object name="Step1"><Object name="Text"><Text text="second"/></Object></Object></Object>)");
        EXPECT_EQ(TextOf(IsShown("Step0") ? "Step0" : "Step1"), seen);
        Engine::SceneObject::Destroy(tip);
    }
}

TEST_F(LessonTest, TheGuidesButtonEntersItsMissionOnce) {
    Build(R"(<Object name="Guide" size="200"><Picture/><Button/><LobbyGuideLobbyTutorial/></Object>)");
    Press("Guide");
    EXPECT_EQ(Me().SelectedMissionId(), 7);
    EXPECT_EQ(Context(), GameContextType::MatchGame);
    EXPECT_FALSE(IsShown("Guide"));
}

}
