#pragma once

namespace Common::StaticData {

// A summoner's mana.
struct MpInfo {
    int MaxPoint = 0;
    int StartPoint = 0;
    int TurnChange = 0; // gained when the turn changes
    int TurnChangeStartTurn = 0;
    int IncrementInterval = 0; // turns after which the gain grows
    int IncrementValue = 0;
    int IncrementIntervalStartTurn = 0;
    float RageModeHpThreshold = 0; // below this share of its hit points a summoner is in a rage
    int RageModeAdditionalPoint = 0;
};

}
