#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Button;
}

namespace UI2::Lobby::Battle {

// Puts the picture of the deck in use on the battle tab; each summoner has its own.
class BattleView final : public Engine::Component {
public:
    void Init();
    void OnSetDeck();

private:
    DESCRIBED_FIELDS(BattleView)

    Engine::Ref<Engine::SceneObject> _deckImageContainer;
    Engine::Ref<Engine::Button> _changeSpineEmotionButton; // may be absent
    Engine::Ref<Engine::SceneObject> _deckImage;
};

}
