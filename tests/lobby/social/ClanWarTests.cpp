#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/war/cards/ClanWarCardInfoPopup.h"
#include "lobby/social/war/deck/ClanWarResetMessageBox.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResult.h"
#include "lobby/social/war/ranks/WarRanking.h"
#include "online/requests/clan/ClanHandler.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/MailRequests.h"
#include "practice/lobby/families/Families.h"
#include "tests/lobby/social/SocialTabTest.h"

#include <gmock/gmock.h>

namespace {

using Common::Utility::ToJson;
using Engine::TimeSpan;
using Practice::Service::Shared;
using testing::HasSubstr;
using testing::Not;
namespace WarPath = RestfulAPI::ClanWar;

constexpr double preparing = 49, fighting = 160, counting = 167.9, over = 169; // hours after the application

class ClanWarTest : public SocialTabTest {
protected:
    void OpenWarPage() {
        OpenAsMaster();
        Wait(1.2);
        Tap("WarTab");
    }
    void EditMyPart(const std::function<void(Lobby::ClanWarMemberModel&)>& change) {
        Service().Edit(Me().Pid, [&](Ledger& books) { change(books.Me.War.Record); });
    }
    void OpenAfter(double hours) {
        Later(TimeSpan::FromHours(hours));
        OpenWarPage();
    }
    static void OpenResult() {
        Social::ClanWarSeasonEndResult::OfferOnce();
        AwaitAnswers();
    }
    void AnswerWithGroup(const std::vector<Lobby::ClanWarClanRankModel>& clans) {
        Lobby::ClanWarGroupRankResponse reply{.IsPrevSeason = true, .Tier = 2};
        for (const auto& clan : clans)
            reply.Rank.push_back(Shared(clan));
        Service().Fail(WarPath::PointRank, {.Body = ToJson(reply)});
    }
};

TEST_F(ClanWarTest, ThePageFollowsASeasonByItself) {
    OpenWarPage();
    for (const auto name : {"Stage/Apply", "Buttons/Enter"})
        Tap(name);
    TapText("MessageBox", "Enter");
    EXPECT_FALSE(IsShown("ClanWarApplyPopup"));
    EXPECT_THAT(TextsOf("ClanWarApplyComplete"), HasSubstr("1d 23h"));

    double now = 0;
    for (const auto& [hours, screen] :
         {std::pair(preparing, "ClanWarReady"), {fighting, "ClanWarBattle"}, {counting, "ClanWarApply"}}) {
        Later(TimeSpan::FromHours(hours - std::exchange(now, hours)));
        Wait(2.5);
        EXPECT_TRUE(IsShown(screen)) << screen;
        if (hours == fighting)
            EXPECT_THAT(TextsOf("Standings"), HasSubstr("Golden Slings|" + TextOf("Stars/Clan/Count") + '|'));
    }
    Tap("Notice/Button");
    EXPECT_THAT(TextOf("Notice/Bubble"), HasSubstr("Time left: 00:0"));
    SavePicture("WarClosedTip");

    Later(TimeSpan::FromHours(1));
    Wait(2.5);
    EXPECT_TRUE(IsShown("Stage/Apply"));
    EXPECT_TRUE(War().IsShowClanWarResult());
}

TEST_F(ClanWarTest, AServiceThatIsLateIsAskedEveryTenSeconds) {
    ApplyForTheWar();
    OpenWarPage();
    const size_t before = RequestsTo(WarPath::ClanWarInfo).size();
    Service().Fail(WarPath::ClanWarInfo, {.Code = Lobby::LobbyErrors::DbError}, 2);
    Later(TimeSpan::FromHours(preparing));
    Wait(15);
    EXPECT_EQ(RequestsTo(WarPath::ClanWarInfo).size(), before + 2);
    EXPECT_EQ(TextOf("ClanWarApplyComplete/Stage/Timer"), "Updating...");
    Wait(9);
    EXPECT_TRUE(IsShown("ClanWarReady"));
}

TEST_F(ClanWarTest, AStepThatIsVeryLateIsSoonSeenAllTheSame) {
    ApplyForTheWar();
    OpenWarPage();
    const auto notYet =
        ToJson(Lobby::MyClanWarInfoModel{.SeasonInfo = War().SeasonInfo, .ClanWarClan = War().ClanInfo});
    const auto pass = [](int seconds) {
        for (int second = 0; second < seconds; ++second) {
            Later(TimeSpan::FromSeconds(1));
            Step();
        }
    };
    struct Case {
        double Hours;
        Practice::Fault Fault;
        int Questions; // in twelve minutes
        int SecondsToSeeIt;
        const char* Screen;
    };
    // A service that answers is asked every ten seconds. One that fails is spared.
    for (const Case& it :
         {Case{preparing, {.Body = notYet}, 72, 11, "ClanWarReady"},
          {over - preparing, {.Code = Lobby::LobbyErrors::DbError}, 18, 61, "Stage/Apply"}}) {
        Service().Fail(WarPath::ClanWarInfo, it.Fault, Practice::LobbyService::Always);
        const size_t before = RequestsTo(WarPath::ClanWarInfo).size();
        Later(TimeSpan::FromHours(it.Hours));
        pass(720);
        EXPECT_NEAR(double(RequestsTo(WarPath::ClanWarInfo).size() - before), it.Questions, 2) << it.Screen;
        EXPECT_FALSE(IsShown(it.Screen));
        Service().StopFailing();
        pass(it.SecondsToSeeIt);
        EXPECT_TRUE(IsShown(it.Screen)) << it.Screen;
    }
}

TEST_F(ClanWarTest, AClanThatIsToldOfNoPointsHasNoneYet) {
    ApplyForTheWar();
    EditMyClan([](auto& clan) { clan.War.Rivals.clear(); });
    OpenAfter(preparing);
    EXPECT_TRUE(IsShown("ClanWarReady"));
    OpenAfter(fighting - preparing);
    EXPECT_TRUE(IsShown("ClanWarBattle"));
    EXPECT_EQ(War().PointInfo->CombatPoint, 0);
    SavePicture("WarWithoutRivals");
}

TEST_F(ClanWarTest, OnlyALeaderOfEnoughMembersApplies) {
    OpenWarPage();
    Tap("Stage/Apply");
    Tap("Buttons/Enter");
    Me().MyMemberInfo->Grade = int(Lobby::Clan::Grade::Member);
    TapText("MessageBox", "Enter");
    EXPECT_TRUE(IsShown("LeadersOnly") && IsShown("CannotEnter"));
    EXPECT_THAT(RequestsTo(WarPath::JoinClanWars), testing::IsEmpty());
    PressBack();

    EditMyClan([](auto& clan) { clan.Members.resize(2); });
    OpenWarPage();
    Tap("CannotApply");
    EXPECT_EQ(TextOf("Need/Members"), "2/3");
    SavePicture("WarTooFew");
    Tap("ChatTab");
    EXPECT_FALSE(IsShown("WarClock"));
}

TEST_F(ClanWarTest, TheChatOffersTheWarToLeadersOnly) {
    OpenWarPage();
    Tap("ChatTab");
    for (const bool isLeader : {true, false, true}) {
        EXPECT_EQ(IsShown("WarClock"), isLeader);
        EditMyClan([](auto& clan) { std::swap(clan.Members[0].Grade, clan.Members.back().Grade); });
        Clans().Clans().RequestMyClanInfo();
        AwaitAnswers();
    }
}

TEST_F(ClanWarTest, AClanThatSatASeasonOutAppliesAsSoonAsItIsOver) {
    OpenAfter(fighting);
    EXPECT_TRUE(IsShown("CannotApply") && IsShown("Stage/Notice"));
    SavePicture("WarClosed");
    Later(TimeSpan::FromHours(over - fighting));
    Wait(12);
    EXPECT_TRUE(IsShown("Stage/Apply") && IsShown("Stage/Timer"));
    EXPECT_FALSE(IsShown("Stage/Notice"));
}

TEST_F(ClanWarTest, ARankingThatIsClosedAndOpenedAgainIsThere) {
    ApplyForTheWar();
    OpenAfter(fighting);
    Tap("Banner/Ranking");
    PressBack();
    Press("Banner/Ranking");
    Wait(1);
    AwaitAnswers();
    EXPECT_THAT(TextsOf("ClanWarRankPopup"), HasSubstr("Golden Slings"));
}

TEST_F(ClanWarTest, ARefusedApplicationIsNamedAndLeavesThePage) {
    OpenWarPage();
    Service().Fail(WarPath::JoinClanWars, {.Code = Lobby::LobbyErrors::NoSeason});
    Tap("Stage/Apply");
    Tap("Buttons/Enter");
    TapText("MessageBox", "Enter");
    EXPECT_THAT(TextsOf("MessageBox"), HasSubstr("NoSeason"));
    EXPECT_TRUE(IsShown("Stage/Apply"));
}

TEST_F(ClanWarTest, WhatIsOpenAsAStepEndsIsNeitherRefusedNorUndone) {
    OpenWarPage();
    Tap("Stage/Apply");
    Tap("Buttons/Enter");
    Later(TimeSpan::FromHours(preparing));
    Wait(2.5);
    TapText("MessageBox", "Enter");
    EXPECT_FALSE(IsShown("MessageBox") || IsShown("ClanWarApplyPopup"));

    Later(TimeSpan::FromHours(over - preparing));
    ApplyForTheWar();
    OpenAfter(fighting);
    for (const auto name : {"Foot/WarDeck", "Card909", "Select/Info"})
        Tap(name);
    Social::ClanWarResetMessageBox::OnShow(Engine::Clock::UtcNow());
    Social::ClanWarCardInfoPopup::Instance()->OnShow();
    EXPECT_TRUE(IsShown("ClanWarDeck") && IsShown("ClanWarMonsterTooltip") &&
                IsShown("ClanWarCardInfoPopup"));
    Later(TimeSpan::FromHours(over - fighting));
    Wait(2.5);
    for (const auto name :
         {"ClanWarDeck", "ClanWarMonsterTooltip", "ClanWarResetMessageBox", "ClanWarCardInfoPopup"})
        EXPECT_FALSE(IsShown(name)) << name;
}

TEST_F(ClanWarTest, WhoLeavesTheClanIsOutOfItsWar) {
    ApplyForTheWar();
    OpenAfter(preparing);
    Tap("ChatTab");
    EXPECT_THAT(TextsOf("WarClock"), HasSubstr("Preparation|3d 22h|"));
    Later(TimeSpan::FromHours(fighting - preparing));
    Wait(2.5);
    EXPECT_THAT(TextsOf("WarClock"), HasSubstr("|07:"));
    StayApart(); // the service knows nothing of this departure
    Social::MyClan::Forget();
    Wait(1.2);
    EXPECT_FALSE(IsShown("ClanWarReady") || IsShown("WarClock") || IsShown("Stage/Apply"));
}

TEST_F(ClanWarTest, ALowRatingLocksThePage) {
    LogIn(Profile::Veteran);
    for (const int elo : {200, 199}) {
        Service().Edit(Me().Pid, [&](Ledger& books) { books.Me.Elo = books.Me.BestElo = elo; });
        OpenWarPage();
        EXPECT_EQ(IsShown("ClanWarLock"), elo == 199);
    }
    SavePicture("WarLock");
}

TEST_F(ClanWarTest, ThePreparationShowsTheLevelAndTellsOfTheNextButTheLastTwo) {
    ApplyForTheWar();
    Later(TimeSpan::FromHours(preparing));
    struct Case {
        int Points;
        const char* Level;
        bool TellsOfTheNext, IsMax;
    };
    for (const Case& it : {Case{49, "1", true, false},
                           {1199, "6", true, false},
                           {1200, "7", false, false},
                           {2600, "9", false, true}}) {
        EditMyClan([](auto& clan) { clan.Members.resize(1); });
        EditMyPart([&](auto& mine) { mine.PublicCDP = it.Points; });
        OpenWarPage();
        EXPECT_EQ(TextOf("Level/Number"), it.Level);
        EXPECT_EQ(IsShown("Foot/Next"), it.TellsOfTheNext) << it.Points;
        EXPECT_EQ(IsShown("Points/Max"), it.IsMax) << it.Points;
        if (it.TellsOfTheNext)
            EXPECT_EQ(TextOf("Missing/Count"), "1");
        EXPECT_THAT(TextsOf("Standings/Viewport/Content/Best"), HasSubstr("Marigold|Nobody yet|Nobody yet|"));
    }
    SavePicture("WarHighestLevel");
}

TEST_F(ClanWarTest, OwnPointsAreCountedAsTheyCome) {
    ApplyForTheWar();
    OpenAfter(preparing);
    EXPECT_TRUE(IsShown("Own/None"));
    Handler().Decks().LevelUpMonster(908, false);
    AwaitAnswers();
    const int points = Record().War.Record.PrivateCDP;
    EXPECT_GT(points, 0);
    EXPECT_EQ(TextOf("Own/Mine"), std::to_string(points) + " P");
    EXPECT_FALSE(IsShown("Own/None"));

    StayApart(); // the practice service's mails bring none
    Service().Fail(RestfulAPI::Lobby::ReceiveMailReward, {.Body = R"({"PrivateCDP":70})"});
    Handler().Mail().ReceiveMailReward(Record().Mails.at(0).OidMail);
    AwaitAnswers();
    EXPECT_EQ(TextOf("Own/Mine"), "70 P");
}

TEST_F(ClanWarTest, TheBattleButtonShowsEachResultAndStopsAtTheLimit) {
    ApplyForTheWar();
    Later(TimeSpan::FromHours(fighting));
    struct Case {
        int Most, Wins, Losses;
        std::string Slots;
    };
    for (const Case& it : {Case{5, 2, 1, "WWL--"}, {40, 9, 0, "WWWWWWWW"}, {5, 3, 2, "WWWLL"}}) {
        EditMyPart([&](auto& mine) {
            mine.MaxCombatCount = it.Most;
            mine.CombatWin = it.Wins;
            mine.CombatLose = it.Losses;
        });
        OpenWarPage();
        std::string slots;
        for (const auto& slot : Find("Battles")->Children())
            if (slot->IsShown())
                slots += "-WL?"[slot->Child("Win")->IsShown() + 2 * slot->Child("Lose")->IsShown()];
        EXPECT_EQ(slots, it.Slots);
        EXPECT_EQ(IsShown("Foot/Fight"), it.Wins + it.Losses < it.Most);
    }
    EXPECT_EQ(TextOf("Stars/Own"), "0/15");
    EXPECT_NEAR(Get<Engine::Picture>("Passed/Filling")->FillAmount(), 0.67, 0.02);
    Tap("NoFight");
    EXPECT_THAT(Notice(), HasSubstr("all your battles"));
    SavePicture("WarFoughtOut");
    EXPECT_THAT(RequestsTo(RestfulAPI::Lobby::EnqueuePlayer), testing::IsEmpty());
}

TEST_F(ClanWarTest, HalfOfAGroupRisesAndHalfFalls) {
    struct Case {
        int Tier;
        std::string Fates;
    };
    for (const Case& it : {Case{2, "++=--"}, {2, "++--"}, {3, "===--"}, {1, "++==="}, {2, "="}}) {
        std::string fates;
        for (int place = 0; place < std::ssize(it.Fates); ++place)
            fates += "+=-"[int(Social::WarRanking::FateOf(place, int(it.Fates.size()), it.Tier))];
        EXPECT_EQ(fates, it.Fates) << it.Tier;
    }
}

TEST_F(ClanWarTest, TheResultCountsTheTrophiesUpAndIsOfferedOnce) {
    ApplyForTheWar();
    OpenAfter(over);
    AnswerWithGroup({{.OidClan = Social::MyClan::Id(),
                      .PublicCDP = 1,
                      .CombatPoint = 145,
                      .TrophyPoint = 110,
                      .LastTrophyPoint = 100}});
    OpenResult();
    EXPECT_EQ(TextOf("Trophies/Total"), "100");
    std::vector<std::string> gains;
    for (int frame = 0; frame < 300; ++frame) {
        Step();
        gains.push_back(TextOf("Gains/Trophies/Gain"));
    }
    EXPECT_THAT(gains, testing::IsSupersetOf({"-4", "+10"}));
    Wait(1);
    EXPECT_EQ(TextOf("Trophies/Total"), "110");
    Tap("Buttons/Ok");
    EXPECT_TRUE(IsShown("ClanWarNextSeasonLeagueInfo"));
    PressBack();
    OpenResult();
    EXPECT_FALSE(IsShown("ClanWarSeasonEndResult"));
}

TEST_F(ClanWarTest, AResultWhoseRankingIsRefusedIsOfferedAgain) {
    ApplyForTheWar();
    OpenAfter(over);
    Wait(1.1);
    Service().Fail(WarPath::PointRank, {.Code = Lobby::LobbyErrors::DbError});
    OpenResult();
    EXPECT_FALSE(Social::ClanWarSeasonEndResult::IsOpen());
    AnswerWithGroup({{.OidClan = 1, .PublicCDP = 5}});
    OpenResult();
    EXPECT_TRUE(IsShown("ClanWarSeasonEndResult"));
}

TEST_F(ClanWarTest, AResultWhoseRankingComesAtTheSecondTryIsShown) {
    ApplyForTheWar();
    OpenAfter(over);
    Wait(1.1);
    Service().Fail(WarPath::PointRank, {.Delay = 60});
    AnswerWithGroup({{.OidClan = 1, .PublicCDP = 5}});
    Social::ClanWarSeasonEndResult::Instance()->OnShow();
    for (int second = 0; second < 13; ++second)
        Engine::Step(1);
    AwaitAnswers();
    EXPECT_TRUE(IsShown("ClanWarSeasonEndResult"));
}

TEST_F(ClanWarTest, AResultWithoutDataNeverStandsInTheWay) {
    ApplyForTheWar();
    OpenAfter(over);
    const auto open = [] {
        Wait(1.1);
        Social::ClanWarSeasonEndResult::Instance()->OnShow();
        AwaitAnswers();
    };
    Service().Fail(WarPath::PointRank, {.Code = Lobby::LobbyErrors::DbError});
    open();
    Tap("ChatTab");
    PressBack();
    EXPECT_TRUE(IsShown("MessageBox")); // whether to quit
    PressBack();
    AnswerWithGroup({{.OidClan = Social::MyClan::Id()}});
    open();
    EXPECT_FALSE(IsShown("ClanWarSeasonEndResult") || IsShown("ClanWarNextSeasonLeagueInfo"));

    AnswerWithGroup({{.OidClan = 1, .PublicCDP = 5}});
    open();
    Wait(1.5);
    EXPECT_FALSE(IsShown("Gains/Trophies"));
    EXPECT_EQ(Get<Engine::Text>("ClanWarSeasonEndResult/Panel/Words")->Alpha(), 1);
}

class ClanWarPictureTest : public ClanWarTest, public testing::WithParamInterface<std::string> {
protected:
    static void Look(const std::string& name) {
        EXPECT_THAT(TextsOf("Social"), Not(HasSubstr("UI.")));
        SavePicture("War" + name + GetParam());
    }
    static void Visit(const std::string& button, const std::string& name) {
        Tap(button);
        Look(name);
        PressBack();
    }
};

TEST_P(ClanWarPictureTest, EveryScreenOfASeasonOpens) {
    if (GetParam() == "Korean")
        SpeakKorean();
    OpenWarPage();
    Look("Apply");
    Visit("Stage/Apply", "ApplyPopup");
    Visit("Links/LastWar", "NoRanking");
    Tap("Links/Guide");
    Look("Guide");
    Visit("Links/DeckPoints", "DeckPoints");
    PressBack();
    Tap("ChatTab");
    Look("Clock");

    ApplyForTheWar();
    OpenAfter(20);
    Look("Waiting");
    Tap("Links/Leagues");
    Look("Leagues");
    Visit("League/Rewards", "Rewards");
    PressBack();

    OpenAfter(60);
    Look("Ready");
    Visit("OwnClan", "MembersReady");
    EditMyPart([](auto& mine) {
        mine.PublicCDP = 120;
        mine.CombatPoint = 7;
        mine.CombatWin = 2;
    });
    OpenAfter(fighting - 80);
    Look("Battle");
    Visit("OwnClan", "MembersBattle");
    Visit("Banner/Ranking", "Ranking");

    OpenAfter(over - fighting);
    OpenResult();
    Wait(3.4);
    Look("ResultFlying");
    Wait(3);
    Look("Result");
    Tap("Buttons/Ok");
    Wait(1.2);
    Look("NextLeague");
    PressBack();
    Social::ClanInfoPopup::Instance()->OnShow(Social::MyClan::Id(), Social::ClanInfoPopup::Tabs::ClanPrevWar);
    Wait(0.5);
    Look("Previous");
    Tap("OwnClan/Open");
    EXPECT_THAT(TextsOf("PreviousWarPage/Members"), HasSubstr("Marigold"));
    Look("PreviousMembers");
}

INSTANTIATE_TEST_SUITE_P(, ClanWarPictureTest, testing::Values("English", "Korean"));

}
