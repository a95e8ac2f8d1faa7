/*
 * Sends asset requests to one shared bundle service, which is the installed one or, failing that,
 * a plain service of the engine. Install hands the same service to FileUtil and to the engine's
 * own bundle lookup, and Uninstall takes it back from both when the run ends. Scene paths are
 * split by their colon: with one they go to the service, without one straight to the engine.
 */
#include "services/BundleManager.h"

#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "engine/device/Files.h"
#include "foundation/shared/FileUtil.h"
#include "services/bundle/RemoteBundleService.h"

using Bundle::LocalBundleService;
using Bundle::RemoteBundleService;
using Engine::AssetKind;
using Engine::SceneMode;

namespace {

std::shared_ptr<LocalBundleService> installed;

// Null in two cases: nothing is installed, or the installed service is of another kind.
RemoteBundleService* Remote() {
    return dynamic_cast<RemoteBundleService*>(installed.get());
}

void Uninstall() {
    // The engine's source goes first, because its lambda dereferences the pointer that is emptied
    // below. The exchange empties that pointer before Reset runs, so a lookup during Reset finds
    // no installed service.
    Engine::Assets::SetBundleSource({});
    Common::Utility::FileUtil::BundleService = nullptr;
    if (installed)
        std::exchange(installed, nullptr)->Reset();
}

}

void BundleManager::Install(std::shared_ptr<LocalBundleService> service) {
    installed = std::move(service);
    Common::Utility::FileUtil::BundleService = installed;
    // The lambda captures nothing and reads the variable at each call, so a later Install
    // redirects it too.
    Engine::Assets::SetBundleSource([](const std::string& name) { return installed->FindBundle(name); });
    Engine::AtEndOfRun(&Uninstall);
}

LocalBundleService* BundleManager::Installed() {
    return installed.get();
}

Bundle::BundleService& BundleManager::Service() {
    static Bundle::BundleService ofTheEngine;
    return installed ? *installed : ofTheEngine;
}

std::shared_ptr<void> BundleManager::Load(AssetKind kind, std::string_view path) {
    return Service().Load(kind, path);
}

std::shared_ptr<void> BundleManager::LoadLocalizable(AssetKind kind, std::string_view path) {
    return Service().LoadLocalizable(kind, path);
}

std::vector<std::shared_ptr<const Engine::Sprite>>
BundleManager::LoadAllSprites(const std::string& bundleName) {
    return Service().LoadAllSprites(bundleName);
}

void BundleManager::LoadScene(const std::string& path, SceneMode mode) {
    if (path.contains(':'))
        Service().LoadScene(path, mode);
    else
        Engine::Scenes::Load(path, mode);
}

std::shared_ptr<Engine::SceneLoad> BundleManager::LoadSceneAsync(const std::string& path, SceneMode mode) {
    if (path.contains(':'))
        return Service().LoadSceneAsync(path, mode);
    Engine::Scenes::Load(path, mode);
    return nullptr;
}

std::string BundleManager::GetPath(const std::string& relativePath) {
    // Without a remote service the path comes back unchanged and its name is not checked.
    if (Remote() == nullptr)
        return relativePath;
    return Bundle::IsBundleName(relativePath) ? Engine::Files::Join(Remote()->BundlesFolder(), relativePath)
                                              : "";
}

void BundleManager::SetUrl(std::string_view url) {
    if (Remote() != nullptr)
        Remote()->SetUrl(url);
}
