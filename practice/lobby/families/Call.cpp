#include "practice/lobby/families/Call.h"

#include "engine/reflect/Describe.h"

DESCRIBE_RECORD(Practice::Service::RequestBody, (),
                (SessionKey, DeviceId, Country, Timezone, Nickname, Nick, PlayerId, FindOidAccount, Cards,
                 SlotIndex, MonsterId, WaitResponse, Slot1, Slot2, IsUseJewel, UseJewel, UseElixir,
                 MissionIds, KindMatch, RoomToken, FriendlyMatchGameType, Tier, GroupId, PaymentType, Receipt,
                 Id, RewardId, SelectCards, Index, Composition, PageIndex, Count, OidClan, Keyword,
                 MyEloPoint, TrophyPoint, HasEmptySpace, Name, Location, AutoAccept, Description, BadgeIndex,
                 RequireElo, PublicType, TargetOidAccount, HostOidAccount, Invitee, OidMail, Reason, Grade,
                 Message, OidNotice, OidAd, Title, Desc, IsPrevSeasonRank))
