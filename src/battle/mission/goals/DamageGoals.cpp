/*
 * Measures harm done to the enemy in three ways: as a sum of lost hit points, as a single hit of a
 * wanted attack type, or as a number of different targets struck by one skill. OnInit reads the
 * parameters and then watches signals on the actors themselves, and the handlers keep the tally
 * and call Clear. Damage and attack type are watched on the enemies, the skill on the player's own
 * actors.
 */
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/world/Tables.h"
#include "battle/mission/steps/ActorWatcher.h"
#include "battle/mission/steps/FindById.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

#include <fmt/format.h>

#include <set>

// How the player must hurt the enemy before a step is done. Only those count who are there at its start.
namespace Battle::ConditionClass {

using namespace Engine;
using Common::Types::AttackType;

namespace {

class DamageGoal : public ActorWatcher {
protected:
    void AddStepText(StepText& text) const override {
        text.Arguments.push_back(std::to_string(TargetDamage));
    }

    void OnInit() override { TargetDamage = ParamParser::GetInt(param, ParamType::Damage); }
    // Call it after DamageGoal::OnInit; with TargetDamage still at 0 the first loss would already
    // reach the goal.
    void CountDamageTo(Ref<ActorBase> actor) {
        Watch(actor, &ActorBase::OnHpChanged, {this, &DamageGoal::OnHpChanged});
    }

private:
    void OnHpChanged(Ref<ActorBase>, int, int delta, Common::Types::ChangeHpReason) {
        // Healing is passed over and does not take back damage already counted.
        if (delta > 0)
            return;
        // A loss arrives as a negative delta, so subtracting it adds to the sum. With a target of
        // 100, the deltas -60, +20 and -40 give 60, 60 and 100, and the last one clears.
        _damage -= delta;
        if (_damage >= TargetDamage)
            Clear();
    }

    int TargetDamage = 0;
    // Wider than the single deltas, so that many large hits can be added without overflow.
    int64_t _damage = 0;
};

// One hit of the Wanted type on any watched enemy is enough; its size plays no part.
template <AttackType Wanted>
class HitGoal : public ActorWatcher {
    void OnInit() override {
        for (const Ref<ActorBase>& enemy : actorContainer->GetActors(EnemyTeam()))
            Watch(enemy, &ActorBase::OnDamaged, {this, &HitGoal::OnDamaged});
    }

    void OnDamaged(Ref<Actor>, Ref<ActorBase>, AttackType type) {
        if (type == Wanted)
            Clear();
    }
};

}

class GiveNDamage final : public DamageGoal {
    ConditionDescInfo GetDesc() const override {
        return {"적들에게 총 N이상 데미지를 줘야 한다.",
                ParamList{{"총 데미지", ParamType::Damage, ValueType::Int}}};
    }

    void OnInit() override {
        DamageGoal::OnInit();
        for (const Ref<ActorBase>& enemy : actorContainer->GetActors(EnemyTeam()))
            CountDamageTo(enemy);
    }
};
CONDITION_KIND(GiveNDamage)

class GiveNDamageToTarget final : public DamageGoal {
    ConditionDescInfo GetDesc() const override {
        return {"특정 적에게 N데미지를 줘야 한다.",
                ParamList{{"대상 적 Id", ParamType::Id, ValueType::Int},
                          {"줘야 할 데미지", ParamType::Damage, ValueType::Int}}};
    }
    void AddStepText(StepText& text) const override {
        const auto target = Tables().ActorInfos()[TargetId];
        // An unknown id still adds an empty text, because the damage that follows must stay the
        // second argument.
        text.Arguments.push_back(target != nullptr ? target->CharacterName.GetValue() : "");
        DamageGoal::AddStepText(text);
    }

    void OnInit() override {
        // Both parameters are read before the target is watched, so the handler cannot run with an
        // unset goal.
        DamageGoal::OnInit();
        TargetId = ParamParser::GetInt(param, ParamType::Id);
        // If no enemy has the id, this is logged and nobody is watched, so no damage is counted.
        if (const Ref<ActorBase> target = FindById(actorContainer->GetActors(EnemyTeam()), TargetId))
            CountDamageTo(target);
        else
            LogError(fmt::format("Target not found, Id : {}", TargetId));
    }

    int TargetId = 0;
};
CONDITION_KIND(GiveNDamageToTarget)

class SlingHitEnemy final : public HitGoal<AttackType::Normal> {
    ConditionDescInfo GetDesc() const override { return {"적을 일반 공격을 공격해야 한다."}; }
};
CONDITION_KIND(SlingHitEnemy)

class HitEnemyByComboAction final : public HitGoal<AttackType::ComboAction> {
    ConditionDescInfo GetDesc() const override { return {"적을 콤보액션으로 공격해야 한다."}; }
};
CONDITION_KIND(HitEnemyByComboAction)

class HitEnemyBySlingAction final : public HitGoal<AttackType::SlingAction> {
    ConditionDescInfo GetDesc() const override { return {"적을 슬링액션으로 공격해야 한다."}; }
};
CONDITION_KIND(HitEnemyBySlingAction)

class HitNTargetsBySkill final : public ActorWatcher {
    ConditionDescInfo GetDesc() const override {
        return {"특정 스킬로 N마리의 적에게 데미지를 줘야 한다.",
                ParamList{{"스킬 Id", ParamType::Id, ValueType::Int},
                          {"맞춰야 할 적 갯수", ParamType::Count, ValueType::Int}}};
    }
    void AddStepText(StepText& text) const override {
        const auto skill = Tables().SkillInfos()[SkillId];
        text.Arguments.push_back(skill != nullptr ? skill->Name.GetValue() : "");
        text.Arguments.push_back(std::to_string(HitCount));
    }

    void OnInit() override {
        SkillId = ParamParser::GetInt(param, ParamType::Id);
        HitCount = ParamParser::GetInt(param, ParamType::Count);
        // The signal belongs to the attacker, hence the player's side is watched here. Members
        // that are no Actor are skipped.
        for (const Ref<ActorBase>& member : actorContainer->GetActors(MyTeam()))
            if (const Ref<Actor> attacker = member->AsActor())
                Watch(attacker, &Actor::OnSkillHit, {this, &HitNTargetsBySkill::OnSkillHit});
    }

    void OnSkillHit(Ref<Actor>, Ref<ActorBase> defender, int skillId) {
        // The order of the tests matters: the skill is compared first, so a hit by another skill
        // does not mark the defender as used. insert reports true only for a defender not yet in
        // the set. With HitCount 2 and hits on A, A and B, the count goes 2 to 1, stays, then goes
        // to 0 and clears. At 0 it stops, so Clear is not repeated.
        if (skillId == SkillId && _hit.insert(defender.Identity()).second && HitCount > 0 && --HitCount == 0)
            Clear();
    }

    int SkillId = 0;
    int HitCount = 0; // still to go
    // Defenders already counted, by identity, so that striking one of them again adds nothing.
    std::set<uint64_t> _hit;
};
CONDITION_KIND(HitNTargetsBySkill)

}
