#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/MonoStaticInfoManager.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <string>
#include <vector>

namespace Practice::Game {

namespace Data = Common::StaticData;
using Common::Types::ActionTableType;
using Common::Types::ControllableStatusType;
using Common::Types::SkillParamType;
using Common::Types::StatusType;
using Common::Types::TeamType;

// The tables that battles are played by. They must stay loaded while a battle runs.
struct GameData {
    const Common::StaticInfo::StaticInfoManager* Tables = &Common::StaticInfo::StaticInfoManager::Instance();
    const Common::StaticInfo::MonoStaticInfoManager* Mono =
        &Common::StaticInfo::MonoStaticInfoManager::Instance();
};

enum class ActionFamily { Combo, Sling, Auto };

// The numbers of one battle: those of the tables by level, and the rules that change them for a side. An
// action, a skill or a buff without a row is worth 0.
class Numbers {
public:
    explicit Numbers(GameData data = {}, bool isMono = false) : _data(data), _isMono(isMono) {}

    const Common::StaticInfo::StaticInfoManager& Tables() const { return *_data.Tables; }
    bool IsMono() const { return _isMono; }

    // A rule counts once, however often it is named. Throws for an unknown one.
    void ApplyRule(const std::string& id);
    float Ruled(ControllableStatusType type, TeamType team, float value) const;
    int Ruled(ControllableStatusType type, TeamType team, int value) const;

    // These two throw for a level that the card does not have.
    const Data::Actor::ActorTable& ActorRow(int id, int level) const;
    int MinionHp(int id, int level) const;

    float ActionValue(ActionFamily family, int id, int level, ActionTableType type, bool toSummoner) const;
    float SummonerStrike(int id, int level) const;
    float SkillValue(int id, int level, SkillParamType type, bool toSummoner) const;
    float BuffValue(const std::string& id, int level, StatusType type) const;

private:
    GameData _data;
    bool _isMono;
    std::vector<const Data::RuleInfo*> _rules;
};

}
