#pragma once

#include "engine/base/Ref.h"
#include "foundation/shared/Types.h"
#include "presentation/effects/StoppableEffect.h"

namespace Battle {

class Actor;

// Shows whether a summoner is protected or has fainted. The server counts the turns.
class SummonerFaintcontroller final : public Engine::Object {
public:
    explicit SummonerFaintcontroller(Engine::Ref<Actor> owner) : _owner(owner) {}

    int FaintTurn() const { return _faintTurn; } // 0 while it is protected
    void SetFaintTurn(int remainTurn);
    void TurnStart(Common::Types::TeamType currentTeam);
    void CleanUp() { _canPlayShieldRemovedEffect = true; }

    // Each for this turn.
    void SkipFaintCameraZoom() { _canFaintCameraZoom = false; }
    void SkipShieldRemovedEffect() { _canPlayShieldRemovedEffect = false; }

private:
    void Faint(bool wasProtected);
    void Protect();

    Engine::Ref<Actor> _owner;
    int _faintTurn = 0;
    bool _showsProtection = false;
    Presentation::StoppableEffect _summonerProtectionEffectSerial;
    Presentation::StoppableEffect _shieldEmergeEffectSerial;
    bool _canPlayShieldRemovedEffect = false;
    bool _canFaintCameraZoom = false;
};

}
