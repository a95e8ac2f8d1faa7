/*
 * Holds the opening story as a sequence of talks, each with its own pictures, a speaker and one or
 * more localized texts.
 */
#pragma once

#include "staticdata/locale/LocaleType.h"

#include <string>
#include <vector>

namespace Common::StaticData {

struct Talk {
    std::string Position; // where the talker stands
    std::string BackgroundSprite;
    std::string TalkerSprite;
    LocaleType TalkerName;
    std::vector<LocaleType> Speech;
};

// The opening story.
struct IntroInfo {
    std::vector<StaticData::Talk> Talk;
};

}
