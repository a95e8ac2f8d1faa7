#pragma once

#include "engine/device/Device.h"

namespace Engine::Platform {

// A desk in place of a phone: real clipboard, browser and facts; what a desk lacks is kept as by a practice
// device.
class DesktopDevice : public PracticeDevice {
public:
    // Reads or makes the device's id in the persistent data folder.
    DesktopDevice();

    std::string Clipboard() const override;
    void SetClipboard(const std::string& text) override;
    bool HasHaptics() const override { return false; }

protected:
    void ShowPage(const std::string& address) override;
};

}
