/*
 * Rewrites the game's tables through a list of regex replacements, applied in order to copies of
 * the files. Files() starts from the cardless cards' files and LobbyFiles() from none, so the
 * latter edits the shipped texts directly. A replacement that alters nothing throws, so a pattern
 * cannot quietly stop matching when the data changes.
 */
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

// The group is written $01, with two digits, so that digits after it are plain text: $017 is group
// 1 followed by 7. Sling ids thus gain a leading 7, combo ids 8 and auto ids 9, as in 990 to 8990.
// Monster, record and both tables must get the same digit or their links break. The lookahead
// leaves an id of 0 alone.
constexpr Change Changes[] = {
    {"ActorInfo.xml", R"re((\bSlingActionInfoId=")(?=[1-9]))re", "$017"},
    {"SlingActionInfo.xml", R"re((<SlingActionInfo [^>]*\bId="))re", "$017"},
    {"SlingActionTableInfo.json", R"re(("Id": ))re", "$017"},
    {"static_data/mono:SlingActionTableInfo.json", R"re(("Id": ))re", "$017"},
    {"ActorInfo.xml", R"re((\bComboActionInfoId=")(?=[1-9]))re", "$018"},
    {"ComboActionInfo.xml", R"re((<ComboActionInfo [^>]*\bId="))re", "$018"},
    {"ComboActionTableInfo.json", R"re(("Id": ))re", "$018"},
    {"static_data/mono:ComboActionTableInfo.json", R"re(("Id": ))re", "$018"},
    {"ActorInfo.xml", R"re((\bAutoActionInfoId=")(?=[1-9]))re", "$019"},
    {"AutoActionInfo.xml", R"re((<AutoActionInfo [^>]*\bId="))re", "$019"},
    {"AutoActionTableInfo.json", R"re(("Id": ))re", "$019"},
    {"static_data/mono:AutoActionTableInfo.json", R"re(("Id": ))re", "$019"},
    {"ActorInfo.xml", R"re((DefenceModelPath="model/monster:Monster_)\d+)re", "$01909"},
    {"ActorInfo.xml", R"re((ActiveTurnModelPath="model/monster:Monster_)\d+)re", "$01916"},
    {"ActorInfo.xml", R"re((DefenceModelPath="model/summoner:Summoner_)\d+)re", "$012"},
    {"EmotionInfo.xml", R"re((<EmotionInfo Id="[234]">\s*<State Id=")Joy)re", "$01Glee"},
    {"ComboActionInfo.xml", R"re((<WorldDirection [^>]*/>))re", R"($01<ReturnInfo StartTime="0.2"/>)"},
    {"SlingActionInfo.xml", R"re((<WorldDirection [^>]*/>))re", R"($01<ReturnInfo StartTime="0.2"/>)"},
    {"Mission/MissionStarInfo.json", R"re(("Infos": \[))re", R"($01{"StepIndex": 7, "Counts": [0, 0, 0]}, )"},
    {"Quest/QuestSystemInfo.json", R"re(("MaxExpeditionHoldCount": )5)re", "$017"},
    {"GroupLeague/GroupLeagueInfo.json", R"re(("StartTime": ")2024)re", "$012098"},
};

MemoryBundles::Files Changed(MemoryBundles::Files files) {
    const MemoryBundles::Files shipped = GameDataFiles();
    for (const Change& change : Changes) {
        const std::string file = Engine::ToLower(change.File);
        const std::string name = file.contains(':') ? file : "static_data/common:" + file;
        // A text already in files wins over the shipped one, so added cards are changed too and
        // several changes to one file build on each other.
        std::string& text = files.try_emplace(change.File, shipped.at(name)).first->second;
        const std::string before = text;
        text = std::regex_replace(before, std::regex(change.Pattern), change.Replacement);
        if (text == before)
            throw std::logic_error(std::string("Nothing to change in ") + change.File);
    }
    files["SoundInfo.xml"].clear();
    return files;
}

}

// The edits run once, on the first call; callers get copies.
MemoryBundles::Files Files() {
    static const MemoryBundles::Files files = Changed(Cardless::Files());
    return files;
}

MemoryBundles::Files LobbyFiles() {
    return Changed({});
}

}
