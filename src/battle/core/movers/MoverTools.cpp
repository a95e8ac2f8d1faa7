#include "battle/core/movers/MoverTools.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "presentation/effects/EffectManager.h"

namespace Battle::Movers {

using namespace Engine;
using Presentation::EffectManager;

float RoutineSeconds() {
    return Foundation::CoroutineManager::ManuallyUpdate ? Time::FixedStep() : Time::FrameSeconds();
}

void ReplaceEffect(int& serial, Ref<SceneObject> node, const Common::StaticData::VAPathInfo& path,
                   Ref<SceneObject> owner) {
    ActorEffects::Detach(serial);
    if (path.IsEmpty())
        return;
    serial = EffectManager::Instance()->Attach(node, path);
    EffectManager::Instance()->TryApplyTeamColor(serial, owner);
}

glm::vec3 ResolveOffset(Ref<Actor> actor,
                        const std::shared_ptr<Common::StaticData::Action::OffsetInfo>& offset) {
    if (offset == nullptr)
        return glm::vec3(0);
    return actor ? actor->GetOffset(*offset) : glm::vec3(offset->X, offset->Y, offset->Z);
}

}
