/*
 * Plays a player's clan requests against a simulated service: searching, joining, founding,
 * moderating, leaving and advertising. A test logs in, calls a request object, lets replies arrive
 * with AwaitAnswers, Step or Wait, and then compares up to three sides: the client's data in Me()
 * and MyClan, the service's world in Service().Look and Record(), and the messages held by the
 * fake chat client. CountOf separates what the client refused by itself from what the service
 * refused, since a call stopped here adds no request. Faults and canned answers are set before the
 * call that is to meet them.
 */
#include "foundation/events/lobby/ClanEvents.h"
#include "foundation/util/NumberObfuscator.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanAPI.h"
#include "online/requests/clan/ClanAdAPI.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "tests/online/requests/RequestTest.h"
#include "tests/online/support/FakeChatClient.h"
#include "ui/loading/Cover.h"

namespace {

using namespace Social;
using Lobby::Clan::Grade;
using Lobby::Clan::PublicType;
using Outcome = Events::OnCreateOrUpdateClanParam::ErrorType;
using Practice::Service::World;
namespace ClanPath = RestfulAPI::Clan;

class ClanRequestsTest : public RequestTest {
protected:
    // Step(2) gives the entry time to finish: tests read the clan, its members and the chat
    // channel right after this call.
    void LogInAsMaster() {
        Hub();
        LogIn(Profile::Veteran);
        Step(2);
    }
    // The login comes first because EditRecord changes the books of the player who is logged in;
    // tests pass 200 or 1 where a low rating matters.
    void LogInWithoutClan(int elo = 500) {
        Hub();
        LogIn();
        EditRecord([&](Ledger& books) { books.SetElo(elo); });
    }
    // Gives 0 when no clan has the name. MyClan::Id() is 0 outside a clan too, so a comparison of
    // the two proves something only for a name that exists in the world.
    int ClanNamed(const std::string& name) {
        return Service().Look([&](const World& world) {
            for (const auto& [id, clan] : world.Clans)
                if (clan.Settings.ClanName == name)
                    return id;
            return 0;
        });
    }
    // A callback that notes the code of each reply.
    auto Note() {
        // Failures on the client's side are folded into one code, so a test can tell them from an
        // error that the service reported. The callback holds the fixture's pointer and must not
        // outlive it.
        return [this](const Lobby::DefaultResponseModel& reply) {
            codes.push_back(IsClientFail(reply) ? clientFail : reply.ErrorCode);
        };
    }
    // Waits first and then empties the list, so the next check sees only codes that came after
    // this one.
    std::vector<LobbyErrors> TakeCodes() {
        AwaitAnswers();
        return std::exchange(codes, {});
    }

    // A value of the test's own, kept apart from the error codes that the tests expect by name.
    static constexpr LobbyErrors clientFail{-1};
    std::vector<LobbyErrors> codes;
    // Installed while the fixture is built, hence before any login in a test body; a test can set
    // FailingConnects before the first connect.
    std::shared_ptr<FakeChatClient> chat = FakeChatClient::Install();
};

TEST_F(ClanRequestsTest, TheEntryBringsTheOwnClanItsWarAndItsChat) {
    LogInAsMaster();
    EXPECT_EQ(MyClan::MyGrade(), Grade::Master);
    EXPECT_TRUE(Lobby::MyClanWarInfo::Instance().IsInApplyTime());
    EXPECT_EQ(chat->Channel, std::to_string(MyClan::Id()));
    EXPECT_EQ(chat->Friends.size(), Me().MyClanInfo->Members.size());
    EXPECT_THAT(chat->Published, IsEmpty());

    // The entry has already fetched the clan, so asking for one's own clan raises the event from
    // the data at hand and the request count stays at 1.
    HeardRecords<Event::OnClanInfo, Events::OnClanInfoParam> shown;
    Clans().Clans().RequestClanInfo(MyClan::Id());
    EXPECT_EQ(shown.All.size(), 1u);
    EXPECT_EQ(CountOf(ClanPath::MyClanInfo), 1u);

    // The dirty flag forces a second request. Its reply carries no clan: no further event may be
    // raised, and the membership known so far has to stay.
    Answer(ClanPath::MyClanInfo, "{}");
    Me().IsClanInfoDirty = true;
    Clans().Clans().RequestClanInfo(MyClan::Id());
    EXPECT_EQ(CountOf(ClanPath::MyClanInfo), 2u);
    EXPECT_EQ(shown.All.size(), 1u);
    EXPECT_NE(MyClan::Id(), 0);
}

TEST_F(ClanRequestsTest, AnAnswerFromBeforeTheFarewellMakesNobodyAMemberAgain) {
    LogInAsMaster();
    // The delay lets the clan info, asked for while still a member, arrive after the leave has
    // been answered. Taking it over then would put the player back into the clan.
    Service().Fail(ClanPath::MyClanInfo, {.Delay = 0.3});
    Clans().Clans().RequestMyClanInfo();
    Clans().Members().LeaveClan();
    AwaitAnswers();
    EXPECT_EQ(MyClan::Id(), 0);
    EXPECT_EQ(Me().Playerinfo->OidClan, 0);

    // Discarding old replies must not go on for ever: after a new join, a fresh clan info has to
    // count again.
    Clans().Members().JoinClan(ClanNamed("First Fling"));
    AwaitAnswers();
    Clans().Clans().RequestMyClanInfo();
    AwaitAnswers();
    EXPECT_EQ(MyClan::Id(), ClanNamed("First Fling"));
}

TEST_F(ClanRequestsTest, SearchesFindByNameTagAndFilter) {
    Foundation::NumberObfuscator::SetKey("000102030405060708090a0b0c0d0e0f");
    LogInWithoutClan();
    HeardRecords<Event::OnSearchClan, Events::OnSearchClanParam> found;
    // Waits for the reply and reads the latest event, so it is called once after every search
    // whose result matters.
    const auto names = [&] {
        AwaitAnswers();
        std::vector<std::string> all;
        for (const auto& clan : found.Last().ClanList)
            all.push_back(clan->ClanName);
        return all;
    };
    ClanRequests& clans = Clans().Clans();
    // These three end in the client: nothing to search for, a text of 51 characters, and a single
    // letter combined with "_WORLD". The count of 0 covers them together.
    clans.SearchClan("", "");
    clans.SearchClan(std::string(51, 'a'));
    clans.SearchClan("a", "_WORLD");
    EXPECT_EQ(CountOf(ClanPath::Search), 0u);

    clans.SearchClan("fling");
    EXPECT_THAT(names(), ElementsAre("Maple Flingers", "First Fling"));
    // The plain search recognises a tag typed in place of a name; SearchClanTag below must find
    // the same clan by the same string.
    const std::string tag = Foundation::NumberObfuscator::ObfuscateInt(ClanNamed("Night Owls"));
    clans.SearchClan(tag);
    EXPECT_THAT(names(), ElementsAre("Night Owls"));
    // An empty text was refused above, but here filters come with it, so the search goes out.
    clans.SearchClan("", "KR", 0, true, PublicType::Unknown, true);
    EXPECT_THAT(names(), ElementsAre("말랑 몬스터"));
    clans.SearchClanTag(tag);
    EXPECT_THAT(names(), ElementsAre("Night Owls"));

    // Two calls in a row and a third after the reply make two requests, not three.
    clans.ClanAllList();
    clans.ClanAllList();
    EXPECT_EQ(names().size(), 12u);
    clans.ClanAllList();
    EXPECT_EQ(CountOf(ClanPath::AllList), 2u);
}

TEST_F(ClanRequestsTest, EachRuleOfJoiningHasItsAnswer) {
    LogInWithoutClan();
    HeardRecords<Event::OnJoinClan, Events::LobbyErrorParam> answers;
    HeardEvents<Event::OnJoinedClan> joined;
    // The order matters for the last two rows: the first application to "Les Frondeurs" is
    // accepted as a request, which is what makes the second one a repetition.
    const std::pair<const char*, LobbyErrors> cases[] = {{"Full House", LobbyErrors::ClanIsFull},
                                                         {"Iron Ricochet", LobbyErrors::NotEnoughELOPoint},
                                                         {"Night Owls", LobbyErrors::NeedPermission},
                                                         {"Les Frondeurs", LobbyErrors::Success},
                                                         {"Les Frondeurs", LobbyErrors::AlreadyRequestJoin}};
    for (const auto& [name, code] : cases) {
        // Moves the clock past the pause between two joins, so the call for the named clan goes
        // through. The one for "First Fling" follows at once and must be dropped, or its answer
        // would be the last one heard.
        Later(TimeSpan::FromSeconds(2));
        Clans().Members().JoinClan(ClanNamed(name));
        Clans().Members().JoinClan(ClanNamed("First Fling")); // too soon
        AwaitAnswers();
        EXPECT_EQ(answers.Last().ErrorCode, code) << name;
    }
    // A minute later the application has been granted, which the client learns at the next login.
    // The event comes once, although five joins were tried.
    Later(TimeSpan::FromSeconds(60));
    LogIn();
    EXPECT_EQ(MyClan::Id(), ClanNamed("Les Frondeurs"));
    EXPECT_THAT(joined.Take(), ElementsAre(Event::OnJoinedClan));
}

TEST_F(ClanRequestsTest, TheJoinNoticeOutlastsFailedConnectsAndASecondAttempt) {
    LogInWithoutClan();
    // The notice to the clan has to wait until the chat connects, which succeeds at the fourth
    // try.
    chat->FailingConnects = 3;
    Clans().Members().JoinClan(ClanNamed("First Fling"));
    Wait(1);
    // This second clan info arrives while connecting is under way. It must neither start a second
    // series of tries nor lose or double the notice: after 5.5 in all there are 3 connects, after
    // 6.5 there are 4.
    Clans().Clans().RequestMyClanInfo();
    Wait(4.5);
    EXPECT_EQ(chat->Connects, 3);
    Wait(1);
    EXPECT_EQ(chat->Connects, 4);
    // The comma after the number keeps the pattern from matching a type such as 10.
    EXPECT_THAT(chat->Published, ElementsAre(HasSubstr(R"("MessageType":1,)")));
    EXPECT_EQ(Me().Progresses.Get("JoinClan"), 1);
}

TEST_F(ClanRequestsTest, ConnectingGivesUpAfterTenPasses) {
    // Set before the login, because the login starts the connecting. 100 is far more than the
    // client will try, so it is the client that stops.
    chat->FailingConnects = 100;
    LogInAsMaster();
    Wait(23);
    EXPECT_EQ(chat->Connects, 10);
    // Giving up is not final: the next clan info begins anew, and its first try is the eleventh
    // connect.
    Clans().Clans().RequestMyClanInfo();
    Step();
    EXPECT_EQ(chat->Connects, 11);
}

TEST_F(ClanRequestsTest, AnInvitationComesAtTheRatingOfClans) {
    LogInWithoutClan(200);
    // Accepting takes the id of the mail, not of a clan; the invitation is expected as the first
    // mail in the box.
    Clans().Members().AcceptInviteClan(Record().Mails.front().OidMail);
    AwaitAnswers();
    EXPECT_NE(MyClan::Id(), 0);
    EXPECT_EQ(Record().Mails.size(), 1u);
}

TEST_F(ClanRequestsTest, FoundingCostsTheSameOnBothSides) {
    LogInWithoutClan(1);
    HeardRecords<Event::OnCreateClan, Events::OnCreateOrUpdateClanParam> outcomes;
    const auto found = [&](const std::string& name, const std::string& description) {
        Clans().Clans().CreateClan(name, 3, "KR", description, 0, PublicType::Public, false);
        AwaitAnswers();
        return outcomes.Last().ErrorCode;
    };
    // The player lacks the gold in these three calls, so the codes also show the order of the
    // checks: name, then description (121 characters are too many), then gold.
    EXPECT_EQ(found("x", ""), Outcome::InvalidName);
    EXPECT_EQ(found("Pebbles", std::string(121, 'a')), Outcome::InvalidDesc);
    EXPECT_EQ(found("Pebbles", ""), Outcome::NotEnoughGold);
    EditRecord([](Ledger& books) { books.Grant({.Gold = 1000}); });
    // Moves all the shown gold into UnseenGold, leaving 0 on display. Founding still succeeds, so
    // the price is measured against both together, and the agreement check afterwards proves the
    // sum right.
    Me().UnseenGold = std::exchange(Me().NumericPlayerInfo()->Gold, 0); // a popup is still to show it
    EXPECT_EQ(found("Pebbles", "Hello"), Outcome::Success);
    ExpectAgreement();

    Step(2);
    // Just the rating and the automatic acceptance change. -1, the missing description and Unknown
    // mean "leave as it is", and "Moon" is not taken as a location, so badge 3, "Hello" and "KR"
    // survive from the founding.
    Clans().Clans().UpdateClanInfo(-1, std::nullopt, 300, PublicType::Unknown, "Moon", true);
    AwaitAnswers();
    Clans().Clans().RequestClanInfo(MyClan::Id());
    AwaitAnswers();
    // Bound after the last reply, as a new clan info may replace the object it refers to.
    const Lobby::ClanModel& clan = *Me().MyClanInfo->Info;
    EXPECT_EQ(std::tie(clan.BadgeIndex, clan.Descr, clan.RequireElo, clan.Location, clan.AutoAccept),
              std::tuple(3, "Hello", 300, "KR", true));
    EXPECT_THAT(chat->Published, ElementsAre(HasSubstr(R"("MessageType":9,)")));
}

TEST_F(ClanRequestsTest, ATextThatGotLostArrivesAndIsSavedOnceThoughTheButtonWasTappedTwice) {
    LogInAsMaster();
    HeardRecords<Event::OnUpdateClan, Events::OnCreateOrUpdateClanParam> outcomes;
    // The first request fails and is repeated by the client, while the second tap is dropped. That
    // makes two requests but one outcome. The screen stays covered until the repetition has been
    // answered, which takes less than 1.2.
    Service().Fail(ClanPath::UpdateClan, {.Status = 500});
    for (int taps = 0; taps < 2; ++taps)
        Clans().Clans().UpdateClanInfo(-1, "Hello", -1, PublicType::Unknown, "", true);
    AwaitAnswers();
    EXPECT_TRUE(UI2::IsScreenCovered());
    Wait(1.2);
    EXPECT_FALSE(UI2::IsScreenCovered());
    EXPECT_EQ(Service().Look([](const World& world) { return world.ClanOf(Me().Pid)->Settings.Descr; }),
              "Hello");
    EXPECT_EQ(CountOf(ClanPath::UpdateClan), 2u);
    EXPECT_EQ(outcomes.All.size(), 1u);
}

TEST_F(ClanRequestsTest, QuickDecisionsEachAnnounceTheirOwnPlayerAndRefusedOnesNobody) {
    LogInAsMaster();
    std::vector<std::shared_ptr<Lobby::GetRequestJoinModel>> applicants;
    Clans().Members().GetRequestJoinList([&](const auto& reply) { applicants = reply.RequestList; });
    AwaitAnswers();
    ASSERT_EQ(applicants.size(), 3u);

    // The refusal meets the first of three calls sent without waiting in between. Each reply must
    // therefore find its own applicant: a single shared "current player" would announce the wrong
    // nickname.
    Refuse(ClanPath::AcceptJoin);
    for (const auto& applicant : applicants)
        Clans().Members().AcceptJoin(applicant->Nickname, applicant->OidAccount, Note());
    EXPECT_THAT(TakeCodes(), ElementsAre(LobbyErrors::DbError, LobbyErrors::Success, LobbyErrors::Success));
    // Takes the messages out, so the check after the kicks starts from an empty list.
    EXPECT_THAT(std::exchange(chat->Published, {}),
                ElementsAre(HasSubstr(applicants[1]->Nickname), HasSubstr(applicants[2]->Nickname)));

    // Brings the accepted players into the member list. A kick is given an account id, yet its
    // message contains the nickname.
    Clans().Clans().RequestMyClanInfo();
    AwaitAnswers();
    Refuse(ClanPath::Kick);
    // Of three kicks two are sent: a reason may have 100 characters, and 101 stop in the client.
    // The refusal falls on the kick without a reason, so the chat hears of the last player alone.
    Clans().Members().RequestClanKick(applicants[1]->OidAccount, "");
    Clans().Members().RequestClanKick(applicants[1]->OidAccount, std::string(101, 'a'));
    Clans().Members().RequestClanKick(applicants[2]->OidAccount, std::string(100, 'a'));
    EXPECT_EQ(CountOf(ClanPath::Kick), 2u);
    EXPECT_THAT(chat->Published, ElementsAre(HasSubstr(applicants[2]->Nickname)));
}

TEST_F(ClanRequestsTest, GradesAreTheMastersToGive) {
    LogInAsMaster();
    // A copy, so that an index keeps meaning the same person when the clan's list changes.
    const auto members = Me().MyClanInfo->Members;
    const auto change = [&](size_t member, Grade grade) {
        Clans().Members().UpdateClanMemberInfo(members.at(member)->OidAccount, grade, Note());
        return TakeCodes().at(0);
    };
    // Lowers the grade in the client's data alone. The service still knows a master, so
    // NeedPermission comes from the client's own check.
    Me().MyMemberInfo->Grade = int(Grade::Member);
    EXPECT_EQ(change(2, Grade::Manager), LobbyErrors::NeedPermission);
    Clans().Members().AcceptJoin("", 5, Note());
    // The id 0 gives InternalError even without the permission, so it is looked at before the
    // grade.
    Clans().Members().RefuseJoin(0, Note());
    EXPECT_THAT(TakeCodes(), ElementsAre(LobbyErrors::NeedPermission, LobbyErrors::InternalError));

    Me().MyMemberInfo->Grade = int(Grade::Master);
    // Nobody can be made master this way. Two promotions to manager still fit, and the third meets
    // the limit.
    EXPECT_EQ(change(2, Grade::Master), LobbyErrors::CanNotPromoteToMaster);
    EXPECT_EQ(change(2, Grade::Manager), LobbyErrors::Success);
    EXPECT_EQ(change(3, Grade::Manager), LobbyErrors::Success);
    EXPECT_EQ(change(4, Grade::Manager), LobbyErrors::ManagerIsFull);
}

TEST_F(ClanRequestsTest, OnlyALeaveThatSucceedsEndsTheMembership) {
    LogInAsMaster();
    const int clan = MyClan::Id();
    // Remembered now, because the client no longer has the clan's members to look at after
    // leaving.
    const int64_t manager = Me().MyClanInfo->Members.at(1)->OidAccount;
    // A refused leave shows a message box and must change nothing else: same clan, and no farewell
    // in the chat.
    Refuse(ClanPath::Leave);
    Clans().Members().LeaveClan();
    Step();
    EXPECT_TRUE(IsShown("MessageBox"));
    EXPECT_EQ(MyClan::Id(), clan);
    EXPECT_THAT(chat->Published, IsEmpty());

    Clans().Members().LeaveClan();
    Step(2);
    EXPECT_EQ(Me().Playerinfo->OidClan, 0);
    // The farewell has to be published before the chat disconnects; afterwards there would be no
    // connection to send it on.
    EXPECT_THAT(chat->Published, ElementsAre(HasSubstr(R"("MessageType":2,)")));
    EXPECT_FALSE(ParleyChatManager::IsConnected());
    // The clan lives on without its master: the service hands it to the manager.
    EXPECT_EQ(Service().Look([&](const World& world) { return world.Clans.at(clan).Master(); }), manager);
}

TEST_F(ClanRequestsTest, EveryCallerOfTheBoardsIsAnswered) {
    using enum LobbyErrors;
    LogInAsMaster();
    // Codes are noted as replies come in. The notice dropped in the client needs no round trip, so
    // its failure stands ahead of the other's success.
    Clans().Notices().CreateNotice("War at eight", Note());
    Clans().Notices().CreateNotice("Twice", Note());
    EXPECT_THAT(TakeCodes(), ElementsAre(clientFail, Success));

    ClanAdAPI& ads = Clans().Ads();
    // The four calls cover an id of 0, an empty name, a name one character too long (25) and the
    // longest one allowed (24).
    ads.GetDetail(0, Note());
    ads.SetAd("", "text", Note());
    ads.SetAd(std::string(25, 'a'), "text", Note());
    ads.SetAd(std::string(24, 'a'), "text", Note());
    EXPECT_THAT(TakeCodes(), ElementsAre(clientFail, NotDone, TooLong, Success));
    StayApart(); // the service knows nothing of this poverty
    Me().NumericPlayerInfo()->Jewel = 19;
    // The same empty name gave NotDone above; now the lack of jewels is reported, so the client
    // checks them first.
    ads.SetAd("", "", Note());
    // 170 is the lowest rating that may read the page, 169 is refused. The successful call has a
    // callback of its own, so it leaves no code in the list below.
    Me().Achievement()->numElo = 169;
    ads.GetPage(0, Note());
    Me().Achievement()->numElo = 170;
    std::string newest;
    ads.GetPage(0, [&](const Lobby::GetPageResponseModel& page) { newest = page.Items.at(0)->Name; });
    EXPECT_THAT(TakeCodes(), ElementsAre(NotEnoughJewel, NotEnoughELOPoint));
    EXPECT_EQ(newest, "Golden Slings");

    HeardEvents<Event::OnGetClanAdBanners> banners;
    // A refusal reaches the caller but raises no event. The call after it has an empty callback,
    // which is allowed, and its success is seen through the event.
    Refuse(RestfulAPI::ClanAd::GetBanners);
    ads.GetBanners(Note());
    EXPECT_THAT(TakeCodes(), ElementsAre(DbError));
    EXPECT_THAT(banners.Take(), IsEmpty());
    ads.GetBanners({});
    AwaitAnswers();
    EXPECT_EQ(banners.Take().size(), 1u);
}

}
