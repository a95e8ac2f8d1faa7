/*
 * Describes the summoner's emotions for reflection, with a single entry of the States list named
 * State.
 */
#include "staticdata/records/battle/EmotionInfo.h"

#include "engine/reflect/Describe.h"

using namespace Common::StaticData;

DESCRIBE_RECORD(EmotionStateInfo, (StringKeyData),
                (ButtonText, SpeechSoundPath, SpeechText, SpriteName, AnimationPath))
DESCRIBE_RECORD(EmotionInfo, (IntegerKeyData), (States), Element("States", "State"))
