#pragma once

#include "collection/levelup/SkillGainsPopup.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {

// Celebrates the new level of one of the player's skills.
class SkillLevelUp final : public SinglePopup<SkillLevelUp, SkillGainsPopup> {
public:
    static constexpr auto AssetPath = "ui2/deck:SkillLevelUp";

    // With the new level, and the copies or the gold that are left.
    void OnShow(int skillId, int level, int count);
};

}
