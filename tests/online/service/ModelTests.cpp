/*
 * Checks how JSON from the lobby service becomes models and what these models then work out:
 * defaults for absent fields, the rollback of a deck, the body of a mail, the count of
 * advertisement rewards and the progress of an event's quest. Each test fills its models from
 * short JSON texts or from game data, calls them and compares the result, with no request to a
 * server. The clock and the loaded tables are shared state, so a test that depends on them sets
 * them before its first check.
 */
#include "engine/base/Clock.h"
#include "foundation/events/lobby/QuestEvents.h"
#include "foundation/shared/JsonText.h"
#include "online/service/models/ClanWarModels.h"
#include "online/service/models/MailModels.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/models/QuestModels.h"
#include "online/service/models/ShopModels.h"
#include "staticdata/records/lobby/QuestEventInfo.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/HeardEvents.h"

#include <gmock/gmock.h>

using namespace Lobby;
using Common::Utility::FromJson;
using Common::Utility::ToJson;
using Engine::DateTime;
using Engine::TimeSpan;

namespace {

using ModelTest = ClientTest;

TEST_F(ModelTest, WhatAReplyLeavesOutHasItsDefault) {
    EXPECT_EQ(FromJson<ProgressListResponse>("{}").Progresses, nullptr);
    EXPECT_EQ(FromJson<ProgressListResponse>(R"({"Progresses":{"WinPVP":3}})").Progresses->at("WinPVP"), 3);
    // A nested record may have a default of its own: the absent ExpeditionContext is an object,
    // whereas the absent Progresses is null.
    EXPECT_NE(FromJson<RefreshQuestResponse>("{}").ExpeditionContext, nullptr);
    const auto war = FromJson<MyClanWarInfoModel>(R"({"SeasonInfo":{}})");
    EXPECT_EQ(war.ClanWarClan, nullptr);
    EXPECT_EQ(war.SeasonInfo->NextSeasonPrepareTime, DateTime::UnixEpoch);
    EXPECT_EQ(FromJson<ReceiveMailRewardModel>(R"({"OidMail":5000000000})").OidMail, 5'000'000'000);
}

TEST_F(ModelTest, ARefusedChangeOfADeckIsRolledBackOnce) {
    DeckInfoListModel decks;
    decks.DeckList = {
        std::make_shared<DeckInfo>(FromJson<DeckInfo>(R"({"SlotData":{"1":4},"PrevSlotData":{"1":9}})"))};
    DeckInfo& deck = *decks.GetDeckInfo(1);
    // If the 9 from the JSON were taken as the state to return to, this call would put it into
    // slot 1, the next line would save it, and SummonerId would end as 9 instead of 4.
    deck.ApplyPrevSlotData(); // the service has no say in it
    // The exchange saves the current slots, with 4 in slot 1, while 2 takes its place. The
    // rollback brings the 4 back and clears PrevSlotData, so it cannot be applied twice.
    deck.PrevSlotData = std::exchange(deck.SlotData, {{1, 2}});
    deck.ApplyPrevSlotData();
    EXPECT_EQ(deck.SummonerId(), 4);
    EXPECT_FALSE(deck.PrevSlotData);
    // Deck numbers start at 1, so with a single deck both 0 and 2 are out of range and throw.
    EXPECT_ANY_THROW(decks.GetDeckInfo(0));
    EXPECT_ANY_THROW(decks.GetDeckInfo(2));

    decks.CurrentUsingDeck = 1;
    // With 1 saved and 1 in use there is nothing to undo, hence false. Once 3 is in use, the same
    // saved number is put back and the result is true.
    decks.SetPrevUsingDeckNo();
    EXPECT_FALSE(decks.ApplyPrevUsingDeckNo());
    decks.CurrentUsingDeck = 3;
    EXPECT_TRUE(decks.ApplyPrevUsingDeckNo());
    EXPECT_EQ(decks.CurrentUsingDeck, 1);
}

TEST_F(ModelTest, AMailsBodyIsTheRecordThatItsTypeNames) {
    DbMailModel mail;
    // The type may come as a name, a number or a number in quotes, and each form has to lead to
    // the same record.
    for (const char* type : {R"("KickedOut")", "1", R"("1")"}) {
        mail.UpdateData(fmt::format(R"({{"MailType":{},"Reason":"idle"}})", type));
        const auto body = std::dynamic_pointer_cast<KickedOut>(mail.ConvertData());
        ASSERT_NE(body, nullptr) << type;
        EXPECT_EQ(body->Reason, "idle");
        // Shared pointers compare by address, so the second call must return the same object and
        // not an equal copy.
        EXPECT_EQ(mail.ConvertData(), body);
    }
    // Cut-off JSON, an absent type or a Reward that is a number instead of a record ends in null
    // and not in an exception, so callers have to check the result.
    for (const char* data : {"", R"({"MailType":3})", R"({"MailType":"Spam"})", R"({"MailType":99})", "{}",
                             "{", R"({"MailType":4,"Reward":7})"}) {
        mail.UpdateData(data);
        EXPECT_EQ(mail.ConvertData(), nullptr) << data;
    }

    CSDataModel gift;
    gift.MailType = Common::Types::Mail::MailType::News;
    gift.Reward = std::make_shared<MailReward>(MailReward{.monsterList = {{908, 2}}});
    // The gift passes through JSON twice, first as the data of the mail and then inside the mail
    // as a whole, and monster 908 must survive both.
    mail.UpdateData(ToJson(gift));
    const auto sent = FromJson<DbMailModel>(ToJson(mail));
    EXPECT_EQ(dynamic_cast<CSDataModel&>(*sent.ConvertData()).Reward->monsterList.at(0).MonsterId, 908);
}

TEST_F(ModelTest, AdvertisementRewardsPileUpToTheirCap) {
    LoadGameData(
        {{"AdsRewardInfo.json", R"({"items":[{"Id":1,"RefillInterval":3600,"AccumulateCount":3}]})"}});
    Engine::Clock::Set({2024, 1, 2});
    // With an interval of 3600 seconds and a cap of 3, half an hour earns 0, two hours earn 2 and
    // ten hours earn 3 instead of 10. A last time that lies two hours ahead gives 0, not a
    // negative count.
    for (const auto& [hours, count] : {std::pair(0.5, 0), {2, 2}, {10, 3}, {-2, 0}})
        EXPECT_EQ(AdsHelper::CalculateRewardableCount(Engine::Clock::UtcNow() - TimeSpan::FromHours(hours)),
                  count)
            << hours;
    // The earliest possible time is a case of its own: it gives 1, not the cap of 3 that so long a
    // wait would yield.
    EXPECT_EQ(AdsHelper::CalculateRewardableCount(DateTime::Minimum), 1);
}

TEST_F(ModelTest, AnEventsQuestPaysWhenItsCounterIsReachedAndOnceARound) {
    using namespace Common::StaticData::Quest;
    LoadGameData();
    const auto quests = Common::StaticInfo::StaticInfoManager::Instance().QuestInfos().GetList();
    const auto info = *std::ranges::find_if(
        quests, [](const auto& quest) { return quest->Type == Common::Types::QuestType::Event; });
    const auto& goal = dynamic_cast<AchieveProgressComposition&>(*info->CompositionInfo);
    // The counter of an event is found by its group and the goal's ProgressKey together, so this
    // key must match the one that CanReceive looks up.
    const std::string key = fmt::format("Event_{}_{}", info->Group, goal.ProgressKey);

    HeardEvents<Events::EventAttributeType::OnProgressChanged> heard;
    std::vector<std::pair<int, int>> told;
    heard.Look = [&](Events::EventParamType* record) {
        const auto& change = dynamic_cast<Events::OnProgressChangedParam&>(*record);
        told.emplace_back(change.Value, change.Delta);
    };
    const int needed = static_cast<int>(goal.ProgressValue);
    Quest quest{.infoId = info->Id, .compensationTime = DateTime::UnixEpoch};
    Progresses progresses;
    progresses.Increase(key, needed - 1);
    EXPECT_FALSE(quest.CanReceive(progresses));
    progresses.Apply({{key, 1}});
    EXPECT_TRUE(quest.CanReceive(progresses));
    // A payment at the start of the current round is enough to refuse another, although the
    // counter is still full.
    quest.compensationTime = quest.DisplayStartTime();
    EXPECT_FALSE(quest.CanReceive(progresses));
    // Each pair is the new total and the step that led to it. If 5 were needed, Increase would
    // report (4, 4) and Apply (5, 1).
    EXPECT_THAT(told, testing::ElementsAre(std::pair(needed - 1, needed - 1), std::pair(needed, 1)));
}

}
