#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Battle {

class Actor;
class SituationController;

// The summoner's swing before a shot: plain, a cast, or the grandest that the mana spent pays for. The swing
// of the player's own shot hides the way to the server and back: it holds until the result is in.
class ShotAnimationController final : public Engine::Component {
public:
    enum class ShotType { Normal, Skill, Deadly };

    void Init(Engine::Ref<SituationController> situationController) {
        _situationController = situationController;
    }

    // In place of one that still runs.
    Engine::RoutineHandle ShotAnimation(Engine::Ref<Actor> summoner, int skillCount, int deadlySkillShotCost,
                                        bool waitForResult);
    void ShotInfoReceive() { _isShotInfoReceived = true; }
    Engine::RoutineHandle ShotAnimationRoutine() const; // none while no swing runs

private:
    Engine::Routine Swing(Engine::Ref<Actor> summoner, int skillCount, int cost, bool waitForResult);

    Engine::RoutineHandle _shotAnimationRoutine;
    bool _isShotInfoReceived = false;
    Engine::Ref<SituationController> _situationController;
};

}
