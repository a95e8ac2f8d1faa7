#include "online/requests/Openers.h"
#include "online/requests/families/CubeRequests.h"
#include "online/requests/families/DailyRequests.h"
#include "online/requests/families/MailRequests.h"
#include "online/requests/families/MissionRequests.h"
#include "online/requests/families/QuestRequests.h"
#include "online/requests/families/ShopRequests.h"
#include "online/service/models/MailBodies.h"
#include "online/service/web/WebClient.h"
#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/ProductInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/records/lobby/VipInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "tests/lobby/whole/LobbyTest.h"
#include "tests/online/support/ServiceData.h"
#include "tests/support/StepUntil.h"
#include "ui/popups/OpenPopups.h"

using Common::StaticData::CardBundle;
using Common::StaticData::Mission::MissionRewardInfo;
using Engine::TimeSpan;

namespace {

// What a source promises to a player who needs no more cards: those turn into gold.
struct Promise {
    int Gold = 0;
    int Jewels = 0;
    int CubePieces = 0;
    int Elixir = 0;
    int ChanceGold = 0; // as much more may come, by luck

    Promise With(int card, int count) const {
        Promise more = *this;
        more.Gold += count * ServiceData().GameLogicInfo()->Numerics->GetExchangeByGrade(
                                 ServiceData().GetCardGrade(card));
        return more;
    }
};

constexpr int byLuck = 1'000'000;

Promise Of(const MissionRewardInfo& reward) {
    const Promise amounts{reward.Gold, reward.Jewel, reward.CubePieceCount, reward.TimeElixir,
                          reward.CubeCount > 0 ? byLuck : 0};
    return reward.DiscPellixId != 0 ? amounts.With(reward.DiscPellixId, reward.DiscPellixCount) : amounts;
}

Promise OfQuest(int id) {
    const auto& goal = dynamic_cast<const Common::StaticData::Quest::AchieveProgressComposition&>(
        *ServiceData().QuestInfos()[id]->CompositionInfo);
    Promise promise{goal.Gold, goal.Jewel, goal.CubePiece, goal.TimeElixir};
    for (const CardBundle& card : goal.CardBundles)
        promise = promise.With(card.Id, card.Count);
    return promise;
}

// A player who has every card at its top, and to whom much is owed.
void Prepare(Practice::Service::Ledger& books) {
    auto& me = books.Me;
    for (auto& [id, card] : me.Cards)
        if (books.Data.LevelUpInfoGetMaxCount(books.Data.GetCardGrade(id)) > 0)
            card = {.Id = id, .Level = books.Data.LevelUpInfoGetMaxLevel(id)};
    me.Elixir.Count = 500; // none charges meanwhile
    me.CubePieces = 0;
    me.EventQuests.at(2).infoId = 313;
    me.Progress["Event_2_EnemyMonsterKill"] = 80;
    me.ChainLink = 3;
    me.Progress["UpgradeMonster"] = 4;
    me.Expeditions.at(0) = {
        .oidAccount = me.Pid, .infoId = 102, .startedTime = books.Now - TimeSpan::FromDays(1)};
    me.Missions[3002] = false;
    me.TimesBought[303] = 10;
    me.VipEnd = books.Now + TimeSpan::FromDays(3);
    me.AttendedDays = 2;
    me.LastAttendance = books.Now - TimeSpan::FromDays(2);
    Lobby::CSDataModel mail;
    mail.MailType = Common::Types::Mail::MailType::CS;
    mail.Reward = std::make_shared<Lobby::MailReward>(Lobby::MailReward{
        .numGold = 30, .timeElixir = 5, .cubePieceCount = 7, .monsterList = {{916, 3}, {935, 1}}});
    Practice::Service::Mail::Send(books, Common::Utility::ToJson(mail));
}

class RewardTest : public LobbyTest {};

class FillingPurseTest : public RewardTest, public testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(Wallet, FillingPurseTest, testing::Values(10'000, 999'500));

TEST_P(FillingPurseTest, WhatIsPromisedIsPaidAndShown) {
    EnterLobbyWith([](Ledger& books) {
        Prepare(books);
        books.Me.Wallet.Gold = GetParam();
    });
    const auto& data = ServiceData();
    const auto product = [&](int id) {
        const auto& goods = *data.ShopProductInfos()[id];
        return Promise{goods.GoldAmount - goods.GoldPrice, goods.JewelAmount - goods.JewelPrice,
                       goods.CubePiece, goods.TimeElixir};
    };
    const auto todaysCard = Me().ShopInfo->DailyCycleRewards.at(202).at(0);
    const auto& gift = data.GetVipInfo()->Vip;
    const auto quest = [](const auto& quests, int id) {
        return **std::ranges::find(quests, id, [](const auto& each) { return each->infoId; });
    };

    const std::tuple<const char*, Promise, std::function<void()>> sources[] = {
        {"event", OfQuest(313),
         [&] { Handler().Quests().CheckEventQuestResult(quest(Me().EventContext->EventQuests, 313)); }},
        {"chain", OfQuest(204), [&] { Handler().Quests().CheckLinearQuestResult(*Me().LinearQuest); }},
        {"expedition", Promise{.ChanceGold = byLuck},
         [&] { Handler().Quests().CheckExpeditionResult(quest(Me().ExpeditionContext->Expeditions, 102)); }},
        {"road", Of(*data.MissionRewardInfos()[3002]),
         [&] { Handler().Missions().SingleRewardCompletedMission(3002); }},
        {"card of the day", product(202).With(todaysCard.CardId, todaysCard.Count),
         [&] { Handler().Shop().ShopBuy(202, Common::Types::PaymentType::Gold); }},
        {"Lucky Light", Promise(), [&] { Handler().Shop().RewardBuyCount(3, nullptr); }},
        {"membership", Promise{gift.GiftGold, gift.GiftJewel, gift.GiftCubePiece, gift.GiftTimeElixir},
         [&] { Handler().Shop().ReceiveVipGift(); }},
        {"calendar", Of(*data.AttendanceRewardInfos()[3]),
         [&] { Handler().Daily().ReceiveAttendanceEvent(); }},
        {"mail", Promise{30, 0, 7, 5}.With(916, 3).With(935, 1),
         [&] { Handler().Mail().ReceiveMailReward(Record().Mails.front().OidMail); }},
    };
    for (const auto& [name, promise, claim] : sources) {
        SCOPED_TRACE(name);
        const auto before = Record();
        claim();
        ReadEverything();
        const auto after = Record();
        const int gold = after.Wallet.Gold - before.Wallet.Gold;
        const int room = data.GameLogicInfo()->Limits->MaxGold - before.Wallet.Gold;
        EXPECT_GE(gold, std::min(promise.Gold, room));
        EXPECT_LE(gold, std::min(promise.Gold + promise.ChanceGold, room));
        EXPECT_EQ(after.Wallet.Jewel - before.Wallet.Jewel, promise.Jewels);
        EXPECT_EQ(after.CubePieces - before.CubePieces, promise.CubePieces);
        EXPECT_EQ(after.Elixir.Count - before.Elixir.Count, promise.Elixir);
        EXPECT_EQ(TextOf("Row/Gold"), std::to_string(after.Wallet.Gold));
        ExpectAgreement();
    }
}

TEST_F(RewardTest, ASeasonsCubeWaitsForItsPopupAlone) {
    static constexpr int reward = 5003;
    const auto enterWith = [&](const std::function<void(Ledger&)>& change) {
        Service().Edit(Me().Pid, change);
        EnterLobbyWithGreetings();
        Wait(0.5);
    };
    const auto expectItsGold = [&] {
        const int gold = Record().Wallet.Gold; // the service has opened it
        EXPECT_LT(Me().NumericPlayerInfo()->Gold, gold);
        ReadEverything();
        EXPECT_EQ(TextOf("Row/Gold"), std::to_string(gold));
        ExpectAgreement();
    };
    LogIn(Profile::Veteran);
    enterWith([](Ledger& books) { books.Me.Missions[reward] = false; });
    EXPECT_TRUE(IsShown("LeagueRewardPopup") && !IsShown("CubeOpenPopup"));
    expectItsGold();

    // The reward was paid, and the app ended before the cube was opened.
    enterWith([](Ledger& books) {
        books.Me.Cubes = {books.CubeOf(0, Common::Types::ConsumeGrade::Gold, 0)};
        books.Me.Cubes.back().MissionRewardId = reward;
    });
    EXPECT_TRUE(!IsShown("LeagueRewardPopup") && IsShown("CubeOpenPopup"));
    expectItsGold();
}

// Each is read before the next comes, and what brings a gift is told before it.
TEST_F(RewardTest, WhatGreetsThePlayerComesOneAfterTheOther) {
    EnterLobby();
    Engine::SettingsStore::Shared().Remove("AppRated");
    Later(Me().GroupLeagueModel->RewardTime - Engine::Clock::UtcNow() + TimeSpan::FromMinutes(1));
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.SetElo(books.Me.BestElo + 900);
        books.Me.Missions[5003] = false; // the season's, with a cube
        books.Me.Cards.erase(2);
        books.Me.Missions.erase(2002); // the summoner's
        books.Me.UnclaimedRewards = {{2, {}}};
    });
    EnterLobbyWithGreetings();
    std::vector<std::string> read;
    for (double quiet = 0; quiet < 3; quiet += 0.5) {
        Wait(0.5);
        const auto open = UI2::OpenPopups::All();
        if (open.empty())
            continue;
        quiet = 0;
        if (read.empty() || read.back() != open.back()->Name())
            read.push_back(open.back()->Name());
        EXPECT_EQ(open.size(), 1u) << open.front()->Name() << " lies below " << open.back()->Name();
        if (IsShown("CubeOpenPopup"))
            PressAt({360, 200});
        else if (IsShown("AppReviewPopup"))
            Engine::SceneObject::Destroy(Find("AppReviewPopup"));
        else
            PressBack();
    }
    const auto placeOf = [&](const char* popup) { return std::ranges::find(read, popup) - read.begin(); };
    EXPECT_THAT(read,
                testing::UnorderedElementsAre("BestEloUpNoticePopup", "LeagueRewardPopup",
                                              "ExpeditionRewardPopup", "GroupLeagueResultPopup",
                                              "GroupLeagueAllInfoPopup", "CubeOpenPopup", "AppReviewPopup"));
    EXPECT_EQ(placeOf("BestEloUpNoticePopup"), 0);
    EXPECT_LT(placeOf("LeagueRewardPopup"), placeOf("CubeOpenPopup"));
    EXPECT_EQ(read.back(), "AppReviewPopup");
}

// The league's result waits below the choice.
TEST_F(RewardTest, ACardThatThePlayerPicksAtAnEntryComesBeforeWhatElseGreetsThem) {
    EnterLobby();
    Later(Me().GroupLeagueModel->RewardTime - Engine::Clock::UtcNow() + TimeSpan::FromMinutes(1));
    Service().Edit(Me().Pid, [](Ledger& books) { books.Me.UnclaimedRewards = {{1, {}}}; });
    Service().Fail(RestfulAPI::Lobby::ReceiveProductReward, {.Held = 0.5});
    EnterLobbyWithGreetings();
    Wait(0.5);
    Press(Find("ProductCardSelect/Panel/Offer")->Child(1));
    Press("Detail/Toggle");
    Press("Buttons/OK");
    Wait(1);
    EXPECT_TRUE(IsShown("ExpeditionRewardPopup"));
    PressBack();
    Wait(0.5);
    EXPECT_TRUE(IsShown("GroupLeagueResultPopup"));
}

TEST_F(RewardTest, NobodyIsAskedForARatingBeforeTheyHaveSeenAllThatTheyHaveBought) {
    EnterLobby();
    Engine::SettingsStore::Shared().Remove("AppRated");
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.Me.UnclaimedRewards = {{1, {}}};
        books.Me.Cubes.assign(2, books.CubeOf(0, Common::Types::ConsumeGrade::Gold, 0));
    });
    EnterLobbyWithGreetings();
    Wait(1.5);
    Press(Find("ProductCardSelect/Panel/Offer")->Child(1));
    Press("Detail/Toggle");
    Press("Buttons/OK");
    for (int taps = 0; taps < 40 && !IsShown("AppReviewPopup"); ++taps) {
        Wait(0.5);
        if (IsShown("CubeOpenPopup"))
            PressAt({360, 200});
        else if (IsShown("ExpeditionRewardPopup"))
            PressBack();
    }
    EXPECT_TRUE(IsShown("AppReviewPopup") && Record().Cubes.empty());
}

TEST_F(RewardTest, ANewTierIsToldBeforeOlderPurchasesAreShown) {
    EnterLobby();
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.SetElo(books.Me.BestElo + 900);
        books.Me.UnclaimedRewards = {{2, {}}};
    });
    EnterLobbyBehindTheCurtain();
    Wait(1.5);
    EXPECT_TRUE(IsShown("BestEloUpNoticePopup"));
    ReadEverything();
}

TEST_F(RewardTest, AMailBoxThatOpensByItselfShowsTheGiftsThatAreTakenThere) {
    EnterLobbyWith(&Prepare);
    Me().RequestOpenMailBox = true; // by a purchase
    Handler().Cubes().OnCubeOpenPopupClosed();
    Wait(0.4);
    Handler().Mail().ReceiveMailReward(Record().Mails.front().OidMail);
    Wait(0.4);
    EXPECT_TRUE(IsShown("MessageBoxPopup") && IsShown("ExpeditionRewardPopup"));
    SavePicture("GiftOverTheMail");
}

TEST_F(RewardTest, NobodyIsCongratulatedOnACardThatTheirGameLacks) {
    EnterLobby();
    for (const int card : {4711, 916}) {
        Lobby::Openers::Instance().Cards({std::make_shared<Lobby::MonsterPellixModel>(card, 0, 1)});
        EXPECT_EQ(IsShown("ExpeditionRewardPopup"), card == 916);
    }
}

TEST_F(RewardTest, AllCubesOfAnEntryAreOpenedAndPaid) {
    LogIn(Profile::Veteran);
    Service().Edit(Me().Pid, [](Ledger& books) {
        books.Me.Missions[5003] = false; // brings one more
        books.Me.Cubes.assign(2, books.CubeOf(0, Common::Types::ConsumeGrade::Gold, 0));
        books.Me.Cubes.back().MissionRewardId = 5003;
    });
    Service().Fail(RestfulAPI::Lobby::OpenCube, {.Delay = 0.3});
    EnterLobbyWithGreetings();
    ReadEverything();
    EXPECT_TRUE(Record().Cubes.empty());
    EXPECT_EQ(TextOf("Row/Gold"), std::to_string(Record().Wallet.Gold));
    ExpectAgreement();
}

TEST_F(RewardTest, GoldIsPaidOnceEvenIfANewerWalletOvertakesIt) {
    const std::pair<const char*, std::function<void()>> sources[] = {
        {RestfulAPI::Lobby::OpenCube, [] { Handler().Cubes().OpenCube(); }},
        {RestfulAPI::Lobby::ReceiveAttendanceEvent, [] { Handler().Daily().ReceiveAttendanceEvent(); }},
    };
    for (const auto& [path, claim] : sources) {
        SCOPED_TRACE(path);
        EnterLobbyWith([](Ledger& books) {
            Prepare(books);
            books.Me.Wallet.Gold = 10'000;
            books.Me.Today.paidVip = false;
            books.Me.Cubes.clear();
        });
        Service().Edit(Me().Pid, [](Ledger& books) {
            books.Me.Cubes = {books.CubeOf(0, Common::Types::ConsumeGrade::Gold, 0)};
        });
        Service().Fail(path, {.Delay = 0.5});
        claim();
        StepUntil([this] { return Record().Wallet.Gold != 10'000; });
        Service().Edit(Me().Pid, [](Ledger& books) { books.Me.Wallet.Gold = 5; }); // the rest is spent
        Engine::Clock::Advance(1);
        Handler().Shop().ReceiveVipGift();
        ReadEverything();
        EXPECT_EQ(TextOf("Row/Gold"), std::to_string(Record().Wallet.Gold));
        ExpectAgreement();
    }
}

}
