#pragma once

#include "staticdata/tables/KeyData.h"
#include "staticdata/tables/RecordPart.h"

#include <string>
#include <vector>

namespace Common::StaticData {

// Something that a player can have the summoner say. Its id is what the server is sent.
struct EmotionStateInfo : StringKeyData {
    std::string ButtonText;
    std::string SpeechSoundPath;
    std::string SpeechText;    // a text's key
    std::string SpriteName;    // in the emoticon atlas; without one the button shows the text
    std::string AnimationPath; // of the icon in the speech bubble
};

// By the summoner's id.
struct EmotionInfo : IntegerKeyData {
    std::vector<RecordPart<EmotionStateInfo>> States; // in the order of the buttons
};

}
