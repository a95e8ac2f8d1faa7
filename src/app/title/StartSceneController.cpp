/*
 * Brings up the app-wide services and loads the title scene beside them in a routine, with its
 * activation held back until the load has reached 0.9.
 */
#include "app/title/StartSceneController.h"

#include "app/title/GlobalAudioListener.h"
#include "engine/reflect/Describe.h"
#include "services/FPSRateTuner.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "ui/scenes/AsyncSceneLoader.h"

DESCRIBE_COMPONENT(App::StartSceneController, (), (), ())

namespace App {
namespace {

Engine::Routine LoadTitle() {
    const auto load =
        Engine::Scenes::LoadAsync(AsyncSceneLoader::START_SCENE_NAME, Engine::SceneMode::Additive);
    if (!load)
        co_return;
    // Held until the loop below has ended. The loop yields once a frame, so the first scene goes
    // on running meanwhile.
    load->AllowActivation = false;
    while (load->Progress() < 0.9f) {
        Debug::LogFormat("{}", load->Progress());
        co_yield Engine::NextFrame();
    }
    load->AllowActivation = true;
}

}

void StartSceneController::InitApp() {
    Analytics::AnalyticsMgr::Init();
    GlobalAudioListener::Instance();
    // The load takes several frames, and the lines after this one do not wait for it.
    StartRoutine(LoadTitle());
    FPSRateTuner::Init();
    Analytics::CheckNetworkAlarm::Instance();
}

}
