/*
 * Describes the motion with LevelUpMotion as its base, adding no fields or operations.
 */
#include "lobby/social/war/cards/ClanWarLevelUpMotion.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Social::ClanWarLevelUpMotion, (UI2::LevelUpMotion), (), ())
