#pragma once

#include <string>

namespace Lobby {

// The lobby service's result codes; the numbers are the service's.
enum class LobbyErrors : int {
    Success,
    InvalidBounds,
    NotEnoughGold,
    StaticDataNotFound,
    InternalError,
    DbError,
    NoRecord,
    NotEnoughElixir,
    NotEnoughJewel,
    NotEnoughMonster,
    NotEnoughBattery,
    TooLong,
    InvalidRequest,
    NotEnoughLevel,
    ReachedMaxCount,
    InvalidSession,
    ExceededMaxLimit,
    LinkedAlready,
    DuplicatedValue,
    NotEnoughCubePiece,
    CheckingServer,
    ProcessedAlready,
    AlreadyJoinClan,
    ClanIsFull,
    NotEnoughELOPoint,
    RequestTimeOut,
    JoinInterval,
    AlreadyInviteClan,
    NotEnoughCubeCoin,
    AlreadyFull,
    AlreadyHave,
    NotEnoughSelectCard,
    NotEnoughPoint,
    NoSeason,
    NotExistsCube,
    NotDone,
    NeedJoinClan,
    NeedPermission,
    AlreadyRequestJoin,
    NotFound,
    ManagerIsFull,
    CanNotPromoteToMaster,
    TooShort,
    BadClanName,
    TooLongName,
    TooShortName,
    TooLongDesc,
    TooShortDesc,
};

// What every reply of the lobby service carries. In all models, a field's name is its key in the JSON.
struct DefaultResponseModel {
    LobbyErrors ErrorCode = LobbyErrors::Success;
    std::string ErrorText;
};

}
