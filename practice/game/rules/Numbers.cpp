/*
 * Answers what an actor, action, skill or buff is worth at a level, and bends values by the rules
 * of the battle. LEVEL_TABLE picks one of two sets of tables by the mode fixed at construction.
 * ApplyRule collects rules, and Ruled sends a value through all of them in the order in which they
 * were added. The table lookups do not apply rules themselves, so a caller that wants both has to
 * call Ruled as well.
 */
#include "practice/game/rules/Numbers.h"

#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/RuleInfo.h"
#include "staticdata/records/battle/actions/ActionParts.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"
#include "staticdata/records/battle/skills/SkillTables.h"

#include <algorithm>

// The two sets of tables have the same accessors, but no common base.
#define LEVEL_TABLE(name) (_isMono ? _data.Mono->name() : _data.Tables->name())

namespace Practice::Game {
namespace {

template <class Number>
Number Modified(Number value, Common::Types::StatusModifyType how, Number by) {
    using enum Common::Types::StatusModifyType;
    switch (how) {
    case Multiply:
        return value * by;
    case Plus:
        return value + by;
    case Minus:
        return value - by;
    case Overwrite:
        return by;
    case Undefined:
        break;
    }
    return value;
}

// The member pointer selects the list of float or int changes, so that both kinds share one loop.
template <class Number, class Procedures>
Number Through(const std::vector<const Data::RuleInfo*>& rules,
               Procedures Data::RuleInfo::StatusInfo::* procedures, ControllableStatusType type,
               TeamType team, Number value) {
    // Changes build on each other, so the order counts: 10 with plus 2 and then times 3 gives 36,
    // the other way round 32. An overwrite discards what came before it.
    for (const Data::RuleInfo* rule : rules)
        for (const auto& status : rule->StatusInfos)
            for (const auto& procedure : *status.*procedures)
                if (status->Team == team && procedure.Type == type)
                    value = Modified(value, procedure.ModifyType, procedure.Value);
    return value;
}

template <class Row>
float ValueOf(const Row& row, bool toSummoner) {
    return row == nullptr ? 0 : toSummoner ? row->SummonerValue : row->MonsterValue;
}

}

void Numbers::ApplyRule(const std::string& id) {
    const Data::RuleInfo* rule = &*Tables().RuleInfos()[id];
    // Records are compared by address. A second entry would make Through add or multiply twice.
    if (std::ranges::find(_rules, rule) == _rules.end())
        _rules.push_back(rule);
}

float Numbers::Ruled(ControllableStatusType type, TeamType team, float value) const {
    return Through(_rules, &Data::RuleInfo::StatusInfo::FloatStatuses, type, team, value);
}

int Numbers::Ruled(ControllableStatusType type, TeamType team, int value) const {
    return Through(_rules, &Data::RuleInfo::StatusInfo::IntStatuses, type, team, value);
}

const Data::Actor::ActorTable& Numbers::ActorRow(int id, int level) const {
    return *LEVEL_TABLE(ActorTable)[{id, level}];
}

int Numbers::MinionHp(int id, int level) const {
    return LEVEL_TABLE(MinionTable)[{id, level}]->Hp;
}

float Numbers::ActionValue(ActionFamily family, int id, int level, ActionTableType type,
                           bool toSummoner) const {
    // One reference is bound to whichever table is chosen, so the three must share a type.
    const auto& table = family == ActionFamily::Combo   ? LEVEL_TABLE(ComboActionParamTable)
                        : family == ActionFamily::Sling ? LEVEL_TABLE(SlingActionParamTable)
                                                        : LEVEL_TABLE(AutoActionParamTable);
    return ValueOf(table.TryGet({id, level, type}), toSummoner);
}

float Numbers::SummonerStrike(int id, int level) const {
    const auto row = LEVEL_TABLE(SummonerActionParamTable).TryGet({id, level});
    return row != nullptr ? row->Damage : 0;
}

float Numbers::SkillValue(int id, int level, SkillParamType type, bool toSummoner) const {
    return ValueOf(LEVEL_TABLE(SkillTable).TryGet({id, level, type}), toSummoner);
}

float Numbers::BuffValue(const std::string& id, int level, StatusType type) const {
    const auto row = LEVEL_TABLE(BuffTable).TryGet({id, level, type});
    return row != nullptr ? row->Value : 0;
}

}
