#include "foundation/util/MatchTypeConverter.h"
#include "online/platform/BillingManager.h"
#include "online/platform/standins/PracticeStore.h"
#include "online/player/MyClanWarInfo.h"
#include "online/requests/clan/ClanAPI.h"
#include "online/requests/clan/ClanAdAPI.h"
#include "online/requests/clan/ClanRequests.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/requests/clan/MemberRequests.h"
#include "online/requests/clan/MyClan.h"
#include "online/requests/families/AccountRequests.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/DeckRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/NicknameRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/web/Repeats.h"
#include "online/service/web/WebClient.h"
#include "tests/online/requests/RequestTest.h"

#include <regex>

namespace {

using Common::Types::PaymentType;
using Lobby::Clan::Grade;
using Lobby::Clan::PublicType;
using Practice::Service::World;
namespace ClanPath = RestfulAPI::Clan;
namespace AdPath = RestfulAPI::ClanAd;
namespace WarPath = RestfulAPI::ClanWar;

class LostAnswerTest;

// A request that changes something, and what the player needs for it.
struct ChangingRequest {
    using Step = void (*)(LostAnswerTest& test);

    const char* Path;
    Step Press;
    Step Prepare = [](LostAnswerTest&) {};
    Practice::Service::Profile Player = Practice::Service::Profile::Veteran;
};

class LostAnswerTest : public RequestTest, public testing::WithParamInterface<ChangingRequest> {
public:
    static std::vector<ChangingRequest> Requests();

protected:
    enum class Fate { Answered, Lost, SentTwice };

    void SetUp() override {
        dynamic_cast<Billing::PracticeStore&>(*Billing::BillingManager::Instance()->Store).Answer =
            PracticeQuestion::Answer::Yes;
        LogIn(GetParam().Player);
        GetParam().Prepare(*this);
        AwaitAnswers();
        _before = Service().Look([](const World& world) { return world; });
    }

    // From the same world each time. Gives what the service remembers after the next entry.
    std::string PlayOut(Fate fate) {
        Service().Edit([&](World& world) { world = _before; });
        LogIn();
        const char* const path = GetParam().Path;
        const size_t before = CountOf(path);
        if (fate == Fate::Lost)
            Service().Fail(path, {.IsUnanswered = true});
        GetParam().Press(*this);
        AwaitAnswers();
        EXPECT_GT(CountOf(path), before) << "The press sends nothing";
        if (fate == Fate::SentTwice)
            SendAgain(RequestsTo(path).at(before));
        if (fate == Fate::Lost) {
            Wait(2.5);
            if (Lobby::WhenRepeated(path) == Lobby::Repeat::CountsAgain)
                EXPECT_EQ(CountOf(path), before + 1);
            if (MustEnterAnew())
                LogIn();
            ExpectAgreement();
        }
        LogIn();
        return Memory();
    }

    void SendAgain(const Practice::HttpRequest& request) {
        const std::string reply =
            Service().Answer(std::string_view(request.Path).substr(6), request.Body).Body;
        const auto code = Common::Utility::FromJson<Lobby::DefaultResponseModel>(reply).ErrorCode;
        if (Lobby::WhenRepeated(GetParam().Path) == Lobby::Repeat::Refused)
            EXPECT_NE(code, LobbyErrors::Success);
        if (const LobbyErrors done = Lobby::DoneCode(GetParam().Path); done != LobbyErrors::Success)
            EXPECT_EQ(code, done);
    }

    // But for times and keys.
    std::string Memory() {
        World world = Service().Look([](const World& now) { return now; });
        const auto sizes =
            fmt::format("{} searches, {} matches", world.Searches.size(), world.Matches.size());
        world.Random = Common::Utility::SerializableRandom(0);
        for (auto& [pid, player] : world.Players)
            player.Session = {};
        static const std::regex time(R"(\d{4}-\d\d-\d\dT[\d:.]+Z?)");
        return std::regex_replace(Common::Utility::ToJson(world), time, "") + sizes;
    }

    // For what no operation of the client sends by itself.
    static void Ask(const char* path, Lobby::MessageData body = {}) {
        Lobby::WebClient::Instance()->Request(path, std::move(body), {std::to_string(Me().Pid)});
    }
    // The clan prepares for its war, and the player has points to spend.
    void GoToWar() {
        Clans().War().JoinClanWar();
        AwaitAnswers();
        Later(TimeSpan::FromHours(49));
        EditRecord([](Ledger& books) {
            books.Me.War.Record.PrivateCDP = 1000;
            books.Me.War.Cards[935] = {935, 1};
        });
    }
    void CraftACube() {
        Handler().Cubes().MakeCubeSlot(2);
        AwaitAnswers();
    }
    void StartAnExpedition() {
        Handler().Quests().StartExpedition(*Me().ExpeditionContext->Expeditions.at(0),
                                           Me().ExpeditionContext->Slots.at(0), {.Monsters = {908}});
        AwaitAnswers();
    }
    void HaveAMissionToClaim(int id) {
        Service().Edit(Me().Pid, [=](Ledger& books) { books.Me.Missions[id] = false; });
    }
    void HaveGoldAndTrophies() {
        EditRecord([](Ledger& books) {
            books.Grant({.Gold = 5000});
            books.SetElo(500);
        });
    }
    int64_t Applicant() {
        return Service().Look(
            [](const World& world) { return world.ClanOf(Me().Pid)->Applicants.at(0).Pid; });
    }
    int ClanNamed(const std::string& name) {
        return Service().Look([&](const World& world) {
            return std::ranges::find(world.Clans, name,
                                     [](const auto& clan) { return clan.second.Settings.ClanName; })
                ->first;
        });
    }
    int64_t SomebodyWithoutAClan() {
        return Service().Look([](const World& world) {
            return std::ranges::find_if(
                       world.Population,
                       [&](const auto& player) { return world.ClanOf(player.Pid) == nullptr; })
                ->Pid;
        });
    }
    static const Lobby::MemberModel& LastMember() { return *Me().MyClanInfo->Members.back(); }

private:
    World _before;
};

TEST_P(LostAnswerTest, ItCountsOnceAndTheClientKnows) {
    const std::string once = PlayOut(Fate::Answered);
    EXPECT_EQ(PlayOut(Fate::Lost), once);
    if (const std::string twice = PlayOut(Fate::SentTwice);
        Lobby::WhenRepeated(GetParam().Path) != Lobby::Repeat::CountsAgain)
        EXPECT_EQ(twice, once);
}

std::vector<ChangingRequest> LostAnswerTest::Requests() {
    using T = LostAnswerTest;
    constexpr auto nothing = [](T&) {};
    constexpr auto newcomer = Profile::New;
    return {
        // Those that would count again.
        {Path::ChangeNick, [](T&) { Handler().Nickname().ChangeNickname("Marigold", "Juniper"); }},
        {Path::SwapDeck, [](T&) { Handler().Decks().SwapDeck(1, 2, 5); }},
        {Path::OpenCube,
         [](T& test) {
             test.Service().Edit(Me().Pid, [](Ledger& books) {
                 books.Me.Cubes.assign(2, books.CubeOf(0, Common::Types::ConsumeGrade::Gold, 99));
             });
             Handler().Cubes().OpenCube();
         }},
        {Path::MonsterLevelUp, [](T&) { Handler().Decks().LevelUpMonster(908, false); },
         [](T& test) { test.EditRecord([](Ledger& books) { books.Me.Cards[908].Count = 5000; }); }},
        {Path::SummonerSkillLevelUp, [](T&) { Handler().Decks().LevelUpSummonerSkill(90100, false); }},
        {Path::ReceiveProductReward, [](T&) { Handler().Shop().RequestReceiveProductReward({1, {927}}); },
         [](T& test) { test.EditRecord([](Ledger& books) { books.Me.UnclaimedRewards = {{1}, {1}}; }); }},
        {Path::ShopBuy, [](T&) { Handler().Shop().ShopBuy(421, PaymentType::Jewel); }},
        {Path::RewardAds, [](T&) { Ask(Path::RewardAds); },
         [](T& test) {
             test.EditRecord([](Ledger& books) { books.Me.LastAd = books.Now - TimeSpan::FromDays(9); });
         }},
        {Path::CheckEventQuestResult,
         [](T&) {
             Handler().Quests().CheckEventQuestResult(
                 **std::ranges::find(Me().EventContext->EventQuests, 201, &Lobby::Quest::questIndex));
         },
         [](T& test) { test.EditRecord([](Ledger& books) { books.Count("PlayPVP", 100); }); }},
        {ClanPath::CreateNotice, [](T&) { Clans().Notices().CreateNotice("War at eight", {}); }},
        {AdPath::SetAd, [](T&) { Clans().Ads().SetAd("Come", "to us", {}); }},
        {WarPath::LevelUpMonster,
         [](T&) { Clans().War().LevelUpMonster(Lobby::MyClanWarInfo::Instance().Deck->SlotData.at(2)); },
         [](T& test) { test.GoToWar(); }},
        {WarPath::SwapDeck, [](T&) { Clans().War().SwapDeck(2, 5); }, [](T& test) { test.GoToWar(); }},

        // Those that are refused, with an answer that held something.
        {Path::MakeCubeSlot, [](T& test) { test.CraftACube(); }},
        {Path::ActiveCubeSlot, [](T&) { Handler().Cubes().ActiveCubeSlot(2); },
         [](T& test) { test.CraftACube(); }},
        {Path::OpenCubeSlot, [](T&) { Handler().Cubes().OpenCubeSlot(2, false, true); },
         [](T& test) { test.CraftACube(); }},
        {Path::CompleteMission, [](T&) { Handler().Missions().CompleteMission({1103}); }, nothing, newcomer},
        {Path::RewardCompletedMission,
         [](T& test) {
             test.HaveAMissionToClaim(1103);
             Handler().Missions().RewardCompletedMission();
         }},
        {Path::SingleRewardCompletedMission,
         [](T&) { Handler().Missions().SingleRewardCompletedMission(3001); },
         [](T& test) { test.HaveAMissionToClaim(3001); }},
        {Path::ReceiveVipGift, [](T&) { Handler().Shop().ReceiveVipGift(); },
         [](T& test) {
             test.EditRecord([](Ledger& books) { books.Me.VipEnd = books.Now + TimeSpan::FromDays(9); });
         }},
        {Path::ReceiveMailReward,
         [](T& test) { Handler().Mail().ReceiveMailReward(test.Record().Mails.at(0).OidMail); }, nothing,
         newcomer},
        {Path::ReceiveDailyFreeReward, [](T&) { Handler().Daily().ReceiveDailyFreeReward(); }},
        {Path::ReceiveAttendanceEvent, [](T&) { Handler().Daily().ReceiveAttendanceEvent(); }},
        {Path::StartExpedition, [](T& test) { test.StartAnExpedition(); }},
        {Path::CheckExpeditionResult,
         [](T&) { Handler().Quests().CheckExpeditionResult(*Me().ExpeditionContext->Expeditions.at(0)); },
         [](T& test) {
             test.StartAnExpedition();
             Later(TimeSpan::FromDays(1));
         }},
        {Path::CheckLinearQuestResult,
         [](T&) { Handler().Quests().CheckLinearQuestResult(*Me().LinearQuest); },
         [](T& test) { test.EditRecord([](Ledger& books) { books.Count("PlayPVP", 100); }); }},
        {Path::AllSkipStoryModeTutorial, [](T&) { Handler().Account().AllSkipStoryModeTutorial(); }, nothing,
         newcomer},
        {ClanPath::CreateClan,
         [](T&) { Clans().Clans().CreateClan("Pebbles", 3, "KR", "Hello", 0, PublicType::Public, false); },
         [](T& test) { test.HaveGoldAndTrophies(); }, newcomer},
        {WarPath::ResetAllMonster, [](T&) { Clans().War().ResetAllMonster(); },
         [](T& test) { test.GoToWar(); }},

        // Those whose refusal tells that it is done.
        {Path::RewardBuyCount, [](T&) { Handler().Shop().RewardBuyCount(3, nullptr); },
         [](T& test) { test.EditRecord([](Ledger& books) { books.Me.TimesBought[303] = 10; }); }},
        {ClanPath::Join, [](T& test) { Clans().Members().JoinClan(test.ClanNamed("Les Frondeurs")); },
         [](T& test) { test.HaveGoldAndTrophies(); }, newcomer},
        {ClanPath::JoinLink,
         [](T& test) {
             const int clan = test.ClanNamed("First Fling");
             const int64_t host =
                 test.Service().Look([&](const World& world) { return world.Clans.at(clan).Master(); });
             Me().JoinClanLinkInfo = std::make_shared<Lobby::JoinClanLinkInfo>(host, clan);
             Handler().ClanJoinLink();
         },
         nothing, newcomer},
        {ClanPath::Leave, [](T&) { Clans().Members().LeaveClan(); }},
        {ClanPath::Kick, [](T&) { Clans().Members().RequestClanKick(LastMember().OidAccount, ""); }},
        {ClanPath::AcceptJoin, [](T& test) { Clans().Members().AcceptJoin("", test.Applicant(), {}); }},
        {ClanPath::RefuseJoin, [](T& test) { Clans().Members().RefuseJoin(test.Applicant(), {}); }},
        {ClanPath::Invite,
         [](T& test) { Clans().Members().InviteClan(test.SomebodyWithoutAClan(), Social::MyClan::Id()); }},
        {ClanPath::AcceptInvite,
         [](T& test) { Clans().Members().AcceptInviteClan(test.Record().Mails.at(0).OidMail); },
         [](T& test) { test.HaveGoldAndTrophies(); }, newcomer},
        {ClanPath::RefuseInvite,
         [](T& test) { Clans().Members().RefuseInviteClan(test.Record().Mails.at(0).OidMail); },
         [](T& test) { test.HaveGoldAndTrophies(); }, newcomer},
        {ClanPath::DeleteNotice,
         [](T& test) {
             Clans().Notices().DeleteNotice(test.Service().Look([](const World& world) {
                 return world.ClanOf(Me().Pid)->Notices.at(0).OidNotice;
             }),
                                            {});
         }},
        {AdPath::DeleteAd,
         [](T& test) {
             Clans().Ads().DeleteAd(
                 test.Service().Look([](const World& world) { return world.ClanAds.at(0).Id; }), {});
         },
         [](T&) { Clans().Ads().SetAd("Come", "to us", {}); }},

        // Those that leave all as it is when they come again.
        {Path::UpdateDeck, [](T&) { Handler().Decks().UpdateDeck(1, 2, 935, false); }},
        {Path::UpdateAllDeck,
         [](T&) { Handler().Decks().UpdateDeckAll(2, {4, 935, 939, 923, 910, 90003, 90000, 90000, 90017}); }},
        {Path::UpdateCurrentDeck, [](T&) { Handler().Decks().UpdateCurrentDeck(3); }},
        {WarPath::UpdateDeck, [](T&) { Clans().War().UpdateDeck(2, 935); }, [](T& test) { test.GoToWar(); }},
        {ClanPath::UpdateClan,
         [](T&) { Clans().Clans().UpdateClanInfo(-1, "Hi", 300, PublicType::Unknown, "", true); }},
        {ClanPath::UpdateMember,
         [](T&) { Clans().Members().UpdateClanMemberInfo(LastMember().OidAccount, Grade::Manager, {}); }},
        {Path::ShopCashBuy,
         [](T&) {
             Lobby::ShopRequests::ShopCashBuy(301);
             Wait(0.5);
         }},
        {WarPath::JoinClanWars, [](T&) { Clans().War().JoinClanWar(); }},
        {Path::LinkGooglePlay,
         [](T&) { Ask(Path::LinkGooglePlay, Lobby::MessageData::Data("playerId", "somebody")); }},
        {Path::EnqueuePlayer,
         [](T&) { Ask(Path::EnqueuePlayer, Lobby::MessageData::Data("KindMatch", "Normal")); }},
        {Path::MakeMatchWithAI, [](T&) { Ask(Path::MakeMatchWithAI); }},
    };
}

INSTANTIATE_TEST_SUITE_P(, LostAnswerTest, testing::ValuesIn(LostAnswerTest::Requests()),
                         [](const auto& request) {
                             return std::regex_replace(request.param.Path, std::regex("[^a-zA-Z]"), "");
                         });

}
