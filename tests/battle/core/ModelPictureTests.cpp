/*
 * Loads the model of every listed actor and minion into one scene, gives the rows different looks
 * and saves a picture of them all. The only automatic check is that the upright part of each model
 * faces the same way, however the model itself is turned.
 */
#include "battle/core/looks/ModelMaterialController.h"
#include "engine/animation/Animator.h"
#include "presentation/camera/CameraDirector.h"
#include "presentation/camera/CameraManager.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MinionInfo.h"
#include "tests/presentation/PresentationTest.h"

using namespace Engine;
using Battle::ModelMaterialController;

// Every model, seen as White: sides in turn, and in each row another look.
TEST_F(PresentationTest, EveryModelStandsUprightInItsSidesColour) {
    LookAs(TeamType::White);
    LoadScene("packaged:InGame_summoner_1");
    Presentation::CameraManager::Instance()->SetTeamCamera(TeamType::White);
    Presentation::CameraManager::Instance()->Director()->ReturnImmediately();

    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    std::vector<std::string> paths;
    for (const auto& card : tables.ActorInfos().GetList())
        paths.push_back(card->Model->AttackModelPath);
    for (const auto& minion : tables.MinionInfos().GetList())
        paths.push_back(minion->ModelPrefabPath);

    std::vector<Engine::Ref<SceneObject>> models;
    for (const std::string& path : paths) {
        // Taken before the model joins the list, so it counts from 0. Four models make a row, at x
        // 12, 4, -4 and -12, and the rows are 6.8 apart.
        const int index = static_cast<int>(models.size());
        const auto model = models.emplace_back(Load(path));
        model->Transform.SetWorldPosition({12 - index % 4 * 8, 0, index / 4 * 6.8f - 19.5f});
        // Each model gets a different heading from its neighbour, for instance 150 degrees for
        // index 3, so the final check cannot pass merely because nothing was turned.
        model->Transform.SetLocalEuler({0, index * 50, 0});
        ModelMaterialController look(model, nullptr, index % 2 == 0 ? TeamType::White : TeamType::Black);
        if (index / 4 == 2)
            look.SetOutlineColor(Colour::White, 0.4f);
        if (index / 4 == 3)
            look.SetXray(index % 4 < 2);
        if (index / 4 == 4)
            model->Get<Animator>()->Play(index % 4 < 2 ? "Shot" : "Hit1");
    }
    Step(2);
    SavePicture("Models");
    for (const auto& model : models)
        EXPECT_THAT(model->Find("Heading/Upright")->Transform.Forward(), IsAt(0, 0, -1));
}
