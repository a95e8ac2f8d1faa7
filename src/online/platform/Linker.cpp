#include "online/platform/Linker.h"

#include "engine/device/SettingsStore.h"
#include "engine/reflect/Describe.h"

DESCRIBE_ENUM(Social::Linker::LinkType, (GooglePlay, GameCenter))

namespace Social {

void Linker::SignOut() {
    Service->SignOut();
    Engine::SettingsStore::Shared().Set("GPGSLoginDeny", true);
}

}
