#pragma once

#include "engine/device/DeviceLanguage.h"
#include "engine/draw/GraphicsFacts.h"

#include <concepts>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class PlatformKind { Android, IPhone, Windows, Mac, Linux };

struct DeviceFacts {
    PlatformKind Platform = PlatformKind::Android;
    std::string Model = "Practice phone";
    std::string UniqueId = "00000000000000000000000000000000"; // the same in every run on this device
    std::string OperatingSystem = "Practice OS 1.0 (build 1)";
    int MemoryMegabytes = 4096;
    DeviceLanguage Language = DeviceLanguage::English;
    GraphicsFacts Graphics; // known once there is a renderer
};

enum class HapticKind { Success, Strong, Light, Heavy };

// What the client asks of the phone that it runs on, apart from picture, touch and sound.
class IDevice {
public:
    virtual ~IDevice() = default;

    virtual DeviceFacts& Facts() = 0;

    virtual std::string Clipboard() const = 0;
    virtual void SetClipboard(const std::string& text) = 0;

    // Only http and https addresses; others are refused with a log line.
    void OpenInBrowser(std::string_view address);

    virtual bool HasHaptics() const = 0;
    virtual void PlayHaptic(HapticKind kind) = 0; // nothing without haptics
    virtual void Vibrate() = 0;                   // the plain buzz that any phone has

    // The program ends after the frame in hand.
    virtual void RequestQuit() = 0;
    virtual bool IsQuitRequested() const = 0;

protected:
    virtual void ShowPage(const std::string& address) = 0;
};

// Does nothing to the world and keeps what it was asked, for tests and for platforms that lack something.
class PracticeDevice : public IDevice {
public:
    DeviceFacts& Facts() override { return _facts; }

    std::string Clipboard() const override { return _clipboard; }
    void SetClipboard(const std::string& text) override { _clipboard = text; }

    bool HasHaptics() const override { return true; }
    void PlayHaptic(HapticKind kind) override { PlayedHaptics.push_back(kind); }
    void Vibrate() override { ++Vibrations; }

    void RequestQuit() override { _quitRequested = true; }
    bool IsQuitRequested() const override { return _quitRequested; }

    std::vector<std::string> ShownPages;
    std::vector<HapticKind> PlayedHaptics;
    int Vibrations = 0;

protected:
    void ShowPage(const std::string& address) override { ShownPages.push_back(address); }

private:
    DeviceFacts _facts;
    std::string _clipboard;
    bool _quitRequested = false;
};

// The device that the client runs on: a practice device until the program or a test names another.
IDevice& Device();
void ReplaceDevice(std::unique_ptr<IDevice> device);

// For tests: `auto& device = UseDevice<PracticeDevice>();`
template <std::derived_from<IDevice> Kind>
Kind& UseDevice() {
    auto device = std::make_unique<Kind>();
    Kind& used = *device;
    ReplaceDevice(std::move(device));
    return used;
}

}
