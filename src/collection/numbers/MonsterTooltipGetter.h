#pragma once

#include "staticdata/records/battle/MonsterTooltipInfo.h"

// The numbers on a monster's card. `id` is that of the action; `isMono` reads the numbers of the
// single-player missions. An action that the tables lack gives 1, a number that its kind does not have 0, and
// a missing row throws.
namespace Common::StaticData::Tooltip {

namespace MonsterTooltipGetter {
float GetNumberOfTargetAction(ActionType actionType, MonsterTooltipType toolTipType, int id, int level,
                              bool isMono);
float GetNumberOnSlingAction(MonsterTooltipType type, int id, int level, bool isMono);
float GetNumberOnComboAction(MonsterTooltipType type, int id, int level, bool isMono);
float GetNumberOnAutoAction(MonsterTooltipType type, int id, int level, bool isMono);
}

// Whether a number applies to a summoner or, else, to a monster.
namespace MonsterTooltipHelper {
bool IsUsableToolTipType(MonsterTooltipType tooltipType, bool isSummoner);
}

}
