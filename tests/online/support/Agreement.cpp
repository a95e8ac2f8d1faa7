/*
 * Compares what the client holds of its player with the service's books, area by area, and reports
 * each difference as a test failure. ExpectAgreementWith runs the comparisons one after the other
 * on a single ledger. Records are mostly compared as their JSON text, so that one check covers the
 * fields that are written out. Shop, clan and clan war are compared with replies that Ask has the
 * service's own routes build from the books. What the client does not hold yet is mostly passed
 * over.
 */
#include "engine/ui/Text.h"
#include "online/player/MyClanWarInfo.h"
#include "practice/flinger/Finger.h"
#include "practice/lobby/families/Families.h"
#include "staticdata/records/lobby/QuestSystemInfo.h"
#include "tests/online/support/OnlineTest.h"

#include <ranges>
#include <set>

namespace {

using Common::Utility::ToJson;
using namespace Practice::Service;

const Lobby::MyInfo& Me() {
    return *Lobby::MyInfo::Instance();
}

// None is an empty text.
template <class Record>
std::string Text(const std::shared_ptr<Record>& record) {
    // Two missing records agree, and a missing one differs from a present one, whose JSON is at
    // least "{}".
    return record != nullptr ? ToJson(*record) : "";
}
template <class Record>
std::string Text(const Record& record) {
    return ToJson(record);
}

// The order of the records does not matter, but their number does: a, a, b differs from a, b, b.
std::multiset<std::string> Texts(auto&& records) {
    std::multiset<std::string> texts;
    for (const auto& record : records)
        texts.insert(Text(record));
    return texts;
}

// What the service would answer now, whatever faults are ordered.
template <class Reply>
Reply Ask(Ledger& books, const Routes& family, std::string_view path) {
    // Runs the route's handler directly, with an empty body and without HTTP. The path must be one
    // of the family's, since the route found is used unchecked.
    const RequestBody body;
    Call call{books, body, 0};
    return Common::Utility::FromJson<Reply>(std::ranges::find(family, path, &Route::Path)->Answer(call));
}

void CompareBelongings(const Player& record) {
    // A copy, so that the client's own wallet stays as it is. The service has already booked the
    // gold that the client still holds apart: 900 in the wallet and 100 unseen must match 1000 in
    // the record.
    auto wallet = *Me().NumericPlayerInfo();
    wallet.Gold += Me().UnseenGold;
    EXPECT_EQ(ToJson(wallet), ToJson(record.Wallet));
    EXPECT_EQ(Me().CubePiece(), record.CubePieces);
    EXPECT_EQ(Me().TimeElixir->Count, record.Elixir.Count);

    // Multimaps keep a card that the client lists twice under one id, so that it shows up as a
    // difference. A map would drop the second.
    std::multimap<int, std::pair<int, int>> cards, recorded; // level and count by id
    for (const auto& card : Me().MonsterList)
        cards.insert({card->Id, {card->Level, card->Count}});
    for (const auto& [id, card] : record.Cards)
        recorded.insert({id, {card.Level, card.Count}});
    EXPECT_EQ(cards, recorded);

    // Joined in their order, so a slot in the wrong place fails as well as one with other
    // contents.
    std::string slots, recordedSlots;
    for (const auto& slot : Me().CubeSlots)
        slots += ToJson(*slot);
    for (const Lobby::CubeSlotModel& slot : record.CubeSlots)
        recordedSlots += ToJson(slot);
    EXPECT_EQ(slots, recordedSlots);
}

void CompareDecks(const Player& record) {
    std::vector<Slots> decks;
    for (const auto& deck : Me().DeckInfoModel->DeckList)
        decks.push_back(deck->SlotData);
    // The same decks in another order do not agree.
    EXPECT_EQ(decks, record.Decks);
    EXPECT_EQ(Me().DeckInfoModel->CurrentUsingDeck, record.UsingDeck);
}

// Some replies pay cards, or let the player into a clan, and have no place for counters.
bool IsUntold(std::string_view counter) {
    return counter.ends_with("GainGold") || counter.ends_with("GainCard") || counter.ends_with("JoinClan");
}

void CompareQuests(const Ledger& books) {
    EXPECT_EQ(Texts(Me().ExpeditionContext->Expeditions), Texts(books.Me.Expeditions));
    EXPECT_EQ(Texts(Me().EventContext->EventQuests), Texts(books.Me.EventQuests | std::views::values));
    // ChainLink is an index into this chain. With the ids 11 and 12, link 1 expects quest 12, and
    // link 2, past the end, expects 0, which also stands for a client without a linear quest.
    const std::vector<int>& chain = books.Data.GetLinearQuestInfo()->QuestIds;
    EXPECT_EQ(Me().LinearQuest != nullptr ? Me().LinearQuest->infoId : 0,
              books.Me.ChainLink < std::ssize(chain) ? chain[books.Me.ChainLink] : 0);
    // Goes by the service's counters, since the client may still hold some that the service has
    // dropped.
    for (const auto& [key, count] : books.Me.Progress)
        if (!IsUntold(key))
            EXPECT_EQ(Me().Progresses.Get(key), count) << key;
    const Lobby::Progresses counted(books.Me.Progress); // without those of past rounds
    // Such leftover counters must not change the outcome: each quest has to be as receivable with
    // the client's counters as with the service's.
    for (const auto& step : Me().EventContext->EventQuests)
        EXPECT_EQ(step->CanReceive(Me().Progresses), step->CanReceive(counted)) << step->infoId;

    // Whether one is paid matters where there is a reward.
    const auto rewarded = [&](std::map<int, bool> missions) {
        for (auto& [id, isPaid] : missions)
            isPaid = isPaid && books.Data.MissionRewardInfos().Exist(id);
        return missions;
    };
    EXPECT_EQ(rewarded(Me().CompletedMissions), rewarded(books.Me.Missions));
}

void CompareShop(Ledger& books) {
    if (Me().ShopInfo == nullptr)
        return;
    // Reduces a shop reply to what is compared: the products on offer, and how often each was
    // bought. Both sides go through it, so they are read alike.
    struct Offers {
        explicit Offers(const Lobby::ShopListResponseModel& shop) {
            for (const auto& offer : *shop.List)
                Products.insert(offer->ProductId);
            for (const auto& purchase : shop.Histories)
                Bought[purchase->numProductId] = purchase->numBuyCount;
        }
        std::set<int> Products;
        std::map<int, int> Bought;
    };
    const Offers offers(*Me().ShopInfo),
        told(Ask<Lobby::ShopListResponseModel>(books, Shop::Paths(), Path::ShopList));
    // Includes needs sorted ranges, which sets are. If the service offers 1, 2 and 3, a client
    // with 1 and 3 passes, but one with 4 fails.
    EXPECT_TRUE(std::ranges::includes(told.Products, offers.Products)); // some are hidden for hours
    EXPECT_EQ(offers.Bought, told.Bought);
    // Only the number of these rewards is compared, not which they are.
    EXPECT_EQ(Me().EarnedBuyCountReward.size(), books.Me.BuyCountRewards.size());
    EXPECT_EQ(Me().DynamicInfo->vipExpire, books.Me.VipEnd);
}

void CompareGifts(const Player& record) {
    const auto& today = *Me().DailyRewardInfo; // unless it has ended
    EXPECT_EQ(today.paidVip && !today.IsResetDaily(Me().CountryTimeZone), record.Today.paidVip);
    if (const auto& gifts = Me().RefreshDailyFreeRewardInfo)
        EXPECT_EQ(Text(gifts->DailyFreeReward), ToJson(record.FreeGifts));
    if (const auto& calendar = Me().AttendanceModel) {
        EXPECT_EQ(calendar->ReceiveRewardDays, record.AttendedDays);
        EXPECT_EQ(calendar->ResetTime, record.LastAttendance);
    }
}

void CompareWar(Ledger& books) {
    const Lobby::MyClanWarInfo& war = Lobby::MyClanWarInfo::Instance();
    const auto told =
        Ask<Lobby::MyClanWarInfoModel>(books, ClanWar::Paths(), RestfulAPI::ClanWar::ClanWarInfo);
    EXPECT_EQ(Text(war.ClanInfo), Text(told.ClanWarClan));
    // Without a player's part in the reply there is nothing more to compare, and the deck below is
    // read only when there is one.
    if (told.MyInfo == nullptr)
        return;
    EXPECT_EQ(Text(war.MyInfo), Text(told.MyInfo));
    EXPECT_EQ(Texts(war.Monsters), Texts(told.Monsters));
    // A client without a deck counts as one with empty slots.
    EXPECT_EQ(war.Deck != nullptr ? war.Deck->SlotData : Slots(), told.Deck->SlotData);
}

void CompareClan(Ledger& books) {
    const int clan = books.World.ClanSettingsOf(books.Me.Pid).OidClan;
    EXPECT_EQ(Me().Playerinfo->OidClan, clan);
    // The clan's id has been compared by now, even when the details are missing or marked as out
    // of date.
    if (Me().MyClanInfo == nullptr || Me().IsClanInfoDirty) // whoever shows it asks first
        return;
    // Leaves this function on a mismatch, as comparing the details of two different clans would
    // only add noise. The comparisons that follow in ExpectAgreementWith still run.
    ASSERT_EQ(Me().MyClanInfo->Info->OidClan, clan);
    const auto told = Ask<Lobby::ClanInfoModel>(books, Clans::Paths(), RestfulAPI::Clan::MyClanInfo);
    EXPECT_EQ(Text(Me().MyClanInfo->Info), Text(told.Info));
    const auto membersOf = [](const Lobby::ClanInfoModel& model) {
        // Keyed by account, so that the order of the members does not matter.
        std::map<int64_t, int> members; // with their grades
        for (const auto& member : model.Members)
            members[member->OidAccount] = member->Grade;
        return members;
    };
    EXPECT_EQ(membersOf(*Me().MyClanInfo), membersOf(told));
    CompareWar(books);
}

// Where these are seen.
void CompareTheScreen(const Player& record) {
    // The reverse of the sum in CompareBelongings: with 1000 in the record and 100 unseen, the
    // counter must read 900.
    const std::pair<const char*, std::string> numbers[] = {
        {"Row/Gold", std::to_string(record.Wallet.Gold - Me().UnseenGold)},
        {"Row/Jewel", std::to_string(record.Wallet.Jewel)},
    };
    // A counter that is not seen on the present screen is skipped.
    for (const auto& [name, number] : numbers)
        if (const auto counter = Practice::Finger::Seen(name))
            EXPECT_EQ(counter->GetFromChildren<Engine::Text>()->GetText(), number) << name;
}

}

void OnlineTest::ExpectAgreementWith(Practice::LobbyService& service) {
    // Edit hands over the ledger that Ask needs to call routes. In here Me() is the client's
    // player, and books.Me the service's record of them.
    service.Edit(Me().Pid, [](Ledger& books) {
        EXPECT_EQ(Me().Playerinfo->Nickname, books.Me.Nickname);
        EXPECT_EQ(Me().Elo(), books.Me.Elo);
        CompareBelongings(books.Me);
        CompareDecks(books.Me);
        CompareQuests(books);
        CompareShop(books);
        CompareGifts(books.Me);
        CompareClan(books);
        CompareTheScreen(books.Me);
    });
}
