/*
 * Registers the clan war records with the reflection layer, field by field, under the names that
 * serve as JSON keys. Replies name DefaultResponseModel as their base, which contributes the error
 * code and text; the nested records have an empty base list. A field added to a struct in the
 * header has to be added to its list here as well, or reflection does not know of it.
 */
#include "online/service/models/ClanWarModels.h"

#include "engine/reflect/Describe.h"

using namespace Lobby;

// In each entry the type comes first, then its bases, then its fields. DeckModel lists just
// MonsterIds and SlotData: PrevSlotData and IsRequestUpdateDeck track a pending change in the
// client and stay out.
DESCRIBE_RECORD(ClanWarSeasonModel, (),
                (SeasonId, PrepareTime, CombatTime, EndTime, CreateGroupTime, CreateRewardTime,
                 NextSeasonPrepareTime))
DESCRIBE_RECORD(ClanWarClanModel, (), (OidClan, SeasonId, JoinTime, CurrentTier, UnlockPresetId))
DESCRIBE_RECORD(ClanWarPointModel, (),
                (OidClan, SeasonId, GroupId, Tier, PublicCDP, CombatPoint, LastUpdateTime))
DESCRIBE_RECORD(ClanWarMemberModel, (),
                (OidClan, SeasonId, OidAccount, PublicCDP, PrivateCDP, ConsumeCDP, CombatPoint,
                 MaxCombatCount, CombatWin, CombatLose, DeckResetTime))
DESCRIBE_RECORD(DeckModel, (), (MonsterIds, SlotData))
DESCRIBE_RECORD(ClanWarMonsterModel, (), (NumMonsterId, NumMonsterLevel))
DESCRIBE_RECORD(MyClanWarInfoModel, (DefaultResponseModel),
                (SeasonInfo, ClanWarClan, MyInfo, PointInfo, Deck, Monsters, LastRewardSeasonId))
DESCRIBE_RECORD(ClanWarJoinResponse, (DefaultResponseModel), (ClanWarClan))
DESCRIBE_RECORD(ClanWarPointResponse, (DefaultResponseModel), (PublicCDP, PrivateCDP))
DESCRIBE_RECORD(ClanWarMonsterLevelUpResponse, (DefaultResponseModel),
                (MonsterId, MonsterLevel, ConsumePoint))
DESCRIBE_RECORD(ClanWarDeckResetResponse, (DefaultResponseModel), (Deck, Monsters, PublicCDP, DeckResetTime))
DESCRIBE_RECORD(ClanWarClanRankModel, (),
                (OidClan, ClanName, BadgeIndex, GroupId, SeasonId, PublicCDP, CombatPoint, TrophyPoint,
                 LastTrophyPoint, Tier))
DESCRIBE_RECORD(ClanWarGroupRankResponse, (DefaultResponseModel), (IsPrevSeason, Tier, Rank))
DESCRIBE_RECORD(ClanWarMemberRankModel, (),
                (OidAccount, NickName, PublicCDP, CombatPoint, MaxCombatCount, CombatWin, CombatLose))
DESCRIBE_RECORD(ClanWarMemberRankResponse, (DefaultResponseModel), (IsPrevSeason, Rank, PublicCDP))
