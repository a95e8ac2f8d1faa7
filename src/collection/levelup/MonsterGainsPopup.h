#pragma once

#include "collection/levelup/LevelUpPopup.h"
#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"

namespace UI2 {

class Icon;
class LevelUpElementContainer;

// The base of the popups that show what a monster's new level has brought: health and hit damage, then the
// numbers of each action.
class MonsterGainsPopup : public LevelUpPopup {
protected:
    // With the new level. The lines wait for the motion.
    void ShowGains(int monsterId, int level);

private:
    DESCRIBED_FIELDS(MonsterGainsPopup)

    void AddActorLines();
    void AddActionLines(Engine::Ref<LevelUpElementContainer> block,
                        const MonsterTooltipParamInfo::Entries& entries,
                        const Common::StaticData::Tooltip::MonsterTooltipInfo::DescriptionInfo& action);

    Engine::Ref<Icon> _icon;
    Engine::Ref<LevelUpElementContainer> _slingAction; // both are authored hidden
    Engine::Ref<LevelUpElementContainer> _comboAction;

    int _monsterId = 0;
    int _level = 0;
};

}
