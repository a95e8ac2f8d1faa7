/*
 * Runs the summoner's swing as one coroutine: choose a plan from the tables, wait, wind up, hold
 * if asked until the shot's result is in, then release and wait once more. ShotAnimation starts it
 * and hands back the handle. ShotInfoReceive raises the flag that the coroutine polls, so it has
 * to be called after ShotAnimation, which lowers the flag; a result reported earlier is lost to
 * the new swing.
 */
#include "battle/arena/staging/ShotAnimationController.h"

#include "battle/arena/staging/SituationController.h"
#include "battle/core/actors/Actor.h"
#include "battle/core/actors/SummonerEffects.h"
#include "battle/core/looks/AnimationController.h"
#include "foundation/core/CoroutineManager.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SummonerEvents.h"

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;
using ShotInfo = Common::StaticData::SummonerDirectingInfo::ShotInfo;
using ShotType = ShotAnimationController::ShotType;

namespace {

constexpr float ResultCheckSeconds = 0.1f;

// One shape for the three kinds of swing, so that Swing can run the same steps for each.
struct SwingPlan : ShotInfo::DeadlySkillInfo {
    ShotType Type = ShotType::Normal;
};

// None when the tables do not say how the summoner swings.
std::optional<SwingPlan> Plan(const ShotInfo& shots, int skillCount, int cost) {
    if (skillCount == 0) {
        if (shots.Normal == nullptr)
            return std::nullopt;
        // The plain shot's record is copied field by field; what is not copied here keeps its
        // default.
        SwingPlan plan;
        plan.ShotBeginAnimationTime = shots.Normal->ShotBeginAnimationTime;
        plan.Shot_DelayTime = shots.Normal->ShotDelayTime;
        plan.ShotReadyEffectPath = shots.Normal->ShotReadyEffectPath;
        plan.ShotEndEffectPath = shots.Normal->ShotEndEffectPath;
        return plan;
    }
    // A deadly skill that matches the cost goes before the plain cast. With no skill in play the
    // cost is not looked at.
    if (const ShotInfo::DeadlySkillInfo* deadly = shots.FindDeadlySkill(cost))
        return SwingPlan{*deadly, ShotType::Deadly};
    if (shots.Skill == nullptr)
        return std::nullopt;
    return SwingPlan{{*shots.Skill}, ShotType::Skill};
}

void WindUp(AnimationController& animation, const SwingPlan& plan) {
    switch (plan.Type) {
    case ShotType::Normal:
        return animation.NormalShot_Ready();
    case ShotType::Skill:
        return animation.Skill_Casting();
    case ShotType::Deadly:
        return animation.Skill_DeadlySkillShotReady(plan.DeadlySkillShot_AnimationIndex);
    }
}

}

RoutineHandle ShotAnimationController::ShotAnimation(Ref<Actor> summoner, int skillCount,
                                                     int deadlySkillShotCost, bool waitForResult) {
    // Two swings at once would drive the same animation and share the one flag.
    CoroutineManager::StopCoroutine(_shotAnimationRoutine);
    // The opponent's result came after their swing, and must not release this one.
    _isShotInfoReceived = false;
    return _shotAnimationRoutine = CoroutineManager::StartCoroutine(
               this, Swing(summoner, skillCount, deadlySkillShotCost, waitForResult));
}

RoutineHandle ShotAnimationController::ShotAnimationRoutine() const {
    // The member keeps its handle after the swing is over, so the end has to be asked for.
    return _shotAnimationRoutine != nullptr && !_shotAnimationRoutine->IsEnded() ? _shotAnimationRoutine
                                                                                 : nullptr;
}

Routine ShotAnimationController::Swing(Ref<Actor> summoner, int skillCount, int cost, bool waitForResult) {
    if (!summoner) {
        // Whoever waits on this routine still gets a pause, though there is nobody to swing.
        co_yield Seconds{1};
        co_return;
    }
    const auto directing = summoner->Info()->SummonerDirectingInfo;
    const std::optional<SwingPlan> found =
        directing != nullptr ? Plan(directing->Shot(), skillCount, cost) : std::nullopt;
    // Without a plan the routine ends at once: no event, no effect and no pause.
    if (!found)
        co_return;
    const SwingPlan& plan = *found;
    // This comes before the first wait, so that listeners and the situations hear of the skill
    // ahead of its animation.
    if (plan.Type == ShotType::Deadly) {
        Events::Send(Events::EventAttributeType::OnDeadlySkillAction,
                     Events::OnDeadlySkillActionParam(summoner->Team()));
        _situationController->OnSkillCasting(summoner, cost);
    }
    co_yield Seconds{plan.ShotAnimation_DelayTime};

    PlayOn(summoner, plan.ShotReadyEffectPath);
    // The summoner may be gone after a wait, so it is tested again here and before the release.
    if (summoner && summoner->Animation())
        WindUp(*summoner->Animation(), plan);
    co_yield Seconds{plan.ShotBeginAnimationTime};
    // An early result does not shorten the wind-up. With a wind-up of 0.5 s and a result at 0.72
    // s, the checks fall at about 0.5, 0.6, 0.7 and 0.8, and the last one lets go. Without a
    // result the swing holds until it is stopped.
    while (waitForResult && !_isShotInfoReceived)
        co_yield Seconds{ResultCheckSeconds};

    PlayOn(summoner, plan.ShotEndEffectPath);
    if (summoner && summoner->Animation())
        summoner->Animation()->ReceiveShotInfo();
    co_yield Seconds{plan.Shot_DelayTime};
}

}
