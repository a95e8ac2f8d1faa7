/*
 * Feeds ActionKindTest two tables of cases, each row a family, a kind and a card id, and makes
 * each table its own suite. An id can stand for different kinds: 910 is NearRush as a combo but
 * Slash as a sling.
 */
#include "tests/battle/kinds/actions/ActionKindTest.h"

namespace {

using enum ActionCase::Family;

const ActionCase Melee[] = {
    {Combo, "Rush", 911},
    {Combo, "NearRush", 910},
    {Combo, "NearPenetrateRush", 932},
    {Combo, "LockOnRush", 931},
    {Combo, "Slash", 926},
    {Combo, "ChainSlash", 927},
    {Combo, "Grab", 909},
    {Sling, "Rush", 911},
    {Sling, "PenetrateRush", 932},
    {Sling, "Slash", 910},
    {Sling, "ChainSlash", 927},
    {Sling, "GrabMove", 919},
    {Auto, "IntervalActionChainSlash", 927},
};

const ActionCase Lasers[] = {
    {Combo, "Laser", 935}, {Combo, "NearLaser", 916},   {Combo, "LockOnLaser", 917},
    {Sling, "Laser", 916}, {Sling, "LockOnLaser", 920},
};

}

INSTANTIATE_TEST_SUITE_P(Melee, ActionKindTest, testing::ValuesIn(Melee), ActionKindTest::NameOf);
INSTANTIATE_TEST_SUITE_P(Lasers, ActionKindTest, testing::ValuesIn(Lasers), ActionKindTest::NameOf);
