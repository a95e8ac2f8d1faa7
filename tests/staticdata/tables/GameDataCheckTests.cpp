/*
 * These tests write one game data file at a time into a temporary folder, run CheckGameData over
 * the folder and compare the mistakes it reports. The cases cover JSON, XML and locale CSV files,
 * with slips in syntax, names, values and keys. A report starts with the path and, where the case
 * states one, the line.
 */
#include "staticdata/tables/GameDataCheck.h"

#include "engine/device/Files.h"
#include "tests/support/TemporaryFolder.h"

#include <gmock/gmock.h>

namespace Common::StaticInfo {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

TEST(GameDataCheckTest, NamesFileAndLineOfEachSlip) {
    struct Case {
        const char *File, *Text;
        const char* Mistake; // how it begins behind the file's name; none for a sound file
    };
    const Case cases[] = {
        {"common/ActorTableInfo.json", "{\"items\": [\n  {\"Id\": 1, \"Hpp\": 5}]}",
         ":2: ActorTable has no Hpp"},
        {"mono/ActorTableInfo.json", "{\"items\": [\n  {\"Id\": 1,\n   \"Hp\": \"many\"\n}]}", ":3: "},
        {"common/SkillTableInfo.json", "{\"items\": [\n\n  {\"Id\": 1 \"Level\": 2}]}", ":3: "},
        {"common/Quest/QuestInfo_New.json",
         "{\"items\": [\n {\"CompositionInfo\":\n  {\"@type\": \"Achieve\"}}]}",
         ":3: Achieve is no kind of "},
        {"common/Quest/QuestInfo_Right.json",
         R"({"items": [{"CompositionInfo": {"@type": "AchieveProgressComposition", "ProgressValue": 1}}]})",
         nullptr},
        {"common/MoveInfo.xml", "<A>\n<MoveInfo Id=\"1\"\n Sped=\"2\"/></A>",
         ":2: Sped: MoveInfo has no such attribute"},
        {"common/ActorInfo.xml", "<A>\n<ActorInfo>\n<Idd>1</Idd></ActorInfo></A>",
         ":3: ActorInfo has no Idd"},
        {"common/MpInfo.xml", "<MpInfo>\n", ":"},
        {"common/MovInfo.xml", "<A/>", ": No table has this name: see TableCatalogue.inc"},
        {"locale/English.csv", "A.Key,Well, well\nUI.Deck.Title Battle deck\n",
         ":2: A text is a key, a comma"},
        {"locale/Korean.csv", "A.Key,One\nB.Key,Two\nA.Key,Three\n",
         ":3: The text A.Key is in line 1 already"},
    };
    for (const Case& each : cases) {
        // A new folder for each case keeps the file of the previous one out of the results.
        const TemporaryFolder assets;
        const std::string file = assets / "static_data/" + each.File;
        Engine::Files::Write(file, each.Text);
        std::vector<std::string> mistakes;
        for (const Engine::Mistake& mistake : CheckGameData(assets.Path()))
            mistakes.push_back(mistake.ToText());
        // ElementsAre with a single matcher also demands that one slip yields exactly one report.
        if (each.Mistake == nullptr)
            EXPECT_THAT(mistakes, IsEmpty());
        else
            EXPECT_THAT(mistakes, ElementsAre(StartsWith(file + each.Mistake)));
    }
}

}
}
