#pragma once

#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}

namespace UI2 {
class LevelUpStateElement;
}

namespace UI2::Lobby {

// Announces the account's new level, and the summoner's numbers at it.
class PlayerLevelUp final : public SinglePopup<PlayerLevelUp> {
public:
    static constexpr auto AssetPath = "ui2/deck:PlayerLevelUp";

    void OnShow(int level);

private:
    DESCRIBED_FIELDS(PlayerLevelUp)

    Engine::Ref<Engine::Text> _levelField;
    Engine::Ref<LevelUpStateElement> _hpRow;
    Engine::Ref<LevelUpStateElement> _damageRow;
};

}
