#pragma once

#include "collection/levelup/LevelUpPopup.h"

namespace Engine {
class Picture;
}

namespace UI2 {

// The base of the popups that show what the new level of a skill, or of a summoner's skill, has brought.
class SkillGainsPopup : public LevelUpPopup {
protected:
    // With the new level. The lines wait for the motion.
    void ShowGains(int skillId, int level);

private:
    DESCRIBED_FIELDS(SkillGainsPopup)

    void AddLines(int skillId, int level);

    Engine::Ref<Engine::Picture> _icon;
};

}
