#include "app/idle/PauseWhenNoInput.h"

#include "app/idle/UIFrameNotification.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Input.h"
#include "foundation/core/Debug.h"
#include "services/FPSRateTuner.h"
#include "services/Replaying.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/popups/BackButtonController.h"

DESCRIBE_COMPONENT(App::PauseWhenNoInput, (), (), ())

namespace App {
namespace {

// None before the game data are loaded.
auto Settings() {
    return Common::StaticInfo::StaticInfoManager::Instance().DirectingInfo();
}

bool IsSavingAllowed() {
    return Settings() == nullptr || Settings()->ActivePauseWhenNoInput;
}

}

void PauseWhenNoInput::Created() {
    if (_instance)
        Engine::SceneObject::Destroy(&_instance->Owner());
    _instance = this;
    Owner().SurviveSceneLoads();
    Engine::Scenes::ActiveChanged.Add({this, &PauseWhenNoInput::Wake});
}

void PauseWhenNoInput::Destroyed() {
    Engine::Scenes::ActiveChanged.Remove({this, &PauseWhenNoInput::Wake});
    // The next one would not know that there is something to end.
    if (_isPause)
        FPSRateTuner::ToResume();
    UIFrameNotification::DestroyInstance();
}

void PauseWhenNoInput::FrameStep() {
    if (!IsSavingAllowed())
        return;
    if (Engine::Input::PointerWentDown())
        Wake();
    else if (!_isPause && _checker == nullptr && IGameManager::Instance() && !IsReplaying())
        StartCheck();
}

void PauseWhenNoInput::StartCheck() {
    if (Settings() != nullptr)
        _checker = StartRoutine(Check(Settings()->PauseWhenNoInputCheckSeconds));
}

Engine::Routine PauseWhenNoInput::Check(int idleSeconds) {
    co_yield Engine::RealSeconds{float(idleSeconds)};
    const auto game = IGameManager::Instance();
    if (IsReplaying() || !IsSavingAllowed() || (game && game->IsLoading()))
        co_return;
    Debug::Log("[PauseWhenNoInput] Active");
    FPSRateTuner::ToPause();
    _isPause = true;
    ShowPanel(true);
}

void PauseWhenNoInput::Resume(bool restartCheck) {
    Engine::Routines::Stop(std::exchange(_checker, nullptr));
    if (restartCheck)
        StartCheck();
    if (!std::exchange(_isPause, false))
        return;
    ShowPanel(false);
    FPSRateTuner::ToResume();
    Debug::Log("[PauseWhenNoInput] Deactive");
}

void PauseWhenNoInput::ShowPanel(bool shown) {
    UIFrameNotification::Instance();
    popupActive(shown);

    // Else the key would close or open something under the panel, where nobody sees it.
    const auto backKey = UI2::BackButtonController::Current();
    if (backKey && shown)
        backKey->OnAddCover({this, &PauseWhenNoInput::Wake});
    else if (backKey)
        backKey->OnRemoveBack({this, &PauseWhenNoInput::Wake});
}

}
