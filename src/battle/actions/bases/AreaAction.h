#pragma once

#include "battle/actions/bases/BaseAction.h"
#include "battle/actions/bases/HitAreas.h"

namespace Actions {

// An action whose main move is a set of blasts, beams or waves. Hits land on exactly their frames while these
// show, and those that are left when the last has ended.
template <class Base>
class AreaAction : public Base {
public:
    void UpdateAction(int frameCount) final {
        if (this->IsDoing() && this->BeginsMainMove(frameCount))
            DoAction();
        if (!this->IsDoing() || !this->HasMainMoveBegun())
            return;
        _areas.Update();
        if (_areas.IsActive())
            return this->ApplyHits(Due::OnFrame, frameCount, EveryHit);
        this->ApplyRestOfHits(HarmfulHitsQuietly);
        this->End();
    }

protected:
    using Base::Base;

    virtual void DoAction() = 0; // starts the areas
    void StopMovers() final { _areas.ForceEnd(); }

    template <class Infos>
    void AddAreas(const Infos& infos) {
        _areas.Add(this->_owner, infos, this->RotateTime(), [this] { this->DoNoHitShakeIfAvailable(); });
    }

    HitAreas _areas;
};

}
