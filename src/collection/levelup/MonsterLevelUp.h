#pragma once

#include "collection/levelup/MonsterGainsPopup.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {

// Celebrates the new level of one of the player's monsters.
class MonsterLevelUp final : public SinglePopup<MonsterLevelUp, MonsterGainsPopup> {
public:
    static constexpr auto AssetPath = "ui2/deck:MonsterLevelUp";

    // With the new level, and the copies that are left.
    void OnShow(int monsterId, int level, int count);
};

}
