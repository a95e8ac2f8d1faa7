#pragma once

#include "app/title/AbstractTitleController.h"
#include "online/servers/VersionInfo.h"

namespace App {

// For a title that is the app's first scene as well: it starts the app-wide services itself, and leaves it to
// something else in its scene to ask for the state of the service.
class PrepareManager final : public AbstractTitleController {
public:
    void ServerMaintenanceChecked(CheckInfo::CheckStateInfo state);

protected:
    void Created() override;
    void Started() override;
};

}
