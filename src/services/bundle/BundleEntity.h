#pragma once

#include "engine/device/Files.h"
#include "engine/device/WebRequest.h"

namespace Bundle {

// Counts the attempts at downloading one bundle.
class BundleEntity {
public:
    static constexpr int MaxTryCount = 5;
    static constexpr double StallSeconds = 10; // the bar stands still through all attempts

    Engine::WebRequest CreateRequest(std::string_view baseAddress, std::string_view name) {
        ++_tryCount;
        return Engine::WebRequest::Get(Engine::Files::Join(baseAddress, name),
                                       {.StallSeconds = StallSeconds});
    }
    int TryCount() const { return _tryCount; }
    bool ExceedMaxTry() const { return _tryCount >= MaxTryCount; }

private:
    int _tryCount = 0;
};

}
