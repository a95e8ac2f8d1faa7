/*
 * Plain data for summoner events: health and mana changes, rage, fainting, actions, speech and
 * emotions. The summoner is mostly identified by team, at times by an int serial, or by a flag for
 * one's own side. Changes are carried as a new value together with a delta and a reason, and
 * nothing here derives one from another. The types are independent of each other and keep no state
 * between events.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/shared/Types.h"

#include <memory>
#include <string>
#include <utility>

namespace Common::StaticData {
struct EmotionStateInfo;
}

// Summoners: their life and mana, what they do, and what they say.
namespace Events {

struct OnChangeSummonerHpParam : EventParamType {
    int Serial = 0;
    Common::Types::TeamType Team{};
    int Max = 0;
    int Current = 0;
    int Shield = 0;
    // Shield and health have separate deltas, so one event can report both. For a summoner going
    // from 30 health and 5 shield to 27 and 0, they would be -3 and -5 if counted as new minus
    // old.
    int DeltaHp = 0;
    int DeltaShield = 0;
    Common::Types::ChangeHpReason Reason{};
};

struct OnRageModeParam : EventParamType {
    OnRageModeParam() = default;
    // One type serves both the start and the end of the mode; the flag tells which, and an
    // unfilled event says it is off.
    OnRageModeParam(Common::Types::TeamType team, bool active) : Team(team), Active(active) {}
    Common::Types::TeamType Team{};
    bool Active = false;
};

struct OnSummonerFaintChangedParam : EventParamType {
    OnSummonerFaintChangedParam() = default;
    OnSummonerFaintChangedParam(Common::Types::TeamType team, int turn) : Team(team), Turn(turn) {}
    Common::Types::TeamType Team{};
    int Turn = 0;
};

struct OnSummonerShieldEmergeParam : EventParamType {
    OnSummonerShieldEmergeParam() = default;
    explicit OnSummonerShieldEmergeParam(Common::Types::TeamType team) : Team(team) {}
    Common::Types::TeamType Team{};
};

struct OnChangeMpParam : EventParamType {
    // This type has no constructor with arguments, so fields are set by name. That avoids mixing
    // up three ints that stand together.
    int Mp = 0;
    int MaxMp = 0;
    int Delta = 0;
    Common::Types::ChangeMpReason Reason{};
    Common::Types::TeamType Team{};
};

struct OnChangeNextTurnMpParam : EventParamType {
    OnChangeNextTurnMpParam() = default;
    // Holds the amount for the next turn and has no field for the current mana, which travels in
    // the type above.
    OnChangeNextTurnMpParam(Common::Types::TeamType team, int nextTurnMp)
        : Team(team), NextTurnMp(nextTurnMp) {}
    Common::Types::TeamType Team{};
    int NextTurnMp = 0;
};

struct OnGainMpParam : EventParamType {
    OnGainMpParam() = default;
    OnGainMpParam(Common::Types::TeamType team, int mpAmount) : Team(team), MpAmount(mpAmount) {}
    Common::Types::TeamType Team{};
    int MpAmount = 0;
};

struct OnSummonerActionActivateParam : EventParamType {
    OnSummonerActionActivateParam() = default;
    explicit OnSummonerActionActivateParam(int serial) : Serial(serial) {}
    int Serial = 0;
};

struct OnDeadlySkillActionParam : EventParamType {
    OnDeadlySkillActionParam() = default;
    explicit OnDeadlySkillActionParam(Common::Types::TeamType team) : Team(team) {}
    Common::Types::TeamType Team{};
};

struct OnShowSpeechBubbleParam : EventParamType {
    // Type{} below starts as the first name, Skill, so an event for a summoner's action must set
    // the type itself.
    enum class SpeechType { Skill, SummonerAction };

    OnShowSpeechBubbleParam() = default;
    // Two strings end the list, speech first and action message second. They are moved into
    // separate fields, and exchanging them at a call compiles.
    OnShowSpeechBubbleParam(SpeechType type, int infoId, bool isMyTeam, std::string speechText,
                            std::string actionMessage)
        : Type(type), InfoId(infoId), IsMyTeam(isMyTeam), SpeechText(std::move(speechText)),
          ActionMessage(std::move(actionMessage)) {}
    SpeechType Type{};
    int InfoId = 0;
    bool IsMyTeam = false;
    std::string SpeechText;
    std::string ActionMessage;
};

struct OnEnableSummonerSpeechBubbleParam : EventParamType {
    OnEnableSummonerSpeechBubbleParam() = default;
    explicit OnEnableSummonerSpeechBubbleParam(bool enable) : Enable(enable) {}
    bool Enable = false;
};

struct OnEmotionSpeechParam : EventParamType {
    OnEmotionSpeechParam() = default;
    OnEmotionSpeechParam(Common::Types::TeamType team,
                         std::shared_ptr<Common::StaticData::EmotionStateInfo> stateInfo)
        : Team(team), StateInfo(std::move(stateInfo)) {}
    Common::Types::TeamType Team{};
    std::shared_ptr<Common::StaticData::EmotionStateInfo> StateInfo;
};

struct OnToggleEmotionParam : EventParamType {
    bool isShow = false;
};

struct OnClickEmotionMenuButtonParam : EventParamType {
    bool active = false;
    bool isOn = false;
};

// Belong to events that nothing sends today.

struct OnChangeSummonerMpParam : EventParamType {
    int Max = 0;
    int Current = 0;
};

struct OnChangeSummonerDefensePointParam : EventParamType {
    // Starts at 4, not 0, so an unfilled event already carries a plausible figure. The enemy's
    // type below uses the same default.
    int Point = 4;
};

struct OnChangeEnemySummonerDefensePointParam : EventParamType {
    int Point = 4;
};

}
