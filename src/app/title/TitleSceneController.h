#pragma once

#include "app/title/AbstractTitleController.h"
#include "engine/routine/Routine.h"
#include "online/servers/VersionInfo.h"

namespace App {

// Leads through the title: asks whether the service is open and, if so, starts the content update.
class TitleSceneController final : public AbstractTitleController {
public:
    void FirstConnect();
    void ServerMaintenanceChecked(CheckInfo::CheckStateInfo state);

protected:
    void Created() override;
    void Started() override;
    void Paused(bool paused) override;

private:
    DESCRIBED_FIELDS(TitleSceneController)

    Engine::Routine Connect();

    Engine::Ref<Engine::SceneObject> _connecting; // shown until the state of the service is known
    bool bCanUpdate = false;
};

}
