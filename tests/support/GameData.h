#pragma once

#include "engine/device/Files.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/tables/MonoStaticInfoManager.h"
#include "tests/support/MemoryBundles.h"

#include <filesystem>

// The game's real tables and texts, read from assets/static_data as a start of the game reads them.
//
//     ShopTest() { LoadGameData(); }
inline void LoadGameData(Engine::DeviceLanguage language = Engine::DeviceLanguage::English) {
    namespace fs = std::filesystem;
    MemoryBundles::Files files;
    for (const std::string bundle : {"static_data/common", "static_data/mono", "static_data/locale"}) {
        const fs::path folder = SOURCE_FOLDER "/assets/" + bundle;
        std::error_code missing;
        for (const fs::path& file : fs::recursive_directory_iterator(folder, missing))
            if (fs::is_regular_file(file))
                files[bundle + ":" + file.lexically_relative(folder).string()] =
                    Engine::Files::ReadText(file);
    }
    MemoryBundles::Install(std::move(files));

    Common::Locale::LocaleManager::Instance().Init("static_data/locale:", "Supported.xml", false, language);
    // As a reload, since the registries outlive a test.
    Common::StaticInfo::StaticInfoManager::Instance().Init("static_data/common:", false, true, true);
    Common::StaticInfo::MonoStaticInfoManager::Instance().Init("static_data/mono:", false, true, true);
}
