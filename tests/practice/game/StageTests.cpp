#include "practice/game/match/Stage.h"
#include "practice/game/rules/WireForms.h"
#include "staticdata/records/mission/ParamParser.h"
#include "tests/practice/support/Boards.h"
#include "tests/practice/support/FixedLobby.h"
#include "tests/support/GameData.h"

#include <gtest/gtest.h>

#include <numbers>
#include <set>

namespace Practice::Game {
namespace {

namespace Mission = Data::Mission;
namespace Params = Common::Utility::ParamParser;
using Param = Common::Types::ConditionParamType;

std::vector<const Mission::ArenaMissionInfo*> Stages() {
    LoadGameData();
    std::vector<const Mission::ArenaMissionInfo*> stages;
    for (const auto& record : Common::StaticInfo::StaticInfoManager::Instance().MissionInfos().GetList())
        if (const auto* mission = dynamic_cast<const Mission::ArenaMissionInfo*>(record.get());
            mission != nullptr && !mission->StepInfos.empty())
            stages.push_back(mission);
    return stages;
}

std::set<int> SerialsOf(const Board& board) {
    std::set<int> serials;
    for (const Unit& unit : board.Units)
        serials.insert(unit.Serial);
    for (const Wall& wall : board.Walls)
        serials.insert(wall.Serial);
    return serials;
}

TEST(StageTest, EveryStepOfEveryStageCanBeBuiltAndItsAnswerLeadsAClientToTheSameBoard) {
    const std::vector<std::string> picks = {"0", "0", "1", "1"};
    for (const auto* mission : Stages()) {
        const Stage stage(*mission, StartingPlayer(1));
        Board board = stage.MakeBoard({});
        std::set<int> known = SerialsOf(board);
        for (int step = 1; stage.HasStep(step); ++step) {
            SCOPED_TRACE(testing::Message() << "mission " << mission->Id << ", step " << step);
            const auto result = stage.Reset(board, step, picks);
            for (const int serial : result.removed_serials())
                EXPECT_EQ(known.erase(serial), 1u);
            for (const auto& monster : result.added_monsters())
                EXPECT_TRUE(known.insert(monster.monster_uid()).second);
            for (const auto& wall : result.added_walls())
                EXPECT_TRUE(known.insert(wall.serial()).second);
            EXPECT_EQ(known, SerialsOf(board));
        }
    }
}

const Mission::ConditionInfo* ConditionOf(const Mission::StepInfo& step, std::string_view id) {
    const auto found = std::ranges::find(step.Conditions, id, &Mission::ConditionInfo::Id);
    return found != step.Conditions.end() ? found->get() : nullptr;
}

// Plays the hint with its first shot so many degrees off. A lob is as long as the way to the first enemy.
bool HintSolves(Board board, const Mission::StepInfo& step, float degreesOff) {
    std::vector<int> skills;
    int combos = 0;
    for (const auto& action : ConditionOf(step, "PuzzleHint")->SubConditions) {
        if (action->Id == "SelectTargetSkill")
            skills.push_back(Params::GetInt(action->Params, Param::Id));
        if (action->Id != "ManualShot" || board.Monsters(TeamType::White).empty())
            continue;
        BeginTurn(board);
        const auto monsters = board.Monsters(TeamType::Black);
        const Unit& shooter =
            **std::ranges::find(monsters, Params::GetInt(action->Params, Param::Id), &Unit::Id);
        const auto hinted = Params::GetVector3(action->Params, Param::Direction);
        const float angle =
            std::atan2(hinted.X, hinted.Z) + std::exchange(degreesOff, 0) * std::numbers::pi_v<float> / 180;
        const Vector2 direction{std::sin(angle), std::cos(angle)};
        Wire::ShotInfo shot = ShotOf(shooter, direction, std::exchange(skills, {}));
        const float way = (board.Monsters(TeamType::White).front()->Position - shooter.Position).Length();
        Describe(shooter.Position + direction * way, shot.mutable_arrived_position());
        combos += PlayShot(board, shot).combo_action_activates_size();
    }
    if (const auto* goal = ConditionOf(step, "ActivateNComboAction"))
        return combos >= Params::GetInt(goal->Params, Param::Count);
    return std::ranges::none_of(board.Monsters(TeamType::White), &Unit::IsStanding);
}

TEST(StageTest, EveryBoardOfThePuzzlesForgivesAShakyHandButNotAShotAtRandom) {
    int boards = 0;
    for (const auto* mission : Stages()) {
        const Stage stage(*mission, StartingPlayer(1));
        for (int index = 1; stage.HasStep(index); ++index) {
            const Mission::StepInfo& step = *mission->StepInfos[index];
            if (ConditionOf(step, "PuzzleHint") == nullptr)
                continue;
            SCOPED_TRACE(testing::Message() << "puzzle " << mission->Id << ", step " << index);
            ++boards;
            Board board = stage.MakeBoard({});
            stage.Reset(board, index, {});
            for (const float degrees : {-2, 0, 2})
                EXPECT_TRUE(HintSolves(board, step, degrees)) << degrees << " degrees off";
            int luckyShots = 0;
            for (float degrees = 10; degrees < 360; degrees += 10)
                luckyShots += HintSolves(board, step, degrees);
            EXPECT_LT(luckyShots, 12);
        }
    }
    EXPECT_GT(boards, 0);
}

}
}
