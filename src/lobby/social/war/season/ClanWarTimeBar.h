#pragma once

#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

namespace Social {

// Fills its picture as the time of a step goes by. One that finds nothing gone by yet stays empty for good.
class ClanWarTimeBar final : public Engine::Component {
public:
    void Start(Engine::DateTime begin, Engine::DateTime end);

protected:
    void FrameStep() override;

private:
    Engine::DateTime _endTime;
    Engine::TimeSpan _maxTime;
    Engine::DateTime _checkTime;
    bool _isCompletWaiting = true;
};

}
