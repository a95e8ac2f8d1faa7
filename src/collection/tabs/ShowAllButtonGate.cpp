/*
 * Reveals its own object according to whether the place AllButtons is open, and decides anew at
 * each change that Places reports.
 */
#include "collection/tabs/ShowAllButtonGate.h"

#include "engine/reflect/Describe.h"
#include "online/player/Places.h"
#include "ui/widgets/Reveal.h"

DESCRIBE_COMPONENT(UI2::ShowAllButtonGate, (), (), ())

namespace UI2 {

const Events::EventHandlers& ShowAllButtonGate::GetEventHandlers() const {
    // Built once and shared by all instances, so the returned reference stays valid.
    static const auto handlers = ::Lobby::Places::AtEachChange<&ShowAllButtonGate::Refresh>();
    return handlers;
}

void ShowAllButtonGate::Refresh() {
    Reveal(Owner(), ::Lobby::Places::IsOpen(::Lobby::Place::AllButtons));
}

}
