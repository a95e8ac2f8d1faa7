#include "app/dev/ExpeditionTest.h"

#include "engine/reflect/Describe.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "online/requests/families/QuestRequests.h"
#include "services/IGameManager.h"

DESCRIBE_COMPONENT(Dev::ExpeditionTest, (), (), (Init))

namespace Dev {

using Events::EventAttributeType;

const Events::EventHandlers& ExpeditionTest::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ExpeditionTest::OnAnswer>(EventAttributeType::OnRefreshExpedition),
        Events::Handler<&ExpeditionTest::OnAnswer>(EventAttributeType::OnStartExpedition),
        Events::Handler<&ExpeditionTest::OnAnswer>(EventAttributeType::OnCheckExpeditionResult),
    };
    return handlers;
}

void ExpeditionTest::Init() {
    _lobbyHandler = App::IGameManager::Instance()->Get<Lobby::AbstractLobbyHandler>();
    Events::EventSystem::Instance()->Register(this);
}

void ExpeditionTest::Destroyed() {
    Events::UnregisterFromEvents(this);
}

void ExpeditionTest::RequestStartExpedition(const Lobby::Quest& quest, const Lobby::QuestSlot& slot,
                                            int monsterId) {
    _lobbyHandler->Quests().StartExpedition(quest, slot, {.Monsters = {monsterId}});
}

void ExpeditionTest::RequestCheckExpeditionResult(const Lobby::Quest& quest) {
    _lobbyHandler->Quests().CheckExpeditionResult(quest);
}

}
