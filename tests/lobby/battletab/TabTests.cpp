#include "tests/lobby/battletab/BattleTabTest.h"

namespace {

TEST_F(BattleTabTest, TheHomeScreen) {
    InBothLanguages([](const std::string& language) {
        Wait(0.5);
        SavePicture("BattleTab-" + language);
    });
}

}
