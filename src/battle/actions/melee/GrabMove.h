#pragma once

#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/core/movers/MoveLiner.h"

namespace Actions::SlingAction {

// Throws a hook on a line and pulls itself over to its catch. The script gives only the start and the target
// (first extend record) and where it lands (last); the times are the record's. It shows no damage.
class GrabMove final : public BaseSlingAction {
public:
    using Record = Data::SlingAction::GrabMove;

    explicit GrabMove(const Record& info) : BaseSlingAction(info), _info(info) {}
    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;

private:
    enum class State { Wait, WindUp, Throw, Hold, Pull };

    void MakeParts() override;
    void Enter(State state);
    void Call();
    void Throw();
    void Pull();
    void DrawLineTo(glm::vec3 end);
    void StopMovers() override { _liner->Stop(); }

    const Record& _info;
    std::optional<Battle::Movers::MoveLiner> _liner;
    State _currentState = State::Wait;
    float _elapsed = 0; // in this state
    glm::vec3 _hook{0};
    glm::vec3 _direction{0};
    glm::vec3 _catch{0}; // where the hook bites
};

}
