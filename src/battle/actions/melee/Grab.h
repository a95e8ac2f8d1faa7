#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/core/movers/MoveLiner.h"

namespace Actions::ComboAction {

// Throws a hook on a line and reels its catch in. Four extend records, in their order, give the frames of the
// lock-on, the throw, the catch and the end of the pull; the first damage record that of the hit. A step
// whose record is missing waits for the action's end.
class Grab final : public BaseComboAction {
public:
    using Record = Data::ComboAction::Grab;

    explicit Grab(const Record& info) : BaseComboAction(info), _info(info) {}
    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    enum class State { ReadyForLockTarget, ReadyForShoot, Shoot, WaitPull, Pull, End };

    void MakeParts() override;
    void StopMovers() override { _liner->Stop(); }
    void ProcessReadyForLockTarget(int frameCount);
    void ProcessReadyForShoot(int frameCount);
    void ProcessShoot(int frameCount);
    void ProcessWaitPull(int frameCount);
    void ProcessPull(int frameCount);
    void Finish();

    // The next record if its frame has come; whom it names is the target from then on.
    std::optional<ActionExtendInfo> TakeDueRecord(int frameCount);
    void MoveHookToward(glm::vec3 goal, float speed);
    void DrawLineTo(glm::vec3 end);
    void ShieldTheCatch();

    const Record& _info;
    std::optional<Battle::Movers::MoveLiner> _liner;
    glm::vec3 _missilePos{0};
    Ref<ActorBase> _target;
    int _endFrame = 0;
    State _currentState = State::ReadyForLockTarget;
};

}
