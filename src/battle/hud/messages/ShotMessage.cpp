#include "battle/hud/messages/ShotMessage.h"

#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "foundation/events/battle/AimEvents.h"

DESCRIBE_COMPONENT(Hud::ShotMessage, (), (), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;

const EventHandlers& ShotMessage::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ShotMessage::OnShowShotDragUI>(EventAttributeType::OnShowShotDragUI),
        Handler<&ShotMessage::OnHideShotDragUI>(EventAttributeType::OnHideShotDragUI),
        Handler<&ShotMessage::OnChangeAngle>(EventAttributeType::OnChangeShotDragUIAngle),
        Handler<&ShotMessage::OnArenaResult>(EventAttributeType::OnArenaResult),
    };
    return handlers;
}

void ShotMessage::OnShowShotDragUI(const OnShowShotDragUIParam& hint) {
    if (!hint.IsForceMessage)
        return;
    Show(Owner().Find("Image"), false);
    SetLabel(LabelOf(&Owner(), "Text"), "");
    Owner().Transform.SetAnchoredPosition({0, -127});
    SetVisible(true);
    PlaceOver(*Owner().Find("ShotHandMotion"), hint.HandPosition);
}

void ShotMessage::OnHideShotDragUI() {
    SetVisible(false);
    TurnHand(0);
}

void ShotMessage::OnChangeAngle(const Events::OnChangeShotDragUIAngle& change) {
    TurnHand(change.Angle);
}

void ShotMessage::OnArenaResult() {
    SceneObject::Destroy(&Owner());
}

void ShotMessage::SetVisible(bool visible) {
    const Ref<FadeGroup> group = Get<FadeGroup>();
    group->SetAlpha(visible ? 1 : 0);
    group->SetInteractive(visible);
    group->SetBlocksTouches(visible);
    Show(Owner().Find("ShotHandMotion"), visible); // its animation would keep the screen from resting
}

void ShotMessage::TurnHand(float degrees) {
    Owner()
        .Find("ShotHandMotion")
        ->Transform.SetLocalEuler({0, Viewer::MyTeam() == TeamType::White ? 180 : 0, degrees});
}

}
