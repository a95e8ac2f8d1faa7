/*
 * Gathers from each kind of skill the facts that its tooltip needs: hit counts, sizes, durations,
 * its buff and the rates to show of it. Of looks up a reader by the record's tooltip type name,
 * and the reader calls the Read overload for that record. The result holds no damage;
 * ISkillTooltip combines it with the parameter tables for a level. A new kind of skill needs a
 * Read and a place in the list in Of, or Of throws.
 */
#include "collection/numbers/SkillTooltipKinds.h"

#include "collection/numbers/BuffNumbers.h"
#include "engine/base/TypeName.h"
#include "foundation/shared/Logger.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/actions/ComboActionInfo.h"
#include "staticdata/records/battle/skills/SkillKinds.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <algorithm>

namespace Common::SkillTooltip {
namespace {

using namespace StaticData::Skill;
namespace HitCounts = StaticData::Action::HitCounts;
using Kind = SkillTooltipKind;
using Number = Types::SkillTooltipType;
using Status = Types::StatusType;

// Pairs each tooltip number with the buff status it is read from. The order counts, because the
// two spans below are cut from the front: the first 3 are the normal attack's, the first 10 end
// with DamageReduceRate. A new pair put among them shifts what the spans cover.
constexpr BuffRate allRates[] = {
    {Number::NormalAttackDamageRate, Status::NormalDamageRate},
    {Number::AdditionalNormalAttackDamageToSummoner, Status::AddNormalDamageToSummoner},
    {Number::AdditionalNormalAttackDamageToMonster, Status::AddNormalDamageToMonster},
    {Number::SlingActionDamageRate, Status::SlingActionDamageRate},
    {Number::AdditionalSlingActionDamageToSummoner, Status::SlingActionDamageToSummoner},
    {Number::AdditionalSlingActionDamageToMonster, Status::SlingActionDamageToMonster},
    {Number::ComboActionDamageRate, Status::ComboDamageRate},
    {Number::AdditionalComboActionDamageToSummoner, Status::ComboDamageToSummoner},
    {Number::AdditionalComboActionDamageToMonster, Status::ComboDamageToMonster},
    {Number::DamageReduceRate, Status::DamageReduceRate},
    {Number::DamageReduce, Status::DamageReduce},
    {Number::SkillDamageRate, Status::SkillDamageRate},
};
constexpr auto normalAttackRates = std::span(allRates).first(3);
constexpr auto usualRates = std::span(allRates).first(10);

// For a skill whose duration is given apart from its buff. The rates say only what may be shown; a
// status that the buff does not list still comes out as 0.
Kind GivingBuff(const std::string& buffId, int aliveTurn) {
    return {.AliveTurn = aliveTurn, .BuffId = buffId, .BuffRates = usualRates};
}
// One that lasts as long as its buff.
Kind GivingBuff(const std::string& buffId) {
    return GivingBuff(buffId, BuffNumbers::AliveTurn(buffId));
}

Kind OfLasers(const std::vector<StaticData::RecordPart<StaticData::Action::LaserInfo>>& lasers) {
    // The number of lasers is counted, but hits, interval and push are those of the first laser.
    return {.MaxHitCount = float(HitCounts::OfFirst(lasers)),
            .Count = float(lasers.size()),
            .HitInterval = FirstPart(lasers).HitInterval,
            .PushSpeed = FirstPart(lasers).PushInfo().Speed};
}

// Goes through the whole actor table for monsters that can be shown and whose combo action is of
// one of the named kinds. The ids come in table order.
std::vector<int> MonstersWithCombo(const std::vector<std::string>& kindNames) {
    const auto& tables = StaticInfo::StaticInfoManager::Instance();
    std::vector<int> ids;
    for (const auto& actor : tables.ActorInfos().GetList()) {
        if (actor->IsHide || actor->ComboActionInfoId == 0)
            continue;
        const auto combo = tables.ComboActionInfos()[actor->ComboActionInfoId];
        // A monster that points to a missing combo action is logged and left out, so one bad
        // record does not cost the skill its tooltip.
        if (!combo) {
            LogManager::GetCurrentClassLogger().Error(
                fmt::format("ComboActionInfo not found, Monster Id : {0}, ComboActionInfo Id : {1}",
                            actor->Id, actor->ComboActionInfoId));
            continue;
        }
        const auto& record = *combo;
        // Taken through a reference, typeid gives the record's actual kind and not its base.
        const std::string name = Engine::TypeNameOf(typeid(record));
        // Keeps what follows the last dot: A.B.Rush becomes Rush. A name without a dot stays
        // whole, since npos + 1 is 0.
        if (std::ranges::count(kindNames, name.substr(name.rfind('.') + 1)) > 0)
            ids.push_back(actor->Id);
    }
    return ids;
}

Kind Read(const AlchemistSkill& skill) {
    // The duration is the skill's own, not that of the buff.
    Kind kind = GivingBuff(skill.BuffId, skill.AliveTurn);
    kind.Radius = skill.Radius;
    return kind;
}
Kind Read(const Betray& skill) {
    return GivingBuff(skill.BuffId);
}
Kind Read(const BoomShot& skill) {
    return {.MaxHitCount = 1, .Count = 1, .PushSpeed = skill.PushInfo().Speed, .Radius = skill.Radius};
}
Kind Read(const BulletRush& skill) {
    const auto& rush = skill.RushInfo();
    return {.MaxHitCount = float(HitCounts::OfRush(rush)), .Count = 1, .Radius = rush.SplashInfo().Radius};
}
Kind Read(const ChainFireBall& skill) {
    // The move object may be absent, and then the count is 0.
    return {.MaxHitCount = 1, .Count = skill.ActiveMoveObject ? float(skill.ActiveMoveObject->Count) : 0};
}
Kind Read(const ChainLightning& skill) {
    return {.MaxHitCount = skill.MaxHitCount,
            .Count = 1,
            .HitInterval = skill.HitInterval,
            .Radius = skill.Radius};
}
Kind Read(const ChangeSize& skill) {
    return GivingBuff(skill.BuffId, skill.AliveTurn);
}
Kind Read(const CountDownBomb& skill) {
    return {.MaxHitCount = 1, .Count = 1, .Radius = skill.Radius};
}
Kind Read(const CrossLaser& skill) {
    return OfLasers(skill.LaserInfos);
}
Kind Read(const DelayedComboAction& skill) {
    return GivingBuff(skill.BuffId);
}
Kind Read(const HomingMissile& skill) {
    const auto missiles = float(skill.CurvedMissileInfos.size());
    // Each missile hits once, so the total is the direct damage times the number of missiles. It
    // needs TotalHits, as MaxHitCount is not filled in here.
    return {.Count = missiles, .TotalHits = Kind::Hits{.Direct = missiles}};
}
Kind Read(const HpDrain& skill) {
    return {.AliveTurn = skill.AliveTurn};
}
Kind Read(const KillStack& skill) {
    return GivingBuff(skill.BuffId);
}
Kind Read(const LightningManSkill& skill) {
    const auto& byHits = FirstPart(skill.HitCountDamageRates);
    // The buff contributes only the three normal attack rates. The numbers below belong to no
    // other kind, so they travel as OwnNumbers and are listed after the common ones.
    return {.BuffId = skill.DamagePenaltyBuffId,
            .BuffRates = normalAttackRates,
            .OwnNumbers = {{Number::AddNormalDamageRateWhenHit, skill.AddNormalDamageRateWhenHit},
                           {Number::MoveSpeedRate_Small, skill.SmallMoveRateInfo().MoveSpeedRate},
                           {Number::MoveSpeedRate_Medium, skill.MediumMoveRateInfo().MoveSpeedRate},
                           {Number::MoveSpeedRate_Large, skill.LargeMoveRateInfo().MoveSpeedRate},
                           {Number::HitCountDamageRate_Min, float(byHits.Min)},
                           {Number::HitCountDamageRate_Rate, byHits.Rate}}};
}
Kind Read(const LightningRod& skill) {
    return {.MaxHitCount = 1, .Count = 1, .AliveTurn = skill.AliveTurn};
}
Kind Read(const LockOnComboAction& skill) {
    Kind kind = GivingBuff(skill.BuffId, skill.AliveTurn);
    // The tooltip lists the monsters that the skill works on, found by the kinds of combo action
    // it names.
    kind.ApplyMonsterIds = MonstersWithCombo(skill.ApplyComboActionTypes);
    return kind;
}
Kind Read(const LockOnLaser& skill) {
    const auto& push = skill.PushInfo();
    return {.MaxHitCount = skill.MaxHitCount,
            .Count = 1,
            .HitInterval = skill.HitInterval,
            .PushSpeed = push.Speed,
            .Radius = skill.Radius,
            .DampingSpeed = push.Damping};
}
Kind Read(const LockOnMissile& skill) {
    // Three missiles with 2 splash hits each give 3 direct and 6 splash hits, so MaxHitCount is 9
    // and Count is 3. The total weighs the two sorts with their own damage.
    Kind::Hits hits{.Direct = float(skill.MissileInfos.size())};
    for (const auto& missile : skill.MissileInfos)
        hits.Splash += float(HitCounts::Sum(missile->SplashInfos));
    return {.MaxHitCount = hits.Direct + hits.Splash, .Count = hits.Direct, .TotalHits = hits};
}
Kind Read(const LockOnMissileWithDamageArea& skill) {
    // One direct hit plus one for each splash record: 2 records make 3. The total is separate from
    // this and takes one direct and one splash hit.
    return {.MaxHitCount = float(skill.MissileInfo().SplashInfos.size() + 1),
            .Count = 1,
            .Radius = skill.AreaDamage().Radius,
            .AliveTurn = skill.AliveTurn,
            .TotalHits = Kind::Hits{1, 1}};
}
Kind Read(const LockPosition& skill) {
    return {.AliveTurn = skill.AliveTurn, .ShieldAliveTurn = skill.ShieldInfo().AliveTurn};
}
Kind Read(const MiracleVision& skill) {
    return GivingBuff(skill.BuffId);
}
Kind Read(const MultiLockOnLaser& skill) {
    return OfLasers(skill.LaserInfos);
}
Kind Read(const PiratesSkill& skill) {
    const auto& splashes = skill.MissileInfo().SplashInfos;
    // Adds the direct hit to the hits of all splashes. The total still counts one direct and one
    // splash hit, whatever this number is.
    return {.MaxHitCount = float(HitCounts::Sum(splashes) + 1),
            .Count = 1,
            .Radius = FirstPart(splashes).Radius,
            .TotalHits = Kind::Hits{1, 1}};
}
Kind Read(const PoisonArea& skill) {
    return {.MaxHitCount = 1,
            .Count = 1,
            .Radius = skill.Radius,
            .AliveTurn = skill.AliveTurn,
            .DampingSpeed = skill.DampingSpeed};
}
Kind Read(const RestorePosition&) {
    // Has nothing to show, but must be read all the same, since Of throws for a kind without a
    // reader.
    return {};
}
Kind Read(const SealComboAction& skill) {
    return {.Radius = skill.Radius, .AliveTurn = skill.AliveTurn};
}
Kind Read(const StaticData::Skill::Shield& skill) {
    // The same duration goes under both types, so a record may name either.
    const int turns = skill.ShieldInfo().AliveTurn;
    return {.AliveTurn = turns, .ShieldAliveTurn = turns};
}
Kind Read(const SplashOnHitTarget& skill) {
    // Two different counts: MaxHitCount is the hits of the first splash, or 1 without splashes,
    // while the skill's own MaxHitCount is shown as Count.
    return {.MaxHitCount = skill.SplashInfos.empty() ? 1 : float(HitCounts::OfFirst(skill.SplashInfos)),
            .Count = float(skill.MaxHitCount),
            .Radius = FirstPart(skill.SplashInfos).Radius};
}
Kind Read(const StatusDelta& skill) {
    Kind kind = GivingBuff(skill.BuffId);
    // The one kind that also shows DamageReduce and SkillDamageRate, the two pairs past the usual
    // rates.
    kind.BuffRates = allRates;
    return kind;
}
Kind Read(const SwitchPosition& skill) {
    return GivingBuff(skill.BuffId);
}
Kind Read(const Tornado& skill) {
    // An AliveTime of 3 with an interval of 0.5 makes 6 hits; a fraction is not rounded off. An
    // interval of 0 gives 0 hits instead of a division by zero.
    return {.MaxHitCount = skill.HitInterval > 0 ? skill.AliveTime / skill.HitInterval : 0,
            .Count = 1,
            .HitInterval = skill.HitInterval,
            .Radius = skill.Radius};
}

using Readers = std::map<std::string, Kind (*)(const SkillInfo&)>;

template <class... Records>
Readers ReadersByName() {
    // A default record of each kind is made just to ask for its name. The cast throws
    // std::bad_cast if a skill bears the name of a kind that it is not, and of two kinds with one
    // name the first would stay.
    return {{Records().GetTooltipType(),
             [](const SkillInfo& skill) { return Read(dynamic_cast<const Records&>(skill)); }}...};
}

}

SkillTooltipKind SkillTooltipKind::Of(const SkillInfo& skill) {
    // Built once, on the first call.
    static const Readers readers =
        ReadersByName<AlchemistSkill, Betray, BoomShot, BulletRush, ChainFireBall, ChainLightning, ChangeSize,
                      CountDownBomb, CrossLaser, DelayedComboAction, HomingMissile, HpDrain, KillStack,
                      LightningManSkill, LightningRod, LockOnComboAction, LockOnLaser, LockOnMissile,
                      LockOnMissileWithDamageArea, LockPosition, MiracleVision, MultiLockOnLaser,
                      PiratesSkill, PoisonArea, RestorePosition, SealComboAction, StaticData::Skill::Shield,
                      SplashOnHitTarget, StatusDelta, SwitchPosition, Tornado>();
    const auto reader = readers.find(skill.GetTooltipType());
    // An unread kind is an error and not an empty tooltip, so a kind left out of the list above
    // shows up at once, with the skill's id and type name in the message.
    if (reader == readers.end())
        throw Engine::KeyNotFoundError(
            fmt::format("No tooltip tells the numbers of skill {0}: SkillTooltipKinds.cpp reads no {1}",
                        skill.Id, skill.GetTooltipType()));
    return reader->second(skill);
}

}
