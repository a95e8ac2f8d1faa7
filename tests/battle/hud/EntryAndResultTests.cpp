/*
 * Drives the entry sequence and the result screens over the arena which HudTest builds, and checks
 * what is shown at which moment. The entry tests set up the match or the player's state, call Open
 * and then measure from one running frame count, so their expected times add up from the start.
 * The result tests call Enter to get past the entry, then ShowResult with the rewards they need.
 * Two tests load a single panel from its template instead and listen to its own events.
 */
#include "battle/arena/ArenaEntity.h"
#include "battle/hud/entry/Fight.h"
#include "battle/hud/results/ResultMotion.h"
#include "engine/ui/FadeGroup.h"
#include "online/service/models/AccountModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "tests/battle/hud/HudTest.h"

#include <gmock/gmock.h>

#include <set>

using namespace Engine;
using namespace Events;

namespace {

class Entry : public HudTest {
protected:
    // Counted from the first call.
    double TimeUntil(const std::function<bool()>& happens) {
        // The count goes on from the previous call, so a later expectation is a time since the
        // first call and not since the last condition. A condition that already holds costs no
        // frame. The cap of 1200 frames ends the wait for something that never happens, and the
        // time returned then misses the expected one.
        for (; !happens() && _frames < 1200; ++_frames)
            Step();
        return _frames * FrameSeconds;
    }
    // Compares the whole record, so another command noted before the start, or a second start,
    // would keep this from matching.
    double TimeUntilStart() {
        return TimeUntil([this] { return Battle.Asked == "Start; "; });
    }

private:
    int _frames = 0;
};

TEST_F(Entry, TheGameStartsBehindThePlayersAndThePanelsComeWithTheCallToFight) {
    Open();
    EXPECT_NEAR(TimeUntilStart(), 0, 0.05);
    EXPECT_EQ(TextOf("FightMotion/Blue/Words/Order"), "Goes first");
    EXPECT_FALSE(IsShown("FightMotion/Blue/Words/Rank"));
    // These times share one clock: the call to fight at 5.4 comes 3.2 seconds after the red side,
    // and the plates follow 0.4 seconds later.
    EXPECT_NEAR(TimeUntil([] { return IsShown("FightMotion/Red"); }), 2.2, 0.1);
    EXPECT_EQ(TextOf("FightMotion/Red/Words/Rank"), "#12");
    EXPECT_FALSE(IsShown("Red/Grade"));
    EXPECT_NEAR(TimeUntil([] { return IsShown("FightMotion/Fight"); }), 5.4, 0.1);
    EXPECT_NEAR(TimeUntil([] { return PlaceOf("Mine/Plate").y > 99; }), 5.8, 0.1);
    EXPECT_NEAR(TimeUntil([] { return !IsShown("FightMotion"); }), 6.3, 0.1);
}

TEST_F(Entry, ATierWithMoreHitPointsIsNamedFirst) {
    // Has to be set before Open, which sends Match to the screen.
    Match.EnemyUserInfo.ArenaPoint = 250;
    Open();
    EXPECT_NEAR(TimeUntil([] { return IsShown("Tier"); }), 0.2, 0.05);
    EXPECT_EQ(TextOf("TierText"), "Arena 2");
    EXPECT_EQ(TextOf("AddHpText"), "[ Summoner HP +100]");
    // The tier holds everything back by 2 seconds: the start moves from 0 to 2, and the call to
    // fight from 5.4 to 7.4.
    EXPECT_NEAR(TimeUntilStart(), 2, 0.05);
    EXPECT_NEAR(TimeUntil([] { return IsShown("FightMotion/Fight"); }), 7.4, 0.1);
}

TEST_F(Entry, ATrainingStartsOnlyWithTheCallToFight) {
    Me().MatchType = MatchType::Mission;
    Me().SelectedMissionId = 99;
    Open();
    // An ordinary match starts at 0, behind the players. Here the start falls in with the call to
    // fight.
    EXPECT_NEAR(TimeUntilStart(), 5.4, 0.1);
    EXPECT_TRUE(IsShown("FightMotion/Fight"));
    EXPECT_NEAR(TimeUntil([] { return PlaceOf("Mine/Plate").y > 99; }), 5.7, 0.2);
    // Still a single start after the plates have come in.
    EXPECT_EQ(Battle.Asked, "Start; ");
}

TEST_F(Entry, ABattleThatIsRejoinedShowsTheMapInPlaceOfThePlayers) {
    Match.Skip = true;
    Open();
    EXPECT_EQ(TextOf("MapLoading/Plate"), "Thunderhat Peak");
    EXPECT_FALSE(IsShown("FightMotion"));
    EXPECT_NEAR(TimeUntilStart(), 2.7, 0.1);
    // Checked on the very frame of the start, so the map must be gone by then.
    EXPECT_FALSE(IsShown("MapLoading"));
}

TEST_F(Entry, TheComputerGoesByItsNickname) {
    Me().MatchType = MatchType::AIMatch;
    Me().SelectedMissionId = 201;
    Open(White);
    // The name that the fixture gives the enemy must not reach the screen.
    EXPECT_THAT(TextOf("FightMotion/Red/Words/Name"), testing::Not(testing::HasSubstr("Flingalot")));
    // Both places have to agree on the nickname, so two separate picks would fail here.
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
    // The sum is 6.95 seconds from the first frame counted, not from the moment the elixir
    // appeared.
    EXPECT_NEAR(TimeUntil([] { return IsShown("Caption"); }), 4.2 + 0.87 + 1.18 + 0.7, 0.15);
    EXPECT_FALSE(IsShown("ElixirAni"));
    Wait(1);
    EXPECT_TRUE(hasFinished);
    // The panel is gone once it has finished, so nothing may be read from it after this.
    EXPECT_FALSE(fight);
}

class Results : public HudTest {};

TEST_F(Results, StarsTurnIntoBonusGoldThenCubePiecesThenClanPoints) {
    Enter();
    const auto arena = Battle::ArenaEntity::CreateArena();
    arena->GapInfo = {4, 100, Common::Types::DifficultType::Hard};
    // Open passed no arena to the controller. This second Init hands over the one with GapInfo.
    Hud::InGameController::Instance()->Init(&Battle, arena);
    SetEnemySummonerHp(300);
    ShowResult(true, [](auto& result) {
        result.Gold = 35;
        result.CubePieceCount = 2;
        result.PublicCDP = 4;
        result.DeckLevelGapRewardGold = 150;
    });
    // A set keeps each amount once, however many frames it stays on screen. The expected steps are
    // 14 up to 70, then 100, then 14 again up to 142, and a shorter last one of 8 to 150.
    std::set<int> bonus;
    for (int frame = 0; frame < 200; ++frame, Step()) {
        bonus.insert(std::stoi(TextOf("Bonus/Amount")));
        // Checked in both directions on each frame: the clan points may not come before the pieces
        // are counted to 2, nor lag behind them.
        EXPECT_EQ(IsShown("ClanPoints"), TextOf("CubePiece/Amount") == "×2");
    }
    EXPECT_EQ(bonus, (std::set{0, 14, 28, 42, 56, 70, 100, 114, 128, 142, 150}));
    EXPECT_EQ(TextOf("ClanPoints/Amount"), "4");

    Press("Buttons/OK");
    EXPECT_EQ(Game->Loaded, std::vector{App::GameContextType::Lobby});
    EXPECT_EQ(Me().CheckReconnect, Lobby::MyInfo::ReconnectStateInfo::NoNeedReconnect);
}

TEST_F(Results, GoldShowsWhenItWasWonOrALimitHasTakenIt) {
    Enter();
    const int most = Common::StaticInfo::StaticInfoManager::Instance().GameLogicInfo()->Limits->MaxGold;
    // With the purse full, a win that still brought 5 shows the line without the note, and a win
    // that brought 0 shows both. With an empty purse a win of 0 shows neither, and a defeat shows
    // neither even at the limit.
    const struct {
        bool IsWin;
        int Won, Held;
        bool HasLine, HasNote;
    } cases[] = {{false, 0, most, false, false},
                 {true, 5, most, true, false},
                 {true, 0, 0, false, false},
                 {true, 0, most, true, true}};
    for (const auto& [isWin, won, held, hasLine, hasNote] : cases) {
        const auto numbers = std::make_shared<Lobby::NumericPlayerInfoModel>();
        numbers->Gold = held;
        Me().SetNumericPlayerInfo(numbers);
        ShowResult(isWin, [&](auto& result) { result.Gold = won; });
        EXPECT_EQ(TextOf("Ribbon"), isWin ? "VICTORY!" : "DEFEAT");
        EXPECT_EQ(IsShown("Panel/Gold"), hasLine);
        EXPECT_EQ(IsShown("Panel/Gold/Limit"), hasNote);
        // Clears this round's screen, so that the next round's paths can't find the old texts.
        SceneObject::Destroy(Find("Result2"));
    }
}

TEST_F(Results, AClanWarGivesAMedalForEachStarAndTheBackKeyLeaves) {
    Me().MatchType = MatchType::ClanWarMatch;
    Enter();
    // 300 of the default 1000 left is worth two medals, so the third stays unwon.
    SetEnemySummonerHp(300);
    ShowResult(true);
    Wait(4);
    EXPECT_TRUE(IsShown("Medal2/Won"));
    EXPECT_FALSE(IsShown("Medal3/Won"));
    PressBack();
    EXPECT_EQ(Game->Loaded.size(), 1u);
}

TEST_F(Results, AReplayCrownsItsWinner) {
    WatchReplay();
    Enter();
    ShowResult(true);
    // Red is the replay's second player. The clan below tells them apart, since only the first was
    // given one.
    EXPECT_TRUE(IsShown("ReplayResult/Red/Winner"));
    EXPECT_FALSE(IsShown("ReplayResult/Blue/Winner"));
    EXPECT_EQ(TextOf("Blue/Words/Clan"), "Slingers");
    EXPECT_FALSE(IsShown("Red/Words/Clan"));
}

TEST_F(Results, TheWinRewardsAreRevealedAfterTheLastElixirHasLanded) {
    const auto motion = Load<Hud::ResultMotion>("ui2/in_game:ResultMotion");
    std::vector<int> landed;
    motion->OnChangeElixirIndex.Add([&](int index) {
        landed.push_back(index);
        // Runs at each landing, the last included, so the win may begin to fade in only after
        // index 2.
        EXPECT_EQ(Get<FadeGroup>("Win")->Alpha(), 0);
    });
    motion->OnShowRewards();
    Wait(2);
    EXPECT_EQ(landed, (std::vector{0, 1, 2}));
    EXPECT_EQ(Get<FadeGroup>("OK")->Alpha(), 1);
    // The quest may take up to 2.5 seconds in all, while OK must be fully there after 2.
    Wait(0.5);
    EXPECT_EQ(Get<FadeGroup>("Quest")->Alpha(), 1);
    SavePicture("HudSpareResult");
}

}
