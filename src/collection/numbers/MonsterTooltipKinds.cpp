/*
 * Describes the card numbers of each kind of action as a list of terms, each a tooltip type with a
 * factor and perhaps a value to multiply it by. A Read overload per kind, or per base that kinds
 * share, builds the list out of a few common helpers. NumberOfKind finds the reader by the
 * action's runtime type and adds up the terms of the type asked for. Values that depend on the
 * level are functions, called only for those terms. A new kind needs both a Read and an entry in
 * AllReaders.
 */
#include "collection/numbers/MonsterTooltipKinds.h"

#include "collection/numbers/BuffNumbers.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"
#include "staticdata/tables/Parameters.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <typeindex>

namespace Common::StaticData::Tooltip {
namespace {

using namespace Action;
using Types::ActionTableType;
using Types::StatusType;
using enum MonsterTooltipType;
using Missiles = std::vector<StaticData::RecordPart<MissileInfo>>;

// A number is the sum of the terms of its type.
struct Term {
    // A template, so that braces can take an int, a size_t or a float alike; with a plain float
    // parameter an int variable in braces would be a narrowing error.
    template <class Number>
    Term(MonsterTooltipType type, Number factor, std::function<float(const CardLevel&)> times = {})
        : Type(type), Factor(float(factor)), Times(std::move(times)) {}

    MonsterTooltipType Type;
    // The whole number when Times is empty, else what its result is multiplied by: a count of
    // hits, or 100 to show a fraction as percent.
    float Factor;
    std::function<float(const CardLevel&)> Times; // asked only when needed, since most rows exist only then
};
using Terms = std::vector<Term>;

// Only the types for actors occur in the terms. For summoners the caller asks for the same types
// and lets the card's Row read the other column.
constexpr MonsterTooltipType Area = AreaDamageForActor, Total = TotalDamageForActor;

auto Row(ActionTableType type) {
    return [type](const CardLevel& card) { return card.Row(type); };
}
const auto damage = Row(ActionTableType::Damage);

// The id is copied into the function, which therefore does not depend on the action's record.
auto Buff(std::string buffId, StatusType status) {
    return [=](const CardLevel& card) { return BuffNumbers::Value(buffId, card.Level, status, card.IsMono); };
}

// Appends without merging. Two terms of one type both stay in the list, and NumberOfKind adds them
// up, so a helper's number can be raised but not replaced by adding a term.
Terms operator+(Terms terms, const Terms& more) {
    terms.insert(terms.end(), more.begin(), more.end());
    return terms;
}

// What several kinds have in common.

Terms Hits(int count) {
    // Three hits with a Damage row of 50 give a hit count of 3 and a total of 150.
    return {{HitCount, count}, {Total, count, damage}};
}

Terms AreaHits(int count) {
    // The area number is the damage of a single hit, so it is not multiplied by the count.
    return Hits(count) + Terms{{Area, 1, damage}};
}

Terms Beam(const LaserInfo& laser, int hits) {
    // The caller passes the hits, since some kinds have a separate count for the tooltip.
    return AreaHits(hits) + Terms{{LaserRadius, laser.Radius}, {LaserDistance, laser.Distance}};
}

Terms Strike(const DistanceHitInfo& hit, int targets) {
    // The targets are only shown; the total is that of the hits on one target.
    return Hits(hit.MaxHitCount) + Terms{{TargetCount, targets},
                                         {Distance, hit.Distance},
                                         {PushDamageRate, hit.PushInfo().HitDamageRate}};
}

Terms AddedDamage(const std::string& buffId) {
    // These two come from the buff and not from the action's rows, so they are the same whether
    // the card asks for monsters or summoners.
    return {{AddNormalDamageToMonster, 1, Buff(buffId, StatusType::AddNormalDamageToMonster)},
            {AddNormalDamageToSummoner, 1, Buff(buffId, StatusType::AddNormalDamageToSummoner)}};
}

Terms Heal() {
    return {{TargetHeal, 1, Row(ActionTableType::Hp)}};
}

// Missiles that hit once each, and whose splash is their area damage.
Terms Splashing(const Missiles& missiles, int hitsOfOne) {
    Terms terms{{Count, missiles.size()}, {Total, 1, damage}};
    if (missiles.empty())
        return terms;
    const MissileInfo& first = *missiles.front();
    // The first missile speaks for the others. With hitsOfOne at 1 and 3 splash hits, the hit
    // count is 4, and the total is one Damage row plus 3 times the row that the first splash
    // names.
    terms.emplace_back(HitCount, hitsOfOne + first.SplashHitCount());
    if (first.SplashInfos.empty())
        return terms;
    const auto splash = Row(first.SplashInfos.front()->TableType);
    return terms + Terms{{Area, 1, splash}, {Total, first.SplashHitCount(), splash}};
}

Terms LockOn(const Missiles& missiles) {
    const MissileInfo& first = FirstPart(missiles);
    return Splashing(missiles, first.MaxHitCountPerActor) +
           Terms{{Distance, first.Distance}, {Radius, FirstPart(first.SplashInfos).Radius}};
}

template <class Family>
Terms Straight(const MissilesKind<Family>& action) {
    // With no missiles only these two terms remain, and the other numbers come out as 0.
    Terms terms{{Count, action.MissileInfos.size()}, {Total, action.HitCount(), damage}};
    if (action.MissileInfos.empty())
        return terms;
    const MissileInfo& first = *action.MissileInfos.front();
    // The splash hits deal the same damage as the direct ones here: a HitCount of 3 and 2 splash
    // hits make a total of 5 times the Damage row.
    return terms + Terms{{Distance, first.Distance},
                         {HitCount, first.MaxHitCountPerActor},
                         {Area, 1, damage},
                         {Total, first.SplashHitCount(), damage}};
}

// The readers with a Family take a base that several action families share. A kind without a Read
// of its own, such as Bomb, ends up here through its base, while a Read for the exact kind wins
// over these.
template <class Family>
Terms Read(const BombKind<Family>& action) {
    return AreaHits(action.HitCountUsingTooltip()) + Terms{{Radius, FirstPart(action.SplashInfos).Radius}};
}
template <class Family>
Terms Read(const OneLaserKind<Family>& action) {
    return Beam(*action.LaserInfo, action.HitCount());
}
template <class Family>
Terms Read(const HomingMissileKind<Family>& action) {
    const size_t missiles = action.CurvedMissileInfos.size();
    // Each missile hits once, so 4 missiles total 4 times the Damage row.
    return {{HitCount, 1}, {Count, missiles}, {Total, missiles, damage}};
}
template <class Family>
Terms Read(const ChainSlashKind<Family>& action) {
    return Strike(*action.HitInfo, action.MaxChainCount);
}
template <class Family>
Terms Read(const PushAreaKind<Family>& action) {
    const PushAreaInfo& first = FirstPart(action.PushAreaInfos);
    // The area's radius is half of its height, hence the doubling.
    return AreaHits(action.TooltipHitcount) + Terms{{Width, first.Distance}, {Height, first.Radius * 2}};
}

// Sling actions.

Terms Read(const SlingAction::Slash& action) {
    return Strike(*action.HitInfo, 1);
}
Terms Read(const SlingAction::ChainSlash& action) {
    // Has its own reader because the chain is shown as MaxChainCount, where the shared one shows
    // it as TargetCount.
    return Hits(action.HitInfo->MaxHitCount) +
           Terms{{Distance, action.HitInfo->Distance}, {MaxChainCount, action.MaxChainCount}};
}
Terms Read(const SlingAction::Laser& action) {
    return Beam(FirstPart(action.LaserInfos), action.HitCountUsingTooltip());
}
Terms Read(const SlingAction::Rush& action) {
    const auto& splash = action.Rushing().SplashInfo;
    const auto area = splash ? Row(splash->TableType) : damage;
    // With a Damage row of 100 and a splash of 2 hits at 40, the area number is 40 and the total
    // 180. Without a splash the area number falls back to the Damage row and the total is one hit.
    return {{HitCount, action.HitCount()},
            {Radius, splash().Radius},
            {SealComboActionTurn, action.Rushing().SealComboActionTurn},
            {Area, 1, area},
            {Total, 1, damage},
            {Total, splash ? splash->MaxHitCount : 0, area}};
}
Terms Read(const SlingAction::SummonMinion& action) {
    if (action.SummonInfos.empty())
        return {};
    // Hit points come from the minion table at the card's level, not from the action's rows, and
    // the first minion stands for them all.
    const auto hitPoints = [id = action.SummonInfos.front()->Id](const CardLevel& card) {
        return float(StaticInfo::Parameters(card.IsMono).MinionTable().Get({id, card.Level})->Hp);
    };
    return {{MinionCount, action.SummonInfos.size()}, {MinionHp, 1, hitPoints}};
}
Terms Read(const SlingAction::GrabMove&) {
    // An empty list is not the same as no reader: the kind is known, so its numbers are 0, where
    // an unknown kind has none.
    return {};
}
Terms Read(const SlingAction::MpGain& action) {
    return {{EachMpCount, action.MpAmount}, {MaxChainCount, action.MaxActivateCount}};
}
Terms Read(const SlingAction::GiveShield& action) {
    return {{TargetCount, action.MaxCount}, {AliveTurn, action.ShieldAliveTurn}};
}
Terms Read(const SlingAction::TouchAddBuff& action) {
    // Drops the sign of the buff's rate before the factor of 100 makes it a percentage: both -0.2
    // and 0.2 show as 20.
    const auto rate = [reduction = Buff(action.BuffId, StatusType::DamageReduceRate)](const CardLevel& card) {
        return std::abs(reduction(card));
    };
    return {{MaxChainCount, action.MaxActivateCount},
            {AliveTurn, BuffNumbers::AliveTurn(action.BuffId)},
            {IncreaseDamageRate, 100, rate}};
}
Terms Read(const SlingAction::Missile& action) {
    const MissileInfo& first = FirstPart(action.MissileInfos);
    if (first.SplashInfos.empty())
        return Straight(action) + Terms{{Radius, first.Radius * 2}};
    const auto splash = Row(ActionTableType::SubDamage);
    // These add to the terms of Straight. With a Damage row of 100 and a SubDamage row of 30, the
    // area number is 130, and each splash hit puts 130 into the total.
    return Straight(action) + Terms{{HitCount, first.SplashHitCount()},
                                    {Radius, first.SplashInfos.front()->Radius},
                                    {Area, 1, splash},
                                    {Total, first.SplashHitCount(), splash}};
}
Terms Read(const SlingAction::ShotMonster& action) {
    return AddedDamage(action.BuffId) +
           Terms{{IncreaseHitDamping, 100, Buff(action.BuffId, StatusType::HitDamping)}};
}
Terms Read(const SlingAction::PenetrateRush& action) {
    return AreaHits(action.HitCount()) + Terms{{Radius, action.Rushing().SplashInfo().Radius * 2}};
}
Terms Read(const SlingAction::TargetHeal&) {
    return Heal();
}

// Combo actions.

Terms Read(const ComboAction::Slash& action) {
    // Only the total is given, so a hit count asked of this kind is 0.
    return {{Total, action.HitCount(), damage}};
}
Terms Read(const ComboAction::Laser& action) {
    return Beam(FirstPart(action.LaserInfos), action.HitCountUsingTooltip());
}
Terms Read(const ComboAction::Missile& action) {
    return Straight(action) + Terms{{Radius, FirstPart(action.MissileInfos).Radius * 2}};
}
Terms Read(const ComboAction::LockOnMissile& action) {
    return LockOn(action.MissileInfos);
}
Terms Read(const ComboAction::NearMissile& action) {
    return LockOn(action.MissileInfos);
}
Terms Read(const ComboAction::MultiLockOnMissile& action) {
    return Splashing(action.MissileInfos, 1);
}
Terms Read(const ComboAction::Grab& action) {
    return {{AliveTurn, action.ShieldAliveTurn}};
}
Terms Read(const ComboAction::SlingMissile&) {
    constexpr int shots = ComboAction::SlingMissile::MaxShootCount;
    // The total assumes that every one of the possible shots is fired and hits.
    return {{HitCount, 1}, {MaxShootCount, shots}, {Total, shots, damage}};
}
Terms Read(const ComboAction::Rush& action) {
    return Hits(action.HitCount());
}
Terms Read(const ComboAction::LockOnRush& action) {
    // A rush without counted hits still shows one hit, which keeps the total from being 0.
    return Hits(std::max(action.HitCount(), 1));
}
Terms Read(const ComboAction::NearRush& action) {
    return Hits(std::max(action.HitCount(), 1)) + Terms{{TargetCount, 1}, {Distance, action.Distance}};
}
Terms Read(const ComboAction::NearPenetrateRush& action) {
    return AreaHits(action.HitCount()) + Terms{{Radius, action.Rushing().SplashInfo().Radius}};
}
Terms Read(const ComboAction::LockOnSummonMinion&) {
    return {};
}
Terms Read(const ComboAction::Acceleration&) {
    // The row holds a fraction: 1.5 shows as 150.
    return {{NormalDamageRate, 100, Row(ActionTableType::NormalDamageRate)}};
}
Terms Read(const ComboAction::PushArea& action) {
    // The explicit template argument picks the shared reader for push areas. A plain Read(action)
    // would choose this very function and never end.
    return Read<ComboAction::ComboActionInfo>(action) + Terms{{Distance, action.Distance}};
}
Terms Read(const ComboAction::AddBuff& action) {
    return AddedDamage(action.BuffId);
}
Terms Read(const ComboAction::MpGain& action) {
    return {{GainMp, action.MpAmount}};
}
Terms Read(const ComboAction::TargetHeal&) {
    return Heal();
}

// Auto actions.

Terms Read(const AutoAction::IntervalActionBomb& action) {
    const Terms terms = Read<AutoAction::AutoActionInfo>(action);
    // Without splashes the total gets one Damage row on top of what the shared bomb reader gives.
    return action.SplashInfos.empty() ? terms + Terms{{Total, 1, damage}} : terms;
}
Terms Read(const AutoAction::IntervalActionAutoTargetHeal&) {
    return Heal();
}

using Readers = std::map<std::type_index, Terms (*)(const MonsterActionInfo&)>;

// The cast needs no check, because a reader is only found under the typeid of the very kind it
// casts to.
template <class... Kinds>
void Add(Readers& readers) {
    (readers.emplace(typeid(Kinds),
                     [](const MonsterActionInfo& action) { return Read(static_cast<const Kinds&>(action)); }),
     ...);
}

Readers AllReaders() {
    // The blocks keep the using directives apart, since the families share names such as Slash and
    // Laser. TargetHeal is written out because the tooltip type of that name is also in scope.
    Readers readers;
    {
        using namespace SlingAction;
        Add<Slash, Bomb, LockOnLaser, ChainSlash, Laser, Rush, SummonMinion, GrabMove, MpGain, PushArea,
            GiveShield, TouchAddBuff, Missile, ShotMonster, PenetrateRush, HomingMissile,
            SlingAction::TargetHeal>(readers);
    }
    {
        using namespace ComboAction;
        Add<Slash, Bomb, Laser, LockOnLaser, NearLaser, Missile, LockOnMissile, NearMissile,
            MultiLockOnMissile, HomingMissile, ChainSlash, Grab, SlingMissile, Rush, LockOnRush, NearRush,
            NearPenetrateRush, LockOnSummonMinion, Acceleration, PushArea, AddBuff, MpGain,
            ComboAction::TargetHeal>(readers);
    }
    using namespace AutoAction;
    Add<IntervalActionBomb, IntervalActionHomingMissile, IntervalActionAutoTargetHeal,
        IntervalActionChainSlash>(readers);
    return readers;
}

}

std::optional<float> NumberOfKind(const MonsterActionInfo& action, MonsterTooltipType type,
                                  const CardLevel& card) {
    // Built on the first call and shared by all later ones.
    static const Readers readers = AllReaders();
    // The match is on the exact runtime type, so a class derived from a listed kind needs its own
    // entry.
    const auto reader = readers.find(typeid(action));
    if (reader == readers.end())
        return std::nullopt;
    // A known kind without a term of this type keeps the 0. Terms of other types are passed over
    // before their functions run, so their rows are never asked for.
    float number = 0;
    for (const Term& term : reader->second(action))
        if (term.Type == type)
            number += term.Factor * (term.Times ? term.Times(card) : 1);
    return number;
}

}
