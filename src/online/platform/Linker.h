#pragma once

#include "foundation/core/SingletonComponent.h"
#include "online/platform/GamesService.h"

namespace Social {

// The player's sign-in to the store's games service.
class Linker final : public Foundation::SingletonComponent<Linker> {
public:
    // Its name is also the key under which the settings hold the linked player's id.
    enum class LinkType { GooglePlay, GameCenter };

    // The player is not asked to sign in again unless they ask for it.
    void SignOut();

    // A practice one until the program or a test names another.
    std::shared_ptr<IGamesService> Service;

protected:
    void Init() override { Service = std::make_shared<PracticeGamesService>(); }
};

}
