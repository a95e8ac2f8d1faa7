#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

#include <map>
#include <vector>

namespace Events {
struct OnEnableSummonerSpeechBubbleParam;
struct OnInitActorParam;
struct OnSummonerFaintChangedParam;
}

namespace Hud {

class StunInfo;

// What floats over the summoners' places once the battle has begun: marks, the bubbles for what a summoner
// calls out and for what its player sends, and the sign of a stun. Beside the InGameHeaderManager, which has
// their damage numbers and keeps their marks.
class SummonerHeaders final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void LateStep() override;

private:
    void OnInitActor(const Events::OnInitActorParam& actor);
    void OnMapLoadingFinish();
    void OnEnableSummonerSpeechBubble(const Events::OnEnableSummonerSpeechBubbleParam& display);
    void OnSummonerFaintChanged(const Events::OnSummonerFaintChangedParam& faint);

    Engine::Routine Add(Engine::Ref<Engine::SceneObject> summoner, int serial, Common::Types::TeamType team);

    // On the main canvas, over its summoner.
    struct SummonerAnchor {
        Engine::Ref<Engine::SceneObject> Summoner;
        Engine::Ref<Engine::SceneObject> Anchor;
    };

    std::vector<SummonerAnchor> _summonerAnchors;
    std::map<Common::Types::TeamType, Engine::Ref<StunInfo>> _stunInfos;
    std::map<Common::Types::TeamType, bool> _isStunned; // also while its sign is still to be made
    bool _mapLoadingFinish = false;
    bool _isSpeechSilenced = false; // a stage may say so before the bubbles are made
};

}
