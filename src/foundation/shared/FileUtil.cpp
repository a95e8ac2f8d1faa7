/*
 * Finds the game's texts by path. LoadResource and the expansion of a pattern go through the
 * installed bundle service and throw when there is none, while LoadPackaged asks the engine itself
 * and needs no service. An expanded pattern is a list of full paths that LoadResource can take.
 */
#include "foundation/shared/FileUtil.h"

#include "engine/assets/Packaged.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Errors.h"
#include "engine/base/Letters.h"

#include <algorithm>

namespace Common::Utility::FileUtil {
namespace {

IBundleService& Service() {
    if (BundleService == nullptr)
        throw Engine::NullReferenceError("No bundle service is installed");
    return *BundleService;
}

}

std::shared_ptr<IBundleService> BundleService;

std::optional<std::string> LoadResource(const std::string& path) {
    return Service().LoadText(path);
}

std::optional<std::string> LoadPackaged(std::string_view path) {
    const auto asset = Engine::Packaged::Load<Engine::TextAsset>(path);
    return asset != nullptr ? std::optional(asset->Text) : std::nullopt;
}

std::vector<std::string> GetFilePathsFromPattern(const std::string& path) {
    // In lower case, because the service answers with lower-case names and the comparison below is
    // exact.
    const std::string file = Engine::ToLower(path.substr(path.rfind('/') + 1));
    const size_t star = file.find('*');
    if (star == std::string::npos)
        return {path};

    // "static_data/common:Mission/MissionInfo_*.xml" gives the start "missioninfo_" and the
    // extension ".xml"; the asset "mission/missioninfo_1" comes back as
    // "static_data/common:mission/missioninfo_1.xml".
    const std::string bundle = path.substr(0, path.find(':'));
    const std::string start = file.substr(0, star);
    const size_t dot = file.rfind('.');
    const std::string extension = dot == std::string::npos ? "" : file.substr(dot);
    std::vector<std::string> paths;
    for (const std::string& name : Service().GetAssetNames(path))
        if (name.contains(start))
            paths.push_back(bundle + ":" + name + extension);
    return paths;
}

}
