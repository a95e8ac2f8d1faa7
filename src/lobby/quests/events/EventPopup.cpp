/*
 * Lists the player's event quests as one row per event, sorted by the event's order. A refresh
 * hides the rows, assumes the list is empty, and lets ShowRow correct that for each quest not yet
 * collected. Rows stay in a map by event id, so later refreshes refill them.
 */
#include "lobby/quests/events/EventPopup.h"

#include "engine/base/StableSort.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "foundation/core/Debug.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/quests/events/EventPopupElement.h"
#include "online/player/MyInfo.h"
#include "online/service/models/QuestModels.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::EventPopup, (UI2::PagePopup), (_element, _empty), ())

namespace UI2::Lobby::Quests {
namespace {

// A quest without an event comes last.
std::tuple<bool, int, int> PlaceInList(const std::shared_ptr<Quest>& quest) {
    // False sorts before true, so an event with order 2 and id 7, (false, 2, 7), precedes a quest
    // without one, (true, 0, 0). The id settles equal orders.
    const auto event = EventOf(quest->infoId);
    return event != nullptr ? std::tuple(false, event->Order, event->Id) : std::tuple(true, 0, 0);
}

}

const Events::EventHandlers& EventPopup::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&EventPopup::OnSetQuestList>(Events::EventAttributeType::OnRefreshEventQuest),
    };
    return handlers;
}

void EventPopup::OnSetQuestList() {
    const auto events = ::Lobby::MyInfo::Instance()->EventContext;
    if (events == nullptr)
        return;
    for (const auto& [eventId, row] : _eventElements)
        Show(row, false);
    Show(_empty, true);
    Engine::StableSort(events->EventQuests, {}, PlaceInList);
    for (const auto& quest : events->EventQuests)
        if (const auto event = EventOf(quest->infoId); event == nullptr)
            Debug::LogErrorFormat("EventPopup.OnSetQuestList failed to get order{}", quest->infoId);
        else if (!IsCollected(*quest))
            ShowRow(quest, event->Id);
}

void EventPopup::ShowRow(const std::shared_ptr<Quest>& quest, int eventId) {
    Engine::Ref<EventPopupElement>& row = _eventElements[eventId];
    // True only for an existing row that held another quest; a freshly cloned row gets false. It
    // must be read before OnInit hands the row its new quest.
    const bool isNew = row && !row->Shows(*quest);
    if (!row) {
        row = Engine::Clone(&_element->Owner(), _element->Owner().Parent())->Get<EventPopupElement>();
        row->Owner().SetName("Event" + std::to_string(eventId));
    }
    // Done for old and new rows alike in sorted order, since a reused row would otherwise keep its
    // former place.
    row->Owner().MoveToFront();
    row->OnInit(quest, isNew);
    Show(_empty, false);
}

}
