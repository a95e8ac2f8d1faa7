#pragma once

#include "engine/scene/Component.h"

namespace Social {

// Starts a war battle while the player has one left, and shows how each has ended.
class ClanWarBattleButton final : public Engine::Component {
protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(ClanWarBattleButton)

    void RequestBattle();
    void TellNoneIsLeft();

    Engine::Ref<Engine::SceneObject> _button;
    Engine::Ref<Engine::SceneObject> _grayButton;
    Engine::Ref<Engine::SceneObject> _iconsParent;
    // One of each for a battle.
    std::vector<Engine::Ref<Engine::SceneObject>> _winIcons;
    std::vector<Engine::Ref<Engine::SceneObject>> _loseIcons;
    std::vector<Engine::Ref<Engine::SceneObject>> _iconBackgrounds;
};

}
