/*
 * Describes mission rewards and the rewards for cube crafting to the reflection layer. The first
 * takes its key from a base; the second is keyed by its own Level, which is therefore listed as a
 * field.
 */
#include "staticdata/records/mission/MissionRewardInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData::Mission;

DESCRIBE_RECORD(MissionRewardInfo, (Common::StaticData::IntegerKeyData),
                (Gold, Jewel, DiscPellixId, DiscPellixCount, CubeType, CubeId, CubeLevel, CubeGrade,
                 CubeCount, CubeDisplayId, Elo, Message, Type, SummonerId, TicketId, TicketCount, BronzeCoin,
                 GoldCoin, WhiteCoin, ReceiveType, CubePieceCount, TimeElixir, LicenseId, GroupLeaguePoint))
DESCRIBE_RECORD(MakeCubeRewardInfo, (), (Level, MissionRewardId))
