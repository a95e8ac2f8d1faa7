#pragma once

#include <cstdint>
#include <string>

namespace Bundle {

// What the content update tells the analytics service, which lies in a room above.
class IUpdateAnalytics {
public:
    virtual ~IUpdateAnalytics() = default;

    virtual void FirstDownload() = 0; // the device has no bundles yet
    virtual void DownloadStarted(int64_t mebibytes) = 0;
    virtual void DownloadDone(int64_t mebibytes) = 0;
    virtual void ManifestUnreadable(const std::string& reason) = 0;
};

}
