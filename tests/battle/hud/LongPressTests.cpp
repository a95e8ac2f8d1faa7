/*
 * Holds a finger on skills, summoners, monsters and offered cards, and checks that the right
 * tooltip opens. The fixture enters the battle in its constructor, so a test starts on a running
 * screen. HoldOn makes the long press, and ExpectTooltipOf then reads the panel and closes it, so
 * they are called in that order.
 */
#include "collection/tooltips/MonsterTooltip.h"
#include "collection/tooltips/SkillTooltip.h"
#include "engine/scene/Time.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/StageEvents.h"
#include "tests/battle/hud/HudTest.h"
#include "ui/UIStaticInfo.h"

using namespace Events;
namespace Time = Engine::Time;

namespace {

class LongPress : public HudTest {
protected:
    LongPress() { Enter(); }

    static void HoldOn(const std::string& name) {
        Hold(name);
        // Long enough to count as a long press; the replay test below shows that 0.2 seconds is
        // not.
        Wait(0.6);
        Release();
    }
    // And closes it, with no skill cast.
    void ExpectTooltipOf(int cardId) {
        Wait(0.4);
        EXPECT_EQ(TextOf("Panel/Header/Title"), UI2::UIStaticInfo::GetCardName(cardId).GetValue());
        EXPECT_FALSE(IsShown("Upgrade"));
        Press("Panel/Close");
        EXPECT_FALSE(UI2::MonsterTooltip::IsOpen() || UI2::SkillTooltip::IsOpen());
        // Asked gathers the requests of the whole test, so this also covers presses made before
        // this tooltip.
        EXPECT_EQ(Battle.Asked.find("Skill"), std::string::npos);
    }
};

TEST_F(LongPress, OnASkillTellsOfItWithoutCastingIt) {
    StartTurn(Black, 10);
    HoldOn("Skill" + std::to_string(Boom4));
    Wait(0.4);
    SavePicture("HudSkillTooltip");
    ExpectTooltipOf(Boom4);
    HoldOn("Mine/Summoner");
    ExpectTooltipOf(SummonersOwn);
}

TEST_F(LongPress, ItsCardMakesWayForTheResult) {
    StartTurn(Black, 10);
    HoldOn("Skill" + std::to_string(Boom4));
    ASSERT_TRUE(UI2::SkillTooltip::IsOpen());
    ShowResult(true);
    EXPECT_FALSE(UI2::SkillTooltip::IsOpen());
    Wait(3);
    Press("Buttons/OK");
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
}

TEST_F(LongPress, TakesAsLongInAPausedReplayAsInACatchUp) {
    StartTurn(Black, 10);
    const std::string skill = "Skill" + std::to_string(Boom4);
    // In scaled time the 0.2 seconds would count as 2 and open the tooltip, and at scale 0 no
    // press would ever be long enough. The press must therefore be timed by the real clock.
    Time::SetScale(10);
    Hold(skill);
    Wait(0.2);
    Release();
    EXPECT_FALSE(UI2::SkillTooltip::IsOpen());
    Time::SetScale(0);
    HoldOn(skill);
    EXPECT_TRUE(UI2::SkillTooltip::IsOpen());
}

TEST_F(LongPress, OnAMonsterTellsOfItAliveOrDead) {
    Send(Event::OnMonsterLongPressed, OnMonsterLongPressedParam(12345));
    EXPECT_FALSE(UI2::MonsterTooltip::IsOpen());

    Send(Event::OnMonsterLongPressed, OnMonsterLongPressedParam(11));
    ASSERT_TRUE(UI2::MonsterTooltip::IsOpen());
    // The event names a monster on the field, 11, while the tooltip knows its card. The card's id
    // is kept so that the dead monster's icon can be checked against it.
    const int id = UI2::MonsterTooltip::Instance()->MonsterId();
    Wait(0.4);
    SavePicture("HudMonsterTooltip");
    ExpectTooltipOf(id);

    Send(Event::OnDead, OnDeadParam(11, Black));
    Wait(0.4);
    HoldOn("Mine/Dead/Row/Pattern");
    ExpectTooltipOf(id);
}

TEST_F(LongPress, OnAnOfferedMonsterTellsOfItAtItsLevel) {
    Send(Event::OnStartSelectSummonMonster,
         OnStartSelectSummonMonsterParam(1, {908, 910}, {1, 4}, {{0, 0}}, {}, {}));
    Wait(0.4);
    HoldOn("Cards/1");
    EXPECT_EQ(TextOf("Head/Level"), "LV.4");
    ExpectTooltipOf(910);
}

}
