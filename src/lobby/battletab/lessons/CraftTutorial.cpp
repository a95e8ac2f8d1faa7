/*
 * A routine aims the hand at a slot anew each frame, while the late step shows the hand of the
 * popup as long as that is open. Neither ends the lesson; only the event of an opened cube does.
 */
#include "lobby/battletab/lessons/CraftTutorial.h"

#include "engine/scene/SceneObject.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "lobby/battletab/slots/CubeSlot.h"
#include "lobby/battletab/slots/CubeSlotInfoPopup.h"
#include "lobby/battletab/slots/CubeSlotsView.h"
#include "online/player/CubeSlotRules.h"

#include <algorithm>

namespace UI2::Lobby::Battle {

constexpr Engine::Seconds untilThePiecesHaveLanded{2};

const Events::EventHandlers& CraftTutorial::GetEventHandlers() const {
    // The base's handlers are copied and extended, since a list of this class alone would silence
    // them.
    static const Events::EventHandlers handlers = [all = LessonScript::GetEventHandlers()]() mutable {
        all.push_back(
            Events::Handler<&CraftTutorial::OnOpenCubeSlot>(Events::EventAttributeType::OnOpenCubeSlot));
        return all;
    }();
    return handlers;
}

Engine::Routine CraftTutorial::Guide() {
    co_yield untilThePiecesHaveLanded;
    for (const auto& slots = Get<CubeSlotsView>()->CubeSlots();; co_yield Engine::NextFrame()) {
        const auto filled = std::ranges::find_if(
            slots, [](const auto& slot) { return ::Lobby::CubeSlotRules::HasCube(slot->Model()); });
        // With no cube in any slot it is the first one, so the row must not be empty.
        PointAt(&(filled != slots.end() ? *filled : slots.front())->Owner());
    }
}

void CraftTutorial::LateStep() {
    if (CubeSlotInfoPopup::IsOpen())
        CubeSlotInfoPopup::Instance()->ShowTutorialHand();
}

void CraftTutorial::OnOpenCubeSlot(const Events::OnOpenCubeSlotParam& reply) {
    // After a failed opening the lesson goes on, and the player can try again.
    if (reply.ErrorCode == ::Lobby::LobbyErrors::Success)
        Complete();
}

}
