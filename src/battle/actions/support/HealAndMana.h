#pragma once

#include "battle/actions/support/CarrierAction.h"

// Missiles that heal, and orbs that bring a summoner mana. The mana itself comes in the server's own message.
namespace Actions {

namespace ComboAction {

class TargetHeal final : public CarrierAction<BaseComboAction> {
public:
    using Record = Data::ComboAction::TargetHeal;
    explicit TargetHeal(const Record& info) : CarrierAction(info, info.Projectile) {}

    void Activate(Ref<Actor> activator) override;
};

// The orb flies from the owner to the summoner of the side that the record's target is on.
class MpGain final : public CarrierAction<BaseComboAction> {
public:
    using Record = Data::ComboAction::MpGain;
    explicit MpGain(const Record& info);

    void Activate(Ref<Actor> activator) override;

private:
    void Launch(Missile& missile, const ActionDamageInfo& record) override;
    void OnMissileArrived(Ref<ActorBase> summoner, float value) override;

    const Record& _info;
};

}

namespace SlingAction {

class TargetHeal final : public CarrierAction<BaseSlingAction> {
public:
    using Record = Data::SlingAction::TargetHeal;
    explicit TargetHeal(const Record& info) : CarrierAction(info, info.Projectile, MissileCount) {}

    void Activate(Ref<ActorBase> target) override;

private:
    static constexpr size_t MissileCount = 20;
};

// An orb flies from each record's target to the owner's summoner.
class MpGain final : public CarrierAction<BaseSlingAction> {
public:
    using Record = Data::SlingAction::MpGain;
    explicit MpGain(const Record& info);

    void Activate(Ref<ActorBase> target) override;

private:
    static constexpr size_t MissileCount = 5;

    void Launch(Missile& missile, const ActionDamageInfo& record) override;
    void OnMissileArrived(Ref<ActorBase> summoner, float value) override;

    const Record& _info;
};

}

}
