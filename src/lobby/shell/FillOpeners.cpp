#include "lobby/shell/FillOpeners.h"

#include "online/requests/Openers.h"

namespace UI2::Lobby {

void FillOpeners() {
    [[maybe_unused]] ::Lobby::Openers& openers = ::Lobby::Openers::Instance();

    // Rewards and cards

    // Mail

    // Leagues
}

}
