/*
 * Plays the flight of one flung monster over bodies that stand still, and writes its way and its
 * hits into the shot's script. Fling and Hurl each build a short-lived Flight, which is lobbed or
 * handed to the inherited Run. A slide reports what it meets through OnContact and a lob looks
 * around once in Land; both lead to Hit for enemies and Touch for monsters of its own side. The
 * frame, the speed, the hit counts and the sling contacts are shared between these steps, so their
 * order matters. Combos that cannot act in flight are queued in the shot, and a sling action that
 * has to wait is returned by Fling.
 */
#include "practice/game/rules/Flight.h"

#include "engine/base/StableSort.h"
#include "practice/game/rules/shapes/ActionKinds.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MoveInfo.h"
#include "staticdata/records/battle/actions/SlingActionInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

// How far a lob goes when the player names no place and no enemy lies in its direction.
constexpr float BlindLobDistance = 20;

// The first range that holds the count wins, both ends included; a count that no range holds
// leaves the value as it is.
float RateAt(const std::vector<Data::RecordPart<Data::DamageInfo::HitCountValueRate>>& rates, int count) {
    for (const auto& rate : rates)
        if (rate->Min <= count && count <= rate->Max)
            return rate->Rate;
    return 1;
}

bool Penetrates(const Unit& monster) {
    const auto* sling = dynamic_cast<const Data::SlingInfo*>(monster.Move);
    return sling != nullptr && sling->IsPenetrateEnemy;
}

// The more squarely it lands, the more it hurts.
float LandingRate(const Data::ParabolicInfo& lob, float overlap) {
    // The last step reached wins, so the steps have to be in rising order. With steps 0.3 for 1.2
    // and 0.6 for 1.5, an overlap of 0.7 gives 1.5, one of 0.4 gives 1.2 and one of 0.1 stays at
    // 1.
    float rate = 1;
    for (const auto& step : lob.OverlapRates)
        if (step->OverlapRate <= overlap)
            rate = step->DamageRate;
    return rate;
}

}

std::optional<Contact> Flight::Fling(Shot& shot, const Aiming& aim) {
    Flight flight(shot, *shot.Shooter, MoveType::Owner);
    if (dynamic_cast<const Data::ParabolicInfo*>(shot.Shooter->Move) != nullptr) {
        flight.Lob(aim);
    } else {
        // The shooter is frozen at speed 0 from frame 1 up to HoldUntil, while the slide itself is
        // still run from frame 0.
        shot.AddFreeze(*shot.Shooter, 1, shot.HoldUntil, 0);
        flight.Run(0, aim.Direction, flight.TopSpeed() * aim.Power);
    }
    shot.StopFrame = flight._frame;

    // An action that also works without a hit gets a contact with no body, at the place where the
    // flight ended. Whoever plays it must expect a null With.
    const ActionOf sling = FindAction(shot.State, *shot.Shooter, ActionFamily::Sling);
    if (sling && flight._slingMet.empty() &&
        static_cast<const Data::SlingAction::SlingActionInfo*>(sling.Record)->ActivateWhenNotHit)
        return Contact{shot.StopFrame, nullptr, shot.Shooter->Position, shot.Shooter->Facing};
    return flight._lateSling;
}

void Flight::Hurl(Shot& shot, Unit& mate, int frame, Vector2 direction) {
    Flight flight(shot, mate, MoveType::ForceGo);
    // One that is lobbed has no damping of its own.
    const Unit& model = dynamic_cast<const Data::SlingInfo*>(mate.Move) != nullptr ? mate : *shot.Shooter;
    // A mate without a sling move borrows the shooter's damping, but its top speed still comes
    // from its own move.
    const float damping = &model == &mate ? 0 : model.Move->MaxDampingSpeed;
    flight.Run(frame, direction, flight.TopSpeed(), damping);
}

float Flight::TopSpeed() const {
    const Board& board = _shot.State;
    // The bonuses are summed before they multiply: 0.2 from the boost and 0.1 from each status
    // give 1.4 times the speed, not 1.2 * 1.1 * 1.1.
    return _mover.Move->MaxMovingSpeed *
           (1 + board.Boosted.SpeedRate + board.Status(_mover, StatusType::SpeedRate) +
            board.Status(_mover, StatusType::MovingSpeedRate));
}

void Flight::Lob(const Aiming& aim) {
    const Vector2 from = _mover.Position;
    // Walls shift the landing before facing, speed and track are derived from it, so that all of
    // them agree on where the flight ends.
    const Vector2 to = _shot.State.ClearOfWalls(LandingOf(aim), _mover.AttackSize());
    _mover.Facing = DirectionTo(from, to, aim.Direction);
    // At least one frame, because the speed and the interpolation below divide by it.
    _frame = std::max(1, Frames(static_cast<const Data::ParabolicInfo*>(_mover.Move)->FlightDuration));
    _shot.AddWaypoint(_mover, 0, _mover.Facing,
                      Vector2::Distance(from, to) / (static_cast<float>(_frame) * FrameSeconds));
    for (int frame = 0; frame <= _frame; ++frame)
        _shot.Track(_mover, frame,
                    Vector2::Lerp(from, to, static_cast<float>(frame) / static_cast<float>(_frame)));
    // Must come before Land, which measures every distance from the mover's position.
    _mover.Position = to;
    _shot.AddWaypoint(_mover, _frame, _mover.Facing, 0);
    Land(_mover.Facing);
}

// Who names no place lands on the nearest enemy that lies that way.
Vector2 Flight::LandingOf(const Aiming& aim) const {
    if (aim.Landing)
        return *aim.Landing;
    std::optional<float> nearest;
    Vector2 landing = _mover.Position + aim.Direction * BlindLobDistance;
    for (const Unit* enemy : _shot.State.Bodies(Other(_mover.Team))) {
        // Nearest means first reached along the ray, not nearest centre. With a reach of 2, an
        // enemy 10 straight ahead is reached after 8, before one that is 9 ahead but 1.9 aside, at
        // about 8.4. An enemy that the mover already overlaps gives no approach and is passed
        // over.
        const auto approach = ApproachCircle(_mover.Position, aim.Direction, enemy->Position, Reach(*enemy));
        if (approach && (!nearest || approach->Distance < *nearest)) {
            nearest = approach->Distance;
            landing = enemy->Position;
        }
    }
    return landing;
}

// Enemies go straight to Hit rather than through OnContact, so a lob is not slowed by them and its
// rattle count stays 0.
void Flight::Land(Vector2 heading) {
    const auto& lob = *static_cast<const Data::ParabolicInfo*>(_mover.Move);
    const auto distanceOf = [&](const Unit* body) {
        return Vector2::Distance(body->Position, _mover.Position);
    };
    std::vector<Unit*> enemies = _shot.State.Bodies(Other(_mover.Team));
    // Nearest first, since the damage rate depends on how many were hit before. The sort is
    // stable, so equally distant enemies keep the order of Bodies.
    Engine::StableSort(enemies, {}, distanceOf);

    // Mates come before enemies, so they are the first to be offered the sling action, whose
    // number of uses is limited.
    for (Unit* mate : _shot.State.Bodies(_mover.Team))
        if (mate != &_mover && mate->IsMonster() && distanceOf(mate) < Reach(*mate))
            Touch({_frame, mate, _mover.Position, heading});
    for (Unit* enemy : enemies) {
        // The overlap is 1 where the centres coincide and falls to 0 at the edge: with a reach of
        // 4, an enemy 1 away overlaps by 0.75.
        const float reach = lob.OverlapAttackSize * _mover.Scale + enemy->DefenseSize();
        if (distanceOf(enemy) < reach)
            Hit({_frame, enemy, _mover.Position, heading}, LandingRate(lob, 1 - distanceOf(enemy) / reach));
    }
}

Slide::Meeting Flight::MeetingWith(const Unit& body) const {
    if (body.Team != _mover.Team)
        return Penetrates(_mover) ? Meeting::Passes : Meeting::Rebounds;
    // A penetrating monster ignores its own summoner, while others bounce off. A mate that is
    // neither summoner nor monster is not met at all.
    if (body.IsSummoner())
        return Penetrates(_mover) ? Meeting::None : Meeting::Rebounds;
    return body.IsMonster() ? Meeting::Passes : Meeting::None;
}

float Flight::Reach(const Unit& body) const {
    // Monsters of the same side are touched at their combo size; everything else is met at its
    // defence size.
    const bool isMate = body.Team == _mover.Team && body.IsMonster();
    return _mover.AttackSize() + (isMate ? body.ComboSize() : body.DefenseSize());
}

void Flight::OnContact(Unit* body, Vector2 heading) {
    const Contact contact{_frame, body, _mover.Position, heading};
    if (body != nullptr && body->Team == _mover.Team && body->IsMonster())
        return Touch(contact);

    const float rattleDistance = _shot.State.Rules.Tables().DamageInfo()->MatchShotDistance;
    // The distance is the straight line between two contacts, not the way flown. With a limit of
    // 0.5, hits 0.3 apart count 1, 2, 3, and one 0.8 further on starts again at 1. Contacts that
    // hit no enemy also move the last place but do not raise the count.
    if (!_lastContact || Vector2::Distance(*_lastContact, _mover.Position) > rattleDistance)
        _rattleCount = 0;
    _lastContact = _mover.Position;
    if (body != nullptr && body->Team != _mover.Team) {
        ++_rattleCount;
        // Slowing comes before the hit, so that speed added by a combo the hit sets off is not
        // damped at once, and a flight that stops here is not started again by it.
        SlowDownAt(*body);
        Hit(contact, 1);
    }
}

void Flight::SlowDownAt(const Unit& enemy) {
    const Board& board = _shot.State;
    if (const auto& freeze = _mover.Info->FreezeInfo) {
        // Reads the speed from before the loss below, so a faster impact can hold the monster
        // longer, up to the full duration.
        const float share = freeze->ApplyVelocity ? std::min(1.0f, _mover.Move->GetSpeedRate(_speed)) : 1;
        _shot.AddFreeze(_mover, _frame + 1, _frame + Frames(freeze->Duration * share), freeze->FreezeSpeed);
    }
    // Savings of 0.3 and 0.2 against an enemy's 0.1 leave 0.6 of the damping. Below 0 it is cut
    // off, so savings never turn a hit into a gain of speed.
    const float rate = 1 - board.Boosted.HitDampingSaved - board.Status(_mover, StatusType::HitDamping) +
                       board.Status(enemy, StatusType::EnemyHitDamping);
    const float loss = _mover.Move->HitDampingSpeed * std::max(0.0f, rate) *
                       RateAt(board.Rules.Tables().DamageInfo()->MatchShotDampingRates, _rattleCount);
    // A body that is passed needs its waypoint too, so it costs a little in any case.
    _speed = _mover.Move->StopWhenHit ? 0 : std::max(0.0f, _speed - std::max(loss, 0.01f));
}

float Flight::DamageRate(const Contact& contact) const {
    const Board& board = _shot.State;
    const Boost& boost = board.Boosted;
    const auto rates = board.Rules.Tables().DamageInfo();
    // From behind means that the flight and the enemy's facing point the same way; exactly from
    // the side does not count.
    const bool isFromBehind =
        contact.With->IsMonster() && Vector2::Dot(contact.Heading, contact.With->Facing) > 0;
    // The hit must already be counted, so the bonus per hit adds nothing to the first. Bonuses are
    // summed, then multiplied by the rates for the hit count and the rattle count: 0.1 from the
    // status, 0.2 from the boost and 0.1 per hit make 1.5 on the third hit.
    return (1 + board.Status(_mover, StatusType::NormalDamageRate) + boost.DamageRate +
            boost.DamageRatePerHit * static_cast<float>(_hitCount - 1) +
            (isFromBehind ? boost.BackHitRate : 0)) *
           RateAt(boost.HitCountRates != nullptr ? *boost.HitCountRates : rates->HitCountDamageRates,
                  _hitCount) *
           RateAt(rates->MatchShotNormalDamageInfos, _rattleCount);
}

void Flight::Hit(Contact contact, float rate) {
    const Board& board = _shot.State;
    Unit& enemy = *contact.With;
    const Data::Actor::ActorTable& row = board.Rules.ActorRow(_mover.Id, _mover.Level);
    const float base = enemy.IsSummoner() ? static_cast<float>(row.SummonerHitDamage) +
                                                board.Status(_mover, StatusType::AddNormalDamageToSummoner)
                                          : static_cast<float>(row.HitDamage) +
                                                board.Status(_mover, StatusType::AddNormalDamageToMonster);
    // Raised before DamageRate, which reads it.
    ++_hitCount;
    contact.Damage = _shot.Deal(_mover.Team, &_mover, enemy, base * rate * DamageRate(contact),
                                ControllableStatusType::NormalHitDamage);

    auto* hit = _shot.Script.add_hit_infos();
    hit->set_frame_count(_frame);
    hit->set_target_serial(enemy.Serial);
    hit->set_damage(contact.Damage);
    Describe(contact.From + DirectionTo(contact.From, enemy.Position) * _mover.AttackSize(),
             hit->mutable_hit_point());

    // Hits of a hurled mate are scripted above but not noted here.
    if (&_mover == _shot.Shooter)
        _shot.Hits.push_back(contact);
    // An enemy with this status sets off its own combo for the monster that hits it, as a mate
    // would.
    if (board.Status(enemy, StatusType::BetrayComboAction) > 0)
        SetOffCombo(contact);
    SetOffSling(contact);
}

void Flight::Touch(const Contact& contact) {
    // Where the sling action ends the flight, the mate's combo is not set off.
    if (!SetOffSling(contact))
        SetOffCombo(contact);
}

void Flight::SetOffCombo(const Contact& contact) {
    const ActionOf combo = TakeCombo(_shot, *contact.With);
    if (!combo)
        return;
    // These wait in the shot until the flight is over and PlayCombos goes through them.
    if (combo.When() != Timing::InFlight)
        return _shot.Combos.push_back(contact);
    const FlightChange change = PlayCombo(_shot, combo, contact, _mover);
    // A monster that has already stopped gets no speed, or it would set off again.
    if (_speed > 0)
        _speed += change.AddedSpeed;
}

bool Flight::SetOffSling(const Contact& contact) {
    const ActionOf sling = FindAction(_shot.State, _mover, ActionFamily::Sling);
    // Only the shooter has a sling action here, not a hurled mate. Once one contact is kept for
    // later, no other sets the action off.
    if (!sling || &_mover != _shot.Shooter || _lateSling || !sling.IsSetOffBy(_mover, *contact.With) ||
        std::ssize(_slingMet) >= sling.Limit())
        return false;
    // A gift goes to each receiver once.
    if (sling.Kind->Form == Shape::Gift && std::ranges::count(_slingMet, contact.With->Serial) > 0)
        return false;
    // Counted before the contact is noted, so the first volley is 0.
    const auto volley = static_cast<int>(_slingMet.size());
    _slingMet.push_back(contact.With->Serial);

    if (sling.When() == Timing::InFlight) {
        _shot.AddFreeze(_mover, _frame + 1, PlaySling(_shot, sling, contact, volley).HoldUntil, 0);
        return false;
    }
    // Kept for Fling to return. With EndsFlight the monster also stops here; with other late
    // timings it flies on.
    _lateSling = contact;
    if (sling.When() != Timing::EndsFlight)
        return false;
    _speed = 0;
    return true;
}

}
