/*
 * Feeds its object's world position to a TrailPath in each late step and builds the band anew for
 * each drawing. Hiding clears the path, so a later showing does not join up with the old place.
 */
#include "engine/world/TrailGraphic.h"

#include "engine/draw/Material.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

DESCRIBE_COMPONENT(Engine::TrailGraphic, (Engine::WorldGraphic),
                   (Life, LeastDistance, StartWidth, EndWidth, StartColour, EndColour, _faces), (Clear),
                   PlainNames(), Element("StartColour", "startColor"), Element("EndColour", "endColor"))

namespace Engine {

void TrailGraphic::LateStep() {
    Step(Time::FrameSeconds(), Owner().Transform.WorldPosition());
}

void TrailGraphic::Hidden() {
    WorldGraphic::Hidden();
    Clear();
}

const Material& TrailGraphic::UsualLook() const {
    static const Material streak("Streak");
    // The streak look is only for trails without a sprite.
    return GetSprite() == nullptr ? streak : WorldGraphic::UsualLook();
}

void TrailGraphic::Draw(Renderer& renderer) {
    _shape.Clear();
    Build(_shape, Front(_faces, renderer));
    // The path was recorded in world positions, so no placement is applied.
    DrawShape(renderer, _shape, glm::mat4(1));
}

}
