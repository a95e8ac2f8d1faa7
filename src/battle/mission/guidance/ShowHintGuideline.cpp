/*
 * Draws a guide line from the monster that has the turn, in a direction fixed by the parameters,
 * and lets two optional switches take it down on a shot or on a change of monster.
 */
#include "battle/mission/guidance/ShowHintGuideline.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorContainer.h"
#include "foundation/events/battle/TurnEvents.h"

namespace Battle::ConditionClass {

using namespace Engine;

CONDITION_KIND(ShowHintGuideline)

ConditionDescInfo ShowHintGuideline::GetDesc() const {
    return {"힌트 가이드라인을 보여준다.",
            ParamList{{"방향", ParamType::Direction, ValueType::Vector3},
                      {"[Additional]샷쏘면 없앨지 여부[RemoveOnShot]", ParamType::Additional,
                       ValueType::String, true},
                      {"[Additional]몬스터 바뀌면 없앨지 여부[RemoveOnChangeShotActor]",
                       ParamType::Additional, ValueType::String, true}}};
}

void ShowHintGuideline::OnInit() {
    if (HasSwitch("RemoveOnShot"))
        Hear(Event::OnShot, &ShowHintGuideline::Hide);
    if (HasSwitch("RemoveOnChangeShotActor"))
        Hear(Event::OnSetCurrentActor, &ShowHintGuideline::OnSetCurrentActor);
}

Routine ShowHintGuideline::Start() {
    co_yield NextFrame{};
    // Without a Direction parameter nothing is drawn here, and the line waits for a call to the
    // public Show.
    if (HasParam(ParamType::Direction))
        Show(actorContainer->CurrentTurnActor(),
             ParamParser::GetVector3(param, ParamType::Direction).Convert());
}

void ShowHintGuideline::Show(Ref<Actor> shooter, glm::vec3 direction) {
    if (!shooter)
        return;
    _originMonster = shooter;
    _hintGuideLine.Show(*shooter, direction);
}

void ShowHintGuideline::OnSetCurrentActor(const Events::OnSetCurrentActorParam& shooter) {
    // Picking the same monster again keeps the line; before the first Show there is no monster to
    // compare with.
    if (_originMonster && _originMonster->Serial() != shooter.Serial)
        Hide();
}

}
