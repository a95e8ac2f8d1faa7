// content_host BUNDLES DEVICE [FAILURE]
//
// Serves the built bundles in the folder BUNDLES, prints its address and runs until its input ends. DEVICE is
// the client's data folder; only a full disk touches it.
#include "practice/content/ContentHost.h"
#include "services/bundle/BundleEntity.h"

#include <fmt/format.h>

#include <iostream>
#include <limits>

namespace {

using Practice::ContentHost;

// On one machine all would be there before the title has shown a tip.
constexpr double usualSeconds = 4;
constexpr double slowSeconds = 40;

void Fail(ContentHost& host, std::string_view failure, const std::string& device) {
    const std::string& middle = host.Manifest().Items.at(host.Manifest().Items.size() / 2).Name;
    if (failure == "slow")
        host.SlowDown(slowSeconds);
    else if (failure == "cut-off")
        host.CutOff(middle, Bundle::BundleEntity::MaxTryCount);
    else if (failure == "disk-full")
        ContentHost::FillDisk(device + "/Bundles", middle);
    else if (failure == "maintenance")
        host.CloseForMaintenance();
    else if (failure == "wrong-version")
        host.DropClientVersion();
    else if (failure == "down")
        host.GoDown();
    else
        throw std::invalid_argument(fmt::format(
            "There is no failure \"{}\", only slow, cut-off, disk-full, maintenance, wrong-version and down",
            failure));
}

}

int main(int count, char** arguments) try {
    if (count != 3 && count != 4)
        throw std::invalid_argument("Usage: content_host BUNDLES DEVICE [FAILURE]");
    ContentHost host(ContentHost::ReadFolder(arguments[1]));
    host.SlowDown(usualSeconds);
    if (count == 4)
        Fail(host, arguments[3], arguments[2]);
    std::cout << host.Address() << '\n' << std::flush;
    std::cin.ignore(std::numeric_limits<std::streamsize>::max());
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
