#pragma once

#include "practice/game/ILobby.h"
#include "practice/game/rules/Board.h"
#include "protocol/battle/ResetSingleArenaResult.pb.h"
#include "staticdata/records/mission/MissionInfo.h"

#include <span>

namespace Practice::Game {

// The server's share of a scripted stage: it sets the board up for each step that the client asks for. When a
// step is cleared and when the stage ends is for the client to say.
class Stage {
public:
    Stage(const Data::Mission::ArenaMissionInfo& mission, Player player);

    // At its first step, and with the skills of all steps.
    Board MakeBoard(GameData data) const;

    bool HasStep(int index) const { return index >= 0 && index < std::ssize(_mission.StepInfos); }
    // The picks are those of the summon picker in the step before: monster, place, monster, place. A turn
    // that is running goes on, so a step that sets the mana gives that of the turn as well, as the first try
    // had it.
    Common::Protocol::Battle::ResetSingleArenaResult
    Reset(Board& board, int index, std::span<const std::string> picks, bool isTurnRunning = false) const;

private:
    using Condition = Data::Mission::ConditionInfo;

    void Apply(Board& board, int index, std::span<const std::string> picks) const;
    void Summon(Board& board, const Data::Mission::SummonInfo& summon) const;
    void ApplyCondition(Board& board, const Condition& condition) const;
    void SummonPicks(Board& board, const Data::Mission::StepInfo& picking,
                     std::span<const std::string> picks) const;
    Card CardOf(const Board& board, int id) const;
    std::vector<Card> SkillsOf(const Board& board, TeamType team) const;

    const Data::Mission::ArenaMissionInfo& _mission;
    Player _player;
};

}
