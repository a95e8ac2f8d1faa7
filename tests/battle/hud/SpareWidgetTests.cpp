/*
 * Loads battle widgets with no screen around them, calls their On methods directly and checks what
 * they show, what they report and when they vanish. The reference that Load returns turns false
 * once its widget is gone, which is how a test sees that a widget has removed itself. Wait moves
 * the time to either side of a deadline, so that a widget that goes too early fails as well as one
 * that stays too long.
 */
#include "battle/hud/spare/EmotionMenu.h"
#include "battle/hud/spare/MonsterIcon.h"
#include "battle/hud/spare/SpecialAttack.h"
#include "battle/hud/spare/Timer.h"
#include "battle/hud/spare/VS.h"
#include "battle/hud/spare/VSMotion.h"
#include "engine/ui/Picture.h"
#include "tests/battle/hud/HudTest.h"

using namespace Engine;

namespace {

// The widgets that no screen holds.
class SpareWidgets : public HudTest {};

TEST_F(SpareWidgets, ThePlainVersusStandsTwoSecondsUnlessItIsSkipped) {
    Me().PrepareBattle(MatchType::AIMatch);
    const auto versus = Load<Hud::VS>("ui2/in_game:VS");
    int ends = 0;
    versus->OnFInishVsAni.Add([&] { ++ends; });
    const Hud::VSInfo blue{"Pebble", 1, 120, "KR"}, red{"Boulder", 4, 145, "GB"};
    versus->OnShow(blue, red, true);
    // Skipping reports the end within the call itself, but leaves the widget alive, so the same
    // one can be shown again below.
    EXPECT_EQ(ends, 1);
    EXPECT_FALSE(IsShown("Red"));

    versus->OnShow(blue, red, false);
    Wait(1.9);
    EXPECT_EQ(TextOf("Red/Words/Name"), "Boulder");
    EXPECT_FALSE(IsShown("Red/Words/Points"));
    SavePicture("HudSpareVS");
    // 1.9 and 0.2 make 2.1 seconds, just past the two that it stands. The counter goes on from the
    // skipped showing, hence 2.
    Wait(0.2);
    EXPECT_EQ(ends, 2);
    EXPECT_FALSE(versus);
}

TEST_F(SpareWidgets, BothPanelsAtOnceShowRanksAndHoldTheWidestNames) {
    Match.MyUserInfo.Name = Match.EnemyUserInfo.Name = std::string(16, 'W');
    const auto versus = Load<Hud::VSMotion>("ui2/in_game:VSMotion");
    versus->OnSetData(Match);
    EXPECT_FALSE(IsShown("Red"));
    versus->OnShow();
    Wait(1.1);
    EXPECT_EQ(TextOf("Red/Words/Rank"), "#12");
    EXPECT_FALSE(IsShown("Blue/Words/Rank"));
    // The place is the middle of the text, so half its width is added to get the right edge.
    EXPECT_LT(PlaceOf("Blue/Words/Name").x + Find("Blue/Words/Name")->Transform.Size().x / 2, 690);
    SavePicture("HudSpareVSMotion");
}

TEST_F(SpareWidgets, TheSimpleMenuReportsAChoiceAndThenItsClosing) {
    const auto menu = Load<Hud::EmotionMenu>("ui2/in_game:EmotionMenu");
    std::vector<int> reports;
    menu->ClickAction = [&](int index) { reports.push_back(index); };
    menu->OnInit(1);
    Wait(0.3);
    SavePicture("HudSpareEmotions");
    const std::string first = "Icons/" + Find("Icons")->Child(0)->Name();
    Press(first);
    // A choice makes two reports in this order: the index of the icon, then -1 for the closing.
    EXPECT_EQ(reports, (std::vector{0, -1}));
    EXPECT_FALSE(IsShown("Icons"));

    menu->Owner().SetShown(true);
    menu->OnSetState(false);
    Wait(0.3);
    Press(first + "/Block");
    // A blocked icon adds only the -1, with no index before it.
    EXPECT_EQ(reports, (std::vector{0, -1, -1}));
}

TEST_F(SpareWidgets, AMonstersIconTellsItsTurnsUntilNoneAreLeft) {
    const auto icon = Load<Hud::MonsterIcon>("ui2/in_game:MonsterIcon");
    int told = 0;
    icon->ClickAction = [&](int turns) { told = turns; };
    icon->OnSetSerial(11, 908);
    icon->OnSetTurn(3);
    Step();
    Press("MonsterIcon");
    EXPECT_EQ(told, 3);
    // No turns left destroys the icon within the call, so no frame has to pass before the check.
    icon->OnSetTurn(0);
    EXPECT_FALSE(icon);
}

TEST_F(SpareWidgets, TheTurnGaugeShowsItsShareInItsSidesColour) {
    const auto timer = Load<Hud::Timer>("ui2/in_game:Timer");
    timer->OnSetColor(true);
    timer->OnSetTimer(15, 20);
    EXPECT_FLOAT_EQ(Get<Picture>("Gauge")->FillAmount(), 0.75f);
    EXPECT_EQ(Get<Picture>("Gauge")->GetColour(), Colour::FromBytes(255, 227, 0));
}

TEST_F(SpareWidgets, MotionsStartHiddenAndASpecialAttackTakesItselfAway) {
    Load("ui2/in_game:ShotSkillMotion");
    const auto attack = Load<Hud::SpecialAttack>("ui2/in_game:SpecialAttack");
    Step();
    EXPECT_FALSE(IsShown("Ring") || IsShown("BackAttack"));
    attack->OnSetAttack(0);
    // 1.1 seconds leave it standing and 1.3 do not, so its end lies between the two.
    Wait(1.1);
    EXPECT_TRUE(attack);
    Wait(0.2);
    EXPECT_FALSE(attack);
}

}
