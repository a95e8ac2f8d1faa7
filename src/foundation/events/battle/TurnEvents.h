/*
 * Plain data for turn events: the change of turn and its message, the remaining time, overtime,
 * the damage rate, the current actor and the turns left before shots. Values are stored as given,
 * and no type here counts time or turns itself. The team field is spelled Team, teamType or
 * TeamType depending on the type, so code that handles several of them can't read it under one
 * name.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <map>
#include <utility>

// Whose turn it is, how long it lasts, and who may be shot in it.
namespace Events {

struct OnChangeTurnParam : EventParamType {
    Common::Types::TeamType Team{};
    // Separate from TurnCount below; both are ints that begin at 0, and neither is computed from
    // the other here.
    int CurrentTurnSerial = 0;
    int NextTurnChangeMpAmount = 0;
    bool SkipTurn = false;
    int TurnCount = 0;
};

struct OnShowChangeTurnMessageParam : EventParamType {
    Common::Types::TeamType Team{};
    bool Force = false;
};

struct OnEnableChangeTurnMessageParam : EventParamType {
    OnEnableChangeTurnMessageParam() = default;
    explicit OnEnableChangeTurnMessageParam(bool enable) : Enable(enable) {}
    bool Enable = false;
};

struct OnFinishChangeTurnAnimParam : EventParamType {
    Common::Types::TeamType teamType{};
};

struct OnChangeTurnRemainTimeParam : EventParamType {
    OnChangeTurnRemainTimeParam() = default;
    // Remaining seconds come before the limit: 12 and 30 mean 12 seconds left of 30.
    OnChangeTurnRemainTimeParam(int remainSecond, int limitSecond, Common::Types::TeamType teamType)
        : RemainSecond(remainSecond), LimitSecond(limitSecond), TeamType(teamType) {}
    int RemainSecond = 0;
    int LimitSecond = 0;
    Common::Types::TeamType TeamType{};
};

struct OnTurnTimeOverParam : EventParamType {
    OnTurnTimeOverParam() = default;
    OnTurnTimeOverParam(int additionalTime, Common::Types::TeamType teamType)
        : AdditionalTime(additionalTime), TeamType(teamType) {}
    int AdditionalTime = 0;
    Common::Types::TeamType TeamType{};
};

struct OnChangeTeamDamageRate : EventParamType {
    OnChangeTeamDamageRate() = default;
    OnChangeTeamDamageRate(float damageRate, int turnCount) : DamageRate(damageRate), TurnCount(turnCount) {}
    float DamageRate = 0;
    int TurnCount = 0;
};

struct OnSetCurrentActorParam : EventParamType {
    OnSetCurrentActorParam() = default;
    OnSetCurrentActorParam(Common::Types::TeamType team, int serial, bool autoSetting)
        : Team(team), Serial(serial), AutoSetting(autoSetting) {}
    Common::Types::TeamType Team{};
    int Serial = 0;
    bool AutoSetting = false;
};

struct OnSetShotableParam : EventParamType {
    OnSetShotableParam() = default;
    // Both maps have the same type, black first and white second. Each holds one value per key;
    // reading a missing key with [] would add it with 0, so look it up with find.
    OnSetShotableParam(std::map<int, int> blackTeamShotRemainTurns,
                       std::map<int, int> whiteTeamShotRemainTurns)
        : BlackTeamShotRemainTurns(std::move(blackTeamShotRemainTurns)),
          WhiteTeamShotRemainTurns(std::move(whiteTeamShotRemainTurns)) {}
    std::map<int, int> BlackTeamShotRemainTurns;
    std::map<int, int> WhiteTeamShotRemainTurns;
};

}
