/*
 * Describes the clan records to reflection: badges and regions, the clan settings that hold them,
 * and the advertisement board. Element names a single item of each list.
 */
#include "staticdata/records/lobby/ClanInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(BadgeInfo, (), (Index, ImagePath))
DESCRIBE_RECORD(RegionInfo, (), (Code, IsContinent, Locale))
DESCRIBE_RECORD(ClanInfo, (),
                (NameLength, DescLength, CreateGoldCost, SubMasterMemberCount, MaxMemberCount, MaxTrophyPoint,
                 BadgeInfos, RegionInfos),
                Element("BadgeInfos", "BadgeInfo"), Element("RegionInfos", "RegionInfo"))
DESCRIBE_RECORD(ClanAd::ClanAdSystemInfo, (), (PageItemCount, TitleLimit, DescLimit, DefaultNeedJewel))
