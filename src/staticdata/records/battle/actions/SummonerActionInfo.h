#pragma once

#include "staticdata/records/battle/actions/ActionParts.h"
#include "staticdata/tables/RecordPart.h"

#include <memory>
#include <string>

namespace Common::StaticData::SummonerAction {

struct SummonerActionClientInfo {
    LocaleType Name;
    LocaleType DescText;
    LocaleType SpeechText;
    std::string ThumbnailSpriteName;
    std::string HitActorShakeId;
    std::string HitCameraShakeId;
    VAHeader HitEffectPath;
    VAHeader RangeEffectPath; // on the summoner while the action runs
    RecordPart<Action::ActionRotateInfo> RotateInfo = std::make_shared<Action::ActionRotateInfo>();
    RecordPart<HitFreezeInfo> FreezeInfo;
    float AnimationStartTime = 0;
};

// What a summoner does to enemies that come too close.
struct SummonerActionInfo : IntegerKeyData {
    Types::DamageType DamageType = Types::DamageType::Normal;
    RecordPart<SummonerActionClientInfo> ClientInfo = std::make_shared<SummonerActionClientInfo>();

protected:
    SummonerActionInfo() = default;
};

struct NearAttack : SummonerActionInfo {
    float StartTime = 0; // from showing the range to the hit
    float Radius = 0;
    float WaitTime = 0; // from the hit to the end
};

// By the action's id and the summoner's level.
struct SummonerActionParam : IntegerKeyTable {
    float Damage = 0;
};

}
