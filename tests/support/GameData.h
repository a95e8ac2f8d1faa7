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
    for (const fs::path bundle : fs::directory_iterator(SOURCE_FOLDER "/assets/static_data"))
        for (const fs::path file : fs::recursive_directory_iterator(bundle))
            if (fs::is_regular_file(file))
                files["static_data/" + bundle.filename().string() + ":" +
                      file.lexically_relative(bundle).string()] = Engine::Files::ReadText(file);
    MemoryBundles::Install(std::move(files));

    Common::Locale::LocaleManager::Instance().Init("static_data/locale:", "Supported.xml", false, language);
    // As a reload, since the registries outlive a test.
    Common::StaticInfo::StaticInfoManager::Instance().Init("static_data/common:", false, true, true);
    Common::StaticInfo::MonoStaticInfoManager::Instance().Init("static_data/mono:", false, true, true);
}
