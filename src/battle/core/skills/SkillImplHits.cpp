/*
 * Turns scripted steps into hits, heals, buffs and icons over actors. Hits run from the script's
 * steps through the overloads of Strike to the striking actor, with the HitRule deciding who
 * strikes and what shows. Icons posted by PostMarking are remembered in _marked until PostAttack,
 * which SkillEnd calls for those left over.
 */
#include "battle/core/actors/Actor.h"
#include "battle/core/skills/SkillImpl.h"
#include "battle/core/world/Tables.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/SkillEvents.h"
#include "staticdata/records/battle/BuffInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

namespace Skill {

using namespace Engine;
using Battle::Actor;
using Battle::ActorBase;
using Common::Types::AttackType;
using Events::EventAttributeType;
using Marking = Events::OnShowSkillMarkingParam;

void SkillImpl::Strike(Ref<ActorBase> victim, float damage, HitRule rule) {
    // The two kinds are joined as bits, so the hit counts as skill and counter at once.
    constexpr auto CounterAttack = static_cast<AttackType>(std::to_underlying(AttackType::Skill) |
                                                           std::to_underlying(AttackType::Counter));
    const Ref<Actor> striker = rule.By == Striker::Summoner ? Summoner() : _ownerActor;
    if (!victim || !striker)
        return;
    if (rule.Shakes)
        DoHitCameraShake();
    // Tested after the shake, so a spared victim still shakes the camera.
    if (rule.SparesTheDead && victim->IsDead())
        return;
    striker->Hit(victim, damage, rule.IsCounter ? CounterAttack : AttackType::Skill,
                 rule.ShowsEffect ? Info()->HitEffectPath.GetValue() : Common::StaticData::VAPathInfo{}, _id);
}

void SkillImpl::Strike(const Result& step, HitRule rule) {
    if (const std::optional<float> damage = step.Number())
        Strike(step.HitActor, *damage, rule);
}

// Due steps of other types are taken too, and the cursor passes them unplayed; read them with Find
// or All, which ignore it.
bool SkillImpl::ApplyDueHits(int frameCount, HitRule rule) {
    while (const auto step = _script.TakeDue(frameCount))
        if (step->Type() == ResultType::Damage)
            Strike(*step, rule);
    return _script.IsAtEnd();
}

// Neither reads nor moves the cursor, so a second call on the same script deals the same hits
// again.
void SkillImpl::ApplyIntervalHits(HitRule rule) {
    for (const Result& step : _script.All(ResultType::Damage))
        if (step.FrameCount == SkillScript::BetweenTurns)
            Strike(step, rule);
}

void SkillImpl::PostMarking(Ref<ActorBase> marked) {
    if (!marked)
        return;
    _marked.push_back(marked);
    Events::Send(EventAttributeType::OnShowSkillMarking,
                 Marking(marked->Serial(), _id, 1, Marking::SkillType::Default));
}

void SkillImpl::PostDueMarkings(std::vector<Result>& markings, int frameCount) {
    // Looks only at the front, so the list must be in frame order: with 10, 30, 20 at frame 20,
    // only the 10 is posted.
    while (!markings.empty() && markings.front().FrameCount <= frameCount) {
        PostMarking(markings.front().HitActor);
        markings.erase(markings.begin());
    }
}

void SkillImpl::PostBuffMarking(Ref<ActorBase> marked, const std::string& buffId, int stackCount) const {
    const auto& buffs = Battle::Tables().BuffInfos();
    // An id that is not in the table is shown as a buff.
    const bool isDebuff = buffs.Exist(buffId) && buffs[buffId]->IsDebuff;
    if (marked)
        Events::Send(EventAttributeType::OnShowSkillMarking,
                     Marking(marked->Serial(), _id, stackCount,
                             isDebuff ? Marking::SkillType::Debuff : Marking::SkillType::Buff));
}

void SkillImpl::PostAttack(Ref<ActorBase> target) {
    if (!target)
        return;
    // Removes every entry of the target, even if it was marked twice.
    std::erase(_marked, target);
    Events::Send(EventAttributeType::OnSkillAttack, Events::OnSkillAttackParam(_id, target->Serial()));
}

void SkillImpl::Heal(Ref<ActorBase> receiver, const Result& step) const {
    const Ref<Actor> actor = receiver ? receiver->AsActor() : nullptr;
    if (const std::optional<int> amount = step.WholeNumber(); amount && actor)
        actor->RecoverHp(*amount);
}

void SkillImpl::GiveBuff(Ref<ActorBase> receiver, const std::string& buffId, int stackCount) const {
    if (const Ref<Actor> actor = receiver ? receiver->AsActor() : nullptr; actor && !buffId.empty())
        actor->AddBuff(buffId, _level, stackCount);
}

}
