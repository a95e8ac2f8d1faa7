#pragma once

#include "engine/scene/SceneObject.h"

namespace Engine {
class FadeGroup;
class Picture;
}

namespace Events {
struct OnArenaMatchResultParam;
}

namespace UI2 {
class AnimationController;
}

namespace Hud {

class VSTeamUI;

// The two players fly in, the one who moves first before the other, and make way for the call to fight.
class FightMotion final : public Engine::Component {
public:
    void OnSetData(const Events::OnArenaMatchResultParam& match);
    void OnShow();

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(FightMotion)

    void OnSeqComplete();
    void OnPlaySoundMotion(Engine::Ref<VSTeamUI> panel, float duration);
    void OnOutPlayer();
    void OnFightAniFinish();

    Engine::Ref<VSTeamUI> _red;
    Engine::Ref<VSTeamUI> _blue;
    Engine::Ref<UI2::AnimationController> _fight;
    Engine::Ref<Engine::FadeGroup> _tierInfo;
    Engine::Ref<Engine::SceneObject> _versus; // comes between the two with the second
    Engine::Ref<Engine::Picture> _shade;

    bool _firstTurnIsBlue = false;
    bool _isSecondPlay = false;
};

}
