/*
 * Checks the road of rating rewards: the two buttons that open it, the collecting of rewards, the
 * ranges of its rows, the orb, the season's clock and the notices about a new best rating. StandAt
 * puts the player at a rating with the rewards reached so far still to be collected. The tests
 * then open the road or its ladder, collect from the card that offers it, and compare the screen
 * with the record. Some check the pure numbers instead, through RowAt and FillAt.
 */
#include "engine/base/Clock.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "lobby/eloroad/league/LeagueNotice.h"
#include "lobby/eloroad/league/TierWidgets.h"
#include "lobby/eloroad/notices/BestEloUpNoticePopup.h"
#include "lobby/eloroad/notices/GetSummonerPopup.h"
#include "lobby/eloroad/notices/LeagueRewardPopup.h"
#include "lobby/eloroad/orb/LevelInfoElement.h"
#include "lobby/eloroad/orb/MysticOrbInfo.h"
#include "lobby/eloroad/road/EloAchievementMissionInfoPopupElement.h"
#include "lobby/eloroad/road/EloInfoPopup.h"
#include "online/player/LobbyModel.h"
#include "online/requests/Openers.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "tests/lobby/tab/TabTest.h"

#include <gmock/gmock.h>

namespace {

namespace Path = RestfulAPI::Lobby;
using namespace Lobby;
using Common::Types::ConsumeGrade;
using Engine::TimeSpan;
using testing::HasSubstr;
using Row = EloInfoPopupData;

// The two buttons of the battle tab, and a veteran who has collected everything.
class EloRoadTest : public TabTest {
protected:
    EloRoadTest() {
        Load("ui2/battle:MysticOrbButton");
        // Moved away from the first button, so that a press on one does not land on the other.
        Load("ui2/battle:NextEloRewardButton")->Transform.SetAnchoredPosition({0, 200});
        LogIn(Profile::Veteran);
    }

    // With no reward of the road collected, and no gift of a tier above.
    void StandAt(int elo, int best) {
        // Reached rewards get an entry that says false, meaning not yet collected; rewards above
        // the best rating get no entry. What counts is the best rating, not the current one:
        // StandAt(310, 340) leaves 100, 130 and 300 to collect.
        EditRecord([=](Ledger& books) {
            std::erase_if(books.Me.Missions, [](const auto& mission) { return mission.first > 2000; });
            books.Me.Elo = elo;
            books.Me.BestElo = books.Me.BestEloInSeason = best;
            for (const RewardRoad::Rung& rung : RewardRoad::Rungs())
                if (rung.MinEloPoint <= best)
                    books.Me.Missions[rung.MissionRewardId] = false;
        });
    }
    static void Tap(const std::string& name) {
        Press(name);
        Wait(1.1);
    }
    // Returns a copy, because the rows live only as long as this call. Ask for a pair of rating
    // and kind that the road has, since the result of the search is used as it is.
    static Row RowAt(int elo, Row::Kind kind) {
        const std::vector<Row> rows = Row::AllRows();
        return *std::ranges::find(rows, std::pair(elo, kind),
                                  [](const Row& row) { return std::pair(row.Elo, row.Type); });
    }
    // Goes from the Collect button up to its card and reads the rating beside it, which tells
    // which reward is on offer now.
    static std::string RungToCollect() {
        return Find("Card/Collect")->Parent()->Child("Elo")->Get<Engine::Text>()->GetText();
    }
};

TEST_F(EloRoadTest, TheBarHasOnePlaceForEveryRating) {
    EXPECT_EQ(RowAt(2, Row::Kind::Empty).EloRange, (Row::Range{2, 2, 85}));
    // Between two rewards the border lies half way: 100 and 130 meet at 115, 300 and 400 at 350. A
    // tier or league sets the border at its own rating instead, as at 200 below 300 and at 2400
    // above 2300.
    EXPECT_EQ(RowAt(100, Row::Kind::Reward).EloRange, (Row::Range{100, 85, 115}));
    EXPECT_EQ(RowAt(300, Row::Kind::Reward).EloRange, (Row::Range{300, 200, 350}));
    EXPECT_EQ(RowAt(2300, Row::Kind::Reward).EloRange, (Row::Range{2300, 2000, 2400}));
    EXPECT_EQ(RowAt(200, Row::Kind::Tier).FillAt(200), 1);
    EXPECT_EQ(RowAt(2400, Row::Kind::League).FillAt(2400), 0);
    // The filled part is the way covered within the row's range: from 2 to 85 a rating of 40 gives
    // (40 - 2) / (85 - 2).
    EXPECT_FLOAT_EQ(RowAt(2, Row::Kind::Empty).FillAt(40), 38 / 83.f);

    const std::vector<Row> rows = Row::AllRows();
    // Exactly one row must hold each rating. None would leave a gap in the bar, and two would show
    // the player's marker twice.
    for (int elo = 2; elo < 4000; ++elo)
        ASSERT_EQ(std::ranges::count_if(rows, [elo](const Row& row) { return row.Holds(elo); }), 1) << elo;
}

TEST_F(EloRoadTest, RewardsAreCollectedFromTheBottomUpAndPayOnce) {
    StandAt(310, 340);
    EXPECT_TRUE(IsShown("NextEloRewardButton/Ready"));
    // The next rating is held back for a moment when it is new, so the test waits before reading
    // it.
    Wait(1.6);
    EXPECT_EQ(TextOf("Next/Elo"), "400");
    Tap("MysticOrbButton");
    EXPECT_TRUE(IsShown("Card/Waiting"));

    // The first press is refused, so 100 must still be on offer when the loop below starts with
    // it.
    Service().Fail(Path::SingleRewardCompletedMission, {.Code = LobbyErrors::DbError});
    Tap("Card/Collect");
    const int64_t gold = Record().Wallet.Gold;
    for (const char* rung : {"100", "130", "300"}) {
        EXPECT_EQ(RungToCollect(), rung);
        Tap("Card/Collect");
    }
    EXPECT_EQ(Record().Wallet.Gold, gold + 50);
    EXPECT_FALSE(IsShown("Card/Collect"));
    EXPECT_EQ(TextOf("Marker"), "310");
    EXPECT_FALSE(IsShown("NextEloRewardButton/Ready"));
    ExpectAgreement();
}

TEST_F(EloRoadTest, TheNextRewardsRatingIsAnnouncedUntilThePlayerLooks) {
    // Tells whether the rating was hidden at first. After the wait it has to be shown in either
    // case.
    const auto isAnnounced = [&](int elo) {
        StandAt(elo, elo);
        const bool isHeldBack = !IsShown("Next/Elo");
        Wait(1.6);
        EXPECT_TRUE(IsShown("Next/Elo"));
        return isHeldBack;
    };
    EXPECT_TRUE(isAnnounced(140));
    Tap("NextEloRewardButton");
    PressBack();
    EXPECT_TRUE(isAnnounced(310));
    // Back at 140 the next reward is one that was announced before, so it is shown without delay.
    EXPECT_FALSE(isAnnounced(140));
}

TEST_F(EloRoadTest, WhoHasNoTrophiesYetIsWelcomedOnTheRoadOnce) {
    StandAt(0, 0);
    // The welcome belongs to the first opening; the second must do without it.
    for (const bool isFirst : {true, false}) {
        Tap("NextEloRewardButton");
        EXPECT_EQ(IsShown("Enter1Tier"), isFirst);
        if (isFirst)
            SavePicture("EloLadderWelcome");
        PressBack();
    }
}

TEST_F(EloRoadTest, ARewardWhoseAnswerIsLostIsNotOfferedAgain) {
    StandAt(140, 140);
    Tap("MysticOrbButton");
    Service().Fail(Path::SingleRewardCompletedMission, {.Body = "oops"});
    EXPECT_EQ(RungToCollect(), "100");
    Tap("Card/Collect");
    EXPECT_TRUE(MustEnterAnew());
    PressBack();
    // The unreadable answer leaves open whether the reward was paid. The new login fetches the
    // record, where it was, so the road goes on with 130 and 100 cannot be paid twice.
    LogIn();
    Tap("MysticOrbButton");
    EXPECT_EQ(RungToCollect(), "130");
}

TEST_F(EloRoadTest, TheScrollAfterTheLastRewardEndsAtTheTopForAChampion) {
    EditRecord([](Ledger& books) {
        books.Me.Elo = books.Me.BestElo = 4100;
        // Leaves a single reward to collect, so that the road has nothing more to lead to
        // afterwards.
        books.Me.Missions[3009] = false;
    });
    Tap("MysticOrbButton");
    Tap("Card/Collect");
    const auto list = Get<Engine::RecyclingList>("Safe/List");
    EXPECT_EQ(list->Offset().y, 0);
    // The scroll to the top has to be over by now. If it still ran, it would pull the list back
    // from where the player has moved it.
    list->SetOffset({0, 300});
    Step(5);
    EXPECT_EQ(list->Offset().y, 300);
}

TEST_F(EloRoadTest, ATierUnfoldsItsCardsAndOpensItsCubes) {
    StandAt(40, 40);
    Tap("MysticOrbButton");
    // The list keeps cells just for the rows in view, so it is first filled from the tier's row.
    // The cell then gets a name by which the presses below can find it.
    Get<Engine::RecyclingList>("Safe/List")->FillFrom(RowAt(200, Row::Kind::Tier).Index);
    Get<Engine::RecyclingList>("Safe/List")->CellOf(RowAt(200, Row::Kind::Tier).Index)->SetName("Second");
    Tap("Second/Tier/Banner/Unfold");
    EXPECT_EQ(TextOf("Second/Tier/Banner/Unfold"), "Hide cards");
    SavePicture("EloRoadCards");
    Tap("Cards/Card" + std::to_string(Tiers::MonstersOf(2).front().Id));
    EXPECT_TRUE(IsShown("MonsterTooltip"));
    PressBack();
    Tap("Second/Tier/Banner/Cubes");
    EXPECT_THAT(TextsOf("CubeInfoPopup"), HasSubstr("Cubes of Arena 2"));
}

// Collecting works from the ladder as it does from the road: 100 is paid under mission 3001, and
// 130 moves up.
TEST_F(EloRoadTest, TheLadderCollectsToo) {
    StandAt(140, 140);
    Tap("NextEloRewardButton");
    Tap("Card/Collect");
    EXPECT_EQ(RungToCollect(), "130");
    EXPECT_TRUE(Record().Missions.at(3001));
}

TEST_F(EloRoadTest, ARungShowsASummonerOrTheSkills) {
    const auto rung = Load<EloAchievementMissionInfoPopupElement>("ui2/common:EloRung");
    // One element is filled twice, as in a recycling list, so the second content has to hide the
    // summoner of the first.
    rung->ScrollCellContent({100, 2002});
    EXPECT_TRUE(IsShown("Card/Summoner"));
    rung->ScrollCellContent({100, 2});
    EXPECT_TRUE(IsShown("Card/Skills"));
    EXPECT_FALSE(IsShown("Card/Summoner"));
}

TEST_F(EloRoadTest, TheOrbFillsTowardTheNextTierOrLeague) {
    const auto orb = Get<MysticOrbInfo>("Orb");
    for (const auto& [elo, fill] :
         {std::pair(200, 0.1), {499, 0.887}, {2200, 0.495}, {2600, 0.495}, {4000, 1}}) {
        orb->OnSetLevel(elo);
        EXPECT_NEAR(Get<Engine::Picture>("Glass/Filling")->FillAmount(), fill, 0.001) << elo;
    }
    EXPECT_EQ(
        Build<LevelInfoElement>("<Object><LevelInfoElement/></Object>")->GetPosToIndex(5, {120, 130}, -220),
        glm::vec2(285, -410));
}

TEST_F(EloRoadTest, TheSeasonsClockCountsItsLastDayDownAndGoes) {
    Tap("NextEloRewardButton");
    // Moves the clock to 160 minutes before the season's end, which is 02:40:00. The extra 0.01 is
    // about half a second for the frames until the text is read, and the pattern allows 02:39:59
    // too.
    Later(LobbyModel::EndOfTierLeagueSeason() - Engine::Clock::UtcNow() - TimeSpan::FromMinutes(160.01));
    Press("ArenasTab");
    Step();
    EXPECT_THAT(TextsOf("Arenas/Season"), testing::ContainsRegex("ends in 02:(40:00|39:59).*from 2700"));
    int endings = 0;
    Get<LeagueNotice>("Arenas/Season")->TimeOver.Add([&] { ++endings; });
    StayApart(); // the frame of the lobby, which asks what the season has brought, is not there
    // Three hours go past the 160 minutes that were left. The wait after it gives the clock time
    // to report the end a second time, which it must not do.
    Later(TimeSpan::FromHours(3));
    Wait(2);
    EXPECT_EQ(endings, 1);
    EXPECT_FALSE(IsShown("Arenas/Season"));
}

TEST_F(EloRoadTest, TheNoticeLeadsToTheRankingInALeagueAndElseToTheRoad) {
    int opened = -1;
    // Takes the place of the real ranking and notes the tab asked for. It holds a reference to a
    // local variable, so it is taken out again below, before the test ends.
    Openers::Instance().Ranking.Open = [&](int tab) { opened = tab; };
    BestEloUpNoticePopup::Instance()->OnShow();
    Wait(0.8);
    EXPECT_EQ(TextOf("Header/League"), "Gold League!");
    EXPECT_FALSE(IsShown("Panel/Cards"));
    Tap("Panel/Ranking");
    EXPECT_EQ(opened, 1);
    Openers::Instance().Ranking.Open = nullptr;

    // At 520 the player is in no league, so the notice offers the road instead of the ranking and
    // closes itself on the way there.
    StandAt(520, 520);
    BestEloUpNoticePopup::Instance()->OnShow();
    Wait(0.8);
    EXPECT_FALSE(IsShown("Panel/Ranking"));
    Tap("Panel/Road");
    EXPECT_TRUE(EloInfoPopup::IsOpen());
    EXPECT_FALSE(BestEloUpNoticePopup::IsOpen());
}

TEST_F(EloRoadTest, Pictures) {
    for (const std::string language : {"_en", "_ko"}) {
        // Waits before each picture, so that it shows the popup at rest and not half open.
        const auto save = [&](const std::string& name) {
            Wait(0.9);
            SavePicture(name + language);
        };
        StandAt(3300, 3500);
        // StandAt has just left the rewards uncollected. Marking them as paid keeps Collect
        // buttons out of the pictures of the leagues.
        EditRecord([](Ledger& books) {
            for (auto& [id, isPaid] : books.Me.Missions)
                isPaid = true;
        });
        Press("MysticOrbButton");
        save("EloRoadLeagues");
        PressBack();
        Tap("NextEloRewardButton");
        Press("ArenasTab");
        save("EloPageLeagues");
        PressBack();
        Build<LeagueGradeElement>(
            R"(<Object name="Badge" position="0 -300"><LeagueGradeElement _markContainer="."/>
            <Button click="OnShowRewardPopup"/></Object>)")
            ->OnSetData(ConsumeGrade::Silver);
        Press("Canvas/Badge");
        save("LeagueInfo");
        PressBack();
        // Removed by hand, because the next language builds another object of the same name and
        // the press must find that one.
        Engine::SceneObject::Destroy(Find("Canvas/Badge"));
        LeagueRewardPopup::Instance()->OnShow(*Tables().MissionRewardInfos()[5003]);
        save("LeagueReward");
        PressBack();
        GetSummonerPopup::Instance()->OnShow(2);
        save("GetSummoner");
        PressBack();

        // The best rating of 330 leaves the rewards at 100, 130 and 300 open, so the road has a
        // Collect button to press.
        StandAt(240, 330);
        BestEloUpNoticePopup::Instance()->OnShow();
        save("BestEloUp");
        Tap("Panel/Road");
        Tap("Card/Collect");
        save("EloRoad");
        PressBack();
        Press("NextEloRewardButton");
        save("EloLadder");
        Press("ArenasTab");
        Drag("Arenas/List", {0, -400}, 1);
        save("EloPage");
        PressBack();
        // Comes at the end of the first round, so the second one saves its pictures in Korean.
        SpeakKorean();
    }
}

}
