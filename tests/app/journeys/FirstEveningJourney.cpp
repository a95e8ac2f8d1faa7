/*
 * Leads a newcomer from the terms through the story stages and the lobby's lessons. One test has a
 * routine play the stages, one ends them through their scripts to see where Retry and Next lead,
 * and one skips them from the lobby. The first and the last share FinishTheLessons, so both ways
 * must leave the same cards, deck and unlocked screens behind. Each stage has to be gone before
 * the next is looked for, since both are found by the same component type.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/mission/steps/StepController.h"
#include "engine/routine/Routines.h"
#include "practice/flinger/Flinger.h"
#include "staticdata/records/mission/MissionInfo.h"
#include "tests/app/journeys/NewcomerJourney.h"
#include "ui/popups/OpenPopups.h"

using Common::Types::EndMissionType;
using Engine::Ref;
using testing::Contains;
using testing::Pair;
namespace Flinger = Practice::Flinger;

namespace {

class FirstEveningJourney : public NewcomerJourney {
protected:
    static void AcceptTheTerms() {
        StepUntil([] { return IsShown("Terms/Read") && !IsShown("LoadingWnd"); });
        Tap("Terms/Read");
        // The text is waited for as well as the window, since the popup can be up before its page
        // has loaded.
        StepUntil([] { return IsShown("WebPopup") && TextsOf("WebPopup").contains("연습용 서비스"); });
        PressBack();
        Tap("Buttons/Accept");
    }

    // To its result's button, and on.
    static void PlayAStage() {
        StepUntil(
            [] { return Engine::Scenes::FindComponent<Battle::ArenaEntity>() && !IsShown("LoadingWnd"); });
        const auto arena = Engine::Scenes::FindComponent<Battle::ArenaEntity>();
        // The routine plays while the loop lets time pass, until the result offers a way on or 600
        // waits are over. It is stopped before the result is tapped, so that it does not press
        // along.
        const auto playing = Engine::Routines::Start(Flinger::PlayStage(arena));
        for (int seconds = 0; !Flinger::WayOnFromStage(); ++seconds) {
            ASSERT_LT(seconds, 600) << "Stage " << Me().SelectedMissionId() << " does not end";
            Wait(1);
        }
        Engine::Routines::Stop(playing);
        Wait(0.5);
        TapThroughCubes();
        Tap("StoryMissionResult/Buttons/" + Flinger::WayOnFromStage()->Name());
        // The reference turns empty when the old arena is destroyed. Without this wait the next
        // call could find the finished stage again.
        StepUntil([&] { return !arena; });
    }

    // Null until the controller of just this stage is there with at least one condition, which
    // EndStage relies on when it takes the first.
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
        // After Retry the same stage number comes again, so only the end of the old controller
        // shows that a new one can be looked for.
        StepUntil([&] { return !script; });
    }

    // The argument begins the names of the pictures: "Evening" also gives "EveningNotice".
    void FinishTheLessons(const std::string& pictures) {
        ASSERT_NO_FATAL_FAILURE(DoAsTheHandsSay(pictures));
        Wait(3);
        Snapshot(pictures + "Notice");
        while (!UI2::OpenPopups::All().empty())
            PressBack();
        ExpectAgreementAcrossARestart();
        // What the lessons must have left in the record, whichever way the player came: card 912
        // in some slot of the first deck and card 908 at level 2.
        EXPECT_THAT(Record().Decks.front(), Contains(Pair(testing::_, 912)));
        EXPECT_EQ(Record().Cards.at(908).Level, 2);
        for (const char* gone : {"Hand", "LobbyTutorialHand", "Deck/Lock", "DeckTab/Lock", "ShopTab/Lock",
                                 "LockedBattle", "NoticePopup"})
            EXPECT_FALSE(IsShown(gone)) << gone;
        log.ExpectNoErrorsBut({});
    }

    static void UseAKoreanPhone() { Engine::Device().Facts().Language = Engine::DeviceLanguage::Korean; }
};

TEST_F(FirstEveningJourney, FromTheTermsThroughFourStagesAndThreeLessonsToTheNotice) {
    UseAKoreanPhone();
    skipsTheStory = false;
    StartBoth();
    AcceptTheTerms();
    for (int tries = 0; !Me().IsAllCompleteStoryModeTutorial; ++tries) {
        // Seven stages at most may be played, which leaves room for a few lost ones.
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
    log.ExpectNoErrorsBut({});
}

TEST_F(FirstEveningJourney, WhoHasLeftTheStagesMaySkipThemAndLearnsTheSame) {
    StartBoth();
    WaitForTheLobby();
    lobby->Edit(Me().Pid, [](Practice::Service::Ledger& books) { books.Me.Country = "KR"; });
    // The running client already holds its own copy of the player, so the country is changed there
    // as well as in the service's books.
    Me().Playerinfo->Country = "KR";
    EXPECT_THAT(TextOf("NextStage/Title"), Says("MissionInfo.1.Title"));
    Snapshot("NextStage");
    Tap("Lessons/NextStage");
    Tap("Words/Skip");
    Confirm();
    StepUntil([] { return Me().IsAllCompleteStoryModeTutorial; });
    EXPECT_FALSE(IsShown("NextStage"));
    FinishTheLessons("Skipped");
}

}
