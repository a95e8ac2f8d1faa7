/*
 * Adds up frame times and, on the first frame past the limit, signals before it destroys its
 * owner, so listeners are told first.
 */
#include "battle/mission/spare/MissionLoading.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

DESCRIBE_COMPONENT(Battle::MissionLoading, (), (OnFInishVsAni), ())

namespace Battle {

void MissionLoading::FrameStep() {
    constexpr float introSeconds = 2;
    _time += Engine::Time::FrameSeconds();
    if (_time <= introSeconds)
        return;
    OnFInishVsAni();
    Engine::SceneObject::Destroy(&Owner());
}

}
