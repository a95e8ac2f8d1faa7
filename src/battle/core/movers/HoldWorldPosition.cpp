/*
 * Counts time from Hold, shows the effect once the start time has passed and ends it at the total
 * time. With a start of 0.5 s and a total of 2 s it is shown for about 1.5 s.
 */
#include "battle/core/movers/HoldWorldPosition.h"

#include "battle/core/movers/MoverTools.h"

namespace Battle::Movers {

using namespace Engine;

HoldWorldPosition::HoldWorldPosition(Ref<SceneObject> owner)
    : _owner(owner), _holdObj(SceneObject::Create("hold", owner)) {}

void HoldWorldPosition::Hold(glm::vec3 position, float startTime, float totalProcessTime,
                             const Common::StaticData::VAPathInfo& effectPath) {
    Stop();
    _holdPosition = position;
    _startTime = startTime;
    _totalProcessTime = totalProcessTime;
    _effectPath = effectPath;
    _passedTime = 0;
    _isActive = true;
}

void HoldWorldPosition::Update(float seconds) {
    if (!_isActive)
        return;
    _passedTime += seconds;
    if (_passedTime < _startTime)
        return;

    if (_holdObj) {
        _holdObj->Transform.SetWorldPosition(_holdPosition); // its parent moves
        if (!_effectSerial.IsHeld())
            _effectSerial.Attach(_holdObj, _effectPath, _owner);
    }
    // Stop comes before the notification, so that a handler may call Hold again without having its
    // new effect stopped here.
    if (_passedTime >= _totalProcessTime) {
        Stop();
        Notify(OnFinish);
    }
}

void HoldWorldPosition::Stop() {
    _isActive = false;
    _effectSerial.Stop();
}

}
