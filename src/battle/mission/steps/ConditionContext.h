#pragma once

#include "engine/base/Ref.h"
#include "staticdata/records/mission/ConditionInfo.h"

namespace Common::StaticData::Mission {
struct StepInfo;
}

namespace Battle {

class ActorContainer;
class MissionEventHandler;
class SkillActivator;
class StepController;

using ConditionParams = std::vector<Common::StaticData::Mission::ConditionParam>;

// What a condition is made with. A copy is its clone. The guidance of ordinary battles gives only the events,
// the actors and perhaps the skills; a mission gives all but the skills.
struct ConditionContext {
    int TypeSerial = 0;
    int CreatedStepIndex = 0;
    std::shared_ptr<const Common::StaticData::Mission::StepInfo> StepInfo; // none for a stepless condition
    std::shared_ptr<const Common::StaticData::Mission::ConditionInfo> Info;
    ConditionParams Params;
    Engine::Ref<MissionEventHandler> eventHandler;
    Engine::Ref<ActorContainer> actorContainer;
    Engine::Ref<SkillActivator> skillActivator;
    Engine::Ref<StepController> stepController;
};

}
