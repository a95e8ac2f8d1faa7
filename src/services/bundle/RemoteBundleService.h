#pragma once

#include "engine/base/Errors.h"
#include "engine/base/Signal.h"
#include "services/bundle/LocalBundleService.h"
#include "services/bundle/Manifest.h"

namespace Bundle {

// The service that the client runs with: it serves the downloaded bundles and keeps them in step with the
// content host.
class RemoteBundleService final : public LocalBundleService {
public:
    static constexpr std::string_view DiskFull = "Not enough disk space.";
    static constexpr std::string_view OtherFileError = "Unknown Error : "; // the system's number follows

    RemoteBundleService(std::vector<std::string> preloadBundles, std::string_view url);

    static std::string DownloadFolder();
    // Up to and with the client's version; the system's name is added.
    void SetUrl(std::string_view url);

    // Finds out what is to be downloaded, and deletes what the host has withdrawn. Calls back exactly once.
    Engine::Routine CheckUpdate(BundleCheckUpdateCallback callback) override;
    // Downloads that, bundle after bundle. After a failure the next run goes on with the rest; the local
    // manifest never lists a bundle before its file is written.
    Engine::Routine Update(BundleUpdateCallback callback) override;

    // A bundle that counts as downloaded cannot be opened. Raised in the middle of a load, and with each.
    Engine::Signal<> ContentDamaged;
    // For content that turns out to be damaged: the next check counts no bundle as held.
    static void ForgetLocalManifest();

    static std::string GetIoErrorMessage(const Engine::FileError& error);

    bool HasVoicesOf(Engine::DeviceLanguage language) override;

private:
    void OnCannotOpen(const std::string& name) override;
    Manifest Held() const;
    Engine::Routine Check(std::string& note);
    Engine::Routine DownloadBundle(Manifest::Item item, BundleUpdateProgressInfo& progress,
                                   const BundleUpdateCallback& callback);

    std::string _cdnUrl;                     // ends in "/"
    std::optional<Manifest> _updateManifest; // still to download; none before a check and when all is there
    Manifest _newLocalManifest;
    Manifest _published;
};

}
