#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class Button;
}

namespace Lobby {
struct UserModel;
}

namespace Hud {

class VSTeamUI;

// The end of a replay: its two players, and which of them has won.
class ReplayResult final : public Engine::Component {
public:
    void SetData(const Lobby::UserModel* bottomUser, const Lobby::UserModel* topUser, bool isBlueWin);
    void OnReturnLobby();

private:
    DESCRIBED_FIELDS(ReplayResult)

    Engine::Ref<VSTeamUI> _blue;
    Engine::Ref<VSTeamUI> _red;
    Engine::Ref<Engine::Button> _returnButton;
    Engine::Ref<Engine::Button> _replayButton; // may be absent
};

}
