/*
 * Serves a test's game files from memory in place of the real bundles. Install puts the files into
 * a new service and hands it to FileUtil, replacing the service that was set there. Both lookups
 * read Content afresh, so a test can still change files through the returned pointer.
 */
#pragma once

#include "engine/base/Letters.h"
#include "foundation/shared/FileUtil.h"

#include <map>
#include <utility>

// Game content of a test: installed as the bundle service while it lives.
class MemoryBundles : public Common::Utility::IBundleService {
public:
    using Files =
        std::map<std::string, std::string>; // "static_data/common:Mission/MissionInfo1.xml" and content

    static std::shared_ptr<MemoryBundles> Install(Files files = {}) {
        const auto bundles = std::make_shared<MemoryBundles>();
        bundles->Content = std::move(files);
        Common::Utility::FileUtil::BundleService = bundles;
        return bundles;
    }

    // As in bundles, letter case does not matter.
    std::optional<std::string> LoadText(const std::string& path) override {
        for (const auto& [name, text] : Content)
            if (Engine::EqualIgnoringCase(name, path))
                return text;
        return std::nullopt;
    }

    std::vector<std::string> GetAssetNames(const std::string& path) override {
        const std::string start = Engine::ToLower(path.substr(0, path.find('*')));
        std::vector<std::string> names;
        for (const auto& [name, text] : Content)
            if (Engine::ToLower(name).starts_with(start))
                names.push_back(
                    Engine::ToLower(name.substr(name.find(':') + 1, name.rfind('.') - name.find(':') - 1)));
        return names;
    }

    Files Content;
};
