/*
 * Checks the lobby tables against each other and against the pictures and texts they name. The
 * first two tests pair fields with checks and leave the search through the tables to
 * ExpectResolve; the others loop over chosen tables, where a rule joins several fields or records.
 * The bounds for tiers come from the tables themselves, so added rows are tested without a change
 * here. The last test saves pictures of the atlases for a person to look at.
 */
#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/BattleRecords.h"
#include "staticdata/records/LobbyRecords.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "tests/staticdata/content/GameDataTest.h"
#include "tests/support/GameData.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace Common::StaticData {
namespace {

using Engine::AssetKind;
using Engine::EnumName;
using Types::ConsumeGrade;

class LobbyTableTest : public GameDataTest {
protected:
    // The value goes last in the path: for the atlas "lobby", the prefix "LobbyAtlas_icon_orb" and
    // the value 3, the sprite is "ui/atlas/lobby_atlas:LobbyAtlas_icon_orb3". The check holds
    // copies of both strings, because it runs after the arguments are gone.
    static Check SpriteOf(const std::string& atlas, const std::string& prefix = "") {
        return [=](const std::string& name) {
            return Engine::Assets::Load(AssetKind::Sprite, "ui/atlas/" + atlas + "_atlas:" + prefix + name) !=
                   nullptr;
        };
    }

    static Check TextOf(const std::string& prefix) {
        return [=](const std::string& name) { return IsText(prefix + name); };
    }

    // Reads the last row, so the list must not be empty and must end with its highest level.
    // TiersAndLeaguesAreNumberedByTheirPlaceInTheirLists checks that order.
    int HighestTier() const { return Tables.EloInfos()->items.back().Level; }
    // One and the same orb has to match in grade, level and way of obtaining.
    bool HasOrb(ConsumeGrade grade, int level, Types::OrbObtain how) const {
        return std::ranges::any_of(Tables.OrbInfos().GetList(), [&](const auto& orb) {
            return orb->ConsumeGrade == grade && orb->Arena == level && orb->ObtainType == how;
        });
    }
};

TEST_F(LobbyTableTest, EveryIdLeadsToARecord) {
    // Fields that hold a card id do not tell an actor from a skill, so a record in either table
    // will do.
    const Check card = [&](const std::string& id) {
        return In(Tables.ActorInfos())(id) || In(Tables.SkillInfos())(id);
    };
    const Check reward = In(Tables.MissionRewardInfos()), mission = In(Tables.MissionInfos());
    const Check product = In(Tables.ShopProductInfos()), cube = In(Tables.FixedCubeInfo()),
                slot = In(Tables.QuestSlotInfos());
    // A field goes by the class that declares it, so one entry also covers the records that derive
    // directly from that class.
    ExpectResolve({
        {"MissionRewardInfo.DiscPellixId", card},
        {"MissionRewardInfo.SummonerId", card},
        {"MissionRewardInfo.CubeId", cube},
        {"MissionRewardInfo.CubeDisplayId", In(Tables.CubeDisplayInfos())},
        {"MissionInfo.MissionRewardId", reward},
        {"MakeCubeRewardInfo.MissionRewardId", reward},
        {"TierLeageEnterMission.MissionRewardId", reward},
        {"MysticOrbLevelEnterMission.MissionRewardId", reward},
        {"TierLeagueRewardInfo.RewardId", reward},
        {"RewardInfo.RewardId", reward},
        {"AIMatchMissionInfo.StartRewardId", reward},
        {"AIMatchMissionInfo.EndRewardId", reward},
        {"ArenaMissionInfo.RuleId", In(Tables.RuleInfos())},
        {"AttendanceRewardInfo.RewardId", In(Tables.AttendanceRewardInfos())},
        {"License.Id",
         [&](const std::string& id) { return Tables.GetLicenseIdToMissionRewardId(std::stoi(id)) != 0; }},
        {"MissionStarInfo.Id", mission},
        {"MissionTopRateInfo.Id", In(Tables.MissionStarInfos())},
        {"StoryStageInfo.MissionId", mission},
        {"IdWithType.Id", mission},
        {"SummonInfo.Id", In(Tables.ActorInfos())},
        {"SkillPair.Id", In(Tables.SkillInfos())},
        {"CompleteCondition.Params", card},
        {"OrbInfo.ExtraOrbInfoId", In(Tables.ExtraOrbInfo())},
        {"CardProbabilityInfo.CardId", card},
        {"FixedCubeInfo.OrbInfoId", In(Tables.OrbInfos())},
        {"Card.DiscPellixId", card},
        {"CubeUIInfo.MakeEffectPath",
         [](const std::string& key) { return !VAHeader(key).GetValue().IsEmpty(); }},
        {"RewardInfo.SelectCardId", In(Tables.SelectCardInfo())},
        {"RewardInfo.RewardCardId", In(Tables.RewardCardInfo())},
        {"RewardInfo.DailyCycleRuleId", In(Tables.DailyCycleRuleInfo())},
        {"CardInfo.CardId", card},
        {"ProductInfo.RewardId", In(Tables.RewardInfo())},
        {"ProductInfo.FixedCubeId", cube},
        {"ProductInfo.EtcId", In(Tables.EtcProductInfos())},
        {"PrerequisiteProduct.Product", product},
        {"ShopListInfo.ProductId", product},
        {"ShopListInfo.Events", In(Tables.ShopEventInfos())},
        {"BuyCountRewardInfo.ProductId", product},
        {"BuyCountRewardInfo.CardId", card},
        {"QuestInfo.Group", In(Tables.QuestEventInfo())},
        {"QuestInfo.SlotIds", slot},
        {"QuestSystemInfo.ExpeditionSlotId", slot},
        {"QuestSystemInfo.LinearQuestSlotId", slot},
        {"LinearQuestInfo.QuestIds", In(Tables.QuestInfos())},
        {"CardBundle.Id", card},
        {"AchieveProgressComposition.ProgressKey",
         [](const std::string& key) {
             // A progress key is compared with the spelling of the enum's members, not with their
             // numbers.
             const auto& counters = Engine::TypeOf<Constants::ProgressKey::ProgressType>().Members;
             return std::ranges::count(counters, key, &Engine::EnumMember::Name) == 1;
         }},
        {"ClanWarDefaultDeckInfo.MonsterId", card},
        {"ClanWarUnlockPresetInfo.MonsterIds", card},
        {"RewardMailInfo.MailTemplateId", In(Tables.MailTemplateInfo())},
        {"Monster.MonsterId", card},
        {"Cube.FixedCubeId", cube},
        {"GroupLeagueTierInfo.BonusId", In(Tables.BonusInfo())},
    });
}

TEST_F(LobbyTableTest, EveryPictureAndPlainTextKeyIsThere) {
    // A field may stand here more than once, as ClanWarTierInfo.Grade does: its value must then
    // pass each of the checks, here one for a sprite and one for a text.
    ExpectResolve({
        {"CubeUIInfo.Image", SpriteOf("lobby")},
        {"ClanWarTierInfo.Grade", SpriteOf("lobby", "LobbyAtlas_Clan_League_")},
        {"ClanWarTierInfo.Grade", TextOf("UI.ClanTierInfo.Grade.")},
        {"GroupLeagueTierInfo.Tier", TextOf("UI.Ranking.Club.Title.Grade")},
        {"OrbInfo.ConsumeGrade", SpriteOf("lobby", "LobbyAtlas_Cube_")},
        {"OrbInfo.ConsumeGrade", TextOf("UI.CubeUIInfo.Grade.")},
        {"CubeUIInfo.ConsumeGrade", SpriteOf("cube", "CubeAtlas_shop_icon_")},
        {"ProductInfo.Image", SpriteOf("lobby")},
        {"EloInfoData.Level", SpriteOf("lobby", "LobbyAtlas_icon_orb")},
        {"GroupLeagueTierInfo.Tier", SpriteOf("lobby", "LobbyAtlas_Club_Mark")},
        {"PageInfo.Background", SpriteOf("lobby")},
        {"StoryStageInfo.ImagePath",
         [](std::string path) {
             // The table puts '|' between bundle and sprite where the loader takes ':'. The path
             // is a copy and can be changed. Without a '|', find gives npos and at throws, which
             // fails the test.
             path.at(path.find('|')) = ':';
             return Engine::Assets::Load(AssetKind::Sprite, path) != nullptr;
         }},
        {"Talk.BackgroundSprite", SpriteOf("lobby")},
        {"Talk.TalkerSprite", SpriteOf("card")},
        {"BadgeInfo.ImagePath", SpriteOf("clan")},
        {"GCSInfo.Id", SpriteOf("flag", "FlagAtlas_")},
        {"EmoticonCategoryInfo.CategoryIcon", SpriteOf("chat_emoticon")},
        {"EmoticonCategoryInfo.Emoticons", SpriteOf("chat_emoticon")},
        {"EmoticonCategoryInfo.LockMessageLocale", IsText},
        {"OneLineTipInfo.TipInfoLocaleKeys", IsText},
    });
    // The sprite of a league is named by the grade's number but its text by the grade's name, so
    // one entry in the list above could not serve both.
    for (const auto& league : Tables.GetTierLeagueInfo()->Grades) {
        EXPECT_TRUE(SpriteOf("lobby", "LobbyAtlas_League_")(ToText(static_cast<int>(league.Grade))));
        EXPECT_TRUE(IsText("UI.TierLeagueInfo.Grade." + EnumName(league.Grade)));
    }
    // Only continents may lack a row in GCSInfo. The ids of those rows are matched with flag
    // sprites above, so a region that passes here has its flag too.
    for (const auto& region : Tables.GetClanInfo()->RegionInfos)
        EXPECT_TRUE(region.IsContinent || Tables.GCSInfo().Exist(region.Code)) << region.Code;
    for (const auto& quest : Tables.QuestInfos().GetList())
        if (quest->Type == Types::QuestType::Event) {
            // The cast is to a reference, so an event quest with another kind of composition
            // throws and fails the test.
            const auto& goal = dynamic_cast<Quest::AchieveProgressComposition&>(*quest->CompositionInfo);
            EXPECT_TRUE(SpriteOf("lobby", "LobbyAtlas_icon_")(goal.ProgressKey)) << quest->Id;
        }
}

TEST_F(LobbyTableTest, EveryTierHasItsRewardsAndCubes) {
    // The largest possible score gives the highest tier with the leagues counted in. The loop
    // below ends at HighestTier instead, because orbs go by the level in EloInfos.
    for (int tier = 1; tier <= Tables.GetTierWithLeague(INT32_MAX); ++tier)
        EXPECT_TRUE(Tables.MatchRewardInfos().Exist(tier) && Tables.ClanWarMatchRewardInfos().Exist(tier) &&
                    Tables.DailyRewardLimitInfos().Exist(tier) &&
                    Tables.GetGroupLeagueMatchResultInfo()->GetPointInfoByTier(tier) != nullptr)
            << tier;

    for (int level = 1; level <= HighestTier(); ++level) {
        SCOPED_TRACE(level);
        // What a craft yields depends on the level, so each grade it can change to needs a crafted
        // orb at every level.
        for (const auto& craft : Tables.MakeCubeInfos()->CubeChangeInfos)
            EXPECT_TRUE(HasOrb(craft.ChangeGrade, level, Types::OrbObtain::Craft))
                << EnumName(craft.ChangeGrade);
        // Only random cubes are drawn from the orbs; products with another cube type need none
        // here.
        for (const auto& product : Tables.ShopProductInfos().GetList())
            if (product->CubeType == Types::CubeType::Random)
                EXPECT_TRUE(HasOrb(product->CubeGrade, level, Types::OrbObtain::Shop)) << product->Id;
        // A template id of 0 means that there is no mail, so each pair of war tier and level must
        // lead to another number.
        for (const auto& war : Tables.GetClanWar()->TierGrades) {
            EXPECT_EQ(war.Tier, static_cast<int>(war.Grade)) << "the screens look rewards up by either";
            EXPECT_NE(Tables.GetClanWarRewardMailInfo()->GetMailTemplateId(war.Tier, 1, level), 0);
        }
        for (const auto& group : Tables.GetGroupLeagueInfo()->TierInfos)
            for (const int rank : {0, 1})
                EXPECT_NE(
                    Tables.GetGroupLeagueRewardMailListInfo()->GetMailTemplateId(group.Tier, rank, level), 0);
        // A cube level of 99 is replaced by the level of the current round, so such a reward needs
        // an orb at every level. A reward with cube level 3 is looked up at level 3 in each round.
        for (const auto* rewards :
             {&Tables.MissionRewardInfos(), &Tables.AttendanceRewardInfos(), &Tables.DailyFreeRewardInfo()})
            for (const auto& reward : rewards->GetList())
                if (reward->CubeType == Types::CubeType::Random)
                    EXPECT_TRUE(HasOrb(reward->CubeGrade, reward->CubeLevel == 99 ? level : reward->CubeLevel,
                                       Types::OrbObtain::Craft))
                        << reward->Id;
    }
}

TEST_F(LobbyTableTest, TiersAndLeaguesAreNumberedByTheirPlaceInTheirLists) {
    // Elo levels start at 0, so place is raised after the comparison; leagues and match results
    // start at 1, so it is raised before. A gap, a repeat or a swap fails: levels 0, 1, 3 break at
    // the third row, where 2 is expected.
    int place = 0;
    for (const auto& tier : Tables.EloInfos()->items)
        EXPECT_EQ(tier.Level, place++);
    EXPECT_EQ(Tables.GetTier(0), 1) << "level 0 has no cubes and no rewards";

    place = 0;
    for (const auto& league : Tables.GetTierLeagueInfo()->Grades)
        EXPECT_EQ(static_cast<int>(league.Grade), ++place);

    const auto& points = Tables.GetGroupLeagueMatchResultInfo()->PointInfos;
    // With as many rows as there are tiers, numbered from 1 without a gap, the row of a tier
    // stands at index tier - 1.
    EXPECT_EQ(std::ssize(points), Tables.GetTierWithLeague(INT32_MAX));
    place = 0;
    for (const auto& row : points)
        EXPECT_EQ(row.Tier, ++place);
}

TEST_F(LobbyTableTest, ASeasonsRewardNamesItsLeagueInEveryLanguage) {
    // The expected name is the enum's spelling in both rounds, so the Korean message too must be
    // exactly that name.
    for (const auto language : {Engine::DeviceLanguage::Korean, Engine::DeviceLanguage::English}) {
        LoadGameData(language);
        for (const auto& season : Tables.GetTierLeagueInfo()->Rewards) {
            EXPECT_EQ(Tables.MissionRewardInfos()[season.RewardId]->Message.GetValue(),
                      EnumName(season.Grade));
            // Both ends of a season's score range have to fall into its own grade, so EndElo still
            // belongs to the range. Scores between them are not looked up.
            EXPECT_EQ(Tables.GetTierLeagueGrade(season.StartElo), season.Grade);
            EXPECT_EQ(Tables.GetTierLeagueGrade(season.EndElo), season.Grade);
        }
    }
}

TEST_F(LobbyTableTest, AnExpeditionBringsOneKindOfFindAndSomeOfIt) {
    for (const auto& quest : Tables.QuestInfos().GetList()) {
        if (quest->Type != Types::QuestType::Expedition)
            continue;
        SCOPED_TRACE(quest->Id);
        // Collects the ranges of either kind of composition: up to four from money, where a null
        // range means that this kind is not found, and one for each reward from cards.
        std::vector<Quest::Range> finds;
        const Quest::ICompositionInfo* composition = quest->CompositionInfo.get();
        if (const auto* money = dynamic_cast<const Quest::GainMoneyComposition*>(composition))
            for (const auto& range :
                 {money->GoldRange, money->CubePieceRange, money->TimeElixirRange, money->JewelRange})
                if (range != nullptr)
                    finds.push_back(*range);
        if (const auto* cards = dynamic_cast<const Quest::UniqueMonsterComposition*>(composition))
            for (const auto& reward : cards->Rewards)
                finds.push_back(reward.CountRange);
        // An assertion rather than an expectation, because finds[0] is read next and must exist. A
        // failure ends the test, so later quests are not looked at.
        ASSERT_EQ(finds.size(), 1u);
        EXPECT_GT(finds[0].Min, 0);
        // The range must leave room for chance: 5 to 8 passes, 5 to 5 does not.
        EXPECT_GT(finds[0].Max, finds[0].Min);
    }
}

TEST_F(LobbyTableTest, TheClanWarUnlocksOneGradeAtATime) {
    // The first card of a step sets the grade for the others. A step without cards passes, as
    // front is read only inside the inner loop.
    for (const auto& step : Tables.GetClanWarUnlockPresetListInfo()->Items)
        for (const int card : step.MonsterIds)
            EXPECT_EQ(Tables.GetCardGrade(card), Tables.GetCardGrade(step.MonsterIds.front())) << card;
}

TEST_F(LobbyTableTest, AnOrbPromisesOnlyGradesThatItsLevelHasCardsOf) {
    std::map<Types::MonsterGrade, int> firstLevel;
    for (const auto& actor : Tables.ActorInfos().GetList()) {
        EXPECT_LE(actor->MinimumArena, HighestTier()) << actor->Id;
        // A grade seen for the first time starts at INT32_MAX, so the first actor's level replaces
        // it. Levels 4, 2 and 5 leave 2, and an orb that promises this grade must then be of level
        // 2 or higher.
        int& level = firstLevel.try_emplace(actor->MonsterGrade, INT32_MAX).first->second;
        level = std::min(level, actor->MinimumArena);
    }
    for (const auto& orb : Tables.OrbInfos().GetList()) {
        SCOPED_TRACE(orb->OrbId);
        // The rates are fractions whose sum may be off by a rounding error, hence the small
        // tolerance.
        EXPECT_NEAR(orb->CommonRate + orb->RareRate + orb->EpicRate + orb->LegendaryRate, 1, 1e-5);
        // A grade is promised if it has a certain count or a final rate above 0; the others are
        // free to lack cards. For a promised grade without a single actor, firstLevel.at throws
        // and the test fails.
        for (const auto& [grade, count] : orb->CertainCounts)
            if (count > 0 || orb->FinalRates.at(grade) > 0)
                EXPECT_GE(orb->Arena, firstLevel.at(grade)) << EnumName(grade);
    }
}

// For the eye.
TEST_F(LobbyTableTest, PicturesOfTheAtlases) {
    for (const auto& atlases :
         {std::vector{"lobby", "story"}, {"cube", "craft", "clan", "flag", "chat_emoticon"}}) {
        std::string pictures;
        // Counts on through the atlases of one picture, so that their sprites share one grid
        // without overlapping.
        int index = 0;
        for (const char* atlas : atlases) {
            const std::string bundle = fmt::format("ui/atlas/{}_atlas", atlas);
            for (const auto& sprite : Engine::Assets::FindBundle(bundle)->LoadAllSprites()) {
                // Eight sprites make a row, in steps of 88 for a size of 80. Index 10 is column 2
                // of row 1: x is 12 + 2 * 88 = 188 and y is -12 - 88 = -100, since y falls going
                // down.
                pictures += fmt::format(
                    R"(<Object anchor="top left" size="80 80" position="{} {}"><Picture sprite="{}:{}" keepsProportions="true"/></Object>)",
                    12 + index % 8 * 88, -12 - index / 8 * 88, bundle, sprite->Name);
                ++index;
            }
        }
        Build(R"(<Object fill="parent"><Picture color="@Paper"/>)" + pictures + "</Object>");
        // Named after the first atlas of the group, which gives Atlas_lobby and Atlas_cube.
        SavePicture(fmt::format("Atlas_{}", atlases.front()));
    }
}

}
}
