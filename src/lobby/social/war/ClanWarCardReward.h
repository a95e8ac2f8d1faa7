#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
}

namespace Social {

// The back of a card that a deck level unlocks ("ui2/clan:WarCardBack").
class ClanWarCardReward final : public Engine::Component {
public:
    Engine::Ref<Engine::Picture> Grade;

    // A shown copy of this one, in the colour of the card's grade.
    void CopyInto(Engine::Ref<Engine::SceneObject> list, int cardId);
};

}
