#include "engine/routine/Routines.h"
#include "engine/ui/Text.h"
#include "tests/battle/stage/MissionTest.h"

#include <fmt/format.h>

#include <set>

namespace {

using namespace Engine;

// Saves each thing that a lesson shows, as Lesson<stage><language>_<number>.png. A missing text fails it.
class LessonPictureTest : public MissionTest, public testing::WithParamInterface<std::tuple<int, std::string>> {
protected:
    // Empty while nothing is being taught.
    std::string WhatIsTaught() const {
        std::string taught;
        if (const Ref<SceneObject> overlay = Scenes::FindByPath("TutorialMessage"))
            for (const Ref<Text>& text : overlay->GetAllFromChildren<Text>(true))
                if (text->Owner().Parent()->Name() != "StageTitle")
                    taught += text->GetText();
        if (taught.empty() && Practice::Flinger::MayShoot(Arena()))
            return fmt::format("the goal of step {}", Steps().CurrentStepIndex());
        return taught;
    }
};

TEST_P(LessonPictureTest, ShowsEveryStep) {
    constexpr int settleFrames = 38;
    const auto& [stage, language] = GetParam();
    if (language == "Korean")
        SpeakKorean();
    PlayMission(stage);
    const RoutineHandle playing = Routines::Start(Practice::Flinger::PlayStage(&Arena()));
    std::set<std::string> seen;
    std::string current;
    int frames = 0;
    WaitUntil([&] {
        const std::string taught = WhatIsTaught();
        frames = taught == std::exchange(current, taught) ? frames + 1 : 0;
        if (frames == settleFrames && !taught.empty() && seen.insert(taught).second)
            SavePicture(fmt::format("Lesson{}{}_{:02}", stage, language, seen.size()));
        return IsOver();
    }, 200);
    Routines::Stop(playing);
    EXPECT_GE(seen.size(), 4u);
    WaitUntil([] { return IsShown("StoryMissionResult/Buttons"); });
    SavePicture(fmt::format("Lesson{}{}_Result", stage, language));
}

INSTANTIATE_TEST_SUITE_P(Lessons, LessonPictureTest, testing::Combine(testing::Values(1, 2, 3, 4), testing::Values("English", "Korean")));

}
