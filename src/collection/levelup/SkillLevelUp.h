#pragma once

#include "collection/levelup/LevelUpPopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Picture;
}

namespace UI2 {

// Shows what the new level of a skill, or of a summoner's skill, has brought.
class SkillLevelUp final : public SinglePopup<SkillLevelUp, LevelUpPopup> {
public:
    static constexpr auto AssetPath = "ui2/deck:SkillLevelUp";

    // With the new level, and the copies or the gold that are left.
    void OnShow(int skillId, int level, int count);

private:
    DESCRIBED_FIELDS(SkillLevelUp)

    void AddLines(int skillId, int level);

    Engine::Ref<Engine::Picture> _icon;
};

}
