#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/core/movers/TargetLineRenderer.h"

namespace Battle {
class Minion;
}

// Actions that put minions on the field. These stay for some turns of their side, or until the action fires
// again.
namespace Actions {

template <class Base, class KindRecord>
class SummonAction : public Base {
public:
    using Record = KindRecord;
    explicit SummonAction(const Record& info) : Base(info), _info(info) {}

    void TurnStart(bool isActiveTeam, bool isActiveTurn) final;

protected:
    struct SummonElement {
        int Serial = 0;
        int Id = 0;
        int Hp = 0;
        Ref<ActorBase> Target; // whom it faces
        glm::vec3 Position{0};
        int Frame = 0; // on which it stands there
        Ref<Battle::Minion> MinionInst;
    };

    // In place of the last activation's. From `firstExtend` on, each extend record (frame, place, which of
    // the record's minions) goes with a damage record (serial as the index, hit points as the damage).
    void ReadSummons(size_t firstExtend);
    void ShowSummoning();
    void Create(SummonElement& element);

    const Record& _info;
    std::vector<SummonElement> _summonData;
    int _endFrame = 0;

private:
    void ClearMinions();

    int _remainTurn = 0;
};

extern template class SummonAction<BaseSlingAction, Data::SlingAction::SummonMinion>;
extern template class SummonAction<ForceLockOnComboAction, Data::ComboAction::LockOnSummonMinion>;

namespace SlingAction {

// Drops each on exactly its frame.
class SummonMinion final : public SummonAction<BaseSlingAction, Data::SlingAction::SummonMinion> {
public:
    using SummonAction::SummonAction;

    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;
};

}

namespace ComboAction {

// Locks on, then throws each so that it lands on its frame.
class LockOnSummonMinion final
    : public SummonAction<ForceLockOnComboAction, Data::ComboAction::LockOnSummonMinion> {
public:
    using SummonAction::SummonAction;

    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    struct Throw {
        Ref<Battle::Minion> Minion;
        glm::vec3 Start, End;
        const Engine::Curve* Height;
        float Elapsed = 0;
    };

    void MakeParts() override { _renderer.Init(ObjectOf(_owner)); }
    void StopMovers() override;
    void SummonDueMinions(int frameCount);
    void LaunchMinion(const SummonElement& element);
    bool Fly(Throw& flight) const; // one frame; true when it has landed

    Battle::Movers::TargetLineRenderer _renderer;
    Ref<ActorBase> _lockOnTarget;
    size_t _summonIndex = 0;
    std::vector<Throw> _throws;
};

}

}
