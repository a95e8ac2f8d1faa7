#pragma once

#include "foundation/shared/Types.h"
#include "staticdata/locale/LocaleType.h"
#include "staticdata/tables/KeyData.h"

namespace Common::StaticData::Mission {

// What a mission, a day of attendance or a free gift pays. The lobby service pays it; the client only shows
// it.
struct MissionRewardInfo : IntegerKeyData {
    int Gold = 0;
    int Jewel = 0;
    int DiscPellixId = 0; // a card; 0 for none
    int DiscPellixCount = 0;
    Types::CubeType CubeType = Types::CubeType::Unknown;
    int CubeId = 0;    // of a fixed cube
    int CubeLevel = 0; // of a random cube
    Types::ConsumeGrade CubeGrade = Types::ConsumeGrade::Unknown;
    int CubeCount = 0;
    int CubeDisplayId = 0;
    int Elo = 0;
    LocaleType Message;
    Types::MissionRewardType Type = Types::MissionRewardType::Unknown;
    int SummonerId = 0;
    int TicketId = 0;
    int TicketCount = 0;
    int BronzeCoin = 0;
    int GoldCoin = 0;
    int WhiteCoin = 0;
    Types::ReceiveRewardType ReceiveType = Types::ReceiveRewardType::LobbyAuto;
    int CubePieceCount = 0;
    int TimeElixir = 0;
    int LicenseId = 0; // 0 for none
    int GroupLeaguePoint = 0;
};

// The reward for a level of cube crafting.
struct MakeCubeRewardInfo : IStaticData<int> {
    const int& Key() const override { return Level; }

    int Level = 0;
    int MissionRewardId = 0;
};

}
