/*
 * Takes cubes from crafting to their contents. Craft fills a slot from cube pieces and gold,
 * StartTimer begins the wait, and EmptySlot ends it, charging elixir or jewels for time still
 * left, and grants the cube. OpenNext takes the oldest held cube and passes it to Cubes::Open,
 * which draws the contents, grants them and counts the progress. Slots, held cubes and elixir all
 * live in the player's record, and Settle recharges the elixir by the clock.
 */
#include "practice/lobby/families/Families.h"
#include "practice/lobby/world/Catalogue.h"
#include "staticdata/records/FindRow.h"
#include "staticdata/records/lobby/BonusInfo.h"
#include "staticdata/records/lobby/FixedCubeInfo.h"
#include "staticdata/records/lobby/GroupLeagueInfo.h"
#include "staticdata/records/lobby/MakeCubeInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/mission/MissionRewardInfo.h"

namespace Practice::Service {

using namespace Lobby;
using enum LobbyErrors;
using Common::StaticData::MakeCubeChangeInfo;
using Common::StaticData::MakeCubeConsumeInfo;
using Common::StaticData::OpenCubeTimeInfo;
using Common::StaticData::OrbInfo;
using Common::Types::ConsumeGrade;
using Common::Types::CubeType;
using Common::Types::MonsterGrade;
using Common::Types::PellixType;
using Engine::TimeSpan;

namespace {

// The same for every opened cube, whatever its grade or level.
constexpr int warPointsOfACube = 10;

CubeSlotModel& SlotOf(Call& call) {
    const int index = call.Body.SlotIndex;
    Require(index >= 0 && index < std::ssize(call.Me.CubeSlots), NotExistsCube);
    return call.Me.CubeSlots[index];
}

TimeSpan OpeningTime(const Call& call, const CubeSlotModel& slot) {
    // A grade without a row in the table is refused, so no timer or price is ever made up for it.
    const auto* row = FindRow(call.Data.MakeCubeInfos()->OpenCubeTimeInfos, &OpenCubeTimeInfo::Grade,
                              ConsumeGrade(slot.NumGrade));
    Require(row != nullptr, NotExistsCube);
    return TimeSpan::FromSeconds(row->TimeSeconds);
}

// The first is the lesson's, which a new player must be able to open at once.
ConsumeGrade DrawGrade(Call& call) {
    // Each chance is taken off the roll until it drops below zero. With chances of 0.6, 0.3 and
    // 0.1, a roll of 0.7 leaves 0.1 and then -0.2, so the second grade is drawn. A roll of 0 takes
    // the first entry whose chance is above zero, and Bronze is left for chances that add up to
    // less than the roll.
    double roll = call.Me.CraftedCubes++ == 0 ? 0 : call.World.Random.NextDouble();
    for (const MakeCubeChangeInfo& chance : call.Data.MakeCubeInfos()->CubeChangeInfos)
        if ((roll -= chance.Probability) < 0)
            return chance.ChangeGrade;
    return ConsumeGrade::Bronze;
}

MakeCubeSlotResultModel Craft(Call& call) {
    CubeSlotModel& slot = SlotOf(call);
    const MakeCubeConsumeInfo price = call.Data.MakeCubeInfos()->CubeConsumeInfo;
    Require(call.Me.CubePieces >= price.CubePiece, NotEnoughCubePiece);
    // Grade 0 marks an empty slot, which is also why EmptySlot must reset the grade.
    Require(slot.NumGrade == 0, AlreadyFull);
    call.Pay(price.Gold, 0);
    call.Me.CubePieces -= price.CubePiece;
    slot.Type = int(CubeType::Random);
    slot.NumGrade = int(DrawGrade(call));
    // The tier is fixed at crafting: ContentsOf later picks the orb by this level, even if the
    // player has moved on.
    slot.NumLevel = call.Tier();
    if (const auto& rewards = call.Data.MakeCubeRewardInfos(); rewards.Exist(slot.NumLevel))
        call.Grant({.Gold = call.Data.MissionRewardInfos()[rewards[slot.NumLevel]->MissionRewardId]->Gold});
    return {
        .NumericPlayerInfo = call.Wallet(), .CubeSlot = Shared(slot), .CubePieceCount = call.Me.CubePieces};
}

ActiveCubeSlotResultModel StartTimer(Call& call) {
    CubeSlotModel& slot = SlotOf(call);
    const auto isRunning = [&](const CubeSlotModel& any) { return any.End > call.Now; };
    // One timer runs at a time. A finished cube that still sits in its slot does not block the
    // others, but its own timer cannot be started again.
    Require(slot.End == NotSet && std::ranges::none_of(call.Me.CubeSlots, isRunning), ProcessedAlready);
    slot.End = call.Now + OpeningTime(call, slot);
    slot.Begin = call.Now;
    return {.NumericPlayerInfo = call.Wallet(), .CubeSlot = Shared(slot)};
}

// By the player's tier in the group league.
float CraftBonus(const Call& call) {
    const auto* tier = call.Data.GetGroupLeagueInfo()->GetGroupLeagueTierInfoByTier(call.Me.Round.Group.Tier);
    // The bonus is a fraction of the orb's card count; without a tier there is none.
    return tier != nullptr ? float(call.Data.BonusInfo()[tier->BonusId]->Value) : 0;
}

// What is left of the timer costs elixir, and missing elixir costs jewels.
OpenCubeSlotResultModel EmptySlot(Call& call) {
    CubeSlotModel& slot = SlotOf(call);
    const auto& rates = *call.Logic().Numerics;
    // A timer that was never started is charged for its full length.
    const TimeSpan left = slot.End == NotSet ? OpeningTime(call, slot) : slot.End - call.Now;
    const int price = rates.GetTimeElixirForMinutes(left.TotalMinutes());
    // Elixir goes first, even if only jewels were allowed. With a price of 7 and 5 elixir, 5 are
    // used and the missing 2 are turned into jewels, which needs UseJewel. A price of 0 needs
    // neither flag.
    const int elixir = std::min(price, call.Me.Elixir.Count);
    Require(price == 0 || call.Body.UseElixir || call.Body.UseJewel, NotDone);
    Require(elixir == price || call.Body.UseJewel, NotEnoughElixir);
    // Paid before the elixir is taken, so a refusal here leaves the elixir alone.
    call.Pay(0, rates.GetJewelsForTimeElixir(price - elixir));
    call.Me.Elixir.Count -= elixir;
    // Built from the slot before it is cleared below, as the slot is the only record of the cube's
    // grade and level.
    HeldCube cube = call.CubeOf(slot.FixedCubeId, ConsumeGrade(slot.NumGrade), slot.NumLevel);
    cube.Bonus = CraftBonus(call);
    call.Grant({.Cubes = {cube}});
    slot = {.SlotIndex = slot.SlotIndex, .Begin = NotSet, .End = NotSet};
    return {.UseElixir = elixir > 0, .NumericPlayerInfo = call.Wallet()};
}

OpenCubeResultModel OpenNext(Call& call) {
    Require(!call.Me.Cubes.empty(), NotExistsCube);
    // A copy, because erasing would leave a reference dangling. The cube is removed before Open so
    // that the remaining count in the reply no longer includes it.
    const HeldCube cube = call.Me.Cubes.front();
    call.Me.Cubes.erase(call.Me.Cubes.begin());
    return Cubes::Open(call, cube);
}

RefreshTimeElixirModel Elixir(Call& call) {
    // Only reports the stored amount; recharging is the work of Settle.
    return {.TimeElixir = Shared(call.Me.Elixir)};
}

// One card of each grade that comes, in as many copies as the orb's odds give that grade.
Goods DrawContents(Ledger& books, const OrbInfo& orb, float bonus) {
    auto& random = books.World.Random;
    std::map<int, int> copies;
    // The bonus is rounded up: 10 cards with a bonus of 0.25 become 10 + 3 = 13.
    int left = orb.TotalNumCard + int(std::ceil(float(orb.TotalNumCard) * bonus));
    // The rarest grades take their share first and Common gets whatever is left. If 13 cards hold
    // 1 epic and 3 rare, 9 are common.
    for (const auto grade :
         {MonsterGrade::Legendary, MonsterGrade::Epic, MonsterGrade::Rare, MonsterGrade::Common}) {
        int count = left;
        if (grade != MonsterGrade::Common) {
            const auto of = [&](const auto& byGrade) {
                return byGrade.contains(grade) ? byGrade.at(grade) : 0;
            };
            // The certain copies plus one more if the roll succeeds, capped so that the total is
            // never exceeded.
            count = std::min(left, of(orb.CertainCounts) + random.NextProbability(float(of(orb.BasicRates))));
        }
        const auto kind = random.NextProbability(orb.SkillCardRate) ? PellixType::Skill : PellixType::Monster;
        if (count > 0)
            copies[Catalogue::Draw(books.Data, random, kind, grade, orb.Arena)] += count;
        left -= count;
    }
    // Extras come on top of the total. If the card was drawn already, its copies are added up into
    // one entry.
    if (orb.ExtraOrbInfoId > 0)
        for (const auto& extra : books.Data.ExtraOrbInfo()[orb.ExtraOrbInfoId]->CardList)
            if (random.NextProbability(float(extra.Probability)))
                copies[extra.CardId] += extra.Count;

    Goods contents{.Gold = random.NextRange(orb.MinGold, orb.MaxGold)};
    for (const auto& [id, count] : copies)
        contents.Cards.push_back({id, count});
    return contents;
}

Goods ContentsOf(Ledger& books, const HeldCube& held) {
    // Cards named on the held cube win over every table and come without gold.
    if (!held.Cards.empty())
        return {.Cards = held.Cards};
    const CubeModel& cube = held.Cube;
    if (cube.FixedCubeId != 0) {
        // A fixed cube may point to an orb, which is drawn at random with the bonus; otherwise its
        // listed gold and cards are given as they are.
        if (const auto orb = books.Data.GetOrbInfoFromFixedCube(cube.FixedCubeId))
            return DrawContents(books, *orb, held.Bonus);
        const auto fixed = books.Data.GetFixedCubeInfo(cube.FixedCubeId);
        Goods contents{.Gold = fixed->Gold};
        for (const Common::StaticData::Card& card : fixed->Cards)
            contents.Cards.push_back({card.DiscPellixId, card.Count});
        return contents;
    }
    for (const auto& orb : books.Data.OrbInfos().GetList())
        if (orb->ConsumeGrade == cube.Grade && orb->Arena == cube.Level)
            return DrawContents(books, *orb, held.Bonus);
    throw Refusal{StaticDataNotFound};
}

}

OpenCubeResultModel Cubes::Open(Ledger& books, const HeldCube& held) {
    namespace ProgressKey = Common::Constants::ProgressKey;
    const CubeModel& cube = held.Cube;
    const Goods contents = ContentsOf(books, held);
    const GrantedCards granted = books.Grant(contents);
    // Counted before the reply is built, so that ProgressChanges includes this cube.
    books.Count(ProgressKey::OpenCube);
    books.Count(ProgressKey::OpenCube_Grade(int(cube.Grade)));
    return {.Type = cube.FixedCubeId != 0 ? CubeType::Fixed : CubeType::Random,
            .CubeId = cube.FixedCubeId,
            .MissionRewardId = held.MissionRewardId,
            .Grade = cube.Grade,
            .Level = cube.Level,
            .RewardList = granted.Cards,
            .CubeGold = contents.Gold,
            .ProgressChanges = books.Counted,
            .RemainCubeCount = int(books.Me.Cubes.size()),
            .PrivateCDP = ClanWar::EarnOwnPoints(books, warPointsOfACube)};
}

void Cubes::Settle(Ledger& books) {
    TimeElixirModel& elixir = books.Me.Elixir;
    const auto& rates = *books.Logic().Numerics;
    const TimeSpan interval = TimeSpan::FromSeconds(rates.TimeElixirChargeIntervalSecond);
    // Moves on by whole intervals, so the rest of a started one is kept. With 1 elixir per 60
    // seconds, 150 seconds give 2 and leave 30 towards the next.
    while (elixir.Count < elixir.MaxCount && elixir.lastReceive + interval <= books.Now) {
        elixir.Count = std::min(elixir.Count + rates.TimeElixirChargeAmount, elixir.MaxCount);
        elixir.lastReceive = elixir.lastReceive + interval;
    }
    // Time spent full earns nothing: the first interval begins only once some elixir has been
    // used.
    if (elixir.Count >= elixir.MaxCount)
        elixir.lastReceive = books.Now;
}

Routes Cubes::Paths() {
    return {
        Serve<&Craft>(Path::MakeCubeSlot),       Serve<&StartTimer>(Path::ActiveCubeSlot),
        Serve<&EmptySlot>(Path::OpenCubeSlot),   Serve<&OpenNext>(Path::OpenCube),
        Serve<&Elixir>(Path::RefreshTimeElixir),
    };
}

}
