/*
 * Checks the whole way from a finger's touches to the direction of a shot, along with the guides
 * drawn meanwhile. Most tests call Begin, which opens an arena and starts a turn, then move a
 * finger and compare the recorded shot with the way it pulled or the line that was shown. The long
 * loops repeat one gesture at many frame lengths and offsets, since the same movement must give
 * the same shot however few frames see it. Others feed ShotCorrectionController, SlingArrow or
 * GuideLineRenderer directly, or play an opponent's aim through SyncOthersArrow. Settings are
 * changed before the arena or actor that is to obey them is made.
 */
#include "battle/core/queries/ArenaHelper.h"
#include "battle/input/aiming/ShotCorrectionController.h"
#include "battle/input/guides/DragRenderer.h"
#include "battle/input/guides/SlingArrow.h"
#include "battle/input/guides/SplineController.h"
#include "engine/device/Device.h"
#include "engine/draw/Material.h"
#include "engine/math/Vectors.h"
#include "engine/scene/Time.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "engine/world/Camera.h"
#include "engine/world/MeshGraphic.h"
#include "foundation/events/battle/AimEvents.h"
#include "online/player/UserConfig.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/battle/input/AimTest.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/HeardEvents.h"
#include "tests/support/SlowPhone.h"

namespace {

using namespace Battle;
using namespace Engine;
using Common::Types::SyncArrowState;
using testing::ElementsAre;
using testing::IsEmpty;
using enum Events::EventAttributeType;

// Serials of monsters for Stand, chosen by how they shoot: the line of Bouncer goes on after a
// wall, and Lobbed throws along an arc to a landing place.
constexpr int Bouncer = 910, Stopper = 911, Lobbed = 909;

// The live record, not a copy: what a test writes here is what the aiming code reads next.
Common::StaticData::ArrowInfo& Settings() {
    return *Common::StaticInfo::StaticInfoManager::Instance().ArrowInfo();
}

// A flat direction of length 1, counted from forward toward the right: 0 gives (0, 0, 1) and 90
// gives (1, 0, 0). A finger pulls the opposite way, so the tests subtract it from the start of the
// pull.
glm::vec3 Heading(float degrees) {
    return {std::sin(glm::radians(degrees)), 0, std::cos(glm::radians(degrees))};
}

class AimingTest : public AimTest {
protected:
    // Opens a new arena on each call, so a loop over input types sets the type first and then
    // calls this. The shooter has its turn but is not picked yet: a touch on it, a Tap or
    // Arena.OnPicked does that.
    Ref<Actor> Begin(int id, TeamType side = Black, glm::vec2 place = {0, -4}) {
        OpenArena(side);
        const auto shooter = Stand(id, side, place);
        BeginTurn(shooter);
        return shooter;
    }
    // Searched for on each call, so it is also right after another arena has been opened.
    static DragRenderer& Indicator() { return *Scenes::FindComponent<DragRenderer>(); }
};

// Runs its tests once as each side, since the two players see the arena from opposite ends.
class BothSidesTest : public AimingTest, public testing::WithParamInterface<Common::Types::TeamType> {};
INSTANTIATE_TEST_SUITE_P(Sides, BothSidesTest,
                         testing::Values(Common::Types::TeamType::Black, Common::Types::TeamType::White));

TEST_P(BothSidesTest, APullDownTheScreenShootsUpAlongTheLineThatWasShown) {
    // Mirrors the places through the middle of the arena for White, so that both sides play the
    // same scene as seen on their own screens.
    const float ahead = GetParam() == Black ? 1 : -1;
    const auto shooter = Begin(Bouncer, GetParam(), glm::vec2(-5, -9) * ahead);
    Stand(920, GetParam(), glm::vec2(3, -3) * ahead);
    Stand(916, GetParam(), glm::vec2(-11, -13) * ahead);
    Stand(908, shooter->OtherTeam(), glm::vec2(-5, 9) * ahead);

    FingerDown(shooter->Position());
    // The pull is measured in pixels, 128 to the left and 96 down, which is 160 in all. The shot
    // goes the other way, 128/160 = 0.8 to the right and 96/160 = 0.6 up, and for White both
    // change sign in the world.
    FingerTo(InputHandler::GetClickedWorldPosition(ScreenPoint(shooter->Position()) - glm::vec2(128, 96)));
    Wait(0.2);
    SavePicture(GetParam() == Black ? "AimBlack" : "AimWhite");
    // Taken before the finger lifts, because the line fades away after the shot.
    const auto shown = ShownPath();
    LetGo();

    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_THAT(Arena.Shots[0].Direction, IsAt(0.8f * ahead, 0.6f * ahead));
    ASSERT_EQ(shown.size(), 3u);
    // From (-5, -9) a way of 25 along (0.8, 0.6) adds (20, 15) and ends at (15, 6), where the line
    // meets the side wall. The three points are the start, this bounce and the end.
    EXPECT_THAT(shown[1], IsAt(15 * ahead, 6 * ahead));
    EXPECT_FALSE(Indicator().IsShown());
    EXPECT_TRUE(Line().IsActivated()) << "it fades";
    Wait(0.5);
    EXPECT_THAT(ShownPath(), IsEmpty());
}

TEST_F(AimingTest, ALongPullIsCalledOffFromFurtherOutThanAShortOne) {
    const auto shooter = Begin(Bouncer);
    // The same distance of 2.5 is used twice: after a pull to 9 it calls the shot off, while a
    // pull that never went further than 2.5 is a shot.
    const glm::vec3 near = shooter->Position() - Forward * 2.5f;
    Settings().ArrowSensitivity = 1; // the guides must come back also where the facing stays

    Pull(shooter, {0, 1}, 9);
    FingerTo(near);
    EXPECT_FALSE(Line().IsActivated());
    EXPECT_FALSE(Indicator().IsShown());
    // Going out again brings the guides back, so calling off is not final while the finger is
    // down.
    FingerTo(shooter->Position() - Forward * 6.f);
    EXPECT_TRUE(Line().IsActivated());
    FingerTo(near);
    LetGo();
    EXPECT_THAT(Arena.Shots, IsEmpty());

    Pull(shooter, {0, 1}, 2.5f);
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u);
}

TEST_F(AimingTest, APullOverAPopupIsNoShot) {
    const auto shooter = Begin(Bouncer);
    for (const char* const kind : {"<Object><ClosablePopup/></Object>", "<Object><MessageBox/></Object>"}) {
        const auto popup = Build(kind);
        Pull(shooter, {0, 1}, 9);
        // The popup is gone before the finger lifts. The pull must still not count, as it was made
        // while the popup was open.
        Engine::SceneObject::Destroy(popup);
        LetGo();
        EXPECT_THAT(Arena.Shots, IsEmpty()) << kind;
    }

    // The same pull without a popup does shoot, which shows that it was the popup that held back
    // the others.
    Pull(shooter, {0, 1}, 9);
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u);
}

TEST_F(AimingTest, WithinTheDeadZoneTheLineStays) {
    const auto shooter = Begin(Bouncer);
    Settings().ArrowSensitivity = 2;
    // Runs a single frame and returns the first bounce, which moves with any turn of the line. The
    // check for equality is exact, so even a slight turn would show.
    const auto aimAt = [&](float degrees) {
        Post(TouchKind::PointerMove, shooter->Position() - Heading(degrees) * 8.f);
        Step();
        return ShownPath().at(1);
    };
    FingerDown(shooter->Position());

    const glm::vec3 first = aimAt(40.5f);
    // 41.5 is one degree from the first aim and leaves the line alone. 42.5 is two degrees from it
    // and moves the line, although the finger itself went only one degree further.
    EXPECT_EQ(aimAt(41.5f), first);
    EXPECT_NE(aimAt(42.5f), first);
}

TEST_F(AimingTest, ASteadyAimLocksOnItsEnemyAndAClearMoveFreesIt) {
    auto& phone = UseDevice<PracticeDevice>();
    const auto shooter = Begin(Stopper);
    const auto enemy = Stand(Bouncer, White, {7, 8});
    HeardEvents<OnDirectionLocked, OnDirectionUnlocked> heard;
    Events::OnDirectionLockedParam lock;
    // Copies the details while the event passes, as Take later gives only the kinds of the events.
    heard.Look = [&](Events::EventParamType* record) {
        if (const auto* locked = dynamic_cast<Events::OnDirectionLockedParam*>(record))
            lock = *locked;
    };

    Pull(shooter, {0.6f, 0.8f});
    // Holding still this long is what forms the lock. The pull along (0.6, 0.8) is a heading of
    // about 36.9 degrees.
    Wait(0.8);
    EXPECT_THAT(heard.Take(), ElementsAre(OnDirectionLocked));
    EXPECT_EQ(lock.FirstHitMonsterSerial, enemy->Serial());
    EXPECT_THAT(lock.ActionRangeOwners, ElementsAre(shooter));
    SavePicture("AimLocked");

    const auto locked = ShownPath();
    // Less than two degrees from the locked heading, so the path must stay exactly as it was. The
    // turn to 60 further down is about 23 degrees away and breaks the lock.
    FingerTo(shooter->Position() - Heading(38.5f) * 8.f);
    Wait(0.3);
    EXPECT_EQ(ShownPath(), locked);
    FingerTo(shooter->Position() - Heading(60) * 8.f);
    Wait(0.2);
    EXPECT_THAT(heard.Take(), ElementsAre(OnDirectionUnlocked));
    // The strong one comes with the lock and the light one with its release. They are compared
    // before the next lock adds another.
    EXPECT_THAT(phone.PlayedHaptics, ElementsAre(HapticKind::Strong, HapticKind::Light));

    Wait(0.8);
    EXPECT_THAT(heard.Take(), ElementsAre(OnDirectionLocked));
    for (const float length : {1.f, 8.f}) {
        FingerTo(shooter->Position() - Heading(60) * length);
        Wait(0.2);
        EXPECT_THAT(heard.Take(), IsEmpty()) << "It only comes near the start";
    }
    // Also close to the start, but on its far side: this is no longer the pull that was locked, so
    // the lock goes.
    FingerTo(shooter->Position() + Forward * 1.5f);
    Wait(0.2);
    EXPECT_THAT(heard.Take(), ElementsAre(OnDirectionUnlocked)) << "The shot is being called off";
}

// However long a frame takes: in one, an aim may move, and in another the finger may be gone.
TEST_F(AimingTest, AFingerThatSlipsAsItLiftsShootsAlongTheLineThatWasShown) {
    const auto shooter = Begin(Bouncer);
    const auto finger = [&](float degrees) { return shooter->Position() - Heading(degrees) * 8.f; };
    for (const bool locks : {true, false}) {
        Lobby::UserConfig::SetGuideLineLockEnable(locks);
        for (const double frame : {0.016, 0.05, 0.1, 0.2, 0.33}) {
            SCOPED_TRACE(testing::Message() << "locks " << locks << ", frames of " << frame);
            // The arena is used again for each round, so the shots of the round before have to go
            // first.
            Arena.Shots.clear();
            BeginTurn(shooter);
            FingerDown(shooter->Position());
            Post(TouchKind::PointerMove, finger(20));
            // Runs frames until the finger has rested for at least 1.2 seconds. With frames of
            // 0.33 that takes four of them.
            for (double time = 0; time < 1.2; time += frame)
                Engine::Step(frame);
            // Six degrees off the aim, right before the lift. The shot must keep to 20.
            Post(TouchKind::PointerMove, finger(26));
            if (locks) // the slip may also end one frame and the lifting begin the next
                Engine::Step(frame);
            // Without a lock, the slip and the lift arrive in the same frame.
            Post(TouchKind::PointerUp, finger(26));
            Engine::Step(frame);
            ASSERT_EQ(Arena.Shots.size(), 1u);
            EXPECT_THAT(Arena.Shots[0].Direction, IsAt(Heading(20).x, Heading(20).z));
        }
    }
}

// A slow phone sees little of the way there, and must not take a slip for it.
TEST_F(AimingTest, APullShootsWhereTheFingerHasLedItHoweverLongAFrameTakes) {
    const auto shooter = Begin(Bouncer);
    const struct {
        const char* Name;
        double Before, Turning, After; // rests in its first direction, turns by 30 degrees, rests in the last
        float Slip = 0;                // by so many degrees, as it lifts
        bool IsDesktop = false;
    } ways[] = {{"quick", 0, 0.25, 0.1},
                {"slow", 0, 1.2, 0.2},
                {"after a short aim", 0.25, 0.15, 0.1},
                {"quick, and slips", 0, 0.25, 0.1, 8},
                {"rests, and slips", 0, 0.25, 0.7, 8},
                {"quick on a desktop", 0, 0.25, 0.1, 0, true}};
    // A pull may begin on the shooter itself or on open ground. The second works only for a
    // shooter that is already picked.
    for (const glm::vec3 start : {shooter->Position(), glm::vec3(9, 0, 0)})
        for (const auto& [name, before, turning, after, slip, isDesktop] : ways)
            for (const double frame : {1 / 60., 0.1, 0.2, 1 / 3.})
                for (const double phase : {0.1, 0.3, 0.5, 0.7, 0.9}) {
                    SCOPED_TRACE(testing::Message() << name << ", frames of " << frame << " from " << phase);
                    BeginTurn(shooter);
                    // Picks the shooter by hand, so that a pull from open ground has somebody to
                    // shoot.
                    Input->ReadyToShot(shooter, false);
                    Arena.Shots.clear();
                    // Shifts the whole gesture against the frames: with frames of 0.2 and a phase
                    // of 0.3 the finger comes down at 0.06. That way the turn and the lift fall
                    // into different parts of a frame.
                    double moment = phase * frame;
                    std::vector<Platform::InputEvent> events;
                    const auto add = [&](TouchKind kind, glm::vec3 place) {
                        events.push_back({.What = kind, .Point = ScreenPoint(place), .MadeAt = moment});
                    };
                    add(TouchKind::PointerDown, start);
                    moment += start == shooter->Position() ? 0.02 : 1; // there it would open the card
                    // A place every 0.02 seconds, each with the moment it was made, as several of
                    // them may reach the game in one long frame.
                    for (double time = 0; time <= before + turning; time += 0.02, moment += 0.02) {
                        // Held at 0 during the first rest, then rising to 1. In the quick way, 0.1
                        // of 0.25 seconds gives 0.4, so the heading is 30 - 12 = 18 degrees.
                        const double turned = std::clamp((time - before) / turning, 0., 1.);
                        add(TouchKind::PointerMove, start - Heading(30 - 30 * float(turned)) * 8.f);
                    }
                    // The steps of 0.02 may stop short of the full turn: for 0.25 the last falls
                    // at 0.24, still 1.2 degrees off. This puts the finger exactly on its last
                    // direction.
                    add(TouchKind::PointerMove, start - Forward * 8.f);
                    moment += after;
                    // With no slip this repeats the place where the finger already rests.
                    add(TouchKind::PointerMove, start - Heading(slip) * 8.f);
                    moment += 0.02;
                    add(TouchKind::PointerUp, start - Heading(slip) * 8.f);
                    PlayFinger(frame, events, isDesktop);
                    ASSERT_EQ(Arena.Shots.size(), 1u);
                    // Closer than the slip of 8 degrees, so a shot along the slipped direction
                    // would fail.
                    EXPECT_LE(AngleBetween(Arena.Shots[0].Direction, Forward), 3);
                }
}

// A finger trembles before it pulls, and grips the joystick beside its middle. Neither is a direction.
TEST_F(AimingTest, AFlickShootsWhereItLedHoweverTheFingerCameDown) {
    // The tremble comes right after the touch, and the rest is the moment at which the flick
    // begins. The rest of 0.9 gives a lock time to form on the tremble, which must not happen.
    const struct {
        float Tremble; // in pixels
        double Rest;
    } starts[] = {{2, 0.1}, {30, 0.1}, {30, 0.9}};
    for (const auto type : {Lobby::InputType::TypeB, Lobby::InputType::TypeA}) {
        Lobby::UserConfig::SetInputType(type);
        const auto shooter = Begin(Bouncer);
        const glm::vec3 anchor = type == Lobby::InputType::TypeA
                                     ? Battle::ArenaHelper::GetOrderByShotDraggablePosition()
                                     : glm::vec3(9, 0, 0);
        // Where the finger comes down, counted from the anchor: on it, to its right, or ahead of
        // it. The pull ends at the same place each time.
        for (const glm::vec3 grip : {glm::vec3(0), glm::vec3(2, 0, 0), glm::vec3(0, 0, 3)})
            for (const auto& [tremble, rest] : starts)
                for (const double flick : {0.04, 0.06, 0.1, 0.2})
                    for (const double frame : {1 / 60., 0.1, 1 / 3.}) {
                        SCOPED_TRACE(testing::Message()
                                     << "type " << int(type) << ", gripped at " << grip.x << " " << grip.z
                                     << ", trembles by " << tremble << ", rests for " << rest << ", flick of "
                                     << flick << ", frames of " << frame);
                        BeginTurn(shooter);
                        // Called directly, as if the player had tapped the shooter. The gesture
                        // itself starts away from it.
                        Arena.OnPicked(shooter->Serial());
                        Arena.Shots.clear();
                        const glm::vec2 down = ScreenPoint(anchor + grip);
                        std::vector<Platform::InputEvent> events = {
                            {.What = TouchKind::PointerDown, .Point = down, .MadeAt = 0.01},
                            {.What = TouchKind::PointerMove,
                             .Point = down + glm::vec2(tremble, 1),
                             .MadeAt = 0.03}};
                        const glm::vec3 end = anchor - Forward * 8.f;
                        // Four even parts of the way from the touch to the end. With a rest of 0.1
                        // and a flick of 0.2 they fall at 0.15, 0.2, 0.25 and 0.3 seconds.
                        for (int part = 1; part <= 4; ++part)
                            events.push_back({.What = TouchKind::PointerMove,
                                              .Point = glm::mix(down, ScreenPoint(end), float(part) / 4),
                                              .MadeAt = rest + flick * part / 4});
                        events.push_back({.What = TouchKind::PointerUp,
                                          .Point = ScreenPoint(end),
                                          .MadeAt = rest + flick + 0.01});
                        PlayFinger(frame, events);
                        ASSERT_EQ(Arena.Shots.size(), 1u);
                        const glm::vec3 shot = Arena.Shots[0].Direction;
                        // Wide enough for a grip beside the middle to bend the shot somewhat. A
                        // direction taken from the tremble of 30 pixels to the side would be about
                        // 90 degrees off and fail.
                        EXPECT_LE(AngleBetween(shot, Forward), 45) << shot.x << " " << shot.z;
                    }
    }
}

// Of the joystick, which may also be aimed from there.
TEST_F(AimingTest, AFingerThatIsBackWhereItCameDownAndSlipsShootsAlongTheLineThatWasShown) {
    Lobby::UserConfig::SetGuideLineLockEnable(false);
    Lobby::UserConfig::SetInputType(Lobby::InputType::TypeA);
    const auto shooter = Begin(Bouncer);
    // Places are counted from the joystick's anchor, so a finger at a given heading and length
    // aims along that heading.
    const auto finger = [](float degrees, float length) {
        return ScreenPoint(Battle::ArenaHelper::GetOrderByShotDraggablePosition() -
                           Heading(degrees) * length);
    };
    for (const double frame : {1 / 60., 0.1, 0.2, 1 / 3.}) {
        SCOPED_TRACE(frame);
        BeginTurn(shooter);
        Arena.OnPicked(shooter->Serial());
        Arena.Shots.clear();
        // Down at a length of 4, out to 8, then back to 4 at 20 degrees, which is only about 1.4
        // from where the finger came down. There it rests for 0.8 seconds and slips by 8 degrees
        // just before it lifts. Nearness to the first touch must not call the shot off, since the
        // length from the anchor still counts.
        PlayFinger(frame, {{.What = TouchKind::PointerDown, .Point = finger(0, 4), .MadeAt = 0.01},
                           {.What = TouchKind::PointerMove, .Point = finger(0, 8), .MadeAt = 0.2},
                           {.What = TouchKind::PointerMove, .Point = finger(20, 4), .MadeAt = 0.7},
                           {.What = TouchKind::PointerMove, .Point = finger(28, 4), .MadeAt = 1.5},
                           {.What = TouchKind::PointerUp, .Point = finger(28, 4), .MadeAt = 1.52}});
        ASSERT_EQ(Arena.Shots.size(), 1u);
        EXPECT_THAT(Arena.Shots[0].Direction, IsAt(Heading(20).x, Heading(20).z));
    }
}

// Whichever way the player pulls, and however few frames see it.
TEST_F(AimingTest, ALockHoldsThePullThatFormedItAndNoOther) {
    // Where the finger is at a moment, counted in seconds from the touch. It moves evenly from one
    // stop to the next, so two stops alike make a rest.
    struct Stop {
        double Moment;
        float Degrees, Length;
    };
    // What happens after the lock at 20 degrees, and the heading that the shot must have. A slip
    // right before the lift leaves the lock in charge. Turning away to 60 and resting there forms
    // a new aim, which then withstands a slip of its own. A short visit near the start keeps the
    // old aim, while a longer stay there on the way to another heading gives it up.
    const struct {
        const char* Name;
        std::vector<Stop> AfterLock;
        float Shot;
    } ways[] = {
        {"slips", {{1.62, 27, 8}}, 20},
        {"turns away", {{1.75, 60, 8}, {2.75, 60, 8}}, 60},
        {"turns away and slips", {{1.75, 60, 8}, {2.75, 60, 8}, {2.77, 67, 8}}, 60},
        {"nears the start and comes back",
         {{1.7, 20, 1}, {1.71, 20, 1}, {1.8, 20, 8}, {1.9, 20, 8}, {1.92, 27, 8}},
         20},
        {"is called off and pulled anew", {{1.7, 20, 1}, {2.1, 60, 1}, {2.13, 60, 8}, {2.2, 60, 8}}, 60},
    };
    for (const auto type : {Lobby::InputType::TypeB, Lobby::InputType::TypeA}) {
        Lobby::UserConfig::SetInputType(type);
        const auto shooter = Begin(Bouncer);
        const glm::vec3 start = type == Lobby::InputType::TypeA
                                    ? Battle::ArenaHelper::GetOrderByShotDraggablePosition()
                                    : glm::vec3(9, 0, 0);
        for (const auto& [name, afterLock, shot] : ways)
            for (const double frame : {1 / 60., 1 / 30., 0.1, 0.2, 1 / 3.})
                for (const double phase : {0.05, 0.35, 0.65, 0.95}) {
                    SCOPED_TRACE(testing::Message() << "type " << int(type) << ", " << name << ", frames of "
                                                    << frame << " from " << phase);
                    BeginTurn(shooter);
                    Arena.OnPicked(shooter->Serial());
                    Arena.Shots.clear();
                    const double begin = phase * frame;
                    std::vector<Platform::InputEvent> events = {
                        {.What = TouchKind::PointerDown, .Point = ScreenPoint(start), .MadeAt = begin}};
                    // The beginning shared by all the ways: out to 20 degrees by 0.15, then still
                    // until 1.6, which is long enough to lock.
                    std::vector<Stop> stops = {{0.15, 20, 8}, {1.6, 20, 8}};
                    stops.insert(stops.end(), afterLock.begin(), afterLock.end());
                    for (const Stop& stop : stops) {
                        // A copy, because the loop below adds to the list, and a reference into it
                        // would not survive its growth.
                        const Platform::InputEvent from = events.back();
                        const glm::vec2 to = ScreenPoint(start - Heading(stop.Degrees) * stop.Length);
                        // Four places on the way to the stop, with place and moment mixed by the
                        // same share, so the speed is even. Between 0.15 and 1.6 they lie about
                        // 0.36 seconds apart.
                        for (const float part : {0.25f, 0.5f, 0.75f, 1.f})
                            events.push_back(
                                {.What = TouchKind::PointerMove,
                                 .Point = glm::mix(from.Point, to, part),
                                 .MadeAt = glm::mix(from.MadeAt, begin + stop.Moment, double(part))});
                    }
                    // The lift repeats the last move, at the same place and the same moment.
                    events.push_back(events.back());
                    events.back().What = TouchKind::PointerUp;
                    PlayFinger(frame, events);
                    ASSERT_EQ(Arena.Shots.size(), 1u);
                    // Less than half of the slips, which are 7 degrees, so following one would
                    // fail.
                    EXPECT_LE(AngleBetween(Arena.Shots[0].Direction, Heading(shot)), 3);
                }
    }
}

// After a long pull, that is further out.
TEST_F(AimingTest, AFlickGoesNowhereThatTheFingerRestedWithNoLineToSee) {
    const auto shooter = Begin(Bouncer);
    Pull(shooter, {0, 1}, 9);
    // Back to 2.4 from the start, which after a pull to 9 calls the shot off. The finger then
    // rests to the side, at a right angle to the shot that follows.
    FingerTo(shooter->Position() - Right * 2.4f);
    Wait(1);
    // Stops the test if a line is still there, as the rest would then be a real aim and the
    // remaining checks would mean nothing.
    ASSERT_FALSE(Line().IsActivated());
    // The flick takes two frames: halfway the pull is (1.2, 4), about 17 degrees from straight,
    // and at the end it is straight. Both are within the 20 degrees allowed below, while the place
    // of the rest is 90 away.
    for (const float way : {0.5f, 1.f}) {
        Post(TouchKind::PointerMove, shooter->Position() - glm::mix(Right * 2.4f, Forward * 8.f, way));
        Step();
    }
    LetGo();
    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_LE(AngleBetween(Arena.Shots[0].Direction, Forward), 20);
}

// As it was in the first frame of the last 0.08 s.
TEST_F(AimingTest, AnAimThatTurnsUntilItIsLetGoShootsWhereItLedJustBefore) {
    const auto shooter = Begin(Bouncer);
    FingerDown(shooter->Position());
    // Four degrees a frame, with no pause before the lift.
    for (int degrees = 0; degrees <= 60; degrees += 4) {
        Post(TouchKind::PointerMove, shooter->Position() - Heading(float(degrees)) * 8.f);
        Step();
    }
    LetGo();
    ASSERT_EQ(Arena.Shots.size(), 1u);
    // 48 was seen four frames before the lift and 44 five. At sixty frames a second that is 0.067
    // and 0.083 seconds, so 48 is the first inside the last 0.08.
    EXPECT_THAT(Arena.Shots[0].Direction, IsAt(Heading(48).x, Heading(48).z));
}

// A slow desktop hears of it once a frame, and cannot tell when it was there.
TEST_F(AimingTest, AMouseThatTurnsUntilItIsLetGoShootsAlongTheLineThatWasSeen) {
    const auto shooter = Begin(Bouncer);
    for (const double frame : {0.05, 1 / 15., 0.1}) {
        SCOPED_TRACE(frame);
        const auto hear = [&](TouchKind kind, glm::vec3 pull) {
            Engine::Input::Post({.What = kind,
                                 .IsMouse = true,
                                 .Point = ScreenPoint(shooter->Position() - pull),
                                 .MadeAt = frame});
            Engine::Step(frame);
        };
        BeginTurn(shooter);
        Arena.Shots.clear();
        hear(TouchKind::PointerDown, glm::vec3(0));
        for (const float degrees : {0, 12, 24, 36})
            hear(TouchKind::PointerMove, Heading(degrees) * 8.f);
        // Kept from before the release, and used as the measure instead of the 36 degrees of the
        // last move: the shot has to match what the player saw.
        const auto seen = ShownPath();
        hear(TouchKind::PointerUp, Heading(36) * 8.f);
        ASSERT_EQ(Arena.Shots.size(), 1u);
        // The first two points of the line give its direction before any bounce.
        EXPECT_LE(AngleBetween(Arena.Shots[0].Direction, seen.at(1) - seen[0]), 1);
    }
}

TEST_F(AimingTest, AMouseThatRestsBeforeItPullsDoesNotLock) {
    Tap(Begin(Bouncer)->Position());
    FingerDown({8, 0, 8});
    // Long enough for a lock, but the finger has not pulled yet, so there is no direction that
    // could be held.
    Wait(1.5);
    // A tenth of a unit to the right. Taken for an aim, it would send the shot to the left instead
    // of straight ahead.
    FingerTo({8.1f, 0, 8});
    FingerTo({8, 0, 0});
    Wait(0.1);
    LetGo();

    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_THAT(Arena.Shots[0].Direction, IsAt(0, 1));
}

TEST_F(AimingTest, OnlyASlipOfMoreThanThreeDegreesIsTakenBack) {
    OpenArena();
    Lobby::UserConfig::SetGuideLineLockEnable(false);
    // The aim rests at 0, so 2.5 degrees is kept as a real move, while 10 is taken for a slip and
    // gives 0.
    for (const auto [slip, shot] : {std::pair(2.5f, 2.5f), {10.f, 0.f}}) {
        ShotCorrectionController correction;
        correction.Clear();
        // Thirty frames at -50 and thirty at 0, so that the older direction is there to be chosen
        // wrongly. The step after each one gives every direction a time of its own.
        for (int frame = 0; frame < 60; ++frame, Step())
            correction.Set(Time::Now(), Heading(frame < 30 ? -50 : 0));
        correction.Set(Time::Now(), Heading(slip));
        EXPECT_EQ(correction.Get(), Heading(shot));
    }

    const CaughtLog log;
    // Asked before any direction was set, it answers with zero and a line in the log instead of
    // failing.
    EXPECT_EQ(ShotCorrectionController().Get(), glm::vec3(0));
    EXPECT_TRUE(log.Has("No direction data!"));
}

TEST_F(AimingTest, AHardPressLocksAtOnceWhereTheScreenCanTell) {
    OpenArena();
    Engine::Input::Post({.What = TouchKind::PointerDown, .Pressure = 3.9f});
    Step();
    // The finger presses with 3.9. A maximum of 1.05 is that of a screen that cannot tell, and of
    // 6 it is only 0.65, but of 4 it is 0.975 and locks. The last maximum stays set for the check
    // after the loop.
    for (const auto [most, locks] : {std::pair(1.05f, false), {6.f, false}, {4.f, true}}) {
        Engine::Input::SetMaximumPressure(most);
        ShotCorrectionController correction;
        correction.Clear();
        correction.Set(Time::Now(), Forward);
        EXPECT_EQ(correction.IsLocked(), locks) << most;
    }

    // The same pressure under the same maximum of 4, but from a lifting finger, which must not
    // lock.
    Engine::Input::Post({.What = TouchKind::PointerUp, .Pressure = 3.9f});
    Step();
    ShotCorrectionController correction;
    correction.Clear();
    correction.Set(Time::Now(), Forward);
    EXPECT_FALSE(correction.IsLocked()) << "it slips as it lifts";
}

TEST_F(AimingTest, PowerComesInLevelsUnlessTheSettingsForceTheMost) {
    OpenArena();
    const auto arrow = Load<SlingArrow>("prefab:Arrows/ReflectionArrow");
    // Gives the rate for a pull within a range from 0 to the given most.
    const auto power = [&](float pull, float most = 1) {
        arrow->SetDistance(pull, 0, most);
        return arrow->GetSpeedRate();
    };
    // Under the settings as they are loaded, even no pull at all has full power.
    EXPECT_EQ(power(0), 1);

    Settings().ForceMaxShotRate = false;
    Settings().ShotRates = {0.6f, 0.8f, 1};
    // The pull picks one of the three rates. The highest needs the whole range, as 0.99 still
    // gives 0.8, and a pull beyond the range gives no more than 1.
    for (const auto [pull, rate] :
         {std::pair(0.f, 0.6f), {0.5f, 0.6f}, {0.7f, 0.8f}, {0.99f, 0.8f}, {9.f, 1.f}})
        EXPECT_EQ(power(pull), rate) << pull;
    // From 0 to 0 there is no share to work out, so even a pull of 5 gets the lowest rate.
    EXPECT_EQ(power(5, 0), 0.6f) << "an empty range";
    Settings().MaxShotRateLevel = 8; // more than there are rates and marks
    // With no rate for each level, the share of the pull itself comes back, and 0.75 is none of
    // the three rates.
    EXPECT_EQ(power(0.75f), 0.75f);
}

TEST_F(AimingTest, ALobLandsWhereItsArcHasShown) {
    const auto shooter = Begin(Lobbed, Black, {-9, -10});
    Stand(Bouncer, White, {6, 9});

    Pull(shooter, {0.6f, 0.8f}, 10.5f);
    Wait(0.2);
    SavePicture("AimLob");
    EXPECT_FALSE(Line().IsActivated());
    const Geometry& ribbon = Get<MeshGraphic>("CurvedArrow")->GetMesh()->Get();
    // Two vertices for each of 99 points along the arc. Between them lie 98 pieces of two
    // triangles, which makes 196 triangles with three indices each.
    EXPECT_EQ(ribbon.Vertices.size(), 198u);
    EXPECT_EQ(ribbon.Triangles.size(), 196u * 3);
    // The arc ends at the landing place. It is copied now because the guides go with the shot.
    const glm::vec3 shown = Scenes::FindComponent<SplineController>()->SplinePoints().back();
    LetGo();

    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_THAT(Arena.Shots[0].Position, IsAt(shown.x, shown.z));
    // The range grows with the square of the pull: 10.5 squared is 110.25, half of it less 4 is
    // 51.125, and half of that is about 25.56 units.
    EXPECT_NEAR(glm::distance(shown, shooter->Position()), (10.5f * 10.5f / 2 - 4) / 2, 0.01);
    EXPECT_FALSE(IsShown("CurvedArrow"));
}

TEST_F(AimingTest, ALobByJoystickShowsNoLineAlongTheGround) {
    Lobby::UserConfig::SetInputType(Lobby::InputType::TypeA);
    // The tap picks the shooter, so that the next touch at the anchor belongs to the joystick.
    Tap(Begin(Lobbed, Black, {8, 0})->Position());
    FingerDown({0, 0, -14});
    FingerTo({0, 0, -20});
    EXPECT_FALSE(Line().IsActivated());
    LetGo();
    EXPECT_EQ(Arena.Shots.size(), 1u);
}

TEST_F(AimingTest, ALobDoesNotLandUnderThePanel) {
    // Pulled up the screen, so the lob goes toward the player. By the range in the test of the
    // arc, 14 would carry it (98 - 4) / 2 = 47 units, far below the arena.
    Pull(Begin(Lobbed), {0, -1}, 14);
    LetGo();
    // The landing is held at this share of the screen's height of 1280, about 249.5 pixels above
    // the lower edge.
    EXPECT_NEAR(ScreenPoint(Arena.Shots.at(0).Position).y, 0.1949 * 1280, 0.1);
}

TEST_F(AimingTest, TheOpponentsAimShowsWithoutIndicatorOrLock) {
    for (const auto kind : {Lobby::InputType::TypeB, Lobby::InputType::TypeA}) {
        Lobby::UserConfig::SetInputType(kind);
        // One arena serves both rounds, so the second enemy is put on the other side to stand
        // clear of the first.
        if (kind == Lobby::InputType::TypeB)
            OpenArena();
        const auto enemy = Stand(Bouncer, White, {kind == Lobby::InputType::TypeB ? 6 : -6, 8});
        BeginTurn(enemy);
        enemy->HideArrow(); // as while it picks a skill's target
        enemy->ShowArrow();
        HeardEvents<OnDirectionLocked, OnInputPress> heard;

        enemy->SyncOthersArrow(SyncArrowState::Press, {0, 0, 0});
        enemy->SyncOthersArrow(SyncArrowState::Drag, {0, 0, 8});
        // A second of the same drag, long enough to lock if the aim were the player's own. None of
        // it may be heard as a lock or a press.
        for (int sync = 0; sync < 10; ++sync, Wait(0.1))
            enemy->SyncOthersArrow(SyncArrowState::Drag, {0, 0, 8});

        // The drag goes 8 toward positive z, so the line runs the other way, straight down to the
        // wall, and keeps the enemy's x.
        EXPECT_THAT(ShownPath().at(1), IsAt(enemy->Position().x, -22));
        EXPECT_FALSE(Indicator().IsShown());
        EXPECT_THAT(heard.Take(), IsEmpty());
        enemy->SyncOthersArrow(SyncArrowState::Release, {0, 0, 8});
        // Gone at once, whereas the line of the player's own shot fades for a moment.
        EXPECT_THAT(ShownPath(), IsEmpty());
    }
}

TEST_F(AimingTest, TheJoystickShootsOnlyFromItsAnchor) {
    Lobby::UserConfig::SetInputType(Lobby::InputType::TypeA);
    const auto shooter = Begin(Bouncer, Black, {8, -4});
    const glm::vec3 anchor{0, 0, -14};
    Tap(shooter->Position());
    Wait(0.3);
    SavePicture("JoystickAtRest");

    // 4.6 from the anchor is refused and 4.4 is taken, so the limit of the grip lies between them.
    // A refused pull turns the knob red, and after the release it becomes white again.
    FingerDown(anchor + Right * 4.6f);
    FingerTo(anchor + Right * 10.f);
    EXPECT_EQ(Get<Picture>("Knob")->GetColour(), Colour(1, 0, 0, 1));
    LetGo();
    Wait(0.6);
    EXPECT_EQ(Get<Picture>("Knob")->GetColour(), Colour::White);
    FingerDown(anchor + Right * 4.4f);
    // A good grip that comes back to 1 from the anchor, which calls the shot off. The check below
    // covers this pull and the refused one.
    FingerTo(anchor + Right);
    LetGo();
    EXPECT_THAT(Arena.Shots, IsEmpty());
    EXPECT_THAT(Find("Knob")->Transform.WorldPosition(), IsAt(0, -14));

    FingerDown(anchor + Right * 4.4f);
    FingerTo(anchor + glm::vec3(6, 0, -4.5f));
    Wait(0.2);
    SavePicture("JoystickPulled");
    LetGo();
    ASSERT_EQ(Arena.Shots.size(), 1u);
    // The pull is 6 to the right and 4.5 down, 7.5 in all. Turned around and divided by 7.5 that
    // is (-0.8, 0.6).
    EXPECT_THAT(Arena.Shots[0].Direction, IsAt(-0.8f, 0.6f));
    EXPECT_FALSE(Indicator().IsShown());
}

TEST_F(AimingTest, AtTheJoystickATapChoosesAndAPullKeepsWhoWasChosen) {
    Lobby::UserConfig::SetInputType(Lobby::InputType::TypeA);
    const auto first = Begin(Bouncer, Black, {8, 0});
    // About 3.6 from the anchor, near enough for a touch on this monster to be a grip of the
    // joystick too. Only what the finger does next tells a tap from a pull.
    const auto beside = Stand(Bouncer, Black, {3, -12});
    const glm::vec3 anchor{0, 0, -14};

    Tap(beside->Position());
    EXPECT_EQ(Arena.Shooter, beside->Serial()) << "also when nobody was chosen before";
    Tap(first->Position());
    FingerDown(beside->Position());
    FingerTo(anchor + Forward * -6.f);
    LetGo();
    ASSERT_EQ(Arena.Shots.size(), 1u);
    EXPECT_EQ(Arena.Shooter, first->Serial());
    EXPECT_THAT(Arena.Shots[0].Direction, IsAt(0, 1));
}

// What one client sends is played by another, whose player may aim in either way.
TEST_F(AimingTest, TheOpponentSeesTheAimThatAJoystickPlayerTakes) {
    Lobby::UserConfig::SetInputType(Lobby::InputType::TypeA);
    const auto shooter = Begin(Bouncer, Black, {8, 0});
    Tap(shooter->Position());
    std::vector<Ref<Actor>> seenBy;
    // Each enemy is put up under one kind of input, so the same messages are played to both. The
    // loop leaves TypeB set, yet the shooter keeps the joystick it began with.
    for (const auto kind : {Lobby::InputType::TypeA, Lobby::InputType::TypeB}) {
        Lobby::UserConfig::SetInputType(kind);
        seenBy.push_back(Stand(Bouncer, White, {0, kind == Lobby::InputType::TypeA ? 4 : 9}));
    }
    const glm::vec3 anchor{0, 0, -14};
    const struct {
        std::vector<glm::vec3> Finger; // from the anchor
        bool IsSeen, IsShot;
    } cases[] = {
        {{Right * 4.f, {6, 0, -4.5f}}, true, true},
        {{Right * 4.f, {6, 0, -4.5f}, Right}, true, false}, // called off
        {{Right * 4.f}, false, false},                      // rests beside the anchor
        {{Right * 5.f, Right * 9.f}, false, false},         // too far away
    };
    for (const auto& [finger, isSeen, isShot] : cases) {
        Arena.Shots.clear();
        Arena.Syncs.clear();
        Arena.SyncPlaces.clear();
        // Readies the shooter anew, as the case before may have ended in a shot.
        Input->ReadyToShot(shooter, false);
        FingerDown(anchor + finger[0]);
        // The first place comes twice, as the touch and as a move. In the case with one place the
        // finger therefore just stays where it came down.
        for (const glm::vec3 place : finger)
            FingerTo(anchor + place);
        LetGo();
        ASSERT_EQ(Arena.Shots.size(), isShot);
        ASSERT_EQ(!Arena.Syncs.empty(), isSeen);
        for (const Ref<Actor> enemy : seenBy) {
            // The version that takes a serial passes only the turn. The one of this fixture would
            // also ready the local input for the enemy.
            BattleTest::BeginTurn(enemy->Serial());
            HeardEvents<OnHideShotDragUI> heard;
            for (size_t i = 0; i < Arena.Syncs.size(); ++i, Wait(0.15))
                enemy->SyncOthersArrow(Arena.Syncs[i], Arena.SyncPlaces[i]);
            // True compares as 1, so the drag guides are hidden once for a shot and not at all for
            // an aim that was called off or never seen.
            EXPECT_EQ(heard.Take().size(), isShot) << "its end looks like a shot";
            if (isShot)
                EXPECT_THAT(enemy->TowardDir(), IsAt(Arena.Shots[0].Direction.x, Arena.Shots[0].Direction.z));
            EXPECT_FALSE(enemy->IsAimed());
        }
        // Hands the turn back, or the next case would begin in the enemy's.
        BattleTest::BeginTurn(shooter->Serial());
    }
}

TEST_F(AimingTest, TheAnchorIsGoneInTheOpponentsTurn) {
    Lobby::UserConfig::SetInputType(Lobby::InputType::TypeA);
    Begin(Bouncer);
    const auto enemy = Stand(Bouncer, White, {0, 8});
    // The joystick shows its anchor even before a finger comes down.
    EXPECT_TRUE(Indicator().IsShown());
    BeginTurn(enemy);
    EXPECT_FALSE(Indicator().IsShown());
}

TEST_F(AimingTest, ALineThatIsHiddenWhileItFadesComesBackWhole) {
    const auto shooter = Begin(Bouncer);
    Pull(shooter, {1, 0});
    Wait(0.8);
    LetGo();
    // The fade is still under way, as it takes up to half a second. Hiding the arrow now must not
    // leave the half-faded look on a line that is shared and used again.
    Wait(0.3);
    shooter->HideArrow();

    Line().Active(true);
    Line().SetPosition(std::vector<glm::vec3>{{0, 0, 0}, {5, 0, 0}}, 2, true);
    Wait(0.3);
    EXPECT_TRUE(IsShown("CircleEffect")) << "the ring at its end glows";
    const auto material = Line().Owner().GetFromChildren<WorldGraphic>(true)->OwnMaterial();
    // Full opacity and the plain tint, with nothing left over from the fade that was cut short.
    EXPECT_EQ(material->GetFloat("_Opacity"), 1);
    EXPECT_EQ(material->GetColour("_TintColor"), Colour::FromBytes(208, 134, 0));
}

TEST_F(AimingTest, AHintHasNoRingsAndALongPathIsCutOff) {
    OpenArena();
    // Fourteen points from z -12 to 14, swinging between both sides, which make thirteen
    // stretches.
    std::vector<glm::vec3> zigzag;
    for (int i = 0; i < 14; ++i)
        zigzag.emplace_back(i % 2 == 0 ? -10 : 10, 0, i * 2 - 12);
    const auto hint = GuideLineRenderer::Create(GuideLineType::Hint);
    const auto shownParts = [&] { return hint->Owner().GetAllFromChildren<WorldGraphic>(true).size(); };
    hint->Active(true);

    hint->SetPosition(zigzag, 2);
    // Fewer parts than the thirteen stretches, so the rest of the path is left undrawn.
    EXPECT_EQ(shownParts(), 11u);
    // One point makes no stretch, and the parts of the longer path must go as well.
    hint->SetPosition(std::span(zigzag).first(1), 2);
    EXPECT_EQ(shownParts(), 0u);
    hint->SetPosition(zigzag, 2, true);
    Step();
    SavePicture("AimHint");
    // A hint is a renderer of its own, so drawing it leaves the line of the player's aim alone.
    EXPECT_NE(GuideLineRenderer::Shared(), hint);
}

}
