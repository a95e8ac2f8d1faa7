#pragma once

#include "foundation/events/EventComponent.h"
#include "lobby/quests/QuestGoals.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

#include <map>

namespace UI2::Lobby::Quests {

class EventPopupElement;

// The events that run, in their order, but for those that have paid all in this round.
class EventPopup final : public Events::WithEvents<SinglePopup<EventPopup, PagePopup>> {
public:
    static constexpr auto AssetPath = "ui2/battle:EventPopup";

    void OnShow() { OnSetQuestList(); }

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(EventPopup)

    void OnSetQuestList();
    void ShowRow(const std::shared_ptr<Quest>& quest, int eventId);

    Engine::Ref<EventPopupElement> _element; // the hidden template
    Engine::Ref<Engine::SceneObject> _empty;

    std::map<int, Engine::Ref<EventPopupElement>> _eventElements; // by event
};

}
