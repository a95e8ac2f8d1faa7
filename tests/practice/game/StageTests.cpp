#include "practice/game/match/Stage.h"
#include "staticdata/records/mission/ParamParser.h"
#include "tests/practice/support/Boards.h"
#include "tests/practice/support/FixedLobby.h"
#include "tests/support/GameData.h"

#include <gtest/gtest.h>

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

TEST(StageTest, TheHintOfEveryPuzzleSolvesIt) {
    int puzzles = 0;
    for (const auto* mission : Stages()) {
        const auto& conditions = mission->StepInfos.back()->Conditions;
        const auto hint = std::ranges::find(conditions, "PuzzleHint", &Mission::ConditionInfo::Id);
        if (hint == conditions.end())
            continue;
        SCOPED_TRACE(mission->Id);
        ++puzzles;
        const Stage stage(*mission, StartingPlayer(1));
        Board board = stage.MakeBoard({});
        stage.Reset(board, 1, {});
        BeginTurn(board);

        const auto& shot = (*hint)->SubConditions.back()->Params;
        const auto monsters = board.Monsters(TeamType::Black);
        const Unit& shooter = **std::ranges::find(monsters, Params::GetInt(shot, Param::Id), &Unit::Id);
        const auto direction = Params::GetVector3(shot, Param::Direction);
        const auto script = Fling(board, shooter, {direction.X, direction.Z});
        const auto combos =
            std::ranges::find(conditions, "ActivateNComboAction", &Mission::ConditionInfo::Id);
        if (combos != conditions.end())
            EXPECT_GE(script.combo_action_activates_size(), Params::GetInt((*combos)->Params, Param::Count));
        else
            EXPECT_EQ(board.SideOf(TeamType::Black).Kills, std::ssize(board.Monsters(TeamType::White)));
    }
    EXPECT_EQ(puzzles, 6);
}

}
}
