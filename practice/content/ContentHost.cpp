/*
 * Plays the web host a client updates from: version file, state, manifest, revision and bundles,
 * all as routes of _server. Publish sets up the normal state, while SlowDown, CutOff and their
 * like spoil one piece of it by putting a new route over the old one. A later Publish puts these
 * back to normal. TakeDownloads reads the server's list of requests to tell which bundles were
 * fetched.
 */
#include "practice/content/ContentHost.h"

#include "engine/device/Files.h"
#include "practice/content/Notice.h"
#include "practice/content/WebPages.h"
#include "services/Constants.h"
#include "services/bundle/BundleConstants.h"
#include "services/bundle/LocalBundleService.h"
#include "services/bundle/Revision.h"

#include <fmt/format.h>

#include <filesystem>

namespace Practice {
namespace {

namespace fs = std::filesystem;
using namespace Bundle::BundleConstants;

// fmt fills in platform, version and host. Doubled braces come out single, so the language stays
// in the address as a placeholder in single braces.
constexpr const char* versionEntry = R"({{
  "Desc": "Practice", "Platform": "{platform}", "Versions": ["{version}"],
  "Url": "{host}/lobby",
  "AssetBundleUrl": "{host}/bundles",
  "CheckUrl": "{host}/state.json",
  "NoticeUrl": "{host}/notices.json",
  "ReplayUrl": "{host}/replays",
  "DynamicLocaleUrl": "{host}/locale/{{language}}.csv"
}})";

std::string HashOf(std::string_view bytes) {
    return fmt::format("{:016x}", std::hash<std::string_view>()(bytes));
}

}

ContentHost::ContentHost(Bundles bundles) {
    _server.Route("/locale/*", HttpReply{}); // in other languages no text has changed since the release
    ServeNotice(_server);
    ServeWebPages(_server);
    Publish(std::move(bundles));
}

ContentHost::Bundles ContentHost::ReadFolder(const std::string& folder) {
    Bundles bundles;
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(folder))
        if (file.is_regular_file()) {
            const std::vector<std::byte> bytes = Engine::Files::ReadBytes(file.path());
            // Names are relative to the folder: out/models/a in the folder out becomes models/a.
            bundles[file.path().lexically_relative(folder)].assign(
                reinterpret_cast<const char*>(bytes.data()), bytes.size());
        }
    return bundles;
}

std::string ContentHost::BundlesAddress() const {
    return fmt::format("{}/bundles/{}", Address(), App::Constants::Version);
}

std::string ContentHost::PathOf(std::string_view name) {
    return fmt::format("/bundles/{}/{}/{}", App::Constants::Version, Bundle::LocalBundleService::GetOsName(),
                       name);
}

void ContentHost::Publish(Bundles bundles) {
    // This needs the old _bundles, so it comes before the move. A name that is also in the new set
    // gets its route back below.
    for (const auto& [name, bytes] : _bundles)
        _server.Route(PathOf(name), {.Status = 404});
    _bundles = std::move(bundles);

    _manifest = {};
    for (const auto& [name, bytes] : _bundles) {
        _manifest.Add({name, std::ssize(bytes), HashOf(bytes)});
        _server.Route(PathOf(name), {.Body = bytes});
    }
    const std::string manifest = _manifest.ToJsonString();
    // The resource revision is cut from the manifest's hash, so it follows each bundle's name,
    // size and hash.
    const Bundle::Revision revision{{
        {std::string(Bundle::Revision::REVISION_CLIENT), std::string(App::Constants::Revision)},
        {std::string(Bundle::Revision::REVISION_RESOURCE), HashOf(manifest).substr(0, 8)},
    }};
    _server.Route(PathOf(ManifestFileName), {.Body = manifest});
    _server.Route(PathOf(RevisionFileName), {.Body = revision.ToJsonString()});
    _server.Route(StatePath, {.Body = R"({"CheckState": "Pass"})"});
    ServeVersionFile(App::Constants::Version);
}

void ContentHost::ServeVersionFile(std::string_view clientVersion) {
    const auto entry = [&](std::string_view platform) {
        return fmt::format(versionEntry, fmt::arg("platform", platform), fmt::arg("version", clientVersion),
                           fmt::arg("host", Address()));
    };
    _server.Route(VersionPath, {.Body = fmt::format("[{}, {}]", entry("android"), entry("ios"))});
}

void ContentHost::SlowDown(double seconds) {
    // The rate holds for each reply: 10 MB in all over 5 seconds is 2 MB per second, so the time
    // fits bundles fetched one after another.
    const double bytesPerSecond = double(_manifest.TotalSize()) / seconds;
    for (const auto& [name, bytes] : _bundles)
        _server.Route(PathOf(name), {.Body = bytes, .BytesPerSecond = bytesPerSecond});
}

void ContentHost::CutOff(const std::string& bundle, int times) {
    // The lambda is not mutable, so it counts down through the pointer. With times at 2, the first
    // two replies stop at half the bytes and the third is whole.
    const auto left = std::make_shared<int>(times); // handlers run one at a time
    _server.Route(PathOf(bundle), [bytes = _bundles.at(bundle), left](const HttpRequest&) {
        HttpReply reply{.Body = bytes};
        if ((*left)-- > 0)
            reply.CutAfter = bytes.size() / 2;
        return reply;
    });
}

void ContentHost::CloseForMaintenance() {
    _server.Route(StatePath, {.Body = R"({"CheckState": "Stop"})"});
}

void ContentHost::DropClientVersion() {
    ServeVersionFile("99.0.0");
}

void ContentHost::GoDown() {
    _server.Route(VersionPath, {.Status = 0});
}

void ContentHost::FillDisk(const std::string& bundlesFolder, const std::string& name) {
    // Files are written beside their place first. That one leads to the system's device that is always full,
    // and goes with the failed attempt.
    const fs::path aside = fs::path(bundlesFolder) / (name + ".new");
    // The name may contain folders, which have to exist for the link. A file left there is removed
    // first, as create_symlink fails on a taken name.
    fs::create_directories(aside.parent_path());
    fs::remove(aside);
    fs::create_symlink("/dev/full", aside);
}

std::vector<std::string> ContentHost::TakeDownloads() {
    const std::vector<HttpRequest> requests = _server.Requests();
    const std::string start = PathOf("");
    std::vector<std::string> names;
    // _seenRequests stays between calls, so each request is looked at once, and a bundle fetched
    // twice is named twice. The manifest and the revision lie under the same start but are not in
    // _bundles, so they are left out.
    for (; _seenRequests < requests.size(); ++_seenRequests)
        if (const std::string& path = requests[_seenRequests].Path;
            path.starts_with(start) && _bundles.contains(path.substr(start.size())))
            names.push_back(path.substr(start.size()));
    return names;
}

}
