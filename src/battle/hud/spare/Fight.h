#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"
#include "foundation/events/battle/MatchEvents.h"

#include <vector>

namespace Engine {
class Text;
}

namespace UI2 {
class AnimationController;
}

namespace Hud {

class VSTeamUI;

// Spare: no screen has it now. The versus intro whose panels come from the sides, in an elixir match each
// with a burst of elixir.
class Fight final : public Engine::Component {
public:
    Engine::Signal<> OnStartAni;
    Engine::Signal<> OnFinishAni;

    void OnSetData(bool firstTurnIsBlue, const Events::OnArenaMatchResultParam::TeamInfo& blue,
                   const Events::OnArenaMatchResultParam::TeamInfo& red);
    void OnShow();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(Fight)

    void OnPlaySoundMotion(Engine::Ref<VSTeamUI> panel, float duration);
    void Burst(glm::vec3 from, float duration, float delay, int count);
    void AniMoveTargetPosAni(const std::vector<Engine::Ref<Engine::SceneObject>>& icons, float duration);
    void OnOutPlayer();
    void OnFightAniFinish();

    Engine::Ref<VSTeamUI> _red;
    Engine::Ref<VSTeamUI> _blue;
    Engine::Ref<UI2::AnimationController> _fight;
    Engine::Ref<Engine::SceneObject> _tierInfo;
    Engine::Ref<Engine::Text> _tierText;
    Engine::Ref<Engine::Text> _addHpText;
    bool _isElixirMatch = false;

    int _currentStep = 0; // bursts that have gathered
    bool _firstTurnIsBlue = false;
    Engine::Ref<VSTeamUI> _secondObj;
};

}
