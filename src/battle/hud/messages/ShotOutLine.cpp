#include "battle/hud/messages/ShotOutLine.h"

#include "battle/core/world/Tables.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/Clone.h"
#include "foundation/events/EventAttributeType.h"
#include "staticdata/records/battle/InGameInfo.h"

DESCRIBE_COMPONENT(Hud::ShotOutLine, (), (_pointTemplate, _padding, _frameRect), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using Battle::Tables;

const EventHandlers& ShotOutLine::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ShotOutLine::OnInputPress>(EventAttributeType::OnInputPress),
        Handler<&ShotOutLine::OnInputRelease>(EventAttributeType::OnInputRelease),
    };
    return handlers;
}

void ShotOutLine::Init(float width, float height) {
    for (const Ref<SceneObject>& old : _frameRect->Children())
        SceneObject::Destroy(old);
    for (const auto& point : Tables().GetInGameInfo()->GetOutlinePoints(width, height)) {
        const Ref<SceneObject> dot = Clone(_pointTemplate, _frameRect);
        dot->Transform.SetAnchoredPosition({point.X, point.Y});
        dot->SetShown(true);
    }
    _frameRect->Transform.SetSize({width - _padding.x - _padding.y, height - _padding.z - _padding.w});
}

void ShotOutLine::OnInputPress() {
    Owner().SetShown(true);
}

void ShotOutLine::OnInputRelease() {
    Owner().SetShown(false);
}

}
