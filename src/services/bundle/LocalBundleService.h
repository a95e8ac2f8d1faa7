#pragma once

#include "engine/assets/BundleIndex.h"
#include "engine/device/DeviceLanguage.h"
#include "services/bundle/BundleService.h"
#include "services/bundle/BundleUpdateProgressInfo.h"

namespace Bundle {

// Serves assets from a folder of bundle files, and keeps every bundle open that it has opened.
class LocalBundleService : public BundleService {
public:
    explicit LocalBundleService(std::string bundlesFolder, std::vector<std::string> preloadBundles = {});

    // Names the bundles' folder on the host, and the bundle that holds the index of dependencies.
    static std::string GetOsName();
    const std::string& BundlesFolder() const { return _bundlesFolder; }

    // After every content check: reads the index and opens the bundles to preload.
    void Init();
    // Before every content check: closes all bundles. What was taken from them stays usable.
    void Reset();

    // Opens what the bundle needs first. None when there is no such file, or when it is unreadable.
    std::shared_ptr<Engine::Bundle> LoadBundle(const std::string& name);
    void UnloadBundle(const std::string& name);
    std::shared_ptr<Engine::Bundle> FindBundle(const std::string& name) override;
    // For those who choose the voice language: a restart would bring it.
    virtual bool HasVoicesOf(Engine::DeviceLanguage language);

    // A folder is always up to date.
    virtual Engine::Routine CheckUpdate(BundleCheckUpdateCallback callback);
    virtual Engine::Routine Update(BundleUpdateCallback callback);

protected:
    // Its file is missing or cannot be read.
    virtual void OnCannotOpen(const std::string& name) {}

private:
    std::shared_ptr<Engine::Bundle> OpenAlone(const std::string& name);

    std::string _bundlesFolder;
    std::vector<std::string> _preloadBundles;
    Engine::BundleIndex _bundleManifest;
    std::map<std::string, std::shared_ptr<Engine::Bundle>> _loadedBundles;
};

}
