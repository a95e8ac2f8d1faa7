#pragma once

#include "foundation/util/ServerAddress.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>

namespace Foundation {

// Keeps the client from sending one request twice in quick succession, or again while the answer to the first
// is still out. The same path with other values is another request.
//
//     if (!checker.CanRequest(path))
//         return;
//     Send(path);
//     checker.LockUntilResponse(path); // or Update, for one that may overlap but not too soon
class IntervalChecker {
public:
    bool CanRequest(std::string_view restApi, const PathVariables& pathVariables = {}) const;

    void LockUntilResponse(std::string_view restApi, const PathVariables& pathVariables = {});
    void UnlockOnResponse(std::string_view restApi, const PathVariables& pathVariables = {});
    // It is sent now.
    void Update(std::string_view restApi, const PathVariables& pathVariables = {});
    // It may be sent again at once.
    void Reset(std::string_view restApi, const PathVariables& pathVariables = {});
    void Clear();

private:
    static constexpr int64_t _interval = 1000; // milliseconds

    std::unordered_map<std::string, int64_t> _lastRequests;
    std::unordered_set<std::string> _lockedRequests;
};

}
