/*
 * Keeps the player's name, level, gold, jewels and rating on display by listening to events. It is
 * registered from Created() to Destroyed(). The first event fills the whole bar from MyInfo; after
 * that, the numbers and the rating are each refreshed by an event of their own.
 */
#include "lobby/screens/PlayerBar.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/LobbyEvents.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"

DESCRIBE_COMPONENT(UI2::Lobby::PlayerBar, (), (_nickname, _level, _gold, _jewel, _elo), ())

namespace UI2::Lobby {

using Events::EventAttributeType;
using ::Lobby::MyInfo;

namespace {

void Show(Engine::Ref<Engine::Text> text, int number) {
    text->SetText(Foundation::FormatNumber(number, "N0"));
}

}

const Events::EventHandlers& PlayerBar::GetEventHandlers() const {
    // Built on the first call and shared by all bars, as it names methods and not objects.
    static const Events::EventHandlers handlers = {
        Events::Handler<&PlayerBar::OnInitPlayerInfo>(EventAttributeType::OnInitPlayerInfo),
        Events::Handler<&PlayerBar::ShowNumbers>(EventAttributeType::OnChangeNumericPlayerInfo),
        Events::Handler<&PlayerBar::OnChangeElo>(EventAttributeType::OnChangeElo),
    };
    return handlers;
}

void PlayerBar::Created() {
    Events::EventSystem::Instance()->Register(this);
}

void PlayerBar::Destroyed() {
    Events::UnregisterFromEvents(this);
}

void PlayerBar::OnInitPlayerInfo() {
    const MyInfo& me = *MyInfo::Instance();
    // The name is left as it is while there is no player info; the rating and the numbers are
    // still shown.
    if (me.Playerinfo != nullptr)
        _nickname->SetText(me.Playerinfo->Nickname);
    Show(_elo, me.Elo());
    ShowNumbers();
}

void PlayerBar::ShowNumbers() {
    const auto& numbers = MyInfo::Instance()->NumericPlayerInfo();
    // The numbers may not be there yet; the texts then stay as they are until the next event.
    if (numbers == nullptr)
        return;
    Show(_level, numbers->Level);
    Show(_gold, numbers->Gold);
    Show(_jewel, numbers->Jewel);
}

void PlayerBar::OnChangeElo(const Events::OnChangeEloParam& change) {
    // Takes the rating from the event itself and not from MyInfo, so it does not matter which of
    // the two is updated first.
    Show(_elo, change.CurrentElo);
}

}
