/*
 * Holds the table that joins each record type of a monster's action to its shape, aim, usual
 * timing and the functions that read it. The templates before the table ask at compile time which
 * fields a record type has, so that one template serves types of different layouts. Row wraps them
 * for one type behind functions that take the base record, and the writers pass a record's fields
 * on to the shapes. A row fits only records of its own type, because its casts are not checked.
 */
#include "practice/game/rules/shapes/ActionKinds.h"

#include "practice/game/rules/shapes/ActionShapes.h"
#include "staticdata/records/battle/actions/AutoActionInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

namespace Combo = Data::ComboAction;
namespace Sling = Data::SlingAction;
namespace Auto = Data::AutoAction;
using Record = ActionKind::Record;

// A part with a PushInfo field pushes if that is set and its speed is above 0. A part without the
// field is judged by the splashes it carries, through the same function.
template <class Part>
bool AnyPushes(const Data::RecordPart<Part>& part) {
    if constexpr (requires { part->PushInfo; })
        return part != nullptr && part->PushInfo != nullptr && part->PushInfo->Speed > 0;
    else
        return std::ranges::any_of(part->SplashInfos, [](const auto& splash) { return AnyPushes(splash); });
}

template <class Part>
bool AnyPushes(const PartList<Part>& parts) {
    return std::ranges::any_of(parts, [](const auto& part) { return AnyPushes(part); });
}

// The first field in this order that the type has decides alone: a type with SplashInfos is judged
// by its splashes, even if it has a HitInfo too. A type with none of these fields counts as not
// pushing.
template <class Kind>
bool Pushes(const Kind& record) {
    if constexpr (requires { record.SplashInfos; })
        return AnyPushes(record.SplashInfos);
    else if constexpr (requires { record.LaserInfos; })
        return AnyPushes(record.LaserInfos);
    else if constexpr (requires { record.LaserInfo; })
        return AnyPushes(record.LaserInfo);
    else if constexpr (requires { record.MissileInfos; })
        return AnyPushes(record.MissileInfos);
    else if constexpr (requires { record.HitInfo; })
        return AnyPushes(record.HitInfo);
    else
        return false;
}

// A MaxActivateCount is kept within 1 and 5, so 0 gives 1 and 8 gives 5. A MaxCount is taken as it
// stands, and a type with neither goes off once.
template <class Kind>
int Limit(const Kind& record) {
    constexpr int MostOnAClient = 5;
    if constexpr (requires { record.MaxActivateCount; })
        return std::clamp(record.MaxActivateCount, 1, MostOnAClient);
    else if constexpr (requires { record.MaxCount; })
        return record.MaxCount;
    else
        return 1;
}

// The record's own distance comes before that of its hit, which is read only where the type has
// neither Distance nor TargetMaxDistance. HitInfo must be set for such a type. Without any of the
// three, the reach has no limit of its own.
template <class Kind>
float Reach(const Kind& record) {
    if constexpr (requires { record.Distance; })
        return record.Distance;
    else if constexpr (requires { record.TargetMaxDistance; })
        return record.TargetMaxDistance;
    else if constexpr (requires { record.HitInfo; })
        return record.HitInfo->Distance;
    else
        return AnyDistance;
}

template <class Kind>
bool IsSetOffBy(const Kind& record, const Unit& owner, const Unit& met) {
    const bool isMate = met.Team == owner.Team;
    // For TouchAddBuff the record chooses both the side and the role, and a minion never passes,
    // being neither summoner nor monster. GiveShield and ShotMonster need a mate and every other
    // kind an enemy: for a bomb the right side is false, so only a unit of the other team makes
    // the two equal.
    if constexpr (std::same_as<Kind, Sling::TouchAddBuff>)
        return (isMate ? record.ToTeam : record.ToEnemy) &&
               (met.IsSummoner() ? record.ToSummoner : met.IsMonster() && record.ToMonster);
    else
        return isMate == (std::same_as<Kind, Sling::GiveShield> || std::same_as<Kind, Sling::ShotMonster>);
}

template <class Kind>
bool HealsOwner(const Kind& record) {
    if constexpr (requires { record.SelfHealing; })
        return record.SelfHealing;
    else
        return false;
}

// Only the writer is captured, which is why Write is a std::function. The other lambdas capture
// nothing and so can become the plain function pointers of ActionKind. The typeid stored first is
// what a record must match before any of the casts below holds.
template <class Kind, class Writer>
ActionKind Row(Shape shape, Aim aim, Timing when, Writer write) {
    return {
        typeid(Kind),
        shape,
        aim,
        when,
        [write](ActionPlay& play, const Record& record) { write(play, static_cast<const Kind&>(record)); },
        [](const Record& record) { return Pushes(static_cast<const Kind&>(record)); },
        [](const Record& record) { return Limit(static_cast<const Kind&>(record)); },
        [](const Record& record) { return Reach(static_cast<const Kind&>(record)); },
        [](const Record& record, const Unit& owner, const Unit& met) {
            return IsSetOffBy(static_cast<const Kind&>(record), owner, met);
        },
        [](const Record& record) { return HealsOwner(static_cast<const Kind&>(record)); }};
}

// Each takes from a record what its shape needs.
#define WRITER(name, ...) constexpr auto name = [](ActionPlay& play, const auto& it) { __VA_ARGS__; }
// In each writer `it` has the concrete record type, after Row's cast. A writer therefore compiles
// only for kinds that have the fields it names.
WRITER(Bomb, Shapes::Bomb(play, it.SplashInfos));
WRITER(Beams, Shapes::Beams(play, it.LaserInfos, it.CanDuplicateHit));
// Beams takes the duplicate-hit flag from the record; here it is fixed to true, whatever the
// record holds.
WRITER(EachBeam, Shapes::Beams(play, it.LaserInfos, true));
WRITER(AimedBeam, Shapes::AimedBeam(play, *it.LaserInfo));
WRITER(Slash, Shapes::Slash(play, *it.HitInfo));
WRITER(Waves, Shapes::Waves(play, it.PushAreaInfos));
// The last argument is fixed for a combo, while a sling action's record decides it through
// IsChangeDirByTeam.
WRITER(ComboFan, Shapes::Fan(play, it.MissileInfos, it.MaxMissileHitCountPerActor, true));
WRITER(SlingFan, Shapes::Fan(play, it.MissileInfos, it.MaxMissileHitCountPerActor, it.IsChangeDirByTeam));
WRITER(AimedMissiles, Shapes::AimedMissiles(play, it.MissileInfos));
WRITER(MissileForEachVictim, Shapes::MissileForEachVictim(play, it.MissileInfos));
WRITER(Homing, Shapes::Homing(play, it.CurvedMissileInfos));
WRITER(Heal, Shapes::Heal(play, it.Projectile()));
WRITER(Mana, Shapes::Mana(play, it.MpAmount));
WRITER(AimedRush, Shapes::Rush(play, it.Rushing(), play.Aim()));
// Rushes along the heading with which it was set off, even when there is a target. The commas of
// the macro's arguments become comma operators, which run from left to right, so the flag is set
// before the shape starts.
WRITER(NudgedRush, play.TurnsAtOnce = true, Shapes::Rush(play, it.Rushing(), play.Heading));
// With StraightPenetration the rush keeps its heading; otherwise it goes toward the target, if
// there is one.
WRITER(PiercingRush, Shapes::Rush(play, it.Rushing(), it.StraightPenetration ? play.Heading : play.Aim()));
// The shares have to be in place before the chain strikes, because Hurt reads them for each
// victim.
WRITER(Chain, play.ShareOfMonster = it.PercentDamageForActor,
       play.ShareOfSummoner = it.PercentDamageForSummoner,
       Shapes::Chain(play, *it.HitInfo, it.Offset.get(), it.MaxChainCount));
WRITER(GiveBuff, Shapes::GiveBuff(play, it.BuffId));
WRITER(GiveShield, Shapes::GiveShield(play, it.ShieldAliveTurn));
// Differs from ThrowMinions only in its throw time of 0.
WRITER(DropMinions, Shapes::Summon(play, it.SummonInfos, it.AliveTurn, 0));
WRITER(ThrowMinions, Shapes::Summon(play, it.SummonInfos, it.AliveTurn, it.ThrowTime));
#undef WRITER

}

// Each record type has one row. The table is static, so pointers to its rows, such as the one in
// ActionOf, stay valid after the call. Auto actions all wait for the stop, and only sling actions
// end the flight. Among the combos, just AddBuff and Acceleration act in flight. Where a row names
// a function of Shapes itself, that function takes the play and the record directly and needs no
// writer. The timing is only the usual one, since a record that pushes others may have to wait.
std::span<const ActionKind> ActionKinds() {
    using enum Timing;
    using S = Shape;
    // clang-format off
    static const ActionKind kinds[] = {
        Row<Combo::Bomb>               (S::Strike,   Aim::Self,        AtTouch,    Bomb),
        Row<Combo::Laser>              (S::Strike,   Aim::Self,        AtTouch,    Beams),
        Row<Combo::LockOnLaser>        (S::Strike,   Aim::FirstHit,    AtTouch,    AimedBeam),
        Row<Combo::NearLaser>          (S::Strike,   Aim::Nearest,     AtTouch,    AimedBeam),
        Row<Combo::Slash>              (S::Strike,   Aim::Nearest,     AtTouch,    Slash),
        Row<Combo::PushArea>           (S::Strike,   Aim::Nearest,     AtStop,     Waves),
        Row<Combo::Missile>            (S::Missiles, Aim::Self,        AtTouch,    ComboFan),
        Row<Combo::NearMissile>        (S::Missiles, Aim::Nearest,     AtTouch,    AimedMissiles),
        Row<Combo::LockOnMissile>      (S::Missiles, Aim::FirstHit,    AtTouch,    AimedMissiles),
        Row<Combo::MultiLockOnMissile> (S::Missiles, Aim::FirstHit,    AtStop,     MissileForEachVictim),
        Row<Combo::SlingMissile>       (S::Missiles, Aim::Self,        AtTouch,    Shapes::Barrage),
        Row<Combo::HomingMissile>      (S::Homing,   Aim::Self,        AtTouch,    Homing),
        Row<Combo::TargetHeal>         (S::Homing,   Aim::WeakestMate, AtTouch,    Heal),
        Row<Combo::MpGain>             (S::Homing,   Aim::Summoner,    AtTouch,    Mana),
        Row<Combo::Rush>               (S::Dash,     Aim::Nearest,     AtStop,     NudgedRush),
        Row<Combo::NearRush>           (S::Dash,     Aim::Nearest,     AtStop,     AimedRush),
        Row<Combo::NearPenetrateRush>  (S::Dash,     Aim::Nearest,     AtStop,     AimedRush),
        Row<Combo::LockOnRush>         (S::Dash,     Aim::FirstHit,    AtStop,     AimedRush),
        Row<Combo::ChainSlash>         (S::Dash,     Aim::Nearest,     AtTouch,    Chain),
        Row<Combo::Grab>               (S::Dash,     Aim::Nearest,     AtStop,     Shapes::Grab),
        Row<Combo::AddBuff>            (S::Gift,     Aim::Self,        InFlight,   GiveBuff),
        Row<Combo::Acceleration>       (S::Gift,     Aim::Self,        InFlight,   Shapes::Accelerate),
        Row<Combo::LockOnSummonMinion> (S::Minions,  Aim::FirstHit,    AtStop,     ThrowMinions),

        Row<Sling::Bomb>               (S::Strike,   Aim::Self,        InFlight,   Bomb),
        Row<Sling::Laser>              (S::Strike,   Aim::Self,        InFlight,   Beams),
        Row<Sling::LockOnLaser>        (S::Strike,   Aim::Met,         InFlight,   AimedBeam),
        Row<Sling::Slash>              (S::Strike,   Aim::Met,         InFlight,   Slash),
        Row<Sling::PushArea>           (S::Strike,   Aim::Met,         AtStop,     Waves),
        Row<Sling::Missile>            (S::Missiles, Aim::Self,        InFlight,   SlingFan),
        Row<Sling::LockOnMissile>      (S::Missiles, Aim::Met,         InFlight,   AimedMissiles),
        Row<Sling::HomingMissile>      (S::Homing,   Aim::Met,         InFlight,   Homing),
        Row<Sling::TargetHeal>         (S::Homing,   Aim::WeakestMate, InFlight,   Heal),
        Row<Sling::MpGain>             (S::Homing,   Aim::Met,         InFlight,   Mana),
        Row<Sling::Rush>               (S::Dash,     Aim::Met,         EndsFlight, AimedRush),
        Row<Sling::PenetrateRush>      (S::Dash,     Aim::Met,         EndsFlight, PiercingRush),
        Row<Sling::ChainSlash>         (S::Dash,     Aim::Met,         EndsFlight, Chain),
        Row<Sling::GrabMove>           (S::Dash,     Aim::Met,         AtStop,     Shapes::Haul),
        Row<Sling::TouchAddBuff>       (S::Gift,     Aim::Met,         InFlight,   GiveBuff),
        Row<Sling::GiveShield>         (S::Gift,     Aim::Met,         InFlight,   GiveShield),
        Row<Sling::ShotMonster>        (S::Gift,     Aim::Met,         EndsFlight, Shapes::Hurl),
        Row<Sling::SummonMinion>       (S::Minions,  Aim::Nearest,     AtStop,     DropMinions),

        Row<Auto::IntervalActionBomb>           (S::Strike, Aim::Self,        AtStop, Bomb),
        Row<Auto::IntervalActionLaser>          (S::Strike, Aim::Self,        AtStop, EachBeam),
        Row<Auto::IntervalActionHomingMissile>  (S::Homing, Aim::Self,        AtStop, Homing),
        Row<Auto::IntervalActionAutoTargetHeal> (S::Homing, Aim::WeakestMate, AtStop, Heal),
        Row<Auto::IntervalActionChainSlash>     (S::Dash,   Aim::Nearest,     AtStop, Chain),
    };
    // clang-format on
    return kinds;
}

}
