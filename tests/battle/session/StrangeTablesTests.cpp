/*
 * Plays live battles on altered tables to show that the battle copes with absent or contrary data.
 * Two tests load whole replacement files and play until the result screen, where the client's
 * state is compared with the server's and the log must be free of errors. The third removes
 * optional parts from the records, one part name after another, and plays a round without each.
 */
#include "battle/core/world/Tables.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "tests/battle/live/LiveBattleTest.h"
#include "tests/practice/support/ContraryTables.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/GameData.h"
#include "tests/support/OptionalParts.h"

#include <list>
#include <map>

namespace {

// Whole battles on tables that are not ours.
class StrangeTablesTest : public LiveBattleTest {
protected:
    // The same part of all records of a kind goes at once.
    template <class Record>
    void Collect(const Record& record) {
        // Parts are grouped by name across records, so a name that occurs in several kinds of
        // record goes missing from all of them together.
        for (OptionalPart& part : OptionalPartsOf(record))
            Parts[part.Name].push_back(part);
    }
    void PlayToTheEnd(const std::string& picture) {
        EnterRatedMatch();
        while (WaitForMyTurn()) {
            // The limit stops a battle that would go on for ever. A failed assertion leaves just
            // this helper, and the checks after the loop are skipped.
            ASSERT_LT(Arena().TurnCount(), 150);
            // The flag is touched only once the third turn is reached, so exactly one picture is
            // taken, in the first of the player's turns from then on.
            if (Arena().TurnCount() > 2 && !std::exchange(_hasPicture, true))
                SavePicture(picture);
            Fling();
        }
        WaitUntil([] { return IsShown("Buttons/OK"); }, 20);
        ExpectSameAsServer();
        Log.ExpectNoErrorsBut({});
    }

    std::map<std::string, std::vector<OptionalPart>> Parts;
    const CaughtLog Log;

private:
    bool _hasPicture = false;
};

TEST_F(StrangeTablesTest, ABattleIsPlayedWithoutAnyStaging) {
    LoadGameData({{"DirectingInfo.xml", "<DirectingInfo/>"},
                  {"DamageInfo.xml", "<DamageInfo/>"},
                  {"SummonerDirectingInfo.xml",
                   R"(<A><SummonerDirectingInfo Id="1"/><SummonerDirectingInfo Id="2"/>
                      <SummonerDirectingInfo Id="3"/><SummonerDirectingInfo Id="4"/></A>)"}});
    PlayToTheEnd("WithoutStaging");
}

TEST_F(StrangeTablesTest, ABattleIsPlayedInWhichNothingCoincides) {
    LoadGameData(Practice::Game::Contrary::Files());
    PlayToTheEnd("ContraryTables");
}

// Picked, pulled, flung, hit, and the opponent's answer, with one part missing at a time.
TEST_F(StrangeTablesTest, EverybodyShootsWithoutAnyPartOfTheCardsAndTheAim) {
    Options.Arrange = [](Practice::Game::Board& board) {
        for (auto& unit : board.Units)
            unit.Hp = unit.MaxHp = 100000;
    };
    const auto aim = Battle::Tables().ArrowInfo();
    // A monster without a size can be touched only where the table says how near.
    aim->ActorClickRadius.push_back(std::make_shared<Common::StaticData::ArrowInfo::ActorClickRadiusInfo>(
        Common::Types::SizeType::None, 3.5f));
    EnterRatedMatch();
    for (const auto& card : Battle::Tables().ActorInfos().GetList())
        Collect(*card);
    Collect(*aim);
    for (const auto& [name, places] : Parts) {
        SCOPED_TRACE(name);
        ASSERT_TRUE(WaitForMyTurn());
        // A list builds its elements in place and does not move them later. It lives until the end
        // of the pass, so the player's shot and the opponent's answer both happen without the
        // part.
        std::list<LeftOut> without;
        for (const OptionalPart& place : places)
            without.emplace_back(place);
        Fling();
        ASSERT_TRUE(WaitForMyTurn());
    }
    Log.ExpectNoErrorsBut({});
}

}
