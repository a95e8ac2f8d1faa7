/*
 * Answers small geometric questions, tells how an actor moves when flung, and finds the nearest
 * living actor, all without keeping any state.
 */
#include "battle/core/queries/UtilityTool.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/controllers/MoveController.h"
#include "engine/math/Vectors.h"
#include "staticdata/records/battle/MoveInfo.h"

#include <fmt/format.h>

namespace Battle::UtilityTool {

using namespace Engine;

// The angle between two vectors has no sign, so x supplies the side: (1, 0, 0) gives 90 and (-1,
// 0, 0) gives -90. Straight back, with x at 0, gives 180.
float WorldAngle(glm::vec3 vector) {
    const float angle = AngleBetween(Forward, vector);
    return vector.x < 0 ? -angle : angle;
}

glm::vec3 ForwardOf(Common::Types::TeamType team) {
    return team == Common::Types::TeamType::Black ? Forward : -Forward;
}

std::string ToText(glm::vec3 vector) {
    return fmt::format("({:.4g}, {:.4g}, {:.4g})", vector.x, vector.y, vector.z);
}

const Common::StaticData::MoveInfo* CurrentMoveOf(const Actor& actor) {
    const Ref<MoveController> mover = actor.MoveController();
    return mover ? mover->StaticInfo().get() : nullptr;
}

// The cast turns null into null, so an actor without a mover counts as not lobbed.
bool IsLobbed(const Actor& actor) {
    return dynamic_cast<const Common::StaticData::ParabolicInfo*>(CurrentMoveOf(actor)) != nullptr;
}

// Serial 0 excludes nobody. Empty references are skipped, and the result is none if no actor is
// left. The strict comparison keeps the earlier of two equals.
Ref<ActorBase> FindNearActor(glm::vec3 position, std::span<const Ref<ActorBase>> actors, int serial) {
    Ref<ActorBase> nearest;
    float least = std::numeric_limits<float>::infinity();
    for (const Ref<ActorBase> actor : actors) {
        if (!actor || actor->IsDead() || (serial != 0 && actor->Serial() == serial))
            continue;
        if (const float distance = glm::distance(position, actor->Position()); distance < least) {
            least = distance;
            nearest = actor;
        }
    }
    return nearest;
}

Ref<ActorBase> FindNearActor(const ActorBase& standard, std::span<const Ref<ActorBase>> actors) {
    return FindNearActor(standard.Position(), actors, standard.Serial());
}

}
