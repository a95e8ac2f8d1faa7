/*
 * Groups emoticons by category, each with its icon, the condition that activates it and a message
 * for when it is locked.
 */
#pragma once

#include <string>
#include <vector>

namespace Common::StaticData {

struct EmoticonCategoryInfo {
    std::string ActivateCondition;
    std::string CategoryIcon;
    std::vector<std::string> Emoticons;
    std::string LockMessageLocale;
};

// The pictures of the clan chat.
struct EmoticonInfo {
    std::vector<EmoticonCategoryInfo> EmoticonCategoryInfos;
};

}
