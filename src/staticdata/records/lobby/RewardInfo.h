#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/KeyData.h"

#include <vector>

namespace Common::StaticData::Reward {

// The cards of a product. 0 for a part that it lacks.
struct RewardInfo : IntegerKeyData {
    int SelectCardId = 0;
    int RewardCardId = 0;
    int DailyCycleRuleId = 0;
};

struct CardInfo {
    int CardId = 0;
    int Count = 0;
};

// Cards that always come.
struct RewardCardInfo : IntegerKeyData {
    std::vector<CardInfo> Reward;
};

// Cards of which the player picks some.
struct SelectCardInfo : IntegerKeyData {
    int SelectCount = 0;
    std::vector<CardInfo> Reward;
};

struct CardRuleInfo {
    Types::MonsterGrade Grade = Types::MonsterGrade::Common;
    int Count = 0;
};

// Cards that change from day to day.
struct DailyCycleRuleInfo : IntegerKeyData {
    int Tier = 0;
    std::vector<Types::CardType> CardTypes; // one for each day in turn
    std::vector<CardRuleInfo> CardRules;
};

}
