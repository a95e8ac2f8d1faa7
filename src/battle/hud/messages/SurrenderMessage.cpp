#include "battle/hud/messages/SurrenderMessage.h"

#include "battle/hud/screen/Viewer.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "foundation/events/battle/MatchEvents.h"

DESCRIBE_COMPONENT(Hud::SurrenderMessage, (), (_canvasGroup), ())

namespace Hud {

using namespace Events;

const EventHandlers& SurrenderMessage::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&SurrenderMessage::OnEnemySurrender>(EventAttributeType::OnEnemySurrender),
        Handler<&SurrenderMessage::OnArenaResultUI>(EventAttributeType::OnArenaResultUI),
    };
    return handlers;
}

void SurrenderMessage::Created() {
    WithEvents::Created();
    _canvasGroup->SetAlpha(0);
}

void SurrenderMessage::OnEnemySurrender(const OnSurrenderParam& surrender) {
    if (surrender.SurrenderTeam != Viewer::MyTeam())
        _canvasGroup->SetAlpha(1);
}

void SurrenderMessage::OnArenaResultUI() {
    _canvasGroup->SetAlpha(0);
}

}
