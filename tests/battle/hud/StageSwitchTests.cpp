/*
 * Sends battle events and changes settings, then looks at which parts of the battle screen are
 * shown, where they stand and whether they are still there. A test opens the battle with Open or
 * Enter, and whatever the opening itself must respect, such as Match.Skip, is set before that
 * call. The graphics test loads the bare screen instead, once for each level.
 */
#include "battle/core/actors/ActorContainer.h"
#include "battle/hud/actors/SpeechBubble.h"
#include "engine/ui/Canvas.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "online/player/UserConfig.h"
#include "tests/battle/hud/HudTest.h"

using namespace Engine;
using namespace Events;

namespace {

// What stages and settings switch on the battle screen, and what must not outlast its turn or its actor.
class Switches : public HudTest {
protected:
    // Not a mere question: it sends a new bubble for the summoner and tells whether that one came
    // up at once.
    static bool SummonerSpeaks() {
        Send(Event::OnShowSpeechBubble, OnShowSpeechBubbleParam({}, 0, true, "Now!", ""));
        return IsShown("SpeechBubble/Bubble");
    }
};

TEST_F(Switches, ASummonerThatIsSilencedAtTheStartStaysSoUntilItMaySpeak) {
    Open();
    Send(Event::OnEnableSummonerSpeechBubble, OnEnableSummonerSpeechBubbleParam(false));
    // The silence has to outlast these seconds of the opening, not just the moment in which it was
    // set.
    Wait(3);
    EXPECT_FALSE(SummonerSpeaks());
    Send(Event::OnEnableSummonerSpeechBubble, OnEnableSummonerSpeechBubbleParam(true));
    EXPECT_TRUE(SummonerSpeaks());
}

TEST_F(Switches, AStageBringsThePanelsInAndTheEndOfTheEntryMovesThemNoFurther) {
    Match.Skip = true;
    Open();
    Send(Event::OnInGameInfoShowMotion);
    // After half a second the panel is already in its place. The same height three seconds later
    // shows that nothing has pushed it on a second time.
    Wait(0.5);
    EXPECT_NEAR(PlaceOf("Mine/Plate").y, 100, 1);
    Wait(3);
    EXPECT_NEAR(PlaceOf("Mine/Plate").y, 100, 1);
}

TEST_F(Switches, ASummonersBubblesAndMarksGoWithIt) {
    Enter();
    const auto bubbles = [] { return Find("Main Canvas")->GetAllFromChildren<Hud::SpeechBubble>().size(); };
    EXPECT_EQ(bubbles(), 2u);
    Actors().RemoveSummonerAll();
    // The bubbles are counted a frame after the removal, when the destroyed objects have left the
    // canvas.
    Step();
    EXPECT_EQ(bubbles(), 0u);
}

TEST_F(Switches, ASkillThatWasChosenWhenTheTimeRanOutSinksBackIntoItsPanel) {
    Enter();
    StartTurn(Black, 9);
    Answer(Boom4, Toggle::Select, {Boom4});
    // A chosen skill has a Canvas of its own. Losing it is the sign that the skill is back among
    // the others.
    EXPECT_TRUE(Find("Skill90002")->Get<Canvas>());
    ChangeTurn(White);
    EXPECT_FALSE(Find("Skill90002")->Get<Canvas>());
}

TEST_F(Switches, TheLowestGraphicsLevelSparesTheFlashOverTheWholeScreen) {
    for (const int level : {0, 1, 2}) {
        // Set before the screen is loaded, so that a screen is built under each level. Level 0
        // hides the flash, 1 and 2 keep it.
        Lobby::UserConfig::SetGraphic(level);
        const auto screen = Load("ui2/in_game:BattleScreen");
        EXPECT_EQ(screen->Find("DeadlySkill/Flash")->IsShown(), level != 0);
        SceneObject::Destroy(screen);
    }
}

}
