/*
 * Describes the battle colours for reflection as one flat record without base or lists; colours
 * stay text here, and the two outline widths are numbers.
 */
#include "staticdata/records/battle/ColorInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(ColorInfo, (),
                (MyTeamShotAbleColor, EnemyTeamShotAbleColor, ShotAbleOutlineWidth, ShotDisableColor,
                 MyTeamHitColor, EnemyTeamHitColor, ComboActivateOutlineColor, ComboActivateOutlineWidth,
                 MyTeamColor, EnemyTeamColor, MySlingActionColor, MyComboActionColor, MyAutoActionColor,
                 EnemySlingActionColor, EnemyComboActionColor, EnemyAutoActionColor))
