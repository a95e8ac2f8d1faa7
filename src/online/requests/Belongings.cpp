/*
 * Brings gains, spendings and the service's numbers into the player's state in MyInfo, and tells
 * the screens of some of them. Gold lies in two parts: the wallet holds what the player sees and
 * UnseenGold what is still to be shown, with Gold() as their sum. AddUnseenGold puts a gain aside,
 * and ShowGold later moves it into the wallet without changing the sum. The wallet itself is
 * replaced by a changed copy, while owned cards are altered in place.
 */
#include "online/requests/Belongings.h"

#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/DeckEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "foundation/shared/JsonText.h"
#include "foundation/shared/WholeNumber.h"
#include "online/player/MyClanWarInfo.h"
#include "online/player/MyInfo.h"
#include "online/requests/clan/ClanWarRequests.h"
#include "online/service/models/AccountModels.h"
#include "online/service/models/ClanWarModels.h"
#include "online/service/models/CubeModels.h"
#include "online/service/models/DeckModels.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <fmt/ranges.h>

#include <set>

namespace Lobby {

using Limits = Common::StaticData::GameLogicInfo::LimitsInfo;

namespace {

// Taken by value, so that setting the lowest level leaves the caller's card alone. The list then
// gets an object of its own.
void AddNewCard(MonsterPellixModel card) {
    card.Level = Common::StaticInfo::StaticInfoManager::Instance().LevelUpInfoGetMinLevel(card.Id);
    MyInfo::Instance()->MonsterList.push_back(std::make_shared<MonsterPellixModel>(card));
}

int& TimeElixirCount() {
    auto& elixir = MyInfo::Instance()->TimeElixir;
    // Made at first need, so the reference can be read and assigned even before any elixir has
    // arrived.
    if (elixir == nullptr)
        elixir = std::make_shared<TimeElixirModel>();
    return elixir->Count;
}

int InWallet(int NumericPlayerInfoModel::* part) {
    const auto& wallet = MyInfo::Instance()->NumericPlayerInfo();
    return wallet != nullptr ? (*wallet).*part : 0;
}

void SetInWallet(int NumericPlayerInfoModel::* part, int amount) {
    const auto& wallet = MyInfo::Instance()->NumericPlayerInfo();
    // Without a wallet the amount is dropped; an empty one is not made up for it.
    if (wallet == nullptr)
        return;
    // Whoever still holds the old wallet keeps its numbers, because only the copy changes.
    const auto changed = std::make_shared<NumericPlayerInfoModel>(*wallet);
    changed.get()->*part = std::max(amount, 0);
    MyInfo::Instance()->SetNumericPlayerInfo(changed);
}

// What the player sees of so much gold.
int SeenOf(int gold, int moreUnseen = 0) {
    int& unseen = MyInfo::Instance()->UnseenGold;
    // Writes through to MyInfo and keeps the unseen part between 0 and the whole. Of 500 gold with
    // 100 unseen and 50 more, 150 stay unseen and 350 are returned. Of only 80 gold all would be
    // unseen, and 0 is returned.
    unseen = std::clamp(Belongings::Sum(unseen, moreUnseen), 0, std::max(gold, 0));
    return gold - unseen;
}

// Tables without a limit set none.
int MostOf(int Limits::* thing) {
    const int most = Common::StaticInfo::StaticInfoManager::Instance().GameLogicInfo()->Limits().*thing;
    return most > 0 ? most : INT32_MAX;
}

// Below its limit it grows by itself, and the time at which it will be full stays the same.
std::string ElixirApartFromGrowth() {
    const TimeElixirModel elixir =
        MyInfo::Instance()->TimeElixir != nullptr ? *MyInfo::Instance()->TimeElixir : TimeElixirModel();
    const auto logic = Common::StaticInfo::StaticInfoManager::Instance().GameLogicInfo();
    const int missing = logic->Limits->MaxChargeTimeElixir - elixir.Count;
    if (missing <= 0)
        return fmt::format("{} elixir", elixir.Count);
    // With a limit of 10, 7 in hand and 60 seconds each, it is full 180 seconds after lastReceive.
    // Once one more has grown and lastReceive has moved on by 60, the remaining 120 lead to the
    // same time, and so to the same text.
    const double wait = double(missing) * logic->Numerics->TimeElixirChargeIntervalSecond;
    return "elixir full at " + (elixir.lastReceive + Engine::TimeSpan::FromSeconds(wait)).ToIsoText();
}

}

// The card is shared with the list, so a change to it is a change to what the player owns. Null
// means not owned.
std::shared_ptr<MonsterPellixModel> Belongings::FindCard(int id) {
    const CardList& owned = MyInfo::Instance()->MonsterList;
    const auto found = std::ranges::find(owned, id, &MonsterPellixModel::Id);
    return found != owned.end() ? *found : nullptr;
}

void Belongings::AddRewardMonsterPellix(const CardList& cards) {
    for (const auto& card : cards)
        if (const auto owned = FindCard(card->Id)) {
            // Each card is added before the next is looked up, so the same id twice in one reward
            // ends in one entry with both counts.
            owned->Count = Sum(owned->Count, card->Count);
        } else {
            AddNewCard(*card);
            card->Level = FindCard(card->Id)->Level; // as the popups show it
        }
}

void Belongings::ResetMonsterPellix(const MonsterPellixModel& card) {
    const auto owned = FindCard(card.Id);
    if (owned == nullptr)
        return AddNewCard(card);
    // For an owned card the numbers replace the old ones, where AddRewardMonsterPellix adds to
    // them.
    owned->Count = card.Count;
    owned->Level = card.Level;
}

void Belongings::RefreshDeckView(const CardList& cards) {
    Events::Send(Events::EventAttributeType::OnRefreshDeckView, Events::OnRefreshDeckViewParam(cards));
}

int Belongings::SurplusOf(int cardId, int count) {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    const auto grade = tables.GetCardGrade(cardId);
    const auto owned = FindCard(cardId);
    const int level = owned != nullptr ? owned->Level : tables.LevelUpInfoGetMinLevel(grade);
    // What the grade takes in all, less what the table gives for the level before, less the copies
    // in hand. With 100, 30 and 50 that leaves 20.
    const int needed = tables.LevelUpInfoGetMaxCount(grade) -
                       tables.LevelUpInfoGetNeedCountByLevel(grade, level - 1) -
                       (owned != nullptr ? owned->Count : 0);
    // If 20 are needed, 25 new copies leave 5 over and 10 leave none. A need below 0 counts as 0,
    // so all are surplus. The count must not be negative, or the clamp's bounds would cross.
    return count - std::clamp(needed, 0, count);
}

int Belongings::GoldForSurplus(int cardId, int count) {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    const int rate = tables.GameLogicInfo()->Numerics->GetExchangeByGrade(tables.GetCardGrade(cardId));
    // Multiplied in 64 bits, as the product of two ints may not fit into one.
    return Sum(int64_t{rate} * count, 0);
}

int Belongings::Stock::With(int64_t amount) const {
    // The limit stops gains but takes nothing away. With 90 held and at most 100, 20 more give
    // 100; with 120 already held, 5 more leave 120 and a loss of 30 gives 90.
    return std::min(Sum(Held, amount), std::max(Held, Most));
}

Belongings::Stock Belongings::Gold() {
    // The unseen part counts towards the limit as well, so gold put aside can't lift the sum past
    // it.
    return {Sum(InWallet(&NumericPlayerInfoModel::Gold), MyInfo::Instance()->UnseenGold),
            MostOf(&Limits::MaxGold)};
}

Belongings::Stock Belongings::Jewels() {
    return {InWallet(&NumericPlayerInfoModel::Jewel), MostOf(&Limits::MaxJewel)};
}

void Belongings::TakeNumbers(const std::shared_ptr<NumericPlayerInfoModel>& numbers, int unseenGold) {
    if (numbers == nullptr)
        return;
    const auto taken = std::make_shared<NumericPlayerInfoModel>(*numbers);
    // The gold that arrives is the whole, with the unseen part in it. If 1000 come with 200 unseen
    // and none was unseen before, the wallet shows 800.
    taken->Gold = SeenOf(taken->Gold, unseenGold);
    MyInfo::Instance()->SetNumericPlayerInfo(taken);
}

void Belongings::AddGold(int amount) {
    // The gain is added to the whole and then split again, so what was unseen stays so. From 300
    // seen and 100 unseen, 50 more show 350. Spending 350 instead leaves 50, all of it unseen.
    SetInWallet(&NumericPlayerInfoModel::Gold, SeenOf(Gold().With(amount)));
}

void Belongings::AddUnseenGold(int amount, const CardList& cards) {
    int64_t gained = amount;
    for (const auto& card : cards)
        gained += GoldForSurplus(card->Id, card->GainOverflowCount);
    // The wallet isn't touched; only the part beyond it grows. With 90 seen, none unseen and a
    // limit of 100, a gain of 30 leaves 10 unseen.
    MyInfo::Instance()->UnseenGold = Gold().With(gained) - InWallet(&NumericPlayerInfoModel::Gold);
}

void Belongings::ShowGold(int amount) {
    // The whole stays as it is and the negative amount shrinks the unseen part. With 200 unseen,
    // showing 50 leaves 150 and adds 50 to the wallet. Asking for more than is unseen shows just
    // what there is.
    SetInWallet(&NumericPlayerInfoModel::Gold, SeenOf(Gold().Held, -amount));
}

void Belongings::AddJewels(int amount) {
    SetInWallet(&NumericPlayerInfoModel::Jewel, Jewels().With(amount));
}

void Belongings::AddCubePieces(int64_t count) {
    MyInfo::Instance()->SetCubePiece(Sum(MyInfo::Instance()->CubePiece(), count));
}

void Belongings::AddCubes(int64_t count) {
    MyInfo::Instance()->RemainCubes = Sum(MyInfo::Instance()->RemainCubes, count);
}

void Belongings::SetTimeElixir(int count) {
    Events::OnRefreshTimeElixirParam change;
    change.PrevValue = TimeElixirCount();
    change.Value = count;
    // Sent while the old count still stands in MyInfo; the event carries both counts.
    Events::Send(Events::EventAttributeType::OnRefreshTimeElixir, &change);
    TimeElixirCount() = count;
}

void Belongings::AddTimeElixir(int64_t count) {
    SetTimeElixir(Sum(TimeElixirCount(), count));
}

void Belongings::TakePrivateCDP(int points) {
    if (points == 0)
        return;
    MyClanWarInfo& war = MyClanWarInfo::Instance();
    // The points are recorded even without PointInfo, which is needed only for telling the
    // screens.
    war.ChangePrivateCDP(points);
    if (war.PointInfo != nullptr) // the war's screens show and spend them
        Social::ClanWarRequests::ChangeClanWarPoint(war.PointInfo->PublicCDP, 0, points);
}

// Puts the belongings into one text that can be compared with another. The set sorts the entries,
// so a different order of cards or slots makes no difference.
std::string Belongings::Inventory() {
    const MyInfo& me = *MyInfo::Instance();
    std::set<std::string> things; // in whatever order they have come
    for (const auto& card : me.MonsterList)
        things.insert(fmt::format("card {}: {} of level {}", card->Id, card->Count, card->Level));
    for (const auto& slot : me.CubeSlots)
        things.insert(Common::Utility::ToJson(*slot));
    for (const auto& deck : me.DeckInfoModel->DeckList)
        things.insert(fmt::format("deck {}: {}", deck->DeckNo, deck->SlotData));
    things.insert(ElixirApartFromGrowth()); // some gifts bring nothing else
    const auto& wallet = me.NumericPlayerInfo();
    // Gold().Held is the whole, so showing gold that was put aside doesn't alter the text.
    // Playerinfo and the wallet may be absent and then count as empty or 0, but DeckInfoModel has
    // to be there.
    return fmt::format(
        "{} of clan {}, {} gold, {} gems, level {} and {}, {} pieces, {} cubes, {} choices, deck {}, {}",
        me.Playerinfo != nullptr ? me.Playerinfo->Nickname : "",
        me.Playerinfo != nullptr ? me.Playerinfo->OidClan : 0, Gold().Held, Jewels().Held,
        wallet != nullptr ? wallet->Level : 0, wallet != nullptr ? wallet->Exp : 0, me.CubePiece(),
        me.RemainCubes, me.RemainUnreward.size(), me.DeckInfoModel->CurrentUsingDeck,
        fmt::join(things, ", "));
}

int Belongings::Sum(int64_t a, int64_t b) {
    // Two ints can't overflow here, since they are added in 64 bits before WholeNumber gets the
    // result.
    return Common::WholeNumber(a + b);
}

}
