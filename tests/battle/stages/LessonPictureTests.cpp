/*
 * Lets the automatic player win four lesson stages in two languages while a picture is saved of
 * each different thing taught. WhatIsTaught reduces the screen to one string, and the test polls
 * it until the battle is over, saving a string once it has stayed the same long enough.
 */
#include "engine/routine/Routines.h"
#include "engine/ui/Text.h"
#include "tests/battle/live/MissionTest.h"

#include <fmt/format.h>

#include <set>

namespace {

using namespace Engine;

// Saves each thing that a lesson shows, as Lesson<stage><language>_<number>.png. A missing text fails it.
class LessonPictureTest : public MissionTest,
                          public testing::WithParamInterface<std::tuple<int, std::string>> {
protected:
    // Empty while nothing is being taught.
    std::string WhatIsTaught() const {
        std::string taught;
        // Titles are left out, so a lesson that shows nothing but its title counts as showing no
        // text.
        if (const Ref<SceneObject> overlay = Scenes::FindByPath("TutorialMessage"))
            for (const Ref<Text>& text : overlay->GetAllFromChildren<Text>(true))
                if (text->Owner().Parent()->Name() != "StageTitle")
                    taught += text->GetText();
        // Text goes first; the goal is named only when there is none and the player may shoot. The
        // step number keeps the goals of different steps apart.
        if (taught.empty() && Practice::Flinger::MayShoot(Arena()))
            return fmt::format("the goal of step {}", Steps().CurrentStepIndex());
        return taught.empty() && Steps().GetCondition("Tutorial4ShowShield") ? "the shield" : taught;
    }
};

TEST_P(LessonPictureTest, IsWonByANewcomerWhoFollowsHandsAndGuideLines) {
    constexpr int settleFrames = 38;
    const auto& [stage, language] = GetParam();
    if (language == "Korean")
        SpeakKorean();
    PlayMission(stage);
    const RoutineHandle playing = Routines::Start(Practice::Flinger::PlayStage(&Arena()));
    std::set<std::string> seen;
    std::string current;
    int frames = 0;
    WaitUntil(
        [&] {
            const std::string taught = WhatIsTaught();
            // The exchange stores the new string and yields the previous one, so any change sets
            // the count back to 0.
            frames = taught == std::exchange(current, taught) ? frames + 1 : 0;
            // Equality makes this fire once per unbroken stretch, and the set drops what was
            // already pictured. Its size is the number in the name: the third new thing becomes
            // _03.
            if (frames == settleFrames && !taught.empty() && seen.insert(taught).second)
                SavePicture(fmt::format("Lesson{}{}_{:02}", stage, language, seen.size()));
            return IsOver();
        },
        200);
    Routines::Stop(playing);
    EXPECT_FALSE(Log.Has("ManualShot Failed")) << "The hand points elsewhere than the line";
    EXPECT_FALSE(Log.Has("RequestReset, Index : 0")) << "It was lost on the way";
    WaitUntil([] { return IsShown("StoryMissionResult/Buttons"); });
    EXPECT_TRUE(IsShown("Panel/Clear"));
    Step();
    SavePicture(fmt::format("Lesson{}{}_Result", stage, language));
}

INSTANTIATE_TEST_SUITE_P(Lessons, LessonPictureTest,
                         testing::Combine(testing::Values(1, 2, 3, 4), testing::Values("English", "Korean")));

}
