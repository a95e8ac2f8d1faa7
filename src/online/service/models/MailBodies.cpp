/*
 * Turns the JSON text inside a mail into the record that fits its type. Read first parses just the
 * MailType, then picks the matching record and parses the same text again in full, handing it back
 * as an IMailData pointer. The descriptions above the functions tell the parser which fields each
 * record has. A type without a record gives null, while text that cannot be parsed raises an
 * error.
 */
#include "online/service/models/MailBodies.h"

#include "engine/reflect/Describe.h"
#include "foundation/shared/JsonText.h"

using namespace Lobby;

namespace {
// The type alone, by its name or its number.
struct MailHead {
    // A string, so that parsing the JSON and recognising the type are separate steps and an
    // unfamiliar type can be handled in TypeIn.
    std::string MailType;
};
}

// MailHead names one field and IMailData the same one, so the second parse fills in MailType of
// the finished record through its base.
DESCRIBE_RECORD(MailHead, (), (MailType))
DESCRIBE_RECORD(IMailData, (), (MailType))
DESCRIBE_RECORD(DefaultBody, (), (Title, Message, ImageUrlKey, LinkedUrlKey))
DESCRIBE_RECORD(MailReward::Monster, (), (MonsterId, Count))
DESCRIBE_RECORD(MailReward::Cube, (), (fixedCubeId, cubeGrade, cubeLevel))
DESCRIBE_RECORD(MailReward, (),
                (numGold, numJewel, timeElixir, cubePieceCount, monsterList, cubeList, isReceivedItem,
                 AvailableTime))
DESCRIBE_RECORD(InviteToTarget, (IMailData), (HostOidAccount, OidClan, HostNickname, ClanName, BadgeIndex))
DESCRIBE_RECORD(KickedOut, (IMailData), (Nickname, ClanName, Reason, BadgeIndex))
DESCRIBE_RECORD(RefuseJoinClan, (IMailData), (Nickname, ClanName, BadgeIndex))
DESCRIBE_RECORD(CSDataModel, (IMailData), (Body, Reward))
DESCRIBE_RECORD(MigrateV1_Model::ElixirToJewelModel, (), (Elixir, ExtraJewel))
DESCRIBE_RECORD(MigrateV1_Model::ReformGoldModel, (), (Gold, ExtraGold))
DESCRIBE_RECORD(MigrateV1_Model::EmptyCubeToJewelModel, (), (CubeCount, ExtraJewel))
DESCRIBE_RECORD(MigrateV1_Model::BatteryToJewelModel, (), (BatteryCount, ExtraJewel))
DESCRIBE_RECORD(MigrateV1_Model::MonsterUpgradeCostToGoldModel, (), (UpgradeCost, ExtraGold))
DESCRIBE_RECORD(MigrateV1_Model::SummonerSkillUpgradeCostToGoldModel, (), (UpgradeCost, ExtraGold))
DESCRIBE_RECORD(MigrateV1_Model::ReformMonsterCountModel, (), (CumulativeCount, ExtraCumulativeCount))
DESCRIBE_RECORD(MigrateV1_Model, (IMailData),
                (ElixirToJewel, ReformGold, EmptyCubeToJewel, BatteryToJewel, MonsterUpgradeCostToGold,
                 SummonerSkillUpgradeCostToGold, ReformMonsterCount))
DESCRIBE_RECORD(MigrateV2_Model::CoinToJewelModel, (), (Coin, ExtraJewel))
DESCRIBE_RECORD(MigrateV2_Model, (IMailData),
                (BronzeCoinToJewel, GoldCoinToJewel, WhiteCoinToJewel, ExpeditionToJewel))
DESCRIBE_RECORD(CashShopPaybackModel, (IMailData), (ProductId, Reward))
DESCRIBE_RECORD(ClanWarRewardModel, (IMailData), (Body, Reward, CurrentSeasonTier, NextSeasonTier, Rank))
DESCRIBE_RECORD(GroupLeagueRewardModel, (IMailData), (Body, Reward, Tier, Rank))

namespace Lobby {

using Common::Types::Mail::MailType;

namespace {

std::optional<MailType> TypeIn(std::string_view json) {
    // Stands outside the try block on purpose: an error about malformed JSON reaches the caller
    // and is not mistaken for an unknown type.
    const std::string text = Common::Utility::FromJson<MailHead>(json).MailType;
    try {
        MailType type{};
        Engine::TypeOf<MailType>().FromText(&type, text);
        return type;
    } catch (const Engine::Error&) {
        // A type that the enum does not know becomes an empty result, which Read turns into null.
        return std::nullopt;
    }
}

template <class Body>
std::shared_ptr<IMailData> ReadAs(std::string_view json) {
    // Body must derive from IMailData for the pointer to convert. The caller can get back to the
    // full record by a dynamic cast or by looking at MailType.
    return std::make_shared<Body>(Common::Utility::FromJson<Body>(json));
}

}

std::shared_ptr<IMailData> MailModelConverter::Read(std::string_view json) {
    const std::optional<MailType> type = TypeIn(json);
    if (!type)
        return nullptr;
    switch (*type) {
    case MailType::InviteToTarget:
        return ReadAs<InviteToTarget>(json);
    case MailType::KickedOut:
        return ReadAs<KickedOut>(json);
    case MailType::RefuseJoinClan:
        return ReadAs<RefuseJoinClan>(json);
    // Support mails and news share one layout; MailType still tells them apart afterwards.
    case MailType::CS:
    case MailType::News:
        return ReadAs<CSDataModel>(json);
    case MailType::MigrateV1:
        return ReadAs<MigrateV1_Model>(json);
    case MailType::MigrateV2:
        return ReadAs<MigrateV2_Model>(json);
    case MailType::Shop_Payback:
        return ReadAs<CashShopPaybackModel>(json);
    case MailType::ClanWarReward:
        return ReadAs<ClanWarRewardModel>(json);
    case MailType::GroupLeagueReward:
        return ReadAs<GroupLeagueRewardModel>(json);
    // Reached by types that the enum knows but that have no record here. A new kind of mail needs
    // a struct, a description and a case above.
    default:
        return nullptr;
    }
}

}
