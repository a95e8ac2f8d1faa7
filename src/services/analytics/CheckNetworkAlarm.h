#pragma once

#include "foundation/core/SingletonComponent.h"

#include <atomic>

namespace Analytics {

// Keeps a record in the settings of how densely network errors come. Asking for the instance starts it.
class CheckNetworkAlarm final : public Foundation::SingletonComponent<CheckNetworkAlarm> {
public:
    // From any thread; each frame books one.
    static void OccurNetError() { ++_needOccurNetError; }

protected:
    void Init() override { _needOccurNetError = 0; }
    void FrameStep() override;

private:
    static inline std::atomic<int> _needOccurNetError = 0;
};

}
