/*
 * Holds back an answer of the practice service, lets the player go on meanwhile, and checks that
 * the late answer does not undo what was done since. A Crossing describes one such case: which
 * path is late, how, what is played, and what to look at. Three lists of them feed a single
 * parameterized test, which enters the lobby, sets the fault, plays, waits for the answer and
 * compares client and service. The cases work by their timing: what the player does has to fall
 * between the request and the held answer.
 */
#include "engine/ui/RecyclingList.h"
#include "engine/ui/TextField.h"
#include "lobby/mail/MessageBoxPopup.h"
#include "lobby/ranking/RankingPopup.h"
#include "lobby/social/chat/CreateClanNoticePopup.h"
#include "lobby/social/clan/ClanInfoPopup.h"
#include "lobby/social/clan/RequestJoinListPopup.h"
#include "lobby/social/profile/ProfilePopup.h"
#include "online/account/AccountLinkController.h"
#include "online/platform/BillingManager.h"
#include "online/platform/standins/PracticeStore.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/NicknameRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/models/PlayerModels.h"
#include "practice/lobby/families/Families.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "ui/loading/LoadingPanel.h"

#include <gmock/gmock.h>

namespace {

using Common::Types::ConsumeGrade;
using Common::Types::PaymentType;
using Engine::TimeSpan;
using Lobby::LobbyErrors;
using testing::HasSubstr;
using testing::Not;
namespace Path = RestfulAPI::Lobby;
namespace ClanPath = RestfulAPI::Clan;

// As the practice service numbers them. Both let everybody in who has the trophies.
constexpr int ironRicochet = 106, sambaShots = 116;
constexpr int nobodysClan = 1;

// One answer is late, and the player goes on.
struct Crossing {
    const char* Name;
    const char* Path; // whose next answer is late
    // Held keeps the answer back, on the same scale as the waits in Play; with a Code it is a
    // refusal as well.
    Practice::Fault How;
    std::function<void()> Play = [] {};      // what asks, and what the player does meanwhile
    // Empty means that there is no second entry. A function that does nothing is not empty: the
    // case with the cube of the entry uses one to have the lobby opened again and no more.
    std::function<void()> AfterABattle = {}; // the same, once the lobby has opened anew
    std::function<void(Practice::Service::Ledger&)> Given = [](auto&) {};
    std::function<void()> Before = [] {};
    std::function<void()> Look = [] {}; // at what client and service need not agree on
    // How many requests to the path are hit, counted from the moment the fault is set; later ones
    // are answered as usual.
    int Times = 1;
    bool HasChat = false;

    friend void PrintTo(const Crossing& crossing, std::ostream* out) { *out << crossing.Path; }
};

class OvertakenAnswerTest : public LobbyTest, public testing::WithParamInterface<Crossing> {
public:
    // Public, as the suites are made outside the class, and members, so that the functions in them
    // may use the protected helpers. They are called before a test runs, so they only build
    // functions and must not touch the lobby themselves.
    static std::vector<Crossing> WithWhatThePlayerHas();
    static std::vector<Crossing> WithTheClan();
    static std::vector<Crossing> WithLists();

protected:
    // The store's question is answered in advance, so a purchase goes through without a press. The
    // cast throws if another store is in place.
    OvertakenAnswerTest() {
        dynamic_cast<Billing::PracticeStore&>(*Billing::BillingManager::Instance()->Store).Answer =
            PracticeQuestion::Answer::Yes;
    }

    // For requests during which the player cannot go on: a second later the loading panel must
    // still be up.
    static void ExpectToWait() {
        Wait(1);
        EXPECT_TRUE(UI2::LoadingPanel::Instance()->IsShowing());
    }
    // Places count from zero in the member list as it is now, so a member who leaves may shift the
    // others. The player must be in a clan.
    static int64_t Fellow(size_t place) { return Me().MyClanInfo->Members.at(place)->OidAccount; }

    // Enough for several cases: pieces to craft, a cube in the third slot, elixir, and VIP for the
    // gift.
    static void HaveACube(Ledger& books) {
        books.Me.CubePieces = 300;
        books.Me.CubeSlots[2].NumGrade = int(ConsumeGrade::Silver);
        books.Me.CubeSlots[2].NumLevel = books.Tier();
        books.Me.Elixir.Count = 40;
        books.Me.VipEnd = books.Now + TimeSpan::FromDays(9);
    }
    // Reads the clan without asking whether there is one, so the player must still be a member
    // when this runs.
    static void HaveNoClan(Ledger& books) {
        std::erase_if(books.World.ClanOf(books.Me.Pid)->Members,
                      [&](const auto& member) { return member.Pid == books.Me.Pid; });
    }
    // The clan has applied two and a half days ago.
    static void PrepareForWar(Ledger& books) {
        using namespace Practice::Service;
        // The order matters. The application is made first, then the start of the world moves back
        // by 60 hours, and only then does Settle work out what has come of it.
        ClanWar::Apply(books, *books.World.ClanOf(books.Me.Pid));
        books.World.Created = books.World.Created - TimeSpan::FromHours(60);
        ClanWar::Settle(books);
        books.Me.War.Record.PrivateCDP = 100;
    }

    // Takes 1.5 in all, 0.4 of it after the popup is asked for, which counts when a Held is
    // chosen.
    static void LookAt(int64_t player) {
        Wait(1.1);
        Social::ProfilePopup::Instance()->Show(player);
        Wait(0.4);
    }
    static void LookAtClan(int id) {
        Wait(1.1);
        Social::ClanInfoPopup::Instance()->OnShow(id);
        Wait(0.4);
    }
    static void Save(int trophies) {
        Clans().Clans().UpdateClanInfo(-1, std::nullopt, trophies, Lobby::Clan::PublicType::Unknown, "",
                                       false);
    }
};

TEST_P(OvertakenAnswerTest, ChangesNothingThatThePlayerHasDoneSince) {
    const Crossing& crossing = GetParam();
    if (crossing.HasChat)
        Hub();
    EnterLobbyWith(crossing.Given);
    crossing.Before();
    // Set after the entry and after Before, so that their own requests do not use up the fault.
    // Where AfterABattle is given, the second entry sends the request that is held.
    Service().Fail(crossing.Path, crossing.How, crossing.Times);
    crossing.Play();
    if (crossing.AfterABattle) {
        EnterLobbyWithGreetings();
        crossing.AfterABattle();
    }
    // Time for the late answer to arrive on top of the newer state.
    Wait(12);
    // Look sees the screen as the answer left it, before ReadEverything and the comparison.
    crossing.Look();
    ReadEverything();
    ExpectAgreement();
}

std::vector<Crossing> OvertakenAnswerTest::WithWhatThePlayerHas() {
    const auto markShipAsBack = [](Ledger& books) {
        books.Me.Expeditions.at(0).slotIndex = 0;
        books.Me.Expeditions.at(0).startedTime = books.Now - TimeSpan::FromDays(2);
    };
    const auto haveCopies = [](Ledger& books) { books.Me.Cards[908].Count = 5000; };
    const auto linkToAnother = [] {
        App::AccountLinkController::OnLinkSocial(App::AccountLinkController::LinkType::GooglePlay,
                                                 {{}, false, "somebody", "elsewhere", 7, 12});
        App::AccountLinkController::OnConfirmLinkSocial();
    };
    return {
        {.Name = "SoldOutOffers",
         .Path = Path::ShopList,
         .How = {.Held = 8.5},
         .Play =
             [] {
                 // The list is held for 8.5 and more purchases follow at 5, so it arrives after
                 // them and must not offer again what is gone.
                 Handler().Shop().ShopBuy(107, PaymentType::Gold);
                 Wait(5);
                 Handler().Shop().ShopBuy(106, PaymentType::Jewel);
                 Lobby::ShopRequests::ShopCashBuy(301);
             }},
        {.Name = "TwoReceiptsAtOnce", // as a store delivers them at an entry
         .Path = Path::ShopCashBuy,
         .How = {.Held = 0.4},
         .Play =
             [] {
                 Lobby::ShopRequests::ShopCashBuy(412);
                 Lobby::ShopRequests::ShopCashBuy(101);
             },
         .Before = [] { Wait(1); }}, // the store is slow to open
        {.Name = "StartedCube",
         .Path = Path::ActiveCubeSlot,
         .How = {.Held = 8.5},
         .Play =
             [] {
                 // The cube is opened at 3, while the answer that tells of its start is due at 8.5
                 // and must not bring it back.
                 Handler().Cubes().ActiveCubeSlot(2);
                 Wait(3);
                 Handler().Cubes().OpenCubeSlot(2, false, true);
             },
         .Given = &HaveACube},
        {.Name = "CountersAndAnUpgrade",
         .Path = Path::ProgressList,
         .How = {.Held = 9.5},
         .AfterABattle =
             [] {
                 // The entry has asked for the counters; the upgrade comes before their answer,
                 // held for 9.5, and must survive it.
                 Wait(7);
                 Handler().Decks().LevelUpMonster(908, false);
             },
         .Given = haveCopies},
        {.Name = "CountersAndACubeOfTheEntry",
         .Path = Path::ProgressList,
         .How = {.Held = 9.5},
         .AfterABattle = [] {},
         .Given = [](Ledger& books) { books.Me.Cubes.assign(2, books.CubeOf(0, ConsumeGrade::Gold, 99)); }},
        {.Name = "BoughtCards",
         .Path = Path::ReceiveProductReward,
         .How = {.Held = 9.2},
         .Play =
             [] {
                 Handler().Shop().ShopBuy(202, PaymentType::Gold);
                 Wait(5);
                 Handler().Decks().LevelUpMonster(Me().ShopInfo->DailyCycleRewards.at(202).at(0).CardId,
                                                  false);
             }},
        {.Name = "PiecesAfterACraft",
         .Path = Path::MakeCubeSlot,
         .How = {.Held = 9},
         .Play =
             [] {
                 // The craft's answer dates from before the purchase at 4; arriving at 9, it must
                 // not set the pieces back.
                 Handler().Cubes().MakeCubeSlot(0);
                 Wait(4);
                 Handler().Shop().ShopBuy(107, PaymentType::Gold);
             },
         .Given = &HaveACube},
        {.Name = "GemsAfterACraft",
         .Path = Path::MakeCubeSlot,
         .How = {.Held = 9.4},
         .Play =
             [] {
                 Handler().Cubes().MakeCubeSlot(0);
                 Wait(5);
                 Handler().Nickname().ChangeNickname("Marigold", "Juniper");
             },
         .Given = &HaveACube},
        {.Name = "GivenElixir",
         .Path = Path::RefreshTimeElixir,
         .How = {.Held = 9.4},
         .Play =
             [] {
                 // The gift comes at 8, shortly before the refreshed elixir at 9.4, whose older
                 // count must not swallow it.
                 Handler().Cubes().OpenCubeSlot(2, false, true);
                 Wait(8);
                 Handler().Shop().ReceiveVipGift();
             },
         .Given = &HaveACube},
        {.Name = "ShipThatLeft",
         .Path = Path::CheckExpeditionResult,
         .How = {.Held = 9},
         .Play =
             [] {
                 // The first ship's result is still out when the second ship leaves with card 908;
                 // the late result must not call it back.
                 Handler().Quests().CheckExpeditionResult(*Me().ExpeditionContext->Expeditions.at(0));
                 Wait(5);
                 const auto offers = Me().ExpeditionContext;
                 Handler().Quests().StartExpedition(*offers->Expeditions.at(1), offers->Slots.at(1),
                                                    {.Monsters = {908}});
             },
         .Given = markShipAsBack},
        {.Name = "FreeGift",
         .Path = Path::RefreshDailyFreeReward,
         .How = {.Held = 9},
         .AfterABattle =
             [] {
                 Wait(5);
                 Handler().Daily().ReceiveDailyFreeReward();
             }},
        {.Name = "Calendar",
         .Path = Path::RefreshAttendanceEvent,
         .How = {.Held = 9},
         .AfterABattle =
             [] {
                 Wait(5);
                 Handler().Daily().ReceiveAttendanceEvent();
             }},
        {.Name = "StepOfAnEvent",
         .Path = Path::RefreshQuest,
         .How = {.Held = 9},
         .AfterABattle =
             [] {
                 Wait(5);
                 // The first star follows the iterator, the second the pointer in the list. Quest
                 // 201 has to be there, and the 100 battles counted in Given are what its step is
                 // checked against.
                 Handler().Quests().CheckEventQuestResult(
                     **std::ranges::find(Me().EventContext->EventQuests, 201, &Lobby::Quest::questIndex));
             },
         .Given = [](Ledger& books) { books.Count("PlayPVP", 100); }},
        {.Name = "CountersOfYesterday",
         .Path = Path::RefreshQuest,
         .How = {.Held = 9},
         .Play =
             [] {
                 Later(TimeSpan::FromHours(12));
                 Wait(5);
                 Handler().Shop().ShopBuy(107, PaymentType::Gold);
             },
         .Given = [](Ledger& books) { books.Count("PlayPVP", 100); }},
        {.Name = "QuestsOfYesterday",
         .Path = Path::RefreshQuest,
         .How = {.Held = 5},
         .Play =
             [] {
                 Handler().Quests().RefreshQuest();
                 // Lets the request go out before the clock jumps; without it the request could
                 // belong to the new day.
                 Step();
                 Later(TimeSpan::FromHours(12)); // the app is away
                 Wait(10);
             }},
        {.Name = "MovedAccount",
         .Path = Path::Transferred,
         .How = {.Held = 8.8},
         .Play =
             [=] {
                 // The helper is captured by value, as this function has long returned when the
                 // test plays the case.
                 linkToAnother();
                 ExpectToWait();
             }},
    };
}

std::vector<Crossing> OvertakenAnswerTest::WithTheClan() {
    return {
        {.Name = "LeftClan",
         .Path = ClanPath::Leave,
         .How = {.Held = 13},
         .Play =
             [] {
                 // The join is asked for under the loading panel, long before the answer to the
                 // leave, held for 13, which must not take the new clan away.
                 Clans().Members().LeaveClan();
                 ExpectToWait();
                 Clans().Members().JoinClan(sambaShots);
             },
         .Before = [] { GoTo(SceneName::Social); },
         .Look = [] { EXPECT_EQ(Social::MyClan::Id(), sambaShots); }},
        {.Name = "CardOfTheClanThatIsJoined",
         .Path = ClanPath::ClanInfo,
         .How = {.Held = 8},
         .Play =
             [] {
                 // The card is asked for before the player is a member and answered after; it must
                 // not replace the clan that now counts the player.
                 LookAtClan(sambaShots);
                 ClosePopups();
                 Clans().Members().JoinClan(sambaShots);
             },
         .Given = &HaveNoClan},
        {.Name = "TwoSettings",
         .Path = ClanPath::MyClanInfo,
         .How = {.Held = 8},
         .Play =
             [] {
                 // The information that follows the first setting is due at 8, when 400 has
                 // replaced 300 since 4.
                 Save(300);
                 Wait(4);
                 Save(400);
             }},
        {.Name = "OldClanAfterASetting",
         .Path = ClanPath::MyClanInfo,
         .How = {.Held = 9},
         .Play =
             [] {
                 // The player leaves at 2 and joins another clan at 4, so an answer held for 9
                 // speaks of a clan that is no longer theirs.
                 Save(300);
                 Wait(2);
                 Clans().Members().LeaveClan();
                 Wait(2);
                 Clans().Members().JoinClan(sambaShots);
             },
         .Look = [] { EXPECT_EQ(TextOf("Header/ClanName"), "Samba Shots"); },
         .Times = 2, // the chat tells of the change, and it is asked for again
         .HasChat = true},
        {.Name = "BoughtWarCard",
         .Path = RestfulAPI::ClanWar::ClanWarInfo,
         .How = {.Held = 9},
         .AfterABattle =
             [] {
                 Wait(5);
                 Clans().War().LevelUpMonster(909);
             },
         .Given = &PrepareForWar},
        {.Name = "SwappedWarCards",
         .Path = RestfulAPI::ClanWar::ClanWarInfo,
         .How = {.Held = 9},
         .AfterABattle =
             [] {
                 Wait(5);
                 Clans().War().SwapDeck(2, 5);
             },
         .Given = &PrepareForWar},
        {.Name = "TrophiesOfAWar",
         .Path = RestfulAPI::ClanWar::ClanWarInfo,
         .How = {.Held = 1},
         .Play =
             [] {
                 // With the 60 hours of PrepareForWar this makes 169, one hour more than seven
                 // days.
                 Later(TimeSpan::FromHours(109)); // it has ended meanwhile
                 Wait(10);
             },
         .Given = &PrepareForWar},
        {.Name = "Notice",
         .Path = ClanPath::GetLastNotice,
         .How = {.Held = 8.5},
         .Play =
             [] {
                 Save(300); // its information comes anew, and the notice with it
                 Wait(4);
                 Social::CreateClanNoticePopup::Instance();
                 Wait(0.5);
                 Press("Panel/Message");
                 Type("War at eight");
                 Press("Submit");
             },
         .Before = [] { GoTo(SceneName::Social); },
         .Look = [] { EXPECT_THAT(TextOf("Notice/Message"), HasSubstr("War at")); }},
        {.Name = "KickedMember",
         .Path = ClanPath::Kick,
         .How = {.Held = 8},
         .Play =
             [] {
                 LookAt(Fellow(5));
                 Tap("Kick");
                 Tap("Submit");
                 ExpectToWait();
                 // With the second before it this makes 9, so the kick, held for 8, has been
                 // answered. The next question is declined, and that member must still be in the
                 // clan.
                 Wait(8);
                 LookAt(Fellow(6));
                 Tap("Kick");
                 PressBack();
             },
         .Look = [] { EXPECT_EQ(TextOf("Clan/Card/Name"), "Golden Slings"); }},
        {.Name = "FoundedClan",
         .Path = ClanPath::CreateClan,
         .How = {.Held = 9},
         .Play =
             [] {
                 // Founding needs a player without a clan, hence HaveNoClan below. The VIP gift
                 // taken while the answer is held must not be lost to an older wallet.
                 Clans().Clans().CreateClan("Pebbles", 3, "KR", "Hello", 0, Lobby::Clan::PublicType::Public,
                                            false);
                 ExpectToWait();
                 Handler().Shop().ReceiveVipGift();
             },
         .Given =
             [](Ledger& books) {
                 HaveNoClan(books);
                 HaveACube(books);
             }},
        {.Name = "TwoPromotions",
         .Path = ClanPath::UpdateMember,
         .How = {.Held = 8},
         .Play =
             [] {
                 // A look takes 1.5, so the second promotion goes out while the first is held for
                 // 8. Only the first is late, and it must not undo the second.
                 for (const size_t member : {5, 6}) {
                     LookAt(Fellow(member));
                     Tap("Promote");
                     PressBack();
                 }
             },
         .Look =
             [] {
                 for (const size_t member : {5, 6}) {
                     LookAt(Fellow(member));
                     // The buttons tell the rank: somebody just promoted can be demoted, but not
                     // promoted once more.
                     EXPECT_EQ(TextsOf("Actions"), "Demote|Kick|");
                     PressBack();
                 }
             }},
        {.Name = "DecidedApplications",
         .Path = ClanPath::GetRequestJoinList,
         .How = {.Held = 8.5},
         .Play =
             [] {
                 for (int applicant = 0; applicant < 3; ++applicant)
                     Tap("Accept"); // whereupon the tab asks who is left
                 PressBack();
             },
         .Before =
             [] {
                 GoTo(SceneName::Social);
                 // Opened before the fault is set, so the first list is not held, only one that is
                 // asked for after an acceptance.
                 Social::RequestJoinListPopup::Show();
                 Wait(0.4);
             },
         .Look = [] { EXPECT_FALSE(IsShown("InputBox/More/Waiting")); }},
    };
}

std::vector<Crossing> OvertakenAnswerTest::WithLists() {
    const auto openMail = [] {
        Mailbox::MessageBoxPopup::Instance()->OnShow(Mailbox::MessageBoxPopup::MailTab);
    };
    const auto openRanking = [] {
        Ranking::RankingPopup::Instance()->Show(Ranking::RankingPopup::PersonalTab);
    };
    // Returns a function that keeps its own copy of the second id. The first card is still
    // unanswered when the second is asked for, 1.5 later.
    const auto lookAtTwoClans = [](int second) {
        return [=] {
            LookAtClan(sambaShots);
            ClosePopups();
            LookAtClan(second);
        };
    };
    return {
        {.Name = "NewestLetters",
         .Path = Path::MailList,
         .How = {.Held = 5},
         .Play =
             [=] {
                 // The fault delays each page by 5: after 6 the first one is in, but the next is
                 // still out when the popup closes and opens anew. It must not push the newest
                 // letters away.
                 openMail();
                 Wait(6);
                 ScrollTo("Mails/Viewport/Content/More");
                 Press("Mails/Viewport/Content/More");
                 Wait(1);
                 PressBack();
                 openMail();
             },
         .Look = [] { EXPECT_THAT(TextsOf("Mails"), HasSubstr("Forest League: your reward")); },
         .Times = Practice::LobbyService::Always},
        {.Name = "Advertisement",
         .Path = RestfulAPI::ClanAd::GetDetail,
         .How = {.Held = 7},
         .Play =
             [] {
                 Press("Banner/Turns/Ad1");
                 ExpectToWait();
             },
         .Before =
             [] {
                 GoTo(SceneName::Social);
                 Press("SearchTab");
                 Wait(1);
             }},
        {.Name = "RefusedRanking",
         .Path = Path::ListTierLeague,
         .How = {.Code = LobbyErrors::DbError, .Held = 5},
         .Play =
             [=] {
                 // The refusal of the first request comes at 5, after the ranking was opened again
                 // at 2, and must not close the new view.
                 openRanking();
                 Wait(1);
                 ClosePopups();
                 Wait(1);
                 openRanking();
             },
         .Look = [] { EXPECT_FALSE(IsShown("Players/Closed")); }},
        {.Name = "PageOfReplays",
         .Path = Path::ReplayBestList,
         .How = {.Held = 4},
         .Play =
             [] {
                 // The page turned to is late, and the player has already turned back when it
                 // comes.
                 Tap("Paging/Next");
                 Tap("Paging/Previous");
             },
         .Before = [] { Tap("TVButton"); },
         .Look = [] { EXPECT_NE(TextOf("Paging/Title"), "Arena 2"); }},
        {.Name = "AllClans",
         .Path = ClanPath::AllList,
         .How = {.Held = 7},
         .Play =
             [] {
                 // The list of all clans arrives at 7, long after the search for a word, which
                 // must keep its single hit.
                 Press("Lists/All");
                 Wait(1);
                 Get<Engine::TextField>("Keyword")->SetText("Night");
                 Press("Search/Find");
             },
         .Before =
             [] {
                 GoTo(SceneName::Social);
                 Press("SearchTab");
                 Wait(1);
             },
         .Look = [] { EXPECT_EQ(Get<Engine::RecyclingList>("Search/Clans")->Count(), 1); }},
        {.Name = "RefusedProfile",
         .Path = Path::PlayerProfile,
         .How = {.Code = LobbyErrors::DbError, .Held = 5},
         .Play =
             [] {
                 // The first profile is refused when the second is already open, and the refusal
                 // must not close that one.
                 LookAt(Fellow(5));
                 ClosePopups();
                 LookAt(Fellow(6));
             },
         .Look = [] { EXPECT_TRUE(Social::ProfilePopup::IsOpen()); }},
        {.Name = "RefusedClanCard",
         .Path = ClanPath::ClanInfo,
         .How = {.Code = LobbyErrors::DbError, .Held = 5},
         .Play = lookAtTwoClans(ironRicochet),
         .Look =
             [] {
                 // The refusal concerns the first clan, whose card is closed by now, so it is not
                 // reported.
                 EXPECT_FALSE(IsShown("MessageBox"));
                 EXPECT_EQ(TextOf("Info/Head/ClanName"), "Iron Ricochet");
             }},
        {.Name = "CardOfAClanThatIsGone",
         .Path = ClanPath::ClanInfo,
         .How = {.Held = 5},
         .Play = lookAtTwoClans(nobodysClan),
         .Look = [] { EXPECT_FALSE(Social::ClanInfoPopup::IsOpen()); },
         .Times = 2},
    };
}

// GoogleTest makes these part of the test names, so they hold only letters and must be unique
// within a list.
const auto nameOf = [](const auto& crossing) { return crossing.param.Name; };
INSTANTIATE_TEST_SUITE_P(Player, OvertakenAnswerTest,
                         testing::ValuesIn(OvertakenAnswerTest::WithWhatThePlayerHas()), nameOf);
INSTANTIATE_TEST_SUITE_P(Clan, OvertakenAnswerTest, testing::ValuesIn(OvertakenAnswerTest::WithTheClan()),
                         nameOf);
INSTANTIATE_TEST_SUITE_P(Lists, OvertakenAnswerTest, testing::ValuesIn(OvertakenAnswerTest::WithLists()),
                         nameOf);

}
