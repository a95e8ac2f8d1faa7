/*
 * Moves a carrier object in a straight line, one fixed step for each call of UpdateMove, with an
 * effect attached to it. The carrier's visibility doubles as the flag for being in flight: Go
 * shows it, Stop hides it, and UpdateMove returns at once while it is hidden.
 */
#include "battle/core/movers/SlingMissile.h"

#include "battle/core/movers/MoverTools.h"
#include "battle/core/queries/MapChecker.h"

namespace Battle::Movers {

using namespace Engine;

namespace {

constexpr glm::vec3 FlightHeight{0, 0.5f, 0};
constexpr float BeyondWalls = 2;

}

SlingMissile::SlingMissile(Ref<SceneObject> owner)
    : _owner(owner), _moveObj(SceneObject::Create("SlingMissile mover", owner)) {
    _moveObj->SetShown(false);
}

void SlingMissile::Go(glm::vec3 start, glm::vec3 direction, float moveDistanceForTick,
                      const Common::StaticData::VAPathInfo& effectPath) {
    _dir = direction;
    _moveDistanceForTick = moveDistanceForTick;
    _moveObj->Transform.SetWorldPosition(start + FlightHeight);
    _moveObj->Transform.LookAlong(direction);
    _moveObj->SetShown(true);
    _effectSerial.Attach(_moveObj, effectPath, _owner);
}

void SlingMissile::UpdateMove() {
    if (!IsMoving())
        return;
    // The step is not scaled by time, so the speed depends on how often this is called.
    _moveObj->Transform.SetWorldPosition(Position() + _dir * _moveDistanceForTick);
    if (!MapChecker::Inner(Position(), BeyondWalls))
        Stop();
}

void SlingMissile::Stop() {
    _effectSerial.Stop();
    if (_moveObj)
        _moveObj->SetShown(false);
}

}
