#include "online/platform/Notifier.h"

#include "engine/device/Notifications.h"

namespace Notification {

void Notifier::Cancel(int id) {
    if (id == All)
        Engine::Notifications().CancelAll();
    else
        Engine::Notifications().Cancel(id);
}

void Manager::Init() {
    Engine::Notifications().RemoveShown();
}

void Manager::OnApplicationPause(bool paused) {
    if (!paused)
        Engine::Notifications().RemoveShown();
}

}
