#pragma once

#include "battle/mission/guidance/HintLine.h"
#include "battle/mission/steps/AbstractCondition.h"

namespace Events {
struct OnSetCurrentActorParam;
}

namespace Battle::ConditionClass {

// Draws where the monster that has the turn would go in the stage's `Direction`.
class ShowHintGuideline final : public AbstractCondition, public IStartableCondition {
public:
    ShowHintGuideline() : AbstractCondition(ConditionType::OnlyFail) {}

    ConditionDescInfo GetDesc() const override;
    Engine::Routine Start() override;
    void Show(Engine::Ref<Actor> shooter, glm::vec3 direction); // nothing without a shooter
    void Hide() { _hintGuideLine.Hide(); }

private:
    void OnInit() override;
    void OnRelease() override { _hintGuideLine.Destroy(); }
    void OnSetCurrentActor(const Events::OnSetCurrentActorParam& shooter);

    HintLine _hintGuideLine;
    Engine::Ref<Actor> _originMonster;
};

}
