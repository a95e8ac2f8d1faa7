/*
 * Launches curved missiles and keeps the action alive until they are done. SalvoAction fires its
 * one salvo when the main move begins and goes through its whole course in UpdateAction; a derived
 * class builds the missiles through MakeMissiles and may say whom to face. The sling action does
 * not use it: it keeps many groups side by side, so that one salvo can set out while others are
 * still in flight.
 */
#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/actions/bases/BaseSlingAction.h"
#include "battle/actions/bases/CurvedMissiles.h"
#include "presentation/effects/StoppableEffect.h"

#include <array>

// Salvos of curved missiles. Unlike other hits, theirs land when the missile arrives, whatever the frame.
namespace Actions {

// One salvo as the main move.
template <class Base, class KindRecord>
class SalvoAction : public Base {
public:
    using Record = KindRecord;
    // Only a reference to the record is kept, so the record must outlive the action.
    explicit SalvoAction(const Record& info) : Base(info), _info(info) {}

    void UpdateAction(int frameCount) final {
        if (this->IsDoing() && this->BeginsMainMove(frameCount)) {
            this->TurnTo(Facing());
            this->ShowMainMove();
            _missiles.Launch(*this->_owner, this->DamageInfos(), this->IsStrongAction(),
                             _info.OffsetRandomtRate);
        }
        // Before the main move nothing has been launched, and the test below could take that for a
        // finished salvo. In the launch frame itself control passes on, so the missiles get their
        // first update at once.
        if (!this->IsDoing() || !this->HasMainMoveBegun())
            return;
        _missiles.Update();
        if (!_missiles.IsActive())
            this->End();
    }

protected:
    // Asked for at the launch and not at activation; by default it names nobody.
    virtual Ref<ActorBase> Facing() const { return nullptr; }
    void StopMovers() final { _missiles.ForceEnd(); }

    // Meant to be called from MakeParts, so that the group is filled before the launch.
    void MakeMissiles(Ref<SceneObject> parent) {
        // The callback points to this action. The missiles are its own member, so they do not
        // outlive it.
        const auto hit = [this](Ref<SceneObject> target, float damage) {
            this->HitOnArrival(target, damage);
        };
        _missiles.Add(_info.CurvedMissileInfos, hit, parent);
    }

private:
    const Record& _info;
    CurvedMissiles _missiles;
};

namespace ComboAction {

class HomingMissile final : public SalvoAction<ForceLockOnComboAction, Data::ComboAction::HomingMissile> {
public:
    using SalvoAction::SalvoAction;
    void Activate(Ref<Actor> activator) override;

private:
    void MakeParts() override { MakeMissiles(nullptr); }
    // The monster turns to the one who set the combo off, not to a victim.
    Ref<ActorBase> Facing() const override { return _activator; }
};

}

namespace SlingAction {

// A salvo for each extend record, with the hits that have its number as their index.
class HomingMissile final : public BaseSlingAction {
public:
    using Record = Data::SlingAction::HomingMissile;
    explicit HomingMissile(const Record& info) : BaseSlingAction(info), _info(info) {}

    void Activate(Ref<ActorBase> target) override;
    void UpdateAction(int frameCount) override;

private:
    void MakeParts() override;
    void StopMovers() override;
    // Salvos are numbered from 0, and the number picks both the hits and the group.
    void Launch(int salvo, Ref<ActorBase> aim);

    const Record& _info;
    // A group is chosen by the remainder of the salvo's number: salvo 19 takes the last one, and
    // salvo 20 goes back to the first.
    std::array<CurvedMissiles, 20> _missiles; // the salvos take turns
    // Shared by all salvos; StopMovers takes it off together with the missiles.
    Presentation::StoppableEffect _homingTargetEffectSerial;
};

}

}
