#pragma once

#include "battle/input/range/AbstractRender.h"
#include "battle/input/range/HomingMissile.h"

namespace Battle {

// The range of an action that strikes all enemies: a mark on each, or darts that home in on them, salvo after
// salvo.
class AllRender final : public AbstractRender {
public:
    void UpdateRender(float seconds) override;
    void Hide() override;

protected:
    void Process(const Preview::ActionData& entry, const PreviewActionModel& model) override;

private:
    void ProcessSelf(const Preview::AllHitModel& entry, const PreviewActionModel& model);
    bool ProcessHomingMissile(const Preview::AllHitModel& entry, const PreviewActionModel& model);

    std::vector<PositionCalculator::HomingMissile> _homingCalculator; // empty while no salvo is shown
    std::string _homingPrefab;
};

}
