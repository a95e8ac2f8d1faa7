/*
 * Carries the lobby mission that a tutorial event is about. Setting one also tells whether it is
 * complete; activating and completing need no flag, since the type of the event says it.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"

#include <memory>

namespace Common::StaticData::Mission {
struct LobbyMissionInfo;
}

// The lessons that the lobby gives a newcomer.
namespace Events {

struct OnSetTutorialParam : EventParamType {
    std::shared_ptr<Common::StaticData::Mission::LobbyMissionInfo> MissionInfo;
    bool IsComplete = false;
};

struct OnActiveTutorialParam : EventParamType {
    std::shared_ptr<Common::StaticData::Mission::LobbyMissionInfo> MissionInfo;
};

struct OnCompleteTutorialParam : EventParamType {
    std::shared_ptr<Common::StaticData::Mission::LobbyMissionInfo> MissionInfo;
};

}
