#pragma once

#include "battle/actions/missiles/MissileAction.h"

// Missiles that fly to where the script says, without a lock-on.
namespace Actions {

namespace ComboAction {

// Missile i flies to the place of extend record i.
class Missile final : public MissileAction<ForceLockOnComboAction> {
public:
    using Record = Data::ComboAction::Missile;
    explicit Missile(const Record& info) : MissileAction(info), _info(info) {}

    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    void MakeParts() override { MakeMissiles(_info.MissileInfos); }

    const Record& _info;
};

// All fly at the actor that the first extend record names, or to their own places.
class NearMissile final : public MissileAction<ForceLockOnComboAction> {
public:
    using Record = Data::ComboAction::NearMissile;
    explicit NearMissile(const Record& info) : MissileAction(info), _info(info) {}

    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    void MakeParts() override;
    void Launch();

    const Record& _info;
    Ref<ActorBase> _missileTarget;
};

}

namespace SlingAction {

// A volley for each do-action marker. Missile j of volley k has the index k * n + j in the script.
class Missile final : public MissileAction<BaseSlingAction> {
public:
    using Record = Data::SlingAction::Missile;
    explicit Missile(const Record& info) : MissileAction(info), _info(info) {}

    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;

private:
    bool IsOver(int frameCount) const;
    void FireVolley();

    const Record& _info;
    std::vector<int> _doActionFrames;
    size_t _currentActivateIndex = 0; // the next volley
    int _endActionFrame = 0;
    float _passedTime = 0;
};

}

}
