#pragma once

#include "battle/input/range/AbstractRender.h"

namespace Battle {

// The range of an action that strikes one place: where the shot ends, around the monster itself, along a
// push, at the nearest enemy.
class SingleRender final : public AbstractRender {
public:
    void UpdateRender(float seconds) override;

protected:
    void Process(const Preview::ActionData& entry, const PreviewActionModel& model) override;

private:
    using Model = PreviewActionModel;
    using Push = Preview::SingleHitPushModel;
    using Placed = std::optional<Placing>; // none: nothing is to be shown

    Placed Place(const Preview::SingleHitModel& entry, const Model& model);
    static Placed ProcessHit(const Model& model);
    static Placed ProcessSelf(const Model& model);
    static Placed ProcessComboPush(const Push& entry, const Model& model);
    static Placed ProcessSlingPush(const Push& entry, const Model& model);
    static Placed ProcessNearPush(const Push& entry, const Model& model);
    static Placed ProcessNearPushArea(const Push& entry, const Model& model);
    static Placed ProcessDirectionHit(const Push& entry, const Model& model);
    Placed ProcessMoveObject(const Preview::SingleHitMoveObjectModel& entry, const Model& model);
    static Placed ProcessNearOther(const Model& model);
    static Placing Strip(const Push& entry, const Model& model, glm::vec3 start, glm::vec3 direction,
                         float length);

    StepClock _clock;
    float _moveLength = 0; // how far the object of a MoveObject entry has come
};

}
