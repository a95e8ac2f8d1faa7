#pragma once

#include "engine/scene/Component.h"

namespace UI2::Lobby::Battle {

// Opens the platform's own board of achievements. A player who has not signed in there is told so.
class AchievementsButton final : public Engine::Component {
public:
    void Open();
};

}
