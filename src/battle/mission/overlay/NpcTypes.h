#pragma once

// Who speaks a line of a stage's dialogue, and how. Stages write these names.
namespace Common::Types {

enum class SpeakerNpcType { Undefined, Npc_1, Npc_2, Summoner_1, Summoner_2, Summoner_3, Summoner_4 };
enum class NpcFaceType {
    Default,
    Joy,
    Puzzled1,
    Puzzled2,
    Angry,
    Shy,
    Sad,
    Wicked,
    Poker_face,
    Pity,
    Anger,
    Close_eyes,
    Twinkle,
    Talk,
    Smile
};
enum class NpcMessageAnimationType { None, SmallShake, LargeShake };

}
