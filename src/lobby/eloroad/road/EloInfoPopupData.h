#pragma once

#include <vector>

namespace Lobby {

// One row of the road.
struct EloInfoPopupData {
    // At the same rating, the later kind stands above the earlier.
    enum class Kind { League, Empty, Tier, Reward };

    // The ratings that the row's piece of the bar stands for.
    struct Range {
        int Centre = 0;
        int Lower = 0;
        int Upper = 0;

        float CalculateGaugeRatio(int elo) const;
        friend bool operator==(const Range&, const Range&) = default;
    };

    // From the tables, the highest rating first.
    static std::vector<EloInfoPopupData> AllRows();

    float FillAt(int elo) const;
    // Whether the marker of a player with that rating lies in this row.
    bool Holds(int elo) const { return Type != Kind::Tier && EloRange.Lower <= elo && elo < EloRange.Upper; }

    Kind Type = Kind::Empty;
    int Elo = 0;
    int RewardId = 0;
    Range EloRange;
    bool HasReward = true; // of a tier: one lies at exactly its rating
    int Index = 0;
};

}
