#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/records/lobby/CardBundle.h"
#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <string>
#include <vector>

namespace Common::StaticData::Quest {

// What a quest asks for and pays. Files name the kind in the member "@type".
struct ICompositionInfo {
    virtual ~ICompositionInfo() = default;

protected:
    ICompositionInfo() = default;
};

struct Range {
    int Min = 0;
    int Max = 0; // the first that is too much
};

// An expedition that brings cards.
struct UniqueMonsterComposition : ICompositionInfo {
    struct RewardByGrade {
        Types::MonsterGrade Grade = Types::MonsterGrade::Common;
        Range CountRange;
    };

    int MonsterCount = 0; // to send
    std::vector<RewardByGrade> Rewards;
};

// What it does not bring has no range; the first that it has decides how it is shown.
struct GainMoneyComposition : ICompositionInfo {
    RecordPart<Range> GoldRange;
    RecordPart<Range> CubePieceRange;
    RecordPart<Range> TimeElixirRange;
    RecordPart<Range> JewelRange;
};

struct GainCoinComposition : ICompositionInfo {};

// Pays when one of the player's counters (see ProgressKey) reaches a number.
struct AchieveProgressComposition : ICompositionInfo {
    std::string ProgressKey;
    int64_t ProgressValue = 0;
    int Gold = 0;
    int Jewel = 0;
    int CubePiece = 0;
    int TimeElixir = 0;
    std::vector<CardBundle> CardBundles;
};

// An expedition, a link of the quest chain, or a quest of an event.
struct QuestInfo : IntegerKeyData {
    struct ActivateCondition {
        Types::ExpeditionActivateConditionType Type = Types::ExpeditionActivateConditionType::Undefined;
        std::string Param; // the number to reach
    };

    Types::QuestType Type = Types::QuestType::Undefined;
    int Group = 0;   // the QuestEventInfo of an event's quest
    int MinTier = 0; // locked below it
    Types::MonsterGrade Grade = Types::MonsterGrade::Common;
    float Probability = 0;
    LocaleType SummaryText;
    LocaleType TitleText;
    LocaleType DescText;
    LocaleType RewardText;
    std::vector<ActivateCondition> ActivateConditions;
    std::vector<int> SlotIds; // that may hold it
    int FinishTakeSecond = 0;
    RecordPart<ICompositionInfo> CompositionInfo; // none when its kind is unknown
};

}
