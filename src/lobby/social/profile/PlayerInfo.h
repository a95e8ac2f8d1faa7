#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// A player's small card: flag, name and rating.
class PlayerInfo final : public Engine::Component {
public:
    void OnSetData(std::string nickname, const std::string& country, int eloPoint);

private:
    DESCRIBED_FIELDS(PlayerInfo)

    Engine::Ref<Engine::Text> _nickNameField;
    Engine::Ref<Engine::Text> _arenaPointField; // these two may be absent
    Engine::Ref<Engine::Picture> _flag;
};

}
