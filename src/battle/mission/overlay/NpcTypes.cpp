/*
 * Describes the dialogue enums for reflection, value by value; the lists repeat those of the
 * header, so a value added there has to be added here too.
 */
#include "battle/mission/overlay/NpcTypes.h"

#include "engine/reflect/Describe.h"

DESCRIBE_ENUM(Common::Types::SpeakerNpcType,
              (Undefined, Npc_1, Npc_2, Summoner_1, Summoner_2, Summoner_3, Summoner_4))
DESCRIBE_ENUM(Common::Types::NpcFaceType, (Default, Joy, Puzzled1, Puzzled2, Angry, Shy, Sad, Wicked,
                                           Poker_face, Pity, Anger, Close_eyes, Twinkle, Talk, Smile))
DESCRIBE_ENUM(Common::Types::NpcMessageAnimationType, (None, SmallShake, LargeShake))
