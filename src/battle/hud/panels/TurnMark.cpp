/*
 * Shows a side's mark during its turn and hides it at the result.
 */
#include "battle/hud/panels/TurnMark.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/TurnEvents.h"

DESCRIBE_COMPONENT(Hud::TurnMark, (Hud::SideComponent), (_mark), ())

namespace Hud {

using namespace Events;

const EventHandlers& TurnMark::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&TurnMark::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&TurnMark::OnArenaResult>(EventAttributeType::OnArenaResult),
    };
    return handlers;
}

// Both sides hear each change, so the same comparison lights one mark and puts out the other.
void TurnMark::OnChangeTurn(const OnChangeTurnParam& turn) {
    Show(_mark, turn.Team == Team());
}

// No further turn change is needed to clear the mark.
void TurnMark::OnArenaResult() {
    Show(_mark, false);
}

}
