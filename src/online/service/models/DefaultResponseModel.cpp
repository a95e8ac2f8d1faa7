/*
 * Registers the result codes and the base of the replies, whose two fields the derived reply
 * records inherit by naming it as their base.
 */
#include "online/service/models/DefaultResponseModel.h"

#include "engine/reflect/Describe.h"

// The list matches the enum in the header name for name and in order. Add a new code to both, at
// the end, so that existing numbers stay put.
DESCRIBE_ENUM(Lobby::LobbyErrors,
              (Success, InvalidBounds, NotEnoughGold, StaticDataNotFound, InternalError, DbError, NoRecord,
               NotEnoughElixir, NotEnoughJewel, NotEnoughMonster, NotEnoughBattery, TooLong, InvalidRequest,
               NotEnoughLevel, ReachedMaxCount, InvalidSession, ExceededMaxLimit, LinkedAlready,
               DuplicatedValue, NotEnoughCubePiece, CheckingServer, ProcessedAlready, AlreadyJoinClan,
               ClanIsFull, NotEnoughELOPoint, RequestTimeOut, JoinInterval, AlreadyInviteClan,
               NotEnoughCubeCoin, AlreadyFull, AlreadyHave, NotEnoughSelectCard, NotEnoughPoint, NoSeason,
               NotExistsCube, NotDone, NeedJoinClan, NeedPermission, AlreadyRequestJoin, NotFound,
               ManagerIsFull, CanNotPromoteToMaster, TooShort, BadClanName, TooLongName, TooShortName,
               TooLongDesc, TooShortDesc))
DESCRIBE_RECORD(Lobby::DefaultResponseModel, (), (ErrorCode, ErrorText))
