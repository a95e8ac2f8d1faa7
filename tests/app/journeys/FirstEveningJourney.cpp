#include "battle/arena/ArenaEntity.h"
#include "battle/mission/steps/StepController.h"
#include "engine/device/WebRequest.h"
#include "engine/math/Random.h"
#include "engine/routine/Routines.h"
#include "engine/ui/FadeGroup.h"
#include "practice/flinger/Flinger.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/app/journeys/JourneyTest.h"
#include "ui/popups/OpenPopups.h"
#include "ui/popups/PopupController.h"

using Common::Types::EndMissionType;
using Engine::Ref;
using Engine::SceneObject;
using testing::Contains;
using testing::Pair;
namespace Flinger = Practice::Flinger;

namespace {

constexpr int lastLessonOfTheEvening = 1105;

class FirstEveningJourney : public JourneyTest {
protected:
    FirstEveningJourney() { Engine::Random::Seed(1); }

    static void AcceptTheTerms() {
        Tap("Terms/Read");
        StepUntil([] { return IsShown("WebPopup") && TextsOn("WebPopup").contains("연습용 서비스"); });
        PressBack();
        Tap("Buttons/Accept");
    }

    // To its result's button, and on.
    static void PlayAStage() {
        StepUntil(
            [] { return Engine::Scenes::FindComponent<Battle::ArenaEntity>() && !IsShown("LoadingWnd"); });
        const auto arena = Engine::Scenes::FindComponent<Battle::ArenaEntity>();
        const auto playing = Engine::Routines::Start(Flinger::PlayStage(arena));
        for (int seconds = 0; !Flinger::WayOnFromStage(); ++seconds) {
            ASSERT_LT(seconds, 600) << "Stage " << Me().SelectedMissionId << " does not end";
            Wait(1);
        }
        Engine::Routines::Stop(playing);
        Wait(0.5);
        TapThroughCubes();
        Tap("StoryMissionResult/Buttons/" + Flinger::WayOnFromStage()->Name());
        StepUntil([&] { return !arena; });
    }

    static Ref<Battle::StepController> ScriptOf(int stage) {
        const auto script = Engine::Scenes::FindComponent<Battle::StepController>();
        return script && script->Info().Id == stage && !script->Conditions().empty() ? script : nullptr;
    }

    // As its script could, and leaves it by that button of the result.
    static void EndStage(int stage, EndMissionType end, const std::string& button) {
        StepUntil([&] { return ScriptOf(stage) && !IsShown("LoadingWnd"); });
        const auto script = ScriptOf(stage);
        script->Conditions().front()->OnEndMission(end);
        Tap("StoryMissionResult/Buttons/" + button);
        StepUntil([&] { return !script; });
    }

    static void TapThroughCubes() {
        const auto tapping = Engine::Routines::Start(Flinger::TapThroughCubes());
        StepUntil([&] { return tapping->IsEnded(); });
    }

    // None too while only the notice is open, which waits unseen for the battle tab.
    static Ref<SceneObject> TopPopup() {
        Ref<SceneObject> top;
        for (const Ref<SceneObject>& cover : UI2::OpenPopups::All())
            if (cover->Get<UI2::PopupController>() && cover->Name() != "NoticePopup")
                top = cover;
        return top;
    }

    // What a hand points at on the topmost screen; none while no hand is seen there.
    static Ref<SceneObject> PointedAt() {
        const Ref<SceneObject> popup = TopPopup();
        Ref<SceneObject> target;
        Engine::Scenes::VisitShown([&](SceneObject& hand) {
            if (hand.Name().ends_with("Hand") && Engine::FadeGroup::BlocksTouches(*hand.Parent()) &&
                (!popup || hand.IsBelow(*popup)))
                target = hand.Parent();
            return !target;
        });
        return target;
    }

    // A player who presses nothing else, and closes what else comes up.
    void DoAsTheHandsSay(const std::string& pictures) {
        for (int turns = 0, presses = 0; !IsShown("NoticePopup") || !HasSeenTheBattleButton(); ++turns) {
            ASSERT_LT(turns, 50) << "The lessons do not go on";
            Wait(0.8);
            StepUntil([] { return !Engine::HasOpenWebRequests(); });
            if (const Ref<SceneObject> target = PointedAt()) {
                Snapshot(fmt::format("{}{:02}", pictures, ++presses));
                PressAt(PlaceOf(target->Path()));
            } else if (IsShown("CubeOpenPopup")) {
                TapThroughCubes();
            } else if (TopPopup()) {
                PressBack();
            }
        }
    }
    static bool HasSeenTheBattleButton() {
        return Me().CompletedMissions.contains(lastLessonOfTheEvening) &&
               Engine::FadeGroup::BlocksTouches(*Find("PvPButton"));
    }

    void FinishTheLessons(const std::string& pictures) {
        ASSERT_NO_FATAL_FAILURE(DoAsTheHandsSay(pictures));
        Wait(3);
        Snapshot(pictures + "Notice");
        while (!UI2::OpenPopups::All().empty())
            PressBack();
        ExpectAgreementAcrossARestart();
        EXPECT_THAT(Record().Decks.front(), Contains(Pair(testing::_, 912)));
        EXPECT_EQ(Record().Cards.at(908).Level, 2);
        for (const char* gone : {"Hand", "LobbyTutorialHand", "DeckLock", "DeckTab/Lock", "ShopTab/Lock",
                                 "LockedBattle", "NoticePopup"})
            EXPECT_FALSE(IsShown(gone)) << gone;
        ExpectNoErrorsBut();
    }

    static void UseAKoreanPhone() { Engine::Device().Facts().Language = Engine::DeviceLanguage::Korean; }
};

TEST_F(FirstEveningJourney, FromTheTermsThroughFourStagesAndThreeLessonsToTheNotice) {
    UseAKoreanPhone();
    skipsTheStory = false;
    StartBoth();
    AcceptTheTerms();
    for (int tries = 0; !Me().IsAllCompleteStoryModeTutorial; ++tries) {
        ASSERT_LT(tries, 7);
        ASSERT_NO_FATAL_FAILURE(PlayAStage());
    }
    WaitForTheLobby();
    FinishTheLessons("Evening");
}

TEST_F(FirstEveningJourney, ALostStageBeginsAnewAndAWonOneLeadsToTheNext) {
    UseAKoreanPhone();
    skipsTheStory = false;
    StartBoth();
    AcceptTheTerms();
    EndStage(1, EndMissionType::Fail, "Retry");
    EndStage(1, EndMissionType::Clear, "Next");
    StepUntil([] { return ScriptOf(2) && !IsShown("LoadingWnd"); });
    ExpectNoErrorsBut();
}

TEST_F(FirstEveningJourney, WhoHasLeftTheStagesMaySkipThemAndLearnsTheSame) {
    StartBoth();
    WaitForTheLobby();
    lobby->Edit(Me().Pid, [](Practice::Service::Ledger& books) { books.Me.Country = "KR"; });
    Me().Playerinfo->Country = "KR";
    EXPECT_THAT(TextOf("NextStage/Title"), Says("MissionInfo.1.Title"));
    Snapshot("NextStage");
    Tap("Lessons/Continue");
    Tap("Words/Skip");
    Confirm();
    StepUntil([] { return Me().IsAllCompleteStoryModeTutorial; });
    EXPECT_FALSE(IsShown("NextStage"));
    FinishTheLessons("Skipped");
}

}
