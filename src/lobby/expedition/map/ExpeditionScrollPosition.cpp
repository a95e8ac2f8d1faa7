/*
 * Slides the map sideways over several frames and calls onArrival once it stands at its target. As
 * a routine it gives up control each frame, so one that is stopped on the way does not get to that
 * call.
 */
#include "lobby/expedition/map/ExpeditionScrollPosition.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/ScrollArea.h"

#include <cmath>

namespace UI2::Lobby::Expedition {

constexpr float movingSeconds = 0.2f;

Engine::Routine ExpeditionScrollPosition::FocusAt(Engine::Ref<Engine::ScrollArea> map, float x,
                                                  Engine::Action<> onArrival) {
    Engine::Transform& content = map->Content()->Transform;
    // Half the surplus width is how far the content can shift either way. Content of 3000 in a
    // viewport of 1000 gives 1000, so x = 1400 asks for -1400 and gets -1000. Content narrower
    // than the viewport gives 0.
    const float farthest = std::max(0.f, content.Size().x - map->Viewport()->Transform.Size().x) / 2;
    const glm::vec2 start = content.AnchoredPosition();
    const float target = std::clamp(-x, -farthest, farthest);
    map->SetVelocity({0, 0}); // a glide that goes on would undo the selection
    for (float elapsed = 0; elapsed < movingSeconds;) {
        elapsed += Engine::Time::FrameSeconds();
        content.SetAnchoredPosition(
            {std::lerp(start.x, target, std::min(elapsed / movingSeconds, 1.f)), start.y});
        co_yield Engine::NextFrame();
    }
    content.SetAnchoredPosition({target, start.y});
    onArrival();
}

}
