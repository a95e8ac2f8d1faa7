#pragma once

#include "ui/loading/LoadingPanel.h"

#include <utility>

namespace Social {

// One screen's use of the loading panel. The panel goes with the screen at the latest, as a reply does not
// reach a screen that has closed.
class BusyPanel {
public:
    BusyPanel() = default;
    BusyPanel(const BusyPanel&) = delete;
    ~BusyPanel() { Hide(); }

    void Show() {
        _panel = UI2::LoadingPanel::Instance();
        _panel->Show();
    }
    void Hide() {
        if (const auto panel = std::exchange(_panel, nullptr))
            panel->Hide();
    }

private:
    Engine::Ref<UI2::LoadingPanel> _panel;
};

}
