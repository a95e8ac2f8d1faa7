/*
 * Checks that missions can be set up and played as their tables describe them. The first two tests
 * pick the arena missions by a cast and look at their steps: whether the monsters fit between the
 * walls, and whether the conditions name things that exist. The last test follows the tutorial in
 * its order and adds up what the story lessons pay before a lobby task needs it.
 */
#include "engine/assets/Assets.h"
#include "staticdata/records/BattleRecords.h"
#include "staticdata/records/LobbyRecords.h"
#include "staticdata/records/mission/ParamParser.h"
#include "staticdata/tables/MonoStaticInfoManager.h"
#include "tests/staticdata/content/GameDataTest.h"

#include <set>

namespace Common::StaticData {
namespace {

using Engine::AssetKind;
using MissionTableTest = GameDataTest;

TEST_F(MissionTableTest, EveryStageCanBeSetUp) {
    const auto arena = Tables.GetInGameInfo();
    const auto inner = [&](size_t side) {
        return arena->OutlineWalls.at(side)->Position - arena->OutlineWalls.at(side)->HalfExtents;
    };
    // One corner is enough because positions are compared by absolute value, which takes the field
    // as symmetric about the origin. With an edge at 9, a monster of radius 2 fits at X -6.5 but
    // not at -7.
    const Logic::Vector2 edge(inner(3).X, inner(0).Y);

    for (const auto& record : Tables.MissionInfos().GetList()) {
        const auto* mission = dynamic_cast<const Mission::ArenaMissionInfo*>(record.get());
        if (mission == nullptr)
            continue;
        SCOPED_TRACE(mission->Id);
        EXPECT_NE(Tables.StageInfo()->IntroBgmCollection->Get(mission->StageId), "") << "no such stage";
        // The actor table that limits Hp depends on the mission type, so a summon must be measured
        // against the right one of the two.
        const auto& numbers = mission->MissionType == Types::ArenaMissionType::Mission
                                  ? StaticInfo::MonoStaticInfoManager::Instance().ActorTable()
                                  : Tables.ActorTable();
        for (const auto& step : mission->StepInfos) {
            const auto radius = [&](const auto& summon) {
                return Tables.ActorInfos()[summon.Id]->DefenseSize;
            };
            for (const Mission::SummonInfo& summon : step->SummonInfos) {
                SCOPED_TRACE(summon.Id);
                // The inner brackets keep the macro from splitting its arguments at the comma
                // between the braces.
                EXPECT_LE(summon.Hp, (numbers[{summon.Id, summon.Level}]->Hp));
                EXPECT_LT(std::abs(summon.Position.X) + radius(summon), edge.X);
                EXPECT_LT(std::abs(summon.Position.Y) + radius(summon), edge.Y);
                // Comparing addresses skips only the summon itself, so two of the same monster are
                // still checked. Radii 2 and 3 need a distance above 5; touching fails.
                for (const Mission::SummonInfo& other : step->SummonInfos)
                    if (&other != &summon)
                        EXPECT_GT(Logic::Vector2::Distance(summon.Position, other.Position),
                                  radius(summon) + radius(other));
                for (const auto& wall : step->WallInfos) {
                    // The larger of the two gaps must exceed the radius. For half extents 2 and 1
                    // and a monster 5 to the right and 0.5 up, the gaps are 3 and -0.5, so the
                    // radius must be below 3.
                    const Logic::Vector2 away = summon.Position - wall->Position;
                    EXPECT_GT(std::max(std::abs(away.X) - wall->HalfExtents.X,
                                       std::abs(away.Y) - wall->HalfExtents.Y),
                              radius(summon));
                }
            }
            for (const auto& wall : step->WallInfos)
                EXPECT_NE(Engine::Assets::Load(AssetKind::Material, wall->ModelPath + "/left"), nullptr);
        }

        EXPECT_TRUE(mission->RuleId.empty() || Tables.RuleInfos().Exist(mission->RuleId));
        // A stage without steps needs no such condition. With steps, one anywhere in the mission
        // is enough.
        bool turnsPass = mission->StepInfos.empty();
        for (const auto& step : mission->StepInfos)
            for (const auto& condition : step->Conditions) {
                turnsPass |= condition->Id == "ProcessTurnEnd" || condition->Id == "PuzzleModeStart";
                if (condition->Id == "ApplyRuleInfo")
                    EXPECT_TRUE(Tables.RuleInfos().Exist(condition->Params.at(0).Value));
                for (const Mission::ConditionParam& param : condition->Params)
                    if (param.Type == Types::ConditionParamType::Locale)
                        EXPECT_TRUE(IsText(param.Value)) << param.Value;
            }
        EXPECT_TRUE(turnsPass) << "a stage with steps starts with the end of the turn held";
    }
}

TEST_F(MissionTableTest, AStageSpeaksOnlyOfItsOwnMonstersAndSteps) {
    using enum Types::ConditionParamType;
    for (const auto& record : Tables.MissionInfos().GetList()) {
        const auto* mission = dynamic_cast<const Mission::ArenaMissionInfo*>(record.get());
        if (mission == nullptr)
            continue;
        SCOPED_TRACE(mission->Id);
        std::set<int> summoned;
        // A std::function and not a plain lambda, because it calls itself for the nested
        // conditions.
        const std::function<void(const Mission::ConditionInfo&)> check = [&](const auto& condition) {
            // The ids of these two conditions are not checked as monsters, and those of
            // SelectTargetSkill are skills.
            if (condition.Id != "ApplyRuleInfo" && condition.Id != "ChangeAILogic")
                for (const int id : Utility::ParamParser::GetIntAll(condition.Params, Id))
                    EXPECT_TRUE(condition.Id == "SelectTargetSkill" ? Tables.SkillInfos().Exist(id)
                                                                    : summoned.contains(id))
                        << condition.Id << " names " << id;
            // Steps count from 0, so a mission with three steps allows up to 2.
            for (const int step : Utility::ParamParser::GetIntAll(condition.Params, StepIndex))
                EXPECT_LT(step, std::ssize(mission->StepInfos));
            for (const auto& part : condition.SubConditions)
                check(*part);
        };
        // A step's monsters are added before its conditions are checked, so a condition may name
        // monsters of its own step or an earlier one, but not of a later one.
        for (const auto& step : mission->StepInfos) {
            for (const Mission::SummonInfo& summon : step->SummonInfos)
                summoned.insert(summon.Id);
            for (const auto& condition : step->Conditions)
                check(*condition);
        }
        if (Tables.MissionStarInfos().Exist(mission->Id))
            for (const auto& limits : Tables.MissionStarInfos()[mission->Id]->Infos)
                EXPECT_EQ(limits.StepIndex, 0) << "shots count from the stage's start";
    }
}

TEST_F(MissionTableTest, TheTutorialIsTheFirstPageOfTheStoryAndPaysForItsOwnLessons) {
    std::vector<int> lessons, firstPage;
    // Running totals: a task can count only on lessons that stand before it in the list, so the
    // order of TutorialIds matters.
    int pieces = 0;
    std::map<int, int> cards;
    for (const auto& [id, type] : Tables.TutorialStepInfo()->TutorialIds) {
        if (type == Types::TutorialType::Story) {
            lessons.push_back(id);
            const auto reward = Tables.MissionRewardInfos()[id];
            pieces += reward->CubePieceCount;
            if (reward->CubeId != 0)
                for (const Card& card : Tables.GetFixedCubeInfo(reward->CubeId)->Cards)
                    cards[card.DiscPellixId] += card.Count;
            continue;
        }
        using enum Types::LobbyCompleteConditionType;
        const auto& task =
            dynamic_cast<Mission::LobbyMissionInfo&>(*Tables.MissionInfos()[id]).CompleteConditionInfo;
        // A task without parameters gets card 0. A card that no lesson has paid reads as 0 in the
        // map, so DeckChange fails for it.
        const int card = task.Params.empty() ? 0 : std::stoi(task.Params[0]);
        if (task.Type == Craft)
            EXPECT_GE(pieces, Tables.MakeCubeInfos()->CubeConsumeInfo.CubePiece);
        if (task.Type == CardUpgrade)
            EXPECT_GE(cards[card], Tables.LevelUpInfo(Tables.GetCardGrade(card), 1).MonsterCount);
        if (task.Type == DeckChange)
            EXPECT_GT(cards[card], 0);
    }
    for (const auto& stage : Tables.GetStoryModeInfo()->RegionInfos.at(0).Pages.at(0).StageInfos)
        firstPage.push_back(stage.MissionId);
    // Compares the order as well as the ids.
    EXPECT_EQ(lessons, firstPage);
}

}
}
