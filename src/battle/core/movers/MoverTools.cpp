/*
 * Gives the movers the length of a step and turns a record's offset into a vector.
 */
#include "battle/core/movers/MoverTools.h"

#include "battle/core/actors/Actor.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"

namespace Battle::Movers {

using namespace Engine;

float RoutineSeconds() {
    return Foundation::CoroutineManager::ManuallyUpdate ? Time::FixedStep() : Time::FrameSeconds();
}

glm::vec3 ResolveOffset(Ref<Actor> actor,
                        const std::shared_ptr<Common::StaticData::Action::OffsetInfo>& offset) {
    // No offset means no shift, so callers can add the result without a check.
    if (offset == nullptr)
        return glm::vec3(0);
    return actor ? actor->GetOffset(*offset) : glm::vec3(offset->X, offset->Y, offset->Z);
}

}
