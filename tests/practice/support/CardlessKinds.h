#pragma once

#include "practice/game/rules/shapes/SkillKinds.h"
#include "tests/support/MemoryBundles.h"

// Cards of level 1 for the kinds that none of the game's cards has.
//
//     LoadGameData(Cardless::Files());
//     board.AddSkill(TeamType::Black, Cardless::Betray, 1);
namespace Practice::Game::Cardless {

// Each is monster 908 with another combo.
enum Monster { LockOnMissileCombo = 990, MpGainCombo, SlingMissileCombo };

enum Skill {
    // Cast at once on an own monster,
    TrollPotion = 90050,
    PickMonsterHeal,
    KillStack,
    GravityArea,
    MonsterCounterAction,
    SwitchPosition,
    // on the own summoner,
    CounterAction,
    // or on an enemy monster.
    Betray,
    LockPosition,
    LockOnComboAction,
    LightningRod,
    // These go with a shot.
    DelayedComboAction,
    ExposeWeakPoint,
    RestorePosition,
    LockOnMissileWithDamageArea,
    LockOnLaser,
    MultiLockOnLaser,
    BulletRush,
    SplashOnHitTarget,
    NextTurn = NextTurnSkillId,
};

// The game's files with these cards added.
MemoryBundles::Files Files();

}
