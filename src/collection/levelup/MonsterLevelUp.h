#pragma once

#include "collection/levelup/LevelUpPopup.h"
#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"
#include "staticdata/records/battle/MonsterTooltipInfo.h"
#include "ui/popups/SinglePopup.h"

namespace UI2 {

class Icon;
class LevelUpElementContainer;

// Shows what a monster's new level has brought: health and hit damage, then the numbers of each action.
class MonsterLevelUp final : public SinglePopup<MonsterLevelUp, LevelUpPopup> {
public:
    static constexpr auto AssetPath = "ui2/deck:MonsterLevelUp";

    // With the new level, and the copies that are left.
    void OnShow(int monsterId, int level, int count);

private:
    DESCRIBED_FIELDS(MonsterLevelUp)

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
