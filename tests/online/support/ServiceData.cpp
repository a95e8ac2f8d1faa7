#include "tests/online/support/ServiceData.h"

#include "tests/support/GameData.h"

const Practice::Service::GameData& ServiceData() {
    static Practice::Service::GameData data;
    if (!data.IsInit()) {
        const auto bundles = Common::Utility::FileUtil::BundleService;
        LoadGameData(); // some records are prepared with the help of the client's tables
        data.Init("static_data/common:", false, true, false);
        Common::Utility::FileUtil::BundleService = bundles;
    }
    return data;
}
