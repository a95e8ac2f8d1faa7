/*
 * Starts app-wide services from a title scene and listens for the state of the servers, which
 * leads either to the maintenance panel or to the content update.
 */
#include "app/title/PrepareManager.h"

#include "app/title/ContentUpdater.h"
#include "app/title/GlobalAudioListener.h"
#include "engine/reflect/Describe.h"
#include "online/servers/ServerSelector.h"
#include "services/FPSRateTuner.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/CheckNetworkAlarm.h"

DESCRIBE_COMPONENT(App::PrepareManager, (App::AbstractTitleController), (), ())

namespace App {

void PrepareManager::Created() {
    Debug::LogCheck("Prepare Manager ");
    // The result is dropped: the call serves to bring the singleton up.
    GlobalAudioListener::Instance();
    AbstractTitleController::Created();
    FPSRateTuner::Init();
    Analytics::AnalyticsMgr::Init();
}

void PrepareManager::Started() {
    Analytics::CheckNetworkAlarm::Instance();
    ServerSelector::Instance()->ServerMaintenanceChecked.Add(
        {this, &PrepareManager::ServerMaintenanceChecked});
    AbstractTitleController::Started();
}

// Runs for each answer, so a later one other than Stop begins the update anew. The content updater
// has to exist by then, as its instance is used without a test.
void PrepareManager::ServerMaintenanceChecked(CheckInfo::CheckStateInfo state) {
    if (state == CheckInfo::CheckStateInfo::Stop)
        UnderConstructionUI->SetShown(true);
    else
        ContentUpdater::Instance()->CheckAndUpdate();
}

}
