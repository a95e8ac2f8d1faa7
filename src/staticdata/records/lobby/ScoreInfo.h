/*
 * Holds the tables that give points for a battle, one list for each thing that is scored. Counted
 * things use rows for a single value, and measured ones use rows for a span of values.
 */
#pragma once

#include <vector>

namespace Common::StaticData {

// How the server turns a battle into a score.
struct ScoreInfo {
    struct EqualScore {
        int Value = 0;
        int Score = 0;
    };
    struct MinMaxScore {
        float Min = 0;
        float Max = 0;
        int Score = 0;
    };

    std::vector<EqualScore> ComboActionScore;
    std::vector<MinMaxScore> SummonerHpScore;
    std::vector<EqualScore> MonsterKillScore;
    std::vector<MinMaxScore> ScoreDiffScore;
    std::vector<MinMaxScore> WinnerHpScore;
    std::vector<MinMaxScore> DeckPowerDiffScore;
    std::vector<MinMaxScore> BestEloDiffScore;
};

}
