#include "services/bundle/LocalBundleService.h"

#include "engine/assets/Packaged.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"
#include "foundation/core/Debug.h"
#include "services/bundle/Manifest.h"
#include "services/bundle/UpdatePlan.h"

namespace Bundle {

using namespace Engine;

LocalBundleService::LocalBundleService(std::string bundlesFolder, std::vector<std::string> preloadBundles)
    : _bundlesFolder(std::move(bundlesFolder)), _preloadBundles(std::move(preloadBundles)) {}

std::string LocalBundleService::GetOsName() {
    switch (Device().Facts().Platform) {
    case PlatformKind::Windows:
        return "windows";
    case PlatformKind::IPhone:
        return "ios";
    default:
        return "android";
    }
}

void LocalBundleService::Init() {
    Reset(); // what was opened during a download is the old content
    _bundleManifest = BundleIndex::Parse(LoadText(GetOsName()).value_or(""));
    Debug::Log("Bundle index : " + GetOsName());
    for (const std::string& name : _preloadBundles)
        LoadBundle(name);
}

void LocalBundleService::Reset() {
    for (const auto& [name, bundle] : std::exchange(_loadedBundles, {}))
        bundle->Unload();
}

std::shared_ptr<Engine::Bundle> LocalBundleService::FindBundle(const std::string& name) {
    return name == Packaged::BundleName ? Packaged::FindBundle(name) : LoadBundle(name);
}

std::shared_ptr<Engine::Bundle> LocalBundleService::LoadBundle(const std::string& name) {
    if (const auto open = _loadedBundles.find(name); open != _loadedBundles.end())
        return open->second;
    for (const std::string& dependency : _bundleManifest.AllDependencies(name))
        if (!_loadedBundles.contains(dependency))
            OpenAlone(dependency);
    return OpenAlone(name);
}

std::shared_ptr<Engine::Bundle> LocalBundleService::OpenAlone(const std::string& name) {
    // Servers name assets too.
    if (!IsBundleName(name)) {
        Debug::LogWarningFormat("No bundle may be named \"{}\"", name);
        return nullptr;
    }
    const std::string file = Files::Join(_bundlesFolder, name);
    if (Engine::Bundle::Exists(file)) {
        if (const auto bundle = Engine::Bundle::Open(file, name))
            return _loadedBundles[name] = bundle;
        Debug::LogWarning("Failed to load bundle file : " + file);
    }
    OnCannotOpen(name);
    return nullptr;
}

bool LocalBundleService::HasVoicesOf(DeviceLanguage language) {
    return LoadBundle(LocalizableBundleOf(language)) != nullptr;
}

void LocalBundleService::UnloadBundle(const std::string& name) {
    if (const auto open = _loadedBundles.extract(name))
        open.mapped()->Unload();
}

Routine LocalBundleService::CheckUpdate(BundleCheckUpdateCallback callback) {
    callback("", 0, "");
    co_yield NextFrame();
}

Routine LocalBundleService::Update(BundleUpdateCallback callback) {
    co_yield NextFrame();
}

}
