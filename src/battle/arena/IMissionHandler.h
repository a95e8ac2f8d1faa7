/*
 * An interface of four calls, without state or bodies: a reset, the client's step index, the end
 * of the mission and a ready protocol message. The implementer carries them out.
 */
#pragma once

#include "foundation/shared/Types.h"
#include "protocol/Messages.h"

#include <string>
#include <vector>

namespace Battle {

// Takes what a mission's script asks of the server there.
class IMissionHandler {
public:
    virtual ~IMissionHandler() = default;

    virtual void OnRequestReset(int stepIndex, const std::vector<std::string>& clientParam) = 0;
    virtual void OnSetClientStepIndex(int stepIndex) = 0;
    virtual void OnRequestEndMission(Common::Types::EndMissionType type, int stepIndex) = 0;
    virtual void OnRequestSend(const Common::Protocol::Message& message) = 0;
};

}
