/*
 * Writes the results of actions that send missiles, shots, healing or mana from a monster. The
 * functions expect an ActionPlay whose Start, Target, Heading and Volley are already settled. They
 * take the missiles in table order, leave most flights to FlyStraight, FlyTo or Swarm, and mark
 * each launch or end under an index that its damage can share.
 */
#include "practice/game/rules/shapes/ActionShapes.h"
#include "staticdata/records/battle/BattleConstants.h"

namespace Practice::Game::Shapes {
namespace {

using namespace Common::Constants::Action;

// A missile starts from where its owner is when it shows.
void HoldForLaunch(ActionPlay& play, const Parts::MissileInfo& missile) {
    // StartTime is not counted in frames, so the two extra frames are converted by FrameSeconds
    // before they are added.
    play.Hold(missile.StartTime + 2 * FrameSeconds);
}

// Without a direction of its own a missile follows the play's aim. A local direction is turned
// relative to that aim, while any other is fixed on the board and seen from the playing side only
// when turnsWithTeam is set.
Vector2 DirectionOf(const ActionPlay& play, const Parts::MissileInfo& missile, bool turnsWithTeam) {
    const Parts::OffsetInfo* given = missile.DirectionInfo.get();
    if (given == nullptr)
        return play.Aim();
    const Vector2 direction(given->X, given->Z);
    // A forced aim makes even a board-fixed direction relative, so that the whole fan swings
    // towards the drawn target.
    if (play.IsAimForced || given->Type == Common::Types::OffsetType::Local)
        return SeenBy(TeamType::Black, Vector2::GetLocalOffset(play.Aim(), direction));
    return SeenBy(turnsWithTeam ? play.Team : TeamType::Black, direction);
}

}

void Fan(ActionPlay& play, const PartList<Parts::MissileInfo>& missiles, int mostHits, bool turnsWithTeam) {
    // PlayCombo and PlayAuto mark DoActionIndex before they write, but PlaySling does not, so a
    // sling's mark is made here.
    if (play.Family == ActionFamily::Sling)
        play.Mark(DoActionIndex, play.Start, play.Target);
    // One list serves the whole fan. Declared inside the loop, it would let every missile start
    // with nobody struck.
    std::vector<Unit*> struck;
    // Volleys must not share indices: with three missiles, volley 0 marks 0 to 2 and volley 2
    // marks 6 to 8.
    for (int index = play.Volley * static_cast<int>(missiles.size()); const auto& missile : missiles) {
        const MissileEnd end =
            FlyStraight(play, *missile, play.Owner.Position, DirectionOf(play, *missile, turnsWithTeam),
                        play.Start, struck, mostHits);
        // A combo pairs the records with its missiles by their order, which sorting by frames must keep.
        play.Mark(index++, play.Family == ActionFamily::Combo ? play.Start : end.Frame, nullptr, end.Place);
        HoldForLaunch(play, *missile);
    }
}

// Target is dereferenced, so this shape does not suit a kind that may go off without one, such as
// Aim::Self or a combo of limited reach.
void AimedMissiles(ActionPlay& play, const PartList<Parts::MissileInfo>& missiles) {
    play.LockOn();
    for (int index = 0; const auto& missile : missiles) {
        const MissileEnd end =
            FlyTo(play, *missile, play.Owner.Position, play.Target->Position, play.Target, play.Start + 1);
        play.Mark(index++, end.Frame, play.Target, end.Place);
        HoldForLaunch(play, *missile);
    }
    play.TurnTo(play.Target);
}

void MissileForEachVictim(ActionPlay& play, const PartList<Parts::MissileInfo>& missiles) {
    std::vector<Contact> victims = play.Now.Victims();
    std::erase_if(victims, [&](const Contact& victim) { return victim.With == &play.Owner; });
    // With nobody else struck, or with a forced aim, the play's single target stands in for the
    // victims, as if met one frame before the start.
    if (victims.empty() || play.IsAimForced)
        victims = {{.Frame = play.Start - 1, .With = play.Target}};
    // Victims and missiles are paired by position, so the shorter list decides: five victims and
    // three missiles give three flights, one victim and three missiles give one. No missiles leave
    // the list empty, which the check before turning allows for.
    victims.resize(std::min(victims.size(), missiles.size()));
    for (size_t at = 0; at < victims.size(); ++at) {
        Unit* victim = victims[at].With;
        play.Mark(LockOnIndex, victims[at].Frame, victim);
        const MissileEnd end =
            FlyTo(play, *missiles[at], play.Owner.Position, victim->Position, victim, play.Start);
        play.Mark(static_cast<int>(at), end.Frame, victim, end.Place);
    }
    if (!victims.empty())
        play.TurnTo(victims.back().With);
}

void Barrage(ActionPlay& play, const Data::ComboAction::SlingMissile& barrage) {
    const Vector2 from = play.Owner.Position + OffsetOf(barrage.Offset.get(), play.Owner.Facing);
    int frame = play.Start + Frames(barrage.StartTime);
    int afterStop = std::max(1, barrage.ShootCountWhenStop);
    // Shots before the stop are not counted against afterStop, because it is decremented only once
    // frame has reached StopFrame. With a stop at 100, a start at 80, an interval of 10 and two
    // shots after the stop, it fires at 80, 90, 100 and 110, if MaxShootCount allows. The minimum
    // of one gives a late barrage its shot too.
    for (int index = 0; index < barrage.MaxShootCount && (frame < play.Now.StopFrame || afterStop-- > 0);
         ++index) {
        // Each shot aims anew at where the shooter is at that frame, while the muzzle stays in
        // place.
        const Vector2 direction = DirectionTo(from, play.Now.PlaceAt(*play.Now.Shooter, frame), play.Heading);
        play.Mark(index, frame, nullptr, from);
        // Twice the half extents' length is the floor's full diagonal, so the strip crosses the
        // floor from any point on it.
        for (Unit* victim : play.EnemiesAlong(from, direction, 2 * play.State.Floor().HalfExtents.Length(),
                                              barrage.Radius)) {
            const float way = Vector2::Distance(from, victim->Position) - victim->DefenseSize();
            play.Hurt(*victim, frame + TravelFrames(barrage.Speed, way), ActionTableType::Damage, index);
            // EnemiesAlong sorts by distance, so stopping after the first victim spares those
            // farther away.
            if (barrage.DestroyWhenHit)
                break;
        }
        // At least one frame must pass, or a tiny interval would put the remaining shots on the
        // same frame.
        frame += std::max(1, Frames(barrage.Interval));
    }
    play.Owner.Facing =
        DirectionTo(play.Owner.Position, play.Now.PlaceAt(*play.Now.Shooter, frame), play.Owner.Facing);
}

void Homing(ActionPlay& play, const PartList<Parts::CurvedMissileInfo>& missiles) {
    // The volley itself is the index here, which keeps the marks of successive volleys apart.
    if (play.Family == ActionFamily::Sling)
        play.Mark(play.Volley, play.Start, play.Target);
    Swarm(play, missiles, play.Owner.Position, play.Target, play.Start, play.Volley);
}

void Heal(ActionPlay& play, const Parts::CurvedMissileInfo& missile) {
    // A combo that aims at the weakest mate may go off with nobody hurt; it then heals no one.
    if (play.Target == nullptr)
        return;
    // The cast drops any fraction, and the same whole number goes to both the healing and its
    // record.
    const auto amount = static_cast<int>(play.Value(missile.TableType, *play.Target));
    const int arrival = HomingArrival(missile, play.Owner.Position, *play.Target, play.Start);
    // The health is given on arrival, though the amount is recorded at the start, so the shot has
    // to stay busy until the orb lands.
    play.Now.Heal(*play.Target, arrival, amount);
    play.AddAmount(play.Start, 0, play.Target, amount);
    play.Now.BusyUntil(arrival);
}

// A combo's orb flies to the summoner that the record names; a sling action's comes from the enemy it names.
void Mana(ActionPlay& play, int amount) {
    const bool isCombo = play.Family == ActionFamily::Combo;
    play.AddAmount(play.Start, play.Volley, play.Target, amount);
    // The record names Target, but the mana goes to the side for which the action is played.
    play.State.ChangeMana(play.Team, amount,
                          isCombo ? Common::Types::ChangeMpReason::ComboAction
                                  : Common::Types::ChangeMpReason::SlingAction);
}

}
