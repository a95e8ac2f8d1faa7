#pragma once

#include "engine/device/Notifications.h"
#include "engine/scene/SceneObject.h"

#include <deque>

namespace Engine {
class Text;
}

namespace Notification {

class NotificationTray;

// For devices without notifications: each reminder whose time has come, also while the app was closed, pops
// up at the top for some seconds. Pressing it is a return to the app by that reminder.
class NotificationBanner final : public Engine::Component {
public:
    // Makes a tray the device's notifications, and a banner for it that stays for the run.
    static void Install();

    void Press();

private:
    DESCRIBED_FIELDS(NotificationBanner)

    static NotificationTray* Tray();
    Engine::Routine ShowInTurn();

    Engine::Ref<Engine::SceneObject> _card;
    Engine::Ref<Engine::Text> _text;
    std::deque<Engine::Notification> _waiting; // the first is shown
};

}
