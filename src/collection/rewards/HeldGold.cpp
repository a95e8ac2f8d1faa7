/*
 * Waits a moment, then runs the callback, sends out the starting position and has the gold shown.
 */
#include "collection/rewards/HeldGold.h"

#include "engine/tween/Tween.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/requests/Belongings.h"

namespace UI2 {

using namespace Engine;

void HeldGold::Release(int gold, Ref<SceneObject> from, Action<> show) {
    constexpr float delay = 0.2f;
    Tween::Later(delay, [gold, from, show = std::move(show)] {
        show();
        // Tested after the delay, since the object may be destroyed meanwhile; the position is
        // also read only now, in case it has moved.
        if (from)
            Events::Send(Events::EventAttributeType::OnChangeGetRewardMotionPosition,
                         Events::OnChangeGetRewardMotionPositionParam(from->Transform.WorldPosition()));
        ::Lobby::Belongings::ShowGold(gold);
    });
}

}
