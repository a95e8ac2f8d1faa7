#pragma once

#include "battle/input/range/AbstractRender.h"

namespace Battle {

// The range of an action that a monster of the shooter's team takes by itself: a bomb, a laser, a slash.
class AutoActionRender final : public AbstractRender {
public:
    void UpdateRender(float seconds) override;

protected:
    void Process(const Preview::ActionData& entry, const PreviewActionModel& model) override;

private:
    // Around the monster; the shooter's own lies where its path ends, and needs a hit.
    static std::optional<Placing> PlaceAtTrigger(const PreviewActionModel& model, glm::vec3 direction);

    StepClock _clock;
};

}
