/*
 * Draws a line between two points by moving the ends of a prefab's line graphic, which stays
 * hidden until the first Draw. Without the prefab or its graphic, nothing happens.
 */
#include "battle/core/movers/MoveLiner.h"

#include "engine/world/LineGraphic.h"
#include "ui/CreateFromAsset.h"

namespace Battle::Movers {

using namespace Engine;

MoveLiner::MoveLiner(Ref<SceneObject> owner) {
    if (const Ref<SceneObject> line = UI2::CreateFromAsset("prefab:ComboAction/MoveLiner", owner))
        _renderer = line->Get<LineGraphic>();
    Stop();
}

void MoveLiner::Draw(glm::vec3 start, glm::vec3 end, float height) {
    if (!_renderer)
        return;
    _renderer->Owner().SetShown(true);
    // Both ends take the given height, so the line lies level.
    _renderer->SetPoint(0, {start.x, height, start.z});
    _renderer->SetPoint(1, {end.x, height, end.z});
}

void MoveLiner::Stop() {
    if (_renderer)
        _renderer->Owner().SetShown(false);
}

}
