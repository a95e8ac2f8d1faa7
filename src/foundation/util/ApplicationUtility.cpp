#include "foundation/util/ApplicationUtility.h"

#include "engine/device/Device.h"
#include "engine/device/SettingsStore.h"

namespace Foundation {

void ApplicationUtility::Quit() {
    Engine::SettingsStore::Shared().Save();
    Engine::Device().RequestQuit();
}

}
