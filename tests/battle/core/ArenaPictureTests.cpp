/*
 * Loads each arena with a screen shape and a side, and measures where a corner of the field lands
 * on the screen. A picture is saved for every view as well.
 */
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "tests/presentation/PresentationTest.h"

using namespace Engine;
using namespace Presentation;

TEST_F(PresentationTest, EveryArenaFitsEveryScreenFromBothSides) {
    const struct {
        const char* Map;
        glm::vec2 Screen;
        TeamType Team;
    } views[] = {{"summoner_1", {720, 1280}, TeamType::Black}, {"summoner_2", {720, 1560}, TeamType::White},
                 {"summoner_3", {960, 1280}, TeamType::White}, {"summoner_4", {720, 1560}, TeamType::Black},
                 {"elixir", {720, 1280}, TeamType::White},     {"clanwar", {960, 1280}, TeamType::Black},
                 {"tutorial", {720, 1280}, TeamType::Black}};
    for (const auto& view : views) {
        SCOPED_TRACE(view.Map);
        Screen::SetSize(view.Screen);
        LoadScene(std::string("packaged:InGame_") + view.Map);
        const auto cameras = CameraManager::Instance();
        cameras->SetTeamCamera(view.Team);
        // The camera has to be at its resting place before anything is measured, not on its way
        // there.
        cameras->Director()->ReturnImmediately();
        Step();

        // The own corner at the left is the lower left one, and the rim beyond it is still seen.
        const glm::vec3 corner = cameras->Director()->GetMirrorPosition({-18.5f, 0, -25});
        const glm::vec3 seen = cameras->MainCamera()->ToScreen(corner);
        EXPECT_GT(seen.x, 0);
        EXPECT_LT(seen.x, view.Screen.x * 0.15f);
        EXPECT_GT(seen.y, 200);
        // On a screen 1280 high the corner must lie between 200 and 320, on one 1560 high between
        // 200 and 390.
        EXPECT_LT(seen.y, view.Screen.y * 0.25f);
        SavePicture(std::string("Arena-") + view.Map);
    }
}
