/*
 * Sets out every visual effect of the tables in a grid under one camera, runs 18 frames and saves
 * two pictures to look at. What it checks by itself is only that each effect had something to draw
 * in at least one frame.
 */
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "engine/world/WorldGraphic.h"
#include "presentation/effects/EffectManager.h"
#include "staticdata/tables/VAEffectInfo.h"
#include "tests/presentation/PresentationTest.h"

using namespace Engine;
using Common::StaticData::VAHeader;
using Common::StaticInfo::StaticInfoManager;

// Each on its own spot of a lawn, in the order of the tables, and drifting so that trails show.
TEST_F(PresentationTest, EveryEffectKeyShowsSomething) {
    constexpr int columns = 11;
    constexpr float spacing = 13;
    Screen::SetSize({1760, 1200});
    // Looks straight down at the middle of the grid: eleven columns at a spacing of 13 run from x
    // = 0 to 130, so their centre is 65. More rows in the tables may need a larger view.
    Build(R"(<Object position="65 100 -39" rotation="90 0 0">
        <Camera orthographic="true" orthographicSize="49" background="#80D07A"/></Object>)");
    std::vector<Ref<SceneObject>> spots;
    for (const auto& effect : StaticInfoManager::Instance().VisualEffectInfos().GetList()) {
        // Taken before the spot is added, so it starts at 0. Index 12 gives column 1 of row 1, at
        // (13, 0, -13).
        const int index = static_cast<int>(spots.size());
        spots.push_back(SceneObject::Create(effect->Id));
        spots.back()->Transform.SetWorldPosition(glm::vec3(index % columns, 0, -(index / columns)) * spacing);
        if (effect->Id.ends_with("Beam"))
            spots.back()->Transform.SetLocalScale({1, 1, 0.15f});
        Presentation::EffectManager::Instance()->Attach(spots.back(), VAHeader(effect->Id));
    }
    std::vector<Ref<SceneObject>> unseen = spots; // the shortest are over before the last frame
    for (int frame = 1; frame <= 18; ++frame) {
        for (const auto& spot : spots)
            if (spot->Name().ends_with("Trail") || spot->Name().ends_with("Missile"))
                spot->Transform.SetWorldPosition(spot->Transform.WorldPosition() + glm::vec3(0.1f, 0, 0.35f));
        Step();
        // Asked after every frame, and a spot once seen stays seen, so a short effect needs only
        // one frame to count.
        std::erase_if(unseen, [](const auto& spot) {
            return bool(spot->template GetFromChildren<WorldGraphic>(true));
        });
        if (frame == 5 || frame == 18)
            SavePicture("Effects-" + std::to_string(frame));
    }
    for (const auto& spot : unseen)
        ADD_FAILURE() << spot->Name() << " shows nothing";
}
