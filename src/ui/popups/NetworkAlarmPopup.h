#pragma once

#include "ui/popups/SinglePopup.h"

namespace UI2 {

// Tells the player that the connection has been poor. Whoever counts the network's errors decides when.
class NetworkAlarmPopup final : public SinglePopup<NetworkAlarmPopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:NetworkAlarmPopup";

    void OnShow();

private:
    DESCRIBED_FIELDS(NetworkAlarmPopup)

    Engine::Ref<Engine::Button> _okButton;
};

}
