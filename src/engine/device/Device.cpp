#include "engine/device/Device.h"

#include "engine/base/Log.h"
#include "engine/device/WebAddress.h"

namespace Engine {
namespace {

std::unique_ptr<IDevice>& Current() {
    static std::unique_ptr<IDevice> device = std::make_unique<PracticeDevice>();
    return device;
}

}

void IDevice::OpenInBrowser(std::string_view address) {
    const std::string page = CleanWebAddress(address);
    if (page.empty())
        Log::Error("{} is no web page and is not opened", LoggedWebAddress(address));
    else
        ShowPage(page);
}

IDevice& Device() {
    return *Current();
}
void ReplaceDevice(std::unique_ptr<IDevice> device) {
    Current() = std::move(device);
}

}
