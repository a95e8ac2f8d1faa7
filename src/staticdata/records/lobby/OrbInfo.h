#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/tables/KeyData.h"

#include <map>
#include <vector>

namespace Common::StaticData {

// What a cube of one grade holds at one orb level.
struct OrbInfo : IStaticData<int> {
    const int& Key() const override { return OrbId; }

    int OrbId = 0;
    int Arena = 0; // the orb level
    Types::ConsumeGrade ConsumeGrade = Types::ConsumeGrade::Unknown;
    int OpeningTime = 0;
    int MinGold = 0;
    int MaxGold = 0;
    int Gem = 0;
    int TotalNumCard = 0;
    int TotalNumKindCard = 0; // different ones among them
    // Shares of the cards, 0 to 1.
    float SkillCardRate = 0;
    float MonsterCardRate = 0;
    float CostumeRate = 0;
    float CommonRate = 0;
    float RareRate = 0;
    float EpicRate = 0;
    float LegendaryRate = 0;
    Types::OrbObtain ObtainType = Types::OrbObtain::Unknown;
    int ExtraOrbInfoId = 0; // 0 or less for none

    // In no file: OrbStaticInfo works these out. First the cards that are sure to come, then the chance of
    // one more: by the grade's share, by the extra cards, and by both.
    std::map<Types::MonsterGrade, int> CertainCounts;
    std::map<Types::MonsterGrade, float> BasicRates;
    std::map<Types::MonsterGrade, float> GachaRates;
    std::map<Types::MonsterGrade, float> FinalRates;
};

// Cards that may come on top.
struct ExtraOrbInfo : IntegerKeyData {
    struct CardProbabilityInfo {
        int CardId = 0;
        double Probability = 0;
        int Count = 0;
    };

    std::vector<CardProbabilityInfo> CardList;
};

}
