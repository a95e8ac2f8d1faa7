#pragma once

#include "engine/device/Files.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/tables/MonoStaticInfoManager.h"
#include "tests/support/MemoryBundles.h"

#include <filesystem>

// The files of assets/static_data. `changes` take the place of those of the common set that have their names.
inline MemoryBundles::Files GameDataFiles(const MemoryBundles::Files& changes = {}) {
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
    for (const auto& [file, text] : changes)
        files["static_data/common:" + file] = text;
    return files;
}

// The game's real tables and texts, as a start of the game loads them.
//
//     ShopTest() { LoadGameData(); }
//     LoadGameData({{"Shop/ShopListInfo.json", R"({"items": []})"}});
inline void LoadGameData(const MemoryBundles::Files& changes = {},
                         Engine::DeviceLanguage language = Engine::DeviceLanguage::English) {
    MemoryBundles::Install(GameDataFiles(changes));
    Common::Locale::LocaleManager::Instance().Init("static_data/locale:", "Supported.xml", false, language);
    // As a reload, since the registries outlive a test.
    Common::StaticInfo::StaticInfoManager::Instance().Init("static_data/common:", false, true, true);
    Common::StaticInfo::MonoStaticInfoManager::Instance().Init("static_data/mono:", false, true, true);
}

inline void LoadGameData(Engine::DeviceLanguage language) {
    LoadGameData({}, language);
}
