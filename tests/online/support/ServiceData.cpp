/*
 * Loads a set of game tables for the service's use, either one shared by the whole process or a
 * separate one with changes.
 */
#include "tests/online/support/ServiceData.h"

#include "tests/support/GameData.h"

namespace {

void Read(Practice::Service::GameData& data, const MemoryBundles::Files& changes) {
    // Kept and put back, so that loading the service's tables does not change which bundles the
    // client reads from.
    const auto bundles = Common::Utility::FileUtil::BundleService;
    LoadGameData(changes); // some records are prepared with the help of the client's tables
    data.Init("static_data/common:", false, true, false);
    Common::Utility::FileUtil::BundleService = bundles;
}

}

const Practice::Service::GameData& ServiceData() {
    static Practice::Service::GameData data;
    // Loaded by the first caller and then shared.
    if (!data.IsInit())
        Read(data, {});
    return data;
}

std::unique_ptr<const Practice::Service::GameData> ServiceDataWith(const MemoryBundles::Files& changes) {
    auto data = std::make_unique<Practice::Service::GameData>();
    Read(*data, changes);
    return data;
}
