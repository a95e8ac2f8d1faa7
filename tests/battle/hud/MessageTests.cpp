/*
 * Sends battle events to the HUD and checks the messages that answer them, from turn banners,
 * timers and refusals to cheers, praise and the names of actions. The fixture's Heard collects
 * three events that the HUD itself sends about a turn, and Take empties it, so a check covers only
 * what came since the one before. Messages come and go with time, which is why many checks stand
 * between waits whose lengths matter.
 */
#include "engine/draw/Sprite.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "engine/world/Camera.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/StageEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "tests/battle/hud/HudTest.h"

#include <gmock/gmock.h>

using namespace Engine;
using namespace Events;
using testing::ElementsAre;

namespace {

class Messages : public HudTest {
protected:
    static void Remain(int seconds, int limit, TeamType team) {
        Send(Event::OnChangeTurnRemainTime, OnChangeTurnRemainTimeParam(seconds, limit, team));
    }

    HeardEvents<Event::OnStartChangeTurnAnim, Event::OnShowRemainShotTimer, Event::OnFinishChangeTurnAnim>
        Heard;
};

TEST_F(Messages, ATurnsBannerReportsItsStartAndItsEnd) {
    Enter();
    ChangeTurn(Black);
    EXPECT_TRUE(IsShown("MyTurn"));
    EXPECT_THAT(Heard.Take(), ElementsAre(Event::OnStartChangeTurnAnim));
    // The banner must be gone within 1.3 seconds. Only then do the other two events come, and
    // ElementsAre also checks their order: the timer is announced before the turn's animation is
    // reported as finished.
    Wait(1.3);
    EXPECT_FALSE(IsShown("MyTurn"));
    EXPECT_TRUE(IsShown("Mine/Plate/Turn"));
    EXPECT_THAT(Heard.Take(), ElementsAre(Event::OnShowRemainShotTimer, Event::OnFinishChangeTurnAnim));

    // A skipped turn shows a text and sends none of the three events.
    ChangeTurn(White, true);
    EXPECT_EQ(TextOf("SkipTurn"), "The opponent's turn is skipped.");
    EXPECT_FALSE(IsShown("Mine/Plate/Turn"));
    EXPECT_THAT(Heard.Take(), ElementsAre());
}

TEST_F(Messages, StagesCanSilenceBannersAndForceOne) {
    Enter();
    // This silences the next two turns, one of each side. The third reports again, with two of the
    // watched events.
    Send(Event::OnChangeTurnToSetFirstTurn);
    StartTurn(White, 4);
    StartTurn(Black, 4);
    EXPECT_THAT(Heard.Take(), ElementsAre());
    StartTurn(White, 4);
    EXPECT_EQ(Heard.Take().size(), 2u);

    // With turn messages switched off, a banner with Force set still appears. The ordinary change
    // to Black that follows must neither show its own banner nor take the forced one away.
    Send(Event::OnEnableChangeTurnMessage, OnEnableChangeTurnMessageParam(false));
    OnShowChangeTurnMessageParam banner;
    banner.Team = White;
    banner.Force = true;
    Send(Event::OnShowChangeTurnMessage, &banner);
    ChangeTurn(Black);
    EXPECT_TRUE(IsShown("EnemyTurn"));
    EXPECT_FALSE(IsShown("MyTurn"));
}

TEST_F(Messages, OnlyTheOwnTimedTurnCountsDown) {
    Enter();
    // Three reasons for no countdown: it is the opponent's time, the turn has no limit, or more
    // than 4 seconds are left.
    Remain(3, 30, White);
    Remain(3, 0, Black);
    Remain(5, 30, Black);
    EXPECT_FALSE(IsShown("Countdown"));
    Remain(4, 30, Black);
    EXPECT_EQ(Get<Picture>("Countdown/NumImage")->GetSprite()->Name, "InGameAtlas_red_num4");

    StartTurn(Black, 4);
    // The count is still white at 11 seconds and takes another colour at 10. Time reported for the
    // opponent hides the timer altogether.
    Remain(11, 30, Black);
    EXPECT_EQ(Get<FadeGroup>("Timer")->Alpha(), 1);
    EXPECT_EQ(Get<Text>("Timer/Plate/Count")->GetColour(), Colour::White);
    Remain(10, 30, Black);
    EXPECT_NE(Get<Text>("Timer/Plate/Count")->GetColour(), Colour::White);
    Remain(29, 30, White);
    EXPECT_EQ(Get<FadeGroup>("Timer")->Alpha(), 0);
}

TEST_F(Messages, TheTimerIsThereOnlyWhileItRuns) {
    Enter();
    const auto isShown = [] { return Get<FadeGroup>("Timer")->Alpha() > 0; };
    // The seconds arrive before the banner, so the timer has to wait for it to go. The zero that
    // comes meanwhile must cancel that wait too, or a stopped timer would appear once the banner
    // has gone.
    Remain(29, 29, Black);
    ChangeTurn(Black);
    EXPECT_FALSE(isShown());
    Remain(0, 0, Black); // a shot under the banner
    Wait(2);
    EXPECT_FALSE(isShown());
    Remain(24, 29, Black); // it was lost on its way
    EXPECT_TRUE(isShown());
}

TEST_F(Messages, ThePlayerIsAskedToPickWithoutHidingWhomToPick) {
    ExpectRefusals();
    Enter();
    StartTurn(Black, 5);
    Send(Event::OnMonsterNotSelected);
    Wait(0.3);
    SavePicture("HudPickFirst");
    const SceneObject& notice = *Find("Messages/Error");
    for (const auto& monster : Actors().GetMonsters(Black)) {
        // The monster's place on the screen is turned into the notice's own coordinates, so that
        // it can be compared with the notice's height. Only the vertical distance counts: a
        // monster level with the notice fails even if it stands beside it.
        const auto point = Canvas::Of(notice)->PointOn(notice, Camera::Main()->ToScreen(monster->Position()));
        EXPECT_GT(std::abs(point->y), notice.Transform.Area().Height / 2 + 45) << monster->ToString();
    }
}

TEST_F(Messages, TheHandThatPullsStaysAboveThePlayersPanel) {
    Enter();
    constexpr glm::vec3 joystick{0, 0, -14};
    Send(Event::OnShowShotDragUI, OnShowShotDragUIParam(joystick, joystick, true));
    Wait(1.2);
    SavePicture("HudHandAtTheJoystick");
    // Heights grow upwards here, so the hand must be more than 155 above the plate's place.
    EXPECT_GT(PlaceOf("ShotHandMotion/Hand").y - 55, PlaceOf("Mine/Plate").y + 100);
}

TEST_F(Messages, ASecondRefusalStaysItsFullTime) {
    ExpectRefusals();
    Enter();
    Send(Event::OnMonsterNotSelected);
    Wait(1);
    // The second refusal comes while the first still shows and must start its time again. A notice
    // lasts more than 1 second and at most 1.3, so without the restart it would be gone at the
    // first check, 2 seconds after the first refusal.
    Send(Event::OnMonsterNotSelected);
    Wait(1);
    EXPECT_TRUE(IsShown("Messages/Error"));
    Wait(0.3);
    EXPECT_FALSE(IsShown("Messages/Error"));
}

TEST_F(Messages, KillsOfTheOwnTurnAreCheered) {
    Enter();
    const std::tuple<TeamType, int, std::string> cases[] = {
        {Black, 1, ""}, {Black, 2, "DOUBLE KILL!"}, {Black, 7, "ULTRA KILL!"}, {White, 3, ""}};
    // The cases share one battle, so the count must begin again with each turn. Carried over, the
    // single kill of the first case would make three of the second case's two.
    for (const auto& [team, kills, cheer] : cases) {
        ChangeTurn(team);
        for (int kill = 0; kill < kills; ++kill)
            Send(Event::OnDead, OnDeadParam(99, White));
        Send(Event::OnHaveDoneAllDamage);
        EXPECT_EQ(IsShown("MultiKill/Banner") ? TextOf("MultiKill/Banner") : "", cheer);
    }
}

TEST_F(Messages, AnOwnTurnIsPraisedByWhatItTookFromTheOtherSummoner) {
    Enter();
    const std::tuple<TeamType, int, std::string> cases[] = {
        {Black, 99, ""},        {Black, 100, "GOOD!"},          {Black, 199, "GOOD!"},
        {Black, 200, "GREAT!"}, {Black, 1000, "UNBELIEVABLE!"}, {White, 1000, ""}};
    for (const auto& [team, damage, praise] : cases) {
        ChangeTurn(team);
        OnChangeSummonerHpParam hit;
        hit.Max = 1000;
        hit.Team = White;
        // The damage comes in two hits, so the praise must rest on the turn's sum: 100 arrives as
        // 50 and 50, neither of which would earn GOOD alone, and 99 as 49 and 50, which together
        // fall just short.
        for (const int part : {damage / 2, damage - damage / 2}) {
            hit.DeltaHp = -part;
            Send(Event::OnChangeEnemySummonerHp, &hit);
        }
        Send(Event::OnHaveDoneAllDamage);
        Wait(0.3);
        EXPECT_EQ(Find("Grade")->ChildCount() == 0 ? "" : TextOf("Grade"), praise) << damage;
        // The praise has removed itself 1.5 seconds after the damage, so the next case starts with
        // an empty place.
        Wait(1.2);
        EXPECT_EQ(Find("Grade")->ChildCount(), 0);
    }
}

TEST_F(Messages, TheLastThreeActionsStayUntilTheTurnEndsOrTheStageIsReset) {
    Enter();
    const auto names = [] {
        Wait(0.3);
        std::string all;
        for (const auto& line : Find("Actions")->GetAllFromChildren<Text>(true))
            all += line->GetText();
        return all;
    };
    ChangeTurn(Black);
    // The empty name takes no line, so four names remain for three places and the oldest, A, gives
    // way: BCD.
    for (const char* name : {"A", "B", "", "C", "D"})
        Send(Event::OnSlingActionActivate, OnSlingActionActivateParam(11, name));
    EXPECT_EQ(names(), "BCD");
    Send(Event::OnResetMissionDone, OnResetMissionDoneParam());
    EXPECT_EQ(names(), "");
    Send(Event::OnSlingActionActivate, OnSlingActionActivateParam(11, "A"));
    EXPECT_EQ(names(), "A");
    // The new turn clears A, and an action in the opponent's turn is not listed at all.
    ChangeTurn(White);
    Send(Event::OnSlingActionActivate, OnSlingActionActivateParam(21, "E"));
    EXPECT_EQ(names(), "");
}

TEST_F(Messages, MoreSkillsInAShotThanIconsAreCutShortAndAllIconsGoAgain) {
    Enter();
    // Nine skills are more than there are icons. The surplus is dropped, and the icons that were
    // filled must all have gone after 2.5 seconds.
    Send(Event::OnSkillActive, OnSkillActiveParam(std::vector(9, Boom4), false));
    EXPECT_TRUE(IsShown("ActiveSkills/Skill6"));
    Wait(2.5);
    EXPECT_THAT(Find("ActiveSkills")->GetAllFromChildren<Picture>(true), ElementsAre());
}

TEST_F(Messages, AReplayReportsATurnAtOnceAndShowsNamesAsTheyAreWritten) {
    WatchReplay();
    Enter();
    ChangeTurn(White);
    EXPECT_TRUE(IsShown("RedTurn"));
    // A replay does not wait for its banner: the end of the change is reported at once, and
    // neither a start nor a timer is announced.
    EXPECT_THAT(Heard.Take(), ElementsAre(Event::OnFinishChangeTurnAnim));
    Remain(4, 30, White);
    EXPECT_EQ(Get<Picture>("Countdown")->GetSprite()->Name, "InGameAtlas_red_num5");

    OnSurrenderParam surrender;
    surrender.SurrenderTeam = White;
    Send(Event::OnEnemySurrender, &surrender);
    // The player's name contains what looks like a tag for bold text. A zero-width space behind
    // the bracket keeps it from being read as one, so the name appears as written, while the
    // colour around it still works.
    EXPECT_EQ(TextOf("Messages/Surrender"), "<color=#FF1000>Sir <\u200Bb>Flingalot</color> gave up!");
}

}
