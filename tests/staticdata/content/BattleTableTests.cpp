#include "engine/assets/Assets.h"
#include "engine/reflect/Describe.h"
#include "staticdata/records/BattleRecords.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/battle/skills/SkillKinds.h"
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/EffectInfo.h"
#include "staticdata/tables/MonoStaticInfoManager.h"
#include "tests/staticdata/content/GameDataTest.h"

#include <gmock/gmock.h>

#include <regex>
#include <set>

namespace Common::StaticData {
namespace {

using Engine::AssetKind;
using StaticInfo::MonoStaticInfoManager;
using Types::ActionTableType;

class BattleTableTest : public GameDataTest {
protected:
    // The texts in the tables that battles read, without the empty ones.
    std::vector<Value> BattleTexts() const {
        static const std::regex files(
            "(Move|Actor|[A-Za-z]+Action|Skill|Buff|Emotion|Minion|[A-Za-z]+Tooltip|[A-Za-z]*Directing|"
            "[A-Za-z]*Effect|Arrow|Sound|Color|Stage|InGame)Info(List)?");
        std::vector<Value> values = ValuesOf(Tables);
        std::erase_if(values, [](const Value& value) {
            return value.Type->Kind != Engine::ValueKind::Text || value.Text.empty() ||
                   !std::regex_match(value.Place.substr(0, value.Place.find('.')), files);
        });
        EXPECT_FALSE(values.empty());
        return values;
    }

    // `check` gets each level that the card can have, with the common numbers and with those of the missions.
    void ForEachLevel(int cardId, const auto& check) const {
        // A summoner has the level of the account.
        const int highest = cardId < 100 ? Tables.GameLogicInfo()->AccountLevelTable.back()->Level
                                         : Tables.LevelUpInfoGetMaxLevel(cardId);
        ASSERT_GT(highest, 1) << cardId;
        for (int level = 1; level <= highest; ++level) {
            SCOPED_TRACE("card " + ToText(cardId) + ", level " + ToText(level));
            check(Tables, level);
            check(MonoStaticInfoManager::Instance(), level);
        }
    }

    static void ExpectAsset(AssetKind kind, const std::string& path, const std::string& where) {
        EXPECT_NE(Engine::Assets::Load(kind, path), nullptr) << path << " " << where;
    }
};

TEST_F(BattleTableTest, EveryEffectKeyShowsOrPlaysSomethingAndNoEffectIsLeftOver) {
    std::set<std::string> used;
    for (const Value& value : ValuesOf(Tables)) {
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

TEST_F(BattleTableTest, EveryPathLeadsToAnAssetOfTheRightKind) {
    for (const auto& [place, field, type, path] : BattleTexts()) {
        if (place.starts_with("SoundInfo") || field.ends_with(".Audio") ||
            field.ends_with(".SpeechSoundPath") || field == "AudioEffectInfo.Path") {
            ExpectAsset(AssetKind::Sound, path, place);
        } else if (field.ends_with(".HeightGraphPrefabPath")) {
            ExpectAsset(AssetKind::Curve, path, place);
        } else if (field == "ActorInfo.RevivePellix_ModelPath") {
            ExpectAsset(AssetKind::Template, path + "_Blue", place);
            ExpectAsset(AssetKind::Template, path + "_Red", place);
        } else if (field.ends_with("Path")) {
            ExpectAsset(AssetKind::Template, path, place);
        } else if (field.ends_with(".SpriteName")) {
            const std::string atlas = path.starts_with("Card")      ? "card"
                                      : path.starts_with("Monster") ? "monster"
                                      : path.starts_with("Lobby")   ? "lobby"
                                                                    : "emoticon";
            ExpectAsset(AssetKind::Sprite, "ui/atlas/" + atlas + "_atlas:" + path, place);
        }
    }
}

TEST_F(BattleTableTest, EveryShakeBuffCurveSpeechAndColourThatIsNamedExists) {
    using Pool::Info::AnimationCurves;
    const auto curves = StaticInfo::TableFile::ReadSingleXml("static_data/common:AnimationCurves.xml",
                                                             Engine::Described<AnimationCurves>::Type())
                            .As<AnimationCurves>();
    for (const auto& [place, field, type, id] : BattleTexts()) {
        SCOPED_TRACE(place + " names " + id);
        if (field.contains("Shake"))
            EXPECT_TRUE(Tables.ShakeInfos().Exist(id));
        else if (field.ends_with("BuffId"))
            EXPECT_TRUE(Tables.BuffInfos().Exist(id));
        else if (field.ends_with(".ThrowMinionCurveId"))
            EXPECT_NE(AnimationCurves::Find(curves->ParabolicHeights, id), nullptr);
        else if (field.ends_with(".AnimationCurveId"))
            EXPECT_NE(AnimationCurves::Find(curves->ChangeCurves, id), nullptr);
        else if (field.starts_with("MotionAnimationInfo."))
            EXPECT_NE(AnimationCurves::Find(curves->MotionAnimations, id), nullptr);
        else if (field.starts_with("CameraZoomInfo."))
            EXPECT_NE(AnimationCurves::Find(curves->CameraZooms, id), nullptr);
        else if (field == "EmotionStateInfo.SpeechText")
            EXPECT_TRUE(IsText(id));
        else if (field.contains("Color"))
            EXPECT_THAT(id, testing::MatchesRegex("#[0-9A-F]{6}([0-9A-F]{2})?"));
    }
}

// The kinds of rows that the battle and the card read of an action.
std::set<ActionTableType> RowsOf(const Action::MonsterActionInfo& action, Tooltip::ActionType family) {
    std::set<ActionTableType> rows;
    for (const auto& [type, count] : action.TableTypeHitCount)
        if (count > 0)
            rows.insert(type);

    const auto tooltip = StaticInfo::StaticInfoManager::Instance().MonsterTooltipInfos()[action.Id];
    for (const auto* lines :
         {&tooltip->SlingActionParams, &tooltip->ComboActionParams,
          &tooltip->MajorInfoParam->SlingActionParams, &tooltip->MajorInfoParam->ComboActionParams}) {
        for (const auto& line : *lines) {
            using enum Tooltip::MonsterTooltipType;
            if (line->ValueType != family)
                continue;
            switch (line->TooltipType) {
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
        EXPECT_EQ(Tables.MonsterTooltipInfos()[id]->AutoActionDescription != nullptr,
                  monster->AutoActionInfoId != 0);
        // The previews look an action up by the monster's id.
        EXPECT_EQ(monster->SlingActionInfoId, id);
        EXPECT_EQ(monster->ComboActionInfoId, id);

        const auto sling = RowsOf(*Tables.SlingActionInfos()[id], Tooltip::ActionType::Sling);
        const auto combo = RowsOf(*Tables.ComboActionInfos()[id], Tooltip::ActionType::Combo);
        std::set<ActionTableType> own;
        if (monster->AutoActionInfoId != 0)
            own = RowsOf(*Tables.AutoActionInfos()[monster->AutoActionInfoId], Tooltip::ActionType::Auto);
        ForEachLevel(id, [&](const auto& numbers, int level) {
            EXPECT_GT((numbers.ActorTable()[{id, level}]->HitDamage), 0);
            if (level > 1)
                EXPECT_GT((numbers.ActorTable()[{id, level}]->Hp),
                          (numbers.ActorTable()[{id, level - 1}]->Hp));
            for (const ActionTableType type : sling)
                EXPECT_TRUE(numbers.SlingActionParamTable().IsExist({id, level, type})) << ToText(type);
            for (const ActionTableType type : combo)
                EXPECT_TRUE(numbers.ComboActionParamTable().IsExist({id, level, type})) << ToText(type);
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
        EXPECT_EQ(summoner->SummonerSkillId % 10 + 1, id) << "the skill's picture is found by this";
        EXPECT_TRUE(Tables.SummonerActionInfos().Exist(summoner->SummonerActionInfoId));
        EXPECT_NE(Tables.SummonerDirectingInfos()[id]->Shot, nullptr);
        EXPECT_FALSE(Tables.EmotionInfos()[id]->States.empty());
        const auto stages = Tables.StageInfo();
        EXPECT_TRUE(std::ranges::any_of(stages->SummonerId,
                                        [&](const auto& pair) { return pair->SummonerId == id; }));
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
    const std::map<Line, Row> rowOf = {{Line::MonsterDamage, Row::Damage},
                                       {Line::SummonerDamage, Row::Damage},
                                       {Line::SplashMonsterDamage, Row::SubDamage},
                                       {Line::SplashSummonerDamage, Row::SubDamage},
                                       {Line::Hp, Row::Hp},
                                       {Line::Shield, Row::Shield},
                                       {Line::HpRate, Row::HpRate}};
    const int emptyId = Tables.GameLogicInfo()->Numerics->EmptySlotSkillId;
    EXPECT_NE(dynamic_cast<const Skill::Empty*>(&*Tables.SkillInfos()[emptyId]), nullptr);

    for (const auto& skill : Tables.SkillInfos().GetList()) {
        if (skill->Id == emptyId)
            continue;
        SCOPED_TRACE(skill->Id);
        EXPECT_GT(skill->Id, 10000);
        EXPECT_THAT(skill->UsingCost, testing::AllOf(testing::Gt(0), testing::Le(Tables.MpInfo()->MaxPoint)));
        EXPECT_GT(skill->ProcessTime(), 0);
        EXPECT_NO_THROW(skill->GetTooltipType());

        const auto tooltip = Tables.SkillTooltipInfos()[skill->Id];
        std::set<Line> lines;
        for (const auto& line : tooltip->TooltipParams) {
            lines.insert(line->TooltipType);
            if (rowOf.contains(line->TooltipType))
                EXPECT_THAT(skill->TableTypes, testing::Contains(rowOf.at(line->TooltipType)));
        }
        for (const auto& line : tooltip->MajorInfoParams)
            EXPECT_TRUE(lines.contains(line->TooltipType)) << "else it shows as 0";
        ForEachLevel(skill->Id, [&](const auto& numbers, int level) {
            for (const Row type : skill->TableTypes)
                EXPECT_TRUE(numbers.SkillTable().IsExist({skill->Id, level, type})) << ToText(type);
        });
    }
}

TEST_F(BattleTableTest, BuffsAndMinionsHaveTheLevelsOfWhoeverBringsThem) {
    for (const auto& card : Tables.ActorInfos().GetList())
        ForEachLevel(card->Id, [&](const auto& numbers, int level) {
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
    float largest = 0;
    for (const auto& actor : Tables.ActorInfos().GetList())
        if (actor->Type == Types::ActorType::Actor)
            largest = std::max(largest, actor->DefenseSize);
    const auto arena = Tables.GetInGameInfo();
    const auto& black = arena->Position->TeamBlackPositions;
    const float top = arena->OutlineWalls.at(0)->Position.Y, right = arena->OutlineWalls.at(3)->Position.X;
    ASSERT_EQ(black.size(), 4u);
    for (size_t slot = 0; slot < black.size(); ++slot) {
        EXPECT_EQ(arena->Position->TeamWhitePositions.at(slot), -black[slot]);
        EXPECT_LT(std::abs(black[slot].X) + largest, right);
        EXPECT_LT(std::abs(black[slot].Y) + largest, top);
        for (size_t other = 0; other < slot; ++other)
            EXPECT_GT(Logic::Vector2::Distance(black[slot], black[other]), 2 * largest);
    }
}

}
}
