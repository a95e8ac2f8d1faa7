#pragma once

#include "app/servers/VersionInfo.h"
#include "app/shell/title/AbstractTitleController.h"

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
