#include "battle/arena/ArenaEntity.h"
#include "engine/device/WebRequest.h"
#include "engine/math/Random.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "practice/flinger/Flinger.h"
#include "tests/app/journeys/JourneyTest.h"
#include "ui/popups/OpenPopups.h"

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
        StepUntil([] { return Engine::Scenes::FindComponent<Battle::ArenaEntity>() && !IsShown("LoadingWnd"); });
        const auto arena = Engine::Scenes::FindComponent<Battle::ArenaEntity>();
        const auto playing = Engine::Routines::Start(Flinger::PlayStage(arena));
        for (int seconds = 0; !Flinger::WayOnFromStage(); ++seconds) {
            ASSERT_LT(seconds, 600) << "Stage " << Me().SelectedMissionId << " does not end";
            Wait(1);
        }
        Engine::Routines::Stop(playing);
        Tap("StoryMissionResult/Buttons/" + Flinger::WayOnFromStage()->Name());
        TapThroughCubesUntil([&] { return !arena; });
    }

    static void TapThroughCubesUntil(const std::function<bool()>& isOver) {
        StepUntil([&] {
            if (IsShown("CubeOpenPopup"))
                PressAt({360, 200});
            return isOver();
        });
    }

    // What a hand points at on the topmost screen; none while no hand is seen there.
    static Ref<SceneObject> PointedAt() {
        const auto& popups = UI2::OpenPopups::All();
        Ref<SceneObject> target;
        Engine::Scenes::VisitShown([&](SceneObject& hand) {
            if (hand.Name().ends_with("Hand") && Engine::FadeGroup::BlocksTouches(*hand.Parent()) &&
                (popups.empty() || hand.IsBelow(*popups.back())))
                target = hand.Parent();
            return !target;
        });
        return target;
    }

    // A player who presses nothing else, and closes what else comes up.
    void DoAsTheHandsSay(const std::string& pictures) {
        for (int turns = 0, presses = 0; !IsShown("NoticePopup") || !HasSeenTheBattleButton(); ++turns) {
            ASSERT_LT(turns, 120) << "The lessons do not go on";
            Wait(0.8);
            StepUntil([] { return !Engine::HasOpenWebRequests(); });
            if (const Ref<SceneObject> target = PointedAt()) {
                Snapshot(fmt::format("{}{:02}", pictures, ++presses));
                PressAt(PlaceOf(target->Path()));
            } else if (IsShown("CubeOpenPopup") || IsShown("MakeCubeMotion")) {
                PressAt({360, 200});
            } else if (!UI2::OpenPopups::All().empty() && UI2::OpenPopups::All().back()->Name() != "NoticePopup") {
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
