/*
 * Finds what a screen point touches: the interface, the ground or a monster. Ground casts the
 * camera's ray onto the plane at height 0, and Monster measures from that point to the actors, so
 * both depend on where the camera is in this frame.
 */
#include "battle/input/touch/UnderFinger.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/input/AimingContext.h"
#include "battle/input/touch/UIRaycaster.h"
#include "engine/ui/Screen.h"
#include "engine/world/Camera.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "ui/popups/ClosablePopup.h"
#include "ui/popups/MessageBox.h"
#include "ui/popups/OpenPopups.h"

#include <glm/geometric.hpp>

#include <limits>

namespace Battle::UnderFinger {

using namespace Engine;
using Common::Types::SizeType;
using Common::Types::TeamType;

namespace {

// A size without an entry gets radius 0, and such an actor cannot be touched at all. If two
// entries share a size, the last one counts.
float ClickRadiusOf(const Actor& actor) {
    const auto& pushing = actor.ActorInfo().PusingInfo;
    const SizeType size = pushing != nullptr ? pushing->SizeType : SizeType::None;
    float radius = 0;
    for (const auto& entry : Aiming::Settings().ActorClickRadius)
        if (entry->Type == size)
            radius = entry->Radius;
    return radius;
}

// A card's tooltip, say, or the question whether to give up: a finger beside it must not fling what stands
// there. The box for a lost connection is open all the time, and shows itself when it is needed.
bool IsPopupOpen() {
    return std::ranges::any_of(UI2::OpenPopups::All(), [](Ref<SceneObject> popup) {
        return popup && (popup->Get<UI2::ClosablePopup>() || popup->Get<UI2::MessageBox>());
    });
}

}

bool IsScreen(glm::vec2 screenPoint) {
    // CheckEntered leaves the blockers out; InputHandler asks for those separately in each frame.
    return IsPopupOpen() || UIRaycaster::Instance()->CheckEntered(screenPoint);
}

glm::vec3 Ground(glm::vec2 screenPoint) {
    const Ref<Camera> camera = Aiming::BattleCamera();
    if (!camera)
        return glm::vec3(0);
    const View::Ray ray = camera->RayThrough(glm::clamp(screenPoint, glm::vec2(0), Screen::Size()));
    // From a height of 10 with a direction of -0.5 in y, the distance is 20. A level ray would
    // divide by zero, so it gives the point below the camera instead.
    const float distance = ray.Direction.y != 0 ? -ray.Origin.y / ray.Direction.y : 0;
    const glm::vec3 point = ray.Origin + ray.Direction * distance;
    return {point.x, 0, point.z};
}

Ref<Actor> Monster(const ActorContainer& actors, glm::vec2 screenPoint,
                   const std::function<bool(const Actor&)>& predicate) {
    const glm::vec3 point = Ground(screenPoint);
    Ref<Actor> nearest;
    float least = std::numeric_limits<float>::infinity();
    for (const TeamType team : {TeamType::Black, TeamType::White}) {
        for (const Ref<ActorBase> member : actors.GetActors(team)) {
            const Ref<Actor> actor = member ? member->AsActor() : nullptr;
            if (!actor)
                continue;
            const float distance = glm::distance(point, actor->Position());
            // Each actor has to lie within its own radius: one at 0.8 with radius 0.5 loses to one
            // at 1.0 with radius 1.5. A nearer one that the predicate refuses does not hide those
            // behind it, and at equal distance the first found stays.
            if (distance < std::min(least, ClickRadiusOf(*actor)) && predicate(*actor)) {
                least = distance;
                nearest = actor;
            }
        }
    }
    return nearest;
}

}
