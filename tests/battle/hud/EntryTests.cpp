/*
 * Follows the entry sequence frame by frame, from the first picture to the moment the panels
 * stand. A test prepares the kind of battle or the match data, calls Open, and then asks for the
 * time at which something appears or vanishes. The frame count is kept between these questions, so
 * their order must follow the order on the screen. One test ends the battle halfway, and another
 * runs the panel of the two players by itself.
 */
#include "battle/hud/spare/Fight.h"
#include "tests/battle/hud/HudTest.h"

#include <gmock/gmock.h>

namespace {

class Entry : public HudTest {
protected:
    // Counted from the first call.
    double TimeUntil(const std::function<bool()>& happens) {
        // Stops at 1200 frames, so a condition that never comes true gives a wrong time and not an
        // endless loop.
        for (; !happens() && _frames < 1200; ++_frames)
            Step();
        return _frames * FrameSeconds;
    }
    double TimeUntilStart() {
        return TimeUntil([this] { return Battle.Asked == "Start; "; });
    }

private:
    // The framework makes a new fixture for each test, so the clock begins at 0 again.
    int _frames = 0;
};

TEST_F(Entry, TheGameStartsBehindThePlayersAndThePanelsComeWithTheCallToFight) {
    Open();
    EXPECT_NEAR(TimeUntilStart(), 0, 0.05);
    EXPECT_EQ(TextOf("FightMotion/Blue/Words/Order"), "Goes first");
    EXPECT_FALSE(IsShown("FightMotion/Blue/Words/Order/Mana")) << "that is for whoever waits";
    EXPECT_FALSE(IsShown("FightMotion/Blue/Words/Rank"));
    EXPECT_NEAR(TimeUntil([] { return IsShown("FightMotion/Red"); }), 2.2, 0.1);
    // Blue goes first, so the mana belongs to Red.
    EXPECT_TRUE(IsShown("FightMotion/Red/Words/Order/Mana"));
    EXPECT_EQ(TextOf("FightMotion/Red/Words/Rank"), "#12");
    EXPECT_FALSE(IsShown("Red/Grade"));
    EXPECT_NEAR(TimeUntil([] { return IsShown("FightMotion/Fight"); }), 5.4, 0.1);
    EXPECT_NEAR(TimeUntil([] { return PlaceOf("Mine/Plate").y > 99; }), 5.8, 0.1);
    EXPECT_NEAR(TimeUntil([] { return !IsShown("FightMotion"); }), 6.3, 0.1);
}

TEST_F(Entry, WhoeverGivesUpMeanwhileEndsIt) {
    Open();
    // Lands between Red's entrance at 2.2 and the call to fight at 5.4, while the sequence still
    // has steps to come.
    Wait(3);
    EndBattle();
    EXPECT_FALSE(IsShown("FightMotion"));
    // The start was already noted at 0. Without clearing it, the last check could not tell whether
    // something was asked after the end.
    Battle.Asked.clear();
    // Reaches 9 seconds, well past 5.4 and 6.3, where the remaining steps would have shown
    // themselves.
    Wait(6);
    EXPECT_FALSE(IsShown("FightMotion"));
    EXPECT_EQ(Battle.Asked, "");
}

TEST_F(Entry, ATierWithMoreHitPointsIsNamedFirst) {
    Match.EnemyUserInfo.ArenaPoint = 250;
    Open();
    EXPECT_NEAR(TimeUntil([] { return IsShown("Tier"); }), 0.2, 0.05);
    EXPECT_EQ(TextOf("TierText"), "Arena 2");
    EXPECT_EQ(TextOf("AddHpText"), "[ Summoner health +100]");
    // Start and call to fight both come 2 seconds later than without a tier.
    EXPECT_NEAR(TimeUntilStart(), 2, 0.05);
    EXPECT_NEAR(TimeUntil([] { return IsShown("FightMotion/Fight"); }), 7.4, 0.1);
}

TEST_F(Entry, FriendsAreToldWhatTheirInvitationPromised) {
    Me().PrepareBattle(MatchType::FriendlyMatch);
    Match.EnemyUserInfo.ArenaPoint = 4000;
    Open();
    // Called only to move on to the tier; its time is checked in the test above.
    TimeUntil([] { return IsShown("Tier"); });
    EXPECT_EQ(TextOf("AddHpText"), "[ Summoner health +400]");
}

TEST_F(Entry, ATrainingStartsOnlyWithTheCallToFight) {
    // The kind of battle has to be settled before Open loads the screen.
    Me().PrepareBattle(MatchType::Mission, 99);
    Open();
    EXPECT_NEAR(TimeUntilStart(), 5.4, 0.1);
    EXPECT_TRUE(IsShown("FightMotion/Fight"));
    EXPECT_NEAR(TimeUntil([] { return PlaceOf("Mine/Plate").y > 99; }), 5.7, 0.2);
    EXPECT_EQ(Battle.Asked, "Start; ");
}

TEST_F(Entry, ABattleThatIsRejoinedShowsTheMapInPlaceOfThePlayers) {
    // Travels with Match, which Open sends at its end, so it must be set first.
    Match.Skip = true;
    Open();
    EXPECT_EQ(TextOf("MapLoading/Plate"), "Thunderhat Peak");
    EXPECT_FALSE(IsShown("FightMotion"));
    EXPECT_NEAR(TimeUntilStart(), 2.7, 0.1);
    EXPECT_FALSE(IsShown("MapLoading"));
}

TEST_F(Entry, TheComputerGoesByItsNickname) {
    Me().PrepareBattle(MatchType::AIMatch, 201);
    Open(White);
    EXPECT_THAT(TextOf("FightMotion/Red/Words/Name"), testing::Not(testing::HasSubstr("Flingalot")));
    // The plate in the battle must repeat the nickname from the entry, not choose another.
    EXPECT_EQ(TextOf("Enemy/Name"), TextOf("FightMotion/Red/Words/Name"));
    EXPECT_FALSE(IsShown("Star1"));
}

TEST_F(Entry, TheElixirIntroWaitsForBothBurstsToGather) {
    const auto fight = Load<Hud::Fight>("ui2/in_game:Fight");
    bool hasFinished = false;
    fight->OnFinishAni.Add([&] { hasFinished = true; });
    fight->OnSetData(true, Match.MyUserInfo, Match.EnemyUserInfo);
    fight->OnShow();
    EXPECT_NEAR(TimeUntil([] { return IsShown("ElixirAni"); }), 2.6, 0.1);
    SavePicture("HudSpareFight");
    // Adds up to 6.95 seconds, of which the elixir's entrance has already used 2.6.
    EXPECT_NEAR(TimeUntil([] { return IsShown("Caption"); }), 4.2 + 0.87 + 1.18 + 0.7, 0.15);
    EXPECT_FALSE(IsShown("ElixirAni"));
    Wait(1);
    EXPECT_TRUE(hasFinished);
    // By now the panel has removed itself, after telling its listeners.
    EXPECT_FALSE(fight);
}

}
