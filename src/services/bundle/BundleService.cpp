#include "services/bundle/BundleService.h"

#include "engine/assets/AssetPath.h"
#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/base/Letters.h"
#include "foundation/core/Debug.h"
#include "services/bundle/BundleConstants.h"

namespace Bundle {

using namespace Engine;

namespace {

struct BundledPath {
    explicit BundledPath(std::string_view path) : BundleName(path.substr(0, path.find(':'))) {
        if (std::ranges::count(path, ':') == 1)
            Asset = path.substr(BundleName.size() + 1);
    }

    std::string BundleName;
    std::optional<std::string> Asset;
};

std::string FirstAssetOf(const Engine::Bundle& bundle) {
    const std::vector<std::string> names = bundle.AssetNames();
    return names.empty() ? "" : names.front();
}

}

BundleService::BundleService() : _localizableBundleType(BundleConstants::DefaultLocalizableStr) {}

std::shared_ptr<Engine::Bundle> BundleService::FindBundle(const std::string& name) {
    return Assets::FindBundle(name);
}

std::shared_ptr<void> BundleService::Load(AssetKind kind, std::string_view path) {
    const BundledPath parts(path);
    const auto bundle = FindBundle(parts.BundleName);
    if (!bundle) {
        Debug::LogFormat("[LocalBundleService.Load] LoadBundle failed. bundle is null. assetPath : {}", path);
        return nullptr;
    }
    const std::string file = parts.Asset ? *parts.Asset : FirstAssetOf(*bundle);
    const std::string name(FileNameOf(file));
    // The folder counts where it helps: two tables are called MatchRewardInfo.
    std::shared_ptr<void> asset = bundle->Load(kind, file);
    if (!asset && name != file)
        asset = bundle->Load(kind, name);
    if (!asset)
        Debug::Log("[LocalBundleService.Load] LoadAsset Name : " + name);
    return asset;
}

std::shared_ptr<void> BundleService::LoadLocalizable(AssetKind kind, std::string_view path) {
    const BundledPath parts(path);
    if (!parts.Asset) {
        Debug::LogError(fmt::format("Localizable Bundle path not usable, {}", path));
        return nullptr;
    }
    const auto bundle =
        FindBundle(std::string(BundleConstants::LocalizableBundlePath) + _localizableBundleType);
    return bundle ? bundle->Load(kind, FileNameOf(*parts.Asset)) : nullptr;
}

std::vector<std::shared_ptr<const Sprite>> BundleService::LoadAllSprites(const std::string& bundleName) {
    if (const auto bundle = FindBundle(bundleName))
        return bundle->LoadAllSprites();
    return {};
}

void BundleService::LoadScene(std::string_view path, SceneMode mode) {
    const BundledPath parts(path);
    FindBundle(parts.BundleName); // the engine knows the scenes of all open bundles
    Scenes::Load(parts.Asset.value_or(""), mode);
}

std::shared_ptr<SceneLoad> BundleService::LoadSceneAsync(std::string_view path, SceneMode mode) {
    const BundledPath parts(path);
    FindBundle(parts.BundleName);
    return Scenes::LoadAsync(parts.Asset.value_or(""), mode);
}

std::optional<std::string> BundleService::LoadText(const std::string& path) {
    if (const auto asset = std::static_pointer_cast<const TextAsset>(Load(AssetKind::Text, path)))
        return asset->Text;
    return std::nullopt;
}

std::vector<std::string> BundleService::GetAssetNames(const std::string& pattern) {
    const BundledPath parts(pattern);
    const auto bundle = FindBundle(parts.BundleName);
    if (!bundle || !parts.Asset)
        return {};

    const std::string wanted = ToLower(*parts.Asset);
    const std::string match = wanted.substr(0, wanted.find('*'));
    const std::string folder = wanted.contains('/') ? wanted.substr(0, wanted.rfind('/')) : "";
    std::vector<std::string> names;
    for (const std::string& name : bundle->AssetNames()) {
        if (!name.contains(match))
            continue;
        names.push_back(folder + '/' + std::string(StemOf(name)));
    }
    return names;
}

}
