/*
 * Builds the help conditions for one arena when constructed: the player's tier and match type
 * choose the kinds, and each is made, initialised and kept until Release. The context has no step
 * controller, so these conditions must do without one.
 */
#include "battle/mission/steps/ConditionController.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/core/actors/ActorContainer.h"
#include "battle/core/skills/SkillActivator.h"
#include "battle/mission/steps/ConditionFactory.h"
#include "battle/mission/steps/MissionEventHandler.h"
#include "foundation/core/Debug.h"
#include "online/player/MyInfo.h"

namespace Battle {

using Common::Types::ArenaMatchType;

ConditionController::ConditionController(ArenaEntity& arena) {
    InitConditions({.eventHandler = arena.Owner().Add<MissionEventHandler>(),
                    .actorContainer = &arena.Actors(),
                    .skillActivator = &arena.Skills()});
}

std::vector<std::string_view> ConditionController::KindsFor(int tier, ArenaMatchType matchType) {
    using enum ArenaMatchType;
    const bool isMatch = matchType == AIMatch || matchType == ELO || matchType == ELOWithAi;
    // Tier 1 in ELO gives MonsterReviveExplain, ShotHelperDelay and UseSkillAlarmInNoviceTier.
    // Tier 2 in Mission gives UseSummonerSkillAlarm and UseSkillAlarmInNoviceTier. Tier 3 gives
    // nothing.
    if (tier > 2 || (!isMatch && matchType != Mission))
        return {};
    std::vector<std::string_view> kinds;
    if (isMatch && tier <= 1)
        kinds.push_back("MonsterReviveExplain");
    if (isMatch)
        kinds.push_back("ShotHelperDelay");
    if (tier == 2)
        kinds.push_back("UseSummonerSkillAlarm");
    kinds.push_back("UseSkillAlarmInNoviceTier");
    return kinds;
}

void ConditionController::InitConditions(const ConditionContext& context) {
    const ConditionParams firstTwoTurns{{Common::Types::ConditionParamType::Count, "2"}};
    const Lobby::MyInfo& me = *Lobby::MyInfo::Instance();
    for (const std::string_view kind : KindsFor(me.MysticOrbLevel(), me.MatchType())) {
        auto condition = ConditionFactory::Create(kind);
        // An unknown kind ends the loop; those made before it stay active.
        if (condition == nullptr)
            return Debug::LogError("condition is null");
        condition->Init(kind == "ShotHelperDelay" ? firstTwoTurns : ConditionParams(), context);
        _conditions.push_back(std::move(condition));
    }
}

void ConditionController::Release() {
    // The list is emptied first, so the second call, from the destructor, finds nothing to
    // release.
    for (const auto& condition : std::exchange(_conditions, {}))
        condition->Release();
}

}
