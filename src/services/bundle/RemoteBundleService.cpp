#include "services/bundle/RemoteBundleService.h"

#include "engine/assets/AssetPath.h"
#include "engine/device/Device.h"
#include "engine/device/Folders.h"
#include "engine/device/SettingsStore.h"
#include "engine/device/WebAddress.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/bundle/BundleConstants.h"
#include "services/bundle/BundleEntity.h"
#include "services/bundle/FileUtility.h"
#include "services/bundle/Revision.h"
#include "services/bundle/UpdatePlan.h"

#include <set>

namespace Bundle {

using namespace Engine;

namespace {

using namespace BundleConstants;
using Analytics::AnalyticsMgr;

constexpr int64_t mebibyte = 1 << 20;
// Nothing on the screen moves while these small files arrive, so a trickle must not hold the title up.
constexpr double secondsForList = 60;

std::string BaseAddress(std::string_view url) {
    std::string address(url);
    std::ranges::replace(address, '\\', '/');
    return Files::Join(address, LocalBundleService::GetOsName()) + '/';
}

std::string LocalManifestPath() {
    return Files::Join(RemoteBundleService::DownloadFolder(), ManifestFileName);
}

Routine Fetch(std::string address, std::string& text) {
    const WebRequest request = WebRequest::Get(address, {.WholeSeconds = secondsForList});
    co_yield While{[&] { return !request.IsDone(); }};
    if (request.HasFailed())
        throw Error(request.Error());
    text = request.Text();
}

// On an iPhone the app may bring its bundles along; then only the difference to the host is downloaded.
void CopyPackedBundles(std::string& note) {
    for (const std::string& file : Files::ListFiles(Folders::AppData()))
        Debug::Log("DataDirectory File : " + file);
    note += "PackedABCopied";
    for (const std::string& folder : Files::ListFolders(Folders::AppData())) {
        Debug::Log("DataDirectory Directory : " + folder);
        if (FileNameOf(folder) != LocalBundleService::GetOsName())
            continue;
        try {
            Utility::FileUtility::CopyFolderRecursive(folder, RemoteBundleService::DownloadFolder());
        } catch (const FileError&) {
            RemoteBundleService::ForgetLocalManifest(); // it lists bundles that have not been copied
            throw;
        }
        return;
    }
    Debug::LogError("BundleDirectory not found!");
}

Manifest ReadManifest(std::string_view text) {
    try {
        return Manifest::FromJson(text);
    } catch (const FormatError& error) {
        Debug::LogError("JsonError");
        AnalyticsMgr::LogCheckError("ErrorChecker", "ManifestError:", error.what());
        throw;
    }
}

Manifest ReadLocalManifest() {
    const std::string path = LocalManifestPath();
    Debug::Log("Check Manifest path : " + path);
    if (!Files::Exists(path)) {
        AnalyticsMgr::LogFirstAssetbundle();
        return {};
    }
    try {
        Manifest local = ReadManifest(Files::ReadText(path));
        // Cleaning tools take files away, and a copy of the packed bundles may have been broken off.
        std::erase_if(local.Items, [folder = RemoteBundleService::DownloadFolder()](const auto& item) {
            return !Files::Exists(Files::Join(folder, item.Name));
        });
        return local;
    } catch (const Error& error) {
        Debug::LogWarningFormat("The local manifest is unreadable, all is downloaded again: {}",
                                error.what());
        return {};
    }
}

// A host or a proxy may answer "all is well" with a page of its own, or with nothing.
std::string WhatIsWrong(const WebRequest& download, const Manifest::Item& item) {
    if (download.HasFailed())
        return download.Error();
    if (const auto length = std::ssize(download.Bytes()); length != item.Size)
        return fmt::format("{} has {} bytes instead of {}", item.Name, length, item.Size);
    return {};
}

void PublishRevision(const Revision& revision) {
    Types::BundleRevisions::RevisionClient = revision.TryGetValue(Revision::REVISION_CLIENT);
    Types::BundleRevisions::RevisionResource = revision.TryGetValue(Revision::REVISION_RESOURCE);
    Events::EventSystem::Instance()->SendMessage(Events::EventAttributeType::OnGetBundleRevision,
                                                 Events::OnGetBundleRevisionParam());
}

// Names are paths below the folder.
void DeleteAllBut(const std::set<std::string>& names, const std::string& folder, const std::string& prefix) {
    for (const std::string& file : Files::ListFiles(folder))
        if (!names.contains(prefix + std::string(FileNameOf(file))))
            Files::Delete(file);
    for (const std::string& inner : Files::ListFolders(folder))
        DeleteAllBut(names, inner, prefix + std::string(FileNameOf(inner)) + '/');
}

// A download that was broken off has left some that no list names, and one could stand where a folder must
// go.
void RemoveUnpublishedBundles(const Manifest& published, const UpdatePlan& plan) {
    std::set<std::string> names{std::string(ManifestFileName)};
    for (const Manifest::Item& item : published.Items)
        names.insert(item.Name);
    const std::string folder = RemoteBundleService::DownloadFolder();
    if (!Files::FolderExists(folder))
        return;
    DeleteAllBut(names, folder, "");
    Files::DeleteEmptyFolders(folder);
    // No download may follow, and a bundle that is published again must not count as held.
    if (!plan.Deprecated.Items.empty())
        plan.Kept.Save(LocalManifestPath());
}

}

RemoteBundleService::RemoteBundleService(std::vector<std::string> preloadBundles, std::string_view url)
    : LocalBundleService(DownloadFolder(), std::move(preloadBundles)), _cdnUrl(BaseAddress(url)) {
    Debug::Log("asset bundle url init " + LoggedWebAddress(_cdnUrl));
}

std::string RemoteBundleService::DownloadFolder() {
    return Files::Join(Folders::PersistentData(), "Bundles");
}

void RemoteBundleService::SetUrl(std::string_view url) {
    _cdnUrl = BaseAddress(url);
    Debug::Log("asset bundle url setting " + LoggedWebAddress(_cdnUrl));
}

Routine RemoteBundleService::CheckUpdate(BundleCheckUpdateCallback callback) {
    _updateManifest.reset();
    _newLocalManifest = {};
    std::string note, error;
    try {
        co_yield Check(note);
    } catch (const FileError& failure) {
        Debug::LogException(failure);
        error = GetIoErrorMessage(failure);
    } catch (const std::exception& failure) {
        error = failure.what();
    }
    callback(error, _updateManifest ? _updateManifest->TotalSize() : 0, note);
}

Routine RemoteBundleService::Check(std::string& note) {
    if (Device().Facts().Platform == PlatformKind::IPhone && !Files::Exists(LocalManifestPath()))
        CopyPackedBundles(note);

    std::string text;
    co_yield Fetch(Files::Join(_cdnUrl, RevisionFileName), text);
    PublishRevision(Revision::FromJson(text));
    co_yield Fetch(Files::Join(_cdnUrl, ManifestFileName), text);
    _published = ReadManifest(text);
    co_yield NextFrame();

    const auto language = SettingsStore::Shared().Get(SoundLanguageStr, Device().Facts().Language);
    UpdatePlan plan = UpdatePlan::Make(_published, ReadLocalManifest(), language);
    _localizableBundleType = plan.LocalizableBundleType;
    Debug::Log("Selected LocalizableBundleType : " + _localizableBundleType);
    RemoveUnpublishedBundles(_published, plan);
    _newLocalManifest = std::move(plan.NewLocal);
    _updateManifest = std::move(plan.Update);
}

// As far as the last check knows, the device has these in their published form.
Manifest RemoteBundleService::Held() const {
    return _newLocalManifest.Subtract(_updateManifest.value_or(Manifest()));
}

bool RemoteBundleService::HasVoicesOf(DeviceLanguage language) {
    return std::ranges::find(_published.Items, LocalizableBundleOf(language), &Manifest::Item::Name) !=
           _published.Items.end();
}

void RemoteBundleService::OnCannotOpen(const std::string& name) {
    const Manifest held = Held();
    if (std::ranges::find(held.Items, name, &Manifest::Item::Name) == held.Items.end())
        return;
    Debug::LogError("The downloaded bundle " + name + " is damaged or gone");
    ContentDamaged();
}

void RemoteBundleService::ForgetLocalManifest() {
    Files::Delete(LocalManifestPath());
}

Routine RemoteBundleService::Update(BundleUpdateCallback callback) {
    co_yield NextFrame();
    if (!_updateManifest)
        co_return;

    const Manifest wanted = *_updateManifest;
    BundleUpdateProgressInfo progress{.Total = {static_cast<int>(wanted.Items.size()), wanted.TotalSize()}};
    AnalyticsMgr::LogAssetbudle_Start(progress.Total.Size / mebibyte);
    try {
        // Should the app end midway, the next start goes on from here. And should the host go back to its
        // earlier build, the files that were replaced must not pass for the old ones.
        Held().Save(LocalManifestPath());
        for (const Manifest::Item& item : wanted.Items) {
            progress.Current = {item.Name, 0, item.Size};
            callback(progress);
            co_yield DownloadBundle(item, progress, callback);
            if (!progress.Error.empty())
                co_return callback(progress);
            _updateManifest->Remove(item);
            Held().Save(LocalManifestPath());
            ++progress.Completed.Count;
            progress.Completed.Size += item.Size;
            progress.Current.reset();
            callback(progress);
        }
        co_yield NextFrame();
    } catch (const FileError& failure) {
        Debug::LogException(failure);
        progress.Error = GetIoErrorMessage(failure);
        co_return callback(progress);
    }
    co_yield NextFrame();
    _updateManifest.reset();
    AnalyticsMgr::LogAssetbudle_Done(progress.Total.Size / mebibyte);
}

Routine RemoteBundleService::DownloadBundle(Manifest::Item item, BundleUpdateProgressInfo& progress,
                                            const BundleUpdateCallback& callback) {
    for (BundleEntity entity;; co_yield RealSeconds{1}) {
        const WebRequest request = entity.CreateRequest(_cdnUrl, item.Name);
        while (!request.IsDone()) {
            co_yield NextFrame();
            if (request.HasFailed())
                break;
            progress.Current = {item.Name, request.ReceivedBytes(), item.Size};
            callback(progress);
        }
        const std::string error = WhatIsWrong(request, item);
        if (error.empty())
            co_return Files::Write(Files::Join(BundlesFolder(), item.Name), request.Bytes());

        Debug::LogFormat("[DownloadBundle] Error : {}.", error);
        if (entity.ExceedMaxTry()) {
            Debug::LogErrorFormat("[DownloadBundle] Item {0}", item.Name);
            Debug::Log("[DownloadBundle] ExceedMaxTry.");
            progress.Error = error;
            co_return;
        }
        Debug::LogFormat("[DownloadBundle] retry download. {0} ", entity.TryCount());
    }
}

std::string RemoteBundleService::GetIoErrorMessage(const FileError& error) {
    return error.IsDiskFull() ? std::string(DiskFull)
                              : std::string(OtherFileError) + std::to_string(error.Cause());
}

}
