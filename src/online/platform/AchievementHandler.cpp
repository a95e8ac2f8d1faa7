/*
 * Listens for the platform's achievements having loaded and then reports one fixed achievement to
 * the platform service.
 */
#include "online/platform/AchievementHandler.h"

#include "engine/OfThisRun.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "online/platform/Linker.h"

namespace Social {

AchievementHandler& AchievementHandler::Instance() {
    return Engine::OfThisRun<AchievementHandler>();
}

const Events::EventHandlers& AchievementHandler::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&AchievementHandler::OnPlatformAchievementLoaded>(
            Events::EventAttributeType::OnPlatformAchievementLoaded),
    };
    // The table is built on the first call and shared from then on, so the returned reference
    // stays valid.
    return handlers;
}

void AchievementHandler::Init() {
    // Dropping any earlier registration first lets Init run again without the handler being
    // registered twice.
    Events::UnregisterFromEvents(this);
    Events::EventSystem::Instance()->Register(this);
}

void AchievementHandler::OnPlatformAchievementLoaded() {
    Linker::Instance()->Service->Achieve("achievement_hello");
}

}
