/*
 * Lists the component classes of the battle_mission room, one Add for each; a further class needs
 * its include and its own Add here.
 */
#include "battle/mission/overlay/TutorialMessage.h"
#include "battle/mission/overlay/TutorialMessageNpcMessage.h"
#include "battle/mission/overlay/TutorialMessageSelectSkill.h"
#include "battle/mission/spare/MissionLoading.h"
#include "battle/mission/steps/MissionStateMessage.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(battle_mission) {
    using namespace Battle;
    Add<MissionLoading>();
    Add<MissionStateMessage>();
    Add<TutorialMessage>();
    Add<TutorialMessageNpcMessage>();
    Add<TutorialMessageSelectSkill>();
}
