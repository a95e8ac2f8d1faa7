/*
 * Describes cubes by orb level and their extra cards to reflection. The four maps are listed as
 * fields but marked JsonIgnored, since they are computed after loading; another computed field
 * would need the same mark.
 */
#include "staticdata/records/lobby/OrbInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(OrbInfo, (),
                (OrbId, Arena, ConsumeGrade, OpeningTime, MinGold, MaxGold, Gem, TotalNumCard,
                 TotalNumKindCard, SkillCardRate, MonsterCardRate, CostumeRate, CommonRate, RareRate,
                 EpicRate, LegendaryRate, ObtainType, ExtraOrbInfoId, CertainCounts, BasicRates, GachaRates,
                 FinalRates),
                JsonIgnored("CertainCounts"), JsonIgnored("BasicRates"), JsonIgnored("GachaRates"),
                JsonIgnored("FinalRates"))
DESCRIBE_RECORD(ExtraOrbInfo::CardProbabilityInfo, (), (CardId, Probability, Count))
DESCRIBE_RECORD(ExtraOrbInfo, (IntegerKeyData), (CardList))
