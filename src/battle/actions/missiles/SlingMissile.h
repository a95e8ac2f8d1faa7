#pragma once

#include "battle/actions/bases/BaseComboAction.h"
#include "battle/core/movers/SlingMissile.h"

namespace Actions::ComboAction {

// A barrage toward wherever the activator is at the moment. The index of each record is its bullet's number.
class SlingMissile final : public BaseComboAction {
public:
    using Record = Data::ComboAction::SlingMissile;
    explicit SlingMissile(const Record& info) : BaseComboAction(info), _info(info) {}

    void Activate(Ref<Actor> activator) override;
    void UpdateAction(int frameCount) override;

private:
    using Bullet = Battle::Movers::SlingMissile;

    void MakeParts() override;
    void StopMovers() override;
    Bullet* FindBullet(int index); // null, and a line in the log, when there is no such
    void Launch(const ActionExtendInfo& start);
    void Hit(const ActionDamageInfo& hit);

    const Record& _info;
    std::vector<Bullet> _missiles;
};

}
