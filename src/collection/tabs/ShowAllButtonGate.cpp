#include "collection/tabs/ShowAllButtonGate.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/LobbyEvents.h"
#include "online/player/Lessons.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(UI2::ShowAllButtonGate, (), (), ())

namespace UI2 {

using Events::EventAttributeType;

namespace {

bool ShowsAllButtons(const ::Lobby::Lessons::Lesson& lesson) {
    return ::Lobby::Lessons::Is(lesson, Common::Types::LobbyCompleteConditionType::ShowAllButton);
}

}

const Events::EventHandlers& ShowAllButtonGate::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ShowAllButtonGate::OnSetTutorial>(EventAttributeType::OnSetTutorial),
        Events::Handler<&ShowAllButtonGate::OnCompleteTutorial>(EventAttributeType::OnCompleteTutorial),
    };
    return handlers;
}

void ShowAllButtonGate::OnSetTutorial(const Events::OnSetTutorialParam& lesson) {
    if (ShowsAllButtons(lesson.MissionInfo))
        SetOpen(lesson.IsComplete);
}

void ShowAllButtonGate::OnCompleteTutorial(const Events::OnCompleteTutorialParam& lesson) {
    if (ShowsAllButtons(lesson.MissionInfo))
        SetOpen(true);
}

void ShowAllButtonGate::SetOpen(bool isOpen) {
    Reveal(Owner(), isOpen);
}

}
