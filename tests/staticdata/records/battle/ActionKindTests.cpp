/*
 * Checks how action records of the Combo, Sling, Auto and Summoner families are read from XML and
 * how their hit counts are derived. Read wraps the given content in an element whose xsi:type
 * names the kind, deserializes it for one family and runs PostProcess, which fills in derived
 * values such as AddDamageApplyType. The same kind name can count differently in two families, so
 * the main table pairs each kind with its family's reader.
 */
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/records/battle/actions/SummonerActionInfo.h"

#include "tests/staticdata/records/ReadRecord.h"

#include <gmock/gmock.h>

namespace Common::StaticData {
namespace {

using Types::ActionTableType;
using Info = std::shared_ptr<Action::MonsterActionInfo>;

// Every family comes back as the common MonsterActionInfo, so the three instances below share one
// function type and fit in one table column. The fixed Id of 7 turns up again in the expected
// error messages.
template <class Family>
Info Read(const std::string& kind, const std::string& content) {
    const Info action = ReadRecord<Family>("<A xsi:type='" + kind + "' Id='7'>" + content + "</A>");
    action->PostProcess();
    return action;
}
constexpr auto Combo = &Read<ComboAction::ComboActionInfo>;
constexpr auto Sling = &Read<SlingAction::SlingActionInfo>;
constexpr auto Auto = &Read<AutoAction::AutoActionInfo>;

// Damage and SubDamage are summed over the parts of that table type. For missiles, the first one
// gives 4 per actor plus a splash of 2 and the plain second one adds 1, so Damage is 7, while the
// SubDamage splash gives 3. A chain multiplies, 2 hits by 3 links being 6, but Slash ignores
// MaxChainCount and stays at 2. A rush counts 1 itself plus its splash's 5 per actor.
TEST(ActionKindTest, EachKindCountsItsHitsInItsOwnWay) {
    // Combo and Auto add the beams up, 2 + 3 = 5. With CanDuplicateHit false, or in the Sling
    // family, Damage is 2, although HitCount stays 5.
    const std::string beams = "<LaserInfo MaxHitCount='2'/><LaserInfo MaxHitCount='3'/>";
    const std::string splashes =
        "<SplashInfo MaxHitCount='2'/><SplashInfo TableType='SubDamage' MaxHitCount='3'/>";
    const std::string missiles =
        "<MissileInfo MaxHitCountPerActor='4'>" + splashes + "</MissileInfo><MissileInfo/>";
    const std::string piercing = "<MissileInfo MaxPenetrateCount='2' MaxHitCountPerActor='4'/>";
    // The Hp missile is left out of Damage, which is 2, but it still counts as a hit and as a
    // missile, so both of those are 3.
    const std::string curved = "<CurvedMissileInfo/><CurvedMissileInfo/><CurvedMissileInfo TableType='Hp'/>";
    const std::string chain = "<HitInfo MaxHitCount='2'/><MaxChainCount>3</MaxChainCount>";
    const std::string rush = "<RushInfo><SplashInfo MaxHitCount='2' MaxHitCountPerActor='5'/></RushInfo>";
    // TooltipHitcount replaces both hit counts with 9 but leaves Damage at the sum of the areas, 2
    // + 1 = 3.
    const std::string push =
        "<PushAreaInfo MaxHitCount='2'/><PushAreaInfo/><TooltipHitcount>9</TooltipHitcount>";
    const struct {
        decltype(Combo) Family;
        std::string Kind, Content;
        std::array<int, 5> Counts; // Damage, SubDamage, HitCount, HitCountUsingTooltip, CountUsingTooltip
    } cases[] = {
        {Combo, "Laser", beams, {5, 0, 5, 2, 0}},
        {Combo, "Laser", beams + "<CanDuplicateHit>false</CanDuplicateHit>", {2, 0, 5, 2, 0}},
        {Sling, "Laser", beams, {2, 0, 5, 2, 0}},
        {Sling, "Laser", "", {0, 0, 0, 0, 0}},
        {Auto, "IntervalActionLaser", beams, {5, 0, 5, 2, 0}},
        {Combo, "NearLaser", "<LaserInfo MaxHitCount='4'/>", {4, 0, 4, 4, 0}},
        {Sling, "Bomb", splashes, {2, 3, 5, 2, 0}},
        {Combo, "LockOnMissile", missiles, {7, 3, 7, 3, 2}},
        {Combo, "Missile", missiles, {7, 3, 1, 3, 2}},
        {Combo, "Missile", piercing, {4, 0, 4, 1, 1}},
        {Sling, "Missile", piercing, {4, 0, 4, 1, 0}},
        {Combo, "Missile", "", {0, 0, 1, 0, 0}},
        {Auto, "IntervalActionHomingMissile", curved, {2, 0, 3, 1, 3}},
        {Sling, "ChainSlash", chain, {6, 0, 6, 2, 0}},
        {Combo, "Slash", chain, {2, 0, 2, 2, 0}},
        {Combo, "Rush", "<RushInfo/>", {1, 0, 0, 0, 0}},
        {Sling, "Rush", rush, {6, 0, 3, 3, 0}},
        {Sling, "PenetrateRush", rush, {6, 0, 5, 5, 0}},
        {Combo,
         "NearPenetrateRush",
         "<RushInfo MaxHitCountPerActor='2'><SplashInfo/></RushInfo>",
         {3, 0, 2, 2, 0}},
        {Combo, "PushArea", push, {3, 0, 9, 9, 0}},
        {Combo, "SlingMissile", "", {50, 50, 50, 1, 0}},
        {Combo, "Grab", "", {0, 0, 0, 1, 0}},
        {Combo, "TargetHeal", "", {0, 0, 0, 0, 0}},
        {Sling, "TargetHeal", "", {0, 0, 1, 1, 1}},
    };
    for (const auto& [family, kind, content, counts] : cases) {
        const Info action = family(kind, content);
        // Read has already run PostProcess once. A second run must start its sums afresh, or every
        // count would double.
        action->PostProcess(); // as after a reload
        // Damage and SubDamage have entries even when they are 0, and other types such as Hp get
        // none.
        EXPECT_EQ(action->TableTypeHitCount.Count(), 2u);
        EXPECT_EQ((std::array{action->TableTypeHitCount[ActionTableType::Damage],
                              action->TableTypeHitCount[ActionTableType::SubDamage], action->HitCount(),
                              action->HitCountUsingTooltip(), action->CountUsingTooltip()}),
                  counts)
            << kind << content;
    }
}

// Without an AddDamageApplyType in the file, PostProcess takes the type from the splashes:
// SubDamage if one has it, Damage if there is just a plain splash, None if there are no splashes.
// A type written in the file is kept.
TEST(ActionKindTest, AddedDamageGoesToTheSplashWhereThereIsOne) {
    EXPECT_EQ(Combo("Bomb", "<SplashInfo/>")->AddDamageApplyType, ActionTableType::Damage);
    EXPECT_EQ(Combo("Bomb", "<SplashInfo/><SplashInfo TableType='SubDamage'/>")->AddDamageApplyType,
              ActionTableType::SubDamage);
    EXPECT_EQ(Combo("Bomb", "")->AddDamageApplyType, ActionTableType::None);
    EXPECT_EQ(Combo("Bomb", "<AddDamageApplyType>Hp</AddDamageApplyType>")->AddDamageApplyType,
              ActionTableType::Hp);
}

TEST(ActionKindTest, ARecordOfNoKindOrWithoutWhatItsKindNeedsIsRefused) {
    EXPECT_THROW(Sling("Grab", ""), Engine::Error) << "a kind of another family";
    EXPECT_THROW(ReadRecord<SummonerAction::SummonerActionInfo>("<A/>"), Engine::Error);
    // These kinds cannot do without their part, such as HitInfo or RushInfo, and the message names
    // the kind and the Id. A Laser without beams, by contrast, is accepted and counts 0.
    for (const char* kind : {"Slash", "ChainSlash", "LockOnLaser", "Rush", "PenetrateRush"})
        EXPECT_THAT([&] { Sling(kind, ""); }, testing::ThrowsMessage<Engine::FormatError>(
                                                  testing::HasSubstr(kind + std::string(" 7 has no "))));
}

TEST(ActionKindTest, PreviewsAreBundlesOfEntriesOfTheirOwnKinds) {
    using namespace PreviewActionAreaInfo;
    // The xsi:type chooses the class of an entry, while AutoActionType is plain data that can name
    // another kind, as the first entry does. The hit type is matched without regard to case, and
    // an empty Bundle still takes its place in the list.
    const Info action = Auto("IntervalActionBomb", R"(<ActionAreaInfo><Bundle hitType='autohit'>
        <Action xsi:type='IntervalActionSingleHitPushModel' AutoActionType='IntervalActionNearSlash' distance='9'/>
        <Action xsi:type='IntervalActionBomb' radius='4'/></Bundle><Bundle/></ActionAreaInfo>)");
    const auto& bundles = action->ActionAreaInfo->action;
    EXPECT_EQ(bundles.at(0)->hitType, HitType::AutoHit);
    EXPECT_TRUE(bundles.at(1)->data.empty());
    const ActionData& slash = *bundles[0]->data.at(0);
    EXPECT_EQ(dynamic_cast<const IAutoAction&>(slash).GetAutoActionType(),
              AutoActionType::IntervalActionNearSlash);
    EXPECT_EQ(dynamic_cast<const SingleHitPushModel&>(slash).distance, 9);
    EXPECT_EQ(dynamic_cast<const IntervalActionBomb&>(*bundles[0]->data.at(1)).radius, 4);
}

}
}
