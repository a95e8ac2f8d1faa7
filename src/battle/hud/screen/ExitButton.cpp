/*
 * Keeps the exit button hidden until the first OnSetShotable event, then shows it outside story
 * stages. The match result binds its click to InGameController, which opens the question.
 */
#include "battle/hud/screen/ExitButton.h"

#include "battle/hud/screen/InGameController.h"
#include "battle/hud/screen/InGameModel.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "foundation/events/EventAttributeType.h"

DESCRIBE_COMPONENT(Hud::ExitButton, (), (enemySurrender), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;

const EventHandlers& ExitButton::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&ExitButton::OnSetShotable>(EventAttributeType::OnSetShotable),
        Handler<&ExitButton::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
    };
    return handlers;
}

void ExitButton::Created() {
    WithEvents::Created();
    Owner().SetShown(false);
}

void ExitButton::OnSetShotable() {
    // The exchange lets only the first call through. The flag lives in the controller, so it
    // outlasts this component.
    if (enemySurrender || std::exchange(InGameController::Instance()->IsEnableExitButton, true))
        return;
    Owner().SetShown(InGameModel::Instance().ArenaMissionType != ArenaMissionType::Story);
}

void ExitButton::OnArenaMatchResult() {
    const Action<> open{InGameController::Instance().Get(), &InGameController::OpenExitPopup};
    // A repeated match result must not bind the click twice.
    if (!enemySurrender && !Get<Button>()->Clicked.Has(open))
        Get<Button>()->Clicked.Add(open);
}

}
