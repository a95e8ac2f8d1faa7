#pragma once

#include "engine/base/DateTime.h"
#include "foundation/shared/Types.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// What mails and news say. The service packs each as a JSON text of its own into the mail.
namespace Lobby {

// What a mail says. Its type decides which of the records below it is.
struct IMailData {
    virtual ~IMailData() = default;

    Common::Types::Mail::MailType MailType{};
};

struct DefaultBody {
    std::string Title;
    std::string Message;
    std::string ImageUrlKey;
    std::string LinkedUrlKey;
};

struct MailReward {
    struct Monster {
        int MonsterId = 0;
        int Count = 0;
    };

    struct Cube {
        int fixedCubeId = 0;
        int cubeGrade = 0; // a ConsumeGrade
        int cubeLevel = 0;
    };

    int numGold = 0;
    int numJewel = 0;
    int timeElixir = 0;
    int cubePieceCount = 0;
    std::vector<Monster> monsterList;
    std::vector<Cube> cubeList;
    bool isReceivedItem = false;
    Engine::DateTime AvailableTime;
};

struct InviteToTarget : IMailData {
    int64_t HostOidAccount = 0;
    int OidClan = 0;
    std::string HostNickname;
    std::string ClanName;
    int BadgeIndex = 0;
};

struct KickedOut : IMailData {
    std::string Nickname;
    std::string ClanName;
    std::string Reason;
    int BadgeIndex = 0;
};

struct RefuseJoinClan : IMailData {
    std::string Nickname;
    std::string ClanName;
    int BadgeIndex = 0;
};

// A mail of the support desk, or news.
struct CSDataModel : IMailData {
    DefaultBody Body;
    std::shared_ptr<MailReward> Reward;
};

// What the first move of the accounts has converted.
struct MigrateV1_Model : IMailData {
    struct ElixirToJewelModel {
        int Elixir = 0;
        int ExtraJewel = 0;
    };

    struct ReformGoldModel {
        int Gold = 0;
        int ExtraGold = 0;
    };

    struct EmptyCubeToJewelModel {
        int CubeCount = 0;
        int ExtraJewel = 0;
    };

    struct BatteryToJewelModel {
        int BatteryCount = 0;
        int ExtraJewel = 0;
    };

    struct MonsterUpgradeCostToGoldModel {
        int UpgradeCost = 0;
        int ExtraGold = 0;
    };

    struct SummonerSkillUpgradeCostToGoldModel {
        int UpgradeCost = 0;
        int ExtraGold = 0;
    };

    struct ReformMonsterCountModel {
        int CumulativeCount = 0;
        int ExtraCumulativeCount = 0;
    };

    ElixirToJewelModel ElixirToJewel;
    ReformGoldModel ReformGold;
    EmptyCubeToJewelModel EmptyCubeToJewel;
    BatteryToJewelModel BatteryToJewel;
    MonsterUpgradeCostToGoldModel MonsterUpgradeCostToGold;
    SummonerSkillUpgradeCostToGoldModel SummonerSkillUpgradeCostToGold;
    ReformMonsterCountModel ReformMonsterCount;
};

// What the second has.
struct MigrateV2_Model : IMailData {
    struct CoinToJewelModel {
        int Coin = 0;
        int ExtraJewel = 0;
    };

    CoinToJewelModel BronzeCoinToJewel;
    CoinToJewelModel GoldCoinToJewel;
    CoinToJewelModel WhiteCoinToJewel;
    int ExpeditionToJewel = 0;
};

struct CashShopPaybackModel : IMailData {
    int ProductId = 0;
    std::shared_ptr<MailReward> Reward;
};

struct ClanWarRewardModel : IMailData {
    DefaultBody Body;
    std::shared_ptr<MailReward> Reward;
    int CurrentSeasonTier = 0;
    int NextSeasonTier = 0;
    int Rank = 0;
};

struct GroupLeagueRewardModel : IMailData {
    DefaultBody Body;
    std::shared_ptr<MailReward> Reward;
    int Tier = 0;
    int Rank = 0;
};

namespace MailModelConverter {
// None for a type that the client does not show. Throws FormatError for what is no JSON object.
std::shared_ptr<IMailData> Read(std::string_view json);
}

}
