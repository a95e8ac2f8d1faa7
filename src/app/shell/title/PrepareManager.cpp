#include "app/shell/title/PrepareManager.h"

#include "app/servers/ServerSelector.h"
#include "app/services/FPSRateTuner.h"
#include "app/shell/title/ContentUpdater.h"
#include "app/shell/title/GlobalAudioListener.h"
#include "engine/reflect/Describe.h"
#include "platform/analytics/AnalyticsMgr.h"
#include "platform/analytics/CheckNetworkAlarm.h"

DESCRIBE_COMPONENT(App::PrepareManager, (App::AbstractTitleController), (), ())

namespace App {

void PrepareManager::Created() {
    Debug::LogCheck("Prepare Manager ");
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

void PrepareManager::ServerMaintenanceChecked(CheckInfo::CheckStateInfo state) {
    if (state == CheckInfo::CheckStateInfo::Stop)
        UnderConstructionUI->SetShown(true);
    else
        ContentUpdater::Instance()->CheckAndUpdate();
}

}
