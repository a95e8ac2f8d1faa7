/*
 * Sends the requests for the hand as UI events and keeps no state, so the latest call decides what
 * everybody sees.
 */
#include "battle/mission/guidance/DragHand.h"

#include "battle/core/queries/ArenaHelper.h"
#include "engine/math/Vectors.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/AimEvents.h"

#include <limits>

namespace Battle::DragHand {

using Events::EventAttributeType;

void Show(glm::vec3 worldPoint) {
    // One argument fills all three components, which gives a point that no real position can
    // equal.
    constexpr glm::vec3 noMessage{std::numeric_limits<float>::infinity()};
    Events::Send(EventAttributeType::OnShowShotDragUI,
                 Events::OnShowShotDragUIParam(worldPoint, noMessage, true));
}

void ShowWhereDragsBegin() {
    Show(ArenaHelper::GetShotDraggableActorPosition());
}

void Turn(glm::vec3 direction) {
    const float degrees = Engine::AngleBetween(Engine::Forward, direction);
    // The angle has no sign, so x gives the side: 30 degrees towards positive x sends -30.
    Events::Send(EventAttributeType::OnChangeShotDragUIAngle,
                 Events::OnChangeShotDragUIAngle(direction.x >= 0 ? -degrees : degrees));
}

void Hide() {
    Events::Send(EventAttributeType::OnHideShotDragUI, Events::OnHideShotDragUIParam(true));
}

}
