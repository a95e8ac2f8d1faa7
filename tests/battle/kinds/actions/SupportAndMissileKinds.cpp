/*
 * Supplies ActionKindTest with the support and missile cases, one suite per table. Most rows give
 * a card id as a number, while MpGain, LockOnMissile and SlingMissile as combos take theirs from
 * Server::Cardless.
 */
#include "tests/battle/kinds/actions/ActionKindTest.h"
#include "tests/practice/support/CardlessKinds.h"

namespace {

using enum ActionCase::Family;

const ActionCase Support[] = {
    {Combo, "AddBuff", 913},      {Combo, "Acceleration", 923},
    {Combo, "TargetHeal", 933},   {Combo, "MpGain", Server::Cardless::MpGainCombo},
    {Combo, "PushArea", 939},     {Combo, "LockOnSummonMinion", 921},
    {Sling, "TouchAddBuff", 926}, {Sling, "ShotMonster", 931},
    {Sling, "GiveShield", 913},   {Sling, "TargetHeal", 917},
    {Sling, "MpGain", 933},       {Sling, "PushArea", 923},
    {Sling, "SummonMinion", 921}, {Auto, "IntervalActionAutoTargetHeal", 917},
};

// A kind may occur twice in one family with different cards, as the sling Missile does with 908
// and 935. GoogleTest demands unique names within a suite, so NameOf has to tell such rows apart.
const ActionCase Missiles[] = {
    {Combo, "Missile", 908},
    {Combo, "NearMissile", 914},
    {Combo, "LockOnMissile", Server::Cardless::LockOnMissileCombo},
    {Combo, "MultiLockOnMissile", 919},
    {Combo, "HomingMissile", 912},
    {Combo, "Bomb", 920},
    {Combo, "SlingMissile", Server::Cardless::SlingMissileCombo},
    {Sling, "Missile", 908},
    {Sling, "Missile", 935},
    {Sling, "LockOnMissile", 914},
    {Sling, "HomingMissile", 912},
    {Sling, "Bomb", 909},
    {Sling, "Bomb", 939},
    {Auto, "IntervalActionBomb", 933},
    {Auto, "IntervalActionLaser", 935},
    {Auto, "IntervalActionHomingMissile", 939},
};

}

INSTANTIATE_TEST_SUITE_P(Support, ActionKindTest, testing::ValuesIn(Support), ActionKindTest::NameOf);
INSTANTIATE_TEST_SUITE_P(Missiles, ActionKindTest, testing::ValuesIn(Missiles), ActionKindTest::NameOf);
