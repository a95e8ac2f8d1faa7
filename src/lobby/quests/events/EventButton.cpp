/*
 * Switches a lobby button between two looks, depending on whether a quest in the player's event
 * context can be completed. Both subscribed events lead to Refresh, which reads the context anew
 * each time.
 */
#include "lobby/quests/events/EventButton.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/quests/events/EventPopup.h"
#include "online/player/MyInfo.h"
#include "online/service/models/QuestModels.h"
#include "ui/Widgets.h"
#include "ui/badges/Badge.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::EventButton, (), (_canReceiveState, _effect, _badge), (OpenPopup))

namespace UI2::Lobby::Quests {

const Events::EventHandlers& EventButton::GetEventHandlers() const {
    using Events::EventAttributeType;
    static const Events::EventHandlers handlers = {
        Events::Handler<&EventButton::Refresh>(EventAttributeType::OnRefreshEventQuest),
        Events::Handler<&EventButton::Refresh>(EventAttributeType::OnProgressChanged),
    };
    return handlers;
}

void EventButton::Created() {
    WithEvents::Created();
    _badge->AddBadge(BadgeType::EventButton);
}

void EventButton::OpenPopup() {
    EventPopup::Instance()->OnShow();
}

void EventButton::Refresh() {
    const auto events = ::Lobby::MyInfo::Instance()->EventContext;
    // Without an event context the button keeps the look it had.
    if (events == nullptr)
        return;
    const bool canClaim =
        std::ranges::any_of(events->EventQuests, [](const auto& quest) { return CanComplete(*quest); });
    // The two objects exclude each other. One quest that can be completed, out of three for
    // example, is enough to show the first, hide the effect and activate the badge.
    Show(_canReceiveState, canClaim);
    Show(_effect, !canClaim);
    _badge->OnActive(canClaim);
}

}
