#pragma once

#include "engine/device/DeviceLanguage.h"
#include "services/bundle/Manifest.h"

namespace Bundle {

// Of the voices in that language: "_localizable/english".
std::string LocalizableBundleOf(Engine::DeviceLanguage language);

// What brings the device's bundles in step with the host's. Making one touches neither disk nor network.
struct UpdatePlan {
    Manifest Update;     // to download, the language's bundle last
    Manifest Deprecated; // held, but withdrawn by the host
    Manifest Kept;       // what is held once those are deleted
    Manifest NewLocal;   // what is held once the download is complete as well
    std::string LocalizableBundleType;

    // KeyNotFoundError when the host has a bundle neither for the language nor for English.
    static UpdatePlan Make(const Manifest& remote, const Manifest& local, Engine::DeviceLanguage language);
};

}
