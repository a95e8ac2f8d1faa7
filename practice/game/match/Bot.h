#pragma once

#include "foundation/shared/SerializableRandom.h"
#include "practice/game/rules/Turns.h"

namespace Practice::Game {

// Plays the side on turn: tries 36 directions with each monster that may shoot on a copy of the board, takes
// one of the best, and adds a skill that it can pay for.
class Bot {
public:
    struct Plan {
        std::optional<Wire::ActiveInstanceSkill> Instant; // before the shot
        Wire::ShotInfo Shot;
    };

    explicit Bot(int seed,
                 Common::Types::BotDifficultyType difficulty = Common::Types::BotDifficultyType::Normal);

    // The side must have a monster that may shoot.
    Plan Choose(const Board& board);

private:
    std::optional<Wire::ActiveInstanceSkill> Aimed(const Board& board, int skillId);
    Wire::ShotInfo ChooseShot(const Board& board);

    Common::Utility::SerializableRandom _random;
    float _choice; // the share of all shots, from the best on, that it takes one of
};

}
