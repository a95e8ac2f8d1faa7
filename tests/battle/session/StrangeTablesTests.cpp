#include "tests/battle/live/LiveBattleTest.h"
#include "tests/practice/support/ContraryTables.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/GameData.h"

namespace {

// Whole battles on tables that are not ours.
class StrangeTablesTest : public LiveBattleTest {
protected:
    void PlayToTheEnd(const std::string& picture) {
        EnterRatedMatch();
        while (WaitForMyTurn()) {
            ASSERT_LT(Arena().TurnCount(), 150);
            if (Arena().TurnCount() > 2 && !std::exchange(_hasPicture, true))
                SavePicture(picture);
            Fling();
        }
        WaitUntil([] { return IsShown("Buttons/OK"); }, 20);
        ExpectSameAsServer();
        _log.ExpectNoErrorsBut({});
    }

private:
    bool _hasPicture = false;
    const CaughtLog _log;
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

}
