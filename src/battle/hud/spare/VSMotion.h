#pragma once

#include "engine/scene/SceneObject.h"

namespace Events {
struct OnArenaMatchResultParam;
}

namespace Lobby {
struct MatchDetail;
}

namespace Hud {

class VSTeamUI;

// Spare: no screen has it now. Both players' panels at once, filled from a battle or from the lobby's record
// of a match.
class VSMotion final : public Engine::Component {
public:
    void OnSetData(const Events::OnArenaMatchResultParam& match);
    void OnSetDataMatch(const Lobby::MatchDetail& match);
    void OnShow() { Owner().SetShown(true); }

private:
    DESCRIBED_FIELDS(VSMotion)

    Engine::Ref<VSTeamUI> _redTeam;
    Engine::Ref<VSTeamUI> _blueTeam;
};

}
