#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace Bundle {

// How far one download run has come.
struct BundleUpdateProgressInfo {
    struct CountAndSize {
        int Count = 0;
        int64_t Size = 0;
    };
    struct CountAndSize2 {
        std::string Name;
        int64_t ReceivedSize = 0;
        int64_t TotalSize = 0;
    };

    CountAndSize Total;
    CountAndSize Completed;
    std::optional<CountAndSize2> Current; // none between two bundles
    std::string Error;                    // empty while all goes well
};

// The error is empty when the check has succeeded; `other` is a note for the log.
using BundleCheckUpdateCallback =
    std::function<void(const std::string& error, int64_t updateSize, const std::string& other)>;
using BundleUpdateCallback = std::function<void(const BundleUpdateProgressInfo& progressInfo)>;

}
