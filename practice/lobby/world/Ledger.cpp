/*
 * Changes one player's record in memory: payments, grants, counters and rating. The Grant for
 * table rewards turns its record into Goods and hands them to the Grant for goods, which does the
 * booking. Counter changes run through Count, which also gathers them in Counted, so a reply that
 * copies Counted must do so after the last change.
 */
#include "practice/lobby/world/Ledger.h"

#include "foundation/util/TimeUtility.h"
#include "staticdata/records/lobby/ProgressKey.h"
#include "staticdata/records/lobby/QuestInfo.h"
#include "staticdata/records/mission/EloAchievementMissionInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/records/mission/NewTierEnterMissionInfo.h"

namespace Practice::Service {

using namespace Lobby;
using Common::Types::ConsumeGrade;
namespace ProgressKey = Common::Constants::ProgressKey;

namespace {

// CubeOf replaces this level by the player's current tier.
constexpr int ownLevel = 99;

// What goes beyond `most` is lost: a stock of 90 with 20 added and a limit of 100 ends at 100.
void Add(int& stock, int amount, int most) {
    stock = std::min(stock + amount, most);
}

}

GrantedCards Ledger::Grant(const Goods& goods) {
    GrantedCards granted;
    // Cards go first, because copies that cannot be kept turn into gold that is added to the
    // wallet below.
    for (const auto& bundle : goods.Cards)
        GrantCard(bundle, granted);
    const auto& limits = *Logic().Limits;
    Add(Me.Wallet.Gold, goods.Gold + granted.OverflowGold, limits.MaxGold);
    Add(Me.Wallet.Jewel, goods.Jewels, limits.MaxJewel);
    Add(Me.CubePieces, goods.CubePieces, limits.MaxCubePiece);
    Add(Me.Elixir.Count, goods.Elixir, limits.MaxTimeElixir);
    Me.Wallet.Exp += goods.Exp;
    // The level is derived from the total experience, so this has to follow the addition.
    Me.Wallet.Level = Data.GetAccountLevel(Me.Wallet.Exp);
    Me.Cubes.insert(Me.Cubes.end(), goods.Cubes.begin(), goods.Cubes.end());
    // Counts only the gold of the goods themselves, not the gold paid for surplus copies.
    Count(ProgressKey::GainGold, goods.Gold);
    Count("GainCubePiece", goods.CubePieces);
    return granted;
}

void Ledger::GrantCard(const Common::StaticData::CardBundle& bundle, GrantedCards& granted) {
    const auto grade = Data.GetCardGrade(bundle.Id);
    // A card that is already owned stays as it is; a new one starts at the lowest level of its
    // grade.
    MonsterPellixModel& card =
        Me.Cards.try_emplace(bundle.Id, bundle.Id, Data.LevelUpInfoGetMinLevel(grade)).first->second;
    const int needed =
        Data.LevelUpInfoGetMaxCount(grade) - Data.LevelUpInfoGetNeedCountByLevel(grade, card.Level - 1);
    // With 70 needed, 60 held and a bundle of 25, 10 are kept and 15 become gold. The lower bound
    // of 0 covers a card that holds more than it needs.
    const int kept = std::clamp(needed - card.Count, 0, bundle.Count);
    card.Count += kept;
    granted.Cards.push_back(Shared<MonsterPellixModel>({card.Id, card.Level, kept, bundle.Count - kept}));
    granted.OverflowGold += (bundle.Count - kept) * Logic().Numerics->GetExchangeByGrade(grade);
    Count(ProgressKey::GainCard, bundle.Count);
}

void Ledger::Grant(const Common::StaticData::Mission::MissionRewardInfo& reward, RewardModel& reply) {
    Goods goods{reward.Gold, reward.Jewel, reward.CubePieceCount, reward.TimeElixir};
    goods.Cubes.assign(reward.CubeCount, CubeOf(reward.CubeId, reward.CubeGrade, reward.CubeLevel));
    if (reward.DiscPellixId != 0) { // such a reply has no place for cards, so they come in a cube
        goods.Cubes.push_back(CubeOf(0, ConsumeGrade::Bronze, ownLevel));
        goods.Cubes.back().Cards = {{reward.DiscPellixId, reward.DiscPellixCount}};
    }
    const bool isMission = std::ranges::count(reply.Ids, reward.Id) > 0;
    // The mission id must be set before Grant copies the cubes into the player's record.
    for (HeldCube& cube : goods.Cubes) {
        cube.MissionRewardId = isMission ? reward.Id : 0;
        reply.Cubes.push_back(cube.Cube);
    }
    Grant(goods);

    // `second` is true only for a summoner who was not owned yet, so one already there is neither
    // changed nor reported.
    if (reward.SummonerId != 0 && Me.Cards.try_emplace(reward.SummonerId, reward.SummonerId, 1, 1).second)
        reply.Summoners.push_back(reward.SummonerId);
    if (reward.LicenseId != 0)
        reply.License = Shared(Me.Licenses.emplace_back(reward.LicenseId));
    // SetElo clamps, so the reply takes the stored rating instead of the sum.
    if (reward.Elo > 0) {
        SetElo(Me.Elo + reward.Elo);
        reply.Elo = Me.Elo;
    }
    // Amounts add up over several rewards in one reply, while the wallet and the counters are
    // replaced by their latest state.
    reply.TimeElixir += reward.TimeElixir;
    reply.CubePieceCount += reward.CubePieceCount;
    reply.NumericPlayerInfo = Wallet();
    reply.ProgressChanges = Counted;
}

// Both checks come before either subtraction, so a refusal leaves the wallet untouched.
void Ledger::Pay(int gold, int jewels) {
    Require(Me.Wallet.Gold >= gold, LobbyErrors::NotEnoughGold);
    Require(Me.Wallet.Jewel >= jewels, LobbyErrors::NotEnoughJewel);
    Me.Wallet.Gold -= gold;
    Me.Wallet.Jewel -= jewels;
}

void Ledger::PayGold(int gold, bool useJewels) {
    // For a price of 500 with 300 gold held, 200 are missing: 300 gold are paid, and the jewels
    // for 200. Without `useJewels` nothing counts as missing, and Pay refuses.
    const int missing = useJewels ? std::max(gold - Me.Wallet.Gold, 0) : 0;
    Pay(gold - missing, Logic().Numerics->GetJewelsForGold(missing));
}

void Ledger::Count(const std::string& key, int times) {
    // CountBest relies on this: a value below the best gives a negative difference and must change
    // nothing.
    if (times <= 0)
        return;
    const auto raise = [&](const std::string& counter) {
        Me.Progress[counter] += times;
        Counted[counter] += times;
    };
    raise(key);
    for (const auto& [event, quest] : Me.EventQuests) {
        const auto info = Data.QuestInfos()[quest.infoId];
        const auto* goal = dynamic_cast<const Common::StaticData::Quest::AchieveProgressComposition*>(
            info->CompositionInfo.get());
        if (goal != nullptr && goal->ProgressKey == key && info->MinTier <= BestTier())
            raise(ProgressKey::GetEventProgressKey(key, event));
    }
}

void Ledger::CountBest(const std::string& key, int value) {
    // A stored 120 and a value of 150 add 30, which leaves the counter at 150.
    Count(key, value - Me.Progress[key]);
}

void Ledger::SetElo(int elo) {
    Me.Elo = std::clamp(elo, 1, Logic().Limits->MaxElo);
    // The bests are updated first, since the counter and the missions below are judged by them. A
    // falling rating therefore takes nothing back.
    Me.BestEloInSeason = std::max(Me.BestEloInSeason, Me.Elo);
    Me.BestElo = std::max(Me.BestElo, Me.Elo);
    CountBest(ProgressKey::AchieveBestElo, Me.BestElo);
    CompleteWhatBestEloDeserves();
}

void Ledger::CompleteWhatBestEloDeserves() {
    for (const auto& stop : Data.GetEloAchievementMissionInfo()->MissionInfos)
        if (stop.MinEloPoint <= Me.BestElo)
            Me.Missions.try_emplace(stop.MissionRewardId, false);
    const auto entries = Data.GetNewTierEnterRewardInfo();
    for (const auto& entry : entries->MysticOrbLevelEnterMissions)
        if (entry.Level <= BestTier())
            Me.Missions.try_emplace(entry.MissionRewardId, false);
    for (const auto& entry : entries->TierLeageEnterMissions)
        if (entry.Grade <= Data.GetTierLeagueGrade(Me.BestElo))
            Me.Missions.try_emplace(entry.MissionRewardId, false);
}

HeldCube Ledger::CubeOf(int fixedCubeId, ConsumeGrade grade, int level) const {
    return {.Cube = {fixedCubeId, grade, level == ownLevel || level == 0 ? Tier() : level}};
}

bool Ledger::IsNewDaySince(Engine::DateTime time) const {
    // The exact moment of the reset still belongs to the old day.
    return Now > Foundation::LocalResetDaily::NextResetDaily(time, Me.Timezone);
}

}
