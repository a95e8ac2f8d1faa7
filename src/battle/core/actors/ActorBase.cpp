/*
 * Holds what actors of every kind share: identity, the glide to a synced position, and helpers
 * that make rotation, shadow and overhead displays. GlideTo starts a routine that moves the actor
 * step by step, and _isSyncPositionDone tells those who wait when it has ended or been stopped.
 */
#include "battle/core/actors/ActorBase.h"

#include "battle/core/actors/ActorContainer.h"
#include "battle/core/looks/RotationController.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/Tables.h"
#include "engine/math/Numbers.h"
#include "engine/math/Rotation.h"
#include "engine/world/ShadowProjector.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/core/Debug.h"
#include "presentation/Viewer.h"
#include "presentation/camera/ShakeController.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "ui/CreateFromAsset.h"

#include <glm/geometric.hpp>

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;

void ActorBase::Init(ActorContainer& actorContainer, IStatusController& statusController,
                     const ActorEntry& entry) {
    // GetActorContainer dereferences this pointer, so Init must come before any use of it, and the
    // container must outlive the actor.
    _actorContainer = &actorContainer;
    _serial = entry.Serial;
    _id = entry.Id;
    _team = entry.Team;
    _shakeCont = Owner().Add<Presentation::ShakeController>();
    _shakeCont->ShakePosition = true;
}

ActorContainer& ActorBase::GetActorContainer() const {
    return *_actorContainer;
}

void ActorBase::GlideTo(glm::vec3 position, float stepSeconds) {
    // The dot product is not finite if any component is NaN or infinite, so one test covers all
    // three. A refused position leaves a running glide as it is.
    if (!std::isfinite(glm::dot(position, position))) {
        Debug::LogErrorFormat("{} was sent to no place", Owner().Name());
        return;
    }
    StopGlide();
    // Set after StopGlide, which marks the glide as done, and before the start, so a glide that
    // ends at once still leaves it true.
    _isSyncPositionDone = false;
    _syncCoroutine = CoroutineManager::StartCoroutine(this, Glide(position, stepSeconds));
}

// Marks the glide as done even short of its goal, so nobody waits for a routine that no longer
// runs.
void ActorBase::StopGlide() {
    CoroutineManager::StopCoroutine(std::exchange(_syncCoroutine, nullptr));
    _isSyncPositionDone = true;
}

// Each step covers a fixed share of what is left. With a share of 0.5 and a distance of 1, it
// leaves 0.5, 0.25, 0.125 and 0.0625, then snaps to the goal.
Routine ActorBase::Glide(glm::vec3 position, float stepSeconds) {
    const float share = Tables().DirectingInfo()->SanpingMoveSpeed;
    while (glm::distance(Position(), position) >= 0.1f) {
        const glm::vec3 next = Lerp(Position(), position, share);
        if (next == Position()) // it would never arrive, and the turn waits for it
            break;
        SetPosition(next);
        co_yield Seconds{stepSeconds};
    }
    SetPosition(position);
    _isSyncPositionDone = true;
}

// Reads the depths of the top and bottom walls, so both must be in place before an actor is
// initialised.
std::unique_ptr<RotationController> ActorBase::MakeRotationController(float tiltAtBottom, float tiltAtTop) {
    const auto depthOf = [](ArenaHelper::Wall side) {
        return ArenaHelper::GetWallObject(side)->Transform.WorldPosition().z;
    };
    auto controller = std::make_unique<RotationController>(this);
    controller->InitPrecontroller(depthOf(ArenaHelper::Wall::Top), depthOf(ArenaHelper::Wall::Bottom),
                                  tiltAtBottom, tiltAtTop);
    return controller;
}

// May return none if the prefab yields no projector; the caller gets that result as it is.
Ref<ShadowProjector> ActorBase::MakeShadow(float size) {
    const auto shadow = UI2::CreateFromAsset<ShadowProjector>("prefab:BlobShadowProjector", &Owner());
    if (shadow)
        shadow->SetOrthographicSize(size);
    return shadow;
}

void ActorBase::HangOverhead(SceneObject& display, glm::vec3 offset) {
    display.SetParent(&Owner());
    display.Transform.SetLocalPosition(offset);
    // Set in world space after parenting, so the owner's own rotation does not tilt the display.
    // The white viewer gets it turned by half a circle.
    display.Transform.SetWorldRotation(FromEuler({90, Presentation::Viewer::IsWhite() ? 180 : 0, 0}));
}

}
