#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"

// Actions that give a buff, a shield or speed to whoever touches their owner or is touched by it.
namespace Actions {

namespace ComboAction {

class AddBuff final : public BaseComboAction {
public:
    using Record = Data::ComboAction::AddBuff;
    explicit AddBuff(const Record& info) : BaseComboAction(info), _info(info) {}

    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    void Give(Actor& receiver);

    const Record& _info;
};

// Only shows it: the speed is in the activator's waypoints.
class Acceleration final : public BaseComboAction {
public:
    using Record = Data::ComboAction::Acceleration;
    explicit Acceleration(const Record& info) : BaseComboAction(info), _info(info) {}

    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    const Record& _info;
};

}

namespace SlingAction {

// Each extend record names a receiver. It lasts as long as its owner moves.
class GiftAction : public BaseSlingAction {
public:
    void UpdateAction(int frameCount) final;

protected:
    using BaseSlingAction::BaseSlingAction;

    virtual void Give(Actor& receiver) = 0;
    void GiveBuff(Actor& receiver, const std::string& buffId);
};

class TouchAddBuff final : public GiftAction {
public:
    using Record = Data::SlingAction::TouchAddBuff;
    explicit TouchAddBuff(const Record& info) : GiftAction(info), _info(info) {}

    void Activate(Ref<ActorBase> target) override;

private:
    void Give(Actor& receiver) override { GiveBuff(receiver, _info.BuffId); }

    const Record& _info;
};

// The flight of the team-mate that it hurls is in that one's waypoints.
class ShotMonster final : public GiftAction {
public:
    using Record = Data::SlingAction::ShotMonster;
    explicit ShotMonster(const Record& info) : GiftAction(info), _info(info) {}

private:
    void Give(Actor& receiver) override { GiveBuff(receiver, _info.BuffId); }

    const Record& _info;
};

class GiveShield final : public GiftAction {
public:
    using Record = Data::SlingAction::GiveShield;
    explicit GiveShield(const Record& info) : GiftAction(info) {}

    void Activate(Ref<ActorBase> target) override;

private:
    void Give(Actor& receiver) override;
};

}

}
