#include "tests/practice/support/ContraryTables.h"

#include "tests/practice/support/CardlessKinds.h"
#include "tests/support/GameData.h"

#include <regex>

namespace Practice::Game::Contrary {
namespace {

struct Change {
    const char* File;
    const char* Pattern;
    const char* Replacement;
};

constexpr Change Changes[] = {
    {"ActorInfo.xml", R"re((DefenceModelPath="model/monster:Monster_)\d+)re", "$01909"},
    {"ActorInfo.xml", R"re((ActiveTurnModelPath="model/monster:Monster_)\d+)re", "$01916"},
    {"ActorInfo.xml", R"re((DefenceModelPath="model/summoner:Summoner_)\d+)re", "$012"},
    {"EmotionInfo.xml", R"re((<EmotionInfo Id="[234]">\s*<State Id=")Joy)re", "$01Glee"},
    {"ComboActionInfo.xml", R"re((<WorldDirection [^>]*/>))re", R"($01<ReturnInfo StartTime="0.2"/>)"},
    {"SlingActionInfo.xml", R"re((<WorldDirection [^>]*/>))re", R"($01<ReturnInfo StartTime="0.2"/>)"},
};

}

MemoryBundles::Files Files() {
    static const MemoryBundles::Files changed = [] {
        const MemoryBundles::Files shipped = GameDataFiles();
        MemoryBundles::Files files = Cardless::Files();
        for (const Change& change : Changes) {
            std::string& text = files
                                    .try_emplace(change.File, shipped.at("static_data/common:" +
                                                                         Engine::ToLower(change.File)))
                                    .first->second;
            const std::string before = text;
            text = std::regex_replace(before, std::regex(change.Pattern), change.Replacement);
            if (text == before)
                throw std::logic_error(std::string("Nothing to change in ") + change.File);
        }
        return files;
    }();
    return changed;
}

}
