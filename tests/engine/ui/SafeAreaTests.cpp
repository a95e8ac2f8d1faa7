/*
 * Checks that a layout shrinks to the safe area: bars 100 high have their middles at 1230 before,
 * then at 1280 - 80 - 50 = 1150 and 40 + 50 = 90.
 */
#include "engine/ui/Screen.h"
#include "tests/support/ClientTest.h"

namespace {

TEST_F(ClientTest, ContentKeepsFromUnderTheNotchAndTheHomeBar) {
    Build(R"(<Object name="Layout" fill="parent"><SafeArea/>
               <Object name="Top" fill="top" height="100"/><Object name="Bottom" fill="bottom" height="100"/>
             </Object>)");
    EXPECT_FLOAT_EQ(PlaceOf("Top").y, 1230);
    Engine::Screen::SetSafeArea({.Top = 80, .Bottom = 40});
    Step();
    EXPECT_FLOAT_EQ(PlaceOf("Top").y, 1150);
    EXPECT_FLOAT_EQ(PlaceOf("Bottom").y, 90);
}

}
