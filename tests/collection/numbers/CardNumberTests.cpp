/*
 * Checks the numbers printed on the cards of skills and monsters. The rules for counting hits are
 * tried on small records written as XML in the tests, which need no game data. The tests built on
 * ClientTest load data first, either with a tooltip table of their own or as shipped, and then ask
 * the managers for numbers by card and level. The sweeps over the shipped tables catch a line
 * without a number, a number that falls, and a level that changes nothing the player can read.
 */
#include "collection/numbers/MonsterTooltipGetter.h"
#include "collection/numbers/MonsterTooltipKinds.h"
#include "collection/numbers/SkillTooltipManager.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/battle/skills/SkillTooltipInfo.h"
#include "tests/staticdata/records/ReadRecord.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"

#include <gmock/gmock.h>

#include <cmath>
#include <map>

using namespace Common::SkillTooltip;
using namespace Common::StaticData;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::ActionTableType;
using Common::Types::SkillTooltipType;
using Tooltip::MonsterTooltipType;

namespace {

// The xsi:type attribute selects the kind of skill. Reading a real record also gives elements left
// out of the content the values they would have in the game's data.
SkillTooltipKind KindOf(const std::string& kind, const std::string& content) {
    return SkillTooltipKind::Of(*ReadRecord<Skill::SkillInfo>(
        fmt::format(R"(<SkillInfo xsi:type="{}">{}</SkillInfo>)", kind, content)));
}

TEST(SkillNumbers, HitsAreCountedByTheRuleOfEachKind) {
    const std::string splashes = R"(<SplashInfo MaxHitCount="2"/><SplashInfo MaxHitCount="3"/>)";
    // One missile counts 6: its own hit and the 2 and 3 of its splashes.
    const std::string missile = "<MissileInfo>" + splashes + "</MissileInfo>";
    // Count multiplies and MaxHitCount is the sum. Two lock-on missiles give 6 + 1 = 7 with a
    // count of 2. A tornado alive for 3 seconds that hits every 0.4 gives 7.5, without rounding,
    // and an interval of 0 gives 0 instead of a division by zero. A rush adds its own hit to the 3
    // of its splash, but has none without a RushInfo. SplashOnHitTarget puts its 4 into the count.
    const struct {
        std::string Kind, Content;
        float MaxHitCount, Count;
    } cases[] = {
        {"LockOnMissile", missile + "<MissileInfo/>", 7, 2},
        {"PiratesSkill", missile, 6, 1},
        {"LockOnMissileWithDamageArea", missile, 3, 1},
        {"Tornado", "<AliveTime>3</AliveTime><HitInterval>0.4</HitInterval>", 7.5f, 1},
        {"Tornado", "<AliveTime>3</AliveTime><HitInterval>0</HitInterval>", 0, 1},
        {"BulletRush", R"(<RushInfo><SplashInfo MaxHitCount="3"/></RushInfo>)", 4, 1},
        {"BulletRush", "", 0, 1},
        {"CrossLaser", "", 0, 0},
        {"SplashOnHitTarget", "<MaxHitCount>4</MaxHitCount>", 1, 4},
    };
    for (const auto& expected : cases) {
        const SkillTooltipKind kind = KindOf(expected.Kind, expected.Content);
        EXPECT_FLOAT_EQ(kind.MaxHitCount, expected.MaxHitCount) << expected.Kind;
        EXPECT_FLOAT_EQ(kind.Count, expected.Count) << expected.Kind;
    }
    // The same two missiles, told apart: one direct hit each makes 2, and the splashes 2 + 3 make
    // 5, together the 7 above.
    const auto hits = KindOf(cases[0].Kind, cases[0].Content).TotalHits;
    EXPECT_EQ(std::pair(hits->Direct, hits->Splash), std::pair(2.f, 5.f));
    // A kind that cannot be counted has to throw, so that a new one is noticed and not shown with
    // a made-up number.
    EXPECT_ANY_THROW(KindOf("TrollPotion", ""));
}

TEST_F(ClientTest, ASkillsNumberCountsOnlyWhereTheFullListShowsIt) {
    // The first skill names SummonerDamage only in its major info, and the second has a splash
    // line for monsters but none for summoners. The expectations below rest on these gaps.
    LoadGameData({{"SkillTooltipInfo.xml", R"(<List><SkillTooltipInfo Id="90002">
        <MajorInfoParam TooltipType="SummonerDamage"/><MajorInfoParam TooltipType="MonsterDamage"/>
        
          <TooltipParam TooltipType="UsingCost"/><TooltipParam TooltipType="MoveSpeedRate_Small"/>
          <TooltipParam TooltipType="MonsterDamage"/><TooltipParam TooltipType="SummonerTotalDamage"/>
        </SkillTooltipInfo><SkillTooltipInfo Id="90013">
          <TooltipParam TooltipType="MonsterDamage"/><TooltipParam TooltipType="SummonerDamage"/>
          <TooltipParam TooltipType="SplashMonsterDamage"/>
          <TooltipParam TooltipType="MonsterTotalDamage"/><TooltipParam TooltipType="SummonerTotalDamage"/>
        </SkillTooltipInfo></List>)"}});
    using enum SkillTooltipType;
    using testing::Gt, testing::Pair;
    auto& manager = SkillTooltipManager::Instance();
    // The cost and the speed get no entry. The summoner's total is kept but is 0, since the full
    // list has no SummonerDamage to build it from.
    EXPECT_THAT(manager.GetTooltipNumbers(90002, 5, false),
                testing::ElementsAre(Pair(MonsterDamage, Gt(0)), Pair(SummonerTotalDamage, 0)));
    // SummonerDamage is asked for here, but is 0 for the same reason: the full list does not show
    // it.
    EXPECT_THAT(manager.GetMajorInfoNumbers(90002, 5, false),
                testing::ElementsAre(Pair(SummonerDamage, 0), Pair(MonsterDamage, Gt(0))));
    EXPECT_LT(NumberOf(manager.GetTooltipNumbers(90002, 5, true), MonsterDamage),
              NumberOf(manager.GetTooltipNumbers(90002, 5, false), MonsterDamage))
        << "levels count for less in the missions";
    const auto& missiles = manager.GetTooltipNumbers(90013, 1, false); // three, each with a splash
    const auto number = [&](SkillTooltipType type) { return NumberOf(missiles, type); };
    EXPECT_GT(number(SplashMonsterDamage), 0);
    // Each of the three missiles adds its hit and its splash. For summoners no splash is listed,
    // so their total is three plain hits.
    EXPECT_EQ(number(MonsterTotalDamage), 3 * (number(MonsterDamage) + number(SplashMonsterDamage)));
    EXPECT_EQ(number(SummonerTotalDamage), 3 * number(SummonerDamage));
    ExpectMissing("12345");
    // An id without a row gives an empty list, so callers need not check the id first.
    EXPECT_THAT(manager.GetTooltipNumbers(12345, 1, false), testing::IsEmpty());
}

// With 10 for a hit and 1 for a splash.
template <class Family>
float Number(const std::string& kind, const std::string& content, MonsterTooltipType type) {
    const auto action =
        ReadRecord<Family>(fmt::format(R"(<Action xsi:type="{}">{}</Action>)", kind, content));
    // The two values keep hits and splashes apart in a sum: 13 can be read as one hit and three
    // splashes, 40 as four full hits.
    const Tooltip::CardLevel card{
        .Row = [](ActionTableType row) { return row == ActionTableType::Damage ? 10.f : 1.f; }};
    // value() throws if the kind has no number for this type, so a missing rule fails the test at
    // once.
    return Tooltip::NumberOfKind(*action, type, card).value();
}

TEST(MonsterNumbers, TwinKindsOfTwoFamiliesDifferWhereTheirCardsDo) {
    using enum MonsterTooltipType;
    constexpr auto sling = Number<SlingAction::SlingActionInfo>, combo = Number<ComboAction::ComboActionInfo>;
    const std::string splash = R"(<SplashInfo TableType="SubDamage" MaxHitCount="3" Radius="4"/>)";
    // The missile's own radius of 0.5 differs from the 4 of its splash, so the result tells which
    // one was used.
    const std::string missiles =
        R"(<MissileInfo MaxHitCount="1" MaxHitCountPerActor="1" Radius="0.5">)" + splash + "</MissileInfo>";
    EXPECT_EQ(sling("Missile", missiles, Radius), 4);
    EXPECT_EQ(combo("Missile", missiles, Radius), 1);
    // The same missile in both families: each of the three splashes counts hit and splash, 11, in
    // the sling, which gives 43, but a full hit of 10 in the combo, which gives 40. Locked on, it
    // counts 1 for each splash and gives 13.
    EXPECT_EQ(sling("Missile", missiles, TotalDamageForActor), 10 + 3 * 11);
    EXPECT_EQ(combo("Missile", missiles, TotalDamageForActor), 10 + 3 * 10);
    EXPECT_EQ(combo("LockOnMissile", missiles, TotalDamageForActor), 10 + 3);
    EXPECT_EQ(sling("Rush", "<RushInfo>" + splash + "</RushInfo>", TotalDamageForActor), 10 + 3);
    // The combo's rush counts its three splashes as full hits, 40 in all, where the sling's adds 1
    // for each and gives 13.
    EXPECT_EQ(combo("Rush", "<RushInfo>" + splash + "</RushInfo>", TotalDamageForActor), 4 * 10);
    // Without a splash the two rushes of the combo family differ as well: the plain one has no
    // hit, the near one has its own.
    EXPECT_EQ(combo("Rush", "<RushInfo/>", HitCount), 0);
    EXPECT_EQ(combo("NearRush", "<RushInfo/>", HitCount), 1);
    EXPECT_EQ(combo("SlingMissile", "", TotalDamageForActor), 500);
}

TEST_F(ClientTest, EveryLineOfEveryShippedCardHasANumberThatNeverFallsAsItsLevelRises) {
    LoadGameData();
    const auto& tables = StaticInfoManager::Instance();
    // The missions have their own entries, as their numbers grow differently with the level.
    // Skills and monsters share the map, so a common id would mix up their lines.
    std::map<std::tuple<bool, int, int>, float> before; // by table, card and line
    const auto check = [&](bool isMono, int card, int line, float number) {
        // isnormal turns down zero, infinity and NaN alike, so a line that was never worked out
        // cannot pass.
        ASSERT_TRUE(std::isnormal(number)) << card << " " << line;
        // The first time a line is seen, its own number is stored and the comparison below holds
        // trivially. Later try_emplace leaves the stored number alone and returns it, so the
        // levels have to come in rising order.
        float& last = before.try_emplace({isMono, card, line}, number).first->second;
        EXPECT_GE(number, last) << card << " " << line;
        last = number;
    };
    for (const bool isMono : {false, true})
        for (int level = 1; level <= 10; ++level) {
            for (const auto& tooltip : tables.SkillTooltipInfos().GetList()) {
                if (tooltip->TooltipParams.empty())
                    continue;
                auto& manager = SkillTooltipManager::Instance();
                // Both results are held by address at the same time, so the first must stay valid
                // through the second call. A type that stands in both lists shares one entry, so
                // the short list's number may not lie below the full list's at the same level.
                for (const auto* numbers : {&manager.GetTooltipNumbers(tooltip->Id, level, isMono),
                                            &manager.GetMajorInfoNumbers(tooltip->Id, level, isMono)})
                    for (const auto& [type, number] : *numbers)
                        check(isMono, tooltip->Id, int(type), number);
            }
            for (const auto& tooltip : tables.MonsterTooltipInfos().GetList())
                for (const auto* lines : {&tooltip->SlingActionParams, &tooltip->ComboActionParams,
                                          &tooltip->MajorInfoParam->SlingActionParams,
                                          &tooltip->MajorInfoParam->ComboActionParams})
                    for (const auto& line : *lines) {
                        const float number = Tooltip::MonsterTooltipGetter::GetNumberOfTargetAction(
                            line->ValueType, line->TooltipType, tooltip->Id, level, isMono);
                        EXPECT_GT(number, 0);
                        // Folds both types into one key, which stays unique as long as the tooltip
                        // types are below 100.
                        check(isMono, tooltip->Id, 100 * int(line->ValueType) + int(line->TooltipType),
                              number);
                    }
        }
}

TEST_F(ClientTest, EveryLevelOfASkillChangesWhatItsCardReads) {
    LoadGameData();
    for (const auto& tooltip : StaticInfoManager::Instance().SkillTooltipInfos().GetList()) {
        std::string before;
        // A skill without lines is passed over, as its empty text would equal the empty start and
        // fail.
        for (int level = 1; level <= 10 && !tooltip->TooltipParams.empty(); ++level) {
            std::string texts;
            // Compares the text as printed, not the number: a sole line going from 15.6 to 16.2
            // but printed without decimals would read 16 twice and fail. One changed line is
            // enough for a level to pass.
            for (const auto& line : tooltip->TooltipParams)
                texts +=
                    Foundation::FormatNumber(
                        NumberOf(SkillTooltipManager::Instance().GetTooltipNumbers(tooltip->Id, level, false),
                                 line->TooltipType),
                        line->NumberForamt) +
                    "|";
            EXPECT_NE(texts, before) << tooltip->Id << " at " << level;
            before = texts;
        }
    }
}

TEST_F(ClientTest, AnActionThatTheTablesLackCountsAsOne) {
    LoadGameData();
    ExpectMissing("12345");
    // A missing action gives 1 and not 0 or an error, so the caller still gets a number to work
    // with.
    EXPECT_EQ(
        Tooltip::MonsterTooltipGetter::GetNumberOnComboAction(MonsterTooltipType::Radius, 12345, 1, false),
        1);
}

}
