#pragma once

#include "engine/assets/BundleFolder.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Letters.h"
#include "staticdata/locale/LocaleManager.h"
#include "staticdata/tables/MonoStaticInfoManager.h"
#include "tests/folders/Folders.h"
#include "tests/support/MemoryBundles.h"

// The files of the bundles below assets/static_data, named in lower case. `changes` take the place of those
// that have their names, in the common set unless they name another; one without text leaves the file out.
inline MemoryBundles::Files GameDataFiles(const MemoryBundles::Files& changes = {}) {
    const Engine::BundleFolder assets(SourcePath("assets"));
    MemoryBundles::Files files;
    for (const std::string name : {"static_data/common", "static_data/mono", "static_data/locale"}) {
        const auto bundle = assets.Find(name);
        for (const std::string& file : bundle->AssetNames())
            files[name + ":" + file] = bundle->Load<Engine::TextAsset>(file)->Text;
    }
    for (const auto& [file, text] : changes) {
        const std::string name = Engine::ToLower(file.contains(':') ? file : "static_data/common:" + file);
        if (text.empty())
            files.erase(name);
        else
            files[name] = text;
    }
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
