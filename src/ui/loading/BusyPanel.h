#pragma once

#include "engine/base/Ref.h"

namespace UI2 {

class LoadingPanel;

// One wait behind the loading panel, which stays up while anybody waits. A screen that waits holds it as a
// field: it ends with the screen at the latest, as a reply does not reach one that has closed.
class BusyPanel {
public:
    BusyPanel() = default;
    BusyPanel(const BusyPanel&) = delete;
    ~BusyPanel() { Hide(); }

    void Show();
    void Hide();

private:
    Engine::Ref<LoadingPanel> _panel; // while this waits
};

}
