#pragma once

#include <string>

namespace Common::StaticData {

// The colours of a battle, written as "#RRGGBB" or "#RRGGBBAA".
struct ColorInfo {
    // Outline of a monster that can be shot
    std::string MyTeamShotAbleColor;
    std::string EnemyTeamShotAbleColor;
    float ShotAbleOutlineWidth = 0;
    std::string ShotDisableColor;
    // Flash of a model that takes damage
    std::string MyTeamHitColor;
    std::string EnemyTeamHitColor;
    // Outline of a monster whose combo action the shot would set off
    std::string ComboActivateOutlineColor;
    float ComboActivateOutlineWidth = 0;
    // Tint of the models
    std::string MyTeamColor;
    std::string EnemyTeamColor;
    // Previews of what an action will reach
    std::string MySlingActionColor;
    std::string MyComboActionColor;
    std::string MyAutoActionColor;
    std::string EnemySlingActionColor;
    std::string EnemyComboActionColor;
    std::string EnemyAutoActionColor;
};

}
