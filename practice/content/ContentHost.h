#pragma once

#include "practice/http/HttpServer.h"
#include "services/bundle/Manifest.h"

namespace Practice {

// Plays the content host on 127.0.0.1: version file, state of the service, notices, revision file, manifest
// and bundles. It starts open and in good health; each of its failures can be ordered.
//
//     ContentHost host(ContentHost::ReadFolder(builtBundles));
//     host.CloseForMaintenance();
class ContentHost {
public:
    using Bundles = std::map<std::string, std::string>; // names and bytes

    static constexpr const char* VersionPath = "/versions/version_info.json";
    static constexpr const char* StatePath = "/state.json";

    explicit ContentHost(Bundles bundles);
    static Bundles ReadFolder(const std::string& folder);

    std::string Address() const { return _server.Address(); }
    std::string BundlesAddress() const; // as a bundle service takes it: with the client's version
    // Of a bundle, of "revision.json" or of "manifest.json", for routes of one's own.
    static std::string PathOf(std::string_view name);

    // A new content build. All failures of the host end.
    void Publish(Bundles bundles);
    const ::Bundle::Manifest& Manifest() const { return _manifest; }

    // Downloading everything takes about so long.
    void SlowDown(double seconds);
    // So many answers for this bundle break off in the middle; later ones are whole.
    void CutOff(const std::string& bundle, int times);
    void CloseForMaintenance();
    // The version file knows newer clients only.
    void DropClientVersion();
    // Hangs up on whoever asks for the version file.
    void GoDown();
    // The disk is the device's: the next attempt to write this file below its bundles folder finds no room.
    static void FillDisk(const std::string& bundlesFolder, const std::string& name);

    // The bundles asked for since the last call, in order, once for each attempt.
    std::vector<std::string> TakeDownloads();
    HttpServer& Server() { return _server; }

private:
    void ServeVersionFile(std::string_view clientVersion);

    Bundles _bundles;
    ::Bundle::Manifest _manifest;
    size_t _seenRequests = 0;
    HttpServer _server;
};

}
