#pragma once

#include "battle/input/range/AbstractRender.h"

namespace Battle {

// The fan of a missile action: one dart for each missile flies out, from the team-mate that fires them or
// from where the shooter hits, and starts over with each step.
class MultiRender final : public AbstractRender {
public:
    void UpdateRender(float seconds) override;

protected:
    void Process(const Preview::ActionData& entry, const PreviewActionModel& model) override;

private:
    bool ProcessMissiles(const Preview::MultiHitModel& entry, const PreviewActionModel& model);

    StepClock _clock;
};

}
