/*
 * Fills a StatusController with procedures from two sources: the rule of the selected mission,
 * read from the tables, and the summoners' hit points in the server's arena data. The controller
 * applies procedures in the order in which they were added, so the order of the calls here decides
 * the result.
 */
#include "battle/core/world/RuleMaker.h"

#include "battle/core/world/SelectedMission.h"
#include "battle/core/world/Tables.h"
#include "online/player/MyInfo.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "staticdata/records/battle/RuleInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

namespace Battle::RuleMaker {

using namespace Common::Types;

namespace {

template <class Record>
void ApplyStatusProcedure(StatusController& controller, TeamType team, const Record& record) {
    controller.AddProcedure(StatusController::Procedure<decltype(Record::Value)>{
        record.Type, team, record.ModifyType, record.Value});
}

// One that comes later has what its card gives.
void FixSummonerHp(StatusController& controller, TeamType team, float hp) {
    // Zero means that no figure was given, so the value from the table and the rule stands.
    if (hp <= 0)
        return;
    // An overwrite drops whatever earlier procedures made of the value. If the rule turns 1000
    // into 2000 and the server says 1500, the summoner has 1500.
    controller.AddProcedure(StatusController::Procedure<float>{ControllableStatusType::SummonerHp, team,
                                                               StatusModifyType::Overwrite, hp});
}

}

std::unique_ptr<StatusController> CreateStatusController() {
    return std::make_unique<StatusController>();
}

void ApplyGeneralRule(StatusController& controller, const Common::Protocol::Battle::ArenaInfo& arenaInfo) {
    if (const auto mission = SelectedMission()) {
        if (!mission->RuleId.empty())
            ApplyRule(controller, mission->RuleId);
        // In this type the server's hit points are not used, so what the rule makes of the table's
        // value stands.
        if (mission->MissionType == ArenaMissionType::Mission)
            return;
    }
    FixSummonerHp(controller, TeamType::Black, arenaInfo.team_black().summoner().hp());
    FixSummonerHp(controller, TeamType::White, arenaInfo.team_white().summoner().hp());
}

void ApplyRule(StatusController& controller, const std::string& ruleId) {
    // Checked before the lookup below; an unknown id is logged and adds no procedure.
    if (!Tables().RuleInfos().Exist(ruleId)) {
        Debug::LogError("RuleInfo not found, Id : " + ruleId);
        return;
    }
    for (const auto& entry : Tables().RuleInfos()[ruleId]->StatusInfos) {
        const auto& status = entry();
        // Whole and fractional numbers go to separate lists in the controller, so the order
        // matters only within each kind.
        for (const auto& procedure : status.FloatStatuses)
            ApplyStatusProcedure(controller, status.Team, procedure);
        for (const auto& procedure : status.IntStatuses)
            ApplyStatusProcedure(controller, status.Team, procedure);
    }
}

}
