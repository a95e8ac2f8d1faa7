#pragma once

#include "ui/popups/PopupController.h"

namespace Engine {
class Button;
}

namespace UI2 {

// Tells the player that the connection has been poor. Whoever counts the network's errors decides when.
class NetworkAlarmPopup final : public PopupController {
public:
    static Engine::Ref<NetworkAlarmPopup> Instance();

    void OnShow();
    void Close();

private:
    DESCRIBED_FIELDS(NetworkAlarmPopup)

    static inline Engine::Ref<NetworkAlarmPopup> _instance;
    Engine::Ref<Engine::Button> _okButton;
};

}
