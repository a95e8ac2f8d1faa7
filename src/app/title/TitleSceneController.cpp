/*
 * Takes a title from its start to the content update. Started runs Connect, which subscribes to
 * the server selector, asks for the state and waits; ServerMaintenanceChecked turns each answer
 * into bCanUpdate and the state of the panel. During maintenance the routine goes on waiting, and
 * a return to the app asks again through Paused, until an answer lets it continue.
 */
#include "app/title/TitleSceneController.h"

#include "app/title/ContentUpdater.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "foundation/core/Debug.h"
#include "online/servers/ServerSelector.h"
#include "services/FPSRateTuner.h"
#include "services/analytics/AnalyticsMgr.h"

DESCRIBE_COMPONENT(App::TitleSceneController, (App::AbstractTitleController), (_connecting), ())

namespace App {

void TitleSceneController::Created() {
    Debug::LogCheck("eTitleSceneController");
    AbstractTitleController::Created();
}

void TitleSceneController::Started() {
    AbstractTitleController::Started();
    StartRoutine(Connect());
    FPSRateTuner::ToHigh();
}

Engine::Routine TitleSceneController::Connect() {
    auto& listeners = ServerSelector::Instance()->ServerMaintenanceChecked;
    // The selector is shared, so handlers of earlier titles are dropped first. The new one is
    // added before FirstConnect asks, or an immediate answer would be missed.
    listeners.Clear();
    listeners.Add({this, &TitleSceneController::ServerMaintenanceChecked});
    co_yield Engine::NextFrame();
    FirstConnect();
    co_yield Engine::NextFrame();
    // An answer other than Stop ends the wait; while none has come, bCanUpdate keeps its initial
    // false and the routine stays here.
    co_yield Engine::While{[this] { return !bCanUpdate; }};
    if (const Engine::Ref<ContentUpdater> updater = ContentUpdater::Instance())
        updater->CheckAndUpdate();
}

void TitleSceneController::FirstConnect() {
    Analytics::AnalyticsMgr::LogCheckStep("FirstConnect");
    Debug::Log("co Server select start ");
    ServerSelector::Instance()->CheckMaintenance();
    Debug::Log("co Server select end ");
}

void TitleSceneController::ServerMaintenanceChecked(CheckInfo::CheckStateInfo state) {
    if (_connecting)
        _connecting->SetShown(false);
    bCanUpdate = state != CheckInfo::CheckStateInfo::Stop;
    UnderConstructionUI->SetShown(!bCanUpdate);
}

// Whoever waits for the end of the maintenance looks in now and then.
void TitleSceneController::Paused(bool paused) {
    // Asks only while the maintenance panel is up, so that an ordinary return to the app sends no
    // new check.
    if (!paused && UnderConstructionUI && UnderConstructionUI->IsShown())
        ServerSelector::Instance()->CheckMaintenanceAgain();
}

}
