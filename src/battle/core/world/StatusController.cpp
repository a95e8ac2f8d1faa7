/*
 * Works out the numbers of a battle from the tables and the procedures added for it. Each getter
 * picks a status, a side and a base value, and passes them to CalculateFloatStatus or
 * CalculateIntStatus, which runs the matching procedures over the value in the order of adding.
 * Results are not stored: a procedure added later changes what the next call returns, but not a
 * number that a caller has already taken.
 */
#include "battle/core/world/StatusController.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/Minion.h"
#include "battle/core/skills/SkillImpl.h"
#include "battle/core/skills/SkillLevelInfo.h"
#include "battle/core/world/Tables.h"
#include "foundation/shared/WholeNumber.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"

namespace Battle {
namespace {

using Common::Types::StatusModifyType;

// Modify treats whatever is not one of its three named cases as an overwrite, so an unknown kind
// has to be stopped here. The test relies on Multiply being the lowest value of the enum and
// Overwrite the highest.
void CheckKnown(StatusModifyType type) {
    if (type < StatusModifyType::Multiply || type > StatusModifyType::Overwrite)
        throw Engine::NotImplementedError("StatusModifyType " + std::to_string(static_cast<int>(type)));
}

template <class Number>
Number Modify(Number input, StatusModifyType type, Number value) {
    switch (type) {
    case StatusModifyType::Multiply:
        return input * value;
    case StatusModifyType::Plus:
        return input + value;
    case StatusModifyType::Minus:
        return input - value;
    default:
        return value;
    }
}

}

float StatusController::GetMaxHp(const Actor& actor) const {
    // Summoners and monsters have separate statuses, so a rule for one leaves the other alone.
    return CalculateFloatStatus(actor.IsSummoner() ? Status::SummonerHp : Status::MonsterHp, actor.Team(),
                                static_cast<float>(actor.Info()->TableInfo->Hp));
}

float StatusController::GetMaxHp(const Minion& minion) const {
    return CalculateFloatStatus(Status::MinionHp, minion.Team(), static_cast<float>(minion.TableInfo().Hp));
}

int StatusController::GetReviveTurn(const Actor& actor) const {
    return CalculateIntStatus(Status::ReviveTurn, actor.Team(), actor.ActorInfo().ReviveTurn);
}

int StatusController::GetPickShotTurn(const Actor& actor) const {
    return CalculateIntStatus(Status::PickShotTurn, actor.Team(), actor.ActorInfo().PickShotTurn);
}

int StatusController::GetCoolTime(const ::Skill::SkillImpl& skill) const {
    return CalculateIntStatus(Status::SkillCoolTime, skill.GetTeam(), skill.Info()->CoolTimeTurn);
}

int StatusController::GetCoolTime(const SkillLevelInfo& skill) const {
    // The same status as for a skill in play, but the base value is looked up by the skill's id.
    return CalculateIntStatus(Status::SkillCoolTime, skill.Team,
                              Tables().SkillInfos()[skill.Id]->CoolTimeTurn);
}

int StatusController::GetReduceSummonerHpWhenDead(const Actor& actor, int elo) const {
    int loss = actor.Info()->TableInfo->ReduceSummonerHpWhenDead;
    // The extra loss, which depends on the elo, is added before the rules act, so a rule that
    // doubles the loss doubles the extra too. A mono actor has none.
    if (!actor.Info()->IsMono)
        loss += Tables().GetAdditionalReduceSummonerHp(elo, actor.ActorInfo());
    return CalculateIntStatus(Status::ReduceSummonerHpWhenDead, actor.Team(), loss);
}

void StatusController::AddProcedure(const Procedure<float>& procedure) {
    // Checked on adding, so a bad rule shows when it is applied and not at some later question for
    // a number.
    CheckKnown(procedure.ModifyType);
    _floatProcedures.push_back(procedure);
}

void StatusController::AddProcedure(const Procedure<int>& procedure) {
    CheckKnown(procedure.ModifyType);
    _intProcedures.push_back(procedure);
}

float StatusController::CalculateFloatStatus(Status type, TeamType team, float baseValue) const {
    float value = baseValue;
    // The order counts: 100 with Plus 20 and then Multiply 2 gives 240, the other way round 220.
    for (const auto& procedure : _floatProcedures)
        if (procedure.Type == type && procedure.Team == team)
            value = Modify(value, procedure.ModifyType, procedure.Value);
    return value;
}

int StatusController::CalculateIntStatus(Status type, TeamType team, int baseValue) const {
    int value = baseValue;
    // Each step is computed in 64 bits, because 100000 times 100000 no longer fits an int, and is
    // made an int again before the next. The factors are whole too, so Multiply cannot halve a
    // value here.
    for (const auto& procedure : _intProcedures)
        if (procedure.Type == type && procedure.Team == team)
            value = Common::WholeNumber(Modify<int64_t>(value, procedure.ModifyType, procedure.Value));
    return value;
}

}
