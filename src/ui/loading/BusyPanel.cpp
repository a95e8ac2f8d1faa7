#include "ui/loading/BusyPanel.h"

#include "ui/loading/LoadingPanel.h"

#include <utility>

namespace UI2 {

void BusyPanel::Show() {
    _panel = LoadingPanel::Instance();
    if (_panel)
        _panel->Add(*this);
}

void BusyPanel::Hide() {
    if (const auto panel = std::exchange(_panel, nullptr))
        panel->Remove(*this);
}

}
