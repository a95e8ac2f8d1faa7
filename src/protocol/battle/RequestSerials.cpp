/*
 * Tells by its descriptor whether a message answers a numbered request, and gives the request's
 * name with the serial that the answer repeats. Other messages give none, which is no error.
 */
#include "protocol/battle/RequestSerials.h"

#include "protocol/battle/MissionReward.pb.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "protocol/battle/ShotResult.pb.h"

namespace Common::Protocol::Battle {

std::optional<AnsweredRequest> FindAnsweredRequest(const google::protobuf::Message& answer) {
    const auto* kind = answer.GetDescriptor();
    if (kind == ShotResult::descriptor())
        return AnsweredRequest{"ShotInfo", static_cast<const ShotResult&>(answer).serial()};
    if (kind == ResetSingleArenaResult::descriptor())
        return AnsweredRequest{"ResetSingleArena",
                               static_cast<const ResetSingleArenaResult&>(answer).serial()};
    // Request and answer have unrelated names here: the end of a stage is answered by
    // CompleteMission.
    if (kind == CompleteMission::descriptor())
        return AnsweredRequest{"EndSingleArena", static_cast<const CompleteMission&>(answer).serial()};
    return std::nullopt;
}

}
