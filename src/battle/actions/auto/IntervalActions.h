/*
 * Fits the records of four auto actions to the shared bases. The blast and laser kinds make their
 * areas once, in MakeParts, and AreaAction calls their DoAction when the main move begins. The
 * homing and healing kinds leave their flight to SalvoAction and CarrierAction.
 */
#pragma once

#include "battle/actions/bases/AreaAction.h"
#include "battle/actions/bases/BaseAutoAction.h"
#include "battle/actions/missiles/HomingMissiles.h"
#include "battle/actions/support/CarrierAction.h"

// The auto actions that leave their owner where it is. Their main move begins on the frame after activation.
namespace Actions::AutoAction {

class IntervalActionBomb final : public AreaAction<BaseAutoAction> {
public:
    using Record = Data::AutoAction::IntervalActionBomb;
    // The kind keeps its own reference because the base knows the record only by a more general
    // type. The record must outlive the action.
    explicit IntervalActionBomb(const Record& info) : AreaAction(info), _info(info) {}

private:
    void MakeParts() override { AddAreas(_info.SplashInfos); }
    void DoAction() override;

    const Record& _info;
};

class IntervalActionLaser final : public AreaAction<BaseAutoAction> {
public:
    using Record = Data::AutoAction::IntervalActionLaser;
    explicit IntervalActionLaser(const Record& info) : AreaAction(info), _info(info) {}

private:
    // Adds the areas in the order of LaserInfos, since DoAction pairs area and laser by index.
    void MakeParts() override { AddAreas(_info.LaserInfos); }
    void DoAction() override;

    const Record& _info;
};

class IntervalActionHomingMissile final
    : public SalvoAction<BaseAutoAction, Data::AutoAction::IntervalActionHomingMissile> {
public:
    using SalvoAction::SalvoAction;

private:
    void MakeParts() override { MakeMissiles(ObjectOf(_owner)); }
};

class IntervalActionAutoTargetHeal final : public CarrierAction<BaseAutoAction> {
public:
    using Record = Data::AutoAction::IntervalActionAutoTargetHeal;
    explicit IntervalActionAutoTargetHeal(const Record& info) : CarrierAction(info, info.Projectile) {}

    void Activate() override;
    void UpdateAction(int frameCount) override;
};

}
