/*
 * Each changing request is pressed once while the service carries it out and drops the reply, and
 * the service's memory must show that it counted exactly once. The tests hand tables of requests
 * to LoseTheAnswers, which puts the same world back for each row, enters the game and passes the
 * row to LoseTheAnswer. There the memory is compared before the press, after it and after a
 * repeat, and finally client and service must agree. The last test uses an unreadable reply
 * instead and counts the cubes that the next entry opens.
 */
#include "online/platform/BillingManager.h"
#include "online/platform/standins/PracticeStore.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanAPI.h"
#include "online/requests/clan/ClanAdAPI.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/NicknameRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/web/RequestKind.h"
#include "online/service/web/WebClient.h"
#include "tests/online/requests/RequestTest.h"

#include <regex>

namespace {

using Common::Types::PaymentType;
using Lobby::MyClanWarInfo;
using Lobby::Repeat;
using Lobby::Clan::Grade;
using Lobby::Clan::PublicType;
using Practice::Service::World;
namespace MyClan = Social::MyClan;
namespace ClanPath = RestfulAPI::Clan;
namespace AdPath = RestfulAPI::ClanAd;
namespace WarPath = RestfulAPI::ClanWar;

// The service carries each request out, but its answer is lost.
class LostAnswerTest : public RequestTest {
protected:
    // One row of a table. The rows run in the order Given, entry, Meanwhile, Press. Rows without
    // member names fill Path, Press and Given by position, so a Meanwhile without a Given needs
    // the designated form.
    struct ChangingRequest {
        const char* Path;
        std::function<void()> Press;
        // Applied before the entry, so the client learns of it as it logs in. Both edits default
        // to doing nothing, which lets a row leave them out.
        std::function<void(Ledger&)> Given = [](Ledger&) {};
        std::function<void(Ledger&)> Meanwhile = [](Ledger&) {}; // what the entry would take already
    };

    // The billing manager's store must be a PracticeStore here: the cast to a reference throws
    // std::bad_cast for another class, so a wrong setup fails before a request is pressed.
    LostAnswerTest() {
        dynamic_cast<Billing::PracticeStore&>(*Billing::BillingManager::Instance()->Store).Answer =
            PracticeQuestion::Answer::Yes;
    }

    // Each begins in the world as it is now. It counts once, and in the end the client knows. Those that the
    // table calls harmless or refused are, when the same bytes come again.
    void LoseTheAnswers(const std::vector<ChangingRequest>& requests) {
        // A copy of the whole world, not a reference into it, because every row changes the live
        // one and the next row needs the old state back.
        const World before = Service().Look([](const World& world) { return world; });
        for (const ChangingRequest& request : requests) {
            SCOPED_TRACE(request.Path);
            Later(TimeSpan::FromSeconds(11)); // or the fourth lost answer asks the player
            // The world is put back first and Given edits it afterwards; the other way round the
            // row's edit would be wiped out.
            Service().Edit([&](World& world) { world = before; });
            Service().Edit(Me().Pid, request.Given);
            // What is remembered of the clan stems from the row before, for instance from Leave or
            // Kick, and no longer fits the world that was just put back.
            MyClan::Forget();
            EnterAndOpenWhatWaits();
            LoseTheAnswer(request);
        }
    }

    // Looked up when the row is pressed, in the world as it is then. The player must be in a clan,
    // and at(0) throws if that clan has no applicants.
    int64_t Applicant() {
        return Service().Look(
            [](const World& world) { return world.ClanOf(Me().Pid)->Applicants.at(0).Pid; });
    }
    // Takes the first notice of the player's own clan, so the world needs at least one; at(0)
    // throws otherwise.
    int ANotice() {
        return Service().Look(
            [](const World& world) { return world.ClanOf(Me().Pid)->Notices.at(0).OidNotice; });
    }
    // Searches the clans by the name in their settings and returns the key under which the clan is
    // stored. A clan of that name must exist.
    int ClanNamed(const std::string& name) {
        return Service().Look([&](const World& world) {
            return std::ranges::find(world.Clans, name,
                                     [](const auto& clan) { return clan.second.Settings.ClanName; })
                ->first;
        });
    }
    // Finds the first of the population for whom ClanOf gives null, so that Invite is sent to a
    // player who is free to come. At least one such player must exist.
    int64_t SomebodyWithoutAClan() {
        return Service().Look([](const World& world) {
            return std::ranges::find_if(
                       world.Population,
                       [&](const auto& player) { return world.ClanOf(player.Pid) == nullptr; })
                ->Pid;
        });
    }

private:
    // Presses once, with the answer dropped, and takes the memory three times: before, after the
    // press, and after the repeat. The first two must differ and the last two must be equal. The
    // ASSERT leaves only this method, so LoseTheAnswers still goes on to the next row.
    void LoseTheAnswer(const ChangingRequest& request) {
        // Edited after the entry but before the first snapshot, so that the edit itself isn't
        // mistaken for the effect of the request.
        Service().Edit(Me().Pid, request.Meanwhile);
        const std::string before = Memory();
        // The count so far is also the index of the next request to this path: after two earlier
        // ones, at 0 and 1, the press is found at 2.
        const size_t sent = CountOf(request.Path);
        Service().Fail(request.Path, {.IsUnanswered = true});
        request.Press();
        AwaitAnswers();
        ASSERT_GT(CountOf(request.Path), sent) << "Nothing is sent";
        const std::string once = Memory();
        // Without this a request that the service ignores would pass, since the comparison after
        // the repeat would then hold by itself.
        EXPECT_NE(once, before);
        // Time for the client to repeat the request on its own, if it does so. The count below
        // would show such a repeat.
        Wait(1.1);
        // A request that would count a second time must not be repeated by the client, so exactly
        // one more than before may have gone out. For the other kinds a repeat must do no harm,
        // and the test sends the very bytes of the press again to prove it.
        if (Lobby::KindOf(request.Path).WhenRepeated == Repeat::CountsAgain)
            EXPECT_EQ(CountOf(request.Path), sent + 1);
        else
            SendAgain(request.Path, RequestsTo(request.Path).at(sent));
        // Holds for both branches: whether the client repeated the request, the test did, or
        // nobody, the service remembers what it did after the first.
        EXPECT_EQ(Memory(), once);
        // Where the client can't tell how its request ended it demands a new entry, which brings
        // it the service's state. Otherwise it must agree with the service without one.
        if (MustEnterAnew())
            EnterAndOpenWhatWaits();
        ExpectAgreement();
    }

    // The step after the login leaves room for what the entry opens by itself. It has to be over
    // before a row's Meanwhile and first snapshot, or it would show up as an effect of the press.
    void EnterAndOpenWhatWaits() {
        LogIn();
        Step();
    }

    // Hands the recorded body straight to the service, past the client, which therefore never
    // hears this reply. Only the error code in it is checked, against what the request's kind
    // promises; the effect on the memory is checked by the caller.
    void SendAgain(const char* path, const Practice::HttpRequest& request) {
        // The service is given the path without its first six characters. A recorded path shorter
        // than that would make substr throw std::out_of_range.
        const std::string reply =
            Service().Answer(std::string_view(request.Path).substr(6), request.Body).Body;
        const auto code = Common::Utility::FromJson<Lobby::DefaultResponseModel>(reply).ErrorCode;
        // Any error will do for a refused repeat, while a kind with a DoneCode must answer with
        // just that code. Success as DoneCode means that the kind names none, and nothing more is
        // asked.
        if (Lobby::KindOf(path).WhenRepeated == Repeat::Refused)
            EXPECT_NE(code, LobbyErrors::Success);
        if (const LobbyErrors done = Lobby::KindOf(path).DoneCode; done != LobbyErrors::Success)
            EXPECT_EQ(code, done);
    }

    // Counts the clans that have the player among their applicants, not the entries: two entries
    // in one clan would still count as one. An application is kept with the clan applied to, so
    // neither the player's own record nor that of the own clan would show it.
    static int64_t Applications(const World& world) {
        return std::ranges::count_if(world.Clans, [](const auto& clan) {
            return std::ranges::count(clan.second.Applicants, Me().Pid, &Practice::Service::Candidate::Pid) >
                   0;
        });
    }

    // What the service remembers. Of a time that is set, only that.
    std::string Memory() {
        // Cuts out times such as 2031-04-05T06:07:08.5Z, so that two records that differ only in
        // the moment compare equal. The year must begin with 2, so a time in the year 0001 stays
        // in the text, and setting it is still seen as a change.
        static const std::regex time(R"(2\d{3}-\d\d-\d\dT[\d:.]+Z?)");
        return Service().Look([](const World& world) {
            const auto& me = world.Players.at(Me().Pid);
            const auto* clan = world.ClanOf(me.Pid);
            // Joins the player's record, that of the own clan if there is one, and counts of what
            // lies outside both. An advertisement that comes or goes, for instance, shows in its
            // count. Only numbers are taken there, so one entry exchanged for another would go
            // unseen.
            return std::regex_replace(Common::Utility::ToJson(me), time, "") +
                   (clan != nullptr ? std::regex_replace(Common::Utility::ToJson(*clan), time, "") : "") +
                   fmt::format("{} clans, {} applications, {} advertisements, {} searches, {} matches",
                               world.Clans.size(), Applications(world), world.ClanAds.size(),
                               world.Searches.size(), world.Matches.size());
        });
    }
};

// For what no operation of a request family sends.
void Ask(const char* path, Lobby::MessageData body = {}) {
    Lobby::WebClient::Instance()->Request(path, std::move(body),
                                          {std::to_string(Lobby::MyInfo::Instance()->Pid)});
}

// Since every row begins in the same world, their order doesn't matter: Leave, for instance, takes
// no clan away from the Kick that follows. A new row may rely on the veteran's record and its own
// edits, but on nothing that an earlier row did.
TEST_F(LostAnswerTest, OfAPlayerWhoHasEverything) {
    LogIn(Profile::Veteran);
    const auto playALot = [](Ledger& books) { books.Count("PlayPVP", 100); };
    // Fills the slot at index 2, the one that the ActiveCubeSlot and OpenCubeSlot rows press. The
    // index has to change in all three places together.
    const auto haveACube = [](Ledger& books) {
        books.Me.CubeSlots[2].NumGrade = int(Common::Types::ConsumeGrade::Silver);
        books.Me.CubeSlots[2].NumLevel = books.Tier();
    };
    // Puts the player among the searches directly, so that DequeuePlayer and the match row have a
    // search to work on without an EnqueuePlayer before them.
    const auto search = [](Ledger& books) { books.World.Searches[books.Me.Pid].PollsLeft = 1; };
    LoseTheAnswers({
        {Path::ChangeNick, [] { Handler().Nickname().ChangeNickname("Marigold", "Juniper"); }},
        {Path::SwapDeck, [] { Handler().Decks().SwapDeck(1, 2, 5); }},
        {.Path = Path::OpenCube,
         .Press = [] { Handler().Cubes().OpenCube(); },
         .Meanwhile =
             [](Ledger& books) {
                 // Two cubes though the press opens one: a repeat that counted again would find
                 // the second and change the memory. With a single cube it would find nothing, and
                 // the mistake would stay hidden.
                 books.Me.Cubes.assign(2, books.CubeOf(0, Common::Types::ConsumeGrade::Gold, 99));
             }},
        {Path::MonsterLevelUp, [] { Handler().Decks().LevelUpMonster(908, false); },
         [](Ledger& books) { books.Me.Cards[908].Count = 5000; }},
        {Path::SummonerSkillLevelUp, [] { Handler().Decks().LevelUpSummonerSkill(90100, false); }},
        {Path::ReceiveProductReward, [] { Handler().Shop().RequestReceiveProductReward({1, {927}}); },
         [](Ledger& books) { books.Me.UnclaimedRewards = {{1, {}}, {1, {}}}; }},
        {Path::ShopBuy, [] { Handler().Shop().ShopBuy(421, PaymentType::Jewel); }},
        {Path::RewardAds, [] { Ask(Path::RewardAds); },
         [](Ledger& books) { books.Me.LastAd = books.Now - TimeSpan::FromDays(9); }},
        {Path::CheckEventQuestResult,
         [] {
             // Looked up at the press, because the entry of each row brings the quests anew. The
             // first star is for the iterator, the second for the pointer it leads to.
             Handler().Quests().CheckEventQuestResult(
                 **std::ranges::find(Me().EventContext->EventQuests, 201, &Lobby::Quest::questIndex));
         },
         playALot},
        {ClanPath::CreateNotice, [] { Clans().Notices().CreateNotice("War at eight", {}); }},
        {AdPath::SetAd, [] { Clans().Ads().SetAd("Come", "to us", {}); }},

        {Path::MakeCubeSlot, [] { Handler().Cubes().MakeCubeSlot(2); }},
        {Path::ActiveCubeSlot, [] { Handler().Cubes().ActiveCubeSlot(2); }, haveACube},
        {Path::OpenCubeSlot, [] { Handler().Cubes().OpenCubeSlot(2, false, true); }, haveACube},
        {.Path = Path::RewardCompletedMission,
         .Press = [] { Handler().Missions().RewardCompletedMission(); },
         .Meanwhile = [](Ledger& books) { books.Me.Missions[1103] = false; }},
        {Path::SingleRewardCompletedMission, [] { Handler().Missions().SingleRewardCompletedMission(3001); },
         [](Ledger& books) { books.Me.Missions[3001] = false; }},
        {Path::ReceiveVipGift, [] { Handler().Shop().ReceiveVipGift(); },
         [](Ledger& books) { books.Me.VipEnd = books.Now + TimeSpan::FromDays(9); }},
        {Path::ReceiveDailyFreeReward, [] { Handler().Daily().ReceiveDailyFreeReward(); }},
        {Path::ReceiveAttendanceEvent, [] { Handler().Daily().ReceiveAttendanceEvent(); }},
        {Path::StartExpedition,
         [] {
             // Read only at the press, after the row's entry, so the offers are those of the world
             // that was put back.
             const auto& offers = *Me().ExpeditionContext;
             Handler().Quests().StartExpedition(*offers.Expeditions.at(0), offers.Slots.at(0),
                                                {.Monsters = {908}});
         }},
        {Path::CheckExpeditionResult,
         [] { Handler().Quests().CheckExpeditionResult(*Me().ExpeditionContext->Expeditions.at(0)); },
         [](Ledger& books) {
             // Makes the expedition at place 0, the one the press checks, look as if it had left
             // from slot 0 two days ago, so that its time is over without a StartExpedition.
             books.Me.Expeditions.at(0).slotIndex = 0;
             books.Me.Expeditions.at(0).startedTime = books.Now - TimeSpan::FromDays(2);
         }},
        {Path::CheckLinearQuestResult, [] { Handler().Quests().CheckLinearQuestResult(*Me().LinearQuest); },
         playALot},

        {Path::RewardBuyCount, [] { Handler().Shop().RewardBuyCount(3, nullptr); },
         [](Ledger& books) {
             books.Me.TimesBought[303] = 10;
             books.Me.Cards.erase(935);
         }},
        {ClanPath::Leave, [] { Clans().Members().LeaveClan(); }},
        {ClanPath::Kick,
         [] { Clans().Members().RequestClanKick(Me().MyClanInfo->Members.back()->OidAccount, ""); }},
        {ClanPath::AcceptJoin, [&] { Clans().Members().AcceptJoin("", Applicant(), {}); }},
        {ClanPath::RefuseJoin, [&] { Clans().Members().RefuseJoin(Applicant(), {}); }},
        {ClanPath::Invite, [&] { Clans().Members().InviteClan(SomebodyWithoutAClan(), MyClan::Id()); }},
        {ClanPath::DeleteNotice, [&] { Clans().Notices().DeleteNotice(ANotice(), {}); }},
        {AdPath::DeleteAd, [] { Clans().Ads().DeleteAd(7, {}); },
         [](Ledger& books) {
             // The advertisement gets the id 7 that the press deletes, and belongs to the player's
             // own clan.
             const int clan = books.World.ClanOf(books.Me.Pid)->Id();
             books.World.ClanAds.push_back({7, clan, "Come", "to us", books.Now});
         }},

        {Path::UpdateDeck, [] { Handler().Decks().UpdateDeck(1, 2, 935, false); }},
        {Path::UpdateAllDeck,
         [] { Handler().Decks().UpdateDeckAll(2, {4, 935, 939, 923, 910, 90003, 90000, 90000, 90017}); }},
        {Path::UpdateCurrentDeck, [] { Handler().Decks().UpdateCurrentDeck(3); }},
        {ClanPath::UpdateClan,
         [] { Clans().Clans().UpdateClanInfo(-1, "Hi", 300, PublicType::Unknown, "", true); }},
        {ClanPath::UpdateMember,
         [] {
             Clans().Members().UpdateClanMemberInfo(Me().MyClanInfo->Members.back()->OidAccount,
                                                    Grade::Manager, {});
         }},
        {WarPath::JoinClanWars, [] { Clans().War().JoinClanWar(); }},
        {Path::LinkGooglePlay,
         [] { Ask(Path::LinkGooglePlay, Lobby::MessageData::Data("playerId", "somebody")); }},
        {Path::ShopCashBuy,
         [] {
             // Unlike the other rows, this one passes through the store first. The wait belongs to
             // the press, or LoseTheAnswer might count the requests before one has been sent.
             Lobby::ShopRequests::ShopCashBuy(301);
             Wait(1); // for the store
         }},

        {Path::EnqueuePlayer,
         [] { Ask(Path::EnqueuePlayer, Lobby::MessageData::Data("KindMatch", "Normal")); }},
        {Path::DequeuePlayer, [] { Ask(Path::DequeuePlayer); }, search},
        {Path::MakeMatchOrGet, [] { Ask(Path::MakeMatchOrGet); }, search},
        {Path::MakeMatchWithAI, [] { Ask(Path::MakeMatchWithAI); }},
    });
}

// These rows need an account that is in no clan and still has its lessons and mails before it,
// which the veteran can't offer.
TEST_F(LostAnswerTest, OfANewPlayer) {
    LogIn();
    const auto comeToClans = [](Ledger& books) {
        books.Grant({.Gold = 5000});
        books.SetElo(500);
        books.Me.Missions.clear(); // whose rewards would come by themselves
    };
    LoseTheAnswers({
        {Path::CompleteMission, [] { Handler().Missions().CompleteMission({1104}); }},
        {Path::AllSkipStoryModeTutorial, [] { Handler().Missions().AllSkipStoryModeTutorial(); }},
        {Path::ReceiveMailReward, [&] { Handler().Mail().ReceiveMailReward(Record().Mails.back().OidMail); }},
        {ClanPath::CreateClan,
         [] { Clans().Clans().CreateClan("Pebbles", 3, "KR", "Hello", 0, PublicType::Public, false); },
         comeToClans},
        {ClanPath::Join, [&] { Clans().Members().JoinClan(ClanNamed("Les Frondeurs")); }, comeToClans},
        {ClanPath::JoinLink,
         [&] {
             // Builds by hand what an opened link would leave behind: the clan's id and its master
             // as host. It has to be in place before ClanJoinLink is called.
             const int clan = ClanNamed("First Fling");
             const int64_t host =
                 Service().Look([&](const World& world) { return world.Clans.at(clan).Master(); });
             Me().JoinClanLinkInfo = std::make_shared<Lobby::JoinClanLinkInfo>(host, clan);
             Handler().ClanJoinLink();
         }},
        {ClanPath::AcceptInvite, [&] { Clans().Members().AcceptInviteClan(Record().Mails.front().OidMail); },
         comeToClans},
        {ClanPath::RefuseInvite, [&] { Clans().Members().RefuseInviteClan(Record().Mails.front().OidMail); },
         comeToClans},
    });
}

// Joining and the two days and one hour that follow come before LoseTheAnswers copies the world,
// so every row starts with the war already joined and doesn't repeat this.
TEST_F(LostAnswerTest, OfAMemberAtWar) {
    LogIn(Profile::Veteran);
    Clans().War().JoinClanWar();
    AwaitAnswers();
    Later(TimeSpan::FromHours(49));
    EditRecord([](Ledger& books) {
        // Points for LevelUpMonster to spend, and the card 935 that the UpdateDeck row puts into
        // the deck.
        books.Me.War.Record.PrivateCDP = 1000;
        books.Me.War.Cards[935] = {935, 1};
    });
    LoseTheAnswers({
        {WarPath::LevelUpMonster,
         [] { Clans().War().LevelUpMonster(MyClanWarInfo::Instance().Deck->SlotData.at(2)); }},
        {WarPath::SwapDeck, [] { Clans().War().SwapDeck(2, 5); }},
        {WarPath::ResetAllMonster, [] { Clans().War().ResetAllMonster(); }},
        {WarPath::UpdateDeck, [] { Clans().War().UpdateDeck(2, 935); }},
    });
}

// What the entry would open by itself is left out only where its own answer was lost: it would be lost again.
TEST_F(LostAnswerTest, ACubeThatWasPaidForOpensWithTheEntryThatFollows) {
    LogIn(Profile::Veteran);
    const struct {
        const char* Path;
        std::function<void()> Press;
        // How many cubes the next entry must open: one where OpenCubeSlot was lost, as the cube is
        // paid for but unopened, and none where OpenCube itself was lost.
        size_t Opened;
        bool IsALessonOwed = false; // it is paid first
    } cases[] = {
        {Path::OpenCubeSlot, [] { Handler().Cubes().OpenCubeSlot(2, false, true); }, 1},
        {Path::OpenCube, [] { Handler().Cubes().OpenCube(); }, 0},
        {Path::OpenCube, [] { Handler().Cubes().OpenCube(); }, 0, true},
    };
    for (const auto& [path, press, opened, isALessonOwed] : cases) {
        SCOPED_TRACE(testing::Message() << path << (isALessonOwed ? ", and a lesson" : ""));
        EditRecord([](Ledger& books) {
            books.Me.CubeSlots[2].NumGrade = int(Common::Types::ConsumeGrade::Silver);
            books.Me.CubeSlots[2].NumLevel = books.Tier();
        });
        // The cases with 0 are those that press OpenCube, and they need waiting cubes. These are
        // given to the service only now, after the record was edited, so that the press is what
        // opens the first.
        if (opened == 0)
            Service().Edit(Me().Pid, [](Ledger& books) {
                books.Me.Cubes.assign(2, books.CubeOf(0, Common::Types::ConsumeGrade::Gold, 99));
            });
        // False stands for a lesson that is done but not yet paid. The check at the end wants
        // true, so the entry must have paid it even while it left the cubes alone.
        if (isALessonOwed)
            Service().Edit(Me().Pid, [](Ledger& books) { books.Me.Missions[1103] = false; });
        // The reply can't be read as JSON, so the client doesn't know the outcome and must enter
        // anew. The service has still done its part, or the first case would have no cube left to
        // open.
        Answer(path, "<html>");
        press();
        AwaitAnswers();
        ASSERT_TRUE(MustEnterAnew());
        Wait(1.1); // or no second cube may be asked for yet
        // Begins to listen only after the press, so that it counts just the cubes of the entry
        // below.
        const HeardCubes heard;
        LogIn();
        Step();
        EXPECT_EQ(heard.All.size(), opened);
        EXPECT_EQ(Record().Missions.at(1103), true);
    }
}

}
