/*
 * Checks that the tables used in battle agree with each other and with the assets, so that a wrong
 * id, a wrong path or a missing row is reported with the record it belongs to. The fixture
 * supplies the texts to follow and a walk over a card's levels, which hands every check the common
 * numbers and then those of the missions. RowsOf derives the parameter rows an action needs from
 * its hit counts, its kind and its tooltip, and the monster test looks those rows up at each
 * level. The remaining tests hold timing, skill costs and starting positions to the limits that
 * play depends on.
 */
#include "engine/assets/Assets.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/BattleRecords.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/battle/skills/SkillKinds.h"
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/MonoStaticInfoManager.h"
#include "staticdata/tables/VAEffectInfo.h"
#include "tests/staticdata/content/GameDataTest.h"

#include <gmock/gmock.h>

#include <regex>
#include <set>

namespace Common::StaticData {
namespace {

using Engine::AssetKind;
using StaticInfo::MonoStaticInfoManager;
using Types::ActionTableType;

// Shares the text list, the walk over levels and the asset lookups among the tests below. Tables
// comes from the base fixture, while the mission numbers are fetched from their own singleton.
class BattleTableTest : public GameDataTest {
protected:
    // The texts in the tables that battles read, without the empty ones.
    std::vector<Value> BattleTexts() const {
        // Matched against the whole part of the place before its first dot, so
        // "SlingActionInfoList" passes through the Action alternative while a longer name that
        // merely contains one of these words does not. A new battle table stays unchecked until
        // its name fits here. Static, so the expression is built once.
        static const std::regex files(
            "(Move|Actor|[A-Za-z]+Action|Skill|Buff|Emotion|Minion|[A-Za-z]+Tooltip|[A-Za-z]*Directing|"
            "[A-Za-z]*Effect|Arrow|Sound|Color|Stage|InGame)Info(List)?");
        std::vector<Value> values = ValuesOf(Tables);
        std::erase_if(values, [](const Value& value) {
            return value.Type->Kind != Engine::ValueKind::Text || value.Text.empty() ||
                   !std::regex_match(value.Place.substr(0, value.Place.find('.')), files);
        });
        // Guards the callers' loops, which would pass without checking anything if the filter
        // removed every value.
        EXPECT_FALSE(values.empty());
        return values;
    }

    // `check` gets each level that the card can have, with the common numbers and with those of the missions.
    void ForEachLevel(int cardId, const auto& check) const {
        // A summoner has the level of the account.
        const int highest = cardId < 100 ? Tables.GameLogicInfo()->AccountLevelTable.back()->Level
                                         : Tables.LevelUpInfoGetMaxLevel(cardId);
        // A failed assertion leaves only this function, so the caller goes on with its next card.
        // More than one level is required, or the comparisons between neighbouring levels would
        // never run.
        ASSERT_GT(highest, 1) << cardId;
        for (int level = 1; level <= highest; ++level) {
            SCOPED_TRACE("card " + ToText(cardId) + ", level " + ToText(level));
            // The check runs twice per level, on two different objects, which is why the callers
            // take the numbers as a generic parameter.
            check(Tables, level);
            check(MonoStaticInfoManager::Instance(), level);
        }
    }

    static void ExpectAsset(AssetKind kind, const std::string& path) {
        EXPECT_NE(Engine::Assets::Load(kind, path), nullptr) << path;
    }

    // Static, so that it can be handed to ExpectResolve as a plain predicate.
    static bool IsScene(const std::string& name) {
        return Engine::Assets::Load(AssetKind::Scene, "packaged:" + name) != nullptr;
    }
};

TEST_F(BattleTableTest, EveryEffectKeyShowsOrPlaysSomethingAndNoEffectIsLeftOver) {
    // Filled while walking the values, then used in the opposite direction: an effect whose id no
    // header names is left over. The first loop must therefore finish before the effect lists are
    // compared.
    std::set<std::string> used;
    for (const Value& value : ValuesOf(Tables)) {
        // Types are told apart by the address of their description, so only fields declared as
        // VAHeader count, not plain texts that happen to hold the same key.
        if (value.Type == &Engine::TypeOf<VAHeader>() && !value.Text.empty()) {
            EXPECT_FALSE(VAHeader(value.Text).GetValue().IsEmpty()) << value.Place << " names " << value.Text;
            used.insert(value.Text);
        }
    }
    for (const auto& effect : Tables.VisualEffectInfos().GetList())
        EXPECT_TRUE(used.contains(effect->Id)) << effect->Id;
    // The lobby finds the sound of a cube by the name of its sprite.
    for (const auto& effect : Tables.AudioEffectInfos().GetList())
        EXPECT_TRUE(used.contains(effect->Id) || effect->Id.starts_with("CraftAtlas_")) << effect->Id;
}

// No field slips through: one that none of the cases knows fails.
TEST_F(BattleTableTest, WhateverATextNamesExistsAndIsOfTheRightKind) {
    using Pool::Info::AnimationCurves;
    const auto curves = StaticInfo::TableFile::ReadSingleXml("static_data/common:AnimationCurves.xml",
                                                             Engine::Described<AnimationCurves>::Type())
                            .As<AnimationCurves>();
    // The first branch that fits decides, so the order matters. ".SpeechSoundPath",
    // ".HeightGraphPrefabPath" and the revive model all end in "Path" and must come before the
    // general case, which would look them up as templates under the unchanged text.
    for (const auto& [place, field, type, text] : BattleTexts()) {
        SCOPED_TRACE(place + " names " + text);
        if (place.starts_with("SoundInfo") || field.ends_with(".Audio") ||
            field.ends_with(".SpeechSoundPath") || field == "AudioEffectInfo.Path") {
            ExpectAsset(AssetKind::Sound, text);
        } else if (field.ends_with(".HeightGraphPrefabPath")) {
            ExpectAsset(AssetKind::Curve, text);
        } else if (field == "ActorInfo.RevivePellix_ModelPath") {
            // The table holds only the stem of the path; an asset must exist for each of the two
            // suffixes.
            ExpectAsset(AssetKind::Template, text + "_Blue");
            ExpectAsset(AssetKind::Template, text + "_Red");
        } else if (field.ends_with("Path")) {
            ExpectAsset(AssetKind::Template, text);
        } else if (field.ends_with(".SpriteName")) {
            // The start of the sprite's name picks its atlas, and whatever fits no prefix falls to
            // the emoticons. "CardFrame", for example, is looked up as
            // "ui/atlas/card_atlas:CardFrame".
            const std::string atlas = text.starts_with("Card")      ? "card"
                                      : text.starts_with("Monster") ? "monster"
                                      : text.starts_with("Lobby")   ? "lobby"
                                                                    : "emoticon";
            ExpectAsset(AssetKind::Sprite, "ui/atlas/" + atlas + "_atlas:" + text);
        } else if (place.starts_with("StageInfo")) {
            EXPECT_TRUE(IsScene(text));
        } else if (field.contains("Shake")) {
            EXPECT_TRUE(Tables.ShakeInfos().Exist(text));
        } else if (field.ends_with("BuffId")) {
            EXPECT_TRUE(Tables.BuffInfos().Exist(text));
        } else if (field == "ActorInfo.MoveInfoId") {
            // "0" is accepted without a row. Other texts are turned into a number first, and one
            // that is not numeric makes std::stoi throw, which also fails the test.
            EXPECT_TRUE(text == "0" || Tables.MoveInfos().Exist(std::stoi(text)));
        } else if (field.ends_with(".ThrowMinionCurveId")) {
            EXPECT_NE(AnimationCurves::Find(curves->ParabolicHeights, text), nullptr);
        } else if (field.ends_with(".AnimationCurveId")) {
            EXPECT_NE(AnimationCurves::Find(curves->ChangeCurves, text), nullptr);
        } else if (field.starts_with("MotionAnimationInfo.")) {
            EXPECT_NE(AnimationCurves::Find(curves->MotionAnimations, text), nullptr);
        } else if (field.starts_with("CameraZoomInfo.")) {
            EXPECT_NE(AnimationCurves::Find(curves->CameraZooms, text), nullptr);
        } else if (field == "EmotionStateInfo.SpeechText") {
            EXPECT_TRUE(IsText(text));
        } else if (field.contains("Color")) {
            // The whole text must match: a hash sign and six or eight upper-case hex digits.
            // "#FF8000" and "#FF8000CC" pass, "#ff8000" does not.
            EXPECT_THAT(text, testing::MatchesRegex("#[0-9A-F]{6}([0-9A-F]{2})?"));
        } else {
            // These fields name nothing outside their own record. Any other field that reaches
            // this point fails, which forces a new one to get a branch above.
            EXPECT_TRUE(field.ends_with(".Id") || field.ends_with(".InfoType") ||
                        field.ends_with(".NumberForamt"))
                << "nothing checks " << field;
        }
    }
}

TEST_F(BattleTableTest, EveryMissionHasItsScene) {
    ExpectResolve({{"ArenaMissionInfo.StageId", IsScene}});
}

template <class Kind, class Record>
const Kind* As(const Record& record) {
    // Null means that the record is of another kind. Dereferencing and taking the address again
    // lets smart pointers and plain pointers such as &action go through the same helper.
    return dynamic_cast<const Kind*>(&*record);
}

// A file may leave all of this out and still load.
TEST_F(BattleTableTest, EverySkillHasWhatItTakesToPlayIt) {
    // The assertion returns from the lambda alone, so a skill without its projectile is reported
    // and the loop continues with the next one.
    const auto expectSteers = [](const auto& move) {
        ASSERT_NE(move, nullptr);
        EXPECT_GT(move->Count, 0);
        // The turn of one frame is this times the frame's length times the seconds flown.
        if (const auto* homing = As<Skill::Projectile::Homing>(move))
            EXPECT_TRUE(homing->IsStraight || homing->RotateSpeed >= 10) << "it would leave the arena";
    };
    for (const auto& skill : Tables.SkillInfos().GetList()) {
        SCOPED_TRACE(skill->Id);
        if (As<Skill::BoomShot>(skill) || As<Skill::Tornado>(skill) || As<Skill::CrossLaser>(skill))
            EXPECT_GT(skill->AliveTime, 0) << "a blast would never end, a beam never show";
        if (As<Skill::HpDrain>(skill)) {
            EXPECT_GE(skill->AliveTime, skill->ProcessTime()) << "the turn would end before the healing";
            EXPECT_THAT(skill->InstantSkillTypes,
                        testing::Not(testing::Contains(Types::InstantSkillType::Enemy_Monster)))
                << "it heals whom it is cast on";
        }
        if (const auto* volley = As<Skill::ChainFireBall>(skill))
            expectSteers(volley->ActiveMoveObject);
        if (const auto* lightning = As<Skill::ChainLightning>(skill))
            expectSteers(lightning->ActiveMoveObject);
    }
}

TEST_F(BattleTableTest, EveryActionHasWhatItTakesToPlayIt) {
    // Takes the result of As directly, so null is the ordinary case of an action of another kind
    // and is passed over.
    const auto expectTimeForAllHops = [](const auto* chain) {
        if (chain == nullptr)
            return;
        const Action::DistanceHitInfo& hop = *chain->HitInfo;
        // The total must cover each hop's start and movement plus the way back. With 3 hops of 0.2
        // moving and 0.1 starting, and a return of 0.1 and 0.3, it has to be at least 3 × 0.3 +
        // 0.4 = 1.3.
        EXPECT_GE(hop.TotalProcessTime, float(chain->MaxChainCount) * (hop.MovingTime + hop.StartTime) +
                                            hop.ReturnInfo->StartTime + hop.ReturnInfo->MovingTime)
            << chain->Id;
    };
    const auto expectSplash = [](const auto* rush) {
        if (rush != nullptr)
            EXPECT_NE(rush->RushInfo->SplashInfo, nullptr) << rush->Id << " takes an effect from it";
    };
    for (const auto& action : Tables.SlingActionInfos().GetList()) {
        expectTimeForAllHops(As<SlingAction::ChainSlash>(action));
        expectSplash(As<SlingAction::Rush>(action));
        expectSplash(As<SlingAction::PenetrateRush>(action));
    }
    for (const auto& action : Tables.ComboActionInfos().GetList()) {
        expectTimeForAllHops(As<ComboAction::ChainSlash>(action));
        expectSplash(As<ComboAction::NearPenetrateRush>(action));
    }
    for (const auto& action : Tables.AutoActionInfos().GetList())
        expectTimeForAllHops(As<AutoAction::IntervalActionChainSlash>(action));
}

// The kinds of rows that the battle and the card read of an action.
std::set<ActionTableType> RowsOf(const Action::MonsterActionInfo& action, Tooltip::ActionType family) {
    // Three sources add to this set: hit counts, the kind of action and the tooltip lines. A row
    // asked for by more than one of them is kept once.
    std::set<ActionTableType> rows;
    for (const auto& [type, count] : action.TableTypeHitCount)
        if (count > 0)
            rows.insert(type);
    // These kinds need their row even when the hit counts do not list it.
    if (As<ComboAction::Grab>(&action) || As<SlingAction::GiveShield>(&action))
        rows.insert(ActionTableType::Shield);
    if (As<AutoAction::IntervalActionAutoTargetHeal>(&action))
        rows.insert(ActionTableType::Hp);

    // The tooltip is looked up by the action's id. For sling and combo actions that is also the
    // monster's id, an equality the monster test below checks.
    const auto tooltip = StaticInfo::StaticInfoManager::Instance().MonsterTooltipInfos()[action.Id];
    for (const auto* lines :
         {&tooltip->SlingActionParams, &tooltip->ComboActionParams,
          &tooltip->MajorInfoParam->SlingActionParams, &tooltip->MajorInfoParam->ComboActionParams}) {
        for (const auto& line : *lines) {
            using enum Tooltip::MonsterTooltipType;
            // A line may describe an action of another family than the list it stands in, so the
            // line's own value type decides whether it counts.
            if (line->ValueType != family)
                continue;
            switch (line->TooltipType) {
            // The four damage lines differ in target or in being a total, but all are worked out
            // from the one Damage row.
            case DamageForActor:
            case DamageForSummoner:
            case TotalDamageForActor:
            case TotalDamageForSummoner:
                rows.insert(ActionTableType::Damage);
                break;
            case Shield:
                rows.insert(ActionTableType::Shield);
                break;
            case TargetHeal:
                rows.insert(ActionTableType::Hp);
                break;
            case NormalDamageRate:
                rows.insert(ActionTableType::NormalDamageRate);
                break;
            // Other kinds of line ask for no row here; a new kind that shows a number from the
            // tables needs a case of its own.
            default:
                break;
            }
        }
    }
    return rows;
}

TEST_F(BattleTableTest, EveryMonsterCanMoveAndActAtEveryLevel) {
    for (const auto& monster : Tables.ActorInfos().GetList()) {
        const int id = monster->Id;
        if (monster->Type == Types::ActorType::Summoner)
            continue;
        SCOPED_TRACE(id);
        EXPECT_EQ(Tables.GetPellixType(id), Types::PellixType::Monster);
        EXPECT_GT(Tables.MoveInfos()[monster->GetMoveInfoId()]->MaxMovingSpeed, 0);
        EXPECT_TRUE(Tables.GuideLineInfo().Exist(monster->GuideLineInfoId));
        EXPECT_TRUE(Tables.TeamPushingSpeedInfos().Exist(monster->PusingInfo->SizeType));
        // Both or neither: a description without an automatic action fails just as an action
        // without a description does.
        EXPECT_EQ(Tables.MonsterTooltipInfos()[id]->AutoActionDescription != nullptr,
                  monster->AutoActionInfoId != 0);
        // The previews look an action up by the monster's id.
        EXPECT_EQ(monster->SlingActionInfoId, id);
        EXPECT_EQ(monster->ComboActionInfoId, id);

        const auto sling = RowsOf(*Tables.SlingActionInfos()[id], Tooltip::ActionType::Sling);
        const auto combo = RowsOf(*Tables.ComboActionInfos()[id], Tooltip::ActionType::Combo);
        // Stays empty for a monster whose automatic action id is 0, so the last loop over the
        // levels then has nothing to look up.
        std::set<ActionTableType> own;
        if (monster->AutoActionInfoId != 0)
            own = RowsOf(*Tables.AutoActionInfos()[monster->AutoActionInfoId], Tooltip::ActionType::Auto);
        ForEachLevel(id, [&](const auto& numbers, int level) {
            // The extra parentheses are needed because the preprocessor would take the comma
            // inside the braces as a separator between macro arguments.
            EXPECT_GT((numbers.ActorTable()[{id, level}]->HitDamage), 0);
            // Health must rise strictly with each level. Level 1 has no level below it to compare
            // with.
            if (level > 1)
                EXPECT_GT((numbers.ActorTable()[{id, level}]->Hp),
                          (numbers.ActorTable()[{id, level - 1}]->Hp));
            for (const ActionTableType type : sling)
                EXPECT_TRUE(numbers.SlingActionParamTable().IsExist({id, level, type})) << ToText(type);
            for (const ActionTableType type : combo)
                EXPECT_TRUE(numbers.ComboActionParamTable().IsExist({id, level, type})) << ToText(type);
            // Automatic actions are keyed by their own id, unlike the sling and combo rows above,
            // which use the monster's.
            for (const ActionTableType type : own)
                EXPECT_TRUE(numbers.AutoActionParamTable().IsExist({monster->AutoActionInfoId, level, type}));
        });
    }
}

TEST_F(BattleTableTest, EverySummonerHasItsSkillActionStagingAndStage) {
    for (const auto& summoner : Tables.ActorInfos().GetList()) {
        const int id = summoner->Id;
        if (summoner->Type != Types::ActorType::Summoner)
            continue;
        SCOPED_TRACE(id);
        EXPECT_EQ(Tables.GetPellixType(id), Types::PellixType::Summoner);
        EXPECT_EQ(Tables.SkillInfos()[summoner->SummonerSkillId]->OwnerActorId, id);
        // The last digit of the skill's id plus one must give the summoner's id: skill 10002
        // belongs to summoner 3. The rule can only hold for ids from 1 to 10.
        EXPECT_EQ(summoner->SummonerSkillId % 10 + 1, id) << "the skill's picture is found by this";
        EXPECT_TRUE(Tables.SummonerActionInfos().Exist(summoner->SummonerActionInfoId));
        EXPECT_NE(Tables.SummonerDirectingInfos()[id]->Shot, nullptr);
        EXPECT_FALSE(Tables.EmotionInfos()[id]->States.empty());
        const auto stages = Tables.StageInfo();
        EXPECT_TRUE(std::ranges::any_of(stages->SummonerId,
                                        [&](const auto& pair) { return pair->SummonerId == id; }));
        // The stage is found through the summoner, then its intro music through the stage; an
        // empty name counts as missing.
        EXPECT_NE(stages->IntroBgmCollection->Get(stages->GetSummonerStageId(id)), "");
        ForEachLevel(id, [&](const auto& numbers, int level) {
            EXPECT_TRUE(numbers.ActorTable().IsExist({id, level}));
            EXPECT_TRUE(numbers.SummonerActionParamTable().IsExist({summoner->SummonerActionInfoId, level}));
        });
    }
}

TEST_F(BattleTableTest, EverySkillCanBePaidForAndHasTheRowsThatItsCardShows) {
    using Line = Types::SkillTooltipType;
    using Row = Types::SkillParamType;
    // Several tooltip lines can read the same row, as monster and summoner damage do. Lines that
    // are absent from this map are not required to have one.
    const std::map<Line, Row> rowOf = {{Line::MonsterDamage, Row::Damage},
                                       {Line::SummonerDamage, Row::Damage},
                                       {Line::SplashMonsterDamage, Row::SubDamage},
                                       {Line::SplashSummonerDamage, Row::SubDamage},
                                       {Line::Hp, Row::Hp},
                                       {Line::Shield, Row::Shield},
                                       {Line::HpRate, Row::HpRate}};
    const int emptyId = Tables.GameLogicInfo()->Numerics->EmptySlotSkillId;
    // The skill that fills an empty slot must be of the Empty kind. It is left out of the loop
    // below, whose demands on cost and time are meant for skills that can be cast.
    EXPECT_NE(dynamic_cast<const Skill::Empty*>(&*Tables.SkillInfos()[emptyId]), nullptr);

    for (const auto& skill : Tables.SkillInfos().GetList()) {
        if (skill->Id == emptyId)
            continue;
        SCOPED_TRACE(skill->Id);
        EXPECT_GT(skill->Id, 10000);
        // A cost above the maximum points could never be paid.
        EXPECT_THAT(skill->UsingCost, testing::AllOf(testing::Gt(0), testing::Le(Tables.MpInfo()->MaxPoint)));
        EXPECT_GT(skill->ProcessTime(), 0);
        EXPECT_NO_THROW(skill->GetTooltipType());

        const auto tooltip = Tables.SkillTooltipInfos()[skill->Id];
        // Collected in full before the major lines are compared, because each of those must repeat
        // a kind found among the ordinary lines.
        std::set<Line> lines;
        for (const auto& line : tooltip->TooltipParams) {
            lines.insert(line->TooltipType);
            if (rowOf.contains(line->TooltipType))
                EXPECT_THAT(skill->TableTypes, testing::Contains(rowOf.at(line->TooltipType)));
        }
        for (const auto& line : tooltip->MajorInfoParams)
            EXPECT_TRUE(lines.contains(line->TooltipType)) << "else it shows as 0";
        // The tooltip was matched against the skill's table types above; here each of those types
        // must have a row at every level, in both sets of numbers.
        ForEachLevel(skill->Id, [&](const auto& numbers, int level) {
            for (const Row type : skill->TableTypes)
                EXPECT_TRUE(numbers.SkillTable().IsExist({skill->Id, level, type})) << ToText(type);
        });
    }
}

TEST_F(BattleTableTest, BuffsAndMinionsHaveTheLevelsOfWhoeverBringsThem) {
    // Every buff and minion is tried with the levels of every card, whether or not that card
    // brings it, so no list of who brings what has to be kept here.
    for (const auto& card : Tables.ActorInfos().GetList())
        ForEachLevel(card->Id, [&](const auto& numbers, int level) {
            // A buff translates the card's level into its own through GetLevel, whereas the
            // minions below are looked up by the card's level unchanged.
            for (const auto& buff : Tables.BuffInfos().GetList())
                for (const Types::StatusType type : buff->TypeList)
                    EXPECT_TRUE(numbers.BuffTable().IsExist({buff->Id, buff->GetLevel(level), type}))
                        << buff->Id;
            for (const auto& minion : Tables.MinionInfos().GetList())
                EXPECT_TRUE(numbers.MinionTable().IsExist({minion->Id, level})) << minion->Id;
        });
    ExpectResolve({{"SummonMinionInfo.Id", In(Tables.MinionInfos())}});
}

TEST_F(BattleTableTest, TheLargestMonstersFitOnTheirStartingPlacesAndBothSidesStartAlike) {
    // Only actors of the plain Actor type count, and the largest of them then stands in for every
    // monster on every starting place.
    float largest = 0;
    for (const auto& actor : Tables.ActorInfos().GetList())
        if (actor->Type == Types::ActorType::Actor)
            largest = std::max(largest, actor->DefenseSize);
    const auto arena = Tables.GetInGameInfo();
    const auto& black = arena->Position->TeamBlackPositions;
    // The first wall supplies the upper edge and the fourth the right edge, so reordering the
    // walls would break the checks below. Positions are compared by absolute value, which treats
    // the arena as centred on the origin.
    const float top = arena->OutlineWalls.at(0)->Position.Y, right = arena->OutlineWalls.at(3)->Position.X;
    ASSERT_EQ(black.size(), 4u);
    for (size_t slot = 0; slot < black.size(); ++slot) {
        // The sides mirror each other through the origin: a black place at (2, -3) needs the white
        // one of the same slot at (-2, 3). This is also why checking the black places against the
        // walls covers both sides.
        EXPECT_EQ(arena->Position->TeamWhitePositions.at(slot), -black[slot]);
        // The size is used as a radius: at X = 3 with a size of 1, the wall must lie beyond 4.
        EXPECT_LT(std::abs(black[slot].X) + largest, right);
        EXPECT_LT(std::abs(black[slot].Y) + largest, top);
        // Comparing with earlier slots only takes each pair once. Two of the largest monsters stay
        // apart when their centres are more than two radii from each other.
        for (size_t other = 0; other < slot; ++other)
            EXPECT_GT(Logic::Vector2::Distance(black[slot], black[other]), 2 * largest);
    }
}

}
}
