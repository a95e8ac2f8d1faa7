#pragma once

#include "engine/scene/Component.h"
#include "online/service/web/HttpMessageDispatcher.h"

namespace Foundation {
class WordChecker;
}

namespace Social {

// What the screens ask of the lobby service about clans. It lies on the game manager's object; a game without
// clans has none.
class ClanHandler : public Engine::Component, public Lobby::IHttpMessageReceiver {
public:
    std::shared_ptr<const Foundation::WordChecker> wordChecker;
};

}
